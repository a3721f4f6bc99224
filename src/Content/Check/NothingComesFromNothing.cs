namespace Tavrel.Content.Check;

/// <summary>No round of making, taking apart, buying and selling gains from nothing. Only what grows with time may.</summary>
public sealed class NothingComesFromNothing : Rule
{
    private const int MostRounds = 300;

    private sealed record Trade(string Name, CraftingBlueprint Blueprint, ItemAmountRow[] In, ItemAmountRow[] Out);

    public override IEnumerable<Fault> Check()
    {
        Trade[] trades = [.. Made(), .. TakenApart()];
        var gaining = Gaining(trades);
        if (gaining.Count > 0)
            yield return Fault.In(gaining[0].Blueprint, $"a round gains: {string.Join(", ", gaining.Select(trade => trade.Name).Distinct())}");
        foreach (var trade in trades)
        {
            double paid = Price(trade.In), earned = Worth(trade.Out);
            bool isForSale = Array.TrueForAll(trade.In, row => Price([row]) > 0);
            if (isForSale && earned > paid)
                yield return Fault.In(trade.Blueprint, $"{trade.Name} from what was bought pays: {earned:0.##} from {paid:0.##}");
        }
    }

    private static IEnumerable<Trade> Made()
    {
        var growing = Table.ReadAll("pages.tsv").Where(row => new Traits(row, "traits").Has("grows")).Select(row => row["category"]).ToHashSet();
        foreach (var (category, blueprint, bench, _) in new Economy().Steps)
        {
            bool hasPlace = bench != null || Economy.Book.Contains((BlueprintCategory)category.ID);
            if (hasPlace && blueprint.requiredItems.Length > 0 && !growing.Contains(category.name))
                yield return new($"making {blueprint}", blueprint, blueprint.requiredItems, blueprint.resultItems);
        }
    }

    private static IEnumerable<Trade> TakenApart()
    {
        foreach (var item in Economy.Items)
        {
            if (item.PartsBlueprint is not { } blueprint) continue;
            var parts = blueprint.requiredItems.Select(row => row with { amount = CraftingWindowStandard.GetDisassembleAmount(row, 1).Most });
            yield return new($"taking {item.name} apart", blueprint, [new(item, 1)], [.. parts]);
        }
    }

    /// <summary>
    /// If prices exist at which no trade gains, no round of trades can. So what goes in is made dearer until they do: in a gaining round that
    /// never ends.
    /// </summary>
    private static List<Trade> Gaining(Trade[] trades)
    {
        double[] price = [.. Economy.Items.Select(_ => 1.0)];
        List<Trade> gaining = [.. trades];
        for (int round = 0; round < MostRounds && gaining.Count > 0; round++) gaining = [.. trades.Where(Raise)];

        // Trades that only feed such a round are not to blame.
        for (int before = -1; before != gaining.Count;)
        {
            before = gaining.Count;
            var given = gaining.SelectMany(trade => trade.Out).Select(row => row.item).ToHashSet();
            gaining.RemoveAll(trade => !trade.In.Any(row => given.Contains(row.item)));
        }
        return gaining;

        bool Raise(Trade trade)
        {
            double gain = Sum(trade.Out) / Sum(trade.In);
            if (gain <= 1 + 1e-9) return false;
            foreach (var row in trade.In) price[row.item.ID] *= gain;
            return true;
        }

        double Sum(ItemAmountRow[] rows) => rows.Sum(row => price[row.item.ID] * row.amount);
    }

    /// <summary>What a buyer pays at most.</summary>
    private static float Worth(ItemAmountRow[] rows) => rows.Sum(row => row.item.Coins * row.amount);

    /// <summary>What the shop asks; 0 for what it doesn't sell.</summary>
    private static float Price(ItemAmountRow[] rows) => rows.Sum(row => row.item.CapCoins * row.amount);
}
