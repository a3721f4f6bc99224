namespace Tavrel.Content.Loot;

/// <summary>
/// What the open place has given so far, which decides what else it gives. Gear comes once of each kind, and first what the hero has use for:
/// somebody with three helmets and no trousers finds trousers. Whatever lies in stacks comes in few kinds, so that the bag has room for it.
/// </summary>
/// <param name="isPromised">What the card of the place names and what tasks ask for comes in any case.</param>
internal sealed class PlaceFinds(Predicate<InventoryItemBase> isPromised)
{
    /// <summary>Beside what is promised or of use everywhere.</summary>
    private const int OtherKinds = 1;

    /// <summary>What is worn down further than this may be found anew.</summary>
    private const float Sound = 0.5f;

    /// <summary>In coins for one piece: nobody minds the place that a parcel takes.</summary>
    private const float Dear = 4;

    private static readonly ItemName[] everywhere =
    [
        ItemName.Resources_Cloth, ItemName.Resources_ScrapMetal, ItemName.Food_WaterBottle, ItemName.Food_RawMeat, ItemName.Heal_Bandages,
        ItemName.Heal_DisinfectantBandages, ItemName.Heal_FirstAidKit, ItemName.Resources_Leather, ItemName.Resources_Nails, ItemName.Resources_GasCanister,
    ];

    private readonly HashSet<uint> given = [];

    /// <summary>What isn't promised.</summary>
    private readonly HashSet<uint> others = [];

    /// <summary>How much health all of it gives back.</summary>
    private float healing;

    public List<InventoryItemBase> DrawFrom(LootGeneratorSettings table)
    {
        var pools = (GivesMoreMedicine ? table.LootItems : WithoutMedicine(table)).GroupBy(static entry => entry.LootGroupID);
        var own = new LootGeneratorSettings { LootGroups = table.LootGroups, RemoveItemsFromPoolOnDrop = table.RemoveItemsFromPoolOnDrop };
        foreach (var pool in pools) own.LootItems.AddRange(pool.Any(IsGear) ? GearOf([.. pool]) : StacksOf([.. pool], table).Select(Plenty));
        var loot = own.GetLoot();
        foreach (var item in loot)
        {
            given.Add(item.ID);
            healing += item.Healing * item.currentStackSize;
            if (!IsWelcome(item)) others.Add(item.ID);
        }
        return loot;
    }

    /// <summary>Until one can get well with it. Then only tasks get more, and cabinets keep a plain dressing.</summary>
    private bool GivesMoreMedicine => GameManager.Instance is not { } state || healing < state.GetMaxHP();

    /// <summary>Where nothing certain would be left, as in a cabinet, the plainest dressing stays.</summary>
    private static List<ItemSettings> WithoutMedicine(LootGeneratorSettings table)
    {
        var rest = table.LootItems.FindAll(static entry => entry.DatabaseItem.Healing <= 0 || IsAskedFor(entry));
        var certain = table.LootGroups.Where(static group => group.LootGroupCells.TrueForAll(static cells => cells.CellsCount > 0))
            .Select(static group => group.LootGroupID).ToHashSet();
        if (!rest.Exists(entry => certain.Contains(entry.LootGroupID)))
            rest.AddRange(table.LootItems.Where(entry => certain.Contains(entry.LootGroupID)).OrderBy(static entry => entry.DatabaseItem.Healing).Take(1));
        return rest;
    }

    /// <summary>A case of weapons is never empty; clothes and bags of which none is of use are left out, unless a task asks for them.</summary>
    private List<ItemSettings> GearOf(List<ItemSettings> pool)
    {
        var fresh = pool.FindAll(entry => !IsGear(entry) || !given.Contains(entry.DatabaseItem.ID) || IsAskedFor(entry));
        bool isMixed = pool.Exists(static entry => IsWeapon(entry.DatabaseItem)) && pool.Exists(static entry => !IsWeapon(entry.DatabaseItem));
        var useful = fresh.FindAll(entry => !IsGear(entry) || IsAskedFor(entry)
            || !HasAsGood((EquippableInventoryItem)entry.DatabaseItem) && (!isMixed || SuitsHim((EquippableInventoryItem)entry.DatabaseItem)));
        if (useful.Count > 0 || !pool.Exists(static entry => IsWeapon(entry.DatabaseItem))) return useful;
        return fresh.Count > 0 ? fresh : pool;
    }

    /// <summary>The first line of a table is what such a box or body is known for. In place of a kind too many comes more of what it has anyway.</summary>
    private IEnumerable<ItemSettings> StacksOf(List<ItemSettings> pool, LootGeneratorSettings table)
    {
        uint group = pool[0].LootGroupID;
        if (group == 0) return pool;
        var known = pool.FindAll(entry => IsGear(entry) || IsWelcome(entry.DatabaseItem) || others.Count < OtherKinds || others.Contains(entry.DatabaseItem.ID));
        if (known.Count > 0) return known;
        var instead = table.LootItems.Find(entry => !IsGear(entry) && IsWelcome(entry.DatabaseItem)
            && entry.DatabaseItem.category == pool[0].DatabaseItem.category);
        return instead != null ? [instead with { LootGroupID = group }] : [];
    }

    /// <summary>Of what a task asks for, there is as much as there ever is: nobody goes twice for the second canister.</summary>
    private static ItemSettings Plenty(ItemSettings entry) =>
        IsAskedFor(entry) ? entry with { StackSizeMin = Math.Max(entry.StackSizeMin, entry.StackSizeMax - 1) } : entry;

    private bool IsWelcome(InventoryItemBase item) =>
        item is EquippableInventoryItem || item.Coins >= Dear || everywhere.Contains((ItemName)item.ID) || isPromised(item);

    private static bool HasAsGood(EquippableInventoryItem gear)
    {
        if (InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()).Any(own => IsSound(own) && IsAlike(own, gear))) return true;
        return !IsWeapon(gear) && InventoryManager.WornInPlaceOf(gear) is { } worn && IsSound(worn) && !InventoryManager.IsBetterThanWorn(gear);
    }

    /// <summary>Where there is more than weapons, he finds only those that better what he fights with: no guns for somebody with a sword.</summary>
    private static bool SuitsHim(EquippableInventoryItem gear)
    {
        if (!IsWeapon(gear) || gear.instrument != RequiredInstrument.None) return true;
        if (InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is not { } inHand) return true;
        WeaponStats his = WeaponStats.Unmodified(inHand), found = WeaponStats.Unmodified(gear);
        return his.IsRanged == found.IsRanged && found.Damage * found.AttackSpeed > his.Damage * his.AttackSpeed;
    }

    /// <summary>Tools that bite into the same are one as good as the other.</summary>
    private static bool IsAlike(InventoryItemBase own, EquippableInventoryItem gear) =>
        own.ID == gear.ID || gear.instrument != RequiredInstrument.None && (own as EquippableInventoryItem)?.instrument == gear.instrument;

    private static bool IsSound(InventoryItemBase own) => own.MaxDurability <= 0 || own.DurabilityPercentage >= Sound;
    private static bool IsAskedFor(ItemSettings entry) => QuestBook.WhoAsksFor((ItemName)entry.DatabaseItem.ID) != null;
    private static bool IsGear(ItemSettings entry) => entry.DatabaseItem is EquippableInventoryItem;
    private static bool IsWeapon(InventoryItemBase item) => item is EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon };
}
