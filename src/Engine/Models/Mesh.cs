namespace Tavrel.Engine.Models;

/// <summary>The faces of a finished model: three corners for each, all larger parts first.</summary>
public sealed class Mesh
{
    private readonly Func<MeshKit> build;
    private readonly float smallest;
    private MeshKit.Corner[]? corners;
    private Vector3[]? shell;

    /// <summary>Made again if they have been forgotten.</summary>
    public MeshKit.Corner[] Corners => corners ??= Sort(build());

    /// <summary>How many corners belong to larger parts: shadows and distant views need no more.</summary>
    public int Large { get; private set; }
    public Vector3 Low { get; }
    public Vector3 High { get; }
    public Vector3 Middle => (Low + High) / 2;

    /// <summary>From the middle to the farthest corner.</summary>
    public float Radius { get; }

    /// <summary>The places of the corners of its larger parts.</summary>
    private Vector3[] Shell => shell ??= Array.ConvertAll(Corners[..Large], corner => corner.Place);

    /// <summary>Whether a ray meets one of its larger parts.</summary>
    /// <param name="within">So many times the length of the way.</param>
    public bool IsHit(Vector3 from, Vector3 way, float within = float.MaxValue) => IsHit(from, way, ref within, isAnyEnough: true);

    /// <summary>Whether a ray meets one of its larger parts before it has gone so many times the length of the way. If so, that is then where it first does.</summary>
    public bool IsHitBefore(ref float within, Vector3 from, Vector3 way) => IsHit(from, way, ref within, isAnyEnough: false);

    private bool IsHit(Vector3 from, Vector3 way, ref float within, bool isAnyEnough)
    {
        if (!IsNear(from, way, within)) return false;
        bool isHit = false;
        var places = Shell;
        for (int i = 0; i < places.Length; i += 3)
        {
            Vector3 start = from - places[i], ab = places[i + 1] - places[i], ac = places[i + 2] - places[i];
            Vector3 p = Vector3.Cross(way, ac), q = Vector3.Cross(start, ab);
            float scale = 1 / Vector3.Dot(ab, p), u = Vector3.Dot(start, p) * scale, v = Vector3.Dot(way, q) * scale;
            if (!(u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(ac, q) * scale is var far && far > 0 && far <= within)) continue;
            if (isAnyEnough) return true;
            (within, isHit) = (far, true);
        }
        return isHit;
    }

    /// <summary>Whether a ray meets the box around it, which most don't.</summary>
    private bool IsNear(Vector3 from, Vector3 way, float within)
    {
        Vector3 one = (Low - from) / way, other = (High - from) / way, enter = Vector3.Min(one, other), leave = Vector3.Max(one, other);
        float first = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), last = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
        return !(first > last || last < 0 || first > within);
    }

    /// <param name="build">Has to make the same each time.</param>
    /// <param name="smallest">Parts that are shorter than this are small; 0 leaves all as it is.</param>
    public Mesh(Func<MeshKit> build, float smallest = 0.2f)
    {
        this.build = build;
        this.smallest = smallest;
        var kit = build();
        corners = Sort(kit);
        if (corners.Length == 0) return;
        (Low, High) = kit.Bounds();
        if (smallest > 0) Radius = corners.Max(c => Vector3.Distance(c.Place, Middle));
    }

    /// <summary>Adds both ends of each line in which its larger parts cut a level plane, seen from above.</summary>
    public void CutAt(float height, in Matrix4x4 matrix, List<(Vector2 From, Vector2 To)> into)
    {
        Span<Vector3> corners = stackalloc Vector3[3];
        for (int first = 0; first < Shell.Length; first += 3)
        {
            for (int i = 0; i < 3; i++) corners[i] = Vector3.Transform(Shell[first + i], matrix);
            Vector2? one = null;
            for (int i = 0; i < 3; i++)
            {
                Vector3 a = corners[i], b = corners[(i + 1) % 3];
                if (a.Y < height == b.Y < height) continue;
                var cut = Vector3.Lerp(a, b, (height - a.Y) / (b.Y - a.Y));
                var end = new Vector2(cut.X, cut.Z);
                if (one is { } other) into.Add((other, end));
                one = end;
            }
        }
    }

    /// <summary>For what is drawn from the graphics card. What it needs to be hit by rays is kept.</summary>
    public void ForgetCorners()
    {
        _ = Shell;
        corners = null;
    }

    private MeshKit.Corner[] Sort(MeshKit kit)
    {
        Large = kit.Corners.Count;
        if (smallest == 0) return [.. kit.Corners];
        var parts = new Dictionary<int, (Vector3 Low, Vector3 High)>();
        foreach (var c in kit.Corners)
            parts[c.Part] = parts.TryGetValue(c.Part, out var known)
                ? (Vector3.Min(known.Low, c.Place), Vector3.Max(known.High, c.Place)) : (c.Place, c.Place);
        // Without wrists and hands, what they hold would hang in the air.
        Func<MeshKit.Corner, bool> isLarge = c => c.Bone is Bone.ElbowL or Bone.ElbowR or Bone.HandL or Bone.HandR
            || Vector3.Distance(parts[c.Part].Low, parts[c.Part].High) >= smallest;
        Large = kit.Corners.Count(isLarge);
        return [.. kit.Corners.Where(isLarge), .. kit.Corners.Where(c => !isLarge(c))];
    }
}
