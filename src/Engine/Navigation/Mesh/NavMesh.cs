using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// Where characters can walk. Surfaces, walls, gates and links may come and go at any time; <see cref="Update"/> then
/// rebuilds the tiles that they touch, a few in each frame. Until its turn comes, a tile keeps its old shape.
/// </summary>
public sealed class NavMesh
{
    private readonly HashSet<NavSurface> surfaces = [];
    private readonly HashSet<NavBlock> blocks = [];
    private readonly List<NavLink> links = [];
    private readonly Queue<NavTile> stale = [];
    private readonly ThreadLocal<ConvexCutter> cutters = new(() => new(), trackAllValues: true);
    private readonly List<NavTile> turn = [];
    private readonly NavGrid grid;

    public NavMesh(NavSettings? settings = null)
    {
        Settings = settings ?? new NavSettings();
        grid = new NavGrid(NavGeometry.Snap(Settings.TileSize), MakeTile);
    }

    public NavSettings Settings { get; }

    /// <summary>Grows with every rebuilt tile and every gate: who keeps a path looks at it again when this has changed.</summary>
    public int Version { get; private set; }

    /// <summary>Floors have come or gone: without them there may be no way at all, so better not wait for <see cref="Update"/>.</summary>
    public bool HasNewFloors { get; private set; }

    public int FlawedCuts => cutters.Values.Sum(cutter => cutter.Failures);
    public IEnumerable<NavPolygon> Polygons => grid.Tiles.SelectMany(tile => tile.Sheets).SelectMany(sheet => sheet.Polygons);

    /// <param name="outline">A flat convex shape.</param>
    public NavSurface AddSurface(ReadOnlySpan<Vector3> outline, int area = 0)
    {
        var surface = new NavSurface(outline, area);
        grid.Cover(surface.Bounds);
        surfaces.Add(surface);
        Register(surface, true);
        return surface;
    }

    public void Remove(NavSurface surface)
    {
        if (surfaces.Remove(surface)) Register(surface, false);
    }

    public NavBlock AddWall(ReadOnlySpan<Vector2> footprint, float bottom, float top) => Add(false, footprint, bottom, top);

    public NavBlock AddGate(ReadOnlySpan<Vector2> footprint, float bottom, float top) => Add(true, footprint, bottom, top);

    public void Remove(NavBlock block)
    {
        if (blocks.Remove(block)) Register(block, false);
    }

    public NavLink AddLink(Vector3 from, Vector3 to, bool bothWays = false, int area = 0)
    {
        var link = new NavLink(from, to, bothWays, area);
        links.Add(link);
        Attach(link);
        Version++;
        return link;
    }

    public void Remove(NavLink link)
    {
        link.IsOn = false;
        links.Remove(link);
        Version++;
    }

    /// <summary>Rebuilds some of the tiles that wait for it.</summary>
    public void Update(int tiles)
    {
        if (stale.Count == 0) return;
        turn.Clear();
        for (; tiles > 0 && stale.TryDequeue(out var tile); tiles--) turn.Add(tile);
        if (turn.Count > 4) Parallel.ForEach(turn, tile => tile.Build(cutters.Value!));
        else foreach (var tile in turn) tile.Build(cutters.Value!);
        foreach (var tile in turn)
        {
            tile.IsQueued = false;
            tile.Stitch();
            Version++;
        }
        foreach (var link in links) Attach(link);
        HasNewFloors &= stale.Count > 0;
    }

    public void UpdateAll() => Update(int.MaxValue);

    internal void GateTurned() => Version++;

    /// <summary>The tiles that a square around a point touches.</summary>
    internal TileRange TilesNear(Vector2 point, float radius)
    {
        long x = NavGeometry.Snap(point.X), z = NavGeometry.Snap(point.Y);
        return grid.Within(NavGeometry.Widen(new Rect64(x, z, x, z), NavGeometry.Snap(radius)));
    }

    private NavBlock Add(bool isGate, ReadOnlySpan<Vector2> footprint, float bottom, float top)
    {
        var points = new List<Point64>(footprint.Length);
        foreach (var corner in footprint) points.Add(NavGeometry.Point(corner));
        var block = new NavBlock(this, isGate, NavGeometry.Hull(points), bottom, top);
        blocks.Add(block);
        Register(block, true);
        return block;
    }

    // What lies a little outside a tile still matters to the agents in it.
    private Rect64 Reach(NavSurface surface) => NavGeometry.Widen(surface.Bounds, NavGeometry.Snap(2 * Settings.AgentRadius));

    private void Register(NavSurface surface, bool isThere)
    {
        HasNewFloors = true;
        foreach (var tile in grid.Within(Reach(surface)))
        {
            tile.Set(surface, isThere);
            Enqueue(tile);
        }
    }

    private void Register(NavBlock block, bool isThere)
    {
        foreach (var tile in grid.Within(block.Bounds))
            if (tile.Set(block, isThere)) Enqueue(tile);
    }

    /// <summary>The mesh has grown: what was there before may reach into the new tile.</summary>
    private NavTile MakeTile(Rect64 bounds)
    {
        var tile = new NavTile(Settings, bounds);
        foreach (var surface in surfaces)
            if (Reach(surface).Intersects(bounds)) tile.Set(surface, true);
        foreach (var block in blocks)
            if (block.Bounds.Intersects(bounds)) tile.Set(block, true);
        return tile;
    }

    private void Enqueue(NavTile tile)
    {
        if (tile.IsQueued) return;
        tile.IsQueued = true;
        stale.Enqueue(tile);
    }

    private void Attach(NavLink link)
    {
        if (!this.FindNearest(link.From, 1, uint.MaxValue, out var from)) return;
        if (!this.FindNearest(link.To, 1, uint.MaxValue, out var to)) return;
        Join(from, to);
        if (link.BothWays) Join(to, from);
        else to.Polygon.IsLanding = true;

        void Join(NavPoint start, NavPoint end)
        {
            start.Polygon.Portals.RemoveAll(portal => portal.Link == link);
            start.Polygon.Portals.Add(new NavPortal(start.Polygon, end.Polygon, -1, start.Position, end.Position, link));
        }
    }
}
