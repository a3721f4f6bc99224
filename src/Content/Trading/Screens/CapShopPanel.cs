/*
 * Connects a CapUI to a ShopView and adds what that view lacks: the restock button, the advert
 * button and the bar's choice of portions. Build must come before the first Frame, which may
 * repaint at once. After that Repaint runs on the shop's Repainted event and whenever the advert
 * lock has changed, and Fly answers Paying.
 */
using static Tavrel.Content.Trading.TradePanels;

namespace Tavrel.Content.Trading;

/// <summary>Shows a <see cref="CapUI"/> as Jill's shop, Larson's or the bar.</summary>
internal sealed class CapShopPanel : Component
{
    private static readonly int[] portions = [1, 3, 5];

    private sealed record Profile(TypeCharacter Who, string NameTerm, string FundTerm, string Money);

    private CapUI shop = null!;
    private Panel panel = null!;
    private ShopView view = null!;
    private Button restock = null!, advert = null!;
    private Dropdown dropdown = null!;
    /// <summary>
    /// The advert lock as last painted. Frame compares it with the current one, so Repaint has to
    /// store it or every later frame would repaint.
    /// </summary>
    private int shownLock;

    /// <summary>
    /// Chosen anew at each reading, so it follows TypeShop; any type but the first two is treated
    /// as the bar. Money completes the price key, as in "Trader/Price/Credits", and names the coins
    /// that fly.
    /// </summary>
    private Profile Trader => shop.TypeShop switch
    {
        TypeShop.CapShop => new(TypeCharacter.Adventurer, "Trader/Adventurer_Name", "Inventory/YouHaveCaps_Text", "Caps"),
        TypeShop.CreditShop => new(TypeCharacter.Larson, "Trader/CreditShopTraderName", "Inventory/YouHaveCredits_Text", "Credits"),
        _ => new(TypeCharacter.BarmenBar, "Trader/BarmanName", "Inventory/YouHaveCoins_Text", "Gold"),
    };

    public void Build(CapUI window, Panel frame)
    {
        shop = window;
        panel = frame;
        view = new(shop, panel, shop.ClickOnExchangeButton);
        restock = Plain("Restock", "rotate", shop.ClickOnButtonUpdateMenu);
        restock.Area.Place(Side.BottomLeft, Goods, Gap.Inside, 290, Sizes.Button);
        advert = Plain("Advert", "play", shop.ClickOnAdsButton);
        advert.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, TradePanels.Column, Sizes.Button);
        dropdown = panel.Put<Dropdown>("Portions", list => list.Options.AddRange(portions.Select(size => $"{size}")));
        dropdown.Area.Place(Side.BottomLeft, Goods + 302, Gap.Inside, 100, Sizes.Button);
        // The dropdown reports a position, not a size: position 1 means portions[1], which is 3.
        dropdown.Changed += chosen => shop.ClickOnButtonUpdateBar(portions[chosen]);
        shop.Repainted += Repaint;
        shop.Paying += Fly;
    }

    protected override void Frame()
    {
        // Keeps the countdown on the advert button moving between the shop's own events.
        if (shownLock != CapUI.AdsLock) Repaint();
    }

    private Button Plain(string name, string icon, Action clicked) => panel.Put<Button>(name, button =>
    {
        button.Icon = icon;
        button.Clicked = clicked;
        button.IgnoresSecondClick = true;
    });

    private void Repaint()
    {
        bool isBar = shop.TypeShop == TypeShop.Bar;
        panel.Term = Trader.NameTerm;
        view.Trader.Show(Trader.Who, shop.Message);
        // A remark is passed only while a sale locks the shop; null lets the view choose its own
        // line.
        view.Repaint(Trader.FundTerm, "Trader/Price/" + Trader.Money, shop.GetSurchageGoldValue(), !shop.IsLockedBySale ? null
            : Fill("Trader/Sale/Locked", ("count", ShareManager.SHARE_TASK - ShareManager.Instance?.CountQuest)));
        restock.Text = Fill(isBar ? "Trader/UpdateFree" : "Trader/Update4Coins", ("price", shop.priceInGoldToUpdateMenu));
        restock.Kind = isBar ? ButtonKind.Plain : ButtonKind.Quiet;
        restock.IsUsable = shop.CanUpdateMenu;
        restock.WhyNot = "Inventory/NotEnoughGold_Label";
        dropdown.Object.SetActive(isBar);
        shownLock = CapUI.AdsLock;
        advert.Object.SetActive(AdManager.HasAdverts);
        // A lock above zero shows the time left, otherwise the gold to be earned.
        advert.Text = shownLock > 0 ? Clock(shownLock) : Fill("Trader/Advert", ("gold", shop.adsRewardInGold));
        advert.IsUsable = shop.CanWatchAdvert;
    }

    /// <summary>
    /// An exchange can send two flights, gold for the surcharge and the shop's own money. The sums
    /// are read on arrival of the event, so Paying must be raised while both still stand. Of the
    /// other operations only the advert's reward flies to the hero.
    /// </summary>
    private void Fly(CapUI.Operation operation)
    {
        if (operation != CapUI.Operation.Exchange)
        {
            bool isReward = operation == CapUI.Operation.AdsReward;
            FlyCoins(isReward ? advert : restock, "Gold", toHero: isReward);
            return;
        }
        if (shop.GetSurchageGoldValue() > 0) FlyCoins(view.Buy, "Gold", toHero: false);
        if (shop.Fund > 0) FlyCoins(view.Buy, Trader.Money, toHero: false);
    }
}
