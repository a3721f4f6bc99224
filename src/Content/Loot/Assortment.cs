namespace Tavrel.Content.Loot;

/// <summary>
/// The loot tables of one place. It doesn't have a little of everything: of each pool it has a kind or two, of most rare pools nothing, and of
/// the other rare ones that much more. The next time it has others. So finds add up to stacks, and the bag holds what a place gives.
/// </summary>
internal sealed class Assortment
{
    /// <summary>Sets the number of a pool, which is that of its first kind, apart from the kind's own.</summary>
    private const uint AsPool = 1 << 16;

    /// <summary>As before, for whether a pool has something beside its staple.</summary>
    private const uint AsCompany = 1 << 17;

    private static readonly PerRun<Assortment?> here = new(static () => null);

    private readonly Scene? scene = Scenes.Active;
    private readonly uint seed = (uint)Chance.Range(0, int.MaxValue);

    /// <summary>What the card of the place promises is always there.</summary>
    private readonly ItemName[] known = Atlas.Places.FirstOrDefault(static place => $"{place.Scene}" == Scenes.Active.Name)?.Entry._iconsItems ?? [];

    private readonly Dictionary<LootGeneratorSettings, LootGeneratorSettings> tables = [];

    public static LootGeneratorSettings Of(LootGeneratorSettings shared)
    {
        if (here.Value?.scene != Scenes.Active) here.Value = new();
        var tables = here.Value!.tables;
        return tables.TryGetValue(shared, out var own) ? own : tables[shared] = here.Value.Narrow(shared);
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
        if (pool.Length < 2 || pool.Any(static entry => entry.DatabaseItem.maxStackSize == 1)) return pool; // no two pieces of gear share a slot
        var slots = group.LootGroupCells.Where(static cells => cells.ProbabilityWeight > 0).ToArray();
        int least = slots.Min(static cells => (int)cells.CellsCount), most = slots.Max(static cells => (int)cells.CellsCount);
        long all = pool.Sum(static entry => entry.DropWeight);
        bool hasStaple = pool.Any(IsStaple), isRare = least == 0 && most == 1 && !hasStaple && !pool.Any(IsKnown);
        uint one = pool[0].DatabaseItem.ID;
        if (isRare)
        {
            float chance = slots.Where(static cells => cells.CellsCount > 0).Sum(static cells => cells.ProbabilityWeight)
                / slots.Sum(static cells => cells.ProbabilityWeight);
            uint places = chance < 0.5f ? 3u : 2; // of so many, one has what they would have had together
            return Mix(one + AsPool) * places < 1 ? pool.OrderByDescending(Rank).Take(1).Select(entry => Times(entry, places)) : [];
        }
        bool hasCompany = hasStaple && most == 1 && Mix(one + AsCompany) < 0.5;
        return pool.OrderByDescending(entry => IsStaple(entry) ? 1 : Rank(entry)).Take(hasCompany ? 2 : most)
            .Select(entry => hasCompany && !IsStaple(entry) ? entry with { DropWeight = 2 * entry.DropWeight } : entry)
            .UnionBy(pool.Where(IsKnown), static entry => entry.DatabaseItem.ID);

        bool IsStaple(ItemSettings entry) => 2 * entry.DropWeight >= all; // water, bandages, cloth: no place is without
    }

    private static ItemSettings Times(ItemSettings entry, uint factor) =>
        entry with { StackSizeMin = factor * entry.StackSizeMin, StackSizeMax = factor * (entry.StackSizeMax - 1) + 1 };

    private bool IsKnown(ItemSettings entry) => known.Contains((ItemName)entry.DatabaseItem.ID);

    /// <summary>The same for a kind in all pools of the place. The heavier it is, the likelier it comes first.</summary>
    private double Rank(ItemSettings entry) => Math.Pow(Mix(entry.DatabaseItem.ID), 1.0 / Math.Max(1, entry.DropWeight));

    /// <summary>From 0 to 1, and always the same in the same place.</summary>
    private double Mix(uint id)
    {
        ulong mixed = ((ulong)seed << 32 | id) * 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 32) * 0xD6E8FEB86659FD93;
        return ((mixed ^ mixed >> 32) >> 11) / (double)(1UL << 53);
    }
}
