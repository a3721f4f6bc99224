using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>A part that something needs, and how many of it the hero has.</summary>
public readonly record struct CurrentFindPart(uint ID, uint amount, uint have);

/// <summary>A place, a box, a bench or somebody who has a part, or what it is made of by hand.</summary>
/// <param name="Term">Its name.</param>
/// <param name="Level">Of the hero, from which he gets there.</param>
/// <param name="IsRare">The source takes an event, a raid or a quest.</param>
public sealed record TipsSource(string Term, int Level, bool IsRare = false);

/// <summary>One way to get a part.</summary>
/// <param name="DescriptionTerm">A sentence; {0} in it stands for the sources.</param>
/// <param name="Sources">The best first.</param>
/// <param name="Icon">The picture of the bench that makes it, if one does.</param>
public sealed record TipsFindParts(string DescriptionTerm, TipsSource[] Sources, string? Icon = null)
{
    private const int MostNamed = 3;

    public int Level => Sources.Min(source => source.Level);

    /// <summary>Those that the player is told of.</summary>
    public IEnumerable<TipsSource> Named => Sources.Where(static source => source.Term.Length > 0).Take(MostNamed);

    public string Text => string.Format(Translations.Format(DescriptionTerm), string.Join(", ", Named.Select(static source => Translations.Format(source.Term))));
}

/// <summary>Something that needs parts.</summary>
/// <param name="iconSetParts">An item's picture.</param>
/// <param name="pack">The store's pack that holds its parts, if there is one.</param>
public sealed record TipsSetParts(string iconSetParts, string nameKey, string descriptionKey, Pack? pack = null);

public sealed class TipsPartsConfig
{
    public const string Key = "UI/TipsFindParts/Config";

    /// <summary>By the part's id, the easiest kind of way first.</summary>
    public ILookup<uint, TipsFindParts> LocationOfItemsList = null!;

    /// <summary>The names of the places nearest to the hero in which one of these sources is sure to be.</summary>
    public Func<TipsSource[], IEnumerable<string>> PlacesWith = static _ => [];

    /// <summary>Whether the hero could get that item there now, tools and all.</summary>
    public Func<uint, TipsSource, bool> IsWithinReach = static (_, _) => true;

    /// <summary>By "Item_" and the id of a blueprint's result, or by the name of a mechanism.</summary>
    public Dictionary<string, TipsSetParts> setPartsList = [];
}

/// <summary>Tells where the parts of a blueprint or a mechanism are found or made.</summary>
public static class TipsPartsController
{
    public static TipsPartsConfig config => Catalogue.Find<TipsPartsConfig>(TipsPartsConfig.Key)!;

    public static bool CheckExistsTips(string uniqueName) => config.setPartsList.ContainsKey(uniqueName.StartsWith("ATV") ? "ATV" : uniqueName);

    /// <summary>The two best ways for this hero. What is above his level, rare, or takes a tool that he hasn't is named only where there is nothing else.</summary>
    public static TipsFindParts[] WaysTo(uint itemID)
    {
        int level = GameManager.Instance?.LVL ?? 1;
        TipsFindParts[] ways = [.. config.LocationOfItemsList[itemID]];
        var open = ways.Select(way => way with { Sources = Array.FindAll(way.Sources, source => source.Level <= level && !source.IsRare && config.IsWithinReach(itemID, source)) })
            .Where(way => way.Sources.Length > 0).ToArray();
        return [.. (open.Length > 0 ? open : ways).OrderBy(way => way.Level).Take(2)];
    }

    /// <summary>All ways to an item, in a line. A box that hands it out here comes before them.</summary>
    public static string WhereFrom(uint itemID)
    {
        string ways = Directions(WaysTo(itemID));
        return HomeStock.Handout(itemID) is { } box ? $"{string.Format(Translations.Format("TipsPartsFind/InLoot"), box.TitleInWords)} {ways}" : ways;
    }

    /// <summary>What lies in boxes or on enemies comes last, with the nearest places that have them, unless others have been named.</summary>
    private static string Directions(TipsFindParts[] ways)
    {
        bool isNamed = Array.Exists(ways, static way => way.DescriptionTerm == "TipsPartsFind/FoundAt");
        string places = isNamed ? "" : string.Join(", ", config.PlacesWith([.. ways.SelectMany(static way => way.Named)]));
        if (places.Length == 0) return string.Join(' ', ways.Select(static way => way.Text));
        return string.Join(' ', ways.OrderBy(static way => config.PlacesWith([.. way.Named]).Any()).Select(static way => way.Text)
            .Append(string.Format(Translations.Format("TipsPartsFind/Nearest"), places)));
    }

    /// <summary>The best of them, for what is said in passing: what he has at home comes first, then what he can make.</summary>
    public static string BestWay(uint itemID)
    {
        if (HomeStock.WhereStored(itemID) is { } stored) return stored;
        var book = InventoryManager.instance?.craftingStandard;
        string lacking = book?.PlanOf(itemID) is { } plan ? Lacking(plan) : "";
        string? term = book?.OfferOf(itemID) switch
        {
            CraftAction.Learn => "TipsPartsFind/Learn",
            CraftAction.Craft => lacking.Length > 0 ? "TipsPartsFind/MakeLater" : "TipsPartsFind/Make",
            _ => null,
        };
        if (term != null) return Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(GameKeys.Blueprints).Cap()), ("parts", lacking));
        return WaysTo(itemID) is [var best, ..] ? best.Text : "";
    }

    /// <summary>The parts that he doesn't have at hand, and how many.</summary>
    private static string Lacking(CraftingBlueprint plan) => string.Join(", ", plan.requiredItems.GroupBy(static part => part.item)
        .Select(static kind => (kind.Key, Count: kind.Sum(static part => part.amount) - HomeStock.Count(kind.Key.ID))).Where(static part => part.Count > 0)
        .Select(static part => $"{part.Count} × {Translations.InSentence(part.Key.nameLocalize)}"));

    public static void ShowTipsPopup(string uniqueName, CurrentFindPart[] parts) =>
        OfferController.Open(TipsPartsPopup.Template)?.Need<TipsPartsPopup>().Show(uniqueName, parts);

    /// <summary>Only where the platform sells anything.</summary>
    public static bool IsSold(string uniqueName) => Purchaser.CanSell && config.setPartsList.GetValueOrDefault(uniqueName)?.pack != null;

    public static void ShowTipsStorePopup(string uniqueName)
    {
        if (IsSold(uniqueName)) OfferController.Open(TipsPartsStorePopup.Template)?.Need<TipsPartsStorePopup>().Show(config.setPartsList[uniqueName]);
    }
}
