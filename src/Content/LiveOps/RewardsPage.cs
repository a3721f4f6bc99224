/*
 * Builds the page of season rewards inside the area it is given, from the state of
 * BattlePassController at that moment. Put draws the header, then either the strip with two rows
 * of rewards for a ticket holder or the sheet with free rewards only, and last the buttons. Both
 * forms make their cards with PutLevel. Apart from the countdown nothing here follows later
 * changes: SeasonScreen destroys the page and calls Put again on each repaint.
 */
using static Tavrel.Content.LiveOps.SeasonScreen;

namespace Tavrel.Content.LiveOps;

/// <summary>The season's levels as the pages of an almanac. The ticket's rewards are shown to who holds it, in a second row.</summary>
internal static class RewardsPage
{
    /// <summary>
    /// Legend is the column at the left that holds the shield and the names of the rows; Top is
    /// where the levels begin, below the header.
    /// </summary>
    private const float Legend = 130, Top = 116, Dimmed = .4f;
    private const string HalloweenSeason = "Season 2";

    public static void Put(Area page)
    {
        // The page needs a running controller; SeasonScreen makes its tab unusable once the season
        // is completed.
        var season = BattlePassController.Instance!;
        PutHeader(page, season);
        if (BattlePassController.BP_Premium) PutStrip(page, season);
        else PutSheet(page, season);

        var buttons = page.Put<Row>("Buttons", row => { row.Spacing = 12; row.Alignment = Side.Right; row.StretchesWidth = false; });
        buttons.Area.Place(Side.Bottom, 0, 0, Inner, Sizes.Button);
        // A level is sold only where the store is open and there is still a level to reach.
        if (!Store.storeLock && BattlePassController.BP_Level < BattlePassConfig.MAX_LEVEL)
            buttons.Put<Button>("BuyLevel", button =>
            {
                button.Text = $"{Translations.Format("BattlePass/BuyLevel")}: {Store.PriceText(BattlePassConfig.productID_buyLevel)}";
                button.Icon = "level-up";
                button.Clicked = () => Store.BuyWithMoney(BattlePassConfig.productID_buyLevel);
            });
        if (!BattlePassController.BP_Premium) buttons.Button("BuyPremium", "BattlePass/BuyPremium", LiveOpsPopups.OnBuyPremium).Icon = "voucher";
        var claim = buttons.MainButton("Claim", "BattlePass/Claim", season.GetAllReward);
        // Painting must not claim anything, so the check is told to leave the state alone; the
        // click does the claiming. With nothing to claim the button stays visible but unusable,
        // and WhyNot gives the reason.
        claim.IsUsable = season.CheckRewards(notChageState: true).Count > 0;
        claim.WhyNot = "WhyNot/NothingEarned";
    }

    /// <summary>All pages at a glance.</summary>
    private static void PutSheet(Area page, BattlePassController season)
    {
        const int columns = 9;
        const float gap = 10, height = 146;
        // Nine columns have eight gaps between them, so 80 goes off the width before it is divided
        // by nine.
        var size = new Vector2((Inner - (columns - 1) * gap) / columns, height);
        var grid = page.Put<Grid>("Pages", grid => { grid.Columns = columns; grid.CellSize = size; grid.Spacing = new(gap); });
        // Room for three lines, which is 27 levels; a longer season needs more height or more
        // columns.
        grid.Area.At(0, Top, Inner, 3 * (height + gap));
        foreach (var reward in season.config.battlePassRewardList) PutLevel(grid, reward, season.StateOf(reward), size);
    }

    private static void PutStrip(Area page, BattlePassController season)
    {
        const float height = 440;
        // The names of the rows stand beside the scroll view and not in it, so they stay while the
        // levels move. Their heights follow PutLevel by hand: free cells begin at 116 + 44 = 160
        // and premium ones at 116 + 176 = 292.
        Line(page, "Free", TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(0, 190, Legend, 30)).Term = "BattlePass/Free";
        var premium = Line(page, "Premium", TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(0, 380, Legend, 60));
        premium.Term = "BattlePass/Premium";
        premium.Wraps = true;
        var strip = page.Put<ScrollView>("Strip", scroll => scroll.IsSideways = true);
        strip.Area.At(Legend + 10, Top, Inner - Legend - 10, height);
        strip.Content.FitsWidth = true;
        var row = strip.Content.Object.Add<Row>(row => { row.Spacing = 8; row.Alignment = Side.TopLeft; row.Pack(); });
        var size = new Vector2(124, height - 20);
        Surface[] levels = [.. season.config.battlePassRewardList.Select(reward => PutLevel(row, reward, season.StateOf(reward), size))];
        // Levels whose free reward is taken tell how far the player has come. With 5 taken, the
        // card at index 12 is brought into view, so the next ones to claim come before it; near
        // the end Math.Min stops at the last card. The list must hold at least one level.
        int claimed = season.BP_RewardStateList.Count(state => state.freeRewardTaken);
        // Put off until this build is over, because the row has to place its new cards before the
        // strip can scroll to one.
        strip.After(0, () => strip.Show(levels[Math.Min(levels.Length - 1, claimed + 7)].Area));
    }

    private static void PutHeader(Area page, BattlePassController season)
    {
        var shield = page.Put<CustomGraphic>("Shield", drawn => drawn.Draw = (painter, box) => painter.LevelMark(box.Left, box.Top, box.Width));
        shield.Area.At(8, 4, 76, 86);
        Line(shield, "Level", TextStyle.Figure, Palette.Bone, Side.Center, SKRect.Create(76, 86)).Text = $"{BattlePassController.BP_Level}";
        // Takes what follows the last space: "Season 2" gives "2", and a name without a space is
        // used whole.
        Line(page, "Season", TextStyle.Title, Palette.Bone, Side.Left, SKRect.Create(Legend + 10, 4, 500, 40)).Text =
            Translations.Fill(Translations.Format("BattlePass/Issue"), ("number", season.SeasonNumber.Split(' ')[^1]));
        // Compared with the whole name, so the picture belongs to this one season.
        if (season.SeasonNumber == HalloweenSeason)
            page.Put<Picture>("ImageHalloween", picture => { picture.Image = "pumpkin-lantern"; picture.Style = PictureStyle.Item; })
                .Area.At(Legend + 650, 0, 90, 90);
        // Read once, so that the gauge and the figures beside it can't differ.
        int points = BattlePassController.Current_BP_level_Points;
        page.Put<Gauge>("Points", gauge => { gauge.Max = BattlePassController.points_per_level; gauge.Value = points; gauge.Marks = 4; })
            .Area.At(Legend + 10, 58, 520, 18);
        Line(page, "Amount", TextStyle.Count, Palette.Bone, Side.Left, SKRect.Create(Legend + 546, 52, 120, 30)).Text =
            $"{points}/{BattlePassController.points_per_level}";
        var ends = Line(page, "Ends", TextStyle.Body, Palette.Dust, Side.Right, SKRect.Create(Inner - 400, 8, 400, 32));
        ends.Term = "BattlePass/Ends";
        // Taken when the page is built; the countdown keeps this date until the next repaint.
        var end = BattlePassController.EndDate;
        ends.Object.Add<Countdown>(countdown => countdown.target = () => end);
    }

    /// <summary>
    /// Makes the card of one level, for the grid as well as for the strip, and returns it so that
    /// PutStrip can scroll to it.
    /// </summary>
    private static Surface PutLevel(Component pages, BattlePassReward reward, BattlePassRewardState state, Vector2 size)
    {
        const float head = 44, below = 150;
        bool isReached = reward.level <= BattlePassController.BP_Level;
        var card = pages.Put<Surface>($"Level {reward.level}", inset => inset.Kind = SurfaceKind.Inset);
        card.Area.Size = size;
        var color = isReached ? Palette.AmberLit : Palette.Dust;
        var title = Line(card, "Title", TextStyle.Strong, color, Side.Center, SKRect.Create(0, 8, size.X, 30));
        title.Term = "BattlePass/Level";
        title.SetValue("levelNumber", reward.level);
        PutCells(reward.itemListFree, head, state.freeRewardTaken);
        // Without the ticket the card ends here, which is why the sheet gets by with cards 146
        // high while those of the strip are 420.
        if (!BattlePassController.BP_Premium) return card;
        card.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.At(10, below, size.X - 20, 2);
        PutCells(reward.itemListPremium, below + 26, state.premiumRewardTaken);
        return card;

        void PutCells(StoreItem[] entries, float top, bool isTaken)
        {
            foreach (var (index, entry) in entries.Index())
            {
                // Centred across the card, with each further reward of the level a slot and 14
                // lower than the one before.
                var box = SKRect.Create((size.X - Sizes.Slot) / 2, top + index * (Sizes.Slot + 14), Sizes.Slot, Sizes.Slot);
                var cell = StoreTiles.PutCell(card, "Cell", Sizes.Slot);
                cell.Area.At(box.Left, box.Top, box.Width, box.Height);
                cell.Show(entry);
                cell.face.TakesFocus = index == 0; // so that keys can scroll the strip
                // Marks what can be claimed now: the level is reached and the reward not yet
                // taken. Premium cells get this far only for a ticket holder.
                cell.face.IsSelected = isReached && !isTaken;
                if (!isTaken) continue;
                cell.Object.Add<ElementGroup>(group => group.Opacity = Dimmed);
                // Put on the card and not in the cell, so the check mark keeps its full strength
                // while the cell is dimmed. It juts out 6 beyond the cell's upper right corner.
                card.Put<Picture>("Flag", flag => { flag.Image = "check"; flag.Color = Palette.Good; }).Area.At(box.Right - 22, box.Top - 6, 28, 28);
            }
        }
    }
}
