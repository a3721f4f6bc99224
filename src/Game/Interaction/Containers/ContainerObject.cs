namespace Tavrel.Game.Interaction.Containers;

/// <summary>Something to be searched.</summary>
public partial class ContainerObject : InteractionObject
{
    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss) => instrumentDurabilityLoss = 0;
}
