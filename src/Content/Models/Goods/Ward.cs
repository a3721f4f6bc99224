/*
 * Builds the furniture of a hospital, with every public method returning a MeshKit that it has
 * filled with painted boxes, tubes and marks. Paint, Shine and Rough set a state that holds for
 * the shapes after them until the next such call, so the order of a chain matters. Guest and Digit
 * draw into the kit of their caller: Drawers hands the open drawer to Guest, and Display puts two
 * Digits on the panel of DarkDisplay.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What stands about in a hospital. All of it faces +Z.</summary>
public static class Ward
{
    /// <summary>Steel drawers for guests, three high and two wide. One of them may be open.</summary>
    public static MeshKit Drawers(bool open)
    {
        // With open set, the +X drawer of the middle row is drawn by Guest instead of as a closed
        // front.
        var kit = new MeshKit(60);
        kit.Paint(Steel * 0.62f, 0.02f).Box(new(0, 1.0f, 0), new(1.96f, 2.0f, 0.86f), 0.02f);
        for (int i = 0; i < 6; i++)
        {
            // Whole-number division makes three rows of two: i = 3 gives x = 0.475 and y = 0.99.
            // Steps of 0.95 and 0.63 leave narrow gaps between fronts of 0.87 by 0.56.
            float x = i % 2 * 0.95f - 0.475f, y = 0.36f + i / 2 * 0.63f;
            if (open && i == 3) { Guest(kit, x, y); continue; }
            // The front ends at z = 0.465. The label at 0.467 and its red line at 0.469 each lie 2
            // mm further out, so that no two surfaces share a plane and flicker.
            kit.Paint(Steel * 1.08f, 0.05f).Box(new(x, y, 0.44f), new(0.87f, 0.56f, 0.05f), 0.012f);
            kit.Paint(Charcoal).Box(new(x + 0.26f, y, 0.49f), new(0.20f, 0.05f, 0.05f))
                .Paint(Paper, 0).Mark(new(x - 0.18f, y + 0.10f, 0.467f), 0.17f, 0.11f)
                .Paint(Red, 0).Mark(new(x - 0.18f, y + 0.075f, 0.469f), 0.11f, 0.02f);
        }
        return kit.Occlude(0.6f, 0.4f);
    }

    /// <summary>Somebody sleeps in, under a sheet, with a label on the toe.</summary>
    private static void Guest(MeshKit kit, float x, float y)
    {
        // No hole is cut into the cabinet: this dark slab reaches 1 cm out of its face at z = 0.43
        // and passes for the opening.
        kit.Paint(Charcoal * 0.4f, 0).Box(new(x, y, 0.41f), new(0.84f, 0.54f, 0.06f));
        // The tray runs from z = 0.42, inside the dark slab, to 1.62, just inside the front that
        // has been pulled out with it. That front has the size of the closed ones.
        kit.Paint(Steel, 0.03f).Box(new(x, y - 0.20f, 1.02f), new(0.76f, 0.05f, 1.20f), 0.01f)
            .Box(new(x, y, 1.64f), new(0.87f, 0.56f, 0.05f), 0.012f);
        // The sheet starts 5 mm below the top of the tray and narrows from 0.58 to 0.24 as it
        // rises. Rough goes back to 0 at the end, or the feet and the label would be crumpled too.
        kit.Paint(Paper, 0.03f).Rough(0.012f).Loft(6,
            [new(y - 0.18f, 0.58f, 1.02f, 0.6f, x, 0.98f), new(y - 0.03f, 0.46f, 0.96f, 0.5f, x, 0.96f),
            new(y + 0.03f, 0.24f, 0.80f, 0.4f, x, 0.94f)]).Rough(0);
        // The feet start at z = 1.48, where the sheet ends at 1.49, and stop short of the drawer's
        // front at 1.615.
        foreach (float side in (ReadOnlySpan<float>)[-0.09f, 0.09f])
            kit.Paint(DeadSkin).Box(new(x + side, y - 0.06f, 1.53f), new(0.10f, 0.22f, 0.10f), 0.03f, 0.8f);
        kit.Paint(Mustard, 0).Box(new(x + 0.15f, y + 0.02f, 1.58f), new(0.10f, 0.015f, 0.07f));
    }

    public static MeshKit Trolley()
    {
        var kit = new MeshKit(61);
        kit.Paint(Steel, 0.04f).Box(new(0, 0.72f, 0), new(0.74f, 0.05f, 1.9f), 0.01f);
        // The pillow sinks 2.5 cm into the mattress and shares its roughness, which is cleared
        // before the frame is built.
        kit.Paint(Mint, 0.03f).Rough(0.01f).Box(new(0, 0.79f, 0), new(0.68f, 0.10f, 1.8f), 0.035f)
            .Paint(Paper, 0.02f).Box(new(0, 0.86f, -0.68f), new(0.48f, 0.09f, 0.32f), 0.03f).Rough(0);
        // Only the +X side is written out; Both repeats it on the other, so two legs become four
        // and one rail becomes two.
        kit.Both(() =>
        {
            // A wheel's centre lies as high as its radius, 0.075, so it just touches the floor.
            // The leg ends at 0.12, inside the wheel.
            foreach (float z in (ReadOnlySpan<float>)[-0.72f, 0.72f])
                kit.Paint(Steel * 0.8f).Tube(new(0.30f, 0.70f, z), new(0.30f, 0.12f, z), 0.022f, 0.022f, 4)
                    .Paint(Tyre).Tube(new(0.275f, 0.075f, z), new(0.325f, 0.075f, z), 0.075f, 0.075f, 7);
            kit.Paint(Steel).Tube(new(0.37f, 0.98f, -0.6f), new(0.37f, 0.98f, 0.3f), 0.016f, 0.016f, 4)
                .Tube(new(0.37f, 0.98f, -0.6f), new(0.37f, 0.74f, -0.6f), 0.016f, 0.016f, 4)
                .Tube(new(0.37f, 0.98f, 0.3f), new(0.37f, 0.74f, 0.3f), 0.016f, 0.016f, 4);
        });
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Wheelchair()
    {
        var kit = new MeshKit(62);
        // The backrest on the next line sets no paint of its own and takes this red.
        kit.Paint(Red * 0.9f, 0.04f).Box(new(0, 0.48f, 0.02f), new(0.48f, 0.06f, 0.46f), 0.015f);
        using (kit.At(new(0, 0.76f, -0.24f), new(-9, 0, 0))) kit.Box(default, new(0.48f, 0.50f, 0.05f), 0.015f);
        kit.Both(() =>
        {
            // Tyre, disc and hub share one axle. The smaller the radius, the further the tube
            // sticks out on both sides, or the tyre would hide the other two.
            kit.Paint(Tyre).Tube(new(0.285f, 0.31f, -0.10f), new(0.325f, 0.31f, -0.10f), 0.31f, 0.31f, 12)
                .Paint(Steel).Tube(new(0.28f, 0.31f, -0.10f), new(0.332f, 0.31f, -0.10f), 0.245f, 0.245f, 12)
                .Paint(Charcoal).Tube(new(0.27f, 0.31f, -0.10f), new(0.345f, 0.31f, -0.10f), 0.05f, 0.05f, 6);
            kit.Paint(Tyre).Tube(new(0.20f, 0.085f, 0.40f), new(0.235f, 0.085f, 0.40f), 0.085f, 0.085f, 7);
            kit.Paint(Steel).Tube(new(0.25f, 0.99f, -0.27f), new(0.25f, 0.48f, -0.20f), 0.018f, 0.018f, 4)
                .Tube(new(0.25f, 0.99f, -0.27f), new(0.25f, 1.0f, -0.42f), 0.022f, 0.022f, 4);
            // This strut is still steel from the chain above; Charcoal begins with the armrest.
            kit.Tube(new(0.22f, 0.48f, 0.22f), new(0.19f, 0.14f, 0.42f), 0.018f, 0.018f, 4)
                .Paint(Charcoal).Box(new(0.265f, 0.68f, 0.0f), new(0.05f, 0.04f, 0.34f)).Box(new(0.12f, 0.13f, 0.50f), new(0.16f, 0.02f, 0.18f));
        });
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>A tube of cold light for the top of a wall.</summary>
    public static MeshKit NeonTube()
    {
        var kit = new MeshKit(63);
        // The casing ends at z = 0.19 and the tube begins at 0.185, so the light sits on it
        // without a gap.
        kit.Paint(Steel * 0.8f).Box(new(0, 2.02f, 0.14f), new(1.5f, 0.07f, 0.10f));
        return kit.Shine(Neon).Tube(new(-0.68f, 2.0f, 0.22f), new(0.68f, 2.0f, 0.22f), 0.035f, 0.035f, 6);
    }

    /// <summary>
    /// The front lies at z = 0.21 and the middle at y = 1.72. Digit repeats that height and marks
    /// at z = 0.215, so moving the panel means changing both.
    /// </summary>
    public static MeshKit DarkDisplay(float width = 1.02f) =>
        new MeshKit(64).Paint(Charcoal * 0.6f).Box(new(0, 1.72f, 0.14f), new(width, 0.62f, 0.14f), 0.02f);

    /// <summary>Two figures.</summary>
    public static MeshKit Display(int number, Vector3 colour)
    {
        // Digit sets no paint, so this Shine colours both figures. The number must lie between 0
        // and 99: 7 shows as 07, while 100 would ask for digit 10, beyond the table of ten.
        var kit = DarkDisplay().Shine(colour);
        Digit(kit, -0.22f, number / 10);
        Digit(kit, 0.22f, number % 10);
        return kit;
    }

    /// <summary>
    /// Here x counts to the reader's right. Whoever looks at the panel has +X on the left, hence
    /// the minus signs where the mark is placed.
    /// </summary>
    private static void Digit(MeshKit kit, float x, int digit)
    {
        // Seven bars: top, upper right, lower right, bottom, lower left, upper left, middle.
        ReadOnlySpan<int> lit = [0b0111111, 0b0000110, 0b1011011, 0b1001111, 0b1100110, 0b1101101, 0b1111101, 0b0000111, 0b1111111, 0b1101111];
        ReadOnlySpan<(float X, float Y, bool Flat)> bars = [(0, 0.2f, true), (0.11f, 0.1f, false), (0.11f, -0.1f, false), (0, -0.2f, true),
            (-0.11f, -0.1f, false), (-0.11f, 0.1f, false), (0, 0, true)];
        // Bit i of a digit's pattern switches bar i. For 1, 0b0000110 has bits 1 and 2 set, which
        // lights the two bars on the right.
        for (int i = 0; i < 7; i++)
            if ((lit[digit] >> i & 1) == 1)
                kit.Mark(new(-x - bars[i].X, 1.72f + bars[i].Y, 0.215f), bars[i].Flat ? 0.19f : 0.05f, bars[i].Flat ? 0.05f : 0.17f);
    }

    public static MeshKit Drip()
    {
        var kit = new MeshKit(65);
        for (int i = 0; i < 4; i++)
        {
            // Four feet a quarter turn apart; the 0.4 radians turn the whole cross away from the
            // axes.
            var (s, c) = MathF.SinCos(i * MathF.Tau / 4 + 0.4f);
            kit.Paint(Steel).Tube(new(0, 0.08f, 0), new(c * 0.24f, 0.03f, s * 0.24f), 0.016f, 0.016f, 4);
        }
        // Pole and crossbar keep the steel that the loop painted last.
        kit.Tube(new(0, 0.05f, 0), new(0, 1.75f, 0), 0.02f, 0.02f, 4).Tube(new(-0.14f, 1.74f, 0), new(0.14f, 1.74f, 0), 0.018f, 0.018f, 4);
        return kit.Paint(Rgb(0xC9DC7A), 0.03f).Box(new(0.13f, 1.56f, 0), new(0.13f, 0.24f, 0.05f), 0.015f);
    }

    /// <summary>A cabinet whose drawers nobody has closed since the last inspection.</summary>
    public static MeshKit Files()
    {
        var kit = new MeshKit(66);
        kit.Paint(Rgb(0x6E8A78), 0.03f).Box(new(0, 0.68f, 0), new(0.56f, 1.36f, 0.60f), 0.015f);
        for (int i = 0; i < 4; i++)
        {
            // Only the third drawer from the bottom stands open, by 0.30.
            float out_ = i == 2 ? 0.30f : 0;
            // The box grows by out_ while its middle moves by half of that, so the back stays at z
            // = 0.295 and only the front comes forward: to 0.625 for the open drawer.
            kit.Paint(Rgb(0x7F9C88), 0.04f).Box(new(0, 0.19f + i * 0.33f, 0.31f + out_ / 2), new(0.50f, 0.30f, 0.03f + out_))
                .Paint(Steel).Box(new(0, 0.24f + i * 0.33f, 0.335f + out_), new(0.14f, 0.03f, 0.03f));
            // The drawer is a solid box with its top at y = 1.0, so the papers start inside it and
            // show only their upper 4 to 5.5 cm.
            if (out_ > 0)
                for (int k = 0; k < 5; k++)
                    kit.Paint(k % 2 == 0 ? Paper : Mustard, 0.05f)
                        .Box(new(0, 0.33f + i * 0.33f, 0.36f + k * 0.05f), new(0.42f, 0.10f + k % 2 * 0.03f, 0.02f));
        }
        return kit.Occlude(0.6f, 0.3f);
    }
}
