using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Adding, taking, counting and finding.</summary>
public sealed partial class InventoryManager
{
    private static IEnumerable<ItemCollectionBase> Everywhere(bool checkBank) =>
        checkBank ? GetLootToCollections().Concat(GetBankCollections()) : GetLootToCollections();

    /// <summary>The first of the highest priority that can hold the whole of it.</summary>
    public static ItemCollectionBase? GetBestLootCollectionForItem(InventoryItemBase item, bool rebuildCounter = true)
    {
        if (rebuildCounter) RebuildCounter();
        return places.Value.Counter.GetBestCollectionForItem(item, item.currentStackSize);
    }

    /// <summary>
    /// All of it goes into one collection, in stacks. If that comes to an end midway, what was placed has left the stack that was handed in.
    /// </summary>
    /// <param name="storedItems">Gets the stacks that hold it now.</param>
    public static bool AddItem(InventoryItemBase? item, List<InventoryItemBase>? storedItems = null)
    {
        if (item == null) return false;
        if (item is IPicksItselfUp money) return money.PickupItem();
        if (GetBestLootCollectionForItem(item) is not { } best)
        {
            SayFull(item);
            return false;
        }
        if (!item.IsInstanceObject())
        {
            var own = ItemPieces.Of(item, item.currentStackSize);
            if (AddInStacks(best, own, storedItems)) return true;
            own.Object.Destroy();
            return false;
        }
        return AddInStacks(best, item, storedItems);
    }

    public static bool AddItem(ItemName name) => AddItem(ItemManager.database[name]);

    /// <summary>All or none.</summary>
    public static bool AddItems(IReadOnlyList<InventoryItemBase> items, List<InventoryItemBase>? storedItems = null)
    {
        if (!CanAddItems(items)) return false;
        foreach (var item in items) Place(item, storedItems);
        return true;
    }

    /// <summary>The item leaves the collection it was in.</summary>
    public static bool AddItemAndRemove(InventoryItemBase item, List<InventoryItemBase>? storedItems = null)
    {
        var from = item.itemCollection;
        var slot = item.index;
        var id = item.ID;
        var amount = item.currentStackSize;
        bool isAdded = AddItem(item, storedItems);
        if (from == null) return isAdded;
        if (isAdded)
        {
            from[slot].item = null;
            from.NotifyItemRemoved(item, id, slot, amount);
        }
        from[slot].Repaint();
        return isAdded;
    }

    public static bool CanAddItem(InventoryItemBase item) => CanAddItems([item]);
    public static bool CanAddItem(ItemAmountRow row) => CanAddItems([row]);
    public static bool CanAddItems(IEnumerable<InventoryItemBase> items, bool rebuildCounter = true) =>
        CanAddItems(items.Select(ItemAmountRow.Whole), rebuildCounter);

    /// <summary>
    /// All of them together, spread over all bags. <see cref="AddItem(InventoryItemBase, List{InventoryItemBase})"/> may refuse what only fits
    /// when spread.
    /// </summary>
    public static bool CanAddItems(IEnumerable<ItemAmountRow> rows, bool rebuildCounter = true) =>
        Try(trial => trial.TryAdd(rows.Where(row => row.item is not IPicksItselfUp)).Count == 0, rebuildCounter);

    /// <summary>How many of the rows would be left over, once what he gives has left the bag, as far as it lies in there.</summary>
    public static int CountLeftOver(IEnumerable<ItemAmountRow> taken, IEnumerable<ItemAmountRow> given)
    {
        int left = 0;
        Try(trial =>
        {
            foreach (var row in given) trial.TryRemoveItems([row]);
            return (left = trial.TryAdd(taken.Where(static row => row.item is not IPicksItselfUp)).Count) == 0;
        });
        return left;
    }

    /// <summary>A quick look for an empty slot or a stack with room.</summary>
    public static bool CanAddItemLight(InventoryItemBase item) => GetCountEmptySlotsInventory() > 0 || CanJoinStack(item);

    /// <summary>As quick: it takes no slot of its own.</summary>
    public static bool CanJoinStack(InventoryItemBase item)
    {
        foreach (var (collection, _) in places.Value.LootTo)
            for (uint i = 0; collection != null && i < collection.collectionSize; i++)
                if (collection[i].item is { } own && own.ID == item.ID && own.currentStackSize < own.maxStackSize) return true;
        return false;
    }

    /// <summary>Banks are emptied first.</summary>
    /// <returns>How many there were to take.</returns>
    public static uint RemoveItem(uint itemID, uint amount, bool checkBank = false)
    {
        uint left = amount;
        foreach (var collection in (checkBank ? GetBankCollections().Concat(GetLootToCollections()) : GetLootToCollections()).ToArray())
            if (left > 0) left -= collection.RemoveItem(itemID, left);
        return amount - left;
    }

    public static uint RemoveItem(ItemName name, uint amount, bool checkBank = false) => RemoveItem((uint)name, amount, checkBank);

    public static bool CanRemoveItems(IEnumerable<ItemAmountRow> rows) => Try(trial => trial.TryRemoveItems(rows));
    public static bool CanRemoveItems(IEnumerable<InventoryItemBase> items) => CanRemoveItems(items.Select(ItemAmountRow.Whole));

    public static bool CanRemoveItemsThenAdd(IEnumerable<InventoryItemBase> itemsToAdd, params IReadOnlyList<ItemAmountRow> itemsToRemoveFirst) =>
        CanRemoveItems(itemsToRemoveFirst) && HasRoomFor(itemsToAdd.Select(ItemAmountRow.Whole), itemsToRemoveFirst);

    /// <summary>Whether the bag can take the one once the other has left it.</summary>
    public static bool HasRoomFor(IEnumerable<ItemAmountRow> taken, IEnumerable<ItemAmountRow> given) => CountLeftOver(taken, given) == 0;

    /// <summary>An exchange: it happens whole or not at all.</summary>
    public static bool RemoveItemsThenAdd(IReadOnlyList<InventoryItemBase> itemsToAdd, params IReadOnlyList<ItemAmountRow> itemsToRemoveFirst)
    {
        if (!CanRemoveItemsThenAdd(itemsToAdd, itemsToRemoveFirst)) return false;
        foreach (var row in itemsToRemoveFirst) RemoveItem(row.item.ID, row.amount);
        foreach (var item in itemsToAdd) Place(item, null);
        return true;
    }

    public static uint GetItemCount(uint itemID, bool checkBank = false)
    {
        uint count = 0;
        foreach (var (bag, _) in places.Value.LootTo) if (bag != null) count += bag.GetItemCount(itemID);
        foreach (var bank in places.Value.Banks) if (checkBank && bank != null) count += bank.GetItemCount(itemID);
        return count;
    }

    public static uint GetItemCount(ItemName name, bool checkBank = false) => GetItemCount((uint)name, checkBank);
    public static uint GetItemCountLike(InventoryItemBase item, bool checkBank = false) => GetItemCount(item.ID, checkBank);

    public static InventoryItemBase? Find(uint itemID, bool checkBank = false) => FindAll(itemID, checkBank).FirstOrDefault();
    public static IEnumerable<InventoryItemBase> FindAll(uint itemID, bool checkBank = false) =>
        Everywhere(checkBank).SelectMany(collection => collection.FindAll(itemID));
    public static InventoryItemBase? FindLike(InventoryItemBase item, bool checkBank = false) => Find(item.ID, checkBank);
    public static IEnumerable<InventoryItemBase> FindAllLike(InventoryItemBase item, bool checkBank = false) => FindAll(item.ID, checkBank);

    // ---- All that the hero carries ----

    public static InventoryItemBase[] GetItemInventory() => [.. GetLootToCollections().SelectMany(collection => collection.Held)];
    public static int GetCountSlotsInventory() => GetLootToCollections().Sum(collection => (int)collection.collectionSize);
    public static int GetCountFillSlotsInventory() => GetCountSlotsInventory() - GetCountEmptySlotsInventory();

    /// <summary>Cheap enough for every frame.</summary>
    public static int GetCountEmptySlotsInventory()
    {
        uint count = 0;
        foreach (var (collection, _) in places.Value.LootTo) if (collection != null) count += collection.GetEmptySlotsCount();
        return (int)count;
    }

    /// <summary>As cheap.</summary>
    public static bool IsInventoryEmpty
    {
        get
        {
            foreach (var (collection, _) in places.Value.LootTo) if (collection.OrNone() is { isEmpty: false }) return false;
            return true;
        }
    }

    /// <summary>As cheap.</summary>
    public static InventoryItemBase? FindItemInventory(uint itemID)
    {
        foreach (var (collection, _) in places.Value.LootTo)
            if (collection.OrNone()?.Find(itemID) is { } found) return found;
        return null;
    }

    public static InventoryItemBase? FindItemInventory(ItemName name) => FindItemInventory((uint)name);
    public static InventoryItemBase? FindItemInventory(params uint[] ids) => Array.Find(GetItemInventory(), item => ids.Contains(item.ID));
    public static InventoryItemBase? FindItemInventory(params ItemName[] names) =>
        Array.Find(GetItemInventory(), item => names.Contains((ItemName)item.ID));

    public static void RemoveAllItemsInventory()
    {
        foreach (var item in GetItemInventory()) Lose(item);
    }

    /// <summary>Picks up what lies in the world.</summary>
    public static void TakeItem(SceneObject? thing) => thing.OrNone()?.Get<TriggerBase>()?.Use();

    /// <summary>Names what stays behind, until the player has made room. Whoever stands before it is told where he does that.</summary>
    internal static void SayFull(params InventoryItemBase[] items)
    {
        int free = GetCountEmptySlotsInventory();
        string why = InventoryLangDatabase.InventoriesAreFull;
        if (InterfaceSystem.Current.Focus.TopWindow == null)
            why += " " + Translations.Fill(Translations.Format("Inventory/RoomInBag"), ("key", Controls.Actions.Shown(GameKeys.Bag).Cap()),
                ("room", Controls.Actions.Shown(GameKeys.PutAway).Cap())) + BankObject.Hint;
        langDatabase.collectionFull.ShowWhile(() => GetCountEmptySlotsInventory() <= free,
            BoxUI.Listed(items.Select(NameOf)), items[0].description, why);
    }

    /// <summary>With its tier if he carries another of the same name, which it can't join.</summary>
    public static string NameOf(InventoryItemBase item) =>
        GetItemInventory().Any(own => own.ID != item.ID && own.nameLocalize == item.nameLocalize) ? item.nameWithTier : item.nameLocalize;

    private static bool AddInStacks(ItemCollectionBase best, InventoryItemBase item, List<InventoryItemBase>? storedItems)
    {
        uint most = Math.Max(1, item.maxStackSize);
        while (item.currentStackSize > most)
        {
            var piece = ItemPieces.Of(item, most);
            if (!best.AddItem(piece, storedItems))
            {
                piece.Object.Destroy();
                return false;
            }
            item.currentStackSize -= most;
        }
        return best.AddItem(item, storedItems);
    }

    /// <summary>What is known to fit goes in, if need be spread over several stacks.</summary>
    private static void Place(InventoryItemBase item, List<InventoryItemBase>? storedItems)
    {
        if (item is not IPicksItselfUp)
        {
            if (!item.IsInstanceObject()) item = ItemPieces.Of(item, item.currentStackSize);
            foreach (var collection in GetLootToCollections().ToArray()) if (item != null) collection.TopUp(item, storedItems);
        }
        if (item != null) AddItem(item, storedItems);
    }

    private static void Lose(InventoryItemBase item)
    {
        item.itemCollection!.RemoveItem(item);
        item.Object.Destroy();
    }

    private static bool Try(Func<ItemCollectionBaseAddCounter, bool> test, bool rebuildCounter = true)
    {
        if (rebuildCounter) RebuildCounter();
        var trial = places.Value.Counter;
        trial.StartTest();
        bool fits = test(trial);
        trial.EndTest();
        return fits;
    }
}
