namespace Tavrel.Content.Loot;

/// <summary>
/// What the open place has given so far, which decides what else it gives. Gear comes once of each kind, first where the hero lacks it. Of what
/// lies in stacks it gives few kinds, and more of each, until he has enough. What its card names and what tasks ask for comes in any case.
/// </summary>
/// <param name="isPromised">What the card of the place names and what tasks ask for comes in any case.</param>
/// <param name="kinds">The number of the place.</param>
/// <param name="supplies">Gets whatever the place gives.</param>
internal sealed class PlaceFinds(Predicate<InventoryItemBase> isPromised, int kinds, Supplies supplies)
{
    /// <summary>What is worn down further than this may be found anew.</summary>
    private const float Sound = 0.5f;

    /// <summary>In coins for one piece, from which on it stands in for nothing else.</summary>
    private const float Dear = 4;

    /// <summary>In coins for one piece, from which on nothing stands in for it: what somebody had put by never turns into wire.</summary>
    private const float Precious = 100;

    /// <summary>Medicine is enough if he could get well so many times, with what he has brought: fights are to cost him something.</summary>
    private const float TimesWell = 1;

    /// <summary>Weapons, tools and clothes, beside what is in cases of weapons and what the strongest leave.</summary>
    private const int MostGear = 3;

    /// <summary>What lies only where it comes from: no wolf carries cloth instead, and no bin holds hides.</summary>
    private static readonly ItemName[] ofOneSource =
    [
        ItemName.Food_RawMeat, ItemName.Resources_RawHide, ItemName.Resources_CrocodileLeather, ItemName.Resources_AnimalBones,
        ItemName.Resources_Resin, ItemName.Resources_Wax,
    ];

    private readonly HashSet<uint> given = [];

    /// <summary>What lies in stacks. There is more of that once the place has given enough kinds.</summary>
    private readonly List<ItemSettings> staples = [];

    /// <summary>Those of which he hasn't enough.</summary>
    private List<ItemSettings> Open => staples.FindAll(known => !supplies.HasEnough(known.DatabaseItem));

    /// <summary>Gear that lies in boxes by name: the captain's harpoon is the only one here.</summary>
    private readonly HashSet<uint> laidOut =
        [.. World.FindAll<BoxInit>(inactiveToo: true).SelectMany(static box => box.itemsArray).Select(static thing => thing.item.ID)];

    /// <summary>How much health he gets back with the medicine that he has brought and that the place has given.</summary>
    private float healing = InventoryManager.GetItemInventory().Append(InventoryManager.GetCurrentSkillbarItem())
        .Sum(static own => own == null ? 0 : own.Healing * own.currentStackSize);

    /// <param name="table">What the place has of it.</param>
    /// <param name="whole">The table as it is anywhere.</param>
    public List<InventoryItemBase> DrawFrom(LootGeneratorSettings table, LootGeneratorSettings whole)
    {
        var certain = CertainGroups(table);
        var pools = (GivesMoreMedicine ? table.LootItems : WithoutMedicine(table)).GroupBy(static entry => entry.LootGroupID);
        var own = new LootGeneratorSettings { LootGroups = table.LootGroups, RemoveItemsFromPoolOnDrop = table.RemoveItemsFromPoolOnDrop };
        foreach (var pool in pools)
        {
            bool isPutThere = certain.Contains(pool.Key) && table.LootItems.Count == 1; // by somebody who wanted just that
            if (isPutThere || pool.All(IsOfOneSource))
            {
                own.LootItems.AddRange(pool);
                continue;
            }
            bool hasGear = pool.Any(IsGear), isCertain = certain.Contains(pool.Key);
            List<ItemSettings> entries = hasGear ? GearOf([.. pool]) : [.. pool.Where(IsWorthItsPlace).Select(Plenty)];
            bool isEnough = hasGear && !isCertain && HasEnoughGear;
            own.LootItems.AddRange(isEnough || entries.Count == 0 ? MoreOfTheSame(entries, [.. pool], whole, isCertain) : entries);
        }
        var loot = own.GetLoot();
        Join(loot);
        foreach (var item in loot)
        {
            given.Add(item.ID);
            supplies.Add(item);
            var drawn = own.LootItems.Find(entry => entry.DatabaseItem.ID == item.ID)!;
            if (item.maxStackSize > 1 && !IsStaple(drawn)) staples.Add(drawn);
            healing += item.Healing * item.currentStackSize;
        }
        return loot;
    }

    /// <summary>Two lines of a table may give the same, which then lies in one stack.</summary>
    private static void Join(List<InventoryItemBase> loot)
    {
        foreach (var more in loot.ToArray())
        {
            var first = loot.Find(one => one.ID == more.ID)!;
            if (first == more || first.currentStackSize + more.currentStackSize > first.maxStackSize) continue;
            first.currentStackSize += more.currentStackSize;
            loot.Remove(more);
            more.Object.Destroy();
        }
    }

    private static HashSet<uint> CertainGroups(LootGeneratorSettings table) =>
        [.. table.LootGroups.Where(static group => group.LootGroupCells.TrueForAll(static cells => cells.CellsCount > 0)).Select(static group => group.LootGroupID)];

    /// <param name="entries">Those of the pool that are of use.</param>
    /// <param name="whole">Only what could lie there anyway stands in: a tool chest holds nails and no cloth, and a wreck no thread.</param>
    /// <param name="isCertain">What never comes empty may still bring another kind.</param>
    private List<ItemSettings> MoreOfTheSame(List<ItemSettings> entries, List<ItemSettings> pool, LootGeneratorSettings whole, bool isCertain)
    {
        var same = entries.FindAll(entry => IsAskedFor(entry) || !IsGear(entry));
        if (same.Count > 0) return same;
        var plain = Open.FindAll(entry => StandsInFor(entry, pool[0]));
        var usual = whole.LootItems.FindAll(other => other.LootGroupID == pool[0].LootGroupID);
        var fitting = plain.FindAll(entry => usual.Exists(other => other.DatabaseItem == entry.DatabaseItem));
        if (fitting.Count == 0 && isCertain && Open.Count < kinds)
            fitting = usual.FindAll(entry => entry.DatabaseItem.maxStackSize > 1 && StandsInFor(entry, pool[0]) && !supplies.HasEnough(entry.DatabaseItem));
        same = [.. fitting.Select(entry => AsMuchAs(pool[0], entry))];
        return same.Count > 0 || !isCertain ? same : pool;
    }

    /// <summary>Something of the same sort that is plain: no better medicine, and no gold.</summary>
    private static bool StandsInFor(ItemSettings entry, ItemSettings usual) => entry.DatabaseItem.category == usual.DatabaseItem.category
        && entry.DatabaseItem.Healing <= usual.DatabaseItem.Healing && entry.DatabaseItem.Healing > 0 == usual.DatabaseItem.Healing > 0
        && entry.DatabaseItem.Coins < Dear && !IsOfOneSource(entry);

    private static bool IsOfOneSource(ItemSettings entry) => ofOneSource.Contains((ItemName)entry.DatabaseItem.ID);

    /// <summary>As much of the entry as the usual find would have been worth.</summary>
    private static ItemSettings AsMuchAs(ItemSettings usual, ItemSettings entry)
    {
        const float MostTimes = 2;
        float times = Math.Clamp(Worth(usual) / Math.Max(0.1f, Worth(entry)), 1, MostTimes);
        return Assortment.Times(entry, times) with { LootGroupID = usual.LootGroupID };
    }

    private static float Worth(ItemSettings entry) => entry.DatabaseItem.Coins * (entry.StackSizeMin + entry.StackSizeMax - 1) / 2;

    private bool HasEnoughGear => given.Union(laidOut).Count(static id => ItemManager.database.items[id] is EquippableInventoryItem) >= MostGear;

    /// <summary>He carries a stack of it that isn't full.</summary>
    private static bool NeedsNoPlace(ItemSettings entry) =>
        InventoryManager.GetItemInventory().Any(own => own.ID == entry.DatabaseItem.ID && own.currentStackSize < own.maxStackSize);

    /// <summary>Until he has enough for a trip. Then only tasks get more, and cabinets keep a plain dressing.</summary>
    private bool GivesMoreMedicine => GameManager.Instance is not { } state || healing < TimesWell * state.GetMaxHP();

    /// <summary>Where nothing certain would be left, as in a cabinet, the plainest dressing stays.</summary>
    private static List<ItemSettings> WithoutMedicine(LootGeneratorSettings table)
    {
        var rest = table.LootItems.FindAll(static entry => entry.DatabaseItem.Healing <= 0 || IsAskedFor(entry));
        var certain = CertainGroups(table);
        if (!rest.Exists(entry => certain.Contains(entry.LootGroupID) && !IsMedicine(entry)))
            rest.AddRange(table.LootItems.Where(entry => entry.DatabaseItem.Healing > 0 && certain.Contains(entry.LootGroupID))
                .OrderBy(static entry => entry.DatabaseItem.Healing).Take(1));
        return rest;
    }

    /// <summary>Gear that is of no use to him is left out, unless a task asks for it.</summary>
    private List<ItemSettings> GearOf(List<ItemSettings> pool)
    {
        var fresh = pool.FindAll(entry => !IsGear(entry) || !HasGivenAlike((EquippableInventoryItem)entry.DatabaseItem) || IsAskedFor(entry));
        bool isMixed = pool.Exists(static entry => IsWeapon(entry.DatabaseItem)) && pool.Exists(static entry => !IsWeapon(entry.DatabaseItem));
        return fresh.FindAll(entry => !IsGear(entry) || IsAskedFor(entry)
            || !HasAsGood((EquippableInventoryItem)entry.DatabaseItem) && (!isMixed || SuitsHim((EquippableInventoryItem)entry.DatabaseItem)));
    }

    /// <summary>The same, another tool for its work, another garment for its place, or a weapon that is no weaker.</summary>
    private bool HasGivenAlike(EquippableInventoryItem gear) => given.Union(laidOut).Any(id => ItemManager.database.items[id] is EquippableInventoryItem other
        && (IsAlike(other, gear) || (IsWeapon(gear) ? IsWeapon(other) && FightsAsWell(other, gear) : other.equipmentType == gear.equipmentType)));

    /// <summary>In place of a kind too many comes more of what the place has anyway.</summary>
    private bool IsWorthItsPlace(ItemSettings entry) => entry.DatabaseItem.Coins >= Precious || isPromised(entry.DatabaseItem) && !given.Contains(entry.DatabaseItem.ID)
        || !supplies.HasEnough(entry.DatabaseItem) && (isPromised(entry.DatabaseItem) || NeedsNoPlace(entry) || IsStaple(entry) || Open.Count < kinds);

    private bool IsStaple(ItemSettings entry) => staples.Exists(known => known.DatabaseItem.ID == entry.DatabaseItem.ID);

    /// <summary>Of what a task asks for, there is as much as there ever is: nobody goes twice for the second canister.</summary>
    private static ItemSettings Plenty(ItemSettings entry) =>
        IsAskedFor(entry) ? entry with { StackSizeMin = Math.Max(entry.StackSizeMin, entry.StackSizeMax - 1) } : entry;

    private static bool HasAsGood(EquippableInventoryItem gear)
    {
        var sound = InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()).Where(IsSound);
        if (IsWeapon(gear)) return sound.Any(own => IsAlike(own, gear) || IsWeapon(own) && FightsAsWell(own, gear));
        return sound.Any(own => own.ID == gear.ID) || InventoryManager.WornInPlaceOf(gear) is { } worn && IsSound(worn) && !InventoryManager.IsBetterThanWorn(gear);
    }

    /// <summary>Where there is more than weapons, he finds only those for his own distance: no guns for somebody with a sword.</summary>
    private static bool SuitsHim(EquippableInventoryItem gear) => !IsWeapon(gear) || gear.instrument != RequiredInstrument.None
        || InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is not { } inHand
        || WeaponStats.Unmodified(inHand).IsRanged == WeaponStats.Unmodified(gear).IsRanged;

    /// <summary>From the same distance, and no weaker. A tool is there for its work, and nobody wants a bone axe beside one of iron.</summary>
    private static bool FightsAsWell(InventoryItemBase own, EquippableInventoryItem found)
    {
        if (found.instrument != RequiredInstrument.None) return WorksAsWell(own, found);
        WeaponStats his = WeaponStats.Unmodified(own), other = WeaponStats.Unmodified(found);
        return his.IsRanged == other.IsRanged && his.Damage * his.AttackSpeed >= other.Damage * other.AttackSpeed;
    }

    private static bool WorksAsWell(InventoryItemBase own, EquippableInventoryItem found) =>
        WorkTools.Of(found) is { } tool && WorkTools.Of(own) is { } his && his.Works == tool.Works && his.Damage >= tool.Damage;

    /// <summary>Tools that bite into the same are one as good as the other.</summary>
    private static bool IsAlike(InventoryItemBase own, EquippableInventoryItem gear) =>
        own.ID == gear.ID || gear.instrument != RequiredInstrument.None && (own as EquippableInventoryItem)?.instrument == gear.instrument;

    private static bool IsSound(InventoryItemBase own) => own.MaxDurability <= 0 || own.DurabilityPercentage >= Sound;

    /// <summary>By a task, or for what a task has him make: nobody searches a place four times for two reels of thread.</summary>
    private static bool IsAskedFor(ItemSettings entry) =>
        QuestBook.WhoAsksFor((ItemName)entry.DatabaseItem.ID) != null || QuestBook.LacksPart((ItemName)entry.DatabaseItem.ID);

    private static bool IsMedicine(ItemSettings entry) => entry.DatabaseItem.categoryName == nameof(ItemNameCategory.Heal);
    private static bool IsGear(ItemSettings entry) => entry.DatabaseItem is EquippableInventoryItem;
    private static bool IsWeapon(InventoryItemBase item) => item is EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon };
}
