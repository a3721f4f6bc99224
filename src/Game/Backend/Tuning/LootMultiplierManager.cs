namespace Tavrel.Game.Backend;

/// <summary>Makes finds by chance more or less likely in a place, without a new version of the game.</summary>
public static class LootMultiplierManager
{
    public const float MIN_MULTIPLIER = 0.1f, MAX_MULTIPLIER = 5;

    private static readonly PerRun<Dictionary<string, float>> multipliers = new(() => []);

    public static void SetMultipliers(Dictionary<string, float>? newMultipliers) => multipliers.Value = newMultipliers ?? [];

    public static float GetMultiplier(string key, float defaultValue) =>
        multipliers.Value.TryGetValue(key, out float stored) ? Math.Clamp(stored, MIN_MULTIPLIER, MAX_MULTIPLIER) : defaultValue;

    public static float GetLocationMultiplier(string location) => GetMultiplier("location_" + location, 1);
}
