using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>A weapon's numbers with all that is screwed on.</summary>
public sealed partial record WeaponModificationSettings
{
    private static HeroStatDefinitions Stats => ItemManager.database.Hero;

    public static int GetWeaponDamageStat(InventoryItemBase weapon) =>
        (weapon.Decorator(Stats.statDamage)?.intValue ?? 0) + InstalledOn(weapon).Sum(mod => mod.Damage);

    public static float GetWeaponAttackSpeedStat(InventoryItemBase weapon) =>
        (weapon.Decorator(Stats.statAttackSpeed)?.floatValue ?? 0) + InstalledOn(weapon).Sum(mod => mod.AttackSpeed);

    public static float GetWeaponRangeStat(InventoryItemBase weapon) =>
        (weapon.Decorator(Stats.statAttackRange)?.floatValue ?? 0) + InstalledOn(weapon).Sum(mod => mod.Range);

    public static int GetWeaponFlatDurabilityStat(InventoryItemBase weapon) =>
        (weapon.Decorator(Stats.statDurability)?.intValue ?? 0) + weapon.AdditionalDurability;

    /// <summary>In the order in which they were installed. Kinds that the weapon knows nothing of are passed over.</summary>
    public static IEnumerable<WeaponModificationSettings> InstalledOn(InventoryItemBase weapon) =>
        weapon.InstalledWeaponModifications is { Count: > 0 } ? Find(weapon) : []; // slots ask in every frame, so this makes no garbage

    private static IEnumerable<WeaponModificationSettings> Find(InventoryItemBase weapon) => weapon.InstalledWeaponModifications!
        .Select(kind => weapon.WeaponModifications.Find(setting => setting.WeaponMod == kind)).OfType<WeaponModificationSettings>();
}
