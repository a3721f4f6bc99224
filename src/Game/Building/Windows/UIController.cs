/*
 * Switches the home's windows on and off in answer to bus messages and to two HUD buttons.
 * SwitchedOn and SwitchedOff join and leave the bus as a pair, so messages are only answered while
 * this component is on. Opening the building window is the one longer path: it swaps cameras,
 * hides the HUD, resets the assistant and then turns building mode on. Apart from the bus, it
 * follows the first loot collection to keep the furniture badge up to date.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Inventory;
using static Tavrel.Game.Building.BuildingInventoryType;

namespace Tavrel.Game.Building;

/// <summary>The hub of the home's windows: it hears the messages of <see cref="UIEvent"/>, and switches windows, cameras and the HUD.</summary>
public sealed class UIController : Component
{
    private ItemCollectionBase? bag;

    /// <summary>The part of the HUD that gives way to building mode.</summary>
    public SceneObject UI = null!;
    public Button buldingBtn = null!, repairBuldingBtn = null!;
    public SceneObject buildingWnd = null!, confirmBuildingWnd = null!, manageBuildingWnd = null!, manageFurnitureWnd = null!, repairBuildingWnd =
        null!;
    public BuildingResourceTipController resourceTip = null!;

    private SceneObject[] Windows => [buildingWnd, confirmBuildingWnd, manageBuildingWnd, manageFurnitureWnd, repairBuildingWnd];
    /// <summary>
    /// False without a hero as well as with a dead one. Only the HUD buttons ask this; a message on
    /// the bus opens its window regardless.
    /// </summary>
    private static bool MayOpen => PlayerMainCharacterController.Instance is { IsDead: false };

    public void OpenBuildingWnd(bool isAutoBuild, BuildingInventoryTypes? type)
    {
        // Stops without an assistant, and also when building mode is already on, so that a second
        // request doesn't reset the piece in hand.
        if (BuildingAssistant.Instance is not { isBuildingMode: false } builder) return;
        InventoryWindow.Instance?.Hide(); // an open find would keep the pointer to itself
        SwitchCameras(isBuilding: true);
        UIAssistant.Instance?.HideUI();
        builder.ResetCurrentBuildingItem();
        // Set before the window is switched on, so that it is in place when the window starts to
        // fill itself.
        builder.autoBuildingType = type;
        buildingWnd.SetActive(true);
        builder.isBuildingMode = true;
        builder.ShowGrid();
    }

    public void UpdateFurnitureCountInformation() => buldingBtn.Badge = BuildingAssistant.GetFurnitureBlueprint().Count;

    protected override void Created()
    {
        buldingBtn.Clicked = () => { if (MayOpen) OpenBuildingWnd(false, null); };
        repairBuldingBtn.Clicked = OnRepairButton;
    }

    protected override void Started()
    {
        bag = InventoryManager.GetLootToCollections().FirstOrDefault();
        // Skipped if there is no collection. The badge still needs the call below, as Changed only
        // tells of later changes.
        bag?.Changed += UpdateFurnitureCountInformation;
        UpdateFurnitureCountInformation();
    }

    protected override void SwitchedOn()
    {
        foreach (var (message, answer) in Answers) TypedBus.Listen(message, answer);
        TypedBus.Listen<SceneObject, bool>(UIEvent.OPEN_WINDOW, OnOpenWindow);
        TypedBus.Listen<SceneObject>(UIEvent.CLOSE_WINDOW, OnCloseWindow);
        TypedBus.Listen<bool, BuildingInventoryTypes?>(UIEvent.OPEN_BUILDING_WND, OpenBuildingWnd);
        TypedBus.Listen<BuildingItem>(UIEvent.OPEN_REPAIR_BUILDING_WND, OnOpenRepairBuilldingWnd);
        TypedBus.Listen<InventoryItemBase, Vector2>(UIEvent.SHOW_RESOURCE_INF, resourceTip.ShowResourceItemTip);
    }

    protected override void SwitchedOff()
    {
        // Answers is built once and kept, so Leave is given the same delegates as Listen was. A
        // message added to one of the two methods must be added to the other.
        foreach (var (message, answer) in Answers) TypedBus.Leave(message, answer);
        TypedBus.Leave<SceneObject, bool>(UIEvent.OPEN_WINDOW, OnOpenWindow);
        TypedBus.Leave<SceneObject>(UIEvent.CLOSE_WINDOW, OnCloseWindow);
        TypedBus.Leave<bool, BuildingInventoryTypes?>(UIEvent.OPEN_BUILDING_WND, OpenBuildingWnd);
        TypedBus.Leave<BuildingItem>(UIEvent.OPEN_REPAIR_BUILDING_WND, OnOpenRepairBuilldingWnd);
        TypedBus.Leave<InventoryItemBase, Vector2>(UIEvent.SHOW_RESOURCE_INF, resourceTip.ShowResourceItemTip);
    }

    /// <summary>
    /// The bag is followed from the start until destruction, not just while this is switched on, so
    /// the badge doesn't miss a change in between.
    /// </summary>
    protected override void Destroyed() => bag?.Changed -= UpdateFurnitureCountInformation;

    /// <summary>The messages that carry nothing.</summary>
    private (string Message, Action Answer)[] Answers => field ??=
    [
        (UIEvent.CLOSE_BUILDING_WND, OnCloseBuildingWnd),
        (UIEvent.OPEN_CONFIRM_BUILDING_WND, () => confirmBuildingWnd.SetActive(true)),
        (UIEvent.CLOSE_CONFIRM_BUILDING_WND, () => confirmBuildingWnd.SetActive(false)),
        (UIEvent.OPEN_MANAGE_BUILDING_WND, () => manageBuildingWnd.SetActive(true)),
        (UIEvent.CLOSE_MANAGE_BUILDING_WND, () => manageBuildingWnd.SetActive(false)),
        (UIEvent.OPEN_MANAGE_FURNITURE_WND, () => manageFurnitureWnd.SetActive(true)),
        (UIEvent.CLOSE_MANAGE_FURNITURE_WND, () => manageFurnitureWnd.SetActive(false)),
        (UIEvent.CLOSE_REPAIR_BUILDING_WND, () => repairBuildingWnd.SetActive(false)),
        (UIEvent.SHOW_UI, () => UI.SetActive(true)),
        (UIEvent.HIDE_UI, () => UI.SetActive(false)),
        (UIEvent.HIDE_RESOURCE_INF, () => resourceTip.Object.SetActive(false)),
    ];

    /// <summary>The button over a worn piece has the same key, and goes first.</summary>
    private void OnRepairButton()
    {
        // A repair button on show takes the press without MayOpen being asked.
        if (BuildingAssistant.Instance?.repairBuildingBtn is { isShowed: true } over) over.RepairBuilding();
        else if (MayOpen) repairBuildingWnd.SetActive(true);
    }

    private void OnOpenWindow(SceneObject window, bool isCloseOthers)
    {
        // The requested window is spared, so it isn't switched off and on again. A null window
        // with isCloseOthers set closes them all.
        foreach (var other in Windows)
            if (isCloseOthers && other != window) other.SetActive(false);
        window.OrNone()?.SetActive(true);
    }

    private static void OnCloseWindow(SceneObject window) => window.OrNone()?.SetActive(false);

    private void OnOpenRepairBuilldingWnd(BuildingItem item) => repairBuildingWnd.Need<RepairBuildingWndController>().RepairSomeFurniture(item);

    /// <summary>
    /// Undoes only the cameras and the window. The HUD and isBuildingMode are left as they are, and
    /// OpenBuildingWnd does nothing until that flag is cleared.
    /// </summary>
    private void OnCloseBuildingWnd()
    {
        SwitchCameras(isBuilding: false);
        buildingWnd.SetActive(false);
    }

    /// <summary>
    /// The two camera controllers get opposite values, so that they are not both at work.
    /// </summary>
    private static void SwitchCameras(bool isBuilding)
    {
        if (isBuilding) CameraController.Instance?.StopRoutines();
        CameraController.Instance?.Enabled = !isBuilding;
        BuildingCameraController.Instance?.Enabled = isBuilding;
    }
}
