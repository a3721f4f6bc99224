using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The head of somebody who lives, in the measures of <see cref="People.OnHead"/>. Its features are laid onto the skull.</summary>
public static class Faces
{
    public const float EyeX = 0.064f, EyeY = 1.678f, MouthY = 1.56f;

    private const float Squareness = 0.2f;

    private static readonly Ring[] skull =
    [
        new(1.47f, 0.11f, 0.11f, Squareness, 0, 0.075f), new(1.495f, 0.175f, 0.19f, Squareness, 0, 0.056f),
        new(1.55f, 0.245f, 0.265f, Squareness, 0, 0.03f), new(1.625f, 0.285f, 0.3f, Squareness, 0, 0.013f),
        new(1.72f, 0.29f, 0.305f, Squareness, 0, 0.008f), new(1.8f, 0.275f, 0.295f, Squareness), new(1.855f, 0.205f, 0.225f, Squareness),
        new(1.88f, 0.09f, 0.1f, Squareness),
    ];

    public static void Living(MeshKit kit, Outfit o)
    {
        var face = o.Face;
        int from = kit.Corners.Count;
        kit.Paint(o.Skin, 0).Loft(16, [.. skull.Select(ring => face.IsFine && ring.Y < 1.6f ? ring with { Width = ring.Width * 0.87f } : ring)]);
        if (face.Whiskers == Whiskers.Stubble) Shade(kit, from, Vector3.Lerp(o.Skin, o.Hair, 0.36f));
        kit.Both(() => kit.Paint(o.Skin * 0.96f, 0).Blob(new(0.148f, 1.655f, 0), new(0.04f, 0.085f, 0.06f), 0, 0));
        Nose(kit, o);
        kit.Smooth(from, 0.9f);
        kit.Both(() => Eye(kit, o));
        Mouth(kit, o);
        Hairstyles.Grow(kit, o);
    }

    /// <summary>Closed, over the open eyes.</summary>
    public static void Lids(MeshKit kit, Outfit o) => kit.Both(() =>
    {
        Spot(kit.Paint(o.Skin * 0.86f, 0), EyeX, EyeY + 0.002f, 0.078f, 0.046f, layer: 6);
        Patch(kit.Paint(Rgb(0x2E211A), 0), EyeX - 0.033f, EyeX + 0.036f, t => EyeY - 0.011f * (1 - t * t) - 0.002f,
            t => EyeY - 0.011f * (1 - t * t) + 0.003f, layer: 7);
    });

    /// <summary>A band on the skin from one x to a greater one, between two curves; t runs from -1 to 1.</summary>
    /// <param name="layer">Higher layers lie over lower ones.</param>
    public static void Patch(MeshKit kit, float fromX, float toX, Func<float, float> low, Func<float, float> high, int layer = 1, int steps = 4)
    {
        kit.Soften(0.8f, new(0, 1.66f, -0.06f));
        for (int i = 0; i < steps; i++)
        {
            float a = 2f * i / steps - 1, b = 2f * (i + 1) / steps - 1;
            kit.Face(At(a, low(a)), At(b, low(b)), At(b, high(b)), At(a, high(a)));
        }
        kit.Soften(0);

        Vector3 At(float t, float y) => OnSkin(float.Lerp(fromX, toX, t / 2 + 0.5f), y, 0.0015f * layer);
    }

    public static void Spot(MeshKit kit, float x, float y, float width, float height, int layer = 1, int steps = 4) =>
        Patch(kit, x - width / 2, x + width / 2, t => y - height / 2 * Round(t), t => y + height / 2 * Round(t), layer, steps);

    /// <summary>The point of the face at that width and height.</summary>
    public static Vector3 OnSkin(float x, float y, float lift = 0)
    {
        int i = Math.Clamp(Array.FindIndex(skull, ring => ring.Y >= y), 1, skull.Length - 1);
        Ring a = skull[i - 1], b = skull[i];
        float t = (y - a.Y) / (b.Y - a.Y), power = 2 / (1 - Squareness);
        float aside = MathF.Min(0.999f, MathF.Abs(x) * 2 / float.Lerp(a.Width, b.Width, t));
        return new(x, y, float.Lerp(a.Z, b.Z, t) + float.Lerp(a.Depth, b.Depth, t) / 2 * MathF.Pow(1 - MathF.Pow(aside, power), 1 / power) + lift);
    }

    private static float Round(float t) => MathF.Sqrt(MathF.Max(0, 1 - t * t));

    /// <summary>Tints the jaw of the skull that begins at that corner.</summary>
    private static void Shade(MeshKit kit, int from, Vector3 colour)
    {
        const float UpperLip = 1.59f;
        for (int i = from; i < kit.Corners.Count; i++)
            if (kit.Corners[i].Place.Y < UpperLip) kit.Corners[i] = kit.Corners[i] with { Colour = colour };
    }

    private static void Nose(MeshKit kit, Outfit o)
    {
        float size;
        if (o.Face.IsFine) size = 0.8f;
        else if (o.Face.IsOld) size = 1.15f;
        else size = 1;
        kit.Paint(o.Skin * new Vector3(1.02f, 0.96f, 0.94f), 0).Loft(6, new(1.598f, 0.04f * size, 0.03f, 0, 0, 0.165f),
            new(1.614f, 0.064f * size, 0.078f * size, 0, 0, 0.167f), new(1.65f, 0.04f * size, 0.056f * size, 0, 0, 0.162f),
            new(1.7f, 0.022f, 0.02f, 0, 0, 0.155f));
    }

    private static void Eye(MeshKit kit, Outfit o)
    {
        const float Half = 0.031f;
        var face = o.Face;
        float open = face.Mood switch { Mood.Tired => 0.008f, Mood.Grim => 0.011f, Mood.Worried => 0.018f, _ => 0.014f };
        if (face.IsFine) open *= 1.25f;
        float under = face.Mood == Mood.Smile ? 0.008f : 0.012f;
        Spot(kit.Paint(o.Skin * (face.IsOld || face.Mood == Mood.Tired ? 0.84f : 0.92f), 0), EyeX, EyeY + 0.002f, 0.082f, 0.056f);
        Patch(kit.Paint(Paper, 0), EyeX - Half, EyeX + Half, t => EyeY - under * (1 - t * t), Lid, layer: 2);
        var iris = o.Hair.X > 0.62f ? Rgb(0x3F6276) : Rgb(0x3A281C);
        Patch(kit.Paint(iris, 0), EyeX - 0.018f, EyeX + 0.014f, t => EyeY - under * (0.35f + 0.65f * Round(t)), t => Lid(t * 0.5f), layer: 3);
        Spot(kit.Shine(Paper, 0.3f), EyeX + 0.003f, EyeY + open * 0.25f, 0.008f, 0.008f, layer: 4, steps: 2);
        Patch(kit.Paint(Rgb(0x2E211A), 0), EyeX - Half - 0.001f, EyeX + Half + 0.005f, t => Lid(t) - 0.002f,
            t => Lid(t) + (face.IsFine ? 0.009f + 0.005f * t : 0.004f), layer: 5);

        // The slope of the brow says most of the mood: its inner end is low when grim and high when worried.
        float slope = face.Mood switch { Mood.Grim => 0.009f, Mood.Worried => -0.011f, Mood.Tired => -0.006f, _ => -0.001f };
        float thick = face switch { { IsFine: true } => 0.009f, { IsOld: true } => 0.02f, _ => 0.015f };
        float height = face.Mood == Mood.Grim ? 1.706f : 1.714f;
        Patch(kit.Paint(o.Hair * 0.85f, 0), EyeX - 0.038f, EyeX + 0.042f, Brow, t => Brow(t) + thick * (0.8f - 0.3f * t), layer: 3);

        float Lid(float t) => EyeY + open * (1 - t * t);
        float Brow(float t) => height + slope * t + 0.006f * (1 - t * t);
    }

    private static void Mouth(MeshKit kit, Outfit o)
    {
        var face = o.Face;
        float curve = face.Mood switch { Mood.Smile => 0.016f, Mood.Calm => 0.005f, Mood.Grim => -0.004f, _ => -0.008f };
        float half = face.Mood == Mood.Smile ? 0.048f : 0.04f;
        float red = face switch { { HasLipstick: true } => 0.85f, { IsFine: true } => 0.6f, _ => 0.2f };
        var lip = Vector3.Lerp(o.Skin, Rgb(0xA8382E), red);
        Patch(kit.Paint(lip, 0), -half * 0.9f, half * 0.9f, t => Line(t * 0.9f) - 0.014f * (1 - t * t), t => Line(t * 0.9f) + 0.009f * (1 - t * t));
        Patch(kit.Paint(lip * 0.5f, 0), -half, half, t => Line(t) - 0.003f, t => Line(t) + 0.0025f, layer: 2);

        // One corner is a little higher than the other.
        float Line(float t) => MouthY + curve * (t * t - 0.4f) + 0.002f * t;
    }
}
