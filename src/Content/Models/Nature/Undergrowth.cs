/*
 * Builds low plants for edges, water and open ground, each from a MeshKit with its own seed
 * offset. The methods stand alone and share one pattern: a loop turns an index into an angle with
 * SinCos, places a piece at that angle, and lets kit.Dice vary its size, height or colour. Sway is
 * set before the shapes that it is meant for.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What grows where nobody mows: at the edge of a place, at the water, and in the open.</summary>
public static class Undergrowth
{
    /// <summary>Chest high, dark and thorny: one look tells that there is no way through.</summary>
    public static MeshKit Bramble(int seed)
    {
        var kit = new MeshKit(seed + 300).Sway(0.03f);
        for (int i = 0; i < 4; i++)
        {
            // A step of 2.1 is close to a third of a turn, so the first three clumps stand in a
            // ring. The fourth, i == 3, has no distance from the middle and closes the top, in a
            // lighter green.
            var (s, c) = MathF.SinCos(i * 2.1f + seed);
            float size = kit.Dice(0.68f, 0.88f), away = i == 3 ? 0 : 0.62f;
            var leaf = Vector3.Lerp(Pine * 0.92f, LeafDark * 1.1f, kit.Dice(0, 0.5f) + (i == 3 ? 0.5f : 0));
            Trees.Clump(kit, new(c * away, i == 3 ? 0.85f : size * 0.5f, s * away), size, leaf, new(0, -0.2f, 0));
        }
        for (int i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * 1.7f + seed * 2);
            // Each cane leaves the leaves at height 0.7, bows over at 1.05 to 1.35 and comes down
            // to 0.55 further out. Both tubes have radius 0.032 at the bow, so that they join.
            Vector3 way = new(c, 0, s), bow = way * 0.95f + Vector3.UnitY * kit.Dice(1.05f, 1.35f);
            kit.Paint(Bark * 1.1f, 0.15f).Tube(way * 0.3f + Vector3.UnitY * 0.7f, bow, 0.04f, 0.032f, 3)
                .Tube(bow, way * 1.5f + Vector3.UnitY * 0.55f, 0.032f, 0.01f, 3);
        }
        return kit.Tone(new(0.66f, 0.74f, 0.86f), new(1.12f, 1.1f, 1)).Occlude(0.7f, 0.5f);
    }

    public static MeshKit Reeds(int seed)
    {
        var kit = new MeshKit(seed + 310).Sway(0.07f);
        for (int i = 0; i < 16; i++)
        {
            // Steps of 2.4 radians, about the golden angle, keep the blades from lining up in
            // rows.
            var (s, c) = MathF.SinCos(i * 2.4f);
            // The side vector is at right angles to the way out, so a blade turns its flat face to
            // the outside. The tip lies 1.7 times as far out as the foot, so the clump opens
            // upwards.
            Vector3 foot = new Vector3(c, 0, s) * kit.Dice(0.05f, 0.4f), side = new Vector3(-s, 0, c) * 0.05f,
                tip = foot * 1.7f + Vector3.UnitY * kit.Dice(0.8f, 1.35f);
            kit.Paint(Vector3.Lerp(LeafDark, LeafLight, kit.Dice(0.1f, 0.8f)), 0.08f).Blade(foot - side, foot + side, tip);
            // Four of the 16 blades carry a head, over the last fifth of their length.
            if (i % 4 == 0) kit.Paint(Leather).Tube(Vector3.Lerp(foot, tip, 0.8f), tip, 0.04f, 0.035f, 4);
        }
        return kit;
    }

    /// <summary>Water lilies, which float at their own height 0.</summary>
    public static MeshKit Lilies(int seed)
    {
        var kit = new MeshKit(seed + 320);
        for (int i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f + seed);
            // The root lets the distance grow more slowly further out, from 0 through 0.38 to
            // 0.76, so the pads stay about evenly dense.
            float radius = kit.Dice(0.16f, 0.28f), away = 0.3f * MathF.Sqrt(i * 1.6f);
            // Each pad lies 0.004 higher than the one before: pads that overlap in one plane would
            // flicker.
            using (kit.At(new(c * away, 0.03f + i * 0.004f, s * away)))
            {
                kit.Paint(Vector3.Lerp(LeafDark, Leaf, kit.Dice(0.3f, 1))).Lathe(7, (0, radius), (0.02f, radius * 0.95f));
                if (i == 1) kit.Paint(Flower).Lathe(5, (0.02f, 0.04f), (0.12f, 0.13f)).Paint(Mustard).Blob(new(0, 0.13f, 0), new(0.08f), 0, 0);
            }
        }
        return kit;
    }

    /// <summary>A patch of one kind, shin high.</summary>
    public static MeshKit Flowers(int seed, Vector3 petals)
    {
        var kit = new MeshKit(seed + 330).Sway(0.05f);
        for (int i = 0; i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // The distance runs from 0.09 for the first flower to 0.49 for the ninth, and the root
            // keeps the patch evenly filled. The head is both the blade's tip and the origin of
            // the flower, so the two cannot come apart.
            Vector3 foot = new Vector3(c, 0, s) * (0.17f * MathF.Sqrt(i + 0.3f)), side = new Vector3(-s, 0, c) * 0.05f,
                head = foot * 1.15f + Vector3.UnitY * kit.Dice(0.16f, 0.3f);
            kit.Paint(Leaf, 0.1f).Blade(foot - side, foot + side, head);
            using (kit.At(head, new(kit.Dice(-20, 20), 0, kit.Dice(-20, 20))))
                kit.Paint(petals, 0.08f).Lathe(5, (0, kit.Dice(0.08f, 0.115f)), (0.02f, 0.04f)).Paint(Brass)
                    .Lathe(4, (0.02f, 0.04f), (0.045f, 0.01f));
        }
        return kit;
    }
}
