namespace Tavrel.Engine.Objects;

internal enum WaitKind : byte { Frame, EndOfFrame, PhysicsStep, Seconds, RealSeconds, Until, Routine }

/// <summary>What a routine waits for before it goes on: <c>yield return Wait.Seconds(2);</c></summary>
public readonly struct Wait
{
    internal WaitKind Kind { get; private init; }
    internal float Time { get; private init; }
    internal object? What { get; private init; }

    public static Wait Frame => default;

    /// <summary>When all else of this frame is done.</summary>
    public static Wait EndOfFrame => new() { Kind = WaitKind.EndOfFrame };
    public static Wait PhysicsStep => new() { Kind = WaitKind.PhysicsStep };

    /// <summary>Game time: stands still while the game is paused.</summary>
    public static Wait Seconds(float seconds) => new() { Kind = WaitKind.Seconds, Time = seconds };
    public static Wait RealSeconds(float seconds) => new() { Kind = WaitKind.RealSeconds, Time = seconds };

    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new() { Kind = WaitKind.Until, What = condition };
    public static Wait For(Routine routine) => new() { Kind = WaitKind.Routine, What = routine };

    /// <summary>Runs other steps first, as a part of this routine's own time.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { Kind = WaitKind.Routine, What = steps };

    /// <summary>A request, a file: whatever finishes by itself. Its failure is the routine's to look at.</summary>
    public static Wait For(Task task) => new() { Kind = WaitKind.Until, What = (Func<bool>)(() => task.IsCompleted) };
}
