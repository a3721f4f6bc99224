/*
 * Wounds a victim with shots and, when a hit takes the enemy below 30% of its full health, draws
 * by chance whether it heals or may run. Created puts a dressing among the movement controller's
 * special attacks, which are tried before an ordinary shot, and TakeDamage marks it due after
 * healing. Started picks the weapon that Shoot and Relax then drive.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>Fights from afar. When it is first badly hurt, it patches itself up or runs.</summary>
public class EnemyCharacterControllerShooting : EnemyCharacterController
{
    public enum EnemyShootingType { Rifle, Pistol }

    private const float BadlyHurt = 0.3f;

    public EnemyShootingType shootingType;

    /// <summary>The share of its full health that comes back when it heals.</summary>
    public float HealPercentage = 0.2f;

    /// <summary>The chance of that, in 100.</summary>
    public float HealChanse = 30;

    private WoundDressing dressing = null!;

    /// <summary>One of them is shown.</summary>
    public SceneObject[] WeaponVariants = [];

    protected override bool LosesLimbs => false;

    public override void Shoot()
    {
        if (Victim is not { } victim) return;
        weaponController?.OnHit(true);
        Wound(victim);
    }

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        // Read before the base call, which can lower Health, or the crossing of the threshold
        // couldn't be told.
        bool wasWell = Health >= BadlyHurt * StartHealth;
        int taken = base.TakeDamage(damage, tDamage, playSound, isPlayerHit);
        // With a StartHealth of 100, a hit from 35 to 20 goes on, but one from 20 to 10 stops
        // here. Once healed to 30 or more, it can cross again.
        if (!wasWell || IsDead || Health >= BadlyHurt * StartHealth) return taken;

        if (Chance.Percent(HealChanse))
        {
            Recover((int)(HealPercentage * StartHealth));
            FloatingTextController.CreateFloatingText(Translations.Format("Fight/Patched"), Object);
            dressing.IsDue = true;
        }
        else if (movementController is EnemyMovementControllerShooting legs) legs.CanRunAway = true;
        return taken;
    }

    public override void Die()
    {
        base.Die();
        Relax();
    }

    public void Relax() => weaponController?.OnRelax();

    protected override void Created()
    {
        base.Created();
        dressing = Object.GetOrAdd<WoundDressing>();
        movementController?.SpecialAttacksList.Add(dressing);
    }

    protected override void Started()
    {
        base.Started();
        if (IsDestroyed) return;
        animator.SetInt("ShootingType", 0);
        // Without variants weaponController stays as it was; Shoot still wounds if it is null.
        if (WeaponVariants.Length == 0) return;
        var weapon = Chance.Of(WeaponVariants);
        weapon.SetActive(true);
        weaponController = weapon.Get<WeaponController>();
    }
}
