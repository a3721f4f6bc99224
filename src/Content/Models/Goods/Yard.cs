/*
 * Builds what belongs to a homestead: mill, pier, well, vegetable beds, washing, lamp, sacks,
 * bench and road markers. Each method fills a MeshKit of its own and returns it, and none calls
 * another, but some models have measures that must agree, such as the mill's axle and its
 * trestles. Within a method, At moves, turns or scales what is built until its scope ends, and
 * paint holds until it is replaced.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What stands about where people keep house.</summary>
public static class Yard
{
    /// <summary>Turns around its own X axis, in a stream.</summary>
    public static MeshKit MillWheel()
    {
        var kit = new MeshKit(120);
        // Twelve sections of 30 degrees, each built at the top and turned about X.
        for (int i = 0; i < 12; i++)
            using (kit.At(default, new(i * 30, 0, 0)))
            {
                // At a radius of 1.62 a twelfth of the rim needs about 0.87, so boards of 0.90
                // overlap a little and close the ring.
                kit.Paint(PlankDark, 0.08f).Both(() => kit.Box(new(0.46f, 1.62f, 0), new(0.09f, 0.16f, 0.90f)));
                kit.Paint(Plank * 0.92f, 0.12f).Box(new(0, 1.70f, 0), new(0.86f, 0.44f, 0.06f));
                // Every second section has a pair of spokes, six pairs in all. They reach from
                // near the axle to 1.575, just into the rim, which begins at 1.54.
                if (i % 2 == 0) kit.Paint(PlankDark * 1.1f, 0.06f).Both(() => kit.Box(new(0.44f, 0.80f, 0), new(0.08f, 1.55f, 0.12f)));
            }
        // The axle ends at 0.95, just beyond the trestles' blocks, which span 0.70 to 0.94 on
        // either side. Change one and the other must follow.
        return kit.Paint(Iron, 0.05f).Tube(new(-0.95f, 0, 0), new(0.95f, 0, 0), 0.13f, 0.13f, 8);
    }

    /// <summary>Two trestles that carry the wheel's axle, and a spout above it.</summary>
    public static MeshKit MillTrestle()
    {
        var kit = new MeshKit(121);
        // The legs start at y = -0.6, below the model's zero, and lean together from 0.55 to 0.05
        // on either side of the middle.
        kit.Both(() => kit.Paint(Weathered, 0.08f).Tube(new(0.82f, -0.6f, 0.55f), new(0.82f, 1.42f, 0.05f), 0.10f, 0.09f, 5)
            .Tube(new(0.82f, -0.6f, -0.55f), new(0.82f, 1.42f, -0.05f), 0.10f, 0.09f, 5).Box(new(0.82f, 1.42f, 0), new(0.24f, 0.2f, 0.4f), 0.03f));
        return kit.Occlude(0.5f, 0.4f);
    }

    /// <summary>Two metres of jetty along Z, its boards level with the land.</summary>
    public static MeshKit Pier()
    {
        var kit = new MeshKit(122);
        // Six boards in steps of 0.333 fill the two metres and leave gaps of about 3 cm. The gap
        // is much the same between two lengths laid end to end, so the seam does not show. The
        // dice turn and lengthen each board a little.
        for (int i = 0; i < 6; i++)
            using (kit.At(new(0, -0.03f, -0.83f + i * 0.333f), new(0, kit.Dice(-2, 2), kit.Dice(-1, 1))))
                kit.Paint(Weathered * 1.06f, 0.11f).Box(default, new(1.9f + kit.Dice(-0.08f, 0.1f), 0.07f, 0.30f), 0.012f);
        // The beams are as long as the piece and meet those of the next. Each side gets one pile,
        // at z = 0.6.
        kit.Both(() => kit.Paint(PlankDark, 0.08f).Box(new(0.72f, -0.13f, 0), new(0.12f, 0.14f, 2.0f))
            .Paint(Bark, 0.1f).Tube(new(0.80f, -1.6f, 0.6f), new(0.80f, -0.05f, 0.6f), 0.10f, 0.10f, 6));
        return kit;
    }

    /// <summary>A pile at the pier's side, with a rope.</summary>
    public static MeshKit Bollard() =>
        new MeshKit(123).Paint(Bark, 0.1f).Lathe(7, (-1.4f, 0.13f), (0.62f, 0.12f)).Paint(Heartwood).Lathe(7, (0.60f, 0.10f), (0.635f, 0.09f))
        .Paint(Linen, 0.05f).Lathe(7, (0.34f, 0.16f), (0.40f, 0.165f)).Lathe(7, (0.42f, 0.155f), (0.48f, 0.16f));

    /// <summary>A well with a little roof and a bucket.</summary>
    public static MeshKit Well()
    {
        var kit = new MeshKit(124);
        // Nine stones to a row, 40 degrees apart. A row is turned by 20 degrees, half a stone,
        // against the one below, so the joints do not line up.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9; i++)
                using (kit.At(default, new(0, i * 40 + row * 20, 0)))
                    kit.Paint(Stone, 0.12f).Box(new(0, 0.12f + row * 0.23f, 0.70f), new(0.47f, 0.22f, 0.24f), 0.03f);
        // Lathe takes pairs of height and radius. The dark surface is 0.60 wide at its lower edge,
        // a little more than the stones' inner face at 0.58, so its rim is hidden in the wall.
        kit.Paint(Deep * 0.55f, 0).Lathe(10, (0.4f, 0.60f), (0.42f, 0.58f));
        kit.Both(() => kit.Paint(PlankDark).Box(new(0.78f, 0.95f, 0), new(0.12f, 1.9f, 0.12f), 0.02f));
        // The windlass stands outside Both because only the +X end has a crank, beyond the post
        // there.
        kit.Paint(Bark).Tube(new(-0.85f, 1.35f, 0), new(0.95f, 1.35f, 0), 0.07f, 0.07f, 6).Paint(Iron)
            .Tube(new(0.95f, 1.35f, 0), new(0.95f, 1.12f, 0.1f), 0.02f, 0.02f, 4);
        // The rope ends at 0.98, exactly where the bucket's rim lies: 0.72 + 0.26. Move them
        // together.
        kit.Paint(Linen).Tube(new(0.05f, 1.3f, 0.05f), new(0.05f, 0.98f, 0.05f), 0.014f, 0.014f, 3);
        using (kit.At(new(0.05f, 0.72f, 0.05f)))
            kit.Paint(Plank, 0.08f).Lathe(7, (0, 0.12f), (0.26f, 0.16f)).Paint(Iron).Lathe(7, (0.18f, 0.152f), (0.21f, 0.155f));
        // One slope, built twice with half a turn between. The outer frame turns, the inner one
        // tilts by 38 degrees, and the upper edges meet close to z = 0 as the ridge.
        foreach (int side in (ReadOnlySpan<int>)[0, 180])
            using (kit.At(new(0, 1.92f, 0), new(0, side, 0)))
            using (kit.At(new(0, 0.18f, 0.42f), new(38, 0, 0)))
                for (int i = 0; i < 5; i++) kit.Paint(Red * 0.9f, 0.1f).Box(new(-0.88f + i * 0.44f, 0, 0), new(0.42f, 0.05f, 1.1f), 0.01f);
        return kit.Occlude(0.6f, 0.5f);
    }

    /// <summary>A bed of earth between boards, with one kind of vegetable in two rows.</summary>
    public static MeshKit VegetableBed(int kind)
    {
        // Kind 0 gives round heads, 1 gives plants on sticks with red fruit, and any other number
        // gives tufts of leaves.
        var kit = new MeshKit(125 + kind);
        kit.Paint(Humus, 0.06f).Box(new(0, 0.08f, 0), new(2.5f, 0.16f, 1.1f), 0.03f);
        // The same sign places a long board at z = 0.6 or -0.6 and a short one at x = 1.32 or
        // -1.32. They stand 8 cm above the earth.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Paint(Weathered, 0.08f).Box(new(0, 0.12f, side * 0.6f), new(2.7f, 0.24f, 0.08f), 0.01f)
                .Box(new(side * 1.32f, 0.12f, 0), new(0.08f, 0.24f, 1.2f), 0.01f);
        for (int i = 0; i < 12; i++)
        {
            // The first six plants form the row at -Z, the rest the one at +Z. Their y = 0.16 is
            // the top of the earth, so a change to the bed's height belongs here too.
            var at = new Vector3(-1.05f + i % 6 * 0.42f, 0.16f, i < 6 ? -0.27f : 0.27f);
            if (kind == 0) kit.Paint(LeafLight, 0.1f).Blob(at + new Vector3(0, 0.1f, 0), new(0.34f, 0.26f, 0.34f), 0.3f, 0);
            else if (kind == 1)
            {
                // The chain ends with the leaf colour for the three clumps in the loop below.
                kit.Paint(Heartwood).Tube(at, at + new Vector3(0, 0.85f, 0), 0.018f, 0.014f, 3).Paint(Leaf, 0.1f);
                for (int k = 0; k < 3; k++)
                    kit.Blob(at + new Vector3(kit.Dice(-0.06f, 0.06f), 0.25f + k * 0.22f, kit.Dice(-0.06f, 0.06f)), new(0.26f), 0.3f, 0);
                kit.Paint(Red, 0.06f).Blob(at + new Vector3(0.1f, 0.4f, 0.08f), new(0.10f), 0, 0)
                    .Blob(at + new Vector3(-0.08f, 0.62f, 0.1f), new(0.09f), 0, 0);
            }
            else
                for (int k = 0; k < 5; k++)
                {
                    // 1.26 radians are about a fifth of a turn, so five leaves go once round.
                    // Adding i turns every plant differently.
                    var (s, c) = MathF.SinCos(k * 1.26f + i);
                    // The vector side is at right angles to the leaf's direction (c, 0, s), which
                    // makes the foot 0.07 wide and lets the leaf narrow to its tip.
                    Vector3 side = new Vector3(-s, 0, c) * 0.035f, tip = at + new Vector3(c * 0.16f, kit.Dice(0.26f, 0.4f), s * 0.16f);
                    kit.Paint(LeafDark * 1.2f, 0.12f).Blade(at + side, at - side, tip);
                }
        }
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>Shirts between two poles. The third has been there for three years.</summary>
    public static MeshKit Washing()
    {
        var kit = new MeshKit(130);
        foreach (float x in (ReadOnlySpan<float>)[-2, 2]) kit.Paint(Weathered).Tube(new(x, 0, 0), new(x, 1.95f, 0), 0.06f, 0.05f, 5);
        // Two straight pieces make the line sag from 1.86 at the poles to 1.74 in the middle.
        kit.Paint(Linen, 0).Tube(new(-2, 1.86f, 0), new(0, 1.74f, 0), 0.02f, 0.02f, 3).Tube(new(0, 1.74f, 0), new(2, 1.86f, 0), 0.02f, 0.02f, 3);
        Vector3[] colours = [Linen, Slate, Red * 0.95f, Mustard];
        for (int i = 0; i < 4; i++)
        {
            // The fourth piece hangs lower, to 0.95, and gets no sleeves.
            float x = -1.35f + i * 0.88f, top = 1.78f, low = i == 3 ? 0.95f : 1.08f;
            // Sway is first set here, after the poles and the line, so that only the cloth is
            // given it.
            kit.Paint(colours[i], 0.04f).Sway(0.05f);
            Sheet(new(x - 0.26f, top, 0), new(x + 0.26f, top, 0), new(x + 0.27f, low, 0.05f), new(x - 0.27f, low, 0.03f));
            if (i == 3) continue;
            Sheet(new(x - 0.26f, top, 0), new(x - 0.2f, top - 0.26f, 0), new(x - 0.40f, top - 0.40f, 0.03f), new(x - 0.48f, top - 0.26f, 0.03f));
            Sheet(new(x + 0.26f, top, 0), new(x + 0.48f, top - 0.26f, 0.03f), new(x + 0.40f, top - 0.40f, 0.03f), new(x + 0.2f, top - 0.26f, 0));
        }
        return kit;

        // A face shows from one side only, so the cloth is added twice, the second time with its
        // corners in reverse order.
        void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => kit.Face(a, b, c, d).Face(d, c, b, a);
    }

    /// <summary>A lantern on a crooked post.</summary>
    public static MeshKit LampPost()
    {
        var kit = new MeshKit(131);
        kit.Paint(PlankDark, 0.05f).Tube(default, new(0.04f, 2.15f, 0), 0.07f, 0.055f, 6)
            .Tube(new(0.04f, 2.05f, 0), new(0.5f, 2.2f, 0), 0.035f, 0.03f, 5)
            .Tube(new(0.03f, 1.7f, 0), new(0.3f, 2.1f, 0), 0.025f, 0.025f, 4);
        // The glass fills the height between base and cap, 0.05 to 0.24. Shine comes last, or the
        // iron would glow as well.
        using (kit.At(new(0.46f, 1.78f, 0))) kit.Paint(Iron).Lathe(6, (0, 0.11f), (0.05f, 0.10f))
            .Lathe(6, (0.24f, 0.10f), (0.34f, 0.03f)).Shine(LampLight).Lathe(6, (0.05f, 0.07f), (0.24f, 0.075f));
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>Letters that never left. Somebody keeps them dry.</summary>
    public static MeshKit MailSacks()
    {
        var kit = new MeshKit(132);
        // The size scales a whole sack with its cord and label, and x also serves for the turn:
        // -0.36 gives -108 degrees, 0.32 gives 96.
        ReadOnlySpan<(float X, float Z, float Size)> sacks = [(-0.36f, 0, 1), (0.32f, -0.08f, 0.92f), (0.02f, 0.42f, 0.8f)];
        foreach (var (x, z, size) in sacks)
            using (kit.At(new(x, 0, z), new(0, x * 300, kit.Dice(-6, 6)), size))
                kit.Paint(Sacking, 0.07f).Loft(7, new(0, 0.52f, 0.46f), new(0.26f, 0.64f, 0.58f),
                    new(0.54f, 0.40f, 0.36f), new(0.62f, 0.16f, 0.16f), new(0.74f, 0.30f, 0.26f))
                    .Paint(Red, 0).Lathe(7, (0.60f, 0.10f), (0.65f, 0.10f)).Paint(Paper, 0.02f)
                    .Box(new(0.02f, 0.34f, 0.30f), new(0.22f, 0.15f, 0.03f));
        using (kit.At(new(0.66f, 0.02f, 0.5f), new(0, 40, 0))) kit.Paint(Paper, 0.03f).Box(default, new(0.26f, 0.02f, 0.18f));
        return kit.Occlude(0.6f, 0.4f);
    }

    /// <summary>
    /// The seat is two planks with a gap of 2 cm. The legs end at 0.42, 1 cm inside the planks, so
    /// no light shows between them.
    /// </summary>
    public static MeshKit Bench() => new MeshKit(133).Paint(Plank, 0.08f).Box(new(0, 0.44f, 0.08f), new(1.6f, 0.06f, 0.2f), 0.01f)
        .Box(new(0, 0.44f, -0.14f), new(1.6f, 0.06f, 0.2f), 0.01f)
        .Box(new(0, 0.76f, -0.28f), new(1.6f, 0.2f, 0.05f), 0.01f).Paint(PlankDark)
        .Box(new(0.62f, 0.21f, 0), new(0.09f, 0.42f, 0.36f)).Box(new(-0.62f, 0.21f, 0), new(0.09f, 0.42f, 0.36f))
        .Box(new(0.62f, 0.62f, -0.27f), new(0.08f, 0.5f, 0.05f)).Box(new(-0.62f, 0.62f, -0.27f), new(0.08f, 0.5f, 0.05f)).Occlude(0.6f, 0.4f);

    /// <summary>Three arrows of whitewashed stones, pointing ahead: the road leaves the place here.</summary>
    public static MeshKit Arrows()
    {
        var kit = new MeshKit(139);
        // Each arrow has nine stones. The middle one leads, and every step outwards falls back by
        // 0.17: stone 4 lies 0.68 behind the tip, so the arrow points to +Z.
        for (int arrow = -1; arrow <= 1; arrow++)
            for (int stone = -4; stone <= 4; stone++)
                kit.Shine(Paper * kit.Dice(0.85f, 1), 0.25f)
                    .Blob(new(stone * 0.2f, 0.03f, arrow * 1.1f + 0.4f - Math.Abs(stone) * 0.17f), new(0.26f, 0.14f, 0.26f), 0.15f, 0);
        return kit;
    }
}
