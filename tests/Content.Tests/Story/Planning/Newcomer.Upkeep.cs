using Tavrel.Content.Tests.Story;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>Between two outings he makes the gear of his level, dressings and meals, and spends his points.</summary>
internal sealed partial class Newcomer
{
    /// <summary>He doesn't set his mind on gear that takes more trips than this.</summary>
    private const float TripsForGear = 3;

    private static readonly ItemName[] dressings = [Heal_Bandages, Heal_Ointment],
        meals = [Food_CookedMeat, Food_CookedSweetPotato, Food_Grilledcorn];

    /// <summary>What he keeps in stock whatever he plans.</summary>
    private static readonly ItemSet[] staples =
    [
        (Resources_Wood, 20), (Resources_Sandstone, 14), (Resources_SweetPotatoFiber, 20), (Resources_Bamboo, 10), (Resources_ScrapMetal, 15),
        (Resources_Cloth, 12), (Resources_Herbs, 12), (Resources_IronOre, 16), (Resources_Nails, 10),
    ];

    private bool isRecovering;

    /// <summary>Out for herbs, he starts no fight: that would cost the dressings that he has come for.</summary>
    private bool avoidsFights;

    private static IEnumerable<InventoryItemBase> Possessions => Carried.Concat(HomeStock.InBoxes);

    public bool IsFit => IsArmed && needs.All(need => Provisions(need) >= (need == "Health" ? 60 + 4 * State.LVL : 15));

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
        Unpack();
        wishes = staples.ToDictionary(set => set.item, set => set.amount);
        EquippableInventoryItem[] gear = [.. Economy.Items.OfType<EquippableInventoryItem>()
            .Where(item => item.weaponType != WeaponType.Range && WaysToMake((ItemName)item.ID).Any()).OrderByDescending(Worth)];

        // The higher his level, the more he keeps at home for the day when he wakes there with nothing.
        for (int more = 0; more < 2 && Possessions.Where(IsWeapon).Sum(Blows) < PackedBlows * 0.7f + 15 * State.LVL; more++)
            MakeBest(gear.Where(IsWeapon));
        foreach (var family in gear.GroupBy(Family).OrderBy(family => family.Key is not ("Tree" or "Rock" or nameof(EquipmentName.Bag))))
        {
            if (family.Key is "Wall" or "Special" || family.Key.Length == 0) continue;
            float best = Possessions.Where(item => Family(item) == family.Key && (item.MaxDurability == 0 || item.DurabilityPercentage > 0.2f))
                .Select(Worth).DefaultIfEmpty().Max();
            MakeBest(family.Where(item => Worth(item) > best * 1.15f));
        }
        foreach (var dressing in dressings) Stock(dressing, "Health", PackedDressings);
        foreach (var meal in meals) Stock(meal, "Hunger", PackedPoints * 1.5f);
        if (Stores.Sum(Room) < 8 && TryToMake(Furniture_Box, (Resources_Wood, 2))) PutUp(Furniture_Box);
        Unpack();
        LearnPerks();
        Diary.Note($"sets out: {Condition}; {List(Bag.Held.Append(InventoryManager.GetCurrentSkillbarItem()))}");
    }

    /// <summary>Before a quest: as <see cref="Prepare"/>, and trips to a safe place while he lacks weapons, dressings, food or drink.</summary>
    public void GetFit()
    {
        Prepare();
        for (int trips = 0; trips < 2 + State.LVL / 6 && State.LVL > 3 && !IsFit; trips++)
        {
            var before = errands;
            errands = new(before) { [Resources_Herbs] = 20, [Resources_SweetPotatoFiber] = 40, [Resources_Bamboo] = 12 };
            avoidsFights = true;
            Forage(Expense.Upkeep, BestPlaceFor(errands));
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
            if (OpenPlaces.FirstOrDefault(place => place.HoldsRemains) is { } place) Forage(Expense.Upkeep, place, minutes: 2.5f);
            else if (Atlas.Places.FirstOrDefault(inner => inner.Entry.HoldsRemains) is { } inner) RecoverIn(inner);
            GetFit();
        }
        finally
        {
            isRecovering = false;
        }
    }

    private void RecoverIn(Place place)
    {
        using var trip = Ledger!.Trip(Expense.Upkeep);
        if (TravelTo(GameManager.Scenes[place.Scene]) && Remains is { } remains) UseOn(remains, () => IsBagOpen);
        if (IsBagOpen) Loot();
    }

    /// <summary>Makes the best that he has the parts for, and wishes for the parts of the best that is within reach.</summary>
    private void MakeBest(IEnumerable<InventoryItemBase> choice)
    {
        var bills = choice.Take(12).Select(item => (item, bill: WaysToMake((ItemName)item.ID).Select(job => Unreserved().With(job)).FirstOrDefault()))
            .Where(option => option.bill?.Trips < TripsForGear).OrderByDescending(option => Worth(option.item) / (3 + option.bill!.Trips)).ToArray();
        if (bills.Length == 0) return;
        foreach (var (item, amount) in Totals(bills.MaxBy(option => Worth(option.item) - option.bill!.Trips).bill!))
            wishes[item] = Math.Max(amount, wishes.GetValueOrDefault(item));
        if (bills.FirstOrDefault(option => option.bill!.Missing.Count == 0).bill is not { } ready) return;
        Carry(ready);
        Tend();
    }

    private void Stock(ItemName item, string need, float points)
    {
        float lacking = points - Possessions.Where(own => need != "Health" || Stat(own, "Hunger") == 0).Sum(own => Points(own, need));
        if (WaysToMake(item).FirstOrDefault() is not { } job) return;
        for (int runs = (int)MathF.Ceiling(lacking / Stat(ItemManager.database[item], need)); runs > 0; runs--)
            if (Unreserved().With(job with { Runs = runs }) is { Missing.Count: 0 } bill)
            {
                Carry(bill);
                return;
            }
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
