/*
 * Builds a tray for each of the scavenger's rows and keeps the controls that change in a Line.
 * Repaint refreshes everything on the window's Repainted event and ends with ShowTimers, which
 * Frame also calls when the seconds to departure have changed. The window counts its rows from 1
 * and the lines array from 0, so each step between them adds or takes one. A row's state decides
 * what its tray shows: cells and sale when open, an offer to unlock when closed, and a reason
 * whenever it isn't open.
 */
using static Tavrel.Content.Trading.TradePanels;

namespace Tavrel.Content.Trading;

/// <summary>Shows a <see cref="ScavengerUI"/>: each row with what every thing in it and the lot will fetch, or why nothing can be put in.</summary>
internal sealed class ScavengerPanel : Component
{
    private const float Step = Sizes.Slot + Sizes.SlotGap, RowHeight = 228, ShutHeight = 112, Inset = 20;

    /// <summary>
    /// What is changed after building. Open holds the cells, prices, reward, sum and sell button,
    /// so that one switch hides them together.
    /// </summary>
    private sealed record Line(Surface Tray, Label Places, SceneObject Open, Label[] Prices, Slot Reward, Label Sum, Button Sell, Button Deal, Label WhyShut);

    private ScavengerUI rows = null!;
    private Panel panel = null!;
    private TraderCard trader = null!;
    private Button allowance = null!;
    private Line[] lines = [];
    /// <summary>
    /// Differs from any count of zero or more, so the first Frame writes the timers even if nothing
    /// was repainted before.
    /// </summary>
    private long shownSeconds = -1;

    /// <summary>
    /// Completes translation keys, as in "Trader/Scavenger/GreetingCaps", and names the coins that
    /// fly after a sale.
    /// </summary>
    private string Money => rows.Buyer.IsCapCoins ? "Caps" : "Credits";

    public void Build(ScavengerUI window, Panel frame)
    {
        rows = window;
        panel = frame;
        trader = new(panel, TradePanels.Column);
        allowance = panel.Put<Button>("Allowance", button => button.Clicked = rows.OnCapButtonClicked);
        allowance.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, TradePanels.Column, Sizes.Button);
        lines = [.. Enumerable.Range(1, Scavenger.Rows).Select(Row)];
        // True when at least one story has a quest box that the item would replace. The quest book
        // is read at each call, so the answer follows it.
        rows.IsSpokenFor = item => QuestBook.Stories.Any(story => story.Things.OfType<QuestBox>().Any(box => box.Replaces((ItemName)item.ID)));
        rows.Repainted += Repaint;
        // The event carries a row counted from 1: row 2 is lines[1].
        rows.Sold += line => FlyCoins(lines[line - 1].Reward, Money, toHero: true);
    }

    protected override void Frame()
    {
        if (shownSeconds != rows.Buyer.SecondsToDeparture) ShowTimers();
    }

    private Line Row(int number)
    {
        const float RewardLeft = GoodsWidth - Inset - Sizes.Slot, ButtonLeft = GoodsWidth - Inset - 220;
        var tray = panel.Put<Surface>($"Row {number}", surface => surface.Kind = SurfaceKind.Inset);
        tray.Words("Title", TextStyle.Overline, Palette.Dust, Inset, 14, 300, $"Trader/Scavenger/Row_{number}");
        // Starts above the last slot but one and ends at the right edge of the last, so the count,
        // set to the right, lines up with the cells.
        var places = tray.Words("Places", TextStyle.Overline, Palette.Dust, Inset + (ScavengerUI.RowSlots - 2) * Step, 14, 2 * Step - Sizes.SlotGap);
        places.Alignment = Side.Right;
        var open = tray.Part("Open", 0, 0, GoodsWidth, RowHeight);
        Label[] prices = [.. Enumerable.Range(0, ScavengerUI.RowSlots).Select(i =>
        {
            // The cells of all rows lie in one collection, one row after another: row 2 begins at
            // index RowSlots.
            open.Cell<ItemCollectionSlot>(rows, (number - 1) * ScavengerUI.RowSlots + i, Inset + i * Step, 46);
            var price = open.Words("Price", TextStyle.Caption, Palette.AmberLit, Inset + i * Step, 50 + Sizes.Slot, Sizes.Slot);
            price.Alignment = Side.Center;
            return price;
        })];
        open.Icon("Arrow", "ui-right", Palette.Thread).Area.At(RewardLeft - 88, 78, 24, 24);
        var reward = open.Put<Slot>("Reward", slot => slot.TakesFocus = false);
        reward.Area.At(RewardLeft, 46, Sizes.Slot, Sizes.Slot);
        var sum = open.Words("Sum", TextStyle.Body, Palette.Dust, Inset, 176, ButtonLeft - Inset - 16);
        var sell = open.Put<Button>("Sell", button =>
        {
            button.Term = "Trader/Sell";
            button.Icon = "check";
            button.Clicked = () => rows.Click(number);
            button.IgnoresSecondClick = true;
        });
        sell.Area.At(ButtonLeft, 162, 220, Sizes.Button);
        // Placed on the tray and not in its open part, or it would vanish with the cells just when
        // it is needed. It can share its left edge with the sell button because a row is never
        // open and closed at once.
        var deal = tray.Put<Button>("Unlock", button =>
        {
            button.Icon = "coins";
            button.Kind = ButtonKind.Quiet;
            button.Clicked = () => rows.OnDealButtonClicked(number);
        });
        deal.Area.At(ButtonLeft, 46, 220, Sizes.Button);
        var whyShut = tray.Words("WhyShut", TextStyle.Body, Palette.Dust, Inset, 56, GoodsWidth - 2 * Inset);
        return new(tray, places, open.Object, prices, reward, sum, sell, deal, whyShut);
    }

    private void Repaint()
    {
        bool isCaps = rows.Buyer.IsCapCoins;
        var money = ItemManager.database[isCaps ? ItemName.Resources_Cap : ItemName.Resources_Credit];
        panel.Term = isCaps ? "Trader/Scavenger_Name" : "Trader/Credit_Scavenger_Name_Deal";
        trader.Show(isCaps ? TypeCharacter.Magpie : TypeCharacter.Jackdaw, Translations.Format("Trader/Scavenger/Greeting" + Money));
        allowance.Icon = isCaps ? "bottle-cap" : "voucher";
        allowance.Text = Fill("Trader/Scavenger/Allowance", ("amount", rows.Buyer.AllowanceLeft));
        float top = SidePanels.Top;
        // The first row worth at least one whole coin, or row 1 if there is none. Only its button
        // gets the main look and the TakeAll key, so the key never stands for two rows.
        int firstLot = Enumerable.Range(1, Scavenger.Rows).FirstOrDefault(row => rows.CalculateCap(row) >= 1, 1);
        foreach (var (index, line) in lines.Index())
        {
            var state = rows.Buyer[index + 1];
            int amount = rows.CalculateCap(index + 1);
            line.Tray.Area.At(Goods, top, GoodsWidth, state == ScavengerRow.Open ? RowHeight : ShutHeight);
            // The trays are stacked by their real heights: an open one moves the next down by 228
            // + 24 = 252, a shut one by 112 + 24 = 136.
            top += line.Tray.Area.Height + 24;
            line.Open.SetActive(state == ScavengerRow.Open);
            line.Places.Text = state == ScavengerRow.Open
                ? Fill("Trader/Scavenger/Places", ("taken", rows.CountIn(index + 1)), ("places", ScavengerUI.RowSlots)) : "";
            line.Deal.Object.SetActive(state == ScavengerRow.Closed);
            line.WhyShut.Object.SetActive(state != ScavengerRow.Open);
            line.Deal.Text = Fill("Trader/Scavenger/OpenFor", ("price", GameManager.Instance!.costOpenScavenger));
            // Below one coin the slot still shows the kind of money, but as missing and without a
            // number.
            line.Reward.Item = money.Face() with { Count = amount, Amount = amount > 0 ? $"{amount}" : "", IsMissing = amount < 1, Wears = false };
            // The same index as in Row: the cells of the earlier rows come first.
            foreach (var (i, price) in line.Prices.Index())
                price.Text = rows[(uint)(index * ScavengerUI.RowSlots + i)].item is { } item ? ScavengerRules.InCoins(Scavenger.GetCoins(item)) : "";
            float worth = rows.CalculateCapFloat(index + 1);
            // The worth keeps its fraction, while the sale goes by the whole amount. A lot can
            // therefore show a sum and still be too small to sell.
            line.Sum.Text = worth > 0 ? Fill("Trader/Scavenger/Sum" + Money, ("amount", ScavengerRules.InCoins(worth))) : "";
            line.Sell.IsUsable = amount >= 1;
            (line.Sell.Kind, line.Sell.Action) = index + 1 == firstLot ? (ButtonKind.Main, GameKeys.TakeAll) : (ButtonKind.Plain, "");
            line.Sell.WhyNot = "WhyNot/TooFew";
        }
        // Repaint only shows or hides the reasons; their words are written here.
        ShowTimers();
    }

    private void ShowTimers()
    {
        shownSeconds = rows.Buyer.SecondsToDeparture;
        string used = Fill("Trader/Scavenger/Used" + Money);
        if (shownSeconds > 0) used += " " + Fill("Trader/Scavenger/Leaves", ("time", Clock(shownSeconds)));
        // Open rows get the text too, but Repaint has hidden their label.
        foreach (var (index, line) in lines.Index())
            line.WhyShut.Text = rows.Buyer[index + 1] == ScavengerRow.Used ? used : Fill("Trader/Scavenger/Closed");
    }
}
