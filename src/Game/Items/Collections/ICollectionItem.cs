namespace Kestrin.Holdfast;

/// <summary>A slot. Setting its item keeps the item's own place in step.</summary>
public interface ICollectionItem
{
    InventoryItemBase? item { get; set; }
    ItemCollectionBase? itemCollection { get; set; }
    uint index { get; set; }

    /// <summary>What belongs here, and how many. While the slot is empty it shows that item's shade and card.</summary>
    ItemAmountRow? wanted { get; set; }

    /// <summary>The interface icon of an empty slot that wants nothing certain.</summary>
    string? emptyIcon { get; set; }

    void TriggerContextMenu();
    void TriggerUnstack(ItemCollectionBase toCollection, int toIndex = -1);
    void TriggerDrop(bool useRaycast = true);
    void TriggerUse();
    void Repaint();
    void Select();
}

/// <summary>A place in a collection. It draws nothing: an <see cref="ItemCollectionSlotUI"/> watches it while it is on the screen.</summary>
public class PlainSlot : ICollectionItem
{
    private InventoryItemBase? held;

    public InventoryItemBase? item
    {
        get => held.OrNone();
        set
        {
            held = value;
            if (value != null)
            {
                value.index = index;
                value.itemCollection = itemCollection;
            }
        }
    }

    public ItemCollectionBase? itemCollection { get; set; }
    public uint index { get; set; }
    public ItemAmountRow? wanted { get; set; }
    public string? emptyIcon { get; set; }

    public void TriggerContextMenu() { }

    public void TriggerUnstack(ItemCollectionBase toCollection, int toIndex = -1)
    {
        if (item is not { currentStackSize: > 1 } stack) return;
        uint half = stack.currentStackSize / 2;
        if (toIndex < 0) itemCollection!.UnstackSlot(index, half, true);
        else itemCollection!.UnstackSlot(index, toCollection, (uint)toIndex, half, true);
    }

    public void TriggerDrop(bool useRaycast = true) => item?.NotifyItemDropped(null);
    public void TriggerUse() => item?.Use();
    public void Repaint() { }
    public void Select() { }
}
