namespace Tavrel.Engine.Models;

/// <summary>Finds how much of the sky each corner of a model can see, by short rays against its own faces.</summary>
static class Occlusion
{
    private const int Rays = 24;

    /// <summary>A face from which no ray gets this far, or sees anything but the inside of others, can never be seen.</summary>
    private const float Buried = 0.25f;

    private static readonly Vector3[] directions = [.. Enumerable.Range(0, Rays).Select(Direction)];

    /// <returns>From 0 (shut in) to 1 (open) for each corner, and whether each face can ever be seen.</returns>
    public static (float[] Open, bool[] IsSeen) Openness(List<MeshKit.Corner> corners, float reach, bool ground)
    {
        var open = new float[corners.Count];
        var isSeen = new bool[corners.Count / 3];
        Parallel.For(0, corners.Count / 3, face =>
        {
            int first = face * 3;
            Vector3 a = corners[first].Place, b = corners[first + 1].Place, c = corners[first + 2].Place, middle = (a + b + c) / 3;
            var flat = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            float size = MathF.Max(Vector3.Distance(a, middle), MathF.Max(Vector3.Distance(b, middle), Vector3.Distance(c, middle)));
            var near = NearFaces.Around(corners, middle, MathF.Max(reach, Buried) + size);

            bool seen = Look(near, middle + flat * 0.004f, flat, Buried, ground).Free;
            for (int i = first; i < first + 3; i++)
            {
                // Look from a little inside the face, so that a neighbour's edge does not blind the corner.
                var normal = corners[i].Normal;
                (open[i], bool free) = Look(near, Vector3.Lerp(corners[i].Place, middle, 0.12f) + normal * 0.012f, normal, reach, ground);
                seen |= free;
            }
            isSeen[face] = seen;
        });
        return (open, isSeen);
    }

    private static (float Open, bool Free) Look(NearFaces near, Vector3 eye, Vector3 normal, float reach, bool ground)
    {
        var side = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(normal, side);
        float open = 0;
        bool free = false;
        foreach (var d in directions)
        {
            var ray = side * d.X + normal * d.Y + up * d.Z;
            float hit = float.MaxValue;
            if (ground && ray.Y < 0) hit = MathF.Max(eye.Y, 0) / -ray.Y;
            (hit, bool inside) = near.Meet(eye, ray, hit);
            free |= hit > Buried && !inside;
            open += MathF.Min(hit / reach, 1);
        }
        return (open / Rays, free);
    }

    /// <summary>Directions spread over a half ball around +Y, denser towards the top.</summary>
    private static Vector3 Direction(int i)
    {
        float up = MathF.Sqrt(1 - (i + 0.5f) / Rays), flat = MathF.Sqrt(1 - up * up);
        var (s, c) = MathF.SinCos(i * 2.39996f);
        return new(c * flat, up, s * flat);
    }
}
