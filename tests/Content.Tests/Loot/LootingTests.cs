using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Loot.Looter;

namespace Tavrel.Content.Tests.Loot;

public sealed class LootingTests
{
    [Fact]
    public void Whoever_is_bent_over_a_box_is_told_that_somebody_comes()
    {
        using var game = InYard();
        var box = Box(Containers.SupplyCrate);
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        int said = Status.Instance!.QuestMessagesAdded;
        SendSomebody(game);
        game.Until(() => Status.Instance.QuestMessagesAdded == said + 1, 1);
    }

    [Fact]
    public void Who_walks_low_comes_low_gets_up_to_search_and_is_low_again_until_his_key()
    {
        using var game = InYard();
        var hero = PlayerMainCharacterController.Instance!;
        var box = Box(Containers.SupplyCrate);
        game.PutHero(box.Position - 3 * Vector3.UnitZ);
        game.Wait(0.2f);
        game.Press(GameKeys.Sneak);
        game.Press(GameKeys.Interact);
        for (int frame = 0; !hero.IsSearching; frame++)
        {
            Assert.InRange(frame, 0, 300);
            Assert.True(hero.IsSneaking, $"frame {frame}");
            game.Step();
        }
        Assert.False(hero.IsSneaking);
        Assert.True(Status.Instance!.SneakButton!.IsSelected);
        game.Until(() => hero.IsSneaking, 6);
        Assert.NotNull(Window.Shown);

        game.Press(Key.Escape);
        game.Wait(0.3f);
        game.Press(GameKeys.Sneak);
        game.Wait(0.5f);
        Assert.False(hero.IsSneaking);
    }

    [Theory]
    [InlineData(1)] // on his way, or as he bends down
    [InlineData(12)] // over it
    public void Two_taps_open_a_find_and_take_it(int framesBetween)
    {
        using var game = InYard();
        var (closed, left) = (Box(Containers.SupplyCrate), Box(Offered));
        game.StepUpTo(closed.Object);
        TapTwice();
        game.Until(() => closed.IsEmpty, 6);

        game.Open(left);
        game.Press(Key.Escape);
        game.Wait(0.3f);
        TapTwice();
        game.Until(() => left.IsEmpty, 1);

        void TapTwice()
        {
            game.Press(GameKeys.Interact);
            for (int i = 0; i < framesBetween; i++) game.Step();
            game.Press(GameKeys.Interact);
        }
    }

    [Fact]
    public void A_place_full_of_cabinets_gives_him_enough_to_get_well_and_then_plain_dressings()
    {
        using var game = InYard();
        var table = LootTables.Of(Containers.MedicineCabinet, tier: 4);
        var cabinets = Enumerable.Range(0, 10).Select(_ => LootGeneratorSettings.OfThePlace.Value(table)).ToList();
        Assert.DoesNotContain(cabinets, static loot => loot.Count == 0);
        float[] healing = [.. cabinets.Select(static loot => loot.Sum(item => item.Healing * item.currentStackSize))];
        Assert.True(healing.Sum() >= GameManager.Instance!.GetMaxHP());
        Assert.All(healing.TakeLast(5), static one => Assert.InRange(one, 1, 35));
    }

    [Fact]
    public void Whoever_brings_enough_for_a_trip_finds_only_plain_dressings()
    {
        using var game = new Playthrough("Home");
        Give(Heal_FirstAidKit, 4);
        game.Restart("LevelJungleMedium");
        var cabinets = Enumerable.Range(0, 10).Select(static _ => LootTables.Of(Containers.MedicineCabinet, tier: 4).Draw());
        Assert.All(cabinets, static loot => Assert.InRange(loot.Sum(item => item.Healing * item.currentStackSize), 1, 35));
    }

    [Fact]
    public void Whoever_opens_a_window_has_ended_his_search()
    {
        using var game = InYard();
        var crate = Box(Containers.SupplyCrate).Object;
        game.StepUpTo(crate);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.True(PlayerMainCharacterController.Instance!.IsSearching);
        game.Press(GameKeys.Skills);
        game.Wait(crate.Need<ContainerObject>().InteractionTime + 1);
        Assert.Null(Window.Shown);
        Assert.NotNull(PerksInit.Instance!.window);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown != null, 4);
    }

    [Fact]
    public void A_film_closes_what_is_open_and_until_its_end_nothing_else_opens()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        var film = new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).Scene;
        film.Object.SetActive(true);
        game.Wait(0.2f);
        Assert.Null(Window.Shown);
        game.Until(() => !CutScene.IsPlaying, 4);

        var crate = Box(Containers.SupplyCrate).Object;
        game.StepUpTo(crate);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.True(PlayerMainCharacterController.Instance!.IsSearching);
        film.Announce();
        game.Wait(crate.Need<ContainerObject>().InteractionTime + 1);
        Assert.Null(Window.Shown);
    }

    [Fact]
    public void No_map_lies_over_a_film()
    {
        using var game = InYard();
        game.Press(GameKeys.Map);
        game.Wait(0.3f);
        Assert.True(World.Find<BigMapController>()!.fullMap.IsActive);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).Root.SetActive(true);
        game.Wait(0.2f);
        Assert.False(World.Find<BigMapController>()!.fullMap.IsActive);
        game.Press(GameKeys.Map);
        game.Wait(0.2f);
        Assert.True(CutScene.IsPlaying);
        Assert.False(World.Find<BigMapController>()!.fullMap.IsActive);
    }

    [Fact]
    public void A_film_is_skipped_by_holding_the_key_and_neither_by_a_tap_nor_before_it_has_been_seen()
    {
        using var game = InYard();
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 9).Root.SetActive(true);
        game.Wait(0.3f);
        game.Do("hold E 1");
        game.Press(GameKeys.Interact);
        game.Wait(1);
        Assert.True(CutScene.IsPlaying);
        game.Do("hold E 1");
        game.Until(() => !CutScene.IsPlaying, 1.5f);
    }

    [Fact]
    public void Escape_after_taking_all_opens_no_menu()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        game.Press(GameKeys.TakeAll);
        game.Until(() => Window.Shown == null, 1);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(0, OfferController.Instance!.CountActivePopup);
        game.Wait(1.5f);
        game.Press(Key.Escape);
        game.Until(() => OfferController.Instance!.CountActivePopup == 1, 1);
    }

    [Fact]
    public void Over_a_small_find_the_keys_of_the_hud_open_their_windows()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        Assert.True(InventoryWindow.Instance!.ShowsFind);
        game.Wait(0.5f);
        game.Press(GameKeys.Skills);
        Assert.NotNull(PerksInit.Instance!.window);
    }

    [Fact]
    public void Whoever_looks_at_a_small_find_is_told_that_somebody_comes_and_strikes_at_the_first_press()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        Assert.True(InventoryWindow.Instance!.ShowsFind);
        int said = Status.Instance!.QuestMessagesAdded;
        SendSomebody(game);
        game.Until(() => Status.Instance!.QuestMessagesAdded == said + 1, 1);
        Assert.NotNull(Window.Shown);
        game.Press(GameKeys.Attack);
        Assert.Null(Window.Shown);
        game.Until(() => PlayerMainCharacterController.Instance!.movementController.State == BaseMovementController.CharacterState.Attacking, 1);
    }

    [Fact]
    public void A_search_takes_its_time_begins_anew_when_given_up_and_is_needed_only_once()
    {
        using var game = InYard();
        var heard = game.Overhear("Loot");
        var box = Box(Containers.SupplyCrate);
        var crate = box.Object.Need<ContainerObject>();
        string found = box.Contents();
        Assert.False(box.IsEmpty);

        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(1.2f);
        Assert.True(crate.isInteracting);
        game.Do("hold S 0.2");
        game.Wait(1.5f);
        Assert.True(box.FirstCheck);
        Assert.True(Window.Shown == null);
        Assert.False(crate.isInteracting);

        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(1.6f);
        Assert.Null(Window.Shown);
        game.Until(() => Window.Shown == box, 1.2f);
        game.Wait(0.6f);
        Assert.Equal(["Loot:Cache", "Loot:" + Containers.SupplyCrate, "Loot:" + Containers.SupplyCrate], heard);
        game.Press(Key.Escape);
        Assert.Null(Window.Shown);

        game.Restart();
        box = Box(Containers.SupplyCrate);
        Assert.Equal(found, box.Contents());
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == box, 0.8f);
    }

    [Fact]
    public void Take_all_counts_while_the_hero_still_searches_unless_he_walks_off()
    {
        using var game = InYard();
        var box = Box(Containers.SupplyCrate);
        var crate = box.Object.Need<ContainerObject>();
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(0.8f);
        game.Press(Key.R);
        game.Do("hold S 0.2");
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == box, 2.5f);
        game.Wait(1);
        Assert.False(box.IsEmpty);
        game.Press(Key.Escape);

        foreach (var key in (Key[])[Key.R, Key.E])
        {
            box.AddItem((int)Resources_Rope, 1);
            box.FirstCheck = true;
            crate.IsCheked = crate.IsFamiliar = false;
            game.Press(GameKeys.Interact);
            game.Wait(0.8f);
            game.Press(key);
            game.Until(() => box.IsEmpty && Window.Shown == null, 3);
        }

        // Another key follows at once, before the find has been seen.
        foreach (var next in (Key[])[Key.Q, Key.S])
        {
            box.AddItem((int)Resources_Rope, 1);
            box.FirstCheck = true;
            crate.IsCheked = crate.IsFamiliar = false;
            game.StepUpTo(box.Object);
            game.Press(GameKeys.Interact);
            game.Wait(0.8f);
            game.Press(Key.R);
            game.Until(() => Window.Shown == box, 3);
            game.Press(next);
            game.Until(() => box.IsEmpty && Window.Shown == null, 1, next.ToString());
        }
    }

    [Theory, InlineData("LevelJungleEasy"), InlineData("LevelRocksEasy"), InlineData("LevelJungleMedium")]
    public void A_box_of_every_trip_holds_something_better_than_the_place_has(string place)
    {
        using var game = new Playthrough(place);
        var finds = LootTables.Of("Find").LootItems.Where(entry => entry.LootGroupID == 0).Select(entry => entry.DatabaseItem.ID).ToHashSet();
        Assert.Contains(World.FindAll<BoxTrigger>(), box => box.isLoot && box.items.Any(item => item != null && finds.Contains(item.ID)));
    }

    [Fact]
    public void A_tool_chest_holds_tools_and_parts_whatever_the_place_has_given()
    {
        using var game = new Playthrough("LevelJungleMedium");
        for (int body = 0; body < 20; body++) LootTables.Of(body % 2 == 0 ? "Bather" : "Storeman").Draw();
        var found = Enumerable.Range(0, 30).SelectMany(static _ => LootTables.Of(Containers.ToolChest).Draw()).ToArray();
        Assert.DoesNotContain(found, static item => (ItemName)item.ID is Resources_Cloth or Resources_Thread);
        Assert.Contains(found, static item => (ItemName)item.ID == Resources_WeaponRepairKit);
    }

    [Theory, InlineData("LevelJungleEasy"), InlineData("LevelRocksEasy"), InlineData("LevelJungleMedium")]
    public void Whoever_takes_all_that_a_first_trip_has_still_gets_it_into_his_bag(string place)
    {
        using var game = new Playthrough("Home");
        foreach (var worn in (ItemName[])[Clothes_Postbag, Weapons_Machete]) Give(worn).Use();
        foreach (var carried in (ItemName[])[Food_WaterBottle, Food_CannedFish, Heal_Bandages, Weapons_BoneAx, Weapons_BoneHammer]) Give(carried);
        game.Restart(place);
        var finds = World.FindAll<BoxTrigger>(inactiveToo: true).SelectMany(static box => box.items).OfType<InventoryItemBase>().ToArray();
        Assert.True(finds.Length > 20, $"{finds.Length} are few");
        foreach (var find in finds)
        {
            var piece = ItemPieces.Of((ItemName)find.ID, find.currentStackSize);
            Assert.True(InventoryManager.AddItem(piece), find.name);
            if (InventoryManager.IsBetterThanWorn(piece)) piece.Use();
        }
    }

    [Theory, InlineData("LevelJungleMedium"), InlineData("GhostTownHospital")]
    public void Whoever_has_pockets_has_something_in_them(string place)
    {
        using var game = new Playthrough(place);
        string[] people =
            [.. Enum.GetNames<Trade>(), .. ((Breed[])[Breed.Runner, Breed.Crawler, Breed.Cook, Breed.Cultist, Breed.Guard, Breed.Smuggler, Breed.Striker]).Select(static breed => $"{breed}")];
        string[] empty = [.. Enumerable.Range(0, 200).Select(draw => people[draw % people.Length]).Where(static who => LootTables.Of(who, 4).Draw().Count == 0)];
        Assert.Empty(empty);
    }

    [Fact]
    public void All_food_of_a_trip_makes_one_stack()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var food = LootTables.Of("Satchel").LootItems.Where(entry => entry.LootGroupID == 0).Select(entry => entry.DatabaseItem.ID).ToHashSet();
        string[] tables = ["Satchel", "FoodCrate", "Sacks", "Cook"];
        var found = Enumerable.Range(0, 16).SelectMany(draw => LootTables.Of(tables[draw % 4]).Draw()).Where(item => food.Contains(item.ID));
        Assert.Single(found.DistinctBy(item => item.ID));
    }

    [Fact]
    public void Of_what_fills_a_slot_at_home_he_seldom_finds_more()
    {
        const int Trips = 12;
        using var game = new Playthrough("Home");
        var chest = Box("Simple Box 1616514671720");
        ItemName[] usual = [Food_CannedFish, Food_SweetPotato, Food_Corn, Food_Oranges, Food_StrikeBiscuits, Food_Stockfish];
        foreach (var food in usual) chest.AddItem((int)food, 20);
        chest.ChangedBoxCollection();
        int more = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "LevelJungleMedium" : "LevelRocksEasy");
            if (Enumerable.Range(0, 10).SelectMany(static _ => LootTables.Of(Containers.FoodCrate).Draw()).Any(item => usual.Contains((ItemName)item.ID))) more++;
        }
        Assert.InRange(more, 0, Trips / 4);
    }

    [Fact]
    public void Of_what_a_task_asks_for_he_finds_no_more_once_he_has_plenty()
    {
        const int Trips = 10;
        using var game = new Playthrough("Home");
        Quests.TestQuests.StartAt("Main_04_CraftFishingNet", "Rope");
        foreach (int rope in (int[])[40, 8]) Give(Resources_Rope, rope);
        int piles = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "LevelJungleMedium" : "LevelRocksEasy");
            Assert.Equal(48u, InventoryManager.GetItemCount(Resources_Rope));
            piles += World.FindAll<BoxTrigger>(inactiveToo: true).Count(static box => box.ExistItem((int)Resources_Rope));
        }
        Assert.InRange(piles, 0, Trips);
    }

    [Fact]
    public void Whoever_has_little_room_left_often_finds_more_of_the_parts_that_he_carries()
    {
        const int Trips = 12;
        using var game = new Playthrough("Home");
        ItemName[] parts = [Resources_Spring, Resources_Wiring, Resources_Bearing];
        foreach (var part in parts) Give(part);
        while (2 * InventoryManager.GetCountEmptySlotsInventory() > InventoryManager.GetCountSlotsInventory()) Give(Weapons_Cudgel);
        int joined = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "Second_Isle_Behind_the_bridge" : "Abandoned_mine");
            if (Enumerable.Range(0, 20).SelectMany(_ => LootTables.Of("SupplyCrate", 4).Draw()).Any(item => parts.Contains((ItemName)item.ID))) joined++;
        }
        Assert.InRange(joined, Trips / 4, Trips);
    }

    [Fact]
    public void No_garment_of_a_trip_is_found_twice()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var clothes = Enumerable.Range(0, 40).SelectMany(_ => LootTables.Of("Bruiser").Draw()).Where(item => item.categoryName == "Clothes");
        var found = clothes.Select(item => item.name).ToArray();
        Assert.True(found.Length >= 2, $"{found.Length} are few");
        Assert.Equal(found.Distinct(), found);
    }

    [Fact]
    public void Whoever_wears_a_good_helmet_finds_no_worse_one()
    {
        using var game = new Playthrough("Home");
        Give(Clothes_Motorcyclehelmet);
        InventoryManager.FindItemInventory(Clothes_Motorcyclehelmet)!.Use();
        game.Restart("LevelJungleMedium");
        var found = Enumerable.Range(0, 40).SelectMany(_ => LootTables.Of("Bruiser").Draw()).ToArray();
        Assert.DoesNotContain(found, item => (ItemName)item.ID is Clothes_MisshapenMask);
        Assert.Contains(found, item => item.categoryName == nameof(ItemNameCategory.Clothes));
    }

    [Fact]
    public void Whoever_fights_by_hand_finds_what_is_better_for_it_and_no_guns()
    {
        using var game = new Playthrough("Home");
        Give(Weapons_TollBarrier);
        var own = InventoryManager.FindItemInventory(Weapons_TollBarrier)!;
        own.Use();
        game.Restart("Second_Isle_Behind_the_bridge");
        var found = Enumerable.Range(0, 60).SelectMany(_ => LootTables.Of("Find", 4).Draw())
            .Where(static item => item is EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon }).Select(static item => WeaponStats.Unmodified(item)).ToArray();
        Assert.NotEmpty(found);
        var before = WeaponStats.Unmodified(own);
        Assert.All(found, weapon => Assert.False(weapon.IsRanged));
        Assert.All(found, weapon => Assert.True(weapon.Damage * weapon.AttackSpeed > before.Damage * before.AttackSpeed));
    }

    [Fact]
    public void Boots_that_a_task_asks_for_are_found_also_by_whoever_wears_better_ones()
    {
        using var game = new Playthrough("Home");
        Give(Clothes_BootsReinforcedWithMetalElements);
        InventoryManager.FindItemInventory(Clothes_BootsReinforcedWithMetalElements)!.Use();
        MiniQuestsController.Instance!.AddQuest(QuestBook.Stories.First(story => story is SizeThirtyOne).Id);
        game.Restart("LevelJungleMedium");
        Assert.Contains(Enumerable.Range(0, 100).SelectMany(_ => LootTables.Of("SealedChest").Draw()), item => item.ID == (uint)Clothes_BootsReinforced);
    }

    [Fact]
    public void What_two_lines_of_a_table_give_alike_makes_one_stack()
    {
        using var game = new Playthrough("GRA_Outposts");
        uint[][] chests = [.. Enumerable.Range(0, 40).Select(static _ => LootTables.Of(Containers.ToolChest, 4).Draw().Where(static item => item.maxStackSize > 1).Select(static item => item.ID).ToArray())];
        Assert.Contains(chests, static kinds => kinds.Contains((uint)Resources_WeaponRepairKit));
        Assert.All(chests, static kinds => Assert.Equal(kinds.Distinct(), kinds));
    }

    [Fact]
    public void What_bodies_have_on_them_makes_few_stacks()
    {
        const int MostKinds = 9;
        using var game = new Playthrough("LevelJungleMedium");
        string[] tables = ["Woodcutter", "Miner", "Storeman", "Clerk", "Bather", "Runner"];
        var found = Enumerable.Range(0, 120).SelectMany(draw => LootTables.Of(tables[draw % tables.Length]).Draw()).Where(item => item.maxStackSize > 1);
        string[] kinds = [.. found.Select(item => item.name).Distinct()];
        Assert.True(kinds.Length <= MostKinds, string.Join(", ", kinds));
    }

    [Fact]
    public void One_key_goes_through_the_pockets_of_all_who_have_fallen()
    {
        const float Reaction = 0.4f, LongestSearch = 4;
        using var game = InYard();
        var hero = PlayerMainCharacterController.Instance!;
        var people = Fallen(game, count: 6);
        int taps = 0;
        while (taps < 20 && people.Exists(HasSomething))
        {
            game.Press(GameKeys.Interact);
            taps++;
            for (float waited = 0; waited < LongestSearch && !HasSomethingToPress(); waited += Playthrough.Frame) game.Step();
            game.Wait(Reaction);
        }
        Assert.InRange(taps, people.Count, 2 * people.Count);

        bool HasSomethingToPress() => Window.Shown != null
            || !hero.IsSearching && hero.interactionTarget != null && hero.movementController.State == BaseMovementController.CharacterState.Idle;
    }

    [Fact]
    public void The_use_key_held_down_once_empties_the_pockets_of_all_who_have_fallen()
    {
        using var game = InYard();
        var people = Fallen(game, count: 3);
        game.Hold(GameKeys.Interact, () => !people.Exists(HasSomething), 20);
        Assert.Null(Window.Shown);
    }

    [Fact]
    public void The_use_key_held_down_once_goes_on_from_crate_to_crate_but_never_into_his_own_box()
    {
        using var game = InYard();
        BoxTrigger[] crates = [.. Looter.Plain.Take(5).Select(Box)];
        foreach (var crate in crates) crate.FillUpTo(new(Resources_Rope, 1));
        var own = Box(HomeStock.StartBoxName);
        own.FillUpTo(new(Resources_Nails, 1));
        game.StepUpTo(crates[0].Object);
        Controls.Press(Key.E);
        game.Until(() => Array.TrueForAll(crates, static crate => crate.IsEmpty), 40);
        game.Wait(3);
        Assert.False(own.IsEmpty);
        Assert.Null(Window.Shown);
    }

    /// <param name="beyond">His range, seen from the next crate.</param>
    [Theory, InlineData(-1, false), InlineData(2, true)]
    public void The_held_key_leads_him_past_who_suspects_nothing_but_never_to_where_he_would_be_noticed(float beyond, bool goesOn)
    {
        using var game = InYard();
        BoxTrigger first = Box(Looter.Plain[0]), next = Box(Looter.Plain[1]);
        foreach (var crate in (BoxTrigger[])[first, next]) crate.FillUpTo(new(Resources_Rope, 1));
        var way = Euler.Direction(first.Object.Position, next.Object.Position);
        var watcher = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(next.Object.Position + 10 * way, Euler.Of(Euler.Yaw(way)));
        var legs = watcher.Need<EnemyMovementController>();
        legs.navAgent.Warp(next.Object.Position + (legs.RangeFor(PlayerMainCharacterController.Instance!) + beyond) * way);
        game.StepUpTo(first.Object);
        Controls.Press(Key.E);
        game.Until(() => first.IsEmpty, 5);
        game.Wait(5);
        Assert.Equal(goesOn, next.IsEmpty);
        watcher.Destroy();
        game.Until(() => next.IsEmpty, 40);
    }

    [Fact]
    public void The_held_key_leads_him_to_nobody_who_lies_in_wait()
    {
        using var game = InYard();
        BoxTrigger first = Box(Looter.Plain[0]), next = Box(Looter.Plain[1]);
        foreach (var crate in (BoxTrigger[])[first, next]) crate.FillUpTo(new(Resources_Rope, 1));
        var way = Euler.Direction(first.Object.Position, next.Object.Position);
        var lurker = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(next.Object.Position + 3 * way);
        var legs = lurker.Need<EnemyMovementController>();
        legs.searchMultiplayer = 0;
        legs.BreaksOutWithin = 5;
        game.StepUpTo(first.Object);
        Controls.Press(Key.E);
        game.Until(() => first.IsEmpty, 5);
        game.Wait(5);
        Assert.False(next.IsEmpty);
        legs.BreaksOutWithin = 0;
        game.Until(() => next.IsEmpty, 40);
    }

    [Fact]
    public void The_held_key_takes_better_gear_too_and_one_key_then_puts_on_piece_after_piece()
    {
        using var game = InYard();
        Playthrough.Wear(ItemName.Clothes_HospitalSlippers);
        Playthrough.Wear(ItemName.Weapons_Machete);
        Playthrough.Give(ItemName.Weapons_Hatchet);
        var box = Box(Containers.Suitcase);
        box.FillUpTo(new(ItemName.Clothes_Sneakers, 1));
        box.FillUpTo(new(ItemName.Weapons_TitaniumSword, 1));
        game.StepUpTo(box.Object);
        game.Hold(GameKeys.Interact, () => box.IsEmpty, 5);
        game.Step();
        Assert.Equal("Wear: Sneakers", Status.Instance!.GearAdvice!.Text);
        game.Press(GameKeys.Draw);
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Clothes_Sneakers));
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_Machete));
        game.Press(GameKeys.Draw);
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword));
        game.Press(GameKeys.Draw); // a press too many
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword));
        game.Wait(0.6f);
        game.Press(GameKeys.Draw);
        Assert.False(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword)); // now it changes weapons again
    }

    [Fact]
    public void A_small_find_closes_when_somebody_raises_a_blow_and_keeps_what_is_in_it()
    {
        using var game = InYard();
        var find = Box(Offered);
        game.Open(find);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(game.HeroObject.Position + Vector3.UnitZ * 2.5f);
        enemy.Need<EnemyMovementController>().HeroSpotted();
        game.Until(static () => Window.Shown == null, 5);
        Assert.False(find.IsEmpty);
        Assert.Null(PlayerMainCharacterController.Instance!.LastWoundFrom);
    }

    private static List<EnemyCharacterController> Fallen(Playthrough game, int count)
    {
        var hero = PlayerMainCharacterController.Instance!;
        List<EnemyCharacterController> people = [.. Enumerable.Range(0, count).Select(place =>
        {
            var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + new Vector3(-2.5f + place, 0, 1.5f + place % 2)).Need<EnemyCharacterController>();
            person.boxTrigger!.AddItem((int)Resources_Nails + place, 1);
            return person;
        })];
        game.Step();
        foreach (var person in people) person.TakeDamage(9999, DamageType.Hit);
        game.Wait(2);
        return people;
    }

    private static bool HasSomething(EnemyCharacterController fallen) => fallen.OrNone()?.boxTrigger is { IsEmpty: false };

    [Fact]
    public void A_body_that_still_falls_doesnt_slide_away_from_whoever_has_opened_its_pockets()
    {
        using var game = InYard();
        var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!
            .Copy(PlayerMainCharacterController.Instance!.Position + new Vector3(0, 0, 1.4f)).Need<EnemyCharacterController>();
        var pockets = person.boxTrigger!;
        pockets.AddItem((int)Resources_Nails, 3);
        game.Step();
        person.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.2f);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == pockets, 5);
        var opened = pockets.Position;
        game.Wait(1);
        Assert.True(person.ragdollDie!.IsFalling);
        Assert.Equal(opened, pockets.Position);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_falls_next_has_something_else_on_him_while_anybody_here_has(bool isSentByATask)
    {
        using var game = InYard();
        EnemyCharacterController[] people = [.. new[] { Resources_Lens, Resources_Lens, Resources_Lens, Resources_Battery }.Select((find, place) =>
        {
            var person = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(-9 + 6 * place, 0, 14)).Need<EnemyCharacterController>();
            person.boxTrigger!.AddItem((int)find, 1);
            person.QuestEnemy = isSentByATask && place < 3;
            return person;
        })];
        game.Step();
        foreach (var person in people[..3]) person.TakeDamage(9999, DamageType.Hit);
        Assert.Equal([Resources_Lens, Resources_Battery, Resources_Lens, Resources_Lens], people.Select(static person => (ItemName)person.boxTrigger!.items.OfType<InventoryItemBase>().Single().ID));
    }

    [Theory, InlineData("Preacher"), InlineData("Spitter"), InlineData("Cook"), InlineData("Bruiser"), InlineData("NightGuest"), InlineData("Assistant")]
    public void Whoever_is_hard_to_fell_has_something_on_him_whatever_the_place_has_given(string table)
    {
        using var game = new Playthrough("Second_Isle_Behind_the_bridge");
        Assert.All(Enumerable.Range(0, 20), _ => Assert.NotEmpty(LootTables.Of(table, tier: 4).Draw()));
    }

    [Theory]
    [InlineData("Concierge", 2), InlineData("Bruiser", 3), InlineData("Behemoth", 2), InlineData("Overtimer", 4), InlineData("FastOvertimer", 5)]
    [InlineData("Tollman", 1), InlineData("Volunteer", 1)]
    public void The_strongest_leave_what_is_better_than_his_own_and_then_something_dear(string table, int tier)
    {
        const int PlacesOfTheBody = 4;
        using var game = InYard();
        for (int fight = 0; fight < PlacesOfTheBody + 2; fight++)
        {
            var loot = LootTables.Of(table, tier).Draw();
            Assert.True(loot.Exists(static item => InventoryManager.IsBetterThanWorn(item) || item.Coins >= 6), $"{fight}: {string.Join(", ", loot.Select(static item => item.name))}");
        }
    }

    [Fact]
    public void A_wolf_gives_what_wolves_are_made_of_whatever_the_place_has_given()
    {
        using var game = new Playthrough("LevelJungleEasy");
        var found = Enumerable.Range(0, 60).SelectMany(draw => LootTables.Of(draw < 30 ? "Storeman" : "Wolf").Draw().Where(_ => draw >= 30)).Select(static item => (ItemName)item.ID).ToArray();
        Assert.Contains(Food_RawMeat, found);
        Assert.Empty(found.Except([Food_RawMeat, Resources_AnimalBones, Resources_RawHide]));
    }

    [Fact]
    public void Scenery_holds_what_the_other_boxes_of_the_place_are_worth()
    {
        using var game = new Playthrough("Second_Isle_Behind_the_bridge");
        LootGeneratorSettings[] tables = [.. new[] { "Larder", "Belongings", "Lockers", "Papers", "Oddments" }.Select(table => LootTables.Of(table, 4))];
        var scenery = World.FindAll<ContainerObject>().Where(static container => container.IsScenery).ToArray();
        Assert.NotEmpty(scenery);
        Assert.All(scenery, container => Assert.Contains(container.Object.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings, tables));
    }

    [Fact]
    public void A_place_has_what_a_task_asks_for()
    {
        using var game = new Playthrough("Home");
        MiniQuestsController.Instance!.AddQuest(QuestBook.Stories.First(story => story.Id.EndsWith("ThenSalt")).Id);
        game.Restart("LevelJungleEasy");
        Assert.Contains(World.FindAll<BoxTrigger>(), static box => box.ExistItem((int)Resources_Salt));
    }

    [Fact]
    public void On_the_way_an_emptied_box_takes_what_he_leaves_in_it()
    {
        using var game = new Playthrough("LevelRocksEasy");
        var spent = new SceneObject("Crate").Add<BoxTrigger>(box => box.isLoot = true);
        uint slot = Playthrough.Give(Resources_Rope).index;
        game.Wait(1);
        spent.OnTriggerUsed(null);
        game.Wait(0.3f);
        game.Do($"drag Inventory/Slot {slot + 1} to Box/Slot 1");
        game.Press(Key.Escape);
        Assert.True(spent.ExistItem((int)Resources_Rope));
    }

    [Fact]
    public void Whoever_opens_an_empty_find_is_told_so_until_something_lies_in_it()
    {
        using var game = new Playthrough("LevelRocksEasy");
        var spent = new SceneObject("Crate").Add<BoxTrigger>(static box => box.isLoot = true);
        game.Wait(1);
        spent.OnTriggerUsed(null);
        game.Wait(0.3f);
        var panel = World.Find<BoxPanel>()!;
        Assert.True(panel.nothing.IsActive);
        Window.AddItem(ItemPieces.Of(Resources_Rope, 1));
        game.Wait(0.1f);
        Assert.False(panel.nothing.IsActive);
    }

    [Fact]
    public void Every_kind_can_be_emptied_and_comes_back_as_placed_without_a_refill()
    {
        using var game = InYard();
        string[] kinds = [.. Plain, Offered];
        foreach (string kind in kinds)
        {
            var box = Box(kind);
            uint[] ids = [.. box.items.OfType<InventoryItemBase>().Select(item => item.ID)];
            Assert.NotEmpty(ids);
            game.Open(box);
            game.Click("TakeAll");
            Assert.True(box.IsEmpty, kind);
            Assert.True(Window.Shown == null, kind);
            Assert.False(box.Object.Need<MapMarker>().isActive, kind);
            Assert.Empty(ids.Except(InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory())
                .Select(item => item.ID)));
            InventoryManager.RemoveAllItemsInventory();
        }

        game.Restart();
        Assert.All(kinds, kind => Assert.True(Box(kind) is { IsEmpty: true, FirstCheck: true }, kind));
        Assert.All(kinds, kind => Assert.True(Box(kind).Object.Need<ContainerObject>().IsSpent, kind)); // so its label says that it is empty
        Assert.All(kinds, kind => Assert.False(Box(kind).Object.Need<MapMarker>().isActive, kind));
    }

    [Fact]
    public void The_start_box_dresses_a_new_hero_and_a_full_bag_leaves_the_rest_in_it()
    {
        using var game = InYard();
        Give(Heal_Bandages);
        for (int i = 1; i < Belongings.BagSize; i++) Give(Weapons_Cudgel);
        var box = Box(FixedContainers.StartBoxName);
        game.Open(box);
        game.Press(Key.R);
        Assert.Equal((uint)Clothes_FlatCap, InventoryManager.GetCurrentEquippableItem(EquipmentName.Head)?.ID);
        Assert.True(box.IsEmpty, "the postbag makes room");
        Assert.True(Window.Shown == box, "a box at home stays open");
        Assert.Equal(4u, InventoryManager.GetItemCount(Heal_Bandages));

        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Give(Weapons_Cudgel);
        box.AddItem((int)Resources_Rope, 3);
        game.Press(Key.R);
        float[] Stats() => [.. ItemManager.database.statDefinitions.Select(stat => ItemUser.Stats!.Get(stat)!.currentMaxValue)];
        float[] dressed = Stats();
        int places = InventoryManager.GetCountSlotsInventory();
        game.Restart();
        Assert.Equal(dressed, Stats());
        Assert.Equal(3u, Box(FixedContainers.StartBoxName).items.OfType<InventoryItemBase>().Single().currentStackSize);
        Assert.Equal(places, InventoryManager.GetCountSlotsInventory());
        Assert.Equal(0, InventoryManager.GetCountEmptySlotsInventory());
    }

    [Theory]
    [InlineData("quit", 2u)]
    [InlineData("crash", 0u)]
    [InlineData("save and crash", 2u)]
    public void However_the_game_ends_with_a_box_open_each_thing_is_in_one_place(string end, uint carried)
    {
        using var game = InYard(onDisk: true);
        game.Open(Box(FixedContainers.StartBoxName));
        PlayerPrefsExtend.Save();
        InventoryManager.AddItemAndRemove(Window.Find((uint)Food_WaterBottle)!);
        if (end == "save and crash") PlayerPrefsExtend.Save();
        if (end == "quit") game.Restart();
        else game.Crash();
        Assert.Equal(carried, InventoryManager.GetItemCount(Food_WaterBottle));
        Assert.Equal(carried == 0, Box(FixedContainers.StartBoxName).ExistItem((int)Food_WaterBottle));
    }

    [Fact]
    public void Chains_give_way_to_a_pickaxe_and_an_emptied_chest_does_not_come_back_chained()
    {
        using var game = InYard();
        var seal = World.Find<SealedContainerObject>()!;
        Assert.False(seal.SealedChest.CanInteract);
        Give(Weapons_IronPickaxe);
        game.StepUpTo(seal.Object);
        game.Hold(GameKeys.Interact, () => !seal.isSealed, 10);
        Assert.False(seal.SealedChest.IsSearched, "the hero passes by what he has just broken open");
        Assert.Equal(6, InventoryManager.FindItemInventory(Weapons_IronPickaxe)!.durability);
        game.Wait(1);
        if (Window.Shown == null) game.Open(Box(Containers.SealedChest));
        Assert.False(Window.isEmpty);
        game.Click("TakeAll");

        game.Restart();
        Assert.False(World.Find<SealedContainerObject>()!.isSealed);
        Assert.True(Box(Containers.SealedChest).IsEmpty);
    }

    [Fact]
    public void The_strongbox_opens_to_its_number_alone_and_asks_only_once_even_if_it_is_emptied()
    {
        using var game = InYard();
        Box("safe").AddItem((int)Resources_Rope, 1);
        game.StepUpTo(Box("safe").Object);
        game.Press(GameKeys.Interact);
        game.Until(() => game.Sees("Confirm"), 3);
        Assert.False(World.Find<NpcPasswordPopupContoller>()!.confirm.IsUsable);
        game.Do("type 4113");
        game.Press(Key.Enter);
        game.Wait(2);
        Assert.True(Window.Shown == null);
        Assert.True(game.Sees("Confirm"));
        foreach (char digit in Code) game.Click("Digit " + digit);
        game.Click("Confirm");
        game.Until(() => Window.Shown == Box("safe"), 3);
        game.Click("TakeAll");

        game.Restart();
        Assert.True(Box("safe").IsEmpty);
        LocationSettings.Instance!.Interactables.RemoveAll(static other => other.Object != Box("safe").Object); // they would come first
        game.Open(Box("safe"));
    }

    [Fact]
    public void A_lock_stops_asking_when_he_dies_at_it()
    {
        using var game = InYard();
        game.Use(Box("safe").Object.Need<ContainerObject>(), () => game.Sees("Digit 1"));
        PlayerMainCharacterController.Instance!.TakeDamage(1000, DamageType.None);
        game.Until(() => World.Find<NpcPasswordPopupContoller>() == null, 2);
    }

    [Fact]
    public void Spawned_boxes_come_back_as_they_were_and_a_damaged_one_harms_no_other()
    {
        using var game = InYard();
        var picked = Catalogue.Template(Containers.ToolChest)!.Copy(new Vector3(5, 0, -6), setup: chest => chest.Holding((Resources_Rope, 500)));
        picked.Need<ContainerObject>().QuestName = "Errand";
        picked.Need<BoxInit>().Init();
        int broken = Box(Containers.Barrel).Object.Need<LocationSavingObject>().ID;
        LocationManager.SetStateObjectStatic(broken, "{\"itemsList\":[{");
        string food = Box(Containers.FoodCrate).Contents();

        game.Restart();
        game.ExpectError("can't be read");
        Assert.Equal(food, Box(Containers.FoodCrate).Contents());
        var back = BoxTriggerCache.Instance.GetAll().Single(box => box.uniqueName.StartsWith("Box_"));
        Assert.Equal(new Vector3(5, 0, -6), back.Position);
        Assert.Equal(ItemManager.database[Resources_Rope].maxStackSize, back.items[0]!.currentStackSize);
        Assert.Equal("Errand", back.Object.Need<ContainerObject>().QuestName);
    }

    [Fact]
    public void A_container_without_an_entry_stays_empty_in_a_restored_place()
    {
        using var game = InYard();
        ((LocationSaver)GameSaver.locationSaver!).staticObjects.Remove(Box(Containers.Barrel).Object.Need<LocationSavingObject>().ID);
        game.Restart();
        Assert.True(Box(Containers.Barrel).IsEmpty);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_container_that_is_marked_checked_opens_at_once_and_a_held_key_takes_all_there_too(bool isHeld)
    {
        using var game = InYard();
        var crate = Box(Containers.SupplyCrate);
        crate.FillUpTo(new(Resources_Rope, 1));
        crate.Object.Need<ContainerObject>().IsCheked = true;
        game.StepUpTo(crate.Object);
        if (isHeld)
        {
            game.Hold(GameKeys.Interact, () => crate.IsEmpty, 3);
            return;
        }
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == crate, 0.8f);
        game.Wait(1);
        Assert.False(crate.IsEmpty);
    }

    [Fact]
    public void What_the_hero_had_waits_where_he_died_and_only_there()
    {
        using var game = InYard();
        Give(Clothes_RegularBackpack);
        InventoryManager.FindItemInventory(Clothes_RegularBackpack)!.Use();
        for (int i = 0; i < 15; i++) Give(Weapons_Cudgel);
        LocationManager.Instance!.CreateHeroCorpse();
        GameManager.Instance!.DeleteInventory();
        GameManager.DoRestartHeroAfterDeath = true;

        game.Restart();
        Assert.Empty(InventoryManager.GetItemInventory());
        var remains = BoxTriggerCache.Instance.GetAll().Single(box => box.Title == "BoxTitle/Remains");
        game.Open(remains);
        game.Press(Key.R);
        game.Wait(0.2f);
        Assert.True(remains == null);
        Assert.Equal(14u, InventoryManager.GetItemCount(Weapons_Cudgel)); // and one in his hand

        game.Restart();
        Assert.DoesNotContain(BoxTriggerCache.Instance.GetAll(), box => box.Title == "BoxTitle/Remains");
        Assert.Equal(14u, InventoryManager.GetItemCount(Weapons_Cudgel));
    }

    private static void SendSomebody(Playthrough game) =>
        Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(game.HeroObject.Position + new Vector3(4, 0, 0)).Need<EnemyMovementController>().HeroSpotted();
}
