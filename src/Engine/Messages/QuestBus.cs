namespace Tavrel.Engine.Messages;

/// <summary>
/// What happens in the game, told to quests and to whoever acts for them. A message is delivered at once, and what its listeners send
/// is delivered before the next of them hears it.
/// </summary>
public static class QuestBus
{
    private const int DeepestAnswer = 200;

    private static readonly PerRun<Dictionary<string, List<Ear>>> ears = new(() => []);
    private static readonly PerRun<Callbacks<Action>> delivered = new(() => new());
    private static int depth;

    /// <summary>The outermost message and all that it caused have been heard.</summary>
    public static event Action Delivered
    {
        add => delivered.Value.Add(value);
        remove => delivered.Value.Remove(value);
    }

    /// <param name="parameter">Empty: whatever the parameter. Listening twice to the same changes nothing.</param>
    public static void Listen(IQuestListener listener, string message, string parameter = "")
    {
        if (!ears.Value.TryGetValue(message, out var all)) ears.Value[message] = all = [];
        all.RemoveAll(ear => ear.IsDead);
        var known = all.Find(ear => ear.Listener == listener);
        if (known == null) all.Add(known = new(listener));
        known.Parameters.Add(parameter);
    }

    public static void Leave(IQuestListener listener, string message, string parameter = "")
    {
        if (!ears.Value.TryGetValue(message, out var all) || all.Find(ear => ear.Listener == listener) is not { } known) return;
        known.Parameters.Remove(parameter);
        if (known.Parameters.Count == 0) all.Remove(known);
    }

    /// <summary>Ends all that it listens to.</summary>
    public static void Leave(IQuestListener listener)
    {
        foreach (var all in ears.Value.Values)
            if (all.Find(ear => ear.Listener == listener) is { } known)
            {
                known.Parameters.Clear();
                all.Remove(known);
            }
    }

    /// <summary>Whether anybody would hear this message.</summary>
    public static bool IsAwaited(string message, string parameter) =>
        ears.Value.TryGetValue(message, out var all) && all.Exists(ear => !ear.IsDead && ear.Hears(parameter));

    /// <param name="text">"Message", "Message:Parameter" or "Message:Parameter:Value".</param>
    public static void Send(object? sender, string text) => Deliver(QuestMessage.Parse(sender, text));

    public static void Send(object? sender, string message, string parameter, params object?[] values) =>
        Deliver(new(sender, message, parameter, values));

    private static void Deliver(QuestMessage message)
    {
        if (depth == DeepestAnswer)
        {
            Log.Error($"Messages answer each other without end. {message} was not delivered.");
            return;
        }

        depth++;
        if (ears.Value.TryGetValue(message.Name, out var all))
            foreach (var ear in all.ToArray())
            {
                if (ear.IsDead || !ear.Hears(message.Parameter)) continue;
                try
                {
                    ear.Listener.Heard(message);
                }
                catch (Exception error)
                {
                    Log.Error(error, $"{ear.Listener} heard {message}");
                }
            }

        if (--depth == 0) delivered.Value.Call(listener => listener(), "Messages delivered");
    }

    private sealed class Ear(IQuestListener listener)
    {
        public IQuestListener Listener => listener;
        public HashSet<string> Parameters { get; } = [];
        public bool IsDead => listener is Destroyable { IsDestroyed: true };

        public bool Hears(string parameter) => Parameters.Contains("") || Parameters.Contains(parameter);
    }
}
