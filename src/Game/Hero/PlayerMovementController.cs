namespace Tavrel.Game.Hero;

/// <summary>The hero's legs.</summary>
public sealed partial class PlayerMovementController : BaseMovementController
{
}
