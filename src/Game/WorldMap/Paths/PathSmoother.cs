namespace GlobalMap;

/// <summary>Lays a Catmull-Rom curve through points.</summary>
public static class PathSmoother
{
    private const int Samples = 20;

    /// <returns>Twenty points for each segment, from the first point to the last; none for fewer than two.</returns>
    public static Vector3[] SmoothPath(IReadOnlyList<Vector3> points)
    {
        var curve = new Vector3[Samples * Math.Max(0, points.Count - 1)];
        for (int i = 0; i < points.Count - 1; i++)
        {
            bool isLast = i == points.Count - 2;
            Vector3 from = points[i], to = points[i + 1];
            Vector3 leaving = i == 0 ? to - from : (to - points[i - 1]) / 2, arriving = isLast ? to - from : (points[i + 2] - from) / 2;
            for (int k = 0; k < Samples; k++)
            {
                float t = k / (float)(isLast ? Samples - 1 : Samples), t2 = t * t, t3 = t2 * t;
                curve[i * Samples + k] = (2 * t3 - 3 * t2 + 1) * from + (t3 - 2 * t2 + t) * leaving + (3 * t2 - 2 * t3) * to + (t3 - t2) * arriving;
            }
        }
        return curve;
    }
}
