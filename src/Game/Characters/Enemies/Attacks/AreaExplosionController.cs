using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Lets its character burst a moment after it has died, which hurts friend and foe alike.</summary>
public sealed class AreaExplosionController : Component
{
    /// <summary>Seconds from its death to the burst: whoever has dealt the last blow from near by has time for a step.</summary>
    public const float Delay = 0.7f;

    public float ExplosionRadius = 1;
    public int ExplosionDamage = 5;
    public ParticleEmitter? ExplosionParticles;

    /// <summary>On a child, with a sphere that is given the radius at the start.</summary>
    public CharacterVolume? areaSphere;

    /// <summary>A child that holds all that belongs to the burst. It goes with the body as that falls.</summary>
    public SceneObject Middle = null!;

    private double died = double.PositiveInfinity;

    /// <summary>From 0 at its death to 1 as it bursts; below and above that nothing is to come.</summary>
    public float Pressure => (float)((GameTime.Now - died) / Delay);

    /// <summary>Whether it is about to hurt whoever stands there.</summary>
    public bool Marks(Vector3 place) => Pressure is >= 0 and < 1
        && Vector3.Distance(Middle.Position, place) < ExplosionRadius + PlayerMainCharacterController.Instance!.navAgent.Radius;

    public event Action OnBurst = delegate { };

    public void ExplosionTrigger(BaseCharacterController controller)
    {
        ExplosionParticles?.Play();
        areaSphere?.Hurt(ExplosionDamage, DamageType.Hit, controller);
        OnBurst();
    }

    protected override void Started()
    {
        Object.Get<BaseCharacterController>()?.OnDeath += controller =>
        {
            died = GameTime.Now;
            After(Delay, () => ExplosionTrigger(controller));
        };
        areaSphere?.Object.Need<Collider>().Form = ColliderShape.Sphere(ExplosionRadius);
    }

    protected override void Frame()
    {
        if (Pressure is >= 0 and < 1 && Object.Get<RagdollDie>() is { IsFalling: true } body) Middle.Position = body.Middle with { Y = Position.Y };
    }
}
