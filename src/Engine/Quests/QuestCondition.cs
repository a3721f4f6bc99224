namespace Tavrel.Engine.Quests;

/// <summary>Watches while its node is active, and tells the node when it becomes true or false.</summary>
public abstract class QuestCondition : QuestPart
{
    private Action? changed;

    public bool IsChecking { get; private set; }
    public bool IsTrue { get; private set; }

    public void StartChecking(Action onChanged)
    {
        StopChecking();
        changed = onChanged;
        IsChecking = true;
        IsTrue = false;
        try
        {
            Start();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name} of quest {Quest}");
        }
    }

    /// <summary>The condition no longer listens to the bus or the quest timer.</summary>
    public void StopChecking()
    {
        if (!IsChecking) return;
        IsChecking = false;
        if (this is IQuestListener listener) QuestBus.Leave(listener);
        QuestTimer.Unregister(this);
        Stop();
    }

    public virtual void SetTrue() => Set(true);

    public void SetFalse() => Set(false);

    protected abstract void Start();

    protected virtual void Stop() { }

    /// <summary>Once a second of game time, after <see cref="QuestTimer.Register"/>.</summary>
    protected internal virtual void Tick() { }

    private void Set(bool isTrue)
    {
        if (!IsChecking) return;
        IsTrue = isTrue;
        changed?.Invoke();
    }
}

/// <summary>Ticks the conditions that depend on time or on something that sends no message.</summary>
public sealed class QuestTimer : WorldSystem
{
    private const float SecondsPerTick = 1;

    private readonly List<QuestCondition> clients = [], due = [];
    private float passed;

    public static void Register(QuestCondition condition)
    {
        var clients = World.System<QuestTimer>().clients;
        if (!clients.Contains(condition)) clients.Add(condition);
    }

    public static void Unregister(QuestCondition condition) => World.System<QuestTimer>().clients.Remove(condition);

    protected internal override void BeforeFrames()
    {
        if (clients.Count == 0 || (passed += GameTime.Delta) < SecondsPerTick) return;
        passed %= SecondsPerTick;
        due.AddRange(clients);
        foreach (var client in due)
        {
            try
            {
                if (client.IsChecking) client.Tick();
            }
            catch (Exception error)
            {
                Log.Error(error, $"{client.GetType().Name} of quest {client.Quest}");
            }
        }
        due.Clear();
    }
}
