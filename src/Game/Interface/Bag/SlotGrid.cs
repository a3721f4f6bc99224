using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>A slot for each place of a collection, however that grows and shrinks. Places that it could yet have are shown locked.</summary>
public sealed class SlotGrid : Component
{
    private readonly List<ItemCollectionSlot> slots = [];
    private readonly List<Slot> locks = [];
    private uint shown = uint.MaxValue;
    private (int Filled, uint Places)? counted;

    /// <summary>The collection that the grid shows. Another can be set at any time.</summary>
    public ItemCollectionBase collection
    {
        get;
        set
        {
            field = value;
            foreach (var slot in slots) slot.itemCollection = value;
        }
    } = null!;

    /// <summary>Puts the right kind of slot on an object.</summary>
    public Func<SceneObject, ItemCollectionSlot> addSlot = place => place.Add<ItemCollectionSlot>();

    /// <summary>The panel whose note says how many places are filled.</summary>
    public Panel? counter
    {
        get;
        set
        {
            if (field == value) return;
            field?.Note = null;
            field = value;
            counted = null;
        }
    }

    /// <summary>The most places that it can ever have; 0 where none are to be won.</summary>
    public int Most;

    /// <summary>Places from this one on are not shown.</summary>
    public uint Limit
    {
        get;
        set
        {
            field = value;
            Follow();
        }
    } = uint.MaxValue;

    public ItemCollectionSlot? First => shown > 0 && slots.Count > 0 ? slots[0] : null;

    public ItemCollectionSlot? SlotOf(InventoryItemBase item) => slots.Find(slot => slot.item == item);

    protected override void SwitchedOn() => Follow();
    protected override void LateFrame() => Follow();

    private void Count(Panel panel)
    {
        var now = (Filled: 0, Places: collection.collectionSize);
        for (uint i = 0; i < now.Places; i++)
            if (collection[i].item != null) now.Filled++;
        if (now != counted) panel.Note = $"{now.Filled} / {now.Places}";
        counted = now;
    }

    private void Follow()
    {
        if (counter != null) Count(counter);
        uint size = Math.Min(Limit, collection.collectionSize);
        if (shown == size) return;
        shown = size;
        while (slots.Count < shown) slots.Add(MakeSlot((uint)slots.Count));
        while (locks.Count < Most) locks.Add(Object.Put<Slot>("Locked", slot =>
        {
            slot.Ghost = "lock";
            slot.IsUsable = false;
            slot.TakesPointer = false;
        }));
        for (int i = 0; i < slots.Count; i++) slots[i].Object.SetActive(i < shown);
        for (int i = 0; i < locks.Count; i++) locks[i].Object.SetActive(i >= shown);
    }

    private ItemCollectionSlot MakeSlot(uint index)
    {
        var place = Object.Put<Slot>($"Slot {index + 1}").Object;
        place.Order = (int)index;
        var slot = addSlot(place);
        slot.itemCollection = collection;
        slot.index = index;
        slot.Repaint();
        place.Add<DraggingBorder>();
        return slot;
    }
}
