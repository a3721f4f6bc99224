/*
 * Runs an enemy gun from Frame, which checks range and line of sight anew each time. A clear shot
 * turns the head and starts one firing routine; losing it, or a death on either side, ends that
 * routine through Cease. The animator is off while the gun aims and on otherwise.
 */
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>An enemy that is a gun: it has armour and loot, and fires while nothing solid stands between it and the hero.</summary>
public sealed class EnemyTurretController : EnemyCharacterController
{
    private const float BarrelHeight = 1.25f;

    private Routine? shootingCoroutine;

    public SceneObject TurretHead = null!;
    public float ShootRange = 5;

    /// <summary>A template: what is seen at the moment in which it breaks.</summary>
    public SceneObject? TurretDeadBurst;

    public bool isShooting { get; private set; }

    public override void Shoot()
    {
        if (Victim is not { } victim) return;
        weaponController?.OnHit(true);
        Wound(victim);
    }

    public override void Die()
    {
        base.Die();
        // Frame may have switched it off while aiming, and the death animation needs it running.
        animator.Enabled = true;
        animator.SetTrigger("Dead");
        TurretDeadBurst?.Copy(Object);
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: false } hero && !IsDead && HasClearShot(hero.Position))
        {
            TurretHead.Yaw = Euler.Yaw(hero.Position - TurretHead.Position);
            animator.Enabled = false;
            if (isShooting) return;
            // Set before the routine starts, since its loop runs only while this holds.
            isShooting = true;
            shootingCoroutine = StartRoutine(ShootingRoutine());
        }
        else
        {
            Cease();
            if (!IsDead) animator.Enabled = true;
        }
    }

    private bool HasClearShot(Vector3 hero)
    {
        float distance = MovementController.distanceToPlayer;
        // An obstacle blocks only if it is no further than the hero: with him at 4, a wall at 3
        // stops the shot and one at 4.5 doesn't.
        return distance <= ShootRange && (!PhysicsQuery.Ray(Position + Vector3.UnitY * BarrelHeight, hero - Position, ShootRange, out var hit,
            PhysicsQuery.AllLayers) || hit.Distance > distance);
    }

    private void Cease()
    {
        if (!isShooting) return;
        isShooting = false;
        shootingCoroutine?.Stop();
        weaponController?.OnRelax();
    }

    private IEnumerator<Wait> ShootingRoutine()
    {
        // Read once per burst: a speed of 2 gives half a second between shots, and a later change
        // waits for the next burst.
        float pause = 1 / HitAttackSpeed;
        while (isShooting)
        {
            Shoot();
            yield return Wait.Seconds(pause);
        }
    }
}
