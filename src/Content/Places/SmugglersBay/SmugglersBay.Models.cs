/*
 * Holds the models that are particular to the bay: the bones at the gate, the bar's hull, the boat
 * on trestles, the wreck, and the signs and goods. Most are drawn by a mesh kit with a fixed seed.
 * The placing methods of the class pick from the arrays by index, so the order and length of wares
 * and berths matter as much as their contents.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class SmugglersBay
{
    private static readonly Vector3 bone = Rgb(0xE4D8C0), deepRose = Rgb(0xA05C64);

    /// <summary>One pair, over a road along Z.</summary>
    private static readonly Model ribs = new(() =>
    {
        var kit = new MeshKit(2340).Paint(bone, 0.02f);
        // Only one rib is described, and Both adds its mirror image. The feet at x = ±2.5 are
        // where Ribs puts its blocking boxes, and the tips at ±0.25 leave a gap of 0.3 between
        // them.
        return kit.Both(() => kit.Bow(8, (new(2.5f, -0.1f, 0), 0.3f), (new(3, 1.6f, 0), 0.3f), (new(2.7f, 3.2f, 0), 0.26f),
            (new(1.6f, 4.4f, 0), 0.2f), (new(0.25f, 4.8f, 0), 0.1f))).Tone(new(0.86f), new(1.06f));
    }, tall: true);

    private static readonly Model skull = Stock.Low(() =>
    {
        var kit = new MeshKit(2341).Paint(bone, 0.06f).Blob(new(0, 0.8f, -0.8f), new(2, 1.5f, 1.8f), 0.1f);
        // The paint goes back to bone at the end, since charcoal would otherwise stay on for
        // whatever is drawn next.
        return kit.Both(() => kit.Tube(new(0.75f, 0.5f, -0.4f), new(0.16f, 0.15f, 3), 0.28f, 0.1f, 5).Paint(Charcoal)
            .Blob(new(0.85f, 0.8f, -0.3f), new(0.3f, 0.4f, 0.4f), 0, 0).Paint(bone, 0.06f));
    }, 2, 1.2f, 3);

    /// <summary>Keel up, fourteen metres long, with portholes that are lit and a door in its side.</summary>
    private static readonly Model hull = Stock.Tall(() =>
    {
        var kit = new MeshKit(2342);
        // One paint for each band between two strakes: six strakes make five bands. Another strake
        // needs another paint, or the loop below runs off the end of this array.
        Vector3[] paints = [deepRose, deepRose * 1.12f, Rgb(0xD8C8B4), Rgb(0x3C5468), Rgb(0x344C60)];
        (float Y, float Long, float Wide)[] strakes = [(0, 14.6f, 7), (1.1f, 14.4f, 6.9f), (2.1f, 13.8f, 6.2f), (2.5f, 13.4f, 5.8f),
            (3.6f, 11.6f, 3.4f), (4.1f, 9.6f, 0.9f)];
        // Pairs each strake with the one above it, so the first band goes from 14.6 long at the
        // ground to 14.4 at a height of 1.1. The length runs along X, which puts the door on the
        // +Z side.
        foreach (var (i, (low, high)) in strakes.Zip(strakes.Skip(1)).Index())
            kit.Paint(paints[i], 0.04f).Loft(14, new(low.Y, low.Long, low.Wide, 0.25f), new(high.Y, high.Long, high.Wide, 0.25f));
        kit.Paint(PlankDark).Cuboid(0, 4, 0, 10.4f, 0.35f, 0.3f).Cuboid(5.6f, 3.1f, 0, 1.4f, 1.5f, 0.2f).Paint(Brass)
            .Rod(new(5.7f, 3.3f, 0), new(6.3f, 3.3f, 0), 0.5f, 5);
        kit.Repeat(4, 3, (x, i) =>
        {
            // Only the outer two of four places get a porthole; the middle is left to the door and
            // its sign. The lit pane ends at 3.52, 0.04 beyond the brass, or the ring would cover
            // it.
            if (i is 0 or 3) kit.Paint(Brass).Rod(new(x, 1.5f, 3.2f), new(x, 1.5f, 3.48f), 0.42f, 10).Shine(LampLight, 0.9f)
                .Rod(new(x, 1.5f, 3.3f), new(x, 1.5f, 3.52f), 0.31f, 10);
        });
        // Each layer stands a little before the last: the frame ends at z = 3.55 and the lit door
        // at 3.6, the sign at 3.38 and its letters at 3.4. At equal depths they would flicker.
        return kit.Paint(PlankDark).Cuboid(0, 0, 3.4f, 1.9f, 2.3f, 0.3f).Shine(Flame * 0.5f, 0.5f).Cuboid(0, 0, 3.46f, 1.4f, 2, 0.28f)
            .Paint(Navy).Cuboid(0, 2.5f, 3.3f, 4, 0.8f, 0.16f).Shine(LampLight, 0.8f).Letters("WET LAW", new(0, 2.9f, 3.4f), 0.46f);
    }, 13.6f, 3, 6.4f);

    /// <summary>On trestles, half of it blue.</summary>
    private static readonly Model slipway = Stock.Low(() =>
    {
        var kit = new MeshKit(2343).Paint(Weathered, 0.08f);
        foreach (float z in (float[])[-1.2f, 1.3f]) kit.Cuboid(0, 0, z, 2.4f, 0.4f, 0.24f);
        // The hull starts at 0.4, the height of the trestles. The dark layer at 1.47 lies just
        // above the pale rim and is narrower, 1.8 against 2.15, so a closed shape looks like an
        // open boat.
        kit.Paint(Mustard, 0.03f).Loft(8, new(0.4f, 0.5f, 3.4f), new(0.9f, 1.7f, 4.8f), new(1.35f, 2, 5.4f))
            .Stain(Navy, 0.95f, (at, _) => at.Z > 0.3f)
            .Paint(Linen).Loft(8, new(1.35f, 2.15f, 5.6f), new(1.46f, 2.15f, 5.6f)).Paint(PlankDark * 0.8f)
                .Loft(8, new(1.47f, 1.8f, 5.1f), new(1.48f, 1.8f, 5.1f))
            .Paint(Plank).Cuboid(0, 1.48f, 0.8f, 1.8f, 0.08f, 0.4f).Cuboid(0, 1.48f, -0.9f, 1.7f, 0.08f, 0.4f);
        return kit.Occlude(0.5f, 0.5f);
    }, 2.2f, 1.4f, 5);

    /// <summary>Down by the stern, with one gun.</summary>
    private static readonly Model wreck = new(() =>
    {
        var kit = new MeshKit(2344).Paint(Rgb(0x584C50), 0.1f);
        for (int rock = 0; rock < 6; rock++) kit.Blob(new(kit.Dice(-3.5f, 3.5f), 0, kit.Dice(-5, 5)), new(kit.Dice(1, 2.4f)), 0.25f, 0);
        // The tilt and the sinking by 0.4 hold only inside this block, so the rocks drawn before
        // it stay level. Reef lifts the model until its origin is at the water level, which leaves
        // the lowest part of the hull under water.
        using (kit.At(new(0, -0.4f, 0), new(-13, 0, 9)))
        {
            kit.Paint(Rust, 0.08f).Loft(8, new(-1, 1.4f, 7), new(0.6f, 3, 9.4f), new(1.6f, 3.3f, 10.4f)).Paint(Weathered)
                .Loft(8, new(1.6f, 2.9f, 9.6f), new(1.65f, 2.9f, 9.6f))
                .Paint(Linen).Cuboid(0, 1.6f, -2.4f, 2, 1.8f, 2.2f, 0.08f).Paint(Charcoal).Cuboid(0, 2.6f, -1.28f, 1.5f, 0.5f, 0.04f)
                .Paint(Iron).Column(0, 3.4f, -2.6f, 2.6f, 0.08f).Lathe(8, (1.6f, 0.6f), (2.1f, 0.5f))
                    .Rod(new(0, 2.1f, 0.2f), new(0, 2.6f, 2.2f), 0.13f, 6);
            // Hangs from the mast, which starts on the cabin roof at 3.4 and ends at 6. It is
            // drawn inside the block so that it leans with the mast.
            kit.Paint(deepRose).Blade(new(0, 5.9f, -2.6f), new(0, 5.1f, -2.6f), new(0, 5.4f, -4));
        }
        return kit;
    }, tall: true);

    private static readonly Model payNan = Lettering.Board("PAY ON THE/WAY OUT", Charcoal, Paper),
        timetable = Lettering.Board("FERRY/9.00", Paper, Navy);

    /// <summary>Six coats, in the order of the voyages.</summary>
    private static readonly Model[] spilt =
        [.. new[] { Red, Teal, Mustard, Linen, Rgb(0x58844C), Navy }.Select((paint, i) => new Model(() => Traces.SpiltPaint(i + 4, paint)))];

    /// <summary>
    /// Harbour takes these by the index of the jetty, so a fifth jetty needs a fifth digit.
    /// </summary>
    private static readonly Model[] berths = [.. "1234".Select(digit => Lettering.Stencil($"{digit}", 1, Paper))];

    /// <summary>Slates on a stick.</summary>
    private static readonly Model[] prices = [.. ((string[])["4", "12", "7", "FREE", "30", "2", "9", "ASK"]).Select(price => new Model(() =>
    {
        // The slate grows with its text: "4" makes it 0.47 wide and "FREE" 0.98.
        float width = 0.3f + price.Length * 0.17f;
        return new MeshKit(2345).Paint(Plank).Column(0, 0, -0.03f, 0.6f, 0.03f, 4).Paint(PlankDark).Cuboid(0, 0.5f, 0, width + 0.08f, 0.46f, 0.05f)
            .Paint(Charcoal).Cuboid(0, 0.54f, 0.01f, width, 0.38f, 0.05f).Paint(Paper).Letters(price, new(0, 0.73f, 0.04f), 0.24f);
    }))];

    /// <summary>
    /// Goods lays these out in rows of four, so the place in this list is the place on the beach.
    /// Index 10 has to stay a crate, as TheHerosOwn hangs the remark about the stolen one on it; it
    /// lands at x = 9.4, z = 0.6.
    /// </summary>
    private static readonly Model[] wares =
    [
        Stock.Piano, Stock.Crate, Stock.Armchair, Stock.Telescope,
        Stock.Barrel, Stock.Bathtub, Stock.Bookcase, Stock.Sacks,
        Stock.Stove, Stock.PhoneBox, Stock.Crate, Stock.Gravestones[2],
        Stock.Bicycle, Stock.ArmyBoxes, Stock.Wheelchair, Stock.VendingMachine,
        Stock.Sofa, Stock.BlueBarrel, Stock.Letterbox, Stock.Genset,
    ];
}
