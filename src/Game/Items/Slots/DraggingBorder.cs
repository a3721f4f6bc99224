using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>Frames the slot beside it while something is dragged: amber if it may be put down there, red if it is held over it in vain.</summary>
public sealed class DraggingBorder : Component
{
    private ItemCollectionSlotUI slot = null!;
    private (ItemCollectionSlotUI? From, bool IsAimedAt) judged;

    /// <summary>The word below the slot, which lights up with it.</summary>
    public Label? caption;

    protected override void Created() => slot = Object.Need<ItemCollectionSlotUI>();
    protected override void SwitchedOff() => Judge(default);

    protected override void LateFrame()
    {
        var from = InventoryUIDragUtility.draggingItem;
        (ItemCollectionSlotUI?, bool) now = from is null || from == slot ? default : (from, ItemCollectionSlotUI.Regarded == slot);
        if (now != judged) Judge(now);
    }

    private void Judge((ItemCollectionSlotUI? From, bool IsAimedAt) now)
    {
        judged = now;
        var sign = DropSign.None;
        if (now.From is not null && InventoryUIDragUtility.current is { } drag)
        {
            if (InventoryWindow.Instance?.Allows(drag.To(slot)) == true) sign = DropSign.Accepts;
            else if (now.IsAimedAt) sign = DropSign.Refuses;
        }
        slot.face.Sign = sign;
        caption?.Color = sign == DropSign.Accepts ? Palette.AmberLit : Palette.Ash;
    }
}
