/*
 * Lays out what the shops have in common and fills it in when the owning panel calls Repaint; it
 * listens to no event itself. The constructor binds cells to the shop's offers and to its basket,
 * and keeps the labels in arrays, so that one index means the same place in the collection and in
 * the labels. Fund, total and prices are read from the shop at each Repaint, while the surcharge
 * and the remark come from the caller.
 */
using static Tavrel.Content.Trading.TradePanels;

namespace Tavrel.Content.Trading;

/// <summary>What every shop's panel shows: the trader, the offers with their prices, the basket, the bill and the button that pays it.</summary>
internal sealed class ShopView
{
    /// <summary>
    /// The offers take a heading of 28 and four steps, so 48 leaves 20 free above the basket's
    /// heading.
    /// </summary>
    private const float Top = SidePanels.Top, Step = Sizes.Slot + Sizes.SlotGap, BasketTop = Top + 4 * Step + 48, BillTop = 560;

    private readonly ShopWindow shop;
    private readonly (Label Name, Label Price)[] offers;
    private readonly Label[] basketPrices;
    private readonly (Label Name, Label Value)[] bill;
    private readonly Label shortfall;

    public ShopView(ShopWindow shop, Panel panel, Action buy)
    {
        // Has to come before the offers are made, since Offer reads this field.
        this.shop = shop;
        Trader = new(panel, TradePanels.Column);
        panel.Words("OffersTitle", TextStyle.Overline, Palette.Dust, Goods, Top, GoodsWidth, "Trader/Offers");
        var shelves = panel.Part("Offers", Goods, Top + 28, GoodsWidth, 4 * Step);
        offers = [.. Enumerable.Range(0, ShopStock.Slots).Select(index => Offer(shelves, index))];

        panel.Words("BasketTitle", TextStyle.Overline, Palette.Dust, Goods, BasketTop, GoodsWidth, "Trader/Basket");
        var basket = panel.Part("Basket", Goods, BasketTop + 28, GoodsWidth, Step + 28);
        basketPrices = [.. Enumerable.Range(0, ShopStock.Slots).Select(index =>
        {
            basket.Cell<ItemCollectionSlot>(shop.selectedItemsCollection, index, index * Step, 0);
            var price = basket.Words("Price", TextStyle.Caption, Palette.Bone, index * Step - 4, Sizes.Slot + 4, Step);
            price.Alignment = Side.Center;
            return price;
        })];

        // Four lines, 34 apart, from 560 to 662. Repaint fills them by number: fund, total, left,
        // surcharge.
        bill = [.. Enumerable.Range(0, 4).Select(line =>
        {
            var value = panel.Words("Amount", TextStyle.Count, Palette.Bone, Gap.Inside, BillTop + line * 34, TradePanels.Column);
            value.Alignment = Side.Right;
            return (panel.Words("Entry", TextStyle.Body, Palette.Dust, Gap.Inside, BillTop + line * 34, TradePanels.Column - 70), value);
        })];
        shortfall = panel.Words("Shortfall", TextStyle.Body, Palette.Dust, Goods, BasketTop + Step + 76, GoodsWidth);
        Buy = RequestPanels.MainButton(panel, "Buy", "Trader/Buy", "check", buy);
        Buy.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, 240, Sizes.Button);
    }

    public TraderCard Trader { get; }
    public Button Buy { get; }

    /// <param name="priceTerm">Words an {amount} of the shop's money.</param>
    /// <param name="remark">Why nothing is sold now, in place of the line that says how to buy or what is missing.</param>
    public void Repaint(string fundTerm, string priceTerm, int surcharge, string? remark = null)
    {
        bool isShut = remark != null;
        string Price(InventoryItemBase? item) => item == null ? "" : Fill(priceTerm, ("amount", shop.PriceOf(item)));
        foreach (var (index, (name, price)) in offers.Index())
        {
            var item = shop.shopCollection[(uint)index].item;
            name.Text = item?.nameLocalize ?? "";
            price.Text = Price(item);
            // A price is weighed against the whole fund, not against what the basket leaves: with
            // 10 in the fund and 8 in the basket, an offer at 5 stays bright.
            price.Color = isShut || item != null && shop.PriceOf(item) > shop.Fund ? Palette.Ash : Palette.Chalk;
            basketPrices[index].Text = shop.selectedItemsCollection[(uint)index].item is { } chosen ? $"{shop.PriceOf(chosen)}" : "";
        }

        // Below zero, left is what the fund lacks; above zero, lackingGold is what the hero lacks
        // for the surcharge. A fund of 10, a total of 14, a surcharge of 8 and 5 gold give -4 and
        // 3, and so "Trader/ShortOfBoth".
        int left = shop.Fund - shop.Total, lackingGold = surcharge - (int)GameManager.Instance!.gold;
        Line(0, fundTerm, shop.Fund);
        Line(1, "Trader/Total", shop.Total);
        // With a surcharge the gap is to be met in gold, so the line shows 0 and not a negative
        // number.
        Line(2, "Trader/Left", surcharge > 0 ? 0 : left, isShort: surcharge == 0 && left < 0);
        Line(3, "Trader/Surcharge", surcharge > 0 ? surcharge : null, isShort: lackingGold > 0);
        // The first match wins, so the order matters: the later cases can take it that the fund
        // falls short, and the last two that there is a surcharge.
        string term = (left, surcharge, lackingGold) switch
        {
            ( >= 0, _, _) => "Trader/HowToBuy",
            (_, 0, _) => "Trader/Short",
            (_, _, > 0) => "Trader/ShortOfBoth",
            _ => "Trader/ShortButGold",
        };
        string missing = Fill(priceTerm, ("amount", -left));
        shortfall.Text = remark ?? Fill(term, ("missing", missing), ("gold", surcharge), ("more", lackingGold));
        // Quiet for plain advice, amber when the shop can sell in spite of the remark or the gap,
        // and the bad colour when it can't.
        if (remark == null && left >= 0) shortfall.Color = Palette.Dust;
        else if (shop.CanBuy) shortfall.Color = Palette.AmberLit;
        else shortfall.Color = Palette.Bad;
        Buy.IsUsable = shop.CanBuy;
        // With no remark and enough money, the reason given is that nothing is chosen; otherwise
        // the line above serves as the reason.
        Buy.WhyNot = remark == null && left >= 0 ? Translations.Format("Trader/NothingChosen") : shortfall.Text;
    }

    /// <summary>
    /// Two offers to a shelf: index 3 gives column 1 and row 1, so it stands four steps in and one
    /// step down.
    /// </summary>
    private (Label, Label) Offer(Area shelves, int index)
    {
        float left = index % 2 * 4 * Step, top = index / 2 * Step, words = left + Sizes.Slot + 14, width = 3 * Step - 20;
        shelves.Cell<WantedSlot>(shop.shopCollection, index, left, top).WhoWants = QuestBook.WhoLacks;
        return (shelves.Words("Name", TextStyle.Strong, Palette.Bone, words, top + 14, width),
            shelves.Words("Price", TextStyle.Count, Palette.Chalk, words, top + 44, width));
    }

    /// <summary>
    /// A null amount blanks both the entry and its value, while zero is still printed.
    /// </summary>
    private void Line(int line, string term, int? amount, bool isShort = false)
    {
        bill[line].Name.Text = amount == null ? "" : Translations.Format(term);
        bill[line].Value.Text = $"{amount}";
        bill[line].Value.Color = isShort ? Palette.Bad : Palette.Bone;
    }
}
