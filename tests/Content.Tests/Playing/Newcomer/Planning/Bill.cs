namespace Tavrel.Content.Tests.Playing;

/// <summary>A recipe and how often it is made. Without a recipe: putting up the bench.</summary>
/// <param name="Bench">None for the book.</param>
internal sealed record Job(CraftingBlueprint? Recipe, Bench? Bench, int Runs = 1);

/// <summary>The cheapest way from what the hero owns to what he wants: what he has to find, and what he has to make, in order.</summary>
/// <param name="tripsFor">How many trips it takes to find one.</param>
/// <param name="recipes">The ways to make one that are open to him.</param>
internal sealed class Bill(Func<ItemName, int> owned, Func<ItemName, float> tripsFor, Func<ItemName, IEnumerable<Job>> recipes)
{
    private const float SecondsOfATrip = 420;

    /// <summary>A bench serves again and again, so only this share of its cost counts against one use.</summary>
    private const float BenchShare = 0.15f;

    /// <summary>What is set aside out of his stock; less than none where a recipe leaves some over.</summary>
    public Dictionary<ItemName, int> Taken { get; private set; } = [];

    public Dictionary<ItemName, int> Missing { get; private set; } = [];
    public List<Job> Jobs { get; private set; } = [];

    /// <summary>The cost of it all.</summary>
    public float Trips { get; private set; }

    /// <summary>The desk of the tier below, from which this one is upgraded.</summary>
    public static Bench? Below(Bench bench) => Array.Find(Benches.All, other => other.IsDesk
        && UpgradeDialog.NextLevel((int)other.Item)?.resultItem?.ID == (uint)bench.Item);

    /// <summary>With that of the floor that it needs.</summary>
    public static IEnumerable<ItemAmountRow> UpgradeCost(Bench bench) =>
        UpgradeDialog.NextLevel((int)Below(bench)!.Item)!.requiredItems.Concat(Newcomer.FloorsFor(bench).SelectMany(floor => floor.Cost));

    public static bool Stands(Bench bench) => QuestBuildings.CountByResult(bench.Item) > 0;

    public Bill With(params IEnumerable<ItemSet> sets)
    {
        foreach (var set in sets) Add(set, 1, []);
        return this;
    }

    /// <summary>Made, even if he owns one or could find one.</summary>
    public Bill With(Job job)
    {
        Add(job, 1, []);
        return this;
    }

    public Bill With(Bench bench)
    {
        Add(bench, 1, []);
        return this;
    }

    private void Add(ItemSet set, float share, ItemName[] wholes)
    {
        int taken = Math.Clamp(owned(set.item) - Taken.GetValueOrDefault(set.item), 0, set.amount), rest = set.amount - taken;
        Taken[set.item] = Taken.GetValueOrDefault(set.item) + taken;
        if (rest == 0) return;

        var best = Copy();
        best.Missing[set.item] = Missing.GetValueOrDefault(set.item) + rest;
        best.Trips += rest * tripsFor(set.item) * share;
        foreach (var job in wholes.Contains(set.item) ? [] : recipes(set.item))
        {
            int each = (int)job.Recipe!.resultItems[0].amount, runs = (rest + each - 1) / each;
            var other = Copy();
            other.Add(job with { Runs = runs }, share, [.. wholes, set.item]);
            other.Taken[set.item] -= runs * each - rest;
            if (other.Trips < best.Trips) best = other;
        }
        Taken = best.Taken;
        Missing = best.Missing;
        Jobs = best.Jobs;
        Trips = best.Trips;
    }

    private void Add(Job job, float share, ItemName[] wholes)
    {
        if (job.Bench != null) Add(job.Bench, share * BenchShare, wholes);
        foreach (var part in ItemSources.PartsOf(job.Recipe!)) Add(part with { amount = part.amount * job.Runs }, share, wholes);
        Jobs.Add(job);
        Trips += share * job.Runs * job.Recipe!.craftingTimeDuration / SecondsOfATrip;
    }

    private void Add(Bench bench, float share, ItemName[] wholes)
    {
        if (Stands(bench) || Jobs.Contains(new(null, bench))) return;
        if (Below(bench) is { } lower)
        {
            Add(lower, share, wholes);
            foreach (var part in UpgradeCost(bench)) Add(new ItemSet((ItemName)part.item.ID, (int)part.amount), share, wholes);
        }
        else
        {
            Add(new ItemSet(bench.Item), share, wholes);
            Add(new ItemSet(ItemName.Resources_Wood, 2), share, wholes); // for a floor to stand it on
        }
        Jobs.Add(new(null, bench));
    }

    public Bill Copy() => new(owned, tripsFor, recipes) { Taken = new(Taken), Missing = new(Missing), Jobs = [.. Jobs], Trips = Trips };
}
