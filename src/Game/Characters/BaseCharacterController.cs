namespace Tavrel.Game.Characters;

/// <summary>Anybody in a place who has health and can be hurt.</summary>
public abstract partial class BaseCharacterController : Component
{
}
