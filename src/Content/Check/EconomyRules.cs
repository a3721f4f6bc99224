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
        var used = Used();
        return ItemTables.Read(ContentFolder.Of("Items")).Where(line => families.Contains(line.Family) && !used.Contains((ItemName)line.Id))
            .Select(line => Fault.In("items.tsv", line.Name, $"{line.Name} is of no use"));
    }

    private static HashSet<ItemName> Used()
    {
        HashSet<ItemName> used = [.. new Economy().Demands, .. Economy.Awaited("use").Select(entry => entry.Item)];
        foreach (var junk in ItemManager.database.Crafting(BlueprintCategory.Salvage)!.blueprints) used.Add((ItemName)junk.resultItem!.ID);
        foreach (var blueprint in ItemManager.database.craftingCategories.OfType<CraftingCategory>().SelectMany(category => category.Offered))
        {
            if (blueprint.resultItem?.category?.ID == (uint)ItemNameCategory.Trash) continue;
            foreach (var row in blueprint.requiredItems) used.Add((ItemName)row.item.ID);
            foreach (var cell in blueprint.blueprintLayouts.SelectMany(layout => layout.Required)) used.Add((ItemName)cell.Item.ID);
        }
        return used;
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
    public override IEnumerable<Fault> Check() =>
        SharedIds().Concat(VagueLessons()).Concat(Grids().SelectMany(TwinsIn)).Concat(Grids().SelectMany(TooMuchIn));

    private static IEnumerable<Fault> SharedIds() =>
        from blueprint in ItemManager.database.craftingCategories.OfType<CraftingCategory>().SelectMany(category => category.blueprints)
        group blueprint by blueprint._ID into same
        where same.Count() > 1
        select Fault.In(same.Last(), $"{string.Join(" and ", same)} share the id {same.Key}");

    private static IEnumerable<Fault> VagueLessons()
    {
        var plans = ItemManager.database.Crafting(BlueprintCategory.Found)!.blueprints;
        return from item in ItemManager.database.items
               let lesson = item.Object.Get<LearnBlueprintByUsingItem>()
               where lesson != null && plans.Count(plan => plan.resultItem?.ID == (uint)lesson.teaches) > 1
               select Fault.In("items.tsv", lesson.Name, $"{lesson.Name} teaches more than one found blueprint");
    }

    /// <summary>The blueprints of each bench on which items are laid out.</summary>
    private static IEnumerable<CraftingCategory> Grids() =>
        Benches.All.Where(bench => !bench.IsDesk).Select(bench => ItemManager.database.Crafting(bench.Category)!);

    private static IEnumerable<Fault> TwinsIn(CraftingCategory category) =>
        from blueprint in category.blueprints
        from layout in blueprint.blueprintLayouts
        group blueprint by string.Join(' ', layout.Required.Select(cell => cell.Item.ID)) into same
        where same.Count() > 1
        select Fault.In(same.Last(), $"{category.name} can't tell {string.Join(" from ", same)}");

    private static IEnumerable<Fault> TooMuchIn(CraftingCategory category) =>
        from blueprint in category.blueprints
        from row in blueprint.resultItems.Concat(blueprint.requiredItems)
        where row.amount > row.item.maxStackSize
        select Fault.In(blueprint, $"{category.name}: {row.amount} {row.item.name} don't fit into a slot");
}

/// <summary>Whoever takes a worn thing apart and makes it again has used something up.</summary>
public sealed class TakingApartRepairsNothing : Rule
{
    /// <summary>The condition from which on the most comes back.</summary>
    private const float NearlyNew = 0.8f;

    public override IEnumerable<Fault> Check() =>
        from blueprint in new Economy().Steps.Select(step => step.Blueprint)
        where blueprint.resultItem is EquippableInventoryItem { PartsBlueprint: not null }
        where blueprint.requiredItems.All(row => CraftingWindowStandard.GetDisassembleAmount(row, NearlyNew).Most >= row.amount)
        select Fault.In(blueprint, $"{blueprint} comes apart without a loss: one of its needs has to be 3 or more");
}
