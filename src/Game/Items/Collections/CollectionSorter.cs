using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>Joins equal items into full stacks, the most worn first, and orders them by kind, size, category and name.</summary>
public static class CollectionSorter
{
    /// <param name="slots">A stack above its size is only split while there are slots for the parts.</param>
    public static List<InventoryItemBase> Sort(IReadOnlyList<InventoryItemBase> items, int slots)
    {
        int spare = slots - items.Count;
        var sorted = new List<InventoryItemBase>();
        foreach (var group in items.OrderByDescending(item => item.layoutSize).GroupBy(item => item.ID))
        {
            var model = group.First();
            var donors = new Queue<InventoryItemBase>(group.OrderByDescending(item => item.durability));
            long total = group.Sum(item => item.currentStackSize);
            while (total > 0)
            {
                // The piece itself goes on, with its wear and modifications; only its stack is new.
                var piece = donors.Dequeue();
                bool takesTheRest = donors.Count == 0 && spare <= 0;
                piece.currentStackSize = (uint)(takesTheRest ? total : Math.Min(total, Math.Max(1, model.maxStackSize)));
                total -= piece.currentStackSize;
                sorted.Add(piece);
                if (donors.Count > 0 || total == 0) continue;
                donors.Enqueue(ItemPieces.Of(piece, piece.currentStackSize));
                spare--;
            }
            spare += donors.Count;
            foreach (var left in donors) left.Object.Destroy();
        }
        return
        [
            .. sorted.OrderBy(KindOf, StringComparer.Ordinal).ThenByDescending(item => item.layoutSize).ThenBy(item => item.category?.ID ?? 0)
                .ThenBy(item => item.nameLocalize, StringComparer.Ordinal).ThenByDescending(item => item.currentStackSize),
        ];

        static string KindOf(InventoryItemBase item) => item.GetType().Name is "EquippableInventoryItem" ? "" : item.GetType().Name;
    }
}
