using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>
/// Shapes seen from above. They lie on a lattice of whole numbers (1024 to a unit), because
/// clipping and cutting are exact there: no shape ever fails for a rounding error.
/// </summary>
internal static class NavGeometry
{
    public const double Scale = 1024;

    public static long Snap(double value) => (long)Math.Round(value * Scale);

    public static Point64 Point(Vector2 point) => new(Snap(point.X), Snap(point.Y));

    public static Vector2 Vector(Point64 point) =>
        new((float)(point.X / Scale), (float)(point.Y / Scale));

    /// <summary>Twice the area of the triangle; positive when its corners turn left.</summary>
    public static long Turn(Point64 a, Point64 b, Point64 c) =>
        (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    public static Path64 Rectangle(Rect64 bounds) => bounds.AsPath();

    public static Rect64 Widen(Rect64 bounds, long by) =>
        new(bounds.left - by, bounds.top - by, bounds.right + by, bounds.bottom + by);

    /// <summary>
    /// The convex shape, wider by <paramref name="radius"/> all around. Corners are cut at 45
    /// degrees: eight directions are close enough to round, and keep the mesh small.
    /// </summary>
    public static Path64 Grow(Path64 convex, double radius)
    {
        double reach = radius * Scale / Math.Cos(Math.PI / 8);
        var points = new List<Point64>(convex.Count * 8);
        for (int corner = 0; corner < 8; corner++)
        {
            var (sin, cos) = Math.SinCos(Math.PI / 8 + corner * Math.PI / 4);
            foreach (var point in convex)
                points.Add(new Point64(point.X + cos * reach, point.Y + sin * reach));
        }
        return Hull(points);
    }

    /// <summary>The smallest convex shape around the points, turning left.</summary>
    public static Path64 Hull(List<Point64> points)
    {
        points.Sort((a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var hull = new Path64(points.Count);
        foreach (var point in points) Push(point, 1);
        int lower = hull.Count;
        for (int i = points.Count - 2; i >= 0; i--) Push(points[i], lower);
        hull.RemoveAt(hull.Count - 1);
        return hull;

        void Push(Point64 point, int keep)
        {
            while (hull.Count > keep && Turn(hull[^2], hull[^1], point) <= 0)
                hull.RemoveAt(hull.Count - 1);
            hull.Add(point);
        }
    }

    public static bool Contains(Path64 convex, Point64 point)
    {
        for (int i = 0; i < convex.Count; i++)
            if (Turn(convex[i], convex[(i + 1) % convex.Count], point) < 0) return false;
        return true;
    }

    /// <summary>The part of a convex shape where <paramref name="height"/> is above zero.</summary>
    public static Path64 Where(Path64 convex, FloorPlane height)
    {
        var kept = new Path64(convex.Count + 1);
        for (int i = 0; i < convex.Count; i++)
        {
            Point64 a = convex[i], b = convex[(i + 1) % convex.Count];
            double ha = height.At(a), hb = height.At(b);
            if (ha > 0) kept.Add(a);
            if (ha > 0 != hb > 0)
            {
                double t = ha / (ha - hb);
                kept.Add(new Point64(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t));
            }
        }
        return kept;
    }
}

/// <summary>The height of a flat floor or ramp over the plan: y = SlopeX * x + SlopeZ * z + Base.</summary>
public readonly record struct FloorPlane(double SlopeX, double SlopeZ, double Base)
{
    public bool IsLevel => SlopeX == 0 && SlopeZ == 0;

    public double At(double x, double z) => SlopeX * x + SlopeZ * z + Base;

    public float At(Vector2 point) => (float)At(point.X, point.Y);

    internal double At(Point64 point) => At(point.X / NavGeometry.Scale, point.Y / NavGeometry.Scale);

    public static FloorPlane operator -(FloorPlane a, FloorPlane b) =>
        new(a.SlopeX - b.SlopeX, a.SlopeZ - b.SlopeZ, a.Base - b.Base);

    public static FloorPlane operator +(FloorPlane a, double height) => a with { Base = a.Base + height };

    public static FloorPlane operator -(FloorPlane a) => new(-a.SlopeX, -a.SlopeZ, -a.Base);

    /// <summary>The plane through a convex outline, tidied so that equal floors compare equal.</summary>
    public static FloorPlane Through(ReadOnlySpan<Vector3> outline)
    {
        Vector3 normal = default;
        for (int i = 2; i < outline.Length; i++)
            normal += Vector3.Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
        if (Math.Abs(normal.Y) < 1e-6f) throw new ArgumentException("A floor cannot stand upright.");
        double slopeX = Math.Round(-normal.X / normal.Y, 5), slopeZ = Math.Round(-normal.Z / normal.Y, 5);
        double height = outline[0].Y - slopeX * outline[0].X - slopeZ * outline[0].Z;
        return new FloorPlane(slopeX, slopeZ, Math.Round(height, 3));
    }
}
