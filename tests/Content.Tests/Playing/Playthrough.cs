using System.Runtime.CompilerServices;

namespace Tavrel.Content.Tests.Playing;

/// <summary>
/// Plays the real game without a window, as a player would: presses, clicks, walks, waits, quits and comes back.
/// Chance is seeded and the date is its own. An error in the log fails the test, unless the test has asked for it.
/// </summary>
internal sealed partial class Playthrough : IDisposable
{
    public const float Frame = 1 / 30f;

    private readonly List<string> errors = [];
    private readonly LogLevel least = Log.MinimumLevel;
    private readonly string? folder;
    private readonly Action? furnish;
    private readonly bool hasStory;
    private int seed;

    /// <param name="scene">A place, or <see cref="GameContent.FirstScene"/> for the whole start.</param>
    /// <param name="prepare">Writes the progress that the game begins with, or registers a scene of the test's own.</param>
    /// <param name="onDisk">Keeps the progress in a real folder, which <see cref="Crash"/> needs.</param>
    /// <param name="furnish">Changes the content, at this start and at every later one.</param>
    /// <param name="story">Quests start and are offered as in the real game. Otherwise none does unless the test starts it.</param>
    public Playthrough(string scene = "Home", int seed = 1, Action? prepare = null, bool onDisk = false, Action? furnish = null, bool story = false)
    {
        hasStory = story;
        this.seed = seed;
        this.furnish = furnish;
        Log.MinimumLevel = LogLevel.Warning;
        Log.Logged += Hear;
        if (onDisk) Preferences.Open(folder = Directory.CreateTempSubdirectory("lull").FullName);
        else Preferences.OpenInMemory();
        TrustedClock.Device = Date;
        Begin(scene, prepare);
    }

    public SettableTime Date { get; } = new(new(2026, 3, 3, 12, 0, 0));

    /// <summary>Where copies of the progress go. It outlives restarts.</summary>
    public SavedGamesInMemory SavedGames { get; } = new();

    /// <summary>Called after every frame.</summary>
    public Action? Stepped { get; set; }

    /// <summary>The name of the scene that is played.</summary>
    public string Here => Scenes.Active.Name;

    public void Wait(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Frame) Step();
    }

    /// <summary>Waits for something, and fails when it doesn't come.</summary>
    public void Until(Func<bool> hasCome, float seconds = 30, [CallerArgumentExpression(nameof(hasCome))] string what = "")
    {
        for (float passed = 0; !hasCome(); passed += Frame)
        {
            Assert.True(passed < seconds, $"In {Here}, after {seconds} s, still not: {what}\n{string.Join('\n', errors.Take(3))}");
            Step();
        }
    }

    public void Step()
    {
        Date.Pass(Frame);
        World.Advance(Frame);
        Stepped?.Invoke();
    }

    /// <summary>Quits the ordinary way and starts again, where he was or in the given scene.</summary>
    public void Restart(string? scene = null)
    {
        scene ??= Here;
        World.Quit();
        Session.BeforeRestart?.Invoke();
        Reopen(scene);
    }

    /// <summary>The power fails: only what had reached the disk is there at the next start.</summary>
    public void Crash(string? scene = null)
    {
        Assert.True(folder != null, "Only a game on disk can lose what it hasn't written.");
        Reopen(scene ?? Here);
    }

    /// <summary>The game ends suddenly, and at the next start its file holds rubbish.</summary>
    public void SpoilProgress()
    {
        Preferences.Close();
        File.WriteAllText(Path.Combine(folder!, "progress.db"), new string('?', 5000));
        Crash();
    }

    /// <summary>Leaves the progress as it is now in a folder that the game can be started with.</summary>
    public void CopyProgress(string to)
    {
        PlayerPrefsExtend.Save();
        Preferences.Close();
        File.Copy(Path.Combine(folder!, "progress.db"), Path.Combine(Directory.CreateDirectory(to).FullName, "progress.db"), overwrite: true);
        Preferences.Open(folder!);
    }

    /// <summary>Goes on at home with a progress that <see cref="CopyProgress"/> has left so long after a new game began.</summary>
    public void LoadProgress(string from, TimeSpan played)
    {
        Preferences.Close();
        foreach (string file in Directory.GetFiles(folder!)) File.Delete(file);
        File.Copy(Path.Combine(from, "progress.db"), Path.Combine(folder!, "progress.db"));
        Date.Pass((float)played.TotalSeconds);
        Reopen("Home");
    }

    /// <summary>An error with these words has been logged, and rightly so.</summary>
    public void ExpectError(string words) => Assert.True(errors.RemoveAll(error => error.Contains(words)) > 0, $"No error says: {words}");

    public void Dispose()
    {
        Log.Logged -= Hear;
        Log.MinimumLevel = least;
        Preferences.Close();
        if (folder != null) Directory.Delete(folder, recursive: true);
        Assert.True(errors.Count == 0, $"{errors.Count} errors in the log:\n{string.Join('\n', errors.Distinct().Take(5))}");
    }

    private void Reopen(string scene)
    {
        if (folder != null) Preferences.Open(folder);
        seed++;
        Begin(scene, null);
    }

    private void Begin(string scene, Action? prepare)
    {
        World.Begin(seed);
        PlatformServices.SavedGames = SavedGames;
        GameContent.Register();
        if (!hasStory) QuestBook.Close();
        LiveOpsConfig.Source.Value = null; // no calendar pops up and no task pays, unless the test furnishes them
        furnish?.Invoke();
        prepare?.Invoke();
        GameContent.Begin(scene);
        if (Atlas.Knows(scene)) Arrive(scene);
        else Wait(3 * Frame);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) errors.Add(text);
    }
}
