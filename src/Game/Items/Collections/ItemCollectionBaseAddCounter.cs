/*
 * Works out on copies of slots what adding or removing items would do; it writes to its own cells,
 * not to the collections' slots. LoadFrom comes first and builds the entries that the other
 * methods read and change. CountRoom counts what fits, Fits adds the collection's own rules, and
 * Place and GetBestCollectionForItem choose an entry by Fits. Put and Take keep a slot and the
 * cells its item covers in step. Changes add up from call to call unless StartTest and EndTest
 * enclose them.
 */
namespace Kestrin.Holdfast;

/// <summary>
/// Answers whether something would fit, on a copy of the slots that holds ids and amounts only. It stands for one
/// collection, or for all that the hero loots into.
/// </summary>
public sealed class ItemCollectionBaseAddCounter
{
    /// <summary>What a slot would hold; <paramref name="blockedBy"/> is the slot of a larger item that covers it.</summary>
    private record struct Cell(InventoryItemBase? item, uint amount, int blockedBy = -1)
    {
        public readonly bool IsFree => item is null && blockedBy < 0;
    }

    private sealed class CollectionPriority(ItemCollectionBase collection, int priority, Cell[] cells)
    {
        public ItemCollectionBase Collection => collection;
        public int Priority => priority;
        public Cell[] Cells = cells;
    }

    private readonly List<CollectionPriority> entries = [];
    /// <summary>
    /// A stack, because tests nest: CountRoom opens one of its own, even inside a caller's.
    /// </summary>
    private readonly Stack<Cell[][]> tests = [];

    public void LoadFrom(params ReadOnlySpan<(ItemCollectionBase Collection, int Priority)> collections)
    {
        entries.Clear();
        foreach (var (collection, priority) in collections)
        {
            var cells = new Cell[collection.collectionSize];
            var entry = new CollectionPriority(collection, priority, cells);
            // The fill is needed because a zeroed cell has blockedBy 0, which would read as
            // covered by slot 0 and so not free.
            Array.Fill(cells, new(null, 0));
            for (uint i = 0; i < cells.Length; i++)
                if (collection[i].item is { } item) Put(entry, i, item, item.currentStackSize);
            entries.Add(entry);
        }
    }

    /// <summary>Whatever is tried until <see cref="EndTest"/> is forgotten then.</summary>
    public void StartTest() => tests.Push([.. entries.Select(entry => (Cell[])entry.Cells.Clone())]);

    /// <summary>
    /// Restores by index, so the entries must be the same as at the matching StartTest. Without
    /// one, Pop throws.
    /// </summary>
    public void EndTest()
    {
        var before = tests.Pop();
        for (int i = 0; i < before.Length; i++) entries[i].Cells = before[i];
    }

    /// <summary>Whether the slot could take the item, as far as room goes: free cells within the grid.</summary>
    public bool HasRoom(ItemCollectionBase collection, uint slot, InventoryItemBase item) => HasRoom(Of(collection), slot, item);

    /// <summary>The slot is thought of as empty from now on.</summary>
    public void Release(ItemCollectionBase collection, uint slot)
    {
        if (Of(collection) is { } entry) Take(entry, slot);
    }

    /// <summary>How many units of an item fit into a collection, counted up to about the given number.</summary>
    public uint CountRoom(ItemCollectionBase collection, InventoryItemBase item, uint enough)
    {
        var entry = Of(collection);
        if (entry is null) return 0;
        // Counting fills empty slots with full stacks, so that cells under a large item aren't
        // counted twice; the test undoes that. The loop ends once the number is reached: with
        // stacks of 10 and 15 asked for, two empty slots give 20.
        StartTest();
        ulong total = 0;
        for (uint i = 0; i < entry.Cells.Length && total < enough; i++)
        {
            ref var cell = ref entry.Cells[i];
            // The inner Min gives an overfull stack room 0, where the unsigned subtraction would
            // wrap round to a huge number.
            if (cell.item?.ID == item.ID && collection.canStackItemsInCollection)
                total += Math.Min(item.maxStackSize - Math.Min(cell.amount, item.maxStackSize), 999999);
            else if (cell.IsFree && HasRoom(entry, i, item))
            {
                Put(entry, i, item, item.maxStackSize);
                total += item.maxStackSize;
            }
        }
        EndTest();
        return (uint)Math.Min(total, uint.MaxValue);
    }

    /// <summary>The first of the highest priority that holds the whole of it.</summary>
    public ItemCollectionBase? GetBestCollectionForItem(InventoryItemBase item, uint amount)
    {
        CollectionPriority? best = null;
        foreach (var entry in entries)
            if ((best is null || entry.Priority > best.Priority) && Fits(entry, item, amount)) best = entry;
        return best?.Collection;
    }

    /// <summary>Puts the rows in, largest first, each split into stacks.</summary>
    /// <returns>What found no room.</returns>
    public List<ItemAmountRow> TryAdd(IEnumerable<ItemAmountRow> rows)
    {
        var left = new List<ItemAmountRow>();
        foreach (var row in rows.OrderByDescending(row => row.amount))
        {
            // At least one, or a piece of 0 would leave rest unchanged for ever. 25 units in
            // stacks of 10 go as 10, 10 and 5, each perhaps into another collection; if the last
            // fails, the row comes back with 5 and the other 20 stay placed.
            uint rest = row.amount, most = Math.Max(1, row.item.maxStackSize);
            while (rest > 0)
            {
                uint piece = Math.Min(rest, most);
                if (!Place(row.item, piece)) break;
                rest -= piece;
            }
            if (rest > 0) left.Add(row with { amount = rest });
        }
        return left;
    }

    /// <summary>Takes the rows out, smallest stacks first.</summary>
    public bool TryRemoveItems(IEnumerable<ItemAmountRow> rows)
    {
        foreach (var row in rows)
        {
            uint rest = row.amount;
            var stacks = from entry in entries from i in Enumerable.Range(0, entry.Cells.Length)
                         where entry.Cells[i].item?.ID == row.item.ID
                         orderby entry.Cells[i].amount
                         select (entry, i);
            // The list is fixed before amounts change. From stacks of 2, 5 and 9, a row of 6
            // empties the first and takes 4 of the second, leaving 1 and 9.
            foreach (var (entry, i) in stacks.ToArray())
            {
                uint taken = Math.Min(rest, entry.Cells[i].amount);
                rest -= taken;
                if (taken == entry.Cells[i].amount) Take(entry, (uint)i);
                else entry.Cells[i].amount -= taken;
                if (rest == 0) break;
            }
            // What was taken so far stays taken, also for earlier rows; a caller that only asks
            // needs a test around the call.
            if (rest > 0) return false;
        }
        return true;
    }

    private bool Place(InventoryItemBase item, uint amount)
    {
        CollectionPriority? best = null;
        foreach (var entry in entries)
            if ((best is null || entry.Priority > best.Priority) && Fits(entry, item, amount)) best = entry;
        if (best is null) return false;
        // Started stacks are filled before empty slots are used: 7 units beside a stack of 8 out
        // of 10 put 2 there and 5 in a new slot.
        for (int i = 0; i < best.Cells.Length && amount > 0; i++)
        {
            ref var cell = ref best.Cells[i];
            if (cell.item?.ID != item.ID || cell.amount >= item.maxStackSize || !best.Collection.canStackItemsInCollection) continue;
            uint room = Math.Min(amount, item.maxStackSize - cell.amount);
            cell.amount += room;
            amount -= room;
        }
        for (uint i = 0; i < best.Cells.Length && amount > 0; i++)
        {
            if (!best.Cells[i].IsFree || !HasRoom(best, i, item)) continue;
            uint piece = Math.Min(amount, Math.Max(1, item.maxStackSize));
            Put(best, i, item, piece);
            amount -= piece;
        }
        return true;
    }

    private bool Fits(CollectionPriority entry, InventoryItemBase item, uint amount) =>
        entry.Collection.Accepts(item) && Math.Min(CountRoom(entry.Collection, item, amount), entry.Collection.RoomByWeight(item)) >= amount;

    private CollectionPriority? Of(ItemCollectionBase collection) => entries.Find(entry => ReferenceEquals(entry.Collection, collection));

    private static bool HasRoom(CollectionPriority? entry, uint slot, InventoryItemBase item)
    {
        if (entry is null || slot >= entry.Cells.Length) return false;
        var collection = entry.Collection;
        if (collection.ignoreItemLayoutSizes) return true;
        // An item that stands in the slot itself isn't looked at, here or through Covered;
        // CountRoom and Place ask IsFree beforehand.
        if (entry.Cells[slot].blockedBy >= 0) return false;
        // With 5 columns, slot 8 is row 1, column 3: an item 2 wide just fits, one 3 wide would
        // run on into the next row.
        uint columns = collection.colsCount, row = slot / columns, column = slot % columns;
        if (row + item.layoutSizeRows > collection.rowsCount || column + item.layoutSizeCols > columns) return false;
        foreach (uint cell in Covered(collection, slot, item))
            if (cell >= entry.Cells.Length || !entry.Cells[cell].IsFree) return false;
        return true;
    }

    private static void Put(CollectionPriority entry, uint slot, InventoryItemBase item, uint amount)
    {
        // Nothing is checked here, so CountRoom and Place ask HasRoom first; LoadFrom copies what
        // is there.
        entry.Cells[slot] = new(item, amount);
        if (entry.Collection.ignoreItemLayoutSizes) return;
        foreach (uint cell in Covered(entry.Collection, slot, item))
            if (cell < entry.Cells.Length) entry.Cells[cell].blockedBy = (int)slot;
    }

    private static void Take(CollectionPriority entry, uint slot)
    {
        entry.Cells[slot] = new(null, 0);
        for (int i = 0; i < entry.Cells.Length; i++)
            if (entry.Cells[i].blockedBy == (int)slot) entry.Cells[i].blockedBy = -1;
    }

    /// <summary>The further cells under an item that is larger than one.</summary>
    private static IEnumerable<uint> Covered(ItemCollectionBase collection, uint slot, InventoryItemBase item)
    {
        // With 5 columns, an item of 2 by 2 in slot 6 covers 7, 11 and 12; the slot itself is left
        // out.
        for (uint r = 0; r < item.layoutSizeRows; r++)
            for (uint c = 0; c < item.layoutSizeCols; c++)
                if (r + c > 0) yield return slot + c + r * collection.colsCount;
    }
}
