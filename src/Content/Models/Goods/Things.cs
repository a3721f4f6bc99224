/*
 * Builds the meshes of outdoor props out of simple solids. A method makes its own MeshKit, adds
 * shapes to it in metres with the ground at y = 0, and hands the kit back. A paint stays in force
 * for the shapes that follow until another replaces it, and a placement from At holds for the
 * length of its using block. Where Occlude is used it comes last, after the shapes it has to take
 * into account.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Made things that stand outdoors.</summary>
public static class Things
{
    public static MeshKit Crate()
    {
        var kit = new MeshKit(1);
        kit.Paint(PlankDark, 0.05f).Box(new(0, 0.36f, 0), new(0.72f, 0.66f, 0.72f));
        // One side is described at +Z and turned by 0, 90, 180 and 270 degrees. It brings just one
        // corner post with it, so four turns give four posts and none twice.
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                // Planks 0.195 high are set 0.215 apart, at 0.15, 0.365 and 0.58. The gaps of 0.02
                // let the dark core show, whose face at z = 0.36 lies behind the planks' 0.38.
                for (int i = 0; i < 3; i++) kit.Paint(Plank, 0.10f).Box(new(0, 0.15f + i * 0.215f, 0.365f), new(0.62f, 0.195f, 0.03f));
                kit.Paint(PlankDark * 1.1f, 0.05f).Box(new(0.345f, 0.36f, 0.365f), new(0.11f, 0.74f, 0.07f), 0.012f);
            }
        for (int i = 0; i < 4; i++) kit.Paint(Plank * 1.05f, 0.10f).Box(new(-0.27f + i * 0.18f, 0.71f, 0), new(0.165f, 0.05f, 0.70f), 0.01f);
        return kit.Occlude(0.7f, 0.4f);
    }

    public static MeshKit Barrel(Vector3 colour)
    {
        var kit = new MeshKit(2);
        kit.Paint(colour, 0.05f).Lathe(10, (0, 0.30f), (0.90f, 0.30f));
        // Hoops are 0.04 high and stand 0.025 out from the body's radius of 0.30; flush with it,
        // they would be lost in the wall.
        foreach (float y in (ReadOnlySpan<float>)[0.04f, 0.31f, 0.60f, 0.88f])
            kit.Paint(colour * 0.8f).Lathe(10, (y - 0.02f, 0.325f), (y + 0.02f, 0.325f));
        // The lid tops the body by only 0.005 and is 0.03 narrower, which leaves a rim in the
        // body's colour.
        kit.Paint(colour * 0.65f).Lathe(10, (0.88f, 0.27f), (0.905f, 0.27f));
        return kit.Paint(Iron).Lathe(6, (0.90f, 0.05f), (0.94f, 0.05f)).Occlude(0.6f, 0.4f);
    }

    /// <summary>Two rails on rough posts, two metres long, one rail hanging.</summary>
    public static MeshKit Fence(int seed)
    {
        var kit = new MeshKit(seed);
        kit.Paint(Weathered, 0.12f);
        // Posts stand one metre apart and off centre, so that sections laid every two metres keep
        // that spacing: after 0.1 comes 1.1, the next section's first post.
        foreach (float x in (ReadOnlySpan<float>)[-0.9f, 0.1f])
            using (kit.At(new(x, 0, 0), new(kit.Dice(-5, 5), kit.Dice(-20, 20), kit.Dice(-5, 5))))
                kit.Box(new(0, 0.5f, 0), new(0.13f, 1.05f, 0.13f), 0.03f, 0.9f);
        // The remainder of the seed picks the rail that hangs by 5 to 9 degrees: for seeds from
        // zero up, an even one takes the lower rail at 0.42, an odd one the upper at 0.78.
        for (int i = 0; i < 2; i++)
            using (kit.At(new(0, 0.42f + i * 0.36f, 0.08f), new(0, kit.Dice(-2, 2), seed % 2 == i ? kit.Dice(5, 9) : kit.Dice(-2, 2))))
                kit.Box(default, new(2.05f, 0.13f, 0.045f), 0.012f);
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Campfire()
    {
        var kit = new MeshKit(3);
        kit.Paint(Ash, 0.1f).Lathe(10, (0, 0.52f), (0.03f, 0.46f));
        // Nine stones at 40 degrees close the ring. With up to 6 degrees of play either way,
        // neighbours stay at least 28 degrees apart.
        for (int i = 0; i < 9; i++)
            using (kit.At(new(0, 0, 0), new(0, i * 40 + kit.Dice(-6, 6), 0)))
                kit.Paint(Stone, 0.12f).Blob(new(0, 0.07f, 0.52f), new(0.28f, 0.22f, 0.22f), 0.2f, 0);
        // Each log leans from 0.4 out to 0.1 beyond the middle, so the five cross near the top.
        // The ash tube reaches just past the log's upper end and covers the cut.
        for (int i = 0; i < 5; i++)
            using (kit.At(default, new(0, i * 72 + 10, 0)))
                kit.Paint(BarkDark, 0.15f).Tube(new(0, 0.05f, 0.4f), new(0.03f, 0.66f, -0.1f), 0.07f, 0.045f, 5)
                    .Paint(Ash, 0.1f).Tube(new(0.03f, 0.655f, -0.097f), new(0.031f, 0.665f, -0.103f), 0.04f, 0.04f, 5);
        return kit.Shine(Ember, 0.9f).Blob(new(0, 0.1f, 0), new(0.46f, 0.24f, 0.46f), 0.3f, 0).Occlude(0.5f, 0.3f);
    }

    /// <summary>A canvas roof over a ridge pole, open at the front.</summary>
    public static MeshKit Tent()
    {
        var kit = new MeshKit(8);
        var canvas = Rgb(0xC98E4A);
        // Only the half at positive X is described here; Both makes the other side from it, so
        // shapes on the centre line or on one side belong outside the callback.
        kit.Both(() =>
        {
            kit.Paint(canvas, 0.05f);
            for (int i = 0; i < 3; i++)
            {
                // Three panels of 0.8 run from z = -1.2 to 1.2. The inner seams sag by 0.06 and
                // the two outer ends do not. A panel's sag1 must equal the next one's sag0, or the
                // canvas would tear open at the seam.
                float z0 = -1.2f + i * 0.8f, z1 = z0 + 0.8f, sag0 = i == 0 ? 0 : 0.06f, sag1 = i == 2 ? 0 : 0.06f;
                Vector3 ridge0 = new(0, 1.45f - sag0, z0), ridge1 = new(0, 1.45f - sag1, z1), mid0 = new(0.52f, 0.72f - sag0, z0),
                    mid1 = new(0.52f, 0.72f - sag1, z1), foot0 = new(1.15f, 0.03f, z0), foot1 = new(1.15f, 0.03f, z1);
                // The last two faces repeat the first two with their corners in reverse order, so
                // that the canvas can also be seen from inside.
                kit.Face(ridge0, ridge1, mid1, mid0).Face(mid0, mid1, foot1, foot0).Face(mid0, mid1, ridge1, ridge0).Face(foot0, foot1, mid1, mid0);
            }
            kit.Paint(canvas * 0.8f).Face(new(0, 1.45f, -1.2f), new(1.15f, 0.03f, -1.2f), new(0, 0.03f, -1.2f));
            kit.Paint(Linen, 0).Tube(new(1.15f, 0.05f, 1.2f), new(1.6f, 0, 1.5f), 0.02f, 0.02f, 3)
                .Tube(new(1.15f, 0.05f, -1.2f), new(1.6f, 0, -1.5f), 0.02f, 0.02f, 3);
        });
        kit.Paint(Bark).Tube(new(0, 0, 1.22f), new(0, 1.55f, 1.22f), 0.035f, 0.03f, 5)
            .Tube(new(0, 1.45f, -1.3f), new(0, 1.45f, 1.35f), 0.03f, 0.03f, 5);
        kit.Paint(Teal * 0.9f, 0.05f).Box(new(0.25f, 0.08f, -0.1f), new(0.75f, 0.14f, 1.8f), 0.05f)
            .Paint(Linen).Box(new(0.25f, 0.17f, -0.8f), new(0.55f, 0.12f, 0.32f), 0.05f);
        return kit.Occlude(0.7f, 0.8f);
    }

    /// <summary>A rowing boat, drawn up on the sand.</summary>
    public static MeshKit Boat()
    {
        var kit = new MeshKit(12);
        ReadOnlySpan<(float Z, float Wide, float High, float Keel)> frames = [(-1.5f, 0.42f, 0.52f, 0.10f), (-0.7f, 0.60f, 0.48f, 0.02f),
            (0.3f, 0.62f, 0.48f, 0.02f), (1.1f, 0.42f, 0.56f, 0.10f), (1.75f, 0.03f, 0.72f, 0.35f)];
        for (int i = 1; i < frames.Length; i++)
        {
            // The frames are copied into locals because a lambda cannot capture a span. Five
            // frames give four hull sections, hence the loop from 1.
            var a = frames[i - 1];
            var b = frames[i];
            kit.Both(() =>
            {
                // The hull bends halfway between gunwale and keel, at 0.86 of the half width: for
                // the first frame at x = 0.36, y = 0.31.
                Vector3 top0 = new(a.Wide, a.High, a.Z), top1 = new(b.Wide, b.High, b.Z), mid0 = new(a.Wide * 0.86f, (a.High + a.Keel) / 2, a.Z),
                    mid1 = new(b.Wide * 0.86f, (b.High + b.Keel) / 2, b.Z), keel0 = new(0, a.Keel, a.Z), keel1 = new(0, b.Keel, b.Z);
                kit.Paint(Linen, 0.05f).Face(top1, top0, mid0, mid1).Paint(Teal, 0.06f).Face(mid1, mid0, keel0, keel1);
                // The same quads as the outer skin, wound the other way and in wood, line the
                // inside.
                kit.Paint(Plank * 0.8f, 0.08f).Face(top0, top1, mid1, mid0).Face(mid0, mid1, keel1, keel0);
                kit.Paint(PlankDark, 0.05f).Tube(top0, top1, 0.035f, 0.035f, 4);
            });
        }
        kit.Paint(Plank, 0.06f).Box(new(0, 0.31f, -1.49f), new(0.80f, 0.40f, 0.05f)).Box(new(0, 0.36f, -0.6f), new(1.12f, 0.045f, 0.26f), 0.01f)
            .Box(new(0, 0.36f, 0.45f), new(1.10f, 0.045f, 0.26f), 0.01f);
        return kit.Paint(Heartwood).Tube(new(0.30f, 0.50f, -1.3f), new(0.18f, 0.52f, 1.0f), 0.025f, 0.025f, 5)
            .Box(new(0.315f, 0.50f, -1.5f), new(0.14f, 0.03f, 0.45f)).Occlude(0.7f, 0.5f);
    }

    public static MeshKit Lantern()
    {
        var kit = new MeshKit(9);
        kit.Paint(Iron).Lathe(6, (0, 0.11f), (0.05f, 0.10f)).Lathe(6, (0.24f, 0.10f), (0.31f, 0.04f));
        kit.Shine(LampLight, 1).Lathe(6, (0.05f, 0.07f), (0.24f, 0.075f));
        return kit;
    }

    public static MeshKit Firewood()
    {
        var kit = new MeshKit(10);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 - row; i++)
            {
                // Rows hold 4, 3 and 2 logs, centred on x = 0: the first at -0.405, -0.135, 0.135
                // and 0.405, the second at -0.27, 0 and 0.27. Each row thus lies over the hollows
                // of the one below.
                float x = (i - (3 - row) / 2f) * 0.27f, y = 0.13f + row * 0.225f, z = kit.Dice(-0.05f, 0.05f);
                kit.Paint(Bark, 0.15f).Tube(new(x, y, -0.5f + z), new(x, y, 0.5f + z), 0.135f, 0.13f, 7);
                // The pale core is thinner than the bark but 0.01 longer at either end, so it
                // shows only as a cut face.
                kit.Paint(Heartwood, 0.08f).Tube(new(x, y, -0.51f + z), new(x, y, 0.51f + z), 0.105f, 0.105f, 7);
            }
        return kit.Occlude(0.8f, 0.35f);
    }

    /// <summary>The letterbox stands before Home, and is the one thing on the islands that is still emptied every day.</summary>
    public static MeshKit Letterbox()
    {
        var kit = new MeshKit(13);
        kit.Paint(Charcoal).Lathe(10, (0, 0.31f), (0.12f, 0.30f)).Paint(Red, 0.03f).Lathe(10, (0.1f, 0.26f), (1.26f, 0.26f));
        kit.Paint(Red * 1.08f, 0.02f).Lathe(10, (1.22f, 0.32f), (1.30f, 0.32f), (1.38f, 0.22f), (1.43f, 0.06f));
        kit.Paint(Charcoal * 0.4f, 0).Box(new(0, 1.08f, 0.25f), new(0.26f, 0.05f, 0.05f))
            .Paint(Paper, 0).Box(new(0, 0.86f, 0.25f), new(0.20f, 0.18f, 0.035f));
        return kit.Occlude(0.6f, 0.4f);
    }
}
