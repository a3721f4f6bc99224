namespace Tavrel.Desktop.Scenery;

/// <summary>The fire of a blast: lumps cut into facets that burn down from white to red and open. They are hottest in the middle, and melt into the air at their rims.</summary>
internal sealed unsafe partial class ParticleRenderer
{
    private const int BlazeForms = 8;

    /// <summary>Seconds until those before whoever fights begin to go, and until they are gone.</summary>
    private const float HidesFor = 0.12f, ClearAfter = 0.35f;

    /// <summary>By how much facets that look up are cooler, and how much one facet differs from the next.</summary>
    private const float CoolerAbove = 0.16f, Uneven = 0.22f;

    /// <summary>By how much the inside is hotter, and the heat below which a facet thins out until it is gone.</summary>
    private const float HotterInside = 0.42f, ThinsBelow = 0.45f;

    /// <summary>By how much a lump is cooler at its rim than in its middle, and the share of it, from the rim, that melts away.</summary>
    private const float CoolerAtTheRim = 0.4f, Melts = 0.6f;

    private readonly record struct BlazeFacet(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal, float Cooler);

    private static readonly BlazeFacet[][] blazes = [.. Enumerable.Range(0, BlazeForms).Select(BlazeOf)];

    /// <summary>From a dull red to white.</summary>
    private static readonly (float Heat, Vector3 Colour)[] burning =
        [(0.12f, new(0.45f, 0.12f, 0.07f)), (0.3f, new(0.87f, 0.25f, 0.06f)), (0.52f, new(1, 0.5f, 0.09f)), (0.72f, new(1, 0.78f, 0.24f)), (0.92f, new(1, 0.97f, 0.84f))];

    private void AddBlaze(in Particle p, in CameraView view)
    {
        float t = p.Age / p.Kind.Life, size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, 1 - MathF.Pow(1 - t, 8)) * p.Size * MathF.Min(1, (1 - t) * 2.5f);
        size *= float.Lerp(1, ThicknessBeforeFighters(p.Place, view.Look, 0, BesideFighters), Math.Clamp((p.Age - HidesFor) / (ClearAfter - HidesFor), 0, 1));
        float covers = Math.Clamp((Nearness(p.Depth, view) - TooNear) * 4, 0, 1);
        float heat = 1.15f - p.Age / (p.Kind.Burns * (0.75f + 0.5f * p.Form));
        var facets = blazes[Math.Min((int)(p.Form * BlazeForms), BlazeForms - 1)];
        if (covers * size <= 0 || corners + facets.Length * 3 > Capacity) return;
        foreach (bool inside in (ReadOnlySpan<bool>)[true, false]) // what is seen through the holes comes first
            foreach (var (a, b, c, normal, cooler) in facets)
            {
                if (Vector3.Dot(normal, p.Place + a * size - view.Eye) >= 0 != inside) continue;
                float hot = heat - cooler + (inside ? HotterInside : 0), left = Math.Clamp(hot / ThinsBelow, 0, 1);
                if (left <= 0) continue;
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                {
                    float inwards = MathF.Min(1, MathF.Abs(Vector3.Dot(corner, view.Look)));
                    var colour = new Vector4(Burning(hot - CoolerAtTheRim * (1 - inwards)), covers * left * MathF.Min(1, inwards / Melts));
                    vertices[corners++] = new() { Place = p.Place + corner * size, Colour = colour };
                }
            }
    }

    private static Vector3 Burning(float heat)
    {
        var (from, cooler) = burning[0];
        foreach (var (to, hotter) in burning)
        {
            if (heat < to) return Vector3.Lerp(cooler, hotter, MathF.Max(0, heat - from) / MathF.Max(to - from, 0.01f));
            (from, cooler) = (to, hotter);
        }
        return cooler;
    }

    private static BlazeFacet[] BlazeOf(int form)
    {
        var random = new Random(form);
        var turn = Matrix4x4.CreateFromYawPitchRoll(random.NextSingle() * 6, random.NextSingle() * 6, random.NextSingle() * 6);
        return [.. Ball.Faces(0).Select(face =>
        {
            Vector3 a = Place(face.A), b = Place(face.B), c = Place(face.C), normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            if (Vector3.Dot(normal, a + b + c) < 0) normal = -normal;
            return new BlazeFacet(a, b, c, normal, CoolerAbove * normal.Y + Uneven * (random.NextSingle() - 0.5f));
        })];

        Vector3 Place(Vector3 unit) => Vector3.Transform(unit, turn) * (1 + 0.14f * MathF.Sin(Vector3.Dot(unit, new(5, 7, 9)) + form));
    }
}
