namespace Tavrel.Engine.Navigation;

/// <summary>A place on the mesh. It stays useful while its polygon is alive.</summary>
public readonly record struct NavPoint(Vector3 Position, NavPolygon Polygon);

/// <summary>A convex piece of the mesh, with its passages to others.</summary>
public sealed class NavPolygon
{
    internal NavPolygon(Vector2[] corners, FloorPlane plane, int area, NavBlock[] gates)
    {
        Corners = corners;
        Plane = plane;
        Area = area;
        Gates = gates;
        Low = High = corners[0];
        foreach (var corner in corners)
        {
            Low = Vector2.Min(Low, corner);
            High = Vector2.Max(High, corner);
        }
    }

    public int Area { get; }

    /// <summary>False once the mesh has been rebuilt here.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>Seen from above, turning left.</summary>
    internal Vector2[] Corners { get; }
    internal Vector2 Low { get; }
    internal Vector2 High { get; }
    internal FloorPlane Plane { get; }

    /// <summary>All that it lies in: mostly none, and two where the wings of a double door meet.</summary>
    internal NavBlock[] Gates { get; }

    internal List<NavPortal> Portals { get; } = [];
    internal NavSearchNode Search;

    /// <summary>The last search that found this polygon around its target.</summary>
    internal int Pocket;

    /// <summary>Whether a link that leads one way ends here.</summary>
    internal bool IsLanding;

    /// <summary>
    /// Lets go of all neighbours too. Otherwise one old dead polygon would keep the next ones from
    /// being collected, those the next, and so on: collections of 100 ms came from that alone.
    /// </summary>
    internal void Die()
    {
        IsAlive = false;
        Portals.Clear();
        Search = default;
    }

    internal bool IsShut
    {
        get
        {
            foreach (var gate in Gates)
                if (gate.IsShut) return true;
            return false;
        }
    }

    public bool IsOpenTo(uint areas) => (areas >> Area & 1) != 0 && !IsShut;

    /// <summary>Whoever stands in a door while it shuts may still step out of it.</summary>
    internal bool IsShutFrom(NavPolygon neighbour)
    {
        foreach (var gate in Gates)
            if (gate.IsShut && !neighbour.Gates.Contains(gate)) return true;
        return false;
    }

    internal float TollFor(uint areas)
    {
        float toll = 1;
        foreach (var gate in Gates) toll = MathF.Max(toll, gate.TollFor(areas));
        return toll;
    }

    internal Vector3 Lift(Vector2 point) => new(point.X, Plane.At(point), point.Y);

    /// <summary>The point of the polygon that is nearest, seen from above.</summary>
    internal Vector2 Nearest(Vector2 point)
    {
        bool isInside = true;
        Vector2 best = default;
        float bestDistance = float.MaxValue;
        for (int i = 0, j = Corners.Length - 1; i < Corners.Length; j = i++)
        {
            Vector2 a = Corners[j], along = Corners[i] - a, to = point - a;
            if (along.X * to.Y - along.Y * to.X >= 0) continue;
            isInside = false;
            var near = a + along * Math.Clamp(Vector2.Dot(to, along) / along.LengthSquared(), 0, 1);
            float distance = Vector2.DistanceSquared(near, point);
            if (distance < bestDistance)
            {
                best = near;
                bestDistance = distance;
            }
        }
        return isInside ? point : best;
    }
}

/// <summary>
/// A passage out of a polygon: the part of its edge that a neighbour shares, its ends named as the
/// one who walks through sees them; or the start of a link, with both ends in one place.
/// </summary>
internal readonly record struct NavPortal(
    NavPolygon From, NavPolygon To, int Edge, Vector3 Right, Vector3 Left, NavLink? Link = null)
{
    public bool IsOpenTo(uint areas)
    {
        if (!To.IsAlive || (areas >> To.Area & 1) == 0) return false;
        if (To.IsShutFrom(From)) return false;
        return Link == null || Link.IsOn && (areas >> Link.Area & 1) != 0;
    }
}

/// <summary>What the search for a path notes on each polygon. Notes of older searches do not count.</summary>
internal struct NavSearchNode
{
    public int Round;
    public bool IsDone;
    public float Cost;
    public Vector3 Entry;
    public NavPortal Through;
}
