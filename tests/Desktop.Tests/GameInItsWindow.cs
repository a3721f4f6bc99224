using System.Diagnostics;
using SkiaSharp;

namespace Tavrel.Desktop.Tests;

/// <summary>Needs a screen; ./test brings a virtual one.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) Skip = "There is no screen. ./test brings one.";
    }
}

public sealed class GameInItsWindow : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lull-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [WindowFact]
    public void The_game_starts_and_shows_a_picture()
    {
        string file = Path.Combine(folder, "game.png");
        var (code, output) = Play("--data", Path.Combine(folder, "data"), "--picture", "3", file, "--end", "3.1", "--stats");
        Assert.True(code == 0, output);
        Assert.Contains("frames ", output);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((1280, 720), (picture.Width, picture.Height));
    }

    private static (int Code, string Output) Play(params string[] options)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Lull.dll"), .. options])
            { RedirectStandardOutput = true, RedirectStandardError = true, RedirectStandardInput = true })!;
        var (output, errors) = (game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
        if (!game.WaitForExit(TimeSpan.FromSeconds(60))) game.Kill();
        return (game.ExitCode, output.Result + errors.Result);
    }
}
