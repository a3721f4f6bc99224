/*
 * Keeps the modifications on a weapon and the durability they add in step. WeaponModifications
 * says what fits, where and with how much Durability; installed holds what is on it now. All
 * additions go through AddWeaponModification, whose sum MaxDurability adds to the durability stat.
 */
namespace Kestrin.Holdfast;

/// <summary>What only weapons have.</summary>
public partial class InventoryItemBase
{
    /// <summary>
    /// Null until the first modification is added, and again after clearing.
    /// </summary>
    private List<WeaponModification>? installed;

    /// <summary>For a modification item: which one it is.</summary>
    public WeaponModification WeaponModificationType { get; set; } = WeaponModification.None;
    public WeaponType weaponType { get; set; } = WeaponType.None;
    public MeleeType MeleeType { get; set; } = MeleeType.None;
    public WeaponSubtype WeaponSubtype { get; set; } = WeaponSubtype.None;
    public List<WeaponModificationSlot> AvailableWeaponModificationSlots { get; set; } = [];
    public List<WeaponModificationSettings> WeaponModifications { get; set; } = [];

    /// <summary>Setting a list installs each that fits, besides those that are there; none takes all off.</summary>
    public IReadOnlyList<WeaponModification>? InstalledWeaponModifications
    {
        get => installed;
        set
        {
            // Only null clears, and it resets the bonus too, or MaxDurability would still count
            // parts that are gone. An empty list changes nothing.
            if (value is null)
            {
                installed = null;
                additionalModificationDurability = 0;
            }
            else foreach (var mod in value.ToArray()) AddWeaponModification(mod);
        }
    }

    /// <summary>One modification fits each place on the weapon.</summary>
    public bool CanInstallWeaponModification(WeaponModification mod)
    {
        // What the weapon has no setting for is refused. The test of the place below also refuses
        // a second copy, since the first already fills its own place.
        if (WeaponModifications.Find(setting => setting.WeaponMod == mod) is not { } wanted) return false;
        return installed is null || !WeaponModifications.Exists(
            setting => setting.ModificationSlot == wanted.ModificationSlot && installed.Contains(setting.WeaponMod));
    }

    public bool AddWeaponModification(WeaponModification mod)
    {
        // Passing this check proves that a setting exists, which the "!" below relies on.
        if (!CanInstallWeaponModification(mod)) return false;
        (installed ??= []).Add(mod);
        additionalModificationDurability += WeaponModifications.Find(setting => setting.WeaponMod == mod)!.Durability;
        return true;
    }

    /// <summary>
    /// List order decides: of two settings for the same place the first goes in and the second is
    /// refused, as is any whose place was already filled.
    /// </summary>
    public void InstallAllMods()
    {
        foreach (var setting in WeaponModifications) AddWeaponModification(setting.WeaponMod);
    }
}
