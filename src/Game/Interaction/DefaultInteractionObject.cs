using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>Can be used, and does nothing by itself.</summary>
public sealed class DefaultInteractionObject : InteractionObject
{
    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss) => instrumentDurabilityLoss = 0;
}
