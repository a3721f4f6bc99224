using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>Leads from the chart into the place where the hero stands.</summary>
public sealed class EnterCurrentLocation : Component
{
    public const string EnterEvent = "EnterLock";

    public void LevelEnter()
    {
        if (CurrentLocation.Instance is not { CurLocation: { } pin, Destination: null }) return;
        var mark = pin.Object.Child("ButtonEnterLocation")!.Need<HardandSceneNameOnBtn>();
        GameManager.Instance!.difficulty = mark.difficulty;
        GameManager.Instance.LoadScene(TravelWindow.SceneOf(pin.GetConfiguration));
    }

    protected override void SwitchedOn() => EventManager.StartListening(EnterEvent, LevelEnter);
    protected override void SwitchedOff() => EventManager.StopListening(EnterEvent, LevelEnter);
}

/// <summary>On the mark of each place that is shown while the hero is there: where it leads to.</summary>
public sealed class HardandSceneNameOnBtn : Component
{
    public string nameLocation = "";
    public DifficultyType difficulty = DifficultyType.None;
}
