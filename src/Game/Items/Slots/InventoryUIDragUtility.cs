using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Carries one item at a time from slot to slot, by pointer or by keys.</summary>
public static class InventoryUIDragUtility
{
    private static readonly PerRun<(ItemCollectionSlotUI Slot, UIDragModel Drag)?> running = new(() => null);
    private static readonly PerRun<long> endedIn = new(() => -1);

    public static UIDragModel? current => running.Value?.Drag;

    /// <summary>The slot that it came from.</summary>
    public static ItemCollectionSlotUI? draggingItem => running.Value?.Slot;
    public static bool isDraggingItem => running.Value != null;

    /// <summary>Whether the item was let go in this very frame.</summary>
    public static bool hasJustEnded => endedIn.Value == GameTime.Frames;

    /// <returns>None when there is nothing to lift, or something is on its way already.</returns>
    public static UIDragModel? OnBeginDrag(ItemCollectionSlotUI slot, bool takesHalf = false)
    {
        if (slot is not { item: { } item, itemCollection: { canDragInCollection: true } from }) return null;
        if (isDraggingItem)
        {
            Log.Warn("Item still attached to cursor, can only drag one item at a time");
            return null;
        }
        running.Value = (slot, new(from, slot.index) { part = takesHalf && from.canUnstackItemsInCollection ? item.currentStackSize / 2 : 0 });
        slot.face.IsLifted = true;
        ItemSounds.Play(ItemSounds.Lifted);
        return current;
    }

    /// <summary>Ends the drag; moving the item is up to the caller.</summary>
    public static UIDragModel? OnEndDrag(ItemCollectionSlotUI? target)
    {
        if (running.Value is not var (slot, drag)) return null;
        running.Value = null;
        endedIn.Value = GameTime.Frames;
        slot.face.IsLifted = false;
        return drag.To(target);
    }
}
