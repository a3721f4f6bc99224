using System.Diagnostics;

namespace Tavrel.Engine.Hosting;

/// <summary>
/// One run of the game, with a window or without: lets its time pass, frame by frame, and plays the script that takes the player's place.
/// </summary>
public sealed class Session
{
    /// <summary>In seconds. What takes longer becomes several frames, so that nobody runs through a wall.</summary>
    public const double LongestFrame = 1 / 30.0;

    private static readonly TimeSpan patience = TimeSpan.FromMilliseconds(100);
    private static readonly PerRun<bool> endAsked = new(() => false);

    private static readonly PerRun<Action?> beforeRestart = new(() => null);
    private static readonly PerRun<string?> restartScene = new(() => null);
    private readonly InputScript? script;
    private SettableTime? date;

    public Session(InputScript? script = null)
    {
        this.script = script;
        if (script != null) script.Missed += ScriptFailures.Add;
        World.Begin();
    }

    /// <summary>The game wants to end: whoever runs it closes it after this frame.</summary>
    public static bool EndAsked => endAsked.Value;

    /// <summary>Set when the program is to start again; to be run once this session is closed.</summary>
    public static Action? BeforeRestart => beforeRestart.Value;

    /// <summary>Where the program is to start again, if not in its first scene.</summary>
    public static string? RestartScene => restartScene.Value;

    /// <summary>Seconds that have passed for the player.</summary>
    public double Now { get; private set; }

    /// <summary>What was asked of this run and didn't come about.</summary>
    public List<string> ScriptFailures { get; } = [];

    /// <summary>Asks the program to end, as the game's own menu does.</summary>
    public static void AskToEnd() => endAsked.Value = true;

    /// <summary>Ends the game and starts the program again.</summary>
    /// <param name="changeProgress">Runs after the last save, so that no object writes the old progress back.</param>
    /// <param name="scene">Where to begin; none for the first scene.</param>
    public static void AskToRestart(Action changeProgress, string? scene = null)
    {
        restartScene.Value = scene;
        beforeRestart.Value = changeProgress;
        AskToEnd();
    }

    /// <summary>Lets timers count this run's own seconds. For one that is faster than life.</summary>
    public void UseSimulatedDate() => TrustedClock.Device = date = new(DateTime.UtcNow);

    /// <summary>A machine that can't keep up gets a slower game, not a frozen one.</summary>
    /// <param name="hear">Tells the controls what the player has done by the time of which that share has passed. Called before each frame.</param>
    /// <returns>How long the game took to think.</returns>
    public TimeSpan Advance(double seconds, Action<double>? hear = null)
    {
        int frames = Math.Max(1, (int)Math.Ceiling(seconds / LongestFrame - 1e-9));
        Controls.FramesToNextPicture = frames;
        long begun = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames && !EndAsked && Stopwatch.GetElapsedTime(begun) < patience; i++)
        {
            hear?.Invoke((i + 1.0) / frames);
            script?.Play(Now);
            date?.Pass(seconds / frames);
            Controls.IsWithoutPicture = i > 0;
            World.Advance((float)(seconds / frames));
            Now += seconds / frames;
        }
        return Stopwatch.GetElapsedTime(begun);
    }

    /// <summary>The ordinary end. Everyone hears of it while everything is still there; then all is switched off.</summary>
    public void Close()
    {
        World.Quit();
        Scene[] scenes = [.. Scenes.All, Scenes.Kept];
        foreach (var root in scenes.SelectMany(scene => scene.Roots).ToArray()) root.SetActive(false);
    }
}
