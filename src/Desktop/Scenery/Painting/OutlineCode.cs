namespace Tavrel.Desktop.Scenery;

/// <summary>
/// What the scene's alpha channel tells the last pass: the kind of outline in the upper three bits, and a number for each body in the
/// lower five, so that an edge can be drawn where two bodies meet. It is stored inverted: 0 is no outline at all.
/// </summary>
internal static class OutlineCode
{
    private const int Hero = 4, PlainBody = 5;

    /// <summary>Nobody picks fruit with an enemy at his throat, and its edge would lie under the fight.</summary>
    public static byte Of(Prop prop) =>
        prop.IsMarked && !(prop.Outline == OutlineKind.Plant && PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 0 })
            ? Pack((int)prop.Outline, 0) : default;

    public static byte Of(Creature creature, int number)
    {
        bool isQuiet = creature.Outline == OutlineKind.Foe && (QuestWindows.IsTalk || CutScene.IsPlaying || PlayerMainCharacterController.Instance is { IsDead: true });
        int kind = creature.IsMarked && !isQuiet ? (int)creature.Outline : PlainBody;
        if (creature.IsKeptInView) kind = Hero;
        return Pack(kind, number % 30);
    }

    private static byte Pack(int kind, int number) => (byte)(254 - kind * 32 - number);
}
