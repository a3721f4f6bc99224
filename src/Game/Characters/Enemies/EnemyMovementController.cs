namespace Tavrel.Game.Characters.Enemies;

/// <summary>How an enemy notices, hunts and strikes.</summary>
public partial class EnemyMovementController : BaseMovementController
{
}
