using static Kestrin.Holdfast.CraftingProgressContainer;

namespace Kestrin.Holdfast;

/// <summary>
/// A window with a grid: what is laid into it picks the blueprint. It shows the very collections of the trigger that has opened it,
/// so an item is never in two places; without a trigger it has a grid of its own.
/// </summary>
public class CraftingWindowLayoutUI : CraftingWindowBase
{
    private ItemCollectionBase? followedGrid, followedRewards;

    public ItemCollectionBase mainItemsCollection =>
        overrideRemoveItemsFromCollection.OrNone() ?? (field ??= CraftingCollectionSimple.Below(Object, "Grid", 0));

    public ItemCollectionBase storeRewardUIItemsInCollection =>
        overrideStoreRewardItemsInCollection.OrNone() ?? (field ??= CraftingCollectionSimple.Below(Object, "Rewards", 0, isForResults: true));

    public override ItemCollectionBase removeItemsFromCollection => mainItemsCollection;

    /// <summary>How many of each item the matched layout needs, by its id.</summary>
    public Dictionary<uint, uint> currentBlueprintItemsDict { get; } = new(9);

    public override void OnCraftButtonClicked() => CraftCurrentlySelectedBlueprint(1);

    /// <summary>Slots that hold something stay.</summary>
    public override void SetCraftingCategory(CraftingCategory category)
    {
        base.SetCraftingCategory(category);
        mainItemsCollection.Resize(GridSize(category));
        RepaintLayout();
    }

    public void RepaintLayout()
    {
        if (window.isVisible && currentCategory is { } category) SetCraftingBlueprint(GetBlueprintFromCurrentLayout(mainItemsCollection, category));
    }

    /// <summary>The first whose layout has each item in its slot, enough of each kind in all, and nothing else in the grid.</summary>
    public virtual CraftingBlueprint? GetBlueprintFromCurrentLayout(ItemCollectionBase grid, CraftingCategory category)
    {
        int filled = grid.Held.Count();
        foreach (var blueprint in GetBlueprints(category))
        foreach (var layout in blueprint.blueprintLayouts)
        {
            if (!layout.enabled || layout.Required.Length != filled
                || !Array.TrueForAll(layout.Required, cell => cell.Slot < grid.collectionSize && grid[cell.Slot].item?.ID == cell.Item.ID)) continue;
            currentBlueprintItemsDict.Clear();
            foreach (var (_, item, amount) in layout.Required)
                currentBlueprintItemsDict[item.ID] = currentBlueprintItemsDict.GetValueOrDefault(item.ID) + amount;
            if (currentBlueprintItemsDict.All(needed => needed.Value <= grid.GetItemCount(needed.Key))) return blueprint;
        }
        currentBlueprintItemsDict.Clear();
        return null;
    }

    public override bool CanCraftBlueprint(CraftInfo craftInfo) => base.CanCraftBlueprint(craftInfo)
        && GetBlueprintFromCurrentLayout(craftInfo.removeItemsFromCollection ?? mainItemsCollection, craftInfo.category) != null;

    protected virtual uint GridSize(CraftingCategory category) => category.rows * category.cols;

    /// <summary>Something was put into its slots or taken out.</summary>
    protected virtual void OnSlotsChanged() => RepaintLayout();

    protected override void OnWindowShown()
    {
        followedGrid = mainItemsCollection;
        followedRewards = storeRewardUIItemsInCollection;
        followedGrid.Changed += OnSlotsChanged;
        followedRewards.Changed += OnSlotsChanged;
        currentBlueprint = null;
        base.OnWindowShown();
        OnSlotsChanged();
    }

    protected override void OnWindowHidden()
    {
        followedGrid?.Changed -= OnSlotsChanged;
        followedRewards?.Changed -= OnSlotsChanged;
        base.OnWindowHidden();
    }
}
