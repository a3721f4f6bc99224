namespace Tavrel.Desktop.Scenery;

/// <summary>
/// What the scene's alpha channel tells the last pass: the kind of outline in the upper three bits, and a number for each body in the
/// lower five, so that an edge can be drawn where two bodies meet. It is stored inverted: 0 is no outline at all.
/// </summary>
internal static class OutlineCode
{
    private const int Hero = 4, PlainBody = 5, Enemy = 6;

    /// <summary>Numbers from here on ask for the louder outline of their kind: deeper round whoever raises a blow, blue round whoever has
    /// missed, bright round a hero among many.</summary>
    private const int Loud = 15;

    /// <summary>With at least this many hunters, they and the hero would be one clump of outlines.</summary>
    private const int Many = 2;

    /// <summary>Metres from the hero within which their edges would run together.</summary>
    private const float AtHim = 3;

    /// <summary>Whoever stands in the shade of a crowd has no light edge, so that the hero's target is found there.</summary>
    private const float InTheShade = 0.5f;

    /// <summary>In talks and films, and once the hero has fallen, nobody is an enemy.</summary>
    public static bool IsQuiet => QuestWindows.IsTalk || CutScene.IsPlaying || PlayerMainCharacterController.Instance is { IsDead: true };

    /// <summary>
    /// The outline's code for the shader, or none. Plants have no outline while the hero is hunted; a weapon has one as long as its bearer.
    /// </summary>
    public static byte Of(Prop prop) => prop.IsMarked && prop.Outline switch
    {
        OutlineKind.Plant => !PlayerMainCharacterController.HasHunters,
        OutlineKind.Foe => !IsQuiet,
        _ => true,
    } ? Pack((int)prop.Outline, 0) : default;

    /// <summary>Of the hero and all that he carries, so that one line goes round them.</summary>
    public static byte OfHero => Pack(Hero, 0, PlayerMainCharacterController.Instance is { HuntingEnemiesCount: >= Many });

    /// <summary>The dead have none: they belong to the ground, and the edge of whoever stands over them is seen before them.</summary>
    public static byte Of(Creature creature, int number)
    {
        if (creature.IsKeptInView) return OfHero;
        bool isQuiet = IsQuiet;
        if (!isQuiet && SightLines.IsRaisingABlow(creature)) return Pack((int)OutlineKind.Foe, number, isLoud: true);
        if (!isQuiet && creature.Object.Get<EnemyMovementController>() is { TurnLeft: > 0 }) return Pack((int)OutlineKind.Friend, number, isLoud: true);
        bool isMarked = creature.IsMarked && !(isQuiet && creature.Outline == OutlineKind.Foe);
        if (isMarked) return Pack((int)creature.Outline, number, isLoud: false);
        if (creature.Spent > 0) return default;
        return Pack(!isQuiet && creature.Shade < InTheShade && !IsInTheThick(creature) && IsEnemy(creature) ? Enemy : PlainBody, number % 30);
    }

    /// <summary>Where several press round the hero, only his target has a light edge, and whoever raises a blow: else none of them could be told from the next.</summary>
    private static bool IsInTheThick(Creature creature) =>
        PlayerMainCharacterController.Instance is { HuntingEnemiesCount: >= Many } hero && Vector3.Distance(hero.Position, creature.Position) < AtHim;

    private static bool IsEnemy(Creature creature) =>
        SightLines.IsFoe(creature) || FightsOnScreen.IsOnTheLookout(creature.Object.Get<BaseCharacterController>());

    private static byte Pack(int kind, int number, bool isLoud) => Pack(kind, number % Loud + (isLoud ? Loud : 0));

    private static byte Pack(int kind, int number) => (byte)(254 - kind * 32 - number);
}
