namespace Tavrel.Content.Models;

public enum HeadShape { Oval, Round, Long, Square, Heavy, Pointed, Firm }

/// <summary>Moulds a finished head, so that hair, hat and all that lies on the face follow its shape.</summary>
public static class Heads
{
    /// <summary>In parts of the usual width, from the chin up to the crown; the length is that of the whole head.</summary>
    private sealed record Measures(float Chin, float Jaw, float Cheeks, float Crown, float Length);

    private const float Neck = 1.46f, ChinY = 1.5f, JawY = 1.575f, CheekY = 1.67f, CrownY = 1.8f;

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
            float y = Neck + (corner.Place.Y - Neck) * (corner.Place.Y > Neck ? measures.Length : 1);
            // What stands off a broad jaw gets no thicker by it, and long hair hangs past it.
            const float Free = 0.1f;
            float skull = People.HeadSize * Faces.HalfWidth(People.WithinHead(corner.Place.Y)), off = MathF.Max(0, MathF.Abs(corner.Place.X) - skull);
            float x = corner.Place.X + Math.Clamp(corner.Place.X, -skull, skull) * (wide - 1) * MathF.Max(0, 1 - off / Free);
            kit.Corners[i] = corner with { Place = new(x, y, corner.Place.Z * deep) };
        }
        return kit;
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
