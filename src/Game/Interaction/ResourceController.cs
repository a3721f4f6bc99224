namespace Tavrel.Game.Interaction;

/// <summary>Marks a thing while it is the hero's target.</summary>
public sealed partial class ResourceController : Component
{
}
