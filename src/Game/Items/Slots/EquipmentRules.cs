using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>Putting things on and taking them off. A worn bag brings slots, and nothing may be lost with them when it goes.</summary>
public sealed class EquipmentRules(CharacterUI character) : WindowRules(character)
{
    /// <summary>False, and the player is told, for a worn bag whose slots still hold something.</summary>
    public static bool MayLeave(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem { isEquipped: true, extendBySlots: > 0 } bag || bag.CanUnEquip(false)) return true;
        SayNotEmpty(bag, bag.extendBySlots);
        return false;
    }

    public override bool Allows(UIDragModel drag) => base.Allows(drag) && Permits(drag);

    /// <summary>The rules of equipment alone, which hold beside every window.</summary>
    public bool Permits(UIDragModel drag) => !IsRuined(drag) && KeepsEverything(drag);

    public override bool Move(UIDragModel drag)
    {
        if (!base.Allows(drag)) return false;
        if (IsRuined(drag)) ItemSounds.Refuse(drag.startItem!, "Inventory/ItemCannotBeUsed_Label", drag.startItem!.nameLocalize);
        else if (!KeepsEverything(drag)) SayNotEmpty(Dressing(drag).endItem!, SlotsLost(Dressing(drag)));
        else if (drag.startItemCollection != character && drag.endItemCollection != character) return base.Move(drag);
        else
        {
            // Always towards the hero: the new bag's slots come before the old one's go.
            var way = Dressing(drag);
            return way.startItemCollection.SwapSlots(way.startIndex, character, way.endIndex);
        }
        return false;
    }

    /// <summary>What is worn goes into the bag, also when its successor comes out of a box. In a full bag the two change places.</summary>
    public bool PutOnOrOff(EquippableInventoryItem gear)
    {
        if (gear.isEquipped)
        {
            if (!MayLeave(gear)) return false;
            if (gear.Use() >= 0) return true;
            InventoryManager.SayFull(gear);
            return false;
        }
        if (!gear.CanUse() || gear.GetBestEquipSlot(character) is not { } place) return false;
        var drag = new UIDragModel(gear.itemCollection!, gear.index, character, place.index);
        if (!IsHeros(gear.itemCollection) && Permits(drag) && gear.Equip(place)) return true;
        if (IsRuined(drag) || !InventoryManager.IsInventoryCollection(gear.itemCollection)) return Move(drag);
        if (gear.Use() >= 0) return true;
        if (SlotsLost(drag) is > 0 and var lost) SayNotEmpty(place.item!, lost);
        return false;
    }

    /// <summary>What can stand no wear at all is of no use on the body or in the pocket.</summary>
    private static bool IsRuined(UIDragModel drag) => drag is
        { startItem: EquippableInventoryItem { MaxDurability: < 1 }, startItemCollection: InventoryUI, endItemCollection: CharacterUI or SkillbarUI };

    /// <summary>An exchange that begins on the hero's body, turned round so that it ends there.</summary>
    private UIDragModel Dressing(UIDragModel drag) => drag.startItemCollection == character ? drag.Reversed : drag;

    private bool KeepsEverything(UIDragModel drag)
    {
        var way = Dressing(drag);
        if (SlotsLost(way) is not (> 0 and var lost) || EquippableInventoryItem.GetExtenderCollection() is not { } bag) return true;
        return bag.CanRemoveSlots(lost) && (way.startItemCollection != bag || way.startIndex < bag.collectionSize - lost);
    }

    private uint SlotsLost(UIDragModel dressing) => dressing.endItemCollection == character && Room(dressing.endItem) > Room(dressing.startItem)
        ? Room(dressing.endItem) - Room(dressing.startItem) : 0;

    private static uint Room(InventoryItemBase? item) => (item as EquippableInventoryItem)?.extendBySlots ?? 0;

    private static void SayNotEmpty(InventoryItemBase bag, uint slots) => ItemSounds.Refuse(bag, "Inventory/BagNotEmpty_Label", slots);
}
