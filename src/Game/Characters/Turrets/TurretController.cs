using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>
/// A gun that fires at the hero while he is near and nothing stands on the ground between them. What it has fired follows him and hits,
/// so the answer is to be behind something, or further away.
/// </summary>
public sealed class TurretController : GunController
{
    private const float SecondsBetweenShots = 1;

    private Routine? shootCoroutine;

    /// <summary>A template.</summary>
    public SceneObject TurretBullet = null!;

    /// <summary>A bullet is under way for 1 / this many seconds, however far it is.</summary>
    public float BulletSpeed = 10;
    public float TargetingDistance = 10;

    public override void Die()
    {
        base.Die();
        Health = StartHealth;
    }

    protected override void Frame()
    {
        if (!isBroken && PlayerMainCharacterController.Instance is { IsDead: false } hero && IsInLine(hero.Position))
        {
            Aim(hero.Position);
            if (!isShooting) shootCoroutine = StartRoutine(TurrelShoot(hero));
        }
        else if (!isShooting && shootCoroutine != null)
        {
            shootCoroutine.Stop();
            shootCoroutine = null;
        }
    }

    private bool IsInLine(Vector3 hero) =>
        Vector3.Distance(hero, Position) < TargetingDistance && NavQuery.IsClear(hero, Position, out _);

    private IEnumerator<Wait> TurrelShoot(PlayerMainCharacterController hero)
    {
        isShooting = true;
        var flash = Flash();
        var bullet = TurretBullet.Copy(ShootEffectPosition);
        float height = bullet.Position.Y;
        for (float part = 0; part < 1; part += GameTime.Delta * BulletSpeed)
        {
            bullet.Position = Vector3.Lerp(ShootEffectPosition.Position, hero.Position, part) with { Y = height };
            yield return Wait.Frame;
        }
        flash?.Destroy();
        bullet.Destroy();
        hero.HurtBy(this, TurretDamage);
        yield return Wait.Seconds(SecondsBetweenShots);
        isShooting = false;
    }
}
