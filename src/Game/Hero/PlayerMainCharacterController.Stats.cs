/*
 * Subscribes the hero to his stats and turns their raw values into the factors and shares that he
 * moves and fights with. ConnectGear makes the subscriptions; Follow stores each value at once and
 * at every later change, then runs the calculation that depends on it. Movement speed is summed
 * here for the movement controller, while weapon perks go through CalculateWeaponStats. Each call
 * of ConnectGear adds handlers again, so a new HUD is served by ReapplyStats, which subscribes to
 * nothing.
 */
namespace Tavrel.Game.Hero;

/// <summary>What clothes, perks and boosters make of him: he follows his stats.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float QuickFoot = 0.3f, UnseenFade = 0.6f;

    // Factors: 1 changes nothing.
    private float currentMovementSpeedMultiplayer = 1, meleeDamageMultiplayer = 1, unarmedDamageMultiplayer = 1;
    private float perk_MeleeDamageIncrease = 1, perk_MeleeWeaponAttackSpeedIncrease = 1, perk_MeleeWeaponStealthDamageIncrease = 1;

    // Shares: 0 changes nothing.
    private float accelerationBoosterMultiplayer, perk_MovementSpeedIncrease, extraResistance, currentRadicationDefense, currentGasDefense;
    private float perk_NoArmorDamageReduction, perk_MeleeDamageReduction;
    private int perk_UnarmedFlatDamageIncrease;

    private static HeroStatDefinitions Stats => ItemManager.database.Hero;

    /// <summary>
    /// The three parts are added, not multiplied: a stat of 120, a booster and a perk of 10 give
    /// 1.2 + 0.3 + 0.1 = 1.6, written as 160. It goes to statMovementSpeed2, because
    /// statMovementSpeed is an input.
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
        if (StatOf(Stats.statHP) is { } health) health.OnValueChanged += StatHPChanged;
        // This runs OnWeaponSwitch at once, before the perks below are read; their own calls of
        // CalculateWeaponStats then bring the numbers up to date.
        Follow(Stats.statWeaponType, _ => OnWeaponSwitch());
        Follow(Stats.statArmor, StatArmorChanged);
        // Taken as a fraction, without division by 100: 0.4 stays 0.4, and 40 would be cut to 1.
        Follow(Stats.statRadiationDefense, value => currentRadicationDefense = Math.Clamp(value, 0, 1));
        Follow(Stats.statGasDefense, value => currentGasDefense = Math.Clamp(value, 0, 1));

        // Raw values up to 1, zero among them, give a factor of 1, so an empty stat doesn't stop
        // him.
        Follow(Stats.statMovementSpeed, value => currentMovementSpeedMultiplayer = value > 1 ? value / 100 : 1, CalculateMovementSpeed);
        Follow(Stats.statSpeedAccelerator, value => accelerationBoosterMultiplayer = value > 0.5f ? QuickFoot : 0, CalculateMovementSpeed);
        Follow(Stats.survivalPerk_MovementSpeedIncrease, value => perk_MovementSpeedIncrease = Share(value), CalculateMovementSpeed);

        // Amplifications can also weaken: -25 gives 0.75, while Share takes a negative perk as 0.
        Follow(Stats.statMeleeWeaponDamageAmplification, value => meleeDamageMultiplayer = value / 100 + 1);
        Follow(Stats.statUnarmedDamageAmplification, value => unarmedDamageMultiplayer = value / 100 + 1);
        Follow(Stats.statDamageResistanceAmplification, value => extraResistance = value / 100);
        Follow(Stats.statInvisibleGenom, value => SetGenom(value > 0.5f));

        Follow(Stats.meleePerk_UnarmedFlatDamageIncrease, value => perk_UnarmedFlatDamageIncrease = (int)MathF.Round(MathF.Max(value, 0)),
            CalculateWeaponStats);
        Follow(Stats.meleePerk_DamageIncrease, value => perk_MeleeDamageIncrease = Share(value) + 1, CalculateWeaponStats);
        Follow(Stats.meleePerk_AttackSpeedIncrease, value => perk_MeleeWeaponAttackSpeedIncrease = Share(value) + 1, CalculateWeaponStats);
        Follow(Stats.meleePerk_StealthDamageIncrease, value => perk_MeleeWeaponStealthDamageIncrease = Share(value) + 1, CalculateWeaponStats);
        Follow(Stats.endurancePerk_NoArmorDamageReduction, value => perk_NoArmorDamageReduction = Share(value));
        Follow(Stats.endurancePerk_MeleeDamageReduction, value => perk_MeleeDamageReduction = Share(value));

        static float Share(float percent) => MathF.Max(percent, 0) / 100;
    }

    /// <summary>Now, and at every change.</summary>
    private void Follow(StatDefinition? definition, Action<float> take, Action? then = null)
    {
        // A stat that he doesn't have leaves its field at the starting value, which changes
        // nothing.
        if (StatOf(definition) is not { } stat) return;
        stat.OnValueChanged += Changed;
        Changed(stat);

        void Changed(Stat changed)
        {
            take(changed.currentValue);
            then?.Invoke();
        }
    }

    /// <summary>Each place has a HUD of its own, which knows nothing of him yet.</summary>
    private void ReapplyStats()
    {
        OnWeaponSwitch();
        StatHPChanged(StatOf(Stats.statHP));
        StatArmorChanged(StatOf(Stats.statArmor)?.currentValue ?? 0);
        PocketChange();
    }

    private void SetGenom(bool isUnseen)
    {
        IsInvisibleGenomActive = isUnseen;
        if (Object.Get<Creature>() is { } body) body.Fade = isUnseen ? UnseenFade : 0;
    }
}
