/*
 * Shapes the ridge's own props out of simple solids: the rock arch, survey lines, a signal mast, a
 * half-painted boulder and lettering. Each is a static model that the placing methods of this
 * class share. Boards and solids are stood up with Put, stencils and the paint stain are laid flat
 * with Mark, and the survey lines go down with Decorate.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class CrookedRidge
{
    /// <summary>A finger of rock: it rises at -X, bends twice and points down at the road.</summary>
    private static readonly Model crook = new(() =>
    {
        var kit = new MeshKit(2001);
        (Vector3 At, float Size)[] joints =
            [(new(-4.8f, 0, 0), 4.2f), (new(-4.4f, 3.4f, 0), 3), (new(-2.2f, 6, 0), 2.7f), (new(1.6f, 6.2f, 0), 2.2f), (new(3.4f, 3.8f, 0), 1.2f)];
        // Each pair of neighbouring joints gets four lumps, at 0, 1/4, 1/2 and 3/4 of the way,
        // with the first swollen by 1.12 so that the rock bulges at its bends. The far end of a
        // span is left to the next one, which is why the last joint gets its own lump below.
        foreach (var (from, to) in joints.Zip(joints.Skip(1)))
            for (int i = 0; i < 4; i++)
                kit.Paint(Rgb(i % 2 == 0 ? 0xB0704A : 0xC08858), 0.07f)
                    .Blob(Vector3.Lerp(from.At, to.At, i / 4f), new Vector3(float.Lerp(from.Size, to.Size, i / 4f) * (i == 0 ? 1.12f : 1)), 0.16f);
        return kit.Paint(Rgb(0xD8B088)).Blob(joints[^1].At, new(1.2f), 0.12f).Tone(new(0.8f, 0.78f, 0.82f), new(1.08f, 1.04f, 1));
    }, tall: true);

    private static readonly Model surveyLines = new(() =>
    {
        var kit = new MeshKit(2002).Paint(Paper, 0.08f);
        // The two dashed lines lie 0.3 - 0.04x apart, so they close in towards +X and would meet
        // at x = 7.5.
        kit.Repeat(14, 0.9f, (x, _) => kit.Cuboid(x, 0, 2 - x * 0.02f, 0.7f, 0.04f, 0.12f).Cuboid(x, 0, 1.7f + x * 0.02f, 0.7f, 0.04f, 0.12f));
        return kit.Repeat(11, 0.9f, (z, _) => kit.Cuboid(0.4f, 0, z, 0.12f, 0.04f, 0.7f).Cuboid(-4, 0, z * 0.7f, 0.12f, 0.04f, 0.5f));
    });

    /// <summary>Saucepan lids on a mast.</summary>
    private static readonly Model saucerSignal = Stock.Tall(() =>
    {
        var kit = new MeshKit(2003).Paint(Weathered).Column(0, 0, 0, 3, 0.06f);
        // Going up, the lids shrink from 0.7 to 0.34 in radius and tip from -10 to 11 degrees.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(0, 1.2f + i * 0.5f, 0), new(i * 7 - 10, 0, 0)))
                kit.Paint(i % 2 == 0 ? Tin : Copper).Lathe(9, (0, 0.7f - i * 0.12f), (0.12f, 0.2f), (0.2f, 0.05f));
        return kit.Shine(Slime).Blob(new(0, 3.1f, 0), new(0.2f), 0, 0);
    }, 0.5f, 2, 0.5f);

    /// <summary>The regiment whitewashes what doesn't move. It got as far as the ladder reaches.</summary>
    private static readonly Model whitewashed = Stock.Tall(() =>
    {
        var kit = new MeshKit(2009).Paint(Rgb(0x9C6450), 0.1f).Blob(new(0, 0.9f, 0), new(3.2f, 2.6f, 2.6f), 0.16f)
            .Blob(new(0.2f, 2.4f, -0.1f), new(2.3f, 2.3f, 1.9f), 0.16f).Blob(new(0.1f, 3.6f, -0.1f), new(1.6f, 1.2f, 1.4f), 0.18f);
        // Paint covers what lies below a wavy line between 2.15 and 2.85 and to the right of x =
        // -0.5. The crown and one flank stay red.
        return kit.Stain(Paper, 0.94f, (at, _) => at.Y < 2.5f + 0.35f * MathF.Sin(at.X * 5) && at.X > -0.5f).Tone(new(0.86f), new(1.05f));
    }, 2.8f, 2.2f, 2.2f);

    private static readonly Model wetPaint = Lettering.Board("WET/PAINT", Paper, Red), spilt = new(() => Traces.Stain(4, Paper * 0.95f));

    private static readonly Model shopDay = Lettering.Board("SHOP ON/WEDNESDAYS", Red, Paper), busBay = Lettering.Stencil("BUS", 1.3f, Mustard);

    /// <summary>
    /// Counted from 1 while the array counts from 0: turns[0] reads "1". Queue needs one for each
    /// of its seven keepers.
    /// </summary>
    private static readonly Model[] turns = [.. Enumerable.Range(1, 7).Select(number => Lettering.Stencil($"{number}", 0.7f, Paper))];
}
