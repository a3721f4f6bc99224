/*
 * Checks which quests the controller begins, holds back and ends, and what places and saved
 * settings keep of them. Tests fill the QuestSchedule with quests made by Define, mostly through
 * furnish, then call one of the controller's checks themselves and compare Active, the ids of the
 * running quests joined by spaces. Time is moved with game.Date.Pass for deadlines and with
 * game.Wait for what runs in play. A moved date shows its effect at the next check or restart. The
 * last tests follow kills and messages on the QuestBus.
 */
using Tavrel.Content.Tests.Raids;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public class SchedulingTests
{
    private static QuestSchedule Schedule => QuestSchedule.Current;

    [Fact]
    public void At_home_the_story_starts_one_quest_at_a_time_and_in_order()
    {
        using var game = new Playthrough();
        // Of these three "First" has to begin: "OtherVersion" asks for version 3 while 4 is stored
        // below, and "Training" is passed over too.
        Schedule.StartingNewHome.AddRange(
            [new(Define("OtherVersion"), version: 3), new(Define("Training"), true, 4), new(Define("First"), version: 4)]);
        // None of the first three can begin at the outset of the main story: one asks for level 9,
        // one waits for another quest, and one falls away once "First" is done. That leaves the
        // last in the list.
        Schedule.Main.AddRange(
        [
            new(Define("TooHigh"), heroLVL: 9), new(Define("After")) { startAfterQuest = "Main_adv_HuntTheHunters_I" },
            new(Define("Stopped")) { stopAfterQuest = "First" }, new(Define("Main_adv_HuntTheHunters_I")),
        ]);
        Schedule.Crafts.Add(Define("Craft"));
        PlayerPrefsExtend.SetInt("TutorialVersion", 4);
        QuestBus.Send(null, "TrainingNeed:yes");
        PlayerPrefsX.SetBool("MiniQuestsSpawnFirstEvent", true);

        game.Wait(2.1f);
        Assert.Equal("First", Check());
        QuestBus.Send(null, "First");
        // With "First" done nothing else begins, because the hero has not yet left home for the
        // first time; the setting below changes that.
        Assert.Equal("", Check());
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        Assert.Equal("Main_adv_HuntTheHunters_I", Check());
        Journal.FindQuest("Main_adv_HuntTheHunters_I")!.SetState(QuestState.Failed);
        // A failed quest of the story is begun again and not skipped, so the order holds.
        Assert.Equal("Main_adv_HuntTheHunters_I", Check());
        QuestBus.Send(null, "Main_adv_HuntTheHunters_I");
        // Between the end of one quest and the next check there is nothing to do, which is when he
        // is called home. The check that begins "After" ends the call.
        Assert.True(Controller.WaitsAtHome, "he is told to come home");
        Assert.Equal("After", Check());
        Assert.False(Controller.WaitsAtHome, "he has something to do");
        // The craft quest joins the running main quest and doesn't wait for it to end, but it
        // takes a check of its own.
        Assert.Equal("After Craft", Check());

        // Runs one check and gives the ids that are active after it, so each call in the test is
        // one turn of the schedule.
        static string Check()
        {
            Controller.CheckRunQuest();
            return Active;
        }
    }

    [Fact]
    public void The_map_lights_the_star_of_Home_while_the_next_errand_waits_there()
    {
        using var game = new Playthrough(furnish: () => Schedule.Main.Add(new(Define("Next"))));
        // Without this the story would still wait for his first way out, and no errand would be
        // due at home.
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        game.Restart("MapScene");
        game.Wait(1);
        Assert.True(World.FindAll<MapTaskSign>().Find(sign => sign.Place.sceneToLoad == SceneName.Home)!.IsOfStory);
    }

    [Fact]
    public void The_story_lets_the_quests_about_marauders_begin_first()
    {
        using var game = new Playthrough(prepare: () =>
        {
            // The level has to be stored before the game starts, since the quest about marauders
            // is expected to run from the beginning.
            PlayerPrefsExtend.SetFloat("LVL", EventsReturnStolenController.LeastLevel);
            PlayerPrefsExtend.SetInt("TutorialVersion", 4);
        }, furnish: () =>
        {
            QuestBook.Find("OperationSignalJammer")!.Enlist(Schedule);
            Schedule.StartingNewHome.Add(new(Define("First"), version: 4));
        });
        Assert.Equal("OperationSignalJammer", Active);
        game.Listen();
        Controller.CheckRunQuest();
        // The marauders' quest doesn't block the other: the next check adds "First" beside it.
        Assert.Equal("OperationSignalJammer First", Active);
    }

    [Fact]
    public void Events_keep_their_gaps_expire_and_come_round_again()
    {
        using var game = new Playthrough(furnish: () =>
        {
            Schedule.Events.Add(new() { questID = Define("Drop").Id, nameScene = SceneName.LevelRocksEasy, addTimeForSpawnBoss = 60 });
            // This event asks for level 9 and must stay out of the draw, so that "Drop" is the
            // sole candidate and the result is certain.
            Schedule.Events.Add(new() { questID = Define("TooHigh").Id, heroLVL = 9 });
        });
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));
        Assert.Equal("Drop", Active);
        Assert.Equal("T1", Controller.GetTagToQuest("Drop", "Tier"));
        Assert.Equal(60, Controller.GetTimeNotSpawnBoss());

        game.Date.Pass(1700);
        game.Restart();
        // After 1700 seconds 80 to 100 are left, which fits a limit of 1800. The 101 seconds
        // passed below bring the sum to 1801 and end the event.
        Assert.InRange(Controller.GetTimeLeft("Drop"), 80, 100);
        Assert.True(Controller.IsActiveEventOnLocation(SceneName.LevelRocksEasy));
        game.Date.Pass(101);
        Controller.CheckScenesActivity();
        Assert.Equal("", Active);

        // The first check after the long gap only gives the weights back.
        game.Date.Pass(4 * 3600);
        // This check begins nothing although the gap is over; it takes a second one to draw "Drop"
        // again.
        Assert.False(Controller.CheckRuntEventQuests(SceneName.MapScene));
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));
        QuestBus.Send(null, "Drop");
        Assert.Equal(QuestState.Successful, Controller.GetJournalQuestState("Drop"));
    }

    [Fact]
    public void No_event_comes_up_where_the_running_main_quest_plays()
    {
        const string Story = "Main_adv_RadioSetUp";
        using var game = new Playthrough(furnish: () =>
        {
            QuestBook.Find(Story)!.Enlist(Schedule);
            Schedule.Events.Add(new() { questID = Define("Hippos").Id, nameScene = SceneName.LevelJungleMedium });
        });
        Controller.AddQuest(Story);
        Assert.False(Controller.CheckRuntEventQuests(SceneName.MapScene));
        Journal.FindQuest(Story)!.SetState(QuestState.Successful);
        // The main quest no longer stands in the way, but its start is too recent for an event.
        // After 181 seconds of play the same check succeeds.
        Assert.False(Controller.CheckRuntEventQuests(SceneName.MapScene), "a new task has only just begun");
        game.Wait(181);
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));
    }

    [Fact]
    public void No_event_calls_the_hero_away_from_the_pickets_who_wait_for_him_below()
    {
        using var game = new Playthrough(furnish: () =>
            Schedule.Events.Add(new() { questID = Define("Call").Id, nameScene = SceneName.LevelJungleMedium }));
        Controller.AddQuest(StillOnStrike.QuestId);
        // The pause after a new task has to be over first, so that the refusal below can come from
        // the "Mine" step alone.
        game.Wait(181);
        var way = Journal.FindQuest(StillOnStrike.QuestId)!.GetNode("Mine")!;
        way.SetState(QuestNodeState.Active, informListeners: false);
        Assert.False(Controller.CheckRuntEventQuests(SceneName.MapScene));
        // With the step inactive again and nothing else changed, the event is allowed.
        way.SetState(QuestNodeState.Inactive, informListeners: false);
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));
    }

    [Fact]
    public void An_event_on_Great_Lull_waits_for_the_bridge_and_leaves_a_place_that_begins_anew()
    {
        const string Record = "LocationSave_Second_Isle_Smugglers_bay";
        var call = new CallForHelp();
        using var game = new Playthrough("MapScene", furnish: () => QuestBook.Add(call));
        // The bridge has not been repaired yet, so the event stays away even though it is the one
        // on offer.
        Assert.False(Controller.CheckRuntEventQuests(SceneName.MapScene));
        PlayerPrefsExtend.SetInt("Bridge1Repaired", 1);
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));

        // Puts a saved state in the way of the event's place. It must outlive the restart while
        // the event runs, and be gone at the first restart after it has ended.
        PlayerPrefsExtend.SetString(Record, "kept");
        game.Restart();
        Assert.Equal($"BadSignal {call.Id}", Active);
        Assert.True(PlayerPrefsExtend.HasKey(Record));
        call.Running!.SetState(QuestState.Successful);
        game.Restart();
        Assert.False(PlayerPrefsExtend.HasKey(Record));
    }

    [Fact]
    public void A_deadline_ends_a_quest_and_an_unreadable_one_does_not()
    {
        using var game = new Playthrough();
        Run().SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddSeconds(5));
        // The second quest gets a word where a date should be. It is the one that survives, as
        // "Test1", and reports no time left.
        Run().SetTag(QuestDates.TimeExpired, "soon");
        game.Date.Pass(6);
        Controller.CheckScenesActivity();
        Assert.Equal("Test1", Active);
        Assert.Equal(0, Controller.GetTimeLeft("Test1"));
    }

    [Fact]
    public void Of_an_event_whose_time_is_up_the_journal_and_a_passing_line_tell()
    {
        using var game = new Playthrough(furnish: () =>
        {
            var drop = Define("Drop");
            // The title is a placeholder that is filled from the quest's tag of the same name, so
            // the line about the lapsed event has to show "Drop" and not the braces.
            drop.TitleTerm = "{what}";
            Schedule.Events.Add(new() { questID = drop.Id, nameScene = SceneName.LevelRocksEasy });
        });
        Assert.True(Controller.CheckRuntEventQuests(SceneName.MapScene));
        QuestJournal.Instance!.FindQuest("Drop")!.SetTag("{what}", "Drop");
        // One second more than the 1800 that an event lasts.
        game.Date.Pass(1801);
        Controller.CheckScenesActivity();
        Assert.Equal(["Drop"], LapsedTasks.Titles);
        game.Until(static () => Status.Instance!.QuestMessageText is { Object.IsActive: true, News.Text: var words } && words.Contains("Drop"), 10);
        // Once the passing line has been shown nothing is left to tell, so it won't be told twice.
        Assert.Null(LapsedTasks.Untold);
    }

    [Fact]
    public void A_fresh_place_offers_an_errand_that_ends_at_home()
    {
        using var game = new Playthrough("LevelJungleEasy");
        Schedule.Location.AddRange([Define("NotAllowedHere"), Define("Errand")]);
        // The first entry of Location also goes among the quests with a condition. The condition
        // isn't met here, so it is passed over and "Errand" begins. The index relies on the list
        // being empty before the two were added.
        Schedule.LocationWithCondition.Add(Schedule.Location[0]);
        Controller.StartRoutine(Controller.CheckStartLocationQuest(0));
        game.Wait(0.2f);
        Assert.Equal("Errand", Active);
        Assert.Equal("T1", Controller.GetTagToQuest("Errand", "Tier"));
        GameManager.Instance!.LoadScene("Home");
        game.Arrive("Home");
        // The errand belongs to the place, so going home removes it from the journal altogether.
        Assert.Empty(Journal.Quests);
    }

    [Theory, InlineData("Side", 1), InlineData("Event", 0)]
    public void The_last_minutes_of_an_errand_elsewhere_are_told_once_unless_its_card_has_a_clock(string label, int times)
    {
        using var game = new Playthrough(furnish: () =>
        {
            var errand = Define("Errand");
            errand.TitleTerm = "Errand";
            errand.Labels.Add(label);
            errand.Nodes[0].Place = "LevelRocksEasy";
        });
        Controller.AddQuest("Errand");
        game.Wait(10);
        // Messages from the start of the errand have had ten seconds to appear and are left out of
        // the count.
        int before = Status.Instance!.QuestMessagesAdded;
        // Ten minutes are near enough to the end for a warning. The label decides: "Side" brings
        // one message in 15 seconds, "Event" none.
        Journal.FindQuest("Errand")!.SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddMinutes(10));
        game.Wait(15);
        Assert.Equal(times, Status.Instance.QuestMessagesAdded - before);
    }

    [Fact]
    public void Tony_doesnt_wait_for_a_date_that_was_stored_while_the_clock_was_wrong()
    {
        TonysLine.Register();
        PlayerPrefsExtend.SetString(TonysLine.Name, HoleNumberOne.QuestId);
        // The stored date lies far ahead of the clock. The controller has to give one that is not
        // in the future, or he would wait for decades.
        PlayerPrefsExtend.SetString(TonysLine.Name + "_LaunchDate", "01/01/2099 00:00:00");
        Assert.True(new NPC_QuestController().GetQuestLaunchDate(TonysLine.Name) <= TrustedClock.UtcNow);
    }

    [Fact]
    public void A_place_is_kept_until_the_last_quest_that_holds_it_has_ended()
    {
        using var game = new Playthrough(furnish: () =>
        {
            // Both quests hold the same place from the moment they become active, so the place has
            // two holders.
            foreach (string id in (string[])["One", "Two"])
                Define(id)[QuestState.Active].Actions.Add(new BlockClearSaveSceneQuestAction(SceneName.LevelJungleEasy));
        });
        Controller.AddQuest("One");
        Controller.AddQuest("Two");
        QuestBus.Send(null, "One");
        game.Restart();
        // "One" has ended, but "Two" still holds the place, which is listed once and not twice.
        Assert.Equal([SceneName.LevelJungleEasy], LocationManager.LoadUnclearedScenes());
        // The stored text carries this type name, so renaming the type could change the format of
        // saved games.
        Assert.Contains("Data_DictionaryOfSceneNameListOfString", PlayerPrefsExtend.GetString("BlockedSaveSeneQuestList"));
        // An abandoned quest lets go of the place just as a finished one does.
        Journal.FindQuest("Two")!.SetState(QuestState.Abandoned);
        game.Restart();
        Assert.Empty(LocationManager.LoadUnclearedScenes());
    }

    [Theory, InlineData("LevelJungleEasy"), InlineData("Abandoned_Crocodile_Nursery")]
    public void The_death_of_the_last_enemy_in_a_place_is_told_though_goats_or_spore_plants_still_thrive(string place)
    {
        using var game = new Playthrough(place);
        var quest = Watch(new MessageQuestCondition("KilledAll", place));
        // The copy keeps the loop steady while the dead leave the list. Goats and spore plants are
        // of other types and are left alive.
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>().ToArray())
        {
            // The quest is checked before each blow, so a message sent while somebody still lives
            // would be noticed.
            Assert.Equal(QuestState.Active, quest.State);
            enemy.TakeDamage(9999, default);
            game.Wait(0.2f);
        }
        // Others are still in the list after the last enemy has fallen, so an empty list can't be
        // the sign that the place is cleared.
        Assert.NotEmpty(LocationSettings.Instance.EnemyBaseControllers);
        game.Wait(1);
        LocationLoader.Instance!.LoadScene(SceneName.MapScene);
        game.Until(() => quest.State == QuestState.Successful, 3);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_leaves_right_after_a_kill_has_cleared_the_place_if_it_was_the_last(bool isLast)
    {
        using var game = new Playthrough("LevelJungleEasy");
        var all = Watch(new MessageQuestCondition("KilledAll", "LevelJungleEasy"));
        var one = Watch(new MessageQuestCondition("EnemyDead"));
        EnemyCharacterController[] enemies = [.. LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>()];
        // Either all enemies are struck down or just the first, and he leaves a tenth of a second
        // later, before the deaths have had time to play out.
        foreach (var enemy in isLast ? enemies : enemies[..1]) enemy.TakeDamage(9999, default);
        game.Wait(0.1f);
        LocationLoader.Instance!.LoadScene(SceneName.MapScene);
        game.Until(() => game.Here == "MapScene");
        game.Wait(2);
        // The single kill counts in both cases, while the place counts as cleared just where
        // nobody was left.
        Assert.Equal((QuestState.Successful, isLast ? QuestState.Successful : QuestState.Active), (one.State, all.State));
    }

    [Fact]
    public void Messages_become_flags()
    {
        using var game = new Playthrough();
        QuestBus.Send(null, "BadSignal:CheckMineEnd");
        QuestBus.Send(null, "BlockScene:Home");
        // No scene has this name, so the message must leave "Home" from the one before in place.
        QuestBus.Send(null, "BlockScene:Nowhere");
        Assert.True(PlayerPrefsX.GetBool("FlagRadarRepairedAbandoned_mine"));
        Assert.Equal("Home", PlayerPrefsExtend.GetString("BlockedSceneName"));
    }

    /// <summary>
    /// A story with nothing in it but where it turns up and from which level, enough to be drawn as
    /// an event.
    /// </summary>
    private sealed class CallForHelp() : QuestStory("Event_CallForHelp")
    {
        protected override void Write() => TurnsUp(SceneName.Second_Isle_Smugglers_bay, LocationNameKey.SmugglersCove, level: 1);
    }
}
