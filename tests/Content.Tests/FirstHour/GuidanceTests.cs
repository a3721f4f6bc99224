using Tavrel.Content.Tests.Story;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Tests.FirstHour;

public class GuidanceTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void Whoever_skips_the_waking_is_on_his_feet_and_the_use_key_takes_him_to_the_locker()
    {
        using var game = new Playthrough(GameContent.FirstScene, story: true);
        game.Click("Accept");
        game.Until(() => game.Here == "Intro", 4);
        game.Wait(2);
        game.Click("Skip");
        game.Until(() => CutScene.IsPlaying && LocationLoader.Instance is { IsShown: false });
        game.Wait(1.5f);
        game.HoldToSkip(Key.E);
        game.Wait(0.5f);

        Assert.False(CutScene.IsPlaying);
        Assert.False(PlayerMainCharacterController.IsArriving);
        Assert.NotEqual("Sleep", Hero.animator.StateName);
        Assert.True(Status.Instance!.Object.Child("UI")!.IsActiveSelf);
        game.Press(GameKeys.Interact);
        game.Until(() => TutorialHint.Current?.Control == "TakeAll", 8);
    }

    [Fact]
    public void A_click_leads_through_a_shut_door_of_the_house()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 8.2f));
        game.Wait(1);
        var crate = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(-10, 0, 2));
        game.Wait(1);
        NavPath way = new();
        NavQuery.Find(Hero.Position, crate.Position + Vector3.UnitZ, way);
        Assert.NotEqual(NavPathStatus.Complete, way.Status);
        Controls.MovePointer(Camera.Main!.ToScreen(crate.Position + Vector3.UnitY * 0.4f));
        game.Press(Key.MouseLeft);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 10);
    }

    [Fact]
    public void A_click_on_the_ground_outside_leads_out_of_the_house()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 8.2f));
        game.Wait(4);
        Vector3 outside = new(-10, Hero.Position.Y, 1.4f);
        Assert.False(NavQuery.Find(Hero.Position, outside, new()));
        Controls.MovePointer(Camera.Main!.ToScreen(outside));
        game.Press(Key.MouseLeft);
        game.Until(() => ((Hero.Position - outside) with { Y = 0 }).Length() < 0.6f, 12);
    }

    [Fact]
    public void A_click_on_an_enemy_leads_out_of_the_house_to_him()
    {
        using var game = new Playthrough("Home");
        game.PutHero(new(-6, 1.1f, 7));
        game.Wait(1);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(-9, 0, 1.4f)).Need<EnemyCharacterController>();
        game.Wait(0.5f);
        Assert.False(enemy.isPathToPlayerAvailable);
        Controls.MovePointer(Camera.Main!.ToScreen(enemy.Position + Vector3.UnitY));
        game.Press(Key.MouseLeft);
        game.Until(() => enemy.Health < enemy.StartHealth, 10);
    }

    [Fact]
    public void The_arrow_passes_by_a_door_whose_steps_are_built_over()
    {
        using var game = new Playthrough("Home");
        Playthrough.Give(Resources_Wood, 20);
        game.Build(Building_BambooFloor, BuildingAssistant.Instance!.CellAt(new(-6, 0, 2))!);
        game.PutHero(new(-6, 1.1f, 6.2f));
        game.WalkTo(new(-16, 0, -3));
    }

    [Fact]
    public void Pressing_only_what_is_ringed_makes_the_stakes_and_sets_them_up_also_across_a_restart()
    {
        using var game = At(Stakes, out var player);
        Outfitter.Hand((Resources_Wood, 6));
        Outfitter.Hand((Resources_Bamboo, 4));
        game.Until(() => IsAt(Stakes, "CreateStakes"));
        for (int presses = 0; QuestUtilities.IsQuestActive(Stakes); presses++)
        {
            Assert.True(presses < 40, $"still at {TutorialHint.Current}");
            if (presses == 3) game.Restart();
            player.Settle();
            if (TutorialHint.Current is not { } advice) continue;
            if (advice.Term.EndsWith("Place") && BuildingAssistant.Instance!.Refusal != null) game.Do("hold A 0.3");
            else game.Click(advice.Control);
            game.Wait(1);
        }
        Assert.Equal(2, QuestBuildings.CountByResult(Furniture_Stakes));
    }

    [Fact]
    public void Beside_the_bench_the_use_key_means_the_bamboo_that_he_is_to_pick()
    {
        using var game = At(Axe, out var player);
        game.Until(() => IsAt(Axe, "Bamboo"));
        player.Settle();
        var things = LocationSettings.Instance!.Interactables;
        var (seat, bamboo) = things.OfType<SitObject>().SelectMany(seat => things.Where(thing => thing.ObjectName == "Thing/Bamboo").Select(thing => (seat, thing)))
            .MinBy(pair => Vector3.Distance(pair.seat.Position, pair.thing.Position));
        game.PutHero(Vector3.Lerp(seat.Position, bamboo.Position, 0.3f)); // among berries
        game.Wait(0.5f);
        Assert.True(seat.DistanceToPlayer < bamboo.DistanceToPlayer);
        Assert.True(bamboo.IsSought);
        Assert.Equal("Thing/Bamboo", PlayerMainCharacterController.Instance!.interactionTarget!.Need<InteractionObject>().ObjectName);
    }

    [Fact]
    public void From_the_open_bag_the_rings_lead_to_the_stakes_and_into_building_mode()
    {
        using var game = At(Stakes, out var player);
        foreach (var set in (ItemSet[])[(Resources_Wood, 6), (Resources_Bamboo, 4), (Furniture_Stakes, 2)]) Outfitter.Hand(set);
        game.Until(() => IsAt(Stakes, "PlaceStakes"));
        player.Settle();
        var heard = game.Overhear("DeactivateBuildArrow");
        game.Press(GameKeys.Bag);
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Piece", 2); // they are chosen already
        game.Click(TutorialHint.Current!.Value.Control);
        game.Wait(1.5f);
        Assert.True(BuildingAssistant.Instance!.isBuildingMode);
        Assert.Single(heard);
    }

    [Fact]
    public void Before_the_night_the_rings_put_the_bandages_into_the_pocket_and_in_the_fight_they_ring_it()
    {
        using var game = At(NightCounter, out var player);
        Outfitter.Hand((Heal_Bandages, 3));
        for (int presses = 0; presses < 2; presses++)
        {
            game.Wait(0.6f);
            game.Click(TutorialHint.Current!.Value.Control);
        }
        Assert.Equal((uint)Heal_Bandages, InventoryManager.GetCurrentSkillbarItem()?.ID);
        game.Press(Key.Escape);

        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        player.Settle();
        GameManager.Instance!.SaveHP(50);
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Heal", 2);
    }

    [Fact]
    public void Before_the_night_the_task_names_what_still_lies_in_the_house()
    {
        using var game = At(NightCounter, out _);
        string trousers = ItemManager.database[Clothes_CargoPants].nameLocalize.ToLowerInvariant(), tins = ItemManager.database[Food_CannedMeat].nameLocalize.ToLowerInvariant();
        Assert.EndsWith("in front of the house.", Told());
        Box("Makeshift Cabinet 1616503407487").AddItem((int)Clothes_CargoPants, 1);
        Assert.EndsWith($" {trousers}.", Told());
        Box("Kitchen Sink Loft 1617793560198").AddItem((int)Food_CannedMeat, 1);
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
        wilma.boxTrigger!.AddItem((int)Trash_Chain, 2);
        wilma.TakeDamage(9999, DamageType.None, false, false, 0);
        game.Wait(1);
        QuestBus.Send(null, "WilmaIsBuried");
        Assert.Equal(2, Playthrough.Count(Trash_Chain));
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
        while (!IsAt(NightCounter, "KillAll"))
        {
            player.Settle();
            foreach (var customer in World.FindAll<EnemyCharacterController>().Where(enemy => !enemy.IsDead)) customer.TakeDamage(9999, DamageType.None);
            game.Wait(1);
        }
        for (int tries = 0; tries < 50 && !CameraController.Instance!.IsWitnessing; tries++)
        {
            game.Wait(0.2f);
            if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        }
        Assert.True(CameraController.Instance!.IsWitnessing);
        game.Wait(1);
        var wilma = World.FindAll<EnemyCharacterController>().Single(enemy => enemy.LocalizationNameKey == nameof(Breed.NightGuest));
        var seen = Camera.Main!.ToView(wilma.Position + Vector3.UnitY);
        Assert.InRange(seen.X, 0.3f, 0.7f);
        Assert.InRange(seen.Y, 0.3f, 0.7f);
        game.Until(() => CameraController.Instance!.isFollowTarget, 4);

        // Somebody rings the bell behind the hero, but only once she is half beaten.
        Assert.Single(World.FindAll<EnemyCharacterController>(), enemy => !enemy.IsDead);
        wilma.TakeDamage(wilma.Health / 2 + 5, DamageType.None);
        game.Until(() => World.FindAll<EnemyCharacterController>().Count(enemy => !enemy.IsDead) == 2, 3);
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
        game.Wait(20);
        Assert.NotEqual(DayStages.Night, DayNightController.Instance!.currentStage);
        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Until(() => DayNightController.Instance.currentStage == DayStages.Night, 2);
        static int Foes() => World.FindAll<EnemyCharacterController>().Count(enemy => enemy.QuestName == NightCounter && !enemy.IsDead);
        game.Until(() => Foes() == 2, 2);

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
                foreach (var passerby in World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName != NightCounter)) passerby.Object.Destroy();
            }
            Assert.Equal(0, Foes());
            Assert.EndsWith("They come back within a minute. Eat and dress first.",
                TrackQuestHUDController.GetDescription(QuestJournal.Instance!.FindQuest(NightCounter)!));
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
        game.PutHero(rick.Position + rick.Forward * 2.4f, rick);
        game.Wait(2);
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
        for (int lines = 0; lines < 5 && !QuestUtilities.IsQuestActive(NightCounter); lines++)
        {
            game.Wait(1.1f);
            game.Press(Key.Space);
        }
        Assert.True(QuestUtilities.IsQuestActive(NightCounter));
        Assert.True(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void Words_beside_a_ringed_button_cover_no_other()
    {
        using var game = new Playthrough("Home");
        var hint = TutorialScreen.Hint(null, "TakeAll", "TakeAll");
        hint.SetActive(true);
        game.Step();
        BoxTriggerCache.Instance.FindByUniqueName("Simple Box 1575639080680")!.OnTriggerUsed(null);
        game.Until(() => game.Sees("Upgrade") && TutorialHint.Current != null, 5);
        game.Wait(0.5f);
        var words = hint.Child("Words")!.Area().BoxIn(hint.Area());
        foreach (var button in InterfaceSystem.Current.Focus.TopWindow!.GetAllInChildren<Button>(activeOnly: true))
            Assert.False(button.Area.BoxIn(hint.Area()).IntersectsWith(words), button.Name);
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
        game.Restart();
        game.Wait(40);
        Assert.False(Hero.IsDead);
        Assert.Equal(0, Foes());
        game.Until(() => Foes() == 2, 25);
    }

    [Fact]
    public void Pressing_only_what_is_ringed_repairs_a_weapon()
    {
        const string Id = "Main_RepairWeapon";
        using var game = At(Id, out var player);
        QuestJournal.Instance!.FindQuest(Id)!.GetNode("Parcel")!.SetState(QuestNodeState.True);
        QuestBus.Send(null, "Repaired:Wall");
        Assert.True(QuestUtilities.IsQuestActive(Id));
        for (int presses = 0; presses < 3; presses++)
        {
            player.Settle();
            game.Click(TutorialHint.Current!.Value.Control);
        }
        player.Settle();
        Assert.False(QuestUtilities.IsQuestActive(Id));
    }

    [Fact]
    public void Rick_answers_also_when_no_step_or_script_has_anything_to_say()
    {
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
        var player = new Newcomer(game, isCareful: true) { answer = Translations.Format("DefaultPattern/No") };
        player.Begin();
        game.Wait(1);
        var box = BoxTriggerCache.Instance.FindByUniqueName("Simple Box 1575639080680")!;
        Assert.Equal(20, Assert.Single(box.items, item => item?.ID == (uint)Weapons_Bat)!.durability);

        foreach (string id in (string[])[KitchenTable, NightCounter, Stash])
        {
            player.Linger(8, () => QuestUtilities.IsQuestActive(id));
            Assert.True(QuestUtilities.IsQuestActive(id), id);
            player.Play(QuestBook.Find(id)!);
        }
        Assert.Null(QuestJournal.Instance!.FindQuest(Axe));
        player.Settle();
        new SceneObject("Again").Add<QuestionNeedsTraining>().AskNeedsTraining();
        game.Wait(1);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void What_Rick_says_of_the_kitchen_lies_there_and_only_once()
    {
        using var game = At(KitchenTable, out var player);
        Assert.Equal([Food_WaterBottle, Food_CannedMeat], Inside("Kitchen Sink Loft 1617793560198"));
        Assert.Equal([Clothes_Sneakers, Clothes_TShirt, Clothes_CargoPants], Inside("Makeshift Cabinet 1616503407487"));
        Assert.False(World.Find<OpenLetterboxOnApplyInteraction>()!.Object.Need<InteractionObject>().CanInteract, "no parcels before the first night");
        game.Restart();
        player.Settle();
        Assert.Equal([Food_WaterBottle, Food_CannedMeat], Inside("Kitchen Sink Loft 1617793560198"));

        static IEnumerable<ItemName> Inside(string box) =>
            BoxTriggerCache.Instance.FindByUniqueName(box)!.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID);
    }

    [Fact]
    public void The_box_by_the_bed_is_filled_once_and_the_arrow_leads_to_it_through_the_door()
    {
        using var game = At(KitchenTable, out var player);
        game.Restart();
        game.Restart();
        player.Settle();
        var box = World.FindObject(TutorialManager.lootBoxName)!.Need<BoxTrigger>();
        Assert.Equal([Weapons_SmugglingPistol, Clothes_ReinforcedTshirt], box.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID));

        QuestJournal.Instance!.FindQuest(KitchenTable)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        QuestJournal.Instance.FindQuest(KitchenTable)!.GetNode("AuntsChest")!.SetState(QuestNodeState.True);
        game.PutHero(new(-16, 0, 12));
        player.Settle();
        game.Until(() =>
        {
            if (World.Find<PointerHandler>() is not { goal: not null } arrow) return true;
            var (sine, cosine) = MathF.SinCos((arrow.Object.Yaw - Camera.Main!.Object.Yaw) * Euler.Degree);
            Controls.Tilt("Horizontal", sine);
            Controls.Tilt("Vertical", cosine);
            return false;
        });
        game.Halt();
        Assert.InRange(Vector3.Distance(Hero.Position, box.Position), 0, 2.5f);
        Assert.True(Hero.Position.Z > 5, "he is inside");
    }

    [Fact]
    public void Planks_have_the_arrow_and_a_mark_at_the_bench_that_saws_them()
    {
        using var game = new Playthrough("Home");
        var bench = World.FindAll<CraftingLayout>().Find(bench => bench.craftingCategory.Making((uint)Resources_WoodPlank) != null)!;
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_05_CraftSewingTable"));
        new Newcomer(game, isCareful: true).Settle();
        game.Until(() => QuestMarks.AreOver(bench.Position), 3);
        Guide.Choose("Main_05_CraftSewingTable");
        game.Until(() => World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, bench.Position) < 1, 5);
    }

    [Fact]
    public void Out_of_a_place_the_arrow_leads_to_whichever_exit_is_nearest_by_now()
    {
        using var game = At(RowFourteen, out var player);
        Assert.True(player.TravelTo(nameof(SceneName.LevelJungleEasy)));
        player.Settle();
        game.SendEnemiesHome();
        var exits = World.FindAll<LocationExit>().Where(exit => OpenMap.IsMap(exit.SceneNameTo)).ToArray();
        Assert.Equal(2, exits.Length);
        foreach (var exit in exits)
        {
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
        foreach (var (quest, step) in ((string, string)[])[(Table, "Planks"), (Table, "Basket"), (ManInTheCage, "EnterOnRainForests"), (ManInTheCage, "KillCrocodile")])
            QuestJournal.Instance!.FindQuest(quest)!.GetNode(step)!.SetState(QuestNodeState.True);
        player.Settle();
        Assert.True(IsAt(Table, "Craft"));
        game.SendEnemiesHome(); // visitors have come with the step

        Expect("at home, nothing chosen", 4, null, ManInTheCage);
        Expect("at home, what waits was chosen", 4, Table, ManInTheCage);
        Expect("at home, what can be made in a window was chosen", 5, Table, null);
        game.SendEnemiesHome();
        Assert.True(player.TravelTo(nameof(SceneName.LevelJungleMedium)));
        player.Settle();
        game.SendEnemiesHome();
        Expect("chosen at home, waits", 4, null, ManInTheCage);
        Expect("chosen at home, can be made there", 5, null, ManInTheCage);
        Expect("chosen here, can be made at home", 5, Table, Table);
        Expect("chosen here, but waits", 4, Table, ManInTheCage);
        Expect("chosen here, and lies here", 5, ManInTheCage, ManInTheCage);

        void Expect(string when, uint level, string? clicked, string? led)
        {
            GameManager.Instance!.SaveLVL(level, fireEvents: false);
            player.Settle(); // a task may begin
            if (clicked != null) Guide.Choose(clicked);
            game.Wait(1);
            Assert.True(Guide.Led == led, $"{when}: {Guide.Led}");
        }
    }

    [Fact]
    public void An_errand_that_begins_on_the_way_has_the_arrow_only_once_it_is_chosen()
    {
        const string Errand = "Side_SizeThirtyOne";
        using var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        var player = new Newcomer(game, isCareful: true);
        foreach (string quest in (string[])[AnyOtherBusiness.QuestId, Errand])
        {
            if (!QuestUtilities.IsQuestActive(quest)) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
            player.Settle();
        }
        var pip = World.FindObject(nameof(TypeCharacter.Pip))!;
        game.PutHero(pip.Position + pip.Forward * 4, pip);
        game.Wait(1);
        Assert.Equal(AnyOtherBusiness.QuestId, Guide.Led);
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
        foreach (string quest in (string[])[RedFlag, Notice])
        {
            QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
            player.Settle();
        }
        game.Until(() => Guide.Led == RedFlag);
        Assert.True(player.TravelTo(nameof(SceneName.LevelRocksEasy)));
        player.Settle();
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
        quest.GetNode("Password")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Until(() => QuestStage.Goals.Exists(goal => goal.Quest == quest), 5);
        var goals = QuestStage.Goals.Where(goal => goal.Quest == quest).ToList();
        Assert.Equal(2, goals.Count);
        foreach (var goal in goals)
        {
            game.PutHero(goal.Target()!.Value);
            string task = Translations.Format($"Quest/{quest.Id}/{quest.Nodes.Find(node => ReferenceEquals(node.Objective, goal.Step))!.Id}");
            game.Until(() => TrackQuestHUDController.Instance!.mainTrackQuestPanel.DescriptionText.Text.StartsWith(task, StringComparison.Ordinal), 3);
        }
    }

    [Fact]
    public void The_book_opens_at_what_a_task_beside_the_story_asks_for()
    {
        const string Net = "Main_04_CraftFishingNet";
        using var game = At(ManInTheCage, out var player);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Net));
        player.Settle();
        QuestJournal.Instance.FindQuest(Net)!.GetNode("Rope")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Press(GameKeys.Blueprints);
        Assert.Equal((uint)Furniture_FishingNet, InventoryManager.instance!.craftingStandard!.shownBlueprint!.resultItem!.ID);
    }

    [Fact]
    public void While_a_task_keeps_him_where_he_is_nothing_leads_him_away()
    {
        using var game = new Playthrough(nameof(SceneName.Second_Isle_Behind_the_bridge), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        var player = new Newcomer(game, isCareful: true);
        foreach (string quest in (string[])[SparePartsForOwen.QuestId, AnyOtherBusiness.QuestId]) QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));
        player.Settle();
        game.SendEnemiesHome();
        Guide.Choose(AnyOtherBusiness.QuestId);
        foreach (string step in (string[])["Location", "Wanted", "Rotor1"])
        {
            QuestJournal.Instance!.FindQuest(SparePartsForOwen.QuestId)!.GetNode(step)!.SetState(QuestNodeState.True);
            if (step != "Rotor1") player.Settle();
        }
        game.Until(() => Guide.Followed == SparePartsForOwen.QuestId, 2);
        Assert.Null(Guide.Led);
        game.Until(() => Guide.Followed == AnyOtherBusiness.QuestId, 10);
    }

    [Fact]
    public void The_arrow_leads_out_to_the_story_past_an_errand_that_was_not_chosen()
    {
        const string Errand = "Side_CrimeAndPunishment";
        using var game = At(ManInTheCage, out var player);
        Assert.True(player.TravelTo("MapScene"));
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Errand));
        player.Settle();
        Assert.True(player.TravelTo(nameof(SceneName.LevelRocksEasy)));
        player.Settle();
        game.SendEnemiesHome();
        game.Until(() => Guide.Led == ManInTheCage, 3);
        var exit = LocationExit.WayOut(game.HeroObject.Position)!;
        Assert.Contains(MapCanvasController.Instance!.AllMarkers, marker =>
            marker.isVisible() && marker.markerSprite == QuestUtilities.MainIcon && marker.Position == exit.Position);

        Guide.Choose(Errand);
        game.Until(() => Guide.Led == Errand, 3);
    }

    [Theory, InlineData(AnyOtherBusiness.QuestId, SceneName.Second_Isle_Behind_the_bridge), InlineData("Bar_WhereICanSee", SceneName.Second_Isle_Behind_the_bridge),
        InlineData("TonyPickaxeQuest_Prologue", SceneName.LevelRocksMedium)]
    public void On_the_bridge_the_arrow_leads_to_the_island_on_which_the_task_goes_on(string task, SceneName side)
    {
        using var game = new Playthrough("Final_boss_fight_on_the_bridge", prepare: () => { PlayerPrefsExtend.SetInt("Bridge1Repaired", 1); PlayerPrefsExtend.SetFloat("LVL", 30); });
        game.SendEnemiesHome();
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(task));
        new Newcomer(game, isCareful: true).Settle();
        Guide.Choose(task);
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
        var before = World.FindObject("Before the barman")!.Position;
        game.Until(() => World.Find<PointerHandler>()?.goal is { } goal && Vector3.Distance(goal.Position, before) < 0.1f, 5);
    }

    [Fact]
    public void The_road_is_shut_before_the_stash()
    {
        using var game = At(Axe, out _);
        Assert.False(Spot.IsReachable(Hero.Position, new(-34, 0, -5.4f)));
    }

    [Fact]
    public void Whoever_runs_from_the_fuse_is_not_hurt()
    {
        using var game = At(Stash, out var player);
        game.WalkTo(new(-25.4f, 0, -5.4f));
        game.Until(() => IsAt(Stash, "DestroyStones"));
        float health = GameManager.Instance!.HP;
        game.Press(GameKeys.Interact);
        game.Wait(1.5f);
        game.WalkTo(new(-21, 0, -5));
        game.Until(() => IsAt(Stash, "Location"));
        player.Settle();
        Assert.True(GameManager.Instance.HP >= health);
        game.Leave("Exit to MapScene", "MapScene");
        game.Until(() => TutorialHint.Current?.Control == "Karst Cave", 5);
    }

    [Fact]
    public void The_potting_crate_holds_what_is_lacking_for_an_axe_and_nothing_for_one_who_has_an_axe()
    {
        using var game = new Playthrough(prepare: () => PlayerPrefsExtend.SetString("CurrentLocation", "Home"));
        static BoxTrigger Crate() => BoxTriggerCache.Instance.FindByUniqueName(PottingCrate.BoxName)!;
        game.Restart();
        game.Wait(1);
        Assert.Equal([3u, 3u, 1u], Crate().items.OfType<InventoryItemBase>().Select(item => item.currentStackSize));

        game.PutHero(Crate().Position + Crate().Object.Forward, Crate().Object);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Click("TakeAll");
        Assert.False(InventoryWindow.Instance!.window.isVisible, "nothing can be put in");
        game.Craft(Weapons_BoneAx);
        game.Restart();
        game.Wait(1);
        Assert.True(Crate().IsEmpty);
    }

    [Fact]
    public void Fall_Point_comes_back_for_a_hero_who_has_stayed_away_too_long()
    {
        using var game = At(RowFourteen, out var player);
        game.Date.Pass(3 * 3600);
        game.Restart();
        player.Settle();
        Assert.True(IsAt(RowFourteen, "Location"));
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
        for (int search = 0; search < 2; search++)
        {
            game.PutHero(crate.Position + crate.Object.Forward * 1.2f, crate.Object);
            game.Use(crate, () => game.Sees("TakeAll"));
            game.Click("TakeAll");
            if (InventoryWindow.Instance!.window.isVisible) game.Press(Key.Escape);
            Assert.Equal(search, Playthrough.Count(Resources_PassengerList));
            foreach (string node in (string[])["Marine", "Passengers"])
                QuestJournal.Instance!.FindQuest(RowFourteen)!.GetNode(node)!.SetState(QuestNodeState.True);
            player.Settle();
        }
        Assert.True(IsAt(RowFourteen, "ReturnHome"));
    }

    [Fact]
    public void Whoever_has_lost_the_passenger_list_is_led_back_to_the_crate()
    {
        using var game = At(RowFourteen, out var player);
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
        PlayerPrefsExtend.SetInt("HeroRemains_LevelRocksEasy", 1);
        player.TravelTo("MapScene");
        game.Until(() => TutorialHint.Current?.Control == "The Steps", 5);
    }

    private static bool IsAt(string quest, string node) => new JournalQuest(quest).At(node).Holds;

    /// <summary>At home, with the quest just begun.</summary>
    private static Playthrough At(string id, out Newcomer player)
    {
        var game = new Playthrough(story: true, prepare: () =>
        {
            Outfitter.WriteProgress(QuestBook.Find(id)!);
            PlayerPrefsX.SetBool("Hint_Joystic", true);
        });
        player = new(game, isCareful: true);
        player.Settle();
        Assert.True(QuestUtilities.IsQuestActive(id));
        return game;
    }
}
