/*
 * Tests scene scripts by setting a quest to one step and watching what the loaded scene does with
 * it. Begin does the setting up for many of the tests: it writes the progress, leaves a single
 * node active, loads the scene and lets the Newcomer settle. The others start a Playthrough of
 * their own and force quest states through the journal. After that the hero is moved, messages are
 * sent or time is passed, and the asserts read animators, characters and quest states. Waits with
 * tight limits pin down when something happens, not just that it does.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>What the story's run can't tell: the quests that scene scripts start, and what the scripts leave standing.</summary>
public class WestScriptTests
{
    [Theory, InlineData(9, false), InlineData(10, true)]
    public void The_wreck_at_home_starts_its_quest_for_a_hero_who_can_put_it_together(int level, bool starts)
    {
        // The level is stored before the game starts, so the scene already loads with it. Level 9
        // must leave the quest alone and level 10 must start it, which puts the border between
        // them.
        using var game = new Playthrough(prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        game.Wait(2);
        game.PutHero(World.FindAll<MechanismTrigger>().Single(kit => kit.uniqueName.StartsWith("ATV")).Position);
        game.Wait(1);
        Assert.Equal(starts, QuestUtilities.IsQuestActive("Optional_ATVRepair"));
    }

    [Fact]
    public void Marina_gets_up_in_her_cage_when_the_hero_comes()
    {
        using var game = Begin("Main_adv_HuntTheHunters_2_new", "FindMarina", "CaveEntrance2", out _);
        game.SendEnemiesHome();
        var marina = World.FindObject("Marina in the cage")!.Need<Animator>();
        Assert.Equal("Hurt", marina.StateName);
        game.PutHero(new(-3.4f, 0, 1));
        game.Until(() => marina.StateName == "Standing", 4);
    }

    [Theory]
    [InlineData("Main_adv_HuntTheHunters_2_new", "BringBear", "ActivateAgrLoot")]
    [InlineData("Main_SearchForRebelsAbandonedStation", "FindFifthNpcSecondLocation", "ActivateAgrMessage")]
    public void The_dying_fall_three_seconds_after_their_last_words_and_nobody_speaks_until_they_lie_still(string quest, string step, string end)
    {
        using var game = Begin(quest, step, "LevelRocksMedium", out _);
        game.SendEnemiesHome();
        // A quest can have several stage scripts here; only the one with a message to send is the
        // dying scene.
        var script = World.FindAll<StageScript>().Single(script => script.QuestID == quest && script.QuestMessage != "");
        var dying = script.Object.GetInChildren<Animator>()!;
        game.PutHero(dying.Position + new Vector3(1.5f, 0, 0), facing: dying.Object);
        game.Wait(1);
        var told = new Listener();
        // Listening begins before the last words are sent, so that an early end message would be
        // caught too.
        QuestBus.Listen(told, end);
        QuestBus.Send(null, script.QuestMessage);
        // The fall must come between 2.9 and 3.1 seconds after the message: still hurt at the
        // first, fallen by the second.
        game.Wait(2.9f);
        Assert.Equal("Hurt", dying.StateName);
        game.Until(() => dying.StateName == "Take 001", 0.2f);
        // That makes 3.6 to 3.8 seconds in all with no end message yet; it then has 0.2 more to
        // arrive. A message sent together with the fall would fail here.
        game.Wait(0.7f);
        Assert.False(told.HasHeard);
        game.Until(() => told.HasHeard, 0.2f);
        Assert.True(CameraController.Instance!.IsWitnessing);
        // The camera must stay on the dead for at least 1.2 seconds after the end message, and let
        // go within 3 more.
        game.Wait(1.2f);
        Assert.True(CameraController.Instance.IsWitnessing);
        game.Until(() => !CameraController.Instance.IsWitnessing, 3);
    }

    [Fact]
    public void Whoever_turns_on_the_hero_fights_where_he_stood_and_looks_as_before()
    {
        using var game = Begin("Main_SearchForRebelsAbandonedStation", "KillSixthNpc", "Abandoned_observer_station", out _);
        // The talker is switched off once the fight is on, so he is found only when inactive
        // objects are searched too.
        var talker = World.FindObject("Sixth striker", inactiveToo: true)!;
        var fighter = World.FindAll<EnemyCharacterController>().Single(enemy => enemy.QuestEnemy && enemy.KindName == "Clegg");
        Assert.False(talker.IsActive);
        // StartPosition is compared, not the present one, since the fighter may have moved since
        // the scene was loaded.
        Assert.InRange(Vector3.Distance(talker.Position, fighter.StartPosition), 0, 0.5f);
        Assert.Same(talker.Need<Creature>().Model, fighter.Object.Need<Creature>().Model);
        Assert.Contains(fighter.GetLootItems(), static left => left.id == (int)ItemName.Resources_PlaneTickets); // the seat that he was offered
    }

    [Fact]
    public void Clegg_runs_for_his_plane_once_half_of_his_health_is_gone()
    {
        using var game = Begin("Main_SearchForRebelsAbandonedStation", "KillSixthNpc", "Abandoned_observer_station", out _);
        var clegg = World.FindAll<EnemyCharacterController>().Single(enemy => enemy.QuestEnemy && enemy.KindName == "Clegg");
        var run = clegg.Object.Need<RushAttack>();
        // A quarter of his health isn't enough to make him run. From 100 he stands at 75 if the
        // blow lands in full; the loop below then takes him over 65 and 55 to 45, the first value
        // not above half.
        clegg.TakeDamage(clegg.StartHealth / 4, DamageType.Hit);
        game.Step();
        Assert.NotEqual(RunTrick.RunsBack, run.Trick);
        while (clegg.Health > clegg.StartHealth / 2) clegg.TakeDamage(clegg.StartHealth / 10, DamageType.Hit);
        // The trick is chosen while the game runs, so one step has to pass after the damage before
        // it can be read.
        game.Step();
        Assert.Equal(RunTrick.RunsBack, run.Trick);
        Assert.True(clegg.Health > 0);
    }

    [Fact]
    public void The_reunion_is_played_again_after_a_restart_and_leads_to_the_search_for_the_dog()
    {
        // Begin loads the scene with Reunion already active, and nothing is forced after that. The
        // search for the dog has to come from the scene itself.
        using var game = Begin("Main_adv_HuntTheHunters_2_new", "Reunion", "LevelJungleMedium", out var player);
        game.SendEnemiesHome();
        for (int second = 0; second < 12; second++) player.Settle();
        Assert.True(QuestUtilities.IsQuestActive(ADogCalledPostman.QuestId));
        Assert.NotNull(World.FindObject(MarinaInTheCage.MarinaAtHome));
        Assert.Null(World.FindObject("Reunion"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_woodpile_starts_its_quest_once_the_wood_has_shown_its_red_flag(bool hasShown)
    {
        using var game = new Playthrough("LevelJungleEasy");
        if (hasShown) TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere("Main_adv_RedFlag_1")!)!.SetState(QuestState.Successful);
        for (int visit = 0; visit < 2; visit++)
        {
            game.Restart("LevelJungleEasy");
            game.SendEnemiesHome();
            // With the flag shown, the pile stands on the first visit and is gone on the second,
            // as its quest has begun in between. Without the flag it is missing on both.
            Assert.Equal(hasShown && visit == 0, World.FindObject("Woodpile") != null);
            game.PutHero(new(-31.4f, 0, 11));
            game.Wait(0.5f);
            Assert.Equal(hasShown, QuestUtilities.IsQuestActive("Side_AxeTime"));
        }
    }

    [Fact]
    public void Once_the_dog_is_free_he_comes_to_the_post_office_and_walks_along()
    {
        using var game = new Playthrough(onDisk: true);
        Assert.Empty(World.FindAll<FollowerCharacterController>());
        TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere(ADogCalledPostman.QuestId)!)!.SetState(QuestState.Successful);
        // The second visit shows that a dog who fell and was helped up is there again after a
        // reload, and only once.
        for (int visit = 0; visit < 2; visit++)
        {
            game.Restart("Home");
            var dog = Assert.Single(World.FindAll<FollowerCharacterController>());
            game.WalkTo(new(-8, 0, -5));
            game.Until(() => Vector3.Distance(dog.Position, game.HeroObject.Position) < 2.5f, 10);
            Assert.False(dog.Object.GetInChildren<NPC_FollowerInteractable>()!.CanInteract); // he has nothing to say

            // Given on each visit and before he falls, so that the hero has something to hand over
            // when the window opens.
            Playthrough.Give(ItemName.Heal_Bandages);
            dog.Die();
            game.Wait(1);
            game.Press(Key.E);
            game.Until(() => game.Sees("Hand over"), 5);
            game.Click("Hand over");
            game.Until(() => dog.IsFollowingMainCharacter, 5);
        }
    }

    [Fact]
    public void A_cut_scene_holds_and_spares_the_hero_and_a_skip_brings_on_what_waits_for_its_end()
    {
        using var game = Begin("Main_adv_HuntTheHunters_2_new", "MoveToPointCamp", "LevelJungleMedium", out _);
        var hero = PlayerMainCharacterController.Instance!;
        game.PutHero(new(27, 0, 19));
        game.Until(() => CutScene.IsPlaying);
        game.Wait(1.7f);
        Assert.False(hero.TakesOrders);
        // TakeDamage returns the harm done, so 0 out of 30 means that the blow was spared him.
        Assert.Equal(0, hero.TakeDamage(30, DamageType.Hit));

        game.HoldToSkip(Key.E);
        // Half a second is the limit, so that the skip itself has to finish the quest and not the
        // scene running out.
        game.Until(() => QuestUtilities.IsQuestSuccessful("Main_adv_HuntTheHunters_2_new"), seconds: 0.5f);
        Assert.False(CutScene.IsPlaying);
        Assert.True(Status.Instance!.Object.Child("UI")!.IsActive);
    }

    [Fact]
    public void Larson_is_held_at_her_post_over_a_restart_and_nobody_can_take_her_along()
    {
        using var game = Begin("Main_LarsonAndOtherProblems_new", "FindLarson", "Far_Caves", out var player);
        // Begin has loaded the caves once already. This second load is the one tested: it must
        // neither double Larson nor cut her loose from the decorator that holds her.
        game.Restart();
        player.Settle();
        var larson = Assert.Single(World.FindAll<FollowerCharacterController>());
        Assert.Same(larson, World.Find<NpcStateDecorator>()!.bindedNPC);
        Assert.False(larson.IsFollowingMainCharacter);
        Assert.False(larson.Object.GetInChildren<NPC_FollowerInteractable>()!.CanInteract);
    }

    [Theory, InlineData(-7.8f, 4.2f), InlineData(-6, 5.6f), InlineData(-4.2f, 3.4f), InlineData(-4.6f, 2.4f)]
    public void One_press_from_any_side_of_a_cage_talks_to_its_prisoner(float x, float z)
    {
        using var game = Begin("Main_adv_HuntTheHunters_2_new", "FindMarina", "CaveEntrance2", out _);
        game.SendEnemiesHome();
        // Things that aren't people are switched off, so that the single press can't be taken by
        // something lying nearer than the prisoner.
        foreach (var other in World.FindAll<InteractionObject>().Where(thing => thing is not NPC_InteractionObject)) other.CanInteract = false;
        game.PutHero(new(x, 0, z));
        game.Wait(0.5f);
        game.Press(Key.E);
        game.Until(() => QuestAlertUI.Instance!.IsVisible, seconds: 6);
    }

    [Fact]
    public void Every_step_can_name_its_place()
    {
        using var game = new Playthrough(story: true);
        // Nodes without a place drop out through OfType, as null is no string. Except below also
        // removes repeats, so a place shared by several nodes is checked once.
        var places = QuestBook.Stories.SelectMany(story => story.Definition.Nodes).Select(node => node.Place).OfType<string>();

        // The store to rob is named after whoever owns it that day.
        Assert.All(places.Except(["TipOffFromRaiders"]), place => Assert.NotNull(QuestUtilities.GetPlaceName(place)));
    }

    [Fact]
    public void A_place_that_comes_and_goes_is_told_by_its_neighbour()
    {
        using var game = new Playthrough("Home");
        Assert.Contains(", near ", QuestUtilities.NameAndWay(nameof(SceneName.Event_DroneHunt)));
    }

    [Fact]
    public void An_event_marks_its_station_on_the_radio_as_unheard()
    {
        using var game = new Playthrough();
        Assert.Equal("0100011", GameManager.Instance!.GetRadioMsg());
        MiniQuestsController.Instance!.AddQuest("Event_AidFromAbove");
        // Only the third character changes, from 0 to 1; the other stations must stay as they
        // were.
        Assert.Equal("0110011", GameManager.Instance.GetRadioMsg());
    }

    [Theory]
    [InlineData("FindComputer", "Obstacle GasTrap RadiationTrap")]
    [InlineData("RepairReactor", "Bridge GasTrap RadiationTrap")]
    [InlineData("EscapeFromStation", "Bridge RadiationTrap")]
    public void The_Tower_is_as_the_reactors_quest_has_left_it(string step, string shown)
    {
        using var game = Begin(BothMessages.QuestId, step, GameManager.Scenes[TheTower.Id], out _);
        // The order here decides the order of the result, so the names in the test data have to
        // follow it. GasTrapSmall is in the list to prove that it shows at none of the three
        // steps.
        string[] switched = ["Obstacle", "Bridge", "GasTrap", "GasTrapSmall", "RadiationTrap"];
        Assert.Equal(shown.Split(' '), switched.Where(name => World.FindObject(name) != null));
    }

    /// <summary>The game is started in that scene, with the quest at that step.</summary>
    internal static Playthrough Begin(string id, string step, string scene, out Newcomer player)
    {
        // Written while the game is being prepared, so that it already starts with the progress
        // that leads up to this quest.
        var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(id)!));
        var quest = QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(id))!;
        quest.SetState(QuestState.Active);
        // Every other node is made inactive, which leaves the wanted step as the only one under
        // way. The false keeps listeners from being told, or they could act on a quest that is
        // only half set.
        foreach (var node in quest.Nodes) node.SetState(node.Id == step ? QuestNodeState.Active : QuestNodeState.Inactive, false);
        player = new(game, isCareful: true);
        // The scene is loaded only now, so that its scripts find the quest at the step when they
        // start.
        game.Restart(scene);
        player.Settle();
        return game;
    }

    /// <summary>
    /// Remembers that a message came, not which one, as it is registered for a single name. It is
    /// never reset, so a test needs a new one for each wait.
    /// </summary>
    private sealed class Listener : IQuestListener
    {
        public bool HasHeard { get; private set; }

        public void Heard(QuestMessage message) => HasHeard = true;
    }
}
