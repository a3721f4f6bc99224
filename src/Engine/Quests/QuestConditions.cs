namespace Tavrel.Engine.Quests;

/// <param name="parameter">Empty: any.</param>
/// <param name="value">When set, the message's first value must read like this.</param>
public class MessageQuestCondition(string message, string parameter = "", string? value = null) : QuestCondition, IQuestListener
{
    public string Message => message;
    public string Parameter => parameter;
    public string? Value => value;

    public void Heard(QuestMessage heard)
    {
        if (heard.Matches(message, parameter, value)) SetTrue();
    }

    protected override void Start() => QuestBus.Listen(this, message, parameter);
}

/// <param name="required">Null: the counter's maximum.</param>
public sealed class CounterQuestCondition(string counter, QuestNumber? required = null, CountMode mode = CountMode.AtLeast) : QuestCondition
{
    public string Counter => counter;

    protected override void Start()
    {
        if (Quest.GetCounter(counter) is not { } found) return;
        found.Changed += Test;
        Test();
    }

    protected override void Stop()
    {
        if (Quest.GetCounter(counter) is { } found) found.Changed -= Test;
    }

    private void Test()
    {
        var found = Quest.GetCounter(counter)!;
        if (mode.IsMet(found.Value, required?.ValueFor(Quest) ?? found.Max)) SetTrue();
        else if (IsTrue) SetFalse();
    }
}

/// <summary>Counts a counter down by one each second, and is true at 0. The time left is stored with the counter.</summary>
public sealed class TimerQuestCondition(string counter) : QuestCondition
{
    protected override void Start() => QuestTimer.Register(this);

    protected internal override void Tick()
    {
        if (Quest.GetCounter(counter) is { } left && --left.Value <= 0) SetTrue();
    }
}

/// <summary>True once a test holds, which is made at the start and then once a second.</summary>
public sealed class TestQuestCondition(Func<Quest, bool> test) : QuestCondition
{
    /// <summary>A copy of this condition that is only true while that holds too.</summary>
    public TestQuestCondition While(Func<bool> holds) => new(quest => holds() && test(quest));

    protected override void Start()
    {
        QuestTimer.Register(this);
        Tick();
    }

    protected internal override void Tick()
    {
        if (!IsTrue && test(Quest)) SetTrue();
    }
}
