using System.Collections;
using Kestrin.General.UI;

namespace Kestrin.Holdfast;

/// <summary>
/// Slots in a row, with rules for what they take and how it stacks. The bag, what is worn, boxes, stands and shops are all one.
/// </summary>
public partial class ItemCollectionBase : Component, IEnumerable<ICollectionItem>
{
    private readonly List<ICollectionItem> slots = [];
    private readonly ItemCollectionBaseAddCounter counter = new();
    private CurrencyDecoratorCollection? money;
    private bool isDirty = true;
    internal int disableCounterRebuildBlocks;
    private uint cols = 6;

    /// <summary>The game finds collections by it, and stores them under it.</summary>
    public string collectionName { get; set; } = "MyCollection";
    public bool restrictByWeight { get; set; }
    public float restrictMaxWeight { get; set; } = 100;

    /// <summary>Whether the slots show items that are held elsewhere, as the skill bar does.</summary>
    public virtual bool useReferences { get; set; }
    public bool canContainCurrencies { get; set; } = true;
    public bool canDropFromCollection { get; set; }
    public bool canUseItemsFromReference { get; set; }
    public bool canUseFromCollection { get; set; }
    public bool canDragInCollection { get; set; } = true;
    public bool canPutItemsInCollection { get; set; } = true;
    public bool canStackItemsInCollection { get; set; } = true;
    public bool canUnstackItemsInCollection { get; set; } = true;
    public InventoryItemFilters filters { get; set; } = new();
    public virtual uint initialCollectionSize { get; set; }
    public bool ignoreItemLayoutSizes { get; set; }
    public List<Func<InventoryItemBase, bool>> canAddItemToCollectionConditionals { get; } = [];

    /// <summary>Whether the player looks into it. It opens and closes with or without anything on the screen; what is drawn follows it.</summary>
    public UIWindow window => Object.GetOrAdd<UIWindow>();

    public uint collectionSize => (uint)slots.Count;
    public uint colsCount { get => Math.Max(1, Math.Min(cols, collectionSize)); set => cols = value; }
    public uint rowsCount => Math.Max(1, (collectionSize + colsCount - 1) / colsCount);
    public virtual bool isEmpty => slots.TrueForAll(slot => slot.item is null);
    public ICollectionItem this[uint index] => slots[(int)index];
    public virtual IReadOnlyList<ICollectionItem> items => slots;

    /// <summary>The collection's money; replaced as a whole when it is cleared.</summary>
    public CurrencyDecoratorCollection currenciesGroup
    {
        get
        {
            if (money is null) currenciesGroup = new(true);
            return money!;
        }
        private set
        {
            foreach (var old in money?.lookups ?? []) old.OnCurrencyChanged -= CurrencyChanged;
            money = value;
            foreach (var own in value.lookups) own.OnCurrencyChanged += CurrencyChanged;
        }
    }

    protected override void Created() => FillUI();

    protected virtual void FillUI()
    {
        if (slots.Count < initialCollectionSize) AddSlots(initialCollectionSize - collectionSize, false);
    }

    public virtual IEnumerator<ICollectionItem> GetEnumerator() => slots.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => collectionName;

    /// <summary>The first one of that name in the loaded scenes.</summary>
    public static ItemCollectionBase? FindByName(string name) =>
        World.FindAll<ItemCollectionBase>(inactiveToo: true).Find(collection => collection.collectionName == name);

    // ---- What it holds ----

    public IEnumerable<InventoryItemBase> Held
    {
        get
        {
            foreach (var slot in slots) if (slot.item is { } item) yield return item;
        }
    }

    public uint GetItemCount(uint id)
    {
        uint count = 0;
        foreach (var slot in slots) if (slot.item is { } item && item.ID == id) count += item.currentStackSize;
        return count;
    }

    public uint GetItemCountLike(InventoryItemBase item) => GetItemCount(item.ID);
    public uint GetEmptySlotsCount() => (uint)slots.Count(slot => slot.item is null);

    public InventoryItemBase? Find(uint id)
    {
        foreach (var slot in slots) if (slot.item?.ID == id) return slot.item;
        return null;
    }

    public List<InventoryItemBase> FindAll(uint id) => [.. Held.Where(item => item.ID == id)];
    public InventoryItemBase? FindLike(InventoryItemBase item) => Find(item.ID);
    public List<InventoryItemBase> FindAllLike(InventoryItemBase item) => FindAll(item.ID);
    public InventoryItemBase? FindByCategory(ItemCategory category) => Held.FirstOrDefault(item => item.category == category);
    public List<InventoryItemBase> FindAllByCategory(ItemCategory category) => [.. Held.Where(item => item.category == category)];
    public List<InventoryItemBase> GetStacksSmallestToLargest(uint id) => [.. FindAll(id).OrderBy(item => item.currentStackSize)];
    public virtual float GetWeight() => Held.Sum(item => item.weight * item.currentStackSize);

    private ItemCollectionBaseAddCounter Counter
    {
        get
        {
            if (!isDirty || disableCounterRebuildBlocks > 0) return counter;
            counter.LoadFrom((this, 0));
            isDirty = false;
            return counter;
        }
    }

    /// <summary>The copy of the slots is out of date.</summary>
    internal void Touch() => isDirty = true;
}

/// <summary>While it lives, the counters of these collections are left as they are.</summary>
public readonly struct CollectionAvoidRebuildLock : IDisposable
{
    private readonly ItemCollectionBase one;
    private readonly ItemCollectionBase? other;

    public CollectionAvoidRebuildLock(ItemCollectionBase one, ItemCollectionBase? other = null)
    {
        this.one = one;
        this.other = ReferenceEquals(one, other) ? null : other;
        one.disableCounterRebuildBlocks++;
        if (this.other is not null) this.other.disableCounterRebuildBlocks++;
    }

    public void Dispose()
    {
        one.disableCounterRebuildBlocks--;
        if (other is not null) other.disableCounterRebuildBlocks--;
    }
}
