/*
 * Checks that quests keep up with a hero who is ahead of them or in the middle of something else:
 * words fit what he already has, pointless hints are left out, and farewells wait for the end of a
 * fight. The longer tests write earlier progress, start a quest at a given step with StartAt or
 * Begin, and reach the person or thing of that step through its objective. They then change the
 * world and look at the step's state, the words shown or the guide.
 */
using Tavrel.Game.Round;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Players do things before anybody asks for them, and speak to people in the middle of a fight.</summary>
public class DoneAheadTests
{
    /// <summary>
    /// The words depend on what is in the bag when they come up: nothing, herbs alone, or one herb
    /// and two pieces of cloth, which is all that is needed.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "out of the garden"), InlineData(1, 0, "that green stuff of yours"), InlineData(1, 2, "You've got both")]
    public void Nobody_asks_for_what_the_hero_has_by_then_and_the_journal_keeps_what_was_said(int herbs, int cloth, string words)
    {
        using var game = new Playthrough();
        MiniQuestsController.Instance!.AddQuest(HomeOfTheFirstDays.FirstAid);
        if (herbs > 0) Playthrough.Give(Resources_Herbs, herbs);
        if (cloth > 0) Playthrough.Give(Resources_Cloth, cloth);
        game.Until(static () => QuestAlertUI.Instance!.IsVisible, 10);
        Assert.Contains(words, QuestAlertUI.Instance!.view.messageText.Text);
        // One more herb changes what he has, but the journal must still hold the words as they
        // were said, and not choose them anew.
        Playthrough.Give(Resources_Herbs, 1);
        game.Wait(2);
        Assert.Contains(words, Said());
    }

    [Fact]
    public void Whoever_has_put_on_trousers_in_the_meantime_doesnt_tell_himself_to()
    {
        using var game = new Playthrough();
        MiniQuestsController.Instance!.AddQuest(HomeOfTheFirstDays.NightCounter);
        // Put on after the quest has begun but before its words come up, so the words must be
        // chosen when they are shown and not when they are queued.
        Playthrough.Wear(Clothes_CargoPants);
        game.Until(static () => QuestAlertUI.Instance!.IsVisible, 10);
        Assert.StartsWith("I have trousers", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Fact]
    public void Nobody_says_where_a_box_is_that_the_hero_has_emptied()
    {
        const string Id = HomeOfTheFirstDays.ManInTheCage;
        using var game = new Playthrough("LevelJungleMedium", prepare: static () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, "KillCrocodile");
        game.Restart("LevelJungleMedium");
        game.SendEnemiesHome();
        var quest = QuestBook.Find(Id)!.Running!;
        game.Press(GameKeys.Bag); // nothing is said over it
        game.Until(static () => QuestAlertUI.IsWindowOpen, 2);
        quest.GetNode("KillCrocodile")!.SetState(QuestNodeState.True);
        game.Wait(1);
        // The key is found while the hint about it is still held back by the open bag. Once the
        // bag is shut the hint has no use, and nothing may show in 40 looks of 0.25 s, ten seconds
        // in all.
        quest.GetNode("FindTheKey")!.SetState(QuestNodeState.True);
        game.Press(Key.Escape);
        for (int i = 0; i < 40; i++)
        {
            game.Wait(0.25f);
            Assert.False(QuestAlertUI.Instance!.isShowed);
        }
    }

    [Fact]
    public void Nothing_leads_the_hero_away_from_somebody_who_has_died_beside_him_before_he_has_said_farewell()
    {
        const string Id = "Main_SearchForRebelsAbandonedStation", Step = "LastWords";
        using var game = new Playthrough("LevelRocksMedium", prepare: static () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, Step);
        game.Restart("LevelRocksMedium");
        game.SendEnemiesHome();
        var dying = ((Objective.Use)QuestBook.Find(Id)!.Running!.GetNode(Step)!.Objective!).Thing;
        game.PutHero(dying.Object!.Position + new Vector3(1, 0, 0), dying.Object);
        game.Use(dying.Interaction!, () => !dying.Interaction!.CanInteract);
        game.Wait(0.5f);
        Assert.Null(Guide.Led);
        Assert.True(CutScene.IsPlaying);
        while (CutScene.IsPlaying)
        {
            // Looked at in each frame of the film, because a guide that shows up for a moment only
            // would slip through a single check at the end.
            Assert.Null(Guide.Led);
            game.Step();
        }
        Assert.Equal("Take 001", dying.Object.Need<Animator>().StateName); // he is seen to die, and not only told of
    }

    [Fact]
    public void What_no_step_brings_for_the_thing_to_make_is_named_from_the_first_step()
    {
        using var game = new Playthrough();
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_05_CraftSewingTable"));
        game.Step();
        var quest = QuestJournal.Instance.FindQuest("Main_05_CraftSewingTable")!;
        // The missing material is in the last line of the tasks. With three pieces of scrap the
        // need is met and the line no longer names it.
        Assert.Contains("Scrap metal  0/3", TrackQuestHUDController.GetTasks(quest)[^1].Text);
        Playthrough.Give(Resources_ScrapMetal, 3);
        Assert.DoesNotContain("Scrap metal", TrackQuestHUDController.GetTasks(quest)[^1].Text);
    }

    [Fact]
    public void Last_words_wait_until_nobody_is_at_the_heros_throat()
    {
        const string Id = "Main_SearchForRebelsAbandonedStation", Step = "FindFifthNpcSecondLocation";
        using var game = new Playthrough("LevelRocksMedium", prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, Step);
        game.Restart("LevelRocksMedium");
        game.SendEnemiesHome();
        var dying = ((Objective.Use)QuestBook.Find(Id)!.Running!.GetNode(Step)!.Objective!).Thing;
        game.PutHero(dying.Object!.Position + new Vector3(1, 0, 0), dying.Object);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(dying.Object.Position + new Vector3(3, 0, 0)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => PlayerMainCharacterController.Instance!.IsPressed, 3);
        // Called directly, so that the refusal comes from the fight and not from the hero's reach.
        // The same call completes the step once the cook is dead.
        dying.Interaction!.ApplyInteraction();
        Assert.Equal(QuestNodeState.Active, State());
        foe.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.2f);
        dying.Interaction.ApplyInteraction();
        Assert.Equal(QuestNodeState.True, State());

        QuestNodeState State() => QuestBook.Find(Id)!.Running!.GetNode(Step)!.State;
    }

    [Fact]
    public void The_trail_at_Old_Station_ends_where_he_has_looked_at_the_helmet()
    {
        const string Id = "Main_SearchForRebelsAbandonedStation", Step = "FindFifthNpc";
        using var game = WestScriptTests.Begin(Id, Step, nameof(SceneName.Abandoned_observer_station), out _);
        game.SendEnemiesHome();
        var helmet = ((Objective.Use)QuestBook.Find(Id)!.Running!.GetNode(Step)!.Objective!).Thing;
        game.PutHero(helmet.Object!.Position + new Vector3(-1, 0, 0), helmet.Object);
        game.Wait(4);
        // Four seconds beside the helmet are not enough: the step ends when he uses it, not when
        // he arrives.
        Assert.Equal(QuestNodeState.Active, State());
        game.Use(helmet.Interaction!, () => State() == QuestNodeState.True);

        QuestNodeState State() => QuestBook.Find(Id)!.Running!.GetNode(Step)!.State;
    }

    [Fact]
    public void A_place_to_which_the_task_leads_back_stays_as_the_hero_leaves_it()
    {
        const string Id = "Main_SearchForRebelsAbandonedStation";
        var station = (StaticMapLocationConfiguration)Atlas.Entry(SceneName.Abandoned_observer_station);
        using var game = WestScriptTests.Begin(Id, "FindFifthNpc", nameof(SceneName.Abandoned_observer_station), out _);
        // Far enough back for the station to be due for renewal, which the first check confirms
        // before the task has a say.
        station.UpdateDate = GameManager.CurrentDate - 60;
        Assert.True(station.IsDue);
        QuestBook.Find(Id)!.Running!.GetNode("FindFifthNpc")!.SetState(QuestNodeState.True);
        // With this step done the task leads back to the station, so its renewal is held off
        // although the date hasn't changed. It is due again as soon as the quest has succeeded.
        Assert.False(station.IsDue);
        var journal = QuestJournal.Instance!;
        journal.FindQuest(Id)!.SetState(QuestState.Successful);
        Assert.True(station.IsDue); // what was due meanwhile isn't lost

        journal.FindQuest(Id)!.SetState(QuestState.Active);
        station.UpdateDate = 0; // it has grown anew in the course of the task, and he goes in again
        // Entering the place must bring its date up to now even while the task holds the renewal
        // off.
        new SceneObject("Pin").Add<LocationReloader>(pin => pin.place = station).TimeEnterWthrite();
        Assert.False(station.IsDue);
    }

    /// <summary>
    /// Reads the first dialogue text from the journal and not from the screen, so it also works
    /// after the words are gone.
    /// </summary>
    private static string Said() => QuestBook.Find(HomeOfTheFirstDays.FirstAid)!.Running!.GetContents(QuestContentCategory.Dialogue).OfType<BodyContent>().First().Text;
}
