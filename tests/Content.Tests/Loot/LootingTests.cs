/*
 * Plays the looting of containers with key presses, from the first step towards a box to what is
 * left after a restart, mostly in the yard that Looter.InYard lays out in Home. A test fills
 * boxes, drives the hero, lets game time pass and then looks at the box, the window and the
 * inventory. After Restart the boxes are looked up anew by name, because what counts then is the
 * restored place and not the objects held from before. The inventory is reached through static
 * members, so each test begins with a Playthrough of its own and disposes of it at the end.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Loot.Looter;

namespace Tavrel.Content.Tests.Loot;

public sealed class LootingTests
{
    [Fact]
    public void The_use_key_held_down_once_goes_on_from_crate_to_crate_but_never_into_his_own_box()
    {
        using var game = InYard();
        // Indices 1 to 3 stand in one row of the yard at -4, 0 and 4. He starts at the middle one,
        // so the held key has to lead him both ways.
        BoxTrigger[] crates = [.. Looter.Plain[1..4].Select(Box)];
        foreach (var crate in crates) crate.FillUpTo(new(Resources_Rope, 1));
        var own = Box(HomeStock.StartBoxName);
        own.FillUpTo(new(Resources_Nails, 1));
        game.StepUpTo(crates[1].Object);
        // The key is never let go in this test, so each crate after the first is reached without a
        // new press.
        Controls.Press(Key.E);
        game.Until(() => Array.TrueForAll(crates, static crate => crate.IsEmpty), 40);
        // Gives him time to go on to his own box, which would otherwise go unnoticed if he got
        // there late.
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
        // Faces along the way from the first crate to the next, and so away from the hero who
        // comes up behind.
        var watcher = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(next.Object.Position + 10 * way, Euler.Of(Euler.Yaw(way)));
        var legs = watcher.Need<EnemyMovementController>();
        // Measured from the next crate: -1 puts that crate one unit inside the range, 2 puts it
        // two units outside.
        legs.navAgent.Warp(next.Object.Position + (legs.RangeFor(PlayerMainCharacterController.Instance!) + beyond) * way);
        game.StepUpTo(first.Object);
        Controls.Press(Key.E);
        game.Until(() => first.IsEmpty, 5);
        game.Wait(5);
        Assert.Equal(goesOn, next.IsEmpty);
        // With the watcher gone and the key still down, the next crate must be emptied too. This
        // shows that it was the watcher who held him back, and not distance or a lost key press.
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
        // The lurker stands 3 from the next crate and breaks out within 5, so going there would
        // set him off.
        legs.BreaksOutWithin = 5;
        // The hero has to stay away without a word, since a line about who would notice him would
        // give the lurker away.
        game.Stepped = static () => Assert.DoesNotContain(Status.Instance!.ItemFeed!.Lines, static line => line.Contains("would notice"));
        game.StepUpTo(first.Object);
        Controls.Press(Key.E);
        game.Until(() => first.IsEmpty, 5);
        game.Wait(5);
        Assert.False(next.IsEmpty);
        lurker.Destroy();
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
        Assert.Equal("Your pace: 98 % → 104 %", Status.Instance.GearAdvice.Detail);

        // Also beside another find.
        var other = Box(Containers.Suitcase);
        other.FillUpTo(new(Resources_Rope, 1));
        // The suitcase emptied above is opened again, now with rope in it, to show that the advice
        // outlasts another find.
        other.OnTriggerUsed(null);
        game.Wait(0.3f);
        game.Press(GameKeys.PutOn);
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Clothes_Sneakers));
        // One press puts on one piece: the shoes are on, and the machete stays in his hand until
        // the next press.
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_Machete));
        game.Press(GameKeys.PutOn);
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword));
        game.Press(Key.Escape);
        game.Wait(0.3f);
        game.Press(GameKeys.PutOn); // a press too many
        Assert.True(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword));
        game.Press(GameKeys.Draw);
        Assert.False(InventoryManager.IsWorn((uint)ItemName.Weapons_TitaniumSword));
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
        // The index counts from 0 and the slot names from 1, so index 0 is dragged from Slot 1.
        game.Do($"drag Inventory/Slot {slot + 1} to Box/Slot 1");
        game.Press(Key.Escape);
        Assert.True(spent.ExistItem((int)Resources_Rope));
    }

    [Fact]
    public void Every_kind_can_be_emptied_and_comes_back_as_placed_without_a_refill()
    {
        using var game = InYard();
        string[] kinds = [.. Plain, Offered];
        foreach (string kind in kinds)
        {
            var box = Box(kind);
            // Noted before anything is taken, because the box can't tell afterwards what was in
            // it.
            uint[] ids = [.. box.items.OfType<InventoryItemBase>().Select(item => item.ID)];
            Assert.NotEmpty(ids);
            game.Open(box);
            game.Click("TakeAll");
            Assert.True(box.IsEmpty, kind);
            Assert.True(Window.Shown == null, kind);
            Assert.False(box.Object.Need<MapMarker>().isActive, kind);
            // A thing may end up in the bag or on his body, so both are searched. Except compares
            // kinds and not amounts.
            Assert.Empty(ids.Except(InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory())
                .Select(item => item.ID)));
            // Makes room, so that a full bag can't be the reason why the next kind isn't emptied.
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
        // Starts at 1 because the bandages already have a slot. The bag is full when the box is
        // opened.
        for (int i = 1; i < Belongings.BagSize; i++) Give(Weapons_Cudgel);
        var box = Box(FixedContainers.StartBoxName);
        game.Open(box);
        game.Press(Key.R);
        Assert.Equal((uint)Clothes_FlatCap, InventoryManager.GetCurrentEquippableItem(EquipmentName.Head)?.ID);
        Assert.True(box.IsEmpty, "the postbag makes room");
        Assert.True(Window.Shown == box, "a box at home stays open");
        // One was given at the start, so two have come out of the box.
        Assert.Equal(3u, InventoryManager.GetItemCount(Heal_Bandages));

        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Give(Weapons_Cudgel);
        box.AddItem((int)Resources_Rope, 3);
        game.Press(Key.R);
        // Read before and after the restart in the order of the definitions, so a bonus from worn
        // clothes that is lost or counted twice shows up as a difference.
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
    [InlineData("quit", 1u)]
    [InlineData("crash", 0u)]
    [InlineData("save and crash", 1u)]
    public void However_the_game_ends_with_a_box_open_each_thing_is_in_one_place(string end, uint carried)
    {
        using var game = InYard(onDisk: true);
        game.Open(Box(FixedContainers.StartBoxName));
        // Puts a state on record in which the bottle is still in the box. A crash right after the
        // move below falls back to it, hence 0 carried.
        PlayerPrefsExtend.Save();
        InventoryManager.AddItemAndRemove(Window.Find((uint)Food_WaterBottle)!);
        if (end == "save and crash") PlayerPrefsExtend.Save();
        // Quitting has to keep the move without a save by the test, while a crash keeps just what
        // was saved before it.
        if (end == "quit") game.Restart();
        else game.Crash();
        Assert.Equal(carried, InventoryManager.GetItemCount(Food_WaterBottle));
        // The box must hold the bottle exactly when he doesn't, which rules out both a lost bottle
        // and a doubled one.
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
        Assert.True(seal.SealedChest.IsFind, "the hero passes by what he has just broken open");
        Assert.Equal(6, InventoryManager.FindItemInventory(Weapons_IronPickaxe)!.durability);
        game.Wait(1);
        // The key was held down, so the chest may have opened by itself already; it is opened here
        // only if no window is up.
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
        // Differs from the right number in its last digit alone.
        game.Do("type 4113");
        game.Press(Key.Enter);
        game.Wait(2);
        Assert.True(Window.Shown == null);
        Assert.True(game.Sees("Confirm"));
        // The test doesn't clear the wrong number first, so the right one must be accepted
        // straight after a refusal.
        foreach (char digit in Code) game.Click("Digit " + digit);
        game.Click("Confirm");
        game.Until(() => Window.Shown == Box("safe"), 3);
        game.Click("TakeAll");

        game.Restart();
        Assert.True(Box("safe").IsEmpty);
        LocationSettings.Instance!.Interactables.RemoveAll(static other => other.Object != Box("safe").Object); // they would come first
        // No number is entered this time, so the window can appear only if the lock no longer
        // asks.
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
        // Breaks off inside a list, so it can't be parsed. The barrel alone is damaged, and the
        // food crate serves as the witness that others are still restored.
        LocationManager.SetStateObjectStatic(broken, "{\"itemsList\":[{");
        string food = Box(Containers.FoodCrate).Contents();

        game.Restart();
        game.ExpectError("can't be read");
        Assert.Equal(food, Box(Containers.FoodCrate).Contents());
        // A spawned box has no name from the yard, so it is found by its prefix. Single also fails
        // if it came back twice.
        var back = BoxTriggerCache.Instance.GetAll().Single(box => box.uniqueName.StartsWith("Box_"));
        Assert.Equal(new Vector3(5, 0, -6), back.Position);
        // 500 were asked for, but the stack that comes back must be exactly as large as the item
        // allows.
        Assert.Equal(ItemManager.database[Resources_Rope].maxStackSize, back.items[0]!.currentStackSize);
        Assert.Equal("Errand", back.Object.Need<ContainerObject>().QuestName);
    }

    [Fact]
    public void A_container_without_an_entry_stays_empty_in_a_restored_place()
    {
        using var game = InYard();
        ((LocationSaver)GameSaver.locationSaver!).staticObjects.Remove(Box(Containers.Barrel).Object.Need<LocationSavingObject>().ID);
        // The place is restored while the barrel has no entry in it. Its starting contents must
        // not be dealt out again, or a missing entry would refill it.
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
        // The short limit is the point of the test: a search before opening would overrun it.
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
        // Must come before DeleteInventory, or there would be nothing left for the remains to
        // hold.
        LocationManager.Instance!.CreateHeroCorpse();
        GameManager.Instance!.DeleteInventory();
        GameManager.DoRestartHeroAfterDeath = true;

        game.Restart();
        Assert.Empty(InventoryManager.GetItemInventory());
        var remains = BoxTriggerCache.Instance.GetAll().Single(box => box.Title == "BoxTitle/Remains");
        game.Open(remains);
        game.Press(Key.R);
        game.Wait(0.2f);
        // The variable still refers to the box found above, so this is true only because the
        // comparison treats a destroyed object as null. Assert.Null would look at the bare
        // reference and fail.
        Assert.True(remains == null);
        Assert.Equal(14u, InventoryManager.GetItemCount(Weapons_Cudgel)); // and one in his hand

        // A second restart shows that the emptied remains are not brought back, with their
        // cudgels, from the earlier state.
        game.Restart();
        Assert.DoesNotContain(BoxTriggerCache.Instance.GetAll(), box => box.Title == "BoxTitle/Remains");
        Assert.Equal(14u, InventoryManager.GetItemCount(Weapons_Cudgel));
    }
}
