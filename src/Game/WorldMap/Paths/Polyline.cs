namespace GlobalMap;

/// <summary>Lengths along a row of points, and moving along it.</summary>
public static class Polyline
{
    /// <summary>The length of the way from that point to the last one.</summary>
    public static float Length(Vector3[] points, int startIndex = 0)
    {
        float length = 0;
        for (int i = startIndex + 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }

    /// <summary>The first point at or beyond that share of the whole length; the last when none is.</summary>
    public static int IndexAt(Vector3[] points, float share)
    {
        float wanted = Length(points) * share, passed = 0;
        int index = 0;
        for (; index < points.Length - 1 && passed < wanted; index++) passed += Vector3.Distance(points[index], points[index + 1]);
        return index;
    }

    /// <summary>Moves a position so far along the points. What is left of the step at a point goes on to the next one.</summary>
    /// <param name="next">The point that it moves towards; beyond the last when it has arrived.</param>
    public static Vector3 Advance(Vector3[] points, ref int next, Vector3 position, float step)
    {
        while (next < points.Length)
        {
            float distance = Vector3.Distance(position, points[next]);
            if (distance > step) return Vector3.Lerp(position, points[next], step / distance);
            position = points[next++];
            step -= distance;
            if (float.IsInfinity(step)) break;
        }
        return position;
    }
}
