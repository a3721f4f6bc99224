using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The slots of whichever stand is open. They take only what the stand can show.</summary>
public sealed class StandUI : ItemCollectionBase
{
    private static readonly EquipmentName[] armourPlaces = [EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots];

    public StandType standType { get; private set; }

    /// <summary>Another stand has been opened: its kind, and the term of its name.</summary>
    public event Action<StandType, string>? Opened;

    public bool CanPut(InventoryItemBase item, uint indexTo) => item is EquippableInventoryItem gear && standType switch
    {
        StandType.Shooting => gear.weaponType == WeaponType.Range,
        StandType.Armor => indexTo < armourPlaces.Length && gear.equipmentType?.equipmentName == armourPlaces[indexTo],
        _ => false,
    };

    public override bool CanHold(uint slot, InventoryItemBase item) => base.CanHold(slot, item) && CanPut(item, slot);

    /// <summary>All in the hero's bags that finds an empty place.</summary>
    public void GiveAll()
    {
        foreach (var item in InventoryManager.GetItemInventory()) Give(item);
    }

    /// <summary>Into the first empty place that takes it.</summary>
    public bool Give(InventoryItemBase item)
    {
        for (uint slot = 0; slot < collectionSize; slot++)
            if (this[slot].item == null && CanPut(item, slot)) return item.itemCollection!.SwapOrMerge(item.index, this, slot);
        return false;
    }

    /// <summary>What is worn nowhere yet is put on, the rest goes into the bag. What fits nowhere stays.</summary>
    public void TakeAll()
    {
        foreach (var item in Held.ToArray())
            if (!BoxUI.PutOn(item)) InventoryManager.AddItemAndRemove(item);
    }

    public override List<ItemUsability> GetExtraItemUsabilities(List<ItemUsability> usabilities) =>
        [new("Stand", item => InventoryManager.AddItemAndRemove(item)), .. usabilities];

    internal void Hold(StandTrigger stand)
    {
        standType = stand.standType;
        Resize((uint)stand.items.Length, force: true);
        for (uint i = 0; i < collectionSize; i++)
        {
            if (stand.items[i].OrNone() is not { } item) continue;
            ItemPieces.Park(item);
            this[i].item = item;
            this[i].Repaint();
        }
        Opened?.Invoke(standType, stand.standName);
    }

    /// <summary>Without a stand it has no slots, so nothing can be put where nobody keeps it.</summary>
    internal void Release()
    {
        if (IsDestroyed) return;
        Clear(fireEvents: false);
        Resize(0, force: true);
    }
}

/// <summary>A stand takes what fits, and gives it back into empty slots. Guns may change places on their rack.</summary>
public sealed class StandRules(StandUI stand) : WindowRules(stand)
{
    public override bool Allows(UIDragModel drag) => base.Allows(drag) && (drag.startItemCollection != stand
        || (drag.endItemCollection == stand ? stand.standType == StandType.Shooting : drag.endItem == null));

    public override bool Receive(InventoryItemBase item)
    {
        if (stand.Give(item)) return true;
        ItemSounds.Refuse(item, "Inventory/NoRoomThere_Label");
        return false;
    }
}
