namespace Tavrel.Engine.Navigation;

/// <summary>Finds paths on one mesh: first from polygon to polygon, then pulled tight like a string.</summary>
public sealed class NavSearch(NavMesh mesh)
{
    private const int LargestPocket = 400;

    private readonly PriorityQueue<NavPolygon, float> open = new();
    private readonly List<NavPolygon> pocket = [];
    private int pocketAt;
    private bool isPocket;

    // The polygons carry the notes of all searches, so all searches count on together.
    private static int round, pockets;

    /// <summary>How many polygons all searches together have looked at: a measure of their cost that is the same on every machine.</summary>
    public int Steps { get; private set; }

    /// <summary>What a step through each area costs. At least 1: cheaper ones would mislead the search.</summary>
    public float[] AreaCosts { get; } = Enumerable.Repeat(1f, 32).ToArray();

    public void Find(Vector3 from, Vector3 to, uint areas, NavPath path, float reach = 1f)
    {
        path.Clear();
        if (mesh.FindNearest(from, reach, areas, out var start) && mesh.FindNearest(to, reach, areas, out var target))
            Find(start, target, areas, path);
    }

    public void Find(NavPoint start, NavPoint target, uint areas, NavPath path)
    {
        path.Clear();
        pockets++;
        // An agent in a shut door can step out to both sides, which the look around the target does not see.
        bool mayBeShutIn = !start.Polygon.IsShut;
        var last = Search(start, target, areas, mayBeShutIn);
        path.Status = last == target.Polygon ? NavPathStatus.Complete : NavPathStatus.Partial;
        while (last == null)
        {
            // No way leads in: go to the nearest place outside. That one may be shut in as well.
            mayBeShutIn = FindOutside(ref target, areas);
            last = Search(start, target, areas, mayBeShutIn);
        }
        for (var polygon = last; polygon != start.Polygon; polygon = polygon.Search.Through.From)
            path.Portals.Add(polygon.Search.Through);
        path.Portals.Reverse();
        var goal = last == target.Polygon
            ? target.Position
            : last.Lift(last.Nearest(new Vector2(target.Position.X, target.Position.Z)));
        Funnel.Tighten(start.Position, goal, path);
    }

    /// <summary>
    /// Returns the target's polygon, or the nearest to it that can be reached, or null as soon as it is
    /// clear that the target is shut in.
    /// </summary>
    private NavPolygon? Search(NavPoint start, NavPoint target, uint areas, bool mayBeShutIn)
    {
        round++;
        open.Clear();
        start.Polygon.Search = new NavSearchNode { Round = round, Entry = start.Position };
        open.Enqueue(start.Polygon, 0);
        pocket.Clear();
        pocket.Add(target.Polygon);
        target.Polygon.Pocket = pockets;
        pocketAt = 0;
        isPocket = mayBeShutIn;
        var nearest = start.Polygon;
        float nearestDistance = float.MaxValue;
        while (open.TryDequeue(out var polygon, out _))
        {
            if (polygon.Search.IsDone) continue;
            polygon.Search.IsDone = true;
            Steps++;
            if (polygon == target.Polygon) return polygon;
            if (isPocket && IsShutIn(areas)) return null;

            float left = Vector3.DistanceSquared(polygon.Search.Entry, target.Position);
            if (left < nearestDistance)
            {
                nearest = polygon;
                nearestDistance = left;
            }
            foreach (var portal in polygon.Portals)
                if (portal.IsOpenTo(areas)) Visit(portal, target, areas);
        }
        return nearest;
    }

    /// <summary>
    /// Looks around the target, one polygon for each that the search visits, until it meets the search or
    /// finds all ways shut. Without this, a hero behind a shut door would cost each of his hunters a search
    /// of the whole mesh.
    /// </summary>
    private bool IsShutIn(uint areas)
    {
        if (pocketAt == pocket.Count) return true;
        var polygon = pocket[pocketAt++];
        isPocket = polygon.Search.Round != round && !polygon.IsLanding && pocket.Count < LargestPocket;
        foreach (var portal in polygon.Portals)
        {
            if (portal.To.Pocket == pockets || !portal.IsOpenTo(areas)) continue;
            portal.To.Pocket = pockets;
            pocket.Add(portal.To);
        }
        return false;
    }

    private bool FindOutside(ref NavPoint target, uint areas)
    {
        for (float radius = 4; radius < 100; radius *= 2)
        {
            if (!mesh.FindNearest(target.Position, radius, areas, out var outside, pockets)) continue;
            target = outside;
            return true;
        }
        return false;
    }

    private void Visit(in NavPortal portal, NavPoint target, uint areas)
    {
        var from = portal.From;
        ref var node = ref portal.To.Search;
        if (node.Round == round && node.IsDone) return;
        Vector3 here = from.Search.Entry, entry;
        float cost = from.Search.Cost, price = PriceOf(from, areas);
        if (portal.Link == null)
        {
            entry = Crossing(here, target.Position, portal);
            cost += Vector3.Distance(here, entry) * price;
        }
        else
        {
            entry = portal.Left;
            cost += Vector3.Distance(here, portal.Right) * price
                + Vector3.Distance(portal.Right, entry) * AreaCosts[portal.Link.Area];
        }
        // The last steps count in full: what lies at the far edge of a detour isn't reached through it.
        float left = Vector3.Distance(entry, target.Position);
        if (portal.To == target.Polygon) (cost, left) = (cost + left * PriceOf(portal.To, areas), 0);
        if (node.Round == round && node.Cost <= cost) return;
        node = new NavSearchNode { Round = round, Cost = cost, Entry = entry, Through = portal };
        open.Enqueue(portal.To, cost + left);
    }

    private float PriceOf(NavPolygon polygon, uint areas) => AreaCosts[polygon.Area] * polygon.TollFor(areas);

    /// <summary>Where in a passage the way to the target is shortest. A target on this side of it counts as mirrored to the other.</summary>
    private static Vector3 Crossing(Vector3 from, Vector3 target, in NavPortal portal)
    {
        var along = portal.Left - portal.Right;
        var right = portal.Right;
        float before = MathF.Abs(Funnel.Turn(right, portal.Left, from)), beyond = MathF.Abs(Funnel.Turn(right, portal.Left, target));
        var abreast = before + beyond < 1e-6f ? from : Vector3.Lerp(from, target, before / (before + beyond));
        float share = Vector2.Dot(Crowd.Plane(abreast - right), Crowd.Plane(along)) / MathF.Max(Crowd.Plane(along).LengthSquared(), 1e-12f);
        return right + along * Math.Clamp(share, 0, 1);
    }
}
