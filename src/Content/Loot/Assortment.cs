namespace Tavrel.Content.Loot;

/// <summary>
/// The loot tables of one place. It doesn't have a little of everything: of each pool it has one kind, of most rare pools nothing, and of the
/// other rare ones that much more, unless it is medicine or a tonic: nobody carries four first-aid kits. The next time it has others. So finds add
/// up to stacks, and the bag holds what a place gives.
/// </summary>
internal sealed class Assortment
{
    /// <summary>Sets the number of a pool, which is that of its first kind, apart from the kind's own.</summary>
    private const uint AsPool = 1 << 16;

    /// <summary>By so much the likelier is that of which he has begun a stack: it needs no room.</summary>
    private const int Joining = 12;

    /// <summary>By so much the less likely is what he has enough of: nobody is glad of the fortieth rope.</summary>
    private const float Hoarded = 1 / 12f;

    private static readonly PerRun<Assortment?> here = new(static () => null);

    private readonly Scene? scene = Scenes.Active;
    private readonly uint seed = (uint)Chance.Range(0, int.MaxValue);

    private readonly Supplies supplies = new();
    /// <summary>Of these he has begun a stack.</summary>
    private readonly HashSet<uint> carried =
        [.. InventoryManager.GetItemInventory().Where(static own => own.currentStackSize < own.maxStackSize).Select(static own => own.ID)];

    /// <summary>What the card of the place promises is always there, and what the hero's tasks ask for while he has too little of it.</summary>
    private readonly HashSet<uint> known;

    private readonly Dictionary<LootGeneratorSettings, LootGeneratorSettings> tables = [];
    private readonly PlaceFinds finds;

    private Assortment()
    {
        known = [.. (Open?.Entry._iconsItems ?? []).Select(static item => (uint)item), .. supplies.Lacking];
        finds = new(IsKnown, Kinds, supplies);
    }

    private static Place? Open => Atlas.Places.FirstOrDefault(static place => $"{place.Scene}" == Scenes.Active.Name);

    /// <summary>Of so many kinds does a place give stacks, beside what it promises and what joins a stack of the hero's.</summary>
    private static int Kinds => Open?.Entry.difficulty >= DifficultyLevels.D4 ? 4 : 3;

    private static Assortment Here => here.Value is { } known && known.scene == Scenes.Active ? known : (here.Value = new());

    public static List<InventoryItemBase> Draw(LootGeneratorSettings shared)
    {
        if (!Here.tables.TryGetValue(shared, out var own)) Here.tables[shared] = own = Here.Narrow(shared);
        return Here.finds.DrawFrom(own, shared);
    }

    private LootGeneratorSettings Narrow(LootGeneratorSettings shared)
    {
        var own = new LootGeneratorSettings { LootGroups = shared.LootGroups, RemoveItemsFromPoolOnDrop = shared.RemoveItemsFromPoolOnDrop };
        foreach (var group in shared.LootGroups)
            own.LootItems.AddRange(Narrow([.. shared.LootItems.Where(entry => entry.LootGroupID == group.LootGroupID)], group));
        return own;
    }

    private IEnumerable<ItemSettings> Narrow(ItemSettings[] pool, ItemsGroupSettings group)
    {
        if (pool.Length == 0 || pool.Any(static entry => entry.DatabaseItem.maxStackSize == 1)) return pool; // no two pieces of gear share a slot
        uint one = pool[0].DatabaseItem.ID;
        var first = pool.FirstOrDefault(entry => 2 * entry.DropWeight >= pool.Sum(static other => other.DropWeight)); // water, bandages, cloth
        bool hasStaple = first != null && pool.Length > 1;
        double stacks = Mean(group, static cells => cells), filled = Mean(group, static cells => Math.Min(cells, 1));
        first ??= pool.Where(entry => IsKnown(entry.DatabaseItem)).MaxBy(Rank) ?? pool.MaxBy(Rank)!;
        if (filled < 1 && stacks <= 1 && !hasStaple && !IsMedicine(first.DatabaseItem) && !pool.Any(entry => IsKnown(entry.DatabaseItem)))
        {
            uint places = filled < 0.5 ? 4u : 2; // of so many, one has what they would have had together
            return Mix(one + AsPool) * places < 1 ? [Times(first, places)] : [];
        }
        List<ItemSettings> kinds = [first];
        kinds.AddRange(pool.Where(entry => IsKnown(entry.DatabaseItem) && !kinds.Exists(kind => kind.DatabaseItem == entry.DatabaseItem)));
        return kinds.Select(entry => Times(entry, stacks / Mean(group, cells => Math.Min(cells, kinds.Count))));
    }

    /// <summary>Of a number that follows from how many slots the group fills.</summary>
    private static double Mean(ItemsGroupSettings group, Func<double, double> of) =>
        group.LootGroupCells.Sum(cells => cells.ProbabilityWeight * of(cells.CellsCount)) / group.LootGroupCells.Sum(static cells => cells.ProbabilityWeight);

    public static ItemSettings Times(ItemSettings entry, double factor) => entry with
    {
        StackSizeMin = (uint)Math.Round(factor * entry.StackSizeMin), StackSizeMax = (uint)Math.Round(factor * (entry.StackSizeMax - 1)) + 1,
    };

    private static bool IsMedicine(InventoryItemBase item) => item.Healing > 0 || item.categoryName == nameof(ItemNameCategory.Heal);

    private bool IsKnown(InventoryItemBase item) => known.Contains(item.ID);

    /// <summary>The same for a kind in all pools of the place. The heavier it is, the likelier it comes first.</summary>
    private double Rank(InventoryItemBase item, double weight)
    {
        weight = Math.Max(1, weight);
        if (carried.Contains(item.ID)) weight *= Joining;
        else if (supplies.Plenty.Contains(item.ID)) weight *= Hoarded;
        return Math.Pow(Mix(item.ID), 1 / weight);
    }

    private double Rank(ItemSettings entry) => Rank(entry.DatabaseItem, entry.DropWeight);

    /// <summary>From 0 to 1, and always the same in the same place.</summary>
    private double Mix(uint id)
    {
        ulong mixed = ((ulong)seed << 32 | id) * 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 32) * 0xD6E8FEB86659FD93;
        return ((mixed ^ mixed >> 32) >> 11) / (double)(1UL << 53);
    }
}
