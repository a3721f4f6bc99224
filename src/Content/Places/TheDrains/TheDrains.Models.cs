/*
 * Holds the colours, plants and models of the drains. The models are built from mesh kits or
 * lettered boards, and Duck is the piece they share: it stands alone as the bath duck, floats
 * before the outfall and fills the steps of the shrine.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Old brick, green up to the mark of the last flood.</summary>
internal sealed partial class TheDrains
{
    private static readonly TerrainPalette brickwork = TerrainPalette.Bedrock(Rgb(0x565C44), Rgb(0x68684E)) with
    {
        Paving = Rgb(0x74745A), PavingStyle = PavingStyle.Cobbles, Moss = Rgb(0x5C7434), Water = (Rgb(0x7CA03C), Rgb(0x567C34), Rgb(0x38582C)),
    };

    /// <summary>
    /// High and Middle are emptied on purpose, since a member left out here would keep what
    /// Flora.Underground has.
    /// </summary>
    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Coursed(kit, Rgb(0x807C62), Rgb(0x647C38))),
            Hedge = [Stock.Pipeline, .. Stock.Rubble, .. Stock.Pails], High = [],
        Low = [Stock.Pebbles, Stock.GlowCaps], Middle = [],
    };

    private static readonly Model bathDuck = new(() => Duck(new(2360)), loose: true);

    private static readonly Model rules = Lettering.Board("NO DIVING/NO FLUSHING", Olive, Paper, 0.18f),
        beware = Lettering.Board("DRAIN/MIND THE/DUCKS", Weathered, Red, 0.16f),
        combs = Lettering.Board("RETRIEVED/COMBS 212/RINGS 3", PlankDark, Paper, 0.18f);

    /// <summary>
    /// The place in the list is added to the seed, so changing the order of the names also changes
    /// the seed each pipe is built with.
    /// </summary>
    private static readonly Model[] wardPipes = [.. new[] { "WARD 1", "WARD 2", "CHAPEL" }.Select((name, seed) => Stock.Tall(() =>
    {
        var kit = new MeshKit(2361 + seed).Paint(Stone * 0.8f, 0.05f).Cuboid(0, 0, -0.4f, 2.1f, 2.3f, 0.8f).Paint(Iron, 0.05f);
        // The dark rod is narrower than the pipe and ends 0.02 in front of it. Its end reads as
        // the opening, with a rim of 0.14 round it; were it any shorter, the pipe's own end would
        // hide it.
        kit.Rod(new(0, 1.15f, -0.2f), new(0, 1.15f, 0.25f), 0.72f, 12).Paint(Charcoal * 0.2f, 0)
            .Rod(new(0, 1.15f, 0.2f), new(0, 1.15f, 0.27f), 0.58f, 12);
        return kit.Shine(Rgb(0x7CA03C), 0.2f).Cuboid(0, 0, 0.36f, 0.4f, 0.8f, 0.05f).Paint(Paper, 0).Cuboid(0, 2, 0.02f, 1.3f, 0.24f, 0.03f)
            .Paint(Charcoal, 0).Letters(name, new(0, 2.12f, 0.05f), 0.15f);
    }, 2.1f, 2.2f, 0.9f))];

    /// <summary>A ring of concrete in the bluff, with its grating bent outwards.</summary>
    private static readonly Model outfall = Stock.Tall(() =>
    {
        var kit = new MeshKit(2365).Paint(Weathered, 0.04f).Cuboid(0, 0, -0.7f, 3.2f, 2.7f, 1.4f, 0.08f).Paint(Stone * 0.8f)
            .Rod(new(0, 1.15f, -0.3f), new(0, 1.15f, 0.2f), 1.15f, 14)
            .Paint(Charcoal * 0.2f, 0).Rod(new(0, 1.15f, 0.1f), new(0, 1.15f, 0.22f), 0.98f, 14);
        // Three layers to each pool, every one smaller and 0.015 higher than the last, so that the
        // lower ones show as borders. The first pool is 1.5, 1.1 and 0.73 wide.
        foreach (var (x, z, width, length) in new[] { (0, 0.55f, 1.1f, 1.3f), (0.12f, 1.35f, 1.5f, 1.3f), (-0.2f, 2.1f, 2.2f, 1.5f) })
            kit.Paint(Rgb(0x7C6C4C), 0).Blob(new(x, 0, z), new(width + 0.4f, 0.05f, length + 0.4f), 0.06f)
                .Paint(Rgb(0x5C7C44), 0).Blob(new(x, 0.015f, z), new(width, 0.05f, length), 0.06f)
                .Paint(Rgb(0x7C9C58), 0).Blob(new(x, 0.03f, z), new(width * 0.66f, 0.05f, length * 0.66f), 0.06f);
        // Ripples at 0.045, another 0.015 above the top layer.
        foreach (var (x, z, turn) in new[] { (0.1f, 1f, 8f), (-0.1f, 1.7f, -12f), (0.2f, 2.4f, 20f) })
            using (kit.At(new(x, 0.045f, z), new(0, turn, 0))) kit.Paint(Rgb(0x8CA468), 0).Cuboid(0, 0, 0, 0.5f, 0.005f, 0.05f);
        kit.Add(Duck(new(1)), new(-0.5f, -0.03f, 2.1f), new(0, 70, 0), 0.9f);
        // Leaving out the middle bar opens the way through. The rest spread from 0.36 to 0.5 apart
        // towards the top, and those on the positive side lean out 0.35 further.
        for (int bar = -2; bar <= 2; bar++)
            if (bar != 0) kit.Paint(Rust).Rod(new(bar * 0.36f, 0.25f, 0.25f), new(bar * 0.5f, 2, 0.3f + (bar > 0 ? 0.35f : 0)), 0.035f);
        return kit;
    }, 3.2f, 2.4f, 1.6f);

    private static readonly Model lightGrid = new(() =>
    {
        var kit = new MeshKit(2366).Shine(Rgb(0xDCE4B4), 0.35f);
        return kit.Repeat(5, 0.3f, (x, _) => kit.Repeat(4, 0.42f, (z, _) => kit.Cuboid(x, 0, z, 0.2f, 0.012f, 0.34f)));
    }, loose: true);

    /// <summary>A bath on a plinth of soap boxes, and ducks in rows as far up as anybody reaches.</summary>
    private static readonly Model duckShrine = Stock.Tall(() =>
    {
        var kit = new MeshKit(2367).Paint(Linen * 0.85f, 0.06f);
        for (int step = 0; step < 5; step++)
        {
            // Half the width of the step, from 1.7 at the bottom to 0.38 at the top.
            float half = 1.7f - step * 0.33f, y = step * 0.42f;
            kit.Paint(step % 2 == 0 ? Linen * 0.8f : Teal * 0.8f, 0.05f).Cuboid(0, y, 0, half * 2, 0.42f, half * 1.5f, 0.03f);
            int ducks = 7 - step;
            // The row is centred by taking off half of the last index: seven ducks on the lowest
            // step stand 3.4 / 7 = 0.49 apart, from -1.46 to 1.46. They sit 0.17 behind the front
            // edge, on a tread of about 0.25 before the next step begins.
            for (int i = 0; i < ducks; i++) kit.Add(Duck(new(i)), new((i - (ducks - 1) / 2f) * half * 2 / ducks, y + 0.42f, half * 0.75f - 0.17f),
                new(0, i * 13 - 30, 0), 0.62f);
        }
        // The great duck sits at 2.1, the top of five steps of 0.42, so it must be moved when
        // their number or height changes.
        return kit.Add(Duck(new(1)), new(0, 2.1f, 0), new(0, 8, 0), 2.1f).Paint(Brass).Rod(new(0, 3.35f, 0.1f), new(0, 3.4f, 0.1f), 0.3f, 10);
    }, 3.4f, 2.4f, 2.6f);

    /// <summary>
    /// Draws into the kit it is given and returns it, at full size round the origin with the beak
    /// towards positive z. Callers pass a new kit and add the result with their own place, turn and
    /// scale.
    /// </summary>
    private static MeshKit Duck(MeshKit kit) => kit.Paint(Flame, 0.03f).Blob(new(0, 0.16f, 0), new(0.36f, 0.3f, 0.46f), 0.02f)
        .Blob(new(0, 0.38f, 0.12f), new(0.25f, 0.25f, 0.25f), 0.02f).Paint(Orange).Box(new(0, 0.36f, 0.27f), new(0.12f, 0.04f, 0.12f))
        .Paint(Charcoal).Blob(new(0.09f, 0.42f, 0.2f), new(0.045f), 0, 0).Blob(new(-0.09f, 0.42f, 0.2f), new(0.045f), 0, 0)
        .Paint(Flame).Tube(new(0, 0.2f, -0.18f), new(0, 0.33f, -0.3f), 0.08f, 0.02f, 4);
}
