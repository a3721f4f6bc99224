using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// The part of one tile that lies in one plane: what walls leave free of its floor, cut into convex pieces.
/// </summary>
internal sealed class NavSheet(FloorPlane plane, int area, NavBlock[] gates, Rect64 bounds)
{
    public const int Sides = 4;
    private const int Inside = 4;

    private readonly List<Border>[] borders = [[], [], [], [], []];
    private float lowest = float.MaxValue, highest = float.MinValue;

    public FloorPlane Plane => plane;
    public List<NavPolygon> Polygons { get; } = [];

    /// <summary>Whether it has no passages to other sheets yet.</summary>
    public bool IsNew { get; set; } = true;

    /// <summary>An edge of a polygon that no other piece of the sheet shares.</summary>
    private readonly record struct Border(NavPolygon Polygon, int Edge, Point64 From, Point64 To);

    /// <summary>Lets go of all polygons. Returns true, to be of use where sheets are sorted out.</summary>
    public bool Clear()
    {
        foreach (var polygon in Polygons) polygon.Die();
        Polygons.Clear();
        return true;
    }

    /// <summary>Drops the passages to what has just been cut anew.</summary>
    public void ForgetDead()
    {
        foreach (var border in borders)
            foreach (var edge in border) edge.Polygon.Portals.RemoveAll(portal => !portal.To.IsAlive);
    }

    public void Cut(ConvexCutter cutter, Paths64 floor)
    {
        cutter.Cut(floor);
        var made = new NavPolygon?[cutter.Pieces.Count];
        for (int piece = 0; piece < made.Length; piece++)
        {
            var corners = cutter.Pieces[piece];
            if (corners.Count == 0) continue;
            var places = new Vector2[corners.Count];
            for (int i = 0; i < places.Length; i++) places[i] = NavGeometry.Vector(cutter.Points[corners[i]]);
            made[piece] = new NavPolygon(places, plane, area, gates);
            Polygons.Add(made[piece]!);
            foreach (var place in places)
            {
                lowest = Math.Min(lowest, plane.At(place));
                highest = Math.Max(highest, plane.At(place));
            }
        }
        for (int piece = 0; piece < made.Length; piece++)
        {
            if (made[piece] is not { } polygon) continue;
            var corners = cutter.Pieces[piece];
            for (int i = 0; i < corners.Count; i++)
            {
                int next = (i + 1) % corners.Count, across = cutter.PieceAcross(corners[i], corners[next]);
                if (across >= 0)
                    polygon.Portals.Add(new NavPortal(polygon, made[across]!, i,
                        polygon.Lift(polygon.Corners[i]), polygon.Lift(polygon.Corners[next])));
                else
                    AddBorder(new Border(polygon, i, cutter.Points[corners[i]], cutter.Points[corners[next]]));
            }
        }
    }

    private void AddBorder(Border border)
    {
        var (_, _, from, to) = border;
        int side;
        if (from.X == to.X && from.X == bounds.left) side = 0;
        else if (from.X == to.X && from.X == bounds.right) side = 1;
        else if (from.Y == to.Y && from.Y == bounds.top) side = 2;
        else if (from.Y == to.Y && from.Y == bounds.bottom) side = 3;
        else side = Inside;
        borders[side].Add(border);
    }

    /// <summary>Makes passages to another sheet of the same tile, or across a hairline gap in this one.</summary>
    public void Stitch(NavSheet other, float step) => Stitch(other, borders[Inside], other.borders[Inside], step);

    /// <summary>Makes passages to a sheet of the tile on a given side.</summary>
    public void StitchAcross(int side, NavSheet other, float step) =>
        Stitch(other, borders[side], other.borders[side ^ 1], step);

    private void Stitch(NavSheet other, List<Border> some, List<Border> others, float step)
    {
        if (lowest > other.highest + step || other.lowest > highest + step) return;
        for (int i = 0; i < some.Count; i++)
            for (int j = some == others ? i + 1 : 0; j < others.Count; j++)
                Stitch(some[i], others[j], step);
    }

    // Two edges that run along each other in opposite directions, at a height that one can step, form a passage.
    private static void Stitch(in Border one, in Border other, float step)
    {
        const long Slack = 3;
        if (Math.Max(one.From.X, one.To.X) + Slack < Math.Min(other.From.X, other.To.X)
            || Math.Max(other.From.X, other.To.X) + Slack < Math.Min(one.From.X, one.To.X)
            || Math.Max(one.From.Y, one.To.Y) + Slack < Math.Min(other.From.Y, other.To.Y)
            || Math.Max(other.From.Y, other.To.Y) + Slack < Math.Min(one.From.Y, one.To.Y)) return;

        Vector2 start = NavGeometry.Vector(one.From), along = NavGeometry.Vector(one.To) - start;
        Vector2 a = NavGeometry.Vector(other.To) - start, b = NavGeometry.Vector(other.From) - start;
        float length = along.Length();
        along /= length;
        float aAlong = Vector2.Dot(a, along), bAlong = Vector2.Dot(b, along);
        float from = Math.Max(0, aAlong), to = Math.Min(length, bAlong);
        if (to - from < 0.02f) return;

        // How far the other edge strays from this one, at both ends of what they share.
        Vector2 slope = (b - a) / (bAlong - aAlong), right = along * from, left = along * to;
        Vector2 strayRight = a + slope * (from - aAlong) - right, strayLeft = a + slope * (to - aAlong) - left;
        if (Math.Max(strayRight.LengthSquared(), strayLeft.LengthSquared()) > 1e-4f) return;

        right += start;
        left += start;
        Vector2 middle = (right + left) / 2;
        if (Math.Abs(one.Polygon.Plane.At(middle) - other.Polygon.Plane.At(middle)) > step) return;
        Connect(one, other, right, left);
        Connect(other, one, left, right);
    }

    private static void Connect(in Border from, in Border to, Vector2 right, Vector2 left) =>
        from.Polygon.Portals.Add(new NavPortal(
            from.Polygon, to.Polygon, from.Edge, from.Polygon.Lift(right), from.Polygon.Lift(left)));
}
