/*
 * Builds the meshes of small leftovers, from cables and bedding to stains and marks on the ground.
 * Repeat hands its callback a position and an index, Around turns the shapes of its callback about
 * the Y axis, and OnGround lays flat what is drawn upright in X and Y. The callbacks and local
 * functions add to the one kit of their method, so the paint set last carries over into them.
 * Tripod leaves its upper part to a callback, which is how the telescope and the horn share their
 * legs.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Small things that tell who has camped, worked or measured somewhere.</summary>
public static class Traces
{
    /// <summary>Two metres along X, ending where the next begins.</summary>
    public static MeshKit Cable(Vector3 colour)
    {
        var kit = new MeshKit(950).Paint(colour, 0.03f);
        for (int i = 0; i < 5; i++) kit.Rod(At(i), At(i + 1), 0.04f, 3);
        return kit;

        // One full sine wave over six points. Both ends, at x = -1.05 and 1.05, have the same
        // height and z = 0, so pieces set two metres apart overlap by 0.1 and join without a kink.
        static Vector3 At(int i) => new(i * 0.42f - 1.05f, 0.09f, 0.13f * MathF.Sin(i * MathF.Tau / 5));
    }

    public static MeshKit Duckboards()
    {
        var kit = new MeshKit(951);
        // Boards 0.27 wide at a pitch of 0.33 leave gaps of 0.06. Each is shifted, turned and
        // weathered a little on its own.
        return kit.Repeat(6, 0.33f, (x, _) =>
        {
            using (kit.At(new(x, 0, kit.Dice(-0.06f, 0.06f)), new(0, kit.Dice(-5, 5), 0)))
                kit.Paint(Vector3.Lerp(PlankDark, Weathered, kit.Dice(0, 0.7f))).Cuboid(0, 0, 0, 0.27f, 0.06f, 1.1f);
        }).Stand();
    }

    /// <summary>A pole and four metres of line along X, hung with lit bulbs or with flags.</summary>
    public static MeshKit Festoon(bool isLit, params Vector3[] colours)
    {
        // Colours are taken in turn by remainder, so at least one must be given: an empty array
        // would divide by zero.
        var kit = new MeshKit(952).Paint(PlankDark).Column(-2, 0, 0, 2.7f, 0.05f, 4).Column(2, 0, 0, 2.7f, 0.05f, 4);
        for (int i = 0; i < 7; i++)
        {
            // Bulbs hang from the middle of a span. A flag has both ends of the span as its upper
            // corners, and its tip hangs 0.48 below and a little forward.
            Vector3 from = At(i), to = At(i + 1), middle = (from + to) / 2;
            kit.Paint(Charcoal).Rod(from, to, 0.022f, 3);
            if (isLit) kit.Shine(colours[i % colours.Length]).Tube(middle, middle - new Vector3(0, 0.2f, 0), 0.05f, 0.1f, 5);
            else kit.Paint(colours[i % colours.Length]).Blade(from, to, middle - new Vector3(0, 0.48f, -0.1f));
        }
        return kit;

        // Runs from pole to pole, x = -2 to 2, over seven spans. The sine is zero at both ends,
        // which keeps the line at 2.65 there; at points 3 and 4 it hangs lowest, near 2.21.
        static Vector3 At(int i) => new(i * 4 / 7f - 2, 2.65f - 0.45f * MathF.Sin(i * MathF.PI / 7), 0);
    }

    public static MeshKit Bedroll(Vector3 colour) => new MeshKit(953).Paint(Sacking * 0.8f).Cuboid(0, 0, 0, 0.95f, 0.04f, 2)
        .Paint(colour).Cuboid(0, 0.04f, 0.25f, 0.8f, 0.12f, 1.35f, 0.05f).Paint(colour * 1.25f).Cuboid(0, 0.06f, -0.38f, 0.82f, 0.12f, 0.2f, 0.04f)
        .Paint(Linen).Cuboid(0, 0.04f, -0.72f, 0.55f, 0.14f, 0.34f, 0.06f).Stand();

    public static MeshKit Ladder(float height)
    {
        var kit = new MeshKit(954).Paint(Plank, 0.1f);
        using (kit.At(new(0, 0, 0.4f), new(-12, 0, 0)))
        {
            kit.Column(-0.3f, 0, 0, height, 0.05f, 4).Column(0.3f, 0, 0, height, 0.05f, 4);
            // The rungs stop short of the top: a height of 2 gives five, at 0.35, 0.75, 1.15, 1.55
            // and 1.95, and one of 0.35 or less gives none.
            for (float y = 0.35f; y < height; y += 0.4f) kit.Rod(new(-0.3f, y, 0), new(0.3f, y, 0), 0.035f, 3);
        }
        return kit;
    }

    /// <summary>A rail of pegs on two posts, with coats on all but one, and hats on two. Whose coats they are also says which peg is free, and how they hang.</summary>
    public static MeshKit Pegs(Vector3 coat, Vector3 hat)
    {
        // Turns the two colours into a peg number, so the same owner finds the same peg free each
        // time. If coat and hat add up to (1, 1, 1), the product is 171, times 3 is 513, and the
        // remainder by 4 is 1.
        int own = (int)(Vector3.Dot(coat + hat, new(31, 57, 83)) * 3) % 4;
        // The free peg also enters the kit's seed, so the lengths and tilts drawn below vary with
        // the owner.
        var kit = new MeshKit(955 + own).Paint(PlankDark).Column(-1.1f, 0, 0, 1.8f, 0.06f, 4).Column(1.1f, 0, 0, 1.8f, 0.06f, 4)
            .Cuboid(0, 1.55f, 0, 2.3f, 0.14f, 0.08f);
        return kit.Repeat(4, 0.52f, (x, i) =>
        {
            if (i == own) return;
            float hem = kit.Dice(0.4f, 0.85f);
            kit.Paint(coat, 0.1f).Loft(5, new(hem, kit.Dice(0.36f, 0.48f), 0.22f, X: x + kit.Dice(-0.04f, 0.04f), Z: 0.14f), new(1.4f, 0.4f, 0.2f, X: x, Z: 0.12f),
                new(1.55f, 0.1f, 0.1f, X: x));
            // Besides the free peg, the one two places on goes without a hat. With own = 1, coats
            // hang on 0, 2 and 3, and hats on 0 and 2.
            if (i == (own + 2) % 4) return;
            using (kit.At(new(x, 1.68f, 0.1f), new(25, 0, kit.Dice(-14, 14)))) kit.Paint(hat).Lathe(6, (0, 0.22f), (0.04f, 0.17f), (0.18f, 0.1f));
        });
    }

    /// <summary>Three legs, and on them whatever is built at the origin.</summary>
    public static MeshKit Tripod(Vector3 legs, Action<MeshKit> head)
    {
        var kit = new MeshKit(956).Paint(legs);
        kit.Around(3, _ => kit.Rod(new(0, 0, 0.5f), new(0, 1.3f, 0), 0.035f, 3));
        // The head is built with its origin at the top of the legs, 1.3 up, and in the legs' paint
        // until it sets its own. It must add to the kit it is given, since that is the one
        // returned.
        using (kit.At(new(0, 1.3f, 0))) head(kit);
        return kit;
    }

    public static MeshKit Telescope() => Tripod(Mustard, kit => kit.Paint(Linen).Tube(new(0, 0.02f, -0.4f), new(0, 0.26f, 0.5f), 0.08f, 0.13f)
        .Paint(Charcoal).Rod(new(0, 0.25f, 0.46f), new(0, 0.29f, 0.6f), 0.15f, 6).Cuboid(0, -0.06f, 0, 0.2f, 0.16f, 0.2f));

    /// <summary>A horn that listens.</summary>
    public static MeshKit Horn() => Tripod(Steel, kit => kit.Paint(Brass).Tube(new(0, 0.1f, -0.3f), new(0, 0.25f, 0.3f), 0.05f, 0.16f, 8)
        .Tube(new(0, 0.25f, 0.3f), new(0, 0.33f, 0.62f), 0.16f, 0.48f, 8).Paint(Charcoal).Rod(new(0, 0.33f, 0.62f), new(0, 0.333f, 0.632f), 0.38f, 8)
        .Paint(Linen).Cuboid(0, -0.1f, -0.25f, 0.3f, 0.28f, 0.3f));

    /// <summary>A shovel in a heap of what it has loosened, and a broken pick, so that nobody wants to take it along.</summary>
    public static MeshKit DownedTools() => new MeshKit(957).Paint(Stone * 0.8f, 0.1f).Blob(new(0, 0.05f, 0), new(1.2f, 0.55f, 0.9f), 0.2f, 0)
        .Paint(Heartwood).Rod(new(0.2f, 0.3f, 0), new(0.5f, 1.4f, -0.1f), 0.035f).Rod(new(-0.6f, 0.02f, 0.6f), new(-0.25f, 0.85f, 0), 0.035f)
        .Tube(new(-0.25f, 0.85f, 0), new(-0.19f, 0.99f, -0.06f), 0.035f, 0.004f, 4)
        .Paint(Steel).Cuboid(0.2f, 0.15f, 0, 0.28f, 0.36f, 0.04f).Tube(new(-0.72f, 0.06f, 0.02f), new(-1.1f, 0.03f, 0.22f), 0.065f, 0.01f, 4)
        .Tube(new(0.12f, 0.06f, 0.74f), new(0.5f, 0.03f, 0.62f), 0.065f, 0.01f, 4);

    public static MeshKit Books(int seed)
    {
        var kit = new MeshKit(seed + 958);
        // The index into this array wraps at a literal 5, which has to follow its length. It also
        // needs a seed of zero or more, as a negative remainder is no valid index.
        Vector3[] covers = [Red * 0.8f, Teal, Mustard, Navy, Leather];
        return kit.Around(3, pile =>
        {
            // The three piles hold 5, 3 and 1 books. The step of 0.11 leaves 0.01 of air above
            // each cover 0.1 thick, and the paper strip lies 0.002 in front of it.
            for (int i = 0; i < 5 - pile * 2; i++)
                using (kit.At(new(0, i * 0.11f, 0.3f), new(0, kit.Dice(-25, 25), 0)))
                    kit.Paint(covers[(i + pile + seed) % 5]).Cuboid(0, 0, 0, 0.42f, 0.1f, 0.3f)
                        .Paint(Paper).Mark(new(0, 0.05f, 0.152f), 0.38f, 0.06f);
        }).Stand();
    }

    /// <summary>Pots, pans and a tin mug, left to dry.</summary>
    public static MeshKit Pots()
    {
        var kit = new MeshKit(961);
        return kit.Around(4, i =>
        {
            // Widths fall from 0.26 to 0.11 in steps of 0.05. The second is a pan only 0.08 high;
            // the others are 1.3 times as high as their radius, 0.338 for the first.
            float wide = 0.26f - i * 0.05f, high = i == 1 ? 0.08f : wide * 1.3f;
            kit.Paint(i switch { 0 => Copper, 2 => Red, _ => Tin }).Column(0, 0, 0.36f, high, wide, 7)
                .Paint(Charcoal).Column(0, high, 0.36f, 0.005f, wide * 0.8f, 7);
        }).Stand();
    }

    /// <summary>A cloth on a cross, with the cult's clock on it.</summary>
    public static MeshKit CultBanner()
    {
        var kit = new MeshKit(962).Paint(BarkDark).Column(0, 0, 0, 2.9f, 0.05f, 4).Rod(new(-0.6f, 2.7f, 0.05f), new(0.6f, 2.7f, 0.05f), 0.04f)
            .Paint(Mustard * 0.9f).Cuboid(0, 1.15f, 0.1f, 1, 1.55f, 0.03f);
        // Three points 0.334 wide at a pitch of 0.333 close the cloth's lower edge. They come
        // before the clock's paper so that they keep the cloth's colour.
        return kit.Repeat(3, 0.333f, (x, _) => kit.Blade(new(x - 0.167f, 1.15f, 0.1f), new(x + 0.167f, 1.15f, 0.1f), new(x, 0.8f, 0.12f)))
            .Paint(Paper).Rod(new(0, 2.05f, 0.11f), new(0, 2.05f, 0.13f), 0.36f, 10)
            .Paint(Charcoal).Mark(new(0, 2.17f, 0.14f), 0.06f, 0.3f).Mark(new(0.1f, 2.05f, 0.14f), 0.24f, 0.06f);
    }

    /// <summary>A stretch of painted line, two metres along X.</summary>
    public static MeshKit Line(Vector3 colour, float width, float length = 2.1f)
    {
        // The default length of 2.1 lets lines laid every two metres overlap by 0.1.
        var kit = new MeshKit(963).Paint(colour, 0.05f);
        return kit.OnGround(() => kit.Mark(default, length, width), 0.07f);
    }

    /// <summary>Lighter setts in the paving of a square: two rings, and spokes between them.</summary>
    public static MeshKit Inlay(Vector3 colour, float inner, float outer, int spokes, float width = 0.3f)
    {
        var kit = new MeshKit(966).Paint(colour, 0.05f);
        foreach (float radius in (float[])[inner, outer])
        {
            // Rounding down makes the pieces at least 0.9 long before 0.06 is taken off for the
            // joint. A radius of 3 gives 18.85 / 0.9, so 20 pieces of 0.88.
            int pieces = (int)(radius * MathF.Tau / 0.9f);
            float length = radius * MathF.Tau / pieces - 0.06f;
            kit.Around(pieces, _ => kit.OnGround(() => kit.Mark(new(0, radius, 0), length, width), 0.04f));
        }
        // As many setts as fit at 0.7 or more. From 2 to 5 that is 4, spaced 0.75 and 0.65 long,
        // the first centred at 2.375. Rings closer than 0.7 get no spokes.
        int setts = (int)((outer - inner) / 0.7f);
        return kit.Around(spokes, _ => kit.OnGround(() =>
        {
            for (int sett = 0; sett < setts; sett++)
                kit.Mark(new(0, float.Lerp(inner, outer, (sett + 0.5f) / setts), 0), width, (outer - inner) / setts - 0.1f);
        }, 0.04f));
    }

    /// <summary>Paint that somebody has spilt, with a little of the sky in it.</summary>
    public static MeshKit SpiltPaint(int seed, Vector3 paint)
    {
        var kit = new MeshKit(970 + seed);
        // Drawn once and used by both rims, so that the darker edge follows the outline of the
        // pool. It must be filled before Rim is first called.
        float[] reach = [.. Enumerable.Range(0, 13).Select(_ => kit.Dice(0.66f, 1.2f))];
        // The wider rim lies 0.005 lower, so that only its border shows from under the pool.
        Rim(1.14f, 0.025f, paint * 0.86f);
        Rim(1, 0.03f, paint);
        return kit.Paint(paint * 1.35f, 0).OnGround(() => kit.Mark(new(0.25f, 0.3f, 0), 0.7f, 0.06f).Mark(new(-0.1f, 0.12f, 0), 0.35f, 0.04f), 0.035f);

        void Rim(float size, float height, Vector3 colour)
        {
            kit.Paint(colour, 0);
            for (int i = 0; i < reach.Length; i++) kit.Face(new(0, height, 0), Point(i, size, height), Point(i + 1, size, height));
        }

        Vector3 Point(int i, float size, float height)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / reach.Length);
            // The index wraps, so point 13 falls on point 0 and closes the outline. The factors
            // 1.3 and 0.85 stretch it along X.
            return new(sine * reach[i % reach.Length] * size * 1.3f, height, cosine * reach[i % reach.Length] * size * 0.85f);
        }
    }

    /// <summary>
    /// Where something has gone off: dabs of soot that lie closer and darker towards the middle, so that it ends nowhere in a line. Its radius is 1.
    /// </summary>
    public static MeshKit Scorch()
    {
        var kit = new MeshKit(61);
        return kit.OnGround(() =>
        {
            // Each layer reaches less far than the one before, is darker and lies higher, so the
            // middle covers the outside. Lift is along Z here, which OnGround turns upwards.
            Dabs(Rgb(0x534D42), 0, 70, 0.98f, 0.025f, 0.07f);
            Dabs(Rgb(0x4B463E), 0.001f, 90, 0.78f, 0.035f, 0.17f);
            Dabs(Rgb(0x3C3936), 0.002f, 50, 0.52f, 0.025f, 0.14f);
            Dabs(Rgb(0x2F2D2D), 0.004f, 26, 0.3f, 0.02f, 0.11f);
        }, 0.018f);

        void Dabs(Vector3 colour, float lift, int count, float reach, float smallest, float largest)
        {
            const float Golden = 2.4f; // radians from one to the next, by which they lie evenly
            kit.Paint(colour, 0);
            for (int i = 0; i < count; i++)
            {
                // The square root gives equal areas an equal share of dabs; without it they would
                // crowd in the middle. Of 70, the first lies at 0.08 of the reach and the last at
                // almost 1.
                float away = MathF.Sqrt((i + 0.5f) / count);
                Dab(new Vector3(MathF.Cos(i * Golden), MathF.Sin(i * Golden), 0) * (away * reach * kit.Dice(0.85f, 1.08f)) + Vector3.UnitZ * lift,
                    float.Lerp(largest, smallest, away) * kit.Dice(0.8f, 1.2f));
            }
        }

        void Dab(Vector3 middle, float radius)
        {
            const int Corners = 8;
            // The uneven corners are drawn first and kept, because neighbouring triangles share
            // them; drawn afresh for each triangle, they would leave cracks.
            var rim = new Vector3[Corners];
            for (int i = 0; i < Corners; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * i / Corners);
                rim[i] = middle + new Vector3(cosine, sine, 0) * (radius * kit.Dice(0.8f, 1.2f));
            }
            for (int i = 0; i < Corners; i++) kit.Face(middle, rim[i], rim[(i + 1) % Corners]);
        }
    }

    /// <summary>Something spilt, a metre across.</summary>
    public static MeshKit Stain(int seed, Vector3 colour, float glow = 0)
    {
        var kit = new MeshKit(seed + 964).Shine(colour, glow);
        // Three broad patches overlap round the middle, and two drops of 0.09 lie 0.6 to 0.9 out.
        // Each is 0.002 higher than the last, so that no two tops share a plane and flicker.
        return kit.Around(5, i => kit.Column(0, 0.06f, i < 3 ? 0.2f : kit.Dice(0.6f, 0.9f), 0.004f + i * 0.002f,
            i < 3 ? kit.Dice(0.25f, 0.45f) : 0.09f, 7))
            .Stand();
    }

    public static MeshKit Pail(Vector3 colour, bool isTipped)
    {
        var kit = new MeshKit(970);
        // A tipped pail is turned by 84 degrees and raised by 0.2, about its own radius, or half
        // of it would sink into the ground.
        using (kit.At(new(0, isTipped ? 0.2f : 0, 0), new(isTipped ? 84 : 0, 0, 0)))
            return kit.Paint(colour).Lathe(7, (0, 0.16f), (0.4f, 0.23f)).Paint(Charcoal).Column(0, 0.4f, 0, 0.005f, 0.19f, 7);
    }
}
