using Kestrin.Holdfast;

namespace Tavrel.Game.Locations;

/// <summary>
/// A place doesn't have a little of everything. Of each pool it has a kind or two, and of every other small pool nothing, but twice as much of
/// the rest; the next time it has others. So finds add up to stacks, and the bag holds what a place gives.
/// </summary>
public static class Assortment
{
    /// <summary>What the card of a place promises is always there.</summary>
    public static readonly PerRun<Func<string, ItemName[]>> KnownFor = new(static () => static _ => []);

    /// <summary>Sets the number of a pool, which is that of its first kind, apart from the kind's own.</summary>
    private const uint AsPool = 1 << 16;

    private static readonly PerRun<(Scene? Scene, uint Seed, ItemName[] Known)> here = new(static () => (null, 0, []));

    /// <param name="slots">The most that the pool ever fills in one container.</param>
    /// <returns>What the place has of the pool, and how many times as much as usual.</returns>
    internal static (List<ItemSettings> Pool, uint Times) Of(List<ItemSettings> pool, int slots)
    {
        if (pool.Count < 2 || pool.Exists(static entry => entry.DatabaseItem.maxStackSize == 1)) return (pool, 1); // no two pieces of gear share a slot
        if (here.Value.Scene != Scenes.Active)
            here.Value = (Scenes.Active, (uint)Chance.Range(0, int.MaxValue), KnownFor.Value(Scenes.Active.Name));
        long all = pool.Sum(static entry => entry.DropWeight);
        bool hasStaple = pool.Exists(IsStaple), isSmall = slots < 2 && !hasStaple && !pool.Exists(IsKnown);
        if (isSmall && Mix(pool[0].DatabaseItem.ID + AsPool) < 0.5) return ([], 1);
        var first = pool.OrderByDescending(entry => IsStaple(entry) ? 1 : Rank(entry)).Take(hasStaple ? Math.Max(2, slots) : slots);
        return ([.. first.Union(pool.Where(IsKnown))], isSmall ? 2u : 1);

        bool IsStaple(ItemSettings entry) => 2 * entry.DropWeight >= all; // water, bandages, cloth: no place is without
    }

    private static bool IsKnown(ItemSettings entry) => here.Value.Known.Contains((ItemName)entry.DatabaseItem.ID);

    /// <summary>The same for a kind in all pools of the place. The heavier it is, the likelier it comes first.</summary>
    private static double Rank(ItemSettings entry) => Math.Pow(Mix(entry.DatabaseItem.ID), 1.0 / Math.Max(1, entry.DropWeight));

    /// <summary>From 0 to 1, and always the same in the same place.</summary>
    private static double Mix(uint id)
    {
        ulong mixed = ((ulong)here.Value.Seed << 32 | id) * 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 32) * 0xD6E8FEB86659FD93;
        return ((mixed ^ mixed >> 32) >> 11) / (double)(1UL << 53);
    }
}
