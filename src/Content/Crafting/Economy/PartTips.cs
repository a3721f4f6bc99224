namespace Tavrel.Content.Crafting;

/// <summary>The tips for parts. They follow from the economy, so they can't be out of date.</summary>
[ContentModule]
internal static class PartTips
{
    private const int MostNamed = 3;

    public static void Register() => Catalogue.Add(TipsPartsConfig.Key, () => Make(new()));

    private static TipsPartsConfig Make(Economy economy)
    {
        var config = new TipsPartsConfig { LocationOfItemsList = Tips(economy) };
        foreach (var result in economy.Steps.Select(step => step.Blueprint.resultItem!))
            config.setPartsList["Item_" + result.ID] = new(result.icon, result.nameKeyLocalize, "TipsPartsFind/Description");
        foreach (var row in Table.ReadAll("tips.tsv"))
        {
            var item = ItemManager.database[row.Word<ItemName>("item")];
            config.setPartsList[row["name"] is "" ? "Item_" + item.ID : row["name"]] =
                new(item.icon, item.nameKeyLocalize, "TipsPartsFind/Description", row["pack"] is "" ? null : row.Word<Pack>("pack"));
        }
        return config;
    }

    /// <summary>First the places that are known for it, then what grows, what can be made, what must be searched for, and last quests.</summary>
    private static ILookup<uint, TipsFindParts> Tips(Economy economy)
    {
        var places = Atlas.Places.OrderBy(place => place.MinLevel).ThenBy(place => place.Entry.difficulty)
            .SelectMany(place => place.Entry._iconsItems, (place, item) => (ID: (uint)item, place.Entry.NameTerm))
            .GroupBy(way => way.ID, way => way.NameTerm)
            .Select(way => (ID: way.Key, Tip: new TipsFindParts("TipsPartsFind/FoundAt", [.. way.Distinct().Take(MostNamed)]))).ToList();
        var found = economy.Supplies.Where(supply => Translations.Find(supply.Source) != null)
            .GroupBy(supply => (ID: (uint)supply.Item, supply.Tip), supply => supply.Source)
            .Select(way => (way.Key.ID, Tip: new TipsFindParts(way.Key.Tip, [.. way.Distinct().Take(MostNamed)])))
            .ToLookup(way => way.Tip.DescriptionTerm == "TipsPartsFind/Gathered");
        var made = economy.Steps.Where(step => step.Bench != null || Economy.Book.Contains((BlueprintCategory)step.Category.ID))
            .Where(step => !step.Blueprint.requiredItems.Any(row => row.item == step.Blueprint.resultItem))
            .OrderBy(step => step.Bench).DistinctBy(step => step.Blueprint.resultItem)
            .Select(step => (step.Blueprint.resultItem!.ID, Tip: HowMade(step)));
        var salvaged = ItemManager.database.Crafting(BlueprintCategory.Salvage)!.blueprints
            .SelectMany(junk => junk.requiredItems, (junk, part) => (part.item.ID, junk.resultItem!.nameKeyLocalize))
            .GroupBy(way => way.ID, way => way.nameKeyLocalize)
            .Select(way => (ID: way.Key, Tip: new TipsFindParts("TipsPartsFind/Salvaged", [.. way.Take(MostNamed)])));
        var all = places.Concat(found[true].ExceptBy(places.Select(way => way.ID), way => way.ID))
            .Concat(made).Concat(found[false]).Concat(salvaged).OrderBy(way => way.Tip.DescriptionTerm == "TipsPartsFind/ForQuest").ToList();
        var unknown = Economy.Items.Select(item => item.ID).Except(all.Select(way => way.ID))
            .Select(id => (ID: id, Tip: new TipsFindParts("TipsPartsFind/FarAway", [])));
        return all.Concat(unknown).ToLookup(way => way.ID, way => way.Tip);
    }

    private static TipsFindParts HowMade(Economy.Step step)
    {
        var items = ItemManager.database;
        if (step.Plan is { } plan) return new("TipsPartsFind/NeedsPlan", [items[plan].nameKeyLocalize], items[plan].icon);
        return step.Bench is { } bench
            ? new("TipsPartsFind/MadeAt", [items[bench].nameKeyLocalize], items[bench].icon) : new("TipsPartsFind/InBook", []);
    }
}
