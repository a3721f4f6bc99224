using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Commerce;

namespace Tavrel.Inventory;

/// <summary>Reading a record. Whatever is wrong with it, no more is lost than the entry that can't be read.</summary>
public partial class ObjectSaverLoader
{
    private const string WornKey = "Collection_Character";

    /// <summary>What a collection had no place for stays in its record.</summary>
    private readonly Dictionary<ItemCollectionBase, List<ItemEntry>> refused = [];

    private static uint BagSize => Belongings.BagSize + InventoryManager.GetEquipToCollections()
        .SelectMany(character => character.Held).OfType<EquippableInventoryItem>().Aggregate(0u, (slots, worn) => slots + worn.extendBySlots);

    /// <summary>What is worn must have been loaded before the bag, which it makes larger.</summary>
    public void LoadCollection()
    {
        if (collection == null || Read(saveName, "LoadCollection") is not { Length: > 0 } entries) return;
        uint size;
        if (collection.collectionName == "Inventory") size = BagSize;
        else if (IsOfHero) size = collection.collectionSize;
        else size = (uint)entries.Length;
        if (collection.collectionName == "Inventory" && entries.Length > size && IsWornRecordDamaged()) size = (uint)entries.Length;
        collection.Resize(size);
        Fill(collection, entries, (_, position, item) => position < size && collection.FindFirstEmptySlot(item) >= 0 && collection.AddItem(item));
    }

    public void LoadContainer()
    {
        if (container is null) return;
        ShowSticker();
        if (Read(saveName, "LoadContainer") is not { Length: > 0 } entries) return;
        container.items = Array.ConvertAll(entries, entry => entry.ID < 0 ? null : entry.Make());
        container.OnLoaded();
    }

    /// <summary>The backpack may be what was lost. The bag, whose own record is sound, then keeps its size.</summary>
    private static bool IsWornRecordDamaged()
    {
        string[] entries = PlayerPrefsExtend.GetString(WornKey).Split(';');
        int places = InventoryManager.GetEquipToCollections().Sum(character => character.items.Count);
        if (entries.Length >= places) return PlayerPrefsExtend.GetString(WornKey + StoredRecord.DamagedEnding) == string.Join(';', entries);
        StoredRecord.KeepDamaged(WornKey, "It has too few entries.");
        return true;
    }

    /// <param name="place">Puts in the item of the entry at that position, if there is room for it.</param>
    private void Fill(ItemCollectionBase slots, IEnumerable<ItemEntry> entries, Func<ItemEntry, int, InventoryItemBase, bool> place)
    {
        var kept = refused[slots] = [];
        bool wasOpen = slots.canPutItemsInCollection;
        slots.canPutItemsInCollection = true;
        foreach (var (position, entry) in entries.Index())
        {
            if (entry.ID < 0) continue;
            var item = entry.Make();
            if (place(entry, position, item)) continue;
            item.Object.Destroy();
            if (IsOfHero) StoreMailBox.NewMailItem(entry.ID, (int)Math.Clamp(entry.amount, 1, int.MaxValue), true, entry.weaponMods);
            else kept.Add(entry);
        }
        slots.canPutItemsInCollection = wasOpen;
    }

    /// <summary>A number of a small record such as "num=1&amp;dat=5". Of two with one name, the last.</summary>
    private static int Field(string record, string name) => (int)Field(record, name, -1L);

    private static long Field(string record, string name, long otherwise) =>
        record.Split('&').Select(field => field.Split('=')).LastOrDefault(field => field.Length > 1 && field[0] == name) is [_, var value, ..]
        && long.TryParse(value, out long number) ? number : otherwise;

    /// <summary>An entry that names no item, or can't be read at all, is reported and counts as an empty slot.</summary>
    private static ItemEntry[] Read(string key, string reader)
    {
        string record = PlayerPrefsExtend.GetString(key);
        if (record.Length == 0) return [];
        Log.Detail($"Loaded {key}  :  {record}");
        return Array.ConvertAll(record.Split(';'), text =>
        {
            var entry = ItemEntry.Empty;
            try
            {
                entry = ItemEntry.Parse(text);
                if (entry.ID >= 0) ItemPieces.Definition(entry.ID);
                return entry;
            }
            catch (FormatException error)
            {
                StoredRecord.KeepDamaged(key, $"Inventory {reader} ID = {entry.ID}: {error.Message}");
                return ItemEntry.Empty;
            }
        });
    }
}
