namespace Kestrin.Holdfast;

/// <summary>A quantity that items and characters have: health, damage, a price. Found by its category and name.</summary>
public sealed class StatDefinition
{
    public int ID { get; init; }
    public bool enabled { get; init; } = true;
    public string statName { get; init; } = "";
    public string category { get; init; } = "Default";
    public bool showInUI { get; init; }
    public string valueStringFormat { get; init; } = "{0}";
    public uint color { get; init; } = 0xFFFFFFFF;

    /// <summary>The key of a picture, or none.</summary>
    public string? icon { get; init; }
    public float baseValue { get; init; }
    public float maxValue { get; init; } = 100;
    public int startLevel { get; init; }
    public bool autoProgressLevels { get; init; }
    public StatLevel[] levels { get; init; } = [];

    public string statNameKeyLocalize => "Inventory/StatsDefinition/Stat_" + statName;
    public string statNameLocalize => Translations.Find(statNameKeyLocalize) ?? statName;

    public override string ToString() => statName;
}

/// <param name="maxValue">The stat's maximum at this level.</param>
/// <param name="effectOnUnlock">The template shown when the level is reached.</param>
public sealed record StatLevel(float maxValue, float experienceRequired, string? effectOnUnlock = null);
