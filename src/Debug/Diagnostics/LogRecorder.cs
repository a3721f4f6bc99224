namespace Tavrel.Debug;

/// <summary>Keeps the last lines of the log, from whichever thread they come.</summary>
public sealed class LogRecorder : Component
{
    private const int Kept = 300;
    private static readonly Queue<(LogLevel Level, string Text)> lines = [];

    static LogRecorder() => Log.Logged += Record;

    /// <summary>Rises with every line.</summary>
    public static int Version { get; private set; }

    public static (LogLevel Level, string Text)[] Lines()
    {
        lock (lines) return [.. lines];
    }

    protected override void Created()
    {
        lock (lines) lines.Clear();
    }

    private static void Record(LogLevel level, string text)
    {
        lock (lines)
        {
            if (lines.Count == Kept) lines.Dequeue();
            lines.Enqueue((level, text));
            Version++;
        }
    }
}
