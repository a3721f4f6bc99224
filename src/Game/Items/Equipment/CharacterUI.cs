/*
 * Keeps what the hero wears in slots and ties each change there to his stats, his looks and the
 * size of his inventory. EquipItem empties both slots, tests the exchange, and then either puts
 * both things back or fills the slots and sends the notices. The notices do the real work:
 * NotifyItemAdded turns an item's effects on, NotifyItemRemoved turns them off. Worn bags add and
 * remove inventory slots the same way, so the order of the notices matters.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>What the hero wears: a slot for each part of him. Things in it count: their stats are his.</summary>
public class CharacterUI : ItemCollectionBase
{
    /// <summary>
    /// The position in this list is the slot's number in the collection: Head is 0, Bag is 5.
    /// </summary>
    private static readonly EquipmentName[] places =
        [EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots, EquipmentName.Weapon, EquipmentName.Bag];

    public int collectionPriority { get; set; } = 50;
    public EquippableSlot[] equippableSlots { get; set; } = [];

    /// <summary>Who wears it.</summary>
    public InventoryPlayer? character => PlayerManager.instance?.currentPlayer?.inventoryPlayer;

    protected override void Created()
    {
        // Each place reads its item from the collection by number, so there must be at least six
        // slots; a larger size that was set stays.
        initialCollectionSize = Math.Max(initialCollectionSize, (uint)places.Length);
        base.Created();
        if (equippableSlots.Length == 0)
            equippableSlots = [.. places.Select((place, at) =>
                new EquippableSlot(this, (uint)at, Array.FindAll(ItemManager.database.equipmentTypes, type => type.equipmentName == place)))];
        InventoryManager.AddEquipCollection(this, collectionPriority);
    }

    /// <summary>The places where it fits, if the hero is fit for it.</summary>
    public EquippableSlot[] GetEquippableSlots(EquippableInventoryItem item)
    {
        if (item.equipmentType is null)
        {
            Log.Warn($"The item {item.name} you're trying to equip has no equipment type set. Item cannot be equipped and will be ingored.");
            return [];
        }
        // With no stats to check against, an item that has requirements fits nowhere.
        if (item.usageRequirement.Length > 0
            && !(ItemUser.Stats is { } stats && Array.TrueForAll(item.usageRequirement, requirement => requirement.CanUse(stats)))) return [];
        return Array.FindAll(equippableSlots, place => place.Accepts(item.equipmentType));
    }

    public override bool CanHold(uint slot, InventoryItemBase item) => base.CanHold(slot, item)
        && item is EquippableInventoryItem worn && worn.VerifyCustomUseConditionals()
        && Array.Exists(GetEquippableSlots(worn), place => place.index == slot);

    public override bool CanSetItem(uint slot, InventoryItemBase? item) => base.CanSetItem(slot, item) && (item == null || CanHold(slot, item));

    public override bool MoveItem(
        InventoryItemBase item, uint fromSlot, ItemCollectionBase toCollection, uint toSlot, bool clearOld = true, bool repaint = true)
    {
        // No room is asked for, since the target is given, but a bag must still be able to give up
        // its slots.
        if (item is EquippableInventoryItem worn && !worn.CanUnEquip(false)) return false;
        // A bag of 10 in an inventory of 30 takes slots 20 to 29 with it: 20 is refused, 19 is
        // allowed.
        if (item is EquippableInventoryItem { extendBySlots: > 0 and var lost } && toCollection is InventoryUI
            && toSlot + lost >= toCollection.collectionSize) return false; // that slot goes with the bag
        if (!base.MoveItem(item, fromSlot, toCollection, toSlot, clearOld, repaint)) return false;
        // Sent after the move, when the place is empty, so that the item also vanishes from the
        // body.
        if (clearOld) NotifyItemRemoved(item, item.ID, fromSlot, item.currentStackSize);
        return true;
    }

    /// <summary>Takes off what can't be worn together with it; all or nothing.</summary>
    private bool HandleLocks(EquippableInventoryItem item)
    {
        // EquipItem has emptied the target place by now, so what was worn there isn't among these;
        // RoomFor finds its place.
        InventoryItemBase[] inTheWay = [.. equippableSlots
            .Where(place => place.item != null && Array.Exists(place.equipmentTypes, type => item.equipmentType!.blockTypes.Contains(type.name)))
            .Select(place => place.item!)];
        if (inTheWay.Length == 0) return true;
        // Asked for all of them together before the first one moves, so that a lack of room leaves
        // them all on.
        if (!InventoryManager.CanAddItems(inTheWay)) return false;
        foreach (var other in inTheWay) InventoryManager.AddItemAndRemove(other);
        return true;
    }

    /// <summary>Puts it on in place of what is there. When that doesn't work out, everything is as it was.</summary>
    public bool EquipItem(EquippableSlot place, EquippableInventoryItem item)
    {
        if (item.equipmentType is null) return false;
        var from = item.itemCollection.OrNone();
        var slot = item.index;
        var worn = place.item as EquippableInventoryItem;
        if (worn == item) return true;
        if (from == this) return SwapSlots(slot, this, place.index);

        // The two change places, so that a full bag is no hindrance.
        Put(from, slot, null);
        // Put sends no notices, so the old thing's stats and bag slots stay in force during the
        // tests, and a failure only has to put two items back.
        Put(this, place.index, null);
        (ItemCollectionBase Bag, uint Slot)? home = worn != null ? RoomFor(worn, item, from, slot) : null;
        // HandleLocks comes last because it moves other items, while the tests before it only ask.
        if (worn != null && home is null || !CanSetItem(place.index, item) || !HandleLocks(item))
        {
            Put(from, slot, item);
            Put(this, place.index, worn);
            return false;
        }
        SetItem(place.index, item);
        from?.NotifyItemRemoved(item, item.ID, slot, item.currentStackSize);
        // The new item is announced before the old one goes. When a bag of 10 replaces one of 6,
        // an inventory of 20 grows to 30 and then shrinks to 24, instead of dropping to 14 in
        // between.
        NotifyItemAdded(item, item.currentStackSize, from != null);
        if (home is var (bag, free))
        {
            NotifyItemRemoved(worn!, worn!.ID, place.index, worn.currentStackSize);
            // The bag has its final size only now, so a slot brought by the larger one exists:
            // number 20 in that example.
            bag.SetItem(free, worn, repaint: true);
            bag.NotifyItemAdded(worn, worn.currentStackSize, true);
        }
        place.slot.Repaint();
        if (from != null && slot < from.collectionSize) from[slot].Repaint();
        return true;

        static void Put(ItemCollectionBase? collection, uint slot, InventoryItemBase? item)
        {
            if (collection == null) return;
            collection[slot].item = item;
            collection.Touch();
        }
    }

    /// <summary>
    /// Where the old thing goes: to the new one's place in the bag, or to an empty one. With a smaller bag on, the last slots are gone;
    /// a larger one brings the place for the old.
    /// </summary>
    private static (ItemCollectionBase Bag, uint Slot)? RoomFor(EquippableInventoryItem old, EquippableInventoryItem next, ItemCollectionBase? from,
        uint slot)
    {
        // Only the difference is lost: from 10 to 4 it is 6. Comparing first keeps the unsigned
        // subtraction from wrapping.
        uint lost = old.extendBySlots > next.extendBySlots ? old.extendBySlots - next.extendBySlots : 0;
        var extended = lost > 0 ? EquippableInventoryItem.GetExtenderCollection() : null;
        if (extended != null && !extended.CanRemoveSlots(lost)) return null;
        if (from != null && InventoryManager.IsInventoryCollection(from) && Stays(from, slot) && from.CanSetItem(slot, old)) return (from, slot);
        foreach (var bag in InventoryManager.GetLootToCollections())
            if (bag.FindFirstEmptySlot(old) is >= 0 and var free && Stays(bag, (uint)free)) return (bag, (uint)free);
        bool isLarger = next.extendBySlots > old.extendBySlots;
        // This number is one past the present end. It becomes a real slot only when the new bag
        // has added its own, so the caller has to wait for that.
        return isLarger && EquippableInventoryItem.GetExtenderCollection() is { } growing ? (growing, growing.collectionSize) : null;

        bool Stays(ItemCollectionBase bag, uint at) => bag != extended || at < bag.collectionSize - lost;
    }

    public bool UnEquipItem(EquippableInventoryItem item, bool addToInventory)
    {
        if (!item.CanUnEquip(addToInventory)) return false;
        if (addToInventory) return InventoryManager.AddItemAndRemove(item);
        RemoveItem(item);
        return true;
    }

    public override void NotifyItemAdded(IReadOnlyList<InventoryItemBase> items, uint amount, bool cameFromCollection)
    {
        foreach (var item in items.OfType<EquippableInventoryItem>().ToArray())
        {
            if (Array.Find(equippableSlots, place => place.item == item) is not { } place) continue;
            item.NotifyItemEquipped(place, amount);
            if (item.equipVisually) character?.equipmentHandler.EquipItemVisually(item, place);
            if (item.extendBySlots > 0) PutOnBag(item);
        }
        base.NotifyItemAdded(items, amount, cameFromCollection);
    }

    public override void NotifyItemRemoved(InventoryItemBase item, uint itemID, uint slot, uint amount)
    {
        // NotifyItemUnEquipped clears isEquipped, so a second notice for the same item doesn't
        // take its stats off twice.
        if (item is EquippableInventoryItem { isEquipped: true } worn)
        {
            worn.NotifyItemUnEquipped(this, amount);
            // In an exchange the new item is in the place already, and its look must stay.
            if (Array.Find(equippableSlots, place => place.index == slot) is { item: null } place)
                character?.equipmentHandler.UnEquipItemVisually(place);
            if (worn.extendBySlots > 0) TakeOffBag(worn);

            // Without it, he may no longer be fit for something else.
            foreach (var other in Held.OfType<EquippableInventoryItem>().ToArray())
                if (other.isEquipped && !other.CanEquip(this)) UnEquipItem(other, true);
        }
        base.NotifyItemRemoved(item, itemID, slot, amount);
    }

    private static void PutOnBag(EquippableInventoryItem bag)
    {
        if (EquippableInventoryItem.GetExtenderCollection() is not { } inventory)
        {
            Log.Warn("Can't use bag, no inventory found with extender collection");
            return;
        }
        inventory.AddSlots(bag.extendBySlots);
        PlayerPrefsExtend.SetInt("HasMilitaryBag", bag.extendBySlots > 9 ? 1 : 0);
        Log.Detail("\u041d\u0430\u0434\u0435\u043b\u0438 \u0440\u044e\u043a\u0437\u0430\u043a " + bag.extendBySlots);
    }

    private void TakeOffBag(EquippableInventoryItem bag)
    {
        if (EquippableInventoryItem.GetExtenderCollection() is not { } inventory)
        {
            Log.Warn("Can't unequip bag, no inventory found with extender collection");
            return;
        }
        inventory.RemoveSlots(bag.extendBySlots);
        // Read from what is worn now: after a change from 12 to 6 the new bag is in its place, so
        // the flag becomes 0, as it does with no bag at all.
        uint now = equippableSlots.Max(place => (place.item as EquippableInventoryItem)?.extendBySlots ?? 0);
        PlayerPrefsExtend.SetInt("HasMilitaryBag", now > 9 ? 1 : 0);
        Log.Detail("\u0421\u043d\u044f\u043b\u0438 \u0440\u044e\u043a\u0437\u0430\u043a " + bag.extendBySlots);
    }
}
