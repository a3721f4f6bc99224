/*
 * Builds the meshes of a forest camp, each in its own MeshKit that is returned with occlusion
 * applied last. Parts that lean or turn together are built inside a using block around kit.At,
 * whose coordinates hold until the block closes. Cut timber is a bark tube with a thinner,
 * slightly longer heartwood tube inside, so pale ends show within a ring of bark. Flag also
 * reaches into the kit's corner list, to give sway to the cloth alone.
 */
using System.Runtime.InteropServices;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What woodcutters, and those who came after them, left in Prop Wood.</summary>
public static class Logging
{
    /// <summary>A cart that took a bend too fast; its load lies beside it.</summary>
    public static MeshKit TippedCart()
    {
        var kit = new MeshKit(140);
        // The whole cart is built upright in this frame and tipped by 62 degrees about Z. The logs
        // come after the block, since they lie on level ground.
        using (kit.At(new(0, 0.62f, 0), new(0, 0, 62)))
        {
            for (int i = 0; i < 5; i++) kit.Paint(Plank * 0.92f, 0.10f).Box(new(-0.6f + i * 0.3f, 0, 0), new(0.285f, 0.07f, 2.9f), 0.01f);
            // The cast gives the bracketed list a type, which foreach needs.
            foreach (float z in (ReadOnlySpan<float>)[-1.3f, 1.3f])
                kit.Both(() => kit.Paint(PlankDark).Box(new(0.72f, 0.38f, z), new(0.09f, 0.75f, 0.09f)));
            foreach (float z in (ReadOnlySpan<float>)[-0.85f, 0.85f])
                kit.Both(() =>
                {
                    // The iron tyre is larger than the wood (0.49 against 0.46) but narrower, so
                    // wood shows on both faces of the wheel.
                    kit.Paint(PlankDark * 0.9f).Tube(new(0.78f, -0.18f, z), new(0.92f, -0.18f, z), 0.46f, 0.46f, 10)
                        .Paint(Rust * 0.8f).Tube(new(0.80f, -0.18f, z), new(0.90f, -0.18f, z), 0.49f, 0.49f, 10);
                    kit.Paint(Iron).Tube(new(0.92f, -0.18f, z), new(0.98f, -0.18f, z), 0.10f, 0.09f, 6);
                });
            kit.Paint(PlankDark).Tube(new(0, -0.1f, 1.4f), new(0, -0.05f, 3.0f), 0.06f, 0.05f, 5);
        }
        // Up is the height of a log's axis. At 0.2, about its radius, a log lies on the ground;
        // the one at 0.54 rests on the first two.
        ReadOnlySpan<(float X, float Z, float Turn, float Up)> logs =
            [(-1.2f, 0.2f, 4, 0.2f), (-1.65f, -0.1f, -7, 0.2f), (-1.45f, 0.15f, 2, 0.54f), (-2.3f, 0.5f, 24, 0.19f), (-2.9f, -0.9f, -38, 0.2f)];
        foreach (var (x, z, turn, up) in logs)
            using (kit.At(new(x, up, z), new(0, turn, 0)))
                kit.Paint(Bark, 0.12f).Tube(new(0, 0, -1.35f), new(0, 0, 1.35f), 0.21f, 0.19f, 7)
                    .Paint(Heartwood, 0.06f).Tube(new(0, 0, -1.37f), new(0, 0, 1.37f), 0.165f, 0.15f, 7);
        return kit.Occlude(0.65f, 0.5f);
    }

    /// <summary>Props of one length, stacked for the pits.</summary>
    public static MeshKit PropStack()
    {
        var kit = new MeshKit(141);
        foreach (float z in (ReadOnlySpan<float>)[-0.9f, 0.9f]) kit.Paint(BarkDark).Box(new(0, 0.06f, z), new(2.2f, 0.12f, 0.16f));
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 6 - row; i++)
            {
                // Rows hold 6, 5, 4 and 3 props. Row 0 starts at x = -0.875 and row 1 at -0.7,
                // half a pitch further in, so each prop lies in the groove between two below. The
                // base height 0.29 is the 0.12 bearer plus a radius of 0.17.
                float x = (i - (5 - row) / 2f) * 0.35f, y = 0.29f + row * 0.30f, shift = kit.Dice(-0.09f, 0.09f);
                kit.Paint(Bark, 0.15f).Tube(new(x, y, -1.3f + shift), new(x, y, 1.3f + shift), 0.175f, 0.17f, 7);
                // Scatters red ends without chance: i * 7 % 5 runs 0, 2, 4, 1, 3, 0, so row 0 has
                // red at i = 0 and 5, row 1 at 3, row 2 at 1 and row 3 at none.
                kit.Paint(i * 7 % 5 == row ? Red * 0.9f : Heartwood, 0.07f)
                    .Tube(new(x, y, -1.315f + shift), new(x, y, 1.315f + shift), 0.14f, 0.14f, 7);
            }
        foreach (float x in (ReadOnlySpan<float>)[-1.14f, 1.14f])
            foreach (float z in (ReadOnlySpan<float>)[-0.8f, 0.8f]) kit.Paint(Weathered, 0.08f).Box(new(x, 0.5f, z), new(0.1f, 1.0f, 0.1f), 0.02f);
        return kit.Occlude(0.7f, 0.5f);
    }

    public static MeshKit SawHorse()
    {
        var kit = new MeshKit(142);
        foreach (float x in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            kit.Paint(Plank, 0.08f).Tube(new(x, 0, -0.4f), new(x, 0.92f, 0.28f), 0.05f, 0.045f, 4)
                .Tube(new(x, 0, 0.4f), new(x, 0.92f, -0.28f), 0.05f, 0.045f, 4);
        kit.Paint(PlankDark).Tube(new(-0.5f, 0.42f, 0), new(0.5f, 0.42f, 0), 0.035f, 0.035f, 4);
        kit.Paint(Bark, 0.12f).Tube(new(-1.1f, 0.78f, 0), new(0.85f, 0.78f, 0), 0.16f, 0.15f, 7).Paint(Heartwood)
            .Tube(new(-1.12f, 0.78f, 0), new(0.87f, 0.78f, 0), 0.125f, 0.12f, 7);
        // Turned by 90 degrees, the saw lies across the log. Its lower edge at 0.98 - 0.05 = 0.93
        // is just under the top of the bark at about 0.94, so it looks started in the cut.
        using (kit.At(new(0.25f, 0.98f, 0), new(0, 90, 8)))
            kit.Paint(Steel).Slab(0.015f, new(-0.7f, -0.05f), new(0.7f, -0.05f), new(0.7f, 0.06f), new(0, 0.12f), new(-0.7f, 0.06f))
                .Paint(Red).Box(new(0.76f, 0.06f, 0), new(0.05f, 0.24f, 0.05f)).Box(new(-0.76f, 0.06f, 0), new(0.05f, 0.24f, 0.05f));
        return kit.Occlude(0.5f, 0.4f);
    }

    /// <summary>A red flag: somebody wants to be found.</summary>
    public static MeshKit Flag()
    {
        var kit = new MeshKit(143).Paint(Birch, 0.04f).Tube(default, new(0.1f, 4.6f, 0), 0.07f, 0.04f, 6);
        kit.Paint(Red, 0.06f);
        // Remembers where the cloth's corners begin. It must be read after the pole is built and
        // before the first Face, or the sway below would reach the pole or miss some cloth.
        int cloth = kit.Corners.Count;
        for (int i = 0; i < 5; i++)
        {
            // The end of one strip is worked out with the formula that starts the next: strip 0
            // ends at x = 0.44 with a sag of 0.022, where strip 1 begins. The top edge therefore
            // runs on unbroken.
            float x0 = 0.1f + i * 0.34f, x1 = x0 + 0.34f, z0 = MathF.Sin(i * 1.3f) * 0.12f,
                z1 = MathF.Sin((i + 1) * 1.3f) * 0.12f, sag0 = i * i * 0.022f, sag1 = (i + 1) * (i + 1) * 0.022f;
            Vector3 a = new(x0, 4.5f - sag0, z0), b = new(x1, 4.5f - sag1, z1), c = new(x1, 3.5f - sag1 + i * 0.03f, z1),
                d = new(x0, 3.5f - sag0 + i * 0.03f, z0);
            // The same four corners in both orders give the cloth a front on either side.
            kit.Face(a, b, c, d).Face(d, c, b, a);
        }
        // Sway grows from 0 at the pole to 1.7 * 0.15 = 0.255 at the free end, and depends on X
        // alone, so corners that meet move alike. The span writes straight into the list, so
        // nothing may add corners during the loop. The stones come later and stay still.
        foreach (ref var corner in CollectionsMarshal.AsSpan(kit.Corners)[cloth..]) corner.Sway = (corner.Place.X - 0.1f) * 0.15f; // of one piece
        for (int i = 0; i < 6; i++)
            using (kit.At(default, new(0, i * 60, 0))) kit.Paint(Stone, 0.1f).Blob(new(0, 0.08f, 0.26f), new(0.3f, 0.24f, 0.24f), 0.2f, 0);
        return kit.Occlude(0.4f, 0.3f);
    }

    /// <summary>For people. The regiment that built it has a form for everything.</summary>
    public static MeshKit Cell()
    {
        var kit = new MeshKit(144);
        kit.Paint(PlankDark, 0.06f).Box(new(0, 0.07f, 0), new(2.3f, 0.14f, 2.3f), 0.02f).Box(new(0, 2.02f, 0), new(2.4f, 0.12f, 2.4f), 0.03f);
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                kit.Paint(PlankDark * 0.9f).Box(new(1.08f, 1.05f, 1.08f), new(0.14f, 2.0f, 0.14f));
                // Side 0 leaves out bars 2, 3 and 4 for the doorway; the other three sides keep
                // all seven.
                for (int i = 0; i < 7; i++)
                    if (side != 0 || i is < 2 or > 4)
                        kit.Paint(Iron, 0.06f)
                            .Tube(new(-0.86f + i * 0.285f, 0.1f, 1.08f), new(-0.86f + i * 0.285f, 2.0f, 1.08f), 0.028f, 0.028f, 4);
            }
        // The frame's origin is the hinge, so the door swings open around its own edge and its
        // bars are measured from there.
        using (kit.At(new(-0.42f, 0, 1.1f), new(0, -55, 0)))
        {
            for (int i = 0; i < 4; i++)
                kit.Paint(Iron, 0.06f).Tube(new(0.05f + i * 0.25f, 0.16f, 0), new(0.05f + i * 0.25f, 1.9f, 0), 0.028f, 0.028f, 4);
            kit.Box(new(0.42f, 0.2f, 0), new(0.86f, 0.08f, 0.05f)).Box(new(0.42f, 1.86f, 0), new(0.86f, 0.08f, 0.05f));
        }
        return kit.Paint(Mustard).Box(new(0.78f, 1.2f, 1.12f), new(0.34f, 0.24f, 0.03f)).Occlude(0.6f, 0.6f);
    }

    /// <summary>The planters' tree, older than the plantation: a stump as wide as a dance floor.</summary>
    public static MeshKit GreatStump()
    {
        // Roughness stays in force until it is set again. It is put back to 0 after the bark, so
        // that the sawn face and its thin rings stay flat.
        var kit = new MeshKit(145).Rough(0.07f);
        for (int i = 0; i < 9; i++)
        {
            // Roots are 40 degrees apart and stray by at most 0.15 radians, under 9 degrees, so
            // neighbours keep their order and don't cross.
            var (s, c) = MathF.SinCos(i * MathF.Tau / 9 + kit.Dice(-0.15f, 0.15f));
            kit.Paint(Bark, 0.12f)
                .Tube(new(c * 2.3f, 0.42f, s * 2.3f), new(c * kit.Dice(3.7f, 4.5f), -0.05f, s * kit.Dice(3.7f, 4.5f)), 0.5f, 0.12f, 6);
        }
        kit.Paint(Bark, 0.14f).Lathe(18, (0, 3.15f), (0.35f, 2.95f), (0.72f, 2.85f)).Rough(0);
        kit.Paint(Heartwood, 0.04f).Lathe(18, (0.66f, 2.66f), (0.76f, 2.6f));
        // Each ring is a smaller disc, from 2.2 down to 0.4, lying 0.006 higher than the last.
        // Without that step the wider discs would hide the narrower ones.
        for (int ring = 0; ring < 5; ring++)
            kit.Paint(Heartwood * (ring % 2 == 0 ? 0.84f : 1.03f), 0.02f)
                .Lathe(16, (0.70f, 2.2f - ring * 0.45f), (0.772f + ring * 0.006f, 2.2f - ring * 0.45f));
        return kit.Paint(Moss, 0.12f).Blob(new(-2.3f, 0.62f, 1.5f), new(1.3f, 0.4f, 1.0f), 0.25f)
            .Blob(new(1.8f, 0.6f, -2.2f), new(1.1f, 0.36f, 1.0f), 0.25f).Occlude(0.55f, 0.6f);
    }
}
