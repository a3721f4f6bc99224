using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>Decides when a personal offer is shown: at home, on the map, at a death, and after a purchase.</summary>
public sealed partial class OfferController
{
    /// <summary>The catalogue's key of the offers, in the order in which they are tried.</summary>
    public const string Config = "Store/Offers";
    private const int HoursAfterPurchase = 120;

    /// <summary>Dollars paid in all, below which each tier holds.</summary>
    private static readonly float[] progressiveTierScale = [2, 3, 5, 8, int.MaxValue];
    private int pendingPopups;

    /// <summary>Something was bought since the store's window was last closed.</summary>
    public bool flagBuyInStore;

    public static string LastOfferWasBoughtFrom
    {
        get => PlayerPrefsExtend.GetString(nameof(LastOfferWasBoughtFrom));
        set => PlayerPrefsExtend.SetString(nameof(LastOfferWasBoughtFrom), value);
    }

    /// <summary>What costs only gold lies in the catalogue, and nobody speaks of it.</summary>
    private static bool OpensWindows => Purchaser.Company == null;

    public Offer[] allOffers => field ??= LoadOffers();
    public bool HasPendingPopup => pendingPopups > 0;

    public static int GetTierProgressiveGroup(string groupProgressive) => PlayerPrefsExtend.GetInt(groupProgressive);

    public static void SetTierProgressiveGroup(string groupProgressive, int value) =>
        PlayerPrefsExtend.SetInt(groupProgressive, Math.Clamp(value, 1, progressiveTierScale.Length));

    public static int CalculateLvlProgressiveTier(float sum) => Math.Max(1, Array.FindIndex(progressiveTierScale, bound => bound > sum) + 1);

    public Offer[] GetActiveOffers() => [.. allOffers.Where(offer => offer.CanBeBought())];

    public Offer? GetOfferWithLastShownPack(Pack pack) => Array.Find(allOffers, offer => offer.lastPackShown == pack);

    /// <summary>Each offer that has left the shop unbought raises it by one.</summary>
    public int GetTierLvlConversion() => 1 + Math.Max(0, allOffers.Sum(offer =>
        offer.State.countShowConversion - offer.State.countBoughtConversion - (offer.GetCurrentStatus() == StatusOffer.inShop ? 1 : 0)));

    /// <returns>Whether a window opens, for which quests and events have to wait.</returns>
    public bool ActivateOffersOnEnterHome() => TryActivateOffers(Of(OffersCondition.Condition.Unshackled)) && OpensWindows;

    /// <returns>Whether a window opens.</returns>
    public bool ActivateOffersOnEnterGlobalMap()
    {
        if (!TryActivateOffers(allOffers)) return false;
        StartRoutine(WatchForPurchase());
        return OpensWindows;
    }

    /// <summary>Acts on the first, fourth, seventh death without a reanimator.</summary>
    /// <returns>Whether a window opens.</returns>
    public bool ActivateRevengeOfferOnDeath()
    {
        int deaths = PlayerPrefsExtend.GetInt(DeathsKey);
        PlayerPrefsExtend.SetInt(DeathsKey, deaths + 1);
        if (deaths % 3 != 0) return false;
        OffersCondition.ChargeUseLastReanimator = 1;
        if (!TryActivateOffers(Of(OffersCondition.Condition.Revenge))) return false;
        OffersCondition.ChargeUnshackled = 0;
        return OpensWindows;
    }

    public void CheckNeedShowOfferAfterBuy()
    {
        var now = TrustedClock.Device.GetUtcNow().UtcDateTime;
        if (flagBuyInStore && (now - OffersCondition.DateTimeLastOfferAfterPurchase).TotalHours > HoursAfterPurchase)
        {
            OffersCondition.DateTimeLastOfferAfterPurchase = now;
            OffersCondition.ChargeUnbreakable++;
            TryActivateOffers(Of(OffersCondition.Condition.Unbreakable));
        }
        flagBuyInStore = false;
    }

    /// <summary>Shows the first that can be shown.</summary>
    public bool TryActivateOffers(IEnumerable<Offer> offers)
    {
        var type = Store.PurchasersCountHaveBought < 1 ? OfferType.conversion : OfferType.progressive;
        int tier = type == OfferType.conversion ? GetTierLvlConversion() : ReCalculateProgressiveTier();
        return offers.Any(offer => TryActiveOffer(offer, tier, type));
    }

    public bool TryActiveOffer(Offer offer, int tier, OfferType type)
    {
        if (!offer.CanBeShow(tier, type)) return false;
        offer.Show(offer.GetSuitablePack(tier, type), type);
        if (OpensWindows) StartRoutine(ShowPopup(offer));
        return true;
    }

    private static Offer[] LoadOffers()
    {
        var offers = Catalogue.Find<Offer[]>(Config) ?? [];
        foreach (var offer in offers) offer.LoadFromPP();
        return offers;
    }

    private IEnumerable<Offer> Of(OffersCondition.Condition condition) => allOffers.Where(offer => offer.condition == condition);

    private int ReCalculateProgressiveTier()
    {
        int tier = CalculateLvlProgressiveTier(Store.TotalAmountPaid);
        foreach (var offer in allOffers) SetTierProgressiveGroup(offer.groupProgressive, tier);
        return tier;
    }

    /// <summary>An offer waits for other popups, so that they come one at a time.</summary>
    private IEnumerator<Wait> ShowPopup(Offer offer)
    {
        pendingPopups++;
        yield return Wait.Until(() => CountActivePopup == 0);
        pendingPopups--;
        OfferPopup.Show(offer);
    }

    /// <summary>A purchase in the same scene brings the next offer.</summary>
    private IEnumerator<Wait> WatchForPurchase()
    {
        int purchases = Store.PurchasersCountHaveBought;
        var scene = Scenes.Active;
        while (Store.PurchasersCountHaveBought == purchases && Scenes.Active == scene) yield return Wait.Seconds(.5f);
        if (Store.PurchasersCountHaveBought != purchases) TryActivateOffers(allOffers);
    }
}
