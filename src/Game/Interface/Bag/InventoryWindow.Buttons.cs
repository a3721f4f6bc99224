using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>What the buttons of the bag do. All but sorting are about the chosen slot.</summary>
public sealed partial class InventoryWindow
{
    /// <summary>One slot at a time, of whichever window.</summary>
    public ItemCollectionSlot? selected
    {
        get => field.OrNone();
        set
        {
            if (field == value) return;
            field.OrNone()?.face.IsSelected = false;
            field = value;
            value?.face.IsSelected = true;
        }
    }

    /// <summary>Whether the button of use has anything to do for such an item.</summary>
    public static bool ChooseButtonStatus(InventoryItemBase? item) =>
        item is EquippableInventoryItem or ConsumableInventoryItem or ItemPouchInventoryItem;

    public void ChooseButton() => Settled()?.ChooseUse();
    public void MoveButton() => Settled()?.TriggerMove();
    public void SeparateButton() => Settled()?.TriggerUnstack();
    public void DropButton() => Settled()?.TriggerDrop();

    public void SortButton()
    {
        Settled();
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.SortCollection();
    }

    public void TakeAllButton()
    {
        Settled();
        if (Beside?.collection is not BoxUI box) return;
        int before = box.Held.Count();
        box.TakeAll();
        if (before > 0) ItemSounds.Play(box.Held.Count() < before ? ItemSounds.Taken : ItemSounds.Refused);
    }

    /// <summary>What is still on its way goes back first, since its slot may hold something else afterwards.</summary>
    private ItemCollectionSlot? Settled()
    {
        InventoryUIDragUtility.OnEndDrag(null);
        return selected;
    }
}
