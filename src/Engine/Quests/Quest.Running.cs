namespace Tavrel.Engine.Quests;

/// <summary>How a quest goes from state to state.</summary>
public sealed partial class Quest : IQuestListener
{
    public QuestState State { get; private set; }

    /// <summary>The list that holds this copy.</summary>
    public QuestListContainer? List { get; internal set; }

    /// <summary>Active, and in a list: only then do its conditions and counters listen.</summary>
    public bool IsRunning => State == QuestState.Active && List is not null;

    /// <summary>
    /// Setting the state that it has changes nothing, except that an active quest whose nodes are all inactive begins again.
    /// A quest that is in no list only has its state written.
    /// </summary>
    /// <param name="informListeners">False runs no action, sends no message and activates no node.</param>
    public void SetState(QuestState state, bool informListeners = true)
    {
        bool begins = state == QuestState.Active && Nodes.TrueForAll(node => node.State == QuestNodeState.Inactive);
        if (State == state && !begins) return;
        Suspend();
        State = state;
        MarkChanged();
        if (List is null) return;

        if (state != QuestState.Active)
            foreach (var node in Nodes)
                if (node.State == QuestNodeState.Active) node.SetState(QuestNodeState.Inactive, informListeners: false);
        if (informListeners)
        {
            QuestBus.Send(this, QuestMessages.StateChanged, Id, null, state.ToString());
            if (states[(int)state] is { } info) QuestAction.ExecuteAll(info.Actions);
        }

        Resume();
        if (!informListeners) return;
        if (begins && IsRunning && Nodes is [{ State: QuestNodeState.Inactive } first, ..]) first.SetState(QuestNodeState.Active);
        else CatchUp();
    }

    /// <summary>Sets every node inactive, in order, with the listeners informed.</summary>
    public void ResetNodes()
    {
        foreach (var node in Nodes) node.SetState(QuestNodeState.Inactive);
    }

    void IQuestListener.Heard(QuestMessage message)
    {
        // All are asked before any is changed: a counter that ends a step must not let the same message count for the next step.
        var values = Counters.ConvertAll(counter => counter.After(message));
        for (int i = 0; i < values.Count; i++)
            if (values[i] is { } value) Counters[i].Value = value;
    }

    internal void Resume()
    {
        if (!IsRunning) return;
        foreach (var counter in Counters)
        {
            QuestBus.Listen(this, QuestMessages.SetCounter, counter.Name);
            QuestBus.Listen(this, QuestMessages.IncrementCounter, counter.Name);
            foreach (var message in counter.Messages) QuestBus.Listen(this, message.Message, message.Parameter);
        }
        foreach (var node in Nodes.FindAll(node => node.State == QuestNodeState.Active)) node.Resume();
    }

    /// <summary>A quest without an active node begins, or, after a pause or a save between two nodes, goes on from those that are true.</summary>
    internal void CatchUp()
    {
        if (!IsRunning || Nodes.Exists(node => node.State == QuestNodeState.Active)) return;
        if (Nodes is [{ State: QuestNodeState.Inactive } first, ..] && !Nodes.Exists(node => node.State == QuestNodeState.True))
            first.SetState(QuestNodeState.Active);
        else Nodes.FindAll(node => node.State == QuestNodeState.True).ForEach(Follow);
    }

    internal void Suspend()
    {
        if (State != QuestState.Active) return;
        QuestBus.Leave(this);
        foreach (var node in Nodes) node.StopChecking();
    }

    /// <summary>What follows from a node having become true.</summary>
    internal void Follow(QuestNode done)
    {
        if (!IsRunning) return;
        if (done.Kind != QuestNodeKind.Step)
        {
            SetState(done.Kind == QuestNodeKind.Success ? QuestState.Successful : QuestState.Failed);
            return;
        }

        foreach (string other in done.Excludes)
            if (GetNode(other) is { State: QuestNodeState.Active } rival) rival.SetState(QuestNodeState.Inactive);
        foreach (string nextId in done.Next)
        {
            if (!IsRunning || GetNode(nextId) is not { State: QuestNodeState.Inactive } next) continue;
            if (Nodes.Exists(rival => rival.State == QuestNodeState.True && rival.Excludes.Contains(nextId))) continue;
            if (next.WaitsForAll && Nodes.Exists(before => before.Next.Contains(nextId) && before.State != QuestNodeState.True)) continue;
            next.SetState(QuestNodeState.Active);
        }
    }
}
