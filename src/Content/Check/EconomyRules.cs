namespace Tavrel.Content.Check;

/// <summary>What waits for a place or a field that isn't built is named in awaited.tsv.</summary>
public sealed class EveryItemHasASource : Rule
{
    public override IEnumerable<Fault> Check()
    {
        int[] levels = new Economy().Levels(withAwaited: true);
        return Economy.Items.Where(item => levels[item.ID] == Economy.Never)
            .Select(item => Fault.In("items.tsv", item.name, $"{item.name} can't be had, and isn't awaited"));
    }
}

/// <summary>Whoever has built a source or a use takes its item out of awaited.tsv.</summary>
public sealed class NothingThatHasComeIsStillAwaited : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var economy = new Economy();
        int[] levels = economy.Levels(withAwaited: false);

        // A line above the first level stands for a regular source, until one is there at that level.
        return Economy.Awaited("source").Where(entry => levels[(int)entry.Item] <= (entry.Level > 1 ? entry.Level : Economy.Never - 1))
            .Concat(Economy.Awaited("use").Where(entry => economy.Demands.Contains(entry.Item)))
            .Select(entry => Fault.In("awaited.tsv", $"{entry.Item}", $"{entry.Item} is no longer awaited"));
    }
}

/// <summary>Keepsakes are there to be sold, and don't count.</summary>
public sealed class EveryMaterialHasAUse : Rule
{
    private static readonly string[] families =
        ["gathered", "material", "metal", "part", "gun-part", "armour-part", "melee-part", "herb", "alchemy", "fuel", "trash"];

    public override IEnumerable<Fault> Check()
    {
        var economy = new Economy();
        var blueprints = ItemManager.database.craftingCategories.OfType<CraftingCategory>().SelectMany(category => category.Offered)
            .Where(blueprint => blueprint.resultItem?.category?.ID != (uint)ItemNameCategory.Trash).ToArray();
        var used = blueprints.SelectMany(blueprint => blueprint.requiredItems).Select(row => (ItemName)row.item.ID)
            .Concat(blueprints.SelectMany(blueprint => blueprint.blueprintLayouts)
            .SelectMany(layout => layout.Required, (_, cell) => (ItemName)cell.Item.ID))
            .Concat(ItemManager.database.Crafting(BlueprintCategory.Salvage)!.blueprints.Select(junk => (ItemName)junk.resultItem!.ID))
            .Concat(economy.Demands).Concat(Economy.Awaited("use").Select(entry => entry.Item)).ToHashSet();
        return ItemTables.Read(ContentFolder.Of("Items")).Where(line => families.Contains(line.Family) && !used.Contains((ItemName)line.Id))
            .Select(line => Fault.In("items.tsv", line.Name, $"{line.Name} is of no use"));
    }
}

/// <summary>Of the blueprints in the book. One that must be found first waits for its plan, whatever its level.</summary>
public sealed class EveryBlueprintCanBeMadeAtItsLevel : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var economy = new Economy();
        int[] levels = economy.Levels(withAwaited: true);
        foreach (var step in economy.Steps)
        {
            var (need, level) = Economy.LevelOfNeeds(step with { Plan = null }, levels);
            bool hasLevel = Economy.Book.Contains((BlueprintCategory)step.Category.ID) && step.Plan is null;
            if (level == Economy.Never || hasLevel && level > Math.Max(1, step.Blueprint.accessLevel))
                yield return Fault.In(step.Blueprint,
                    $"{step.Category.name} {step.Blueprint} of level {step.Blueprint.accessLevel} needs {need}, to be had from level {level}");
        }
    }
}

/// <summary>Stored ids are unique, each plan teaches one blueprint, each layout spells its own, and a result fits its bench's slots.</summary>
public sealed class EveryBlueprintIsUnambiguous : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var database = ItemManager.database;
        var categories = database.craftingCategories.OfType<CraftingCategory>().ToArray();
        foreach (var twins in categories.SelectMany(category => category.blueprints).GroupBy(blueprint => blueprint._ID)
            .Where(same => same.Count() > 1))
            yield return Fault.In(twins.Last(), $"{string.Join(" and ", twins)} share the id {twins.Key}");
        foreach (var lesson in database.items.Select(item => item.Object.Get<LearnBlueprintByUsingItem>()).OfType<LearnBlueprintByUsingItem>())
            if (database.Crafting(BlueprintCategory.Found)!.blueprints.Count(plan => plan.resultItem?.ID == (uint)lesson.teaches) > 1)
                yield return Fault.In("items.tsv", lesson.Name, $"{lesson.Name} teaches more than one found blueprint");
        foreach (var category in Benches.All.Where(bench => !bench.IsDesk).Select(bench => database.Crafting(bench.Category)!))
        {
            var layouts = category.blueprints.SelectMany(blueprint => blueprint.blueprintLayouts, (blueprint, layout) => (blueprint, layout));
            foreach (var twins in layouts.GroupBy(way => string.Join(' ', way.layout.Required.Select(cell => cell.Item.ID)))
                .Where(same => same.Count() > 1))
                yield return Fault.In(twins.Last().blueprint, $"{category.name} can't tell {string.Join(" from ", twins.Select(way => way.blueprint))}");
            foreach (var blueprint in category.blueprints)
            foreach (var row in blueprint.resultItems.Concat(blueprint.requiredItems).Where(row => row.amount > row.item.maxStackSize))
                yield return Fault.In(blueprint, $"{category.name}: {row.amount} {row.item.name} don't fit into a slot");
        }
    }
}

/// <summary>No round of making, taking apart, buying and selling gains from nothing. Only what grows with time may.</summary>
public sealed class NothingComesFromNothing : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var growing = Table.ReadAll("pages.tsv").Where(row => new Traits(row, "traits").Has("grows")).Select(row => row["category"]).ToHashSet();
        var made = new Economy().Steps.Where(step => !growing.Contains(step.Category.name) && step.Blueprint.requiredItems.Length > 0)
            .Where(step => step.Bench != null || Economy.Book.Contains((BlueprintCategory)step.Category.ID))
            .Select(step => (In: step.Blueprint.requiredItems, Out: step.Blueprint.resultItems, Name: $"making {step.Blueprint}", step.Blueprint));
        var takenApart = Economy.Items.Where(item => item.PartsBlueprint != null).Select(item => (In: new ItemAmountRow[] { new(item, 1) },
            Out: Array.ConvertAll(item.PartsBlueprint!.requiredItems, row =>
                row with { amount = CraftingWindowStandard.GetDisassembleAmount(row, 1).Most }),
            Name: $"taking {item.name} apart", Blueprint: item.PartsBlueprint));
        var steps = made.Concat(takenApart).ToArray();

        // If prices exist at which no step gains, no round of steps can.
        // What goes in is made dearer until they do; in a gaining round that never ends.
        double[] price = [.. Economy.Items.Select(_ => 1.0)];
        var gaining = steps.ToList();
        for (int round = 0; round < 300 && gaining.Count > 0; round++) gaining = [.. steps.Where(Raise)];

        // Steps that only feed such a round are not to blame.
        for (int before = -1; before != gaining.Count;)
        {
            before = gaining.Count;
            var given = gaining.SelectMany(step => step.Out, (_, row) => row.item).ToHashSet();
            gaining.RemoveAll(step => !step.In.Any(row => given.Contains(row.item)));
        }
        if (gaining.Count > 0)
            yield return Fault.In(gaining[0].Blueprint, $"a round gains: {string.Join(", ", gaining.Select(step => step.Name).Distinct())}");

        foreach (var step in steps.Where(step => Worth(step.Out) > Price(step.In) && Array.TrueForAll(step.In, row => Price([row]) > 0)))
            yield return Fault.In(step.Blueprint, $"{step.Name} from what was bought pays: {Worth(step.Out):0.##} from {Price(step.In):0.##}");

        bool Raise((ItemAmountRow[] In, ItemAmountRow[] Out, string Name, CraftingBlueprint Blueprint) step)
        {
            double gain = step.Out.Sum(row => price[row.item.ID] * row.amount) / step.In.Sum(row => price[row.item.ID] * row.amount);
            if (gain <= 1 + 1e-9) return false;
            foreach (var row in step.In) price[row.item.ID] *= gain;
            return true;
        }
    }

    /// <summary>What a buyer pays at most, and what the shop asks; 0 for what it doesn't sell.</summary>
    private static float Worth(ItemAmountRow[] rows) => rows.Sum(row => row.item.Coins * row.amount);
    private static float Price(ItemAmountRow[] rows) => rows.Sum(row => row.item.CapCoins * row.amount);
}
