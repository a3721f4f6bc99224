/*
 * Fills its fields with stat definitions by reflection, so that rules can name a stat in code.
 * ItemDatabase builds it on first demand from its table of stats. The constructor walks the public
 * instance fields, NameOf turns a field's name into a stat name, and the first match goes into the
 * field; Names lists the same names without a table. The field names are thus data: renaming one
 * changes what is looked up.
 */
using System.Reflection;
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>
/// The stat definitions that rules ask for by their meaning. Each is found by its name in the table of stats:
/// the field's name without "stat", or the whole name for perks.
/// </summary>
public sealed class HeroStatDefinitions
{
    /// <summary>
    /// Null when the table has no stat of that name; nothing is logged, so users have to check.
    /// </summary>
    public readonly StatDefinition? statEnergy, statHP, statLVL, statExperience, statRadiation, statHunger, statWater;
    public readonly StatDefinition? statDamage, statArmor, statMovementSpeed, statAttackSpeed, statStealthDamage, statDodge, statAttackRange,
        statAccuracy, statWeaponType, statDurability, statCoins, statRadiationDefense, statGasDefense;
    /// <summary>
    /// A digit gets no space before it: statDamage2 looks for "Damage2".
    /// </summary>
    public readonly StatDefinition? statDamage2, statArmor2, statMovementSpeed2, statAttackSpeed2;
    public readonly StatDefinition? statMeleeWeaponDamageAmplification, statMeleeWeaponDamageAmplificationDuration, statDamageResistanceAmplification,
        statDamageResistanceAmplificationDuration, statHealthRegenerator, statHealthRegeneratorDuration, statInvisibleGenom,
        statInvisibleGenomDuration, statSpeedAccelerator, statSpeedAcceleratorDuration, statEnergyRecovery, statEnergyRecoveryDuration,
        statUnarmedDamageAmplification, statUnarmedDamageAmplificationDuration, invulnerability;
    /// <summary>
    /// Names without the stat prefix, as here, are looked up unchanged, underscore included.
    /// </summary>
    public readonly StatDefinition? survivalPerk_ExperienceBoost, survivalPerk_HungerFrequencyReduction, survivalPerk_FruitsEfficiency,
        survivalPerk_DrinkEfficiency, survivalPerk_MapFastTravelCostReduction, survivalPerk_HomeHealthRecovery, survivalPerk_HungerReduction,
        survivalPerk_HungerRecovery, survivalPerk_HomeHungerReduction, survivalPerk_MovementSpeedIncrease, survivalPerk_FreshMeatHealthRecovery,
        survivalPerk_CannedFoodEfficiencyIncrease, survivalPerk_AdvancedFelling, survivalPerk_AdvancedMining, survivalPerk_AdvancedFruitGather;
    public readonly StatDefinition? meleePerk_UnarmedFlatDamageIncrease, meleePerk_DamageIncrease, meleePerk_AttackSpeedIncrease,
        meleePerk_StealthDamageIncrease, meleePerk_EnemyArmorPenetration;
    public readonly StatDefinition? craftingPerk_SalvagingWearoutEffectReduction, communicationPerk_TradersPrices,
        endurancePerk_NoArmorDamageReduction, endurancePerk_MeleeDamageReduction, endurancePerk_MaximumHitpointsIncrease;

    /// <summary>Names of stats that differ from their field's, as players and tables know them.</summary>
    private static readonly Dictionary<string, string> named = new() { ["statHP"] = "Health", ["statLVL"] = "Level" };

    public HeroStatDefinitions(IReadOnlyCollection<StatDefinition> all)
    {
        // A lookup, unlike a dictionary, takes repeated names, where the first wins, and gives an
        // empty group for an unknown one.
        var byName = all.ToLookup(stat => stat.statName);
        // Public instance fields only, which leaves out the table of exceptions. Such a field has
        // to be a StatDefinition, or SetValue throws.
        foreach (var field in typeof(HeroStatDefinitions).GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(this, byName[NameOf(field.Name)].FirstOrDefault());
    }

    /// <summary>The name under which a field's stat stands in the table.</summary>
    public static string NameOf(string field)
    {
        // Exceptions come before the prefix rule, which would split statHP into "H P".
        if (named.TryGetValue(field, out var name)) return name;
        if (field.StartsWith("stat")) return InWords(field[4..]);
        return field;
    }

    /// <summary>"AttackRange" is "Attack Range".</summary>
    private static string InWords(string name) =>
        string.Concat(name.Select((letter, at) => at > 0 && char.IsUpper(letter) ? " " + letter : letter.ToString()));

    /// <summary>
    /// Reflection promises no fixed order, so don't rely on the sequence.
    /// </summary>
    public static IEnumerable<string> Names =>
        typeof(HeroStatDefinitions).GetFields(BindingFlags.Instance | BindingFlags.Public).Select(known => NameOf(known.Name));
}
