namespace Tavrel.Content.Quests;

/// <summary>In a word or two, where the hero gets what a step asks for and he lacks.</summary>
internal static class Whereabouts
{
    /// <summary>The ways to an item, as the tips for parts name them: what can be relied on comes before luck.</summary>
    private static readonly string[] kinds = ["InBook", "FoundAt", "Gathered", "MadeAt", "InLoot", "OnEnemies", "Salvaged", "SoldAt"];

    /// <summary>For one who has too few: on his body, done at a bench, in his own boxes before anywhere else, then where the quest has put it, then where such things are had.</summary>
    /// <param name="has">How many he has. What lies elsewhere is called more, unless it is among them.</param>
    /// <param name="withHome">What lies in his boxes has been counted already.</param>
    public static string Of(QuestStory story, QuestNode step, ItemSet set, uint has = 0, bool withHome = false)
    {
        if (step.Objective is Objective.Use { FoundNear: not null }) return ""; // he can't go home for it, and the step's own words say where it is
        string where = InventoryManager.IsWorn((uint)set.item) ? Words("Worn")
            : HomeStock.WhereFinished((uint)set.item, has == 0 ? "Quest/Finished" : "Quest/MoreFinished") ?? AtHome(set.item, has, withHome);
        bool isSaid = step.Objective is Objective.Collect or Objective.Use { Source: not null }; // by the step's own words
        if (where.Length == 0) where = PartsAtHome(set);
        if (where.Length == 0 && !isSaid) where = FromQuest(story, set.item) ?? Elsewhere(ItemManager.database[set.item]);
        return where.Length == 0 ? "" : "  " + where;
    }

    private static string AtHome(ItemName item, uint has, bool areCounted)
    {
        if (HomeStock.Stored((uint)item) is not (> 0 and var stored)) return "";
        string? box = HomeStock.BoxWith((uint)item);
        string place = "AtHome";
        if (Scenes.Active.Name == nameof(SceneName.Home)) place = box == null ? "InBoxes" : "InBox";
        string kind = has == 0 ? "" : "More";
        return Words((areCounted ? "Counted" : kind) + place, ("count", stored), ("box", box));
    }

    /// <summary>What he makes out of the book, and has everything for. Of the parts, those are named that he has to go to his boxes for, if there are any.</summary>
    private static string PartsAtHome(ItemSet set)
    {
        if (!Workplaces.IsMadeByHand(set.item)) return "";
        var parts = Objective.Craft.PartsOf(set.item);
        if (parts.Length == 0 || !Array.TrueForAll(parts, static part => Carried(part) + HomeStock.Stored((uint)part.item) >= part.amount)) return "";
        var stored = Array.FindAll(parts, static part => Carried(part) < part.amount);
        string place = Scenes.Active.Name == nameof(SceneName.Home) ? "PartsInBoxes" : "PartsAtHome";
        return Words(stored.Length == 0 ? "PartsInBag" : place, ("parts",
            string.Join(", ", (stored.Length == 0 ? parts : stored).Select(static part => Translations.InSentence(ItemManager.database[part.item].nameLocalize)))));

        static uint Carried(ItemSet part) => InventoryManager.GetItemCount((uint)part.item);
    }

    /// <summary>None if it has nothing to do with it.</summary>
    private static string? FromQuest(QuestStory story, ItemName item)
    {
        if (story.Things.OfType<QuestBox>().FirstOrDefault(box => box.Replaces(item)) is not { } box)
            return QuestSupplier.Yields(story).Contains(item) ? "" : null;
        return box.Spot is { IsHere: false, Scene: { } scene }
            ? Words("From/Afar", ("source", box.Title), ("place", QuestUtilities.GetPlaceName(GameManager.Scenes[scene])))
            : Words("From/InLoot", ("source", box.Title));
    }

    /// <summary>Whether a hero of that level could be told, if he had every bench.</summary>
    public static bool IsKnown(ItemName item, int level) => Ways(ItemManager.database[item], level, static (_, _) => true).Any();

    private static string Elsewhere(InventoryItemBase item)
    {
        foreach (var (kind, name) in Ways(item, GameManager.Instance!.LVL, IsOpen))
        {
            if (name == QuestUtilities.GetPlaceName(Scenes.Active.Name)) return ""; // what gives it shines there
            if (name.Equals(item.nameLocalize, StringComparison.OrdinalIgnoreCase)) continue;
            return Words("From/" + kind, ("source", kind is "FoundAt" or "SoldAt" ? name : Translations.InSentence(name)));
        }
        return "";
    }

    private static IEnumerable<(string Kind, string Name)> Ways(InventoryItemBase item, int level, Func<string, TipsSource, bool> isOpen)
    {
        bool isCooked = (ItemNameCategory?)item.category?.ID is ItemNameCategory.Food or ItemNameCategory.CookedFood;
        return from kind in kinds
               from way in TipsPartsController.config.LocationOfItemsList[item.ID]
               where way.DescriptionTerm == "TipsPartsFind/" + kind
               from source in way.Sources
               where !source.IsRare && source.Level <= level && !source.Term.StartsWith("Quest/")
               where isCooked && kind == "MadeAt" || isOpen(kind, source)
               select (kind, source.Term.Length == 0 ? "" : Translations.Format(source.Term.Replace("BoxTitle/", "ObjectName/")));
    }

    /// <summary>Whether the hero has that bench, or can get to that place.</summary>
    private static bool IsOpen(string kind, TipsSource source) => kind switch
    {
        "MadeAt" => StandsAtHome(source),
        "FoundAt" => !Atlas.Places.Any(place => place.Entry.NameTerm == source.Term && GlobalMapHandle.IsCutOff(place.Scene)),
        _ => true,
    };

    private static bool StandsAtHome(TipsSource bench) =>
        GameManager.Instance!.BuildingDataModel.GetAllBuildingItems().Exists(piece => piece.BuildingInventoryItem.resultItem?.nameKeyLocalize == bench.Term);

    private static string Words(string term, params ReadOnlySpan<(string, object?)> values) => Translations.Fill(Translations.Format("Quest/" + term), values);
}
