/*
 * Answers whether items fit, without moving anything. Slot space comes from Counter, a copy of the
 * slots on which additions and removals can be tried out, while weight is summed afresh from the
 * items held. CanSetItem judges one item for one slot, CanAddItemCount gives a number of units for
 * the whole collection, and CanAddItems tries several rows at once. Each StartTest needs its
 * EndTest, or later questions would be answered from the trial state.
 */
namespace Kestrin.Holdfast;

/// <summary>What fits, and why something doesn't.</summary>
public partial class ItemCollectionBase
{
    public virtual bool VerifyFilters(InventoryItemBase item) => filters.IsItemAbidingFilters(item);
    /// <summary>
    /// With no conditions in the list, every item passes.
    /// </summary>
    public virtual bool VerifyCustomConditionals(InventoryItemBase item) => canAddItemToCollectionConditionals.TrueForAll(isFine => isFine(item));

    /// <summary>Whether the collection would take such an item at all, had it room.</summary>
    internal bool Accepts(InventoryItemBase item) =>
        canPutItemsInCollection && !useReferences && VerifyFilters(item) && VerifyCustomConditionals(item);

    /// <summary>
    /// With a limit of 100, 70 carried and a weight of 4 each, 7.5 is floored to 7. A collection
    /// already over its limit gives 0 instead of a negative number, and without a weight rule the
    /// answer is 99999.
    /// </summary>
    internal uint RoomByWeight(InventoryItemBase item) =>
        restrictByWeight && item.weight > 0 ? (uint)Math.Max(0, MathF.Floor((restrictMaxWeight - GetWeight()) / item.weight)) : 99999;

    /// <summary>That slot is a place for such an item, whatever lies in it now.</summary>
    public virtual bool CanHold(uint slot, InventoryItemBase item) => slot < collectionSize && canPutItemsInCollection && VerifyFilters(item);

    public virtual bool CanSetItem(uint slot, InventoryItemBase? item)
    {
        // Clearing a slot needs no room, which lets SwapSlots ask about an empty side too.
        if (item == null) return true;
        if (slot >= collectionSize || !Counter.HasRoom(this, slot, item) || !canPutItemsInCollection) return false;
        // The whole stack is weighed: 90 carried plus 3 units of 4 makes 102 and fails a limit of
        // 100.
        if (restrictByWeight && GetWeight() + item.weight * item.currentStackSize > restrictMaxWeight)
        {
            Log.Detail("Can't add item to collection, adding item would exceed max weight");
            return false;
        }
        if (VerifyFilters(item)) return true;
        Log.Detail($"Can't add item to collection, restriction filter does not allow: #{item.ID} {item.GetType().Name}");
        return false;
    }

    public virtual uint CanAddItemCount(InventoryItemBase item, uint earlyBailAmount = uint.MaxValue)
    {
        if (!canPutItemsInCollection) Log.Detail("Can't put item in this collection - " + collectionName);
        return Accepts(item) ? Math.Min(Counter.CountRoom(this, item, earlyBailAmount), RoomByWeight(item)) : 0;
    }

    /// <summary>
    /// Passes its own stack size as the bail amount, since room beyond that does not change the
    /// answer.
    /// </summary>
    public virtual bool CanAddItem(InventoryItemBase item) => CanAddItemCount(item, item.currentStackSize) >= item.currentStackSize;

    /// <summary>All of them together.</summary>
    public bool CanAddItems(IEnumerable<ItemAmountRow> rows)
    {
        var trial = Counter;
        trial.StartTest();
        // The rows share one trial, so two items that would each fit the last free slot fail
        // together. An empty result means that nothing was left over.
        bool fits = trial.TryAdd(rows).Count == 0;
        trial.EndTest();
        return fits;
    }

    public bool CanAddItems(IEnumerable<InventoryItemBase> items) => CanAddItems(items.Select(ItemAmountRow.Whole));

    public bool CanRemoveItems(IEnumerable<ItemAmountRow> rows)
    {
        var trial = Counter;
        trial.StartTest();
        bool has = trial.TryRemoveItems(rows);
        trial.EndTest();
        return has;
    }

    public bool CanRemoveItems(IEnumerable<InventoryItemBase> items) => CanRemoveItems(items.Select(ItemAmountRow.Whole));

    /// <summary>-1 when there is none.</summary>
    public virtual int FindFirstEmptySlot(InventoryItemBase? item = null)
    {
        // Without an item, the first empty slot will do; with one, the slot must also accept the
        // whole stack.
        for (uint i = 0; i < collectionSize; i++)
            if (this[i].item is null && CanSetItem(i, item)) return (int)i;
        return -1;
    }

    /// <summary>The last slots hold nothing, and nothing reaches into them.</summary>
    public virtual bool CanRemoveSlots(uint amount)
    {
        // Also keeps the unsigned subtraction below from wrapping, as 5 - 8 would.
        if (amount > collectionSize) return false;
        for (uint i = collectionSize - amount; i < collectionSize; i++)
            if (this[i].item is not null || !ignoreItemLayoutSizes && IsCovered(i)) return false;
        return true;
    }

    private bool IsCovered(uint slot)
    {
        foreach (var item in Held)
        {
            // A slot left of or above the item wraps to a huge number, so one comparison covers
            // both sides. With 6 columns and a 2 by 2 item at index 8, slot 15 gives 1 and 1 and
            // is covered; slot 13 lies one column to the left, wraps and is not.
            uint right = slot % colsCount - item.index % colsCount, down = slot / colsCount - item.index / colsCount;
            if (right < item.layoutSizeCols && down < item.layoutSizeRows) return true;
        }
        return false;
    }
}
