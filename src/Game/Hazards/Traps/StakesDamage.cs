using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Hurts an enemy each time it walks in, and costs whoever hunts somebody his footing. Never the hero by itself.</summary>
public sealed class StakesDamage : Component
{
    public int Damage = 10;

    public void DamageToEnemy(SceneObject enemy)
    {
        if (enemy.Get<EnemyCharacterController>() is not { } caught) return;
        caught.TakeDamage(Damage, DamageType.Hit);
        caught.movementController?.Stumble();
    }

    /// <summary>For scene events.</summary>
    public void ApplayDamage() => PlayerMainCharacterController.Instance?.HurtBy("Stakes", Damage);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == BaseCharacterController.HostileTag) DamageToEnemy(other.Object);
    }
}
