using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.FirstHour;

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
        TypeScene.afterMoving => true,
        TypeScene.afterPastTime => place is StaticMapLocationConfiguration timed
            && TrustedClock.Now > searched.GetValueOrDefault(place.sceneToLoad).AddSeconds(timed.updateDelay),
        _ => false,
    });

    private int Owned(ItemName item) => game.Here == "Home" ? (int)HomeStock.Count((uint)item) : Count(item) + leftAtHome.GetValueOrDefault(item);

    private void RememberStock() => leftAtHome = HomeStock.InBoxes.GroupBy(item => (ItemName)item.ID)
        .ToDictionary(like => like.Key, like => (int)like.Sum(item => item.currentStackSize));

    /// <summary>One trip for the experience, to where he also finds the most of what he wishes for.</summary>
    public void Train() => Forage(Expense.Level, BestPlaceFor(wishes, preferHard: true));

    private Bill NewBill()
    {
        SceneName[] places = [.. FreshPlaces.Select(place => place.sceneToLoad)];
        Dictionary<ItemName, int> stock = [];
        Dictionary<ItemName, Job[]> ways = [];
        return new(item => stock.TryGetValue(item, out int count) ? count : stock[item] = Owned(item),
            item => 1 / Math.Clamp(places.Max(place => almanac.Yield(place, item)), 1 / Unobtainable, MostOfOneKind),
            item => ways.TryGetValue(item, out var jobs) ? jobs : ways[item] = [.. WaysToMake(item)]);
    }

    private static IEnumerable<Job> WaysToMake(ItemName item)
    {
        foreach (var recipe in ItemSources.Blueprints(item, State.LVL).Distinct().Where(recipe => recipe.playerLearnedBlueprint))
        {
            var offer = CraftingWindowStandard.BookOffer(recipe).Action;
            if (DeskFor(recipe) is { } desk) yield return new(recipe, desk);
            else if (IsInBook(recipe) && (offer == CraftAction.Craft || offer == CraftAction.Learn && recipe.accessPoints <= State.points))
                yield return new(recipe, null);
            else if (BenchFor(recipe) is { } bench && recipe.requiredItems.All(part => part.item != recipe.resultItem))
                yield return new(recipe, bench);
        }
    }

    private static Bench? DeskFor(CraftingBlueprint recipe)
    {
        var result = recipe.resultItem!;
        bool IsOf(BlueprintCategory category) => ItemManager.database.Crafting(category)!.blueprints.Contains(recipe);
        string? kind = IsOf(BlueprintCategory.Clothes) ? "Armors"
            : !IsOf(BlueprintCategory.Weapons) ? null : result.weaponType == WeaponType.Melee ? "WeaponsMelee" : "WeaponsShooting";
        return kind != null && result.rarity!.ID is >= 2 and <= 5
            ? Benches.Of(Enum.Parse<ItemName>($"Furniture_{kind}DeskTier{result.rarity.ID}")) : null;
    }

    /// <summary>One step towards having these in the bag: a trip, the work at home, or taking them out of his boxes.</summary>
    private void Procure(ItemSet[] sets)
    {
        if (!Fulfil(() => NewBill().With(sets)) || !TravelTo("Home")) return;
        foreach (var set in sets) Withdraw(set);
    }

    /// <summary>Makes one, for a step that asks for the making.</summary>
    private void Produce(ItemName item)
    {
        needed.Add(item);
        for (int outings = 0; outings < Outings; outings++)
            if (WaysToMake(item).FirstOrDefault() is not { } job) Train();
            else if (Fulfil(() => NewBill().With(job))) return;
    }

    /// <returns>Whether all is made. Otherwise he has made one trip for what is missing.</returns>
    private bool Fulfil(Func<Bill> reckon)
    {
        var bill = reckon();
        if (bill.Missing.Count == 0) return bill.Jobs.Count == 0 || TravelTo("Home") && Carry(bill);
        Diary.Note($"lacks {string.Join(", ", bill.Missing.Select(lack => $"{lack.Value} {lack.Key}"))}: {bill.Trips:0.0} trips");
        if (bill.Trips > TripsForGear && PlayQuestFor(bill)) return false;
        Assert.True(bill.Trips < Unobtainable / 10, $"without a fair source of {string.Join(", ", bill.Missing.Keys)}");
        errands = Totals(bill);
        if (game.Here == "Home") GatherErrands();
        if (game.Here == "Home" && reckon().Missing.Count > 0) Prepare();
        if (reckon().Missing.Count > 0) Forage(Expense.Materials, BestPlaceFor(errands));
        errands = [];
        return false;
    }

    /// <summary>For what is rare, a quest may begin at home that yields it.</summary>
    private bool PlayQuestFor(Bill bill)
    {
        if (TravelTo("Home")) Rest(8);
        if (QuestBook.Stories.FirstOrDefault(story => story.Running?.State == QuestState.Active && !story.Definition.Labels.Contains("Main")
                && QuestSupplier.Yields(story).Any(bill.Taken.ContainsKey)) is not { } helpful)
                    return false;
        needed.UnionWith(bill.Taken.Keys);
        ItemName[] kept = [.. needed];
        using (Ledger!.Trip(Expense.Materials)) Play(helpful);
        needed.UnionWith(kept);
        return true;
    }

    private void GatherErrands()
    {
        dealtWith.Clear();
        while (!Hero.IsDead && LocationSettings.Instance!.Interactables
            .Where(thing => IsErrand(thing) && !dealtWith.Contains(thing) && IsWorthIt(thing))
                   .OrderBy(Away).FirstOrDefault(thing => IsOpenTo(thing.Position)) is { } source)
            if (IsHunted) Brawl();
            else Use(source);
    }

    private static Dictionary<ItemName, int> Totals(Bill bill) =>
        bill.Taken.ToDictionary(part => part.Key, part => part.Value + bill.Missing.GetValueOrDefault(part.Key));

    /// <summary>Where one visit brings the largest share of what is short. He doesn't go to the same place twice if another is as good.</summary>
    private BaseMapLocationConfiguration BestPlaceFor(Dictionary<ItemName, int> list, bool preferHard = false)
    {
        var lacks = list.Select(want => (item: want.Key, amount: want.Value - Owned(want.Key))).Where(lack => lack.amount > 0).ToArray();
        bool isFit = IsArmed && Provisions("Health") >= 60;
        return FreshPlaces.MaxBy(place =>
        {
            float share = lacks.Sum(lack => Math.Min(lack.amount, almanac.Yield(place.sceneToLoad, lack.item))
                / Math.Clamp(FreshPlaces.Max(other => almanac.Yield(other.sceneToLoad, lack.item)), 0.01f, Math.Max(1, lack.amount)));
            float hoursAgo = (float)Math.Min(1, (TrustedClock.Now - searched.GetValueOrDefault(place.sceneToLoad)).TotalHours);
            return (share + hoursAgo * (preferHard ? 2 : 0.1f) + 0.01f) * (isFit || place.difficulty == DifficultyLevels.D1 ? 1 : 0.1f);
        })!;
    }

    /// <summary>Out, through the place and home again.</summary>
    private void Forage(Expense expense, BaseMapLocationConfiguration place, float minutes = 7)
    {
        using (Ledger!.Trip(expense))
        {
            string scene = GameManager.Scenes[place.sceneToLoad];
            if (game.Here == scene && searched.GetValueOrDefault(place.sceneToLoad) > TrustedClock.Now.AddMinutes(-1)) TravelTo("Home");
            Diary.Note($"goes to {place.name} for {expense}");
            if (TravelTo(scene)) Work(minutes);
            if (game.Here == scene) GatherErrands();
            searched[place.sceneToLoad] = TrustedClock.Now;
            TravelTo("Home");
        }
        if (game.Here == "Home") Unpack();
    }

    /// <summary>Whether he bends down, or swings a tool, for that.</summary>
    private bool IsSought(InteractionObject thing) => Almanac.Gives(thing).ToArray() is not { Length: > 0 } gifts || gifts.Any(gift =>
        Shortage(errands, gift) > 0 || thing.CheckInventory() && game.Here != "Home"
        && (Shortage(wishes, gift) > 0 || needs.Any(need => Helps(ItemManager.database[gift], need) && Provisions(need) < 120)));

    private bool IsErrand(Component thing) =>
        thing is InteractionObject source && Almanac.Gives(source).Any(gift => Shortage(errands, gift) > 0);

    private int Shortage(Dictionary<ItemName, int> list, ItemName item) => list.TryGetValue(item, out int wanted) ? wanted - Owned(item) : 0;

    /// <summary>A fight that he expects to come out of with some health to spare.</summary>
    private static bool CanBeat(EnemyCharacterController enemy) =>
        enemy.StartHealth / MathF.Max(7, Punch(Weapon)) * enemy.HitDamage / 1.8f < (State.HP + MathF.Min(80, Provisions("Health"))) * 0.45f;
}
