/*
 * Holds the models that belong to this pit alone, kept in static fields, and hangs its lamps. The
 * room methods put these models down as they build, while rock and flora go into the site and its
 * cavern before any room is furnished. Static fields are filled in the order in which they are
 * written, so a field that reads another at once has to stand below it. Lamps pairs each post with
 * a light, and the stamp mill later finds those lights by name.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Coal, and red lamps on it.</summary>
internal sealed partial class NumberFour
{
    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x484044), Rgb(0x6C5850)) with { Moss = Rgb(0x3C3438) };

    private static readonly Model[] clinker = Stock.Variants(2, i => new(() =>
    {
        var kit = new MeshKit(2400 + i);
        return kit.Around(5, _ => kit.Paint(Rgb(0x34303A), 0.2f).Blob(new(0, 0.1f, kit.Dice(0.1f, 0.6f)), new(kit.Dice(0.25f, 0.6f)), 0.25f, 0))
            .Stand();
    }, shade: 0.5f));

    /// <summary>
    /// Hedge spreads clinker into a new list at once, so clinker has to be declared above this
    /// field; if it were still null, the spread would throw. It is spread twice against one entry
    /// for the tools, and so takes up more of the list.
    /// </summary>
    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Timbered(kit, Rgb(0x443C42))), Hedge = [.. clinker, .. clinker, Stock.DownedTools], High = [],
            Middle = clinker,
        Low = [clinker, Stock.Pebbles], Patches = [GroundCover.Moss],
    };

    /// <summary>A cage between four guides, with its bell.</summary>
    private static readonly Model lift = Stock.Tall(() =>
    {
        var kit = new MeshKit(2402).Paint(Charcoal * 0.3f).Cuboid(0, 0, 0, 3, 0.05f, 2.4f).Paint(Rgb(0x8C4C3C)).Legs(1.6f, 1.2f, 5.4f, radius: 0.12f);
        foreach (float y in (float[])[2.6f, 5.2f]) kit.Cuboid(0, y, 1.2f, 3.4f, 0.2f, 0.2f).Cuboid(0, y, -1.2f, 3.4f, 0.2f, 0.2f);
        kit.Paint(Mustard).Cuboid(0, 0.05f, 0, 2.4f, 0.12f, 1.9f).Cuboid(0, 2.3f, 0, 2.5f, 0.14f, 2);
        // Seven bars 0.38 apart span 2.28, which fits the floor of 2.4, and they stand at its back
        // edge, half of 1.9 behind the middle. The next line bars the two sides. Nothing is drawn
        // across the front, so the cage stays open there.
        kit.Repeat(7, 0.38f, (x, _) => kit.Paint(Iron).Column(x, 0.1f, -0.95f, 2.2f, 0.03f, 3));
        kit.Both(() => kit.Repeat(5, 0.42f, (z, _) => kit.Paint(Iron).Column(1.16f, 0.1f, z, 2.2f, 0.03f, 3)));
        return kit.Paint(Iron).Column(0, 2.4f, 0, 4, 0.04f, 4).Shine(LampLight).Blob(new(0, 2.15f, 0), new(0.3f), 0, 0)
            .Shine(Red).Blob(new(1.6f, 2.9f, 1.3f), new(0.3f), 0, 0);
    }, 3.4f, 2.4f, 2.4f);

    private static readonly Model turntable = new(() =>
    {
        // The rails lie on top of the disc, which is 0.05 thick. At 3.9 long their outer corners
        // are 1.95 ahead and 0.395 aside, or 1.99 from the middle, just inside the radius of 2.
        var kit = new MeshKit(2403).Paint(Rust * 0.8f).Column(0, 0, 0, 0.05f, 2, 16).Paint(Steel);
        return kit.Both(() => kit.Cuboid(0.36f, 0.05f, 0, 0.07f, 0.08f, 3.9f)).Paint(Iron).Column(0, 0.05f, 0, 0.06f, 0.25f, 8);
    });

    /// <summary>Red glass behind wire.</summary>
    private static readonly Model pitLamp = Stock.Low(() => new MeshKit(2404).Paint(PlankDark).Column(0, 0, 0, 2.2f, 0.07f, 5).Paint(Iron)
        .Rod(new(0, 2.1f, 0), new(0, 2.1f, 0.4f), 0.035f).Shine(Red * 1.25f).Blob(new(0, 1.9f, 0.4f), new(0.3f, 0.38f, 0.3f), 0, 1)
        .Paint(Iron).Lathe(6, (2.06f, 0.2f), (2.12f, 0.1f)), 0.2f, 1.5f, 0.2f);

    private static readonly Model glowingVein = new(() =>
    {
        var kit = new MeshKit(2405).Paint(Rgb(0x3C343C), 0.15f).Blob(new(0, 0.8f, -0.4f), new(2.6f, 2.4f, 1.6f), 0.2f);
        for (int i = 0; i < 13; i++) // lumps of it all over its front
        {
            // Steps of 0.618, with the whole part dropped, scatter the lumps sideways without
            // rows. Less a half and times 2.6, they become angles between -1.3 and 1.3 radians, so
            // the cosine stays above zero and no lump lands on the back. For i = 6 that is 0.708,
            // then 0.208, then 0.54 radians.
            var (side, ahead) = MathF.SinCos((i * 0.618f % 1 - 0.5f) * 2.6f);
            // Height climbs evenly from -0.2 to 0.7 of the half height. Level is what remains of a
            // unit radius at that height, and the root never meets a negative number.
            float up = i / 12f * 0.9f - 0.2f, level = MathF.Sqrt(1 - up * up);
            // The factors 1.3, 1.2 and 0.8 are half the size of the rock above, and middle is its
            // centre. Change them together, or the lumps will float or drown.
            Vector3 middle = new(0, 0.8f, -0.4f), face = new(side * level * 1.3f, up * 1.2f, ahead * level * 0.8f);
            kit.Shine(Rgb(i % 3 == 0 ? 0xD86018 : 0xA82C10), 0.8f).Blob(middle + face * 0.94f, new(kit.Dice(0.2f, 0.42f)), 0.2f, 0);
        }
        return kit;
    });

    private static readonly Model hatch = Stock.Low(() =>
    {
        // The box is 1 high and the slab on it 0.07 thick, so the crockery below starts at 1.07.
        var kit = new MeshKit(2406).Paint(Rgb(0x5C7068), 0.04f).Cuboid(0, 0, 0, 4.4f, 1, 0.7f).Paint(Steel).Cuboid(0, 1, 0.1f, 4.6f, 0.07f, 1)
            .Paint(PlankDark)
            .Cuboid(-2.2f, 1, 0, 0.15f, 1.5f, 0.3f).Cuboid(2.2f, 1, 0, 0.15f, 1.5f, 0.3f).Cuboid(0, 2.4f, 0, 4.6f, 0.5f, 0.3f)
            .Paint(Paper).Letters("CANTEEN", new(0, 2.65f, 0.17f), 0.34f);
        return kit.Repeat(5, 0.8f, (x, i) => kit.Paint(i % 2 == 0 ? Paper : Tin).Column(x, 1.07f, 0.15f, 0.05f, 0.2f, 9));
    }, 4.6f, 1, 1);

    /// <summary>Rock, from a distance. The painter has signed it.</summary>
    private static readonly Model canvas = new(() =>
    {
        var kit = new MeshKit(2408).Rough(0.05f).Paint(Rgb(0x54484C), 0.1f).Cuboid(0, 0, 0, 3.6f, 2.5f, 0.08f);
        // Both ends of each crack are drawn by dice, but kept within 1.6 of the middle, inside the
        // half width of 1.8. They lie at 0.05, just before the cloth, whose face is at 0.04.
        for (int i = 0; i < 9; i++) kit.Paint(Rgb(0x443C42) * kit.Dice(0.8f, 1.3f)).Rod(new(kit.Dice(-1.6f, 1.2f), kit.Dice(0.2f, 2.3f), 0.05f),
            new(kit.Dice(-1.2f, 1.6f), kit.Dice(0.2f, 2.3f), 0.05f), 0.04f, 3);
        // Roughness goes back to zero first, so that the batten, the glowing edge and the letters
        // come out straight.
        return kit.Rough(0).Paint(Plank).Cuboid(0, 2.45f, 0, 3.8f, 0.1f, 0.14f).Shine(Flame, 0.4f).Cuboid(1.76f, 0.1f, 0, 0.04f, 2.3f, 0.03f)
            .Paint(Paper).Letters("A. R.", new(1.2f, 0.25f, 0.07f), 0.16f);
    }, tall: true, loose: true);

    private static readonly Model wedge = new(() => new MeshKit(2409).Paint(Mustard).Cuboid(0, 0, 0, 1.5f, 0.24f, 0.3f, 0.02f).Paint(Charcoal)
        .Cuboid(-0.4f, 0.02f, 0, 0.16f, 0.24f, 0.32f).Cuboid(0.4f, 0.02f, 0, 0.16f, 0.24f, 0.32f), loose: true);

    /// <summary>
    /// It lies on its side: the axis is as high as the radius, 0.12, so it touches the ground. The
    /// red band is 0.005 thicker and thus shows around the tin.
    /// </summary>
    private static readonly Model tin = new(() => new MeshKit(2412).Paint(Tin).Rod(new(-0.16f, 0.12f, 0), new(0.16f, 0.12f, 0), 0.12f, 9)
        .Paint(Red).Rod(new(-0.1f, 0.12f, 0), new(0.1f, 0.12f, 0), 0.125f, 9), loose: true);

    private static readonly Model accidents = Lettering.Board("DAYS WITHOUT/ACCIDENT 1096", Navy, Paper, 0.2f);

    /// <summary>
    /// The box ends at 1.45. The slot reaches 1.46, enough to be seen on the lid, and the paper
    /// reaches 1.55, so it sticks out.
    /// </summary>
    private static readonly Model suggestions = Stock.Low(() => new MeshKit(2407).Paint(PlankDark).Column(0, 0, 0, 0.9f, 0.07f).Paint(Red)
        .Cuboid(0, 0.9f, 0, 0.6f, 0.55f, 0.4f, 0.03f).Paint(Charcoal).Cuboid(0, 1.44f, 0, 0.34f, 0.02f, 0.07f).Paint(Paper)
            .Cuboid(0.05f, 1.43f, 0, 0.2f, 0.12f, 0.02f),
        0.6f, 1.2f, 0.4f);

    /// <summary>
    /// The name given here has to match StampMill.LampName. At its start the mill collects the
    /// lights so named, with the intensity they have then, and dims them from that value at each
    /// blow.
    /// </summary>
    private static void Lamps(Site site)
    {
        foreach (var (x, z) in new[] { (-4.6f, -27f), (5, -23), (-2.4f, -14), (2.6f, -9.6f), (-6.4f, -3), (6.6f, -4.4f), (-2.6f, 7), (3.4f, 13),
            (-13.4f, -1.6f),
            (-22.6f, -4), (-31, -11), (-11.6f, 12.6f), (-29.4f, 15), (-19, 22.6f), (-3, 20.4f), (7.4f, 27), (12.4f, 10.6f), (21, 19.6f), (30.6f, 13),
                (12.6f, -3),
            (21.4f, -8.4f), (30, -15.6f) })
        {
            site.Put(pitLamp, x, z, 150);
            // The post is turned by 150 degrees and its glass hangs 0.4 ahead of it. Sine and
            // cosine of 150 make that 0.2 in x and -0.35 in z, which brings the light to the
            // glass. Another turn needs another offset.
            var lamp = site.Lamp(x + 0.2f, 1.8f, z - 0.35f, new(4, 1.75f, 0.95f), 7);
            (lamp.Object.Name, lamp.Halo, lamp.GlassAbove) = ("Pit lamp", 0.8f, 0.1f);
        }
    }
}
