namespace Tavrel.Game.Characters;

/// <summary>A character whose body can be searched.</summary>
public abstract partial class LootCharacterController : BaseCharacterController
{
}
