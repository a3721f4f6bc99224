/*
 * Announces changes to listeners and does the bookkeeping that belongs to them. The movers call
 * these methods after changing slots or stacks; most set isDirty first, then raise the specific
 * event, then Changed. The flag comes first so that a listener asking for room gets a reloaded
 * counter. Using and dropping go further and empty the slot themselves. Moves between two slots go
 * through TellBoth, so that both collections hear of them.
 */
namespace Kestrin.Holdfast;

/// <summary>The events of a collection. Listeners may add and remove items themselves.</summary>
public partial class ItemCollectionBase
{
    public event Action<IReadOnlyList<InventoryItemBase>, uint, bool>? OnAddedItem;
    public event Action<InventoryItemBase, uint, uint, uint>? OnRemovedItem, OnUsedItem, OnUsedReference;
    public event Action<InventoryItemBase, uint, SceneObject?>? OnDroppedItem;
    public event Action<InventoryItemBase?, uint>? OnRemovedReference;
    public event Action<ItemCollectionBase, uint, ItemCollectionBase, uint, uint>? OnUnstackedItem;
    public event Action<uint, InventoryItemBase?>? OnSetItem;
    public event Action<ItemCollectionBase, uint, ItemCollectionBase, uint>? OnMergedSlots, OnSwappedItems;
    public event Action<uint, uint>? OnResized;
    public event Action? OnSorted;
    public event Action<float, CurrencyDecorator>? OnCurrencyChanged;

    /// <summary>The slots have changed in some way; a view arranges them anew.</summary>
    public event Action? Changed;

    /// <summary>True when the collection takes over what using an item means.</summary>
    public virtual bool OverrideUseMethod(InventoryItemBase item) => false;

    public virtual List<ItemUsability> GetExtraItemUsabilities(List<ItemUsability> usabilities) => usabilities;

    public virtual void NotifyItemAdded(IReadOnlyList<InventoryItemBase> items, uint amount, bool cameFromCollection)
    {
        isDirty = true;
        OnAddedItem?.Invoke(items, amount, cameFromCollection);
        Changed?.Invoke();
    }

    /// <summary>
    /// Wraps the item in a list and passes it on, so an override of the list version sees single
    /// items too.
    /// </summary>
    public void NotifyItemAdded(InventoryItemBase item, uint amount, bool cameFromCollection) => NotifyItemAdded([item], amount, cameFromCollection);

    public virtual void NotifyItemRemoved(InventoryItemBase item, uint itemID, uint slot, uint amount)
    {
        isDirty = true;
        OnRemovedItem?.Invoke(item, itemID, slot, amount);
        Changed?.Invoke();
    }

    /// <summary>
    /// The caller must have lowered the stack already; a size of zero here means the item is used
    /// up and leaves its slot.
    /// </summary>
    public void NotifyItemUsed(InventoryItemBase item, uint itemID, uint slot, uint amount)
    {
        isDirty = true;
        // Remembered now because listeners run in between and may change the stack before the last
        // step reads it.
        bool isUsedUp = item.currentStackSize == 0;
        if (isUsedUp)
        {
            this[slot].item = null;
            NotifyItemRemoved(item, itemID, slot, amount);
        }
        OnUsedItem?.Invoke(item, itemID, slot, amount);
        this[slot].Repaint();
        Changed?.Invoke();
        // Destroyed last, since the removal and use events both still hand the item out.
        if (isUsedUp) item.Object.Destroy();
    }

    public void NotifyItemDropped(InventoryItemBase item, uint itemID, uint amount, SceneObject? droppedObj)
    {
        isDirty = true;
        // Read before the fields are reset below, as the slot is known only from the item.
        uint slot = item.index;
        if (useReferences) OnRemovedReference?.Invoke(this[slot].item, slot);
        else
        {
            // Listeners to the drop still find the item in its slot, while those to the removal
            // find the slot empty.
            OnDroppedItem?.Invoke(item, slot, droppedObj);
            this[slot].item = null;
            this[slot].Repaint();
            NotifyItemRemoved(item, itemID, slot, amount);
            // The item forgets its place only after the events, so listeners can still ask it
            // where it lay.
            item.itemCollection = null;
            item.index = 0;
        }
        Changed?.Invoke();
    }

    /// <summary>
    /// Leaves isDirty alone, because using the actual item changes no slot of this collection.
    /// </summary>
    public void NotifyReferenceUsed(InventoryItemBase actualItem, uint itemID, uint referenceSlot, uint amountUsed)
    {
        OnUsedReference?.Invoke(actualItem, itemID, referenceSlot, amountUsed);
        Changed?.Invoke();
    }

    public void NotifyUnstackedItem(uint startSlot, ItemCollectionBase toCollection, uint endSlot, uint amount) =>
        TellBoth(toCollection, to => to.OnUnstackedItem?.Invoke(this, startSlot, toCollection, endSlot, amount));

    public void NotifyMergedSlots(uint fromSlot, ItemCollectionBase toCollection, uint toSlot) =>
        TellBoth(toCollection, to => to.OnMergedSlots?.Invoke(this, fromSlot, toCollection, toSlot));

    public void NotifyItemSwapped(uint fromSlot, ItemCollectionBase toCollection, uint toSlot) =>
        TellBoth(toCollection, to => to.OnSwappedItems?.Invoke(this, fromSlot, toCollection, toSlot));

    public void NotifyResized(uint oldSize, uint newSize)
    {
        isDirty = true;
        OnResized?.Invoke(oldSize, newSize);
        Changed?.Invoke();
    }

    public void NotifySorted()
    {
        isDirty = true;
        OnSorted?.Invoke();
        Changed?.Invoke();
    }

    /// <summary>
    /// Attached to each decorator by the currenciesGroup setter, which also detaches it from the
    /// money being replaced. It does not raise Changed, so a view of money must listen to
    /// OnCurrencyChanged.
    /// </summary>
    private void CurrencyChanged(float before, CurrencyDecorator decorator) => OnCurrencyChanged?.Invoke(before, decorator);

    private void TellBoth(ItemCollectionBase other, Action<ItemCollectionBase> word)
    {
        // Within one collection the list holds it once, so its listeners are not told twice.
        // Otherwise this one is told first, and both get the same arguments, seen from the source.
        foreach (var one in other == this ? [this] : new[] { this, other })
        {
            one.isDirty = true;
            word(one);
            one.Changed?.Invoke();
        }
    }
}
