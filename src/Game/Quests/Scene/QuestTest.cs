namespace Tavrel.Game.Quests;

/// <summary>A quest that a script names, with one of its nodes or without.</summary>
public readonly record struct QuestReference(string QuestId, string? NodeId = null);

/// <summary>A question to the journal, asked anew each time. Tests combine with &amp;, | and !.</summary>
public sealed class QuestTest(Func<bool> holds, params QuestReference[] references)
{
    public static readonly QuestTest Always = new(() => true);

    public bool Holds => holds();

    /// <summary>What it reads, for the content check.</summary>
    public QuestReference[] References => references;

    public static QuestTest operator &(QuestTest one, QuestTest other) =>
        new(() => one.Holds && other.Holds, [.. one.References, .. other.References]);

    public static QuestTest operator |(QuestTest one, QuestTest other) =>
        new(() => one.Holds || other.Holds, [.. one.References, .. other.References]);

    public static QuestTest operator !(QuestTest test) => new(() => !test.Holds, test.References);
}
