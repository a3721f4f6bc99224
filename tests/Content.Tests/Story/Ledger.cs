using System.Text.Json;

namespace Tavrel.Content.Tests.Story;

/// <summary>What time goes on when it doesn't go on a quest's own steps.</summary>
internal enum Expense { Level, Materials, Upkeep, Benches }

/// <summary>The figures of the long run, quest by quest. They are kept beside the progress, so that a run can go on from there.</summary>
internal sealed class Ledger
{
    private const string FileName = "ledger.json";

    /// <summary>One quest, with all that he did since the one before.</summary>
    public sealed class Entry
    {
        public string Quest { get; set; } = "";
        public string Chapter { get; set; } = "";
        public double Began { get; set; }
        public double Ended { get; set; }
        public int Level { get; set; }
        public int Deaths { get; set; }
        public int LowestEnergy { get; set; } = int.MaxValue;
        public Dictionary<Expense, double> Minutes { get; set; } = [];
        public Dictionary<Expense, int> Trips { get; set; } = [];
    }

    public List<Entry> Entries { get; set; } = [];
    public Entry Open { get; set; } = new();

    /// <summary>The minute at which he reached each level.</summary>
    public Dictionary<int, double> Levels { get; set; } = [];

    /// <summary>Minutes since the new game.</summary>
    public double Now { get; set; }

    private Expense? spending;

    public static Ledger Read(string folder) => JsonSerializer.Deserialize<Ledger>(File.ReadAllText(Path.Combine(folder, FileName)))!;

    public void Write(string folder) => File.WriteAllText(Path.Combine(folder, FileName), JsonSerializer.Serialize(this));

    public void Pass(double minutes)
    {
        Now += minutes;
        if (spending is { } expense) Open.Minutes[expense] = Open.Minutes.GetValueOrDefault(expense) + minutes;
        if (GameManager.Instance is not { } state) return;
        Levels.TryAdd(state.LVL, Now);
        Open.LowestEnergy = Math.Min(Open.LowestEnergy, state.EnergyInt);
    }

    /// <summary>Time counts as that until the result is disposed of.</summary>
    public IDisposable Spend(Expense expense)
    {
        var scope = new Scope(this, spending);
        spending = expense;
        return scope;
    }

    public IDisposable Trip(Expense expense)
    {
        Open.Trips[expense] = Open.Trips.GetValueOrDefault(expense) + 1;
        return Spend(expense);
    }

    public Entry Close(QuestStory story)
    {
        Open.Quest = story.Id;
        Open.Chapter = story.Chapter.Length > 0 ? story.Chapter : Entries.LastOrDefault()?.Chapter ?? "first days";
        Open.Ended = Now;
        Open.Level = GameManager.Instance!.LVL;
        Entries.Add(Open);
        Open = new() { Began = Now };
        return Entries[^1];
    }

    /// <summary>The figures of these together.</summary>
    public static string Tell(params IReadOnlyList<Entry> entries)
    {
        var expenses = from expense in Enum.GetValues<Expense>()
            let minutes = entries.Sum(entry => entry.Minutes.GetValueOrDefault(expense))
            let trips = entries.Sum(entry => entry.Trips.GetValueOrDefault(expense))
            where minutes >= 0.5
            select $", {expense.ToString().ToLowerInvariant()} {minutes:0} min" + (trips > 0 ? $" in {trips} trips" : "");
        return $"{entries.Sum(entry => entry.Ended - entry.Began),3:0} min, until hour {entries[^1].Ended / 60:0.0}, level {entries[^1].Level}, "
            + $"{entries.Sum(entry => entry.Deaths)} deaths, lowest energy {entries.Min(entry => entry.LowestEnergy)}{string.Concat(expenses)}";
    }

    private sealed class Scope(Ledger ledger, Expense? outer) : IDisposable
    {
        public void Dispose() => ledger.spending = outer;
    }
}
