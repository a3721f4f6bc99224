namespace Tavrel.Content.Tests.Playing;

/// <summary>What has happened to a <see cref="Newcomer"/>: line by line, and counted.</summary>
internal sealed class Diary
{
    private readonly List<string> lines = [];
    private readonly SortedDictionary<string, int> counts = [];

    /// <summary>The minutes of play, for a run that outlasts a restart.</summary>
    public Func<float>? Clock { get; set; }

    public float Minutes => Clock?.Invoke() ?? (float)GameTime.Now / 60;

    /// <summary>Whatever he set about and the game wouldn't let him finish.</summary>
    public List<string> Snags { get; } = [];

    public int this[string what] => counts.GetValueOrDefault(what);

    public void Count(string what, int times = 1) => counts[what] = this[what] + times;

    public void Note(string line) => lines.Add($"{Minutes,5:0.0}  {line}");

    public void Snag(string line)
    {
        Snags.Add(line);
        Note("SNAG " + line);
    }

    public override string ToString() => string.Join('\n', [.. lines, string.Join(", ", counts.Select(count => $"{count.Key} {count.Value}"))]);
}
