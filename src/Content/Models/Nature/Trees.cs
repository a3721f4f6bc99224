/*
 * Builds trees, bushes and forest litter from a few shared shapes. Skirt makes the umbrella of
 * lobes; Leader, Tuft and Clump stack it into a treetop, a dense mass and an airy one, and the
 * tree methods place those on trunks. Paint, Rough, Sway and Soften are settings on the kit that
 * stay until changed, so trunks are laid before Sway is set, and Soften is put back to 0 after
 * foliage. Tone and Occlude come last, over the finished shape.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Trees and other growth that a hero walks around, fells or hides in.</summary>
public static class Trees
{
    /// <summary>A slim spruce: skirts of ragged points, light at the tips.</summary>
    public static MeshKit Spruce(int seed)
    {
        var kit = new MeshKit(seed);
        float height = kit.Dice(4.8f, 5.8f);
        // The trunk stops at half the height, as the skirts hide the rest.
        kit.Paint(Bark, 0.12f).Lathe(6, (0, 0.24f), (0.3f, 0.16f), (height * 0.5f, 0.09f));
        const int skirts = 6;
        for (int i = 0; i < skirts; i++)
        {
            // Dividing by skirts - 1 lets t reach exactly 1 at the top, so there must be at least
            // two. The power lifts the middle skirts slightly: 0.4 becomes 0.43.
            float t = i / (skirts - 1f), y = float.Lerp(0.85f, height - 0.9f, MathF.Pow(t, 0.92f)), radius = float.Lerp(1.15f, 0.34f, t);
            kit.Paint(Vector3.Lerp(Pine, PineLight, t * 0.6f), 0.09f).Sway(0.03f + t * 0.08f).Soften(0.25f, new(0, y, 0));
            // Nine and eight points take turns, so that lobes do not stack in line.
            Skirt(kit, new(0, y, 0), radius, float.Lerp(1.35f, 1.0f, t), i % 2 == 0 ? 9 : 8);
        }
        // These numbers repeat the foot, radius and height of the last skirt in the loop, where t
        // is 1. Change them together.
        Leader(kit, height - 0.9f, 0.34f, 1);
        return kit.Soften(0).Occlude(0.85f, 0.7f);
    }

    /// <summary>Twigs on the topmost skirt: from above, and near the lens, it would be a bare cone.</summary>
    /// <param name="foot">Where that skirt begins, <paramref name="radius"/> wide and so high.</param>
    internal static void Leader(MeshKit kit, float foot, float radius, float height)
    {
        // At this level the cone has narrowed to 0.72 of its radius, so 0.98 makes the twigs stand
        // out from it. Both small skirts end below the tip, at 0.78 and 0.92 of the height.
        Skirt(kit, new(0, foot + height * 0.28f, 0), radius * 0.98f, height * 0.5f, 6, 0.6f, 0.07f);
        Skirt(kit, new(0, foot + height * 0.56f, 0), radius * 0.66f, height * 0.36f, 5, 0.6f, 0.05f);
    }

    /// <summary>
    /// An umbrella of pointed lobes, the one shape that all foliage is made of.
    /// Notch is how far the gaps reach inwards, droop how far the points hang.
    /// </summary>
    internal static void Skirt(MeshKit kit, Vector3 at, float radius, float height, int points, float notch = 0.70f, float droop = 0.10f)
    {
        // Turns the whole rim by up to one step, which is half a lobe.
        float turn = kit.Dice(0, 1);
        // Even entries are points and odd ones the gaps between them.
        var rim = new Vector3[points * 2];
        for (int i = 0; i < rim.Length; i++)
        {
            bool tip = i % 2 == 0;
            var (s, c) = MathF.SinCos((i + turn) * MathF.PI / points);
            float r = radius * (tip ? kit.Dice(0.92f, 1.12f) : notch);
            // Points hang and gaps rise: a droop of 0.10 puts points 0.05 to 0.15 below the rim
            // and gaps 0.10 above it.
            rim[i] = at + new Vector3(c * r, tip ? -droop * kit.Dice(0.5f, 1.5f) : droop, s * r);
        }
        var top = at + new Vector3(0, height, 0);
        // Only the entry before needs to wrap, from 0 to the last. As i is even and the length is
        // too, i + 1 is always inside. Both faces run from the higher index to the lower;
        // reversing one would turn it inside out.
        for (int i = 0; i < rim.Length; i += 2)
        {
            // One face for each half of a lobe, so that the ridge between them catches the light.
            Vector3 before = rim[(i + rim.Length - 1) % rim.Length], after = rim[i + 1];
            kit.Face(top, rim[i], before).Face(top, after, rim[i]);
        }
    }

    /// <summary>A round mass of broad leaves, which are told apart also right before the lens: three skirts.</summary>
    internal static void Tuft(MeshKit kit, Vector3 at, float radius, Vector3 colour, Vector3 crown)
    {
        // Up, Wide and High are shares of the radius, so a tuft keeps its form at any size.
        ReadOnlySpan<(float Up, float Wide, float High, int Points)> tiers =
            [(-0.22f, 1.06f, 0.72f, 7), (0.18f, 0.88f, 0.52f, 7), (0.48f, 0.56f, 0.34f, 5)];
        foreach (var (up, wide, high, points) in tiers)
        {
            // Lower tiers are darker, 0.83 of the colour against 1.05 at the top. Softening is
            // centred between the crown and this tuft, nearer to the tuft, so that each mass still
            // reads as round by itself.
            kit.Paint(colour * (0.9f + up * 0.32f), 0.06f).Soften(0.6f, Vector3.Lerp(crown, at, 0.6f));
            Skirt(kit, at + new Vector3(0, up, 0) * radius, radius * wide, radius * high, points, 0.82f, 0.16f * radius);
        }
        kit.Soften(0);
    }

    /// <summary>An airy mass of small leaves: three skirts, each smaller than the one below, lit as one volume.</summary>
    internal static void Clump(MeshKit kit, Vector3 at, float radius, Vector3 colour, Vector3 crown)
    {
        ReadOnlySpan<(float Up, float Wide, float High)> tiers = [(-0.30f, 1.00f, 0.62f), (0.02f, 0.88f, 0.60f), (0.36f, 0.60f, 0.42f)];
        foreach (var (up, wide, high) in tiers)
        {
            // Softened from the crown itself, unlike Tuft, which is what joins several clumps into
            // one volume.
            kit.Paint(colour * (0.92f + up * 0.28f), 0.09f).Soften(0.45f, crown);
            // Each tier is also nudged sideways. The narrow top one gets 6 points instead of 8.
            Skirt(kit, at + new Vector3(kit.Dice(-0.08f, 0.08f), up, kit.Dice(-0.08f, 0.08f)) * radius, radius * wide, radius * high,
                wide < 0.7f ? 6 : 8, 0.84f, 0.12f * radius);
        }
        kit.Soften(0);
    }

    /// <summary>A broad crown of round masses on a forked trunk.</summary>
    public static MeshKit Oak(int seed, Vector3 leaf, Vector3 light)
    {
        var kit = new MeshKit(seed);
        kit.Paint(Bark, 0.12f).Rough(0.04f).Lathe(7, (0, 0.42f), (0.28f, 0.25f), (1.3f, 0.19f), (2.0f, 0.16f));
        var crown = new Vector3(0, 3.5f, 0);
        for (int i = 0; i < 3; i++)
        {
            // Three boughs about 120 degrees apart. They begin at 1.7, inside the trunk that ends
            // at 2.0, so the joints are hidden.
            var (s, c) = MathF.SinCos(i * 2.1f + seed);
            kit.Tube(new(0, 1.7f, 0), new(c * 0.9f, 2.9f, s * 0.9f), 0.12f, 0.06f, 5);
        }
        // From here on everything is foliage: smooth, and moved by the wind.
        kit.Rough(0).Sway(0.07f);
        (int Count, float Away, float Up, float Size)[] storeys =
            [(5, 1.15f, 3.05f, 0.86f), (4, 0.72f, 3.85f, 0.8f), (1, 0.1f, 4.45f, 0.84f)];
        foreach (var (storey, (count, away, up, size)) in storeys.Index())
            for (int i = 0; i < count; i++)
            {
                // Adding the storey turns each ring about a radian from the one below. The mix
                // towards light is 0 to 0.16 in the lowest storey and 0.32 to 0.48 in the top one,
                // so the crown brightens upwards.
                var (s, c) = MathF.SinCos(i * MathF.Tau / count + seed * 1.7f + storey + kit.Dice(-0.2f, 0.2f));
                float reach = away * kit.Dice(0.85f, 1.1f);
                Tuft(kit, new(c * reach, up + kit.Dice(-0.25f, 0.25f), s * reach), size * kit.Dice(0.88f, 1.12f),
                    Vector3.Lerp(leaf, light, storey * 0.16f + kit.Dice(0, 0.16f)), crown);
            }
        return kit.Tone(new(0.80f, 0.86f, 0.95f), new(1.12f, 1.08f, 0.98f)).Occlude(0.8f, 0.8f);
    }

    /// <summary>A white trunk with a light, airy crown.</summary>
    public static MeshKit Birch(int seed, Vector3 leaf)
    {
        var kit = new MeshKit(seed);
        float lean = kit.Dice(-0.25f, 0.25f);
        // The colour needs its class name, because Birch alone means this method here.
        kit.Paint(Paints.Birch, 0.04f).Loft(6, new(0, 0.30f, 0.30f), new(0.25f, 0.19f, 0.19f), new(2.2f, 0.15f, 0.15f, 0, lean * 0.5f),
            new(4.4f, 0.06f, 0.06f, 0, lean));
        for (int i = 0; i < 9; i++)
        {
            // Keeps the marks on the leaning trunk: with a lean of 0.2, a mark at 2.2 high would
            // sit at x 0.1, where the loft has its ring.
            float y = 0.35f + i * 0.28f, x = lean * 0.5f * y / 2.2f;
            using (kit.At(new(x, y, 0), new(0, i * 137, 0)))
                kit.Paint(Charcoal, 0.1f).Box(new(0, 0, 0.075f), new(0.11f, kit.Dice(0.03f, 0.06f), 0.035f));
        }
        kit.Sway(0.1f);
        for (int i = 0; i < 7; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f + seed);
            // Clumps climb from 2.2 to 4.48 while they shrink and draw inwards. The last sits on
            // the axis and closes the top.
            float y = 2.2f + i * 0.38f, away = i == 6 ? 0 : 0.52f - i * 0.035f;
            Clump(kit, new(c * away + lean * 0.8f, y, s * away), 0.64f - i * 0.045f, leaf * (0.9f + i * 0.035f), new(lean * 0.7f, 3.2f, 0));
        }
        return kit.Tone(new(0.92f, 0.92f, 0.98f), new(1.08f, 1.06f, 1)).Occlude(0.7f, 0.6f);
    }

    /// <summary>
    /// Bush sets this before its first shape, so leaves and blossoms move together.
    /// </summary>
    public const float SwayOfABush = 0.04f;

    public static MeshKit Bush(int seed, Vector3 leaf, bool blossoms = false)
    {
        var kit = new MeshKit(seed).Sway(SwayOfABush);
        for (int i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.1f + seed);
            // Three tufts form a ring and the fourth fills the middle, higher up.
            float size = kit.Dice(0.40f, 0.52f), away = i == 3 ? 0 : 0.36f;
            Tuft(kit, new(c * away, i == 3 ? 0.55f : size * 0.55f, s * away), size, leaf * kit.Dice(0.92f, 1.08f), new(0, -0.1f, 0));
        }
        for (int i = 0; blossoms && i < 12; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // Follows a dome: a blossom at 0.35 is 0.60 out, one at 0.95 only 0.42.
            float up = kit.Dice(0.35f, 0.95f), away = 0.62f * MathF.Sqrt(1 - up * up * 0.6f);
            kit.Paint(Flower * 0.85f, 0.1f).Blob(new(c * away, up * 0.8f, s * away), new(0.07f), 0, 0);
        }
        return kit.Tone(new(0.75f, 0.82f, 0.9f), new(1.1f, 1.08f, 1)).Occlude(0.7f, 0.5f);
    }

    public static MeshKit Fern(int seed)
    {
        var kit = new MeshKit(seed);
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + kit.Dice(-0.2f, 0.2f));
            float length = kit.Dice(0.4f, 0.6f), high = kit.Dice(0.22f, 0.34f);
            // A frond is two triangles that share the edge across the bend, at 0.6 of its length.
            // The tip falls back to 0.45 of the bend's height.
            Vector3 side = new Vector3(-s, 0, c) * 0.085f, bend = new(c * length * 0.6f, high, s * length * 0.6f),
                tip = new(c * length, high * 0.45f, s * length);
            kit.Paint(Vector3.Lerp(LeafDark, Leaf, kit.Dice(0, 0.7f)), 0.1f).Sway(0.03f).Face(default, bend + side, bend - side)
                .Face(bend - side, bend + side, tip);
        }
        return kit;
    }

    public static MeshKit Stump(int seed)
    {
        var kit = new MeshKit(seed).Rough(0.03f);
        kit.Paint(Bark, 0.15f).Lathe(8, (0, 0.42f), (0.2f, 0.29f), (0.42f, 0.27f));
        // The wood starts at 0.40, inside the bark that ends at 0.42, and is narrower, so a rim of
        // bark remains. The darker heart ends 0.005 higher, to stay clear of the cut face.
        return kit.Rough(0).Paint(Heartwood, 0.04f).Lathe(8, (0.40f, 0.245f), (0.44f, 0.235f))
            .Paint(Heartwood * 0.84f, 0).Lathe(7, (0.43f, 0.13f), (0.445f, 0.12f)).Occlude(0.6f, 0.4f);
    }

    /// <summary>A fallen trunk with moss on its back and a few mushrooms.</summary>
    public static MeshKit Log(int seed)
    {
        var kit = new MeshKit(seed).Rough(0.03f);
        kit.Paint(Bark, 0.14f).Tube(new(-1.3f, 0.22f, 0), new(1.3f, 0.20f, 0.1f), 0.26f, 0.20f, 8);
        kit.Tube(new(0.5f, 0.3f, 0), new(0.75f, 0.62f, 0.25f), 0.07f, 0.04f, 5).Rough(0);
        // The cut ends stick out 0.015 beyond the bark and are narrower than it, so they show as
        // pale discs with a ring of bark.
        kit.Paint(Heartwood).Tube(new(-1.315f, 0.22f, 0), new(-1.2f, 0.22f, 0), 0.21f, 0.21f, 8)
            .Tube(new(1.2f, 0.20f, 0.095f), new(1.315f, 0.20f, 0.1f), 0.155f, 0.16f, 8);
        // The pads are mostly sunk into the trunk, and only their upper part shows.
        kit.Paint(Moss, 0.12f).Blob(new(-0.35f, 0.40f, 0), new(1.1f, 0.18f, 0.34f), 0.2f)
            .Blob(new(0.75f, 0.36f, 0.08f), new(0.5f, 0.14f, 0.26f), 0.2f, 0);
        for (int i = 0; i < 4; i++)
        {
            // Caps alternate between 0.30 and 0.36 high, so the row looks less even.
            float x = -0.9f + i * 0.16f, y = 0.3f + i % 2 * 0.06f;
            kit.Paint(Linen).Tube(new(x, y - 0.1f, 0.22f), new(x, y, 0.27f), 0.02f, 0.018f, 4)
                .Paint(Red, 0.1f).Blob(new(x, y, 0.27f), new(0.13f, 0.08f, 0.13f), 0, 0);
        }
        return kit.Occlude(0.75f, 0.5f);
    }
}
