/*
 * Holds the look of the cave: its ground colours, the plants and walls that Cavern spreads, and
 * the models made for this place alone. Build and its helpers put these down by name. The models
 * are built from rods, cuboids and blobs around their own origin with Y as height, so parts below
 * 0 reach under the floor they stand on. Nothing here reads the ledge positions.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Dark slate, and whatever hangs.</summary>
internal sealed partial class RopeCave
{
    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x4C5A70), Rgb(0x6C7488)) with { Moss = Rgb(0x4C7078) };

    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, seed) => Roped(CaveWalls.Beds(kit, Rgb(0x566684)), seed)), Hedge = [.. Stock.Slabs, .. Stock.Stalagmites],
            High = [],
        Low = [Stock.Pebbles, Stock.GlowCaps],
    };

    private static readonly Model ropeRules = Lettering.Board("ONE ROPE/MOVES ITS/NUMBERS", PlankDark, Paper, 0.2f),
        wayDown = Lettering.Board("DOWN/30 KNOTS", PlankDark, Paper, 0.2f), soundings = Lettering.Board("DEPTH/SEE ROPE", Charcoal, Paper, 0.2f),
        waitingFor = Lettering.Board("OTHER HALF/DUE 1983", Charcoal, Mustard, 0.2f),
            lastLetter = Lettering.Board("STILL/LOST", PlankDark, Paper, 0.2f);

    /// <summary>
    /// The brass handle starts at 0.4, the height of the leather body, and so sits on its top.
    /// </summary>
    private static readonly Model suitcase = new(() => new MeshKit(2358).Paint(Leather).Cuboid(0, 0, 0, 0.55f, 0.4f, 0.2f, 0.03f)
        .Paint(Brass).Cuboid(0, 0.4f, 0, 0.18f, 0.05f, 0.04f));

    private static readonly Model winch = Stock.Low(() =>
    {
        // The drum turns on an axis 0.75 high, between two pairs of legs that meet above it at
        // 0.95.
        var kit = new MeshKit(2355).Paint(Rgb(0xE4E0D2), 0.05f).Rod(new(-0.5f, 0.75f, 0), new(0.5f, 0.75f, 0), 0.3f, 10);
        foreach (float side in (ReadOnlySpan<float>)[-0.62f, 0.62f])
            kit.Paint(PlankDark, 0.06f).Rod(new(side, 0, -0.45f), new(side, 0.95f, 0), 0.07f).Rod(new(side, 0, 0.45f), new(side, 0.95f, 0), 0.07f);
        // The crank goes outwards and then up. The rope ends 2.4 below the winch's foot, so that
        // it seems to run on into the depth.
        return kit.Paint(Iron).Rod(new(0.6f, 0.75f, 0), new(0.95f, 0.75f, 0), 0.04f).Rod(new(0.95f, 0.75f, 0), new(0.95f, 1.15f, 0), 0.04f)
            .Paint(Rgb(0xE4E0D2)).Rod(new(0, 0.7f, -0.3f), new(0, -2.4f, -1.3f), 0.05f);
    }, 1.3f, 1, 0.9f);

    /// <summary>Coils on pegs, by length.</summary>
    private static readonly Model ropeStore = Stock.Low(() =>
    {
        var kit = new MeshKit(2356).Paint(PlankDark, 0.06f).Column(-1, 0, 0, 1.9f, 0.08f).Column(1, 0, 0, 1.9f, 0.08f)
            .Rod(new(-1.1f, 1.7f, 0), new(1.1f, 1.7f, 0), 0.06f);
        return kit.Repeat(4, 0.48f, (x, i) =>
        {
            for (int turn = 0; turn < 10; turn++)
            {
                // A ring of ten straight rods, each starting where the one before ended; the tenth
                // ends at a full turn, back at the first.
                var (sine, cosine) = MathF.SinCos(turn * MathF.Tau / 10);
                var (nextSine, nextCosine) = MathF.SinCos((turn + 1) * MathF.Tau / 10);
                // Half the coil's height. The centre is lowered by the same amount, so each coil
                // hangs from 1.68 however long it is: the first ends at 1.08, the fourth at 0.6.
                float high = 0.3f + i * 0.08f;
                kit.Paint(i == 2 ? Orange : Rgb(0xE4E0D2), 0.06f)
                    .Rod(new(x + sine * 0.17f, 1.68f - high + cosine * high, 0.1f),
                        new(x + nextSine * 0.17f, 1.68f - high + nextCosine * high, 0.1f), 0.055f, 4);
            }
        });
    }, 2.2f, 1.7f, 0.4f);

    /// <summary>Where the half bridge ends: sawn beams, and ropes that go on for a bit.</summary>
    private static readonly Model tornEnd = new(() =>
    {
        var kit = new MeshKit(2357);
        // Beams and loose ropes are mirrored to both sides. The barrier is added once, outside
        // Both, because it already spans the width; its paper band is 0.005 thicker than the red
        // bar and so shows.
        return kit.Both(() => kit.Paint(Heartwood).Rod(new(0.5f, -0.1f, -0.4f), new(0.5f, -0.1f, 0.5f), 0.09f)
            .Paint(Rgb(0xE4E0D2)).Rod(new(0.75f, 1, 0), new(0.8f, 0.3f, 0.7f), 0.035f).Rod(new(0.8f, 0.3f, 0.7f), new(0.85f, -2.2f, 0.9f), 0.035f))
            .Paint(Red).Rod(new(-0.8f, 0.95f, 0), new(0.8f, 0.95f, 0), 0.05f).Paint(Paper).Rod(new(-0.25f, 0.95f, 0), new(0.25f, 0.95f, 0), 0.055f);
    }, loose: true);

    /// <summary>
    /// Walls with seed 2 stay bare for variety. On the others a knotted rope hangs to 0.5 + seed *
    /// 0.3, so seed 0 ends at 0.5 and seed 1 at 0.8.
    /// </summary>
    private static MeshKit Roped(MeshKit kit, int seed) => seed == 2 ? kit : kit.Paint(Rgb(0xE4E0D2), 0.04f)
        .Rod(new(-0.5f, 3.2f, 0.7f), new(-0.45f, 0.5f + seed * 0.3f, 1.2f), 0.04f)
            .Blob(new(-0.45f, 0.5f + seed * 0.3f, 1.2f), new(0.15f, 0.2f, 0.15f), 0.05f);
}
