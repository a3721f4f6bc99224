using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>The inside of a box in the record of a place.</summary>
public static class ExtendsBoxTrigger
{
    /// <summary>No box is that large; a record that says so is damaged.</summary>
    private const int MostSlots = 1000;

    /// <summary>Large enough for all that was saved.</summary>
    public static int CalculateBoxSize(this BoxTrigger box, IReadOnlyList<SaveItem>? itemsArray) =>
        itemsArray is null ? box.BoxSize : itemsArray.Where(saved => saved.index < MostSlots)
            .Aggregate(Math.Max(box.BoxSize, itemsArray.Count), (size, saved) => Math.Max(size, saved.index + 1));

    public static List<SaveItem> CreateSaveItemsFrom(this BoxTrigger box) => CreateSaveItemsFrom(box.items);

    public static List<SaveItem> CreateSaveItemsFrom(IReadOnlyList<InventoryItemBase?> items)
    {
        var saved = new List<SaveItem>();
        for (int slot = 0; slot < items.Count; slot++)
            if (items[slot].OrNone() is { } item)
                saved.Add(new(item.ID, item.currentStackSize, item.durability, item.repair, slot,
                    ItemPieces.ModsToText(item.InstalledWeaponModifications)));
        return saved;
    }

    /// <summary>In place of what it held. An entry that makes no sense is reported, and the others are read.</summary>
    public static void FillItems(this BoxTrigger box, IReadOnlyList<SaveItem>? itemsArray)
    {
        foreach (var old in box.items) if (old != null && old.IsInstanceObject()) old.Object.Destroy();
        box.BoxSize = box.CalculateBoxSize(itemsArray);
        var items = new InventoryItemBase?[box.BoxSize];
        foreach (var saved in itemsArray ?? [])
            try
            {
                var item = ItemPieces.Restore((int)saved.id, saved.amount, saved.durability, saved.repair,
                    ItemPieces.ModsFromText(saved.instaledMod));
                item.currentStackSize = Math.Min(item.currentStackSize, Math.Max(1, item.maxStackSize));
                bool isItsOwn = saved.index >= 0 && saved.index < items.Length && items[saved.index] is null;
                items[isItsOwn ? saved.index : Array.LastIndexOf(items, null)] = item;
            }
            catch (FormatException error)
            {
                Log.Error(error, $"Item {saved.id} of {box.Name} can't be read");
            }
        box.items = items;
    }
}
