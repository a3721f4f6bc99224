using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Something to wear or to hold.</summary>
public class EquippableInventoryItem : InventoryItemBase
{
    public EquipmentType? equipmentType { get; set; }
    public AudioClipInfo? playOnEquip { get; set; }

    /// <summary>Whether the item can be seen on the hero.</summary>
    public bool equipVisually { get; set; } = true;

    /// <summary>What he can fell, mine or cut with it.</summary>
    public RequiredInstrument instrument { get; set; }

    /// <summary>Slots that a worn bag adds to the inventory.</summary>
    public uint extendBySlots { get; set; }

    /// <summary>Who wears it.</summary>
    public CharacterUI? equippedToCollection { get; internal set; }
    public bool isEquipped => equippedToCollection != null;

    /// <summary>Puts it on, or takes it off into the inventory.</summary>
    public override int Use()
    {
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        if (isEquipped) return UnEquip(true) ? 1 : Refused;
        if (GetBestEquipToCollection() is not { } character || GetBestEquipSlot(character) is not { } place)
        {
            Log.Warn("No suitable equip slot found for item " + name);
            return Refused;
        }
        var from = itemCollection;
        var slot = index;
        if (!Equip(place)) return Refused;
        lastUsageTime = GameTime.InScene;

        // With a smaller bag on, the slot that it came from may be gone.
        if (from != null && slot < from.collectionSize) from.NotifyItemUsed(this, ID, slot, 1);
        return 1;
    }

    public bool Equip(EquippableSlot place) => place.characterCollection.EquipItem(place, this);
    public bool UnEquip(bool addItemToInventory) => equippedToCollection.OrNone()?.UnEquipItem(this, addItemToInventory) ?? false;

    public override SceneObject? Drop(Vector3 position, Quaternion rotation) =>
        isEquipped && !CanUnEquip(false) ? null : base.Drop(position, rotation);

    /// <summary>The first character with a place for it.</summary>
    public virtual CharacterUI? GetBestEquipToCollection() =>
        InventoryManager.GetEquipToCollections().FirstOrDefault(character => character.GetEquippableSlots(this).Length > 0);

    /// <summary>An empty place, if there is one.</summary>
    public virtual EquippableSlot? GetBestEquipSlot(CharacterUI character)
    {
        var places = character.GetEquippableSlots(this);
        if (places.Length == 0) Log.Detail($"No equipment location found for item: #{ID} {name}");
        return Array.Find(places, place => place.item is null) ?? places.FirstOrDefault();
    }

    public virtual bool CanEquip(CharacterUI character) => CanUse() && GetBestEquipSlot(character) != null;

    /// <summary>There must be room for it, and nothing may lie in the slots that it brought.</summary>
    public virtual bool CanUnEquip(bool addToInventory)
    {
        if (extendBySlots == 0) return !addToInventory || InventoryManager.CanAddItem(this);
        if (GetExtenderCollection() is not { } bag)
        {
            Log.Warn("Can't unequip bag, no inventory found with extender collection");
            return false;
        }
        if (!bag.CanRemoveSlots(extendBySlots)) return false;
        int free = bag.FindFirstEmptySlot(this);
        return !addToInventory || free >= 0 && free < bag.collectionSize - extendBySlots;
    }

    /// <summary>The bag that grows with worn ones.</summary>
    public static ItemCollectionBase? GetExtenderCollection() =>
        InventoryManager.GetLootToCollections().FirstOrDefault(collection => collection is InventoryUI);

    public virtual void NotifyItemEquipped(EquippableSlot place, uint amountEquipped)
    {
        equippedToCollection = place.characterCollection;
        ItemUser.Stats?.SetAll(stats, 1);
        if (InventoryManager.wasInventoryLoaded) AudioManager.AudioPlayOneShot(playOnEquip); // what he wore already is put on in silence
    }

    public virtual void NotifyItemUnEquipped(CharacterUI from, uint amountUnEquipped)
    {
        equippedToCollection = null;
        ItemUser.Stats?.SetAll(stats, -1);
    }
}
