namespace Tavrel.Content.Enemies;

/// <summary>What all copies of one template share: its numbers from the tables, its model and its clips.</summary>
internal sealed class Species
{
    /// <summary>Metres a second.</summary>
    private const float BriskWalk = 3.6f;

    private static readonly Dictionary<string, TableRow> breeds = Read("bestiary.tsv", "name"), tiers = Read("tiers.tsv", "tier");

    private readonly TableRow numbers, factors;
    private readonly PerRun<int> next = new(() => 0);

    /// <param name="trade">Counts for walkers alone: a place names its own trade with every breed.</param>
    /// <param name="own">What somebody of that breed does in his own way.</param>
    public Species(Breed breed, Tier tier, Trade trade, Func<Nature, Nature>? own = null)
    {
        if (breed != Breed.Walker) trade = default;
        Breed = breed;
        Tier = tier;
        Name = Bestiary.NameOf(breed, trade);
        Key = Bestiary.Key(breed, tier, trade);
        Nature = Natures.Of(breed, trade, tier);
        if (own != null) Nature = own(Nature);
        numbers = breeds[Name];
        factors = tiers[$"{tier}"];
        Model = Seniority.Model(Nature, tier, Factor("size"));
        Machine = EnemyStates.Of(this);
    }

    public Breed Breed { get; }
    public Tier Tier { get; }
    public string Name { get; }
    public string Key { get; }
    public Nature Nature { get; }
    public CreatureModel Model { get; }
    public StateMachine Machine { get; }

    /// <summary>How many of them look different.</summary>
    public int Looks => Model.Looks;

    /// <summary>The tier of the hero who is a match for it. Its shown level follows from that, and warns him of the heavy ones.</summary>
    public Tier Match
    {
        get
        {
            if (this["heavy"] > 0) return Tier;
            return Tier == Tier.T1 ? Tier.T0 : Tier - 1;
        }
    }

    public bool IsUpright => Nature.Outfit != null && Breed != Breed.Crawler;

    /// <summary>For how many seconds a blow is raised.</summary>
    public float WindUp => this["windUp"] + (Bestiary.HasTiers(Breed) ? Factor("warning") : 0);

    /// <summary>Metres a second.</summary>
    public float Speed
    {
        get
        {
            float own = this["speed"];
            return IsUpright && Bestiary.HasTiers(Breed) ? own + MathF.Max(0, BriskWalk - own) * Factor("pace") : own;
        }
    }

    /// <summary>The share of its attacks that are two blows. Of those whom a newcomer meets only woodcutters and night guests do it: a tree and a door take more than one, too.</summary>
    public float StrikesTwice => Tier > Tier.T1 || Name is nameof(Trade.Woodcutter) or nameof(Breed.NightGuest) ? this["again"] / 100 : 0;

    public int Health => (int)this["health"];
    public int Armour => numbers.Whole("armour") + factors.Whole("armour");
    public List<Classification> Classes => [.. numbers["classes"].Split(',').Select(numbers.Known<Classification>).Where(kind => kind != default)];

    /// <summary>A number of the breed: one for all tiers, or one for each.</summary>
    public float this[string column] =>
        numbers[column].Split(' ') is { Length: > 1 } each ? float.Parse(each[(int)Tier - 1], CultureInfo.InvariantCulture) : numbers.Real(column);

    /// <summary>The usual one is the first.</summary>
    public CreatureModel Look(int which) => Model.Look(which);

    /// <summary>Whoever comes next looks different from the last.</summary>
    public CreatureModel NextLook() => Look(next.Value++);

    public float Factor(string column) => factors.Real(column);

    /// <summary>A number that grows with the tier.</summary>
    public int Grown(string column) => (int)MathF.Round(this[column] * Factor(column));

    private static Dictionary<string, TableRow> Read(string file, string key) =>
        Table.Read(Path.Combine(ContentFolder.Of("Enemies"), file)).ToDictionary(row => row[key]);
}
