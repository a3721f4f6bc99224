namespace Tavrel.Engine.Objects;

/// <summary>A static value that doesn't keep in memory what has ended.</summary>
public abstract class StaticState
{
    private static readonly List<StaticState> all = [];

    private protected StaticState()
    {
        lock (all) all.Add(this);
    }

    /// <summary>After a scene or a whole game is gone.</summary>
    internal static void ForgetEnded()
    {
        lock (all) foreach (var state in all) state.ForgetIfEnded();
    }

    private protected abstract void ForgetIfEnded();
}
