using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Playing;

/// <summary>What he makes of his own accord.</summary>
internal sealed partial class Newcomer
{
    /// <summary>He doesn't set his mind on gear that takes more trips than this. That of Great Lull is made of titanium, and lasts.</summary>
    private static float TripsForGear => TheOtherHalf.IsMended ? 8 : 5;

    private const int BenchesAtATime = 2;

    private static readonly EquipmentName[] clothes = [EquipmentName.Body, EquipmentName.Legs, EquipmentName.Head, EquipmentName.Boots];

    private static readonly ItemName[] dressings = [Heal_Bandages, Heal_Ointment],
        meals = [Food_CookedMeat, Food_CookedSweetPotato, Food_Grilledcorn];

    /// <summary>
    /// All that he means to make, the most urgent first: tools, weapons, dressings, meals, clothes, and the benches that his level has opened.
    /// Of weapons and clothes he wants the best within reach, and something to spare at home for the day when he wakes there with nothing.
    /// </summary>
    private Bill Projects()
    {
        var bill = Unreserved();
        InventoryItemBase[] own = [.. Possessions, .. loads.Values.Select(load => ItemManager.database[load.Makes.item])];
        var makeable = Economy.Items.OfType<EquippableInventoryItem>()
            .Where(item => item.weaponType != WeaponType.Range && WaysToMake((ItemName)item.ID).Any()).ToLookup(Family);

        foreach (string tool in (string[])["Tree", "Rock"])
            Want(makeable[tool].Where(item => item.rarity!.ID <= 2),
                best => own.Where(item => Family(item) == tool && Punch(item) >= Punch(best)).Sum(Blows) < 50);
        var weapons = makeable[nameof(EquipmentName.Weapon)];
        Want(weapons.Where(item => item.rarity!.ID == 1), _ => own.Where(IsWeapon).Sum(Blows) < PackedBlows + 80);
        Want(weapons, best => own.Where(item => IsBlade(item) && Punch(item) > Punch(best) * 0.8f).Sum(Blows) < PackedBlows + 8 * State.LVL);
        foreach (var dressing in dressings) Stock(dressing, "Health", PackedDressings * 1.5f, share: 0.5f);
        foreach (var meal in meals) Stock(meal, "Hunger", PackedPoints * 1.5f, share: 1);
        Want(makeable[nameof(EquipmentName.Bag)], best => !own.Any(item => Family(item) == Family(best) && Worth(item) >= Worth(best)));
        foreach (var (rank, share) in ((int, float)[])[(0, 0.9f), (1, 0.55f)])
            foreach (var family in clothes.Select(place => makeable[place.ToString()]))
                Want(family, best => own.Where(item => Family(item) == Family(best) && item.DurabilityPercentage > 0.3f)
                    .Select(Worth).OrderDescending().ElementAtOrDefault(rank) < 1 + (Worth(best) - 1) * share);
        var benches = from bench in Benches.All
            where !Hurries && !Bill.Stands(bench) && ItemSources.Blueprints(bench.Item, State.LVL).Any() && !IsForAQuest(bench)
                && (Bill.Below(bench) == null ? !needPlanks.Contains(bench.Item) : upgraded.Contains(FirstTier(bench).Item))
            let trips = bill.Copy().With(bench).Trips - bill.Trips
            where trips < TripsForGear
            orderby trips
            select bench;
        foreach (var bench in benches.Take(BenchesAtATime).ToArray()) bill.With(bench);
        return bill;

        static bool IsForAQuest(Bench bench) => QuestBook.Stories.Any(story => story.Running?.State != QuestState.Successful
            && story.Definition.Nodes.Exists(node => node.Objective is Objective.Build build && build.Item.item == bench.Item));

        // Guns last for a few fights only.
        static bool IsBlade(InventoryItemBase item) => IsWeapon(item) && item.weaponType != WeaponType.Range;

        void Want(IEnumerable<InventoryItemBase> choice, Func<InventoryItemBase, bool> isLacking)
        {
            var options = from item in choice
                let more = bill.Copy().With(WaysToMake((ItemName)item.ID).First())
                let trips = more.Trips - bill.Trips
                where trips < TripsForGear
                orderby Worth(item) * (1 - 0.05f * trips) descending
                select (item, more);
            if (options.FirstOrDefault() is ({ } best, var with) && isLacking(best) && !bill.Jobs.Exists(job => job.Recipe?.resultItem == best))
                bill = with;
        }

        // Food he makes only of what he has; for dressings he also gathers.
        void Stock(ItemName item, string need, float points, float share)
        {
            float lacking = points - Possessions.Where(own => need != "Health" || Stat(own, "Hunger") == 0).Sum(own => Points(own, need));
            if (lacking < points / 4 || WaysToMake(item).FirstOrDefault() is not { } job) return;
            for (int runs = (int)MathF.Ceiling(lacking * share / Stat(ItemManager.database[item], need)); runs > 0; runs--)
                if (bill.Copy().With(job with { Runs = runs }) is var more
                    && (need == "Health" || more.Missing.Values.Sum() == bill.Missing.Values.Sum()))
                {
                    bill = more;
                    return;
                }
        }
    }
}
