namespace Tavrel.Desktop.Scenery;

/// <summary>Rooms are shown without their roofs, but neither rain nor leaves are seen to fall into them.</summary>
internal sealed class DryRooms
{
    /// <summary>Metres above a floor at which a line through a room is looked at.</summary>
    private static readonly float[] levels = [0, 1.1f, 2.1f];

    private readonly List<RoofedRooms> all = [], open = [];
    private BuildingAssistant? home;

    public void Follow()
    {
        World.FindAll(all);
        open.Clear();
        foreach (var rooms in all)
            if (rooms.IsOpenToSee) open.Add(rooms);
        home = BuildingAssistant.Instance.OrNone();
    }

    /// <summary>Whether that point lies beside the home's floors.</summary>
    public bool IsOutsideHome(Vector3 place) => home != null && home.HeightAt(place) == 0;

    /// <summary>Whether that point lies in a room.</summary>
    public bool Holds(Vector3 place)
    {
        foreach (var rooms in open)
            if (rooms.Holds(place)) return true;
        return home != null && home.HeightAt(place) > 0;
    }

    /// <summary>Whether that point, as seen from the eye, lies in a room or before the inside of one.</summary>
    public bool IsSeenBehind(Vector3 point, Vector3 eye)
    {
        if (open.Count == 0 && home is null) return false;
        var way = (point - eye) / MathF.Max(eye.Y - point.Y, 0.1f);
        foreach (float level in levels)
        {
            foreach (var rooms in open)
                if (At(level) is var at && at.Y <= point.Y + 0.1f && rooms.Holds(at)) return true;
            if (home != null && At(level + home.floorHeight) is var there && there.Y <= point.Y + 0.1f && home.HeightAt(there) > 0) return true;
        }
        return false;

        Vector3 At(float height) => eye + way * (eye.Y - height);
    }
}
