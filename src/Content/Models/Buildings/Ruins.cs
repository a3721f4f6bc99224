/*
 * Builds four kinds of ruin, each from a MeshKit of its own, and shares no state between them.
 * Stones, tilts and colours come from the kit's dice, so a draw that is added, dropped or moved
 * changes what is drawn after it. Each method lays its shapes first and calls Occlude last, over
 * the finished piece.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Walls without a house. Pieces are two metres long and run along X.</summary>
public static class Ruins
{
    /// <summary>Courses of stone that step down where they have fallen, with ivy on them.</summary>
    public static MeshKit Wall(int seed, int courses, Vector3 stone)
    {
        var kit = new MeshKit(seed + 700);
        float peak = kit.Dice(-1, 1);
        for (int course = 0; course < courses; course++)
            kit.Repeat(course % 2 == 0 ? 3 : 4, course % 2 == 0 ? 0.67f : 0.5f, (x, _) =>
            {
                // Only seed 2 has a window, from 3 * 0.32 = 0.96 m up to 1.6 m; a wall of three
                // courses or fewer never reaches it.
                bool isWindow = seed == 2 && course is 3 or 4 && MathF.Abs(x) < 0.4f;
                // The top falls away from the peak: with 6 courses, a stone 0.67 m from it
                // survives up to 6 - 0.67 * 6 * 0.28 = 4.87, so course 4 stays and course 5 is
                // gone. Course 0 is spared.
                if (isWindow || course > 0 && course > courses - MathF.Abs(x - peak) * courses * 0.28f) return;
                // No two are of one height: where walls meet, their tops would flicker through each other.
                kit.Paint(stone * kit.Dice(0.84f, 1.12f), 0.03f)
                    .Cuboid(x, course * 0.32f, 0, course % 2 == 0 ? 0.65f : 0.48f, kit.Dice(0.29f, 0.33f), kit.Dice(0.38f, 0.46f));
            });
        // Halved as a whole number: 5 courses get two tufts, a single course none.
        for (int i = 0; i < courses / 2; i++)
            kit.Paint(LeafDark, 0.14f).Blob(new(peak * 0.6f + kit.Dice(-0.3f, 0.3f), 0.15f + i * 0.45f, 0), new(0.6f, 0.55f, 0.68f), 0.25f, 0);
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Rubble(int seed)
    {
        var kit = new MeshKit(seed + 710).Paint(StoneDark * 1.15f, 0.08f).Blob(default, new(1.5f, 0.6f, 1.3f), 0.2f, 0);
        for (int i = 0; i < 7; i++)
            using (kit.At(new(kit.Dice(-0.6f, 0.6f), 0.16f, kit.Dice(-0.55f, 0.55f)), new(kit.Dice(-25, 25), kit.Dice(0, 180), 0)))
                kit.Paint(i % 3 == 0 ? Brick : Stone, 0.08f).Cuboid(0, 0, 0, 0.42f, 0.18f, 0.24f);
        return kit.Paint(BarkDark).Rod(new(-0.8f, 0.05f, 0.3f), new(0.6f, 0.55f, -0.1f), 0.07f).Occlude(0.6f, 0.4f);
    }

    /// <summary>
    /// Heights build on each other: 1.3 + 2.2 = 3.5, where the cap begins. The dark hearth lies at
    /// 0.43, just before the brick face at 0.4.
    /// </summary>
    public static MeshKit Chimney() => new MeshKit(720).Rough(0.02f).Paint(Brick, 0.1f).Cuboid(0, 0, 0, 1.4f, 1.3f, 0.8f, 0.1f)
        .Cuboid(0, 1.3f, 0, 0.7f, 2.2f, 0.6f).Paint(Stone).Cuboid(0, 3.5f, 0, 0.85f, 0.15f, 0.75f).Cuboid(0, 1, 0.1f, 1.6f, 0.1f, 0.85f)
        .Rough(0).Paint(Charcoal * 0.5f).Mark(new(0, 0.42f, 0.43f), 0.8f, 0.8f).Occlude(0.6f, 0.5f);

    public static MeshKit Gravestone(int seed)
    {
        var kit = new MeshKit(seed + 730).Paint(Humus, 0.1f).Blob(new(0, 0, 0.9f), new(0.8f, 0.25f, 1.6f), 0.1f, 0);
        // Only the marker leans; the mound is laid before the tilt begins.
        using (kit.At(default, new(kit.Dice(-8, 8), 0, kit.Dice(-7, 7))))
            if (seed == 1) kit.Paint(Weathered).Cuboid(0, 0, 0, 0.1f, 1.1f, 0.08f).Cuboid(0, 0.7f, 0, 0.6f, 0.1f, 0.09f);
            else kit.Paint(Stone).Cuboid(0, 0, 0, 0.6f, 0.85f, 0.2f, 0.08f).Paint(StoneDark).Mark(new(0, 0.55f, 0.105f), 0.36f, 0.06f);
        return kit.Occlude(0.6f, 0.4f);
    }
}
