/*
 * Holds the looks of the cave: its rock and growth, and the models made for it alone. Build takes
 * the palette and the flora for the cavern itself, while the cameras, the birthday, the screens
 * and the surveyor's signs take the models. They are static and shared, so a change to one shows
 * wherever it is placed.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Red rock in thin beds, toadstools the colour of lamps, and paper hats.</summary>
internal sealed partial class NamelessCave
{
    /// <summary>The camera that wears it, counted from zero.</summary>
    private const int PartyHat = 1;

    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x644A4C), Rgb(0xA87C6C)) with { Moss = Rgb(0x6C4444) };

    /// <summary>
    /// Has to stand above flora, which spreads it into its hedge: static fields are filled in the
    /// order they are written, and below it would still be null there.
    /// </summary>
    private static readonly Model[] redCaps = Stock.Variants(2, i => new(() => Grotto.GiantCaps(i + 3, Rgb(0xC85C48)), shade: 0.6f));

    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Beds(kit, Rgb(0x70504E))), Hedge = [.. redCaps, .. Stock.Stalagmites],
            Low = [Stock.Pebbles, Stock.Dripstones],
        Patches = [GroundCover.Moss],
    };

    /// <summary>Every two metres a small lamp says that somebody is still looking.</summary>
    private static readonly Model liveCable = new(() => Traces.Cable(Orange).Paint(Charcoal).Cuboid(0, 0.04f, 0, 0.2f, 0.12f, 0.16f)
        .Shine(Rgb(0xFF5038), 0.9f).Blob(new(0, 0.2f, 0), new(0.12f), 0, 0));

    private static readonly Model partyHat = new(() =>
    {
        var kit = new MeshKit(2420);
        // Each band starts as wide as the last one ended, 0.24 to 0.18, then 0.18 to 0.12, so the
        // four make one smooth cone. It closes at 0.64, just under the paper bobble.
        for (int band = 0; band < 4; band++) kit.Paint(band % 2 == 0 ? Pink : Mustard)
            .Tube(new(0, band * 0.16f, 0), new(0, band * 0.16f + 0.16f, 0), 0.24f - band * 0.06f, 0.18f - band * 0.06f, 8);
        return kit.Paint(Paper).Blob(new(0, 0.66f, 0), new(0.15f), 0.1f, 0);
    }, loose: true);

    /// <summary>A table with a cake for one, and hats for everybody.</summary>
    private static readonly Model party = Stock.Low(() =>
    {
        // The top lies at 0.74 and is 0.05 thick, so cake and hats stand at 0.79. The cake is 0.16
        // high, which puts the flame at 0.95.
        var kit = new MeshKit(2421).Paint(Steel).Legs(0.8f, 0.4f, 0.74f).Paint(Paper).Cuboid(0, 0.74f, 0, 1.9f, 0.05f, 1, 0.01f).Paint(Pink)
            .Column(0, 0.79f, 0, 0.16f, 0.24f, 9).Shine(Flame).Column(0, 0.95f, 0, 0.16f, 0.02f, 4);
        return kit.Repeat(4, 0.42f, (x, i) => kit.Paint(i % 2 == 0 ? Teal : Red).Tube(new(x, 0.79f, 0.3f), new(x, 1.05f, 0.3f), 0.09f, 0.005f, 7));
    }, 1.9f, 0.8f, 1);

    /// <summary>
    /// The case is 0.5 deep, so its front is at 0.25. The glow lies at 0.26 and the dark marks at
    /// 0.27, or they would sink into what is behind them.
    /// </summary>
    private static readonly Model screen = Stock.Low(() => new MeshKit(2422).Paint(Iron).Cuboid(0, 0, 0, 1.4f, 0.9f, 0.6f)
        .Cuboid(0, 0.9f, 0, 1.3f, 1, 0.5f, 0.04f)
        .Shine(Rgb(0x78B0A4), 0.7f).Mark(new(0, 1.42f, 0.26f), 1.1f, 0.76f).Paint(Charcoal).Mark(new(0, 1.3f, 0.27f), 0.28f, 0.3f)
        .Mark(new(0, 1.52f, 0.27f), 0.28f, 0.08f), 1.4f, 1.8f, 0.6f);

    private static readonly Model turning = Lettering.Board("LEFT CAVE/OR RIGHT", Slate, Paper, 0.2f);

    /// <summary>All crossed out.</summary>
    private static readonly Model names = Stock.Low(() =>
    {
        // Letters at 0.03 and red strokes at 0.04 keep clear of the board's front at 0.025. There
        // are four strokes for the four names between the slashes, so change both together.
        var kit = new MeshKit(2423).Paint(PlankDark).Cuboid(-0.9f, 0, -0.07f, 0.09f, 2.2f, 0.09f).Cuboid(0.9f, 0, -0.07f, 0.09f, 2.2f, 0.09f)
            .Paint(Paper).Cuboid(0, 0.7f, 0, 2.2f, 1.5f, 0.05f).Paint(Navy, 0)
                .Letters("DEEP CAVE/DARK CAVE/OTHER CAVE/CAVE", new(0, 1.45f, 0.03f), 0.2f);
        return kit.Repeat(4, 0.28f, (y, _) => kit.Paint(Red).Rod(new(-0.95f, 1.44f + y, 0.04f), new(0.95f, 1.5f + y, 0.04f), 0.018f, 3));
    }, 2.2f, 1.6f, 0.2f);
}
