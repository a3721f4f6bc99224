namespace Tavrel.Content.Items;

/// <summary>Makes the database of items out of the tables in this folder. Each item is a template: "Items/Food_Beer".</summary>
public static class ItemWorkshop
{
    /// <summary>The numbers are worked out on another core while the game starts.</summary>
    public static void Register()
    {
        var lines = Task.Run(() => ItemTables.Read(ContentFolder.Of("Items")));
        Catalogue.Add(ItemManager.DatabaseKey, () => Make(lines.GetAwaiter().GetResult()));
    }

    private static ItemDatabase Make(IReadOnlyList<ItemLine> lines)
    {
        var parts = new ItemVocabulary();
        var maker = new ItemMaker(parts);
        InventoryItemBase[] items = [.. lines.Select(maker.Template)];
        return new()
        {
            items = items,
            craftingCategories = BuildingTable.Describe(new BlueprintTables(items, parts.Gold).Read()),
            rarities = parts.Tiers,
            categories = [.. parts.Categories.Values],
            statDefinitions = [.. parts.Stats.Values],
            equipmentTypes = [.. parts.Places.Values],
            currencies = [parts.Gold],
        };
    }
}
