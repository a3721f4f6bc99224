using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>Only keeps things: nothing is eaten or put on out of it.</summary>
public class ItemCollectionContainer : ItemCollectionBase
{
    public override bool OverrideUseMethod(InventoryItemBase item) => true;
}

/// <summary>What a bench or a stand holds. A stack that is laid on its like fills that up.</summary>
public class ItemCollectionContainerCraft : ItemCollectionContainer
{
    public override bool SwapOrMerge(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        MergeAddSlots(slot1, collection2, slot2, repaint) || base.SwapOrMerge(slot1, collection2, slot2, repaint);

    public override bool SwapOrMerge2(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        MergeOrSwapLarger(slot1, collection2, slot2, repaint);
}
