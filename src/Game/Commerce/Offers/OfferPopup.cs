/*
 * Fills a window with the pack that an offer last showed and lets the player buy it for gold or
 * money. Show opens a copy of the template, keeps it as the open one and hands it to Present,
 * which sets texts, price and discount and starts the countdown. A successful purchase or the end
 * of the countdown closes the window. The static Active also counts popups that still wait for
 * their turn in OfferController.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Commerce;

/// <summary>Presents an offer over the game: who brings it, what it holds, its price and how long it lasts.</summary>
public sealed class OfferPopup : PackPopup
{
    private static readonly InstanceHolder<OfferPopup> open = new();
    private PackConfig packConfig = StorePacksConfig.defaultPack;

    public Picture characterPicture = null!;
    public Label _timer = null!, fullPrice = null!;

    /// <summary>Whether an offer is open or about to open. Events and sales wait meanwhile.</summary>
    public static bool Active => open.Value?.IsOpen == true || OfferController.Instance?.HasPendingPopup == true;

    public static void Show(Offer offer) => (open.Value = Open<OfferPopup>()).Present(offer);

    /// <summary>
    /// Hours are not wrapped into days: 93784 seconds give 26:03:04.
    /// </summary>
    public static string Countdown(long seconds) => $"{seconds / 3600:00}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    public void OnClickToShop()
    {
        if (!packConfig.isPriceGold) OfferController.LastOfferWasBoughtFrom = "popup";
        // The window stays open when the purchase call returns false, so the player can try again.
        if (packConfig.isPriceGold ? Store.BuyPackForGold(ID, isOffer: true) : Store.BuyWithMoney(packConfig.idLong)) OnClose();
    }

    private void Present(Offer offer)
    {
        packConfig = StorePacks.Instance.storePacksConfig.Get(offer.lastPackShown);
        Object.Name = $"OfferPopup_{packConfig.pack}_{(OfferType)offer.State.lastTypeShown}";
        FillInfo(packConfig.idShort);
        packDescription.Term = offer.keyLocalizeMessage;
        characterPicture.Image = offer.iconType == Offer.IconType.owen ? "portrait-Owen" : "portrait-Hero";
        OfferFor(packConfig.idLong, OnClickToShop);
        // Has to come after OfferFor, so that the gold price and icon are what the button ends up
        // with.
        if (packConfig.isPriceGold)
            (buyButton.Text, buyButton.Icon, buyButton.Kind, buyButton.IsUsable) = ($"{Data.gold}", "coins", ButtonKind.Main, true);
        // A tuned discount above 0 wins; otherwise the pack's own applies.
        int discount = OfferSettingsManager.GetDiscountPercent(offer.idOffer) is > 0 and var tuned ? tuned : packConfig.discountPercent;
        note.Text = discount < 1 ? "" : $"-{discount}%";
        fullPrice.Enabled = discount >= 1 && !packConfig.isPriceGold;
        if (fullPrice.Enabled)
        {
            // Works back from the reduced price: 7.50 at 25 per cent off gives 750 / 75 = 10,
            // written as "10,00" when Company is null. The discount has to stay below 100.
            float before = StorePacks.Instance.prices_numbers[packConfig.idLong] * 100 / (100 - discount);
            string words = Purchaser.Company == null ? FormattableString.Invariant($"{before:N2}").Replace('.', ',') : Figures.Grouped((int)before);
            fullPrice.SetValue("value", words);
        }
        StartRoutine(CountDown(GameManager.CurrentDate + offer.maxTimeLifeInShop));
    }

    private IEnumerator<Wait> CountDown(long end)
    {
        // The time left is taken from the clock at each pass, so a late wake-up does not add to
        // it.
        while (end > GameManager.CurrentDate)
        {
            _timer.Text = Countdown(end - GameManager.CurrentDate);
            yield return Wait.RealSeconds(1);
        }
        OnClose();
    }
}
