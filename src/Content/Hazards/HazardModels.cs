/*
 * Builds the meshes of traps and zones in code. Each field holds a Model made from a function that
 * chains shapes onto a MeshKit. Paint and Shine set the look of the shapes that follow them, so
 * the order within a chain matters. Grid, Framed and Pool add to a kit and hand it back, which
 * lets them stand in such a chain, while Cabinet makes the whole and the broken amplifier from one
 * recipe.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>Everything that hurts wears yellow and black, or glows, so that it is seen before it is felt.</summary>
internal static class HazardModels
{
    /// <summary>Two metres square, with holes.</summary>
    public static readonly Model Plate = new(() => Grid(Framed(new MeshKit(61).Paint(Iron).Box(new(0, 0.04f, 0), new(1.9f, 0.08f, 1.9f))),
        (kit, at) => kit.Paint(Charcoal * 0.5f, 0).Box(at with { Y = 0.08f }, new(0.16f, 0.012f, 0.16f))), loose: true);

    /// <summary>
    /// Each tube narrows from a radius of 0.07 on the ground to 0 at a height of 0.75, which gives
    /// it its point.
    /// </summary>
    public static readonly Model Spikes =
        new(() => Grid(new MeshKit(62), (kit, at) => kit.Paint(Steel * 1.1f).Tube(at, at with { Y = 0.75f }, 0.07f, 0, 4)),
        loose: true);

    /// <summary>A post with three nozzles that point along +Z.</summary>
    public static readonly Model Launcher = new(() =>
    {
        // The front of the post is at Z 0.225. The nozzles begin at 0.2, inside it, so that no gap
        // shows, and widen towards their mouths at 0.42.
        var kit = new MeshKit(63).Paint(Iron).Box(new(0, 0.65f, 0), new(0.7f, 1.3f, 0.45f), 0.05f);
        for (int i = -1; i <= 1; i++)
            kit.Paint(Brass).Tube(new(i * 0.2f, 0.95f, 0.2f), new(i * 0.2f, 0.95f, 0.42f), 0.06f, 0.075f)
                .Paint(i == 0 ? Charcoal : Mustard, 0).Box(new(i * 0.22f, 1.31f, 0), new(0.22f, 0.03f, 0.4f));
        return kit.Occlude();
    });

    /// <summary>Yellow dashes along one metre of +Z, on both sides of a lane one metre wide.</summary>
    public static readonly Model Lane = new(() =>
    {
        var kit = new MeshKit(64).Paint(Mustard, 0.08f);
        // The dashes are a sixth of a metre apart, the first from 0.055 to 0.145 and the last
        // ending at 0.978. The gap across the joint to a next metre is therefore the same 0.077 as
        // between the others.
        for (int i = 0; i < 6; i++) kit.Both(() => kit.Box(new(0.5f, 0.05f, (i + 0.6f) / 6), new(0.07f, 0.03f, 0.09f)));
        return kit;
    }, loose: true);

    /// <summary>Slanting yellow and black over one metre of Z, on both sides of a doorway, with a red line where it hurts.</summary>
    public static readonly Model Doorstep = new(() =>
    {
        // An even number, so that yellow and black still alternate where one metre follows
        // another.
        const int Stripes = 8;
        // Slant is half the length of a stripe, 0.0625. The outer edge of each stripe is shifted
        // by that much along Z, and so the last one reaches 0.5625 there.
        const float Near = 0.28f, Far = 0.62f, Slant = 0.5f / Stripes, Lift = 0.07f;
        var kit = new MeshKit(70);
        for (int i = 0; i < Stripes; i++)
        {
            // Without the cast, i / Stripes would divide whole numbers and give 0 for every
            // stripe. With it, i = 3 runs from -0.125 to 0.
            float from = (float)i / Stripes - 0.5f, to = from + 1f / Stripes;
            kit.Paint(i % 2 == 0 ? Mustard : Charcoal, 0);
            foreach (float side in (float[])[-1, 1])
            {
                Vector3 a = new(side * Near, Lift, from), b = new(side * Near, Lift, to), c = new(side * Far, Lift, to + Slant), d = new(side * Far, Lift, from + Slant);
                // Mirroring the corners to the other side turns their order round, so there they
                // are passed backwards to keep both faces looking the same way.
                if (side > 0) kit.Face(a, b, c, d);
                else kit.Face(d, c, b, a);
            }
        }
        return kit.Shine(Red * 0.9f).Box(new(0, Lift, 0), new(0.05f, 0.02f, 1));
    }, loose: true);

    /// <summary>
    /// Runs from Z 0 to Z 1, so that a scale along Z is its length in metres.
    /// </summary>
    public static readonly Model Beam =
        new(() => new MeshKit().Shine(Red * 1.4f).Tube(new(0, 0.95f, 0), new(0, 0.95f, 1), 0.035f, 0.035f, 4), loose: true);

    /// <summary>Half of a pair of jaws, hinged along Z.</summary>
    public static readonly Model Jaw = new(() =>
    {
        var kit = new MeshKit(65);
        // Six straight pieces join the steps 0 to 6, and a tooth stands in the middle of each, at
        // the half steps.
        for (int i = 0; i < 6; i++)
            kit.Paint(Rust).Tube(On(i), On(i + 1), 0.035f, 0.035f, 4).Paint(Steel)
                .Tube(On(i + 0.5f), On(i + 0.5f) + new Vector3(0, 0.16f, 0), 0.05f, 0, 4);
        return kit;

        // Half a circle with a radius of 0.5: step 0 is at Z 0.5, step 3 at X 0.5 and step 6 at Z
        // -0.5. Both ends lie on the Z axis, where the hinge is.
        static Vector3 On(float step) => new Vector3(MathF.Sin(step * MathF.PI / 6), 0, MathF.Cos(step * MathF.PI / 6)) * 0.5f;
    }, loose: true);

    /// <summary>
    /// Each pair given to Lathe is a height and then a radius: this button is 0.1 high and narrows
    /// from 0.17 to 0.16.
    /// </summary>
    public static readonly Model Trigger = new(() => new MeshKit().Paint(Mustard).Lathe(8, (0, 0.17f), (0.1f, 0.16f)), loose: true);

    /// <summary>Grey, so that a warning on the ground beside it stands out. Only its teeth are bright, and a cut in it shows how it turns.</summary>
    public static readonly Model Saw = new(() =>
    {
        const int Teeth = 12;
        // The underside and the upper face of the blade. The teeth are built from both, so they
        // stay as thick as the blade at their root when these change.
        const float Under = 0.4f, Top = 0.5f;
        var kit = new MeshKit(66).Paint(Mustard).Lathe(12, (0, 0.44f), (0.1f, 0.44f)).Paint(Charcoal).Lathe(12, (0.1f, 0.36f), (Under, 0.2f))
            .Paint(Iron * 0.8f, 0.02f).Lathe(24, (Under, 0.62f), (Top, 0.62f))
            .Paint(Iron * 0.55f, 0).Lathe(16, (Top, 0.34f), (Top + 0.012f, 0.33f))
            .Paint(Charcoal * 0.7f, 0).Lathe(8, (Top, 0.17f), (Top + 0.13f, 0.12f));
        for (int i = 0; i < Teeth; i++)
            using (kit.At(default, new(0, i * 360f / Teeth, 0)))
            {
                // The root corners are about 0.6 from the axis, within the blade's radius of 0.62,
                // so the teeth grow out of it without a gap. The tip lies to the side of the
                // middle, which makes them lean.
                Vector3 back = new(-0.16f, Top, 0.58f), front = new(0.14f, Top, 0.58f), tip = new(0.16f, Top - 0.03f, 0.82f), down = new(0, Under - Top, 0);
                // Four triangles close each tooth: upper face, underside and the two flanks, all
                // meeting in the tip.
                kit.Paint(Steel * 0.9f, 0).Blade(back, front, tip).Paint(Iron * 0.5f, 0).Blade(back + down, front + down, tip)
                    .Blade(back, back + down, tip).Blade(front, front + down, tip);
                // True for 0, 4 and 8, which puts three dark cuts 120 degrees apart.
                if (i % 4 == 0) kit.Paint(Charcoal * 0.7f, 0).Box(new(0, Top, 0.48f), new(0.06f, 0.02f, 0.2f));
            }
        return kit;
    }, loose: true);

    /// <summary>One metre along +Z.</summary>
    public static readonly Model Rail = new(() => new MeshKit().Paint(Charcoal).Box(new(0, 0.04f, 0.5f), new(0.16f, 0.08f, 1)), loose: true),
        Pipe = new(() => new MeshKit().Paint(Teal * 0.9f).Tube(new(0, 0.3f, 0), new(0, 0.3f, 1), 0.16f, 0.16f, 8), loose: true);

    public static readonly Model Valve = new(() => new MeshKit().Paint(Iron).Lathe(8, (0, 0.22f), (0.5f, 0.2f), (0.52f, 0.12f), (0.66f, 0.12f))
        .Paint(Red).Lathe(8, (0.66f, 0.24f), (0.71f, 0.24f)));

    /// <summary>A burst drum in its own puddle.</summary>
    public static readonly Model Drum = new(() => new MeshKit(67).Paint(Mustard).Tube(new(-0.4f, 0.3f, 0), new(0.45f, 0.3f, 0.1f), 0.3f, 0.3f, 9)
        .Paint(Charcoal).Tube(new(-0.08f, 0.3f, 0.04f), new(0.12f, 0.3f, 0.06f), 0.31f, 0.31f, 9)
        .Occlude().Pool(new(0.8f, 0.02f, 0.1f), new(1.5f, 0.1f, 1.2f), Slime, 0.4f));

    /// <summary>A puddle one metre in radius with a cable in it. Its rim shines as far as it hurts.</summary>
    public static readonly Model LivePuddle = new(() => new MeshKit(68).Pool(new(0, 0.02f, 0), new(1.95f, 0.06f, 1.95f), Deep, 0.25f)
        .Shine(Neon, 0.8f).Lathe(32, (0.02f, 0.97f), (0.06f, 0.99f), (0.02f, 1.01f))
        .Paint(Deep * 0.5f, 0).Lathe(32, (0, 0.97f), (0.035f, 0.97f))
        .Paint(Tyre).Tube(new(-1.2f, 0.06f, 0.6f), new(-0.5f, 0.1f, 0.1f), 0.03f, 0.03f, 4)
            .Tube(new(-0.5f, 0.1f, 0.1f), new(0, 0.14f, 0), 0.03f, 0.03f, 4)
        .Shine(Neon).Blob(new(0.03f, 0.14f, 0), new(0.09f), 0, 0), loose: true);

    /// <summary>Two metres of them, leaning towards +Z. Their points are pale enough for a night with rain, and red below for brown ground.</summary>
    public static readonly Model Stakes = new(() =>
    {
        var kit = new MeshKit(69).Paint(Plank).Tube(new(-1, 0.15f, 0), new(1, 0.15f, 0), 0.09f, 0.09f);
        for (int i = 0; i < 7; i++)
        {
            // The stakes stand 0.3 apart from X -0.9 to 0.9. Even ones lean forward by 0.5 and odd
            // ones by 0.25 over the same height, which gives two rows of points.
            Vector3 foot = new(i * 0.3f - 0.9f, 0, -0.2f), shaved = foot + new Vector3(kit.Dice(-0.06f, 0.06f), 0.5f, i % 2 == 0 ? 0.5f : 0.25f);
            // The red band covers the upper 32 percent of the shaft. It is wider than the wood,
            // 0.084 against 0.075, because otherwise the wood would hide it.
            kit.Paint(Plank).Tube(foot, shaved, 0.075f, 0.07f, 5).Shine(Red, 0.3f).Tube(Vector3.Lerp(foot, shaved, 0.68f), shaved, 0.084f, 0.084f, 5)
                .Shine(Heartwood * 1.1f, 0.4f).Tube(shaved, shaved + (shaved - foot) * 0.6f, 0.085f, 0, 5);
        }
        return kit.Occlude();
    });

    public static readonly Model SporeLeaves = new(() =>
    {
        var kit = new MeshKit(70);
        // Nine leaves at 40 degrees close the circle. Each is two triangles on a shared edge, one
        // out to the tip and one in to the middle; the second names that edge the other way round,
        // so that both face the same side.
        for (int i = 0; i < 9; i++)
            using (kit.At(default, new(0, i * 40, 0)))
                kit.Paint(i % 2 == 0 ? Bruise * 1.3f : LeafDark, 0.1f).Blade(new(-0.26f, 0.3f, 0.5f), new(0.26f, 0.3f, 0.5f), new(0, 0.12f, 1.15f))
                    .Blade(new(0.26f, 0.3f, 0.5f), new(-0.26f, 0.3f, 0.5f), default);
        return kit;
    }, loose: true);

    public static readonly Model SporeBulb = new(() =>
    {
        var kit = new MeshKit(71).Paint(Pink, 0.08f).Lathe(9, (0, 0.2f), (0.35f, 0.5f), (0.75f, 0.46f), (1.1f, 0.17f), (1.3f, 0.28f))
            .Shine(Slime, 0.6f).Lathe(9, (1.29f, 0.2f), (1.32f, 0.18f));
        // The spots climb in threes, at heights of 0.45, 0.62 and 0.79, and move inwards from 0.47
        // to 0.41 as the bulb narrows, so that they stay in its skin.
        for (int i = 0; i < 9; i++)
            kit.Shine(Violet, 0.6f).Blob(Vector3.Transform(new(0, 0.45f + i % 3 * 0.17f, 0.47f - i % 3 * 0.03f), Euler.Of(i * 40)), new(0.15f), 0, 0);
        return kit;
    }, loose: true);

    public static readonly Model Amplifier = new(() => Cabinet(whole: true), loose: true),
        BrokenAmplifier = new(() => Cabinet(whole: false), loose: true);

    private static MeshKit Cabinet(bool whole)
    {
        // The dark mark lies at Z 0.305, just before the front of the box at 0.3, so that the two
        // surfaces don't coincide.
        var kit = new MeshKit(72).Paint(whole ? Paper : Ash * 1.5f).Box(new(0, 0.45f, 0), new(0.7f, 0.9f, 0.6f), 0.05f, whole ? 1 : 0.85f)
            .Paint(Charcoal).Mark(new(0, 0.5f, 0.305f), 0.5f, 0.5f);
        if (whole) kit.Shine(Slime).Box(new(0.2f, 0.92f, 0.15f), new(0.1f));
        // The same horn is built either upright on top of the box or tipped over beside its foot.
        // The placing holds for this one statement and ends before Occlude.
        using (whole ? kit.At(new(0, 0.9f, 0)) : kit.At(new(0.3f, 0.25f, 0.3f), new(70, 40, 0)))
            kit.Paint(Steel).Tube(default, new(0, 0.7f, 0), 0.04f, 0.03f).Paint(Red).Tube(new(0, 0.7f, -0.15f), new(0, 0.78f, 0.4f), 0.06f, 0.3f, 8);
        return kit.Occlude();
    }

    /// <summary>Something spilt: dark at its rim, and with light lying on it.</summary>
    private static MeshKit Pool(this MeshKit kit, Vector3 centre, Vector3 size, Vector3 colour, float glow) => kit
        .Paint(colour * 0.5f, 0).Blob(centre, size, 0.2f)
        .Shine(colour, glow).Blob(centre + new Vector3(0.02f, 0.012f, -0.03f), size * new Vector3(0.86f, 1, 0.86f), 0.2f)
        .Shine(Vector3.Lerp(colour, Neon, 0.4f), glow).Blob(centre + size * new Vector3(-0.12f, 0.25f, 0.14f), size * new Vector3(0.4f, 1, 0.2f), 0.3f)
        .Shine(Vector3.Lerp(colour, Neon, 0.4f), glow).Blob(centre + size * new Vector3(0.2f, 0.25f, -0.2f), size * new Vector3(0.16f, 1, 0.1f), 0.3f);

    private static MeshKit Framed(MeshKit kit)
    {
        // Six pieces of 0.32 run from -1.02 to 0.90 along a side. They stop where the next side,
        // turned by 90 degrees, begins, so each corner is filled once and nothing overlaps.
        for (int side = 0; side < 4; side++)
        for (int i = 0; i < 6; i++)
            using (kit.At(default, new(0, side * 90, 0)))
                kit.Paint(i % 2 == 0 ? Mustard : Charcoal, 0).Box(new(i * 0.32f - 0.86f, 0.05f, 0.96f), new(0.32f, 0.1f, 0.12f));
        return kit;
    }

    private static MeshKit Grid(MeshKit kit, Action<MeshKit, Vector3> add)
    {
        // The remainder gives the column and the whole division the row, four of each, centred on
        // the middle: i = 6 lands on X 0.22, Z -0.22. The height is 0, and add raises it where
        // needed.
        for (int i = 0; i < 16; i++) add(kit, new(i % 4 * 0.44f - 0.66f, 0, i / 4 * 0.44f - 0.66f));
        return kit;
    }
}
