using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Inventory;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>Showing a preview on the grid, and building it.</summary>
public sealed partial class BuildingAssistant
{
    private const float PreviewScale = 1.02f;

    private static readonly Vector3 allowedPaint = new(0.4f, 1.5f, 0.55f), refusedPaint = new(1.5f, 0.22f, 0.3f);

    /// <summary>The tab that is shown.</summary>
    public BuildingInventoryType.BuildingInventoryTypes? currentBuildingType;

    /// <summary>The tab that the bag's build button has asked for.</summary>
    public BuildingInventoryType.BuildingInventoryTypes? autoBuildingType;

    /// <summary>What is being placed; none while the player only selects.</summary>
    public CraftingBlueprint? currentBlueprint;
    public BuildingModes currentBuildingMode;
    public Cell? currentCell;
    public SceneObject? preparedBuildingItemGO;
    public float currRotationPrepareBuilding;
    public BuildingHintController? buildingHint;

    /// <summary>The preview has followed the pointer off the grid.</summary>
    private bool isOffGrid;

    /// <summary>Why the preview can't be built where it is, in the player's words; none while it can.</summary>
    public string? Refusal { get; private set; }

    /// <summary>The preview can be built where it is, but would shut a door or steps.</summary>
    public bool WouldBarTheWay { get; private set; }

    public void SetCurrentBuildingItem(CraftingBlueprint blueprint, bool isAutoSelectCell, BuildingModes mode)
    {
        if (mode == BuildingModes.Create && currentBuildingMode == BuildingModes.Update) CancelMove();
        if (currentBlueprint?.constructionType == ConstructionTypes.FurnitureFixed) currentCell = null;
        currentBuildingMode = mode;
        currentBlueprint = blueprint;
        if (blueprint.constructionType == ConstructionTypes.FurnitureFixed) InitCell(FixedCell(blueprint), false, false);
        else if (mode == BuildingModes.Create && currentCell != null) InitCell(currentCell, isAutoSelectCell, false);
        else if (mode == BuildingModes.Create) BuildingCameraController.Instance?.SetCentralCell();
        TypedBus.Send(UIEvent.UPDATE_BUILDING_HINT, blueprint.hintLocalize);
    }

    /// <summary>Opens building mode on the furniture tab, with that piece in hand.</summary>
    public void AutoBuildFurniture(CraftingBlueprint? blueprint)
    {
        if (blueprint is null) return;
        UIAssistant.Instance?.OpenBuildingWnd(true, blueprint.IsFurnitureLike ? BuildingInventoryType.BuildingInventoryTypes.Furniture : null);
        SetCurrentBuildingItem(blueprint, true, BuildingModes.Create);
    }

    /// <summary>Puts the preview on a cell. No cell ends placing.</summary>
    /// <param name="isAutoSelectCell">Where it may not stand, a place nearby is looked for.</param>
    public void InitCell(Cell? cell, bool isAutoSelectCell, bool isFirstTimeAutoSelectCell)
    {
        if (cell is null)
        {
            ResetCurrentBuildingItem();
            return;
        }

        currentCell = cell;
        RemovePreparedBuildingItem();
        if (currentBlueprint is null) return;
        bool isInTheWay = isAutoSelectCell && BarsWay(currentBlueprint, cell);
        if (IsBuildingPermitted(currentBlueprint, cell, true) && !isInTheWay) DrawInventoryItem(cell);
        else if (!SeekOtherCell(cell, isAutoSelectCell, isFirstTimeAutoSelectCell)) DrawInventoryItem(cell);
    }

    /// <summary>The preview goes with the pointer, but can't be built there.</summary>
    public void ShowOffGrid(Vector3 point)
    {
        if (preparedBuildingItemGO.OrNone() is not { } preview) return;
        isOffGrid = true;
        preview.Position = point;
        SetAvaliableBuildingView();
    }

    public void RemovePreparedBuildingItem()
    {
        isOffGrid = false;
        preparedBuildingItemGO.OrNone()?.SetActive(false);
        preparedBuildingItemGO.OrNone()?.Destroy();
        preparedBuildingItemGO = null;
    }

    /// <returns>Whether it was built.</returns>
    public bool PlaceBuildingItem()
    {
        if (currentBlueprint is not { } blueprint || currentCell is not { } cell || preparedBuildingItemGO == null) return false;
        if (WhyNotHere() is { } reason)
        {
            buildingHint?.ShowBuildingHint(reason, 0);
            return false;
        }

        bool isMove = currentBuildingMode == BuildingModes.Update;
        if (isMove) SetDownMovedItem(cell);
        else if (CreateHiddenBuildingItem(blueprint) is { } thing)
            SavePlacedBuildingItem(thing, blueprint, cell, currRotationPrepareBuilding, NewUniqueName(blueprint, thing));
        else return false;
        SoundSource.PlayAt(Audio.Clip("hammer-nail"), preparedBuildingItemGO.Position);
        RemovePreparedBuildingItem();
        CheckQuest(blueprint);
        if (blueprint.constructionType == ConstructionTypes.FurnitureFixed) currentCell = FixedCell(blueprint);
        if (isMove) ResetCurrentBuildingItem();
        else WriteOffRequeredInventory(blueprint);
        UIAssistant.Instance?.CloseConfirmBuildingWnd();
        InitCell(currentCell, true, false);
        return true;
    }

    /// <summary>Makes the record of a new object, at full durability, and sets the object in its place.</summary>
    public BuildingItemGameObject SavePlacedBuildingItem(SceneObject thing, CraftingBlueprint blueprint, Cell cell, float rotateAngle,
        string uniqueName)
    {
        var item = new BuildingItem(uniqueName, blueprint, cell, rotateAngle, blueprint.maxDurability);
        BuildingDataModel.AddItemToCollection(item);
        return Draw(thing, item);
    }

    public void CheckQuest(CraftingBlueprint blueprint)
    {
        if (blueprint.constructionType is ConstructionTypes.Floor or ConstructionTypes.Construction)
            QuestBus.Send(this, $"Building:{blueprint.constructionType}");
        else if (blueprint.constructionType == ConstructionTypes.Furniture) QuestBus.Send(this, $"Building:Furniture_{blueprint._ID}");
        QuestBus.Send(this, $"PlaceBuildingItem:{(ItemName)blueprint.resultItems[0].item.ID}");
    }

    /// <summary>Leaves placing. What was being moved stays where it was.</summary>
    public void ResetCurrentBuildingItem()
    {
        currRotationPrepareBuilding = 0;
        autoBuildingType = null;
        if (currentBuildingMode == BuildingModes.Update) CancelMove();
        currentBuildingMode = BuildingModes.None;
        TypedBus.Send(UIEvent.UNCHECK_ALL_INVENTORY_ITEM_TOGGLE);
        currentBuildingItemGameObject = null;
        currentBlueprint = null;
        currentCell = null;
        RemovePreparedBuildingItem();
        UIAssistant.Instance?.CloseConfirmBuildingWnd();
        TypedBus.Send(UIEvent.UPDATE_BUILDING_HINT, "");
    }

    // ---- What the hero has ----

    public List<CraftingBlueprint> GetBuildingBlueprintsFirstLevel() => BuildingDataModel.GetBuildingBlueprints(1);

    /// <summary>The furniture in the hero's bag: a blueprint once for each slot that holds its item.</summary>
    public static List<CraftingBlueprint> GetFurnitureBlueprint() =>
    [
        .. from category in (BlueprintCategory[])[BlueprintCategory.Furniture, BlueprintCategory.CarpetWeavingMachine,
            BlueprintCategory.HomeFurniture]
           from blueprint in InventoryManager.GetBlueprints(category)
           where blueprint is { IsFurnitureLike: true, resultItems.Length: > 0 }
           from bag in InventoryManager.GetLootToCollections()
           from item in bag.Held
           where item.ID == blueprint.resultItems[0].item.ID
           select blueprint,
    ];

    public bool IsFurnitureInInventory() => currentBlueprint != null && GetFurnitureBlueprint().Contains(currentBlueprint);

    public bool IsRequiredInventoryEnough(CraftingBlueprint blueprint, bool isLookInBox) =>
        BuildingDataModel.IsRequiredInventoryEnough(blueprint, isLookInBox);

    /// <summary>Furniture pays with itself; floors, walls and ladders with their resources.</summary>
    public void WriteOffRequeredInventory(CraftingBlueprint blueprint)
    {
        if (blueprint.constructionType is ConstructionTypes.Ground or ConstructionTypes.GroundOrFloor) return;
        HomeStock.Take(blueprint.IsFurnitureLike ? [new(blueprint.resultItems[0].item, 1)] : blueprint.requiredItems, startBoxFirst: true);
        if (blueprint.IsFurnitureLike) TypedBus.Send(BuildingEvent.UPDATE_FURNITURE_ITEMS);
        else TypedBus.Send(BuildingEvent.UPDATE_REQUIRED_INVENTORY_ITEM, blueprint);
    }

    // ---- The preview ----

    /// <summary>Green where it may stand, red where it may not.</summary>
    public void SetAvaliableBuildingView()
    {
        Refusal = WhyNotHere();
        WouldBarTheWay = Refusal is null && currentBlueprint is { } blueprint && currentCell is { } cell && BarsWay(blueprint, cell);
        foreach (var part in preparedBuildingItemGO?.GetAllInChildren<Prop>() ?? []) part.Paint = Refusal is null ? allowedPaint : refusedPaint;
    }

    private void DrawInventoryItem(Cell cell)
    {
        var blueprint = currentBlueprint!;
        if (blueprint.constructionType == ConstructionTypes.Ladder)
            currRotationPrepareBuilding = ((float[])[180, 0, 270, 90]).Where(angle => BuildingDataModel.IsLadderConnectedWithFloors(cell, angle))
                .FirstOrDefault(currRotationPrepareBuilding);
        var preview = preparedBuildingItemGO = MakePreview(blueprint);
        preview.Name = $"{blueprint.name}_{cell.mapJ},{cell.mapI}";
        Put(preview, blueprint, cell, currRotationPrepareBuilding);
        SetAvaliableBuildingView();
        UIAssistant.Instance?.OpenConfirmBuildingWnd();
        BuildingCameraController.Instance?.Show(preview.Position);
    }

    /// <summary>Only the looks of the template, a little larger, so that it shows around what stands in the same place.</summary>
    private SceneObject MakePreview(CraftingBlueprint blueprint)
    {
        var preview = new SceneObject("Preview", buildingsCont) { LocalScale = new(PreviewScale) };
        if (Catalogue.Template(TemplateKey(blueprint)) is not { } template) return preview;
        foreach (var part in template.GetInChildren<BuildingController>()!.buildingModel.GetAllInChildren<Prop>())
        {
            var copy = new SceneObject(part.Name, preview)
            {
                LocalPosition = part.Position + new Vector3(0, 0.02f, 0), LocalRotation = part.Object.Rotation, LocalScale = part.Object.Scale,
            };
            copy.Add<Prop>(prop => { prop.Model = part.Model; prop.CastsShadow = false; });
        }
        return preview;
    }

    /// <summary>Fixed furniture is off the grid: its records stand in column 0, each in the lowest row that is free.</summary>
    private Cell FixedCell(CraftingBlueprint blueprint)
    {
        int j = 0;
        while (BuildingDataModel.AnchoredAt(0, j).Exists(item => item.blueprintName == blueprint.name)) j++;
        return new(0, j);
    }

    /// <summary>What holds things gets a name that no other record has; all else is named after its blueprint.</summary>
    private string NewUniqueName(CraftingBlueprint blueprint, SceneObject thing)
    {
        if (thing.Get<ObjectSaverLoader>() == null) return blueprint.name;
        string stem = GetUniqueName("", thing) is { Length: > 0 } own ? own : blueprint.name;
        long number = GameManager.CurrentDate * 1000 + Chance.Range(0, 1000);
        while (BuildingDataModel.IsNameTaken($"{stem} {number}")) number++;
        return $"{stem} {number}";
    }
}
