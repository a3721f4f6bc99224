using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>
/// The card of a running offer in the store. One item is bought on the spot; several open the pack's window. What costs gold hurries nobody
/// by a clock.
/// </summary>
public sealed class OfferPreview : PackTile
{
    public const string Template = "UI/OfferPreview";
    private long shownLeft;

    public Offer currentOffer = null!;
    public Label discountText = null!;

    private PackConfig config => StorePacks.Instance.storePacksConfig.Get(currentOffer.lastPackShown);

    public override void Choose()
    {
        if (Data.pack.Count > 1) StoreBox.Show(packID, config);
        else if (Data.number >= 1) Store.BuyPackForGold(packID, isOffer: true);
        else if (Purchaser.Company != null) StoreBox.Show(packID, config);
        else
        {
            OfferController.LastOfferWasBoughtFrom = "store";
            Store.BuyWithMoney(config.idLong);
        }
    }

    protected override void Created()
    {
        packID = config.idShort;
        Object.Name = packID.Replace("pack_", "Pack");
    }

    protected override void Repaint()
    {
        discountText.Text = config.discountPercent > 0 ? $"-{config.discountPercent}%" : "";
        if (Data.number >= 1) ShowGoldPrice();
        else ShowMoneyPrice();
    }

    protected override void LateFrame()
    {
        long left = currentOffer.ShopEnd - GameManager.CurrentDate;
        if (!currentOffer.CanBeBought())
        {
            if (OfferController.Instance is { CountActivePopup: > 0 }) return; // another page would close it unread
            Object.SetActive(false);
            Store.Existing?.LeaveOffer(packID);
        }
        else if (Purchaser.Company == null && left != shownLeft) note.Text = OfferPopup.Countdown(shownLeft = left);
    }
}
