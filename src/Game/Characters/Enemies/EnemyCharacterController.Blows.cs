using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>The moments of an enemy's clips in which a blow lands, or doesn't.</summary>
public partial class EnemyCharacterController
{
    private const float HeavyBlowReach = 1.75f, HeavyBlowForce = 500;

    /// <summary>Whom it is after, as long as both live.</summary>
    protected BaseCharacterController? Victim =>
        !IsDead && PlayerMainCharacterController.Instance is { } hero
            && (movementController?.characterToHunt.OrNone() ?? hero) is { IsDead: false } victim
            ? victim : null;

    public override void Hit()
    {
        if (Victim is not { } victim) return;
        enemyAudioController?.PlayAtack(true);
        weaponController?.OnHit(true);
        if (movementController is not { IsAtAThing: true }) Wound(victim);
    }

    /// <summary>A blow without the weapon. It does the usual damage, whatever the clip says.</summary>
    public void HitD(int Damage)
    {
        if (Victim is not { } victim) return;
        enemyAudioController?.PlayAtack(true);
        Wound(victim);
    }

    /// <summary>
    /// Clip event: a heavy blow comes down. If it was raised against a companion, it throws the hero down only where its sign lies. Whoever has only just got
    /// up is struck as with any other.
    /// </summary>
    public void HeavyHit()
    {
        if (PlayerMainCharacterController.Instance is { IsFreshlyUp: true })
        {
            Hit();
            return;
        }
        bool isForAnother = Victim is { } victim and not PlayerMainCharacterController;
        if (isForAnother) Hit();
        if (!isForAnother || PlayerMainCharacterController.Instance is { } hero && movementController?.Reaches(hero) == true) ForceHit();
    }

    /// <summary>A blow that reaches further and throws the hero down.</summary>
    public virtual void ForceHit()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        bool lands = !hero.IsDead && !IsDead && movementController is { } legs && legs.distanceToPlayer <= legs.CloseAttackRange + HeavyBlowReach;
        enemyAudioController?.PlaySpecialAtack(lands);
        if (!lands) return;
        weaponController?.OnHit(true);
        Wound(hero);
        hero.ApplyForce(Euler.Direction(Position, hero.Position), HeavyBlowForce);
    }

    /// <summary>It has run into the hero.</summary>
    public void ThrowDown(PlayerMainCharacterController hero)
    {
        if (hero.IsFreshlyUp) return;
        hero.ApplyForce(Object.Forward, HeavyBlowForce);
        movementController?.HasThrown();
    }

    /// <summary>The blow goes into the air: the victim has stepped away while the enemy wound up.</summary>
    public void Miss()
    {
        enemyAudioController?.PlayAtack(false);
        if (Victim is PlayerMainCharacterController hero) hero.HasDodged(this);
        movementController?.Overreach();
        if (movementController is not { HasAnotherBlow: true }) SayDodged(); // the word says that it is the hero's turn
    }

    /// <summary>It stands over the hero: over the enemy, players take it for a blow of their own.</summary>
    public void SayDodged()
    {
        if (Victim is PlayerMainCharacterController { IsDown: false } hero && movementController is not { IsAtAThing: true })
            FloatingTextController.CreateFloatingText(Translations.Format("Fight/Dodged"), hero.Object);
    }

    protected void Wound(BaseCharacterController victim) => Wound(victim, HitDamage, DamageType.Hit);

    protected void Wound(BaseCharacterController victim, int damage, DamageType kind)
    {
        int passed = victim.TakeDamage(damage, kind);
        if (passed > 0 && victim is PlayerMainCharacterController hurt) hurt.Blame(this, KindName);
        if (victim is not PlayerMainCharacterController) return;
        TotalDealtDamage += damage;
        TotalDealtPassedDamage += passed;
    }
}
