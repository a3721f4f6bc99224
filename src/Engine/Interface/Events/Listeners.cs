namespace Tavrel.Engine.Interface;

/// <summary>Calls listeners so that the failure of one is not that of the others, and leaves out those whose owner is destroyed.</summary>
public static class Listeners
{
    public static void Call(this Action? listeners, object sender)
    {
        foreach (var listener in Living(listeners)) Guard(sender, (Action)listener, static call => call());
    }

    public static void Call<T>(this Action<T>? listeners, object sender, T value)
    {
        foreach (var listener in Living(listeners)) Guard(sender, (Call: (Action<T>)listener, value), static state => state.Call(state.value));
    }

    /// <summary>Tells all components of a kind on the object, or on the nearest one above that has any that is on.</summary>
    /// <returns>The object that heard it.</returns>
    internal static SceneObject? Tell<T>(SceneObject? at, PointerEvent pointer, Action<T, PointerEvent> word) where T : class
    {
        var listener = Above<T>(at);
        if (listener != null) TellSelf(listener, pointer, word);
        return listener;
    }

    internal static void TellSelf<T>(SceneObject? listener, PointerEvent pointer, Action<T, PointerEvent> word) where T : class
    {
        if (listener == null) return;
        var parts = listener.Components;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is T target && parts[i].IsActive)
                Guard(parts[i], (word, target, pointer), static state => state.word(state.target, state.pointer));
    }

    internal static SceneObject? Above<T>(SceneObject? at) where T : class
    {
        for (; at != null; at = at.Parent)
        {
            var parts = at.Components;
            for (int i = 0; i < parts.Count; i++)
                if (parts[i] is T && parts[i].IsActive) return at;
        }
        return null;
    }

    private static IEnumerable<Delegate> Living(Delegate? listeners) =>
        listeners?.GetInvocationList().Where(listener => listener.Target is not Destroyable { IsDestroyed: true }) ?? [];

    private static void Guard<T>(object sender, T state, Action<T> call)
    {
        try
        {
            call(state);
        }
        catch (Exception error)
        {
            Log.Error(error, sender.ToString() ?? "");
        }
    }
}
