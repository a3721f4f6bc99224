using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Hurts an enemy each time it walks in, and never the hero by itself.</summary>
public sealed class StakesDamage : Component
{
    public int Damage = 10;

    public void DamageToEnemy(SceneObject enemy) => enemy.Get<EnemyCharacterController>()?.TakeDamage(Damage, DamageType.Hit);

    /// <summary>For scene events.</summary>
    public void ApplayDamage() => PlayerMainCharacterController.Instance?.HurtBy("Stakes", Damage);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == BaseCharacterController.HostileTag) DamageToEnemy(other.Object);
    }
}
