namespace Tavrel.Content.Npcs;

/// <summary>By what somebody is known from afar, when his face is a few pixels: the words of the columns "build" and "carriage".</summary>
internal static class Builds
{
    private static readonly Dictionary<string, Figure> figures = new()
    {
        ["slight"] = new(0.78f, 0.78f, 0.76f),
        ["thin"] = new(0.82f, 0.62f, 0.7f),
        ["lean"] = new(1.16f, 0.78f, 0.88f),
        ["sturdy"] = new(1.2f, 1.3f, 1.28f),
        ["broad"] = new(1.28f, 1.05f, 1.34f),
        ["giant"] = new(1.45f, 1.3f, 1.55f),
        ["barrel"] = new(1.24f, 1.5f, 1.3f),
        ["stout"] = new(1.08f, 1.62f, 1.14f),
        ["pear"] = new(0.8f, 1.72f, 1.08f),
        ["round"] = new(1.16f, 1.98f, 1.14f),
    };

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
        float share = MathF.Sqrt(width);
        return isWoman ? new(usual.Shoulders * share * 0.84f, usual.Belly * share, usual.Limbs * share * 0.96f, height, Waist: 0.78f)
            : new(usual.Shoulders * share, usual.Belly * share, usual.Limbs * share, height);
    }

    public static Pose Carriage(string word) => word is "" ? Postures.Upright : carriages[word];
}
