/*
 * Holds the models and the one pose that belong to this town alone, for the building methods in
 * the other half of the class to set out. Most are given as a function that draws the mesh with a
 * MeshKit, followed by the room the thing takes up. Where a piece is laid in a row or blocks the
 * way, its measures have to match those used by the method that places it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class PortLull
{
    /// <summary>By the name over the window; the house without one has flats only.</summary>
    private static readonly Dictionary<string, Model> shops = new (string Name, Vector3 Wall, Vector3 Roof, Vector3 Paint)[]
    {
        ("BANK", Rgb(0xC8C4B4), Slate, Navy), ("TEA", Rgb(0xD8C8A4), Rgb(0x7C4A3C), Rgb(0x58844C)), ("PIANOS", Rgb(0xB8988C), Iron, Charcoal),
        ("HATS", Rgb(0xD0A888), Slate, Violet * 0.7f), ("SILVER", Rgb(0xA8B4BC), Slate, Teal), ("TAILOR", Rgb(0xCFB890), Iron, Red),
        ("SOAP", Rgb(0xD8D0C0), Rgb(0x7C4A3C), Pink), ("", Rgb(0xC08C70), Iron, default),
    }.Select((shop, i) => (shop.Name, Model: Stock.Tall(() => Townhouses.House(i + 10, 3, shop.Wall, shop.Roof, shop.Name.Length > 0 ? shop.Paint
        : null, shop.Name),
        Townhouses.Width, 3, Townhouses.Depth))).ToDictionary(shop => shop.Name, shop => shop.Model);

    /// <summary>Where the line ends. The doors have rusted, and the next tram is due.</summary>
    private static readonly Model depot = Stock.Tall(() =>
    {
        // The roof slab starts at 5.4, where the walls end, and juts out 0.15 on each side.
        var kit = new MeshKit(2311).Paint(Brick * 0.95f, 0.03f).Cuboid(0, 0, 0, 11, 5.4f, 4).Paint(Stone).Cuboid(0, 5.4f, 0, 11.3f, 0.4f, 4.3f);
        // One leaf is drawn and Both supplies its mirror image. It spans 0.05 to 2.65, which
        // leaves a gap of 0.1 in the middle; the rusty bar stands 0.03 proud of it.
        return kit.Both(() => kit.Paint(Teal * 0.7f).Cuboid(1.35f, 0, 2, 2.6f, 3.8f, 0.1f).Paint(Rust).Cuboid(1.35f, 1.8f, 2.05f, 2.6f, 0.12f, 0.06f))
            .Paint(Paper).Letters("DEPOT", new(0, 4.6f, 2.05f), 0.7f);
    }, 11, 3, 4);

    private static readonly Model planter = Stock.Low(() =>
    {
        // Pairs of height and radius. The last two share the height 0.6, which turns the rim
        // inwards.
        var kit = new MeshKit(2313).Paint(Stone).Lathe(8, (0, 0.55f), (0.5f, 0.7f), (0.6f, 0.7f), (0.6f, 0.55f)).Paint(Leaf, 0.1f)
            .Blob(new(0, 0.75f, 0), new(1.1f, 0.6f, 1.1f), 0.15f);
        // Six blossoms in two colours by turns, at 0.3, 0.38 and 0.46 from the middle so that the
        // ring looks uneven.
        return kit.Around(6, i => kit.Paint(i % 2 == 0 ? Red : Flower).Blob(new(0, 1, 0.3f + i % 3 * 0.08f), new(0.16f), 0, 0));
    }, 1.3f, 0.6f, 1.3f);

    /// <summary>
    /// Yards makes this a barrier of 2.6 by 1.4: the length of the rails and the height of the
    /// tallest board. Change them together.
    /// </summary>
    private static readonly Model yardGate = new(() =>
    {
        var kit = new MeshKit(2314).Paint(Weathered, 0.08f).Cuboid(0, 0.3f, 0.1f, 2.6f, 0.16f, 0.06f).Cuboid(0, 1, 0.1f, 2.6f, 0.16f, 0.06f);
        // Eight boards of 0.29 at steps of 0.32 leave chinks of 0.03 and just fill the rails.
        return kit.Repeat(8, 0.32f, (x, _) => kit.Paint(Teal * 0.7f, 0.12f).Cuboid(x, 0, 0, 0.29f, kit.Dice(1.2f, 1.4f), 0.07f))
            .Paint(Plank).Rod(new(-1.2f, 0.2f, 0.16f), new(1.2f, 1.2f, 0.16f), 0.07f);
    }, tall: true);

    /// <summary>Two metres of pavement before the shops, with its kerb at -Z. One walks over it.</summary>
    private static readonly Model pavement = new(() =>
    {
        var kit = new MeshKit(2316);
        kit.OnGround(() =>
        {
            // Three columns and two rows, by remainder and whole division: slab 4 lies in column
            // 1, at 0, and row 1, at 0.48. The outer edges come to -1 and 1, so pieces laid 2
            // apart, as in Pavements, meet without a gap.
            for (int slab = 0; slab < 6; slab++)
                kit.Paint(Rgb(0xC4B8A4) * kit.Dice(0.88f, 1.06f), 0.02f)
                    .Mark(new(slab % 3 * 0.68f - 0.68f, slab / 3 * 0.78f - 0.3f, 0), 0.64f, 0.74f);
        }, 0.04f);
        return kit.Paint(Rgb(0x94887C), 0.04f).Cuboid(0, 0, 0.92f, 2, 0.1f, 0.18f);
    });

    /// <summary>What is on this week, three years ago.</summary>
    private static readonly Model posters = Stock.Tall(() =>
    {
        // The foot is 0.3 high and the shaft 2.3, so the cap below has to begin at 2.6.
        var kit = new MeshKit(2317).Paint(Stone).Column(0, 0, 0, 0.3f, 0.62f, 10).Paint(Rgb(0x587068)).Column(0, 0.3f, 0, 2.3f, 0.5f, 10);
        // Every other poster hangs 0.3 higher, and its dark heading 0.2 higher. The heading lies
        // slightly further out than the sheet, or it would vanish in it.
        kit.Around(5, i => kit.Paint(i switch { 0 => Red, 1 => Mustard, 2 => Paper, 3 => Teal, _ => Pink }, 0.04f)
            .Cuboid(0, 0.7f + i % 2 * 0.3f, 0.49f, 0.5f, 1.1f, 0.04f).Paint(Charcoal).Cuboid(0, 1.4f + i % 2 * 0.2f, 0.52f, 0.34f, 0.12f, 0.02f));
        return kit.Paint(Teal * 0.8f).Lathe(10, (2.6f, 0.66f), (2.75f, 0.6f), (3.2f, 0.1f)).Paint(Brass).Blob(new(0, 3.3f, 0), new(0.2f), 0, 0);
    }, 1.1f, 2, 1.1f);

    /// <summary>Twelve spokes round the clock, so that its shadow can be read as well.</summary>
    private static readonly Model dial = new(() => Traces.Inlay(Rgb(0xD8CCB0), 2.9f, 5.4f, 12, 0.34f));

    /// <summary>
    /// The clasps are centred on the front face, at half the depth of 0.26, so half of each shows.
    /// </summary>
    private static readonly Model luggage = Stock.Low(() => new MeshKit(2315).Paint(Leather, 0.12f).Cuboid(0, 0, 0, 0.72f, 0.5f, 0.26f, 0.04f)
        .Paint(Brass).Cuboid(-0.2f, 0.2f, 0.13f, 0.06f, 0.1f, 0.02f).Cuboid(0.2f, 0.2f, 0.13f, 0.06f, 0.1f, 0.02f), 0.7f, 0.5f, 0.3f);

    private static readonly Model ferryNotice = Lettering.Board("FERRY LATE", Navy, Paper, 0.3f);

    /// <summary>One arm up, and his eyes on it.</summary>
    private static readonly Clip watching = Postures.Still("watching",
        new() { Head = 24, ArmL = (46, 4, -30), ElbowL = 96, ArmR = (30, 6, -20), ElbowR = 88 });
}
