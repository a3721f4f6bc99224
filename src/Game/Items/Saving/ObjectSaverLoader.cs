using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Keeps the items of the collection, the built box or the station beside it in the store, and brings them back.</summary>
public partial class ObjectSaverLoader : Component, ICollectionSaver
{
    private ItemCollectionBase? collection;
    private IInventoryItemContainer? container;
    private string _saveName = "";

    /// <summary>Whether the stored record has been read; before that nothing is written.</summary>
    public bool objectWasLoader { get; private set; }

    /// <summary>The box holds something else than its record.</summary>
    public bool objectWasChanged { get; set; }

    /// <summary>The key of its record.</summary>
    public string saveName => GetNameItemsCollection(_saveName);

    /// <summary>Whether the collection is one of the hero's own three.</summary>
    internal bool IsOfHero => collection?.collectionName is "Inventory" or "Character" or "Skillbar";

    public static string GetNameItemsCollection(string name) => name.Replace(' ', '_');

    public static string ItemsToString(IEnumerable<InventoryItemBase?> items) => string.Join(';', items.Select(ItemEntry.Of));
    public static string ItemsToString(IEnumerable<ICollectionItem> slots) => ItemsToString(slots.Select(slot => slot.item));

    /// <param name="anyway">Also a box that hasn't changed.</param>
    public void Save(bool anyway)
    {
        if (!objectWasLoader) return;
        if (collection != null)
        {
            // The dead hero's things lie with his corpse.
            if (GameManager.DoRestartHeroAfterDeath && IsOfHero) return;
            WriteCollection(saveName, collection);
        }
        if (container != null && _saveName.Length > 0 && (anyway || objectWasChanged))
        {
            PlayerPrefsExtend.SetString(saveName, ItemsToString(container.items));
            objectWasChanged = false;
        }
        if (Station is { } station) SaveStation(station);
    }

    public void Load()
    {
        collection = Object.Get<ItemCollectionBase>();
        if (collection != null)
        {
            _saveName = "Collection_" + collection.collectionName;
            LoadCollection();
        }
        if (saveName == "Collection_Inventory") InventoryManager.wasInventoryLoaded = true;
        objectWasLoader = true;
    }

    /// <summary>What was just built gets a name that no other has.</summary>
    public void SetUniqueName()
    {
        container = Object.Get<IInventoryItemContainer>();
        if (GameManager.Instance == null) return;
        if (container != null) _saveName = "Container_" + (container.uniqueName = Unique(container.uniqueName));
        if (Table is { } table) _saveName = table.uniqueName = Unique(table.uniqueName);
        if (Station is { KeepsItsName: false } station) NameStation(station);
    }

    /// <summary>What was built earlier stands in its place again.</summary>
    public void LoadBuiltObject(string uniqueName)
    {
        SetUniqueName();
        _saveName = "Container_" + uniqueName;
        LoadContainer();
        if (Station is { } station) LoadStation(station, uniqueName);
        objectWasLoader = true;
        JoinSavers();
    }

    protected override void Started()
    {
        Load();
        JoinSavers();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) Save(false);
    }

    protected override void Destroyed() => GameManager.CollectionSavers.Remove(this);

    private void JoinSavers()
    {
        if (!GameManager.CollectionSavers.Contains(this)) GameManager.CollectionSavers.Add(this);
    }

    /// <summary>A name that ends in a number is unique already.</summary>
    private static string Unique(string name) =>
        long.TryParse(name.Split(' ')[^1], out _) ? name : $"{name} {GameManager.CurrentDate}{Chance.Range(0, 1000)}";

    private void WriteCollection(string key, ItemCollectionBase slots)
    {
        string record = ItemsToString(slots.items);
        PlayerPrefsExtend.SetString(key, refused.GetValueOrDefault(slots) is { Count: > 0 } kept ? string.Join(';', [record, .. kept]) : record);
    }

    private static void Write(string key, string record)
    {
        PlayerPrefsExtend.SetString(key, record);
        Log.Detail($"Saved {key}  :  {record}");
    }
}
