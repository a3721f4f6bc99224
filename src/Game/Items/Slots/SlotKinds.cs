using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The pocket. It stays the pocket beside an open box, and a weapon in it is only drawn on purpose.</summary>
public sealed class ItemCollectionSlotUIKeyTrigger : ItemCollectionSlot
{
    protected override bool TakesUseGesture => item is ConsumableInventoryItem;

    public override void TriggerUse() => ChooseUse();

    protected override void Started() => InventoryWindow.Instance?.inventory.Changed += () => { if (IsActive) Repaint(); };

    /// <summary>While it is empty, the shade of what its key takes out of the bag, as on the HUD.</summary>
    protected override ItemFace? Face() => base.Face() ?? (Status.AtHand is { } spare ? spare.Face() with { IsMissing = true, ComesFrom = "bag" } : null);
}

/// <summary>A cell that asks for so many of one thing (<see cref="ICollectionItem.wanted"/>), and says how many of them lie in it.</summary>
public sealed class ItemCollectionSlotTrader : ItemCollectionSlot
{
    protected override ItemFace? Face() => (item ?? place?.wanted?.item) is not { } kind ? null : kind.Face() with
    {
        Amount = $"{item?.currentStackSize ?? 0}/{place?.wanted?.amount ?? 0}", IsMissing = isEmpty, Wears = false, Wear = 1,
        Note = isEmpty && InventoryManager.GetItemCount(kind.ID) < place?.wanted?.amount ? HomeStock.NoteOf(kind.ID) : null,
    };
}

/// <summary>A line of a list of finds. A click takes its item, and an empty one isn't seen.</summary>
public sealed class ItemCollectionSlotLoot : ItemCollectionSlotUI
{
    public void PickupItem()
    {
        if (item is not { } found) return;
        ItemSounds.Play(InventoryManager.AddItemAndRemove(found) ? ItemSounds.Taken : ItemSounds.Refused);
        Repaint();
    }

    protected override void Created()
    {
        face.Clicked += PickupItem;
        RepaintAction += () => Object.SetActive(!isEmpty);
    }
}

/// <summary>Shows an item that lies elsewhere, or in no collection at all. It can be looked at, but not taken; a drag scrolls its list.</summary>
public class ItemCollectionSlotUIStatic : ItemCollectionSlotUI
{
    /// <summary>The item that the slot shows in place of what lies in its collection.</summary>
    public InventoryItemBase? shownItem { get; set; }
    public override InventoryItemBase? item => shownItem.OrNone() ?? base.item;
}

/// <summary>For lists of things to mend: it also shows how much mending its item has had.</summary>
public sealed class ItemCollectionSlotStatic : ItemCollectionSlotUIStatic
{
    protected override ItemFace? Face()
    {
        if (item is not { } held) return null;
        bool isKit = held.itemCollection.OrNone()?.Name == "RepairKitContainer";
        return held.Face() with
        {
            Repairs = held.repair < held.maxRepair ? Math.Max(0, held.repair) / (float)held.maxRepair : 0,
            Amount = isKit ? $"{held.currentStackSize}" : null,
        };
    }
}
