using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A gun on the hero's side. It covers what lies straight ahead of it, and never hurts him.</summary>
public sealed class TurretDefenseController : GunController
{
    /// <summary>To either side of where it points at rest. Whoever turns its mount turns that too.</summary>
    private const float Covers = 22;

    private const string Ally = "Turret", Attack = "Attack";

    private float constRotation;
    private Routine? shootCoroutine, searchCoroutine;
    private bool wasOn;

    public Animator? StateAnimator;

    /// <summary>Has an animator that moves while it fires.</summary>
    public SceneObject? AnimatedTurret;
    public int TargetingDistance = 5;

    /// <summary>Seconds between two shots.</summary>
    public float shootSpeed = 0.3f;

    public BaseCharacterController? currentTarget { get; private set; }

    /// <summary>It has fired at him.</summary>
    public event Action<BaseCharacterController>? Fired;

    /// <summary>The first hostile one who is near enough and ahead of it.</summary>
    public BaseCharacterController? FindCurrentTarget()
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (one == null || Vector3.Distance(one.Position, TurretHead.Position) > TargetingDistance) continue;
            if (GetDeltaRottation(one.Position) < Covers) return one;
        }
        return null;
    }

    public override void Die()
    {
        if (isBroken) return;
        base.Die();
        Health = 0;
        searchCoroutine?.Stop();
        StateAnimator?.SetTrigger("Dead");
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        if (wasOn) Search();
        else constRotation = TurretHead.Yaw - Object.Yaw;
    }

    protected override void Started()
    {
        base.Started();
        if (Object.Tag != Ally) UnRegister();
        wasOn = true;
        Search();
    }

    /// <summary>Anew whenever it is switched on.</summary>
    private void Search()
    {
        isShooting = false;
        if (!isBroken) searchCoroutine = StartRoutine(SearchTarget());
    }

    /// <summary>How far it would have to turn away from rest, from 0 to 180 degrees.</summary>
    private float GetDeltaRottation(Vector3 target) =>
        MathF.Abs(Euler.Between(Object.Yaw + constRotation, Euler.Yaw(target - TurretHead.Position)));

    private IEnumerator<Wait> SearchTarget()
    {
        while (!isBroken)
        {
            if (LocationSettings.Instance is not { EnemyBaseControllers.Count: > 0 })
            {
                Rest();
                yield return Wait.Seconds(1);
            }
            currentTarget = FindCurrentTarget();
            if (currentTarget is not { Health: > 0 }) Rest();
            else if (!isShooting)
            {
                Aim(currentTarget.Position);
                shootCoroutine = StartRoutine(TurrelShoot(currentTarget));
            }
            yield return Wait.PhysicsStep;
        }
    }

    private void Rest()
    {
        if (!isShooting) shootCoroutine?.Stop();
        AnimatedTurret?.Get<Animator>()?.SetBool(Attack, false);
    }

    private IEnumerator<Wait> TurrelShoot(BaseCharacterController target)
    {
        isShooting = true;
        StateAnimator?.SetBool(Attack, true);
        if (Flash() is { } flash) After(shootSpeed, flash.Destroy);
        Fired?.Invoke(target);
        if (target is { IsDestroyed: false, Health: > 0 }) target.TakeDamage(TurretDamage, DamageType.None);
        yield return Wait.Seconds(shootSpeed);
        isShooting = false;
    }
}
