namespace Tavrel.Engine.Models;

/// <summary>The faces of a finished model: three corners for each, all larger parts first.</summary>
public sealed class Mesh
{
    public MeshKit.Corner[] Corners { get; }

    /// <summary>How many corners belong to larger parts: shadows and distant views need no more.</summary>
    public int Large { get; }
    public Vector3 Low { get; }
    public Vector3 High { get; }
    public Vector3 Middle => (Low + High) / 2;

    /// <summary>From the middle to the farthest corner.</summary>
    public float Radius { get; }

    /// <summary>Whether a ray meets one of its larger parts.</summary>
    /// <param name="within">So many times the length of the way.</param>
    public bool IsHit(Vector3 from, Vector3 way, float within = float.MaxValue)
    {
        for (int i = 0; i < Large; i += 3)
        {
            Vector3 start = from - Corners[i].Place, ab = Corners[i + 1].Place - Corners[i].Place, ac = Corners[i + 2].Place - Corners[i].Place;
            Vector3 p = Vector3.Cross(way, ac), q = Vector3.Cross(start, ab);
            float scale = 1 / Vector3.Dot(ab, p), u = Vector3.Dot(start, p) * scale, v = Vector3.Dot(way, q) * scale;
            if (u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(ac, q) * scale is var far && far > 0 && far <= within) return true;
        }
        return false;
    }

    /// <param name="smallest">Parts that are shorter than this are small; 0 leaves all as it is.</param>
    public Mesh(MeshKit kit, float smallest = 0.2f)
    {
        if (smallest == 0)
        {
            Corners = [.. kit.Corners];
            Large = kit.Corners.Count;
            (Low, High) = kit.Bounds();
            return;
        }
        var parts = new Dictionary<int, (Vector3 Low, Vector3 High)>();
        foreach (var c in kit.Corners)
            parts[c.Part] = parts.TryGetValue(c.Part, out var known)
                ? (Vector3.Min(known.Low, c.Place), Vector3.Max(known.High, c.Place)) : (c.Place, c.Place);
        Func<MeshKit.Corner, bool> isLarge = c => Vector3.Distance(parts[c.Part].Low, parts[c.Part].High) >= smallest;
        Corners = [.. kit.Corners.Where(isLarge), .. kit.Corners.Where(c => !isLarge(c))];
        Large = kit.Corners.Count(isLarge);
        if (Corners.Length == 0) return;
        (Low, High) = kit.Bounds();
        Radius = Corners.Max(c => Vector3.Distance(c.Place, Middle));
    }
}
