/*
 * Fills a popup from the tips catalogue and the caller's parts, and leads on to the store popup
 * where a pack is sold. The widgets and addRow have to be set before Show runs.
 */
using Tavrel.Game.Interface;

namespace Tavrel.Game.Crafting;

/// <summary>Lists the parts of one thing, each with how many the hero has and where it comes from.</summary>
public sealed class TipsPartsPopup : BasePopup
{
    public const string Template = "UI/TipsFindParts/TipsPartsPopup";

    public Picture IconSetParts = null!;
    public Label NameLoc = null!, DescriptionLoc = null!;
    public Button ButtonStore = null!;
    public Action<CurrentFindPart> addRow = null!;

    public void Show(string uniqueName, CurrentFindPart[] parts)
    {
        // A name without an entry leaves the picture and texts as they were; the rows are added
        // all the same.
        if (TipsPartsController.config.setPartsList.GetValueOrDefault(uniqueName) is { } set)
        {
            IconSetParts.Image = set.iconSetParts;
            NameLoc.Term = set.nameKey;
            DescriptionLoc.Term = set.descriptionKey;
        }
        ButtonStore.Object.SetActive(TipsPartsController.IsSold(uniqueName));
        ButtonStore.Clicked = () =>
        {
            OnClose();
            TipsPartsController.ShowTipsStorePopup(uniqueName);
        };
        foreach (var part in parts) addRow(part);
    }
}
