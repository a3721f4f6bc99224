namespace Tavrel.Engine.Messages;

/// <summary>Messages with up to two values. Sender and listener have to agree on the name and on the types of the values.</summary>
public static class TypedBus
{
    private static readonly PerRun<Dictionary<(string Name, Type Kind), object>> listeners = new(() => []);

    public static void Listen(string name, Action listener) => Of<Action>(name).Add(listener);
    public static void Listen<T>(string name, Action<T> listener) => Of<Action<T>>(name).Add(listener);
    public static void Listen<T1, T2>(string name, Action<T1, T2> listener) => Of<Action<T1, T2>>(name).Add(listener);

    public static void Leave(string name, Action listener) => Of<Action>(name).Remove(listener);
    public static void Leave<T>(string name, Action<T> listener) => Of<Action<T>>(name).Remove(listener);
    public static void Leave<T1, T2>(string name, Action<T1, T2> listener) => Of<Action<T1, T2>>(name).Remove(listener);

    public static void Send(string name) => Of<Action>(name).Call(listener => listener(), name);

    public static void Send<T>(string name, T value) => Of<Action<T>>(name).Call(listener => listener(value), name);

    public static void Send<T1, T2>(string name, T1 first, T2 second) => Of<Action<T1, T2>>(name).Call(listener => listener(first, second), name);

    /// <summary>For a message that makes no sense unless somebody hears it: silence is logged as a fault.</summary>
    public static void SendToSomebody(string name)
    {
        if (Of<Action>(name).IsEmpty) Log.Error($"Nobody listens to {name}.");
        Send(name);
    }

    private static Callbacks<T> Of<T>(string name) where T : Delegate
    {
        var all = listeners.Value;
        if (!all.TryGetValue((name, typeof(T)), out object? known)) all[(name, typeof(T))] = known = new Callbacks<T>();
        return (Callbacks<T>)known;
    }
}
