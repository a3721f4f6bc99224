using System.Text.RegularExpressions;

namespace Tavrel.Content.Check;

/// <summary>
/// One thing that must hold in all content. Every class made from this is found by itself and runs with the tests;
/// its name says what must hold: <c>EverySceneLoads</c>.
/// </summary>
public abstract partial class Rule
{
    public static IReadOnlyList<Rule> All { get; } = [.. ContentTypes.Instances<Rule>()];

    /// <summary>Runs in a fresh world that knows all content.</summary>
    public abstract IEnumerable<Fault> Check();

    /// <summary>The name in words: "Every scene loads".</summary>
    public override string ToString() => Hump().Replace(GetType().Name, hump => $" {char.ToLowerInvariant(hump.Value[0])}");

    /// <summary>Begins a new game in that scene, and lets it run for a while.</summary>
    protected static void Enter(string scene, int frames = 8, int seed = 1, Action? prepare = null)
    {
        Preferences.OpenInMemory();
        World.Begin(seed);
        prepare?.Invoke();
        GameContent.Begin(scene);
        for (int frame = 0; frame < frames; frame++) World.Advance(1 / 30f);
    }

    /// <summary>What is logged as an error meanwhile.</summary>
    protected static List<string> Errors(Action work)
    {
        List<string> errors = [];
        var least = Log.MinimumLevel;
        Log.MinimumLevel = LogLevel.Error;
        Log.Logged += Hear;
        try
        {
            work();
        }
        finally
        {
            Log.Logged -= Hear;
            Log.MinimumLevel = least;
        }
        return errors;

        void Hear(LogLevel level, string text) => errors.Add(text);
    }

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Hump();
}
