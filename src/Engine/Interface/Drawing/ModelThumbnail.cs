using System.Runtime.InteropServices;

namespace Tavrel.Engine.Interface;

/// <summary>
/// Draws models into a small picture by lantern light, straight from the front and without the graphics card.
/// One unit is the picture's height; the middle of its lower edge is the origin, and the eye looks along z.
/// </summary>
public sealed class ModelThumbnail(int width, int height)
{
    private static readonly Vector3 lampWay = Vector3.Normalize(new(-.55f, .6f, -.65f)), rimWay = Vector3.Normalize(new(.85f, .25f, .35f));
    private static readonly Vector3 lamp = new(1.05f, .9f, .7f), rim = new(.3f, .36f, .42f);
    private static readonly Vector3 above = new(.5f, .5f, .5f), below = new(.36f, .32f, .28f);

    /// <summary>The middle of a lamp's light on the side that is turned to the scene.</summary>
    private static readonly Vector3 glowWay = Vector3.Normalize(new(.9f, .3f, -.22f));

    /// <summary>From there on, white clothes keep some shade in their folds.</summary>
    private const float White = .7f, ShadeOfWhite = .5f;

    private readonly uint[] pixels = new uint[width * height];
    private readonly float[] nearness = new float[width * height];

    public (int Width, int Height) Size => (width, height);

    /// <summary>Draws only what one lamp on the right lights up, in full colours, and lets the rest be seen through.</summary>
    public bool IsGlow { get; set; }

    public void Clear()
    {
        Array.Clear(pixels);
        Array.Clear(nearness);
    }

    /// <summary>Takes the colours away and keeps how near all was, so that what is added next is still hidden by it.</summary>
    public void ClearColours() => Array.Clear(pixels);

    /// <param name="bones">Where each bone's corners go; a single one moves all.</param>
    public void Add(Mesh mesh, ReadOnlySpan<Matrix4x4> bones)
    {
        var corners = mesh.Corners;
        for (int i = 0; i < corners.Length; i += 3)
            Fill(Lit(corners[i], BoneOf(corners[i], bones)), Lit(corners[i + 1], BoneOf(corners[i + 1], bones)),
                Lit(corners[i + 2], BoneOf(corners[i + 2], bones)));

        static ref readonly Matrix4x4 BoneOf(in MeshKit.Corner corner, ReadOnlySpan<Matrix4x4> bones) =>
            ref bones[bones.Length == 1 ? 0 : (int)corner.Bone];
    }

    public SKImage Finish() =>
        SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul), MemoryMarshal.AsBytes(pixels.AsSpan()));

    private (Vector3 Point, Vector4 Colour) Lit(in MeshKit.Corner corner, in Matrix4x4 bone)
    {
        var place = Vector3.Transform(corner.Place, bone) * height;
        var normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, bone));
        Vector3 at = new(width / 2f + place.X, height - place.Y, 4 * height - place.Z);
        if (IsGlow)
        {
            float share = Math.Clamp(1.25f * Vector3.Dot(normal, glowWay), 0, 1);
            return (at, new Vector4(Vector3.Clamp(corner.Colour * 1.25f, default, Vector3.One), 1) * (share * 255));
        }
        var light = Vector3.Lerp(below, above, normal.Y * .5f + .5f)
            + lamp * MathF.Max(0, Vector3.Dot(normal, lampWay)) + rim * MathF.Max(0, Vector3.Dot(normal, rimWay));
        var colour = corner.Colour * Vector3.SquareRoot(Vector3.Lerp(light, new(2), corner.Glow)); // colours are square roots of light
        float white = MathF.Min(colour.X, MathF.Min(colour.Y, colour.Z));
        if (white > White) colour *= (White + (white - White) * ShadeOfWhite) / white;
        return (at, new Vector4(Vector3.Clamp(colour, default, Vector3.One), 1) * 255);
    }

    private void Fill((Vector3 Point, Vector4 Colour) a, (Vector3 Point, Vector4 Colour) b, (Vector3 Point, Vector4 Colour) c)
    {
        float whole = Across(a.Point, b.Point, c.Point);
        if (!(whole > 0)) return; // its back
        Vector3 low = Vector3.Min(a.Point, Vector3.Min(b.Point, c.Point)), high = Vector3.Max(a.Point, Vector3.Max(b.Point, c.Point));
        int left = Math.Max(0, (int)low.X), right = Math.Min(width - 1, (int)high.X);
        float stepOfA = (b.Point.Y - c.Point.Y) / whole, stepOfB = (c.Point.Y - a.Point.Y) / whole;
        for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(height - 1, (int)high.Y); y++)
        {
            var at = new Vector3(left + .5f, y + .5f, 0);
            float ofA = Across(b.Point, c.Point, at) / whole, ofB = Across(c.Point, a.Point, at) / whole;
            for (int i = y * width + left; i <= y * width + right; i++, ofA += stepOfA, ofB += stepOfB)
            {
                float ofC = 1 - ofA - ofB;
                if (ofA < -1e-4f || ofB < -1e-4f || ofC < -1e-4f) continue;
                float near = a.Point.Z * ofA + b.Point.Z * ofB + c.Point.Z * ofC;
                if (near <= nearness[i]) continue;
                var colour = a.Colour * ofA + b.Colour * ofB + c.Colour * ofC;
                nearness[i] = near;
                pixels[i] = (uint)(colour.W + 0.5f) << 24 | (uint)colour.X << 16 | (uint)colour.Y << 8 | (uint)colour.Z;
            }
        }
    }

    private static float Across(Vector3 from, Vector3 to, Vector3 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
