/*
 * Drives the raiders' event through a running game and checks what each stage leaves behind:
 * offer, tasks, robbery, shared or refused loot, and the survivor's revenge. Nearly every step
 * goes through After, which moves the clock, restarts the game in a scene and hands back the
 * manager of the new run. Rob builds on it to reach the point where the survivor's demand is open,
 * and the tests of shares and revenge start from there. Progress has to survive in saved data,
 * because each visit is a restart. Hoard fills the home and counts it before and after.
 */
namespace Tavrel.Content.Tests.Raids;

/// <summary>The event's states, driven by the clock, with a restart between any two.</summary>
public sealed class BargainTests : IDisposable
{
    private const int Hour = 3600;

    /// <summary>
    /// xUnit builds the class anew for each test case, so each one gets its own game, and Dispose
    /// ends it.
    /// </summary>
    private readonly Playthrough game =
        new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 8), furnish: () => QuestSchedule.Current.HasRaiders = true);

    /// <summary>
    /// Looked up on each use, because a visit restarts the game and a reference kept from before
    /// may belong to the old run.
    /// </summary>
    private static RaiderEventManager Raid => RaiderEventManager.Instance!;
    private static RaiderEventData Data => Raid.savedData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_open_offer_comes_again_and_a_declined_one_after_two_hours()
    {
        game.Visit("Home");
        game.Until(() => game.Sees("Answer 1"));
        game.Wait(1);
        game.Click("Answer 1");
        game.Wait(0.5f);
        Assert.False(Raid.IsRunning);
        // The clock has moved 7140 seconds here, a minute short of two hours, and the refused
        // offer must stay away. The next 60 seconds make it 7200, and the event runs again.
        Assert.False(After(2 * Hour - 60, "Home").IsRunning);
        Assert.True(After(60, "Home").IsRunning);
    }

    [Fact]
    public void The_key_that_goes_on_in_talks_agrees_to_nothing_that_has_a_price()
    {
        game.Visit("Home");
        game.Until(() => game.Sees("Answer 1"));
        game.Wait(1);
        game.Click("Answer 2");
        game.Until(() => game.Sees("RaiderWarning(Clone)/OK"));
        game.Wait(1);
        // The second answer only opens a warning. The key that carries a talk forward must leave
        // the status at offered; agreeing takes the separate Y key.
        game.Press(GameKeys.Interact);
        Assert.Equal(RaiderOfferStatus.offered, Data.offerStatus);
        game.Press(Key.Y);
        Assert.Equal(RaiderOfferStatus.accepted, Data.offerStatus);
    }

    [Fact]
    public void An_offer_that_has_not_been_heard_yet_is_made_once()
    {
        Raid.StartRaiderEvent();
        Raid.DoActionsOnEnterAtHome();
        // Both calls above could announce the offer, so exactly one alert with buttons may stand
        // in the list.
        Assert.Single(QuestAlertUI.Instance!.alertMessagesList, alert => alert.contents.OfType<ButtonContent>().Any());
        Raid.Raiders_AcceptOffer();
        // A refusal that arrives after the acceptance must not end the event.
        QuestBus.Send(this, "RaiderEventMsg:DenialRaidsOffer");
        Assert.True(Raid.IsRunning);
    }

    [Fact]
    public void A_camp_does_not_close_before_somebody_who_is_on_his_way_there()
    {
        Raid.Raiders_AcceptOffer();
        After(0, "MapScene");
        After(3 * Hour - 5, "MapScene");
        var map = GlobalMap.GlobalMap.Instance!;
        map.CreatePath(map.AllLocations.Find(place => place.Key == LocationNameKey.RaiderCamp)!, 60, PlayerPathType.Walk);
        // The clock stood at 3 hours less 5 seconds, so this takes it 5 seconds past the span
        // after which an unvisited camp goes. Only the path begun above keeps the camp standing.
        game.Date.Pass(10);
        game.Wait(2);
        Assert.False(Data.wasRaidsCampDestroyed);
    }

    [Fact]
    public void The_task_names_whoever_has_made_the_offer()
    {
        Raid.Raiders_AcceptOffer();
        string chief = Translations.Format(RaiderFactionHelper.GetChiefNameKey(Data.allyFaction));
        Assert.Contains(chief, TrackQuestHUDController.GetDescription(QuestJournal.Instance!.FindQuest(RaiderQuestGiverController.MainQuest)!));
    }

    [Fact]
    public void A_camp_that_is_never_visited_goes_while_the_map_is_open_and_nothing_follows()
    {
        Raid.Raiders_AcceptOffer();
        Assert.Equal(LocationStatus.needDestroyAfterAWhile, After(0, "MapScene").RaidCamp_GetStatus());
        game.Listen();
        // There is no visit after this: the open map has to notice by itself, within the two
        // seconds that follow, that three hours are over.
        game.Date.Pass(3 * Hour);
        game.Wait(2);
        Assert.False(Raid.IsRunning);
        Assert.Null(QuestJournal.Instance!.FindQuest(RaiderQuestGiverController.MainQuest));
    }

    [Fact]
    public void Sharing_and_paying_the_survivor_leave_the_home_alone()
    {
        Hoard.Fill();
        long before = Hoard.Count;
        Rob();
        // Must come after Rob, which leaves the survivor's demand open, and before the click that
        // pays it. Nothing of the 200 may be left once he is paid and the loot is shared.
        GameManager.Instance!.SaveGold(200);
        game.Click("SurvivorWarning(Clone)/OK");
        Raid.Raiders_ShareWith(1);
        Assert.Equal(0, GameManager.Instance.gold);
        Assert.True(After(0, "MapScene").IsRunning);
        Assert.True(Data.wasRaidsCampDestroyed);
        Assert.False(After(3 * Hour, "MapScene").IsRunning);
        // Hoard counts the boxes of the open home, so the game has to be back there before the
        // comparison.
        After(0, "Home");
        Assert.Equal(before, Hoard.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_missed_share_and_an_unpaid_survivor_each_cost_what_is_shown_unless_the_jammer_hums(bool hums)
    {
        Hoard.Fill();
        long before = Hoard.Count;
        Rob();
        // After 400 days both deadlines are long past, yet the return is to the map. The two flags
        // are set there, while the losses show only on the visits home below.
        var data = After(400 * 24 * Hour, "MapScene").savedData;
        Assert.True(data.wasDealWithRaidersFinished);
        Assert.True(data.wasThereSurvivorSteal);
        // Nine hours of current outlast both visits below, which together take 3660 seconds.
        if (hums) PlayerPrefsExtend.SetDate("GeneratorTime", GameManager.CurrentDate + 9 * Hour);
        long lost = 0;
        // One loss is due at once and the other an hour and a minute later. The losses add up: if
        // 20 items went first and 30 next, the home must be down by 50. With the jammer humming, a
        // notice comes instead and the sum stays at 0.
        foreach (int wait in (int[])[0, Hour + 60])
        {
            After(wait, "Home");
            if (hums) Assert.NotNull(World.Find<RaiderNoticePopup>());
            else lost += Hoard.Shown;
            Assert.Equal(before - lost, Hoard.Count);
            Assert.Equal(!hums, lost > 0);
        }
        Assert.False(Raid.IsRunning);
        Assert.True(QuestUtilities.IsQuestActive(CaptiveQuestContoller.QuestID));
        // A third visit must take nothing more, as both debts are settled.
        After(0, "Home");
        Assert.Equal(before - lost, Hoard.Count);
    }

    [Fact]
    public void Who_is_at_home_when_the_hour_ends_is_attacked_and_a_poor_home_is_told_too()
    {
        Raid.Raiders_AcceptOffer();
        After(0, "MapScene").Raiders_GiveQuests();
        Raid.Raiders_DoNotShareWith();
        After(0, "MapScene");
        // The refusal is 3570 seconds old here and no raider has come. The 30 seconds passed
        // further down complete the hour while the hero stands in his home with the building mode
        // open.
        After(Hour - 30, "Home");
        Assert.Empty(World.FindAll<RaiderCharacterController>());
        game.Press(GameKeys.Build);
        Assert.True(BuildingAssistant.Instance!.isBuildingMode);
        game.Date.Pass(30);
        game.Wait(2);
        Assert.Equal(3, World.FindAll<RaiderCharacterController>().Count);
        Assert.False(BuildingAssistant.Instance!.isBuildingMode, "he would see neither them nor his health");
        Assert.False(After(0, "Home").IsRunning);
        // The home was not filled, so nothing could be taken. Shown reads the popup without a null
        // check, so a 0 also proves that the popup did open.
        Assert.Equal(0, Hoard.Shown);
    }

    [Fact]
    public void The_clock_at_the_camp_runs_to_its_end_also_after_the_robbery()
    {
        Rob();
        long shown = PlayerPrefsExtend.GetDate(RaiderCampManager.CampKeys.DeathTime) - GameManager.CurrentDate;
        // The stored time of the end, less the present, must match what the manager says is left,
        // give or take two seconds.
        Assert.InRange(shown, Raid.RaidCamp_TimeToDestroy() - 2, Raid.RaidCamp_TimeToDestroy() + 2);
    }

    [Fact]
    public void The_camp_takes_the_washing_s_place_and_its_table_takes_the_share_after_the_robbery()
    {
        After(0, "LarsonShop");
        Assert.True(World.Find<LarsonCampSwitcher>() != null);
        Assert.True(World.Find<RaiderShareTrigger>() == null);
        Rob();
        After(0, "LarsonShop");
        Assert.Null(World.Find<LarsonCampSwitcher>());
        game.Listen();
        var table = World.Find<RaiderShareTrigger>()!;
        game.PutHero(table.Position - Vector3.UnitZ * 1.3f);
        game.Use(table, () => game.Sees("RaiderShare/Refuse"));
    }

    [Fact]
    public void The_journal_shows_what_a_task_asks_for_also_after_a_restart()
    {
        Raid.Raiders_GiveQuests();
        game.Restart();
        var task = QuestJournal.Instance!.FindQuest(RaiderQuestGiverController.FindAndBring)!;
        Assert.Equal(ItemManager.database[RaiderQuestGiverController.ItemsOf(task).item].icon,
            task[QuestState.Active].Journal.OfType<IconContent>().First().Picture);
    }

    [Fact]
    public void Whoever_falls_in_the_place_to_clear_counts_also_for_another_quest()
    {
        Raid.Raiders_GiveQuests();
        // Set before the visit, so that the level loads as the place this task asks for.
        Task().SetTag(RaiderQuestGiverController.LocationTag, "LevelJungleEasy");
        game.Visit("LevelJungleEasy");
        var foes = World.FindAll<EnemyCharacterController>();
        // Marks the first foe as belonging to another quest; the second stays plain. Both deaths
        // must count, which makes 2.
        foes[0].QuestEnemy = true;
        foes[0].Die();
        foes[1].Die();
        game.Wait(1.2f);
        Assert.Equal(2, Task().GetCounter(RaiderQuestGiverController.Counter)!.Value);

        static Quest Task() => QuestJournal.Instance!.FindQuest(RaiderQuestGiverController.Killing)!;
    }

    [Theory]
    [InlineData(8, false)]
    [InlineData(28, true)]
    public void The_raiders_ask_for_what_suits_the_hero_s_level(int level, bool isSeasoned)
    {
        GameManager.Instance!.SaveLVL(level);
        Raid.Raiders_GiveQuests();
        var wanted = RaiderQuestGiverController.ItemsOf(QuestJournal.Instance!.FindQuest(RaiderQuestGiverController.FindAndBring)!);
        Assert.Equal(isSeasoned, wanted.item is ItemName.Resources_IronBar or ItemName.Resources_Leather or ItemName.Resources_WoodPlank);
    }

    [Fact]
    public void A_damaged_record_is_a_fresh_one()
    {
        // The text breaks off inside a key, so it cannot be read as JSON. The game must start with
        // no event running and report the damage as an error.
        PlayerPrefsExtend.SetString(RaiderEventSaver.keySavingPP, "{\"timeLast");
        Assert.False(After(0, "LevelRocksEasy").IsRunning);
        game.ExpectError("RaiderEventSaveKey_Damaged");
    }

    /// <summary>
    /// The credits fit 220 plus 12.5 for each point of worth, cut to a whole number and held at
    /// 470. A worth of 3 makes 257.5 and so 257, and 19 makes 457; 40 stops at the ceiling, which
    /// 20 points would already reach.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 220)]
    [InlineData(3, 0, 257)]
    [InlineData(4, 1, 270)]
    [InlineData(19, 4, 457)]
    [InlineData(40, 5, 470)]
    public void The_worth_of_a_share_gives_its_level_and_its_credits(int total, int level, int credits)
    {
        Assert.Equal(level, RaiderShareLootUI.GetLevelState(total));
        Assert.Equal(credits, RaiderShareLootUI.RewardFor(total));
    }

    /// <summary>Ends on the map, with the survivor's demand open.</summary>
    private void Rob()
    {
        Raid.Raiders_AcceptOffer();
        After(0, "MapScene").Raiders_GiveQuests();
        // Copied to an array first, because finishing a quest can change the list being walked
        // through. The main quest is left out, since the event itself still needs it.
        foreach (var task in QuestJournal.Instance!.ActiveQuests.Where(quest => quest.Id != RaiderQuestGiverController.MainQuest).ToArray())
            task.SetState(QuestState.Successful);
        Assert.Equal(LocationStatus.needDestroyAfterAWhile, After(0, "MapScene").RobberyLocation_GetStatus());
        Assert.Equal(1, OffersCondition.ChargeEnterTheRaiderPath);
        Assert.Equal(Data.enemyFaction, NeighborLocationFromRaiders.CurrentFaction);
        // Entering the raided place and then returning to the map is what starts the survivor's
        // time for revenge.
        After(0, "TipOffFromRaiders");
        Assert.NotEqual(0, After(0, "MapScene").savedData.timeStartSurvivorRevenge);
    }

    private RaiderEventManager After(int seconds, string scene)
    {
        // The clock moves before the restart, so the new run wakes up at the later time. With 0
        // seconds it is a plain restart in that scene.
        game.Date.Pass(seconds);
        game.Visit(scene);
        return Raid;
    }
}
