using Tavrel.Game.Commerce;

namespace Tavrel.Game.Crafting;

/// <summary>A part that something needs, and how many of it the hero has.</summary>
public readonly record struct CurrentFindPart(uint ID, uint amount, uint have);

/// <summary>Where a part comes from.</summary>
/// <param name="DescriptionTerm">A sentence; {0} in it stands for the list.</param>
/// <param name="Sources">The terms of the places, benches or things that it names.</param>
/// <param name="Icon">The picture of the bench that makes it, if one does.</param>
public sealed record TipsFindParts(string DescriptionTerm, string[] Sources, string? Icon = null)
{
    public string Text => string.Format(Translations.Format(DescriptionTerm), string.Join(", ", Sources.Select(Translations.Format)));
}

/// <summary>Something that needs parts.</summary>
/// <param name="iconSetParts">An item's picture.</param>
/// <param name="pack">The store's pack that holds its parts, if there is one.</param>
public sealed record TipsSetParts(string iconSetParts, string nameKey, string descriptionKey, Pack? pack = null);

public sealed class TipsPartsConfig
{
    public const string Key = "UI/TipsFindParts/Config";

    /// <summary>By the part's id, the best way first.</summary>
    public ILookup<uint, TipsFindParts> LocationOfItemsList = null!;

    /// <summary>By "Item_" and the id of a blueprint's result, or by the name of a mechanism.</summary>
    public Dictionary<string, TipsSetParts> setPartsList = [];
}

/// <summary>Tells where the parts of a blueprint or a mechanism are found or made.</summary>
public static class TipsPartsController
{
    public static TipsPartsConfig config => Catalogue.Find<TipsPartsConfig>(TipsPartsConfig.Key)!;

    public static bool CheckExistsTips(string uniqueName) => config.setPartsList.ContainsKey(uniqueName.StartsWith("ATV") ? "ATV" : uniqueName);

    /// <summary>The two best ways to get it, in a line.</summary>
    public static string WhereFrom(uint itemID) => string.Join(' ', config.LocationOfItemsList[itemID].Take(2).Select(tip => tip.Text));

    public static void ShowTipsPopup(string uniqueName, CurrentFindPart[] parts) =>
        OfferController.Open(TipsPartsPopup.Template)?.Need<TipsPartsPopup>().Show(uniqueName, parts);

    /// <summary>Only where the platform sells anything.</summary>
    public static bool IsSold(string uniqueName) => Purchaser.CanSell && config.setPartsList.GetValueOrDefault(uniqueName)?.pack != null;

    public static void ShowTipsStorePopup(string uniqueName)
    {
        if (IsSold(uniqueName)) OfferController.Open(TipsPartsStorePopup.Template)?.Need<TipsPartsStorePopup>().Show(config.setPartsList[uniqueName]);
    }
}
