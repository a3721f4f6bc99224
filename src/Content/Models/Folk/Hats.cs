/*
 * Builds hats, bandages and the like from simple solids in a MeshKit. Each one enters
 * People.OnHead and holds it while its parts are made, so that they are measured on the head; a
 * part that is tilted or laid flat gets a further frame from kit.At for just that step. A colour
 * stays in force until the next Paint, so the order of the parts also settles their colours. Peak
 * enters no head frame itself and must be called while the cap's own is held.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Hats. From above they are most of a person, so each trade has its own shape and colour.</summary>
public static class Hats
{
    public static void Cap(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Mustard).Loft(8, new(1.775f, 0.345f, 0.365f, 0.2f), new(1.86f, 0.325f, 0.34f, 0.2f), new(1.93f, 0.18f, 0.19f, 0, 0, -0.01f));
        Peak(kit, Mustard * 0.82f, 1.79f);
    }

    public static void FlatCap(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // Band and top share the same ring at 1.84, so they join without a step.
        kit.Paint(Slate * 0.7f).Loft(8, new(1.78f, 0.345f, 0.365f, 0.2f), new(1.84f, 0.35f, 0.37f, 0.2f))
            .Paint(Slate).Loft(8, new(1.84f, 0.35f, 0.37f), new(1.90f, 0.46f, 0.47f), new(1.935f, 0.42f, 0.43f));
        kit.Paint(Brass, 0).Box(new(0, 1.86f, 0.195f), new(0.06f, 0.06f, 0.02f));
        Peak(kit, Charcoal, 1.785f);
    }

    /// <summary>Round at its edge, which is usually a little lower than where it leaves the brow.</summary>
    /// <param name="drop">In degrees.</param>
    public static void Peak(MeshKit kit, Vector3 colour, float y, float length = 0.18f, float drop = 10)
    {
        // The root lies inside the crown, which on a Cap reaches about 0.18 forward, so no gap
        // opens between them and some 0.12 of the peak shows.
        const float Brow = 0.125f;
        // The 90 degrees lay the outline flat and drop tips it further. At the usual 10 the edge
        // of a 0.18 peak lies 0.03 below its root; the eyeshade's -8 lifts it 0.025 above.
        using (kit.At(new(0, y, Brow), new(90 + drop, 0, 0)))
            kit.Paint(colour, 0).Slab(0.02f, new(-0.148f, 0), new(0.148f, 0), new(0.14f, length * 0.5f), new(0.088f, length * 0.85f), new(0, length),
                new(-0.088f, length * 0.85f), new(-0.14f, length * 0.5f));
    }

    public static void Headscarf(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Red, 0.05f).Loft(8, new(1.75f, 0.35f, 0.365f, 0.2f), new(1.86f, 0.32f, 0.34f, 0.2f), new(1.925f, 0.18f, 0.19f))
            .Blob(new(0, 1.75f, -0.20f), new(0.09f), 0, 0);
        kit.Blade(new(-0.03f, 1.76f, -0.2f), new(0.03f, 1.74f, -0.2f), new(0.06f, 1.56f, -0.27f))
            .Blade(new(-0.04f, 1.75f, -0.2f), new(0.0f, 1.74f, -0.2f), new(-0.07f, 1.58f, -0.26f));
    }

    /// <summary>A green shade against the lamp of an office that has none left.</summary>
    public static void Eyeshade(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Charcoal).Loft(8, new(1.745f, 0.325f, 0.345f, 0.3f), new(1.785f, 0.32f, 0.34f, 0.3f));
        Peak(kit, Rgb(0x3F9A5E), 1.765f, drop: -8);
    }

    public static void Helmet(MeshKit kit, Outfit o) => Helmet(kit, Iron * 1.2f);

    public static void Helmet(MeshKit kit, Vector3 colour)
    {
        using var head = People.OnHead(kit);
        kit.Paint(colour, 0.05f).Loft(8, new(1.755f, 0.43f, 0.47f, 0.2f, 0, 0.01f), new(1.785f, 0.40f, 0.44f, 0.2f, 0, 0.01f),
            new(1.87f, 0.345f, 0.37f, 0.2f), new(1.95f, 0.20f, 0.22f)).Box(new(0, 1.93f, -0.01f), new(0.05f, 0.07f, 0.30f), 0.015f);
        // The light is narrower than its housing and stands 0.007 out beyond it, so it shows
        // inside a rim. It comes last, so that no other part of the helmet is made after Shine.
        kit.Paint(Iron).Tube(new(0, 1.84f, 0.15f), new(0, 1.84f, 0.225f), 0.062f, 0.068f, 6)
            .Shine(LampLight).Tube(new(0, 1.84f, 0.22f), new(0, 1.84f, 0.232f), 0.052f, 0.052f, 6);
    }

    /// <summary>Knitted by somebody who wanted him seen among falling trees.</summary>
    public static void Bobble(MeshKit kit, Outfit o) => Knitted(kit, Orange);

    public static void Knitted(MeshKit kit, Vector3 colour)
    {
        using var head = People.OnHead(kit);
        // The coloured crown starts at 1.81, below the top of the linen fold at 1.82, and is
        // narrower, so its lower edge is hidden. The bobble has to come before the second Paint to
        // stay linen.
        kit.Paint(Linen, 0.05f).Loft(8, new(1.755f, 0.35f, 0.37f, 0.2f), new(1.82f, 0.355f, 0.375f, 0.2f))
            .Blob(new(0, 2.0f, -0.03f), new(0.15f), 0.1f, 0)
            .Paint(colour, 0.06f).Loft(8, new(1.81f, 0.33f, 0.35f, 0.2f), new(1.89f, 0.28f, 0.30f), new(1.96f, 0.12f, 0.13f, 0, 0, -0.02f));
    }

    public static void Bowler(MeshKit kit, Outfit o) => Bowler(kit, Charcoal);

    public static void Bowler(MeshKit kit, Vector3 felt)
    {
        using var head = People.OnHead(kit);
        // The crown starts at 1.79, within the thickness of the brim. The ribbon is 0.007 wider
        // than the crown's foot and has the same 8 sides; with another number the corners of the
        // crown could cut through it.
        kit.Paint(felt, 0.04f).Lathe(10, (1.775f, 0.25f), (1.80f, 0.25f)).Lathe(8, (1.79f, 0.18f), (1.91f, 0.17f), (1.97f, 0.10f))
            .Paint(Linen, 0).Lathe(8, (1.80f, 0.187f), (1.835f, 0.184f));
    }

    public static void Bandage(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // Heights in this loft count from the middle of the band, which spans 1.745 to 1.855
        // before the tilt of 9 degrees. The stain below is outside this frame and is measured on
        // the upright head.
        using (kit.At(new(0, 1.80f, 0), new(0, 0, 9)))
            kit.Paint(Paper, 0.04f).Loft(8, new(-0.055f, 0.325f, 0.345f, 0.3f), new(0.0f, 0.325f, 0.345f, 0.3f), new(0.055f, 0.27f, 0.30f, 0.2f));
        kit.Paint(Blood, 0).Blob(new(0.08f, 1.815f, 0.157f), new(0.1f, 0.075f, 0.04f), 0.1f, 0);
    }

    /// <summary>For a toothache: under the chin, and tied on the crown.</summary>
    public static void ChinBandage(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // Turned by 90 degrees, the loft runs from back to front and its 0.47 stands upright:
        // 0.235 either way from 1.69 gives 1.455 under the chin and 1.925 over the crown, just
        // below the knot at 1.94.
        using (kit.At(new(0, 1.69f, 0.03f), new(90, 0, 0)))
            kit.Paint(Paper, 0.03f).Loft(10, new(-0.05f, 0.335f, 0.47f, 0.35f), new(0.05f, 0.335f, 0.47f, 0.35f));
        kit.Blob(new(0, 1.94f, 0.03f), new(0.09f, 0.07f, 0.08f), 0.1f, 0);
        kit.Both(() => kit.Tube(new(0.02f, 1.94f, 0.03f), new(0.13f, 1.985f, 0.04f), 0.026f, 0.046f, 5));
    }

    /// <summary>Round and round, over one eye.</summary>
    public static void Turban(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Paper, 0.05f).Loft(9, new(1.73f, 0.33f, 0.35f, 0.3f), new(1.79f, 0.36f, 0.385f, 0.2f), new(1.88f, 0.33f, 0.35f, 0.1f), new(1.95f, 0.17f, 0.19f));
        // This second band is tilted by 24 degrees, so that one side sinks over the eye. It sets
        // no colour and relies on the Paper above.
        using (kit.At(new(0.03f, 1.7f, 0), new(0, 0, -24))) kit.Loft(8, new(-0.035f, 0.325f, 0.35f, 0.3f), new(0.04f, 0.325f, 0.35f, 0.3f));
        kit.Paint(Blood, 0).Blob(new(-0.07f, 1.9f, 0.08f), new(0.12f, 0.05f, 0.12f), 0.1f, 0);
    }

    /// <summary>Two strips of plaster, crosswise.</summary>
    public static void Plaster(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        // The two turns are 90 degrees apart, which makes the cross.
        foreach (float turn in (ReadOnlySpan<float>)[40, -50])
            using (kit.At(new(0.03f, 1.888f, 0.02f), new(4, turn, -6))) kit.Paint(Pink * 1.1f, 0).Box(default, new(0.07f, 0.03f, 0.2f), 0.01f);
    }

    public static void BathingCap(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Paper, 0.03f).Loft(8, new(1.725f, 0.325f, 0.345f, 0.3f), new(1.83f, 0.315f, 0.335f, 0.2f), new(1.90f, 0.19f, 0.21f));
        for (int i = 0; i < 5; i++)
        {
            // A step of 1.257 rad is a fifth of a circle. With five flowers the colours cannot
            // alternate all the way round: the first and the last are neighbours, and both are
            // red.
            var (s, c) = MathF.SinCos(i * 1.257f + 0.6f);
            kit.Paint(i % 2 == 0 ? Red : Teal, 0).Blob(new(c * 0.125f, 1.87f, s * 0.13f), new(0.085f, 0.06f, 0.085f), 0, 0);
        }
    }

    public static void Toque(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Paper, 0.03f).Loft(8, new(1.765f, 0.325f, 0.345f, 0.2f), new(1.87f, 0.315f, 0.335f, 0.2f), new(1.93f, 0.44f, 0.45f),
            new(2.05f, 0.46f, 0.47f), new(2.11f, 0.30f, 0.31f));
    }

    /// <summary>Broad and soft, over a coal sack that pads his shoulders. Its crown stands out over his back, also when he stoops.</summary>
    public static void DockersCap(MeshKit kit, Outfit o)
    {
        // A block, unlike the other hats, because the head's frame must end before the sack is
        // made: that belongs to the chest and must not follow the head.
        using (People.OnHead(kit))
        {
            kit.Paint(Charcoal).Loft(8, new(1.77f, 0.36f, 0.38f, 0.2f), new(1.83f, 0.37f, 0.39f, 0.2f))
                .Paint(Rgb(0x4C7488), 0.08f).Loft(8, new(1.825f, 0.38f, 0.40f), new(1.89f, 0.46f, 0.48f, 0, 0, -0.02f), new(1.96f, 0.30f, 0.32f, 0, 0, -0.04f));
            Peak(kit, Charcoal, 1.785f);
        }
        kit.On(Bone.Chest).Paint(Sacking * 0.9f, 0.07f).Loft(8, new(1.16f, 0.60f, 0.30f, 0.4f, 0, -0.13f), new(1.34f, 0.62f, 0.34f, 0.4f, 0, -0.08f),
            new(1.45f, 0.36f, 0.26f, 0.3f, 0, -0.05f));
    }
}
