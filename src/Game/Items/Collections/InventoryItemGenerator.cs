using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>A part of what is drawn: which items, how many of them, and how large their stacks are.</summary>
public sealed class InventoryItemGeneratorFilterGroup
{
    public InventoryItemFilters filters { get; init; } = new();
    public int minAmount { get; init; } = 1;
    public int maxAmount { get; init; } = 1;
    public int minStackSize { get; init; } = 1;

    /// <summary>Itself excluded.</summary>
    public int maxStackSize { get; init; } = 2;

    /// <summary>How likely each fitting item is taken when its turn comes.</summary>
    public float itemsChanceFactor { get; init; } = 1;
}

/// <summary>Draws items of the database by chance.</summary>
public static class InventoryItemGenerator
{
    /// <summary>New pieces, switched off. The last group may bring more than the greatest amount.</summary>
    public static InventoryItemBase[] Generate(IReadOnlyList<InventoryItemGeneratorFilterGroup> groups, int minAmount, int maxAmount)
    {
        var deck = ItemManager.database.items.Where(item => item != null).ToArray();
        Chance.Shuffle(deck);
        if (groups.Count == 0) return [.. Draw(deck, minAmount, maxAmount, 1).Select(item => ItemPieces.Of(item, 1))];
        var drawn = new List<InventoryItemBase>();
        foreach (var group in groups)
        {
            if (drawn.Count >= maxAmount) break;
            var fitting = deck.Where(group.filters.IsItemAbidingFilters);
            foreach (var item in Draw(fitting, group.minAmount, group.maxAmount, group.itemsChanceFactor))
                drawn.Add(ItemPieces.Of(item,
                    (uint)Math.Clamp(Chance.Range(group.minStackSize, group.maxStackSize), 1, Math.Max(1, (int)item.maxStackSize))));
        }
        return [.. drawn];
    }

    /// <summary>From the least amount on, each further one may be the last.</summary>
    private static IEnumerable<InventoryItemBase> Draw(IEnumerable<InventoryItemBase> deck, int least, int most, float chance)
    {
        int count = 0;
        foreach (var item in deck)
        {
            if (Chance.Unit > chance) continue;
            if (count >= most || count > least && Chance.Unit > 1f / (most - least)) yield break;
            count++;
            yield return item;
        }
    }
}
