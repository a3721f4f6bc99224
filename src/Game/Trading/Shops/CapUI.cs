/*
 * Runs one window for three counters, with TypeShop choosing the money, the prices and the stock.
 * Show sets the kind and opens the window; OnWindowShown then picks the message, fills an empty
 * stock and paints it. ClickOnExchangeButton splits the bill over the basket, has Pay called
 * through SellBasket, and counts the purchase when the shop takes credits. The stock lives in
 * GameManager, so drawing and buying here change the game's own dictionaries.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>The one window of the shops for caps and for credits, and of the bar. Gold makes up for missing caps or credits, dearly.</summary>
public sealed partial class CapUI : ShopWindow
{
    /// <summary>
    /// The least gold asked when the fund falls short. With a total of 100, a fund of 60 and a
    /// basket worth 50 gold, 40 * 2 * 50 / 100 gives 40 gold; a shortage of 1 gives 1, which is
    /// raised to 10.
    /// </summary>
    private const int LeastSurcharge = 10;

    public int priceInGoldToUpdateMenu = 10;

    /// <summary>What one thing of the basket costs, in the shop's currency and in gold on top.</summary>
    public readonly record struct EvaluationItem(int ShopCurrencyValue, int SurchargeGoldPerItem);

    /// <summary>Which money changes hands.</summary>
    public enum Operation { Exchange, UpdateMenu, AdsReward }

    /// <summary>Told before the money moves, so that the screen can fly its coins.</summary>
    public event Action<Operation>? Paying;

    public TypeShop TypeShop { get; private set; }

    /// <summary>What the trader says.</summary>
    public string Message { get; private set; } = "";

    /// <summary>How many of each dish the bar serves.</summary>
    public int PortionSize { get; private set; } = 1;

    public override int Fund => TypeShop switch { TypeShop.CapShop => Game.Cap, TypeShop.CreditShop => Game.Credit, _ => (int)Game.gold };

    /// <summary>
    /// The extra pay is added once for the whole basket, and not while the basket is empty.
    /// </summary>
    public override int Total => base.Total + (HasSelection ? DueExtraPay : 0);

    public bool IsLockedBySale => TypeShop == TypeShop.CapShop && ShareManager.ClosesShop;

    public override bool CanBuy => HasSelection && !IsLockedBySale && (Fund >= Total || PaysRestInGold);

    /// <summary>
    /// The bar is left out because its fund is gold already, so no second purse can make up a
    /// shortage.
    /// </summary>
    private bool PaysRestInGold => TypeShop != TypeShop.Bar && Game.gold >= GetSurchageGoldValue();

    public bool CanUpdateMenu => TypeShop == TypeShop.Bar || Game.gold >= priceInGoldToUpdateMenu;

    private bool HasSelection => !selectedItemsCollection.isEmpty;

    /// <summary>
    /// Hands out the game's own dictionaries, not copies: GenarateTheShop and SaveShopDataInPP tell
    /// the shops apart by reference.
    /// </summary>
    private SortedDictionary<int, CapShopItem> shopDictionary =>
        TypeShop switch { TypeShop.CapShop => Game.capShop, TypeShop.CreditShop => Game.creditShop, _ => Game.bar };

    public static int GoldValueOf(InventoryItemBase item) =>
        Up((item.durability < 1 ? 1 : item.DurabilityPercentage) * item.Coins * item.currentStackSize);

    public void Show(TypeShop kind)
    {
        // The kind changes between hiding and showing, because OnWindowShown chooses the message
        // and the stock by TypeShop.
        window.Hide();
        TypeShop = kind;
        window.Show();
    }

    public override int PriceOf(InventoryItemBase item) =>
        TypeShop switch { TypeShop.CapShop => item.CapCoins, TypeShop.CreditShop => item.CreditCoins, _ => Up(item.Coins * item.currentStackSize) };

    /// <summary>The missing part of the price, at twice the basket's rate in gold.</summary>
    public int GetSurchageGoldValue() => TypeShop == TypeShop.Bar || Fund >= Total ? 0
        : Math.Max(LeastSurcharge, Up((float)(Total - Fund) * 2 * selectedItemsCollection.Held.Sum(GoldValueOf) / Total));

    /// <summary>Splits the payment over the basket by the prices. The last thing bears what the rounding leaves.</summary>
    public Dictionary<InventoryItemBase, EvaluationItem> Get4SelectedItemsDictionaryValues()
    {
        InventoryItemBase[] basket = [.. selectedItemsCollection.Held];
        int total = Total, surcharge = GetSurchageGoldValue();
        int currencyLeft = Math.Min(total, Fund), goldLeft = surcharge;
        // If the fund exceeds the total, dividing by the total without extra pay spreads that pay
        // over the items: prices 60 and 40 with 25 extra give 1.25, so 75 and 50. If the fund is
        // short, the share is the part it covers: 60 of 100 gives 0.6.
        float share = (float)currencyLeft / Math.Max(1, Fund > total ? base.Total : total);
        Dictionary<InventoryItemBase, EvaluationItem> parts = [];
        foreach (var item in basket)
        {
            // The last item takes all that is left, so the parts add up to exactly what is due.
            // Math.Min stops earlier parts, which are rounded up, from taking more than remains.
            var part = parts[item] = item == basket[^1] ? new(currencyLeft, goldLeft) : new(
                Math.Min(currencyLeft, Up(share * PriceOf(item))), Math.Min(goldLeft, Up((float)surcharge / Math.Max(1, total) * PriceOf(item))));
            currencyLeft -= part.ShopCurrencyValue;
            goldLeft -= part.SurchargeGoldPerItem;
        }
        return parts;
    }

    public void ClickOnExchangeButton()
    {
        if (!CanBuy) return;
        // Split before the sale starts, since each Pay lowers the fund and a later split would
        // come out differently.
        var parts = Get4SelectedItemsDictionaryValues();
        bool isFirst = true;
        if (SellBasket(item =>
        {
            // Told once for a purchase, and only when the sale gets as far as paying for an item.
            if (isFirst) Paying?.Invoke(Operation.Exchange);
            isFirst = false;
            Pay(item, parts[item]);
        }))
        {
            if (TypeShop == TypeShop.CreditShop) ExtraPayCalculate();
            Game.SaveInventory();
        }
        RepaintLayout();
    }

    public void ClickOnButtonUpdateMenu()
    {
        if (TypeShop == TypeShop.Bar) ClickOnButtonUpdateBar(PortionSize);
        else if (CanUpdateMenu)
        {
            Paying?.Invoke(Operation.UpdateMenu);
            Game.GenarateTheShop(shopDictionary);
            Game.SaveGold(Game.gold - priceInGoldToUpdateMenu);
            ShopRepaint(shopDictionary.Values);
        }
    }

    public void ClickOnButtonUpdateBar(int size)
    {
        // The size is kept in PortionSize, so later menus use it too.
        Game.GenerateBarMenu(PortionSize = size);
        ShopRepaint(shopDictionary.Values);
    }

    protected override void Created()
    {
        base.Created();
        window.OnHide += () => GameManager.showedBarItems.Clear();
    }

    protected override void OnWindowShown()
    {
        CheckAdsLock();
        // Comes before the painting because it also ends an expired credit day, which resets the
        // extra pay that Total includes.
        ChooseMessage();
        if (TypeShop == TypeShop.Bar)
        {
            if (shopDictionary.Count == 0) Game.GenerateBarMenu(PortionSize);
        }
        else if (shopDictionary.Count == 0) Game.GenarateTheShop(shopDictionary);
        else if (TypeShop == TypeShop.CreditShop && ShopStock.DueAlchemyItem is { } due && Game.creditShop.Values.All(offer => offer.ID != due))
        {
            // Reached when the stock was drawn before the quest was finished, and also after the
            // item was bought, so it returns at each opening while it is due.
            ShopStock.PutAlchemyItem(Game.creditShop, due);
            Game.SaveShopDataInPP(Game.creditShop);
        }
        ShopRepaint(shopDictionary.Values);
    }

    /// <summary>
    /// Rounds up, but forgives float noise: 42.00001 gives 42, while 42.01 gives 43.
    /// </summary>
    private static int Up(float value) => (int)MathF.Ceiling(value - 1e-4f);


    private void Pay(InventoryItemBase item, EvaluationItem part)
    {
        if (TypeShop == TypeShop.CapShop) Game.Cap -= part.ShopCurrencyValue;
        else if (TypeShop == TypeShop.CreditShop) Game.Credit -= part.ShopCurrencyValue;
        int gold = TypeShop == TypeShop.Bar ? part.ShopCurrencyValue : part.SurchargeGoldPerItem;
        if (gold > 0) Game.SaveGold(Game.gold - gold);
        // The cast goes by number, so TypeShop and TypeShopCurrency must keep matching values.
        GameAnaliticsManager.Instance?.ChangeShopCurrencyForItems(
            item.name, (int)item.currentStackSize, ((TypeShopCurrency)TypeShop).ToString(), part.ShopCurrencyValue, part.SurchargeGoldPerItem);
        Game.RemoveItemShop(shopDictionary, (int)item.ID, (int)item.currentStackSize);
    }

    private void ChooseMessage()
    {
        if (TypeShop == TypeShop.CreditShop) EndExpiredCreditDay();
        if (IsLockedBySale) Message = ShareManager.Instance?.CurrentShareMsgShort ?? "";
        else if (DueExtraPay > 0) Message = ExtraPayMessage;
        else
            Message = Translations.Format(TypeShop switch
            {
                TypeShop.Bar => $"Trader/Bar/Message_{Chance.Range(1, 4)}",
                TypeShop.CreditShop => $"Trader/CreditShop/MsgShop_{Chance.Range(1, 5)}",
                _ => $"Trader/Adventurer/MsgShop_{Chance.Range(1, 5)}",
            });
    }
}
