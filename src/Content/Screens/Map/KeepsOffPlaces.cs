namespace Tavrel.Content.Screens;

/// <summary>Moves what lies over the map to whichever of its spots hides the fewest places and names. It stays while the map moves.</summary>
internal sealed class KeepsOffPlaces : Component
{
    /// <summary>How far a pin with its name reaches from the pin's middle, on the screen of the usual size.</summary>
    private const float Aside = 84, Above = 38, Below = 74;

    /// <summary>The same for the small names that are printed on the paper.</summary>
    private const float PrintedAside = 66, PrintedAbove = 16, PrintedBelow = 38;

    /// <summary>Words that are cut off are worse than some that cover so many names.</summary>
    private const int WorstOverlap = 3;

    private static readonly Vector3[] printed = [.. Chart.Spots.Where(static spot => spot.Kind == "printed").Select(static spot => Chart.OnMap(spot.Points[0]))];

    private Vector3 seen;

    /// <summary>How many overlaps can't be avoided where the map lies now.</summary>
    private int accepted;

    /// <summary>The best comes first.</summary>
    public (Vector2 Side, Vector2 Away)[] Spots = [];

    protected override void LateFrame()
    {
        if (OpenMap.Instance is not { } map) return;
        var camera = map.GlobalMapCameraController;
        Vector3 now = new(camera.ToCanvas(default), camera.Zoom);
        bool isStill = now == seen;
        seen = now;
        var area = Object.Area();
        if (!isStill) accepted = 0;
        if (!isStill || Hidden(map) <= accepted) return;
        var size = area.Size;
        var (side, away) = Spots.MinBy(spot =>
        {
            area.Place(spot.Side, spot.Away.X, spot.Away.Y, size.X, size.Y);
            return Hidden(map);
        });
        area.Place(side, away.X, away.Y, size.X, size.Y);
        accepted = Hidden(map);
    }

    /// <summary>Whether a part of it lies beyond the edge of the window, or under the strap along it.</summary>
    private static bool IsCutOff(Area area)
    {
        var window = InterfaceSystem.Current.WindowSize;
        float strap = MapHud.Shelf * area.Canvas!.Factor;
        Vector2 one = area.ToScreen(default), two = area.ToScreen(area.Size), least = Vector2.Min(one, two), most = Vector2.Max(one, two);
        return least.X < 0 || most.X > window.X || least.Y < strap || most.Y > window.Y - strap;
    }

    private int Hidden(OpenMap map)
    {
        var area = Object.Area();
        int hidden = 0;
        foreach (var marker in map.GlobalMapMarkers.Markers.Values)
        {
            if (!marker.Object.IsActive) continue;
            var pin = marker.Object.Area();
            if (Covers(pin.ToScreen(pin.Size / 2), Aside, Above, Below)) hidden++;
        }
        var owner = Object.Parent!.Area();
        foreach (var place in printed)
        {
            var away = map.GlobalMapCameraController.ToCanvas(place) - owner.AnchoredPosition;
            if (Covers(owner.ToScreen(owner.Size / 2 + away), PrintedAside, PrintedAbove, PrintedBelow)) hidden++;
        }
        return IsCutOff(area) ? hidden + WorstOverlap : hidden;

        bool Covers(Vector2 middle, float aside, float above, float below)
        {
            var at = area.ToLocal(middle);
            return at.X > -aside && at.X < area.Width + aside && at.Y > -above && at.Y < area.Height + below;
        }
    }
}
