/*
 * Works out what a survivor's blows do to the hero and what blows do to him, using the armour and
 * weapon values that his drawn gear has set. Started gives him a body, then gear, and then saves.
 * Later his clips call Hit and Shoot, which wound the hero and tell the weapon in his hand. Damage
 * to him goes through TakeDamage, where Absorb applies his armour before death is tested.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>An armed person who fights with the gear that he has drawn, as the hero does, and leaves it behind.</summary>
public partial class SurvivorCharacterController : EnemyCharacterController
{
    /// <summary>When a bot's blow last killed the hero.</summary>
    public const string KilledHeroKey = "PlayerKilledBot";

    private const float LeastHealth = 0.7f;

    /// <summary>
    /// Arm sets these two and the damage, and it runs only when WeaponItems has entries; otherwise
    /// they keep the values they had.
    /// </summary>
    public float currentWeaponRange, currentAttackSpeed;
    public int currentWeaponDamage;
    public SurvivorMovementController survivorMovement = null!;

    /// <summary>Told apart from the common ones of his faction, who have half his armour.</summary>
    public override string KindName => Translations.Find($"NPCs/{LocalizationNameKey}InGear") ?? base.KindName;

    public override int BlowDamage => currentWeaponDamage;
    public override DamageType BlowKind => survivorMovement.currentWeaponType.FirstType is 6 or 8 ? DamageType.Shoot : DamageType.Hit;
    /// <summary>
    /// In percent: if ThroughArmor lets 0.8 of a blow pass, this is 20.
    /// </summary>
    protected override int HeldBack => (int)MathF.Round(100 * (1 - PlayerMainCharacterController.ThroughArmor(Armor)));
    private IWeapon? Weapon => weaponGO.OrNone()?.Get<IWeapon>();

    public override void SetStartHealth() => SetHealth(Chance.Range((int)(LeastHealth * StartHealth), StartHealth));

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        damage = Absorb(damage, tDamage, isPlayerHit);
        if (Health < 1) Die();
        else enemyAudioController?.PlayTakeDamage();
        Save();
        return damage;
    }

    public override void Die()
    {
        base.Die();
        Relax();
    }

    // ---- Events of his clips ----

    public override void Hit()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        Wound(hero, currentWeaponDamage, DamageType.Hit);
        if (!survivorMovement.CanGoOn) animator.SetBool("Attacking", false);
        // He was alive on entry, so if he is dead here, this blow killed him.
        if (hero.IsDead) PlayerPrefsX.SetLong(KilledHeroKey, TrustedClock.UtcNow.ToBinary());
        Weapon?.OnHit(true);
    }

    public override void Shoot()
    {
        // The hero may have moved since the attack began, so his range is tested again at the
        // shot.
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || !survivorMovement.IsInRange(hero)) return;
        Wound(hero, currentWeaponDamage, DamageType.Shoot);
        Weapon?.OnHit(false);
    }

    public void Aim() => Weapon?.OnAim();
    public void Relax() => Weapon?.OnRelax();

    protected override void Created()
    {
        base.Created();
        survivorMovement = Object.Need<SurvivorMovementController>();
    }

    protected override void Started()
    {
        base.Started();
        if (IsDestroyed || IsDead) return;
        // The body has to come before the gear: Wear and Hold need its partsHolder, and without it
        // they give him no model.
        TakeBody();
        GenerateEquip();
        Save();
        foreach (var saver in Object.GetAllInChildren<SaverLoaderZombie>()) saver.Changed();
    }

    /// <summary>Armour counts as the hero's does, against damage of every kind.</summary>
    /// <returns>What reached his health.</returns>
    protected int Absorb(int damage, DamageType tDamage, bool isPlayerHit)
    {
        // If 0.8 passes the armour, a blow of 9 becomes 7.2 and costs 7.
        damage = (int)MathF.Round(PlayerMainCharacterController.ThroughArmor(Armor) * damage);
        Health -= damage;
        ShowBlow(damage, tDamage, isPlayerHit);
        return damage;
    }
}
