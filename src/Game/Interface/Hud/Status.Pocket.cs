using Kestrin.Holdfast;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Interface;

/// <summary>The pocket's button on the HUD: what lies in the pocket is used without opening the bag.</summary>
public sealed partial class Status
{
    public Slot? PocketButton;

    public void SetPocket(InventoryItemBase? item, uint count) => PocketButton?.Item = item == null ? null : item.Face() with { Count = (int)count };

    /// <summary>What can be worn changes places with what is worn; anything else is used.</summary>
    public void OnPocketUse()
    {
        if (Listening is not { } hero) return;
        if (InventoryManager.GetCurrentSkillbarItem() is not { } item)
        {
            FillPocket(InventoryManager.GetItemInventory().Where(static own => own.Healing > 0).MaxBy(static own => own.Healing));
            hero.PocketChange();
            return;
        }
        if (item is not EquippableInventoryItem piece) UseUp(item);
        else if (hero.movementController.State == BaseMovementController.CharacterState.Attacking) return;
        else PutOn(piece, hero.iPlayer);
        hero.PocketChange();
    }

    /// <summary>More of the same follows from the bag.</summary>
    private void UseUp(InventoryItemBase item)
    {
        uint id = item.ID;
        item.Use();
        if (InventoryManager.GetCurrentSkillbarItem() == null && InventoryManager.FindItemInventory(id) is { } more) FillPocket(more);
    }

    /// <param name="item">None if the bag has nothing for it.</param>
    private void FillPocket(InventoryItemBase? item)
    {
        if (item == null)
        {
            AddMessage("Hud/NothingForPocket");
            return;
        }
        InventoryManager.SetCurrentSkillbarItem(item);
        AddMessage(Translations.Fill(Translations.Format("Hud/PocketFilled"), ("item", item.nameLocalize), ("count", item.currentStackSize)));
    }

    private void PutOn(EquippableInventoryItem piece, InventoryPlayer owner)
    {
        var place = owner.characterUI?.equippableSlots.LastOrDefault(slot => slot.equipmentTypes.FirstOrDefault()?.name == piece.equipmentType?.name);
        if (place != null && piece.extendBySlots == 0) owner.skillbarCollection!.SwapOrMerge(0, place.characterCollection, place.index);
        else if (place == null || HasRoomToChangeBags(piece)) piece.Use();
        else AddMessage("Hud/NoRoomForASmallerBag");
    }

    /// <summary>A smaller bag must leave nothing without a place, the old bag included.</summary>
    private static bool HasRoomToChangeBags(EquippableInventoryItem bag) =>
        InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag) is not EquippableInventoryItem worn
        || bag.extendBySlots > worn.extendBySlots
        || InventoryManager.GetCountEmptySlotsInventory() > worn.extendBySlots - bag.extendBySlots;

    private void ShowPocket()
    {
        var item = InventoryManager.GetCurrentSkillbarItem();
        SetPocket(item, item?.currentStackSize ?? 0);
    }
}
