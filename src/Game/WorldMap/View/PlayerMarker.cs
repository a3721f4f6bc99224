using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>The hero on his way: how he travels, for how long yet, on a walk the button that makes him run, and otherwise the one for staying on the map.</summary>
public sealed class PlayerMarker : MapLabel
{
    private const double SecondsUntilHeRuns = 1.25;

    /// <summary>A second tap on the button that set him out doesn't mean this one.</summary>
    private const double SecondsUntilHeMayStay = 0.6;

    private static readonly string[] pictures = ["walk", "run", "boat", "quad"];

    private IJourney path = null!;
    private int shownCost = -1;
    private double ranSince;

    public MapFigure markerImage = null!;
    public ClockFace timer = null!;

    /// <summary>Shown only on a walk.</summary>
    public SceneObject walkPanel = null!;
    public Label needEnergyToRun = null!;

    public Button runButton = null!;

    /// <summary>Shown on all ways but a walk. Whoever has set out so is in the place as soon as he arrives, unless he has pressed it.</summary>
    public Button stayButton = null!;

    /// <summary>The energy that running the rest takes.</summary>
    public int needEnergy => RunningCost.For(path.EnergyForTheRest);

    public void StartWorkMarker(IJourney journey)
    {
        path = journey;
        Follows = path.markerPoint;
        Object.SetActive(true);
        ranSince = GameTime.RealNow;
        GoIn(journey.Type != PlayerPathType.Walk && OpenMap.Instance is { IsInit: true }); // whoever takes up a journey again has had a break
    }

    public void OnSpeedUpRoute()
    {
        if (path is not { IsWorking: true, Type: PlayerPathType.Walk } || !RunningCost.CanPay(needEnergy)) return;
        RunningCost.Pay(needEnergy);
        path.SpeedUp();
        GoIn(true);
        ranSince = GameTime.RealNow;
        PlayerPrefsExtend.Save();
    }

    protected override void Created()
    {
        runButton.Clicked += OnSpeedUpRoute;
        stayButton.Clicked += () => GoIn(!MapStatus.Instance!.GoesInOnArrival);
    }

    protected override void SwitchedOn() => timer.Object.SetActive(true);

    protected override void SwitchedOff() => timer.OrNone()?.Object.SetActive(false);

    protected override void LateFrame()
    {
        if (!path.IsWorking)
        {
            Object.SetActive(false);
            return;
        }
        base.LateFrame();
        timer.Seconds = path.SecondsLeft;
        markerImage.Icon = pictures[(int)path.Type];
        walkPanel.SetActive(path.Type == PlayerPathType.Walk);
        stayButton.Object.SetActive(path.Type != PlayerPathType.Walk);
        stayButton.IsUsable = GameTime.RealNow - ranSince > SecondsUntilHeMayStay;
        runButton.IsUsable = PausesThePlayer.SecondsSince > SecondsUntilHeRuns; // the last tap of a talk doesn't mean it
        int cost = FreeEnergyController.IsEnergyFree() ? 0 : needEnergy;
        if (cost == shownCost) return;
        needEnergyToRun.Text = RunningCost.Text(shownCost = cost);
    }

    private void GoIn(bool isMeant)
    {
        MapStatus.Instance?.GoesInOnArrival = isMeant;
        stayButton.Term = isMeant ? "Map/StayOutside" : "Map/Enter";
        stayButton.Icon = isMeant ? "map" : "door";
        stayButton.Action = isMeant ? GameKeys.Map : GameKeys.Interact; // the key that set him out would only be pressed once too often
    }
}
