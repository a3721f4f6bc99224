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

/// <summary>The tests on the journal's quest of one id. All but <see cref="Absent"/> need the quest to be there.</summary>
public readonly struct JournalQuest(string id)
{
    public Quest? Copy => QuestJournal.Instance?.FindQuest(id);

    public QuestTest Absent => !Present;
    public QuestTest Present => Where(_ => true);
    public QuestTest Waiting => In(QuestState.WaitingToStart);
    public QuestTest Active => In(QuestState.Active);
    public QuestTest Successful => In(QuestState.Successful);
    public QuestTest Failed => In(QuestState.Failed);

    /// <summary>Whether the quest has something to do, or to say, in the open place.</summary>
    public QuestTest HasStepHere =>
        Where(quest => quest.Nodes.Exists(node => node.State == QuestNodeState.Active && node.Place == Scenes.Active.Name));

    /// <summary>Any of these nodes is active.</summary>
    public QuestTest At(params string[] nodes) => NodeIn(QuestNodeState.Active, nodes);

    /// <summary>Any of these nodes is true.</summary>
    public QuestTest Past(params string[] nodes) => NodeIn(QuestNodeState.True, nodes);

    /// <summary>A counter that the quest lacks reads as 0.</summary>
    public QuestTest Counts(string counter, Func<int, bool> test) => Where(quest => test(quest.GetCounter(counter)?.Value ?? 0));

    public QuestTest Where(Func<Quest, bool> test, params string[] nodes)
    {
        string questId = id;
        return new(() => QuestJournal.Instance?.FindQuest(questId) is { } quest && test(quest),
            [new(questId), .. nodes.Select(node => new QuestReference(questId, node))]);
    }

    private QuestTest In(QuestState state) => Where(quest => quest.State == state);

    private QuestTest NodeIn(QuestNodeState state, string[] nodes) => Where(quest => nodes.Any(node => quest.GetNode(node)?.State == state), nodes);
}
