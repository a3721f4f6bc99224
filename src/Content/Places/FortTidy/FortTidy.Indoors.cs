/*
 * Builds the furniture and floor markings of the barracks, the bar, the prison and the garage, and
 * sets them out at fixed coordinates. The models are static fields shaped around their own origin,
 * so the four methods that take a Site can turn, scale or lift them into place. Those methods
 * share no changing state, and lean on Cordon and TubeAt for what several houses need. A change to
 * a model shows wherever it is placed: the boots alone stand in the barracks seven times.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What is in its houses, in the order that the manual asks for.</summary>
internal sealed partial class FortTidy
{
    /// <summary>
    /// Static fields are set in the order of the text, so this stays above the icon, whose builder
    /// reads it.
    /// </summary>
    private static readonly Vector3 amber = Rgb(0xD89430);

    /// <summary>On the square that is painted for them.</summary>
    private static readonly Model boots = new(() =>
    {
        var kit = new MeshKit(2360).Paint(Mustard, 0);
        kit.OnGround(() => kit.Mark(default, 0.56f, 0.5f), 0.066f);
        // One boot is described, at x 0.12, and Both supplies its partner.
        return kit.Both(() => kit.Paint(Charcoal, 0.03f).Cuboid(0.12f, 0.07f, 0.03f, 0.16f, 0.12f, 0.36f, 0.03f)
            .Cuboid(0.12f, 0.15f, -0.08f, 0.15f, 0.26f, 0.17f, 0.02f));
    });

    /// <summary>Laid out for an inspection: by size, as everything.</summary>
    private static readonly Model layout = new(() =>
    {
        var kit = new MeshKit(2361).Paint(Olive * 0.8f, 0.02f).Cuboid(0, 0.06f, 0, 2.5f, 0.02f, 1.5f).Paint(Linen, 0)
            .Cuboid(0, 0.08f, -0.62f, 2.3f, 0.02f, 0.07f);
        // Twelve ticks at 0.2 span 2.2 and so fit the strip of 2.3. They start at 0.1, which is
        // the strip's top (0.08 + 0.02).
        kit.Repeat(12, 0.2f, (x, _) => kit.Paint(Charcoal, 0).Cuboid(x, 0.1f, -0.62f, 0.02f, 0.004f, 0.07f));
        // The index drives the size: widths run from 0.14 to 0.265, which still leaves a gap at a
        // spacing of 0.38. More pieces or a steeper step would make neighbours touch.
        kit.Repeat(6, 0.38f, (x, i) => kit.Paint(i % 2 == 0 ? Khaki : Linen, 0.03f)
            .Cuboid(x, 0.08f, -0.28f, 0.14f + i * 0.025f, 0.04f + i * 0.02f, 0.2f + i * 0.02f, 0.01f));
        kit.Repeat(5, 0.44f, (x, i) => kit.Paint(Tin).Column(x, 0.08f, 0.14f, 0.06f + i * 0.035f, 0.06f + i * 0.014f, 8));
        return kit.Repeat(7, 0.3f, (x, i) => kit.Paint(Steel).Cuboid(x, 0.08f, 0.52f, 0.035f, 0.02f, 0.1f + i * 0.035f));
    });

    /// <summary>One blanket hangs over the edge. It has been reported.</summary>
    private static readonly Model fallenBlanket = new(() => new MeshKit(2362).Paint(Red * 0.7f, 0.08f).Rough(0.03f)
        .Blob(new(0, 0.94f, 0), new(0.8f, 0.3f, 1.2f), 0.2f)
        .Blob(new(0.5f, 0.5f, 0.1f), new(0.24f, 1, 0.8f), 0.15f).Blob(new(0.75f, 0.1f, 0.2f), new(0.9f, 0.16f, 1), 0.2f));

    /// <summary>What they drink to, with a candle on either side.</summary>
    private static readonly Model icon = new(() =>
    {
        // The board's face lies at z 0.16, and the marks on it at 0.165, 0.17 and 0.172. These
        // small steps keep the layers from flickering through one another.
        var kit = new MeshKit(2363).Paint(Brass, 0.03f).Cuboid(0, 0.85f, 0.12f, 1.3f, 1.4f, 0.08f, 0.02f).Paint(Navy * 0.7f)
            .Mark(new(0, 1.55f, 0.165f), 1.08f, 1.18f)
            .Shine(amber, 0.5f).Mark(new(0.04f, 1.45f, 0.17f), 0.44f, 0.62f).Shine(Paper, 0.5f).Mark(new(0.04f, 1.8f, 0.172f), 0.52f, 0.16f)
            .Paint(amber * 0.8f).Mark(new(-0.25f, 1.58f, 0.17f), 0.12f, 0.06f).Mark(new(-0.25f, 1.3f, 0.17f), 0.12f, 0.06f)
            .Mark(new(-0.32f, 1.44f, 0.17f), 0.06f, 0.34f)
            .Paint(PlankDark).Cuboid(0, 0.7f, 0.3f, 1.7f, 0.07f, 0.4f);
        // Heights build on the shelf, whose top is 0.7 + 0.07 = 0.77. The tall candle adds 0.3, so
        // its flame starts at 1.07; the short one adds 0.16 and its flame starts at 0.93. Change a
        // candle's height and its flame has to move too.
        return kit.Both(() => kit.Paint(Ivory).Column(0.7f, 0.77f, 0.3f, 0.3f, 0.05f, 6).Shine(Flame)
            .Tube(new(0.7f, 1.07f, 0.3f), new(0.7f, 1.22f, 0.3f), 0.035f, 0, 5)
            .Paint(Ivory).Column(0.52f, 0.77f, 0.38f, 0.16f, 0.05f, 6).Shine(Flame)
            .Tube(new(0.52f, 0.93f, 0.38f), new(0.52f, 1.06f, 0.38f), 0.03f, 0, 5));
    });

    /// <summary>Polished, stacked, and dry.</summary>
    private static readonly Model glasses = new(() =>
    {
        var kit = new MeshKit(2364);
        // Storeys of 16, 9, 4 and 1 make thirty glasses.
        for (int storey = 0; storey < 4; storey++)
            for (int one = 0; one < (4 - storey) * (4 - storey); one++)
            {
                // The remainder gives the column and the whole-number division the row; side is a
                // float so that half steps survive the centring. Glass 5 of the lowest storey gets
                // 1 - 1.5 = -0.5 both ways. The next storey is centred on -1, 0 and 1, so its
                // glasses stand over the gaps below.
                float side = 4 - storey, x = one % (4 - storey) - (side - 1) / 2, z = one / (4 - storey) - (side - 1) / 2;
                kit.Shine(Rgb(0xB4D4D8), 0.12f);
                // The profile climbs outside to 0.21 and comes back down inside, which leaves the
                // glass hollow. Steps of 0.17 clear its widest diameter of 0.16, and storeys of
                // 0.22 clear its height.
                using (kit.At(new(x * 0.17f, storey * 0.22f, z * 0.17f))) kit.Lathe(5, (0, 0.055f), (0.21f, 0.08f), (0.2f, 0.06f), (0.05f, 0.04f));
            }
        return kit;
    });

    /// <summary>One thousand and ninety-six days, in fives. Whoever counted them was the warder.</summary>
    private static readonly Model tally = new(() =>
    {
        var kit = new MeshKit(2365).Paint(Charcoal, 0.03f);
        for (int row = 0; row < 4; row++)
            for (int five = 0; five < 9; five++)
            {
                // Group 4 of nine sits in the middle, so x runs from -1.92 to 1.92, and the rows
                // go down from 1.95 to 0.99.
                float x = (five - 4) * 0.48f, y = 1.95f - row * 0.32f;
                for (int stroke = 0; stroke < 4; stroke++)
                    kit.Mark(new(x - 0.12f + stroke * 0.08f, y + kit.Dice(-0.015f, 0.015f), 0.2f), 0.03f, 0.24f);
                // The last three groups of the bottom row stay uncrossed, which makes 144 strokes
                // and 33 bars. The bar lies 0.003 in front of the strokes so that it covers them.
                if (row < 3 || five < 6)
                    kit.Face(new(x - 0.18f, y - 0.09f, 0.203f), new(x - 0.18f, y - 0.06f, 0.203f),
                        new(x + 0.18f, y + 0.1f, 0.203f), new(x + 0.18f, y + 0.07f, 0.203f));
            }
        return kit;
    });

    private static readonly Model yard = Lettering.Stencil("YARD", 0.7f, Paper), lorryOnly = Lettering.Stencil("LORRY", 0.6f, Paper);

    private static readonly Model oil = new(() => Traces.Stain(7, Charcoal * 0.5f));

    /// <summary>Each tool has its outline on the wall. One has been lent.</summary>
    private static readonly Model toolWall = new(() =>
    {
        var kit = new MeshKit(2366).Paint(Rgb(0xC8B070), 0.02f).Cuboid(0, 1.02f, 0.12f, 3.4f, 1.1f, 0.05f);
        return kit.Repeat(8, 0.4f, (x, i) =>
        {
            // Tools hang from one height and grow downwards. The longest, 0.89, ends at 1.13,
            // still above the board's lower edge at 1.02.
            float length = 0.4f + i * 0.07f, top = 2.02f;
            // The outline is 0.06 longer than the tool and centred on it, so 0.03 shows above and
            // below.
            kit.Paint(Paper, 0).Mark(new(x, top - length / 2, 0.15f), 0.2f, length + 0.06f);
            // Leaves just this round of Repeat, after the outline is drawn: the sixth place stays
            // empty and the last two tools still follow.
            if (i == 5) return;
            kit.Paint(i % 2 == 0 ? Red : Steel, 0.03f).Cuboid(x, top - length, 0.16f, 0.07f, length, 0.05f)
                .Paint(Iron).Cuboid(x, top - 0.14f, 0.16f, 0.16f, 0.12f, 0.07f);
        });
    });

    private static void Cordon(Site site, params (float X, float Z)[] cones)
    {
        // The turn comes from the position, so cones stand at different angles, yet the same ones
        // each time: x -25.6 gives -1024 degrees, which is 56.
        foreach (var (x, z) in cones) site.Decorate(Stock.TrafficCone, new(x, z), x * 40);
    }

    private static void TubeAt(Site site, float x, float z, float turn = 180) => site.Decorate(Stock.NeonTube, new(x, z), turn);

    private static void InTheBarracks(Site site)
    {
        // Sizes rise along the row: 0.8, 0.92, 1.04, 1.16.
        foreach (var (i, x) in new[] { -29f, -26.8f, -24.6f, -22.4f }.Index()) site.Decorate(boots, new(x, -6.7f), 180, 0.8f + i * 0.12f);
        foreach (var (i, x) in new[] { -29f, -26.8f }.Index()) site.Decorate(boots, new(x, -11.7f), 0, 0.8f + i * 0.12f);
        site.Decorate(layout, new(-25.4f, -8.9f), 180);
        site.Decorate(fallenBlanket, new(-24.6f, -13), 0);
        // This pair has the largest size of the front row, but stands askew beside the fallen
        // blanket, inside the cones.
        site.Decorate(boots, new(-23, -11.4f), 64, 1.16f);
        Cordon(site, (-25.6f, -11.4f), (-24.2f, -10.9f), (-22.6f, -10.8f), (-22, -12.2f), (-22.2f, -13.4f));
        TubeAt(site, -27, -4);
        TubeAt(site, -23, -4);
    }

    private static void InTheBar(Site site)
    {
        site.Decorate(icon, new(-28, 19.2f), 90);
        // One unit in front of the icon, which the turn of 90 makes face that way.
        site.Lamp(-27, 1.4f, 19.2f, new(2.6f, 1.5f, 0.5f), 4.5f, flicker: 0.1f);
        foreach (var (x, z, turn) in new[] { (-26.2f, 14.2f, 12f), (-22.2f, 15, 72) }) site.Decorate(glasses, new(x, z), turn, lift: 0.76f);
    }

    private static void InThePrison(Site site)
    {
        const float Radius = 1.5f;
        site.Decorate(tally, new(16, 15), 90);
        var middle = new Vector2(23.6f, 16.4f);
        // Seventeen points for sixteen sides: the last angle is a full turn and lands on the first
        // point again, (25.1, 16.4), which closes the circle. With sixteen points one side would
        // stay open.
        site.Ground.FloorLine(Paper, [.. Enumerable.Range(0, 17).Select(i => i * MathF.Tau / 16)
            .Select(angle => middle + Radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)))]);
        site.Mark(yard, middle.X, middle.Y);
        TubeAt(site, 16, 17.4f, 90);
        TubeAt(site, 22, 24);
    }

    private static void InTheGarage(Site site)
    {
        site.Decorate(toolWall, new(26, -6), 180);
        // The first corner is given again at the end to close the rectangle. The lettering goes
        // outside it, beyond z -11.
        site.Ground.FloorLine(Mustard, new(18.7f, -8.2f), new(25.4f, -8.2f), new(25.4f, -11), new(18.7f, -11), new(18.7f, -8.2f));
        site.Mark(lorryOnly, 22, -11.9f);
        site.Mark(oil, 26.4f, -11.6f, scale: 1.2f);
        Cordon(site, (25.3f, -12.2f), (25.5f, -10.8f), (27.3f, -10.7f), (27.4f, -12.3f));
        TubeAt(site, 21, -6);
    }
}
