/*
 * Plays short scenes in a running game and checks which quest the guide leads to (Guide.Led),
 * which one it follows (Guide.Followed), and where the pointer's goal or the way out lies. A test
 * opens a Playthrough, starts quests, forces steps to True to reach the stage it needs, and lets a
 * Newcomer settle before it looks. Guide.Choose stands for the player's own choice of a task.
 * Guide, journal and world are reached through statics, so one game is disposed before the next
 * begins. The guide answers in game time, which is why checks poll with game.Until or follow a
 * game.Wait.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>Where the arrow leads.</summary>
public class ArrowTests : WithATask
{
    [Fact]
    public void The_arrow_passes_by_a_door_whose_steps_are_built_over()
    {
        // The hero starts on the raised floor of the house (height 1.1) and has to reach the lawn
        // (height 0) with the cell at (-6, 2) built over. There is no assertion here, so the
        // outcome rests on WalkTo arriving.
        using var game = new Playthrough("Home");
        Playthrough.Give(Resources_Wood, 20);
        game.Build(Building_BambooFloor, BuildingAssistant.Instance!.CellAt(new(-6, 0, 2))!);
        game.PutHero(new(-6, 1.1f, 6.2f));
        game.WalkTo(new(-16, 0, -3));
    }

    /// <summary>He crosses the lawn to the west, past the corner that it showed first.</summary>
    [Fact]
    public void The_arrow_never_leads_back_to_a_corner_that_he_has_passed()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station));
        game.SendEnemiesHome();
        // A pointer and a gate made by hand keep quests and the guide out of this test: only the
        // path that the pointer itself finds is looked at.
        var pointer = new SceneObject("Pointer").Add<PointerHandler>(made => made.sprite = new("Arrow"));
        var gate = new SceneObject("Gate") { Position = new(-30, 0, 30.6f) };
        // The walks go 6 units west: from (3, 0, 12) to (-3, 0, 12), from (12, 0, 3) to (6, 0, 3),
        // and from (-6, 0, 3) to (-12, 0, 3). The gate at x = -30 is still to the west of him at
        // the end of them.
        foreach (var from in (Vector3[])[new(3, 0, 12), new(12, 0, 3), new(-6, 0, 3)])
        {
            game.PutHero(from);
            // Set again for each start, so that the pointer has a path from the new place before
            // he walks.
            pointer.ToSwitchPointer(gate);
            game.Wait(1);
            game.WalkTo(from - 6 * Vector3.UnitX);
            game.Wait(1);
            // A corner that he has passed lies to the east of him, so an arrow still aimed at it
            // would have a positive X.
            Assert.True(pointer.Object.Forward.X < 0, $"from {from}");
        }
    }

    [Fact]
    public void Planks_have_the_arrow_and_a_mark_at_the_bench_that_saws_them()
    {
        using var game = new Playthrough("Home");
        // The bench is found by what it can make, not by its name, so the test holds for whichever
        // layout saws planks.
        var bench = World.FindAll<CraftingLayout>().Find(bench => bench.craftingCategory.Making((uint)Resources_WoodPlank) != null)!;
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_05_CraftSewingTable"));
        new Newcomer(game, isCareful: true).Settle();
        // The mark over the bench has to appear before the task is chosen; the arrow is asked for
        // only after Guide.Choose.
        game.Until(() => QuestMarks.AreOver(bench.Position), 3);
        Guide.Choose("Main_05_CraftSewingTable");
        game.Until(() => World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, bench.Position) < 1, 5);
    }

    [Fact]
    public void Also_the_cards_of_tasks_to_which_the_arrow_doesnt_lead_stay_whole_while_he_walks()
    {
        using var game = At(ManInTheCage, out var player);
        new LaunchQuestQuestAction("Main_05_CraftSewingTable").Execute();
        player.Settle();
        game.SendEnemiesHome();
        // The arrow must have settled on the story first, because the test is about the card of
        // the other task, to which it does not lead.
        game.Until(static () => Guide.Led == ManInTheCage, 3);
        var cards = Status.Instance!.trackQuestHUD_panel!.Child("Panels")!.Children;
        // Counts the cards that are shown at full strength: active, with an Opacity of 1 and a
        // Backs of 1. A card that is half faded is not counted, so one that fades as he walks
        // brings the number below two.
        int Solid() => cards.Count(static card => card.IsActive && card.Need<ElementGroup>() is { Opacity: 1, Backs: 1 });
        game.Until(() => Solid() == 2, 20);
        Vector3 here = game.HeroObject.Position, there = here + new Vector3(6, 0, 0);
        // Four times there and back over 6 units make 48 units of walking, less the last unit of
        // each leg, which near: 1 lets him leave out.
        for (int i = 0; i < 4; i++)
        {
            game.WalkTo(there, near: 1);
            game.WalkTo(here, near: 1);
        }
        Assert.Equal(2, Solid());
    }

    /// <param name="planks">With enough of them, its first step is done as it begins.</param>
    [Theory, InlineData(0), InlineData(8)]
    public void An_errand_that_begins_by_itself_or_only_needs_a_bench_to_finish_leaves_the_arrow_to_the_story(int planks)
    {
        const string Table = "Main_05_CraftSewingTable";
        using var game = At(ManInTheCage, out var player);
        if (planks > 0) Playthrough.Give(Resources_WoodPlank, planks);
        new LaunchQuestQuestAction(Table).Execute();
        player.Settle();
        game.SendEnemiesHome();
        // Neither case has chosen the errand yet, so the story must hold the arrow, also with 8
        // planks, where the errand's first step is done at once.
        game.Until(static () => Guide.Led == ManInTheCage, 3);
        Guide.Choose(Table);
        game.Until(static () => Guide.Led == Table, 3);
        // With planks in hand there is nothing to saw, so the second half, about waiting for the
        // bench, applies to the case with 0 planks only.
        if (planks > 0) return;

        Playthrough.Give(Resources_Wood, 20);
        var bench = World.FindAll<CraftingLayout>().Find(static bench => bench.craftingCategory.Making((uint)Resources_WoodPlank) != null)!;
        game.Use(bench.Object.GetInChildren<InteractionObject>()!, () => bench.isInWindow);
        game.Wait(0.5f);
        // The key has to be pressed while the bench's window is open. It sets the sawing going,
        // and Escape then leaves the bench to work by itself, which the assertion below makes sure
        // of.
        game.Press(GameKeys.TakeAll);
        game.Press(Key.Escape);
        Assert.True(bench.isCrafting);
        // The errand is still the chosen one, yet while the bench works there is nothing for him
        // to do in it, and the arrow goes back to the story.
        game.Until(static () => Guide.Led == ManInTheCage, 3);
    }

    [Fact]
    public void Where_the_words_name_pines_the_arrow_leads_to_a_pine_and_not_to_the_log_beside_him()
    {
        const string Fence = "Main_RepairFence";
        using var game = new Playthrough("Home");
        new LaunchQuestQuestAction(Fence).Execute();
        new Newcomer(game, isCareful: true).Settle();
        // Forcing this step leaves the part of the quest for which wood is wanted, and the axe
        // given below lets him fell a pine.
        QuestJournal.Instance!.FindQuest(Fence)!.GetNode("Nails")!.SetState(QuestNodeState.True);
        game.PutHero(new(2.6f, 0, -8.2f));
        Playthrough.Give(ItemName.Weapons_BoneAx);
        Guide.Choose(Fence);
        // Any pine will do. The goal has no name to compare, so it is matched by place, to within
        // 1 unit of some thing called "Thing/Pine"; a goal at the log beside him matches none.
        game.Until(static () => World.Find<PointerHandler>()?.goal is { } goal && LocationSettings.Instance!.Interactables.Exists(
            thing => thing.ObjectName == "Thing/Pine" && Vector3.Distance(thing.Position, goal.Position) < 1), 5);
    }

    [Fact]
    public void Out_of_a_place_the_arrow_leads_to_whichever_exit_is_nearest_by_now()
    {
        using var game = At(RowFourteen, out var player);
        Assert.True(player.TravelTo(nameof(SceneName.LevelJungleEasy)));
        player.Settle();
        game.SendEnemiesHome();
        // Ways that do not lead to a map are left out, and the count of two is checked because
        // with a single exit the test would prove nothing.
        var exits = World.FindAll<LocationExit>().Where(exit => OpenMap.IsMap(exit.SceneNameTo)).ToArray();
        Assert.Equal(2, exits.Length);
        foreach (var exit in exits)
        {
            // Three quarters of the way from the middle of the place to the exit: for an exit at x
            // = 20 he would stand at x = 15, with 5 units to go. The game is not restarted in
            // between, so the goal has to change while he is there.
            game.PutHero(exit.Position * 0.75f);
            game.Until(() => World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, exit.Position) < 1, 2);
        }
    }

    /// <summary>At home waits what can be made from level 5 on; in Wet Valley lies the satchel.</summary>
    [Fact]
    public void The_arrow_follows_what_can_be_done_here_and_leads_away_only_to_what_was_asked_for_here()
    {
        const string Table = "Main_05_CraftSewingTable";
        using var game = At(ManInTheCage, out var player);
        new LaunchQuestQuestAction(Table).Execute();
        player.Settle();
        // The order matters: the table's steps are done up to "Craft", and the story's up to the
        // one after the crocodile. From here on only the level, the choice and the place decide
        // where the arrow leads.
        foreach (var (quest, step) in ((string, string)[])[(Table, "Planks"), (Table, "Basket"), (ManInTheCage, "EnterOnRainForests"), (ManInTheCage, "KillCrocodile")])
            QuestJournal.Instance!.FindQuest(quest)!.GetNode(step)!.SetState(QuestNodeState.True);
        player.Settle();
        Assert.True(IsAt(Table, "Craft"));
        game.SendEnemiesHome(); // visitors have come with the step

        // The calls build on one another in one game: a choice stays in force for the later calls
        // that pass null for it, and the level stays as last set. Moving or removing one changes
        // what the next ones test.
        Expect("at home, nothing chosen", 4, null, ManInTheCage);
        Expect("at home, what waits was chosen", 4, Table, ManInTheCage);
        // At level 5 the table can be made in a window, so there is no place to lead to. Led is
        // then null, while Followed still names the table, as is checked further down.
        Expect("at home, what can be made in a window was chosen", 5, Table, null);
        game.Wait(40);
        Expect("at home, a while later", 5, null, null);
        Assert.Equal(Table, Guide.Followed);
        game.SendEnemiesHome();
        Assert.True(player.TravelTo(nameof(SceneName.LevelJungleMedium)));
        player.Settle();
        game.SendEnemiesHome();
        // The table was chosen before the journey. That choice no longer draws him away from here,
        // neither at level 4, where it waits, nor at level 5, where it could be made at home.
        Expect("chosen at home, waits", 4, null, ManInTheCage);
        Expect("chosen at home, can be made there", 5, null, ManInTheCage);
        // Chosen anew in this place, the same task at the same level does lead him home.
        Expect("chosen here, can be made at home", 5, Table, Table);
        Expect("chosen here, but waits", 4, Table, ManInTheCage);
        Expect("chosen here, and lies here", 5, ManInTheCage, ManInTheCage);

        // Sets the level, makes the choice if there is one, and compares Guide.Led with what is
        // expected. A null for clicked leaves the choice alone; a null for led means that the
        // arrow must lead nowhere.
        void Expect(string when, uint level, string? clicked, string? led)
        {
            GameManager.Instance!.SaveLVL(level, fireEvents: false);
            player.Settle(); // a task may begin
            if (clicked != null) Guide.Choose(clicked);
            game.Wait(1);
            // After the first second it gives the guide up to five more rounds of a second and a
            // settling, and stops as soon as the answer fits. A wrong answer therefore shows only
            // after at least six seconds of game time.
            for (int i = 0; i < 5 && Guide.Led != led; i++)
            {
                game.Wait(1);
                player.Settle(); // he is told of what has begun before he is led away
            }
            Assert.True(Guide.Led == led, $"{when}: {Guide.Led}");
        }
    }

    [Fact]
    public void An_errand_that_begins_on_the_way_has_the_arrow_only_once_it_is_chosen()
    {
        const string Errand = "Side_SizeThirtyOne";
        // The level is written in prepare, before the game begins, so that the place is entered at
        // level 30.
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        var player = new Newcomer(game, isCareful: true);
        foreach (string quest in (string[])[AnyOtherBusiness.QuestId, Errand])
        {
            // The first quest may already have begun by itself on entering, and must not be
            // started a second time.
            if (!QuestUtilities.IsQuestActive(quest)) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
            player.Settle();
        }
        var pip = World.FindObject(nameof(TypeCharacter.Pip))!;
        // Four units in front of Pip and facing him, so that the task that should keep the arrow
        // has its man close by.
        game.PutHero(pip.Position + pip.Forward * 4, pip);
        game.Wait(1);
        Assert.Equal(AnyOtherBusiness.QuestId, Guide.Led);
        // Opens the errand in the journal without following it. The key below acts on the quest
        // shown, so this has to come first.
        QuestJournalUI.Instance!.ShowQuest(QuestJournal.Instance!.FindQuest(Errand));
        game.Wait(1);
        Assert.Equal(AnyOtherBusiness.QuestId, Guide.Led); // reading changes nothing
        game.Press(GameKeys.Follow);
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.Equal(Errand, Guide.Led);
    }

    [Fact]
    public void Whoever_has_come_for_the_story_in_one_place_is_led_to_a_notice_in_the_next()
    {
        const string RedFlag = "Main_adv_RedFlag_1", Notice = "Callboard_FullTime";
        using var game = new Playthrough(nameof(SceneName.LevelJungleEasy), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 14));
        var player = new Newcomer(game, isCareful: true);
        // The story's quest is started before the notice, and the player settles after each, so
        // that the arrow belongs to the story before he travels on.
        foreach (string quest in (string[])[RedFlag, Notice])
        {
            QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
            player.Settle();
        }
        game.Until(() => Guide.Led == RedFlag);
        Assert.True(player.TravelTo(nameof(SceneName.LevelRocksEasy)));
        player.Settle();
        // Nothing is chosen in this test: the change of place alone has to hand the arrow from the
        // story to the notice.
        game.Until(() => Guide.Led == Notice, 5);
    }

    [Fact]
    public void Of_what_can_be_done_in_any_order_the_player_reads_first_where_the_arrow_leads()
    {
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        var player = new Newcomer(game, isCareful: true);
        if (!QuestUtilities.IsQuestActive(AnyOtherBusiness.QuestId)) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(AnyOtherBusiness.QuestId));
        player.Settle();
        var quest = QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!;
        // With the password given, two goals are open at the same time, which is the state that
        // this test needs.
        quest.GetNode("Password")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Until(() => QuestStage.Goals.Exists(goal => goal.Quest == quest), 5);
        // Copied into a list, so that the loop below keeps to these two goals while the game goes
        // on and QuestStage.Goals may change.
        var goals = QuestStage.Goals.Where(goal => goal.Quest == quest).ToList();
        Assert.Equal(2, goals.Count);
        foreach (var goal in goals)
        {
            // Standing on the target makes this goal the nearest, and so the one whose words must
            // come first on the card.
            game.PutHero(goal.Target()!.Value);
            // A goal knows only its objective, so the node is found by the identity of that
            // object, and its Id gives the key of the text, in the form Quest/quest/node.
            string task = Translations.Format($"Quest/{quest.Id}/{quest.Nodes.Find(node => ReferenceEquals(node.Objective, goal.Step))!.Id}");
            game.Until(() => TrackQuestHUDController.Instance!.mainTrackQuestPanel.DescriptionText.Text.StartsWith(task, StringComparison.Ordinal), 3);
        }
    }

    [Fact]
    public void While_a_task_keeps_him_where_he_is_nothing_leads_him_away()
    {
        using var game = new Playthrough(nameof(SceneName.Second_Isle_Behind_the_bridge), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        var player = new Newcomer(game, isCareful: true);
        foreach (string quest in (string[])[SparePartsForOwen.QuestId, AnyOtherBusiness.QuestId]) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
        player.Settle();
        game.SendEnemiesHome();
        // The other task is chosen on purpose, to show that even a choice gives way while the
        // first one keeps him here.
        Guide.Choose(AnyOtherBusiness.QuestId);
        foreach (string step in (string[])["Location", "Wanted", "Rotor1"])
        {
            QuestJournal.Instance!.FindQuest(SparePartsForOwen.QuestId)!.GetNode(step)!.SetState(QuestNodeState.True);
            // No settling after the last step: it would let game time pass, and the short stage in
            // which he is kept here could be over before it is looked at.
            if (step != "Rotor1") player.Settle();
        }
        game.Until(() => Guide.Followed == SparePartsForOwen.QuestId, 2);
        // Followed without being led: the task that keeps him has the guide, but no arrow.
        // Afterwards the chosen task gets the guide back by itself.
        Assert.Null(Guide.Led);
        game.Until(() => Guide.Followed == AnyOtherBusiness.QuestId, 10);
    }

    [Fact]
    public void Of_two_tasks_of_the_story_the_card_is_that_of_the_one_with_the_arrow()
    {
        using var game = InRosssCellar(until: "StandStill", out _);
        // The arrow has to be settled first, since the card is then expected to agree with it
        // within a much shorter limit.
        game.Until(() => Guide.Led == AnyOtherBusiness.QuestId, 5);
        game.Until(() => TrackQuestHUDController.Instance!.mainTrackQuestPanel.questID == AnyOtherBusiness.QuestId, 1);
    }

    [Fact]
    public void No_other_task_of_the_story_leads_him_out_while_they_vote_on_him()
    {
        using var game = InRosssCellar(until: "Apologies", out var meeting);
        meeting.GetNode("Apologies")!.SetState(QuestNodeState.True);
        // Looks every quarter of a second until the vote is done and a window is open. Interact is
        // pressed only while the vote is not done, so the window that ends the loop stays open.
        for (var vote = meeting.GetNode("Vote")!; vote.State != QuestNodeState.True || !QuestWindows.IsAnyVisible; game.Wait(0.25f))
        {
            Assert.NotEqual(JaneInFortTidy.QuestId, Guide.Led);
            if (vote.State != QuestNodeState.True && QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        }
    }

    /// <summary>
    /// Begins in the cellar at level 30 with two tasks of the story running, and brings the meeting
    /// to the step named by until, which itself is left undone. A name that no step has would
    /// complete them all, because TakeWhile would never stop. The caller disposes of the game.
    /// </summary>
    private static Playthrough InRosssCellar(string until, out Quest meeting)
    {
        var game = new Playthrough(nameof(SceneName.Old_Ross_Cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        foreach (string quest in (string[])[JaneInFortTidy.QuestId, AnyOtherBusiness.QuestId]) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
        meeting = QuestJournal.Instance!.FindQuest(AnyOtherBusiness.QuestId)!;
        foreach (var earlier in meeting.Nodes.TakeWhile(step => step.Id != until).ToArray()) earlier.SetState(QuestNodeState.True);
        new Newcomer(game, isCareful: true).Settle();
        return game;
    }

    [Fact]
    public void The_arrow_leads_out_to_the_story_past_an_errand_that_was_not_chosen()
    {
        const string Errand = "Side_CrimeAndPunishment";
        using var game = At(ManInTheCage, out var player);
        Assert.True(player.TravelTo("MapScene"));
        // Begun on the map, so that he enters the next place with the errand running but never
        // chosen.
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Errand));
        player.Settle();
        Assert.True(player.TravelTo(nameof(SceneName.LevelRocksEasy)));
        player.Settle();
        game.SendEnemiesHome();
        game.Until(() => Guide.Led == ManInTheCage, 3);
        var exit = LocationExit.WayOut(game.HeroObject.Position)!;
        // The map must agree with the arrow: a visible marker with the icon of the story at
        // exactly the exit nearest to him.
        Assert.Contains(MapCanvasController.Instance!.AllMarkers, marker =>
            marker.isVisible() && marker.markerSprite == QuestUtilities.MainIcon && marker.Position == exit.Position);

        // The same errand gets the arrow once it is chosen, which shows that it had a place to
        // lead to all along.
        Guide.Choose(Errand);
        game.Until(() => Guide.Led == Errand, 3);
    }

    [Theory]
    [InlineData(nameof(SceneName.Home), 1), InlineData(nameof(SceneName.LevelJungleMedium), -1)]
    public void Of_two_roads_out_the_arrow_leads_to_the_one_towards_the_goal(string goal, int side)
    {
        using var game = new Playthrough(nameof(SceneName.LevelJungleEasy));
        // For Home, side is 1: he stands at x = -4 and the way out must have a positive X. For the
        // other goal, side is -1: he stands at x = 4 and must be led to a negative X. A choice by
        // distance alone would fail both.
        game.PutHero(new(-4 * side, 0, 12)); // the other one is a little nearer
        Assert.Equal(side, MathF.Sign(Atlas.WayOut(goal)!.Position.X));
    }

    [Fact]
    public void From_the_guides_gate_the_arrow_leads_through_it()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station));
        game.PutHero(new(-30, 0, 30));
        // He stands at z = 30, so a way out beyond that lies through the gate, not back across the
        // place behind him.
        Assert.True(Atlas.WayOut(GameManager.Scenes[TheTower.Id])!.Position.Z > 30);
    }

    [Fact]
    public void The_footbridge_is_the_way_out_of_home_once_the_rocks_are_off_the_road()
    {
        // One point on the far bank serves both games. It cannot be reached at the earlier stage
        // and can be later, so the way out is compared with what can really be walked.
        var farBank = new Vector3(9.6f, 0, 4);
        using (var game = At(HomeOfTheFirstDays.Stash, out _))
        {
            Assert.True(Atlas.WayOut()!.Position.X < 0);
            Assert.False(NavQuery.Find(game.HeroObject.Position, farBank, new()));
        }

        // The first game has been disposed at the end of its block, so Atlas and NavQuery now
        // answer for this one.
        using (var game = new Playthrough())
        {
            Assert.True(Atlas.WayOut()!.Position.X > 0);
            Assert.True(NavQuery.Find(game.HeroObject.Position, farBank, new()));
        }
    }

    [Fact]
    public void Nobody_is_led_past_a_near_road_to_one_that_is_far_off()
    {
        using var game = new Playthrough(nameof(SceneName.LevelJungleMedium));
        // Far to the west, where the near road is. The way out must keep a negative X, even though
        // a goal is named.
        game.PutHero(new(-36, 0, 0.4f));
        Assert.True(Atlas.WayOut(nameof(SceneName.LevelJungleEasy))!.Position.X < 0);
    }

    [Fact]
    public void Nobody_is_led_away_from_an_errand_in_the_middle_of_it()
    {
        const string Errand = "Side_CrimeAndPunishment";
        using var game = At(ManInTheCage, out var player);
        Assert.True(player.TravelTo(nameof(SceneName.LevelRocksEasy)));
        var errand = QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Errand))!;
        player.Settle();
        game.SendEnemiesHome();
        // An errand that has merely begun leaves the arrow to the story; this is the state against
        // which the next step is compared.
        game.Until(() => Guide.Led == ManInTheCage, 3);

        // One step done puts him in the middle of the errand. That alone brings the arrow over,
        // without a call of Guide.Choose, and the end of the errand gives it back.
        errand.Nodes.Find(static node => node is { State: QuestNodeState.Active, Kind: QuestNodeKind.Step })!.SetState(QuestNodeState.True);
        player.Settle();
        game.Until(() => Guide.Led == Errand, 3);
        errand.SetState(QuestState.Successful);
        player.Settle();
        game.Until(() => Guide.Led == ManInTheCage, 3);
    }

    [Fact]
    public void An_event_keeps_the_arrow_whatever_he_does_by_the_way()
    {
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 28));
        var player = new Newcomer(game, isCareful: true);
        new LaunchQuestQuestAction(AnyOtherBusiness.QuestId).Execute();
        MiniQuestsController.Instance!.SpawnLocationEvent(LowLullUnderFire.QuestId);
        player.Settle();
        // The other quest's step comes last on purpose: progress in it is the newest thing that
        // has happened, and it still must not take the arrow from the event.
        foreach (var (quest, step) in ((string, string)[])[(LowLullUnderFire.QuestId, "Rid"), (LowLullUnderFire.QuestId, "Guns"), (AnyOtherBusiness.QuestId, "Password")])
        {
            QuestJournal.Instance!.FindQuest(quest)!.GetNode(step)!.SetState(QuestNodeState.True);
            player.Settle();
        }
        game.Wait(1);
        Assert.Equal(LowLullUnderFire.QuestId, Guide.Led);
    }

    [Theory, InlineData(AnyOtherBusiness.QuestId, SceneName.Second_Isle_Behind_the_bridge), InlineData("Bar_WhereICanSee", SceneName.Second_Isle_Behind_the_bridge),
        InlineData("TonyPickaxeQuest_Prologue", SceneName.LevelRocksMedium)]
    public void On_the_bridge_the_arrow_leads_to_the_island_on_which_the_task_goes_on(string task, SceneName side)
    {
        // Both values are read from what is saved, so they are written before the scene begins.
        using var game = new Playthrough("Final_boss_fight_on_the_bridge", prepare: () => { PlayerPrefsExtend.SetInt("Bridge1Repaired", 1); PlayerPrefsExtend.SetFloat("LVL", 30); });
        game.SendEnemiesHome();
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(task));
        new Newcomer(game, isCareful: true).Settle();
        Guide.Choose(task);
        // The bridge has exits to different islands, and the right one is told by the scene to
        // which it leads.
        var exit = World.FindAll<LocationExit>().Find(exit => exit.SceneNameTo == GameManager.Scenes[side])!;
        game.Until(() => Guide.Led == task && World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, exit.Position) < 1, 5);
    }

    [Fact]
    public void The_arrow_leads_through_a_door_to_what_can_be_done_behind_it()
    {
        const string Harrys = "Bar_WhereICanSee";
        using var game = new Playthrough(nameof(SceneName.Second_Isle_Smugglers_bay), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        game.SendEnemiesHome();
        var player = new Newcomer(game, isCareful: true);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Harrys));
        player.Settle();
        // The door is known by the scene behind it. A transition may have no target, hence the
        // question mark.
        var bar = World.FindAll<LocationTransition>().Find(way => way.moveToLocation?.sceneToLoad == SceneName.Smugglers_Cove_cave)!;
        game.Until(() => Guide.Led == Harrys && World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, bar.Position) < 1, 3);
    }

    [Fact]
    public void The_arrow_leads_to_where_one_speaks_across_the_counter()
    {
        const string LastOrders = "Event_SmugglersCoveInTrouble2";
        using var game = new Playthrough(nameof(SceneName.Smugglers_Cove_cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        MiniQuestsController.Instance!.SpawnLocationEvent(LastOrders);
        foreach (string done in (string[])["Location", "Bar"]) QuestJournal.Instance!.FindQuest(LastOrders)!.GetNode(done)!.SetState(QuestNodeState.True);
        new Newcomer(game, isCareful: true).Settle();
        // The goal has to be this spot and not the barman himself, so the distance allowed below
        // is 0.1, where other tests here allow 1.
        var before = World.FindObject("Before the barman")!.Position;
        game.Until(() => World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, before) < 0.1f, 5);
    }

    [Fact]
    public void Whoever_has_lost_the_passenger_list_is_led_back_to_the_crate()
    {
        using var game = At(RowFourteen, out var player);
        // The steps are forced without the crate being opened, so he reaches "Report" with no list
        // in his bag, just like someone who has lost it.
        foreach (string node in (string[])["Location", "Marine", "Passengers", "Chest"])
            QuestJournal.Instance!.FindQuest(RowFourteen)!.GetNode(node)!.SetState(QuestNodeState.True);
        player.Settle();
        Assert.True(IsAt(RowFourteen, "Report"));
        player.TravelTo("MapScene");
        game.Until(() => TutorialHint.Current?.Control == "Fall Point", 5);
    }

    /// <summary>They wait for one visit, and what he lacks for the step may be among them.</summary>
    [Fact]
    public void Whoever_has_died_is_led_to_his_things_before_any_step()
    {
        using var game = At(RowFourteen, out var player);
        // Marks remains of the hero in LevelRocksEasy; the last part of the key is the name of the
        // scene. It is written before he goes to the map, where the hint has to point at that
        // place instead of the quest's.
        PlayerPrefsExtend.SetInt("HeroRemains_LevelRocksEasy", 1);
        player.TravelTo("MapScene");
        game.Until(() => TutorialHint.Current?.Control == "The Steps", 5);
    }
}
