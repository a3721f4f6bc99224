/*
 * Draws the furniture of the bar: bench, shelves, pens, card table, scales, pictures, jury box and
 * the gulls in it. The models sit in static fields, drawn by lambdas through a MeshKit, and Bench,
 * Court, Guests and Door put them into the Site. Some are arrays read there by fixed index, so
 * their lengths matter. Heights are stacked by hand: where one piece rests on another, its base
 * repeats the sum of what lies below.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheWetLaw
{
    private static readonly TerrainPalette bilge = TerrainPalette.Buried with { Water = (Rgb(0x4C6470), Rgb(0x243C50), Rgb(0x182838)) };

    /// <summary>
    /// Static fields are set in the order of the text, so the colours stand above the models: a
    /// lambda run before them would paint in zeros.
    /// </summary>
    private static readonly Vector3 oak = Rgb(0x8A5438), darkOak = Rgb(0x5C382C);

    /// <summary>Panelled, with the coat of arms of the islands and a gavel.</summary>
    private static readonly Model judgesBench = Stock.Low(() =>
    {
        var kit = new MeshKit(2350).Paint(darkOak).Cuboid(0, 0, 0, 5.4f, 1.15f, 0.8f, 0.03f).Paint(oak)
            .Cuboid(0, 1.15f, 0.05f, 5.8f, 0.1f, 1.1f, 0.03f);
        // Panel 2, the middle of the five, gets the wide brass disc and the rest a stud. The red
        // mark lies at 0.49, just before the disc's face at 0.48.
        kit.Repeat(5, 1.06f, (x, i) => kit.Paint(oak * 1.1f).Cuboid(x, 0.2f, 0.41f, 0.84f, 0.78f, 0.05f, 0.02f).Paint(Brass)
            .Rod(new(x, 0.58f, 0.44f), new(x, 0.58f, 0.48f), i == 2 ? 0.28f : 0.05f, 10));
        kit.Paint(Red).Mark(new(0, 0.58f, 0.49f), 0.14f, 0.3f);
        return kit.Paint(PlankDark).Rod(new(1.3f, 1.35f, 0.1f), new(1.7f, 1.3f, 0.2f), 0.03f)
            .Rod(new(1.28f, 1.33f, -0.06f), new(1.34f, 1.33f, 0.26f), 0.09f, 7)
            .Paint(Paper).Column(-1.4f, 1.25f, 0.1f, 0.2f, 0.08f, 7).Column(-1.1f, 1.25f, 0, 0.2f, 0.08f, 7).Occlude(0.5f, 0.5f);
    }, 5.6f, 1.2f, 1);

    private static readonly Model[] shelves = Stock.Variants(2, i => Stock.Tall(() => Stores.WoodShelf(i, darkOak), 2.5f, 2.3f, 0.8f));

    /// <summary>Room for one, who stands.</summary>
    private static readonly Model pen = Stock.Low(() =>
    {
        var kit = new MeshKit(2351).Paint(darkOak).Cuboid(0, 0, 0, 1.6f, 0.14f, 1.4f);
        // Only the side at x 0.76 is described, and Both supplies its opposite. Nothing is drawn
        // at the back, so the pen is open there.
        kit.Both(() => kit.Paint(oak).Cuboid(0.76f, 0.14f, 0, 0.08f, 0.8f, 1.4f).Paint(darkOak).Cuboid(0.76f, 0.94f, 0, 0.16f, 0.08f, 1.5f));
        return kit.Paint(oak).Cuboid(0, 0.14f, 0.66f, 1.5f, 0.8f, 0.08f).Paint(darkOak).Cuboid(0, 0.94f, 0.66f, 1.66f, 0.08f, 0.16f)
            .Occlude(0.5f, 0.4f);
    }, 1.6f, 1, 1.4f);

    private static readonly Model cardTable = Stock.Low(() =>
    {
        // Foot to 0.7, top to 0.78, cloth to 0.79, and the cards lie at 0.79: raise one and the
        // rest must follow.
        var kit = new MeshKit(2352).Paint(darkOak).Column(0, 0, 0, 0.7f, 0.16f, 7).Lathe(7, (0, 0.5f), (0.08f, 0.4f))
            .Column(0, 0.7f, 0, 0.08f, 0.95f, 12)
            .Paint(Rgb(0x3C6C50)).Column(0, 0.78f, 0, 0.01f, 0.85f, 12);
        return kit.Around(9, i => kit.Paint(i % 3 == 0 ? Red : Paper)
            .Cuboid(kit.Dice(-0.1f, 0.1f), 0.79f, kit.Dice(0.3f, 0.65f), 0.13f, 0.012f, 0.2f));
    }, 1.7f, 0.8f, 1.7f);

    /// <summary>The scales of the court, which weigh lemons now.</summary>
    private static readonly Model scales = Stock.Low(() =>
    {
        var kit = new MeshKit(2353).Paint(oak).Cuboid(0, 0, 0, 0.7f, 0.7f, 0.6f, 0.03f).Paint(Brass)
            .Lathe(8, (0.7f, 0.22f), (0.78f, 0.05f), (1.7f, 0.03f))
            .Rod(new(-0.6f, 1.75f, 0), new(0.6f, 1.6f, 0), 0.025f);
        // Each pan hangs 0.5 below its end of the tilted beam: 1.75 gives 1.25, and 1.6 gives 1.1.
        // The lemons at 1.14 belong to the lower pan.
        foreach (var (x, y) in new[] { (-0.6f, 1.25f), (0.6f, 1.1f) })
            kit.Paint(Brass).Lathe(8, (y - 0.06f, 0.1f), (y, 0.24f)).Rod(new(x, y, 0), new(x, y + 0.5f, 0), 0.012f, 3);
        using (kit.At(new(0.6f, 1.14f, 0)))
            return kit.Around(3, _ => kit.Paint(Flame * 0.95f).Blob(new(0, 0, 0.1f), new(0.16f, 0.14f, 0.2f), 0, 0));
    }, 0.7f, 1.4f, 0.6f);

    private static readonly Model[] pictures = [.. ((Vector3[])[Paints.Sky, Pink, Mustard]).Select(tone => new Model(() => new MeshKit(2354)
        .Paint(Brass).Cuboid(0, 0, 0, 1.1f, 0.9f, 0.06f).Paint(tone).Mark(new(0, 0.45f, 0.04f), 0.92f, 0.72f)
        .Paint(Charcoal).Mark(new(0.1f, 0.36f, 0.05f), 0.2f, 0.5f).Blob(new(0.1f, 0.7f, 0.05f), new(0.16f, 0.16f, 0.02f), 0, 0)))];

    /// <summary>Two rows of six seats.</summary>
    private static readonly Model juryBox = new(() =>
    {
        // The steps are 0.75 and 0.45 high, and Court lifts the gulls by the same two numbers.
        var kit = new MeshKit(2356).Paint(darkOak).Cuboid(0, 0, -0.35f, 4.2f, 0.75f, 0.7f).Cuboid(0, 0, 0.35f, 4.2f, 0.45f, 0.7f).Paint(oak)
            .Cuboid(0, 0, 0.78f, 4.4f, 0.72f, 0.1f).Paint(darkOak).Cuboid(0, 0.72f, 0.78f, 4.5f, 0.07f, 0.18f);
        return kit.Both(() => kit.Paint(oak).Cuboid(2.15f, 0, 0, 0.1f, 0.95f, 1.5f));
    });

    /// <summary>Eleven are stuffed. The last is asleep.</summary>
    private static Model Jury(int number) => jury[number == 11 ? 1 : 0];

    /// <summary>
    /// Element 1 is for number 11 alone, and element 0 serves the other eleven.
    /// </summary>
    private static readonly Model[] jury = Stock.Variants(2, i => new(() =>
    {
        var kit = new MeshKit(2355).Paint(Linen).Blob(new(0, 0.3f, -0.05f), new(0.26f, 0.26f, 0.44f), 0.05f, 0).Paint(Steel)
            .Blob(new(0, 0.34f, -0.12f), new(0.3f, 0.14f, 0.42f), 0.05f, 0).Paint(Linen);
        float head = i == 2 ? 0.34f : 0.55f;
        // Neck, skull and beak are measured from head: at 0.55 the skull sits at 0.59.
        return kit.Tube(new(0, 0.34f, 0.1f), new(0, head, 0.16f), 0.08f, 0.07f, 5).Blob(new(0, head + 0.04f, 0.18f), new(0.17f), 0, 0)
            .Paint(Mustard).Tube(new(0, head + 0.03f, 0.24f), new(0, head, 0.38f), 0.03f, 0, 4)
                .Rod(new(-0.06f, 0, 0), new(-0.06f, 0.2f, 0), 0.015f, 3)
            .Rod(new(0.06f, 0, 0), new(0.06f, 0.2f, 0), 0.015f, 3);
    }));
}
