using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Hurts an enemy that walks in, and never the hero by itself. Whoever has been hurt keeps clear from then on, as long as there is a way round.</summary>
public sealed class StakesDamage : Component
{
    public int Damage = 10;

    public void DamageToEnemy(SceneObject enemy)
    {
        if (enemy.Get<EnemyCharacterController>() is not { } hurt) return;
        hurt.TakeDamage(Damage, DamageType.Hit);
        hurt.navAgent?.Areas &= ~NavQuery.Harmful;
    }

    /// <summary>For scene events.</summary>
    public void ApplayDamage() => PlayerMainCharacterController.Instance?.HurtBy("Stakes", Damage);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == BaseCharacterController.HostileTag) DamageToEnemy(other.Object);
    }
}
