/*
 * Builds the trees that can be felled, their stumps, and a copy with undersides for a tree lying
 * down. Pine, Hardwood and Palm each start from Trunk, which sets up the kit and paints the ring,
 * and then add their crown to that same kit. Height 0 of a tree is the cut, while height 0 of a
 * stump is the ground.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>
/// Trees that can be felled. Each has a long bare trunk with the forester's white ring, which no other tree has.
/// They begin at the cut, which lies on top of their stump.
/// </summary>
public static class Timberwood
{
    /// <summary>
    /// Height of the stump's top. The tree has to stand this much above the foot of its stump for
    /// the two to meet.
    /// </summary>
    public const float Cut = 0.3f;

    public static readonly Vector3 PineBark = Rgb(0xA5643A), HardBark = Rgb(0x5A3F3A), PalmBark = Rgb(0xA88B60);

    public static MeshKit Pine(int seed)
    {
        var kit = Trunk(seed, PineBark, 0.17f, 3.2f);
        float height = kit.Dice(4.1f, 4.7f);
        const int skirts = 5;
        for (int i = 0; i < skirts; i++)
        {
            // t runs from 0 at the lowest skirt to exactly 1 at the highest. With a height of 4.5
            // they lie at 1.8, 2.275, 2.75, 3.225 and 3.7.
            float t = i / (skirts - 1f), y = float.Lerp(1.8f, height - 0.8f, t);
            kit.Paint(Vector3.Lerp(Paints.Pine * 1.1f, PineLight * 1.1f, 0.2f + t * 0.7f), 0.09f).Sway(0.03f + t * 0.07f).Soften(0.25f, new(0, y, 0));
            Trees.Skirt(kit, new(0, y, 0), float.Lerp(0.98f, 0.36f, t), float.Lerp(1.05f, 0.85f, t), i % 2 == 0 ? 8 : 7);
        }
        // The leader takes the height and measures of the last skirt and carries on from it.
        Trees.Leader(kit, height - 0.8f, 0.36f, 0.85f);
        return kit.Soften(0).Occlude(0.7f, 0.6f, ground: false);
    }

    /// <summary>Thick, dark, and red in the leaf.</summary>
    public static MeshKit Hardwood(int seed)
    {
        var kit = Trunk(seed, HardBark, 0.27f, 2.6f);
        for (int i = 0; i < 5; i++)
        {
            // Four limbs go out at quarter turns, rotated by the seed; the fifth goes straight up
            // and ignores the angle.
            var (s, c) = MathF.SinCos(i * MathF.Tau / 4 + seed);
            var at = i == 4 ? new Vector3(0, 3.9f, 0) : new(c * 0.8f, kit.Dice(2.9f, 3.3f), s * 0.8f);
            // Sway must return to 0 for each limb, as the round before left it at 0.06 for its
            // leaves.
            kit.Sway(0).Paint(HardBark, 0.1f).Tube(new(0, 1.9f, 0), at, 0.12f, 0.06f, 4).Sway(0.06f);
            Trees.Tuft(kit, at, i == 4 ? 0.95f : 0.78f, Vector3.Lerp(Rgb(0x9A4A30), Rgb(0xC9763A), i == 4 ? 0.7f : kit.Dice(0, 0.4f)), new(0, 3, 0));
        }
        return kit.Occlude(0.7f, 0.7f, ground: false);
    }

    public static MeshKit Palm(int seed)
    {
        var kit = Trunk(seed, PalmBark, 0.15f, 1.2f);
        float lean = kit.Dice(0.3f, 0.55f);
        // The lean grows with the square of t, so the stem curves. For a lean of 0.4 it is 0.1
        // aside halfway up and 0.4 at the top.
        Vector3 Along(float t) => new(lean * t * t, 1.1f + 2.5f * t, 0);
        // Each piece runs a tenth too far, which hides the seams, and widens upwards to give the
        // stem its rings.
        for (int i = 0; i < 6; i++) kit.Paint(PalmBark * (i % 2 == 0 ? 0.88f : 1)).Tube(Along(i / 6f), Along((i + 1.1f) / 6), 0.10f, 0.125f, 6);
        var top = Along(1);
        for (int i = 0; i < 3; i++)
            kit.Paint(Bark, 0.1f).Blob(top + new Vector3(MathF.Cos(i * 2.1f), -0.7f, MathF.Sin(i * 2.1f)) * 0.2f, new(0.26f), 0.05f, 0);
        for (int i = 0; i < 9; i++)
            Plants.Frond(kit.Paint(Vector3.Lerp(Leaf, LeafLight, kit.Dice(0, 0.7f)), 0.07f).Sway(0.09f), top, i * 2.4f, kit.Dice(1.3f, 1.7f),
                kit.Dice(0.3f, 0.75f), 0.26f, droop: 0.9f);
        return kit;
    }

    /// <summary>
    /// Radius is that of the trunk. The stump ends at 1.08 of it, just wider than the tree's foot
    /// at 1.05, and the inner wood lies slightly higher than the outer so that it shows.
    /// </summary>
    public static MeshKit Stump(Vector3 bark, float radius) => new MeshKit(3)
        .Paint(bark * 0.85f, 0.12f).Lathe(7, (0, radius * 1.9f), (0.12f, radius * 1.3f), (Cut, radius * 1.08f))
        .Paint(Heartwood * 1.1f, 0.04f).Lathe(7, (Cut - 0.01f, radius * 0.92f), (Cut + 0.015f, radius * 0.88f))
        .Paint(Heartwood * 0.85f, 0).Lathe(6, (Cut, radius * 0.45f), (Cut + 0.02f, radius * 0.42f));

    /// <summary>Leaves have one face only, which is enough until the tree lies on its side.</summary>
    public static MeshKit WithUndersides(MeshKit tree)
    {
        var both = new MeshKit();
        both.Corners.AddRange(tree.Corners);
        // Going backwards reverses the corner order of each triangle, so a b c becomes c b a and
        // faces the other way. The normals are turned to match.
        for (int i = tree.Corners.Count - 1; i >= 0; i--)
            both.Corners.Add(tree.Corners[i] with { Normal = -tree.Corners[i].Normal, Colour = tree.Corners[i].Colour * 0.7f });
        return both;
    }

    /// <summary>
    /// The height must exceed 0.7, or the profile would run back down. The bands are wider than the
    /// bark they cover.
    /// </summary>
    private static MeshKit Trunk(int seed, Vector3 bark, float radius, float height) => new MeshKit(seed + 200)
        .Paint(bark, 0.12f).Lathe(7, (0, radius * 1.05f), (0.7f, radius * 0.92f), (height, radius * 0.6f))
        .Paint(Linen * 1.12f, 0.02f).Lathe(7, (0.22f, radius * 1.1f), (0.52f, radius * 1.05f))
        .Paint(Red, 0.02f).Lathe(7, (0.52f, radius * 1.05f), (0.62f, radius * 1.02f));
}
