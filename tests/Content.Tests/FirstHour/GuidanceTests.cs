/*
 * Plays the first days out of order, with skips, deaths, restarts and refusals, and checks that
 * the tasks still lead on. Most tests start at a task through At, push quest nodes to True instead
 * of playing them, and let the newcomer settle so that the journal can move to the next step.
 * Waiting is done with Until and a limit, while a plain Wait gives something unwanted the time to
 * happen. Restart stands between two halves of a test wherever a state has to survive loading.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>How the first days go on, whatever the player does first.</summary>
public class GuidanceTests : WithATask
{
    [Fact]
    public void Whoever_skips_the_waking_is_on_his_feet_and_the_use_key_takes_him_to_the_locker()
    {
        using var game = new Playthrough(GameContent.FirstScene, story: true);
        game.Click("Accept");
        game.Until(() => game.Here == "Intro", 4);
        game.Wait(2);
        game.Click("Skip");
        // The click on Skip leads into a cut scene, which has to be running with the loading
        // screen gone before a held key can skip it in turn.
        game.Until(() => CutScene.IsPlaying && LocationLoader.Instance is { IsShown: false });
        game.Wait(2.5f);
        game.HoldToSkip(Key.E);
        game.Wait(0.5f);

        Assert.False(CutScene.IsPlaying);
        Assert.False(PlayerMainCharacterController.IsArriving);
        Assert.NotEqual("Sleep", Hero.animator.StateName);
        Assert.True(Status.Instance!.Object.Child("UI")!.IsActiveSelf);
        game.Press(GameKeys.Interact);
        // The hint for TakeAll shows that a single press was enough to open the locker.
        game.Until(() => TutorialHint.Current?.Control == "TakeAll", 8);
    }

    [Fact]
    public void Before_the_night_the_task_names_what_still_lies_in_the_house()
    {
        using var game = At(NightCounter, out _);
        // The names come from the item database in lower case, as the task's text has them, so the
        // test doesn't depend on their wording.
        string trousers = ItemManager.database[Clothes_CargoPants].nameLocalize.ToLowerInvariant(), tins = ItemManager.database[Food_CannedMeat].nameLocalize.ToLowerInvariant();
        Assert.EndsWith("in front of the house.", Told());
        Box("Makeshift Cabinet 1616503407487").AddItem((int)Clothes_CargoPants, 1);
        Assert.EndsWith($" {trousers}.", Told());
        Box("Kitchen Sink Loft 1617793560198").AddItem((int)Food_CannedMeat, 1);
        // The tins are named before the trousers although they were put in later, so the order
        // doesn't follow that of adding.
        Assert.EndsWith($" {tins}, {trousers}.", Told());

        static BoxTrigger Box(string name) => BoxTriggerCache.Instance.FindByUniqueName(name)!;
        static string Told() => TrackQuestHUDController.GetDescription(QuestJournal.Instance!.FindQuest(NightCounter)!);
    }

    [Fact]
    public void Aunt_Wilma_is_buried_for_good_and_what_she_had_comes_to_her_heir()
    {
        using var game = new Playthrough("Home");
        var wilma = Catalogue.Template(Bestiary.Key(Breed.NightGuest))!.Copy(new Vector3(-14, 0, -3)).Need<EnemyCharacterController>();
        game.Wait(0.5f);
        // The chains go into her box while she lives. The count of 2 after the message then shows
        // that they passed to the hero, who must have had none before.
        wilma.boxTrigger!.AddItem((int)Trash_Chain, 2);
        wilma.TakeDamage(9999, DamageType.None, false, false, 0);
        game.Wait(1);
        QuestBus.Send(null, "WilmaIsBuried");
        Assert.Equal(2, Playthrough.Count(Trash_Chain));
        // Only after loading again is it certain that her removal was saved and not just done in
        // the running scene.
        game.Restart();
        Assert.DoesNotContain(World.FindAll<EnemyCharacterController>(), one => one.LocalizationNameKey == nameof(Breed.NightGuest));
    }

    [Fact]
    public void Whoever_stands_at_the_ticket_machine_can_pull_a_number()
    {
        using var game = new Playthrough("HospitalTutorial");
        var machine = World.FindAll<SimpleInteractionObject>().Single(thing => thing.ObjectName == "Thing/TicketMachine");
        game.PutHero(machine.Position - Vector3.UnitZ, machine.Object);
        game.Until(() => Hero.interactionTarget == machine.Object, 2);
    }

    [Fact]
    public void The_woman_with_the_key_is_seen_at_the_gate_before_the_fight()
    {
        using var game = At(NightCounter, out var player);
        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        // Whoever is alive is struck down once a second until the quest reaches KillAll, so
        // earlier foes can't hold it up.
        for (player.Settle(); !IsAt(NightCounter, "KillAll"); player.Settle())
        {
            foreach (var customer in World.FindAll<EnemyCharacterController>().Where(enemy => !enemy.IsDead)) customer.TakeDamage(9999, DamageType.None);
            game.Wait(1);
        }
        // Fifty tries of 0.2 seconds give the talk at least ten seconds to end. The key is pressed
        // only while a window is open, so that it turns pages and touches nothing else.
        for (int tries = 0; tries < 50 && !CutScene.IsPlaying; tries++)
        {
            game.Wait(0.2f);
            if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        }
        var wilma = World.FindAll<EnemyCharacterController>().Single(enemy => enemy.LocalizationNameKey == nameof(Breed.NightGuest));
        while (CutScene.IsPlaying)
        {
            game.Wait(0.5f);
            var seen = Camera.Main!.ToView(wilma.Position + Vector3.UnitY);
            // The scene may have ended during the half second, and the camera is then no longer
            // bound to show her, so this has to be asked again before the picture is judged.
            if (!CutScene.IsPlaying) break;
            Assert.InRange(seen.X, 0.3f, 0.7f);
            Assert.InRange(seen.Y, 0.3f, 0.7f);
        }
        game.Until(() => CameraController.Instance!.isFollowTarget, 4);

        // Somebody rings the bell behind the hero, but only once she is half beaten.
        Assert.Single(World.FindAll<EnemyCharacterController>(), enemy => !enemy.IsDead);
        // Half her health and 5 more takes her just below the middle: of 100 she would keep 45.
        wilma.TakeDamage(wilma.Health / 2 + 5, DamageType.None);
        game.Until(() => World.FindAll<EnemyCharacterController>().Count(enemy => !enemy.IsDead) == 2, 3);
        // Her death alone mustn't end the step; the second foe has to fall too.
        wilma.Die();
        game.Wait(1);
        Assert.True(IsAt(NightCounter, "KillAll"));
        World.FindAll<EnemyCharacterController>().Single(enemy => !enemy.IsDead).Die();
        game.Until(() => !IsAt(NightCounter, "KillAll"), 3);
    }

    [Fact]
    public void Night_waits_for_the_talk_and_whoever_falls_in_it_has_a_minute_to_dress_or_goes_to_meet_them()
    {
        using var game = At(NightCounter, out var player);
        // Twenty seconds pass without the talk, and night mustn't have come by itself.
        game.Wait(20);
        Assert.NotEqual(DayStages.Night, DayNightController.Instance!.currentStage);
        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Until(() => DayNightController.Instance.currentStage == DayStages.Night, 2);
        static int Foes() => World.FindAll<EnemyCharacterController>().Count(enemy => enemy.QuestName == NightCounter && !enemy.IsDead);
        game.Until(() => Foes() == 2, 2);

        // The first death tests the waiting: 40 seconds without foes, then 25 more, which is past
        // the minute. The second tests the short way: after the same 40 seconds he walks to the
        // meeting place, and they must be there within ten seconds.
        for (int death = 0; death < 2; death++)
        {
            GameManager.Instance!.reanimator = 0;
            Hero.TakeDamage(999, DamageType.None);
            game.Until(() => game.Sees("Resurrect"), 10);
            game.Wait(2);
            game.Click("Resurrect");
            game.Until(() => !Hero.IsDead, 10);
            for (int second = 0; second < 40; second++)
            {
                game.Wait(1);
                // Enemies of no concern to this quest are removed every second, or one of them
                // could wound him before his health is compared with 100.
                foreach (var passerby in World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName != NightCounter)) passerby.Object.Destroy();
            }
            Assert.Equal(0, Foes());
            Assert.EndsWith("They come back within a minute. Eat and dress first.",
                TrackQuestHUDController.GetDescription(QuestJournal.Instance!.FindQuest(NightCounter)!));
            // The cast cuts off the fraction, so anything from 100 to below 101 passes.
            Assert.Equal(100, (int)GameManager.Instance.HP);
            if (death == 0) game.Wait(25);
            else game.WalkTo(new(-19, 0, -4.8f));
            game.Until(() => Foes() == 2, 10);
        }
    }

    [Fact]
    public void Rick_waits_while_the_hero_eats_and_dresses()
    {
        using var game = At(KitchenTable, out var player);
        foreach (string node in (string[])["ComeToRick", "AuntsChest", "LootArmor"])
            QuestJournal.Instance!.FindQuest(KitchenTable)!.GetNode(node)!.SetState(QuestNodeState.True);
        player.Settle();
        var rick = World.FindObject(Rick)!;
        game.PutHero(rick.Position + rick.Forward * 1.2f, rick);
        game.Wait(2);
        // Six presses, 1.2 seconds apart, carry him through the talk. They must leave him at the
        // first step of the next task with no window open, although that step is a talk with Rick
        // as well.
        for (int press = 0; press < 6; press++)
        {
            game.Press(GameKeys.Interact);
            game.Wait(1.2f);
        }
        Assert.True(IsAt(NightCounter, "ComeToRick"));
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void The_next_task_is_told_in_the_same_breath()
    {
        using var game = At(KitchenTable, out var player);
        player.Settle();
        QuestJournal.Instance!.FindQuest(KitchenTable)!.GetNode("Promise")!.SetState(QuestNodeState.True);
        game.Until(() => QuestWindows.IsAnyVisible, 3);
        // The loop stops at the line with which the next task becomes active. The window must
        // still be open then, which proves that the talk wasn't closed and begun anew between the
        // two tasks.
        for (int lines = 0; lines < 5 && !QuestUtilities.IsQuestActive(NightCounter); lines++)
        {
            game.Wait(1.1f);
            game.Press(Key.Space);
        }
        Assert.True(QuestUtilities.IsQuestActive(NightCounter));
        Assert.True(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void Whoever_quits_while_dead_has_that_minute_too()
    {
        using var game = At(NightCounter, out var player);
        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        player.Settle();
        static int Foes() => World.FindAll<EnemyCharacterController>().Count(enemy => enemy.QuestName == NightCounter && !enemy.IsDead);
        game.Until(() => Foes() == 2, 2);
        Hero.TakeDamage(999, DamageType.None);
        game.Until(() => game.Sees("Resurrect"), 10);
        // He leaves the game on the death screen without choosing to rise, so loading has to
        // revive him and grant the delay. The 40 and 25 seconds together again reach past the
        // minute.
        game.Restart();
        game.Wait(40);
        Assert.False(Hero.IsDead);
        Assert.Equal(0, Foes());
        game.Until(() => Foes() == 2, 25);
    }

    [Fact]
    public void Rick_answers_also_when_no_step_or_script_has_anything_to_say()
    {
        // No node is set and nobody settles, so Rick is addressed in the state in which the task
        // begins.
        using var game = At(FirstAid, out _);
        var rick = World.FindObject(WoundedRick)!;
        game.PutHero(rick.Position + rick.Forward, rick);
        game.Wait(2);
        game.Press(GameKeys.Interact);
        game.Until(() => QuestWindows.IsAnyVisible, 3);
    }

    [Fact]
    public void Whoever_declines_the_training_goes_from_the_night_to_the_stash_and_finds_a_worn_bat()
    {
        using var game = new Playthrough(GameContent.FirstScene, story: true);
        // The answer is the game's own translated word for no, which the newcomer gives when asked
        // about the training.
        var player = new Newcomer(game, isCareful: true) { answer = Translations.Format("DefaultPattern/No") };
        player.Begin();
        game.Wait(1);
        var box = BoxTriggerCache.Instance.FindByUniqueName("Simple Box 1575639080680")!;
        // Assert.Single returns the one match, so this line checks both that the box has exactly
        // one bat and that its durability is 20.
        Assert.Equal(20, Assert.Single(box.items, item => item?.ID == (uint)Weapons_Bat)!.durability);

        foreach (string id in (string[])[KitchenTable, NightCounter, Stash])
        {
            // Each task must become active by itself within eight seconds of the last one. Only
            // then is it played, so a gap in the chain fails here with the task's name.
            player.Linger(8, () => QuestUtilities.IsQuestActive(id));
            Assert.True(QuestUtilities.IsQuestActive(id), id);
            player.Play(QuestBook.Find(id)!);
        }
        Assert.Null(QuestJournal.Instance!.FindQuest(Axe));
        player.Settle();
        // Asking once more from a fresh object must open no window: a refusal counts for good.
        new SceneObject("Again").Add<QuestionNeedsTraining>().AskNeedsTraining();
        game.Wait(1);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void What_Rick_says_of_the_kitchen_lies_there_and_only_once()
    {
        using var game = At(KitchenTable, out var player);
        Assert.Equal([Trash_EmptyBottle, Food_CannedMeat], Inside("Kitchen Sink Loft 1617793560198"));
        Assert.Equal([Clothes_Sneakers, Clothes_TShirt, Clothes_CargoPants], Inside("Makeshift Cabinet 1616503407487"));
        Assert.False(World.Find<OpenLetterboxOnApplyInteraction>()!.Object.Need<InteractionObject>().CanInteract, "no parcels before the first night");
        // A second filling after loading would show as doubled items, since the lists are compared
        // whole and in order.
        game.Restart();
        player.Settle();
        Assert.Equal([Trash_EmptyBottle, Food_CannedMeat], Inside("Kitchen Sink Loft 1617793560198"));

        var sink = BoxTriggerCache.Instance.FindByUniqueName("Kitchen Sink Loft 1617793560198")!;
        Assert.All(sink.items.OfType<InventoryItemBase>(), item => Assert.True(HomeStock.IsNewIn(sink, item), "the use key takes what he has yet to find"));

        static IEnumerable<ItemName> Inside(string box) =>
            BoxTriggerCache.Instance.FindByUniqueName(box)!.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID);
    }

    [Fact]
    public void The_box_by_the_bed_is_filled_once_and_the_arrow_leads_to_it_through_the_door()
    {
        using var game = At(KitchenTable, out var player);
        // Two restarts give the filling three chances to run, and the box must still hold just one
        // pistol and one shirt.
        game.Restart();
        game.Restart();
        player.Settle();
        var box = World.FindObject(TutorialManager.lootBoxName)!.Need<BoxTrigger>();
        Assert.Equal([Weapons_SmugglingPistol, Clothes_ReinforcedTshirt], box.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID));

        QuestJournal.Instance!.FindQuest(KitchenTable)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        QuestJournal.Instance.FindQuest(KitchenTable)!.GetNode("AuntsChest")!.SetState(QuestNodeState.True);
        game.PutHero(new(-16, 0, 12));
        player.Settle();
        // He walks by the arrow alone. Its yaw less the camera's is split into the two axes of the
        // stick: no difference gives 0 and 1, straight ahead, and 90 degrees gives 1 and 0,
        // sideways. This is worked out anew on each pass because both turn as he moves. It ends
        // when the arrow or its goal is gone.
        game.Until(() =>
        {
            if (World.Find<PointerHandler>() is not { goal: not null } arrow) return true;
            var (sine, cosine) = MathF.SinCos((arrow.Object.Yaw - Camera.Main!.Object.Yaw) * Euler.Degree);
            Controls.Tilt("Horizontal", sine);
            Controls.Tilt("Vertical", cosine);
            return false;
        });
        // The axes stay tilted by the last pass, so he has to be halted before his place is
        // measured.
        game.Halt();
        Assert.InRange(Vector3.Distance(Hero.Position, box.Position), 0, 2.5f);
        Assert.True(Hero.Position.Z > 5, "he is inside");
    }

    [Fact]
    public void The_road_is_shut_before_the_stash()
    {
        using var game = At(Axe, out _);
        // The point lies 8.6 further along the road than the spot from which the next test lights
        // the fuse.
        Assert.False(Spot.IsReachable(Hero.Position, new(-34, 0, -5.4f)));
    }

    [Fact]
    public void Whoever_runs_from_the_fuse_is_not_hurt()
    {
        using var game = At(Stash, out var player);
        game.WalkTo(new(-25.4f, 0, -5.4f));
        game.Until(() => IsAt(Stash, "DestroyStones"));
        // Health is read before the fuse is lit. It may have grown by the end, hence the
        // comparison with at least this value.
        float health = GameManager.Instance!.HP;
        game.Press(GameKeys.Interact);
        game.Wait(1.5f);
        // He gets 4.4 away from where he lit it, and starts only after 1.5 seconds.
        game.WalkTo(new(-21, 0, -5));
        game.Until(() => IsAt(Stash, "Location"));
        player.Settle();
        Assert.True(GameManager.Instance.HP >= health);
        game.Leave("Exit to MapScene", "MapScene");
        player.Settle(); // the diary may have waited until he was up again
        game.Until(() => TutorialHint.Current?.Control == "Karst Cave", 5);
    }

    [Fact]
    public void The_potting_crate_holds_what_is_lacking_for_an_axe_and_does_not_grow_beside_it()
    {
        using var game = new Playthrough(prepare: () => PlayerPrefsExtend.SetString("CurrentLocation", "Home"));
        // The crate is looked up at each call, because the restarts in this test load the scene
        // again.
        static BoxTrigger Crate() => BoxTriggerCache.Instance.FindByUniqueName(PottingCrate.BoxName)!;
        game.Restart();
        game.Wait(1);
        Assert.DoesNotContain(Crate().items, static item => item?.ID == (uint)Resources_Bamboo);
        // While bamboo can be cut the crate holds none. With the plants out of use, the message
        // makes it offer the missing things, in stacks of 3, 1 and 3.
        foreach (var plant in World.FindAll<BushObject>().Where(static plant => plant.Gives((uint)Resources_Bamboo))) plant.CanInteract = false;
        QuestBus.Send(null, "SaveInventory");
        Assert.Equal([3u, 1u, 3u], Crate().items.OfType<InventoryItemBase>().Select(item => item.currentStackSize));

        var bamboo = new Objective.Collect([(Resources_Bamboo, 3)]) { From = "Thing/Bamboo" };
        // The objective must now point to the crate as one of several places, and not to a bed as
        // its target.
        Assert.Equal(Crate().Position, bamboo.OneOfMany);
        Assert.Null(bamboo.Target); // no bed, in which none grows of nothing

        game.PutHero(Crate().Position + Crate().Object.Forward, Crate().Object);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Click("TakeAll");
        Assert.False(InventoryWindow.Instance!.window.isVisible, "nothing can be put in");
        game.Craft(Weapons_BoneAx);
        game.Restart();
        game.Wait(1);
        // Once the axe is made nothing is lacking any more, so loading again mustn't refill what
        // he emptied.
        Assert.True(Crate().IsEmpty);
    }

    [Fact]
    public void Fall_Point_comes_back_for_a_hero_who_has_stayed_away_too_long()
    {
        using var game = At(RowFourteen, out var player);
        // The date moves on before the restart, so the map is loaded with the stay already too
        // long. The step must be unchanged and the journey still possible.
        game.Date.Pass(3 * 3600);
        game.Restart();
        player.Settle();
        Assert.True(IsAt(RowFourteen, "Location"));
        Assert.True(player.TravelTo(nameof(SceneName.Event_FallPoint)));
    }

    [Fact]
    public void Fall_Point_also_comes_back_for_a_hero_who_has_left_before_he_was_done_there()
    {
        using var game = At(RowFourteen, out var player);
        Assert.True(player.TravelTo(nameof(SceneName.Event_FallPoint)));
        player.Settle();
        Assert.True(IsAt(RowFourteen, "Marine"));
        // He goes home with the step Marine open, which must survive both the absence and the
        // restart, or he could never finish it.
        Assert.True(player.TravelTo("Home"));
        game.Date.Pass(3 * 3600);
        game.Restart();
        player.Settle();
        Assert.True(IsAt(RowFourteen, "Marine"));
        Assert.True(player.TravelTo(nameof(SceneName.Event_FallPoint)));
    }

    [Fact]
    public void Whoever_has_emptied_the_crate_too_early_still_finds_the_passenger_list_in_it()
    {
        using var game = At(RowFourteen, out var player);
        Assert.True(player.TravelTo(nameof(SceneName.Event_FallPoint)));
        player.Settle();
        game.SendEnemiesHome();
        var crate = World.FindAll<ContainerObject>().Find(box => box.QuestName == RowFourteen)!;
        // The number of the search is also the number of lists he should have: 0 after the first,
        // which empties the crate too early, and 1 after the second, when both steps have been
        // marked as done.
        for (int search = 0; search < 2; search++)
        {
            game.PutHero(crate.Position + crate.Object.Forward * 1.2f, crate.Object);
            game.Use(crate, () => game.Sees("TakeAll"));
            game.Click("TakeAll");
            // Taking all may already have closed the window, so Escape is pressed only if it is
            // still there.
            if (InventoryWindow.Instance!.window.isVisible) game.Press(Key.Escape);
            Assert.Equal(search, Playthrough.Count(Resources_PassengerList));
            foreach (string node in (string[])["Marine", "Passengers"])
                QuestJournal.Instance!.FindQuest(RowFourteen)!.GetNode(node)!.SetState(QuestNodeState.True);
            player.Settle();
        }
        Assert.True(IsAt(RowFourteen, "ReturnHome"));
    }

    [Fact]
    public void The_first_words_of_an_errand_come_at_once_and_stop_nobody()
    {
        using var game = At(ManInTheCage, out _);
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        string errand = QuestSchedule.Current.Crafts[0].Id;
        MiniQuestsController.Instance!.CheckRunQuest();
        Assert.True(QuestUtilities.IsQuestActive(errand));
        var caption = Status.Instance!.PassingTalk!.line;
        // The caption must come within 8 seconds and leave within 12 without any key, which is
        // what keeps it from stopping the player.
        game.Until(() => caption.IsActive, 8);
        Assert.Contains("New task", caption.Heading);
        game.Until(() => !caption.IsActive, 12);
        Assert.False(QuestWindows.IsAnyVisible);
    }
}
