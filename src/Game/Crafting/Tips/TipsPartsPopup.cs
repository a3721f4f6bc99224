using Tavrel.Game.Interface;

namespace Tavrel.Game.Crafting;

/// <summary>Lists the parts of one thing, each with how many the hero has and where it comes from.</summary>
public sealed class TipsPartsPopup : BasePopup
{
    public const string Template = "UI/TipsFindParts/TipsPartsPopup";

    public Picture IconSetParts = null!;
    public Label NameLoc = null!, DescriptionLoc = null!;
    public Action<CurrentFindPart> addRow = null!;

    public void Show(string uniqueName, CurrentFindPart[] parts)
    {
        if (TipsPartsController.config.setPartsList.GetValueOrDefault(uniqueName) is { } set)
        {
            IconSetParts.Image = set.iconSetParts;
            NameLoc.Term = set.nameKey;
            DescriptionLoc.Term = set.descriptionKey;
        }
        foreach (var part in parts) addRow(part);
    }
}
