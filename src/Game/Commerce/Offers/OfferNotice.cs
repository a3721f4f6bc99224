/*
 * Fills a small notice on the map from the pack that the offer last showed, so Offer.Show has to
 * have run before. The offer's state is only read here; a click closes the notice and leads to the
 * offers' tab of the store.
 */
using GlobalMap;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Commerce;

/// <summary>Mentions in passing that the catalogue has a page for him. A click opens it there.</summary>
public sealed class OfferNotice : BasePopup
{
    public const string Template = "UI/OfferNotice";

    public Label title = null!, words = null!;

    public static void Show(Offer offer)
    {
        var notice = MapNotice.Open<OfferNotice>(Template);
        var config = StorePacks.Instance.storePacksConfig.Get(offer.lastPackShown);
        notice.Object.Name = $"OfferNotice_{config.pack}";
        // The short id finds the pack's contents, the long one its price in money.
        var pack = StorePacks.Instance.packs[config.idShort];
        notice.title.SetValue("value", pack.namePackLocalize);
        notice.title.SetValue("price", config.isPriceGold ? $"{pack.gold}" : Store.PriceText(config.idLong));
        notice.words.Term = offer.keyLocalizeMessage;
    }

    public void Look()
    {
        OnClose();
        Store.Instance!.OpenShop("Offer", Store.OFFER_INDEX_TAB);
    }
}
