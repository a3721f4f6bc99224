using System.Text.RegularExpressions;

namespace Tavrel.Content.Check;

/// <summary>
/// One thing that must hold in all content. Every class made from this is found by itself and runs with the tests;
/// its name says what must hold: <c>EverySceneLoads</c>.
/// </summary>
public abstract partial class Rule
{
    public static IReadOnlyList<Rule> All { get; } =
        [.. typeof(Rule).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Rule)) && !type.IsAbstract)
            .OrderBy(type => type.Name).Select(type => (Rule)Activator.CreateInstance(type)!)];

    /// <summary>Runs in a fresh world that knows all content.</summary>
    public abstract IEnumerable<Fault> Check();

    /// <summary>The name in words: "Every scene loads".</summary>
    public override string ToString() => Hump().Replace(GetType().Name, hump => $" {char.ToLowerInvariant(hump.Value[0])}");

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex Hump();
}
