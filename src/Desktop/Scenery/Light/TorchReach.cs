using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>How far the hero's beam gets before a wall stops it: a fan of level rays, kept as a texture of one row.</summary>
internal sealed unsafe class TorchReach
{
    /// <summary>How far a torch reaches, in metres. The same number stands in light.glsl.</summary>
    private const float Longest = 16;

    /// <summary>Half the width of its beam, as a tangent. The same number stands in light.glsl.</summary>
    private const float HalfWidth = 0.833f;

    private const int Rays = 32;

    /// <summary>The light goes so far into what it meets, so that its face is lit.</summary>
    private const float Depth = 0.28f;

    private readonly byte[] lengths = new byte[Rays];
    private Vector3 origin, way;

    public TorchReach()
    {
        Texture = Rlgl.LoadTexture(null, Rays, 1, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    public uint Texture { get; }

    /// <summary>Metres of the shortest ray in the middle of the beam.</summary>
    public float Ahead { get; private set; }

    public void Measure(SpotLight torch)
    {
        way = Vector3.Normalize(torch.Direction with { Y = 0 });
        origin = torch.Origin;
        Vector3 right = new(way.Z, 0, -way.X), from = origin - way * Depth;
        Ahead = Longest;
        for (int i = 0; i < Rays; i++)
        {
            var ray = Vector3.Normalize(way + right * (((i + 0.5f) / Rays * 2 - 1) * HalfWidth));
            float length = PhysicsQuery.Ray(from, ray, Longest, out var hit) ? hit.Distance + Depth / 2 : Longest;
            lengths[i] = Vertex.Unit(length / Longest);
            if (Math.Abs(i - Rays / 2) < Rays / 4) Ahead = MathF.Min(Ahead, length);
        }
        fixed (byte* data = lengths) Rlgl.UpdateTexture(Texture, 0, 0, Rays, 1, PixelFormat.UncompressedGrayscale, data);
    }

    /// <summary>Whether the measured beam may get into this circle on the ground, if nothing stands in its way.</summary>
    public bool Touches(Vector2 centre, float radius)
    {
        Vector2 to = centre - new Vector2(origin.X, origin.Z), ahead = new(way.X, way.Z);
        float along = Vector2.Dot(to, ahead), aside = MathF.Abs(to.X * ahead.Y - to.Y * ahead.X);
        return to.Length() < Longest + radius && aside - along * HalfWidth < radius * MathF.Sqrt(1 + HalfWidth * HalfWidth);
    }
}
