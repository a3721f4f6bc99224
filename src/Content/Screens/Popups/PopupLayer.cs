namespace Tavrel.Content.Screens.Popups;

/// <summary>The canvas of all popups: above the HUD and the windows, below the loading screen.</summary>
internal static class PopupLayer
{
    public const int Order = 500;

    public static void Register()
    {
        Catalogue.Add(OfferController.Template, Build);
        Catalogue.Add(SettingsPopup.Template, () => Popup.Make<SettingsPopup>("Settings", "Settings/Title", "gear", 900, 700).Object);
    }

    private static SceneObject Build()
    {
        var canvas = new SceneObject("Popups").Add<Canvas>(canvas => canvas.Order = Order);
        var dim = canvas.Put<Surface>("Background", veil => (veil.Kind, veil.Opacity) = (SurfaceKind.Veil, .62f));
        dim.Area.Fill();
        dim.Object.SetActive(false);
        canvas.Object.Add<OfferController>(popups =>
        {
            popups.background = dim.Object.Add<ElementGroup>(group => group.Opacity = 0);
            popups.transformParent = new SceneObject("Parent", canvas.Object).Area().Fill().Object;
        });
        return canvas.Object;
    }
}
