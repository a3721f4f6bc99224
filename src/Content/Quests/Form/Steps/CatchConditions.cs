namespace Tavrel.Content.Quests;

/// <summary>Counts those messages that come while the step's catches hold. Without a counter, one is enough.</summary>
internal sealed class DeedCondition(string? counter, params CounterMessage[] messages) : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (IsTrue || Node!.Objective is Objective { MayCount: false }) return;
        foreach (var known in messages)
        {
            if (!message.Matches(known.Message, known.Parameter, known.Value)) continue;
            Add(known.Change == CounterChange.AddValue && message.Value is int amount ? amount : 1);
            return;
        }
    }

    protected override void Start()
    {
        foreach (var known in messages) QuestBus.Listen(this, known.Message, known.Parameter);
        if (counter != null && Quest.GetCounter(counter) is { } count && count.Value >= count.Max) SetTrue();
    }

    private void Add(int amount)
    {
        if (counter != null && Quest.GetCounter(counter) is { } count && (count.Value += amount) < count.Max) return;
        SetTrue();
    }
}

/// <summary>When the catch breaks, whatever has been done of the step is lost, and the hero says so. It never holds the step up.</summary>
internal sealed class LossCondition(Catch rule, string counter) : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message) => Lose();

    protected override void Start()
    {
        QuestTimer.Register(this);
        if (rule.Message is var (name, parameter)) QuestBus.Listen(this, name, parameter);
        if (rule.Event != null) EventManager.StartListening(rule.Event, Lose);
        SetTrue();
    }

    protected override void Stop()
    {
        if (rule.Event != null) EventManager.StopListening(rule.Event, Lose);
    }

    protected override void Tick()
    {
        if (!rule.Holds) Lose();
    }

    private void Lose()
    {
        if (Quest.GetCounter(counter) is not { Value: > 0 } done) return;
        done.Value = 0;
        Status.Instance?.AddQuestMessage(rule.Loss!);
    }
}
