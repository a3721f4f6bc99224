/*
 * Turns an item's present state into what the interface draws: names, a picture, a slot face and
 * groups of rows. It is worked out afresh at each call from rarity, stats, wear and fitted
 * modifications, so a caller has to ask again after a change. ShownTier feeds both the picture and
 * the face, while nameWithTier prints the raw rarity number. GetInfo2 joins three row builders,
 * and each answers an empty array when it has nothing to tell.
 */
using System.Globalization;

namespace Kestrin.Holdfast;

/// <summary>What the player sees and reads of it.</summary>
public partial class InventoryItemBase
{
    private const uint SpecialTier = 9, HighestTier = 5;

    /// <summary>There is only one like it, such as an heirloom.</summary>
    public bool IsSpecial => rarity?.ID == SpecialTier;

    /// <summary>"Axe,  Tier III"; the bare name for what has no tier.</summary>
    public string nameWithTier => rarity is { ID: not 0 and var tier }
        ? $"{nameLocalize},  {Translations.Find("Inventory/Tier_Name") ?? " "} {Tavrel.Utility.ToRoman((int)tier)}" : nameLocalize;

    /// <summary>Its drawing, in the material of its tier.</summary>
    public string Picture => InterfaceAssets.Pictures.InTier(icon, ShownTier);

    /// <summary>
    /// Special items give 0, and the rest are held within 1 to 5: no rarity or tier 0 gives 1, tier
    /// 7 gives 5. Without the first check tier 9 would be clamped to 5 and look like an ordinary
    /// top tier.
    /// </summary>
    private int ShownTier => IsSpecial ? 0 : (int)Math.Clamp(rarity?.ID ?? 0, 1, HighestTier);

    /// <summary>How it looks in a slot, as it is now.</summary>
    public virtual ItemFace Face()
    {
        // Only a durability stat above 0 makes it wear; anything else gets a full 1 below,
        // whatever its wear counter says.
        bool wears = Decorator(ItemManager.database.Hero.statDurability)?.floatValue > 0;
        // A bit set: bit n stands for place n in AvailableWeaponModificationSlots. With the places
        // Barrel and Optics, a fitted optics alone gives 1 << 1 = 2. Reordering that list changes
        // what the bits mean.
        int taken = 0;
        foreach (var setting in WeaponModifications)
            if (installed?.Contains(setting.WeaponMod) == true) taken |= 1 << AvailableWeaponModificationSlots.IndexOf(setting.ModificationSlot);
        return new(icon, nameLocalize, ShownTier, (int)currentStackSize, wears ? Math.Max(0, DurabilityPercentage) : 1)
        {
            Wears = wears, Fittings = (AvailableWeaponModificationSlots.Count, taken),
        };
    }

    /// <summary>Groups of rows: what is fitted to it, its stats, and what it is made from. Empty groups are left out.</summary>
    public virtual List<ItemInfoRow[]> GetInfo2() => [.. new[] { FittedRows(), StatRows(), MakingRows() }.Where(group => group.Length > 0)];

    /// <summary>
    /// The fitted modifications are bare enum values, so name and icon come from the first database
    /// item of that modification whose rarity equals this item's. Where none matches, Find gives
    /// null and OfType drops it, so that modification gets no row.
    /// </summary>
    private ItemInfoRow[] FittedRows() =>
    [
        .. (installed ?? [])
            .Select(mod => Array.Find(ItemManager.database.items, part => part.WeaponModificationType == mod && part.rarity == rarity))
            .OfType<InventoryItemBase>().Select(part => new ItemInfoRow(part.nameWithTier) { icon = part.icon }),
    ];

    private ItemInfoRow[] StatRows() =>
        [.. stats.Where(IsShown).Select(StatRow)];

    /// <summary>
    /// A stat flagged for the interface is shown even at 0; one without the flag needs both an icon
    /// and a value other than 0.
    /// </summary>
    private static bool IsShown(StatDecorator own) => own.stat is { } stat && (stat.showInUI || stat.icon != null && own.floatValue != 0);

    private ItemInfoRow StatRow(StatDecorator own)
    {
        // Holds because StatRows lets only decorators through that passed IsShown, which demands a
        // stat.
        var stat = own.stat!;
        var known = ItemManager.database.Hero;
        float amount;
        // Modifications alter only damage, attack speed and range; with none fitted, or for other
        // stats, the stat's own value stands.
        if (installed is not { Count: > 0 }) amount = own.floatValue;
        else if (stat == known.statDamage) amount = WeaponModificationSettings.GetWeaponDamageStat(this);
        else if (stat == known.statAttackSpeed) amount = WeaponModificationSettings.GetWeaponAttackSpeedStat(this);
        else if (stat == known.statAttackRange) amount = WeaponModificationSettings.GetWeaponRangeStat(this);
        else amount = own.floatValue;
        // These two are stored as fractions: 0.25 becomes an amount of 25 and the text "25 %".
        bool isShare = stat == known.statGasDefense || stat == known.statRadiationDefense;
        if (isShare) amount *= 100;
        string text;
        // The order matters: durability tells the wear left, not the stat's value, so 50 worn of
        // 200 reads "75 %" while amount stays the stat's number. Further down, an amount that
        // differs from the stat's own was changed by modifications and is printed anew; otherwise
        // the decorator's own text is used.
        if (stat == known.statDurability) text = $"{MathF.Max(0, MathF.Round(DurabilityPercentage * 100))} %";
        else if (isShare) text = $"{Plain(amount)} %";
        else if (stat == known.statEnergyRecovery)
            text = $"{own.value}/{Plain((Decorator(known.statEnergyRecoveryDuration)?.floatValue ?? 0) / 60)}min";
        else if (amount != own.floatValue) text = Plain(amount);
        else if (own is { isFactor: true, isSingleValue: true }) text = own.value + "%";
        else text = own.value;
        return new(stat.statNameLocalize, text) { icon = stat.icon, stat = stat, amount = amount };

        // At most two decimals, and a point whatever the language of the system.
        static string Plain(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);
    }

    /// <summary>By which it is made, and comes apart again; none for what can't be taken apart.</summary>
    public CraftingBlueprint? PartsBlueprint => (ItemNameCategory?)category?.ID switch
    {
        ItemNameCategory.Weapons => ItemManager.database.Crafting(BlueprintCategory.Weapons)?.Making(ID),
        ItemNameCategory.Clothes => ItemManager.database.Crafting(BlueprintCategory.Clothes)?.Making(ID),
        ItemNameCategory.Resources or ItemNameCategory.Trash => ItemManager.database.Crafting(BlueprintCategory.Resources)?.Making(ID),
        _ => null,
    };

    private ItemInfoRow[] MakingRows()
    {
        if (PartsBlueprint is not { } blueprint) return [];
        return
        [
            new(Translations.Find("TipsPartsFind/Workbench_Item_286") ?? " ") { isTitle = true },
            new(""),
            .. blueprint.requiredItems.Select(row => new ItemInfoRow(row.item.nameLocalize) { icon = row.item.icon }),
        ];
    }
}
