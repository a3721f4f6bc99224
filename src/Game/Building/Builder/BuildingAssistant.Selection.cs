using Kestrin.General;
using Tavrel.Game.Hero;
using static Kestrin.Holdfast.CraftingBlueprint;
using static Tavrel.Game.Building.BuildingInventoryType;

namespace Tavrel.Game.Building;

/// <summary>Building mode: what is selected, what is seen through, and the way out.</summary>
public sealed partial class BuildingAssistant
{
    private static readonly Vector3 markPaint = new(1.8f, 1.4f, 0.4f);

    private Cell? heroCell;
    private BuildingItemGameObject? marked;

    /// <summary>The selected thing, or the one that is being moved.</summary>
    public BuildingItemGameObject? currentBuildingItemGameObject;

    /// <summary>The frame around the selection; it carries a <see cref="SelectItemController"/>.</summary>
    public SceneObject selectIndicator = null!;
    public List<BuildingInventoryType> buildingInventoryTypes = [];
    public RepairBuildingBtnController? repairBuildingBtn;
    public ExitLocationPopupController? exitLocationPopup;

    /// <summary>Selects a built thing and opens the window that manages it.</summary>
    public void SelectBuildedItem(BuildingItem item, Vector3 position, Vector3 size)
    {
        if ((currentBuildingItemGameObject = Drawn(item)) is not { } built) return;
        var blueprint = item.BuildingInventoryItem;
        HideSelectedIndicator();
        if (currentBuildingType == BuildingInventoryTypes.Building)
        {
            UIAssistant.Instance?.OpenManageBuildingWnd();
            TypedBus.Send(BuildingEvent.UPDATE_BUILDING_IMPROVE_INF);
            TypedBus.Send(UIEvent.UPDATE_BUILDING_HINT, GetNextLevelBuildingBleprint(blueprint)?.hintLocalize ?? "");
        }
        else if (currentBuildingType == BuildingInventoryTypes.Furniture)
        {
            UIAssistant.Instance?.OpenManageFurnitureWnd();
            TypedBus.Send(UIEvent.UPDATE_BUILDING_HINT, blueprint.hintLocalize);
        }
        ShowSelectedIndicator(position, size);
        foreach (var part in built.Parts) part.IsMarked = true;
        marked = built;
        BuildingCameraController.Instance?.Show(built.buildingItemGO.Position);
    }

    public void ShowSelectedIndicator(Vector3 position, Vector3 size)
    {
        selectIndicator.SetActive(true);
        selectIndicator.Position = position with { Y = gridCont.Position.Y + HeightAt(position) };
        selectIndicator.Rotation = Quaternion.Identity;
        selectIndicator.Need<SelectItemController>().ChangeArea(size);
    }

    /// <summary>Ends the selection on screen, and closes the windows that manage it.</summary>
    public void HideSelectedIndicator()
    {
        UIAssistant.Instance?.CloseManageBuildingWnd();
        UIAssistant.Instance?.CloseManageFurnitureWnd();
        selectIndicator.SetActive(false);
        foreach (var part in marked?.Parts ?? []) part.IsMarked = false;
        marked = null;
    }

    public void Deselect()
    {
        if (currentBuildingMode != BuildingModes.Update) currentBuildingItemGameObject = null;
        HideSelectedIndicator();
    }

    // ---- Looks ----

    /// <summary>Each tab shows what the other one handles as on a plan.</summary>
    public void HideSomeBuildings()
    {
        if (currentBuildingType is not { } tab) return;
        foreach (var built in buildedItemsGO)
        {
            var blueprint = built.buildingItem.BuildingInventoryItem;
            if (tab == BuildingInventoryTypes.Building ? blueprint.IsFurnitureLike : blueprint.constructionType == ConstructionTypes.Construction)
                SetHideMaterial(built);
            else SetNormalMaterial(built);
        }
    }

    public void ShowAllBuildigs() => buildedItemsGO.ForEach(SetNormalMaterial);

    public static void SetHideMaterial(BuildingItemGameObject built) => built.ShowFootprint();
    public static void SetMarkMaterial(BuildingItemGameObject built) => built.Show(markPaint);
    public static void SetNormalMaterial(BuildingItemGameObject built) => built.Show(null);
    public static void SetUnmarkMaterial(BuildingItemGameObject built) => SetNormalMaterial(built);

    // ---- The mode ----

    /// <summary>Whether the hero can use it.</summary>
    public static void ChangeInventoryTrigger(BuildingItemGameObject built, bool isOn) => built.buildingItemGO.Get<TriggerBase>()?.Enabled = isOn;

    public void ChangeInventoryTriggerForAllBuilding(bool isOn)
    {
        foreach (var built in buildedItemsGO) ChangeInventoryTrigger(built, isOn);
    }

    public void ShowBuildingExitLocationPopup() => exitLocationPopup?.OnShow();

    /// <summary>Ends building. The window's close button and the HUD both call this.</summary>
    public void LeaveBuildingMode()
    {
        if (!isBuildingMode) return;
        ResetCurrentBuildingItem();
        ShowAllBuildigs();
        currentBuildingType = null;
        isBuildingMode = false;
        HideSelectedIndicator();
        HideGrid();
        UIAssistant.Instance?.CloseBuildingWnd();
        UIAssistant.Instance?.ShowUI();
        CameraController.Instance?.SetNormalMode(0.5f);
        LetHeroDown();
    }

    /// <summary>No floor or wall goes onto the cell on which the hero stands.</summary>
    protected override void Frame()
    {
        if (Instance == this) LayDecks();
        heroCell?.isPlacedHero = false;
        heroCell = isBuildingMode && currentBuildingType == BuildingInventoryTypes.Building && PlayerMainCharacterController.Instance is { } hero
            ? CellAt(hero.Position) : null;
        heroCell?.isPlacedHero = true;
    }
}
