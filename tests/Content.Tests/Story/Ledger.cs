using System.Text.Json;

namespace Tavrel.Content.Tests.Story;

/// <summary>What time goes on when it doesn't go on a quest's own steps.</summary>
internal enum Expense
{
    /// <summary>Trips for the level that the next quest asks for.</summary>
    Level,

    /// <summary>Trips for what a step asks for.</summary>
    Materials,

    /// <summary>Trips of his own choice, for the makings of benches, gear and dressings.</summary>
    Gear,

    /// <summary>Trips for his things after a death, and for herbs when he is unfit to fight.</summary>
    Recovery,

    /// <summary>Going through a place to which a quest has brought him.</summary>
    Searching,

    /// <summary>Stowing, making and building.</summary>
    Home,

    /// <summary>Idle at a bench, or until Jill's boat is back.</summary>
    Waiting,

    /// <summary>Idle on the map, for want of energy and fuel.</summary>
    Walking,

    /// <summary>In texts and windows. This one lies within the others and the steps.</summary>
    Reading,
}

/// <summary>The figures of the long run, quest by quest. They are kept beside the progress, so that a run can go on from there.</summary>
internal sealed class Ledger
{
    private const string FileName = "ledger.json";
    private const double FullEnergy = 100, EnergyAMinute = 60 / EnergyGeneratorBehaviour.timeOneEnergy;

    /// <summary>One quest, with all that he did since the one before.</summary>
    public sealed class Entry
    {
        public string Quest { get; set; } = "";
        public string Chapter { get; set; } = "";
        public double Began { get; set; }
        public double Ended { get; set; }
        public int Level { get; set; }
        public int Deaths { get; set; }

        /// <summary>How often the script has lost its way, and had to begin a quest's step again.</summary>
        public int Stumbles { get; set; }

        public int LowestEnergy { get; set; } = int.MaxValue;
        public int FuelDriven { get; set; }

        /// <summary>Minutes that he would have walked without the quad bike.</summary>
        public double WalkingSaved { get; set; }

        public Dictionary<Expense, double> Minutes { get; set; } = [];
        public Dictionary<Expense, int> Trips { get; set; } = [];

        public int ExtraTrips => Trips.Where(trips => trips.Key is Expense.Level or Expense.Materials or Expense.Gear).Sum(trips => trips.Value);
    }

    public List<Entry> Entries { get; set; } = [];
    public Entry Open { get; set; } = new();

    /// <summary>The minute at which he reached each level.</summary>
    public Dictionary<int, double> Levels { get; set; } = [];

    /// <summary>Minutes since the new game.</summary>
    public double Now { get; set; }

    /// <summary>The energy of a twin who makes the same journeys without a quad bike.</summary>
    public double EnergyOnFoot { get; set; } = FullEnergy;

    /// <summary>The minute at which the twin first had too little for a run.</summary>
    public double? OutOfEnergy { get; set; }

    /// <summary>Gold is what the store sells, so a purchase shows as gold that has left his purse.</summary>
    public float GoldSpent { get; set; }

    private Expense? spending;
    private float gold;

    public static Ledger Read(string folder) => JsonSerializer.Deserialize<Ledger>(File.ReadAllText(Path.Combine(folder, FileName)))!;

    public void Write(string folder) => File.WriteAllText(Path.Combine(folder, FileName), JsonSerializer.Serialize(this));

    public void Pass(double minutes)
    {
        Now += minutes;
        Rest(minutes);
        if (spending is { } expense) Add(expense, minutes);
        if (GameManager.Instance is not { } state) return;
        Levels.TryAdd(state.LVL, Now);
        Open.LowestEnergy = Math.Min(Open.LowestEnergy, state.EnergyInt);
        GoldSpent += MathF.Max(0, gold - state.gold);
        gold = state.gold;
    }

    public void Add(Expense expense, double minutes) => Open.Minutes[expense] = Open.Minutes.GetValueOrDefault(expense) + minutes;

    /// <param name="way">"Walk", "Run" or "Drive".</param>
    public void Journey(string way, int energy, int fuel, double walkMinutes)
    {
        if (way == "Drive") Open.FuelDriven += fuel;
        if (way == "Walk") Add(Expense.Walking, walkMinutes);
        if (way != "Walk" && EnergyOnFoot >= energy)
        {
            EnergyOnFoot -= energy;
            return;
        }
        OutOfEnergy ??= Now;
        if (way == "Walk") return;
        Open.WalkingSaved += walkMinutes;
        Rest(walkMinutes);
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

    public Entry Close(QuestStory story, bool isOfStory)
    {
        Open.Quest = story.Id;
        Open.Chapter = story.Chapter.Length > 0 && isOfStory ? story.Chapter : Entries.LastOrDefault()?.Chapter ?? "first days";
        Open.Ended = Now;
        Open.Level = GameManager.Instance!.LVL;
        Entries.Add(Open);
        Open = new() { Began = Now };

        // It is the story that waits for a level, whatever he plays meanwhile.
        if (!isOfStory && Entries[^1].Trips.Remove(Expense.Level, out int trips)) Open.Trips[Expense.Level] = trips;
        return Entries[^1];
    }

    /// <summary>The figures of these together.</summary>
    public static string Tell(params IReadOnlyList<Entry> entries)
    {
        var expenses = from expense in Enum.GetValues<Expense>()
            let minutes = entries.Sum(entry => entry.Minutes.GetValueOrDefault(expense))
            let trips = entries.Sum(entry => entry.Trips.GetValueOrDefault(expense))
            where minutes >= 0.5
            select $"{expense.ToString().ToLowerInvariant()} {minutes:0}" + (trips > 0 ? $" ({trips}x)" : "");
        int fuel = entries.Sum(entry => entry.FuelDriven);
        return $"{entries.Sum(entry => entry.Ended - entry.Began),3:0} min, until hour {entries[^1].Ended / 60:0.0}, level {entries[^1].Level}, "
            + $"{entries.Sum(entry => entry.Deaths)} deaths, lowest energy {entries.Min(entry => entry.LowestEnergy)}; "
            + $"minutes of {string.Join(", ", expenses)}"
            + (fuel > 0 ? $"; {fuel} fuel saved {entries.Sum(entry => entry.WalkingSaved):0} min of walking" : "");
    }

    private void Rest(double minutes) => EnergyOnFoot = Math.Min(FullEnergy, EnergyOnFoot + minutes * EnergyAMinute);

    private sealed class Scope(Ledger ledger, Expense? outer) : IDisposable
    {
        public void Dispose() => ledger.spending = outer;
    }
}
