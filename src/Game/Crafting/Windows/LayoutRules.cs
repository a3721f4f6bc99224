using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Crafting;

/// <summary>The rules for the grid of whichever station is open. Like stacks fill each other up.</summary>
public class LayoutRules(CraftingWindowLayoutUI layout) : WindowRules(layout.mainItemsCollection, layout.window)
{
    public override ItemCollectionBase collection => layout.mainItemsCollection;

    /// <summary>Results can be laid on their like, though nothing can be laid among the results.</summary>
    public override bool Allows(UIDragModel drag) => drag.endItem is { } there && there.ID == drag.startItem?.ID
        ? drag.endItemCollection!.canPutItemsInCollection && there.currentStackSize < there.maxStackSize : base.Allows(drag);

    public override bool Move(UIDragModel drag) =>
        drag.endItem is { } there && there.ID == drag.startItem?.ID ? Allows(drag) && Pour(drag) > 0 : base.Move(drag);

    /// <summary>Moves as many as fit into a slot that is empty or holds their like.</summary>
    /// <returns>How many have arrived.</returns>
    public static uint Pour(UIDragModel drag, uint most = uint.MaxValue)
    {
        if (drag is not { startItem: { } moved, startItemCollection: var from, endItemCollection: { } to }) return 0;
        if (drag.endItem is { } other && (other.ID != moved.ID || other == moved) || !to.CanHold(drag.endIndex, moved)) return 0;
        uint stays = Math.Min(moved.currentStackSize, ItemCollectionBase.KeepBehind.Value?.Invoke(from, moved, to) ?? 0);
        uint room = moved.maxStackSize - Math.Min(moved.maxStackSize, drag.endItem?.currentStackSize ?? 0);
        uint amount = Math.Min(Math.Min(most, room), Math.Min(moved.currentStackSize - stays, drag.part > 0 ? drag.part : uint.MaxValue));
        if (amount == 0) return 0;
        if (amount == moved.currentStackSize) return from.SwapOrMerge(drag.startIndex, to, drag.endIndex) ? amount : 0;
        if (!from.UnstackSlot(drag.startIndex, to, drag.endIndex, amount)) return 0;
        if (to != from) to.NotifyItemAdded(drag.endItem!, amount, true);
        return amount;
    }
}
