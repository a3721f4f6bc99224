using Tavrel.Game.Interaction;

namespace Tavrel.Game.Raids;

/// <summary>The first wall that breaks ends the talk with whoever it stands on, and the place forgets him: on the next visit he is gone.</summary>
public sealed class RemoveObjectByEventBehaviour : Component
{
    protected override void SwitchedOn() => RaidBuildingObject.BuildingDestroyed += EndTalk;
    protected override void SwitchedOff() => RaidBuildingObject.BuildingDestroyed -= EndTalk;

    private void EndTalk()
    {
        Object.Get<RaidEmptyObject>()?.Remove();
        Object.Get<NPC_InteractionObject>()?.Close();
        Object.GetInChildren<Collider>()?.Enabled = false;
    }
}
