/*
 * Clearing a ruin switches further use off at once, so it can't be started twice; the builder
 * removes the record once the interaction time has passed.
 */
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Building;

/// <summary>A ruin at home, which the hero clears away.</summary>
public sealed class BuildingDestroyedController : InteractionObject
{
    public override bool IgnoreAuto => true;

    protected override void Used()
    {
        CanInteract = false;
        if (Object.GetInParent<BuildingController>()?.buildingItem is { IsRuin: true } item)
            After(InteractionTime, () => BuildingAssistant.Instance?.RemoveDestroyedObject(item));
    }
}
