using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// Round ground on which something holds, such as being seen: a thin line, from which a soft glow falls inward. Its middle stays almost clear, or it
/// would be a mere wash of colour to whoever stands so near that he sees no end of it.
/// </summary>
internal static class Bounds
{
    /// <summary>All of these are shares of its size.</summary>
    private const float Line = 0.014f, Glow = 0.14f;

    /// <summary>Of the line, how much lies outside and is dark: only that is seen on sand and dry grass by day.</summary>
    private const float Dark = 0.45f;

    /// <summary>The glow lies in layers, each of them narrower: so much is seen through one, and through the line.</summary>
    private const float Pale = 0.975f, Clear = 0.15f;
    private const int Layers = 7, LayersInTheMiddle = 2;

    /// <param name="halfAngle">To both sides of where it looks; 180 is a whole circle.</param>
    public static (Model Glow, Model Line) Of(Vector3 colour, float halfAngle) =>
        (new(() => Within(Shape(halfAngle), colour), loose: true) { IsWarning = true, IsBelowWarnings = true },
            new(() => Along(Shape(halfAngle), colour), loose: true) { IsWarning = true, IsBelowWarnings = true, IsRim = true });

    /// <summary>Lies there, one metre in size and switched off, until it is scaled and shown.</summary>
    /// <param name="strength">More than 1 for what has to be seen in fog.</param>
    public static SceneObject Put(SceneObject parent, string name, (Model Glow, Model Line) look, float strength = 1)
    {
        var glow = Signs.Hidden(parent, name, look.Glow, Signs.OverGrass);
        glow.Fade = 1 - (1 - Pale) * strength;
        var line = Signs.Hidden(glow.Object, "Edge", look.Line, 0.02f);
        line.Fade = MathF.Max(0, 1 - (1 - Clear) * strength);
        line.Object.SetActive(true);
        return glow.Object;
    }

    /// <summary>Against the clock, as it is seen from above.</summary>
    private static Vector2[] Shape(float halfAngle)
    {
        bool isCircle = halfAngle >= 180;
        int steps = isCircle ? 72 : GroundInView.Rays - 1; // each ray of a view moves a corner
        var shape = new Vector2[isCircle ? steps : steps + 2];
        for (int i = 0; i < shape.Length; i++)
        {
            float angle = halfAngle * (1 - 2f * i / steps) * Euler.Degree;
            shape[i] = i <= steps ? new(MathF.Sin(angle), MathF.Cos(angle)) : default;
        }
        return shape;
    }

    private static MeshKit Within(Vector2[] shape, Vector3 colour)
    {
        var kit = new MeshKit().Shine(colour, 0.9f);
        for (int i = 0; i < shape.Length; i++)
        {
            int next = (i + 1) % shape.Length;
            if (shape[i] == default || shape[next] == default) continue;
            for (int layer = 0; layer < LayersInTheMiddle; layer++) kit.Blade(default, On(Inward(shape, i, Line)), On(Inward(shape, next, Line)));
        }
        for (int layer = 1; layer <= Layers; layer++) Band(kit, shape, Line, Line + Glow * layer / Layers);
        return kit;
    }

    /// <summary>Dark outside, so that it is seen on pale ground as well.</summary>
    private static MeshKit Along(Vector2[] shape, Vector3 colour)
    {
        var kit = new MeshKit();
        Band(kit.Shine(colour * 0.2f, 0.9f), shape, 0, Line * Dark);
        Band(kit.Shine(Vector3.Lerp(colour, Paper, 0.25f), 0.9f), shape, Line * Dark, Line);
        return kit;
    }

    private static void Band(MeshKit kit, Vector2[] shape, float from, float to)
    {
        for (int i = 0; i < shape.Length; i++)
        {
            int next = (i + 1) % shape.Length;
            Vector3 outer = On(Inward(shape, i, from)), inner = On(Inward(shape, i, to)), inner2 = On(Inward(shape, next, to));
            kit.Blade(outer, On(Inward(shape, next, from)), inner2).Blade(outer, inner2, inner);
        }
    }

    /// <summary>All that lies along the sides runs together where somebody looks from.</summary>
    private static Vector2 Inward(Vector2[] shape, int index, float way)
    {
        if (shape[index] == default) return default;
        Vector2 at = shape[index], before = Inside(shape[(index + shape.Length - 1) % shape.Length], at), after = Inside(at, shape[(index + 1) % shape.Length]);
        return at + (before + after) * (way / (1 + Vector2.Dot(before, after)));
    }

    private static Vector2 Inside(Vector2 from, Vector2 to) => Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));

    private static Vector3 On(Vector2 point) => new(point.X, 0, point.Y);
}
