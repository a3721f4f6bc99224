namespace Tavrel.Content.Enemies;

/// <summary>
/// What a blow of a common enemy costs in the place for which he is made: a fifth more for each skull after the second that the map shows.
/// </summary>
internal static class PlaceStrength
{
    private const int Mild = (int)DifficultyLevels.D2, Most = (int)DifficultyLevels.D5;
    private const float PerSkull = 0.2f;

    public static int BlowOf(Species species, int usual)
    {
        if (!species.FallsSoon) return usual;
        int skulls = Math.Clamp(LocationManager.Instance?.GetTierDiffucult() ?? Mild, Mild, Most);
        return (int)MathF.Round(usual * (1 + PerSkull * (skulls - Mild)));
    }
}
