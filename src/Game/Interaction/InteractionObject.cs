namespace Tavrel.Game.Interaction;

/// <summary>Anything in a place that the hero can use.</summary>
public abstract partial class InteractionObject : Component
{
}
