/*
 * Models the props of a toll bridge: the booth, its barrier, the queue markings and the stretches
 * of deck. Deck lays the road, kerbs and railings, and the broken, old and new spans start from
 * it, so a change to its width or rail height has to be matched in what they add. Repeat spaces
 * its copies evenly about the middle.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheToll
{
    private static readonly Model booth = Stock.Tall(() =>
    {
        var kit = new MeshKit(2060).Paint(Navy).Cuboid(0, 0, 0, 2.2f, 1.1f, 2.2f).Paint(Linen).Legs(1.02f, 1.02f, 2.4f, radius: 0.1f)
            .Cuboid(0, 1.05f, 1.2f, 1.6f, 0.07f, 0.5f).Shine(LampLight * 0.8f, 0.6f).Cuboid(0, 1.1f, 0, 2, 1.2f, 2)
            .Paint(Brass).Column(0.5f, 1.12f, 1.25f, 0.14f, 0.1f).Paint(Navy * 0.8f).Box(new(0, 2.9f, 0), new(2.7f, 0.6f, 2.7f), 0, 0.3f);
        // Seven stripes of 0.42 make 2.94, which is also their depth, so the striped band is
        // square.
        return kit.Repeat(7, 0.42f, (x, i) => kit.Paint(i % 2 == 0 ? Red : Paper).Cuboid(x, 2.3f, 0, 0.42f, 0.3f, 2.94f)).Occlude(0.5f, 0.5f);
    }, 2.2f, 2.6f, 2.2f);

    /// <summary>Without its pole, which the Tollman carries.</summary>
    private static readonly Model barrierPost = new(() => new MeshKit(2061).Paint(Paper).Cuboid(0, 0, 0, 0.5f, 1.2f, 0.5f, 0.05f)
        .Paint(Red).Rod(new(0.5f, 1, 0), new(-0.7f, 1.1f, 0), 0.09f, 6).Paint(Iron).Column(0, 1.2f, 0, 0.5f, 0.05f)
        .Shine(Red * 1.3f).Blob(new(0, 1.85f, 0), new(0.42f), 0));

    private static readonly Model queueLines = new(() =>
    {
        var kit = new MeshKit(2062);
        kit.Repeat(6, 2.8f, (z, row) =>
        {
            // Rows are shifted by 1 to either side in turn, which leaves the gaps at alternate
            // ends and makes the queue wind.
            kit.Paint(Mustard, 0.1f).Cuboid(row % 2 == 0 ? 1 : -1, 0, z, 13, 0.03f, 0.14f);
            // Six lines have five lanes between them, so the last row gets no footprints. The
            // pairs lie around z + 1.4, half of the 2.8 between lines.
            if (row < 5) kit.Repeat(6, 2.2f, (x, _) => kit.Paint(Paper, 0.1f).Cuboid(x, 0, z + 1.27f, 0.34f, 0.03f, 0.12f)
                .Cuboid(x, 0, z + 1.53f, 0.34f, 0.03f, 0.12f));
        });
        return kit.Paint(Red).Cuboid(0, 0, 10.6f, 6, 0.03f, 0.4f);
    });

    /// <summary>Ten metres of deck, torn off at +Z.</summary>
    private static readonly Model brokenSpan = new(() =>
    {
        var kit = Deck(new(2063), 10, Rust);
        // The deck ends at z 5. Slabs of uneven depth straddle that edge, and bent rods reach on
        // to z 7.
        kit.Repeat(7, 0.9f, (x, _) => kit.Paint(Rgb(0x70747C)).Cuboid(x, -0.5f, 5, 0.9f, 0.5f, kit.Dice(0.2f, 1.8f))
            .Paint(Rust).Rod(new(x, -0.3f, 5), new(x + kit.Dice(-0.4f, 0.4f), kit.Dice(-1.4f, 0.3f), 7), 0.04f));
        // The pillars stand at x 3.4, outside the deck, and the stays come in to 3.4 * 0.91 =
        // 3.09, where the handrail runs.
        return kit.Repeat(2, 6.8f, (x, _) => kit.Paint(StoneDark).Cuboid(x, -6, 0, 1, 10.5f, 1.2f, 0.1f)
            .Paint(Iron).Rod(new(x, 4.3f, 0), new(x * 0.91f, 1, -4.8f), 0.06f).Rod(new(x, 4.3f, 0), new(x * 0.91f, 1, 4.8f), 0.06f));
    }, tall: true);

    /// <summary>Ten metres that have held.</summary>
    public static readonly Model OldSpan = new(() => Deck(new(2068), 10, Rust));

    private static readonly Model newSpan = new(() =>
    {
        var kit = Deck(new(2064), 8, Mustard);
        // Sixteen planks at 0.5 fill the 8 metres. Even when pushed aside by 0.08 they end at
        // 2.93, short of the kerb at 2.95.
        kit.Repeat(16, 0.5f, (z, _) => kit.Paint(Plank * kit.Dice(0.75f, 1)).Cuboid(kit.Dice(-0.08f, 0.08f), 0.02f, z, 5.7f, 0.05f, 0.44f));
        return kit.Repeat(2, 4, (x, _) => kit.Paint(Iron).Cuboid(x, 0.06f, 0, 0.16f, 0.02f, 8));
    }, loose: true);

    private static readonly Model trestle = new(Logging.SawHorse, loose: true);

    private static MeshKit Deck(MeshKit kit, int length, Vector3 rail)
    {
        // The halving is done in whole numbers: a length of 10 gives five dashes and 8 gives four.
        // An odd length would lose half a step.
        kit.Paint(Rgb(0x70747C), 0.02f).Cuboid(0, -0.5f, 0, 6.4f, 0.52f, length)
            .Repeat(length / 2, 2, (z, _) => kit.Paint(Paper).Cuboid(0, 0.02f, z, 0.16f, 0.01f, 1));
        return kit.Repeat(2, 6.2f, (x, _) => kit.Paint(rail).Cuboid(x, -1, 0, 0.3f, 1.15f, length).Cuboid(x, 0.95f, 0, 0.14f, 0.1f, length)
            .Repeat(length, 1, (z, _) => kit.Column(x, 0, z, 1, 0.05f, 4)));
    }
}
