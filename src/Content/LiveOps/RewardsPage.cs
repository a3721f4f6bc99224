using static Tavrel.Content.LiveOps.SeasonScreen;

namespace Tavrel.Content.LiveOps;

/// <summary>The season's levels side by side, with the free reward above and the ticket's below.</summary>
internal static class RewardsPage
{
    private const float Legend = 130, LevelWidth = 124, StripHeight = 440, Dimmed = .4f;
    private const string HalloweenSeason = "Season 2";

    public static void Put(Area page)
    {
        var season = BattlePassController.Instance!;
        PutHeader(page, season);
        Line(page, "Free", TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(0, 200, Legend, 30)).Term = "BattlePass/Free";
        var premium = Line(page, "Premium", TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(0, 380, Legend, 60));
        premium.Term = "BattlePass/Premium";
        premium.Wraps = true;
        var strip = page.Put<ScrollView>("Strip", scroll => scroll.IsSideways = true);
        strip.Area.At(Legend + 10, 116, Inner - Legend - 10, StripHeight);
        strip.Content.FitsWidth = true;
        var row = strip.Content.Object.Add<Row>(row => { row.Spacing = 8; row.Alignment = Side.TopLeft; row.Pack(); });
        Surface[] levels = [.. season.config.battlePassRewardList.Select(reward => PutLevel(row, reward, season.StateOf(reward)))];
        int claimed = season.BP_RewardStateList.Count(state => state.freeRewardTaken);
        strip.After(0, () => strip.Show(levels[Math.Min(levels.Length - 1, claimed + 7)].Area));

        var buttons = page.Put<Row>("Buttons", row => { row.Spacing = 12; row.Alignment = Side.Right; row.StretchesWidth = false; });
        buttons.Area.Place(Side.Bottom, 0, 0, Inner, Sizes.Button);
        if (!Store.storeLock && BattlePassController.BP_Level < BattlePassConfig.MAX_LEVEL)
            buttons.Put<Button>("BuyLevel", button =>
            {
                button.Text = $"{Translations.Format("BattlePass/BuyLevel")}: {Store.PriceText(BattlePassConfig.productID_buyLevel)}";
                button.Icon = "level-up";
                button.Clicked = () => Store.BuyWithMoney(BattlePassConfig.productID_buyLevel);
            });
        if (!BattlePassController.BP_Premium) buttons.Button("BuyPremium", "BattlePass/BuyPremium", LiveOpsPopups.OnBuyPremium).Icon = "voucher";
        buttons.MainButton("Claim", "BattlePass/Claim", season.GetAllReward).IsUsable = season.CheckRewards(notChageState: true).Count > 0;
    }

    private static void PutHeader(Area page, BattlePassController season)
    {
        var shield = page.Put<CustomGraphic>("Shield", drawn => drawn.Draw = (painter, box) => painter.LevelMark(box.Left, box.Top, box.Width));
        shield.Area.At(8, 4, 76, 86);
        Line(shield, "Level", TextStyle.Figure, Palette.Bone, Side.Center, SKRect.Create(76, 86)).Text = $"{BattlePassController.BP_Level}";
        Line(page, "Season", TextStyle.Title, Palette.Bone, Side.Left, SKRect.Create(Legend + 10, 4, 500, 40)).Text = season.SeasonNumber;
        if (season.SeasonNumber == HalloweenSeason)
            page.Put<Picture>("ImageHalloween", picture => { picture.Image = "pumpkin-lantern"; picture.Style = PictureStyle.Item; })
                .Area.At(Legend + 650, 0, 90, 90);
        int points = BattlePassController.Current_BP_level_Points;
        page.Put<Gauge>("Points", gauge => { gauge.Max = BattlePassController.points_per_level; gauge.Value = points; gauge.Marks = 4; })
            .Area.At(Legend + 10, 58, 520, 18);
        Line(page, "Amount", TextStyle.Count, Palette.Bone, Side.Left, SKRect.Create(Legend + 546, 52, 120, 30)).Text =
            $"{points}/{BattlePassController.points_per_level}";
        var ends = Line(page, "Ends", TextStyle.Body, Palette.Dust, Side.Right, SKRect.Create(Inner - 400, 8, 400, 32));
        ends.Term = "BattlePass/Ends";
        var end = BattlePassController.EndDate;
        ends.Object.Add<Countdown>(countdown => countdown.target = () => end);
    }

    private static Surface PutLevel(Row row, BattlePassReward reward, BattlePassRewardState state)
    {
        bool isReached = reward.level <= BattlePassController.BP_Level;
        var card = row.Put<Surface>($"Level {reward.level}", inset => inset.Kind = SurfaceKind.Inset);
        card.Area.Size = new(LevelWidth, StripHeight - 20);
        var color = isReached ? Palette.AmberLit : Palette.Dust;
        var title = Line(card, "Title", TextStyle.Strong, color, Side.Center, SKRect.Create(0, 10, LevelWidth, 30));
        title.Term = "BattlePass/Level";
        title.SetValue("levelNumber", reward.level);
        card.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.At(10, 170, LevelWidth - 20, 2);
        PutCells(reward.itemListFree, 56, state.freeRewardTaken, isLocked: false);
        PutCells(reward.itemListPremium, 196, state.premiumRewardTaken, !BattlePassController.BP_Premium);
        return card;

        void PutCells(StoreItem[] entries, float top, bool isTaken, bool isLocked)
        {
            foreach (var (index, entry) in entries.Index())
            {
                var box = SKRect.Create((LevelWidth - Sizes.Slot) / 2, top + index * (Sizes.Slot + 14), Sizes.Slot, Sizes.Slot);
                var cell = StoreTiles.PutCell(card, "Cell", Sizes.Slot);
                cell.Area.At(box.Left, box.Top, box.Width, box.Height);
                cell.Show(entry);
                cell.face.TakesFocus = index == 0; // so that keys can scroll the strip
                cell.face.IsSelected = isReached && !isTaken && !isLocked;
                if (!isTaken && !isLocked) continue;
                cell.Object.Add<ElementGroup>(group => group.Opacity = isTaken ? Dimmed : .75f);
                card.Put<Picture>("Flag", flag => { flag.Image = isTaken ? "check" : "lock"; flag.Color = isTaken ? Palette.Good : Palette.Bone; })
                    .Area.At(box.Right - 22, box.Top - 6, 28, 28);
            }
        }
    }
}
