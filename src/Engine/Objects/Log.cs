namespace Tavrel.Engine.Objects;

public enum LogLevel { Detail, Info, Warning, Error }

/// <summary>What happened, for developers. Details (said every frame by some) are left out unless asked for.</summary>
public static class Log
{
    /// <summary>Hears every line that is at least as grave as <see cref="MinimumLevel"/>.</summary>
    public static event Action<LogLevel, string>? Logged;

    public static LogLevel MinimumLevel { get; set; } = LogLevel.Info;

    public static void Detail(string text) => Say(LogLevel.Detail, text);
    public static void Info(string text) => Say(LogLevel.Info, text);
    public static void Warn(string text) => Say(LogLevel.Warning, text);
    public static void Error(string text) => Say(LogLevel.Error, text);
    public static void Error(Exception error, string context) => Say(LogLevel.Error, $"{context}: {error}");

    private static void Say(LogLevel level, string text)
    {
        if (level < MinimumLevel) return;
        Logged?.Invoke(level, text);
        if (level >= LogLevel.Warning) Console.Error.WriteLine($"{level}: {text}");
        else Console.WriteLine(text);
    }
}
