/*
 * Build dresses the map in one pass: dry circles first, then fog, sheet edges and clouds on the
 * camera's object. The circles are Spot objects made by DryAt, some fixed over the title and
 * signs, one for each pin, and one that hangs on the hero's marker. Each pin's circle is handed to
 * a DryGround on the pin's own object, so the layer must already have a child named after every
 * pin's Id. Clouds are separate labels, and a Drifting component on each sets its place frame by
 * frame.
 */
using Tavrel.Game.Round;
using Spot = Tavrel.Game.Round.Spot;

namespace Tavrel.Content.Round;

/// <summary>Lays damp over the chart, with the places that it leaves dry, and lets clouds pass.</summary>
internal static class SheetEffects
{
    private const float AtHome = 480, AtPins = 325, UnderFeet = 130;

    /// <summary>Aunt Wilma keeps her thumb on the title and on what explains the signs.</summary>
    private static readonly (Vector2 Middle, float Radius)[] thumbs =
        [(new(-1500, -970), 360), (new(-1060, -970), 360), (new(860, -930), 330), (new(1360, -940), 330), (new(1720, -1000), 240)];

    public static void Build(RoundSheet sheet, CurrentLocation chart, GlobalMapCameraController camera, SceneObject layer, SceneObject labels)
    {
        foreach (var (middle, radius) in thumbs) DryAt(layer, "Thumb " + middle.X, radius).Object.LocalPosition = new(middle, 0);
        foreach (var pin in Pin.All)
            layer.Child(pin.Id)!.Add<DryGround>(ground =>
            {
                // IsAlways must be set before the next statement, which reads it to choose the
                // radius: 480 at home, 325 at any other pin.
                ground.IsAlways = pin.Scene == SceneName.Home;
                ground.spot = DryAt(ground.Object, "Dry " + pin.Id, ground.IsAlways ? AtHome : AtPins);
                // A pin's circle begins switched off, unlike the thumbs and the one under the
                // hero's feet, which stay as they were made.
                ground.spot.Object.SetActive(false);
            });
        DryAt(chart.markerPoint, "Under his feet", UnderFeet);
        chart.markerPoint.Add<DryTrail>();
        sheet.Fog = camera.Object.Add<FogOfWarPE2D>(fog =>
        {
            fog.camera = camera;
            fog.locationParentsWrapper = layer;
            fog.fogTint = SKColor.Parse("#D6D0BA");
            fog.foggyRingSize = 22;
            fog.fogWaveIntensity = 46;
            fog.edgeColor = SKColor.Parse("#7A5530");
        });
        sheet.Edges = camera.Object.Add<MapEdgesPE>(edges => edges.edgeColor = SKColor.Parse("#6B431C"));
        // The speed and Reach are given while CloudPE is being added, so they are in place before
        // Clouds asks it for Count.
        Clouds(labels, camera.Object.Add<CloudPE>(clouds =>
        {
            clouds.cloudScrollXSpeed = 6;
            clouds.Reach = new(SheetDrawing.HalfWidth, SheetDrawing.HalfHeight);
        }));
    }

    /// <summary>Each on a label of its own, so that little is painted anew when one has moved on by a pixel.</summary>
    private static void Clouds(SceneObject places, CloudPE clouds)
    {
        var layer = MapScene.Layer(places, "Clouds");
        layer.Order = 0;
        clouds.Changed += () => layer.SetActive(clouds.Enabled);
        for (int i = 0; i < clouds.Count; i++)
        {
            // A copy for each turn of the loop. The drawing below runs later, and would otherwise
            // see the final value of i for every cloud.
            int cloud = i;
            var label = layer.PutOnMap<MapLabel>("Cloud " + i, 0);
            label.Object.Area().SizeDelta = new(620, 300);
            label.Object.Add<CustomGraphic>(drawn =>
            {
                drawn.TakesPointer = false;
                drawn.Reach = 0;
                drawn.Draw = (painter, box) =>
                    painter.Baked(("round-cloud", cloud % 3), box, 0, static (canvas, area, look) => Shadow(canvas, area, look.Item2), .13f);
            });
            label.Object.Add<Drifting>(drifting => (drifting.Clouds, drifting.Label, drifting.Cloud) = (clouds, label, cloud));
        }
    }

    /// <summary>
    /// Six overlapping circles go from .2 to .8 of the width, with radii between 22 and 66. They
    /// form one path, so the blur follows their joint outline; painted one by one, their soft edges
    /// would darken each other. On a 620 by 300 label with take 0, the first lies at (124, 162)
    /// with radius 44.
    /// </summary>
    private static void Shadow(SKCanvas canvas, SKRect area, int take)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 26);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink, MaskFilter = soft };
        using var shape = new SKPathBuilder();
        for (int puff = 0; puff < 6; puff++)
            shape.AddCircle(area.Width * (.2f + puff * .12f), area.Height * (.54f - .1f * MathF.Sin(puff * 1.9f + take * 2)),
                44 + 22 * MathF.Sin(puff * 1.25f + take));
        using var cloud = shape.Detach();
        canvas.DrawPath(cloud, paint);
    }

    private static Spot DryAt(SceneObject parent, string name, float radius) =>
        new SceneObject(name, parent) { Tag = Spot.Tag }.Add<Spot>(spot => spot.circleRadius = radius);

    private sealed class Drifting : Component
    {
        public CloudPE Clouds = null!;
        public MapLabel Label = null!;
        public int Cloud;

        protected override void Frame()
        {
            // The place is asked for anew from the cloud's number and the real time; nothing is
            // added up here. The flat Y goes into the point's Z.
            var at = Clouds.At(Cloud, (float)GameTime.RealNow);
            Label.Point = new(at.X, 0, at.Y);
        }
    }
}
