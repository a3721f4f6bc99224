using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>Only keeps things: nothing is eaten or put on out of it.</summary>
public class ItemCollectionContainer : ItemCollectionBase
{
    public override bool OverrideUseMethod(InventoryItemBase item) => true;
}

/// <summary>What a bench or a stand holds. A stack that is laid on its like fills that up, where a bag would let the two change places.</summary>
public class ItemCollectionContainerCraft : ItemCollectionContainer
{
    public override bool SwapOrMerge(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        MergeAddSlots(slot1, collection2, slot2, repaint) || base.SwapOrMerge(slot1, collection2, slot2, repaint);

    /// <summary>As <see cref="SwapOrMerge"/>, but only a larger stack takes the place of another.</summary>
    public override bool SwapOrMerge2(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        (CanMergeSlots(slot1, collection2, slot2) || CanMergeAddSlots(slot1, collection2, slot2)
            || collection2[slot2].item?.currentStackSize < this[slot1].item?.currentStackSize) && SwapOrMerge(slot1, collection2, slot2, repaint);

    /// <summary>Two stacks of a kind, neither full, that are too many for one.</summary>
    public virtual bool CanMergeAddSlots(uint slot1, ItemCollectionBase collection2, uint slot2)
    {
        if (!canStackItemsInCollection || !collection2.canPutItemsInCollection || useReferences || collection2.useReferences) return false;
        if (this[slot1].item is not { } from || collection2[slot2].item is not { } to || from == to || from.ID != to.ID) return false;
        uint most = to.maxStackSize;
        return from.currentStackSize + to.currentStackSize > most && from.currentStackSize != most && to.currentStackSize < most;
    }

    public virtual bool MergeAddSlots(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true, bool fireEvents = true)
    {
        if (!CanMergeAddSlots(slot1, collection2, slot2)) return false;
        var from = this[slot1].item!;
        var to = collection2[slot2].item!;
        uint moved = to.maxStackSize - to.currentStackSize;
        to.currentStackSize += moved;
        from.currentStackSize -= moved;
        Touch();
        if (collection2 != this)
        {
            collection2.NotifyItemAdded(to, moved, true);
            NotifyItemRemoved(from, from.ID, slot1, moved);
        }
        if (fireEvents) NotifyMergedSlots(slot1, collection2, slot2);
        if (repaint) RepaintBoth(slot1, collection2, slot2);
        return true;
    }
}
