namespace Tavrel.Game.Interaction.Containers;

/// <summary>Something to be searched.</summary>
public partial class ContainerObject : InteractionObject
{
}
