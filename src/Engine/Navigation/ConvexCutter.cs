using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// Cuts a floor with holes into few convex pieces: the holes are sewn to the outline, ears are cut
/// off until only triangles are left, and triangles are joined again wherever the sum stays convex.
/// Everything is exact whole-number work. One cutter serves a whole mesh, one floor at a time.
/// </summary>
internal sealed class ConvexCutter
{
    private const int MostCorners = 10;

    private readonly List<Point64> ring = [], stitch = [];
    private readonly Dictionary<long, int> idOfPoint = [];
    private readonly Dictionary<long, int> pieceOfEdge = [];
    private readonly List<(long Length, int From, int To)> seams = [];
    private readonly List<List<int>> lists = [];
    private Point64[] corner = [];
    private int[] next = [], previous = [], id = [], joinedTo = [];
    private long[] ear = [];
    private bool isClean;

    /// <summary>The corners that the pieces of the last floor share.</summary>
    public List<Point64> Points { get; } = [];

    /// <summary>The pieces of the last floor, each a ring of indices into <see cref="Points"/>, turning left.</summary>
    public List<List<int>> Pieces { get; } = [];

    /// <summary>How often a floor could not be cut cleanly. It stays zero unless an outline crosses itself.</summary>
    public int Failures { get; private set; }

    /// <param name="floor">Outlines that turn left and holes that turn right, as clipping leaves them.</param>
    public void Cut(Paths64 floor)
    {
        if (!TryCut(floor) && !TryCut(Mend(floor))) Failures++;
    }

    private bool TryCut(Paths64 floor)
    {
        Points.Clear();
        Pieces.Clear();
        idOfPoint.Clear();
        isClean = true;
        var outlines = floor.FindAll(path => Clipper.Area(path) > 0);
        var holes = floor.FindAll(path => Clipper.Area(path) < 0);
        foreach (var outline in outlines)
        {
            ring.Clear();
            ring.AddRange(outline);
            SewHoles(outlines.Count == 1 ? holes : holes.FindAll(hole => Around(hole, outlines) == outline));
            CutEars();
        }
        Join();
        return isClean;
    }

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

    /// <summary>
    /// Clipping rounds its results, so a corner can end up on a foreign edge, or a path can touch
    /// itself. Here such edges get the corner too, and such paths fall apart into simple ones.
    /// </summary>
    private static Paths64 Mend(Paths64 floor)
    {
        var mended = new Paths64();
        foreach (var path in floor)
        {
            var open = new Path64();
            for (int i = 0; i < path.Count; i++)
            {
                Point64 a = path[i], b = path[(i + 1) % path.Count];
                double length = Clipper.DistanceSqr(a, b);
                var touching = floor.SelectMany(other => other).Where(point => !Same(point, a) && !Same(point, b)
                    && Clipper.PerpendicDistFromLineSqrd(point, a, b) <= 2
                    && Clipper.DistanceSqr(point, a) < length && Clipper.DistanceSqr(point, b) < length);
                foreach (var point in touching.OrderBy(point => Clipper.DistanceSqr(point, a)).Prepend(a))
                {
                    int seen = open.FindIndex(other => Same(other, point));
                    if (seen >= 0)
                    {
                        mended.Add([.. open[seen..]]);
                        open.RemoveRange(seen, open.Count - seen);
                    }
                    open.Add(point);
                }
            }
            mended.Add(open);
        }
        return mended;
    }

    /// <summary>The piece on the other side of an edge, or -1 at the border of the floor.</summary>
    public int PieceAcross(int from, int to) =>
        pieceOfEdge.TryGetValue(EdgeKey(to, from), out int piece) ? Root(piece) : -1;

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
            if (distance < nearestDistance) (nearest, nearestDistance) = (i, distance);
            if (InCone(Before(i), ring[i], After(i), point) && IsClear(ring[i], point))
                (best, bestDistance) = (i, distance);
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

    private void CutEars()
    {
        int count = ring.Count;
        if (next.Length < count)
        {
            int size = Math.Max(count, 2 * next.Length);
            (corner, ear) = (new Point64[size], new long[size]);
            (next, previous, id) = (new int[size], new int[size], new int[size]);
        }
        ring.CopyTo(corner);
        for (int i = 0; i < count; i++)
        {
            next[i] = (i + 1) % count;
            previous[i] = (i + count - 1) % count;
            long key = EdgeKey((int)ring[i].X, (int)ring[i].Y);
            if (!idOfPoint.TryGetValue(key, out id[i]))
            {
                idOfPoint[key] = id[i] = Points.Count;
                Points.Add(ring[i]);
            }
        }
        for (int i = 0; i < count; i++) ear[i] = MeasureEar(i);

        for (int left = count, at = 0; left > 3; left--)
        {
            // The ear with the shortest cut keeps the triangles stout.
            int best = at;
            for (int i = next[at]; i != at; i = next[i])
                if (ear[i] < ear[best]) best = i;
            if (ear[best] == long.MaxValue) best = LeastHarm(at);
            int before = previous[best], after = next[best];
            if (ear[best] != 0) AddPiece(id[before], id[best], id[after]);
            next[before] = after;
            previous[after] = before;
            ear[before] = MeasureEar(before);
            ear[after] = MeasureEar(after);
            at = after;
            if (left == 4) AddPiece(id[before], id[after], id[next[after]]);
        }
        if (count == 3) AddPiece(id[0], id[1], id[2]);
    }

    /// <summary>The squared length of the cut that takes corner i off; the largest number when it is no ear.</summary>
    private long MeasureEar(int i)
    {
        int p = previous[i], n = next[i];
        Point64 a = corner[p], b = corner[i], c = corner[n];
        if (Plan.Turn(a, b, c) <= 0) return long.MaxValue;
        if (!InCone(corner[previous[p]], a, b, c) || !InCone(b, c, corner[next[n]], a)) return long.MaxValue;
        long left = Math.Min(a.X, Math.Min(b.X, c.X)), right = Math.Max(a.X, Math.Max(b.X, c.X));
        long low = Math.Min(a.Y, Math.Min(b.Y, c.Y)), high = Math.Max(a.Y, Math.Max(b.Y, c.Y));
        for (int k = next[n]; k != p; k = next[k])
        {
            ref readonly var point = ref corner[k];
            if (point.X < left || point.X > right || point.Y < low || point.Y > high) continue;
            if (Plan.Turn(a, b, point) < 0 || Plan.Turn(b, c, point) < 0 || Plan.Turn(c, a, point) < 0) continue;
            if (!Same(point, a) && !Same(point, b) && !Same(point, c)) return long.MaxValue;
        }
        return (c.X - a.X) * (c.X - a.X) + (c.Y - a.Y) * (c.Y - a.Y);
    }

    // No clean ear is left: take the corner that encloses least, and nothing at all when it is flat.
    private int LeastHarm(int start)
    {
        int best = start;
        long least = long.MaxValue;
        int i = start;
        do
        {
            long size = Math.Abs(Plan.Turn(corner[previous[i]], corner[i], corner[next[i]]));
            if (size < least) (best, least) = (i, size);
            i = next[i];
        } while (i != start);
        ear[best] = 0;
        if (least > 4096) isClean = false;
        return best;
    }

    private void AddPiece(int a, int b, int c)
    {
        if (Plan.Turn(Points[a], Points[b], Points[c]) <= 0) return;
        if (lists.Count == Pieces.Count) lists.Add(new List<int>(MostCorners));
        var piece = lists[Pieces.Count];
        piece.Clear();
        piece.Add(a); piece.Add(b); piece.Add(c);
        Pieces.Add(piece);
    }

    // Takes the seams between triangles away, the longest first, where the joined piece is convex.
    private void Join()
    {
        pieceOfEdge.Clear();
        seams.Clear();
        if (joinedTo.Length < Pieces.Count) joinedTo = new int[Pieces.Count];
        for (int piece = 0; piece < Pieces.Count; piece++)
        {
            joinedTo[piece] = piece;
            var corners = Pieces[piece];
            for (int i = 0, j = 2; i < 3; j = i++)
            {
                pieceOfEdge[EdgeKey(corners[j], corners[i])] = piece;
                if (!pieceOfEdge.ContainsKey(EdgeKey(corners[i], corners[j]))) continue;
                seams.Add(((long)Clipper.DistanceSqr(Points[corners[i]], Points[corners[j]]), corners[j], corners[i]));
            }
        }
        seams.Sort((a, b) => b.Length.CompareTo(a.Length));
        foreach (var (_, from, to) in seams) TryJoin(from, to);
    }

    private void TryJoin(int from, int to)
    {
        int one = Root(pieceOfEdge[EdgeKey(from, to)]), other = Root(pieceOfEdge[EdgeKey(to, from)]);
        List<int> a = Pieces[one], b = Pieces[other];
        if (one == other || a.Count + b.Count - 2 > MostCorners) return;
        int atA = a.IndexOf(to), atB = b.IndexOf(from);
        // The corners before and after the seam in both rings.
        int beforeA = a[(atA + a.Count - 2) % a.Count], afterA = a[(atA + 1) % a.Count];
        int beforeB = b[(atB + b.Count - 2) % b.Count], afterB = b[(atB + 1) % b.Count];
        if (Plan.Turn(Points[beforeA], Points[from], Points[afterB]) < 0) return;
        if (Plan.Turn(Points[beforeB], Points[to], Points[afterA]) < 0) return;
        for (int i = 0; i < b.Count - 2; i++) a.Insert(atA + i, b[(atB + 1 + i) % b.Count]);
        b.Clear();
        joinedTo[other] = one;
    }

    private int Root(int piece)
    {
        while (joinedTo[piece] != piece) piece = joinedTo[piece];
        return piece;
    }

    private static long EdgeKey(int from, int to) => ((long)from << 32) | (uint)to;

    /// <summary>Whether b lies inside the angle that the ring forms at a.</summary>
    private static bool InCone(Point64 before, Point64 a, Point64 after, Point64 b) =>
        Plan.Turn(before, a, after) >= 0
            ? Plan.Turn(a, b, before) > 0 && Plan.Turn(b, a, after) > 0
            : !(Plan.Turn(a, b, after) >= 0 && Plan.Turn(b, a, before) >= 0);

    /// <summary>Whether an edge touches the cut from a to b anywhere but at the cut's own ends.</summary>
    private static bool Blocks(Point64 from, Point64 to, Point64 a, Point64 b)
    {
        if (Math.Max(from.X, to.X) < Math.Min(a.X, b.X) || Math.Min(from.X, to.X) > Math.Max(a.X, b.X)) return false;
        if (Math.Max(from.Y, to.Y) < Math.Min(a.Y, b.Y) || Math.Min(from.Y, to.Y) > Math.Max(a.Y, b.Y)) return false;
        if (Same(from, a) || Same(from, b) || Same(to, a) || Same(to, b)) return false;
        long fromSide = Plan.Turn(a, b, from), toSide = Plan.Turn(a, b, to);
        if ((fromSide > 0 && toSide > 0) || (fromSide < 0 && toSide < 0)) return false;
        long aSide = Plan.Turn(from, to, a), bSide = Plan.Turn(from, to, b);
        return !((aSide > 0 && bSide > 0) || (aSide < 0 && bSide < 0));
    }

    private static bool Same(Point64 a, Point64 b) => a.X == b.X && a.Y == b.Y;
}
