namespace Kestrin.Holdfast;

/// <summary>The hero's bag. What he picks up goes there, and worn bags make it larger.</summary>
public class InventoryUI : ItemCollectionBase
{
    /// <summary>Among several bags, the highest takes what is picked up.</summary>
    public int collectionPriority { get; set; } = 50;

    protected override void Created()
    {
        base.Created();
        InventoryManager.AddInventoryCollection(this, collectionPriority);
    }
}
