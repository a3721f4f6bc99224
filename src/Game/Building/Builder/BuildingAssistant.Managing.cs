using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Inventory;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>Moving, turning, upgrading and removing what is built.</summary>
public sealed partial class BuildingAssistant
{
    private const float QuarterTurn = 90, SecondsToTurn = 0.25f;

    public void MoveCurrentBuildingItemGameObject()
    {
        if (currentBuildingItemGameObject is not { buildingItem: var item } moved || currentBuildingMode == BuildingModes.Update) return;
        currRotationPrepareBuilding = Normalized(item.rotateAngle);
        moved.buildingItemGO.SetActive(false);
        buildedItemsGO.Remove(moved);
        BuildingDataModel.Lift(item);
        SetCurrentBuildingItem(item.BuildingInventoryItem, false, BuildingModes.Update);
        InitCell(item.CellItem, false, false);
        HideSelectedIndicator();
    }

    /// <summary>Turns the selected thing by a right angle.</summary>
    public void RotateCurrentBuildingItemGameObject(ref float angle)
    {
        angle += QuarterTurn;
        if (currentBuildingItemGameObject is not { } built || built.buildingItemGO == null) return;
        StartRoutine(RotatePreparedBuildingItemGO(built.buildingItemGO, QuarterTurn, SecondsToTurn));
        StartRoutine(RotatePreparedBuildingItemGO(selectIndicator, QuarterTurn, SecondsToTurn));
        built.buildingItem.rotateAngle = angle;
        BuildingDataModel.SaveCollection();
    }

    /// <summary>Turns the preview by a right angle.</summary>
    public float RotateInventoryItem()
    {
        if (currentBlueprint?.constructionType == ConstructionTypes.Ladder) currRotationPrepareBuilding %= 360;
        currRotationPrepareBuilding += QuarterTurn;
        StartRoutine(RotatePreparedBuildingItemGO(preparedBuildingItemGO, QuarterTurn, SecondsToTurn));
        SetAvaliableBuildingView();
        return currRotationPrepareBuilding;
    }

    /// <summary>Gives nothing back. A floor that carries something stays.</summary>
    public void RemoveCurrentBuildingItemGameObject()
    {
        if (currentBuildingItemGameObject is not { } built) return;
        if (built.buildingItem.Kind == ConstructionTypes.Floor && BuildingDataModel.IsFloorInUse(built.buildingItem.CellItem)) return;
        RemoveBuildingItemGameObject(built);
        Deselect();
    }

    public void RemoveBuildingItemGameObject(BuildingItem item) => RemoveBuildingItemGameObject(Drawn(item));

    /// <summary>Removes a built piece: its record, its object, and what it holds.</summary>
    public void RemoveBuildingItemGameObject(BuildingItemGameObject? built)
    {
        if (built is null) return;
        string? contents = built.buildingItemGO.Get<ObjectSaverLoader>()?.saveName;
        Undraw(built);
        if (contents != null) PlayerPrefsExtend.DeleteKey(contents);
        BuildingDataModel.RemoveItemFromCollection(built.buildingItem);
    }

    /// <summary>A kit comes with the parts that were laid into it. Anything else has to be emptied first.</summary>
    public void PutBackInInventoryCurrentBuildingItemGameObject()
    {
        if (currentBuildingItemGameObject is not { } built) return;
        var ring = built.buildingItemGO.Get<MechanismTrigger>()?.craftingItemsCollection;
        InventoryItemBase[] parts = [.. ring?.Held ?? []];
        if (parts.Length == 0 && GetCountInventoryItemsInBuiltItemGameObject(built) > 0)
        {
            buildingHint?.ShowBuildingHint("Building_Popup/ItemIsNotEmpty", 0);
            return;
        }

        var thing = ItemPieces.Of((ItemName)built.buildingItem.BuildingInventoryItem.resultItems[0].item.ID, 1);
        if (!InventoryManager.AddItems([thing, .. parts]))
        {
            buildingHint?.ShowBuildingHint(Interaction.InteractionObject.BagIsFull, 0);
            return;
        }
        foreach (var slot in ring ?? []) slot.item = null;
        ring?.Touch();

        RemoveBuildingItemGameObject(built);
        Deselect();
        TypedBus.Send(BuildingEvent.UPDATE_FURNITURE_ITEMS);
    }

    /// <summary>Filled slots of its containers. A bench that is at work counts as 1.</summary>
    public static int GetCountInventoryItemsInBuiltItemGameObject(BuildingItemGameObject built)
    {
        var thing = built.buildingItemGO;
        if (thing.Get<ObjectSaverLoader>()?.BusyInventoryAssemblyProgress() == true) return 1;
        var station = thing.Get<ICraftingStation>();
        return (thing.Get<IInventoryItemContainer>()?.items.Count(item => item != null) ?? 0)
            + (station?.craftingItemsCollection?.Held.Count() ?? 0) + (station?.craftingRewardItemsCollection?.Held.Count() ?? 0);
    }

    public CraftingBlueprint? GetNextLevelBuildingBleprint(CraftingBlueprint blueprint) =>
        blueprint.isCanImproved ? BuildingDataModel.GetNextLevelBuildingBleprint(blueprint) : null;

    public void ImproveCurrentBuildingItemGameObject() => ImproveBuildingItemGameObject(currentBuildingItemGameObject);

    /// <summary>Replaces a built thing by its next level. It keeps its unique name, and with that its contents, sticker and work.</summary>
    /// <returns>None when nothing was changed.</returns>
    public BuildingItemGameObject? ImproveBuildingItemGameObject(BuildingItemGameObject? built)
    {
        if (built is not { buildingItem: var item } || GetNextLevelBuildingBleprint(item.BuildingInventoryItem) is not { } next) return null;
        TypedBus.Send(UIEvent.UPDATE_BUILDING_HINT, next.hintLocalize);
        var cost = BuildingModel.UpgradeCost(item.BuildingInventoryItem, next);
        bool canPay = BuildingDataModel.IsRequiredInventoryEnough(cost, true);
        if (!canPay || CellForUpgrade(item, next) is not { } cell)
        {
            buildingHint?.ShowBuildingHint(canPay ? next.hintLocalize : Shortage.ForBuilding(cost), 0);
            return null;
        }

        if (Replace(built, next, cell, keepsName: true) is not { } improved) return null;
        HomeStock.Take(cost, startBoxFirst: true);
        SoundSource.PlayAt(Audio.Clip("hammer-nail"), improved.buildingItemGO.Position);
        if (!next.IsFurnitureLike) TypedBus.Send(BuildingEvent.UPDATE_REQUIRED_INVENTORY_ITEM, next);
        improved.Controller.SelectObject();
        return improved;
    }

    /// <summary>Where the next level finds the base that it needs. A wall may find it on its other side.</summary>
    public Cell? CellForUpgrade(BuildingItem item, CraftingBlueprint next)
    {
        var cell = item.CellItem;
        if (next.needConstructionType is ConstructionTypes.Ground or ConstructionTypes.GroundOrFloor
            || BuildingDataModel.IsEnoughNecessaryConstructions(next, cell)) return cell;
        return next.constructionType == ConstructionTypes.Construction && BuildingDataModel.IsEnoughNecessaryConstructions(next, cell.Opposite)
            ? cell.Opposite : null;
    }

    /// <summary>A kit whose mechanism is finished becomes what it was made for.</summary>
    public void SaveAssembledFurniture(BuildingItem kit)
    {
        if (Drawn(kit) is not { } built || BuildingDataModel.GetAssembledMechanismBleprint(kit.BuildingInventoryItem) is not { } whole) return;
        if (Replace(built, whole, kit.CellItem, keepsName: false) is null) return;
        ChangeInventoryTriggerForAllBuilding(true);
        buildingHint?.ShowBuildingHint("Building_Popup/ItemAssembled", 0.5f);
    }

    /// <summary>The new object is made first: without it the old one stays.</summary>
    private BuildingItemGameObject? Replace(BuildingItemGameObject built, CraftingBlueprint blueprint, Cell cell, bool keepsName)
    {
        if (CreateHiddenBuildingItem(blueprint) is not { } thing) return null;
        var old = built.buildingItem;
        string name = keepsName && old.uniqueName != old.blueprintName ? old.uniqueName : NewUniqueName(blueprint, thing);
        Undraw(built);
        BuildingDataModel.RemoveItemFromCollection(old);
        return SavePlacedBuildingItem(thing, blueprint, cell, old.rotateAngle, name);
    }

    /// <summary>The moved thing keeps its object, its durability and its name.</summary>
    private void SetDownMovedItem(Cell cell)
    {
        var item = currentBuildingItemGameObject!.buildingItem;
        item.CellItem = cell;
        item.rotateAngle = currRotationPrepareBuilding;
        CancelMove();
    }

    /// <summary>Puts what is being moved back on the place that its record names.</summary>
    private void CancelMove()
    {
        if (currentBuildingItemGameObject is not { } moved) return;
        currentBuildingItemGameObject = null;
        BuildingDataModel.AddItemToCollection(moved.buildingItem);
        SetInPlace(moved.buildingItemGO, moved.buildingItem);
        buildedItemsGO.Add(moved);
    }

    /// <summary>From 0 to under 360, with the drift of stored angles taken out.</summary>
    internal static float Normalized(float angle) => (MathF.Round(angle) % 360 + 360) % 360;

    private static IEnumerator<Wait> RotatePreparedBuildingItemGO(SceneObject? thing, float angle, float time)
    {
        for (float passed = 0, last = 0; last < 1;)
        {
            yield return Wait.Frame;
            if (thing == null || !thing.IsActiveSelf) yield break;
            passed = MathF.Min(1, passed + GameTime.Delta / time);
            float eased = passed * passed * (3 - 2 * passed);
            thing.Yaw += angle * (eased - last);
            last = eased;
        }
    }
}
