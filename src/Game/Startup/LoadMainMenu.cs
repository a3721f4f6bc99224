using Tavrel.Inventory;

namespace Tavrel.Game.Startup;

/// <summary>Switches a platform's services on, one after another, and has the heaviest window made meanwhile. Then the main menu comes.</summary>
public sealed class LoadMainMenu : Component
{
    private const float SecondsApart = .5f;

    private bool preloadDone;

    /// <summary>A desktop has none.</summary>
    public SceneObject[] plugins = [];

    protected override void Started()
    {
        StartRoutine(Preload());
        StartRoutine(SwitchOn());
    }

    private IEnumerator<Wait> Preload()
    {
        yield return Wait.Frame;
        try
        {
            InventoryMain.canvasPrefabPreload = Catalogue.Template(InventoryMain.GetCanvasResourcesPath());
        }
        finally
        {
            preloadDone = true;
        }
    }

    private IEnumerator<Wait> SwitchOn()
    {
        foreach (var plugin in plugins)
        {
            yield return Wait.Seconds(SecondsApart);
            plugin.SetActive(true);
        }
        yield return Wait.Until(() => preloadDone);
        Scenes.Load("MainMenu");
    }
}
