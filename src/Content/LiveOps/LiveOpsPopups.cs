/*
 * Registers a builder for each popup of daily play; a builder puts together the widgets and
 * returns the root object. Popup.Make gives a window and Popup.MakeNotice a small notice; the
 * builder then fills the fields of the popup's component with labels, cells and callbacks, and
 * through these the component shows its content later. The ticket popup has no component of its
 * own kind, so its buttons are wired here with closures.
 */
namespace Tavrel.Content.LiveOps;

/// <summary>The popups of daily play: the calendar, what was given, the season's messages, and its ticket.</summary>
[ContentModule]
internal static class LiveOpsPopups
{
    /// <summary>
    /// TicketOffice is registered under this key and OnBuyPremium opens by it, so both must use the
    /// same one.
    /// </summary>
    private const string Ticket = "BattlePass/BattlePassConfirmationPopup";
    private const float Top = 100;

    public static void Register()
    {
        Catalogue.Add(DailyRewardPopup.Template, Calendar);
        Catalogue.Add(RewardsPopup.Template, Given);
        Catalogue.Add(BattlePassStartPopup.Template, SeasonMessage);
        Catalogue.Add(BattlePassStartPopup.NoticeTemplate, SeasonNotice);
        Catalogue.Add(RewardsPopup.NoticeTemplate, ChristmasBox);
        Catalogue.Add(Ticket, TicketOffice);
    }

    public static void OnBuyPremium() => OfferController.Open(Ticket);

    private static SceneObject Calendar()
    {
        // From left to right come the margin, the grid, a gap of 24, today's inset of 300 and the
        // margin again; right is where the inset begins. The 100 under the grid holds the words,
        // which end 72 below it, and the button.
        float grid = Sizes.Slots(DailyRewardModel.CELL_IN_LINE), tall = Sizes.Slots(DailyRewardModel.LINE_COUNT), right = Gap.Inside + grid + 24;
        var popup = Popup.Make<DailyRewardPopup>("DailyRewardCanvas", "DailyReward/Title", "calendar", right + 300 + Gap.Inside, Top + tall + 100);
        var days = popup.Put<Grid>("Days", days => days.Columns = DailyRewardModel.CELL_IN_LINE);
        days.Area.At(Gap.Inside, Top, grid, tall);
        // Names count from 1 but the array from 0: Day_1 is cellItemsUI[0]. The cells must be put
        // in the order of the days, since the grid places them as they come.
        popup.cellItemsUI = [.. Enumerable.Range(1, DailyRewardModel.Days).Select(day => StoreTiles.PutCell(days, $"Day_{day}", Sizes.Slot))];
        var words = SeasonScreen.Line(popup, "Words", TextStyle.Caption, Palette.Dust, Side.Left,
            SKRect.Create(Gap.Inside, Top + tall + 20, grid, 52));
        words.Term = "DailyReward/Words";
        words.Wraps = true;
        var today = popup.Put<Surface>("Today", inset => inset.Kind = SurfaceKind.Inset);
        today.Area.At(right, Top, 300, tall);
        today.Put<Surface>("Light", spot => spot.Kind = SurfaceKind.Spot).Area.Fill();
        popup.oneItemUI = StoreTiles.PutCell(today, "Reward", 176);
        popup.oneItemUI.Area.Place(Side.Center, 0, 30, 176, 176);
        popup.todayNumber = SeasonScreen.Line(today, "Day", TextStyle.Overline, Palette.Thread, Side.Center, SKRect.Create(12, 28, 276, 32));
        // Measured from the bottom of the inset, so the name keeps its place there if LINE_COUNT
        // changes.
        popup.todayName = SeasonScreen.Line(today, "Name", TextStyle.Heading, Palette.Bone, Side.Center, SKRect.Create(12, tall - 90, 276, 36));
        popup.giveButton = popup.Put<Button>("Give", button => { button.Kind = ButtonKind.Main; button.Action = GameKeys.Interact; });
        popup.giveButton.Area.At(right, Top + tall + 22, 300, Sizes.Button);
        return popup.Object;
    }

    private static SceneObject Given()
    {
        const int columns = 8;
        // The 16 beyond slots and margins, with the 8 that the scroll view takes from the right
        // margin, leave it 24 more than the slots need; the grid's padding uses 12 of these.
        var popup = Popup.Make<RewardsPopup>("RewardsPopup", "BattlePass/Claimed", "gift", Sizes.Slots(columns) + 2 * Gap.Inside + 16, 480);
        var panel = popup.Object.Need<Panel>();
        popup.message = panel.Words("BattlePass/ClaimedWords", end: 174);
        var scroll = panel.Put<ScrollView>("Items");
        // The top, 174, is where the message ends, and the bottom inset keeps the list clear of
        // the button and the mailbox. Change either and its counterpart must follow.
        scroll.Area.Fill(Gap.Inside, 174, Gap.Inside - 8, Sizes.Button + Gap.Inside + 16);
        scroll.Content.FitsHeight = true;
        var grid = scroll.Content.Object.Add<Grid>(grid => { grid.Columns = columns; grid.Padding = new(6); });
        // How many rewards there are is known only when the popup is shown, so it gets a way to
        // make cells instead of the cells. The ninth begins a new line, and the content grows in
        // height and scrolls.
        popup.addCell = () => StoreTiles.PutCell(grid, "Cell", Sizes.Slot);
        panel.Buttons().MainButton("OK", "Store/Understood", popup.FlyToMailbox);
        popup.mailbox = panel.Put<Picture>("Mailbox", box => { box.Image = "mail"; box.Color = Palette.Health; });
        popup.mailbox.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, Sizes.Button, Sizes.Button);
        // Hidden until the popup turns it on; it has a corner of its own, so nothing moves when it
        // appears.
        popup.mailbox.Enabled = false;
        return popup.Object;
    }

    private static SceneObject SeasonMessage()
    {
        var popup = Popup.Make<BattlePassStartPopup>("SeasonMessage", "BattlePass/Rewards", "season", 660, 350);
        var panel = popup.Object.Need<Panel>();
        popup.message = panel.Words("BattlePass/StartPopupText");
        // As wide as the popup made above, so that centring in the box centres in the window; the
        // two 660s belong together.
        popup.timer = SeasonScreen.Line(panel, "Timer", TextStyle.Figure, Palette.AmberLit, Side.Center, SKRect.Create(0, 204, 660, 48));
        panel.Buttons().MainButton("OK", "Store/Understood", popup.OnClose);
        return popup.Object;
    }

    private static SceneObject SeasonNotice()
    {
        var popup = Popup.MakeNotice<BattlePassStartPopup>("SeasonNotice", "BattlePass/Rewards", "calendar", right: 16, out var words);
        // Only the message is set in this form. The timer that SeasonMessage fills stays unset, so
        // code shared by both forms must allow for that.
        popup.message = words;
        return popup.Object;
    }

    private static SceneObject ChristmasBox()
    {
        const float cell = 60;
        // Of the 160 kept free at the right, the row of cells takes 128 and its distance from the
        // edge 16, which leaves 16 between cells and words.
        var popup = Popup.MakeNotice<RewardsPopup>("RewardsNotice", "Celebrate/NewYear/Title", "gift", right: 2 * cell + 40, out var words);
        popup.message = words;
        // Relies on MakeNotice having made a child named Title; the popup gets the label so that
        // it can change the heading.
        popup.title = popup.Object.Child("Title")!.Need<Label>();
        // Aligned to the right, so a single gift stands at the edge and not in the middle of the
        // space for two.
        var cells = popup.Put<Row>("Items", row => { row.Pack(); row.Spacing = 8; row.Alignment = Side.Right; });
        cells.Area.Place(Side.Right, -16, 0, 2 * cell + 8, cell);
        popup.addCell = () => StoreTiles.PutCell(cells, "Cell", cell);
        return popup.Object;
    }

    /// <summary>The ticket costs gold; where there is a store, money buys it too.</summary>
    private static SceneObject TicketOffice()
    {
        var popup = Popup.Make<BasePopup>("ConfirmationPopup", "BattlePass/BuyPremium", "voucher", 860, 290);
        var panel = popup.Object.Need<Panel>();
        panel.Words("BattlePass/TicketWords");
        var buttons = panel.Buttons();
        // With the store locked, neither button for money is made and gold is the only way to pay.
        if (!Store.storeLock)
        {
            Sell("ForMoney", Store.PriceText(BattlePassConfig.productID_buyPremium), () => Store.BuyWithMoney(BattlePassConfig.productID_buyPremium));
            Sell("Express", $"{Translations.Format("BattlePass/TicketExpress")}: {Store.PriceText(BattlePassConfig.productID_buyPremium_10LVL)}",
                () => Store.BuyWithMoney(BattlePassConfig.productID_buyPremium_10LVL));
        }
        string forGold = $"{BattlePassConfig.COIN_PRICE_PREMIUM}  {Translations.Format("BattlePass/TicketForGold")}";
        Sell("ForGold", forGold, BattlePassController.BuyPremiumForGold).Icon = "coins";
        return popup.Object;

        // Returns the button so that the caller can add to it, as the one for gold does with its
        // icon.
        Button Sell(string name, string price, Func<bool> buy) => buttons.Put<Button>(name, button =>
        {
            button.Text = price;
            button.Clicked = () =>
            {
                // Closing comes before buying, so a window that the purchase opens doesn't meet
                // this one, and the popup is gone however the purchase ends.
                popup.OnClose();
                buy();
            };
        });
    }
}
