namespace Tavrel.Content.Crafting;

/// <summary>Where every item comes from, and from which level it can be had.</summary>
internal sealed class Economy
{
    public const int Never = int.MaxValue;

    /// <summary>The pages of the book.</summary>
    public static readonly BlueprintCategory[] Book =
    [
        BlueprintCategory.Weapons, BlueprintCategory.Clothes, BlueprintCategory.Medicine, BlueprintCategory.Resources, BlueprintCategory.Furniture,
        BlueprintCategory.HomeFurniture, BlueprintCategory.CarpetWeavingMachine, BlueprintCategory.Found,
    ];

    /// <summary>One way to turn items into others.</summary>
    /// <param name="Bench">Where; none for by hand.</param>
    /// <param name="Plan">The item that teaches it, if one must be found.</param>
    public sealed record Step(CraftingCategory Category, CraftingBlueprint Blueprint, ItemName? Bench, ItemName? Plan);

    public Economy()
    {
        Supplier[] suppliers = [.. ContentTypes.Instances<Supplier>()];
        Supplies = [.. suppliers.SelectMany(supplier => supplier.Supplies())];
        Demands = [.. suppliers.SelectMany(supplier => supplier.Demands())];
        var plans = Items.Select(item => (item, lesson: item.Object.Get<LearnBlueprintByUsingItem>())).Where(plan => plan.lesson != null)
            .ToDictionary(plan => (uint)plan.lesson!.teaches, plan => (ItemName?)plan.item.ID);
        Steps =
        [
            .. from category in ItemManager.database.craftingCategories.OfType<CraftingCategory>()
               where (BlueprintCategory)category.ID is not BlueprintCategory.Salvage
               from blueprint in category.blueprints
               where blueprint.resultItem != null && (blueprint.playerLearnedBlueprint || category.ID == (int)BlueprintCategory.Furniture)
               let needsPlan = blueprint.isFinding || blueprint.specialBlueprint
               where !needsPlan || plans.ContainsKey(blueprint.resultItem!.ID) // nothing may count on what only a quest teaches
               select new Step(category, blueprint, BenchFor(category, blueprint.resultItem!), needsPlan ? plans[blueprint.resultItem!.ID] : null),
        ];
    }

    public Supply[] Supplies { get; }
    public ItemName[] Demands { get; }

    /// <summary>All that is offered, and the upgrades of furniture.</summary>
    public Step[] Steps { get; }

    public static InventoryItemBase[] Items => ItemManager.database.items;

    /// <summary>What no field gives or takes yet, each with the level for which it is meant.</summary>
    public static IEnumerable<(ItemName Item, int Level)> Awaited(string kind) =>
        from row in Table.ReadAll("awaited.tsv")
        where row["awaits"] == kind
        from name in row["items"].Split(' ')
        select (row.Known<ItemName>(name), row.Whole("level"));

    /// <summary>The lowest level at which each item can be had, by item id.</summary>
    /// <param name="withAwaited">As if all places were built.</param>
    public int[] Levels(bool withAwaited)
    {
        int[] levels = [.. Items.Select(_ => Never)];
        bool hasFallen = true;
        foreach (var supply in Supplies) Lower((uint)supply.Item, supply.Level);
        foreach (var (item, level) in withAwaited ? Awaited("source") : []) Lower((uint)item, level);
        while (hasFallen)
        {
            hasFallen = false;
            foreach (var step in Steps)
            foreach (var result in step.Blueprint.resultItems)
                Lower(result.item.ID, Math.Max(step.Blueprint.accessLevel, LevelOfNeeds(step, levels).Level));
            foreach (var item in Items)
            foreach (var part in item.PartsBlueprint?.requiredItems ?? [])
                Lower(part.item.ID, Math.Max(levels[item.ID], levels[(int)ItemName.Furniture_TableforParsingTier2]));
        }
        return levels;

        void Lower(uint id, int level)
        {
            hasFallen |= level < levels[id];
            levels[id] = Math.Min(level, levels[id]);
        }
    }

    /// <summary>What a blueprint waits for: of its parts, its bench and its plan, the one that comes last.</summary>
    public static (ItemName Item, int Level) LevelOfNeeds(Step step, int[] levels) => step.Blueprint.requiredItems
        .Select(row => (ItemName?)row.item.ID).Append(step.Bench).Append(step.Plan).OfType<ItemName>()
        .Select(item => (item, Level: levels[(int)item])).DefaultIfEmpty().MaxBy(need => need.Level);

    private static ItemName? BenchFor(CraftingCategory category, InventoryItemBase result)
    {
        var kind = (BlueprintCategory)category.ID;
        if (kind is BlueprintCategory.Weapons or BlueprintCategory.Clothes) return DeskFor(kind, result);
        return kind switch
        {
            BlueprintCategory.Medicine when ItemManager.database.Crafting(BlueprintCategory.MedicalTable)!.Making(result.ID) != null =>
                ItemName.Furniture_MedicalTable,
            BlueprintCategory.Greenhouse => ItemName.FurnitureCompleted_Greenhouse,
            BlueprintCategory.Watermill => ItemName.Mechanism_Watermill,
            BlueprintCategory.FishingSpider => ItemName.Mechanism_FishingSpider,
            _ => Array.Find(Benches.All, bench => bench.Category == kind && !bench.IsDesk)?.Item,
        };
    }

    /// <summary>Gear of the lowest tier is made by hand, and that above the fifth nowhere.</summary>
    private static ItemName? DeskFor(BlueprintCategory kind, InventoryItemBase gear)
    {
        uint tier = gear.rarity!.ID;
        if (tier is < 2 or > 5) return null;
        string desk = (kind, gear.weaponType) switch
        {
            (BlueprintCategory.Clothes, _) => "ArmorsDesk",
            (_, WeaponType.Melee) => "WeaponsMeleeDesk",
            _ => "WeaponsShootingDesk",
        };
        return Enum.Parse<ItemName>($"Furniture_{desk}Tier{tier}");
    }
}
