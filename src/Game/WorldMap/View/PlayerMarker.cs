using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>The hero on his way: how he travels, for how long yet, and on a walk the button that makes him run.</summary>
public sealed class PlayerMarker : MapLabel
{
    private const double SecondsUntilHeRuns = 1.25;

    private static readonly string[] pictures = ["walk", "run", "boat", "quad"];

    private IJourney path = null!;
    private int shownCost = -1;

    public MapFigure markerImage = null!;
    public ClockFace timer = null!;

    /// <summary>Shown only on a walk.</summary>
    public SceneObject walkPanel = null!;
    public Label needEnergyToRun = null!;

    /// <summary>What holds that label. It is shown only to a tired hero.</summary>
    public SceneObject price = null!;
    public Button runButton = null!;

    /// <summary>The energy that running the rest takes.</summary>
    public int needEnergy => RunningCost.For(path.EnergyForTheRest);

    public void StartWorkMarker(IJourney journey)
    {
        path = journey;
        Follows = path.markerPoint;
        Object.SetActive(true);
    }

    public void OnSpeedUpRoute()
    {
        if (path is not { IsWorking: true, Type: PlayerPathType.Walk } || !RunningCost.CanPay(needEnergy)) return;
        RunningCost.Pay(needEnergy);
        path.SpeedUp();
        PlayerPrefsExtend.Save();
    }

    protected override void Created() => runButton.Clicked += OnSpeedUpRoute;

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
        runButton.IsUsable = PausesThePlayer.SecondsSince > SecondsUntilHeRuns; // the last tap of a talk doesn't mean it
        int cost = FreeEnergyController.IsEnergyFree() ? 0 : needEnergy;
        if (cost == shownCost) return;
        needEnergyToRun.Text = RunningCost.Text(shownCost = cost);
        price.SetActive(RunningCost.IsFelt(cost));
    }
}
