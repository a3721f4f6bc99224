using Kestrin.General;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The first footprint of a trail. Looking at it lets the others appear, one after the other.</summary>
public sealed class QuestFootprintStepsObject : InteractionObject
{
    public TriggerRangeHandler? qRangeHandler;
    public FootStepMark? footStepMark;

    protected override void Used() => footStepMark.OrNone()?.StartMoving();

    protected override void Created() => qRangeHandler?.UseRange = MaximumInteractionDistance * 1.25f;
}
