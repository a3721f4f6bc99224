/*
 * Moves items between slots and changes how many slots there are. SwapOrMerge is the general
 * entry: it merges when the whole movable amount fits and swaps otherwise. Changes to slots or
 * stack sizes must set isDirty, since the counter behind CanSetItem is a copy that is reloaded
 * only then. Events and repaints come after the change, and many methods let the caller switch
 * them off to do them once for a batch.
 */
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Moving things about: merging, swapping, splitting, sorting.</summary>
public partial class ItemCollectionBase
{
    /// <summary>How many units a merge out of here must leave behind, such as the last fuel of a running generator.</summary>
    public static readonly PerRun<Func<ItemCollectionBase, InventoryItemBase, ItemCollectionBase, uint>?> KeepBehind = new(() => null);

    public virtual bool CanMergeSlots(uint slot1, ItemCollectionBase collection2, uint slot2)
    {
        if (!canStackItemsInCollection || !collection2.canPutItemsInCollection || useReferences || collection2.useReferences) return false;
        if (this[slot1].item is not { } from || collection2[slot2].item is not { } to || ReferenceEquals(from, to)) return false;
        uint keep = KeepBehind.Value?.Invoke(this, from, collection2) ?? 0;
        // The first test also keeps the unsigned subtraction from wrapping. With 10 units, 1 to
        // keep and 5 in a target of 20, 9 + 5 = 14 fits; with 10 to keep, nothing may move.
        return from.currentStackSize > keep && from.ID == to.ID && from.currentStackSize - keep + to.currentStackSize <= to.maxStackSize;
    }

    public virtual bool MergeSlots(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true, bool fireEvents = true)
    {
        if (!CanMergeSlots(slot1, collection2, slot2)) return false;
        var from = this[slot1].item!;
        var to = collection2[slot2].item!;
        // KeepBehind is asked a second time here, so it must give the same answer as it did in
        // CanMergeSlots, or the amount no longer matches what was checked.
        uint moved = from.currentStackSize - (KeepBehind.Value?.Invoke(this, from, collection2) ?? 0);
        to.currentStackSize += moved;
        from.currentStackSize -= moved;
        bool isEmpty = from.currentStackSize == 0;
        // The slot is emptied before any listener runs, so none of them finds a stack of zero in
        // it.
        if (isEmpty) this[slot1].item = null;
        isDirty = collection2.isDirty = true;
        if (collection2 != this)
        {
            collection2.NotifyItemAdded(to, moved, true);
            NotifyItemRemoved(from, from.ID, slot1, moved);
        }
        // Destroyed only after the removal event, whose listeners are still handed this item.
        if (isEmpty) from.Object.Destroy();
        if (fireEvents) NotifyMergedSlots(slot1, collection2, slot2);
        if (repaint) RepaintBoth(slot1, collection2, slot2);
        return true;
    }

    /// <summary>
    /// Either slot may be empty, which makes the swap a plain move. The exchange is first tried on
    /// the counters, and false is returned with both slots unchanged when one of the items does not
    /// fit.
    /// </summary>
    public virtual bool SwapSlots(uint fromSlot, ItemCollectionBase toCollection, uint toSlot, bool repaint = true, bool fireEvents = true)
    {
        var one = this[fromSlot].item;
        var other = toCollection[toSlot].item;
        // Both counters are fetched before the lock is taken, so that outdated ones are reloaded;
        // under the lock, Counter returns them as they are.
        var here = Counter;
        var there = toCollection.Counter;
        // Without the lock, a reload in the middle would put the released slots back as occupied
        // and spoil the trial.
        using (new CollectionAvoidRebuildLock(this, toCollection))
        {
            here.StartTest();
            // Within one collection both names mean the same counter, so its test is started and
            // ended only once.
            if (there != here) there.StartTest();
            here.Release(this, fromSlot);
            there.Release(toCollection, toSlot);
            bool fits = toCollection.CanSetItem(toSlot, one) && CanSetItem(fromSlot, other);
            if (fits)
            {
                // Both slots are emptied before either is set, so neither item finds the other
                // still in its place.
                this[fromSlot].item = toCollection[toSlot].item = null;
                if (!toCollection.SetItem(toSlot, one) || !SetItem(fromSlot, other)) Log.Warn("Couldn't move 2nd object.");
            }
            if (there != here) there.EndTest();
            here.EndTest();
            // The return waits until the tests have ended, so a refusal leaves no counter in its
            // trial state.
            if (!fits) return false;
        }
        isDirty = toCollection.isDirty = true;
        if (fireEvents)
        {
            NotifyItemSwapped(fromSlot, toCollection, toSlot);
            // Within one collection nothing was gained or lost, so only the swap event is sent.
            if (toCollection != this)
            {
                if (one != null)
                {
                    NotifyItemRemoved(one, one.ID, fromSlot, one.currentStackSize);
                    toCollection.NotifyItemAdded(one, one.currentStackSize, true);
                }
                if (other != null)
                {
                    toCollection.NotifyItemRemoved(other, other.ID, toSlot, other.currentStackSize);
                    NotifyItemAdded(other, other.currentStackSize, true);
                }
            }
        }
        if (repaint) RepaintBoth(fromSlot, toCollection, toSlot);
        return true;
    }

    public virtual bool SwapOrMerge(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true)
    {
        // A slot dropped on itself is refused here, before it could be swapped with itself.
        if (collection2 == this && slot1 == slot2 || !collection2.canPutItemsInCollection) return false;
        // There is no partial filling here: 15 onto 12 with a limit of 20 changes the two stacks'
        // places.
        return CanMergeSlots(slot1, collection2, slot2)
            ? MergeSlots(slot1, collection2, slot2, repaint) : SwapSlots(slot1, collection2, slot2, repaint);
    }

    /// <summary>Puts what has come into a slot on another stack of its kind, if there is room for all of it.</summary>
    public void JoinAlike(uint slot)
    {
        // Stacks without room for everything are passed over. With 5 units and stacks of 18 and 12
        // that hold 20, the first would reach 23, so the second becomes 17.
        for (uint other = 0; other < collectionSize; other++)
            if (other != slot && MergeSlots(slot, this, other)) return;
    }

    /// <summary>Overridden by collections that move things by rules of their own.</summary>
    public virtual bool SwapOrMerge2(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) => false;

    public virtual bool UnstackSlot(uint slot, uint amount, bool repaint = true)
    {
        if (useReferences || !canUnstackItemsInCollection || this[slot].item is not { } item) return false;
        int free = FindFirstEmptySlot(item);
        // The cast to unsigned is made only after the test for -1, which means that no empty slot
        // takes the item.
        return free >= 0 && UnstackSlot(slot, this, (uint)free, amount, repaint);
    }

    public virtual bool UnstackSlot(uint slot, ItemCollectionBase toCollection, uint toSlot, uint amount, bool repaint = true)
    {
        // At least one unit must stay behind, so a stack of 10 can give 1 to 9; moving all of it
        // is left to the swap and merge methods.
        if (useReferences || !canUnstackItemsInCollection || this[slot].item is not { } item || amount == 0 || amount >= item.currentStackSize)
            return false;
        if (toCollection[toSlot].item is { } there)
        {
            // It is all or nothing: the target must be the same item and have room for the full
            // amount.
            if (there.ID != item.ID || there.currentStackSize + amount > there.maxStackSize)
            {
                Log.Detail("Trying to unstack into a filled slot, but stack amount would override max stack size.");
                return false;
            }
            there.currentStackSize += amount;
        }
        else
        {
            var piece = ItemPieces.Of(item, amount);
            if (!toCollection.SetItem(toSlot, piece))
            {
                piece.Object.Destroy();
                return false;
            }
        }
        // Taken off only once the target has accepted the units, so every refusal above leaves the
        // source stack whole.
        item.currentStackSize -= amount;
        isDirty = toCollection.isDirty = true;
        NotifyUnstackedItem(slot, toCollection, toSlot, amount);
        if (repaint) RepaintBoth(slot, toCollection, toSlot);
        return true;
    }

    /// <summary>
    /// Writes the slots directly and sends no events, so the caller must announce the move.
    /// Whatever lies in the target slot is overwritten, and with clearOld false the item stays in
    /// its old slot too.
    /// </summary>
    public virtual bool MoveItem(
        InventoryItemBase item, uint fromSlot, ItemCollectionBase toCollection, uint toSlot, bool clearOld = true, bool repaint = true)
    {
        if (!toCollection.CanSetItem(toSlot, item)) return false;
        // Clearing comes before setting, so an item moved onto its own slot is kept.
        if (clearOld) this[fromSlot].item = null;
        toCollection[toSlot].item = item;
        isDirty = toCollection.isDirty = true;
        if (repaint) RepaintBoth(fromSlot, toCollection, toSlot);
        return true;
    }

    /// <summary>Joins equal items into full stacks and lines everything up.</summary>
    public virtual void SortCollection()
    {
        if (!canPutItemsInCollection) return; // what was taken out could not be put back
        Log.Detail("Sorting collection: " + collectionName);
        // Held reads the slots lazily, so it must be copied into a list before they are emptied
        // below.
        var taken = Held.ToList();
        foreach (var slot in slots) slot.item = null;
        // Makes the counter reload from the emptied slots before the first item is added back.
        isDirty = true;
        foreach (var item in CollectionSorter.Sort(taken, (int)collectionSize)) AddItem(item, null, repaint: false, fireEvents: false);
        NotifySorted();
        foreach (var slot in slots) slot.Repaint();
    }

    /// <summary>Moves everything up into the empty slots before it, in its order.</summary>
    public void CloseRanks()
    {
        // The next slot to fill, which never runs ahead of i. Items in slots 0, 2 and 5 end up in
        // 0, 1 and 2.
        uint next = 0;
        for (uint i = 0; i < collectionSize; i++)
        {
            if (this[i].item is not { } item) continue;
            if (i != next) MoveItem(item, i, this, next);
            next++;
        }
        NotifySorted();
    }

    // ---- How many slots ----

    public virtual bool Resize(uint newSize, bool force = false) =>
        newSize == collectionSize
        || (newSize > collectionSize ? AddSlots(newSize - collectionSize, true) : RemoveSlots(collectionSize - newSize, force, true));

    public virtual bool AddSlots(uint amount, bool fireEvents = true)
    {
        Log.Detail($"Adding {amount} slots to collection {collectionName}");
        // collectionSize grows with each slot added, so the old size is kept for the loop's end
        // and the event. Going from 6 by 3 gives indexes 6, 7 and 8, each equal to its place in
        // the list.
        uint before = collectionSize;
        for (uint i = before; i < before + amount; i++) slots.Add(new PlainSlot { index = i, itemCollection = this });
        isDirty = true;
        if (fireEvents) NotifyResized(before, collectionSize);
        return true;
    }

    /// <summary>
    /// Slots are cut from the end. With force the check is skipped, and items in the cut slots go
    /// with them without a removal event.
    /// </summary>
    public virtual bool RemoveSlots(uint amount, bool force = false, bool fireEvents = true)
    {
        if (!force && !CanRemoveSlots(amount)) return false;
        Log.Detail($"Removing {amount} slots from collection {collectionName}");
        uint before = collectionSize;
        // Matters only with force, as CanRemoveSlots already refuses more slots than there are.
        amount = Math.Min(amount, before);
        slots.RemoveRange((int)(before - amount), (int)amount);
        isDirty = true;
        if (fireEvents) NotifyResized(before, collectionSize);
        return true;
    }

    protected void RepaintBoth(uint slot, ItemCollectionBase other, uint otherSlot)
    {
        this[slot].Repaint();
        other[otherSlot].Repaint();
    }
}
