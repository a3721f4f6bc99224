using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>What is laid into a station, or what it has made.</summary>
public sealed class CraftingCollectionSimple : ItemCollectionContainerCraft
{
    /// <summary>On an object of its own, so that a saver beside the owner doesn't take it for its own.</summary>
    /// <param name="isForResults">The player can only take from it.</param>
    public static CraftingCollectionSimple Below(SceneObject owner, string name, uint size, bool isForResults = false) =>
        new SceneObject(name, owner).Add<CraftingCollectionSimple>(slots =>
        {
            slots.collectionName = name;
            slots.ignoreItemLayoutSizes = true;
            slots.canContainCurrencies = false;
            slots.canPutItemsInCollection = !isForResults;
            slots.Resize(size);
        });
}

/// <summary>Results go into slots that are closed to the player.</summary>
public static class RewardCollections
{
    public static bool CanReceive(this ItemCollectionBase slots, IEnumerable<ItemAmountRow> rows) => Opened(slots, () => slots.CanAddItems(rows));

    /// <summary>All or none.</summary>
    public static bool Receive(this ItemCollectionBase slots, InventoryItemBase[] items) => Opened(slots, () => slots.AddItems(items));

    private static bool Opened(ItemCollectionBase slots, Func<bool> work)
    {
        bool wasOpen = slots.canPutItemsInCollection;
        slots.canPutItemsInCollection = true;
        slots.Touch();
        bool result = work();
        slots.canPutItemsInCollection = wasOpen;
        return result;
    }
}
