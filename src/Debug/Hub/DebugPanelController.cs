namespace Tavrel.Debug;

/// <summary>The hub: a button for each developer window.</summary>
public sealed class DebugPanelController : DebugWindow
{
    public override string Title => "Developer";
    protected override SKRect Bounds => SKRect.Create(24, 60, 480, 940);

    protected override void Build()
    {
        Section("Game", columns: 2);
        AddWindow<DebugCommonWndController>("commonBtn");
        AddWindow<DebugInventoryController>("inventoryBtn");
        AddWindow<DebugEnemiesController>("enemiesBtn");

        Section("Scenes", columns: 2);
        AddWindow<DebugSceneContoller>("sceneBtn");
        AddWindow<DebugClearSceneSaveContoller>("clearSceneSaveBtn");
        AddWindow<DebugTeleportHeroPopupContoller>("teleportHeroBtn");

        Section("Diagnostics", columns: 2);
        AddWindow<DebugStatsController>("statsBtn");
        AddWindow<LogViewer>("reporterBtn");
    }

    private void AddWindow<T>(string buttonName) where T : DebugWindow, new()
    {
        var window = Make<T>(Object.Parent!);
        AddButton(buttonName, window.Title, () => DebugUIController.OpenWnd(window.Object));
    }
}
