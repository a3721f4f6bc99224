namespace Kestrin.Holdfast;

/// <summary>The way of an item from one slot to another.</summary>
public readonly record struct UIDragModel(
    ItemCollectionBase startItemCollection, uint startIndex, ItemCollectionBase? endItemCollection = null, uint endIndex = 0)
{
    /// <summary>How many are split off the stack; 0 when all of it goes.</summary>
    public uint part { get; init; }

    public bool endOnSlot => endItemCollection != null;
    public InventoryItemBase? startItem => startIndex < startItemCollection.collectionSize ? startItemCollection[startIndex].item : null;
    public InventoryItemBase? endItem => endIndex < endItemCollection?.collectionSize ? endItemCollection[endIndex].item : null;

    public UIDragModel To(ItemCollectionSlotUI? slot) => this with { endItemCollection = slot?.itemCollection, endIndex = slot?.index ?? 0 };

    /// <summary>The same exchange of two items, seen from the other one.</summary>
    public UIDragModel Reversed => new(endItemCollection!, endIndex, startItemCollection, startIndex);

    /// <summary>What is carried.</summary>
    public ItemFace? Face() => part > 0 && startItem is { } stack ? stack.Face() with { Count = (int)part } : startItem?.Face();
}
