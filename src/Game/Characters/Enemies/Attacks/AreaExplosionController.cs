using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>Its character bursts when it dies, and hurts friend and foe alike.</summary>
public sealed class AreaExplosionController : Component
{
    public float ExplosionRadius = 1;
    public int ExplosionDamage = 5;
    public ParticleEmitter? ExplosionParticles;

    public void ExplosionTrigger(BaseCharacterController controller)
    {
        ExplosionParticles?.Play();
        foreach (var victim in Blast.Around(Position, ExplosionRadius, "Player", BaseCharacterController.HostileTag))
            victim.TakeDamage(ExplosionDamage, DamageType.Hit);
    }

    protected override void Started() => Object.Need<BaseCharacterController>().OnDeath += ExplosionTrigger;
}
