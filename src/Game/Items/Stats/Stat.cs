/*
 * Holds one quantity as raw numbers and derives the effective ones from them: the raw value times
 * its factor, limited by the raw maximum times the maximum's factor. The value, factor and maximum
 * setters end in Changed, which cuts the value to the maximum before OnValueChanged fires, so
 * listeners see the capped number. Experience decides the level, and a level in turn can bring its
 * own maximum.
 */
namespace Kestrin.Holdfast;

/// <summary>What a character has of a quantity right now.</summary>
public sealed class Stat
{
    /// <summary>
    /// The maximum comes from the definition, even if the start level has another; Reset or
    /// SetLevel brings that in. No cap is applied here, so currentValue does its own limiting.
    /// </summary>
    public Stat(StatDefinition definition)
    {
        this.definition = definition;
        currentMaxValueRaw = definition.maxValue;
        currentValueRaw = definition.baseValue;
        currentLevelIndex = definition.startLevel;
    }

    public event Action<Stat>? OnValueChanged, OnLevelChanged, OnExperienceChanged;

    public StatDefinition definition { get; }
    public float currentFactor { get; private set; } = 1;
    public float currentFactorMax { get; private set; } = 1;
    public float currentValueRaw { get; private set; }
    public float currentMaxValueRaw { get; private set; }
    public float currentExperience { get; private set; }
    public int currentLevelIndex { get; private set; }

    public float currentMaxValue => currentMaxValueRaw * currentFactorMax;
    public float currentValue => MathF.Min(currentValueNotClamped, currentMaxValue);
    public float currentValueNotClamped => currentValueRaw * currentFactor;
    public float currentValueNormalized => currentValue / currentMaxValue;

    /// <summary>
    /// Null when the index lies outside the table, as after a step down from 0 to -1 or when the
    /// definition has no levels.
    /// </summary>
    public StatLevel? currentLevel =>
        currentLevelIndex >= 0 && currentLevelIndex < definition.levels.Length ? definition.levels[currentLevelIndex] : null;

    /// <summary>
    /// Level, experience and both factors stay as they are; the level still decides which maximum
    /// applies.
    /// </summary>
    public void Reset()
    {
        currentValueRaw = definition.baseValue;
        Cap();
        SetMaxValueRaw(currentLevel?.maxValue ?? definition.maxValue, false, true);
    }

    public void SetCurrentValueRaw(float value, bool fireEvents = true)
    {
        currentValueRaw = value;
        Changed(fireEvents);
    }

    public void ChangeCurrentValueRaw(float delta, bool fireEvents = true) => SetCurrentValueRaw(currentValueRaw + delta, fireEvents);

    public void SetFactor(float value, bool fireEvents = true)
    {
        currentFactor = value;
        Changed(fireEvents);
    }

    public void ChangeFactor(float delta, bool fireEvents = true) => SetFactor(currentFactor + delta, fireEvents);

    public void SetMaxValueRaw(float value, bool andIncreaseCurrentValue, bool fireEvents = true)
    {
        // Needs the old maximum, so it precedes the assignment. At 50 of 100 with a factor of 1, a
        // new maximum of 120 gives 70 of 120, and going back to 100 takes the 20 off again.
        if (andIncreaseCurrentValue) currentValueRaw += (value - currentMaxValueRaw) * currentFactorMax;
        currentMaxValueRaw = value;
        Changed(fireEvents);
    }

    public void ChangeMaxValueRaw(float delta, bool andIncreaseCurrentValue, bool fireEvents = true) =>
        SetMaxValueRaw(currentMaxValueRaw + delta, andIncreaseCurrentValue, fireEvents);

    public void SetFactorMax(float value, bool andIncreaseCurrentValue, bool fireEvents = true)
    {
        if (andIncreaseCurrentValue) currentValueRaw += (value - currentFactorMax) * currentMaxValueRaw;
        currentFactorMax = value;
        Changed(fireEvents);
    }

    public void ChangeFactorMax(float delta, bool andIncreaseCurrentValue, bool fireEvents = true) =>
        SetFactorMax(currentFactorMax + delta, andIncreaseCurrentValue, fireEvents);

    public void SetLevel(int index, bool setMaxValueToLevelMaxValue, bool fireEvents = true)
    {
        currentLevelIndex = index;
        // The new maximum is in place before OnLevelChanged fires. An index without a level leaves
        // the maximum alone.
        if (setMaxValueToLevelMaxValue && currentLevel is { } level) SetMaxValueRaw(level.maxValue, false, fireEvents);
        if (fireEvents) OnLevelChanged?.Invoke(this);
    }

    public void IncreaseLevel(bool fireEvents = true) => SetLevel(currentLevelIndex + 1, true, fireEvents);
    public void DecreaseLevel(bool fireEvents = true) => SetLevel(currentLevelIndex - 1, true, fireEvents);

    public void ChangeExperience(float xp, bool fireEvents = true) => SetExperience(currentExperience + xp, fireEvents);

    public void SetExperience(float xp, bool fireEvents = true)
    {
        float before = currentExperience;
        currentExperience = xp;
        int reached = GetLevelIndexForExperience(xp);
        // A gain below the current level's own requirement changes nothing, which protects a high
        // start level: at a level that requires 200, going from 0 to 50 doesn't pull the hero
        // down.
        bool isUp = xp > before && (currentLevel is not { } level || xp >= level.experienceRequired);
        bool isDown = xp < before && reached != currentLevelIndex;
        if (isUp || isDown) SetLevel(reached, true, fireEvents);
        if (fireEvents) OnExperienceChanged?.Invoke(this);
    }

    /// <summary>The last level that asks for less; -1 when even the first asks for as much.</summary>
    public int GetLevelIndexForExperience(float xp)
    {
        // Stops at the first level not passed, so the table must ascend. With requirements 0, 100
        // and 200, 150 gives index 1, but exactly 100 gives 0.
        int index = -1;
        while (index + 1 < definition.levels.Length && definition.levels[index + 1].experienceRequired < xp) index++;
        return index;
    }

    private void Changed(bool fireEvents)
    {
        Cap();
        if (fireEvents) OnValueChanged?.Invoke(this);
    }

    private void Cap()
    {
        float excess = currentValueNotClamped - currentMaxValue;
        if (excess > 0) currentValueRaw -= excess;
    }
}
