/*
 * Builds a wrecked car out of one MeshKit. Saloon lofts the lower body from the rings of Hull,
 * then lets Cabin, Side and Sheet add to the same kit inside one tilted frame. Rust is stained on
 * once the car's parts are there, and the weeds follow outside the tilt. The helpers leave their
 * last paint behind, so whatever comes next sets its own.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

public static class Wrecks
{
    /// <summary>An old saloon that has stood here for years: rust, flat tyres, a sprung bonnet, weeds.</summary>
    public static MeshKit Saloon()
    {
        var kit = new MeshKit(4);
        var body = Rgb(0x6FA3A0);
        // The whole car leans by 2.5 degrees; the weeds are added after this scope and stay level.
        using (kit.At(default, new(0, 0, 2.5f)))
        {
            // The lower body is lofted along the car: laid down, the shape's "up" is its length.
            using (kit.At(new(0, 0.56f, 0), new(90, 0, 0)))
                kit.Paint(body, 0.03f).Rough(0.02f).Loft(8,
                    [new(-2.05f, 1.46f, 0.30f, 0.8f), .. Enumerable.Range(-6, 13).Select(i => Hull(i * 0.32f)), new(2.03f, 1.44f, 0.28f, 0.8f)])
                    .Rough(0);
            Cabin(kit, body);
            kit.Both(() => Side(kit, body));
            kit.Paint(Steel, 0.08f).Box(new(0, 0.42f, 2.04f), new(1.66f, 0.13f, 0.12f), 0.03f)
                .Box(new(0, 0.45f, -2.08f), new(1.66f, 0.13f, 0.12f), 0.03f);
            kit.Paint(Charcoal).Box(new(0, 0.62f, 1.985f), new(0.74f, 0.15f, 0.08f));
            kit.Paint(body * 0.6f).Box(new(0, 0.87f, 1.42f), new(1.42f, 0.03f, 1.0f));
            // The sheet starts at this frame's origin and runs forward, so the tilt leaves its
            // rear edge at z = 0.92 as the hinge and swings the front edge.
            using (kit.At(new(0, 0.90f, 0.92f), new(-9, 0, 4))) Sheet(kit, body * 1.05f, new(-0.72f, 0, 0), new(1.44f, 0, 1.05f));
            // Height shifts the threshold, so rust gathers low down: at y = 0.4 the noise must
            // exceed 0.55, at y = 1.3 already 0.82.
            kit.Stain(Rust, 0.85f, (p, _) => p.Y is > 0.3f and < 1.5f && GroundNoise.Sample(p.X * 0.31f + 0.1f,
                (p.Z + p.Y) * 0.23f) + (0.9f - p.Y) * 0.3f > 0.70f);
        }
        kit.Paint(Leaf, 0.15f).Blob(new(-0.95f, 0.12f, -1.9f), new(0.8f, 0.5f, 0.7f), 0.25f)
            .Blob(new(0.95f, 0.1f, 0.3f), new(0.5f, 0.4f, 0.9f), 0.25f, 0);
        return kit.Occlude(0.8f, 0.6f);
    }

    /// <summary>
    /// The body tapers with the square of the distance from the middle: 1.76 wide and 0.60 high at
    /// z = 0, about 1.66 and 0.45 at 1.92. Here z goes in as the ring's height, because Saloon lays
    /// the loft down.
    /// </summary>
    private static Ring Hull(float z) => new(z, 1.76f - 0.028f * z * z, 0.60f - 0.042f * z * z, 0.85f);

    private static void Cabin(MeshKit kit, Vector3 body)
    {
        // Glass first, a little smaller than the pillars and the roof that frame it.
        kit.Paint(Rgb(0x33434C), 0.12f).Loft(4, new(0.82f, 1.56f, 2.20f, 1, 0, -0.28f), new(1.27f, 1.28f, 1.36f, 1, 0, -0.34f));
        kit.Paint(body * 0.95f, 0.06f).Box(new(0, 1.295f, -0.34f), new(1.36f, 0.075f, 1.46f), 0.03f, 0.97f);
        // The sheet lies 2.25 cm above the roof box, more than the 0.018 by which Sheet roughens
        // it.
        Sheet(kit, body * 1.04f, new(-0.64f, 1.355f, -1.04f), new(1.28f, 0, 1.40f));
    }

    /// <summary>A dented panel, fine enough for rust to eat ragged holes into its colour.</summary>
    private static void Sheet(MeshKit kit, Vector3 colour, Vector3 corner, Vector3 size)
    {
        const int parts = 5;
        kit.Paint(colour, 0.025f).Rough(0.018f);
        for (int i = 0; i < parts * parts; i++)
        {
            // Corner of cell i in a grid of 5 by 5: i = 7 is column 2, row 1, so At(0, 0) lies at
            // 0.4 and 0.2 of the size. The casts keep the division from dropping the fraction.
            Vector3 At(int x, int z) => corner + size * new Vector3((i % parts + x) / (float)parts, 0, (i / parts + z) / (float)parts);
            // Both triangles run round in the same sense, so the two face the same way.
            kit.Face(At(0, 0), At(0, 1), At(1, 1)).Face(At(0, 0), At(1, 1), At(1, 0));
        }
        kit.Rough(0);
    }

    /// <summary>
    /// Gives the +X side only; Saloon calls it through Both. The pillars lean inwards and end at y
    /// = 1.29, inside the roof box.
    /// </summary>
    private static void Side(MeshKit kit, Vector3 body)
    {
        kit.Paint(body * 0.92f, 0.05f).Tube(new(0.77f, 0.82f, 0.80f), new(0.64f, 1.29f, 0.34f), 0.045f, 0.045f, 4)
            .Tube(new(0.77f, 0.82f, -1.36f), new(0.64f, 1.29f, -1.02f), 0.07f, 0.06f, 4)
                .Tube(new(0.80f, 0.82f, -0.28f), new(0.66f, 1.29f, -0.32f), 0.045f, 0.045f, 4);
        kit.Paint(Linen).Box(new(0.58f, 0.63f, 1.96f), new(0.24f, 0.15f, 0.10f), 0.02f)
            .Paint(Red).Box(new(0.60f, 0.66f, -2.02f), new(0.26f, 0.10f, 0.08f));
        kit.Paint(Charcoal).Box(new(0.885f, 0.60f, -0.3f), new(0.012f, 0.44f, 0.02f))
            .Paint(Steel).Box(new(0.89f, 0.72f, -0.12f), new(0.02f, 0.03f, 0.13f));
        foreach (float z in (ReadOnlySpan<float>)[-1.28f, 1.28f])
        {
            // The dark disc sticks out about 3 cm from the hull and passes for a wheel arch. The
            // tyre reaches further still, to x = 0.91, and the rim to 0.93.
            kit.Paint(Charcoal * 0.6f, 0).Tube(new(0.60f, 0.42f, z), new(0.89f, 0.42f, z), 0.41f, 0.41f, 10);
            // With its centre at 0.30 and a radius of 0.33, the tyre sinks 3 cm into the ground,
            // which makes it look flat.
            kit.Paint(Tyre).Tube(new(0.62f, 0.30f, z), new(0.91f, 0.30f, z), 0.33f, 0.32f, 10)
                .Paint(Rust, 0.1f).Tube(new(0.86f, 0.31f, z), new(0.93f, 0.31f, z), 0.17f, 0.14f, 7);
        }
    }
}
