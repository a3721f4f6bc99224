namespace Tavrel.Game.Hero;

/// <summary>What a level costs, and what it brings.</summary>
public static class HeroLevels
{
    private const int LastEvenStep = 10, LastListedLevel = 99;

    /// <summary>Levels that bring three blueprint points; every other one brings one.</summary>
    private static readonly int[] richLevels = [2, 6, 10, 14, 16, 18, 22, 28, 32, 34, 40, 46, 52, 58, 64, 70, 76, 82, 88];

    /// <summary>Blueprint points for reaching each level.</summary>
    public static readonly int[] pointsArray = [0, .. Enumerable.Range(1, LastListedLevel).Select(level => richLevels.Contains(level) ? 3 : 1)];

    public static int BlueprintPointsAt(int level) => level > LastListedLevel ? 1 : pointsArray[Math.Max(0, level)];

    /// <summary>How much experience leads from this level to the next: 100 more each time at first, then ever more.</summary>
    public static float ExperienceFrom(int level)
    {
        if (level <= LastEvenStep) return 100 * level + 400;
        int beyond = level - LastEvenStep;
        return 1400 * MathF.Pow(1.2f, (0.7f - beyond / (1000 - 5.5f * level)) * beyond);
    }
}
