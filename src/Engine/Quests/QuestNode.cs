namespace Tavrel.Engine.Quests;

/// <summary>
/// One step of a quest. While it is active it checks its conditions; when they are met, or when it has none, it becomes true and activates
/// the nodes that follow it.
/// </summary>
public sealed class QuestNode(string id, QuestNodeKind kind = QuestNodeKind.Step)
{
    private QuestStateInfo?[] states = new QuestStateInfo?[3];
    private bool isEntering;

    public string Id { get; } = id;
    public QuestNodeKind Kind { get; } = kind;
    public QuestNodeState State { get; internal set; }

    /// <summary>The running copy that it belongs to; null in a definition.</summary>
    public Quest Quest { get; private set; } = null!;

    /// <summary>The ids of the nodes that it activates.</summary>
    public List<string> Next { get; } = [];

    /// <summary>The node becomes active only when every node that leads to it is true, instead of with the first.</summary>
    public bool WaitsForAll { get; set; }

    /// <summary>The ids of the nodes that become inactive when it becomes true: the other sides of a choice.</summary>
    public List<string> Excludes { get; } = [];

    public List<QuestCondition> Conditions { get; private set; } = [];

    /// <summary>One true condition is enough, instead of all.</summary>
    public bool NeedsAny { get; set; }

    /// <summary>The name of the scene in which it is done, or null for anywhere.</summary>
    public string? Place { get; set; }

    /// <summary>What it asks of the player, in the game's own terms.</summary>
    public object? Objective { get; set; }

    public QuestStateInfo this[QuestNodeState state] => states[(int)state] ??= new();

    internal IEnumerable<QuestPart> Parts => Conditions.Concat(states.SelectMany(state => state?.Parts ?? []));

    internal QuestStateInfo? Current => states[(int)State];

    /// <param name="informListeners">False only writes the state: no action runs, no message is sent and no other node changes.</param>
    public void SetState(QuestNodeState state, bool informListeners = true)
    {
        if (State == state) return;
        StopChecking();
        State = state;
        if (Quest == null) return;
        Quest.MarkChanged();

        // The conditions listen before the actions run, so that they hear what the actions cause.
        bool wasEntering = isEntering;
        isEntering = true;
        if (state == QuestNodeState.Active) StartChecking();
        if (informListeners)
        {
            QuestBus.Send(Quest, QuestMessages.StateChanged, Quest.Id, Id, state.ToString());
            if (states[(int)state] is { } info) QuestAction.ExecuteAll(info.Actions);
        }
        isEntering = wasEntering;

        if (!informListeners || State != state) return;
        if (state == QuestNodeState.Active) Evaluate();
        else if (state == QuestNodeState.True) Quest.Follow(this);
    }

    /// <summary>Takes up checking without running the actions again, as after loading.</summary>
    internal void Resume()
    {
        if (State != QuestNodeState.Active) return;
        isEntering = true;
        StartChecking();
        isEntering = false;
        Evaluate();
    }

    internal void StopChecking()
    {
        foreach (var condition in Conditions) condition.StopChecking();
    }

    internal QuestNode CopyFor(Quest quest)
    {
        var copy = (QuestNode)MemberwiseClone();
        copy.Quest = quest;
        copy.Conditions = QuestPart.Copy(Conditions, quest, copy);
        copy.states = QuestStateInfo.Copy(states, quest, copy);
        return copy;
    }

    private void StartChecking()
    {
        foreach (var condition in Conditions)
            if (Quest.IsRunning && State == QuestNodeState.Active) condition.StartChecking(Evaluate);
    }

    private void Evaluate()
    {
        if (isEntering || State != QuestNodeState.Active || !Quest.IsRunning) return;
        bool isMet = NeedsAny ? Conditions.Exists(condition => condition.IsTrue) : Conditions.TrueForAll(condition => condition.IsTrue);
        if (isMet) SetState(QuestNodeState.True);
    }
}
