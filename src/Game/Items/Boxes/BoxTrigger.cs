using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Game.Building;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>
/// The inside of a crate, a corpse or a chest at home. While it is shut it keeps its items itself; while it is open they lie in the one
/// <see cref="BoxUI"/>, and it follows every change there.
/// </summary>
public sealed partial class BoxTrigger : Component, IInventoryItemContainer, ITriggerWindowContainer, ITriggerCallbacks
{
    private InventoryItemBase?[] _items = [];

    /// <summary>Slots in its window. It grows rather than lose anything.</summary>
    public int BoxSize = 25;

    /// <summary>Whether the box is there to be emptied: taking all closes it, and empty it is forgotten.</summary>
    public bool isLoot;

    /// <summary>Nothing can be put into it.</summary>
    public bool onlyGives;

    public bool isGenDynamic, notSaveWhenEmpty, _destroyWhenEmpty;
    public CurrencyDecorator[] currencies = [];

    /// <summary>Who remembers what is in it: the container beside it, or the character whose corpse it is.</summary>
    public ISaveable? saveableObject;

    /// <summary>The term over its window.</summary>
    public string Title = "";
    public string TitleInWords => Translations.Find(Title) ?? Title;

    /// <summary>Only a box that was built at home has one.</summary>
    public BoxStickerData? sticker;

    /// <summary>The box has been closed.</summary>
    public event Action? BoxElementsChanged;

    /// <summary>The last thing was taken out.</summary>
    public event Action? OnEmpty;

    /// <summary>Something was taken out: the item, its id, the slot and the amount.</summary>
    public event Action<InventoryItemBase, uint, uint, uint>? OnBoxedItem;

    public string uniqueName { get; set; } = "";

    /// <summary>Nobody has searched it yet.</summary>
    public bool FirstCheck { get; set; }

    public InventoryItemBase?[] items
    {
        get => _items;
        set
        {
            _items = value;
            foreach (var item in value) Keep(item);
            if (needSaveOnClose) LayOut();
            CallAgain();
            SearchingForQuestItem();
        }
    }

    /// <summary>Whether these are the things with which the hero died.</summary>
    public bool IsOfHero => Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey;

    public bool IsEmpty => Array.TrueForAll(_items, item => item == null);
    public UIWindow? window => boxUI?.window;

    private static BoxUI? boxUI => InventoryManager.instance?.box;

    public void OnLoaded() { }

    public bool ExistItem(int id) => Array.Exists(_items, item => item != null && item.ID == id);

    /// <summary>A new piece, into the first empty slot or a further one.</summary>
    public void AddItem(int itemIndex, uint amount)
    {
        var kind = ItemManager.database.items[itemIndex];
        AddItem(ItemPieces.Stack(kind, amount >= 2 ? amount : kind.currentStackSize));
    }

    public void AddItem(InventoryItemBase piece)
    {
        int free = Array.FindIndex(_items, item => item == null);
        if (free >= 0) _items[free] = piece;
        items = free >= 0 ? _items : [.. _items, piece];
        BoxSize = Math.Max(BoxSize, _items.Length);
    }

    /// <summary>A box that keeps a record of its own writes it with the next save.</summary>
    public void ChangedBoxCollection()
    {
        if (Object.Get<ObjectSaverLoader>() is { } saver) saver.objectWasChanged = true;
    }

    protected override void Created()
    {
        if (uniqueName.Length == 0 && LocationManager.Record != null) uniqueName = "Box_" + LocationManager.GetNewId();
    }

    protected override void SwitchedOn() => BoxTriggerCache.Instance.Register(this);

    protected override void Started()
    {
        if (boxUI == null) Log.Warn("No Box window set, yet there's a Boxable object in the scene");
        if (Object.Get<ContainerObject>() is { } container and not MonsterLootObject) saveableObject ??= container;

        // A scene names definitions; the box needs pieces of its own.
        items = Array.ConvertAll(_items, item => item == null || item.IsInstanceObject() ? item : ItemPieces.Stack(item, item.currentStackSize));
    }

    protected override void SwitchedOff()
    {
        BoxTriggerCache.Instance.Unregister(this);
        OnTriggerUnUsed(null);
    }

    /// <summary>What lies in a shut box goes with the box when the place is left.</summary>
    private void Keep(InventoryItemBase? item)
    {
        if (item == null || !item.IsInstanceObject()) return;
        item.itemCollection = null;
        ItemPieces.Park(item, Object);
    }
}
