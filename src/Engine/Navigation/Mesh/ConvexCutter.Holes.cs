using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>Sews the holes of a floor to its outline, so that one ring is left.</summary>
internal sealed partial class ConvexCutter
{
    private static Path64? Around(Path64 hole, List<Path64> outlines) =>
        outlines.Where(outline => IsInside(hole, outline)).MinBy(Clipper.Area);

    private static bool IsInside(Path64 hole, Path64 outline)
    {
        foreach (var point in hole)
        {
            var side = Clipper.PointInPolygon(point, outline);
            if (side != PointInPolygonResult.IsOn) return side == PointInPolygonResult.IsInside;
        }
        return false;
    }

    // The leftmost hole always sees a corner of the ring to its left, so holes go from left to right.
    private void SewHoles(List<Path64> holes)
    {
        holes.Sort((a, b) => FromLeft(a[Leftmost(a)], b[Leftmost(b)]));
        foreach (var hole in holes)
        {
            var (seam, start) = FindTouch(hole);
            bool touches = seam >= 0;
            if (!touches) seam = FindSeam(hole[start = Leftmost(hole)]);
            stitch.Clear();
            for (int i = touches ? 1 : 0; i <= hole.Count; i++) stitch.Add(hole[(start + i) % hole.Count]);
            if (!touches) stitch.Add(ring[seam]);
            ring.InsertRange(seam + 1, stitch);
        }
    }

    /// <summary>Where a hole shares a corner with the ring: it must be sewn on there and nowhere else.</summary>
    private (int Seam, int Start) FindTouch(Path64 hole)
    {
        for (int i = 0; i < ring.Count; i++)
            for (int start = 0; start < hole.Count; start++)
                if (Same(ring[i], hole[start]) && InCone(Before(i), ring[i], After(i), hole[(start + 1) % hole.Count]))
                    return (i, start);
        return (-1, 0);
    }

    private Point64 Before(int corner) => ring[(corner + ring.Count - 1) % ring.Count];

    private Point64 After(int corner) => ring[(corner + 1) % ring.Count];

    private static int FromLeft(Point64 a, Point64 b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y);

    private static int Leftmost(Path64 path)
    {
        int best = 0;
        for (int i = 1; i < path.Count; i++)
            if (FromLeft(path[i], path[best]) < 0) best = i;
        return best;
    }

    /// <summary>The nearest corner of the ring that sees the leftmost corner of a hole.</summary>
    private int FindSeam(Point64 point)
    {
        int best = -1, nearest = 0;
        double bestDistance = double.MaxValue, nearestDistance = double.MaxValue;
        for (int i = 0; i < ring.Count; i++)
        {
            if (FromLeft(ring[i], point) > 0) continue;
            double distance = Clipper.DistanceSqr(ring[i], point);
            if (distance >= bestDistance) continue;
            if (distance < nearestDistance)
            {
                nearest = i;
                nearestDistance = distance;
            }
            if (InCone(Before(i), ring[i], After(i), point) && IsClear(ring[i], point))
            {
                best = i;
                bestDistance = distance;
            }
        }
        if (best >= 0) return best;
        isClean = false;
        return nearest;
    }

    private bool IsClear(Point64 a, Point64 b)
    {
        for (int i = 0, j = ring.Count - 1; i < ring.Count; j = i++)
            if (Blocks(ring[j], ring[i], a, b)) return false;
        return true;
    }

    /// <summary>Whether an edge touches the cut from a to b anywhere but at the cut's own ends.</summary>
    private static bool Blocks(Point64 from, Point64 to, Point64 a, Point64 b)
    {
        if (Math.Max(from.X, to.X) < Math.Min(a.X, b.X) || Math.Min(from.X, to.X) > Math.Max(a.X, b.X)) return false;
        if (Math.Max(from.Y, to.Y) < Math.Min(a.Y, b.Y) || Math.Min(from.Y, to.Y) > Math.Max(a.Y, b.Y)) return false;
        if (Same(from, a) || Same(from, b) || Same(to, a) || Same(to, b)) return false;
        long fromSide = NavGeometry.Turn(a, b, from), toSide = NavGeometry.Turn(a, b, to);
        if ((fromSide > 0 && toSide > 0) || (fromSide < 0 && toSide < 0)) return false;
        long aSide = NavGeometry.Turn(from, to, a), bSide = NavGeometry.Turn(from, to, b);
        return !((aSide > 0 && bSide > 0) || (aSide < 0 && bSide < 0));
    }
}
