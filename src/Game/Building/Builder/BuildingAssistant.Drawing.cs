using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Inventory;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>Turning records into scene objects, and tying those to their stored contents.</summary>
public sealed partial class BuildingAssistant
{
    /// <summary>Furniture that isn't turned faces east, towards the viewer.</summary>
    private const float FurnitureYaw = 90;

    /// <summary>The catalogue's key of the object that stands for an item once it is built.</summary>
    public static string TemplateKey(ItemName item) => "Built/" + item;

    public static string TemplateKey(CraftingBlueprint blueprint) => TemplateKey((ItemName)blueprint.resultItems[0].item.ID);

    public BuildingItemGameObject? Drawn(BuildingItem item) => buildedItemsGO.Find(built => built.buildingItem == item)
        ?? buildedItemsGO.Find(built => built.buildingItem.Key == item.Key);

    public void DrawBuiltItems()
    {
        var items = BuildingDataModel.GetAllBuildingItems();
        if (!PlayerPrefsX.GetBool("IsTrasportCompleted_ATV") && !items.Exists(item => item.blueprintName == Atv)) CustomCreateAtv();
        ClearBuiltGOs();
        foreach (var item in items)
            try
            {
                DrawBuildedItem(item);
            }
            catch (Exception error)
            {
                Log.Error(error, "Draw BuildingItem:" + item.blueprintName);
            }
    }

    /// <summary>After a change of durability, so that they show their new state.</summary>
    public void ReDrawBuiltItems(IEnumerable<BuildingItem> items)
    {
        foreach (var item in items)
        {
            if (Drawn(item) is { } old) Undraw(old);
            DrawBuildedItem(item);
        }
    }

    public void ClearBuiltGOs()
    {
        foreach (var built in buildedItemsGO.ToArray()) Undraw(built);
    }

    public void DrawBuildedItem(BuildingItem item)
    {
        if (CreateHiddenBuildingItem(item.BuildingInventoryItem) is { } thing) Draw(thing, item);
    }

    /// <summary>A new object that is switched off; none when its template is missing.</summary>
    public SceneObject? CreateHiddenBuildingItem(CraftingBlueprint blueprint)
    {
        var thing = Catalogue.Template(TemplateKey(blueprint))?.Copy(buildingsCont, copy => copy.SetActive(false));
        if (thing == null) Log.Error($"There is no template {TemplateKey(blueprint)}.");
        return thing;
    }

    /// <summary>Gives the object's containers the record's name and fills them. A saver may change the name; the record then follows.</summary>
    public void FillLootInBuiltGO(BuildingItem item, SceneObject thing)
    {
        if (thing.Get<ObjectSaverLoader>() is not { } saver) return;
        try
        {
            var table = thing.Get<ICraftingTable>();
            if (table != null) saver.SetUniqueName();
            else saver.LoadBuiltObject(item.uniqueName);
            string name = GetUniqueName(item.uniqueName, thing);
            if (name == item.uniqueName) return;
            if (table != null) saver.RemoveInventoryAssemblyProgress(item.uniqueName);
            saver.objectWasChanged = true;
            item.uniqueName = name;
            BuildingDataModel.SaveCollection();
        }
        catch (Exception error)
        {
            Log.Error(error, "Fill loot in building object");
        }
    }

    /// <summary>The name of the object's box, stand, station or bench.</summary>
    public static string GetUniqueName(string otherwise, SceneObject thing) => thing.Get<IInventoryItemContainer>()?.uniqueName
        ?? thing.Get<ICraftingStation>()?.uniqueName ?? thing.Get<ICraftingTable>()?.uniqueName ?? otherwise;

    /// <summary>Sets the object on the record's place, switches it on and enters it in the list.</summary>
    private BuildingItemGameObject Draw(SceneObject thing, BuildingItem item)
    {
        var controller = thing.GetInChildren<BuildingController>()!;
        controller.buildingItem = item;
        thing.Get<IInventoryItemContainer>()?.uniqueName = item.uniqueName;
        thing.Get<ICraftingStation>()?.uniqueName = item.uniqueName;
        thing.Get<ICraftingTable>()?.uniqueName = item.uniqueName;
        SetInPlace(thing, item);
        var built = new BuildingItemGameObject(item, thing);
        buildedItemsGO.Add(built);
        FillLootInBuiltGO(item, thing);
        if (item.IsRuin)
        {
            controller.ShowDestroyedModel();
            Disuse(thing);
        }
        if (isBuildingMode) ChangeInventoryTrigger(built, false);
        return built;
    }

    private void SetInPlace(SceneObject thing, BuildingItem item)
    {
        var blueprint = item.BuildingInventoryItem;
        thing.Name = $"{blueprint.name}_{item.cellJ},{item.cellI}_{item.position}";
        Put(thing, blueprint, item.CellItem, item.rotateAngle)?.isPlaced = true;
        thing.SetActive(true);
    }

    /// <summary>Puts a built object or a preview on a cell, or on the first free point of fixed furniture.</summary>
    /// <returns>That point.</returns>
    private FixedPoint? Put(SceneObject thing, CraftingBlueprint blueprint, Cell cell, float angle)
    {
        if (blueprint.constructionType == ConstructionTypes.FurnitureFixed)
        {
            var points = furnitureFixedPoints.Child(((ItemName)blueprint.resultItems[0].item.ID).ToString())?.Get<FurnitureFixedPoints>()?.points;
            var free = points?.Find(point => !point.isPlaced) ?? points?.FirstOrDefault();
            thing.SetParent(free?.point ?? furnitureFixedPoints, keepPlace: false);
            return free;
        }

        bool isWall = blueprint.constructionType == ConstructionTypes.Construction;
        var middle = cell.Centre - new Vector3((blueprint.col - 1) * cell.deltaX, 0, (blueprint.row - 1) * cell.deltaZ);
        thing.LocalPosition = middle with { Y = blueprint.constructionType == ConstructionTypes.Floor ? 0 : HeightAt(cell) }
            + (isWall ? cell.DeltaPosition : default);
        float unturned;
        if (isWall) unturned = cell.DeltaRotation.Y;
        else if (blueprint.IsFurnitureLike) unturned = FurnitureYaw;
        else unturned = 0;
        thing.LocalRotation = Euler.Of(unturned + (blueprint.isRotate ? angle : 0));
        return null;
    }

    /// <summary>Takes the object away, after it has written down what it holds. The record stays.</summary>
    private void Undraw(BuildingItemGameObject built)
    {
        var thing = built.buildingItemGO;
        buildedItemsGO.Remove(built);
        thing.Parent?.Parent?.Get<FurnitureFixedPoints>()?.points.Find(point => point.point == thing.Parent)?.isPlaced = false;
        thing.SetActive(false);
        if (thing.Get<ObjectSaverLoader>() is { } saver)
        {
            saver.Save(anyway: false);
            GameManager.CollectionSavers.Remove(saver);
        }
        thing.Destroy();
    }

    private static void Disuse(SceneObject ruin)
    {
        ruin.Get<MapMarker>()?.hide();
        ruin.Get<InteractionObject>()?.CanInteract = false;
    }
}
