/*
 * Checks what boxes, bodies and scenery hold, given what the hero wears, carries, stores at home
 * or is asked for by a quest. The usual path is to prepare him, restart into a place so that its
 * loot is made for him, and then draw from named tables or look through the boxes that stand
 * there. Draws within a place influence later ones, so their order matters and some are made only
 * for that effect. Chance is met with many draws and with bounds rather than exact results.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Loot.Looter;

namespace Tavrel.Content.Tests.Loot;

public sealed class AssortmentTests
{
    [Fact]
    public void A_place_full_of_cabinets_gives_him_enough_to_get_well_and_then_plain_dressings()
    {
        using var game = InYard();
        var table = LootTables.Of(Containers.MedicineCabinet, tier: 4);
        // ToList draws the ten once and in order. Left lazy, every later pass over them would draw
        // again and change what the place has given.
        var cabinets = Enumerable.Range(0, 10).Select(_ => LootGeneratorSettings.OfThePlace.Value(table)).ToList();
        Assert.DoesNotContain(cabinets, static loot => loot.Count == 0);
        float[] healing = [.. cabinets.Select(static loot => loot.Sum(item => item.Healing * item.currentStackSize))];
        Assert.True(healing.Sum() >= GameManager.Instance!.GetMaxHP());
        // The first five cabinets may hold stronger medicine while he still lacks healing. The
        // last five must be down to plain dressings, but not empty.
        Assert.All(healing.TakeLast(5), static one => Assert.InRange(one, 1, 35));
    }

    [Fact]
    public void Whoever_brings_enough_for_a_trip_finds_only_plain_dressings()
    {
        using var game = new Playthrough("Home");
        // The kits are given before the restart, so the place already counts them when he arrives
        // and the very first cabinet is plain.
        Give(Heal_FirstAidKit, 4);
        game.Restart("LevelJungleMedium");
        var cabinets = Enumerable.Range(0, 10).Select(static _ => LootTables.Of(Containers.MedicineCabinet, tier: 4).Draw());
        Assert.All(cabinets, static loot => Assert.InRange(loot.Sum(item => item.Healing * item.currentStackSize), 1, 35));
    }

    [Theory, InlineData("LevelJungleEasy"), InlineData("LevelRocksEasy"), InlineData("LevelJungleMedium")]
    public void A_box_of_every_trip_holds_something_better_than_the_place_has(string place)
    {
        using var game = new Playthrough(place);
        // The entries of group 0 in the Find table serve as the measure of what is better than
        // usual.
        var finds = LootTables.Of("Find").LootItems.Where(entry => entry.LootGroupID == 0).Select(entry => entry.DatabaseItem.ID).ToHashSet();
        // Slots of a box can be null, hence the check before the ID is read.
        Assert.Contains(World.FindAll<BoxTrigger>(), box => box.isLoot && box.items.Any(item => item != null && finds.Contains(item.ID)));
    }

    [Fact]
    public void A_tool_chest_holds_tools_and_parts_whatever_the_place_has_given()
    {
        using var game = new Playthrough("LevelJungleMedium");
        // These twenty bodies are drawn only to load the place's record of what it has given.
        // Their loot is thrown away.
        for (int body = 0; body < 20; body++) LootTables.Of(body % 2 == 0 ? "Bather" : "Storeman").Draw();
        var found = Enumerable.Range(0, 30).SelectMany(static _ => LootTables.Of(Containers.ToolChest).Draw()).ToArray();
        // What the bodies gave must not tempt the chest to make up for it with cloth or thread,
        // and the repair kit below shows that real parts still come.
        Assert.DoesNotContain(found, static item => (ItemName)item.ID is Resources_Cloth or Resources_Thread);
        Assert.Contains(found, static item => (ItemName)item.ID == Resources_WeaponRepairKit);
    }

    [Theory, InlineData("LevelJungleEasy"), InlineData("LevelRocksEasy"), InlineData("LevelJungleMedium")]
    public void Whoever_takes_all_that_a_first_trip_has_still_gets_it_into_his_bag(string place)
    {
        using var game = new Playthrough("Home");
        // The postbag and the machete are put on first, and only then is the bag filled with what
        // he carries along.
        foreach (var worn in (ItemName[])[Clothes_Postbag, Weapons_Machete]) Give(worn).Use();
        foreach (var carried in (ItemName[])[Food_WaterBottle, Food_CannedFish, Heal_Bandages, Weapons_BoneAx, Weapons_BoneHammer]) Give(carried);
        game.Restart(place);
        // Hidden boxes count as well, and OfType drops the empty slots.
        var finds = World.FindAll<BoxTrigger>(inactiveToo: true).SelectMany(static box => box.items).OfType<InventoryItemBase>().ToArray();
        // Guards against a pass that proves nothing because the place held next to nothing.
        Assert.True(finds.Length > 20, $"{finds.Length} are few");
        foreach (var find in finds)
        {
            var piece = ItemPieces.Of((ItemName)find.ID, find.currentStackSize);
            // Nothing is dropped or used up on the way, so every find needs room beside all
            // earlier ones. Only what beats his worn gear is put on as it comes.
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
        // The draws go round the list of people in turn. Keeping the names of those with empty
        // pockets makes a failure say who they were.
        string[] empty = [.. Enumerable.Range(0, 200).Select(draw => people[draw % people.Length]).Where(static who => LootTables.Of(who, 4).Draw().Count == 0)];
        Assert.Empty(empty);
    }

    [Fact]
    public void All_food_of_a_trip_makes_one_stack()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var food = LootTables.Of("Satchel").LootItems.Where(entry => entry.LootGroupID == 0).Select(entry => entry.DatabaseItem.ID).ToHashSet();
        string[] tables = ["Satchel", "FoodCrate", "Sacks", "Cook"];
        // Sixteen draws take each of the four tables four times, and whatever counts as food by
        // the satchel's list must be of one kind throughout.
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
        // Twenty of each at home make these foods plentiful, so the trips should rather bring
        // something else.
        foreach (var food in usual) chest.AddItem((int)food, 20);
        chest.ChangedBoxCollection();
        int more = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "LevelJungleMedium" : "LevelRocksEasy");
            // A trip counts once however many of its ten crates hold a usual food.
            if (Enumerable.Range(0, 10).SelectMany(static _ => LootTables.Of(Containers.FoodCrate).Draw()).Any(item => usual.Contains((ItemName)item.ID))) more++;
        }
        // At most 3 of the 12 trips may bring one: rare, but not forbidden.
        Assert.InRange(more, 0, Trips / 4);
    }

    [Fact]
    public void Of_what_a_task_asks_for_he_finds_no_more_once_he_has_plenty()
    {
        const int Trips = 10;
        using var game = new Playthrough("Home");
        Quests.TestQuests.StartAt("Main_04_CraftFishingNet", "Rope");
        // Given in two lots, 40 + 8 = 48, which is also the stock checked after every restart.
        foreach (int rope in (int[])[40, 8]) Give(Resources_Rope, rope);
        int piles = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "LevelJungleMedium" : "LevelRocksEasy");
            Assert.Equal(48u, InventoryManager.GetItemCount(Resources_Rope));
            // Counts boxes that hold rope, not pieces of it. The bound allows one such box a trip
            // on average.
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
        // One of each part starts a stack that later finds can join. The cudgels then fill the bag
        // until no more than half its slots are empty: with 20 slots, filling stops at 10.
        foreach (var part in parts) Give(part);
        while (2 * InventoryManager.GetCountEmptySlotsInventory() > InventoryManager.GetCountSlotsInventory()) Give(Weapons_Cudgel);
        int joined = 0;
        for (int trip = 0; trip < Trips; trip++)
        {
            game.Restart(trip % 2 == 0 ? "Second_Isle_Behind_the_bridge" : "Abandoned_mine");
            if (Enumerable.Range(0, 20).SelectMany(_ => LootTables.Of("SupplyCrate", 4).Draw()).Any(item => parts.Contains((ItemName)item.ID))) joined++;
        }
        // Joining finds must turn up in at least 3 of the 12 trips. The upper bound is merely the
        // number of trips.
        Assert.InRange(joined, Trips / 4, Trips);
    }

    [Fact]
    public void No_garment_of_a_trip_is_found_twice()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var clothes = Enumerable.Range(0, 40).SelectMany(_ => LootTables.Of("Bruiser").Draw()).Where(item => item.categoryName == "Clothes");
        // ToArray settles the draws, so that both checks below look at the same clothes.
        var found = clothes.Select(item => item.name).ToArray();
        Assert.True(found.Length >= 2, $"{found.Length} are few");
        // Distinct keeps the order of first appearance, so the two are equal only when no name
        // comes twice.
        Assert.Equal(found.Distinct(), found);
    }

    [Fact]
    public void Whoever_wears_a_good_helmet_finds_no_worse_one()
    {
        using var game = new Playthrough("Home");
        Give(Clothes_Motorcyclehelmet);
        // Giving only puts the helmet into the bag. Using it puts it on, which has to happen
        // before the place is loaded.
        InventoryManager.FindItemInventory(Clothes_Motorcyclehelmet)!.Use();
        game.Restart("LevelJungleMedium");
        var found = Enumerable.Range(0, 40).SelectMany(_ => LootTables.Of("Bruiser").Draw()).ToArray();
        Assert.DoesNotContain(found, item => (ItemName)item.ID is Clothes_MisshapenMask);
        // Other clothes must still turn up, or the missing mask would only show that no clothes
        // are given.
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
        // Assert.All passes on an empty list, so this check gives the two below their meaning.
        Assert.NotEmpty(found);
        var before = WeaponStats.Unmodified(own);
        Assert.All(found, weapon => Assert.False(weapon.IsRanged));
        // Compares damage × attack speed without modifiers, so a slow weapon can still win: 20 ×
        // 0.8 = 16 beats 12 × 1.2 = 14.4.
        Assert.All(found, weapon => Assert.True(weapon.Damage * weapon.AttackSpeed > before.Damage * before.AttackSpeed));
    }

    [Fact]
    public void Boots_that_a_task_asks_for_are_found_also_by_whoever_wears_better_ones()
    {
        using var game = new Playthrough("Home");
        Give(Clothes_BootsReinforcedWithMetalElements);
        InventoryManager.FindItemInventory(Clothes_BootsReinforcedWithMetalElements)!.Use();
        // Better boots are already on his feet, which would normally rule this pair out. The quest
        // has to outweigh that, and it must be running before the trip begins.
        MiniQuestsController.Instance!.AddQuest(QuestBook.Stories.First(story => story is SizeThirtyOne).Id);
        game.Restart("LevelJungleMedium");
        // One pair in a hundred chests is enough: the test asks that it can be found, not how
        // often.
        Assert.Contains(Enumerable.Range(0, 100).SelectMany(_ => LootTables.Of("SealedChest", 2).Draw()), item => item.ID == (uint)Clothes_BootsReinforced);
    }

    [Fact]
    public void What_two_lines_of_a_table_give_alike_makes_one_stack()
    {
        using var game = new Playthrough("GRA_Outposts");
        // Only stackable items are compared, since things that cannot be stacked may rightly
        // appear twice in a chest.
        uint[][] chests = [.. Enumerable.Range(0, 40).Select(static _ => LootTables.Of(Containers.ToolChest, 4).Draw().Where(static item => item.maxStackSize > 1).Select(static item => item.ID).ToArray())];
        Assert.Contains(chests, static kinds => kinds.Contains((uint)Resources_WeaponRepairKit));
        Assert.All(chests, static kinds => Assert.Equal(kinds.Distinct(), kinds));
    }

    [Theory, InlineData("Preacher"), InlineData("Spitter"), InlineData("Cook"), InlineData("Bruiser"), InlineData("NightGuest"), InlineData("Assistant")]
    public void Whoever_is_hard_to_fell_has_something_on_him_whatever_the_place_has_given(string table)
    {
        using var game = new Playthrough("Second_Isle_Behind_the_bridge");
        // Twenty draws in a row let the place's record grow, and even the last must not come out
        // empty.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.NotEmpty(LootTables.Of(table, tier: 4).Draw()));
    }

    [Theory]
    [InlineData("Concierge", 2), InlineData("Bruiser", 3), InlineData("Behemoth", 2), InlineData("Overtimer", 4), InlineData("FastOvertimer", 5)]
    [InlineData("Tollman", 1), InlineData("Volunteer", 1)]
    public void The_strongest_leave_what_is_better_than_his_own_and_then_something_dear(string table, int tier)
    {
        const int PlacesOfTheBody = 4;
        using var game = InYard();
        // Two fights beyond the four places of the body bring the table to the point where better
        // gear may run out and something worth 6 coins has to take over. Nothing drawn is put on,
        // so what he wears remains the measure throughout.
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
        // The first thirty draws are the storeman's. They still run and count for the place, but
        // the filter drops their loot, so only the wolf's thirty are examined.
        var found = Enumerable.Range(0, 60).SelectMany(draw => LootTables.Of(draw < 30 ? "Storeman" : "Wolf").Draw().Where(_ => draw >= 30)).Select(static item => (ItemName)item.ID).ToArray();
        Assert.Contains(Food_RawMeat, found);
        // Except leaves whatever is not among these three, so one foreign item is enough to fail.
        Assert.Empty(found.Except([Food_RawMeat, Resources_AnimalBones, Resources_RawHide]));
    }

    [Fact]
    public void Scenery_holds_what_the_other_boxes_of_the_place_are_worth()
    {
        using var game = new Playthrough("Second_Isle_Behind_the_bridge");
        // Taken at tier 4 so that they match the tables of the containers below. That comparison
        // needs LootTables.Of to give an equal table for an equal name and tier.
        LootGeneratorSettings[] tables = [.. new[] { "Sight", "Larder", "Belongings", "Lockers", "Papers", "Oddments" }.Select(table => LootTables.Of(table, 4))];
        var scenery = World.FindAll<ContainerObject>().Where(static container => container.IsScenery).ToArray();
        Assert.NotEmpty(scenery);
        Assert.All(scenery, container => Assert.Contains(container.Object.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings, tables));
    }

    [Fact]
    public void What_a_place_is_known_for_holds_something_worth_the_detour()
    {
        using var game = new Playthrough("LevelJungleMedium");
        // Single fails when the place has no bus as well as when it has two.
        var bus = World.FindAll<BoxTrigger>().Single(static box => box.Title == "BoxTitle/TourBus");
        Assert.Contains(bus.items.OfType<InventoryItemBase>(), static item => item is EquippableInventoryItem || item.Coins >= 4);
    }

    [Fact]
    public void A_place_has_what_a_task_asks_for()
    {
        using var game = new Playthrough("Home");
        // The quest is taken up at home, before the place is loaded, because its boxes are
        // searched as they stand on arrival and nothing is drawn afterwards.
        MiniQuestsController.Instance!.AddQuest(QuestBook.Stories.First(story => story.Id.EndsWith("ThenSalt")).Id);
        game.Restart("LevelJungleEasy");
        Assert.Contains(World.FindAll<BoxTrigger>(), static box => box.ExistItem((int)Resources_Salt));
    }
}
