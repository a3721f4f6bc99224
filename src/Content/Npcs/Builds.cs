/*
 * Turns the word for a build and the word for a carriage into a body's proportions and a posture.
 * Both are looked up in fixed tables, where the empty word stands for the ordinary case and any
 * other unknown word throws a KeyNotFoundException.
 */
namespace Tavrel.Content.Npcs;

/// <summary>By what somebody is known from afar, when his face is a few pixels: the words of the columns "build" and "carriage".</summary>
internal static class Builds
{
    private static readonly Dictionary<string, Figure> figures = new()
    {
        ["slight"] = new(0.76f, 0.78f, 0.74f, Slope: 0.6f),
        ["thin"] = new(0.78f, 0.6f, 0.68f, Slope: 0.9f),
        ["lean"] = new(1.08f, 0.74f, 0.86f, Waist: 0.82f),
        ["sturdy"] = new(1.14f, 1.1f, 1.16f),
        ["broad"] = new(1.32f, 0.9f, 1.26f, Waist: 0.8f),
        ["giant"] = new(1.45f, 1.3f, 1.55f),
        ["barrel"] = new(1.08f, 1.6f, 1.1f, Slope: 0.8f),
        ["stout"] = new(0.9f, 1.55f, 0.98f, Slope: 0.5f, Paunch: 0.6f),
        ["pear"] = new(0.74f, 1.68f, 0.86f, Slope: 1, Paunch: 1),
        ["round"] = new(0.86f, 1.88f, 0.9f, Slope: 1, Paunch: 1),
    };

    /// <summary>
    /// Forward bends add up along the spine: "bowed" gives 4 + 20 + 10 - 22 = 12 degrees at the
    /// head, so the neck and head don't simply follow the back.
    /// </summary>
    private static readonly Dictionary<string, Pose> carriages = new()
    {
        ["bowed"] = new() { Hips = 4, Chest = 20, Neck = 10, Head = -22, ArmL = 12, ArmR = 12 },
        ["slumped"] = new() { Hips = -5, Chest = 14, Neck = 12, Head = -8, ArmL = (10, -3), ArmR = (10, -3), LegL = 5, LegR = 5 },
        ["proud"] = new() { Chest = -9, Neck = -3, Head = 2, ArmL = (-6, 7), ArmR = (-6, 7), LegL = (0, 4), LegR = (0, 4) },
        ["easy"] = new() { Hips = -7, Chest = -3, Head = 6, LegL = (7, 6, 8), LegR = (7, 6, 8) },
        ["shy"] = new() { Chest = 6, Neck = 4, Head = (4, 6), ArmL = (10, -7, -12), ElbowL = 22, LegL = (0, -3, -10), LegR = (0, -3, -10) },
    };

    /// <param name="width">That of his portrait.</param>
    public static Figure Figure(string build, float width, float height, bool isWoman)
    {
        var usual = build is "" ? new() : figures[build];
        // The root softens the portrait's width: 1.21 widens him by 1.1 only.
        float share = MathF.Sqrt(width);
        var own = usual with { Shoulders = usual.Shoulders * share, Belly = usual.Belly * share, Limbs = usual.Limbs * share, Height = height };
        // These factors come on top of the build and the width: shoulders of 1 at width 1.21
        // become 1.1, then 0.924. Waist is replaced instead, so the 0.82 of "lean" is lost here.
        return isWoman ? own with { Shoulders = own.Shoulders * 0.84f, Limbs = own.Limbs * 0.96f, Waist = 0.78f, Slope = own.Slope * 0.6f } : own;
    }

    /// <summary>
    /// Hands out the table's own Pose, not a copy: whoever alters it alters it for everybody of
    /// that carriage.
    /// </summary>
    public static Pose Carriage(string word) => word is "" ? Postures.Upright : carriages[word];
}
