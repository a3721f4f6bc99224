/*
 * Builds heaps of goods, each in a kit of its own that the method returns. Loops lay out the
 * repeated pieces, with index arithmetic for rows and layers and small Dice turns where a pile
 * should look hand-stacked. Pieces placed under kit.At use local coordinates. What is added after
 * that scope is back in the coordinates of the whole heap, which is how straps, labels and cables
 * stay straight while the things beneath them are turned.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Heaps of one thing each, which somebody on Great Lull has put down and never come back for.</summary>
public static class Leavings
{
    /// <summary>A ring of straw with three eggs that are far too large for it.</summary>
    public static MeshKit Nest()
    {
        var kit = new MeshKit(260);
        // Twelve steps of 0.524 radians, about 30 degrees each, close the circle.
        for (int i = 0; i < 12; i++)
        {
            var (s, c) = MathF.SinCos(i * 0.524f);
            // A straw ends 0.9 radians past its start, nearly two steps on, so neighbours overlap
            // and leave no gap in the ring.
            var (s2, c2) = MathF.SinCos(i * 0.524f + 0.9f);
            kit.Paint(Sand * kit.Dice(0.8f, 1.1f), 0.1f)
                .Tube(new(c * 0.3f, 0.05f + i % 3 * 0.03f, s * 0.3f), new(c2 * 0.33f, 0.08f, s2 * 0.33f), 0.05f, 0.03f, 4);
        }
        // Steps of 2.1 radians, about 120 degrees, share the middle evenly among the three eggs.
        for (int i = 0; i < 3; i++)
            kit.Paint(Ivory * 1.15f, 0.03f)
                .Blob(new(MathF.Cos(i * 2.1f) * 0.12f, 0.15f, MathF.Sin(i * 2.1f) * 0.12f), new(0.18f, 0.24f, 0.18f), 0, 1);
        return kit;
    }

    public static MeshKit Tyres()
    {
        var kit = new MeshKit(261);
        // The first two tyres lie on each other, slightly askew; the third is tipped by 62 degrees
        // and leans beside them.
        Ring(new(0, 0.1f, 0), default);
        Ring(new(0.05f, 0.28f, 0.03f), new(4, 30, 0));
        Ring(new(0.42f, 0.3f, 0.1f), new(0, 20, 62));
        return kit;

        // Adds one tyre to the kit of the enclosing method. It is built flat around the local
        // origin, so the position and turn passed in do all the placing.
        void Ring(Vector3 at, Vector3 turn)
        {
            using (kit.At(at, turn))
                for (int i = 0; i < 9; i++)
                {
                    var (s, c) = MathF.SinCos(i * MathF.Tau / 9);
                    // The end of one segment is the start of the next, and the ninth ends at a
                    // full turn, where the first began, so the ring closes.
                    var (s2, c2) = MathF.SinCos((i + 1) * MathF.Tau / 9);
                    kit.Paint(Tyre * 1.5f, 0.12f).Tube(new(c * 0.26f, 0, s * 0.26f), new(c2 * 0.26f, 0, s2 * 0.26f), 0.1f, 0.1f, 6);
                }
        }
    }

    /// <summary>Tied with string, as if they were still to be delivered.</summary>
    public static MeshKit Papers()
    {
        var kit = new MeshKit(262);
        // Layers are 0.05 apart and 0.045 thick, which leaves a thin dark line between them. The
        // fifth ends at 0.2525.
        for (int i = 0; i < 5; i++)
            using (kit.At(new(0, 0.03f + i * 0.05f, 0), new(0, kit.Dice(-9, 9), 0)))
                kit.Paint(i % 2 == 0 ? Paper : Linen * 0.92f, 0.04f).Box(default, new(0.52f, 0.045f, 0.38f));
        // The pink sheet lies just above the top layer, from 0.255 to 0.275. Both strings run from
        // 0 to 0.29 and stand 0.02 out beyond the papers on each side, so they must grow with the
        // pile if layers are added.
        return kit.Paint(Pink).Box(new(0.02f, 0.265f, 0.01f), new(0.4f, 0.02f, 0.3f)).Paint(Sacking)
            .Box(new(0, 0.145f, 0), new(0.03f, 0.29f, 0.42f))
            .Box(new(0, 0.145f, 0), new(0.56f, 0.29f, 0.03f));
    }

    /// <summary>A camera that has come off its bracket, and still looks up.</summary>
    public static MeshKit Camera()
    {
        var kit = new MeshKit(263);
        // Housing and lens are built along z and tilted together. The glass reaches 0.39, a little
        // past the end of its tube at 0.38, so that it is not hidden inside.
        using (kit.At(new(0, 0.16f, 0), new(-28, 35, 8)))
            kit.Paint(Steel * 1.05f).Box(default, new(0.26f, 0.24f, 0.5f), 0.03f).Paint(Charcoal)
                .Tube(new(0, 0, 0.24f), new(0, 0, 0.38f), 0.1f, 0.12f, 8)
                .Shine(Glass * 1.2f, 0.3f).Tube(new(0, 0, 0.37f), new(0, 0, 0.39f), 0.09f, 0.09f, 8);
        // The torn cables come after the tilt has ended, so they stay near the ground however the
        // housing is turned.
        return kit.Paint(Red).Tube(new(-0.1f, 0.03f, -0.2f), new(-0.42f, 0.02f, -0.3f), 0.02f, 0.02f, 4)
            .Paint(Navy).Tube(new(-0.05f, 0.03f, -0.22f), new(-0.3f, 0.02f, -0.42f), 0.02f, 0.02f, 4);
    }

    /// <summary>Brown envelopes with a window, one of them full.</summary>
    public static MeshKit PayPackets()
    {
        var kit = new MeshKit(264);
        // Each envelope is turned 47 degrees further and lies 0.025 higher. The last has its
        // window's top at 0.125, which is where the mint wad begins.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(i * 0.1f - 0.16f, 0.03f + i * 0.025f, i % 2 * 0.1f), new(0, i * 47, 0)))
                kit.Paint(Sacking * 1.15f, 0.05f).Box(default, new(0.4f, 0.03f, 0.22f)).Paint(Paper)
                    .Box(new(0.06f, 0.014f, 0), new(0.16f, 0.012f, 0.08f));
        return kit.Paint(Mint).Box(new(0.12f, 0.15f, 0.08f), new(0.3f, 0.05f, 0.15f));
    }

    /// <summary>A basket on a float, with the last catch in it.</summary>
    public static MeshKit FishTrap()
    {
        // The second profile is a rim, slightly wider than the basket's mouth, that covers its
        // upper edge.
        var kit = new MeshKit(265).Paint(Sacking, 0.12f).Lathe(9, (0, 0.2f), (0.16f, 0.27f), (0.3f, 0.29f)).Paint(Weathered)
            .Lathe(9, (0.27f, 0.3f), (0.32f, 0.3f));
        // The fish stand around the middle, tilted by 62, 53, 44 and 35 degrees; only the third is
        // orange.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(MathF.Cos(i * 1.6f) * 0.12f, 0.34f, MathF.Sin(i * 1.6f) * 0.12f), new(62 - i * 9, i * 92, 0)))
                kit.Paint(i == 2 ? Orange : Paints.Sky * 1.15f, 0.08f).Blob(default, new(0.15f, 0.12f, 0.42f), 0, 1)
                    .Blade(new(-0.09f, 0, 0.3f), new(0.09f, 0, 0.3f), new(0, 0, 0.16f));
        // The line starts near the rim and ends at the float, so moving the float means moving the
        // tube's second point too.
        return kit.Paint(Red).Blob(new(0.36f, 0.1f, 0.2f), new(0.2f), 0, 1).Paint(Linen)
            .Tube(new(0.25f, 0.28f, 0.1f), new(0.36f, 0.16f, 0.2f), 0.015f, 0.015f, 3);
    }

    public static MeshKit LeadPipes()
    {
        var kit = new MeshKit(266);
        // Pipes 0 to 2 form the lower row at z -0.15, 0 and 0.15. Pipes 3 and 4 lie at -0.075 and
        // 0.075, in the hollows between them, and 0.12 higher, which with a radius of 0.07 just
        // lets them touch.
        for (int i = 0; i < 5; i++)
            using (kit.At(new(0, i < 3 ? 0.07f : 0.19f, (i < 3 ? i - 1 : i - 3.5f) * 0.15f), new(0, kit.Dice(-6, 6), 0)))
                kit.Paint(Iron * 1.15f, 0.08f).Tube(new(-0.42f, 0, 0), new(0.42f, 0, 0), 0.07f, 0.07f, 7).Paint(Ash)
                    .Tube(new(0.415f, 0, 0), new(0.425f, 0, 0), 0.045f, 0.045f, 6);
        return kit;
    }

    /// <summary>Folded, with a peg on top.</summary>
    public static MeshKit Laundry()
    {
        var kit = new MeshKit(267);
        Vector3[] colours = [Linen * 1.05f, Paints.Sky, Linen, Pink, Linen * 1.1f];
        // Each piece is 0.07 thick and 0.07 above the last, so they touch, and 0.02 narrower, from
        // 0.5 at the bottom to 0.42 on top.
        foreach (var (i, colour) in colours.Index())
            using (kit.At(new(0, 0.04f + i * 0.07f, 0), new(0, kit.Dice(-8, 8), 0)))
                kit.Paint(colour, 0.04f).Box(default, new(0.5f - i * 0.02f, 0.07f, 0.36f), 0.025f);
        return kit.Paint(Heartwood).Box(new(0.1f, 0.4f, 0), new(0.05f, 0.05f, 0.16f));
    }

    public static MeshKit PowderKeg()
    {
        var kit = new MeshKit(268).Paint(PlankDark * 1.1f, 0.08f).Lathe(9, (0, 0.18f), (0.13f, 0.22f), (0.32f, 0.22f), (0.45f, 0.18f));
        // The hoops must be wider than the staves at their height: at 0.08 the keg measures about
        // 0.205 and the hoop 0.215.
        foreach (float y in (float[])[0.08f, 0.35f]) kit.Paint(Iron).Lathe(9, (y, 0.215f), (y + 0.05f, 0.225f));
        return kit.Paint(Red).Box(new(0, 0.23f, -0.2f), new(0.18f, 0.14f, 0.06f)).Paint(Ash, 0.15f)
            .Blob(new(0.28f, 0.02f, 0.12f), new(0.3f, 0.1f, 0.24f), 0.2f, 1);
    }

    public static MeshKit SteelBars()
    {
        var kit = new MeshKit(269);
        // Whole-number division makes two layers of three: i / 3 is the layer, i % 3 the place in
        // it. Bar 4 is thus in the middle of the upper layer, at height 0.14, shifted by 0.04.
        for (int i = 0; i < 6; i++)
            using (kit.At(new(0, 0.05f + i / 3 * 0.09f, (i % 3 - 1) * 0.15f + i / 3 * 0.04f), new(0, kit.Dice(-3, 3), 0)))
                kit.Paint(Steel * 1.2f, 0.05f).Box(default, new(0.72f, 0.08f, 0.12f), 0.012f);
        // The strap reaches 0.2, just over the upper bars, which end at 0.18.
        return kit.Paint(Mustard).Box(new(-0.12f, 0.1f, 0), new(0.05f, 0.2f, 0.5f));
    }

    /// <summary>Two tins, of which one has been tried on the ground.</summary>
    public static MeshKit PaintTins() => new MeshKit(270)
        .Paint(Tin).Lathe(10, (0, 0.15f), (0.3f, 0.15f)).Paint(Red).Lathe(10, (0.08f, 0.155f), (0.22f, 0.155f))
        .Lathe(10, (0.3f, 0.13f), (0.31f, 0.13f))
        .Add(new MeshKit(271).Paint(Tin * 0.95f).Lathe(10, (0, 0.15f), (0.3f, 0.15f)).Paint(Teal).Lathe(10, (0.08f, 0.155f), (0.22f, 0.155f)),
            new(0.33f, 0.15f, 0.16f), new(0, 30, 90))
        .Paint(Teal, 0.04f).Blob(new(0.52f, 0.01f, 0.2f), new(0.4f, 0.04f, 0.28f), 0.15f, 1);

    public static MeshKit Glassware()
    {
        var kit = new MeshKit(272).Paint(Plank, 0.05f).Box(new(0, 0.05f, 0), new(0.58f, 0.1f, 0.34f));
        // i % 3 gives the column and i / 3 the row, so flask 5 stands at x 0.18, z 0.08. At 0.09
        // the flasks start a little inside the board, which ends at 0.1, and no gap shows below
        // them.
        for (int i = 0; i < 6; i++)
            kit.Add(Flask(i), new((i % 3 - 1) * 0.18f, 0.09f, i / 3 * 0.16f - 0.08f));
        return kit;

        // Each flask has its own kit, numbered 273 to 278, which Add then copies to its place on
        // the board.
        static MeshKit Flask(int i) => new MeshKit(273 + i).Paint(i % 2 == 0 ? Glass * 1.25f : Mint, 0.05f)
            .Lathe(7, (0, 0.07f), (0.12f, 0.075f), (0.2f, 0.03f), (0.3f, 0.03f));
    }

    public static MeshKit Fuses()
    {
        var kit = new MeshKit(280).Paint(Olive, 0.05f).Box(new(0, 0.06f, 0), new(0.5f, 0.12f, 0.32f), 0.015f);
        // Five fuses, 0.09 apart, lie centred on the box. The brass cap is 0.002 wider than the
        // ivory and continues where it ends.
        for (int i = 0; i < 5; i++)
            kit.Paint(Ivory * 1.1f).Tube(new(i * 0.09f - 0.18f, 0.16f, -0.1f), new(i * 0.09f - 0.18f, 0.16f, 0.1f), 0.035f, 0.035f, 6)
                .Paint(Brass).Tube(new(i * 0.09f - 0.18f, 0.16f, 0.1f), new(i * 0.09f - 0.18f, 0.16f, 0.14f), 0.037f, 0.037f, 6);
        return kit;
    }
}
