/*
 * Tops up stacks between two slots, within one collection or across two, where a plain merge could
 * not take everything. MergeAddTradeSlots hands whole-stack cases to SwapSlots or MergeSlots and
 * does only the partial move itself, while MergeAddSlots does just the partial move that
 * CanMergeAddSlots allows. Both settle the two stack sizes first and only then notify and repaint,
 * so listeners see finished amounts.
 */
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Moves that fill a stack up, or a slot that asks for a certain amount.</summary>
public partial class ItemCollectionBase
{
    /// <summary>An empty slot takes up to <paramref name="need"/> units; a stack of the same item is filled up.</summary>
    public bool MergeAddTradeSlots(uint slot1, ItemCollectionBase collection2, uint slot2, uint need)
    {
        // A need of zero is refused, but need limits only what goes into an empty slot; an
        // existing stack takes as much as it has room for.
        if (!MayStackInto(collection2) || this[slot1].item is not { } from || need == 0) return false;
        var to = collection2[slot2].item;
        if (to == null && from.currentStackSize <= need) return SwapSlots(slot1, collection2, slot2);
        if (to != null && (to == from || to.ID != from.ID || to.currentStackSize >= to.maxStackSize)) return false;
        uint moved = to == null ? need : to.maxStackSize - to.currentStackSize;
        // Only a filled target gets here with enough room, since an empty one was swapped above
        // when need covered the stack. With 5 units and room for 8, MergeSlots takes over, as it
        // also clears the source slot and destroys the used-up item.
        if (moved >= from.currentStackSize) return MergeSlots(slot1, collection2, slot2);

        if (to != null) to.currentStackSize += moved;
        else if (!collection2.SetItem(slot2, to = ItemPieces.Of(from, moved)))
        {
            // The piece lies in no slot, so it is destroyed; the source has not been reduced yet
            // and stays whole.
            to.Object.Destroy();
            return false;
        }
        from.currentStackSize -= moved;
        isDirty = collection2.isDirty = true;
        if (collection2 != this)
        {
            collection2.NotifyItemAdded(to, moved, true);
            NotifyItemRemoved(from, from.ID, slot1, moved);
        }
        NotifyMergedSlots(slot1, collection2, slot2);
        RepaintBoth(slot1, collection2, slot2);
        return true;
    }

    /// <summary>Two stacks of a kind, neither full, that are too many for one.</summary>
    public virtual bool CanMergeAddSlots(uint slot1, ItemCollectionBase collection2, uint slot2)
    {
        if (!MayStackInto(collection2)) return false;
        if (this[slot1].item is not { } from || collection2[slot2].item is not { } to || from == to || from.ID != to.ID) return false;
        uint most = to.maxStackSize;
        // With a limit of 20, stacks of 15 and 12 pass, as 27 is too many for one; 10 and 5 do
        // not.
        return from.currentStackSize + to.currentStackSize > most && from.currentStackSize != most && to.currentStackSize < most;
    }

    public virtual bool MergeAddSlots(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true, bool fireEvents = true)
    {
        if (!CanMergeAddSlots(slot1, collection2, slot2)) return false;
        var from = this[slot1].item!;
        var to = collection2[slot2].item!;
        // The sum exceeds the limit, so less moves than the source holds: 15 onto 12 of 20 moves 8
        // and leaves 7. The source slot therefore needs no clearing.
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

    /// <summary>Merges or fills up; otherwise only a larger stack takes the place of another.</summary>
    protected bool MergeOrSwapLarger(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint) =>
        (CanMergeSlots(slot1, collection2, slot2) || CanMergeAddSlots(slot1, collection2, slot2)
            || collection2[slot2].item?.currentStackSize < this[slot1].item?.currentStackSize) && SwapOrMerge(slot1, collection2, slot2, repaint);

    /// <summary>Two single items change places.</summary>
    public bool SwapCardSlots(uint slot1, ItemCollectionBase collection2, uint slot2) =>
        MayStackInto(collection2) && this[slot1].item?.currentStackSize == 1 && collection2[slot2].item?.currentStackSize == 1
        && SwapSlots(slot1, collection2, slot2);

    /// <summary>
    /// The source must allow stacking and the target must allow putting in; slots that only refer
    /// to items take no part on either side.
    /// </summary>
    private bool MayStackInto(ItemCollectionBase other) =>
        canStackItemsInCollection && other.canPutItemsInCollection && !useReferences && !other.useReferences;
}
