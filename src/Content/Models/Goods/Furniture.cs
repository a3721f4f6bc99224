/*
 * Builds the furnishings of a house and the counter of a post office. Each method fills a new
 * MeshKit from the ground up and most end with Occlude, once all shapes are in place. Small things
 * on top are built under kit.At with their origin on the surface, so changing the height of a
 * table or counter means changing those origins too. Both takes the parts of one side and adds
 * their mirror image across x. Thin details sit a few thousandths proud of what they decorate, so
 * that the two surfaces do not coincide.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What makes a house a home. All of it faces +Z and fits a cell of two metres.</summary>
public static class Furniture
{
    public static MeshKit Bed()
    {
        var kit = new MeshKit(30);
        kit.Paint(PlankDark, 0.06f).Box(new(0, 0.20f, 0), new(1.04f, 0.18f, 1.96f), 0.02f).Box(new(0, 0.48f, -0.96f), new(1.08f, 0.86f, 0.08f), 0.03f)
            .Box(new(0, 0.30f, 0.97f), new(1.08f, 0.5f, 0.07f), 0.03f);
        kit.Paint(Linen, 0.02f).Box(new(0, 0.37f, 0), new(0.98f, 0.20f, 1.86f), 0.05f);
        // Rough stays on for the pillow and the blanket and is set back to 0 after them, as
        // stripes and sheet should have clean edges.
        kit.Rough(0.015f).Paint(Linen * 1.06f, 0.02f).Box(new(0, 0.50f, -0.66f), new(0.66f, 0.13f, 0.36f), 0.05f);
        kit.Paint(Red, 0.03f).Box(new(0, 0.44f, 0.28f), new(1.05f, 0.13f, 1.28f), 0.04f).Rough(0);
        // The blanket ends at 0.505, so a stripe centred there stands out by half its thickness,
        // 0.006.
        for (int i = 0; i < 3; i++) kit.Paint(Mustard, 0.02f).Box(new(0, 0.505f, -0.1f + i * 0.36f), new(0.98f, 0.012f, 0.09f));
        // The turned-down sheet spans z -0.47 to -0.29 and so covers the edge of the blanket at
        // -0.36.
        return kit.Paint(Linen).Box(new(0, 0.50f, -0.38f), new(1.04f, 0.05f, 0.18f), 0.02f).Occlude(0.7f, 0.4f);
    }

    public static MeshKit Table()
    {
        var kit = new MeshKit(31);
        // Four planks 0.205 wide at steps of 0.21 leave fine gaps. Their top is 0.785, the height
        // on which bowl, cup and letter are set.
        for (int i = 0; i < 4; i++) kit.Paint(Plank * 1.06f, 0.07f).Box(new(0, 0.75f, -0.315f + i * 0.21f), new(1.5f, 0.07f, 0.205f), 0.01f);
        // Two legs are given at positive x, and mirroring makes four.
        kit.Both(() => kit.Paint(PlankDark).Box(new(0.64f, 0.36f, 0.33f), new(0.09f, 0.72f, 0.09f))
            .Box(new(0.64f, 0.36f, -0.33f), new(0.09f, 0.72f, 0.09f)));
        kit.Paint(Linen).Lathe(8, (0.785f, 0.13f), (0.81f, 0.16f)).Paint(Berry).Blob(new(0, 0.85f, 0.03f), new(0.12f), 0, 0)
            .Paint(Leaf).Blob(new(-0.07f, 0.85f, -0.04f), new(0.12f), 0, 0);
        using (kit.At(new(0.5f, 0.785f, 0.12f))) kit.Paint(Teal).Lathe(7, (0, 0.05f), (0.12f, 0.055f));
        using (kit.At(new(-0.5f, 0.79f, 0.1f), new(0, 20, 0)))
            kit.Paint(Paper, 0.02f).Box(new(0, 0.005f, 0), new(0.34f, 0.012f, 0.25f))
                .Paint(Red).Box(new(0.05f, 0.013f, 0.03f), new(0.12f, 0.006f, 0.02f));
        return kit.Occlude(0.7f, 0.5f);
    }

    public static MeshKit Chair()
    {
        var kit = new MeshKit(32);
        kit.Paint(Teal, 0.05f).Box(new(0, 0.44f, 0), new(0.46f, 0.06f, 0.44f), 0.015f);
        // The front legs end at 0.42 under the seat, whereas the back ones run on to 0.92 and
        // carry the backrest.
        kit.Both(() => kit.Paint(Teal * 0.85f).Box(new(0.19f, 0.21f, 0.18f), new(0.055f, 0.42f, 0.055f))
            .Box(new(0.19f, 0.46f, -0.19f), new(0.055f, 0.92f, 0.055f)));
        return kit.Paint(Teal, 0.05f).Box(new(0, 0.82f, -0.19f), new(0.42f, 0.16f, 0.04f), 0.01f)
            .Box(new(0, 0.60f, -0.19f), new(0.40f, 0.07f, 0.035f)).Occlude(0.6f, 0.4f);
    }

    /// <summary>An iron stove with a fire behind its door and a pot on top.</summary>
    public static MeshKit Stove()
    {
        var kit = new MeshKit(33);
        kit.Paint(Brick, 0.08f).Box(new(0, 0.04f, 0.05f), new(1.1f, 0.08f, 1.0f), 0.015f);
        kit.Paint(Iron * 0.75f, 0.05f).Box(new(0, 0.50f, 0), new(0.74f, 0.66f, 0.58f), 0.03f).Box(new(0, 0.85f, 0), new(0.86f, 0.06f, 0.68f), 0.015f);
        // No paint is set here, so the feet keep the dark iron of the body.
        kit.Both(() => kit.Box(new(0.3f, 0.13f, 0.22f), new(0.08f, 0.14f, 0.08f)).Box(new(0.3f, 0.13f, -0.22f), new(0.08f, 0.14f, 0.08f)));
        kit.Paint(Iron, 0.05f).Tube(new(0.2f, 0.85f, -0.16f), new(0.2f, 2.2f, -0.16f), 0.085f, 0.085f, 8);
        // The glow reaches z 0.30, just in front of the body at 0.29. The paint set at the end is
        // for the bars of the next loop.
        kit.Shine(Ember, 0.95f).Box(new(0, 0.50f, 0.29f), new(0.36f, 0.22f, 0.02f)).Paint(Iron * 0.6f);
        for (int i = 0; i < 3; i++) kit.Box(new(-0.1f + i * 0.1f, 0.50f, 0.305f), new(0.025f, 0.24f, 0.02f));
        // 0.88 is the top of the stove plate, so the pot stands on it.
        using (kit.At(new(-0.18f, 0.88f, 0.08f)))
            kit.Paint(Rust).Lathe(8, (0, 0.13f), (0.17f, 0.15f)).Paint(Mustard).Lathe(8, (0.16f, 0.125f), (0.175f, 0.12f));
        return kit.Occlude(0.7f, 0.5f);
    }

    /// <summary>Kitchen cupboards with a basin, and tins on top.</summary>
    public static MeshKit Counter()
    {
        var kit = new MeshKit(41);
        kit.Paint(Linen, 0.03f).Box(new(0, 0.42f, 0), new(1.8f, 0.84f, 0.56f))
            .Paint(Plank, 0.05f).Box(new(0, 0.88f, 0), new(1.9f, 0.08f, 0.64f), 0.012f);
        // Three doors at x -0.6, 0 and 0.6. Their fronts are at 0.30 and the handles at 0.302,
        // just far enough ahead to be seen.
        for (int i = 0; i < 3; i++)
            kit.Paint(Mustard * 0.95f, 0.05f).Box(new(-0.6f + i * 0.6f, 0.46f, 0.285f), new(0.54f, 0.66f, 0.03f))
                .Paint(Iron).Mark(new(-0.4f + i * 0.6f, 0.62f, 0.302f), 0.05f, 0.10f);
        // The worktop ends at 0.92, and the basin begins 0.005 above it. The tap belongs to the
        // same scope and moves with it.
        using (kit.At(new(0.35f, 0.925f, 0)))
            kit.Paint(Steel, 0.04f).Lathe(8, (0, 0.25f), (0.03f, 0.26f)).Paint(Iron).Lathe(8, (0.02f, 0.20f), (0.035f, 0.20f))
                .Paint(Steel).Tube(new(0, 0, -0.24f), new(0, 0.26f, -0.2f), 0.025f, 0.02f, 5);
        // Tins stand from x -0.78 to -0.27, clear of the basin, which begins at 0.09. Odd ones
        // come 0.12 forward, which breaks up the row.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(-0.78f + i * 0.17f, 0.92f, -0.14f + i % 2 * 0.12f)))
                kit.Paint(i % 2 == 0 ? Red : Teal, 0.1f).Lathe(6, (0, 0.065f), (0.17f, 0.065f))
                    .Paint(Steel).Lathe(6, (0.165f, 0.055f), (0.175f, 0.055f));
        return kit.Occlude(0.6f, 0.4f);
    }

    /// <summary>Where the public stood: a brass rail, scales, a stamp, and parcels that nobody fetched.</summary>
    public static MeshKit PostCounter()
    {
        // Twice as long as the kitchen counter: its top goes from x -1.9 to 1.9.
        var kit = new MeshKit(42);
        kit.Paint(PlankDark, 0.03f).Box(new(0, 0.45f, 0), new(3.7f, 0.9f, 0.56f));
        kit.Paint(Plank, 0.04f).Box(new(0, 0.94f, 0), new(3.8f, 0.08f, 0.66f), 0.015f);
        // Counting from -2 to 2 centres the five panels, with the outermost at 1.44 either way.
        for (int i = -2; i <= 2; i++) kit.Paint(Red * 0.92f, 0.04f).Box(new(i * 0.72f, 0.48f, 0.285f), new(0.6f, 0.62f, 0.03f));
        kit.Paint(Paper).Mark(new(0, 0.5f, 0.303f), 0.36f, 0.24f);
        kit.Paint(Brass).Tube(new(-1.8f, 1.5f, 0.2f), new(-0.5f, 1.5f, 0.2f), 0.025f, 0.025f, 5);
        // Seven posts at steps of 0.216 reach from one end of the rail to the other: the last is
        // at -0.504, the rail's end at -0.5. They keep the brass set for the rail.
        for (int i = 0; i < 7; i++) kit.Tube(new(-1.8f + i * 0.216f, 0.98f, 0.2f), new(-1.8f + i * 0.216f, 1.5f, 0.2f), 0.015f, 0.015f, 4);
        using (kit.At(new(0.6f, 0.98f, -0.05f)))
        {
            kit.Paint(Iron).Box(new(0, 0.1f, 0), new(0.3f, 0.2f, 0.26f), 0.03f, 0.7f).Paint(Paper).Mark(new(0, 0.1f, 0.125f), 0.12f, 0.1f);
            kit.Paint(Brass).Lathe(8, (0.2f, 0.05f), (0.26f, 0.21f), (0.28f, 0.21f));
        }
        using (kit.At(new(-0.1f, 0.98f, 0.05f))) kit.Paint(Red).Lathe(6, (0, 0.06f), (0.04f, 0.06f), (0.05f, 0.02f), (0.15f, 0.04f));
        // Parcels 0 and 1 stand side by side, and 2 lies on 0, as i % 2 is the column and i / 2
        // the layer. The linen band is 0.01 larger than the parcel, so it shows on the outside.
        for (int i = 0; i < 3; i++)
            using (kit.At(new(1.25f + i % 2 * 0.36f, 1.08f + i / 2 * 0.2f, 0), new(0, i * 17, 0)))
                kit.Paint(Sacking, 0.08f).Box(default, new(0.32f, 0.2f, 0.38f), 0.01f).Paint(Linen).Box(default, new(0.03f, 0.21f, 0.39f));
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Shelf()
    {
        var kit = new MeshKit(34);
        // The side is given once and mirrored, and its inner face at 0.69 bounds the boards.
        kit.Both(() => kit.Paint(PlankDark).Box(new(0.72f, 0.9f, 0), new(0.06f, 1.8f, 0.36f), 0.01f));
        kit.Paint(PlankDark * 0.8f).Box(new(0, 0.9f, -0.17f), new(1.4f, 1.76f, 0.03f));
        Vector3[] colours = [Red, Teal, Mustard, Linen, Navy, Leather, Leaf];
        for (int board = 0; board < 4; board++)
        {
            // Each board starts again from the left. Boards are 0.54 apart, which leaves ample
            // room for the tallest item of 0.32.
            float y = 0.12f + board * 0.54f, x = -0.62f;
            kit.Paint(Plank, 0.05f).Box(new(0, y, 0), new(1.4f, 0.05f, 0.36f), 0.01f);
            // x grows by at least 0.06 each round, so the loop ends. The last item may start just
            // below 0.55 and, at most 0.15 wide, still ends by 0.70, the end of the board.
            while (x < 0.55f)
            {
                bool jar = kit.Dice(0, 1) < 0.4f;
                // A height is drawn for a jar as well, although jars have a fixed one. Skipping
                // that draw would change the numbers that later items get.
                float width = jar ? 0.15f : kit.Dice(0.05f, 0.09f), height = kit.Dice(0.2f, 0.32f);
                // The cast cuts off the fraction, so 6.99 gives 6, the last of the seven colours.
                // The limit must follow the length of the array.
                kit.Paint(colours[(int)kit.Dice(0, 6.99f)], 0.1f);
                if (jar)
                    using (kit.At(new(x + 0.07f, y + 0.025f, 0.04f)))
                        kit.Lathe(6, (0, 0.065f), (0.16f, 0.065f)).Paint(Steel).Lathe(6, (0.16f, 0.05f), (0.20f, 0.05f));
                else kit.Box(new(x + width / 2, y + 0.025f + height / 2, 0.02f), new(width - 0.008f, height, 0.24f));
                // Usually a gap of 0.01, but now and then 0.12, as if something had been taken
                // out.
                x += width + (kit.Dice(0, 1) < 0.2f ? 0.12f : 0.01f);
            }
        }
        return kit.Occlude(0.7f, 0.4f);
    }

    public static MeshKit Workbench()
    {
        var kit = new MeshKit(35);
        // Planks are as wide as their step, 0.22, so the top has no gaps and ends at 0.89.
        for (int i = 0; i < 3; i++) kit.Paint(Plank * 0.95f, 0.08f).Box(new(0, 0.84f, -0.22f + i * 0.22f), new(1.8f, 0.10f, 0.22f), 0.012f);
        kit.Both(() => kit.Paint(PlankDark).Box(new(0.78f, 0.40f, 0), new(0.13f, 0.80f, 0.56f), 0.01f));
        kit.Paint(PlankDark * 0.9f).Box(new(0, 0.25f, 0), new(1.5f, 0.05f, 0.5f)).Box(new(0, 1.35f, -0.33f), new(1.8f, 0.85f, 0.04f), 0.01f);
        kit.Paint(Rust).Box(new(-0.4f, 0.38f, 0.02f), new(0.44f, 0.22f, 0.3f), 0.02f)
            .Paint(Navy).Box(new(0.32f, 0.40f, 0), new(0.5f, 0.26f, 0.34f), 0.02f);
        kit.Paint(Iron).Box(new(0.62f, 0.96f, 0.1f), new(0.2f, 0.15f, 0.24f), 0.02f)
            .Tube(new(0.62f, 0.95f, 0.2f), new(0.62f, 0.95f, 0.42f), 0.025f, 0.025f, 5);
        // Tools on the board, and one left lying.
        for (int i = 0; i < 4; i++)
        {
            float x = -0.65f + i * 0.3f;
            // Even tools get a wide, low steel head of 0.16 by 0.10, odd ones a narrow, tall red
            // one of 0.10 by 0.20.
            kit.Paint(Heartwood).Box(new(x, 1.28f, -0.29f), new(0.04f, 0.3f, 0.03f))
                .Paint(i % 2 == 0 ? Steel : Red).Box(new(x, 1.48f, -0.28f), new(0.16f - i % 2 * 0.06f, 0.10f + i % 2 * 0.1f, 0.04f));
        }
        // The axe is borrowed from Tools, shrunk to 0.9 and laid down by the 90 degree turn, a
        // little above the bench top.
        using (kit.At(new(-0.35f, 0.91f, 0.05f), new(90, 0, 65), 0.9f)) kit.Add(Tools.MakeAxe(), default);
        return kit.Occlude(0.7f, 0.5f);
    }

    public static MeshKit Chest()
    {
        var kit = new MeshKit(36);
        // The lid continues from the box and narrows in depth from 0.58 to 0.26 as it rises, which
        // makes it a vault.
        kit.Paint(Plank * 0.9f, 0.08f).Box(new(0, 0.22f, 0), new(0.9f, 0.42f, 0.54f))
            .Paint(Plank, 0.08f).Loft(8, new(0.42f, 0.94f, 0.58f, 0.9f), new(0.52f, 0.92f, 0.50f, 0.9f), new(0.58f, 0.88f, 0.26f, 0.9f));
        // The iron bands repeat the lid's outline 0.015 higher and 0.02 to 0.03 deeper. If the lid
        // changes, these numbers must change with it, or the bands sink into the wood.
        kit.Both(() => kit.Paint(Iron).Box(new(0.34f, 0.23f, 0), new(0.08f, 0.42f, 0.57f))
            .Loft(8, new(0.42f, 0.08f, 0.61f, 0.9f, 0.34f), new(0.535f, 0.08f, 0.53f, 0.9f, 0.34f), new(0.595f, 0.08f, 0.28f, 0.9f, 0.34f)));
        return kit.Paint(Brass).Box(new(0, 0.40f, 0.285f), new(0.13f, 0.15f, 0.04f), 0.01f).Occlude(0.6f, 0.4f);
    }

    /// <summary>A woven rug: the cheapest way to make a floor a room.</summary>
    public static MeshKit Rug(Vector3 colour, Vector3 stripe)
    {
        var kit = new MeshKit(37);
        // Layers grow smaller and end higher, at 0.076, 0.083, 0.088 and 0.093, so each shows as a
        // border around the next. The lowest starts at 0.06 and not at 0, so the rug is made for a
        // floor of about that height.
        kit.Paint(colour * 0.8f, 0).Box(new(0, 0.068f, 0), new(2.5f, 0.016f, 1.7f)).Paint(colour, 0).Box(new(0, 0.074f, 0), new(2.3f, 0.018f, 1.5f));
        kit.Paint(stripe, 0).Box(new(0, 0.079f, 0), new(1.9f, 0.018f, 1.1f)).Paint(colour, 0).Box(new(0, 0.084f, 0), new(1.78f, 0.018f, 0.98f));
        // Squares turned by 45 degrees make diamonds, and they end at 0.097, above the last layer.
        for (int i = 0; i < 3; i++)
            using (kit.At(new(-0.55f + i * 0.55f, 0.088f, 0), new(0, 45, 0))) kit.Paint(stripe, 0).Box(default, new(0.3f, 0.018f, 0.3f));
        return kit;
    }

    public static MeshKit Plant()
    {
        var kit = new MeshKit(38).Paint(Brick, 0.06f).Lathe(8, (0, 0.16f), (0.28f, 0.22f), (0.33f, 0.22f))
            .Paint(Humus).Lathe(8, (0.32f, 0.19f), (0.335f, 0.18f));
        for (int i = 0; i < 11; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // i % 3 sorts the leaves into three kinds: 0.18 out and 0.95 high, 0.30 and 0.77, 0.42
            // and 0.59. The inner ones stand up and the outer ones spread.
            float out_ = 0.18f + i % 3 * 0.12f, high = 0.95f - i % 3 * 0.18f;
            Vector3 side = new Vector3(-s, 0, c) * 0.07f, bend = new(c * out_ * 0.6f, high * 0.85f, s * out_ * 0.6f),
                tip = new(c * out_ * 1.5f, high, s * out_ * 1.5f);
            // A leaf is two triangles that share the edge at the bend. They name it in opposite
            // order, so both face the same way.
            kit.Paint(Vector3.Lerp(LeafDark, Leaf, kit.Dice(0, 1)), 0.08f).Blade(new(0, 0.3f, 0), bend + side, bend - side)
                .Blade(bend - side, bend + side, tip);
        }
        return kit.Occlude(0.5f, 0.3f);
    }

    public static MeshKit Sofa()
    {
        var kit = new MeshKit(39);
        var cloth = Rgb(0x6F8F5A);
        kit.Paint(cloth * 0.85f, 0.03f).Box(new(0, 0.22f, 0), new(1.7f, 0.30f, 0.8f), 0.03f)
            .Box(new(0, 0.56f, -0.34f), new(1.7f, 0.62f, 0.22f), 0.07f);
        // Arm and seat cushion are mirrored together. The cushion begins at x 0.01, which leaves a
        // seam of 0.02 in the middle.
        kit.Both(() => kit.Paint(cloth * 0.92f).Box(new(0.80f, 0.40f, 0), new(0.22f, 0.46f, 0.84f), 0.06f)
            .Paint(cloth * 1.08f).Box(new(0.345f, 0.42f, 0.08f), new(0.67f, 0.17f, 0.62f), 0.05f));
        // The loose cushion is tipped by 22 degrees to lean against the backrest.
        using (kit.At(new(-0.5f, 0.62f, -0.12f), new(-22, 12, 0))) kit.Paint(Mustard).Box(default, new(0.36f, 0.34f, 0.13f), 0.05f);
        return kit.Occlude(0.7f, 0.4f);
    }
}
