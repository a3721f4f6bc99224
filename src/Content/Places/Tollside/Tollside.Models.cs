/*
 * Draws the things that stand about on the windy ground: instruments, a hut, a fallen balloon, a
 * kite, signs and shelters. Each is a static field whose lambda builds a mesh, and the curved ones
 * use a small local function that turns grid numbers into a point, so that neighbouring pieces
 * meet exactly. Colours come from Paints and from white. Where a frame is tilted with At, the
 * using block ends the tilt, and what is drawn after it is upright again.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class Tollside
{
    /// <summary>
    /// Has to stand above noLand, which reads it while the fields are being set. Further down it
    /// would still be zero there, and the stones would come out black without any error.
    /// </summary>
    private static readonly Vector3 white = Rgb(0xD8DCDC);

    private static readonly Model radar = Stock.Tall(() =>
        new MeshKit(2301).Paint(Rgb(0x9CA4A4)).Cuboid(0, 0, 0, 2.8f, 1.5f, 2.8f, 0.08f).Paint(Teal).Cuboid(0.4f, 0, 1.4f, 0.8f, 1.3f, 0.06f)
            .Paint(Iron).Lathe(8, (1.5f, 0.9f), (1.9f, 0.6f), (3.2f, 0.4f)), 2.8f, 2.4f, 2.8f);

    /// <summary>A curved grid, with one wing bent up to the sky.</summary>
    private static readonly Model dish = new(() =>
    {
        const float Apart = 0.55f;
        var kit = new MeshKit(2306).Paint(Iron).Rod(new(0, -1, 0.4f), new(0, -0.6f, 2.7f), 0.07f).Paint(Red).Cuboid(0, -0.8f, 2.7f, 0.4f, 0.4f, 0.3f);
        // Eleven uprights, but only ten spans of wire: each wire runs on to upright i + 1, and the
        // last has none after it.
        for (int i = -5; i <= 5; i++)
        {
            kit.Paint(i % 2 == 0 ? Red : white).Rod(Bar(i, -1), Bar(i, 1), 0.05f);
            if (i < 5) for (float up = -1; up <= 1; up += 0.4f) kit.Paint(white).Rod(Bar(i, up), Bar(i + 1, up), 0.035f, 3);
        }
        return kit.Paint(Iron).Rod(new(0, 0.9f, 0.25f), new(0, 1.3f, 0.25f), 0.05f).Shine(Red).Blob(new(0, 1.32f, 0.25f), new(0.2f), 0, 0);

        // A point of the grid: i counts along it and up runs from -1 to 1. From i 2 on, the wing
        // climbs. At i 5 and up 1 the point is x 2.75, y 1 + 8 * 0.32 = 3.56, z 1.25 + 0.25 = 1.5.
        // Without Max, a negative number raised to 1.5 would give NaN.
        static Vector3 Bar(int i, float up) => new(i * Apart, up + MathF.Pow(MathF.Max(0, i - 1), 1.5f) * 0.32f, i * i * 0.05f + up * up * 0.25f);
    });

    /// <summary>A hut on short legs, with a slot to look out of.</summary>
    private static readonly Model hide = Stock.Tall(() =>
    {
        var kit = new MeshKit(2302).Paint(PlankDark).Legs(1.5f, 1, 0.4f, radius: 0.08f).Paint(Charcoal * 0.6f).Cuboid(0, 0.4f, 0, 3.2f, 2, 2.2f);
        // Leaving out board 4 opens the slot, from 1.56 to 1.85, with the dark box inside showing
        // through. The tube below comes out at that height, so the two belong together.
        for (int board = 0; board < 7; board++)
            if (board != 4) kit.Paint(Weathered * kit.Dice(0.8f, 1), 0.05f).Cuboid(0, 0.4f + board * 0.29f, 0, 3.4f, 0.27f, 2.4f);
        return kit.Paint(Linen).Tube(new(0.5f, 1.7f, 0.9f), new(0.6f, 1.85f, 1.8f), 0.07f, 0.12f)
            .Paint(Paper).Cuboid(-1, 0.7f, 1.21f, 0.7f, 0.7f, 0.04f).Paint(Navy, 0).Letters("NO/LAND", new(-1, 1.05f, 1.24f), 0.16f)
            .Paint(Khaki, 0.1f).Box(new(0, 2.75f, 0), new(3.9f, 0.6f, 2.9f), 0, 0.45f).Occlude(0.5f, 0.5f);
    }, 3.4f, 2.4f, 2.4f);

    private static readonly Model windsock = Stock.Tall(() =>
    {
        var kit = new MeshKit(2303).Paint(white).Column(0, 0, 0, 3.8f, 0.06f, 5);
        // Each ring starts where the last one ended, in place and in width. Ring 2 runs from z
        // 0.94 to 1.36 and from radius 0.24 to 0.19, and ring 3 begins there. The square of the
        // number makes the sock droop more towards its end.
        for (int ring = 0; ring < 5; ring++)
            kit.Paint(ring % 2 == 0 ? Orange : white).Tube(new(0, 3.6f - ring * ring * 0.02f, 0.1f + ring * 0.42f),
                new(0, 3.6f - (ring + 1) * (ring + 1) * 0.02f, 0.52f + ring * 0.42f), 0.34f - ring * 0.05f, 0.29f - ring * 0.05f, 7);
        return kit;
    }, 0.25f, 2, 0.25f);

    /// <summary>It lies on its side, with its mouth to the wind and no air left, so that one can walk over it.</summary>
    private static readonly Model balloon = new(() =>
    {
        const int Rings = 12, Gores = 9;
        const float Length = 9.6f;
        var kit = new MeshKit(2340);
        for (int ring = 0; ring < Rings; ring++)
            for (int gore = 0; gore < Gores; gore++)
                kit.Paint(ColourOf(gore), 0.05f)
                    .Face(At(ring, gore), At(ring + 1, gore), At(ring + 1, gore + 1), At(ring, gore + 1));
        // These are edges between gores and not gores, so 9 is allowed: it is the far rim. The
        // cords draw together at x 5.9, where the basket end is.
        foreach (int gore in (int[])[0, 3, 6, 9]) kit.Paint(Linen).Tube(At(0, gore), new(5.9f, 0.3f, 0.1f * (gore - 4)), 0.02f, 0.02f, 3);
        // The letters are raised to 0.14, clear of the cloth, whose highest point is 0.05 + 0.07 =
        // 0.12.
        return kit.Paint(white, 0).OnGround(() => kit.Letters("AIR MAIL", default, 1.05f), 0.14f);

        Vector3 ColourOf(int gore)
        {
            // Three gores in the middle make one dark band under the letters. On either side of it
            // the colours run mustard, white, mustard.
            if (gore is 3 or 4 or 5) return Navy;
            return gore % 2 == 0 ? Mustard : white;
        }

        static Vector3 At(int ring, int gore)
        {
            // Along goes from 0 at the mouth, x 4.8, to 1 at the crown, x -4.8, and aside from -1
            // to 1 across.
            float along = ring / (float)Rings, aside = gore * 2f / Gores - 1;
            // The mouth is 0.5 to each side, and at the crown the width falls to 0, so all the
            // gores meet in one point. There the sine of a rounded pi is a hair below zero, and
            // Max keeps the power from giving NaN.
            float wide = 0.5f * (1 - along) + 2.1f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(along, 1.5f))), 0.6f);
            // Edges 3 to 6 bound the dark band and stay smooth for the letters. Elsewhere the
            // creases take off up to 0.045, less than the 0.05 the cloth starts from, so no point
            // sinks below the ground.
            float fold = gore is > 2 and < 7 ? 0 : (ring * 5 + gore * 3) % 4 * 0.015f;
            return new(Length * (0.5f - along), 0.05f + 0.07f * (1 - aside * aside * aside * aside) - fold, aside * wide);
        }
    }, loose: true);

    private static readonly Model basket = Stock.Low(() =>
    {
        var kit = new MeshKit(2341);
        // Tips the basket on its side. The lift of 0.55 is half its width, which brings that side
        // down to the ground.
        using (kit.At(new(0, 0.55f, 0), new(82, 0, 0)))
        {
            for (int row = 0; row < 5; row++)
                kit.Paint(Khaki * (row % 2 == 0 ? 0.82f : 0.95f), 0.05f).Cuboid(0, row * 0.22f - 0.5f, 0, 1.1f, 0.2f, 1.1f, 0.04f);
            // The dark square ends at 0.71, a hair above the rim at 0.70, and so looks like the
            // opening.
            kit.Paint(PlankDark).Cuboid(0, 0.6f, 0, 1.24f, 0.1f, 1.24f, 0.03f).Paint(Charcoal * 0.7f).Cuboid(0, 0.69f, 0, 0.94f, 0.02f, 0.94f);
        }
        return kit.Occlude(0.5f, 0.4f);
    }, 1.3f, 1, 1.3f);

    /// <summary>Still up. Somebody has mended the string.</summary>
    private static readonly Model kite = new(() =>
    {
        // The string bends at the mend, and the sail is measured from top, so moving top takes
        // string, sail and tail along.
        Vector3 knot = new(0, 0.9f, 0), mend = new(0, 2.7f, 2.1f), top = new(0, 5.4f, 3.6f);
        var kit = new MeshKit(2304).Paint(Paper).Rod(knot, mend, 0.014f, 3).Rod(mend, top, 0.014f, 3).Paint(Red).Blob(mend, new(0.14f), 0, 0);
        Vector3 left = top + new Vector3(-0.7f, 0.2f, -0.1f), right = top + new Vector3(0.7f, 0.2f, -0.1f), high = top + new Vector3(0, 0.9f, 0.2f),
            low = top + new Vector3(0, -1, -0.1f);
        kit.Paint(Red).Blade(left, top, high).Blade(top, right, low).Paint(Mustard).Blade(top, right, high).Blade(left, top, low);
        // Each bow hangs 0.3 lower and 0.3 further out than the one before, starting from the
        // lowest corner of the sail.
        for (int bow = 0; bow < 4; bow++) kit.Paint(bow % 2 == 0 ? Teal : Mustard).Blade(low + new Vector3(-0.16f, -0.3f * bow, 0.3f * bow),
            low + new Vector3(0.16f, -0.3f * bow - 0.1f, 0.3f * bow), low + new Vector3(0, -0.3f * bow - 0.3f, 0.3f * bow + 0.2f));
        return kit;
    }, loose: true);

    /// <summary>Planted by the Company, and given way to ever since.</summary>
    private static readonly Model island = Stock.Low(() =>
    {
        var kit = new MeshKit(2305).Paint(white).Column(0, 0, 0, 0.22f, 2.1f, 14)
            .Paint(Rgb(0x748470), 0.08f).Lathe(12, (0.2f, 1.9f), (0.55f, 1.1f), (0.7f, 0));
        kit.Around(10, i => kit.Paint(i % 2 == 0 ? Red : Mustard, 0.1f).Blob(new(0, 0.5f, 1.35f), new(0.34f, 0.3f, 0.34f), 0.1f, 0));
        return kit;
    }, 3.6f, 0.8f, 3.6f);

    /// <summary>Apart from its island, which would turn to glass with it whenever it hides somebody.</summary>
    private static readonly Model keepLeft = new(() => new MeshKit(2316).Paint(Iron).Column(0, 0.6f, 0, 1.4f, 0.05f)
        .Paint(Navy).Rod(new(0, 2, -0.03f), new(0, 2, 0.03f), 0.5f, 12).Paint(Paper).Mark(new(0, 2, 0.05f), 0.5f, 0.12f));

    private static readonly Model giveWay = Lettering.Board("GIVE/WAY", Paper, Red), indicatorLamp = new(() => new MeshKit(2306).Shine(Flame)
        .Blob(default, new(0.3f), 0, 0), loose: true), welcome = Lettering.Board("GREAT LULL/MIND THE WIND", Navy, Paper, 0.22f);

    private static readonly Model dash = new(() => Traces.Line(white, 0.16f, 1.5f));

    /// <summary>A post beside the road with its reflector. It leans as all that stands here does.</summary>
    private static readonly Model verge = new(() =>
    {
        var kit = new MeshKit(2312);
        // Everything is drawn inside the tilt, so post, band and reflector lean as one. The
        // reflector is deeper than the band, 0.16 to 0.12, and shows on both faces.
        using (kit.At(default, new(14, 0, 0)))
            return kit.Paint(white).Cuboid(0, 0, 0, 0.16f, 0.95f, 0.1f).Paint(Charcoal).Cuboid(0, 0.68f, 0, 0.18f, 0.16f, 0.12f).Shine(Red, 0.5f)
                .Cuboid(0, 0.71f, 0, 0.1f, 0.09f, 0.16f);
    }, shade: 0.3f);

    private static readonly Model notebook = new(() => new MeshKit(2309).Paint(PlankDark).Cuboid(0, 0, 0, 0.3f, 0.02f, 0.38f).Paint(Paper)
        .Cuboid(0, 0.02f, 0, 0.25f, 0.015f, 0.32f).Paint(Navy).Rod(new(0.06f, 0.045f, -0.1f), new(0.1f, 0.045f, 0.1f), 0.012f, 3));

    /// <summary>Before their feet, with an opening at the gap: nobody walks through the row.</summary>
    private static readonly Model cord = new(() =>
    {
        const float High = 0.52f, Slack = 0.1f;
        var kit = new MeshKit(2311);
        for (int place = 0; place < Places; place++)
        {
            // The gap gets no post, and the test below leaves out the cord that would lead to it.
            // With six places and the gap at 3, posts stand at 0, 1, 2, 4 and 5, with cords 0 to
            // 1, 1 to 2 and 4 to 5.
            if (place == Gap) continue;
            kit.Paint(white).Column(place, 0, 0, High + 0.05f, 0.035f, 5).Paint(Red).Column(place, High - 0.12f, 0, 0.1f, 0.04f, 5);
            if (place == Places - 1 || place + 1 == Gap) continue;
            // Places are one metre apart. The middle hangs 0.1 lower, at 0.42, which gives the
            // slack in two straight pieces.
            Vector3 from = new(place, High, 0), to = from + Vector3.UnitX, middle = (from + to) / 2 - Vector3.UnitY * Slack;
            kit.Paint(Red).Rod(from, middle, 0.02f, 3).Rod(middle, to, 0.02f, 3);
        }
        return kit;
    });

    /// <summary>In white stones, four metres wide, to be read from above.</summary>
    private static readonly Model noLand = Lettering.Stencil("NO LAND", 1.5f, white);

    private static readonly Model luggage = new(() => new MeshKit(2308).Paint(Leather, 0.06f).Cuboid(0, 0, 0, 0.72f, 0.5f, 0.26f, 0.04f)
        .Paint(Brass).Cuboid(-0.2f, 0.2f, 0.13f, 0.06f, 0.1f, 0.02f).Cuboid(0.2f, 0.2f, 0.13f, 0.06f, 0.1f, 0.02f)
        .Paint(Charcoal).Cuboid(0, 0.5f, 0, 0.2f, 0.06f, 0.04f), loose: true);

    /// <summary>Stones for a fire that can be seen from everywhere. It is laid, and not lit.</summary>
    private static readonly Model beacon = Stock.Low(() => new MeshKit(2307).Paint(Rgb(0xA0A4A4), 0.1f)
        .Lathe(9, (0, 0.95f), (0.5f, 0.75f), (0.55f, 0.6f)).Paint(Weathered, 0.15f).Rod(new(-0.6f, 0.5f, 0.2f), new(0.3f, 1.3f, 0), 0.07f)
        .Rod(new(0.6f, 0.5f, 0.2f), new(-0.2f, 1.3f, 0), 0.07f).Rod(new(0, 0.5f, -0.6f), new(0, 1.4f, 0.1f), 0.07f), 1.7f, 0.8f, 1.7f);

    /// <summary>A sheet over two poles, weighted with stones.</summary>
    private static readonly Model[] shelters = [.. ((Vector3[][])
        [[Mustard * 0.8f, Mustard * 0.88f], [Linen * 0.9f, Rgb(0x7E5A78), Linen * 0.8f, Teal * 0.8f], [BarkDark * 1.2f, Khaki * 0.8f]]).Select(Shelter)];

    /// <param name="cloth">The colours of its lengths, by turns: a sheet, a quilt or sacking.</param>
    private static Model Shelter(Vector3[] cloth) => Stock.Low(() =>
    {
        // Its roof is nearly level: one as steep as the camera looks down would be a line.
        const float Front = 1.85f, Back = 1.25f;
        var kit = new MeshKit(2308).Paint(BarkDark);
        foreach (float x in (float[])[-1.5f, 1.5f]) kit.Column(x, 0, 0.8f, Front, 0.05f, 4).Column(x, 0, -1, Back, 0.05f, 4);
        // Sag and rise change places from one fold to the next, so the edges meet: fold 0 ends
        // 0.09 down at x -0.96, and fold 1 begins there.
        for (int fold = 0; fold < 5; fold++)
        {
            float x = fold * 0.64f - 1.6f, sag = 0.09f * (fold % 2), rise = 0.09f - sag;
            Vector3 a = new(x, Front - sag, 0.9f), b = new(x + 0.64f, Front - rise, 0.9f);
            Vector3 c = new(x + 0.64f, Back - rise, -1.1f), d = new(x, Back - sag, -1.1f);
            // The colours start over when they run out, so cloth must hold at least one. The sheet
            // is drawn in both windings, to be seen from above and from below.
            kit.Paint(cloth[fold % cloth.Length], 0.03f).Face(a, b, c, d).Face(d, c, b, a);
        }
        // Each rope ends in the middle of its stone, at x 1.705 to either side, so the same three
        // numbers are given twice.
        foreach (float x in (float[])[-1.55f, 1.55f])
            kit.Paint(Sacking).Rod(new(x, Back, -1.05f), new(x * 1.1f, 0.1f, -1.9f), 0.02f, 3).Paint(Rgb(0x989C9C), 0.1f)
                .Blob(new(x * 1.1f, 0.1f, -1.9f), new(0.4f, 0.3f, 0.36f), 0.2f, 0);
        return kit.Paint(Sacking).Cuboid(0.3f, 0, 0, 1.9f, 0.12f, 0.8f, 0.04f);
    }, 3.2f, 1, 1.8f);
}
