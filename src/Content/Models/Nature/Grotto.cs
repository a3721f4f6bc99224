using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What grows and forms on the floors of caves.</summary>
public static class Grotto
{
    /// <summary>Toadstools as high as a hip, which give light of their own.</summary>
    public static MeshKit GiantCaps(int seed, Vector3 glow)
    {
        var kit = new MeshKit(seed + 920);
        return kit.Around(3, i =>
        {
            float tall = (1.15f - i * 0.34f) * kit.Dice(0.85f, 1.1f);
            using (kit.At(new(0, 0, 0.12f + i * 0.14f), new(6 + i * 7, 0, 0)))
                kit.Paint(Linen * 0.8f).Tube(default, new(0, tall, 0), 0.09f, 0.05f, 4)
                    .Shine(glow * kit.Dice(0.8f, 1), 0.28f).Lathe(7, (tall, tall * 0.4f), (tall * 1.14f, tall * 0.27f), (tall * 1.2f, 0));
        }).Stand();
    }

    /// <summary>Basins that the water has built for itself: each spills over its rim into the next.</summary>
    public static MeshKit Rimstone(int seed, Vector3 stone, Vector3 water)
    {
        var kit = new MeshKit(seed + 925);
        (float X, float Z, float Top, float Wide)[] basins =
            [(0.1f, -0.7f, 0.6f, 0.56f), (-0.66f, -0.15f, 0.42f, 0.6f), (0.66f, -0.05f, 0.34f, 0.56f), (-0.15f, 0.55f, 0.2f, 0.62f), (0.75f, 0.75f, 0.1f, 0.4f)];
        foreach (var (x, z, top, wide) in basins)
            using (kit.At(new(x + kit.Dice(-0.12f, 0.12f), 0, z)))
                kit.Rough(0.05f).Paint(stone * kit.Dice(0.82f, 1), 0.06f)
                    .Lathe(11, (0, wide * 1.18f), (top * 0.6f, wide), (top, wide * 1.05f), (top + 0.01f, wide * 0.95f), (top - 0.2f, wide * 0.88f))
                    .Rough(0).Shine(water * 1.5f, 0.06f).Column(0, top - 0.07f, 0, 0.035f, wide * 0.93f, 11)
                    .Shine(water, 0.06f).Column(0.05f, top - 0.07f, -0.03f, 0.04f, wide * 0.68f, 9);
        return kit.Stand();
    }

    /// <summary>Stumps of six-sided columns, like stepping stones.</summary>
    public static MeshKit Causeway(int seed, Vector3 rock, float height)
    {
        var kit = new MeshKit(seed + 930).Paint(rock * 1.1f).Column(0, 0, 0, height, 0.36f);
        return kit.Around(6, i =>
        {
            if ((i + seed) % 3 > 0) kit.Paint(rock * kit.Dice(0.85f, 1.15f)).Column(0.62f, 0, 0, height * kit.Dice(0.2f, 0.75f), 0.36f);
        }).Stand();
    }

    /// <summary>Splinters that catch the light: small enough to walk through.</summary>
    public static MeshKit Shards(int seed, Vector3 glow)
    {
        var kit = new MeshKit(seed + 935);
        return kit.Around(4, _ => kit.Shine(glow * kit.Dice(0.6f, 0.9f), 0.35f)
            .Tube(new(0, 0, 0.08f), new(0, kit.Dice(0.15f, 0.42f), kit.Dice(0.15f, 0.3f)), 0.07f, 0, 3));
    }

    /// <summary>Roots that have come down through the roof.</summary>
    public static MeshKit Roots(int seed)
    {
        var kit = new MeshKit(seed + 940);
        return kit.Repeat(4, 0.32f, (x, _) =>
        {
            Vector3 knee = new(x + kit.Dice(-0.2f, 0.2f), kit.Dice(1, 1.8f), 0.05f), foot = new(x * 1.8f, 0, kit.Dice(0.2f, 0.6f));
            kit.Paint(Bark, 0.15f).Tube(new(x * 0.5f, 3.2f, -0.7f), knee, 0.11f, 0.07f, 4).Tube(knee, foot, 0.07f, 0.02f, 4)
                .Paint(Leaf, 0.15f).Frond(knee, 0.55f, 0.3f, 0.1f, 0.25f);
        });
    }
}
