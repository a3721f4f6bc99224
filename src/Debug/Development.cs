namespace Tavrel.Debug;

/// <summary>The development configuration: developer panels, test purchases and test adverts. Nothing else creates any of them.</summary>
public static class Development
{
    /// <summary>Above all of the game's canvases, the loading screen included.</summary>
    private const int CanvasOrder = 5000;

    /// <summary>Call once for each run, after the content is registered.</summary>
    public static void Enable()
    {
        var layer = new SceneObject("DebugLayer").Add<Canvas>(canvas => canvas.Order = CanvasOrder).Object;
        Scenes.Keep(layer);
        layer.Add<DebugUIController>();
        layer.Add<FreshFiles>();
        PlatformServices.Store = new TestStore(layer);
        PlatformServices.Adverts = new TestAdverts(layer);
        YooKassaRegionResolver.SetOverride(true);
        if (BackEnd.IsRemote) BackEnd.LogAddress.Value = PlatformServices.ServerAddress + "log";
    }
}
