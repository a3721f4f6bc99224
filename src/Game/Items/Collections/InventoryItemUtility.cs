using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

public static class InventoryItemUtility
{
    /// <summary>New pieces for rows of amounts; the last stack of a row can be partial.</summary>
    public static InventoryItemBase[] RowsToItems(IEnumerable<ItemAmountRow> rows, bool abideMaxStackSize)
    {
        var made = new List<InventoryItemBase>();
        foreach (var (item, amount) in rows)
        {
            if (!abideMaxStackSize) made.Add(ItemPieces.Of(item, amount));
            else if (item.maxStackSize > 0)
                for (uint left = amount; left > 0; left -= made[^1].currentStackSize)
                    made.Add(ItemPieces.Of(item, Math.Min(left, item.maxStackSize)));
        }
        return [.. made];
    }
}

/// <summary>An item that a generator of loot may draw, with a chance of its own, from 0 to 1.</summary>
public sealed record InventoryItemGeneratorItem(InventoryItemBase item, float chanceFactor, uint minStackSize = 1, uint maxStackSize = 2);
