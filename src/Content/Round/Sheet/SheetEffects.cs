using Tavrel.Game.Round;
using Spot = Tavrel.Game.Round.Spot;

namespace Tavrel.Content.Screens;

/// <summary>Lays damp over the chart, with the places that it leaves dry.</summary>
internal static class SheetEffects
{
    private const float AtHome = 480, AtPins = 325, UnderFeet = 130;

    /// <summary>She keeps her thumb on the title and on what explains the signs.</summary>
    private static readonly (Vector2 Middle, float Radius)[] thumbs = [(new(-1500, -970), 360), (new(-1060, -970), 360), (new(860, -930), 330), (new(1360, -940), 330), (new(1720, -1000), 240)];

    public static FogOfWarPE2D Build(CurrentLocation chart, GlobalMapCameraController camera, SceneObject layer)
    {
        foreach (var (middle, radius) in thumbs) DryAt(layer, "Thumb " + middle.X, radius).Object.LocalPosition = new(middle, 0);
        foreach (var pin in Pin.All)
            layer.Child(pin.Id)!.Add<DryGround>(ground =>
            {
                ground.IsAlways = pin.Scene == SceneName.Home;
                ground.spot = DryAt(ground.Object, "Dry " + pin.Id, ground.IsAlways ? AtHome : AtPins);
                ground.spot.Object.SetActive(false);
            });
        DryAt(chart.markerPoint, "Under his feet", UnderFeet);
        chart.markerPoint.Add<DryTrail>();
        return camera.Object.Add<FogOfWarPE2D>(fog =>
        {
            fog.camera = camera;
            fog.locationParentsWrapper = layer;
            fog.fogTint = SKColor.Parse("#D6D0BA");
            fog.foggyRingSize = 22;
            fog.fogWaveIntensity = 46;
            fog.edgeColor = SKColor.Parse("#7A5530");
        });
    }

    private static Spot DryAt(SceneObject parent, string name, float radius) =>
        new SceneObject(name, parent) { Tag = Spot.Tag }.Add<Spot>(spot => spot.circleRadius = radius);
}
