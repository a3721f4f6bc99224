/*
 * Builds the standing plants and the crops that hang on or grow beside them. Frond is the shared
 * leaf, which the palm also uses. Stalks makes the sheaves, while Around repeats a fruit in a ring
 * and OnBush joins two such rings into the crop of a bush. The fruit is passed in as a callback
 * that draws at its local origin, so it needs to know nothing of its place. Frond takes its turn
 * in radians, kit.At and Euler.Of in degrees.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Plants that are picked, each in two parts: what stays, and the crop, which is larger and brighter than nature would have it.</summary>
public static class Plants
{
    public static readonly Vector3 Lavender = Rgb(0xA983DC);

    private static readonly Vector3 yellow = Rgb(0xF5CE3A);

    /// <summary>A leaf with a rib, bent once. It is seen from both sides.</summary>
    public static void Frond(MeshKit kit, Vector3 foot, float turn, float length, float rise, float width, float droop = 0.3f)
    {
        var (s, c) = MathF.SinCos(turn);
        // Both edges drop by 0.35 of the width, so the leaf folds down from its rib: at width 0.25
        // they lie 0.0875 lower.
        Vector3 way = new(c, 0, s), side = new Vector3(-s, -0.35f, c) * width, other = new Vector3(s, -0.35f, -c) * width;
        // The bend comes at 55 percent of the length and at full rise. The tip is droop lower than
        // that, so a negative droop makes it point up.
        Vector3 bend = foot + way * length * 0.55f + Vector3.UnitY * rise, tip = foot + way * length + Vector3.UnitY * (rise - droop);
        // Two triangles lie on each side of the rib. Their corners are listed in mirrored order so
        // that both halves face the same way.
        kit.Blade(foot, bend, bend + side).Blade(foot, bend + other, bend).Blade(bend, tip, bend + side).Blade(bend, bend + other, tip);
    }

    public static MeshKit Rosette(Vector3 colour, int leaves, float length, float rise, float width)
    {
        var kit = new MeshKit(240).Sway(0.02f);
        // 2.4 radians is about 137.5 degrees, which spreads the leaves around without one soon
        // covering another.
        for (int i = 0; i < leaves; i++)
            Frond(kit.Paint(colour * kit.Dice(0.85f, 1.15f), 0.06f), default, i * 2.4f,
                length * kit.Dice(0.8f, 1.1f), rise * kit.Dice(0.7f, 1.2f), width, rise * 0.4f);
        return kit;
    }

    /// <summary>Lower than its wild kin, so that the bunches are at hand.</summary>
    public static MeshKit BananaPlant()
    {
        // The sway is set after the stem is built, so it is meant for the fronds alone. They start
        // at 1.85, just inside the stem's top.
        var kit = new MeshKit(241).Paint(LeafLight * 0.85f, 0.1f).Tube(default, new(0, 1.9f, 0), 0.16f, 0.09f, 7).Sway(0.07f);
        for (int i = 0; i < 7; i++)
            Frond(kit.Paint(Vector3.Lerp(Leaf, LeafLight, kit.Dice(0, 0.6f)), 0.06f), new(0, 1.85f, 0), i * 2.4f,
                kit.Dice(0.9f, 1.2f), kit.Dice(0.5f, 0.9f), 0.25f);
        return kit;
    }

    public static MeshKit Bananas() => Around(3, 0.36f, 1.15f, kit =>
    {
        // Each banana starts 0.05 lower than the last and curves out and up by 0.2, around a stem
        // that is left to the imagination.
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            var at = new Vector3(c * 0.06f, -i * 0.05f, s * 0.06f);
            kit.Paint(yellow * 1.15f, 0.08f).Tube(at, at + new Vector3(c * 0.18f, 0.2f, s * 0.18f), 0.075f, 0.04f, 4);
        }
    });

    public static MeshKit Oranges() => OnBush(kit => kit.Paint(Orange * 1.15f, 0.06f).Blob(default, new(0.22f), 0, 0));

    /// <summary>
    /// A cluster is one berry below and a mirrored pair above it, and OnBush hangs ten such
    /// clusters.
    /// </summary>
    public static MeshKit Berries() => OnBush(kit => kit.Paint(Berry * 1.25f, 0.12f).Blob(new(0, -0.08f, 0.04f), new(0.13f), 0, 0)
        .Both(() => kit.Blob(new(0.07f, 0.03f, 0.02f), new(0.13f), 0, 0)));

    public static MeshKit Pineapple()
    {
        var kit = new MeshKit(243).Paint(Mustard * 1.1f, 0.16f).Blob(new(0, 0.48f, 0), new(0.38f, 0.52f, 0.38f), 0.06f);
        // The droop of -0.1 lifts the tips to 1.0, above the bend at 0.9, for an upright crown.
        for (int i = 0; i < 6; i++) Frond(kit.Paint(Leaf, 0.1f), new(0, 0.7f, 0), i * 2.4f, 0.2f, 0.2f, 0.04f, -0.1f);
        return kit;
    }

    /// <summary>A sheaf of dry stalks with pale heads.</summary>
    public static MeshKit Fibre() => Stalks(14, 0.9f, Sand * 1.1f, Sand * 1.35f, new(0.15f, 0.3f, 0.15f));

    public static MeshKit Bamboo()
    {
        var kit = new MeshKit(245).Sway(0.04f);
        // Every cane stands 0.16 off the local middle and is tilted there, so turning by 60
        // degrees each spreads them into a clump.
        for (int cane = 0; cane < 6; cane++)
            using (kit.At(default, new(kit.Dice(2, 10), cane * 60 + kit.Dice(0, 30), 0)))
                for (int joint = 0; joint < 4 + cane % 2; joint++)
                {
                    // Joints are 0.46 apart and 0.44 long, which leaves a small notch between
                    // them.
                    float y = joint * 0.46f;
                    kit.Paint(Rgb(0xA9B64E), 0.1f).Tube(new(0, y, 0.16f), new(0, y + 0.44f, 0.16f), 0.05f, 0.042f, 5);
                    // The two lowest joints stay bare, and leaves begin at the third.
                    if (joint < 2) continue;
                    kit.Paint(Leaf, 0.15f).Blade(new(-0.08f, y + 0.42f, 0.18f), new(0.08f, y + 0.46f, 0.18f),
                        new(kit.Dice(-0.3f, 0.3f), y + 0.6f, 0.65f));
                }
        return kit;
    }

    public static MeshKit Herbs() => Stalks(9, 0.55f, Leaf, Lavender, new(0.13f, 0.24f, 0.13f));

    /// <summary>Taller than the hero, with brown heads.</summary>
    public static MeshKit Reeds() => Stalks(16, 1.7f, GrassDry, Bark * 1.2f, new(0.09f, 0.34f, 0.09f));

    /// <summary>Half out of the ground, as if they were tired of waiting for the harvest.</summary>
    public static MeshKit SweetPotatoes()
    {
        var kit = new MeshKit(246).Paint(Earth * 0.8f, 0.1f).Blob(new(0, 0.01f, 0), new(0.8f, 0.14f, 0.7f), 0.15f);
        // Five steps of 1.26 radians, about 72 degrees, go once around the mound.
        for (int i = 0; i < 5; i++)
            using (kit.At(new(MathF.Cos(i * 1.26f) * 0.24f, 0.13f, MathF.Sin(i * 1.26f) * 0.22f), new(i * 13 - 20, i * 61, 12)))
                kit.Paint(Rgb(0xC8603C), 0.1f).Blob(default, new(0.36f, 0.2f, 0.2f), 0.08f);
        return kit;
    }

    private static MeshKit Stalks(int count, float height, Vector3 stalk, Vector3 head, Vector3 headSize)
    {
        var kit = new MeshKit(244).Sway(0.03f);
        for (int i = 0; i < count; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // The stalks spiral outwards from 0.1 to almost 0.4. 0.3f * i is computed first, so
            // nothing is lost to whole-number division.
            var way = new Vector3(c, 0, s) * (0.1f + 0.3f * i / count);
            var top = way + Vector3.UnitY * height * kit.Dice(0.7f, 1.05f);
            // The foot is at a quarter of the top's distance from the middle, so outer stalks lean
            // out more and the sheaf opens upwards.
            kit.Paint(stalk, 0.1f).Tube(way * 0.25f, top, 0.025f, 0.015f, 3).Paint(head, 0.08f).Blob(top, headSize, 0, 0);
        }
        return kit;
    }

    /// <summary>It moves in the wind and makes way as the leaves do.</summary>
    private static MeshKit OnBush(Action<MeshKit> fruit)
    {
        // Six fruits hang low and wide, four higher and closer in. The 20 degrees keep the upper
        // ones from sitting in line with the lower.
        return Around(6, 0.6f, 0.42f, Hang).Add(Around(4, 0.28f, 0.74f, Hang), default, new(0, 20, 0));

        void Hang(MeshKit kit) => fruit(kit.Sway(Trees.SwayOfABush));
    }

    private static MeshKit Around(int count, float radius, float height, Action<MeshKit> fruit)
    {
        var kit = new MeshKit(242);
        for (int i = 0; i < count; i++)
        {
            float turn = i * 360f / count + kit.Dice(-15, 15);
            // Place and local axes are turned by the same angle, so +Z points outwards for each
            // fruit.
            using (kit.At(Vector3.Transform(new Vector3(0, height + kit.Dice(-0.06f, 0.06f), radius), Euler.Of(turn)), new(0, turn, 0))) fruit(kit);
        }
        return kit;
    }
}
