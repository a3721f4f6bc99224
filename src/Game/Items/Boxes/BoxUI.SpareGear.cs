using Tavrel.Game.Hero;

namespace Kestrin.Holdfast;

/// <summary>Gear that only fills a slot, because the hero has some as good for the same use.</summary>
public sealed partial class BoxUI
{
    /// <summary>
    /// Of clothes, what is no better than those he wears. Of weapons and tools, all but the best for each use: to strike with, to shoot with, an axe and so on,
    /// and the one that he draws next. The hardest blow and the quickest may be those of two weapons. What is about to break is as good as none.
    /// </summary>
    public static bool IsSpare(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem { isEquipped: false } || PlayerMainCharacterController.Instance?.WeaponTurns.Next == item) return false;
        if (HasTwin(item)) return true;
        if (IsFilter(item)) return false;
        if (item.categoryName == nameof(ItemNameCategory.Clothes))
            return InventoryManager.WornInPlaceOf(item) != null && !InventoryManager.IsBetterThanWorn(item) && !IsNextToWear(item);
        string[] uses = [.. UsesOf(item)];
        return uses.Length > 0 && Array.TrueForAll(uses, use => HasAsGood(item, own => UsesOf(own).Contains(use)
            && (PlayerMainCharacterController.IsAboutToBreak(item) || HitsAsHard(own, item) && ShootsAsWell(own, item))));
    }

    /// <summary>
    /// Spare gear that he can also do without away from home: never a gun, which has shots left, and of sound blades one more than the best stays in reserve.
    /// </summary>
    private static bool IsDispensable(InventoryItemBase item)
    {
        if (!IsSpare(item) || item.weaponType == WeaponType.Range) return false;
        string blade = WeaponType.Melee.ToString();
        return !IsSound(item) || !UsesOf(item).Contains(blade) || AsGood(item, own => IsSound(own) && UsesOf(own).Contains(blade)).Skip(1).Any();
    }

    /// <summary>Clothes that protect no better than some of a higher tier that he wears.</summary>
    private static bool IsOutgrown(InventoryItemBase item) => item.categoryName == nameof(ItemNameCategory.Clothes) && IsSpare(item)
        && InventoryManager.WornInPlaceOf(item)?.rarity?.ID > item.rarity?.ID;

    private static bool IsSound(InventoryItemBase gear) => gear is EquippableInventoryItem { DurabilityPercentage: > NearlyBroken };

    /// <summary>Against gas and radiation it protects better than anything else that he could wear in its place.</summary>
    private static bool IsFilter(InventoryItemBase item) => item is EquippableInventoryItem gear && FilteredBy(gear) is > 0 and var share
        && !InventoryManager.WornNow.Concat(InventoryManager.GetItemInventory().OfType<EquippableInventoryItem>())
            .Any(own => own != gear && own.equipmentType == gear.equipmentType && (FilteredBy(own) > share || own.ID == gear.ID && ComesFirst(own, gear)));

    private static float FilteredBy(InventoryItemBase gear) =>
        MathF.Max(Stat(gear, ItemManager.database.Hero.statGasDefense), Stat(gear, ItemManager.database.Hero.statRadiationDefense));

    private static bool HitsAsHard(InventoryItemBase own, InventoryItemBase other) =>
        WeaponModificationSettings.GetWeaponDamageStat(own) >= WeaponModificationSettings.GetWeaponDamageStat(other);

    /// <summary>Of guns, one has to do as much as the other with all the shots that it has left, and as quickly: no rifle or flare does what a pistol does.</summary>
    private static bool ShootsAsWell(InventoryItemBase own, InventoryItemBase other) => other.weaponType != WeaponType.Range
        || DamageLeftIn(own) >= DamageLeftIn(other) && WeaponModificationSettings.GetWeaponAttackSpeedStat(own) >= WeaponModificationSettings.GetWeaponAttackSpeedStat(other);

    private static float DamageLeftIn(InventoryItemBase gun) =>
        WeaponModificationSettings.GetWeaponDamageStat(gun) * gun.MaxDurability * gun.DurabilityPercentage;

    /// <summary>Whether he has another just like it that is no more worn.</summary>
    private static bool HasTwin(InventoryItemBase item) => HasAsGood(item, own => own.ID == item.ID);

    /// <summary>Of two that are equal, what he wears or holds counts for more, then what lies first in his bag, and last what he has only found.</summary>
    private static IEnumerable<InventoryItemBase> AsGood(InventoryItemBase item, Predicate<InventoryItemBase> isAlike) =>
        InventoryManager.WornNow.Concat(InventoryManager.GetItemInventory()).Where(own => own != item && isAlike(own) && ComesFirst(own, item));

    private static bool HasAsGood(InventoryItemBase item, Predicate<InventoryItemBase> isAlike) => AsGood(item, isAlike).Any();

    private static bool ComesFirst(InventoryItemBase own, InventoryItemBase item) => Quality(own).CompareTo(Quality(item)) switch
    {
        0 => own.itemCollection != item.itemCollection || own.index < item.index,
        var order => order > 0,
    };

    /// <summary>What has the green arrow comes first, and whatever is half worn last. Of tools that strike alike, the dearer lasts longer.</summary>
    private static (bool IsBetter, bool IsSound, float Damage, float Coins, float Durability) Quality(InventoryItemBase gear) =>
        (InventoryManager.IsBetter(gear), gear.DurabilityPercentage >= InventoryManager.HalfWorn, InventoryManager.DamageInASecond(gear), gear.Coins, gear.DurabilityPercentage);

    /// <summary>The work of a tool, and how a weapon fights. A hatchet is for both.</summary>
    private static IEnumerable<string> UsesOf(InventoryItemBase item)
    {
        if (PlayerMainCharacterController.Instance is not { } hero) yield break;
        if (hero.WorkDoneWith(item) is { } work) yield return work;
        if (item.weaponType != WeaponType.None && hero.WorkOf(item) == null) yield return item.weaponType.ToString();
    }
}
