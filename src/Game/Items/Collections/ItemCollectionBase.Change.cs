/*
 * Moves items into and out of a collection's slots and tells listeners. AddItem is the core: it
 * merges through Stack, then tries empty slots through SetItem, which checks, places and puts the
 * object away through Store. AddItems and RemoveItemsThenAdd check beforehand that everything
 * fits, while AddItemAndRemove clears the old slot afterwards. Merging can destroy the piece that
 * was handed in, so callers must read what they need from it first.
 */
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Adding and taking.</summary>
public partial class ItemCollectionBase
{
    /// <summary>
    /// False doesn't mean that nothing happened. With one stack of 7, a size of 10 and 25 handed
    /// in, Stack takes 3; if no slot accepts the other 22, the event tells of 3 and the result is
    /// still false.
    /// </summary>
    public virtual bool AddItem(InventoryItemBase? item, List<InventoryItemBase>? storedItems = null, bool repaint = true, bool fireEvents = true)
    {
        if (item == null) return false;
        _ = Counter;
        using var guard = new CollectionAvoidRebuildLock(this);
        // Comes before the check of canPutItemsInCollection, so a closed collection doesn't stop
        // such an item, and neither storedItems nor the added event hears of it here.
        if (item is IPicksItselfUp currency) return currency.PickupItem();
        if (!canPutItemsInCollection)
        {
            Log.Detail("Tried to put item in collection, but setting - canPutItemsInCollection is false.");
            return false;
        }
        bool isDefinition = !item.IsInstanceObject();
        // Merging changes and may destroy the stack, which must not happen to the definition
        // itself, so a piece is made of it.
        if (isDefinition) item = ItemPieces.Of(item, item.currentStackSize);
        // Read now, because laying the item into a slot overwrites its collection.
        bool cameFromCollection = item.itemCollection != null;
        var added = new List<InventoryItemBase>();
        uint before = item.currentStackSize;
        if (canStackItemsInCollection && Stack(item, added)) return Tell(before);

        for (uint i = 0; i < collectionSize; i++)
        {
            if (this[i].item is not null || !SetItem(i, item)) continue;
            added.Add(item);
            return Tell(item.currentStackSize);
        }

        // What found room has left the stack that was handed in, so that nobody gives it twice.
        SayWhyFull(item);
        if (added.Count > 0) Tell(before - item.currentStackSize);
        if (isDefinition) item.Object.Destroy();
        return false;

        bool Tell(uint count)
        {
            isDirty = true;
            storedItems?.AddRange(added);
            if (fireEvents) NotifyItemAdded(added, count, cameFromCollection);
            // Listeners have run by now and may have moved a piece elsewhere, where its index
            // would point at an unrelated slot here.
            if (repaint) foreach (var one in added) if (one.itemCollection == this) this[one.index].Repaint();
            return true;
        }
    }

    /// <summary>Puts a stack on those that are there.</summary>
    /// <returns>Whether nothing is left of it.</returns>
    private bool Stack(InventoryItemBase item, List<InventoryItemBase> added)
    {
        foreach (var slot in slots)
        {
            // Without the last test a stack already lying here could be doubled and then
            // destroyed.
            if (slot.item is not { } own || !own.Equals(item, false) || ReferenceEquals(own, item)) continue;
            if (own.currentStackSize + item.currentStackSize <= own.maxStackSize)
            {
                own.currentStackSize += item.currentStackSize;
                added.Add(own);
                isDirty = true;
                item.Object.Destroy();
                return true;
            }
            // Only more than a stack is shared out; a stack within its size looks for a slot of its own.
            if (item.currentStackSize <= item.maxStackSize || own.currentStackSize >= own.maxStackSize) continue;
            // With a size of 10, a stack of 7 takes 3 from 12; the remaining 9 then count as a
            // normal stack, which only joins one that has room for it whole.
            item.currentStackSize -= own.maxStackSize - own.currentStackSize;
            own.currentStackSize = own.maxStackSize;
            added.Add(own);
            isDirty = true;
        }
        return false;
    }

    /// <summary>Fills up equal stacks with as much of it as they take. A stack that is used up by it is destroyed.</summary>
    public void TopUp(InventoryItemBase item, List<InventoryItemBase>? storedItems = null, bool fireEvents = true)
    {
        if (!canStackItemsInCollection || !Accepts(item)) return;
        foreach (var own in FindAll(item.ID))
        {
            // The inner Min keeps an oversized stack from wrapping the unsigned subtraction: 12 of
            // 10 gives 10 - 10 = 0, not a huge number.
            uint part = Math.Min(Math.Min(item.currentStackSize, own.maxStackSize - Math.Min(own.currentStackSize, own.maxStackSize)),
                RoomByWeight(item));
            if (part == 0 || ReferenceEquals(own, item)) continue;
            own.currentStackSize += part;
            item.currentStackSize -= part;
            storedItems?.Add(own);
            isDirty = true;
            if (fireEvents) NotifyItemAdded(own, part, false);
            this[own.index].Repaint();
        }
        if (item.currentStackSize == 0) item.Object.Destroy();
    }

    private void SayWhyFull(InventoryItemBase item)
    {
        bool isTooHeavy = restrictByWeight && item.weight * item.currentStackSize + GetWeight() > restrictMaxWeight;
        if (isTooHeavy) InventoryManager.langDatabase.collectionExceedingMaxWeight.Show(item.nameLocalize, item.description, collectionName);
        else InventoryManager.SayFull(item);
    }

    /// <summary>All or none.</summary>
    public virtual bool AddItems(
        IReadOnlyList<InventoryItemBase> items, List<InventoryItemBase>? storedItems = null, bool repaint = true, bool fireEvents = true)
    {
        // The promise rests on this check: the results of the single additions below are not
        // looked at.
        if (!CanAddItems(items)) return false;

        // The room that was counted may lie in begun stacks, which a piece doesn't fill up by itself.
        bool isTight = GetEmptySlotsCount() < items.Count;
        foreach (var given in items)
        {
            var item = given;
            if (isTight && item is not IPicksItselfUp)
            {
                if (!item.IsInstanceObject()) item = ItemPieces.Of(item, item.currentStackSize);
                TopUp(item, storedItems, fireEvents);
            }
            if (item != null) AddItem(item, storedItems, repaint, fireEvents);
        }
        return true;
    }

    /// <summary>The item leaves the collection it was in.</summary>
    public virtual bool AddItemAndRemove(
        InventoryItemBase item, List<InventoryItemBase>? storedItems = null, bool repaint = true, bool fireEvents = true)
    {
        // Noted before AddItem, which gives the item a new place and may shrink or destroy it; the
        // old collection must still be told the old slot and the full amount.
        var from = item.itemCollection;
        var slot = item.index;
        var id = item.ID;
        var amount = item.currentStackSize;
        if (!AddItem(item, storedItems, repaint, fireEvents)) return false;
        if (from == null) return true;
        from[slot].item = null;
        from.NotifyItemRemoved(item, id, slot, amount);
        from[slot].Repaint();
        return true;
    }

    /// <summary>An exchange: it happens whole or not at all.</summary>
    public bool RemoveItemsThenAdd(IReadOnlyList<InventoryItemBase> itemsToAdd, params IReadOnlyList<ItemAmountRow> itemsToRemoveFirst)
    {
        // The trial removes first, so that the slots this frees count as room for what comes in.
        // It must end before anything real is moved, and also when it fails.
        var trial = Counter;
        trial.StartTest();
        bool fits = trial.TryRemoveItems(itemsToRemoveFirst) && trial.TryAdd(itemsToAdd.Select(ItemAmountRow.Whole)).Count == 0;
        trial.EndTest();
        if (!fits) return false;
        foreach (var row in itemsToRemoveFirst) RemoveItem(row.item.ID, row.amount);
        return AddItems(itemsToAdd);
    }

    /// <summary>Smallest stacks first.</summary>
    /// <returns>How many were there to take.</returns>
    public virtual uint RemoveItem(uint itemID, uint amount)
    {
        // Of stacks of 2, 5 and 9, taking 6 destroys the 2 and leaves 1 of the 5. Asked for more
        // than there is, it takes all and returns the smaller number.
        uint removed = 0;
        foreach (var item in GetStacksSmallestToLargest(itemID))
        {
            if (removed == amount) break;
            if (item.currentStackSize + removed > amount)
            {
                item.currentStackSize -= amount - removed;
                isDirty = true;
                this[item.index].Repaint();
                return amount;
            }
            removed += item.currentStackSize;
            RemoveItem(item);
            item.Object.Destroy();
        }
        return removed;
    }

    /// <summary>The item itself lives on.</summary>
    public virtual void RemoveItem(InventoryItemBase item)
    {
        // The item must lie in this collection, as its index alone chooses the slot.
        uint slot = item.index;
        this[slot].item = null;
        NotifyItemRemoved(item, item.ID, slot, item.currentStackSize);
        this[slot].Repaint();
    }

    /// <summary>
    /// Fills one slot, or empties it with null, without merging. It raises only OnSetItem; telling
    /// of an addition is left to callers such as AddItem. A refusal changes nothing.
    /// </summary>
    public virtual bool SetItem(uint slot, InventoryItemBase? item)
    {
        if (!CanSetItem(slot, item)) return false;
        this[slot].item = item;
        isDirty = true;
        if (item != null) Store(item);
        OnSetItem?.Invoke(slot, item);
        return true;
    }

    public bool SetItem(uint slot, InventoryItemBase? item, bool repaint)
    {
        bool isSet = SetItem(slot, item);
        if (repaint && slot < collectionSize) this[slot].Repaint();
        return isSet;
    }

    /// <summary>
    /// Resizes to the length of the list and replaces slot by slot, null leaving a gap. CanSetItem
    /// isn't asked, and an item that stays in its slot is told as added again.
    /// </summary>
    public virtual void SetItems(IReadOnlyList<InventoryItemBase?> items, bool setParent = true, bool repaint = true)
    {
        Resize((uint)items.Count, true);
        for (uint i = 0; i < items.Count; i++)
        {
            var old = this[i].item;
            var item = items[(int)i];
            if (old != null && old != item)
            {
                this[i].item = null;
                NotifyItemRemoved(old, old.ID, i, old.currentStackSize);
            }
            this[i].item = item;
            if (item != null)
            {
                if (setParent) Store(item);
                NotifyItemAdded(item, item.currentStackSize, false);
            }
            if (repaint) this[i].Repaint();
        }
        isDirty = true;
    }

    /// <summary>
    /// Empties the slots but destroys no item. With fireEvents off, BoxUI can change boxes without
    /// the items being told as taken.
    /// </summary>
    public void Clear(bool fireEvents = true)
    {
        for (uint i = 0; i < collectionSize; i++)
        {
            if (this[i].item is not { } item) continue;
            this[i].item = null;
            if (fireEvents) NotifyItemRemoved(item, item.ID, i, item.currentStackSize);
            this[i].Repaint();
        }
        isDirty = true;
        currenciesGroup = new(true);
        if (fireEvents) foreach (var decorator in currenciesGroup.lookups) CurrencyChanged(0, decorator);
    }

    /// <summary>Items lie, switched off, below the object that keeps those of this collection.</summary>
    private void Store(InventoryItemBase item)
    {
        item.Object.SetActive(false);
        item.Object.SetParent(ItemStorage.For(collectionName), keepPlace: false);
        InventoryUtility.ResetTransform(item.Object);
    }
}

/// <summary>An item that never lies in a slot: taking it is its own affair.</summary>
public interface IPicksItselfUp
{
    /// <summary>
    /// AddItem passes this result on as its own.
    /// </summary>
    bool PickupItem();
}
