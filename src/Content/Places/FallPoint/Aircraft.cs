/*
 * Builds the models of a broken airliner out of simple solids: body sections, cabin walls and
 * floors, seats, luggage, covered passengers, a wing, an engine and a slide. Each model is a
 * recipe that fills a seeded MeshKit, and those that come in several lengths or colours share a
 * helper such as Side, Carpet or Panel. Tail and Nose both start from Fuselage and carry on from
 * its end, so their numbers have to agree with its own. Cuboid counts its height from the
 * underside, whereas Box is given by its centre.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The pieces of the plane. Each lies along its Z, nose forwards.</summary>
internal static class Aircraft
{
    /// <summary>
    /// SeatRow sets three seats this far apart, and its footprint of 2.1 is three times this,
    /// written out by hand.
    /// </summary>
    public const float SeatWidth = 0.7f;

    /// <summary>
    /// The body's axis runs at a height of 1.3, so with this radius the belly is sunk 0.3 into the
    /// ground.
    /// </summary>
    private const float Radius = 1.6f;

    /// <summary>
    /// Panels reads these colours while the class is being initialised, so they must stay above it.
    /// </summary>
    private static readonly Vector3 hull = Rgb(0xDADFE0), livery = Rgb(0x2F6FA8), soot = Rgb(0x2A2A2E);

    /// <summary>
    /// From one cushion to the next the shade goes 0.9, 0.98, 1.06 and the side shift -0.05, 0,
    /// 0.05, so that the pile looks untidy without any dice.
    /// </summary>
    public static readonly Model Cushions = new(() =>
    {
        var kit = new MeshKit(2348);
        return kit.Repeat(3, 0.58f, (z, i) =>
            kit.Paint(livery * (0.9f + i * 0.08f), 0.03f).Cuboid(i * 0.05f - 0.05f, 0, z, 0.62f, 0.11f, 0.54f, 0.04f));
    }, shade: 1);

    /// <summary>They lead to the nearest exit, which has moved.</summary>
    public static readonly Model FloorLights = new(() =>
    {
        var kit = new MeshKit(2349);
        // The glowing pane starts at 0.05, which is the top of its iron base.
        foreach (float x in (float[])[-0.5f, 0.5f])
            kit.Paint(Iron).Cuboid(x, 0, 0, 0.34f, 0.05f, 0.14f).Shine(Slime, 0.5f).Cuboid(x, 0.05f, 0, 0.26f, 0.03f, 0.08f);
        return kit;
    }, loose: true);

    /// <summary>Out of the lockers: two that have burst open, and one that hasn't.</summary>
    public static readonly Model[] HandLuggage = Stock.Variants(3, i => new(() =>
    {
        Vector3 leather = i switch { 0 => Rgb(0xB0583C), 1 => Rgb(0xC09A48), _ => Rgb(0x4C8480) };
        var kit = new MeshKit(2360 + i).Paint(leather, 0.05f).Cuboid(0, 0, 0, 0.7f, 0.2f, 0.46f, 0.04f).Paint(soot)
            .Cuboid(0, 0.06f, 0.25f, 0.22f, 0.06f, 0.05f, 0.02f);
        // The third case leaves here with its body and handle only; clothes, papers and lid are
        // for the two before it.
        if (i == 2) return kit;
        // The last Paint is for the loose sheets in the loop below, which set no colour
        // themselves.
        kit.Paint(Paper).Cuboid(0, 0.2f, 0, 0.58f, 0.03f, 0.34f).Paint(i == 0 ? Teal : Red)
            .Blob(new(0.12f, 0.24f, 0.02f), new(0.36f, 0.14f, 0.3f), 0.1f)
            .Blob(new(0.5f, 0.03f, 0.42f), new(0.5f, 0.1f, 0.34f), 0.1f).Paint(Paper);
        foreach (var (x, z) in new[] { (-0.6f, 0.3f), (-0.4f, 0.62f), (0.1f, 0.7f) }) kit.Cuboid(x, 0, z, 0.24f, 0.012f, 0.32f);
        // The frame sits on the upper back edge, at half the depth of 0.46, and the lid is drawn
        // almost half its depth behind that. So it swings about the edge, and changing the tilt
        // keeps it attached.
        using (kit.At(new(0, 0.2f, -0.23f), new(-70, 0, 0))) return kit.Paint(leather * 0.9f).Cuboid(0, 0, -0.22f, 0.7f, 0.06f, 0.46f, 0.02f);
    }, shade: 0.5f));

    public static readonly Model Tail = Stock.Tall(() =>
    {
        // The cone starts where the body ends, at z 0.5 with the full radius, and narrows to 0.35
        // while its axis climbs from 1.3 to 2. Change from and the cone's start must change with
        // it.
        var kit = Fuselage(321, from: 0.5f, to: 4).Paint(hull).Tube(new(0, 1.3f, 0.5f), new(0, 2, -4.2f), Radius, 0.35f, 12);
        using (kit.At(new(0, 2.2f, -1.6f), new(0, 90, 0)))
        {
            kit.Paint(livery, 0.02f).Slab(0.22f, new(-1.6f, 0), new(2.2f, 0), new(3, 3.7f), new(1.6f, 3.7f));
            // The same four corners in reverse order, for a slab that is wound the other way. A
            // corner moved in one has to be moved in both.
            kit.Paint(livery, 0.02f).Slab(0.22f, new(1.6f, 3.7f), new(3, 3.7f), new(2.2f, 0), new(-1.6f, 0));
            // At 0.28 the disc is longer than the fin is thick, so the emblem is not buried in it.
            kit.Paint(Mustard, 0).Rod(new(1.45f, 1.9f, -0.14f), new(1.45f, 1.9f, 0.14f), 0.62f, 12);
        }
        return kit.Both(() => kit.Paint(hull).Box(new(1.5f, 2.1f, -3.2f), new(2.6f, 0.12f, 1.2f), 0.04f)).Occlude(0.5f, 0.6f);
    }, 3, 3, 8);

    public static readonly Model Nose = Stock.Tall(() =>
    {
        // Each section takes over the end point and the radius of the one before: the body to 2.4,
        // the taper to 4.2, the sooty tip to 5.2.
        var kit = Fuselage(322, from: -5, to: 2.4f).Paint(hull).Tube(new(0, 1.3f, 2.4f), new(0, 1, 4.2f), Radius, 1, 12);
        kit.Paint(soot).Tube(new(0, 1, 4.2f), new(0, 0.7f, 5.2f), 1, 0.25f, 12);
        return kit.Paint(Glass * 0.5f).Box(new(0, 2.3f, 3.1f), new(1.6f, 0.5f, 0.9f), 0.2f, 0.7f).Occlude(0.5f, 0.6f);
    }, 3, 3, 10);

    /// <summary>One side of the cabin, with its windows, along X.</summary>
    public static readonly Model CabinWall = Side(11), ShortCabinWall = Side(5);

    public static readonly Model SeatRow = Stock.Low(() =>
    {
        // The linen on the headrest is 0.17 deep against 0.14 for the backrest, and so it shows in
        // front and behind.
        var kit = new MeshKit(324).Paint(Steel).Legs(0.9f, 0.2f, 0.32f);
        return kit.Repeat(3, SeatWidth, (x, _) => kit.Paint(livery).Cuboid(x, 0.3f, 0, 0.62f, 0.16f, 0.56f, 0.05f)
            .Cuboid(x, 0.42f, -0.3f, 0.62f, 0.78f, 0.14f, 0.05f).Paint(Linen).Cuboid(x, 0.98f, -0.3f, 0.4f, 0.24f, 0.17f)).Occlude(0.5f, 0.4f);
    }, 2.1f, 1, 0.6f);

    /// <summary>Whoever will not get up has the blanket over his head. Only his shoes are seen.</summary>
    public static readonly Model[] Covered = Stock.Variants(3, i => new(() =>
    {
        // The first two lean by -0.2 and -0.1; the third sits straight but bows forwards by 0.16
        // instead.
        float lean = (i - 2) * 0.1f, bowed = i == 2 ? 0.16f : 0.03f;
        // These three rings have names because the stripes are worked out from them again. A
        // stripe made from other rings would sink into the blanket or float off it.
        Ring hips = new(0.46f, 0.66f, 0.52f, 0.3f, Z: -0.02f), chest = new(0.78f, 0.62f, 0.44f, 0.3f, X: lean * 0.4f, Z: -0.04f),
            shoulders = new(0.98f, 0.55f, 0.4f, 0.2f, X: lean * 0.8f, Z: bowed / 2 - 0.04f);
        var kit = new MeshKit(2350 + i).Rough(0.012f).Paint(Linen * (0.82f + i * 0.04f), 0.03f)
            .Loft(11, hips, chest, shoulders, new(1.1f, 0.42f, 0.38f, X: lean * 1.1f, Z: bowed - 0.02f),
                new(1.27f, 0.35f, 0.37f, X: lean * 1.6f, Z: bowed), new(1.37f, 0.25f, 0.27f, X: lean * 1.8f, Z: bowed),
                new(1.41f, 0.1f, 0.12f, X: lean * 1.8f, Z: bowed))
            .Paint(livery).Loft(11, Over(hips, chest, 0.5f), Over(hips, chest, 0.8f)).Loft(11, Over(chest, shoulders, 0.35f), Over(chest, shoulders, 0.85f));
        using (kit.At(new(0.1f, 0.76f, 0.24f), new(-8, 0, 7 - i * 6))) // the tag with his seat
            kit.Paint(Mustard, 0).Cuboid(0, -0.13f, 0, 0.2f, 0.26f, 0.02f).Paint(Charcoal, 0).Cuboid(0, -0.05f, 0.012f, 0.13f, 0.09f, 0.01f);
        // The stripe on each shin follows its slope: at a height of 0.3 the leg is about 0.135
        // thick in radius and the band 0.139, just enough to cover it.
        foreach (float x in (ReadOnlySpan<float>)[-0.15f, 0.16f])
            kit.Paint(Linen * (0.82f + i * 0.04f), 0.03f).Tube(new(x * 0.8f, 0.54f, -0.05f), new(x, 0.55f, 0.5f), 0.15f, 0.125f, 8)
                .Tube(new(x, 0.56f, 0.5f), new(x, 0.18f, 0.56f), 0.125f, 0.14f, 8)
                .Paint(livery).Tube(new(x, 0.3f, 0.542f), new(x, 0.24f, 0.552f), 0.139f, 0.141f, 8)
                .Paint(Leather * 0.7f).Cuboid(x, 0, 0.64f, 0.13f, 0.11f, 0.3f, 0.03f);
        // The cloth between the legs has its stripe from 0.24 to 0.3, level with those on the
        // shins, so that it reads as one band.
        return kit.Paint(Linen * 0.8f).Cuboid(0, 0.48f, 0.24f, 0.36f, 0.19f, 0.72f, 0.05f).Cuboid(0, 0.16f, 0.57f, 0.3f, 0.42f, 0.16f, 0.05f)
            .Paint(livery).Cuboid(0, 0.24f, 0.572f, 0.304f, 0.06f, 0.164f, 0.03f).Occlude(0.5f, 0.4f);
    }, shade: 1.1f));

    /// <summary>A stripe's edge, so far up from one ring of the cloth to the next.</summary>
    private static Ring Over(Ring low, Ring high, float up)
    {
        // Added to the whole width and depth, so the stripe stands out by half of it on each side.
        // Halfway from hips to chest that gives a height of 0.62 and a width of 0.64 + 0.025 =
        // 0.665.
        const float Thick = 0.025f;
        return new(float.Lerp(low.Y, high.Y, up), float.Lerp(low.Width, high.Width, up) + Thick, float.Lerp(low.Depth, high.Depth, up) + Thick,
            float.Lerp(low.Square, high.Square, up), float.Lerp(low.X, high.X, up), float.Lerp(low.Z, high.Z, up));
    }

    /// <summary>As narrow as the aisle: three drawers at its end, and what is left of the bar on top.</summary>
    public static readonly Model DrinksTrolley = Stock.Low(() =>
    {
        // The body ends at 0.14 + 0.84 = 0.98 and the top adds 0.05. Bottles and cups stand at the
        // resulting 1.03, so a change in height has to reach them too.
        var kit = new MeshKit(327).Paint(hull, 0.02f).Cuboid(0, 0.14f, 0, 0.42f, 0.84f, 0.86f, 0.02f).Paint(livery)
            .Cuboid(0, 0.98f, 0, 0.46f, 0.05f, 0.9f);
        kit.Both(() =>
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.34f, 0.34f])
                kit.Paint(Tyre).Tube(new(0.14f, 0.07f, z), new(0.19f, 0.07f, z), 0.07f, 0.07f, 7);
        });
        // At steps of 0.26 the uppermost drawer ends at 0.94, just below the top.
        for (int drawer = 0; drawer < 3; drawer++)
            kit.Paint(Steel * 0.8f).Cuboid(0, 0.2f + drawer * 0.26f, 0.44f, 0.36f, 0.22f, 0.03f).Paint(livery)
                .Cuboid(0, 0.32f + drawer * 0.26f, 0.46f, 0.16f, 0.03f, 0.03f);
        foreach (var (x, z, paint) in new[] { (-0.12f, -0.3f, Rgb(0x2E6B3C)), (0.02f, -0.32f, Rgb(0x8A4A22)), (0.13f, -0.22f, Red),
            (-0.1f, -0.12f, Mustard) })
            kit.Paint(paint).Column(x, 1.03f, z, 0.2f, 0.04f, 7).Column(x, 1.23f, z, 0.09f, 0.018f, 6);
        for (int cup = 0; cup < 3; cup++) kit.Paint(Linen).Column(-0.1f + cup * 0.1f, 1.03f, 0.22f, 0.1f, 0.035f, 7);
        return kit.Occlude(0.5f, 0.4f);
    }, 0.5f, 1, 0.9f);

    public static readonly Model Wing = Stock.Low(() =>
    {
        var kit = new MeshKit(325);
        // The wing is lofted upwards and then laid down by 86 degrees, so its root is at z -4 and
        // its tip rises slightly.
        using (kit.At(new(0, 0.4f, -4), new(86, 0, 0)))
        {
            kit.Paint(hull, 0.03f).Loft(8, new(0, 3, 0.6f, 0.3f), new(7, 1.5f, 0.3f, 0.3f, X: 0.6f));
            // The painted tip begins with the very ring that ends the span, which leaves no gap
            // between them.
            kit.Paint(livery, 0.03f).Loft(8, new(7, 1.5f, 0.3f, 0.3f, X: 0.6f), new(8.2f, 0.9f, 0.15f, 0.3f, X: 0.9f));
        }
        return kit.Occlude(0.5f, 0.5f);
    }, 2.4f, 1, 8);

    /// <summary>
    /// The dark disc of 0.76 sits in a mouth of 0.9 and leaves a rim of cowling around it.
    /// </summary>
    public static readonly Model Engine = Stock.Low(() => new MeshKit(326).Paint(hull * 0.8f)
        .Tube(new(0, 0.8f, -1.2f), new(0, 0.85f, 1), 0.6f, 0.9f, 10)
        .Paint(soot).Rod(new(0, 0.85f, 1), new(0, 0.85f, 1.03f), 0.76f, 10).Paint(Steel).Tube(new(0, 0.85f, 1), new(0, 0.85f, 1.4f), 0.25f, 0.02f),
        1.8f, 1.6f, 2.4f);

    /// <summary>Where one sits down on the slide, and where one gets up from it.</summary>
    public static readonly Vector3 TopOfSlide = new(0, 1.3f, -2.3f), FootOfSlide = new(0, 0.1f, 1.4f);

    public static readonly Model Slide = Stock.Low(() =>
    {
        var kit = new MeshKit(327);
        // Tilted by 19 degrees about its middle, the slide reaches from about 1.57 high at z -2.7
        // down to 0.13 at z 1.5. TopOfSlide and FootOfSlide are set by hand to suit, and must
        // follow a new tilt or length.
        using (kit.At(new(0, 0.85f, -0.6f), new(19, 0, 0)))
        {
            kit.Paint(Mustard).Box(default, new(1.2f, 0.12f, 4.4f));
            kit.Both(() => kit.Paint(Orange).Rod(new(0.7f, 0.1f, -2.2f), new(0.7f, 0.1f, 2.2f), 0.22f, 8));
        }
        return kit;
    }, 1.8f, 1, 3.4f);

    public static readonly Model[] Panels = [Panel(hull), Panel(livery), Panel(hull * 0.6f)];

    /// <summary>The cabin's floor, with its carpet and the strips of light that lead to the exits.</summary>
    public static readonly Model Floor = Carpet(12), TornFloor = Carpet(12, tornAway: 2.6f), ShortFloor = Carpet(5, tornAway: 2.6f);

    /// <summary>What is left of the side that one looks over, along X.</summary>
    public static readonly Model Sill = Edge(11), ShortSill = Edge(5);

    /// <summary>The end of the cabin, with a door that has jammed.</summary>
    public static readonly Model Bulkhead = Stock.Tall(() => new MeshKit(330).Paint(hull, 0.02f).Cuboid(0, 0, 0, 7.2f, 2.4f, 0.2f)
        .Paint(livery).Cuboid(0, 0, 0.08f, 1, 2, 0.12f).Paint(Steel).Cuboid(0.32f, 1, 0.16f, 0.2f, 0.08f, 0.08f)
        .Paint(Rgb(0x3C9058)).Shine(Rgb(0x3C9058), 0.8f).Cuboid(0, 2.1f, 0.12f, 0.8f, 0.2f, 0.06f).Occlude(0.4f, 0.5f), 7.2f, 2.4f, 0.3f);

    /// <summary>One side of a wall across the cabin, with half of its curtain.</summary>
    public static readonly Model Partition = Wall(2), LowPartition = Wall(0.7f);

    private static Model Side(int length) => Stock.Low(() =>
    {
        var kit = new MeshKit(323);
        return kit.Repeat(length, 1, (x, i) =>
        {
            // End pieces are low and have no window. The others are at least 1.8 high, and a
            // window ends at 1.56, so the torn edge never cuts through one.
            bool isEnd = i == 0 || i == length - 1;
            kit.Paint(hull).Cuboid(x, 0, 0, 1, isEnd ? 0.9f : kit.Dice(1.8f, 2.5f), 0.2f).Paint(livery, 0).Cuboid(x, 0.5f, 0, 1, 0.25f, 0.24f);
            if (!isEnd) kit.Paint(Glass * 0.5f, 0).Cuboid(x, 1.1f, 0, 0.36f, 0.46f, 0.24f, 0.08f);
        }).Occlude(0.5f, 0.5f);
    }, length, 2, 0.4f);

    private static Model Edge(int length) => Stock.Low(() =>
    {
        var kit = new MeshKit(329);
        return kit.Repeat(length, 1, (x, _) => kit.Paint(hull).Cuboid(x, 0, 0, 1, kit.Dice(0.2f, 0.42f), 0.2f)).Occlude(0.4f, 0.4f);
    }, length, 0.4f, 0.3f);

    /// <param name="tornAway">So much of its side is missing at its first end, and less and less after that.</param>
    private static Model Carpet(int length, float tornAway = 0) => new(() =>
    {
        var kit = new MeshKit(337);
        return kit.Repeat(length, 1, (x, i) =>
        {
            // With 2.6 torn away, the first strip loses 2.6 to 3.2, the second 1.7 to 2.3, the
            // fourth at most 0.5 and the fifth nothing. The carpet loses 0.2 to 0.5 more than the
            // steel, which therefore shows beyond it.
            float torn = tornAway == 0 ? 0 : MathF.Max(0, tornAway - 0.9f * i + kit.Dice(0, 0.6f)), worn = torn > 0 ? torn + kit.Dice(0.2f, 0.5f) : 0;
            // Moving the centre by half of what is missing keeps the far edge where it was, at
            // 3.9, so only one side is torn.
            kit.Paint(Steel * 0.7f).Cuboid(x, 0, torn / 2, 1, 0.03f, 7.8f - torn)
                .Paint(Rgb(0x6C3C40), 0.06f).Cuboid(x, 0.03f, worn / 2, 0.97f, 0.015f, 7 - worn)
                .Shine(Flame, 0.7f).Cuboid(x, 0.045f, -0.9f, 0.5f, 0.01f, 0.08f).Cuboid(x, 0.045f, 0.9f, 0.5f, 0.01f, 0.08f);
        }).Stand();
    });

    private static Model Wall(float height) => Stock.Low(() =>
    {
        // The stripe keeps its proportion: 0.8 up a wall of 2, and 0.28 up one of 0.7.
        var kit = new MeshKit(331).Paint(hull, 0.02f).Cuboid(0, 0, 0, 2.2f, height, 0.14f).Paint(livery)
            .Cuboid(0, height * 0.4f, 0, 2.2f, 0.2f, 0.16f);
        return kit.Both(() => kit.Paint(Rgb(0x6C3C40), 0.04f).Cuboid(1.16f, 0, 0, 0.16f, height, 0.2f, 0.04f)).Occlude(0.4f, 0.4f);
    }, 2.4f, height, 0.3f);

    private static Model Panel(Vector3 colour) =>
        new(() => new MeshKit(328).Rough(0.12f).Paint(colour).Box(new(0, 0.1f, 0), new(1.3f, 0.08f, 0.8f)), shade: 0.6f);

    /// <summary>A length of the body, dark at its torn ends, with windows and a stripe on either side.</summary>
    private static MeshKit Fuselage(int seed, float from, float to)
    {
        var kit = new MeshKit(seed).Paint(hull, 0.03f).Rod(new(0, 1.3f, from), new(0, 1.3f, to), Radius, 12);
        // Narrower than the hull by 0.18 but 0.03 longer at each end, so it shows only there, as a
        // dark core within a pale rim.
        kit.Paint(soot).Rod(new(0, 1.3f, from - 0.03f), new(0, 1.3f, to + 0.03f), Radius - 0.18f, 12);
        return kit.Both(() =>
        {
            kit.Paint(livery, 0).Box(new(Radius - 0.06f, 1.2f, (from + to) / 2), new(0.16f, 0.3f, to - from));
            // For the tail, from 0.5 to 4, this gives windows at 1.1, 1.9, 2.7 and 3.5; the next,
            // at 4.3, would be past the end.
            for (float z = from + 0.6f; z < to - 0.3f; z += 0.8f)
                kit.Paint(Glass * 0.5f, 0).Box(new(Radius - 0.2f, 1.85f, z), new(0.24f, 0.36f, 0.32f));
        });
    }
}
