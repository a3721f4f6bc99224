using Kestrin.General.UI;
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>
/// What a window beside the bag allows while it is open. A drag needs its consent and that of the <see cref="EquipmentRules"/>.
/// The plain rules let every collection take what it accepts.
/// </summary>
/// <param name="collection">Takes what the player sends over from the bag.</param>
/// <param name="window">By default that of the collection.</param>
public class WindowRules(ItemCollectionBase collection, UIWindow? window = null)
{
    public virtual ItemCollectionBase collection { get; } = collection;
    public UIWindow window { get; } = window ?? collection.window;
    public bool isVisible => window.isVisible;

    /// <summary>The bag, the body or the pocket.</summary>
    public static bool IsHeros(ItemCollectionBase? side) => side is InventoryUI or CharacterUI or SkillbarUI;

    /// <summary>What matters about an item at this window, for its card.</summary>
    public virtual ItemFact? Fact(InventoryItemBase item) => null;

    /// <summary>Changes nothing and says nothing: slots ask it while the item is still on its way.</summary>
    public virtual bool Allows(UIDragModel drag)
    {
        if (drag is not { startItem: { } moved, endItemCollection: { } to } || !to.CanHold(drag.endIndex, moved)) return false;
        if (drag.endItem is not { } there) return true;
        if (there is IPicksItselfUp) return false; // it would come to lie in a slot of the hero's
        if (drag.part > 0) return there.ID == moved.ID && there.currentStackSize + drag.part <= there.maxStackSize;
        return drag.startItemCollection.CanMergeSlots(drag.startIndex, to, drag.endIndex) || drag.startItemCollection.CanHold(drag.startIndex, there);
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

    /// <summary>False at a counter that only hands things out, and takes their price from the bag by itself.</summary>
    public virtual bool TakesItems => true;

    /// <summary>Whether a click on what is chosen already sends it over, as a double click does.</summary>
    public virtual bool SendsWhatIsChosenAgain(ItemCollectionBase? from) => false;

    /// <summary>Takes an item that the player sends over from the hero's side without naming a slot (double click, Shift, the move button).</summary>
    public virtual bool Receive(InventoryItemBase item)
    {
        if (TakesItems && collection.CanAddItem(item) && collection.AddItemAndRemove(item)) return true;
        ItemSounds.Refuse(item, TakesItems ? "Inventory/NoRoomThere_Label" : "Inventory/OnlyHandsOut_Label");
        return false;
    }

    /// <summary>The other way: hands one of the window's items to the hero.</summary>
    public virtual bool Release(InventoryItemBase item) => InventoryManager.AddItemAndRemove(item);

    /// <summary>Whether an item may be eaten, put on, split or thrown away where it lies. By default only the hero's own.</summary>
    public virtual bool MayHandle(InventoryItemBase item) => IsHeros(item.itemCollection);

    /// <summary>Whose card an empty slot shows.</summary>
    public virtual InventoryItemBase? CardOfEmpty(ICollectionItem slot) => slot.wanted?.item;
}
