/*
 * Draws loot from a single pool in three steps. ChooseNumberCells picks the number of slots,
 * DrawEntries takes a different entry with an amount for each, and Make turns it into a worn
 * piece. Whoever needs only the counts stops after DrawEntries, and so creates no items.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Locations;

/// <summary>How likely a flat table fills so many slots.</summary>
public readonly record struct CellChance(int numberCells, float probabilityWeight);

/// <summary>An entry of a flat table. With no durability given, the piece is new.</summary>
public sealed record InventoryItemGeneratorItemID(
    uint itemId, float chanceFactor, uint minStackSize, uint maxStackSize, float probabilityWeight,
    float durabilityMinPercent, float durabilityMaxPercent);

/// <summary>The flat table.</summary>
public sealed partial class LootGeneratorSettings
{
    public CellChance[] CellChanceArray = [];
    public InventoryItemGeneratorItemID[] ItemIds = [];

    public static int ChooseNumberCells(CellChance[] probs)
    {
        if (probs.Length == 0) return 0;
        int taken = PickFromZero(probs, cell => cell.probabilityWeight);
        // With no weight above zero nothing is picked, and the last entry decides.
        return probs[taken >= 0 ? taken : ^1].numberCells;
    }

    /// <summary>New pieces; fewer when the entries run out.</summary>
    public List<InventoryItemBase> GenerateItems(int countCells) => [.. DrawEntries(countCells).Select(Make)];

    /// <summary>Entries, each with the size of its stack.</summary>
    internal IEnumerable<(InventoryItemGeneratorItemID Entry, uint Amount)> DrawEntries(int countCells)
    {
        // A copy, since entries are removed as they are drawn and the table is shared.
        var pool = ItemIds.ToList();
        for (int cell = 0; cell < countCells; cell++)
        {
            int taken = PickFromZero(pool, entry => entry.probabilityWeight);
            // The pool is empty or has no weight left, so this slot gives nothing.
            if (taken < 0) continue;
            var entry = pool[taken];
            pool.RemoveAt(taken);
            yield return (entry, Math.Max(1, (uint)Chance.Range((float)entry.minStackSize, entry.maxStackSize)));
        }
    }

    private static InventoryItemBase Make((InventoryItemGeneratorItemID Entry, uint Amount) drawn)
    {
        var item = ItemPieces.Stack(ItemPieces.Definition((int)drawn.Entry.itemId), drawn.Amount);
        float left = Chance.Range(drawn.Entry.durabilityMinPercent, drawn.Entry.durabilityMaxPercent) / 100;
        // At 0 percent the wear is skipped; at 50, half of MaxDurability is added as wear.
        if (left > 0) WearDownTo(item, left);
        return item;
    }

    /// <summary>
    /// With weights 1 and 3, a Unit of 0.5 draws 2; less 1 leaves 1, less 3 falls below zero, so
    /// index 1 wins. An entry of weight 0 can't win.
    /// </summary>
    private static int PickFromZero<T>(IReadOnlyList<T> pool, Func<T, float> weightOf)
    {
        float drawn = Chance.Unit * pool.Sum(weightOf);
        for (int i = 0; i < pool.Count; i++)
            if ((drawn -= weightOf(pool[i])) < 0) return i;
        return -1;
    }
}
