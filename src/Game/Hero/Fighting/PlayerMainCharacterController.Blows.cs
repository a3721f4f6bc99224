using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

public delegate void DamageDealDelegate(BaseCharacterController target, int totalDamageDealt, InventoryItemBase? weapon, bool isSneaking);

/// <summary>The moment at which a swing or a shot of the hero lands, as his clips tell it, and what it costs the weapon.</summary>
public sealed partial class PlayerMainCharacterController
{
    public const float SneakFactor = 2.5f;

    /// <summary>The last blows of a weapon are a tenth of all, and at least this many, but no more than a fifth of a weapon that has few in it.</summary>
    private const int LastBlows = 3;

    /// <summary>Whoever goes on striking at nobody has read why.</summary>
    private const float SecondsBetweenReasons = 3;

    private const string Below = "Fight/Below", TooFarToShoot = "Fight/TooFarToShoot";

    private double gaveReasonAt = double.NegativeInfinity;

    private static readonly PerRun<Callbacks<Action>> weaponBreaks = new(() => new());

    /// <summary>What he dealt, and what came through.</summary>
    public event DamageDealDelegate? OnDamageDealtTotal, OnDamageDealtActual;

    /// <summary>A shot has left the gun: at whom, if it could reach anybody.</summary>
    public event Action<BaseCharacterController?>? OnShot;

    /// <summary>The hero's weapon is good for a last few blows.</summary>
    public event Action<InventoryItemBase>? OnWeaponWornOut;

    /// <summary>A swing that met no enemy.</summary>
    public event Action? OnMissed;

    public static event Action OnActiveWeaponBreak
    {
        add => weaponBreaks.Value.Add(value);
        remove => weaponBreaks.Value.Remove(value);
    }

    /// <summary>His last shot was at somebody whom none reaches. It costs him no time to load, and nobody minds it.</summary>
    public bool HasFallenShort { get; private set; }

    /// <summary>What a stimulant makes of a blow of the weapon in hand: 1 without any, and for every gun.</summary>
    public float Booster => currentWeaponType switch { Arms.Unarmed => unarmedDamageMultiplayer, Arms.Melee => meleeDamageMultiplayer, _ => 1 };

    /// <summary>What his weapon deals to whoever sees it coming, before armour, and a gun from near.</summary>
    public float Strength => Booster * currentDamage;

    public override void Hit()
    {
        HasFallenShort = false;
        bool wasSneaking = GiveHimselfAway();
        if (State == CharacterState.Interacting)
        {
            if (interactionObject != null) StrikeWithTool();
            return;
        }

        WeaponTurns.Keep();
        var foe = Victim(leeway: 0.05f);
        if (WeaponInHand is { } weapon) weapon.OnHit(foe != null);
        else playerAudioController?.OnHandAttack(foe != null);
        if (foe == null)
        {
            if (Foe == null && FoeAfar() is { } meant && (meant.Object.Tag == FromBelowAttack.Below || meant.MovementController.IsOnHunt || IsNear(meant)))
                SayWhyNot(meant);
            OnMissed?.Invoke();
            return;
        }

        bool isSneak = wasSneaking && foe is EnemyCharacterController && !foe.MovementController.IsOnHunt;
        Deal(foe, Strength * (isSneak ? SneakFactor * perk_MeleeWeaponStealthDamageIncrease : 1), DamageType.Hit, isSneak);
    }

    /// <summary>Beyond the weapon's own range the damage falls, until twice that range.</summary>
    public override void Shoot()
    {
        GiveHimselfAway();
        WeaponTurns.Keep();
        var foe = Victim(leeway: 0.1f); // which turns him, and so the barrel
        HasFallenShort = foe == null && ShootInVain();
        WeaponInHand?.OnHit(false);
        OnShot?.Invoke(foe);
        if (foe == null) return;
        Deal(foe, equipped.ShareAt(GapTo(foe)) * currentDamage, DamageType.Shoot, false);
    }

    /// <summary>The barrel still points at whom the shot was for.</summary>
    /// <returns>Whether that one is too far off for any shot.</returns>
    private bool ShootInVain()
    {
        if ((Foe ?? FoeAfar()) is not { } meant) return false;
        Object.Yaw = Euler.Yaw(meant.Position - Position);
        SayWhyNot(meant);
        return WhyNot(meant) == TooFarToShoot;
    }

    /// <summary>He strikes or shoots at nobody, though somebody is there.</summary>
    private void SayWhyNot(BaseCharacterController meant)
    {
        if (GameTime.Now < gaveReasonAt + SecondsBetweenReasons) return;
        gaveReasonAt = GameTime.Now;
        if (WhyNot(meant) is { } reason) SayOver(reason == Below ? meant : this, reason); // whoever is too far off may stand at the edge of the screen
    }

    private string? WhyNot(BaseCharacterController meant)
    {
        if (meant.Object.Tag == FromBelowAttack.Below) return Below;
        if (IsNear(meant) && !meant.isPathToPlayerAvailable) return "Fight/NoWay";
        if (meant.DistanceToPlayer > targetSearchRange) return Shoots ? TooFarToShoot : "Fight/TooFar";
        return Shoots && !IsWayFreeTo(meant.Object) ? "Fight/NoClearShot" : null;
    }

    /// <summary>Near enough to be his target, if the way there is no longer.</summary>
    private bool IsNear(BaseCharacterController foe) => Vector3.Distance(Position, foe.Position) <= targetSearchRange;

    private static void SayOver(BaseCharacterController one, string term) => FloatingTextController.CreateFloatingText(Translations.Format(term), one.Object);

    public void HitAtEnemy() => WeaponInHand?.OnHit(false);

    /// <summary>When it breaks, he draws what he has in his pocket.</summary>
    public void ChangeDurabilityWeapon()
    {
        if (currentInventoryWeapon.OrNone() is not { } weapon) return;
        if (weapon.ChangeDurability(-1))
        {
            weaponBreaks.Value.Call(listener => listener(), "A weapon breaks");
            WeaponTurns.Lose();
            Broke(weapon);
            if (InventoryManager.GetCurrentSkillbarItem() is EquippableInventoryItem spare) Draw(spare);
            WeaponTurns.Choose();
        }
        else if (weapon.MaxDurability - weapon.durability == LastOf(weapon.MaxDurability)) OnWeaponWornOut?.Invoke(weapon);
        UpdateWeaponUI();
    }

    public static bool IsAboutToBreak(InventoryItemBase weapon) => weapon.MaxDurability - weapon.durability <= LastOf(weapon.MaxDurability);

    private static int LastOf(int blows) => Math.Clamp(blows / 5, 1, Math.Max(LastBlows, blows / 10));

    /// <returns>Whether he had been sneaking.</returns>
    private bool GiveHimselfAway()
    {
        if (IsInvisibleGenomActive) HeroStats.Instance?.StopInvisibleGenomTimer();
        return StopSneaking();
    }

    /// <summary>The enemy in reach at the moment when the attack lands. A key that was released on the way counts from here.</summary>
    private BaseCharacterController? Victim(float leeway)
    {
        if (DelayedDisableAttackFlag) DelayedDisableAttackFlag = AttackFlag = false;
        if (State != CharacterState.Attacking || Foe is not { } foe) return null;
        if (GapTo(foe) > currentWeaponRange + leeway || !IsWayFreeTo(foe.Object)) return null;

        // Another enemy may have come much nearer since the swing began. The hero turns to the one that he really strikes.
        movementController.Face(foe);
        Object.Yaw = Euler.Yaw(foe.Position - Position);
        return foe;
    }

    private void Deal(BaseCharacterController foe, float amount, DamageType kind, bool isSneak)
    {
        int damage = (int)amount, taken = foe.TakeDamage(damage, kind, true, true, currentHeadshotChance);
        OnDamageDealtTotal?.Invoke(foe, damage, currentInventoryWeapon, isSneak);
        OnDamageDealtActual?.Invoke(foe, taken, currentInventoryWeapon, isSneak);
        if (taken > 0) (struck, struckAt) = (foe, GameTime.Now);
        Status.Instance?.ShowEnemyTargetStat(foe);
        ChangeDurabilityWeapon();
    }
}
