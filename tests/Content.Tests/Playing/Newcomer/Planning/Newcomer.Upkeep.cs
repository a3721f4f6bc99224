using Tavrel.Content.Tests.Story;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Playing;

/// <summary>Between two outings he makes the gear of his level, dressings and meals, and spends his points.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Less than this share of a trip he picks up on the way.</summary>
    private const float LeastForATrip = 0.5f;

    /// <summary>What he keeps in stock whatever he plans.</summary>
    private static readonly ItemSet[] staples =
    [
        (Resources_Wood, 20), (Resources_Sandstone, 14), (Resources_SweetPotatoFiber, 20), (Resources_Bamboo, 10), (Resources_ScrapMetal, 15),
        (Resources_Cloth, 12), (Resources_Herbs, 12), (Resources_IronOre, 16), (Resources_Nails, 10),
    ];

    private bool isRecovering;

    /// <summary>Out for herbs or for his things, he starts no fight: that would cost the dressings that he has come for.</summary>
    private bool avoidsFights;

    private static IEnumerable<InventoryItemBase> Possessions => Carried.Concat(HomeStock.InBoxes);

    /// <summary>What he packs at home is enough to set out with, even if a dressing or two are gone by now.</summary>
    public bool IsFit => IsArmed && needs.All(need => Provisions(need) >= (need == "Health" ? PackedDressings * 0.75f : 15));

    /// <summary>Fit for another quest without going home.</summary>
    public bool IsFresh => IsFit && Carried.Where(IsWeapon).Sum(Blows) >= 100 && Bag.GetEmptySlotsCount() >= 2;

    /// <summary>Before a step in another place: if the last ones have cost him his weapons or his dressings, he goes home first.</summary>
    public void BeforeMovingOn()
    {
        if (game.Here is "Home" or Map || IsBound) return;
        if (IsArmed && Provisions("Health") >= 40) LookAround();
        else
        {
            Prepare();
            GetFit();
        }
    }

    /// <summary>Long enough for the next quest to begin.</summary>
    public void Rest(float seconds)
    {
        Linger(seconds, () => false);
        Settle();
    }

    /// <summary>At home, before he sets out: makes what he can of what he has, and notes what is short for the rest.</summary>
    public void Prepare()
    {
        if (!TravelTo("Home")) return;
        using var atHome = Ledger!.Spend(Expense.Home);
        Unpack();
        if (FetchMail()) Unpack();
        if (Stores.Sum(Room) < 8 && TryToMake(Furniture_Box, (Resources_Wood, 2))) PutUp(Furniture_Box);
        for (int rounds = 0; rounds < 4 && game.Here == "Home" && UnloadFinished() | Advance(Projects()); rounds++) Settle();
        if (!TravelTo("Home")) return;
        wishes = staples.ToDictionary(set => set.item, set => set.amount);
        foreach (var (item, amount) in Totals(Projects())) wishes[item] = Math.Max(amount, wishes.GetValueOrDefault(item));
        Unpack();
        LearnPerks();
        LookAtTheWreck();
        Settle();
        Diary.Note($"sets out: {Condition}; {List(Bag.Held.Append(InventoryManager.GetCurrentSkillbarItem()))}");
    }

    /// <summary>One trip for what his next gear lacks, if that is worth a trip.</summary>
    public void Outfit()
    {
        if (game.Here != "Home" || Projects() is not { Missing.Count: > 0 } bill || bill.Missing.Sum(Effort) < LeastForATrip) return;
        var results = bill.Jobs.Select(job => job.Recipe?.resultItem!.nameLocalize).OfType<string>().Distinct();
        Diary.Note($"lacks {Tell(bill.Missing)} for {string.Join(", ", results)}");
        errands = Totals(bill);
        Forage(Expense.Gear, BestPlaceFor(errands));
        errands = [];
        Prepare();

        float Effort(KeyValuePair<ItemName, int> lack) => lack.Value * TripsFor(lack.Key);
    }

    /// <summary>Trips to a safe place while he lacks weapons, dressings, food or drink.</summary>
    public void GetFit()
    {
        for (int trips = 0; trips < 3 && State.LVL > 3 && !IsFit; trips++)
        {
            if (!IsArmed) ArmAtHome();
            var before = errands;
            errands = new(before) { [Resources_Herbs] = 20 };
            if (!IsArmed) errands[Resources_Bamboo] = errands[Resources_SweetPotatoFiber] = 12;
            if (Provisions("Water") < PackedPoints / 2) errands[Food_Oranges] = 10;
            if (Provisions("Hunger") < PackedPoints / 2) errands[Food_Bananas] = 10;
            avoidsFights = true;
            Forage(Expense.Recovery, BestPlaceFor(errands));
            avoidsFights = false;
            errands = before;
            Prepare();
        }
    }

    /// <summary>Woken at home with nothing, he takes what is there and goes back for his things.</summary>
    public void FetchRemains()
    {
        if (isRecovering) return;
        isRecovering = true;
        try
        {
            Prepare();
            if (!IsArmed) ArmAtHome();
            avoidsFights = true;
            if (OpenPlaces.FirstOrDefault(place => LocationManager.HoldsRemains(place.sceneToLoad)) is { } place)
                Forage(Expense.Recovery, place, minutes: 2.5f);
            else if (Atlas.Places.FirstOrDefault(inner => LocationManager.HoldsRemains(inner.Scene)) is { } inner) RecoverIn(inner);
            avoidsFights = false;
            Prepare();
            GetFit();
        }
        finally
        {
            isRecovering = false;
        }
    }

    /// <summary>The crate in the garden always holds the makings of an axe. A desk that is at work on a weapon is worth waiting for.</summary>
    private void ArmAtHome()
    {
        foreach (var bench in loads.Keys.Where(bench => IsWeapon(ItemManager.database[loads[bench].Makes.item])).ToArray()) Unload(bench);
        if (game.Here == "Home" && Weapon == null && World.Find<PottingCrate>()?.Object.Need<ContainerObject>() is { } crate)
        {
            if (OpenAtHome(crate, () => IsBagOpen)) game.Press(Key.R);
            CloseBag();
            if (PottingCrate.HasBambooBesideIt) Gather(new(Resources_Bamboo, 3), ["Thing/Bamboo"], outings: 0);
            TryToMake(Weapons_BoneAx);
        }
        Tend();
    }

    private void RecoverIn(Place place)
    {
        using var trip = Ledger!.Trip(Expense.Recovery);
        if (TravelTo(GameManager.Scenes[place.Scene]) && Remains is { } remains) UseOn(remains, () => IsBagOpen);
        if (IsBagOpen) Loot();
    }

    private bool TryToMake(params ItemSet[] sets) => Unreserved().With(sets) is { Missing.Count: 0 } bill && Carry(bill);

    /// <summary>A bill that leaves alone what he has collected for a quest.</summary>
    private Bill Unreserved()
    {
        var bill = NewBill();
        foreach (var (item, amount) in errands) bill.Taken[item] = Math.Min(amount, Owned(item));
        return bill;
    }

    private void LearnPerks()
    {
        if (State.skill_points > 0) Learn([.. favourites, "ThickSkin", "SortersWrist", "ShortCuts", "SmallAppetite", "ScrapeTheTin"]);
    }
}
