/*
 * Keeps actions that run once their game time has come. DelayedCalls.Add files a call under its
 * owner, and each Run makes those that are due, in the order they were added, then removes the
 * finished and cancelled ones.
 */
namespace Tavrel.Engine.Objects;

/// <summary>A call that comes later in game time.</summary>
public sealed class DelayedCall
{
    internal DelayedCall(Destroyable owner, Action action, double due, float again)
    {
        Owner = owner;
        Action = action;
        Due = due;
        Again = again;
    }

    internal Destroyable Owner { get; }
    internal Action Action { get; }
    internal double Due { get; set; }

    /// <summary>Seconds from one call to the next; 0 for a single one.</summary>
    internal float Again { get; }

    public bool IsWaiting { get; internal set; } = true;
    public void Cancel() => IsWaiting = false;
}

internal sealed class DelayedCalls
{
    private readonly List<DelayedCall> calls = [];

    public DelayedCall Add(Destroyable owner, float seconds, Action action, float again = 0)
    {
        var call = new DelayedCall(owner, action, GameTime.Now + seconds, again);
        calls.Add(call);
        return call;
    }

    public void Run()
    {
        // Calls added by an action lie beyond this bound and wait for the next Run.
        int last = calls.Count;
        bool anyDone = false;
        for (int i = 0; i < last; i++)
        {
            var call = calls[i];
            if (call.Owner.IsDestroyed) call.IsWaiting = false;
            if (call.IsWaiting && GameTime.Now >= call.Due)
            {
                // Counts from the due time, not from now, so delays don't add up. With Due 10,
                // Again 0.5 and Now 11.2, this Run makes one call and sets Due to 10.5; the next
                // Run makes another.
                if (call.Again > 0) call.Due += call.Again;
                else call.IsWaiting = false;
                try
                {
                    call.Action();
                }
                catch (Exception error)
                {
                    Log.Error(error, $"{call.Owner}, a delayed call");
                }
            }
            anyDone |= !call.IsWaiting;
        }
        if (anyDone) calls.RemoveAll(static call => !call.IsWaiting);
    }

    public void Clear() => calls.Clear();
}
