/*
 * Turns the ring that SewHoles leaves into triangles by cutting off one corner at a time. The
 * arrays hold one slot per corner: next and previous link the corners still there, ear caches what
 * MeasureEar found, and id leads to Points. CutEars unlinks the cheapest corner and measures its
 * two neighbours again. If no ear is left, LeastHarm picks a corner and may clear isClean, which
 * makes TryCut report failure.
 */
using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>Cuts one triangle after the other off a ring.</summary>
internal sealed partial class ConvexCutter
{
    private void CutEars()
    {
        int count = ring.Count;
        if (next.Length < count)
        {
            int size = Math.Max(count, 2 * next.Length);
            corner = new Point64[size];
            ear = new long[size];
            next = new int[size];
            previous = new int[size];
            id = new int[size];
        }
        ring.CopyTo(corner);
        for (int i = 0; i < count; i++)
        {
            next[i] = (i + 1) % count;
            previous[i] = (i + count - 1) % count;
            long key = EdgeKey((int)ring[i].X, (int)ring[i].Y);
            // A sewn ring passes its seam corners twice. Both visits must get the same id, or Join
            // would not find the two sides of a seam.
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
            // Only LeastHarm leaves a zero here: a real ear turns left, so its neighbours lie
            // apart. Its corner goes without a triangle.
            if (ear[best] != 0) AddPiece(id[before], id[best], id[after]);
            next[before] = after;
            previous[after] = before;
            ear[before] = MeasureEar(before);
            ear[after] = MeasureEar(after);
            at = after;
            // Four corners have just become three, and those are the last triangle.
            if (left == 4) AddPiece(id[before], id[after], id[next[after]]);
        }
        if (count == 3) AddPiece(id[0], id[1], id[2]);
    }

    /// <summary>The squared length of the cut that takes corner i off; the largest number when it is no ear.</summary>
    private long MeasureEar(int i)
    {
        int p = previous[i], n = next[i];
        Point64 a = corner[p], b = corner[i], c = corner[n];
        if (NavGeometry.Turn(a, b, c) <= 0) return long.MaxValue;
        // The cut must run inside the ring's angle at both ends; the loop below skips twins of a,
        // b and c and would miss this.
        if (!InCone(corner[previous[p]], a, b, c) || !InCone(b, c, corner[next[n]], a)) return long.MaxValue;
        long left = Math.Min(a.X, Math.Min(b.X, c.X)), right = Math.Max(a.X, Math.Max(b.X, c.X));
        long low = Math.Min(a.Y, Math.Min(b.Y, c.Y)), high = Math.Max(a.Y, Math.Max(b.Y, c.Y));
        for (int k = next[n]; k != p; k = next[k])
        {
            ref readonly var point = ref corner[k];
            if (point.X < left || point.X > right || point.Y < low || point.Y > high) continue;
            // A turn of zero counts as inside, so a corner lying right on the cut blocks it too.
            if (NavGeometry.Turn(a, b, point) < 0 || NavGeometry.Turn(b, c, point) < 0 || NavGeometry.Turn(c, a, point) < 0) continue;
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
            long size = Math.Abs(NavGeometry.Turn(corner[previous[i]], corner[i], corner[next[i]]));
            if (size < least)
            {
                best = i;
                least = size;
            }
            i = next[i];
        } while (i != start);
        ear[best] = 0;
        // Turn gives twice the area: legs of 64 by 64 steps make 4096 and still pass, 64 by 65
        // make 4160 and fail the floor.
        if (least > 4096) isClean = false;
        return best;
    }

    /// <summary>Whether b lies inside the angle that the ring forms at a.</summary>
    private static bool InCone(Point64 before, Point64 a, Point64 after, Point64 b) =>
        NavGeometry.Turn(before, a, after) >= 0
            ? NavGeometry.Turn(a, b, before) > 0 && NavGeometry.Turn(b, a, after) > 0
            : !(NavGeometry.Turn(a, b, after) >= 0 && NavGeometry.Turn(b, a, before) >= 0);
}
