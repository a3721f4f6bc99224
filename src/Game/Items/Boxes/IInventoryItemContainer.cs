namespace Kestrin.Holdfast;

/// <summary>Something in the world that holds items without being a collection: a box, a stand.</summary>
public interface IInventoryItemContainer
{
    string uniqueName { get; set; }

    /// <summary>Slot by slot; an empty one is none.</summary>
    InventoryItemBase?[] items { get; set; }

    /// <summary>Called when the items have been read from the store.</summary>
    void OnLoaded();
}

/// <summary>Stands beside a container and fills it.</summary>
public interface IInventoryItemContainerGenerator
{
    IInventoryItemContainer? container { get; }
}
