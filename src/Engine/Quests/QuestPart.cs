namespace Tavrel.Engine.Quests;

/// <summary>An action, a condition or a content. Each running copy of a quest has its own copy of every part.</summary>
public abstract class QuestPart
{
    /// <summary>The running copy that it belongs to. Null in a definition, and in what is made for one alert.</summary>
    public Quest Quest { get; private set; } = null!;

    /// <summary>Null for what belongs to the quest as a whole.</summary>
    public QuestNode? Node { get; private set; }

    /// <summary>The parts that this one holds.</summary>
    public virtual IEnumerable<QuestPart> Inner => [];

    /// <summary>Called on a fresh shallow copy: replaces whatever is changed while the quest runs by a copy of its own.</summary>
    protected virtual void Copied() { }

    protected List<T> CopyOf<T>(List<T> parts) where T : QuestPart => Copy(parts, Quest, Node);

    internal static List<T> Copy<T>(List<T> parts, Quest quest, QuestNode? node) where T : QuestPart
    {
        var copies = new List<T>(parts.Count);
        foreach (var part in parts)
        {
            var copy = (T)part.MemberwiseClone();
            copy.Quest = quest;
            copy.Node = node;
            copy.Copied();
            copies.Add(copy);
        }
        return copies;
    }
}

/// <summary>A literal number, or the value of a counter of the owning quest.</summary>
public readonly record struct QuestNumber(int Literal, string? Counter = null)
{
    public static implicit operator QuestNumber(int literal) => new(literal);

    public static QuestNumber OfCounter(string name) => new(0, name);

    public int ValueFor(Quest? quest) => Counter == null ? Literal : quest?.GetCounter(Counter)?.Value ?? 0;
}

public enum CountMode { AtLeast, AtMost }

public static class CountModes
{
    public static bool IsMet(this CountMode mode, double count, double required) => mode == CountMode.AtLeast ? count >= required : count <= required;
}
