using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The first footprint of a trail. Looking at it lets the others appear, one after the other.</summary>
public sealed class QuestFootprintStepsObject : InteractionObject
{
    public TriggerRangeHandler? qRangeHandler;
    public FootStepMark? footStepMark;

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 0;
        footStepMark.OrNone()?.StartMoving();
    }

    protected override void Created() => qRangeHandler?.UseRange = MaximumInteractionDistance * 1.25f;
}
