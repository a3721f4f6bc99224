/*
 * Supplies the flat shapes of particles as lists of corners, three to a triangle, each with its
 * own brightness and cover. The lists are made once, with the static fields: some are written out,
 * while lumps, bolts and the glint are computed. Of only picks a finished list by shape and form,
 * so particles with the same pick share one array. A shape without a case of its own comes out as
 * a lump.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>The triangles of a particle as the camera sees them, so that smoke and flames look cut from the same stuff as all else.</summary>
internal static class ParticleFacets
{
    /// <param name="Tone">How much of its colour it shows.</param>
    /// <param name="Cover">How much of what lies behind it hides.</param>
    public readonly record struct Corner(Vector2 At, float Tone, float Cover = 1);

    /// <summary>
    /// Of multiplies a form by this and cuts the fraction: 0.5 gives 6, and 1 would give 12, so the
    /// index is held to 11.
    /// </summary>
    private const int Forms = 12;

    private static readonly Corner[][] lumps = [.. Enumerable.Range(0, Forms).Select(Lump)], bolts = [.. Enumerable.Range(0, Forms).Select(Bolt)];
    private static readonly Corner[] tongue =
    [
        new(new(0, -0.7f), 1.12f), new(new(-0.5f, -0.55f), 1.12f), new(new(-0.75f, -0.1f), 1.12f),
        new(new(0, -0.7f), 1.12f), new(new(-0.75f, -0.1f), 1.12f), new(new(-0.1f, 1.5f), 1.12f),
        new(new(0, -0.7f), 0.84f), new(new(0.75f, -0.1f), 0.84f), new(new(0.5f, -0.55f), 0.84f),
        new(new(0, -0.7f), 0.84f), new(new(-0.1f, 1.5f), 0.84f), new(new(0.75f, -0.1f), 0.84f),
    ];

    /// <summary>Round in front, with its tail behind.</summary>
    private static readonly Corner[] drop =
    [
        new(new(0, 0.9f), 1.15f), new(new(-0.55f, 0.6f), 1.15f), new(new(-0.75f, 0.05f), 1.15f),
        new(new(0, 0.9f), 1.15f), new(new(-0.75f, 0.05f), 1.15f), new(new(0, -1.7f), 1.15f),
        new(new(0, 0.9f), 0.8f), new(new(0.75f, 0.05f), 0.8f), new(new(0.55f, 0.6f), 0.8f),
        new(new(0, 0.9f), 0.8f), new(new(0, -1.7f), 0.8f), new(new(0.75f, 0.05f), 0.8f),
    ];

    /// <summary>
    /// Both triangles share the edge from (0, -1.1) to (0.1, 1.3), and their different tones make
    /// it look like a crease.
    /// </summary>
    private static readonly Corner[] leaf =
    [
        new(new(0, -1.1f), 1.12f), new(new(-0.55f, 0.1f), 1.12f), new(new(0.1f, 1.3f), 1.12f),
        new(new(0, -1.1f), 0.8f), new(new(0.1f, 1.3f), 0.8f), new(new(0.55f, -0.1f), 0.8f),
    ];

    private static readonly Corner[] glint = [.. Enumerable.Range(0, 4).SelectMany(static ray => Ray(ray))];

    /// <summary>
    /// Only the corner at (0, 0.8) has full cover. The outline has none, so the shape fades slowly
    /// towards -1 and quickly towards 1.
    /// </summary>
    private static readonly Corner[] tracer =
    [
        new(new(0, -1), 1, 0), new(new(-1, 0.75f), 1, 0), new(new(0, 0.8f), 1),
        new(new(0, -1), 1, 0), new(new(0, 0.8f), 1), new(new(1, 0.75f), 1, 0),
        new(new(0, 0.8f), 1), new(new(-1, 0.75f), 1, 0), new(new(0, 1), 1, 0),
        new(new(0, 0.8f), 1), new(new(0, 1), 1, 0), new(new(1, 0.75f), 1, 0),
    ];

    /// <param name="form">From 0 to 1, for one of many lumps or bolts.</param>
    public static ReadOnlySpan<Corner> Of(ParticleShape shape, float form) => shape switch
    {
        ParticleShape.Tongue => tongue,
        ParticleShape.Drop => drop,
        ParticleShape.Leaf => leaf,
        ParticleShape.Glint => glint,
        ParticleShape.Tracer => tracer,
        ParticleShape.Bolt => bolts[Math.Min((int)(form * Forms), Forms - 1)],
        _ => lumps[Math.Min((int)(form * Forms), Forms - 1)],
    };

    /// <summary>One of four thin rays, every other one shorter, that fades towards its tip.</summary>
    private static Corner[] Ray(int number)
    {
        const float Waist = 0.1f;
        var (sine, cosine) = MathF.SinCos(number * MathF.PI / 2);
        Vector2 ahead = new(sine, cosine), aside = new(cosine, -sine), tip = ahead * (number % 2 == 0 ? 1 : 0.6f);
        // Neighbouring rays meet in a waist corner, such as (0.1, 0.1) for rays 0 and 1, so the
        // four close into one star without gaps.
        return [new(default, 1.3f), new((ahead - aside) * Waist, 1), new(tip, 1, 0.5f), new(default, 1.3f), new(tip, 1, 0.5f), new((ahead + aside) * Waist, 1)];
    }

    private static Corner[] Lump(int form)
    {
        // The form is the seed, so the order of the random calls below is part of each lump's
        // look.
        var random = new Random(form);
        var turn = Matrix4x4.CreateFromYawPitchRoll(Any() * 6, Any() * 6, Any() * 6);
        var light = Vector3.Normalize(new(-0.4f, 0.9f, 0.5f)); // x to the right, y up, z towards the camera
        var corners = new List<Corner>();
        foreach (var (a, b, c) in Ball.Faces(0))
        {
            Vector3 p = P(a), q = P(b), r = P(c), normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            // The sum of the corners points from the middle outwards. A normal against it is
            // turned round, or the next test would keep faces at the back and drop those in front.
            if (Vector3.Dot(normal, p + q + r) < 0) normal = -normal;
            if (normal.Z <= 0) continue;
            // Between 0.76 and 1.04, by how far the face looks towards the light. All three
            // corners get the same tone, which keeps the facet flat.
            float tone = 0.9f + 0.14f * Vector3.Dot(normal, light);
            corners.AddRange([new(new(p.X, p.Y), tone), new(new(q.X, q.Y), tone), new(new(r.X, r.Y), tone)]);
        }
        return [.. corners];

        // Moves a corner in or out by up to a tenth. The amount depends on the corner and the form
        // but not on the face, so faces that share a corner stay joined.
        Vector3 P(Vector3 unit) => Vector3.Transform(unit, turn) * (1 + 0.1f * MathF.Sin(Vector3.Dot(unit, new(5, 7, 9)) + form));
        float Any() => random.NextSingle();
    }

    /// <summary>Thin and very bright, in a haze of its own colour, with a twig to one side.</summary>
    private static Corner[] Bolt(int form)
    {
        const int Steps = 6;
        const float Strays = 3.2f, Core = 0.5f, Haze = 2.6f;
        var random = new Random(form);
        var corners = new List<Corner>();
        var last = new Vector2(0, -1);
        // The upper bound is exclusive, so this is 2 or 3, and the twig leaves at a height of -1/3
        // or 0.
        int twig = random.Next(2, Steps - 2);
        for (int i = 1; i <= Steps; i++)
        {
            // Heights rise by a third from -1 to 1. The last step has no sideways stray, so each
            // bolt ends at (0, 1), straight above its start.
            var next = new Vector2(i == Steps ? 0 : Aside(), -1 + 2f * i / Steps);
            Line(last, next, Core, Core);
            // Grows to the side on which the bend already lies, away from the middle, and its far
            // end has no thickness, so it runs out in a point.
            if (i == twig) Line(next, next + new Vector2(MathF.CopySign(Strays * 1.3f, next.X), 0.3f), Core, 0);
            last = next;
        }
        return [.. corners];

        float Aside() => (random.NextSingle() * 2 - 1) * Strays;

        void Line(Vector2 from, Vector2 to, float thick, float thin)
        {
            // The haze is a band on either side, half covering along the line and fading to
            // nothing 2.6 away.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                Vector2 a = from + new Vector2(side * Haze, 0), b = to + new Vector2(side * Haze, 0);
                corners.AddRange([new(from, 1, 0.5f), new(a, 1, 0), new(to, 1, 0.5f), new(to, 1, 0.5f), new(a, 1, 0), new(b, 1, 0)]);
            }
            // Thickness is measured sideways only, so a segment starts with the very corners on
            // which the last one ended, whatever their slopes.
            Vector2 p = new(thick, 0), q = new(thin, 0);
            corners.AddRange([new(from - p, 2.4f), new(from + p, 2.4f), new(to + q, 2.4f), new(from - p, 2.4f), new(to + q, 2.4f), new(to - q, 2.4f)]);
        }
    }
}
