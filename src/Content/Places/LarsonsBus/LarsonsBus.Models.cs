/*
 * Builds the meshes for the yard round Larson's bus: hoist, wheel, jack, batteries, gearbox parts,
 * oil, tyre marks, tarpaulin and solar roof. The fields wrap the builder methods as models, and
 * each builder returns a kit of its own with a fixed seed, so its dice fall the same way each
 * time. Flat things on the ground are layered by a few thousandths in height. Several shapes meet
 * only because their numbers agree, such as battery links and poles, or the tarpaulin and the pole
 * under it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class LarsonsBus
{
    /// <summary>
    /// Has to stay above the models: static fields are set in the order of the text, and the
    /// stencils read this colour at once. Further down they would get a zero vector, which is
    /// black.
    /// </summary>
    private static readonly Vector3 faded = Rgb(0xB49E60);

    private static readonly Model solarRoof = new(SolarRoof, tall: true), tarpaulin = new(Tarpaulin, loose: true),
        busPanes = new(() => Traffic.LitPanes(decks: 2)),
        pole = Stock.Low(() => new MeshKit(2345).Paint(PlankDark).Column(0, 0, 0, 2.2f, 0.05f, 5), 0.12f, 2, 0.12f),
        hoist = Stock.Low(Hoist, 2, 2, 1.3f), wheel = Stock.Low(Wheel, 1.1f, 0.35f, 1.1f), jack = Stock.Low(Jack, 0.5f, 0.4f, 0.9f),
        batteries = Stock.Low(Batteries, 1.7f, 0.45f, 0.5f), partsOnSheet = new(PartsOnSheet), turningCircle = new(TurningCircle),
        bayLine = new(() => Traces.Line(faded, 0.16f)), busOnly = Lettering.Stencil("BUS STOP", 0.95f, faded),
        nextBus = Lettering.Stencil("QUEUE", 0.5f, faded);

    /// <summary>
    /// The variant's number goes into the seed, so each pool has an outline and drops of its own.
    /// </summary>
    private static readonly Model[] oil = Stock.Variants(3, i => new(() => Oil(i)));

    /// <summary>The engine of the upper deck's fan, or so Larson says. It has hung there since the last bus.</summary>
    private static MeshKit Hoist()
    {
        var kit = new MeshKit(2347).Paint(Mustard, 0.06f);
        // Both draws the trestle on either side. Its legs stand 1.2 apart on the ground and meet
        // at height 2, under the beam.
        kit.Both(() => kit.Rod(new(0.9f, 0, -0.6f), new(0.9f, 2, 0), 0.05f).Rod(new(0.9f, 0, 0.6f), new(0.9f, 2, 0), 0.05f)
            .Rod(new(0.9f, 0.5f, -0.45f), new(0.9f, 0.5f, 0.45f), 0.03f));
        kit.Cuboid(0, 1.94f, 0, 2.1f, 0.14f, 0.12f).Paint(Iron).Rod(new(0, 1.94f, 0), new(0, 1.25f, 0), 0.03f);
        // The block starts at 0.62 and is 0.42 high, so the teal part sits on it at 1.04. Shift
        // one and the rest of the engine has to follow.
        return kit.Paint(Steel * 0.85f, 0.06f).Cuboid(0, 0.62f, 0, 0.9f, 0.42f, 0.46f, 0.05f)
            .Paint(Teal).Cuboid(0, 1.04f, 0, 0.8f, 0.16f, 0.3f, 0.03f)
            .Paint(Rust).Repeat(4, 0.2f, (x, _) => kit.Rod(new(x, 0.95f, 0.2f), new(x, 0.75f, 0.36f), 0.05f))
            .Paint(Charcoal).Rod(new(0.45f, 0.82f, 0), new(0.54f, 0.82f, 0), 0.19f, 9)
            .Rod(new(0.45f, 1.05f, 0.1f), new(0.54f, 1.05f, 0.1f), 0.09f, 7)
            .Occlude(0.4f, 0.3f);
    }

    private static MeshKit Wheel() => new MeshKit(2348).Paint(Tyre * 1.25f, 0.08f).Lathe(12, (0, 0.46f), (0.14f, 0.54f), (0.28f, 0.46f))
        .Paint(Steel).Column(0, 0.2f, 0, 0.1f, 0.3f, 10).Paint(Charcoal).Column(0, 0.3f, 0, 0.01f, 0.1f, 8);

    private static MeshKit Jack() => new MeshKit(2349).Paint(Red, 0.05f).Cuboid(0, 0.06f, 0, 0.36f, 0.12f, 0.7f)
        .Rod(new(0, 0.15f, 0.25f), new(0, 0.36f, -0.15f), 0.07f)
        .Paint(Iron).Column(0, 0.34f, -0.16f, 0.07f, 0.11f, 8).Rod(new(0, 0.2f, 0.3f), new(0.1f, 0.75f, 1), 0.025f);

    private static MeshKit Batteries()
    {
        var kit = new MeshKit(2350).Paint(PlankDark).Cuboid(0, 0, 0, 1.7f, 0.08f, 0.46f);
        return kit.Repeat(4, 0.4f, (x, i) =>
        {
            // The label lies at z = 0.143, just in front of the case, which ends at 0.14; level
            // with it, the two would flicker.
            kit.Paint(i == 2 ? Teal : Charcoal * 1.2f).Cuboid(x, 0.08f, 0, 0.34f, 0.26f, 0.28f, 0.02f)
                .Paint(Mustard).Mark(new(x, 0.2f, 0.143f), 0.2f, 0.1f)
                .Paint(Red).Column(x - 0.1f, 0.34f, 0, 0.06f, 0.035f, 5).Paint(Steel).Column(x + 0.1f, 0.34f, 0, 0.06f, 0.035f, 5);
            // Links the steel pole of one battery to the red pole of the next: with a spacing of
            // 0.4 the next red pole is at x + 0.4 - 0.1, which is x + 0.3. Four batteries need
            // three links, so the last gets none.
            if (i < 3) kit.Paint(Orange).Rod(new(x + 0.1f, 0.39f, 0), new(x + 0.3f, 0.39f, 0), 0.018f, 3);
        });
    }

    /// <summary>A gearbox in the order in which it came apart. The last outline is empty.</summary>
    private static MeshKit PartsOnSheet()
    {
        // The pale sheet is 0.2 smaller each way and 0.005 higher than the dark one, which leaves
        // a border 0.1 wide.
        var kit = new MeshKit(2351).Paint(Slate * 0.9f, 0.03f).Cuboid(0, 0.02f, 0, 2.3f, 0.025f, 1.5f)
            .Paint(Linen * 0.9f).Cuboid(0, 0.02f, 0, 2.1f, 0.03f, 1.3f);
        kit.Repeat(5, 0.4f, (x, i) =>
        {
            // The parts shrink along the row: with the 0.03 added below, 0.19 for the first and
            // 0.13 for the fourth.
            float wide = 0.16f - i * 0.02f;
            // The fifth place gets four red strokes, each 0.2 long, that close into a square.
            if (i == 4) kit.Paint(Red).OnGround(() => kit.Mark(new(x, -0.35f, 0), 0.2f, 0.03f).Mark(new(x, -0.15f, 0), 0.2f, 0.03f)
                .Mark(new(x - 0.1f, -0.25f, 0), 0.03f, 0.2f).Mark(new(x + 0.1f, -0.25f, 0), 0.03f, 0.2f), 0.06f);
            else kit.Paint(i % 2 == 0 ? Brass : Steel).Column(x, 0.05f, 0.32f, 0.07f, wide + 0.03f, 9)
                .Paint(Charcoal).Column(x, 0.12f, 0.32f, 0.01f, 0.05f, 6);
        });
        kit.Paint(Iron).Rod(new(-0.9f, 0.12f, -0.05f), new(0.5f, 0.12f, -0.05f), 0.045f, 5);
        kit.Paint(Steel * 0.9f).Repeat(4, 0.32f, (x, _) => kit.Rod(new(x - 0.27f, 0.12f, -0.05f), new(x - 0.17f, 0.12f, -0.05f), 0.12f, 7));
        // Six bars, each 0.035 shorter than the one before, from 0.36 down to 0.185. The first and
        // the fourth are red.
        for (int i = 0; i < 6; i++) kit.Paint(i % 3 == 0 ? Red : Iron).Cuboid(-0.85f + i * 0.2f, 0.05f, -0.45f, 0.05f, 0.03f, 0.36f - i * 0.035f);
        return kit;
    }

    /// <summary>A dark pool with a thin rim that has soaked in, and drops around it.</summary>
    private static MeshKit Oil(int seed)
    {
        var kit = new MeshKit(2352 + seed);
        // Rolled once and kept in an array, because all the pools read it. The three large ones
        // therefore share one outline at different sizes and lie neatly inside each other.
        float[] reach = [.. Enumerable.Range(0, 15).Select(_ => kit.Dice(0.72f, 1.15f))];
        // Each smaller pool lies 0.006 above the last, so the darker colour covers the lighter and
        // the faces don't fight for the same height.
        Pool(new(0, 0.018f, 0), 0.95f, Rgb(0x74726F));
        Pool(new(0, 0.024f, 0), 0.7f, Rgb(0x55545A));
        Pool(new(0.08f, 0.03f, 0.05f), 0.38f, Rgb(0x3F4048));
        for (int i = 0; i < 6; i++)
        {
            // Steps of 1.3 radians spread six drops over little more than a full turn: the last
            // comes at 6.5, just past the first.
            var (sine, cosine) = MathF.SinCos(i * 1.3f + seed);
            Pool(new Vector3(sine, 0, cosine) * kit.Dice(1, 1.5f) + new Vector3(0, 0.024f, 0), kit.Dice(0.05f, 0.13f), Rgb(0x5C5B5F));
        }
        return kit;

        void Pool(Vector3 middle, float size, Vector3 colour)
        {
            kit.Paint(colour, 0);
            // A fan of triangles round the middle. The last one asks for Rim(15), which the
            // remainder brings back to reach[0], so the outline closes.
            for (int i = 0; i < reach.Length; i++) kit.Face(middle, Rim(i), Rim(i + 1));

            Vector3 Rim(int i)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / reach.Length);
                // Flattened to 0.8 along Z, so that even an even outline would not be a circle.
                return middle + new Vector3(sine, 0, cosine * 0.8f) * reach[i % reach.Length] * size;
            }
        }
    }

    /// <summary>Where everything that comes here turns round: in by the road, past the bus, and out by the road.</summary>
    private static MeshKit TurningCircle()
    {
        const float Step = 0.24f;
        var kit = new MeshKit(2356);
        // Two curves, each with its start, two handles and its end. The first ends where the
        // second starts, and the handles on either side of that point lie nearly in line with it,
        // so the track turns without a kink.
        foreach (var (a, b, c, d) in new (Vector2, Vector2, Vector2, Vector2)[]
        {
            (new(15, -0.2f), new(3, 0.1f), new(-5.2f, -7), new(-4.6f, 0.6f)), (new(-4.6f, 0.6f), new(-4, 7), new(3, 0.3f), new(15, -0.1f)),
        })
        {
            // The curve is longer than the straight line between its ends, and 1.35 allows for
            // that: 19.6 * 1.35 / 0.24 gives 110 steps.
            int count = (int)(Vector2.Distance(a, d) * 1.35f / Step);
            for (int i = 0; i < count; i++)
            {
                // Each mark fills 0.8 of its step, which leaves the gaps of a tread. The last one
                // ends at 109.8 / 110, short of the end of the curve.
                Vector2 from = At(i / (float)count), to = At((i + 0.8f) / count), along = Vector2.Normalize(to - from);
                Vector2 aside = new(along.Y, -along.X);
                // Two wheels with two bands each. The bands are 0.16 apart and 0.14 wide, so a
                // line of 0.02 stays free between them.
                foreach (float side in (ReadOnlySpan<float>)[-0.88f, -0.72f, 0.72f, 0.88f])
                {
                    // Leaves out about one mark in seven, so the track looks worn.
                    if (kit.Dice(0, 1) < 0.14f) continue;
                    kit.Paint(Rgb(0x747274), 0.05f).Face(On(from, side - 0.07f), On(to, side - 0.07f), On(to, side + 0.07f), On(from, side + 0.07f));
                }

                Vector3 On(Vector2 at, float off) => new(at.X + aside.X * off, 0.035f, at.Y + aside.Y * off);
            }

            // The cubic Bézier curve: t = 0 gives a, t = 1 gives d, and b and c only pull at it.
            Vector2 At(float t) => a * (1 - t) * (1 - t) * (1 - t) + b * 3 * t * (1 - t) * (1 - t) + c * 3 * t * t * (1 - t) + d * t * t * t;
        }
        return kit;
    }

    /// <summary>Advertising from the side of the bus, which hangs through in the middle.</summary>
    private static MeshKit Tarpaulin()
    {
        const int Strips = 8;
        var kit = new MeshKit(2346);
        for (int i = 0; i < Strips; i++)
            for (int half = 0; half < 2; half++)
            {
                float z = (i - Strips / 2f) * 0.45f, next = z + 0.45f, x = half * 1.7f - 1.7f;
                kit.Paint(i % 2 == 0 ? Red : Linen, 0.03f).Face(At(x, z), At(x, next), At(x + 1.7f, next), At(x + 1.7f, z));
            }
        return kit;

        // At x = -1.7 and 1.7 the cloth hangs at 2.2, the height of the pole model. In the middle
        // it sags to 1.86, and at the ends, where z is 1.8, to about 2.14.
        static Vector3 At(float x, float z) => new(x, 2.2f - 0.34f * (1 - MathF.Abs(x) / 1.7f) * (1 - z * z / 4), z);
    }

    private static MeshKit SolarRoof()
    {
        var kit = new MeshKit(43);
        // The panels are 1.65 long and 1.85 apart, so 0.2 stays open between them. The third is
        // tilted by 8 instead of 16. Leaving the using block ends the tilt, so the beam and the
        // mast below stand straight.
        for (int panel = 0; panel < 4; panel++)
            using (kit.At(new(0, 0.35f, panel * 1.85f - 2.8f), new(0, 0, panel == 2 ? -8 : -16)))
            {
                kit.Paint(Steel).Box(default, new(2.3f, 0.07f, 1.65f));
                // Six cells in three columns and two rows. cell / 3 is whole-number division and
                // gives the row: cell 4 lies at x = 0, z = 0.39.
                for (int cell = 0; cell < 6; cell++)
                    kit.Paint(Navy, 0.12f).Box(new(cell % 3 * 0.74f - 0.74f, 0.04f, cell / 3 * 0.78f - 0.39f), new(0.68f, 0.04f, 0.72f));
            }
        return kit.Paint(Iron).Box(new(-0.6f, 0.2f, 0), new(0.1f, 0.45f, 7)).Tube(new(0.9f, 0, 3.7f), new(0.9f, 1.8f, 3.7f), 0.03f, 0.02f, 4);
    }
}
