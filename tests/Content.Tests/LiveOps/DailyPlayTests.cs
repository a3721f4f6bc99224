/*
 * Plays through what a day brings: drawn tasks, the sign-in calendar, seasonal gifts and parties,
 * and the older task list. Most tests start a Playthrough with Begin, move its clock or send the
 * events that the game would send, and then read the controllers or the mails in the store's save.
 * Restarts stand between action and check wherever the result has to come from saved state. Only
 * cuts the task list down to one known task, so that its counter can be read alone.
 */
namespace Tavrel.Content.Tests.LiveOps;

public class DailyPlayTests
{
    private static DailyTasksController Daily => DailyTasksController.Instance!;
    private static DailyRewardModel Calendar => DailyRewardController.Instance!.model;

    /// <summary>
    /// The level is written to the preferences before the game starts, so whatever depends on it at
    /// loading already sees it.
    /// </summary>
    private static Playthrough Begin(string scene = "Home", int level = 1) =>
        new(scene, prepare: () => PlayerPrefsExtend.SetFloat("LVL", level), furnish: LiveOpsTables.Register);

    /// <summary>
    /// Clears the drawn tasks first, so that TaskList.Single() holds afterwards, also after a
    /// restart.
    /// </summary>
    private static BaseGameTask Only(string id)
    {
        Daily.TaskList.Clear();
        return Daily.AddTask(Daily.GetTaskTemplate(id)!)!;
    }

    [Fact]
    public void Three_kinds_are_drawn_at_the_heros_tier_kept_for_the_day_and_replaced_after_midnight()
    {
        using var game = Begin();
        // DistinctBy keeps one task of each kind, so the count reaches 3 only with three different
        // kinds at the lowest tier.
        Assert.Equal(3, Daily.TaskList.DistinctBy(task => task.taskType).Count(task => task.tier == Tier.T0));
        Daily.TaskUpdateState(Daily.TaskList[0], 1);
        var before = Daily.TaskList.ConvertAll(task => (task.id, task.amountCurrent, task.amountNeed));
        // The level jumps before the restart, yet the same tasks, with the progress of 1 on the
        // first, must come back: a new tier does not redraw the day's list.
        GameManager.Instance!.SaveLVL(60);
        game.Restart();
        Assert.Equal(before, Daily.TaskList.ConvertAll(task => (task.id, task.amountCurrent, task.amountNeed)));
        game.Press(GameKeys.Season);
        Assert.NotNull(World.FindObject(before[2].id));

        // The date changes while the game runs, without a restart. The wait gives it time to
        // notice, and only now does the tier of level 60 apply.
        game.Date.Pass(86400);
        game.Wait(6);
        Assert.Equal(3, Daily.TaskList.Count(task => task is { tier: Tier.T5, amountCurrent: 0 }));
    }

    [Fact]
    public void A_task_counts_its_own_item_and_pays_once()
    {
        using var game = Begin();
        var task = Only("mine_wood");
        float gold = GameManager.Instance!.gold;
        QuestBus.Send(null, $"GetResourceID:{(int)ItemName.Resources_Sandstone}:50");
        Assert.Equal(0, task.amountCurrent);
        // Four times 5 is 20, but the counter stops at 12. The third message completes the task
        // and the fourth must pay nothing, so gold rises by 2 once.
        for (int i = 0; i < 4; i++) QuestBus.Send(null, $"GetResourceID:{(int)ItemName.Resources_Wood}:5");
        Assert.Equal(12, task.amountCurrent);
        Assert.Equal(GameTaskState.Completed, task.state);
        Assert.Equal(gold + 2, GameManager.Instance.gold);
    }

    [Fact]
    public void Eating_making_and_arriving_count_as_the_game_reports_them()
    {
        using var game = Begin();
        Daily.TaskList.Clear();
        var tasks = Array.ConvertAll(["eat_bananas", "craft_rope", "visit_wood"], id => Daily.AddTask(Daily.GetTaskTemplate(id)!)!);
        GameManager.Instance!.SaveLVL(3);
        GameManager.Instance.SaveHunger(50);
        Give(ItemName.Food_Bananas, 2).Use();
        Give(ItemName.Resources_SweetPotatoFiber, 10);
        game.Craft(ItemName.Resources_Rope);
        ItemWindows.CloseAll();
        LocationLoader.Instance!.LoadScene(SceneName.LevelJungleEasy);
        game.Arrive("LevelJungleEasy");
        Assert.Equal([1, 1, 1], tasks.Select(task => task.amountCurrent));
    }

    [Theory]
    [InlineData(10, 30, false), InlineData(10, 31, true)]
    public void Prop_wood_has_its_party_in_the_week_of_halloween(int month, int day, bool isHeld)
    {
        // The clock is set before the scene loads, because the party is decided from the date on
        // arrival. The 30th is still too early and the 31st is in time.
        using var game = new Playthrough("LevelJungleEasy", prepare: () => TrustedClock.Device = new SettableTime(new(2026, month, day, 12, 0, 0)));
        game.Wait(3);
        Assert.Equal(isHeld, game.Sees("OK"));
        if (!isHeld) return;
        game.Press(Key.Escape);
        Assert.False(World.Find<HelloweenController>()!.OpenChest);
        // The first enemy of the list is left alive and the chest must open all the same. The list
        // is copied because deaths may change it during the loop.
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers.Skip(1).ToArray()) enemy.TakeDamage(9999, DamageType.None);
        game.Until(() => World.Find<HelloweenController>()!.OpenChest, 3);
    }

    [Fact]
    public void Carrying_counts_down_again_and_a_restart_counts_nothing()
    {
        using var game = Begin();
        Only("carry_berries");
        Give(ItemName.Food_Berries, 5);
        InventoryManager.RemoveItem(ItemName.Food_Berries, 2);
        game.Step();
        game.Restart();
        // Five gathered less two removed leaves 3. Counting the bag again at the restart would
        // give more.
        Assert.Equal(3, Daily.TaskList.Single().amountCurrent);

        // This task is added while three berries are already carried, and their removal must leave
        // it at 0.
        Only("carry_berries");
        game.Step();
        InventoryManager.RemoveItem(ItemName.Food_Berries, 3);
        game.Step();
        Assert.Equal(0, Daily.TaskList.Single().amountCurrent);
    }

    [Fact]
    public void What_goes_from_the_bag_into_the_pocket_is_still_carried()
    {
        using var game = Begin();
        Only("carry_bandages");
        // Moving the item to the skillbar takes it out of the bag, which must not read as losing
        // it, neither at once nor after a restart.
        InventoryManager.SetCurrentSkillbarItem(Give(ItemName.Heal_Bandages));
        game.Step();
        Assert.Equal(1, Daily.TaskList.Single().amountCurrent);
        game.Restart();
        game.Step();
        Assert.Equal(1, Daily.TaskList.Single().amountCurrent);
    }

    [Fact]
    public void The_heros_own_kills_count_by_class()
    {
        using var game = Begin();
        var task = Only("rest_any");
        var foe = Bestiary.Place(Bestiary.Key(Breed.Runner, Tier.T1), 0, 0, 180, "Runner").Need<EnemyCharacterController>();
        game.PutHero(foe.Position + Vector3.UnitX, foe.Object);
        Wear(ItemName.Weapons_Machete);
        // He has to strike the foe down himself. Damage dealt directly by the test would not show
        // whose kill it was.
        game.Hold(GameKeys.Attack, () => foe.IsDead);
        Assert.Equal(1, task.amountCurrent);
    }

    [Theory]
    [InlineData(1, false), InlineData(7, true)]
    public void The_map_signs_him_in_once_a_day_and_mentions_it_to_who_is_no_newcomer(int level, bool isMentioned)
    {
        using var game = Begin("MapScene", level);
        var reward = Calendar.RewardOf(0);
        game.Wait(1);
        Assert.Equal(isMentioned, game.Sees("Attendance/OK"));
        Assert.Equal(0, OfferController.Instance!.CountActivePopup);
        game.Restart();
        game.Wait(1);
        Assert.False(game.Sees("Attendance/OK"));
        // Two arrivals on the same day leave one parcel. It is sent at level 1 as well, where only
        // the mention is left out.
        Assert.Equal([((int)reward.item, reward.number)], StoreSaver.Current.mails.Select(mail => (mail.idItem, mail.count)));
    }

    [Fact]
    public void A_newcomer_hears_at_home_what_has_come_to_his_letterbox()
    {
        using var game = Begin("MapScene");
        var reward = Calendar.RewardOf(0);
        game.Wait(1);
        LocationLoader.Instance!.LoadSceneByName("Home");
        game.Arrive("Home");
        // The notice was held back on the map, so it is awaited here, in the feed of the place he
        // goes to next.
        game.Until(() => Status.Instance!.ItemFeed!.Lines.Any(line => line.Contains("in your letterbox")), 10);
        Assert.Contains($"+{reward.number} {reward.Definition.nameLocalize} in your letterbox", Status.Instance!.ItemFeed!.Lines);
        Assert.Contains("The Company has noted that you turned up.", Status.Instance!.ItemFeed!.Lines);
    }

    [Theory]
    [InlineData(2, 5), InlineData(3, 0)]
    public void Two_whole_days_without_a_reward_begin_a_new_set(int daysAway, int day)
    {
        using var game = Begin();
        for (int i = 0; i < 5; i++)
        {
            // The first round passes no time, so the rewards fall on five days in a row. The
            // second call of each day must count for nothing, which makes 5 and not 10.
            game.Date.Pass(i == 0 ? 0 : 86400);
            Calendar.GiveReward();
            Calendar.GiveReward();
        }
        // Two days on, only one whole day lies between and the set goes on at 5. Three days on,
        // two were missed and it begins again at 0.
        game.Date.Pass(daysAway * 86400);
        game.Restart();
        Assert.Equal(day, Calendar.savedData.countReceivedRewards);
    }

    [Theory]
    [InlineData(12, 14, false), InlineData(12, 15, true), InlineData(1, 7, true), InlineData(1, 8, false)]
    public void The_new_years_gift_comes_once_in_its_weeks(int month, int day, bool isGiven)
    {
        using var game = Begin(level: 7);
        TrustedClock.Device = new SettableTime(new(2027, month, day, 12, 0, 0));
        Assert.Equal(isGiven, NewYearGiftPopup.TryShow());
        Assert.False(NewYearGiftPopup.TryShow());
        Assert.Equal(isGiven ? 11 : 0, StoreSaver.Current.mails.Sum(mail => mail.count));
    }

    [Fact]
    public void An_older_task_pays_once_leaves_the_items_and_lasts_a_day()
    {
        using var game = new Playthrough(onDisk: true);
        var task = Holder().taskList[0];
        float gold = GameManager.Instance!.gold;
        task.itemID = (int)ItemName.Resources_Rope;
        // Without the rope this call must pay nothing. Later, with the rope in the bag, two calls
        // pay 5 once and leave the rope where it is.
        DailyTasksOld.Instance!.GetReward(task);
        Assert.Equal(gold, GameManager.Instance.gold);

        Playthrough.Give(ItemName.Resources_Rope, task.count);
        DailyTasksOld.Instance.GetReward(task);
        DailyTasksOld.Instance.GetReward(task);
        Assert.Equal(gold + 5, GameManager.Instance.gold);
        Assert.Equal(task.count, Playthrough.Count(ItemName.Resources_Rope));

        // After 23 hours the paid task is still missing from the three. Two hours more make 25,
        // and it is back.
        foreach (var (hours, left) in new[] { (23, 2), (2, 3) })
        {
            game.Date.Pass(hours * 3600);
            game.Restart();
            Assert.Equal(left, Holder().NumberTasks());
        }

        // Makes a new component each time, so the counts after a restart cannot come from an
        // object that the test kept.
        static DailyTasksOld Holder() => new SceneObject("Tasks").Add<DailyTasksOld>();
    }
}
