using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Playing;

/// <summary>Handed nothing, he works out what a thing takes, goes where that is found, and makes the rest.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Trips for an item that no place yields.</summary>
    private const float Unobtainable = 1000;

    /// <summary>His bag and his time are limited, however much a place holds.</summary>
    private const float MostOfOneKind = 40;

    private readonly Almanac almanac = new();
    private readonly Dictionary<SceneName, DateTime> searched = [];

    /// <summary>What he is out for, and what he takes along for his next gear: each up to that many in all.</summary>
    private Dictionary<ItemName, int> errands = [], wishes = [];

    private Dictionary<ItemName, int> leftAtHome = [];

    /// <summary>With one, he plans ahead, and writes into it what his time goes on.</summary>
    public Ledger? Ledger { get; init; }

    private bool PlansAhead => Ledger != null;

    /// <summary>Of the open places, those that have begun anew since he last searched them.</summary>
    private IEnumerable<BaseMapLocationConfiguration> FreshPlaces => OpenPlaces.Where(place => Atlas.Of(place.sceneToLoad).Renewal switch
    {
        TypeScene.afterMoving => place is not StaticMapLocationConfiguration { IsHeld: true },
        TypeScene.afterPastTime => place is StaticMapLocationConfiguration timed
            && TrustedClock.Now > searched.GetValueOrDefault(place.sceneToLoad).AddSeconds(timed.updateDelay),
        _ => false,
    });

    /// <summary>What running quests will have him make: he has looked these up in the book, and brings all for them in one trip.</summary>
    private static IEnumerable<ItemSet> ToBeMade => from story in QuestBook.Stories
        where story.Running?.State == QuestState.Active && story.Level <= State.LVL
        from node in story.Running!.Nodes
        where node.State != QuestNodeState.True && node.Objective is Objective
        from set in node.Objective is Objective.Craft craft ? [craft.Item]
            : ((Objective)node.Objective!).Needs.Where(static set => $"{set.item}".StartsWith("Furniture_") && WaysToMake(set.item).Any())
        select set;

    /// <summary>With what his benches are at work on.</summary>
    private int Owned(ItemName item) => loads.Values.Where(load => load.Makes.item == item).Sum(load => load.Makes.amount)
        + (game.Here == "Home" ? (int)HomeStock.Count((uint)item) : Count(item) + leftAtHome.GetValueOrDefault(item));

    private void RememberStock() => leftAtHome = HomeStock.InBoxes.GroupBy(item => (ItemName)item.ID)
        .ToDictionary(like => like.Key, like => (int)like.Sum(item => item.currentStackSize));

    /// <summary>One trip for the experience, to where he also finds the most of what he wishes for.</summary>
    public void Train() => Forage(Expense.Level, BestPlaceFor(wishes, preferHard: true));

    /// <summary>Whether a step of it may cost a trip for materials. Then he makes none for his gear before it.</summary>
    public bool MayLackFor(QuestStory story)
    {
        var objectives = story.Definition.Nodes.Select(node => node.Objective).OfType<Objective>().ToArray();
        return objectives.Any(objective => objective is Objective.Craft or Objective.Build or PlanObjective)
            || NewBill().With(objectives.SelectMany(objective => objective.Needs).Where(set => !QuestSupplier.Yields(story).Contains(set.item)))
                .Missing.Count > 0;
    }

    /// <summary>After a stumble: hands off the keys, windows closed, and out of the loading screen.</summary>
    public void GatherHimself()
    {
        if (held != Key.None) Controls.Release(held);
        held = Key.None;
        errands = [];
        avoidsFights = false;
        game.Halt();
        game.Wait(2);
        game.Until(() => LocationLoader.Instance is { IsWorked: false, IsShown: false });
        game.Arrive(game.Here);
        if (game.Here == Map) game.Until(() => !game.Map.Journey.IsWorking, 3600);
        else
        {
            CloseBook();
            CloseBag();
        }
    }

    private Bill NewBill()
    {
        Dictionary<ItemName, int> stock = [];
        Dictionary<ItemName, float> trips = [];
        Dictionary<ItemName, Job[]> ways = [];
        return new(item => stock.TryGetValue(item, out int count) ? count : stock[item] = Owned(item),
            item => trips.TryGetValue(item, out float share) ? share : trips[item] = TripsFor(item),
            item => ways.TryGetValue(item, out var jobs) ? jobs : ways[item] = [.. WaysToMake(item)]);
    }

    private float TripsFor(ItemName item) =>
        1 / Math.Clamp(FreshPlaces.Max(place => almanac.Yield(place.sceneToLoad, item)), 1 / Unobtainable, MostOfOneKind);

    private static string Tell(Dictionary<ItemName, int> list) =>
        string.Join(", ", list.Select(lack => $"{lack.Value} {ItemManager.database[lack.Key].nameLocalize}"));

    private static IEnumerable<Job> WaysToMake(ItemName item)
    {
        foreach (var recipe in ItemSources.Blueprints(item, State.LVL).Distinct().Where(recipe => recipe.playerLearnedBlueprint))
        {
            var offer = CraftingWindowStandard.BookOffer(recipe).Action;
            if (DeskFor(recipe) is { } desk) yield return new(recipe, desk);
            else if (IsInBook(recipe) && (offer == CraftAction.Craft || offer == CraftAction.Learn && recipe.accessPoints <= State.points))
                yield return new(recipe, null);
            else if (BenchFor(recipe) is { } bench && !needPlanks.Contains(bench.Item)
                && recipe.requiredItems.All(part => part.item != recipe.resultItem))
                yield return new(recipe, bench);
        }
    }

    private static Bench? DeskFor(CraftingBlueprint recipe)
    {
        var result = recipe.resultItem!;
        bool IsOf(BlueprintCategory category) => ItemManager.database.Crafting(category)!.blueprints.Contains(recipe);
        string? kind = null;
        if (IsOf(BlueprintCategory.Clothes)) kind = "Armors";
        else if (IsOf(BlueprintCategory.Weapons)) kind = result.weaponType == WeaponType.Melee ? "WeaponsMelee" : "WeaponsShooting";
        return kind != null && result.rarity!.ID is >= 2 and <= 5
            ? Benches.Of(Enum.Parse<ItemName>($"Furniture_{kind}DeskTier{result.rarity.ID}")) : null;
    }

    /// <summary>One step towards having these in the bag: a trip, the work at home, or taking them out of his boxes.</summary>
    private void Procure(ItemSet[] sets)
    {
        if (StoreSaver.Current.mails.Any(mail => sets.Any(set => (int)set.item == mail.idItem)) && TravelTo("Home")) FetchMail();
        if (!Fulfil(() => NewBill().With(sets)) || !TravelTo("Home")) return;
        foreach (var set in sets) Withdraw(set);
    }

    /// <summary>Makes that many, for a step that asks for the making.</summary>
    private void Produce(ItemName item, int runs = 1)
    {
        needed.Add(item);
        for (int outings = 0; outings < Outings; outings++)
            if (WaysToMake(item).FirstOrDefault() is not { } job) Train();
            else if (Fulfil(() => NewBill().With(job with { Runs = runs }))) return;
    }

    /// <returns>Whether all is made. Otherwise he has made one trip for what is missing.</returns>
    private bool Fulfil(Func<Bill> reckon)
    {
        var bill = reckon();
        if (bill.Missing.Count == 0) return bill.Jobs.Count == 0 && !LoadsOf(bill).Any() || TravelTo("Home") && Carry(bill);
        Diary.Note($"lacks {Tell(bill.Missing)}: {bill.Trips:0.0} trips");
        if (bill.Trips > 3 && PlayQuestFor(bill)) return false;
        Assert.True(bill.Trips < Unobtainable / 10, $"without a fair source of {string.Join(", ", bill.Missing.Keys)}");
        errands = Totals(bill);
        if (game.Here == "Home") GatherErrands();
        if (game.Here == "Home" && reckon().Missing.Count > 0) Prepare();
        errands = Totals(reckon());
        foreach (var (item, amount) in Totals(NewBill().With(ToBeMade))) errands[item] = Math.Max(amount, errands.GetValueOrDefault(item));
        if (reckon().Missing.Count > 0) Forage(Expense.Materials, BestPlaceFor(errands));
        errands = [];
        return false;
    }

    /// <summary>For what is rare, a quest may begin when he comes home that yields it.</summary>
    private bool PlayQuestFor(Bill bill)
    {
        if (TravelTo(Map) && TravelTo("Home")) Rest(8);
        if (QuestBook.Stories.FirstOrDefault(story => story.Running?.State == QuestState.Active && !played.Contains(story) && !story.Definition.Labels.Contains("Main")
                && QuestSupplier.Yields(story).Any(bill.Taken.ContainsKey)) is not { } helpful)
                    return false;
        needed.UnionWith(bill.Taken.Keys);
        ItemName[] kept = [.. needed];
        using (Ledger!.Trip(Expense.Materials)) Play(helpful);
        needed.UnionWith(kept);
        return true;
    }

    private static Dictionary<ItemName, int> Totals(Bill bill) =>
        bill.Taken.ToDictionary(part => part.Key, part => part.Value + bill.Missing.GetValueOrDefault(part.Key));

    private int Shortage(Dictionary<ItemName, int> list, ItemName item) => list.TryGetValue(item, out int wanted) ? wanted - Owned(item) : 0;

    /// <summary>A fight that he expects to come out of with some health to spare.</summary>
    private static bool CanBeat(EnemyCharacterController enemy) =>
        enemy.StartHealth / MathF.Max(7, Punch(Weapon)) * enemy.HitDamage / 1.8f < (State.HP + MathF.Min(80, Provisions("Health"))) * 0.45f;
}
