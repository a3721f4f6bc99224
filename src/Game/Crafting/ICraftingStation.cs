using Kestrin.Holdfast;

namespace Tavrel.Game.Crafting;

/// <summary>Things are laid into it, and something else comes out: a campfire, a bridge to be mended. A saver beside it keeps both.</summary>
public interface ICraftingStation
{
    string uniqueName { get; set; }
    ItemCollectionBase? craftingItemsCollection { get; }
    ItemCollectionBase? craftingRewardItemsCollection { get; }

    /// <summary>Slots for what is laid into it: 12 of a mechanism or a vehicle, else as many as its largest known blueprint fills, or 9.</summary>
    uint GridSize { get; }

    /// <summary>A trader's station is found by its name, so that never changes.</summary>
    bool KeepsItsName => false;
}

/// <summary>A workbench that makes several things at once, each on a line of its own.</summary>
public interface ICraftingTable
{
    string uniqueName { get; set; }
    int AssemblyLines { get; }

    /// <summary>Set by the upgrade dialog: the station's window then stays open when the hero leaves next.</summary>
    bool upgradeBox { get => false; set { } }
}

/// <summary>What one line of a workbench is making.</summary>
public sealed record AssemblyLine
{
    public int num, catID = -1, itemID = -1;

    /// <summary>When it began, in seconds since 1970; 0 while it is idle.</summary>
    public long dat;
}
