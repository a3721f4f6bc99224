namespace Tavrel.Engine.Messages;

/// <summary>
/// A list of callbacks, called in the order in which they were added. If one fails, that is logged and the others are still called. Those of
/// destroyed objects are forgotten. A callback is known by its target and method, so another delegate of the same two removes it.
/// </summary>
public sealed class Callbacks<T> where T : Delegate
{
    private T[] all = [];

    public bool IsEmpty => Array.TrueForAll(all, IsDead);

    public void Add(T callback) => all = [.. all.Where(other => !IsDead(other)), callback];

    public void Remove(T callback) => all = Array.FindAll(all, other => !other.Equals(callback));

    public void Call(Action<T> call, string context)
    {
        foreach (var callback in all)
        {
            if (IsDead(callback) || Array.IndexOf(all, callback) < 0) continue;
            try
            {
                call(callback);
            }
            catch (Exception error)
            {
                Log.Error(error, context);
            }
        }
    }

    private static bool IsDead(T callback) => callback.Target is Destroyable { IsDestroyed: true };
}
