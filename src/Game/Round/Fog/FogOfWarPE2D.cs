using GlobalMap;

namespace Tavrel.Game.Round;

/// <summary>
/// The damp on the chart. It leaves dry circles round all shown <see cref="Spot"/>s; which these are is looked up only when somebody says
/// so. Whoever paints it hears what has changed.
/// </summary>
public sealed class FogOfWarPE2D : EffectBase
{
    /// <summary>How far the layer has to move before the circles in sight are told apart again.</summary>
    private const float Still = .00001f;

    private readonly List<Point> points = [];
    private readonly List<Point> visible = [];

    /// <summary>The camera before which the chart lies.</summary>
    public GlobalMapCameraController camera = null!;

    /// <summary>The layer that holds all places.</summary>
    public SceneObject locationParentsWrapper = null!;

    /// <summary>What it leaves of the colours.</summary>
    public SKColor fogTint = new(128, 128, 128);

    /// <summary>How wide its rim is, from dry to wet, and how far that strays from the circle.</summary>
    public float foggyRingSize = 10, fogWaveIntensity = 10;

    /// <summary>The line of dirt along the rim.</summary>
    public SKColor edgeColor = new(255, 140, 10);
    public float edgeOpacity = .7f;

    /// <summary>How many of its blotches lie across the sheet, and how many down.</summary>
    public float cloudTilingX = 4, cloudTilingY = 2;

    /// <summary>How much of the drawing is lost in it.</summary>
    public float cloudAlpha = 1;

    /// <summary>Window pixels to an eighth of a unit of the chart.</summary>
    private float fogScaleCoef = 1;
    private Vector3 lastScreenPos;

    /// <summary>The dry circles. None lies in another.</summary>
    public IReadOnlyList<Point> Points => points;

    /// <summary>The dry circles that reach into the window.</summary>
    public IReadOnlyList<Point> Visible => visible;

    private Vector3 ScreenPos => OnSheet(locationParentsWrapper.Position - camera.Focus);

    /// <summary>The spots have changed, and so may have the look.</summary>
    public static void UpdateFogMapAction() => Say("UpdateFogMapAction", FogEvents.UpdateFogMap);

    public static void UpdateSpotsAction() => Say("UpdateSpotsAction", FogEvents.UpdateFogSpots);

    public static void UpdateFogMapSettingsAction() => Say("UpdateFogMapScttingsAction", FogEvents.UpdateFogMapSettings);

    /// <summary>Both the circles and the look.</summary>
    public void UpdateFogMap() => UpdateSpots();

    public void UpdateSpots()
    {
        RecalculateSpots();
        RecalculateVisibleSpots();
        UpdateFogMapSettings();
    }

    public void UpdateFogMapSettings() => Tell();

    /// <param name="scrPos">Where the middle of the sheet lies, from the middle of the window.</param>
    public bool IsPointOnScreen(Vector3 pointPos, float radius, Vector3 scrPos)
    {
        float margin = foggyRingSize + radius;
        var half = InterfaceSystem.Current.WindowSize / (8 * fogScaleCoef);
        var at = pointPos + scrPos;
        return MathF.Abs(at.X) <= half.X + margin && MathF.Abs(at.Y) <= half.Y + margin;
    }

    /// <summary>A window of 960 by 540 pixels shows 240 by 135 units, and so does a larger one; a map that is seen larger shows less.</summary>
    public float GetFogScaleCoef()
    {
        var window = InterfaceSystem.Current.WindowSize;
        return (window.X / 960 + window.Y / 540) / 2 * camera.Zoom / 8;
    }

    protected override void SwitchedOn()
    {
        TypedBus.Listen(FogEvents.UpdateFogSpots, UpdateSpots);
        TypedBus.Listen(FogEvents.UpdateFogMapSettings, UpdateFogMapSettings);
        TypedBus.Listen(FogEvents.UpdateFogMap, UpdateFogMap);
        base.SwitchedOn();
    }

    protected override void SwitchedOff()
    {
        TypedBus.Leave(FogEvents.UpdateFogSpots, UpdateSpots);
        TypedBus.Leave(FogEvents.UpdateFogMapSettings, UpdateFogMapSettings);
        TypedBus.Leave(FogEvents.UpdateFogMap, UpdateFogMap);
        base.SwitchedOff();
    }

    protected override void Started() => UpdateFogMap();

    protected override void LateFrame()
    {
        if (Vector3.Distance(ScreenPos, lastScreenPos) >= Still || GetFogScaleCoef() != fogScaleCoef) RecalculateVisibleSpots();
    }

    private static void Say(string words, string message)
    {
        Log.Detail(words);
        TypedBus.Send(message);
    }

    /// <summary>The chart lies flat in the world, and is read like a page.</summary>
    private static Vector3 OnSheet(Vector3 way) => new(way.X, way.Z, way.Y);

    private void RecalculateSpots()
    {
        points.Clear();
        foreach (var thing in World.FindAllTagged(Spot.Tag))
        {
            if (thing.Get<Spot>() is not { } spot) continue;
            var found = new Point(thing.Name, OnSheet(spot.Position - locationParentsWrapper.Position), spot.circleRadius);
            if (points.Exists(known => known.Holds(found))) continue; // of two alike, one stays
            points.RemoveAll(found.Holds);
            points.Add(found);
        }
    }

    private void RecalculateVisibleSpots()
    {
        lastScreenPos = ScreenPos;
        fogScaleCoef = GetFogScaleCoef();
        visible.Clear();
        foreach (var point in points)
            if (IsPointOnScreen(point.pos, point.radius, lastScreenPos)) visible.Add(point);
    }
}
