using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>
/// What stands at home, and where. It has no scene objects and answers from anywhere. A change is stored by the next save, in one
/// transaction with the bag and the boxes that paid for it.
/// </summary>
public sealed partial class BuildingModel : ICollectionSaver
{
    private static readonly List<BuildingItem> nothing = [];

    private readonly List<BuildingItem> items;

    /// <summary>Records whose blueprint is gone. They stay stored and are skipped everywhere else.</summary>
    private readonly List<BuildingItem> unknown;
    private Dictionary<(int I, int J), List<BuildingItem>>? byAnchor;
    private BuildingItem? lifted;
    private bool isChanged;

    public BuildingModel(BuildingCollection collection)
    {
        items = collection.buildingItems.FindAll(item => item is { HasBlueprint: true });
        unknown = collection.buildingItems.FindAll(item => item is { HasBlueprint: false });
        XMLHelper.Prepare(new BuildingCollection());
    }

    /// <summary>Grows with every change: who has worked something out from the records looks at them again then.</summary>
    public int Changes { get; private set; }

    // ---- The list ----

    /// <summary>The live list. Whoever changes a record calls <see cref="SaveCollection"/>.</summary>
    public List<BuildingItem> GetAllBuildingItems() => items;

    public int GetCollectionItemsCount() => items.Count;

    public void AddItemToCollection(BuildingItem item)
    {
        if (item == lifted) lifted = null;
        items.Add(item);
        SaveCollection();
    }

    public void RemoveItemFromCollection(BuildingItem item)
    {
        items.Remove(item);
        SaveCollection();
    }

    /// <summary>For a move: the rules no longer see the record, but it stays stored at its old place until it is added again.</summary>
    public void Lift(BuildingItem item)
    {
        lifted = item;
        RemoveItemFromCollection(item);
    }

    public void ClearCollection()
    {
        items.Clear();
        unknown.Clear();
        lifted = null;
        SaveCollection();
    }

    public void SaveCollection()
    {
        Changes++;
        isChanged = true;
        byAnchor = null;
    }

    void ICollectionSaver.Save(bool anyway)
    {
        if (!isChanged && !anyway) return;
        new BuildingCollection { buildingItems = [.. items, .. lifted is null ? nothing : [lifted], .. unknown] }.Save();
        isChanged = false;
    }

    // ---- Queries ----

    public List<BuildingItem> GetAllConstructions() => items.FindAll(item => item.Kind == ConstructionTypes.Construction);
    public List<BuildingItem> GetBuiltFloors() => items.FindAll(item => item.Kind == ConstructionTypes.Floor);
    public List<BuildingItem> GetBuiltFurniture() => items.FindAll(item => item.BuildingInventoryItem.IsFurnitureLike);

    /// <summary>How many pieces stand whose blueprint's name contains the text.</summary>
    public int GetBuiltFurnitureCount(string name) => GetBuiltFurniture().Count(item => item.blueprintName.Contains(name));

    public int GetBuiltFurnitureByResultItemIDCount(int itemID) =>
        GetBuiltFurniture().Count(item => item.BuildingInventoryItem.resultItems[0].item.ID == itemID);

    /// <summary>A kit counts together with what it becomes; a finished vehicle counts though it has left the grid.</summary>
    public int GetCountBuildedBlueprint(CraftingBlueprint blueprint)
    {
        bool isVehicle = blueprint.constructionType == ConstructionTypes.Vehicle;
        if (!isVehicle && blueprint.isCanAssembled) return items.Count(item => item.BuildingInventoryItem.assembledName == blueprint.assembledName);
        int finished = isVehicle && PlayerPrefsX.GetBool("IsTrasportCompleted_" + blueprint.name.Trim()) ? 1 : 0;
        return finished + items.Count(item => item.blueprintName == blueprint.name);
    }

    public bool IsNameTaken(string uniqueName) => lifted?.uniqueName == uniqueName || items.Concat(unknown)
        .Any(item => item.uniqueName == uniqueName);

    /// <summary>The records whose anchor is that cell, in the order of the list. Don't change it.</summary>
    public List<BuildingItem> AnchoredAt(int i, int j)
    {
        byAnchor ??= items.GroupBy(item => (item.cellI, item.cellJ)).ToDictionary(cell => cell.Key, cell => cell.ToList());
        return byAnchor.GetValueOrDefault((i, j), nothing);
    }

    /// <summary>The records whose footprint holds that cell.</summary>
    public IEnumerable<BuildingItem> Covering(int i, int j) =>
        from up in Enumerable.Range(0, LargestFootprint)
        from right in Enumerable.Range(0, LargestFootprint)
        from item in AnchoredAt(i + right, j + up)
        where item.Covers(i, j)
        select item;

    // ---- Blueprints ----

    public List<CraftingBlueprint> GetBuildingBlueprints() => [.. InventoryManager.GetBuildingBlueprints()];
    public List<CraftingBlueprint> GetBuildingBlueprints(int level) => [.. InventoryManager.GetBuildingBlueprints(level)];
    public List<CraftingBlueprint> GetAllFurnitureBlueprint() => [.. InventoryManager.GetFurnitureBlueprints()];
    public List<CraftingBlueprint> GetAllMechanismCompletedBlueprint() => [.. InventoryManager.GetMechanismBlueprints()];

    public CraftingBlueprint? GetNextLevelBuildingBleprint(CraftingBlueprint blueprint) => (blueprint.constructionType switch
    {
        ConstructionTypes.Floor or ConstructionTypes.Construction => GetBuildingBlueprints(),
        ConstructionTypes.Furniture or ConstructionTypes.FurnitureCompleted => GetAllFurnitureBlueprint(),
        _ => [],
    }).Find(next => next.level == blueprint.level + 1 && next.improveName == blueprint.improveName);

    public CraftingBlueprint? GetAssembledMechanismBleprint(CraftingBlueprint kit) => GetAllMechanismCompletedBlueprint().Find(whole =>
        whole is { isCanAssembled: true, constructionType: ConstructionTypes.FurnitureCompleted } && whole.assembledName == kit.assembledName);

    // ---- Costs ----

    public bool IsRequiredInventoryEnough(CraftingBlueprint blueprint, bool isLookInBox) =>
        IsRequiredInventoryEnough(blueprint.requiredItems, isLookInBox);

    public bool IsRequiredInventoryEnough(CraftingBlueprint currBlueprint, CraftingBlueprint blueprint, bool isLookInBox) =>
        IsRequiredInventoryEnough(UpgradeCost(currBlueprint, blueprint), isLookInBox);

    public bool IsRequiredInventoryEnough(IEnumerable<ItemAmountRow> requiredItems, bool isLookInBox) => requiredItems.GroupBy(row => row.item.ID)
        .All(rows => (isLookInBox ? HomeStock.Count(rows.Key) : InventoryManager.GetItemCount(rows.Key)) >= rows.Sum(row => row.amount));

    /// <summary>The built thing is itself one of the next level's inputs, and is neither looked for nor taken a second time.</summary>
    public static ItemAmountRow[] UpgradeCost(CraftingBlueprint current, CraftingBlueprint next) =>
        Array.FindAll(next.requiredItems, row => row.item.ID != current.resultItems[0].item.ID);
}
