namespace Kestrin.Holdfast;

/// <summary>The hero's bag. What he picks up goes there, and worn bags make it larger.</summary>
public class InventoryUI : ItemCollectionBase
{
    /// <summary>Among several bags, the highest takes what is picked up.</summary>
    public int collectionPriority { get; set; } = 50;

    /// <summary>A stack that is laid on its like fills that up.</summary>
    public override bool SwapOrMerge(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        MergeAddSlots(slot1, collection2, slot2, repaint) || base.SwapOrMerge(slot1, collection2, slot2, repaint);

    public override bool SwapOrMerge2(uint slot1, ItemCollectionBase collection2, uint slot2, bool repaint = true) =>
        MergeOrSwapLarger(slot1, collection2, slot2, repaint);

    protected override void Created()
    {
        base.Created();
        InventoryManager.AddInventoryCollection(this, collectionPriority);
    }
}
