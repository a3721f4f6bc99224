/*
 * Files a character's stats in a list per category and applies item effects to them. Prepare fills
 * it from the data providers; until then it holds only what Add was given. Add subscribes to each
 * stat's value and level events and passes them on as its own, and Remove and Clear unsubscribe,
 * so one subscription here covers the whole character. Set turns a decorator into the matching
 * call on the stat.
 */
namespace Kestrin.Holdfast;

/// <summary>All stats of a character, by category.</summary>
public sealed class StatsCollection
{
    private readonly Dictionary<string, List<Stat>> stats = [];

    public event Action<Stat>? OnStatValueChanged, OnStatLevelChanged;

    /// <summary>Each supplies stats that the character begins with.</summary>
    public List<Func<IEnumerable<Stat>>> dataProviders { get; } = [];

    public IEnumerable<Stat> All => stats.Values.SelectMany(category => category);

    public Stat? Get(string category, string name)
    {
        if (!stats.TryGetValue(category, out var list)) return null;
        foreach (var stat in list)
            if (stat.definition.statName == name) return stat;
        return null;
    }

    /// <summary>
    /// Searches under the definition's own category, so a stat that was added under another one
    /// isn't found this way.
    /// </summary>
    public Stat? Get(StatDefinition? definition) => definition is null ? null : Get(definition.category, definition.statName);

    public bool ContainsCategory(string category) => stats.ContainsKey(category);
    public bool ContainsStat(string category, string name) => Get(category, name) != null;
    public IReadOnlyList<Stat> GetCategory(string category) => stats.GetValueOrDefault(category) ?? [];

    /// <summary>
    /// A duplicate name is only warned about. Get goes on returning the earlier stat, while All
    /// lists both and both raise events.
    /// </summary>
    public void Add(string category, Stat stat)
    {
        string name = stat.definition.statName;
        if (Get(category, name) != null)
            Log.Warn($"Stat with same name already exists in this characterUI - {name} will still be added. "
                + "Use GetStat() == null to verify if it exists first.");
        if (!stats.TryGetValue(category, out var list)) stats[category] = list = [];
        list.Add(stat);
        stat.OnValueChanged += ValueChanged;
        stat.OnLevelChanged += LevelChanged;
    }

    /// <summary>
    /// Takes the first match only, so a duplicate comes to light afterwards. The category remains,
    /// even with an empty list.
    /// </summary>
    public void Remove(string category, string name)
    {
        if (Get(category, name) is not { } stat) return;
        stats[category].Remove(stat);
        Release(stat);
    }

    public void Clear()
    {
        // Must come before the lists are dropped: a stat that someone else still holds would
        // otherwise go on reporting here.
        foreach (var stat in All) Release(stat);
        stats.Clear();
    }

    /// <summary>
    /// Starts from nothing, so stats added by hand are lost, and the providers run anew on each
    /// call.
    /// </summary>
    public void Prepare()
    {
        Clear();
        foreach (var provider in dataProviders)
            foreach (var stat in provider()) Add(stat.definition.category, stat);
    }

    /// <summary>What an item does to the character when it is worn or used; a multiplier of -1 takes it back.</summary>
    public void Set(StatDecorator decorator, float multiplier, bool fireEvents = true)
    {
        // An effect on a stat that the character lacks is passed over silently.
        if (Get(decorator.stat) is not { } stat) return;
        float v = decorator.floatValue, m = multiplier;
        switch (decorator.actionEffect, decorator.isFactor)
        {
            case (ActionEffect.Add, false): stat.ChangeMaxValueRaw(v * m, true, fireEvents); break;
            // A factor is added as its distance from 1, so wearing and taking off cancel out: 1.2
            // gives +0.2, then -0.2. Two such items make 1.4, not 1.44.
            case (ActionEffect.Add, true): stat.ChangeFactorMax((v - 1) * m, true, fireEvents); break;
            case (ActionEffect.AddExperience, false): stat.ChangeExperience(v * m, fireEvents); break;
            case (ActionEffect.AddExperience, true): stat.SetExperience(stat.currentExperience * v * m, fireEvents); break;
            case (ActionEffect.Restore, false): stat.ChangeCurrentValueRaw(v * m, fireEvents); break;
            // Works from the effective value at this moment: at 50, a factor of 1.5 restores 25.
            case (ActionEffect.Restore, true): stat.ChangeCurrentValueRaw(stat.currentValue * (v - 1) * m, fireEvents); break;
            case (ActionEffect.Decrease, false): stat.ChangeCurrentValueRaw(-v * m, fireEvents); break;
            case (ActionEffect.Decrease, true): stat.ChangeCurrentValueRaw(-(stat.currentValue * (v - 1)) * m, fireEvents); break;
            default: Log.Warn($"Action effect{decorator.actionEffect} not found."); break;
        }
    }

    public void SetAll(IEnumerable<StatDecorator> decorators, float multiplier, bool fireEvents = true)
    {
        // One after another, so a factor sees what the decorators before it have done.
        foreach (var decorator in decorators) Set(decorator, multiplier, fireEvents);
    }

    /// <summary>Changes the current values, whatever the decorators' effects are.</summary>
    public void ChangeAll(IEnumerable<StatDecorator> decorators, float multiplier, bool fireEvents = true)
    {
        foreach (var decorator in decorators) Get(decorator.stat)?.ChangeCurrentValueRaw(decorator.floatValue * multiplier, fireEvents);
    }

    private void Release(Stat stat)
    {
        stat.OnValueChanged -= ValueChanged;
        stat.OnLevelChanged -= LevelChanged;
    }

    private void ValueChanged(Stat stat) => OnStatValueChanged?.Invoke(stat);
    private void LevelChanged(Stat stat) => OnStatLevelChanged?.Invoke(stat);
}
