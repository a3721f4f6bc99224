/*
 * Each late frame finds out whether an item is being dragged without the pointer, and keeps its
 * face for the tile's drawing callback.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Interface;

/// <summary>Shows what was lifted by key over the slot that it would be put into.</summary>
public sealed class CarriedByKeys : Component
{
    private static readonly Vector2 aside = new(26, 26);

    private ItemFace? carried;

    public CustomGraphic tile = null!;

    protected override void Created() => tile.Draw = (painter, box) =>
    {
        if (carried != null) painter.ItemTile(box, carried);
    };

    protected override void LateFrame()
    {
        var over = InventoryUIDragUtility.isDraggingItem && InterfaceSystem.Current.Pointer.Dragged == null
            ? ItemCollectionSlotUI.Regarded ?? InventoryUIDragUtility.draggingItem : null;
        // Taken once and kept until the carrying ends, so moving to another slot doesn't fetch it
        // again.
        carried = over is null ? null : carried ?? InventoryUIDragUtility.current?.Face();
        tile.Object.SetActive(over != null);
        // At a canvas factor of 2, the 26 units become 52.
        if (over != null) tile.Area.ScreenPosition = over.Middle + aside * tile.Area.Canvas!.Factor;
    }
}
