/*
 * Gathers every known way to get an item and turns them into the config from which the tips for
 * parts are shown. Register hands the catalogue a factory, and Make fills the config. Tips joins
 * four streams of Way, from the map, the supplies, the recipes and the salvage list, and groups
 * them into one sentence for each item, kind and icon. The kind ties it together: it is the last
 * part of the sentence's term, and its place in the array of kinds orders the tips.
 */
namespace Tavrel.Content.Crafting;

/// <summary>The tips for parts. They follow from the economy, so they can't be out of date.</summary>
[ContentModule]
internal static class PartTips
{
    /// <summary>The sentences of crafting.English.tsv, with the easiest way first.</summary>
    private static readonly string[] kinds =
        ["Gathered", "InBook", "FoundAt", "InLoot", "OnEnemies", "MadeAt", "NeedsPlan", "Salvaged", "SoldAt", "ForQuest"];

    /// <summary>
    /// The economy is built inside the factory, so it costs nothing until the catalogue asks for
    /// the config.
    /// </summary>
    public static void Register() => Catalogue.Add(TipsPartsConfig.Key, () => Make(new()));

    private static TipsPartsConfig Make(Economy economy)
    {
        // The delegate keeps its one PlacesOfFinds alive, so the spawn plans are read once for
        // this config and not at each question.
        var config = new TipsPartsConfig { LocationOfItemsList = Tips(economy), PlacesWith = new PlacesOfFinds().With, IsWithinReach = IsWithinReach };
        // Set through the indexer, so a second recipe for the same item replaces the entry instead
        // of failing.
        foreach (var result in economy.Steps.Select(step => step.Blueprint.resultItem!))
            config.setPartsList["Item_" + result.ID] = new(result.icon, result.nameKeyLocalize, "TipsPartsFind/Description");
        // Comes after the recipes, so that a row without a name replaces the entry of its item and
        // can add a pack to it. A row with a name stands beside that entry under its own key.
        foreach (var row in Table.ReadAll("tips.tsv"))
        {
            var item = ItemManager.database[row.Word<ItemName>("item")];
            config.setPartsList[row["name"] is "" ? "Item_" + item.ID : row["name"]] =
                new(item.icon, item.nameKeyLocalize, "TipsPartsFind/Description", row["pack"] is "" ? null : row.Word<Pack>("pack"));
        }
        return config;
    }

    /// <summary>Nobody is sent to what he has no tool for, nor told to look here for what he can't take here.</summary>
    private static bool IsWithinReach(uint item, TipsSource source)
    {
        // With no hero to judge by, each source passes.
        if (PlayerMainCharacterController.Instance is not { } hero) return true;
        // Compared by the translated names, since the scene yields a place name and the source a
        // term.
        if (Translations.Find(source.Term) == QuestUtilities.GetPlaceName(Scenes.Active.Name))
            return Workplaces.SourceOf((ItemName)item) != null || !LocationSettings.Instance!.Interactables.Exists(thing => thing != null && thing.Gives(item));
        // The tool matters for a "Thing/" term alone. Other terms pass, and so does a thing that
        // has no template or no InteractionObject.
        return !source.Term.StartsWith("Thing/") || Catalogue.Template(Gatherables.Folder + source.Term["Thing/".Length..])?.Get<InteractionObject>() is not { } thing
            || hero.CanGetToolFor(thing);
    }

    private static ILookup<uint, TipsFindParts> Tips(Economy economy)
    {
        int[] levels = economy.Levels(withAwaited: true);
        // Held in an array because it is walked twice, for the known tips and for the items that
        // nothing supplies.
        Way[] ways = [.. OnTheMap(), .. Supplied(economy), .. Made(economy, levels), .. Salvaged(levels)];
        // Sources are sorted by level before doubles go, so a term met at levels 8 and 1 stays
        // with 1. The sort is stable: within one level the order of the streams holds. A kind that
        // is missing from the array has the index -1 and would come first.
        var known = from way in ways
                    group way by (way.Item, way.Kind, way.Icon) into same
                    orderby Array.IndexOf(kinds, same.Key.Kind)
                    let sources = same.Select(way => way.Source).OrderBy(source => source.Level).DistinctBy(source => source.Term)
                    select (same.Key.Item, Tip: new TipsFindParts("TipsPartsFind/" + same.Key.Kind, [.. sources], same.Key.Icon));
        // Any item of the economy that no way leads to still gets one tip, so a lookup by its ID
        // is not empty.
        var unknown = Economy.Items.Select(item => item.ID).Except(ways.Select(way => way.Item))
            .Select(id => (Item: id, Tip: new TipsFindParts("TipsPartsFind/FarAway", [new("", 1)])));
        return known.Concat(unknown).ToLookup(way => way.Item, way => way.Tip);
    }

    /// <summary>The places that are known for it, by the pictures on their cards. Those of an event are not always there.</summary>
    private static IEnumerable<Way> OnTheMap()
    {
        foreach (var place in Atlas.Places)
        {
            if (place.Entry.nameKey == LocationNameKey.None) continue;
            bool isRare = Chart.Spots.Any(spot => spot.Key == place.Entry.nameKey && spot.Kind is not ("fixed" or "quest"));
            // The stricter of two limits: a place from level 10 with difficulty 3, whose loot is
            // met from 13, counts from 13.
            int level = Math.Max(place.MinLevel, LootSupplier.LevelOf((int)place.Entry.difficulty));
            foreach (var item in place.Entry._iconsItems) yield return new((uint)item, "FoundAt", new(place.Entry.NameTerm, level, isRare));
        }
    }

    /// <summary>
    /// The most plentiful come first, which decides among sources of equal level in Tips. Sources
    /// without a translation are dropped, as the sentence could not name them.
    /// </summary>
    private static IEnumerable<Way> Supplied(Economy economy) =>
        from supply in economy.Supplies
        where Translations.Find(supply.Source) != null
        orderby supply.Often descending
        select new Way((uint)supply.Item, supply.Tip.Split('/')[^1], new(supply.Source, supply.Level, supply.IsRare));

    /// <summary>At the first bench that can, or by hand out of its parts.</summary>
    private static IEnumerable<Way> Made(Economy economy, int[] levels) =>
        from step in economy.Steps
        where step.Bench != null || Economy.Book.Contains((BlueprintCategory)step.Category.ID)
        where !step.Blueprint.requiredItems.Any(row => row.item == step.Blueprint.resultItem)
        let tool = step.Plan ?? step.Bench
        let level = Math.Max(step.Blueprint.accessLevel, Economy.LevelOfNeeds(step, levels).Level)
        group (step, tool, level) by step.Blueprint.resultItem!.ID into ways
        let best = ways.MinBy(way => way.level)
        let thing = best.tool is { } needed ? ItemManager.database[needed] : null
        from source in thing != null ? [thing] : best.step.Blueprint.requiredItems.Select(part => part.item)
        select new Way(ways.Key, KindOf(best.step), new(source.nameKeyLocalize, best.level), thing?.icon);

    /// <summary>
    /// The plan goes before the bench, just as Made picks its tool, so that sentence, source and
    /// icon speak of the same thing.
    /// </summary>
    private static string KindOf(Economy.Step step)
    {
        if (step.Plan != null) return "NeedsPlan";
        return step.Bench != null ? "MadeAt" : "InBook";
    }

    /// <summary>
    /// These blueprints are read backwards: the result item is the junk that is taken apart, and
    /// the required items are what comes out. The part is to be had from the level of its junk.
    /// </summary>
    private static IEnumerable<Way> Salvaged(int[] levels) =>
        from junk in ItemManager.database.Crafting(BlueprintCategory.Salvage)!.blueprints
        from part in junk.requiredItems
        select new Way(part.item.ID, "Salvaged", new(junk.resultItem!.nameKeyLocalize, levels[junk.resultItem.ID]));

    private sealed record Way(uint Item, string Kind, TipsSource Source, string? Icon = null);
}
