namespace Tavrel.Game.Backend;

/// <summary>Makes characters tougher or weaker than their templates say, without a new version of the game.</summary>
public static class EnemyScalingManager
{
    public const float MIN_MULTIPLIER = 0.3f, MAX_MULTIPLIER = 3;

    private static readonly PerRun<float> health = new(() => 1);

    public static float healthMultiplier
    {
        get => health.Value;
        set => health.Value = Math.Clamp(value, MIN_MULTIPLIER, MAX_MULTIPLIER);
    }

    public static int ScaleHealth(int baseHealth) => (int)MathF.Round(baseHealth * healthMultiplier);
}
