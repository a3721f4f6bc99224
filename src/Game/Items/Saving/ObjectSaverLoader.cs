namespace Tavrel.Inventory;

/// <summary>Keeps the items of the collection or the built box beside it in the store, and brings them back.</summary>
public partial class ObjectSaverLoader : Component, ICollectionSaver
{
    private ItemCollectionBase? collection;
    private IInventoryItemContainer? container;
    private string _saveName = "";

    /// <summary>It has read what was stored; before that it writes nothing.</summary>
    public bool objectWasLoader { get; private set; }

    /// <summary>The box holds something else than its record.</summary>
    public bool objectWasChanged { get; set; }

    /// <summary>The key of its record.</summary>
    public string saveName => GetNameItemsCollection(_saveName);

    /// <summary>Its collection is one of the hero's own three.</summary>
    internal bool IsOfHero => collection?.collectionName is "Inventory" or "Character" or "Skillbar";

    public static string GetNameItemsCollection(string name) => name.Replace(' ', '_');

    public static string ItemsToString(IEnumerable<InventoryItemBase?> items) => string.Join(';', items.Select(ItemEntry.Of));
    public static string ItemsToString(IEnumerable<ICollectionItem> slots) => ItemsToString(slots.Select(slot => slot.item));

    /// <param name="anyway">Also a box that hasn't changed.</param>
    public void Save(bool anyway)
    {
        if (!objectWasLoader || _saveName.Length == 0) return;
        if (collection != null)
        {
            // His things lie with his corpse.
            if (GameManager.DoRestartHeroAfterDeath && IsOfHero) return;
            string record = ItemsToString(collection.items);
            PlayerPrefsExtend.SetString(saveName, refused.Count == 0 ? record : string.Join(';', [record, .. refused]));
        }
        if (container != null && (anyway || objectWasChanged))
        {
            PlayerPrefsExtend.SetString(saveName, ItemsToString(container.items));
            objectWasChanged = false;
        }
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

    /// <summary>A box that was just built gets a name that no other has. One that ends in a number has one already.</summary>
    public void SetUniqueName()
    {
        container = Object.Get<IInventoryItemContainer>();
        if (container is null || GameManager.Instance == null) return;
        if (!long.TryParse(container.uniqueName.Split(' ')[^1], out _)) container.uniqueName += $" {GameManager.CurrentDate}{Chance.Range(0, 1000)}";
        _saveName = "Container_" + container.uniqueName;
    }

    /// <summary>A box that was built earlier stands in its place again.</summary>
    public void LoadBuiltObject(string uniqueName)
    {
        SetUniqueName();
        _saveName = "Container_" + uniqueName;
        LoadContainer();
        objectWasLoader = true;
    }

    protected override void Started()
    {
        Load();
        GameManager.CollectionSavers.Add(this);
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) Save(false);
    }

    protected override void Destroyed() => GameManager.CollectionSavers.Remove(this);
}
