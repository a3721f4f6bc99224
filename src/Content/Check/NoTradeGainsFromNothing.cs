namespace Tavrel.Content.Check;

/// <summary>
/// No scavenger pays as much for a thing, or for what can be made of it or swapped for it, as a shop has asked a skilled hero for it at its
/// best sale.
/// Credits are not bought with caps nor caps with credits at a gain either, since a credit price is the higher one.
/// </summary>
public sealed class NoTradeGainsFromNothing : Rule
{
    public override IEnumerable<Fault> Check()
    {
        float bestRebate = PerkTable.Rows.Select(PerkTable.Read).Where(perk => perk.stat == ItemManager.database.Hero.communicationPerk_TradersPrices)
            .Max(perk => perk.rankData[^1].stat_value) / 100;
        var prices = TradeSupplier.ForCaps.Select(item => (item, Price: item.CapCoins * BestSale(item) * (1 - bestRebate)))
            .Concat(TradeSupplier.ForCredits.Select(item => (item, Price: item.CreditCoins * (1 - bestRebate))))
            .GroupBy(offer => offer.item, offer => offer.Price).ToDictionary(offers => offers.Key, offers => offers.Min());
        foreach (var (item, price) in prices)
            if (Scavenger.GetCoins(item) >= price)
                yield return Fault.In("items.tsv", item.name, $"{item.name} is bought for {price:0.#} and sold for {Scavenger.GetCoins(item):0.#}");

        var growing = Table.ReadAll("pages.tsv").Where(row => new Traits(row, "traits").Has("grows")).Select(row => row["category"]).ToHashSet();
        foreach (var step in new Economy().Steps.Where(step => !growing.Contains(step.Category.name)))
        {
            var needs = step.Blueprint.requiredItems;
            if (needs.Length == 0 || !needs.All(row => prices.ContainsKey(row.item))) continue;
            float cost = needs.Sum(row => prices[row.item] * row.amount);
            float gain = step.Blueprint.resultItems.Where(row => Scavenger.Takes(row.item)).Sum(row =>
                row.item.ID == (uint)ItemName.Resources_Cap
                    ? TraderUI.CapsFor(SceneName.LevelRocksMedium) : Scavenger.GetCoins(row.item) * row.amount);
            if (gain >= cost)
                yield return Fault.In(step.Blueprint,
                    $"{step.Category.name} {step.Blueprint} from bought goods costs {cost:0.#} and fetches {gain:0.#}");
        }
    }

    /// <summary>The share of its price that the shop still asks. A sale that names no goods is for all.</summary>
    private static float BestSale(InventoryItemBase item) => JillsSale.Kinds
        .Where(sale => sale.percent > 0 && (sale is { items: null, weapons: [] }
            || sale.items?.ContainsKey(item.ID) == true || sale.weapons.Contains(item.WeaponSubtype)))
        .Min(sale => sale.percent) / 100;
}
