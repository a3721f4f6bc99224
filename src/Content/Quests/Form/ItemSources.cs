namespace Tavrel.Content.Quests;

/// <summary>Where a hero gets an item from when no quest gives it to him.</summary>
internal static class ItemSources
{
    /// <summary>The names of the things to gather that always give it, as in gatherables.tsv.</summary>
    public static IEnumerable<string> Gatherables(ItemName item) =>
        Table.ReadAll("gatherables.tsv").Where(row => row["gives"].Split("; ").Contains(item.ToString())).Select(row => row["name"]);

    /// <summary>All that the loot tables hold for a hero of that level.</summary>
    public static IEnumerable<ItemName> Loot(int level) =>
        from tier in Enumerable.Range(1, level switch { < 6 => 1, < 13 => 2, < 24 => 3, < 33 => 4, _ => 5 })
        from key in Catalogue.Keys.Where(key => key.StartsWith("Loot/") && key.EndsWith($" T{tier}")).ToArray()
        from entry in Catalogue.Find<LootGeneratorSettings>(key)?.LootItems ?? []
        select (ItemName)entry.DatabaseItem.ID;

    public static bool IsLoot(ItemName item, int level) => Loot(level).Contains(item);

    public static IEnumerable<CraftingBlueprint> Blueprints(ItemName item, int level) => ItemManager.database.craftingCategories
        .SelectMany(category => category?.blueprints ?? []).Where(plan => plan.resultItem?.ID == (uint)item && plan.accessLevel <= level);

    public static ItemSet[] PartsOf(CraftingBlueprint plan) =>
        [.. plan.requiredItems.Select(row => new ItemSet((ItemName)row.item.ID, (int)row.amount))];

    /// <summary>What putting it up takes from the bag: a piece of furniture itself, or the materials of a wall.</summary>
    public static ItemSet[] PartsToBuild(ItemName piece) =>
        Array.Find(InventoryManager.GetAllBuildingBlueprints(), plan => plan.resultItem?.ID == (uint)piece) is { IsFurnitureLike: false } part
            ? PartsOf(part) : [piece];
}
