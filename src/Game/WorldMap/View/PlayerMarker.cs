using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>The hero on his way: how he travels, for how long yet, on a walk the button that makes him run, and otherwise the one for going straight in.</summary>
public sealed class PlayerMarker : MapLabel
{
    private const double SecondsUntilHeRuns = 1.25;

    private const float BesideHim = 8;

    /// <summary>Shorter journeys have no words on the way.</summary>
    private const int SecondsToRead = 3;

    private static readonly string[] pictures = ["walk", "run", "boat", "quad"];

    private IJourney path = null!;
    private int shownCost = -1;
    private Vector3 lastSeen;

    public MapFigure markerImage = null!;
    public ClockFace timer = null!;

    /// <summary>Shown only on a walk.</summary>
    public SceneObject walkPanel = null!;
    public Label needEnergyToRun = null!;

    public Button runButton = null!;

    /// <summary>Whoever has said that he goes in is in the place as soon as he arrives. Only a click takes that back.</summary>
    public Button enterButton = null!;

    /// <summary>The energy that running the rest takes.</summary>
    public int needEnergy => RunningCost.For(path.EnergyForTheRest);

    public void StartWorkMarker(IJourney journey)
    {
        path = journey;
        Follows = path.markerPoint;
        Object.SetActive(true);
        lastSeen = journey.markerPoint.Position;
    }

    /// <summary>The view goes along with whoever sets out now. A journey that is taken up again leaves it where the player looks.</summary>
    public void TakeTheViewAlong() => OpenMap.Instance!.GlobalMapCameraController.Follow(path.markerPoint, Object.Area().Canvas!.Room / 4);

    public void OnSpeedUpRoute()
    {
        if (path is not { IsWorking: true, Type: PlayerPathType.Walk } || !RunningCost.CanPay(needEnergy)) return;
        RunningCost.Pay(needEnergy);
        path.SpeedUp();
        PlayerPrefsExtend.Save();
    }

    protected override void Created()
    {
        runButton.Clicked += OnSpeedUpRoute;
        enterButton.Clicked += static () => MapStatus.Instance!.GoesInOnArrival ^= true;
    }

    protected override void SwitchedOn() => timer.Object.SetActive(path.SecondsLeft >= SecondsToRead);

    protected override void SwitchedOff() => timer.OrNone()?.Object.SetActive(false);

    protected override void LateFrame()
    {
        if (!path.IsWorking)
        {
            Object.SetActive(false);
            return;
        }
        base.LateFrame();
        KeepButtonBehindHim();
        timer.Seconds = path.SecondsLeft;
        markerImage.Icon = pictures[(int)path.Type];
        walkPanel.SetActive(path.Type == PlayerPathType.Walk);
        ShowWhetherHeGoesIn();
        runButton.IsUsable = PausesThePlayer.SecondsSince > SecondsUntilHeRuns; // the last tap of a talk doesn't mean it
        int cost = FreeEnergyController.IsEnergyFree() ? 0 : needEnergy;
        if (cost == shownCost) return;
        needEnergyToRun.Text = RunningCost.Text(shownCost = cost);
    }

    /// <summary>There it hides neither the name of the place ahead nor what is to be done there.</summary>
    private void KeepButtonBehindHim()
    {
        if (OpenMap.Instance is not { GlobalMapCameraController: { } view } || Follows is not { Position: var at } || at == lastSeen) return;
        bool goesRight = view.ToCanvas(at).X >= view.ToCanvas(lastSeen).X;
        lastSeen = at;
        enterButton.Area.Place(goesRight ? Side.Left : Side.Right, (goesRight ? -1 : 1) * (enterButton.Area.Width + BesideHim), 0, enterButton.Area.Width, enterButton.Area.Height);
    }

    private void ShowWhetherHeGoesIn()
    {
        bool goesIn = MapStatus.Instance is { GoesInOnArrival: true };
        enterButton.Action = goesIn || path.Type == PlayerPathType.Walk ? "" : GameKeys.Interact; // on a walk the key is for hurrying
        enterButton.Term = goesIn ? "Map/GoingIn" : "Map/EnterOnArrival";
        enterButton.Icon = goesIn ? "check" : "door";
        enterButton.IsSelected = goesIn;
    }
}
