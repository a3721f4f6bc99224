namespace Tavrel.Engine.Models;

/// <summary>What is done to a model when its shapes are there: colour, shade and order.</summary>
public sealed partial class MeshKit
{
    /// <summary>Darkens the foot of the model and lightens its head: a gradient of colour over its height.</summary>
    public MeshKit Tone(Vector3 foot, Vector3 head)
    {
        var (low, high) = Bounds();
        return Recolour(c => c.Colour * Vector3.Lerp(foot, head, (c.Place.Y - low.Y) / MathF.Max(high.Y - low.Y, 0.01f)));
    }

    /// <summary>
    /// Bakes soft shade into corners that other faces, or the ground, hide from the sky,
    /// and drops the faces that lie inside the model, where no one can see them.
    /// </summary>
    public MeshKit Occlude(float strength = 0.75f, float reach = 0.6f, bool ground = true)
    {
        var (open, isSeen) = Occlusion.Openness(Corners, reach, ground);
        int i = 0;
        Recolour(c => c.Colour * Vector3.Lerp(Vector3.One, Shade, strength * (1 - open[i++])));

        // Whoever sits down shows what his coat hid, and whoever tilts his head shows his neck. Cloth hangs on several bones, and a face goes as a whole.
        for (int face = 0; face < isSeen.Length; face++)
            for (int corner = face * 3; corner < face * 3 + 3; corner++) isSeen[face] |= Corners[corner].Bone is Bone.LegL or Bone.LegR or Bone.Neck;
        i = 0;
        Corners.RemoveAll(_ => !isSeen[i++ / 3]);
        return this;
    }

    /// <summary>Lights each shape from that corner on as a curved surface: faces that meet at a blunt edge share their normals there.</summary>
    public MeshKit Smooth(int from, float amount)
    {
        const float BluntEdge = 0.35f;
        var corners = Corners[from..];
        var normalsAt = corners.ToLookup(corner => (corner.Part, corner.Place), corner => corner.Normal);
        for (int i = 0; i < corners.Count; i++)
        {
            var corner = corners[i];
            var sum = Vector3.Zero;
            foreach (var normal in normalsAt[(corner.Part, corner.Place)])
                if (Vector3.Dot(normal, corner.Normal) > BluntEdge) sum += normal;
            Corners[from + i] = corner with { Normal = Vector3.Normalize(Vector3.Lerp(corner.Normal, Vector3.Normalize(sum), amount)) };
        }
        return this;
    }

    /// <summary>Drops faces that look down, for things that always stand on the ground under a camera above.</summary>
    public MeshKit Stand()
    {
        var keep = new List<Corner>();
        for (int i = 0; i < Corners.Count; i += 3)
            if (Vector3.Normalize(Vector3.Cross(Corners[i + 1].Place - Corners[i].Place, Corners[i + 2].Place - Corners[i].Place)).Y > -0.5f)
                keep.AddRange(Corners[i..(i + 3)]);
        Corners.Clear();
        Corners.AddRange(keep);
        return this;
    }

    private static readonly Vector3 Shade = new(0.16f, 0.13f, 0.22f);

    public MeshKit Recolour(Func<Corner, Vector3> change)
    {
        for (int i = 0; i < Corners.Count; i++) Corners[i] = Corners[i] with { Colour = change(Corners[i]) };
        return this;
    }

    /// <summary>
    /// Changes whole faces by their middle, which keeps edges of colour crisp: rust, moss, dirt. The middle of a triangle's longest side is also that of
    /// the panel of which it is half, so that both halves agree.
    /// </summary>
    public MeshKit Stain(Vector3 stain, float amount, Func<Vector3, Vector3, bool> where)
    {
        for (int i = 0; i < Corners.Count; i += 3)
        {
            var middle = MiddleOfLongestSide(Corners[i].Place, Corners[i + 1].Place, Corners[i + 2].Place);
            if (!where(middle, Corners[i].Normal)) continue;
            for (int k = i; k < i + 3; k++) Corners[k] = Corners[k] with { Colour = Vector3.Lerp(Corners[k].Colour, stain, amount) };
        }
        return this;

        static Vector3 MiddleOfLongestSide(Vector3 a, Vector3 b, Vector3 c)
        {
            float ab = Vector3.DistanceSquared(a, b), bc = Vector3.DistanceSquared(b, c), ca = Vector3.DistanceSquared(c, a);
            if (ab >= bc && ab >= ca) return (a + b) / 2;
            return bc >= ca ? (b + c) / 2 : (c + a) / 2;
        }
    }

    public (Vector3 Low, Vector3 High) Bounds() => Around(Corners);

    internal static (Vector3 Low, Vector3 High) Around(IEnumerable<Corner> corners)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var c in corners)
        {
            low = Vector3.Min(low, c.Place);
            high = Vector3.Max(high, c.Place);
        }
        return (low, high);
    }
}
