using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Commerce;

/// <summary>A cell that shows one entry of a pack. The item's card appears when the player looks at it.</summary>
public sealed class Item : ItemCollectionSlotUIStatic
{
    /// <summary>What the entry is called, and how many there are, beside the cell, where there is room.</summary>
    public Label? Caption;

    private int fitted, worn;
    private SKColor? rim;

    public StoreItem? Entry { get; private set; }

    /// <summary>Shows the entries from the first cell on, and hides the cells that are left over.</summary>
    public static void Fill(IReadOnlyList<Item> cells, IReadOnlyList<StoreItem> entries)
    {
        foreach (var (index, cell) in cells.Index())
        {
            cell.Object.SetActive(index < entries.Count);
            cell.Show(entries.ElementAtOrDefault(index));
        }
    }

    /// <param name="worn">In per cent.</param>
    public void Show(StoreItem? entry, IReadOnlyList<WeaponModification>? modifications = null, int worn = 0)
    {
        Entry = entry;
        this.worn = worn;
        fitted = modifications?.Count ?? 0;
        shownItem = entry?.Definition;
        Caption?.Text = entry is { number: > 1 } ? $"{shownItem!.nameWithTier} × {entry.number}" : shownItem?.nameWithTier ?? "";
        Repaint();
    }

    /// <summary>Sets it apart from the cells around it.</summary>
    public void Frame(SKColor? color)
    {
        rim = color;
        Repaint();
    }

    protected override ItemFace? Face()
    {
        if (Entry is null) return null;
        int places = fitted > 0 ? shownItem!.AvailableWeaponModificationSlots.Count : 0;
        return shownItem!.Face() with { Count = Caption == null ? Entry.number : 1, Wear = 1 - worn / 100f, Wears = false, Rim = rim, Fittings = (places, fitted) };
    }
}
