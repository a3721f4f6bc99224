using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Floors of the five levels with the piles that carry them, and the steps that lead up.</summary>
internal static class Floors
{
    private const float Top = BuiltTemplates.FloorHeight, Rim = 0.16f, Low = 0.06f, Going = 0.4f;
    private const int Treads = 5;

    /// <summary>What is walked on where steps stand, from the ground to the edge of the floor.</summary>
    public static Vector3[] Slope => [new(-0.9f, 0, -1), new(0.9f, 0, -1), new(0.9f, Top, 1), new(-0.9f, Top, 1)];

    public static MeshKit Floor(int level) => Boards(new MeshKit(level).Paint(Frame(level), 0).Block(0, Top - Rim, 0, 2, Rim - 0.01f, 2), level, Top);

    /// <summary>Laid on the ground, as in houses that are not the hero's.</summary>
    public static MeshKit LowFloor(int level) => Boards(new MeshKit(level).Paint(Frame(level), 0).Block(0, -0.04f, 0, 2, Low + 0.03f, 2), level, Low);

    /// <summary>No side is like another, so that a turn shows.</summary>
    public static MeshKit Piles(int level)
    {
        const float height = Top - Rim;
        var kit = new MeshKit(level).Paint(level == 1 ? Walls.Cane * 0.8f : Frame(level) * 1.1f, 0.06f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.72f, -0.7f), (0.66f, -0.74f), (0.74f, 0.62f), (-0.58f, 0.74f)])
            if (level is 2 or 3) kit.Block(x, 0, z, level * 0.1f, height, level * 0.1f);
            else kit.Post(x, 0, z, 0.07f + level * 0.006f, height);
        if (level == 3) return kit;
        return kit.Tube(new(-0.72f, 0.12f, -0.7f), new(0.66f, height, -0.74f), 0.035f, 0.035f, 4)
            .Tube(new(0.74f, 0.12f, 0.62f), new(0.66f, height, -0.74f), 0.035f, 0.035f, 4);
    }

    /// <summary>The steps lead to +Z.</summary>
    public static MeshKit Steps(int level)
    {
        var kit = new MeshKit(level);
        for (int i = 0; i < Treads; i++)
        {
            float z = -1 + (i + 0.5f) * Going, top = (i + 0.8f) * Top / Treads;
            if (level == 3) kit.Paint(Paint(level), 0.08f).Block(0, 0, z, 1.5f, top, Going);
            else kit.Paint(Paint(level), 0.08f).Block(0, top - 0.07f, z, 1.5f, 0.07f, Going - 0.06f, 0.01f);
        }
        return kit.Paint(level == 1 ? Walls.Cane * 0.85f : Paint(level) * 0.75f).Both(() => kit
            .Tube(new(0.78f, 0, -0.96f), new(0.78f, Top - 0.05f, 0.96f), 0.07f, 0.07f, 4)
            .Post(0.78f, 0, -0.9f, 0.05f, 0.85f).Post(0.78f, 0, 0.9f, 0.05f, Top + 0.85f)
            .Tube(new(0.78f, 0.83f, -0.96f), new(0.78f, Top + 0.83f, 0.94f), 0.045f, 0.045f));
    }

    private static MeshKit Boards(MeshKit kit, int level, float top)
    {
        // Joints are wide and pale enough to stay whole lines in a coarse picture.
        const float joint = 0.036f;
        kit.Paint(Paint(level) * 0.6f, 0).Flat(new(0, top - 0.005f, 0), 2, 2);
        var (across, along) = level switch { 1 => (10, 1), 2 => (6, 2), 3 => (4, 4), 4 => (2, 2), _ => (3, 3) };
        for (int i = 0; i < across * along; i++)
            kit.Paint(Paint(level) * kit.Dice(0.9f, 1.08f), 0)
                .Flat(new((i / across + 0.5f) * 2 / along - 1, top, (i % across + 0.5f) * 2 / across - 1), 2f / along - joint, 2f / across - joint);
        return kit;
    }

    private static Vector3 Frame(int level) => level switch { 3 => Plaster * 0.7f, 4 => Linen * 0.9f, 5 => Brass, _ => BarkDark };

    private static Vector3 Paint(int level) => level switch
    {
        1 => Walls.Cane * 1.05f,
        2 => Plank * 0.95f,
        3 => Brick,
        4 => Vector3.Lerp(Iron, Red, 0.3f),
        _ => Vector3.Lerp(Steel, Linen, 0.5f),
    };
}
