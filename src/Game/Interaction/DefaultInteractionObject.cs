namespace Tavrel.Game.Interaction;

/// <summary>Can be used, and does nothing by itself.</summary>
public sealed class DefaultInteractionObject : InteractionObject;
