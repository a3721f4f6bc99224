namespace Tavrel.Content.Screens;

/// <summary>Moves what lies over the map to whichever of its spots hides the fewest places and names. It stays while the map moves.</summary>
internal sealed class KeepsOffPlaces : Component
{
    /// <summary>How far a pin with its name reaches from the pin's middle, on the screen of the usual size.</summary>
    private const float Aside = 84, Above = 38, Below = 74;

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

    private int Hidden(OpenMap map)
    {
        var area = Object.Area();
        int hidden = 0;
        foreach (var marker in map.GlobalMapMarkers.Markers.Values)
        {
            if (!marker.Object.IsActive) continue;
            var pin = marker.Object.Area();
            var at = area.ToLocal(pin.ToScreen(pin.Size / 2));
            if (at.X > -Aside && at.X < area.Width + Aside && at.Y > -Above && at.Y < area.Height + Below) hidden++;
        }
        return hidden;
    }
}
