namespace Tavrel.Content.Models;

public enum HeadShape { Oval, Round, Long, Square, Heavy, Pointed, Firm, Lantern, Egg, Pear }

/// <summary>Moulds a finished head, so that hair, hat and all that lies on the face follow its shape.</summary>
public static class Heads
{
    /// <summary>In parts of the usual width, from the chin up to the crown. The length is that of the whole head; to it come those below the nose and above the brows.</summary>
    private sealed record Measures(float Chin, float Jaw, float Cheeks, float Crown, float Length, float Below = 1, float Above = 1);

    private const float Neck = 1.46f, ChinY = 1.5f, JawY = 1.575f, NoseY = 1.6f, CheekY = 1.67f, BrowY = 1.75f, CrownY = 1.8f, TopY = 1.88f;

    /// <summary>How much of a change in width goes for the depth too.</summary>
    private const float Deeper = 0.3f;

    private static Measures Of(HeadShape shape) => shape switch
    {
        HeadShape.Round => new(1.3f, 1.24f, 1.15f, 1.08f, 0.92f),
        HeadShape.Long => new(0.95f, 0.9f, 0.87f, 0.9f, 1.15f),
        HeadShape.Square => new(1.6f, 1.24f, 1.03f, 1.03f, 0.98f),
        HeadShape.Heavy => new(1.65f, 1.36f, 1.08f, 0.93f, 1.06f),
        HeadShape.Firm => new(1.18f, 1, 0.98f, 1.04f, 1.03f),
        HeadShape.Pointed => new(0.62f, 0.78f, 1, 1.08f, 1.03f),
        HeadShape.Lantern => new(1.5f, 1.12f, 0.98f, 0.92f, 1, Below: 1.42f, Above: 0.8f), // all chin
        HeadShape.Egg => new(0.8f, 0.92f, 1.04f, 1.18f, 0.97f, Below: 0.86f, Above: 1.75f), // all brow
        HeadShape.Pear => new(1.8f, 1.62f, 1.2f, 0.84f, 0.98f, Below: 1.08f), // all cheeks
        _ => new(1, 1, 1, 1, 1),
    };

    public static MeshKit Mould(MeshKit kit, HeadShape shape)
    {
        if (shape == HeadShape.Oval) return kit;
        var measures = Of(shape);
        for (int i = 0; i < kit.Corners.Count; i++)
        {
            var corner = kit.Corners[i];
            if (corner.Bone != Bone.Head) continue;
            float wide = Width(measures, corner.Place.Y), deep = 1 + (wide - 1) * Deeper;
            float y = Height(measures, corner.Place.Y);
            // What stands off a broad jaw gets no thicker by it, and long hair hangs past it.
            const float Free = 0.1f;
            float skull = People.HeadSize * Faces.HalfWidth(People.WithinHead(corner.Place.Y)), off = MathF.Max(0, MathF.Abs(corner.Place.X) - skull);
            float x = corner.Place.X + Math.Clamp(corner.Place.X, -skull, skull) * (wide - 1) * MathF.Max(0, 1 - off / Free);
            kit.Corners[i] = corner with { Place = new(x, y, corner.Place.Z * deep) };
        }
        return kit;
    }

    private static float Height(Measures m, float y)
    {
        if (y < Neck) return y;
        float at = People.WithinHead(y), foot = People.WithinHead(Neck);
        float more = (m.Below - 1) * (MathF.Min(at, NoseY) - foot) + (m.Above - 1) * (Math.Clamp(at, BrowY, TopY) - BrowY);
        return Neck + (y - Neck + more * People.HeadSize) * m.Length;
    }

    private static float Width(Measures m, float y) => People.WithinHead(y) switch
    {
        < ChinY => m.Chin,
        < JawY and var at => float.Lerp(m.Chin, m.Jaw, (at - ChinY) / (JawY - ChinY)),
        < CheekY and var at => float.Lerp(m.Jaw, m.Cheeks, (at - JawY) / (CheekY - JawY)),
        < CrownY and var at => float.Lerp(m.Cheeks, m.Crown, (at - CheekY) / (CrownY - CheekY)),
        _ => m.Crown,
    };
}
