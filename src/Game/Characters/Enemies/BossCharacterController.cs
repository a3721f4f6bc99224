using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Strikes at the hero alone, and only hits him if he is still in reach.</summary>
public class BossCharacterController : EnemyCharacterController
{
    public override void Hit()
    {
        if (Victim == null || PlayerMainCharacterController.Instance is not { } hero) return;
        if (!(Vector3.Distance(Position, hero.Position) <= movementController?.CloseAttackRange)) return;
        enemyAudioController?.PlayAtack(true);
        Wound(hero);
    }
}
