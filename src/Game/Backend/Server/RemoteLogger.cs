using System.Collections.Concurrent;

namespace Tavrel.Game.Backend;

/// <summary>Sends the log to an address, ten lines at a time, for developers to read. Lines of a failed request are lost.</summary>
public sealed class RemoteLogger : Component
{
    private const int BatchLines = 10, QueueLimit = 500, LongestLine = 300;

    private readonly ConcurrentQueue<string> log = new();
    private Task? request;

    public string url = "";

    /// <summary>Everything but ASCII letters and digits is escaped, so that no line holds the separator.</summary>
    public static string UrlEncode(string line)
    {
        return string.Concat(System.Text.Encoding.UTF8.GetBytes(line).Select(Escape));

        static string Escape(byte code)
        {
            if (char.IsAsciiLetterOrDigit((char)code)) return $"{(char)code}";
            return code == ' ' ? "+" : $"%{code:x2}";
        }
    }

    protected override void SwitchedOn() => Log.Logged += HandleLog;

    protected override void SwitchedOff() => Log.Logged -= HandleLog;

    protected override void Frame()
    {
        if (request is { IsCompleted: false } || log.IsEmpty) return;
        var lines = new List<string>();
        while (lines.Count < BatchLines && log.TryDequeue(out string? line)) lines.Add(UrlEncode(line));
        request = PlatformServices.Web.Send(new($"{url}?p={string.Join("____", lines)}"));
    }

    private void HandleLog(LogLevel level, string line)
    {
        if (log.Count < QueueLimit) log.Enqueue(line[..Math.Min(line.Length, LongestLine)]);
    }
}
