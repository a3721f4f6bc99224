/*
 * Shows a pack's contents and price, then hands the purchase to Purchaser. Show keeps the chosen
 * pack in packConfig, which OnClickToShop reads later.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Crafting;

/// <summary>Offers the pack that holds the parts of one thing.</summary>
public sealed class TipsPartsStorePopup : BasePopup
{
    public const string Template = "UI/TipsFindParts/TipsPartsStorePopup";

    private PackConfig? packConfig;

    public Picture IconSetParts = null!;
    public Label HeaderText = null!, Description = null!;
    public Button ButtonBuy = null!;
    public SceneObject content = null!;

    public void Show(TipsSetParts set)
    {
        var store = StorePacks.Instance;
        // The set must have a pack here; TipsPartsController.ShowTipsStorePopup makes sure of that
        // through IsSold before it opens the popup.
        packConfig = store.storePacksConfig.Get(set.pack!.Value);
        var pack = store.packs[packConfig.idShort];
        IconSetParts.Image = set.iconSetParts;
        HeaderText.Term = pack.namePack;
        Description.Term = pack.description;
        // Where no price is listed under idLong, the button's text is empty.
        ButtonBuy.Text = store.prices.GetValueOrDefault(packConfig.idLong, "");
        foreach (var goods in pack.pack)
            content.Put<Slot>(goods.Definition.name, slot => slot.Item = goods.Definition.Face() with { Count = goods.number })
                .Object.Add<Tooltip>().Text = goods.Definition.nameKeyLocalize;
    }

    public void OnClickToShop()
    {
        // Until Show has picked a pack, or once the popup is closed, a click buys nothing.
        if (!IsOpen || packConfig is null) return;
        OnClose();
        Purchaser.Instance?.BuyPack(packConfig.pack);
    }
}
