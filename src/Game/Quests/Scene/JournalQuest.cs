namespace Tavrel.Game.Quests;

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
