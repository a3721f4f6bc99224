/*
 * Builds the hub and, with it, the windows it opens. Each window is made switched off under the
 * hub's own parent, so they are siblings: OpenWnd can order them among one another, and an open
 * window stays when the hub is closed. A press on a button shows its window or hides it again. A
 * further window needs only a call of AddWindow in the fitting section of Build.
 */
namespace Tavrel.Debug;

/// <summary>The hub: a button for each developer window.</summary>
public sealed class DebugPanelController : DebugWindow
{
    public override string Title => "Developer";
    /// <summary>
    /// Spans 24 to 504 across, which leaves clear the windows with default bounds, as they begin at
    /// 520.
    /// </summary>
    protected override SKRect Bounds => SKRect.Create(24, 60, 480, 940);

    protected override void Build()
    {
        Section("Game", columns: 2);
        AddWindow<DebugCommonWndController>("commonBtn");
        AddWindow<DebugInventoryController>("inventoryBtn");
        AddWindow<DebugEnemiesController>("enemiesBtn");
        AddWindow<DebugAlchemistController>("alchemistBtn");
        AddWindow<DebugSmithController>("smithBtn");

        Section("Quests and tasks", columns: 2);
        AddWindow<DebugCommonQuestContoller>("commonQuestBtn");
        AddWindow<DebugEventsContoller>("eventsBtn");
        AddWindow<DebugRaidersContoller>("raidersBtn");
        AddWindow<DebugBattlePassContoller>("battlePassBtn");
        AddWindow<DebugDailyTasksContoller>("dailyTasksBtn");
        AddWindow<DailyTaskListOld>("oldDailyTasksBtn");

        Section("Scenes", columns: 2);
        AddCurrentScene();
        AddWindow<DebugEnviromentController>("weatherBtn");
        AddWindow<DebugBuildingController>("buildingBtn");
        AddWindow<DebugSceneContoller>("sceneBtn");
        AddWindow<InventoryImages>("imagesBtn");
        AddWindow<DebugClearSceneSaveContoller>("clearSceneSaveBtn");
        AddWindow<DebugTeleportHeroPopupContoller>("teleportHeroBtn");
        AddWindow<DebugBoatPopupContoller>("boatBtn");
        AddWindow<DebugFogController>("roundBtn");
        AddButton("enableRadarBtn", "Radar on", DebugCommonWndController.ShowRadar);

        Section("Diagnostics", columns: 2);
        AddWindow<DebugStatsController>("statsBtn");
        AddWindow<LogViewer>("reporterBtn");
        AddButton("fillTheTableBtn", "Log enemies, loot", FillTheTable.Calculate);
        AddButton("testCountBtn", "Log object counts", TestCount.Report);
    }

    private void AddCurrentScene()
    {
        var home = Make<DebugHomeController>(Object.Parent!);
        var map = Make<DebugMapSceneController>(Object.Parent!);
        var other = Make<CaveDebug>(Object.Parent!);
        AddButton("curSceneBtn", "This scene", () =>
        {
            // Chosen at the press, though all three are made beforehand: the home window where
            // there is a builder, the map window where MapControls is found, and CaveDebug
            // otherwise.
            if (BuildingAssistant.Instance != null) DebugUIController.OpenWnd(home.Object);
            else DebugUIController.OpenWnd(World.Find<MapControls>() != null ? map.Object : other.Object);
        });
    }

    private void AddWindow<T>(string buttonName) where T : DebugWindow, new()
    {
        var window = Make<T>(Object.Parent!);
        // Title is read while the window is still unbuilt, so it must not depend on what Created
        // or Build makes.
        AddButton(buttonName, window.Title, () => DebugUIController.OpenWnd(window.Object));
    }
}
