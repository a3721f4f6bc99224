/*
 * Copies the hero's stats into the factors, shares and flags kept in these fields. ConnectGear
 * subscribes one handler per stat through Follow, which also runs it at once, so the fields match
 * the stats from the start. Where a result depends on several fields, a recalculation runs after
 * the handler and reads what it has just stored. ReapplyStats calls some handlers again without
 * subscribing. The inventory's stats must exist before ConnectGear runs, and a second call would
 * subscribe everything twice.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>What clothes, perks and boosters make of the hero: he follows his stats.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float QuickFoot = 0.3f, UnseenFade = 0.6f;

    // Factors: 1 changes nothing.
    private float currentMovementSpeedMultiplayer = 1, meleeDamageMultiplayer = 1, unarmedDamageMultiplayer = 1;
    /// <summary>
    /// These start at 1 because Follow never calls the handler of a stat that the hero lacks, and
    /// the field then keeps its first value.
    /// </summary>
    private float perk_MeleeDamageIncrease = 1, perk_MeleeWeaponAttackSpeedIncrease = 1, perk_MeleeWeaponStealthDamageIncrease = 1;

    // Shares: 0 changes nothing.
    private float accelerationBoosterMultiplayer, perk_MovementSpeedIncrease, extraResistance, currentRadicationDefense, currentGasDefense;
    private float perk_NoArmorDamageReduction, perk_MeleeDamageReduction;
    /// <summary>
    /// A whole number of points, neither a factor nor a share.
    /// </summary>
    private int perk_UnarmedFlatDamageIncrease;
    /// <summary>
    /// Two independent reasons for IsInvisibleGenomActive. They are kept apart so that the end of
    /// one doesn't cancel the other.
    /// </summary>
    private bool hasDrunkNobody, isTakenForAnother;

    private static HeroStatDefinitions Stats => ItemManager.database.Hero;

    /// <summary>Enemies see somebody else in him, until he strikes one from close by.</summary>
    public bool IsTakenForAnother
    {
        get => isTakenForAnother;
        set
        {
            isTakenForAnother = value;
            IsInvisibleGenomActive = hasDrunkNobody || value;
        }
    }

    /// <summary>
    /// The three parts are added, not multiplied: a speed stat of 120 gives 1.2, the accelerator
    /// adds 0.3 and a perk of 10 adds 0.1, which makes 1.6. The result is written as 160 to
    /// statMovementSpeed2, which ConnectGear doesn't follow, so the write doesn't lead back here.
    /// </summary>
    public void CalculateMovementSpeed()
    {
        movementController.MovingSpeedMultiplayer = currentMovementSpeedMultiplayer + accelerationBoosterMultiplayer + perk_MovementSpeedIncrease;
        StatOf(Stats.statMovementSpeed2)?.SetCurrentValueRaw(100 * movementController.MovingSpeedMultiplayer);
        movementController.UpdateSpeed();
    }

    private Stat? StatOf(StatDefinition? definition) => iPlayer.stats.Get(definition);

    private void ConnectGear()
    {
        LoadCharacterBody(MainCharacterBodyType.Male);
        // Subscribed directly because StatHPChanged takes the stat itself and not its value.
        // Unlike Follow, this doesn't run the handler at once.
        if (StatOf(Stats.statHP) is { } health) health.OnValueChanged += StatHPChanged;
        Follow(Stats.statWeaponType, _ => OnWeaponSwitch());
        Follow(Stats.statArmor, StatArmorChanged);
        Follow(Stats.statRadiationDefense, StatRadiationDefenseChanged);
        Follow(Stats.statGasDefense, StatGasDefenseChanged);
        Follow(Stats.statMovementSpeed, StatSpeedChanged, CalculateMovementSpeed);

        Follow(Stats.statSpeedAccelerator, StatSpeedAcceleratorChanged, CalculateMovementSpeed);
        Follow(Stats.statMeleeWeaponDamageAmplification, StatMeleeDamageChanged);
        Follow(Stats.statUnarmedDamageAmplification, StatUnarmedDamageChanged);
        Follow(Stats.statDamageResistanceAmplification, StatResistanceChanged);
        Follow(Stats.statInvisibleGenom, StatInvisibleGenomChanged);

        Follow(Stats.survivalPerk_MovementSpeedIncrease, OnSurvivalPerk_MovementSpeedIncrease, CalculateMovementSpeed);
        Follow(Stats.meleePerk_UnarmedFlatDamageIncrease, OnMeleePerk_FistFlatDamageIncrease, CalculateWeaponStats);
        Follow(Stats.meleePerk_DamageIncrease, OnMeleePerk_DamageIncrease, CalculateWeaponStats);
        Follow(Stats.meleePerk_AttackSpeedIncrease, OnMeleePerk_AttackSpeedIncrease, CalculateWeaponStats);
        Follow(Stats.meleePerk_StealthDamageIncrease, OnMeleePerk_StealthDamageIncrease, CalculateWeaponStats);
        Follow(Stats.endurancePerk_NoArmorDamageReduction, OnEndurancePerk_NoArmorDamageReduction);
        Follow(Stats.endurancePerk_MeleeDamageReduction, OnEndurancePerk_MeleeDamageReduction);
    }

    /// <summary>Now, and at every change.</summary>
    private void Follow(StatDefinition? definition, Action<float> take, Action? then = null)
    {
        // Without such a stat neither the handler nor the recalculation runs.
        if (StatOf(definition) is not { } stat) return;
        stat.OnValueChanged += Changed;
        Changed(stat);

        void Changed(Stat changed)
        {
            // The value has to be stored first, since the recalculation reads the field and not
            // the stat.
            take(changed.currentValue);
            then?.Invoke();
        }
    }

    /// <summary>Each place has a HUD of its own, and a new one has to be told what the hero wears and holds.</summary>
    private void ReapplyStats()
    {
        // The handlers are called directly, because Follow would subscribe them once more for each
        // new place. A missing armor stat counts as 0.
        OnWeaponSwitch();
        StatHPChanged(StatOf(Stats.statHP));
        StatArmorChanged(StatOf(Stats.statArmor)?.currentValue ?? 0);
        PocketChange();
    }

    /// <summary>
    /// A share from 0 to 1: a stat of 1.4 counts as 1, and a negative one as 0.
    /// </summary>
    private void StatRadiationDefenseChanged(float value) => currentRadicationDefense = Math.Clamp(value, 0, 1);
    private void StatGasDefenseChanged(float value) => currentGasDefense = Math.Clamp(value, 0, 1);
    /// <summary>
    /// In percent: 120 gives 1.2 and 50 gives 0.5. A value of 1 or less, 0 included, means normal
    /// speed, so an empty stat doesn't stop him.
    /// </summary>
    private void StatSpeedChanged(float value) => currentMovementSpeedMultiplayer = value > 1 ? value / 100 : 1;

    private void StatSpeedAcceleratorChanged(float value) => accelerationBoosterMultiplayer = value > 0.5f ? QuickFoot : 0;
    /// <summary>
    /// 25 gives 1.25. Negative values aren't cut off here as Share does it for the perks: -25 gives
    /// 0.75.
    /// </summary>
    private void StatMeleeDamageChanged(float value) => meleeDamageMultiplayer = value / 100 + 1;
    private void StatUnarmedDamageChanged(float value) => unarmedDamageMultiplayer = value / 100 + 1;
    private void StatResistanceChanged(float value) => extraResistance = value / 100;

    private void OnSurvivalPerk_MovementSpeedIncrease(float value) => perk_MovementSpeedIncrease = Share(value);
    /// <summary>
    /// Halves go to the even number, so 2.5 gives 2 and 3.5 gives 4. Negative values give 0.
    /// </summary>
    private void OnMeleePerk_FistFlatDamageIncrease(float value) => perk_UnarmedFlatDamageIncrease = (int)MathF.Round(MathF.Max(value, 0));
    private void OnMeleePerk_DamageIncrease(float value) => perk_MeleeDamageIncrease = Share(value) + 1;
    private void OnMeleePerk_AttackSpeedIncrease(float value) => perk_MeleeWeaponAttackSpeedIncrease = Share(value) + 1;
    private void OnMeleePerk_StealthDamageIncrease(float value) => perk_MeleeWeaponStealthDamageIncrease = Share(value) + 1;
    private void OnEndurancePerk_NoArmorDamageReduction(float value) => perk_NoArmorDamageReduction = Share(value);
    private void OnEndurancePerk_MeleeDamageReduction(float value) => perk_MeleeDamageReduction = Share(value);

    private void StatInvisibleGenomChanged(float value)
    {
        hasDrunkNobody = value > 0.5f;
        IsInvisibleGenomActive = hasDrunkNobody || isTakenForAnother;
        // Only the drink makes him fade. Being taken for another sets the flag above but leaves
        // his looks alone.
        if (Object.Get<Creature>() is { } body) body.Fade = hasDrunkNobody ? UnseenFade : 0;
    }

    /// <summary>
    /// 15 gives 0.15. A negative perk counts as 0, so it can't turn into a penalty.
    /// </summary>
    private static float Share(float percent) => MathF.Max(percent, 0) / 100;
}
