namespace Tavrel.Game.Characters.Enemies;

/// <summary>A hostile creature.</summary>
public partial class EnemyCharacterController : LootCharacterController
{
}
