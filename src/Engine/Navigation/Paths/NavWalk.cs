namespace Tavrel.Engine.Navigation;

/// <summary>Questions about single places and straight lines on a mesh.</summary>
public static class NavWalk
{
    // Paths run exactly along walls, so being this far beyond an edge still counts as being inside.
    private const float Slack = 0.004f;

    // Polygons through which a way may lead without getting nearer to its target.
    private const int MostIdle = 12;

    // Reused by every walk: meshes belong to the main thread.
    private static readonly List<NavPolygon> around = [];

    /// <summary>The nearest place on the mesh, at most a radius away.</summary>
    /// <param name="keepsClear">In no <see cref="NavDetour"/>.</param>
    public static bool FindNearest(this NavMesh mesh, Vector3 point, float radius, uint areas, out NavPoint found, bool keepsClear = false) =>
        FindNearest(mesh, point, radius, areas, out found, -1, keepsClear);

    internal static bool FindNearest(
        this NavMesh mesh, Vector3 point, float radius, uint areas, out NavPoint found, int exceptPocket, bool keepsClear = false)
    {
        found = default;
        // If the target can't be reached, a place on the target's own floor is better than a nearer one below it.
        float best = radius * radius, climb = exceptPocket < 0 ? 1 : 5;
        var place = new Vector2(point.X, point.Z);
        foreach (var tile in mesh.TilesNear(place, radius))
            foreach (var sheet in tile.Sheets)
                foreach (var polygon in sheet.Polygons)
                {
                    var apart = Vector2.Max(Vector2.Max(polygon.Low - place, place - polygon.High), Vector2.Zero);
                    if (apart.LengthSquared() > best || polygon.Pocket == exceptPocket || !polygon.IsOpenTo(areas)
                        || keepsClear && polygon.TollFor(areas) > 1) continue;
                    var near = polygon.Lift(polygon.Nearest(place));
                    var way = near - point;
                    way.Y *= climb;
                    float distance = way.LengthSquared();
                    if (distance > best || (distance == best && found.Polygon != null)) continue;
                    best = distance;
                    found = new NavPoint(near, polygon);
                }
        return found.Polygon != null;
    }

    /// <summary>
    /// Goes straight towards a target seen from above, over ramps and from floor to floor. False when
    /// a border is in the way: then the end lies at the border, and the wall tells its direction.
    /// </summary>
    /// <param name="keepsClear">The edge of a <see cref="NavDetour"/> counts as a border too.</param>
    public static bool GoStraight(NavPoint start, Vector2 target, uint areas, out NavPoint end, out Vector2 wall, bool keepsClear = false)
    {
        var polygon = start.Polygon;
        var position = new Vector2(start.Position.X, start.Position.Z);
        wall = default;
        int idle = 0;
        float left = float.MaxValue;
        while (true)
        {
            int exit = FindExit(polygon, target, ref position);
            if (exit < 0)
            {
                end = new NavPoint(polygon.Lift(target), polygon);
                return true;
            }
            // Straight through an edge in most cases. At a corner many polygons meet: there, look at all of them.
            // Between two needles each can send him back to the other: there the way ends.
            idle++;
            if (Vector2.Distance(position, target) is var now && now < left - Slack) (left, idle) = (now, 0);
            var next = idle < 3 ? FindPortal(polygon, exit, position, areas) : null;
            if (idle < MostIdle) next ??= FindAround(polygon, position, target, areas);
            if (next == null || keepsClear && next.TollFor(areas) > polygon.TollFor(areas))
            {
                var corners = polygon.Corners;
                wall = Vector2.Normalize(corners[(exit + 1) % corners.Length] - corners[exit]);
                end = new NavPoint(polygon.Lift(position), polygon);
                return false;
            }
            polygon = next;
        }
    }

    /// <summary>Whether the way is free; if not, where it ends.</summary>
    public static bool Raycast(this NavMesh mesh, Vector3 from, Vector3 to, uint areas, out Vector3 hit, bool keepsClear = false)
    {
        hit = from;
        if (!mesh.FindNearest(from, 0.5f, areas, out var start)) return false;
        bool isFree = GoStraight(start, new Vector2(to.X, to.Z), areas, out var end, out _, keepsClear);
        hit = end.Position;
        return isFree;
    }

    /// <summary>Goes towards a target and slides along the walls in between, but never back: in a corner that would be a step to and fro.</summary>
    public static NavPoint Slide(NavPoint start, Vector2 target, uint areas)
    {
        var way = target - new Vector2(start.Position.X, start.Position.Z);
        for (int bends = 0; bends < 3; bends++)
        {
            if (GoStraight(start, target, areas, out var end, out var wall)) return end;
            var position = new Vector2(end.Position.X, end.Position.Z);
            var slide = wall * Vector2.Dot(target - position, wall);
            start = end;
            if (Vector2.Dot(slide, way) <= 0) break;
            target = position + slide;
        }
        return start;
    }

    /// <summary>Moves on as far as the polygon reaches. Returns the edge that ends it, or -1 at the target.</summary>
    private static int FindExit(NavPolygon polygon, Vector2 target, ref Vector2 position)
    {
        int exit = 0;
        float farthest = float.MinValue, share = 1;
        var corners = polygon.Corners;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i], along = corners[i + 1 == corners.Length ? 0 : i + 1] - a;
            var outward = new Vector2(along.Y, -along.X) / along.Length();
            float end = Vector2.Dot(target - a, outward);
            if (end > Slack)
            {
                float start = Math.Min(Vector2.Dot(position - a, outward), 0), at = -start / (end - start);
                if (at < share)
                {
                    exit = i;
                    share = at;
                }
            }
            else if (share == 1 && end > farthest)
            {
                exit = i;
                farthest = end;
            }
        }
        // Beyond the tip of a needle one is near both its sides, and yet not inside. From there no passage would lead on.
        if (share < 1)
        {
            position = polygon.Nearest(Vector2.Lerp(position, target, share));
            return exit;
        }
        var near = polygon.Nearest(target);
        if (Vector2.DistanceSquared(near, target) <= Slack * Slack) return -1;
        position = near;
        return exit;
    }

    private static NavPolygon? FindPortal(NavPolygon polygon, int edge, Vector2 position, uint areas)
    {
        foreach (var portal in polygon.Portals)
            if (portal.Edge == edge && portal.IsOpenTo(areas) && Touches(portal, position)) return portal.To;
        return null;
    }

    /// <summary>Of all polygons that meet at a corner, the one in which the way gets farthest, if it gets on at all.</summary>
    private static NavPolygon? FindAround(NavPolygon polygon, Vector2 position, Vector2 target, uint areas)
    {
        NavPolygon? best = null;
        float farthest = Slack * Slack;
        around.Clear();
        around.Add(polygon);
        for (int i = 0; i < around.Count; i++)
        {
            var end = position;
            if (FindExit(around[i], target, ref end) < 0) end = target;
            float distance = Vector2.DistanceSquared(position, end);
            if (distance > farthest && i > 0)
            {
                best = around[i];
                farthest = distance;
            }
            foreach (var portal in around[i].Portals)
                if (portal.IsOpenTo(areas) && Touches(portal, position) && !around.Contains(portal.To))
                    around.Add(portal.To);
        }
        return best;
    }

    private static bool Touches(in NavPortal portal, Vector2 position)
    {
        if (portal.Link != null) return false;
        Vector2 right = new(portal.Right.X, portal.Right.Z), along = new Vector2(portal.Left.X, portal.Left.Z) - right;
        float share = Math.Clamp(Vector2.Dot(position - right, along) / along.LengthSquared(), 0, 1);
        return Vector2.DistanceSquared(right + along * share, position) <= Slack * Slack;
    }
}
