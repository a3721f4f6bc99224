namespace Tavrel.Desktop.Scenery;

/// <summary>The facets of a particle as the camera sees them, so that smoke and flames look cut from the same stuff as all else.</summary>
internal static class ParticleFacets
{
    /// <param name="Tone">How much of its colour it shows.</param>
    public readonly record struct Facet(Vector2 A, Vector2 B, Vector2 C, float Tone);

    private const int Forms = 12;

    private static readonly Facet[][] lumps = [.. Enumerable.Range(0, Forms).Select(Lump)];
    private static readonly Facet[] tongue =
    [
        new(new(0, -0.9f), new(-0.8f, -0.25f), new(-0.1f, 1.5f), 1.12f), new(new(0, -0.9f), new(-0.1f, 1.5f), new(0.8f, -0.25f), 0.84f),
    ];

    /// <param name="form">From 0 to 1, for one of many lumps.</param>
    public static ReadOnlySpan<Facet> Of(ParticleShape shape, float form) =>
        shape == ParticleShape.Tongue ? tongue : lumps[Math.Min((int)(form * Forms), Forms - 1)];

    private static Facet[] Lump(int form)
    {
        var random = new Random(form);
        var turn = Matrix4x4.CreateFromYawPitchRoll(Any() * 6, Any() * 6, Any() * 6);
        var light = Vector3.Normalize(new(-0.4f, 0.9f, 0.5f)); // x to the right, y up, z towards the camera
        var facets = new List<Facet>();
        foreach (var (a, b, c) in Ball.Faces(0))
        {
            Vector3 p = P(a), q = P(b), r = P(c), normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            if (Vector3.Dot(normal, p + q + r) < 0) normal = -normal;
            if (normal.Z > 0) facets.Add(new(new(p.X, p.Y), new(q.X, q.Y), new(r.X, r.Y), 0.9f + 0.14f * Vector3.Dot(normal, light)));
        }
        return [.. facets];

        Vector3 P(Vector3 unit) => Vector3.Transform(unit, turn) * (1 + 0.1f * MathF.Sin(Vector3.Dot(unit, new(5, 7, 9)) + form));
        float Any() => random.NextSingle();
    }
}
