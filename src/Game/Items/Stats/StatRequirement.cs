/*
 * Tests one stat of a character against a required number, taking either its effective value or
 * its level index; a character without the stat fails, whatever the filter.
 */
namespace Kestrin.Holdfast;

/// <summary>A condition on the hero that an item sets for its use.</summary>
public sealed record StatRequirement(StatDefinition stat, float value, StatRequirement.ValueType statValueType, StatRequirement.FilterType filterType)
{
    public enum ValueType { CurrentValue, Level }
    public enum FilterType { Equal, NotEqual, GreaterThanOrEqual, LessThanOrEqual }

    public bool CanUse(StatsCollection character) =>
        character.Get(stat) is { } own
        && IsAbbidingFilter(statValueType == ValueType.Level ? own.currentLevelIndex : own.currentValue, value, filterType);

    public static bool IsAbbidingFilter(float statValue, float requiredValue, FilterType filterType) => filterType switch
    {
        FilterType.Equal => IsNear(statValue, requiredValue),
        FilterType.NotEqual => !IsNear(statValue, requiredValue),
        FilterType.GreaterThanOrEqual => statValue >= requiredValue,
        _ => statValue <= requiredValue,
    };

    /// <summary>
    /// The tolerance grows with the numbers: near 100 it is about 0.0001. The tiny second term
    /// keeps it above zero, so that 0 equals 0 under the strict comparison.
    /// </summary>
    private static bool IsNear(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);
}
