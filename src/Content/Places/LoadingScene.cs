/*
 * Builds the loading screen in code: one canvas with a veil over its whole area, a progress gauge
 * and a label for the destination, all under one element group. The parts are made first, because
 * the loader is handed them by reference when it is added at the end.
 */
namespace Tavrel.Content.Places;

/// <summary>What the player sees between two places. It stays loaded for the whole run, with those who remember the places.</summary>
internal static class LoadingScene
{
    public static void Build(Scene scene)
    {
        Everywhere.State();
        new SceneObject("LocationManager").Add<LocationManager>();
        var canvas = new SceneObject("LoadingCanvas").Add<Canvas>(canvas => canvas.Order = 1000);
        var group = canvas.Object.Add<ElementGroup>();
        var ground = canvas.Put<Surface>("Ground", surface => (surface.Kind, surface.Opacity) = (SurfaceKind.Veil, 1));
        ground.Object.Area().Fill();
        var bar = canvas.Put<Gauge>("Progress");
        // Gauge and label are placed from the same side with the same 900, at 90 and 130.
        bar.Area.Place(Side.Bottom, 0, 90, 900, 22);
        var name = canvas.Put<Label>("Destination", label => (label.Style, label.Alignment) = (TextStyle.Title, Side.Center));
        name.Area.Place(Side.Bottom, 0, 130, 900, 60);
        new SceneObject("LocationLoader").Add<LocationLoader>(loader =>
        {
            loader.canvasGroup = group;
            loader.screenElements = [ground.Object, bar.Object, name.Object];
            loader._loadProgressSlider = bar;
            loader.locationNameLocalize = name;
        });
    }
}
