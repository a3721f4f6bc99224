/*
 * Decides where the arrows point while the player works through his bag, from the items he carries
 * and the stored value of each step. An item's step is named by its ID, and steps go from 0 to 1
 * when their hint is given and to Done when they are finished. UIWindowShow points at a slot,
 * ItemChosen at the button for that item, and ItemUsed closes the step and points at the next
 * item. UIWindowHide turns to the arrows outside the bag.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>The way through the bag: which item, and then which button.</summary>
public sealed partial class LevelStartingTutorial
{
    private const string axeQuest = "NewMain_CraftAxe";

    /// <summary>
    /// Built anew at each read, so Unused and Bonfire see the bag as it is at that moment.
    /// </summary>
    private static List<InventoryItemBase> ItemsInBag => [.. InventoryManager.GetItemInventory()];

    /// <summary>The first of what he has still to use.</summary>
    private InventoryItemBase? Unused => ItemsInBag.Find(IsToBeUsed);

    /// <summary>What is chosen in the bag has still to be used.</summary>
    public bool IsChosenWanted => InventoryWindow.Instance?.selected?.item is { } item && IsToBeUsed(item);

    /// <summary>
    /// A true result also promises that Bonfire is not null, which UIWindowShow relies on.
    /// </summary>
    private bool HasBonfireToPlace => GetValueStep(bonFire) != Done && Bonfire != null;
    private static InventoryItemBase? Bonfire => ItemsInBag.Find(static item => item.ID == (uint)ItemName.Furniture_Bonfire);

    public void UIWindowShow()
    {
        if (!IsHome && InventoryManager.instance?.box is { Shown: not null, isEmpty: false }) Inventory.TakeAllArrowON();
        else if (Unused is { } item) Inventory.ChoseItemArrowONSlot(item.index);
        else Inventory.AllClean(); // the last find closed before its hint was seen
        // Comes last, so a bonfire still to be placed is pointed at after whatever was chosen
        // above.
        if (HasBonfireToPlace) Inventory.ChoseItemArrowONSlot(Bonfire!.index);
    }

    public void UIWindowHide()
    {
        // Two pieces of one kind give one step, and items whose ID is not in stepsNames give none.
        var carried = ItemsInBag.Select(StepOf).Where(stepsNames.Contains).Distinct().ToList();
        // Finished steps are left out, or closing the bag would open them again.
        SetArraySameValue(carried.Where(step => GetValueStep(step) != Done), 1);
        // Requires 0 and then stores 1, so closing the bag again does not bring the arrow back.
        if (carried.Count > 0 && GetValueStep(onBag) == 0)
        {
            ArrowOnTheButtonWithOutHidden(bagArrow);
            SetValueToStep(onBag, 1);
        }
        Inventory.AllClean();
        if (!IsHome) DialogActivateSection();
        else if (QuestUtilities.IsQuestActive(axeQuest) && HasPartsForAxe && GetValueStep(craftAxe) == 0)
        {
            ArrowOnTheButtonWithOutHidden(craftArrow);
            SetValueToStep(craftAxe, 1);
        }
        TutorialUIElement.hintToChooseItem = null;
    }

    public void ItemChosen(InventoryItemBase? item)
    {
        TutorialUIElement.hintToChooseItem = null;
        // The bonfire is tested before the general case because it is placed with the build button
        // and not used.
        if (item == null) Inventory.AllClean();
        else if (item.ID == (uint)ItemName.Furniture_Bonfire && GetValueStep(bonFire) != Done) Inventory.BuildButtonArrowON();
        else if (GetValueStep(StepOf(item)) >= 0)
        {
            Inventory.UseButtonArrowON();
            SetValueToStep(StepOf(item), 1);
        }
        else Inventory.AllClean();
    }

    public void ItemUsed(ItemName item)
    {
        // Marked before Unused is read. If he had two of the item and used one, the other has the
        // same step and is passed over.
        SetArraySameValue([$"{(uint)item}"], Done);
        if (Unused is { } next) Inventory.ChoseItemArrowONSlot(next.index);
        else Inventory.AllClean();
    }

    /// <summary>Take-all has put it on him.</summary>
    public void ItemPutOn(InventoryItemBase item)
    {
        SetArraySameValue([StepOf(item)], Done);
        Inventory.AllClean();
    }

    /// <summary>Take-all has put it into his bag.</summary>
    public void ItemPacked(InventoryItemBase item)
    {
        Inventory.AllClean();
        // The arrow is only for a step not yet begun, and a reinforced shirt in the bag holds it
        // back.
        if (GetValueStep(StepOf(item)) == 0 && !ItemsInBag.Exists(static other => other.ID == (uint)ItemName.Clothes_ReinforcedTshirt))
            Inventory.ChoseItemArrowONSlot(item.index);
    }

    public void ItemDragged(InventoryItemBase? item)
    {
        if (IsHome || item == null || GetValueStep(StepOf(item)) != 0) return;
        // Dropped into the inventory, the item is pointed at in its new slot; dropped anywhere
        // else, it takes the arrows away.
        if (InventoryManager.IsInventoryCollection(item.itemCollection)) Inventory.ChoseItemArrowONSlot(item.index);
        else Inventory.AllClean();
    }

    public void FurnitureChosen() => Inventory.AllClean();

    /// <summary>Medicine has a key of its own, and a task that leads to it while it does him good.</summary>
    private bool IsToBeUsed(InventoryItemBase item) => GetValueStep(StepOf(item)) != Done && item.Healing <= 0;

    /// <summary>
    /// ItemUsed builds the same text from an ItemName, so the two must stay alike or used items
    /// would not be marked.
    /// </summary>
    private static string StepOf(InventoryItemBase item) => $"{item.ID}";

    private void BagButtonPressed()
    {
        if (bagArrow is { IsActiveSelf: true }) AllCanvasArrowOff();
        // With nothing left to use, the step keeps its value and the next press tries again. It
        // becomes Done only after an item has been pointed at.
        if (GetValueStep(onBag) < 0 || Unused is not { } item) return;
        Inventory.ChoseItemArrowONSlot(item.index);
        SetValueToStep(onBag, Done);
    }
}
