/*
 * Scales the base health and damage of characters by multipliers that hold for one run. A tier
 * with an entry of its own uses that entry's pair; else the two general multipliers apply, which
 * start at 1. ApplyConfiguration fills both from the server's answer.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Makes characters tougher or weaker than their templates say, without a new version of the game.</summary>
public static class EnemyScalingManager
{
    public const float MIN_MULTIPLIER = 0.3f, MAX_MULTIPLIER = 3;

    private static readonly PerRun<float> health = new(() => 1), damage = new(() => 1);
    private static readonly PerRun<Dictionary<int, (float Health, float Damage)>> tierMultipliers = new(() => []);

    /// <summary>For tiers without an entry of their own. Any positive number is taken.</summary>
    public static float healthMultiplier { get => health.Value; set => health.Value = IsUsable(value) ? value : health.Value; }
    public static float damageMultiplier { get => damage.Value; set => damage.Value = IsUsable(value) ? value : damage.Value; }

    /// <summary>
    /// The tier's pair replaces the general one and isn't multiplied with it. Without a GameManager
    /// there is no tier to look up, so the general pair is used.
    /// </summary>
    private static (float Health, float Damage) Current =>
        GameManager.Instance is { } game && tierMultipliers.Value.TryGetValue((int)game.Tier, out var own) ? own : (health.Value, damage.Value);

    public static void SetTierMultipliersFromArray(TierScalingEntry?[] entries)
    {
        tierMultipliers.Value.Clear();
        // Null entries are skipped, and of two entries for one tier the later wins.
        foreach (var entry in entries.OfType<TierScalingEntry>()) tierMultipliers.Value[entry.tier] = (Clamp(entry.health), Clamp(entry.damage));
    }

    /// <summary>
    /// A half goes to the even number: 25 at 1.5 is 37.5 and gives 38, but 25 at 0.5 is 12.5 and
    /// gives 12.
    /// </summary>
    public static int ScaleHealth(int baseHealth) => (int)MathF.Round(baseHealth * Current.Health);

    public static int ScaleDamage(int baseDamage) => (int)MathF.Round(baseDamage * Current.Damage);

    private static bool IsUsable(float multiplier) => multiplier > 0 && float.IsFinite(multiplier);

    /// <summary>
    /// NaN is caught first because Math.Clamp would hand it back unchanged.
    /// </summary>
    private static float Clamp(float multiplier) => float.IsNaN(multiplier) ? 1 : Math.Clamp(multiplier, MIN_MULTIPLIER, MAX_MULTIPLIER);
}
