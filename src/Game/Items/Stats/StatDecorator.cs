using System.Globalization;

namespace Kestrin.Holdfast;

public enum ActionEffect { Add, AddExperience, Restore, Decrease }

/// <summary>What an item has of a stat, or does to it. The value is a text, since some name a pair or a flag.</summary>
[Serializable]
public sealed class StatDecorator
{
    private string text = "";
    private float number;

    public StatDecorator(StatDefinition? stat, string value, ActionEffect actionEffect = ActionEffect.Add, bool isFactor = false)
    {
        this.stat = stat;
        this.value = value;
        this.actionEffect = actionEffect;
        this.isFactor = isFactor;
    }

    public StatDecorator(StatDecorator other) : this(other.stat, other.value, other.actionEffect, other.isFactor) { }

    public StatDefinition? stat { get; }
    public bool isFactor { get; }
    public ActionEffect actionEffect { get; }

    public string value
    {
        get => text;
        set
        {
            text = value;
            isSingleValue = float.TryParse(value, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out number);
        }
    }

    /// <summary>0 when the text is no number.</summary>
    public float floatValue => isSingleValue ? number : 0;
    public int intValue => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int whole) ? whole : 0;
    public bool isSingleValue { get; private set; }
    public bool boolValue => bool.TryParse(text, out bool flag) && flag;

    public bool CanDoDecrease(StatsCollection character) =>
        stat != null && character.Get(stat) is { } own && own.currentValue >= floatValue;
}
