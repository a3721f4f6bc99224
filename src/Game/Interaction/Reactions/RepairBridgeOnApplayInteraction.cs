using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The bridge beside it is whole again: the place remembers that, and what stood for the gap makes way for it.</summary>
public sealed class RepairBridgeOnApplayInteraction : BaseEventOnApplyInteraction
{
    public SceneObject?[] activateObjects = [];
    public RepairObjectsController Controller = null!;

    public override void OnApply()
    {
        Controller.OnRepair(Object);
        foreach (var thing in activateObjects) thing.OrNone()?.SetActive(true);
        foreach (var thing in deactiveObjects) thing.OrNone()?.Get<MapMarker>()?.hide();
        DeactiveObjectOnApplyInteraction.SwitchOff(deactiveObjects);
    }
}
