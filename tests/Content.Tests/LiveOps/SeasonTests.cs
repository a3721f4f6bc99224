/*
 * Plays battle pass seasons from announcement to end: tasks, points, claimed rewards, the ticket,
 * and what is handed over when a season closes. Announce feeds in a server configuration, Begin
 * does so before the game starts, and passing days or another announcement ends the season. The
 * controller's static members are imported, so bare names such as AddPoints and BP_Points are its
 * own. Season state outlives a restart, which is why tests restart or crash before they look at
 * points, gold and mails.
 */
using static Tavrel.Game.LiveOps.BattlePassController;

namespace Tavrel.Content.Tests.LiveOps;

public class SeasonTests
{
    private static BattlePassController Season => Instance!;
    private static GameManager Game => GameManager.Instance!;

    /// <summary>
    /// By default a season spans 31 days, so the tests that pass 31 days reach its end from any
    /// moment within it.
    /// </summary>
    private static void Announce(string number, string end = "2026-04-01") => BattlePassServerConfig.ApplyToLocalPrefs(
        new() { status = "active", season_number = number, start_date = "2026-03-01", end_date = end });

    private static Playthrough Begin(string scene = "Home") =>
        new(scene, prepare: () => Announce("Season 1"), onDisk: true, furnish: LiveOpsTables.Register);

    [Fact]
    public void A_season_has_its_tasks_and_a_finished_long_one_is_replaced_by_another_kind()
    {
        using var game = Begin();
        // Sorted with false before true: two long free tasks, one long premium, two daily free and
        // one daily premium, six in all.
        Assert.Equal([(false, false, 2), (false, true, 1), (true, false, 2), (true, true, 1)], Season.TaskList
            .CountBy(task => (task.isDailyTask, task.isPremium)).Select(kind => (kind.Key.isDailyTask, kind.Key.isPremium, kind.Value)).Order());
        var locked = Season.TaskList.First(task => task.isPremium);
        var done = Season.TaskList.First(task => task is { isDailyTask: false, isPremium: false });
        Season.TaskUpdateState(locked, 1000);
        Season.TaskUpdateState(done, 1000);
        Season.TaskUpdateState(done, 1000);
        game.Restart();
        // Only the first completion of the free task pays. The repeat and the premium task, still
        // locked without the ticket, add nothing.
        Assert.Equal(done.rewardPoints, BP_Points);
        // The finished long task stays in the list beside its replacement, so six become seven.
        Assert.Equal(7, Season.TaskList.Count);
    }

    [Fact]
    public void Rewards_are_claimed_once_and_the_ticket_opens_those_of_levels_already_passed()
    {
        using var game = Begin();
        AddPoints(65);
        Game.SaveGold(250);
        game.Press(GameKeys.Season);
        // Clicking twice must not claim twice: gold rises by 5 and two parcels are sent.
        game.Do("double Claim");
        Assert.Equal(255f, Game.gold);
        Assert.Equal(2, StoreSaver.Current.mails.Count);
        // The claim may leave a popup over the window, which has to be closed before the ticket
        // can be clicked.
        if (World.Find<RewardsPopup>() is { IsOpen: true }) game.Press(Key.Escape);
        game.Wait(1);
        game.Click("BuyPremium");
        game.Click("ForGold");
        game.Wait(1);
        game.Click("Claim");
        // A crash, not an orderly restart, so the purchase and the claims must already have been
        // stored.
        game.Crash();
        Assert.True(BP_Premium);
        // The ticket costs 240, and 255 − 240 = 15. The four rewards it opens for passed levels
        // come by mail and bring no gold.
        Assert.Equal(15f, Game.gold);
        Assert.Equal(6, StoreSaver.Current.mails.Count);
        Assert.Empty(Season.CheckRewards(notChageState: true));
    }

    [Theory]
    [InlineData(49.9f, false), InlineData(50, true), InlineData(120, true)]
    public void A_swap_takes_fifty_gold(float gold, bool isSwapped)
    {
        using var game = Begin();
        Game.SaveGold(gold);
        game.Press(GameKeys.Season);
        game.Click("SeasonTasks");
        string id = Season.TaskList.First(task => task is { isDailyTask: true, isPremium: false }).id;
        // The double click must be charged once, so a purse of 120 ends at 70 and not at 20.
        game.Do($"double {id}/Reset");
        Assert.Equal(isSwapped ? gold - 50 : gold, Game.gold);
        Assert.Equal(!isSwapped, Season.TaskList.Exists(task => task.id == id));
        Assert.Equal(6, Season.TaskList.Count);
        Assert.Equal(!isSwapped, World.Find<StoreNotice>() != null);
    }

    [Theory]
    [InlineData(3), InlineData(15), InlineData(50)]
    public void Whoever_plays_every_day_reaches_the_last_level_without_the_ticket_and_a_big_set_in_two_or_three_seasons(int heroLevel)
    {
        using var game = Begin();
        // The same season number with a later end prolongs the running season, which leaves room
        // for the 33 days played below.
        Announce("Season 1", end: "2026-04-20");
        Game.SaveLVL(heroLevel);
        float before = Game.gold;
        for (int day = 0; day < 33; day++)
        {
            game.Date.Pass(86400);
            game.Wait(6);
            // The list is searched afresh after every completion, since finishing a task can
            // change it. The loop ends once no free task is active.
            while (Season.TaskList.Find(task => task is { isPremium: false, state: GameTaskState.Active }) is { } task)
                Season.TaskUpdateState(task, task.amountNeed);
            foreach (var task in DailyTasksController.Instance!.TaskList.ToArray())
                DailyTasksController.Instance.TaskUpdateState(task, task.amountNeed);
            DailyRewardController.Instance!.model.GiveReward();
        }
        Assert.Equal(25, BP_Level);
        Season.GetAllReward();
        int bigSet = StorePacks.Instance.storePacksConfig.Get(Pack.pack_103_1).priceGold;
        // The price divided by one season's earnings is the number of seasons needed: a set of
        // 1000 with 400 earned would give 2.5.
        Assert.InRange(bigSet / (Game.gold - before), 1.8f, 3.2f);
    }

    [Fact]
    public void A_new_season_in_mid_scene_keeps_no_old_points_and_a_bad_date_closes_nothing()
    {
        using var game = Begin();
        AddPoints(740);
        Assert.Equal(25, BP_Level);
        var old = Season.TaskList.First(task => !task.isPremium);
        Announce("Season 2");
        // The same season with an end that cannot be read as a date must stay active.
        Announce("Season 2", end: "soon");
        // A task object of the old season is still at hand here, and completing it must add no
        // points to the new one.
        Season.TaskUpdateState(old, 1000);
        Season.TaskUpdateState(old, 1000);
        Assert.Equal(0, BP_Points);
        Assert.Equal(BattlePassState.Active, GetBattlePassState());

        BattlePassServerConfig.ApplyToLocalPrefs(new() { status = "disabled" });
        Assert.Equal(BattlePassState.Completed, GetBattlePassState());
        // Being disabled closes the season but does not wipe its number.
        Assert.Equal("Season 2", Season.SeasonNumber);
    }

    [Fact]
    public void The_end_of_a_season_hands_over_what_was_not_claimed()
    {
        using var game = Begin("MapScene");
        game.Wait(1);
        Assert.Null(World.Find<BattlePassStartPopup>()); // a newcomer has enough to read
        Game.SaveLVL(7);
        game.Restart();
        game.Until(() => World.Find<BattlePassStartPopup>() != null);
        Assert.False(DailyRewardPopup.Activate);
        AddPoints(40);
        game.Date.Pass(31 * 86400);
        game.Restart();
        game.Wait(1);
        game.Click("StartBattlePassPopup/OK");
        game.Wait(1);
        Assert.Equal(3, StoreSaver.Current.mails.Count); // with the parcel of the first day
        Assert.False(isNeedShowBPEndPopup);
    }

    [Fact]
    public void A_season_that_begins_while_the_end_of_the_last_is_read_keeps_nothing_back()
    {
        using var game = Begin("MapScene");
        // Marks the start message as already read, so that the window after the restart is the one
        // about the end.
        PlayerPrefsX.SetBool("BP_StartMessageIsShown", true);
        AddPoints(40);
        game.Date.Pass(31 * 86400);
        game.Restart();
        game.Until(() => game.Sees("StartBattlePassPopup/OK"));
        int before = StoreSaver.Current.mails.Count;
        // The new season arrives while the window of the old one is still open. The two rewards
        // earned with 40 points must still be sent when OK is clicked.
        Announce("Season 2", end: "2026-05-01");
        game.Click("StartBattlePassPopup/OK");
        Assert.Equal(before + 2, StoreSaver.Current.mails.Count);

        PlayerPrefsX.SetBool("BP_StartMessageIsShown", true);
        // Together 62 days have passed, more than the 61 from the start to the prolonged end.
        game.Date.Pass(31 * 86400);
        Assert.True(isNeedShowBPEndPopup);
    }

    [Fact]
    public void A_notice_gives_way_to_whoever_speaks()
    {
        using var game = Begin();
        BattlePassStartPopup.Show("BattlePass/StartPopupText");
        var notice = World.Find<BattlePassStartPopup>()!.Object.Need<ElementGroup>();
        game.Until(() => notice.Opacity == 1, 3);
        QuestAlertUI.Instance!.ShowAlert("<Rick>Post.");
        game.Until(() => notice.Opacity == 0, 3);
        QuestAlertUI.Instance.Next();
        // The same notice object is watched throughout: it is only hidden while someone speaks and
        // must come back afterwards.
        game.Until(() => notice.Opacity == 1, 3);
    }

    [Fact]
    public void A_season_that_is_replaced_at_once_hands_over_what_was_not_claimed_on_the_map_and_only_once()
    {
        using var game = Begin();
        AddPoints(20);
        Season.GetAllReward();
        Game.SaveGold(250);
        BuyPremiumForGold();
        AddPoints(20);
        // Two replacements follow each other with no restart between, so what the first season
        // owed must survive the second change as well.
        Announce("Season 2");
        Announce("Season 3");
        Game.SaveLVL(7);
        game.Restart("MapScene");
        game.Wait(1);
        game.Click("StartBattlePassPopup/OK");
        game.Crash();
        game.Wait(1);
        game.Click("StartBattlePassPopup/OK");
        // The exact list shows that nothing is lost and that the crash between the two windows
        // sends nothing twice.
        Assert.Equal([5, 10, 20, 1, 1], StoreSaver.Current.mails.Select(mail => mail.count));
        Assert.Equal(10f, Game.gold);
        Assert.Equal(0, BP_Points);
        Assert.False(BP_Premium);
    }

    [Fact]
    public void No_gold_is_taken_once_the_season_is_over()
    {
        using var game = Begin();
        Game.SaveGold(300);
        game.Date.Pass(31 * 86400);
        // 300 would cover the ticket at 240 or a swap at 50, so only the end of the season can be
        // the reason for refusing.
        BuyPremiumForGold();
        Season.OnResetTask(Season.TaskList[0]);
        Assert.Equal(300, Game.gold);
    }

    [Fact]
    public void Each_of_the_seasons_stickers_opens_a_style_of_labels()
    {
        using var game = Begin();
        AddPoints(100);
        OnPurchase(BattlePassConfig.productID_buyPremium);
        Season.GetAllReward();
        Assert.Equal(2, BoxStickerStyle.Styles.Count(style => PlayerPrefsX.GetBool(style.key)));
    }

    [Theory]
    [InlineData(GameKeys.Season), InlineData(GameKeys.Store)]
    public void A_hero_who_is_hurt_behind_the_window_is_warned(string key)
    {
        using var game = Begin();
        game.Press(key);
        PlayerMainCharacterController.Instance!.TakeDamage(5, DamageType.Hit);
        Assert.True(InventoryManager.instance!.playerDamageTaken!.isVisible);
        // The warning belongs to the open window and must go with it.
        game.Press(Key.Escape);
        Assert.False(InventoryManager.instance.playerDamageTaken.isVisible);
    }

    [Fact]
    public void Levels_paid_with_money_take_no_gold()
    {
        using var game = Begin();
        float gold = Game.gold;
        // One delivered order brings both the ten levels and the ticket, and the purse must stay
        // untouched.
        Purchaser.Deliver(new(BattlePassConfig.productID_buyPremium_10LVL, "a", 1, "USD"));
        Assert.Equal(10, BP_Level);
        Assert.True(BP_Premium);
        Assert.Equal(gold, Game.gold);
    }
}
