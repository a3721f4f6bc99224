namespace Tavrel.Game.Core;

public static class HeroLevels
{
    private const int LastEvenStep = 10;

    /// <summary>How much experience leads from this level to the next: 100 more each time at first, then ever more.</summary>
    public static float ExperienceFrom(int level)
    {
        if (level <= LastEvenStep) return 100 * level + 400;
        int beyond = level - LastEvenStep;
        return 1400 * MathF.Pow(1.2f, (0.7f - beyond / (1000 - 5.5f * level)) * beyond);
    }
}
