using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Items;

/// <summary>
/// What an open window has to say about items that are moved. Of the windows that are open, the first in
/// <see cref="InventoryWindow.rules"/> decides a drag; the plain rules let every collection take what it accepts.
/// </summary>
public class WindowRules(ItemCollectionBase collection)
{
    public ItemCollectionBase collection { get; } = collection;
    public bool isVisible => collection.window.isVisible;

    /// <summary>Changes nothing and says nothing: slots ask it while the item is still on its way.</summary>
    public virtual bool Allows(UIDragModel drag)
    {
        if (drag is not { startItem: { } moved, endItemCollection: { } to } || !to.CanHold(drag.endIndex, moved)) return false;
        if (drag.endItem is not { } there) return true;
        if (there is IPicksItselfUp) return false; // it would come to lie in a slot of the hero's
        if (drag.part > 0) return there.ID == moved.ID && there.currentStackSize + drag.part <= there.maxStackSize;
        return drag.startItemCollection.CanHold(drag.startIndex, there);
    }

    /// <summary>Carries the drag out, or tells the player why not.</summary>
    public virtual bool Move(UIDragModel drag)
    {
        if (!Allows(drag)) return false;
        var from = drag.startItemCollection;
        var to = drag.endItemCollection!;
        if (drag.startItem is IPicksItselfUp) return InventoryManager.AddItemAndRemove(drag.startItem); // money takes no slot
        return drag.part > 0 ? from.UnstackSlot(drag.startIndex, to, drag.endIndex, drag.part) : from.SwapOrMerge(drag.startIndex, to, drag.endIndex);
    }

    /// <summary>Takes an item that the player sends over without naming a slot.</summary>
    public virtual bool Receive(InventoryItemBase item)
    {
        if (collection.CanAddItem(item) && collection.AddItemAndRemove(item)) return true;
        ItemSounds.Refuse(item, "Inventory/NoRoomThere_Label");
        return false;
    }
}
