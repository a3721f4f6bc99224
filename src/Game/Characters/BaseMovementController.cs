namespace Tavrel.Game.Characters;

/// <summary>The legs of a character.</summary>
public partial class BaseMovementController : Component
{
}
