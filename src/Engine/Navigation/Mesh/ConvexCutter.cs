using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// Cuts a floor with holes into few convex pieces: the holes are sewn to the outline, ears are cut
/// off until only triangles are left, and triangles are joined again wherever the sum stays convex.
/// Everything is exact whole-number work. One cutter serves a whole mesh, one floor at a time.
/// </summary>
internal sealed partial class ConvexCutter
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

    private void AddPiece(int a, int b, int c)
    {
        if (NavGeometry.Turn(Points[a], Points[b], Points[c]) <= 0) return;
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
        if (NavGeometry.Turn(Points[beforeA], Points[from], Points[afterB]) < 0) return;
        if (NavGeometry.Turn(Points[beforeB], Points[to], Points[afterA]) < 0) return;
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

    private static bool Same(Point64 a, Point64 b) => a.X == b.X && a.Y == b.Y;
}
