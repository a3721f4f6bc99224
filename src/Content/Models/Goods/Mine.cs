/*
 * Builds the meshes of a mine gallery: roof supports, track, an ore cart, ore, a torch and a
 * birdcage. Each builder fills its own MeshKit and returns it, and only Prop takes a seed, so that
 * supports can differ. Rails and Cart are tied by their measures, because the wheels have to stand
 * over the rails. Heaps are laid out by formula, with lumps placed around a spiral.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What miners leave in a gallery between two shifts.</summary>
public static class Mine
{
    /// <summary>Two posts and a beam that hold the roof, four metres wide, across X.</summary>
    public static MeshKit Prop(int seed)
    {
        var kit = new MeshKit(seed + 80);
        kit.Both(() =>
        {
            // The posts end at 2.3 and the beam's underside is at 2.28, so they run slightly into
            // it and hide the joint. The pale band near the foot is 0.002 wider than the post to
            // stay visible.
            using (kit.At(new(1.75f, 0, 0), new(kit.Dice(-2, 2), kit.Dice(-15, 15), 3)))
                kit.Paint(Plank * 0.8f, 0.1f).Lathe(6, (0, 0.15f), (2.3f, 0.13f)).Paint(Heartwood).Lathe(6, (0.02f, 0.152f), (0.10f, 0.152f));
            kit.Paint(PlankDark).Tube(new(1.62f, 1.75f, 0), new(1.05f, 2.28f, 0), 0.065f, 0.065f, 5);
        });
        // Only the beam is roughened; the setting is cleared straight after it.
        return kit.Paint(Plank * 0.78f, 0.08f).Rough(0.02f).Box(new(0, 2.40f, 0), new(4.0f, 0.24f, 0.26f), 0.03f).Rough(0).Occlude(0.6f, 0.5f);
    }

    /// <summary>Two metres of track along Z.</summary>
    public static MeshKit Rails()
    {
        var kit = new MeshKit(85);
        // Three sleepers at a pitch of 0.67 make 2.01, so the spacing carries on evenly into the
        // next two metres of track.
        for (int i = 0; i < 3; i++)
            using (kit.At(new(0, 0.03f, -0.67f + i * 0.67f), new(0, kit.Dice(-4, 4), 0)))
                kit.Paint(PlankDark, 0.12f).Box(default, new(1.15f, 0.07f, 0.2f), 0.012f);
        return kit.Both(() => kit.Paint(Rust * 0.8f, 0.05f).Box(new(0.36f, 0.10f, 0), new(0.06f, 0.08f, 2.0f))
            .Paint(Steel).Box(new(0.36f, 0.145f, 0), new(0.05f, 0.015f, 2.0f)));
    }

    /// <summary>A cart on the rails, heaped with tin ore.</summary>
    public static MeshKit Cart()
    {
        var kit = new MeshKit(86);
        kit.Paint(Iron * 0.9f, 0.05f).Box(new(0, 0.36f, 0), new(0.72f, 0.10f, 1.16f))
            .Paint(Rust * 0.95f, 0.07f).Loft(4, new(0.42f, 0.80f, 1.20f, 1), new(0.98f, 1.20f, 1.66f, 1));
        kit.Paint(Iron, 0.04f).Loft(4, new(0.94f, 1.24f, 1.70f, 1), new(1.02f, 1.25f, 1.71f, 1));
        // A bed of stone just under the rim, so that rock and not an empty cart shows between the
        // lumps.
        kit.Paint(CaveRock * 0.9f).Box(new(0, 1.01f, 0), new(1.10f, 0.09f, 1.56f), 0.04f);
        // The wheels span x = 0.31 to 0.42, over the rails that Rails puts at 0.36. Change the
        // gauge in both places.
        foreach (float z in (ReadOnlySpan<float>)[-0.36f, 0.36f])
            kit.Both(() => kit.Paint(Steel * 0.8f).Tube(new(0.31f, 0.29f, z), new(0.42f, 0.29f, z), 0.16f, 0.16f, 9)
                .Paint(Charcoal).Tube(new(0.42f, 0.29f, z), new(0.45f, 0.29f, z), 0.05f, 0.05f, 5));
        for (int i = 0; i < 12; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, keep lumps from lining up, and the
            // square root spreads them evenly over the area. The height falls with distance, from
            // 1.16 in the middle to about 1.01 for the last lump, which rounds the heap.
            var (s, c) = MathF.SinCos(i * 2.4f);
            float away = MathF.Sqrt(i / 12f);
            kit.Paint(i % 3 == 0 ? Tin : CaveRock * 1.25f, 0.1f)
                .Blob(new(c * away * 0.46f, 1.16f - away * 0.16f, s * away * 0.68f),
                    new Vector3(0.42f, 0.34f, 0.42f) * kit.Dice(0.85f, 1.25f), 0.25f, 0);
        }
        return kit.Occlude(0.7f, 0.4f);
    }

    /// <summary>Bright veins in a heap of stone.</summary>
    public static MeshKit TinOre()
    {
        var kit = new MeshKit(87);
        kit.Paint(CaveRock * 1.1f, 0.08f).Blob(new(0, 0.35f, 0), new(1.5f, 1.2f, 1.3f), 0.25f)
            .Blob(new(0.7f, 0.15f, 0.4f), new(0.7f, 0.6f, 0.7f), 0.25f, 0);
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // Places the vein on a unit sphere, then scales it to just inside the big stone's half
            // sizes, so each lump is partly sunk. Up runs from 0.2 to 0.83; beyond 1 the root
            // would give NaN, which ten lumps would reach.
            float up = 0.2f + i * 0.09f, flat = MathF.Sqrt(1 - up * up);
            using (kit.At(new(c * flat * 0.68f, 0.35f + up * 0.53f, s * flat * 0.6f), new(i * 50, i * 70, 0)))
                kit.Shine(Tin, 0.12f).Blob(default, new(0.26f, 0.15f, 0.18f), 0.3f, 0);
        }
        return kit.Occlude(0.7f, 0.5f);
    }

    /// <summary>A torch on a stake.</summary>
    public static MeshKit Torch()
    {
        var kit = new MeshKit(88);
        kit.Paint(PlankDark).Tube(default, new(0.05f, 1.45f, 0), 0.04f, 0.035f, 5)
            .Paint(Iron).Lathe(6, (1.36f, 0.05f), (1.50f, 0.10f), (1.56f, 0.10f));
        return kit.Shine(Ember).Lathe(6, (1.55f, 0.085f), (1.60f, 0.05f));
    }

    /// <summary>The canary left first. Its door is open.</summary>
    public static MeshKit Cage()
    {
        var kit = new MeshKit(89);
        kit.Paint(PlankDark).Lathe(6, (0, 0.05f), (1.9f, 0.04f)).Box(new(0.25f, 1.86f, 0), new(0.6f, 0.06f, 0.06f));
        // Everything in this block is measured from the cage's floor. The hanger ends at 1.12 +
        // 0.72 = 1.84, just inside the arm whose underside is at 1.83.
        using (kit.At(new(0.48f, 1.12f, 0)))
        {
            kit.Paint(Brass, 0.04f).Lathe(8, (0, 0.21f), (0.04f, 0.21f)).Lathe(8, (0.50f, 0.10f), (0.56f, 0.02f))
                .Tube(new(0, 0.54f, 0), new(0, 0.72f, 0), 0.01f, 0.01f, 3);
            for (int i = 0; i < 9; i++)
            {
                var (s, c) = MathF.SinCos(i * MathF.Tau / 9);
                kit.Tube(new(c * 0.19f, 0.03f, s * 0.19f), new(c * 0.19f, 0.38f, s * 0.19f), 0.011f, 0.011f, 3)
                    .Tube(new(c * 0.19f, 0.38f, s * 0.19f), new(c * 0.06f, 0.52f, s * 0.06f), 0.011f, 0.011f, 3);
            }
            // This frame nests in the cage's, so the door moves with it, and it keeps the brass
            // paint set above.
            using (kit.At(new(0.19f, 0.2f, 0.06f), new(0, 60, 0))) kit.Box(new(0.12f, 0, 0), new(0.22f, 0.26f, 0.02f));
        }
        return kit.Occlude(0.4f, 0.3f);
    }
}
