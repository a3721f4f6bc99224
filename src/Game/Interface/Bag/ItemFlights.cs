using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>
/// Shows where things went: what leaves one slot below it and turns up in another window in the same frame flies there, and so does what was in a parcel.
/// </summary>
public sealed class ItemFlights : Component
{
    private const float Seconds = .22f;

    private readonly record struct Holding(uint ID, uint Count);

    private readonly List<ItemCollectionSlot> slots = [];
    private readonly Dictionary<ItemCollectionSlot, Holding> before = [];
    private readonly List<(ItemCollectionSlot Slot, uint ID)> lost = [], gained = [];

    protected override void SwitchedOff() => before.Clear();

    protected override void LateFrame()
    {
        slots.Clear();
        lost.Clear();
        gained.Clear();
        Object.GetAllInChildren(slots, activeOnly: true);
        foreach (var slot in slots)
        {
            Holding now = slot.item is { } item ? new(item.ID, item.currentStackSize) : default, then = before.GetValueOrDefault(slot, now);
            before[slot] = now;
            if (then.Count > 0 && (now.ID != then.ID || now.Count < then.Count)) lost.Add((slot, then.ID));
            if (now.Count > 0 && (now.ID != then.ID || now.Count > then.Count)) gained.Add((slot, now.ID));
        }
        if (InventoryUIDragUtility.hasJustEnded) return; // the player has carried it there himself
        foreach (var (to, id) in gained) FlyTo(to, id);
    }

    /// <summary>One parcel is gone, and not to another slot.</summary>
    private bool IsOpened((ItemCollectionSlot Slot, uint ID) gone) =>
        ItemManager.database.items[gone.ID] is ItemPouchInventoryItem && !gained.Exists(kept => kept.ID == gone.ID);

    private void FlyTo(ItemCollectionSlot to, uint id)
    {
        int found = lost.FindIndex(gone => gone.ID == id && gone.Slot.itemCollection != to.itemCollection), parcel = found < 0 ? lost.FindIndex(IsOpened) : -1;
        if (found < 0 && parcel < 0) return;
        var start = lost[Math.Max(found, parcel)].Slot.Middle;
        var end = to.Middle;
        if (found >= 0) lost.RemoveAt(found);
        InventoryMain.Instance?.AnimationFlay(start, end, to.item!.icon, Vector2.Distance(start, end) / (this.Area.Canvas?.Factor ?? 1) / Seconds);
    }
}
