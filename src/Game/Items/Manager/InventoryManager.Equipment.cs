using Kestrin.General;
using Tavrel.Game.Hero;

namespace Kestrin.Holdfast;

/// <summary>What the hero wears and has in his pocket.</summary>
public sealed partial class InventoryManager
{
    private static readonly EquipmentName[] shownOnHim =
        [EquipmentName.Weapon, EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots];

    /// <summary>Below such a part of its durability a garment or weapon is about to be replaced.</summary>
    public const float HalfWorn = .5f;

    /// <summary>A weapon that breaks sooner is for one fight, not for every day.</summary>
    private const int FewBlows = 9;

    public static ItemCollectionBase? Pocket => Hero?.skillbarCollection ?? ItemCollectionBase.FindByName("Skillbar");
    private static InventoryPlayer? Hero => PlayerManager.instance?.currentPlayer?.inventoryPlayer;
    private static EquippableSlot[] Worn => places.Value.EquipTo is [var (character, _), ..] && character != null ? character.equippableSlots : [];

    public static InventoryItemBase? GetCurrentEquippableItem(EquipmentName place) =>
        place == EquipmentName.Skillbar ? GetCurrentSkillbarItem() : SlotWith(place)?.item;

    public static InventoryItemBase? GetCurrentEquippableItem(string place) =>
        Enum.TryParse(place, out EquipmentName known) ? GetCurrentEquippableItem(known) : null;

    public static InventoryItemBase? GetCurrentSkillbarItem() => Pocket is { collectionSize: > 0 } pocket ? pocket[0].item : null;

    /// <summary>Puts on the first such thing that he carries.</summary>
    public static void SetCurrentEquippableItem(InventoryItemBase item) => FindLike(item)?.Use();

    public static void SetCurrentSkillbarItem(InventoryItemBase item)
    {
        if (Pocket is { collectionSize: > 0 } pocket && FindLike(item) is { } found) found.itemCollection!.SwapOrMerge(found.index, pocket, 0);
    }

    /// <summary>A medicine that finds no place in the bag, if the pocket takes all of it.</summary>
    public static bool PutIntoPocket(InventoryItemBase item) => FitsIntoPocket(item) && Pocket!.AddItemAndRemove(item);

    public static bool FitsIntoPocket(InventoryItemBase item) => item.Healing > 0 && Pocket is { collectionSize: > 0 } pocket && pocket.CanAddItem(item);

    public static InventoryItemBase[] GetAllCurrentEquippableItemsInventory() =>
        [.. Worn.Select(slot => slot.item).OfType<InventoryItemBase>(), .. Pocket?.Held ?? []];

    public static EquippableInventoryItem[] WornNow => [.. Worn.Select(static slot => slot.item).OfType<EquippableInventoryItem>()];

    /// <summary>What the hero would take off for it, if he wore it.</summary>
    public static InventoryItemBase? WornInPlaceOf(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem { equipmentType: { } type }) return null;
        foreach (var place in Worn) // a card asks in every frame, so this makes no garbage
            if (place.item != null && place.equipmentTypes.Contains(type)) return place.item;
        return null;
    }

    /// <summary>Whether it has the green arrow.</summary>
    public static bool IsBetter(InventoryItemBase item) => GainOf(item) != Gain.None;

    /// <summary>Of clothes and bags. Weapons are a matter of taste, so they are never exchanged unasked.</summary>
    public static bool IsBetterThanWorn(InventoryItemBase item) => GainOf(item) is not (Gain.None or Gain.Damage);

    /// <summary>What the hero would gain by it in place of what he wears or holds.</summary>
    public static Gain GainOf(InventoryItemBase item)
    {
        if (IsStrongerThanHeld(item)) return Gain.Damage;
        if (item is not EquippableInventoryItem { equipmentType.equipmentName: not EquipmentName.Weapon } gear) return Gain.None;
        var worn = WornInPlaceOf(gear) as EquippableInventoryItem;
        if (gear.extendBySlots != (worn?.extendBySlots ?? 0)) return gear.extendBySlots > (worn?.extendBySlots ?? 0) ? Gain.Room : Gain.None;
        float protection = ArmourOf(gear), own = ArmourOf(worn);
        if (protection != own) return protection > own ? Gain.Armour : Gain.None;
        float pace = PaceOf(gear) - PaceOf(worn);
        if (pace != 0) return pace > 0 ? Gain.Pace : Gain.None;
        return worn?.DurabilityPercentage < HalfWorn && gear.DurabilityPercentage >= HalfWorn ? Gain.Wear : Gain.None;
    }

    /// <summary>The figure that such a gain is told by.</summary>
    public static float Measure(Gain gain, InventoryItemBase? item) => gain switch
    {
        Gain.Damage when item != null => DamageInASecond(item),
        Gain.Armour => ArmourOf(item),
        Gain.Pace => PaceOf(item),
        Gain.Room => (item as EquippableInventoryItem)?.extendBySlots ?? 0,
        Gain.Wear => MathF.Ceiling(100 * (item?.DurabilityPercentage ?? 0)), // what holds for another blow isn't at nothing
        _ => 0,
    };

    /// <summary>Heavy blows break off attacks, so a weapon with lighter ones has to do so much more in a second to be better.</summary>
    private const float WorthAHeavyBlow = 1.25f;

    /// <summary>Whether a weapon does more damage in a second than the one of its sort that the hero holds, and doesn't break sooner.</summary>
    private static bool IsStrongerThanHeld(InventoryItemBase item) =>
        HeldInPlaceOf(item) is { } held && item.DurabilityPercentage >= MathF.Min(HalfWorn, held.DurabilityPercentage)
        && BlowsLeftIn(item) >= Math.Min(FewBlows, BlowsLeftIn(held)) && DamageInASecond(item) > DamageInASecond(held) * (HitsLighter(item, held) ? WorthAHeavyBlow : 1);

    private static bool HitsLighter(InventoryItemBase item, InventoryItemBase held) => item.weaponType != WeaponType.Range
        && WeaponModificationSettings.GetWeaponDamageStat(item) < WeaponModificationSettings.GetWeaponDamageStat(held);

    public static int BlowsLeftIn(InventoryItemBase weapon) => weapon.MaxDurability - weapon.durability;

    /// <summary>The weapon of its sort that the hero holds. A gun and a blade don't compare.</summary>
    private static InventoryItemBase? HeldInPlaceOf(InventoryItemBase item) =>
        item is EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon, isEquipped: false } && WornInPlaceOf(item) is { } held && held.weaponType == item.weaponType
            ? held : null;

    /// <summary>In the hero's hand, with all that is fitted to it. It is rounded, so that what reads as equal is.</summary>
    public static float DamageInASecond(InventoryItemBase weapon)
    {
        int damage = WeaponModificationSettings.GetWeaponDamageStat(weapon);
        float speed = WeaponModificationSettings.GetWeaponAttackSpeedStat(weapon);
        bool isSwung = weapon.weaponType != WeaponType.Range;
        return MathF.Round(isSwung && PlayerMainCharacterController.Instance is { } hero ? hero.DamageInASecond(damage, speed) : damage * speed);
    }

    public static float ArmourOf(InventoryItemBase? garment) => garment?.Decorator(ItemManager.database.Hero.statArmor)?.floatValue ?? 0;

    private static float PaceOf(InventoryItemBase? garment) => garment?.Decorator(ItemManager.database.Hero.statMovementSpeed)?.floatValue ?? 0;

    public static bool IsWorn(uint itemID) => Worn.Any(slot => slot.item?.ID == itemID);

    /// <summary>What the hero wears or has in his pocket.</summary>
    public static uint CountInUse(uint itemID) =>
        (uint)GetAllCurrentEquippableItemsInventory().Where(item => item.ID == itemID).Sum(item => item.currentStackSize);

    public static void RemoveAllCurrentEquippableItems()
    {
        foreach (var item in GetAllCurrentEquippableItemsInventory()) Lose(item);
    }

    /// <summary>Dresses a hero whose things were there before his body.</summary>
    public static void EquipItemVisually()
    {
        foreach (var place in shownOnHim)
            if (SlotWith(place) is { item: EquippableInventoryItem { equipVisually: true } worn } slot)
                Hero!.equipmentHandler.EquipItemVisually(worn, slot);
    }

    /// <summary>The hero and the HUD ask in every frame.</summary>
    private static EquippableSlot? SlotWith(EquipmentName place)
    {
        foreach (var slot in Worn)
        foreach (var type in slot.equipmentTypes)
            if (type.equipmentName == place && slot.item != null) return slot;
        return null;
    }
}
