namespace Tavrel.Content.Screens;

/// <summary>
/// Moves the map once as it opens: it shows most places round the hero's, above all that of the next task, whose card it opens, and little of the
/// sea. Names keep clear of the HUD and the edge if they can.
/// </summary>
internal sealed class OpeningView : Component
{
    private const float Step = 40;
    private const int Aside = 11, Up = 7;

    /// <summary>How far the view leans from the hero's place towards the middle of the map.</summary>
    private const float Lean = .3f;

    /// <summary>What one place more is worth. A step away from where the view would lie otherwise costs 1.</summary>
    private const float Seen = 3, SeenOfStory = 60;

    /// <summary>A pin with its name, around the point of its place.</summary>
    private static readonly SKRect pin = new(-90, -70, 90, 44);

    /// <summary>What lies over the free part of the map.</summary>
    public Area[] Buttons = [];

    protected override void Started() => StartRoutine(Look());

    private IEnumerator<Wait> Look()
    {
        yield return Wait.Until(static () => OpenMap.Instance is { IsInit: true });
        yield return Wait.Frame; // the signs of tasks are up
        if (OpenMap.Instance is not { } map || map.GetCurrentLocation() is not { } here || map.GlobalMapCameraController.IsGliding) yield break;
        var camera = map.GlobalMapCameraController;
        var taken = Array.ConvertAll(Buttons, button => button.IsActive ? button.BoxIn(Object.Area()) : SKRect.Empty);
        var middle = GlobalMapCameraBoundsController.Instance!.BoundCircleCenter - GlobalMapCameraController.cameraOffset;
        var aim = Vector3.Lerp(here.Position, middle, Lean);
        var (best, least) = (here.Position, float.MaxValue);
        for (int x = -Aside; x <= Aside; x++)
            for (int y = -Up; y <= Up; y++)
            {
                camera.LookAt(here.Position + new Vector3(x, 0, y) * Step / camera.Zoom);
                float cost = camera.ToCanvas(aim).Length() / Step + map.AllLocations.Sum(place => Missed(map, place, taken));
                if (cost < least) (best, least) = (camera.Focus, cost);
            }
        camera.LookAt(best);
        World.Find<MapControls>()?.ShowTheWay();
        camera.EndGlide(); // the card may have moved the map
    }

    private float Missed(OpenMap map, BaseLocation place, SKRect[] taken)
    {
        var marker = map.GlobalMapMarkers.GetMarker(place).Object;
        if (!marker.IsActive) return 0;
        var frame = Object.Area();
        var at = map.GlobalMapCameraController.ToCanvas(place.Position) - frame.AnchoredPosition + frame.Size / 2;
        var box = pin;
        box.Offset(at.X, at.Y);
        var free = SKRect.Create(frame.Width, frame.Height);
        if (free.Contains(box) && !Array.Exists(taken, box.IntersectsWith)) return 0;
        float worth = marker.Get<MapTaskSign>() is { IsOfStory: true } or { IsFollowed: true } ? SeenOfStory : Seen;
        return free.IntersectsWith(box) ? 2 * worth : worth; // half a name is worse than none
    }
}
