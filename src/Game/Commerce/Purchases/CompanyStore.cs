using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Commerce;

/// <summary>
/// Takes the hero's own gold where the platform has no store. An order is paid when it is delivered, so that gold and goods change hands
/// in one save. Orders fill a card of stamps, and each full card brings one of the promotion packs.
/// </summary>
public sealed class CompanyStore : IStore
{
    public const string Currency = "Gold";
    public const int GoldPerCard = 500;
    private const string SpentKey = "CompanyGoldSpent", GiftsKey = "CompanyGiftsSent";

    private readonly List<Purchase> orders = [];
    private readonly Dictionary<string, int> prices = [];

    public bool IsOpen => true;
    public IReadOnlyList<Purchase> Pending => [.. orders, .. GiftsDue];

    /// <summary>Gold for which there are stamps on the present card.</summary>
    public static int OnCard => Spent % GoldPerCard;

    private static int Spent => PlayerPrefsExtend.GetInt(SpentKey);
    private static StorePacks Packs => StorePacks.Instance;

    private static IEnumerable<Purchase> GiftsDue
    {
        get
        {
            string[] gifts = [.. Packs.packs.Keys.Where(key => key.StartsWith(StorePacks.PromoPrefix))];
            for (int card = PlayerPrefsExtend.GetInt(GiftsKey); card < Spent / GoldPerCard; card++)
                yield return new(gifts[card % gifts.Length], $"stamps-{card}", 0, Currency);
        }
    }

    /// <summary>Opens it, unless there is another store.</summary>
    public static void Open()
    {
        if (!PlatformServices.Store.IsOpen) PlatformServices.Store = new CompanyStore();
    }

    public Task<IReadOnlyDictionary<string, ProductPrice>> Prices(IEnumerable<string> products)
    {
        foreach (string product in products)
            if (PriceOf(product) is > 0 and var price) prices[product] = price;
        return Task.FromResult<IReadOnlyDictionary<string, ProductPrice>>(
            prices.ToDictionary(entry => entry.Key, entry => new ProductPrice(Figures.Grouped(entry.Value), entry.Value, Currency)));
    }

    public Task<PurchaseResult> Buy(string product)
    {
        orders.Add(new(product, $"order-{PlatformServices.Device.NewGuid():N}", prices[product], Currency));
        return Task.FromResult(PurchaseResult.Bought);
    }

    public void Confirm(Purchase purchase)
    {
        if (orders.Remove(purchase)) return;
        PlayerPrefsExtend.SetInt(GiftsKey, PlayerPrefsExtend.GetInt(GiftsKey) + 1);
        StoreNotice.Show("Store/CardFull");
    }

    public bool CanPay(string product) => GameManager.Instance!.gold >= prices.GetValueOrDefault(product);

    /// <summary>Says why, if it does.</summary>
    public bool Refuses(string product)
    {
        bool holdsAddress = Packs.packs[StorePacks.KeyOf(product)].pack.Any(entry => entry.item == ItemName.Trash_MaraudersCoordinatesPurchase);
        if (holdsAddress && !EventsReturnStolenController.CanUseCoordinates) StoreNotice.Show("Store/NothingStolen");
        else if (!CanPay(product)) NotEnoughGold.Show(prices[product], leavesOne: false);
        else return false;
        return true;
    }

    /// <summary>Takes the price. Whoever delivers the goods saves.</summary>
    public static void Charge(Purchase order)
    {
        GameManager.Instance!.SpendGold((float)order.Amount);
        PlayerPrefsExtend.SetInt(SpentKey, Spent + (int)order.Amount);
    }

    /// <summary>Like whatever else is bought for gold, and never as a payment.</summary>
    public static void Report(Purchase order)
    {
        var pack = Packs.packs[StorePacks.KeyOf(order.Product)];
        GameAnaliticsManager.Instance?.InAppPurchase(pack.namePackEnglish, "catalogue", 1, (int)order.Amount, Currency);
        PendrixSDK.Instance?.TrackEvent("Purchase", ("productId", order.Product), ("goldPrice", (int)order.Amount),
            ("isOffer", pack.group == Group.Offer));
    }

    /// <summary>
    /// What a roll of coins costs in dollars, everything else at that price costs in gold. Who buys several sets at once never pays more than
    /// for each alone, and a discount is taken from that.
    /// </summary>
    /// <returns>0 for what it doesn't sell: coins, and what belongs to the season.</returns>
    private static int PriceOf(string product)
    {
        if (!Packs.prices.ContainsKey(product) || Purchaser.packs_battle_pass.Contains(product)) return 0;
        var config = Packs.storePacksConfig.Get(EnumUtil.ToPack(product));
        var contents = Packs.packs[config.idShort].pack;
        if (contents.Any(entry => entry.item == ItemName.Resources_Gold)) return 0;
        int price = config.priceGold;
        foreach (var other in Packs.storePacksConfig.packs)
            if (other is { discountPercent: 0, isPriceGold: false } && other.idShort != config.idShort
                && SetsIn(contents, Packs.packs[other.idShort].pack) is > 0 and var sets)
                price = Math.Min(price, sets * other.priceGold * (100 - config.discountPercent) / 500 * 5);
        return price;
    }

    /// <returns>How many times the one makes up the whole; 0 when it doesn't.</returns>
    private static int SetsIn(IReadOnlyList<StoreItem> whole, IReadOnlyList<StoreItem> one)
    {
        int sets = whole[0].number / one[0].number;
        bool isMultiple = whole.Count == one.Count
            && whole.Zip(one).All(pair => pair.First.item == pair.Second.item && pair.First.number == sets * pair.Second.number);
        return isMultiple ? sets : 0;
    }
}
