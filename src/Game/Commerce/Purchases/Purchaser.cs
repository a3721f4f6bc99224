/*
 * Leads every payment to Deliver, whether the platform's store or the browser service took it.
 * Started loads the products and their prices, and until that has succeeded BuyProductID refuses
 * everything. BuyPack offers the purchase to the browser service first and otherwise goes on to
 * Buy, which waits for the store. ProcessPurchases then delivers what is pending and confirms it.
 * Deliver keeps a list of handled transaction ids, so a payment that turns up again isn't granted
 * again.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.LiveOps;

namespace Tavrel.Game.Commerce;

/// <summary>Sells packs through the platform's store. A payment is confirmed only when its goods are on the disk.</summary>
public sealed class Purchaser : Singleton<Purchaser>
{
    private const string HandledKey = "HandledTransactions";
    /// <summary>
    /// An id is recognised only while it is among the last 200; older ones drop off the front of
    /// the list.
    /// </summary>
    private const int HandledKept = 200;
    private static readonly int[] boxesOfBundle = [1, 5, 10];
    internal static readonly string[] packs_battle_pass = ["pack_130_1", "pack_131_1", "pack_132_1"];
    private IReadOnlyDictionary<string, ProductPrice>? products;
    private bool isBuying;

    public static bool CanSell => PlatformServices.Store.IsOpen || YooKassaPaymentService.IsAvailable;

    /// <summary>The Company's counter, where that is the one that sells.</summary>
    public static CompanyStore? Company => YooKassaPaymentService.IsAvailable ? null : PlatformServices.Store as CompanyStore;

    /// <summary>
    /// Promotion packs are added by their keys because they have no entry among the prices.
    /// </summary>
    private static IEnumerable<string> ProductIds => StorePacks.Instance.prices.Keys
        .Concat(StorePacks.Instance.packs.Keys.Where(key => key.StartsWith(StorePacks.PromoPrefix)));

    public bool IsInitialized() => products != null;

    /// <summary>
    /// The browser service counts as selling every product. Otherwise the answer is false until the
    /// store's list has loaded.
    /// </summary>
    public static bool Sells(string product) => YooKassaPaymentService.IsAvailable || CanSell && Instance?.products?.ContainsKey(product) == true;

    public void BuyPack(string productID) => BuyPack(EnumUtil.ToPack(productID));

    public void BuyPack(Pack pack)
    {
        // The Company's counter takes gold within the game, so it needs no connection.
        if (Company == null && !GameManager.IsInternetAvailable())
        {
            Catalogue.Make(NoInternetConnectionPopup.Template);
            return;
        }
        // Get answers an unlisted pack with a default whose pack is _unknown, and that ends the
        // purchase here.
        if (StorePacks.Instance.storePacksConfig.Get(pack) is not { pack: not Pack._unknown } config) return;
        bool isPaidInBrowser = YooKassaPaymentService.Instance?.TryHandlePurchase(config) == true;
        if (!isPaidInBrowser) BuyProductID(config.idGP);
    }

    public void BuyProductID(string productId)
    {
        // A request that comes while another purchase is under way is dropped without a message.
        if (products == null) Log.Error("Purchasing is not initialized");
        else if (!products.ContainsKey(productId)) Log.Error("No product has id " + productId);
        else if (!isBuying) StartRoutine(Buy(productId));
    }

    /// <summary>Delivers a paid product, unless that payment has been delivered before.</summary>
    /// <returns>Whether the goods are with the player now.</returns>
    public static bool Deliver(Purchase purchase)
    {
        string before = PlayerPrefsExtend.GetString(HandledKey);
        string[] handled = before.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // True, so that the caller confirms or forgets a payment whose goods were saved before the
        // game stopped.
        if (handled.Contains(purchase.TransactionId)) return true;
        // Leaves before the id is recorded, so an unrecognized product isn't marked as handled and
        // can be tried again.
        if (GrantOf(purchase.Product) is not { } grant)
        {
            Log.Error($"ProcessPurchase: FAIL. Unrecognized product: '{purchase.Product}'");
            StoreNotice.Show("Store/NotDelivered");
            return false;
        }
        // Has to come before the grant: the grants in Store end with Commit, which puts the id,
        // the charge and the goods on the disk together. Recorded afterwards, a crash between the
        // two would let the same payment grant twice.
        PlayerPrefsExtend.SetString(HandledKey, string.Join('\n', handled.Append(purchase.TransactionId).TakeLast(HandledKept)));
        // A gift for a full card has the same currency but an amount of 0, so it is neither
        // charged nor reported as an order.
        bool isOrder = purchase is { Currency: CompanyStore.Currency, Amount: > 0 };
        if (isOrder) CompanyStore.Charge(purchase);
        grant();
        if (isOrder) CompanyStore.Report(purchase);
        else if (!StorePacks.KeyOf(purchase.Product).StartsWith(StorePacks.PromoPrefix)) Report(purchase);
        Store.Existing?.purchase_received = true;
        Log.Detail($"ProcessPurchase: PASS. Product: '{purchase.Product}'");
        return true;
    }

    protected override void Started()
    {
        // With browser payments the platform's list is never requested, and products stays null.
        if (PlatformServices.Store.IsOpen && !YooKassaPaymentService.IsAvailable) StartRoutine(InitializePurchasing());
    }

    private static void Report(Purchase purchase)
    {
        var (product, transaction, amount, currency) = purchase;
        string key = StorePacks.KeyOf(product), name = $"{key} - {StorePacks.Instance.packs.GetValueOrDefault(key)?.namePackEnglish}";
        float dollars = StorePacks.Instance.storePacksConfig.packs.FirstOrDefault(config => config.idGP == product)?.priceUSD ?? 0;
        var tier = GameManager.Instance!.Tier;
        ServerManager.Instance?.SetBuy("", name, transaction, amount, currency, dollars);
        // A purchase that cost nothing is told to the server but not counted as revenue.
        if (amount <= 0) return;
        GameAnaliticsManager.Instance?.Payment(name, transaction, amount, currency, key);
        (string, object?)[] source = YooKassaPaymentService.IsAvailable ? [] : [("source", "GooglePlay")];
        PendrixSDK.Instance?.TrackEvent("RealPayment", [("productId", product), ("price", (float)amount), ("currency", currency),
            ("transactionId", transaction), .. source, ("tier", (int)tier), ("tierName", tier)]);
    }

    /// <summary>
    /// Returns the delivery without running it, so that Deliver can record the id and take the
    /// price first. Null means an unknown product.
    /// </summary>
    private static Action? GrantOf(string id)
    {
        string key = StorePacks.KeyOf(id);
        if (!ProductIds.Contains(id)) return null;
        if (packs_battle_pass.Contains(id)) return () => BattlePassController.OnPurchase(id);
        if (key.StartsWith(StorePacks.PromoPrefix)) return () => Store.PromoPack(key);
        // A second size among the prices marks a pack sold in bundles of boxes. The last digit
        // picks the count: "pack_5_3" has the key "pack_5", and '3' - '1' = 2 gives 10 boxes.
        if (StorePacks.Instance.prices.ContainsKey(key + "_2")) return () => Store.BuyPack(id, boxesOfBundle[id[^1] - '1']);
        return () => Store.BuyStaticPack(id);
    }

    private IEnumerator<Wait> InitializePurchasing()
    {
        var asked = PlatformServices.Store.Prices(ProductIds);
        if (!asked.IsCompleted) yield return Wait.Until(() => asked.IsCompleted);
        if (!asked.IsCompletedSuccessfully)
        {
            Log.Error($"Purchasing failed to initialize. Reason: {asked.Exception?.InnerException?.Message}");
            yield break;
        }
        products = asked.Result;
        // Replaces list prices with the store's own. Promotions are passed over, since they have
        // no price to replace, and an empty text leaves the old price standing.
        foreach (var (product, price) in products.Where(known => StorePacks.Instance.prices.ContainsKey(known.Key) && known.Value.Text != ""))
            StorePacks.Instance.SetPrice(product, price.Text, (float)price.Amount);
        // Delivers what was paid in an earlier run but never confirmed.
        ProcessPurchases();
    }

    private IEnumerator<Wait> Buy(string productId)
    {
        isBuying = true;
        var buying = PlatformServices.Store.Buy(productId);
        if (!buying.IsCompleted) yield return Wait.Until(() => buying.IsCompleted);
        isBuying = false;
        // A task that threw or was cancelled has no result to read and counts as Failed.
        var result = buying.IsCompletedSuccessfully ? buying.Result : PurchaseResult.Failed;
        if (result != PurchaseResult.Bought) Log.Info($"OnPurchaseFailed: FAIL. Product: '{productId}', PurchaseFailureReason: {result}");
        if (result == PurchaseResult.Failed) StoreNotice.Show("Store/PaymentFailed");
        // Runs after a failure too, as other payments may be waiting.
        ProcessPurchases();
    }

    private static void ProcessPurchases()
    {
        Purchase[] delivered;
        do // one may bring the next, as a gift does
        {
            // The whole array is built before the first Confirm, because confirming changes what
            // is pending. A refused purchase is left out, so it is neither confirmed nor keeps the
            // loop going. If an order takes the gold spent from 450 to 550, the first pass
            // delivers the order and the second finds the gift for the card filled at 500.
            delivered = [.. PlatformServices.Store.Pending.Where(Deliver)];
            foreach (var purchase in delivered) PlatformServices.Store.Confirm(purchase);
        }
        while (delivered.Length > 0);
    }
}
