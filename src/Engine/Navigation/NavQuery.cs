namespace Tavrel.Engine.Navigation;

/// <summary>Questions about where one can stand and walk.</summary>
public static class NavQuery
{
    /// <summary>Areas are chosen by a mask with one bit for each. This one has them all.</summary>
    public const uint Everywhere = uint.MaxValue;

    /// <summary>Area 0 alone, which most floors belong to.</summary>
    public const uint Walkable = 1;

    /// <summary>No floor belongs to it. Whoever leaves it out of his areas keeps clear of what hurts, wherever the way round isn't much longer.</summary>
    public const uint Harmful = 1u << 31;

    /// <summary>In the same way, for ground on which one is seen.</summary>
    public const uint Watched = 1u << 30;

    private static NavigationSystem System => World.System<NavigationSystem>();

    /// <summary>The nearest place to stand, at most a radius away.</summary>
    /// <param name="keepsClear">In no <see cref="NavDetour"/>.</param>
    public static bool Nearest(Vector3 point, float radius, out Vector3 place, uint areas = Everywhere, bool keepsClear = false)
    {
        bool isFound = System.Ready().FindNearest(point, radius, areas, out var found, keepsClear);
        place = isFound ? found.Position : point;
        return isFound;
    }

    /// <summary>Finds a path at once. For one that may come some frames later there is <see cref="PathRequest"/>.</summary>
    /// <returns>Whether it leads all the way.</returns>
    public static bool Find(Vector3 from, Vector3 to, NavPath path, uint areas = Everywhere)
    {
        System.Ready();
        System.Search.Find(from, to, areas, path);
        return path.Status == NavPathStatus.Complete;
    }

    /// <summary>Metres to walk. Where no way leads all the way, what is left of it counts too.</summary>
    public static float Distance(Vector3 from, Vector3 to, uint areas = Everywhere)
    {
        const float Snap = 3;
        if (Nearest(to, Snap, out var place, areas)) to = place;
        var way = System.Measured;
        Find(from, to, way, areas);
        return way.Corners.Count == 0 ? Vector3.Distance(from, to) : way.Length + Vector3.Distance(way.Corners[^1].Position, to);
    }

    /// <summary>Whether one can walk there in a straight line; if not, <paramref name="end"/> is where the way ends.</summary>
    /// <param name="keepsClear">The edge of a <see cref="NavDetour"/> ends it too.</param>
    public static bool IsClear(Vector3 from, Vector3 to, out Vector3 end, uint areas = Everywhere, bool keepsClear = false) =>
        System.Ready().Raycast(from, to, areas, out end, keepsClear);

    /// <summary>Takes in at once all that was built, removed, opened and shut. Otherwise it is spread over the next frames.</summary>
    public static void Refresh() => System.Refresh();
}
