namespace Tavrel.Content.Enemies;

/// <summary>How hard a common enemy is in the place, and for the hero, for whom he is made.</summary>
internal static class PlaceStrength
{
    /// <summary>
    /// For a hero of the third tier Little Lull has nobody of a higher one, though he wears and wields by then what he has won there. So they have grown
    /// with him, but for those of the worst places.
    /// </summary>
    private const float Seasoned = 1.3f;

    /// <summary>What a blow costs, by the skulls that the map shows.</summary>
    private static readonly float[] bySkulls = [1, 1, 1.3f, 1.4f, 1.5f, 1.6f];

    /// <summary>What a shot costs by them, if it comes from a gunman who has been posted alone.</summary>
    private static readonly float[] loneBySkulls = [1, 1, 1.3f, 1.5f, 1.7f, 1.8f];

    private static int Skulls => Math.Clamp(LocationManager.Instance?.GetTierDiffucult() ?? 0, 0, bySkulls.Length - 1);

    public static int BlowOf(Species species, int usual) => species.FallsSoon ? (int)MathF.Round(usual * bySkulls[Skulls]) : usual;

    /// <param name="posted">How many stand there with guns. Two of them fire three times as long as one before both have fallen, three of them six times.</param>
    public static int ShotOf(int usual, int posted) => (int)MathF.Round(usual * (1 + (loneBySkulls[Skulls] - 1) * 2 / (posted * (posted + 1))));

    public static int HealthOf(Species species, int usual)
    {
        bool isSeasoned = species.FallsSoon && species.Tier == Tier.T3 && GameManager.Instance is { Tier: >= Tier.T3 } && Skulls < bySkulls.Length - 1;
        return isSeasoned ? (int)MathF.Round(usual * Seasoned) : usual;
    }
}
