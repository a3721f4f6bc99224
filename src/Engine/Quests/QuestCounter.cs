namespace Tavrel.Engine.Quests;

public enum CounterChange { AddOne, AddValue, SetToValue }

/// <summary>A message that changes a counter while the quest is active.</summary>
/// <param name="Parameter">Empty: any.</param>
/// <param name="Value">When set, the message's first value must read like this.</param>
public sealed record CounterMessage(string Message, string Parameter = "", CounterChange Change = CounterChange.AddOne, string? Value = null);

/// <summary>A named number of a quest, from 0 to its maximum.</summary>
public sealed class QuestCounter(string name, int max = int.MaxValue, int initial = 0)
{
    private int value = initial, max = max;

    internal event Action? Changed;

    public string Name { get; } = name;
    public int Initial { get; } = initial;
    public List<CounterMessage> Messages { get; init; } = [];

    /// <summary>When set, its messages count only while the node of this id is active.</summary>
    public string? WhileNode { get; init; }

    /// <summary>The maximum is drawn for each copy, and stored with it. Any other is the definition's, which may have changed since the copy was stored.</summary>
    public bool DrawsMax { get; init; }

    public int Max
    {
        get => max;
        set
        {
            max = value;
            Owner?.MarkChanged();
        }
    }

    /// <summary>Setting informs the listeners.</summary>
    public int Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, max));
            if (this.value == value) return;
            this.value = value;
            if (Owner == null) return;
            Owner.MarkChanged();
            QuestBus.Send(Owner, QuestMessages.CounterChanged, Owner.Id, Name, value);
            Changed?.Invoke();
        }
    }

    private Quest? Owner { get; init; }

    internal QuestCounter CopyFor(Quest quest) =>
        new(Name, max, Initial) { Messages = Messages, WhileNode = WhileNode, DrawsMax = DrawsMax, Owner = quest, value = value };

    internal void Restore(int storedValue, int storedMax)
    {
        if (DrawsMax) max = storedMax;
        value = Math.Clamp(storedValue, 0, Math.Max(0, max));
    }

    /// <returns>The value after that message, or null when it is not one of its own.</returns>
    internal int? After(QuestMessage message)
    {
        int number = message.Value is int given ? given : 1;
        if (message.Parameter == Name && message.Name == QuestMessages.SetCounter) return number;
        if (message.Parameter == Name && message.Name == QuestMessages.IncrementCounter) return value + number;
        if (WhileNode != null && Owner?.GetNode(WhileNode)?.State != QuestNodeState.Active) return null;
        foreach (var known in Messages)
            if (message.Matches(known.Message, known.Parameter, known.Value))
                return known.Change switch { CounterChange.AddOne => value + 1, CounterChange.AddValue => value + number, _ => number };
        return null;
    }
}
