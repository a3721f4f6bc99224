/*
 * Runs the built game as a process of its own, feeds it a script of timed input, and judges it by
 * its exit code, its output and the pictures it saves. Play starts the process and gathers both
 * output streams. Light and Window turn pixels into brightness, so that a picture can be judged
 * without comparing it to a stored one. Scripts, pictures and game data go into a temporary folder
 * that Dispose deletes.
 */
using System.Diagnostics;

namespace Tavrel.Desktop.Tests;

/// <summary>Needs a screen; ./test brings a virtual one.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        // On Linux a missing or empty DISPLAY skips the test. On other systems it runs regardless.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Skip = "There is no screen. ./test brings one.";
    }
}

public sealed class GameInItsWindow : IDisposable
{
    /// <summary>Only so that a game that hangs doesn't hold up the tests for ever. A busy machine may take minutes.</summary>
    private static readonly TimeSpan longestRun = TimeSpan.FromMinutes(20);

    /// <summary>
    /// xUnit makes a new instance for each test, so no test meets the data of another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("lull-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [WindowFact]
    public void The_game_shows_its_world_and_its_interface_and_takes_a_click()
    {
        string before = Path.Combine(folder, "before.png"), after = Path.Combine(folder, "after.png"), script = Path.Combine(folder, "script.txt");
        // The click at 1 second falls between the pictures at 0.5 and 2, and the run ends at 2.1,
        // just after the second.
        File.WriteAllText(script, "1 click SlotWindow/Close");
        var (code, output) = Play("--scene", "MobTest", "--data", Path.Combine(folder, "data"), "--input", script,
            "--picture", "0.5", before, "--picture", "2", after, "--end", "2.1", "--stats");
        Assert.True(code == 0, output);
        Assert.True(output.Contains("frames "), output);
        // Leaving out the first letter finds both "Error" and "error".
        Assert.False(output.Contains("rror"), output);

        using var picture = SKBitmap.Decode(before);
        Assert.Equal(1280, picture.Width);
        Assert.Equal(720, picture.Height);
        var pixels = picture.Pixels;
        Assert.True(pixels.Distinct().Count() > 5000, "hardly any colours");
        // At 1280 by 720 fewer than 460,800 pixels may be nearly black.
        Assert.True(pixels.Count(pixel => Light(pixel) < 12) < pixels.Length / 2, "mostly black");

        // The dark window lies over sunlit ground until it is closed.
        using var closed = SKBitmap.Decode(after);
        Assert.True(Window(closed) > Window(picture) + 30, $"no window opened and closed: {Window(picture)}, {Window(closed)}");
    }

    [Fact]
    public void Without_a_window_it_ends_too_when_the_player_quits()
    {
        string script = Path.Combine(folder, "script.txt");
        File.WriteAllLines(script, ["4 press Escape", "5 click Quit", "6 click Exit"]);
        // No --end is given, so the run ends by the scripted clicks or not at all until longestRun
        // is over.
        var (code, output) = Play("--headless", "--scene", "Home", "--data", Path.Combine(folder, "data"), "--input", script);
        Assert.True(code == 0, output);
        Assert.True(output.Contains("Quit game."), output);
    }

    /// <summary>
    /// The plain mean of the three channels, from 0 for black to 255 for white.
    /// </summary>
    private static double Light(SKColor pixel) => (pixel.Red + pixel.Green + pixel.Blue) / 3.0;

    private static double Window(SKBitmap picture)
    {
        // Averages x 45 to 344 and y 150 to 309, 48,000 pixels, where the window lies at this
        // picture size.
        double sum = 0;
        for (int x = 45; x < 345; x++)
        for (int y = 150; y < 310; y++) sum += Light(picture.GetPixel(x, y));
        return sum / (300 * 160);
    }

    private static (int Code, string Output) Play(params string[] options)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Lull.dll"), .. options])
            { RedirectStandardOutput = true, RedirectStandardError = true, RedirectStandardInput = true })!;
        // Both streams are read while the game runs. If they were read after the wait, a full pipe
        // could stop the game and it would never end.
        var output = game.StandardOutput.ReadToEndAsync();
        var errors = game.StandardError.ReadToEndAsync();
        bool hasEnded = game.WaitForExit(longestRun);
        if (!hasEnded) game.Kill();
        // After Kill the process may take a moment to go, and ExitCode can't be read before it
        // has.
        game.WaitForExit();
        return (game.ExitCode, output.Result + errors.Result + (hasEnded ? "" : $"\nThe game didn't end within {longestRun.TotalMinutes} minutes."));
    }
}
