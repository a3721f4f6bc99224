using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// One square of the mesh. Only the levels in it that something has changed are built anew.
/// </summary>
internal sealed class NavTile(NavSettings settings, Rect64 bounds)
{
    private readonly List<NavSurface> surfaces = [];
    private readonly List<NavBlock> blocks = [];
    private readonly HashSet<FloorPlane> stalePlanes = [];

    public NavTile?[] Neighbours { get; } = new NavTile?[NavSheet.Sides];
    public List<NavSheet> Sheets { get; } = [];

    /// <summary>Whether the tile waits for its turn to be rebuilt.</summary>
    public bool IsQueued { get; set; }

    public void Set(NavSurface surface, bool isThere)
    {
        if (isThere) surfaces.Add(surface);
        else surfaces.Remove(surface);
        // The surface may cover, carry on or cut off any of the others.
        stalePlanes.Add(surface.Plane);
        foreach (var other in surfaces) stalePlanes.Add(other.Plane);
    }

    /// <summary>Returns whether this changes the tile.</summary>
    public bool Set(NavBlock block, bool isThere)
    {
        if (isThere) blocks.Add(block);
        else blocks.Remove(block);
        bool isTouched = false;
        foreach (var surface in surfaces)
        {
            if (InTheWay(surface.Plane, bounds, block) == null) continue;
            isTouched = true;
            stalePlanes.Add(surface.Plane);
        }
        return isTouched;
    }

    /// <summary>Joins the new parts to all that is there already. Until then, other tiles take no notice of them.</summary>
    public void Stitch()
    {
        foreach (var sheet in Sheets) sheet.ForgetDead();
        for (int side = 0; side < NavSheet.Sides; side++)
            foreach (var other in Neighbours[side]?.Sheets ?? []) other.ForgetDead();

        for (int i = 0; i < Sheets.Count; i++)
        {
            var sheet = Sheets[i];
            if (!sheet.IsNew) continue;
            for (int j = 0; j < Sheets.Count; j++)
                if (j >= i || !Sheets[j].IsNew) sheet.Stitch(Sheets[j], settings.StepHeight);
            for (int side = 0; side < NavSheet.Sides; side++)
                foreach (var other in Neighbours[side]?.Sheets ?? [])
                    if (!other.IsNew) sheet.StitchAcross(side, other, settings.StepHeight);
        }
        foreach (var sheet in Sheets) sheet.IsNew = false;
    }

    /// <summary>Makes the polygons of all levels that have changed. Several tiles can do so at the same time.</summary>
    public void Build(ConvexCutter cutter)
    {
        if (stalePlanes.Count == 0) return;
        Sheets.RemoveAll(sheet => stalePlanes.Contains(sheet.Plane) && sheet.Clear());
        foreach (var level in surfaces.GroupBy(surface => (surface.Plane, surface.Area)))
            if (stalePlanes.Contains(level.Key.Plane)) BuildLevel(cutter, level.Key.Plane, level.Key.Area, [.. level]);
        stalePlanes.Clear();
    }

    private void BuildLevel(ConvexCutter cutter, FloorPlane plane, int area, List<NavSurface> parts)
    {
        var floor = new Paths64(parts.ConvertAll(part => part.Outline));
        if (floor.Count > 1) floor = Clipper.Union(floor, FillRule.NonZero);
        floor = Clipper.RectClip(bounds, floor);
        if (floor.Count == 0) return;
        var region = Clipper.GetBounds(floor);
        if (KeepOffLedges(plane, region) is { } safe) floor = Clipper.Intersect(floor, safe, FillRule.NonZero);

        var blocked = CollectWalls(plane, region);
        foreach (var other in surfaces)
            if (other.Plane != plane || other.Area > area) Cover(plane, other, blocked);
        if (blocked.Count > 0) floor = Clipper.Difference(floor, blocked, FillRule.NonZero);

        var gates = new Paths64();
        var doorways = new List<(NavBlock[] Gates, Paths64 Floor)>();
        foreach (var gate in blocks)
        {
            if (!gate.IsGate || InTheWay(plane, region, gate) is not { } place) continue;
            Share(doorways, gate, place, Clipper.Intersect(Clipper.RectClip(Clipper.GetBounds(place), floor), [place], FillRule.NonZero));
            gates.Add(place);
        }
        if (gates.Count > 0) floor = Clipper.Difference(floor, gates, FillRule.NonZero);
        foreach (var doorway in doorways) AddSheet(cutter, plane, area, doorway.Gates, doorway.Floor);
        AddSheet(cutter, plane, area, [], floor);
    }

    /// <summary>What the floor in a gate shares with those before it belongs to all of them, so that each can shut it.</summary>
    private static void Share(List<(NavBlock[] Gates, Paths64 Floor)> doorways, NavBlock gate, Path64 place, Paths64 floor)
    {
        var bounds = Clipper.GetBounds(place);
        for (int i = doorways.Count - 1; i >= 0; i--)
        {
            var (others, theirs) = doorways[i];
            if (!Clipper.GetBounds(theirs).Intersects(bounds) || Clipper.Intersect(theirs, [place], FillRule.NonZero) is not { Count: > 0 } shared) continue;
            floor = Clipper.Difference(floor, theirs, FillRule.NonZero);
            doorways[i] = (others, Clipper.Difference(theirs, [place], FillRule.NonZero));
            doorways.Add(([.. others, gate], shared));
        }
        doorways.Add(([gate], floor));
    }

    private void AddSheet(ConvexCutter cutter, FloorPlane plane, int area, NavBlock[] gates, Paths64 floor)
    {
        if (floor.Count == 0) return;
        var sheet = new NavSheet(plane, area, gates, bounds);
        sheet.Cut(cutter, floor);
        Sheets.Add(sheet);
    }

    /// <summary>
    /// All that can be stood on near the height of a floor, an agent's radius away from every drop; null
    /// when there is no drop.
    /// </summary>
    private Paths64? KeepOffLedges(FloorPlane plane, Rect64 region)
    {
        // Floors at odd angles meet with hairline gaps, which would shrink into trenches: close them first.
        const double Hairline = 4;
        double radius = settings.AgentRadius * NavGeometry.Scale;
        region = NavGeometry.Widen(region, (long)(2 * radius));
        var ground = new Paths64();
        foreach (var surface in surfaces)
        {
            var rise = surface.Plane - plane;
            var part = NavGeometry.Where(NavGeometry.Where(surface.Outline, rise + settings.LedgeHeight), -rise + settings.LedgeHeight);
            if (part.Count <= 2 || !Clipper.GetBounds(part).Intersects(region)) continue;
            if (region.AsPath().TrueForAll(corner => NavGeometry.Contains(part, corner))) return null;
            ground.Add(part);
        }
        ground = Clipper.InflatePaths(ground, Hairline, JoinType.Miter, EndType.Polygon);
        ground = Clipper.RectClip(region, ground);
        if (ground.Count == 1 && Clipper.Area(ground) == (double)region.Width * region.Height) return null;
        return Clipper.InflatePaths(ground, -radius - Hairline, JoinType.Miter, EndType.Polygon);
    }

    // A surface above takes over the floor below where one steps onto it, and blocks it where it hangs too low.
    private void Cover(FloorPlane plane, NavSurface other, Paths64 blocked)
    {
        var rise = other.Plane - plane;
        var above = rise == default ? other.Outline : NavGeometry.Where(other.Outline, rise + -0.001);
        var step = NavGeometry.Where(above, -rise + settings.StepHeight);
        if (step.Count > 2) blocked.Add(step);
        var low = NavGeometry.Where(NavGeometry.Where(above, rise + -settings.StepHeight), -rise + settings.AgentHeight);
        if (low.Count > 2) blocked.Add(NavGeometry.Grow(low, settings.AgentRadius));
    }

    private Paths64 CollectWalls(FloorPlane plane, Rect64 region)
    {
        var shapes = new Paths64();
        foreach (var block in blocks)
            if (!block.IsGate && InTheWay(plane, region, block) is { } shape) shapes.Add(shape);
        return shapes;
    }

    /// <summary>
    /// Where a block keeps the middle of an agent off a floor: the part of it that reaches between the highest step and an agent's head, with an
    /// agent's radius around it.
    /// </summary>
    private Path64? InTheWay(FloorPlane plane, Rect64 region, NavBlock block)
    {
        if (!block.Bounds.Intersects(region)) return null;
        double above = block.Top - settings.StepHeight, below = block.Bottom - settings.AgentHeight;
        if (plane.IsLevel) return plane.Base < above && plane.Base > below ? block.Grown : null;
        var part = NavGeometry.Where(NavGeometry.Where(block.Footprint, -plane + above), plane + -below);
        return part.Count > 2 ? NavGeometry.Grow(part, settings.AgentRadius) : null;
    }
}
