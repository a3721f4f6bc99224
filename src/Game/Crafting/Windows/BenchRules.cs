using Kestrin.Holdfast;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>At a bench, things can also be drawn out of the boxes at home. A generator keeps its last piece of fuel.</summary>
public sealed class BenchRules(CraftingWindowLayout bench) : LayoutRules(bench)
{
    public override bool Allows(UIDragModel drag)
    {
        if (!IsOneWay(drag)) return base.Allows(drag);
        if (drag.endItem is { } there && there.ID != drag.startItem?.ID) return false;
        return base.Allows(drag) && (drag.startItemCollection == bench.craftFromBox || drag.startItem!.currentStackSize > 1);
    }

    public override bool Move(UIDragModel drag)
    {
        if (!IsOneWay(drag)) return base.Move(drag);
        return Allows(drag) && Carry(drag);
    }

    /// <summary>Into the slot that a recipe's hint has for it, or else the first that any layout has for it.</summary>
    public override bool Receive(InventoryItemBase item)
    {
        var hinted = collection.Where(slot => slot.wanted?.item.ID == item.ID).Select(slot => slot.index);
        var named = bench.currentCategory!.Layouts.SelectMany(layout => layout.Required).Where(cell => cell.Item.ID == item.ID);
        uint[] slots = [.. hinted.Concat(named.Select(cell => cell.Slot)).Distinct()];
        if (slots.Any(slot => Carry(new(item.itemCollection!, item.index, collection, slot)))) return true;
        ItemSounds.Refuse(item, slots.Length > 0 ? "Inventory/NoRoomThere_Label" : "Inventory/NoUseHere_Label");
        return false;
    }

    /// <summary>Moves as many of them into a slot as that lacks of an amount.</summary>
    public void FillUp(uint slot, InventoryItemBase item, uint amount)
    {
        uint there = collection[slot].item?.currentStackSize ?? 0;
        if (there < amount) Carry(new(item.itemCollection!, item.index, collection, slot) { part = amount - there });
    }

    public override bool Release(InventoryItemBase item) => item.itemCollection == bench.craftFromBox ? Receive(item)
        : !(bench.generator && item.itemCollection == collection) && base.Release(item);

    /// <summary>Nothing takes the place of what leaves the boxes or a generator.</summary>
    private bool IsOneWay(UIDragModel drag) => drag.startItemCollection == bench.craftFromBox
        || bench.generator && drag.startItemCollection == collection && drag.endItemCollection != collection;

    /// <summary>Only what has arrived leaves the boxes.</summary>
    private bool Carry(UIDragModel drag)
    {
        uint id = drag.startItem!.ID, arrived = Pour(drag);
        if (drag.startItemCollection != bench.craftFromBox) return arrived > 0;
        HomeStock.TakeFromBoxes(id, arrived);
        bench.NotifyRepaint();
        return arrived > 0;
    }
}
