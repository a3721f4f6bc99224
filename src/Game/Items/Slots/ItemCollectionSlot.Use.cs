using Kestrin.Holdfast;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;
using Tavrel.Game.Tutorial;

namespace Tavrel.Inventory;

/// <summary>What can be done with the item in it.</summary>
public partial class ItemCollectionSlot
{
    /// <summary>Whether an open window takes it or gives it up. Beside one that only hands things out, the hero's own are used, if they have a use.</summary>
    private bool IsSent => Bag?.Beside is { } other && (other.TakesItems || !WindowRules.IsHeros(itemCollection) || !InventoryWindow.ChooseButtonStatus(item));

    /// <summary>Sends it over, or else uses it.</summary>
    public virtual void TriggerUse()
    {
        if (IsSent) TriggerMove();
        else ChooseUse();
    }

    /// <summary>Eats it, puts it on or takes it off, or puts up furniture, whatever else is open.</summary>
    public void ChooseUse()
    {
        if (item is not { } chosen || itemCollection is not { } from || !MayHandle(chosen)) return;
        if (from.useReferences && chosen.itemCollection?.canUseItemsFromReference != true) return;
        if (InventoryWindow.FurnitureOf(chosen) is { } furniture)
        {
            InventoryWindow.BuildButton(furniture);
            return;
        }
        if (RepairKitUI.IsKit(chosen))
        {
            InventoryManager.instance?.repairKit?.Open(chosen);
            return;
        }
        if (chosen is ConsumableInventoryItem dose && dose.Keeps(() => { if (item == chosen) ChooseUse(); })) return;
        if (chosen is ItemPouchInventoryItem && !InventoryManager.IsInventoryCollection(from)) // what is in it goes into the bag, so it is fetched first
        {
            uint id = chosen.ID;
            if (!InventoryManager.AddItemAndRemove(chosen) || InventoryManager.Find(id) is not { } fetched) return;
            chosen = fetched;
        }
        Use(chosen);
        if (from.useReferences && item is { } left) from.NotifyReferenceUsed(left, left.ID, index, 1);
        AlchimistQuestController.UpdateData();
    }

    private static void Use(InventoryItemBase chosen)
    {
        var id = (ItemName)chosen.ID;
        bool isUsed = chosen is EquippableInventoryItem gear ? Bag?.equipmentRules.PutOnOrOff(gear) == true : chosen.Use() >= 0;
        if (isUsed) Lessons.Tell(lesson => lesson.ItemUsed(id));
        else ItemSounds.Play(ItemSounds.Refused);
        if (!isUsed && chosen is ItemPouchInventoryItem { PlacesMissing: > 0 and var places } parcel)
            InventoryWindow.MakeRoom(places, parcel.Listed, kept: [.. parcel.contents.Select(static row => row.item.ID)], () => Use(parcel));
    }

    /// <summary>Sends it to the other side: between the hero and an open window, or else between the bag and the pocket.</summary>
    public void TriggerMove()
    {
        if (!isEmpty) ItemSounds.Play(SendOn() ? ItemSounds.Taken : ItemSounds.Refused);
    }

    /// <summary>Asks how many are to go into the first free slot.</summary>
    public void TriggerUnstack()
    {
        if (item is not { currentStackSize: > 1 } stack || itemCollection is not { canUnstackItemsInCollection: true } from
            || !MayHandle(stack)) return;
        if (from.FindFirstEmptySlot(stack) < 0) ItemSounds.Refuse(stack, "Inventory/NoRoomToSplit_Label");
        else ItemDialog.AskAmount(InventoryManager.langDatabase.unstackDialog, stack, amount => stack.UnstackItem(amount));
    }

    /// <summary>Asks first; what is thrown away is gone.</summary>
    public void TriggerDrop()
    {
        if (item is not { } unwanted || itemCollection is not { } from || !MayHandle(unwanted) || !EquipmentRules.MayLeave(unwanted)) return;
        if (!unwanted.isDroppable)
        {
            InventoryManager.langDatabase.itemCannotBeDropped.Show(unwanted.nameLocalize, unwanted.description);
            return;
        }
        ItemDialog.Confirm(InventoryManager.langDatabase.confirmationDialogDrop, unwanted, () =>
        {
            from.RemoveItem(unwanted);
            unwanted.Object.Destroy();
            ItemSounds.Play(ItemSounds.Dropped);
        });
    }

    private static bool MayHandle(InventoryItemBase item) => Bag?.Beside?.MayHandle(item) != false;

    private bool SendOn()
    {
        if (Bag is not { } bag || item is not { } sent) return false;
        if (bag.Beside is { } other)
            return WindowRules.IsHeros(itemCollection) ? EquipmentRules.MayLeave(sent) && other.Receive(sent) : other.Release(sent);
        if (itemCollection == bag.inventory)
        {
            bool isMoved = bag.Move(new(bag.inventory, index, bag.skillbar, 0));
            if (isMoved) bag.inventory.JoinAlike(index); // what has come out of the pocket
            return isMoved;
        }
        return sent is EquippableInventoryItem { isEquipped: true } worn
            ? bag.equipmentRules.PutOnOrOff(worn) : InventoryManager.AddItemAndRemove(sent);
    }
}
