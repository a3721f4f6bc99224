using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>Lets its character burst when it dies, which hurts friend and foe alike.</summary>
public sealed class AreaExplosionController : Component
{
    public float ExplosionRadius = 1;
    public int ExplosionDamage = 5;
    public ParticleEmitter? ExplosionParticles;

    /// <summary>On a child, with a sphere that is given the radius at the start.</summary>
    public CharacterVolume? areaSphere;

    public void ExplosionTrigger(BaseCharacterController controller)
    {
        ExplosionParticles?.Play();
        areaSphere?.Hurt(ExplosionDamage, DamageType.Hit, controller);
    }

    protected override void Started()
    {
        Object.Get<BaseCharacterController>()?.OnDeath += ExplosionTrigger;
        areaSphere?.Object.Need<Collider>().Form = ColliderShape.Sphere(ExplosionRadius);
    }
}
