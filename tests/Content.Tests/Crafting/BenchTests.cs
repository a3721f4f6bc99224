/*
 * Tests the benches closely: how parts get from bag and boxes into the grid, how much each key
 * lays in, how work goes on while the player is away, and what the bench shows from outside. Most
 * tests give materials, put up a bench with Stand, open it with Open, and then compare the slot
 * collections in Slots with what HomeStock still counts. The amounts given are chosen so that a
 * wrong rule would lead to another number. Give, Stand, Open and StayAway come from InTheWorkshop.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

public sealed class BenchTests : InTheWorkshop
{
    /// <summary>
    /// Pieces, not stacks, that lie in the result slots of the open bench; 0 when they are empty.
    /// </summary>
    private static uint Made => Slots.storeRewardUIItemsInCollection.Held.Aggregate(0u, (sum, item) => sum + item.currentStackSize);

    [Fact]
    public void A_fire_cooks_from_bag_and_box_and_is_seen_and_heard_until_it_is_done()
    {
        Give((Food_RawMeat, 2));
        StartBox.AddItem((int)Resources_Wood, 3);
        var place = Stand(Furniture_Bonfire);
        var kindling = place.FindDescendant("Kindling")!;
        QuestBus.Send(this, "PlaceBuildingItem:Furniture_Bonfire");
        Assert.True(kindling.IsActive);
        var fire = Open(place);
        var effect = fire.Need<CraftingEffectFire>();
        Assert.False(effect._light!.Enabled);
        game.Lay(Food_RawMeat, Resources_Wood);
        game.Until(() => !kindling.IsActive, 1);
        // The three logs came from the box, while the meat was in the bag: laying in draws on
        // both.
        Assert.Equal(0u, HomeStock.Count((uint)Resources_Wood));
        Assert.True(effect._light.Enabled);
        Assert.True(fire.Need<AudioCraftingEffect>().IsPlaying);

        game.Press(Key.Escape);
        game.Until(() => effect.MarkArrows!.IsActive, 33);
        // The light gets a second to go out after the arrows have appeared.
        game.Wait(1);
        Assert.False(effect._light.Enabled);
        Assert.True(kindling.IsActive, "the first fire is out on the first evening");
        Open(fire);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(2, Count(Food_CookedMeat));
        // Three logs for two pieces of meat, one burnt for each, so one is left in the grid.
        Assert.Equal(1u, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        Assert.False(effect.MarkArrows!.IsActive);
    }

    [Fact]
    public void What_the_hands_have_used_up_meanwhile_can_not_be_laid_in_as_well()
    {
        Give((Resources_Sandstone, 3), (Resources_Rope, 1));
        StartBox.AddItem((int)Resources_Wood, 3);
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneHammer);
        game.Click("Details/Craft");
        Open(Stand(Furniture_Bonfire));
        // Work in hand does not take its parts at the start: the box still shows all three logs
        // while the hammer is being made. They are gone once it is done, and the open bench must
        // no longer offer them.
        Assert.Equal(3u, Slots.craftFromBox.GetItemCount((uint)Resources_Wood));
        game.Until(() => !Book.progressContainer.isCrafting, 8);
        // The finished hammer may go to the bag or straight into the hand, so both places are
        // counted; the sum must be 1.
        Assert.Equal(1, Count(Weapons_BoneHammer) + (InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID == (uint)Weapons_BoneHammer ? 1 : 0));
        Assert.Equal(0u, Slots.craftFromBox.GetItemCount((uint)Resources_Wood));
    }

    [Fact]
    public void A_bench_speaks_of_its_own_recipes_after_another_kind_was_open()
    {
        Give((Food_WaterBottle, 1), (Food_RawMeat, 1));
        var collector = Open(Stand(Furniture_WaterCollector));
        game.Do("drag Inventory/Slot 1 to Grid/Slot 1");
        game.Press(Key.Escape);
        Open(Stand(Furniture_Bonfire));
        game.Lay(Food_RawMeat);
        Assert.Contains("needs fuel", Status());
        game.Press(Key.Escape);
        Open(collector);
        // The collector was left with a bottle in its grid that fits no recipe. Its status must
        // speak of that again and not repeat what the bonfire said about fuel.
        Assert.Contains("make nothing", Status());

        // Finds the panel anew at each call, so the text is that of the bench open at the moment.
        static string Status() => World.Find<BenchPanel>()!.Object.FindDescendant("Status")!.Need<Label>().Text;
    }

    [Fact]
    public void One_key_lays_in_the_parts_for_one_piece_and_another_all_that_there_are()
    {
        Give((Resources_Wood, 6));
        StartBox.AddItem((int)Resources_Wood, 5);
        Open(Stand(Furniture_CarpentryTable));
        game.Click("Recipes/Resources_WoodPlank");
        game.Press(GameKeys.TakeAll);
        // A plank takes two logs, so each press adds the parts for one more: 2, then 4.
        Assert.Equal(2u, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        game.Press(GameKeys.TakeAll);
        Assert.Equal(4u, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        game.Press(GameKeys.PutAway);
        // Of the 11 logs, 10 make whole planks. The odd one stays outside the grid.
        Assert.Equal(10u, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        Assert.Equal(1u, HomeStock.Count((uint)Resources_Wood));
    }

    [Fact]
    public void All_leaves_what_a_task_will_take_until_the_key_is_pressed_again()
    {
        const uint ForTheFence = 4, Logs = 12;
        // Pretends that a task still needs four logs, which the key has to spare.
        InventoryManager.instance!.box!.Provisions = static () => new Dictionary<ItemName, int> { [Resources_Wood] = (int)ForTheFence };
        Give((Resources_Wood, (int)Logs));
        Open(Stand(Furniture_CarpentryTable));
        game.Click("Recipes/Resources_WoodPlank");
        game.Press(GameKeys.PutAway);
        // The first press lays in 12 less 4, that is 8 logs, and leaves the four. The second press
        // counts as consent and takes them too.
        Assert.Equal(ForTheFence, HomeStock.Count((uint)Resources_Wood));
        game.Press(GameKeys.PutAway);
        Assert.Equal(0u, HomeStock.Count((uint)Resources_Wood));
    }

    [Fact]
    public void A_bench_opens_at_what_the_blueprint_in_the_book_lacks_and_takes_the_parts_for_all_of_it()
    {
        // A blueprint with three to five planks. One plank is given, so at least two are missing
        // and the answer differs from that for a single piece.
        var plan = Book.craftingCategories.SelectMany(Book.Page).First(static plan => Planks(plan) is > 2 and < 6);
        Book.SetCraftingBlueprint(plan);
        Give((Resources_WoodPlank, 1), (Resources_Wood, 16));
        Open(Stand(Furniture_CarpentryTable));
        game.Press(GameKeys.TakeAll);
        // No recipe is clicked: the bench opens at the plank by itself. For a blueprint of 4
        // planks, 3 are missing, which makes 6 logs. The most that can be needed is 8, well below
        // the 16 given, so the supply doesn't set the result.
        Assert.Equal(2 * (Planks(plan) - 1), Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));

        static uint Planks(CraftingBlueprint plan) =>
            plan.requiredItems.Where(static part => part.item.ID == (uint)Resources_WoodPlank).Select(static part => part.amount).FirstOrDefault();
    }

    [Fact]
    public void What_a_task_asks_for_comes_before_the_blueprint_in_the_book()
    {
        const int Asked = 8; // in "Needle and Thread"
        // The blueprint must ask for fewer planks than the task. It would then lead to 14 logs at
        // most, so the 16 expected below can only come from the task.
        Book.SetCraftingBlueprint(Book.craftingCategories.SelectMany(Book.Page).First(static plan =>
            plan.requiredItems.Any(static part => part.item.ID == (uint)Resources_WoodPlank && part.amount < Asked)));
        new LaunchQuestQuestAction("Main_05_CraftSewingTable").Execute();
        new Newcomer(game, isCareful: true).Settle();
        // Four logs more than the task needs, to tell "what is asked for" from "all there is".
        Give((Resources_Wood, 2 * Asked + 4));
        Open(Stand(Furniture_CarpentryTable));
        game.Press(GameKeys.TakeAll);
        Assert.Equal(2u * Asked, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
    }

    [Fact]
    public void What_comes_by_the_handful_is_made_as_often_as_the_blueprint_takes()
    {
        const uint AtOnce = 4;
        // More than one handful is needed, so at least two runs must be laid in.
        var plan = Book.craftingCategories.SelectMany(Book.Page).First(static plan => Nails(plan) > AtOnce);
        Book.SetCraftingBlueprint(plan);
        Give((Resources_ScrapMetal, 20));
        Open(Stand(Furniture_StoneWorkbench));
        Assert.Contains($"needs {Nails(plan)} more", World.Find<BenchPanel>()!.Object.FindDescendant("Status")!.Need<Label>().Text);
        game.Press(GameKeys.TakeAll);
        // Rounds up to whole runs, one piece of scrap for each. A blueprint with 10 nails takes
        // (10 + 3) / 4 = 3 runs, which make 12.
        Assert.Equal((Nails(plan) + AtOnce - 1) / AtOnce, Slots.mainItemsCollection.GetItemCount((uint)Resources_ScrapMetal));

        static uint Nails(CraftingBlueprint plan) =>
            plan.requiredItems.Where(static part => part.item.ID == (uint)Resources_Nails).Select(static part => part.amount).FirstOrDefault();
    }

    [Theory]
    [InlineData(10, 25, 2u, true), InlineData(2, 25, 1u, false), InlineData(20, 1000, 10u, false)]
    public void Time_away_is_caught_up_as_far_as_the_wood_lasts(int wood, float away, uint planks, bool goesOn)
    {
        Give((Resources_Wood, wood));
        Open(Stand(Furniture_CarpentryTable));
        game.Lay(Resources_Wood);
        StayAway(away);
        var table = Stand(Furniture_CarpentryTable);
        // Asked of the table before it is opened, since its look from outside must be right as
        // well. The opened bench then has to agree.
        Assert.Equal(goesOn, table.Need<CraftingEffect>().IsCrafting());
        var bench = Open(table).Need<CraftingLayout>();
        Assert.Equal(planks, Made);
        Assert.Equal(goesOn, bench.isCrafting);
        if (goesOn) Assert.InRange(bench.counter, 1, 6);
    }

    [Fact]
    public void Only_what_arrives_leaves_the_boxes()
    {
        uint most = ItemManager.database[Resources_Wood].maxStackSize;
        // Leaves room for exactly three more logs in the stack.
        Give((Resources_Wood, (int)most - 3));
        StartBox.AddItem((int)Resources_Wood, 10);
        Open(Stand(Furniture_CarpentryTable));
        game.Lay(Resources_Wood);
        game.Do("drag Boxes/Slot 1 to Grid/Slot 1");
        // The result slots accept nothing from outside, so this drag must change nothing. Of the
        // ten logs, three have filled up the grid and seven are still in the box.
        game.Do("drag Boxes/Slot 1 to Rewards/Slot 1");
        Assert.Equal(most, Slots.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        Assert.Equal(7u, HomeStock.Count((uint)Resources_Wood));
    }

    [Fact]
    public void A_recipe_shows_what_goes_where_and_coal_is_quicker()
    {
        Give((Resources_IronOre, 2), (Resources_Coal, 1));
        var furnace = Open(Stand(Furniture_MeltingPlant)).Need<CraftingLayout>();
        game.Click("Recipes/Resources_IronBar");
        // The chosen recipe shows the missing part as a hint in its slot. Once the ore lies there,
        // the hint is gone.
        Assert.Equal((uint)Resources_IronOre, Slots.mainItemsCollection[0].wanted?.item.ID);
        game.Lay(Resources_IronOre, Resources_Coal);
        Assert.Equal(24f, furnace.timeDuration);
        Assert.Null(Slots.mainItemsCollection[0].wanted);
    }

    [Fact]
    public void A_key_adds_what_is_missing_beside_the_parts_that_lie_there_already()
    {
        Give((Resources_ScrapMetal, 3), (Resources_Wood, 1));
        StartBox.AddItem((int)Resources_Wood, 6);
        var place = Stand(Furniture_MeltingPlant);
        var furnace = Open(place).Need<CraftingLayout>();
        game.Lay(Resources_ScrapMetal, Resources_Wood);
        // One log is too little fuel for the furnace to start.
        Assert.False(furnace.isCrafting);
        game.Press(Key.Escape);
        Open(place);
        // The bench was closed and opened in between, so the key must reckon with the parts
        // already in the grid and add the wood from the box to them.
        game.Press(GameKeys.TakeAll);
        Assert.True(furnace.isCrafting);
    }

    [Fact]
    public void What_lies_in_the_way_of_a_chosen_recipe_goes_into_the_bag()
    {
        StartBox.AddItem((int)Resources_Sandstone, 8);
        StartBox.AddItem((int)Resources_Coal, 3);
        Give((Resources_CopperOre, 1));
        var furnace = Open(Stand(Furniture_MeltingPlant)).Need<CraftingLayout>();
        game.Lay(Resources_CopperOre);
        game.Click("Recipes/Resources_Glass");
        game.Press(GameKeys.TakeAll);
        Assert.True(furnace.isCrafting);
        Assert.Equal((uint)Resources_Glass, furnace.currentBlueprint!.resultItem!.ID);
        // The ore lay in a slot that the glass needs. It is moved to the bag, neither lost nor
        // melted.
        Assert.Equal(1, Count(Resources_CopperOre));
    }

    [Fact]
    public void A_generator_keeps_its_last_fuel_and_its_date_follows_what_is_in_it()
    {
        Give((Resources_Biofuels, 5));
        Open(Stand(Furniture_ElectricGenerator));
        game.Lay(Resources_Biofuels);
        // Five pieces of fuel at four hours each.
        Assert.Equal(20, Hours());
        game.Do("drag Grid/Slot 1 to Inventory/Slot 2");
        // Two drags, yet only four pieces come out in all: the last one can't be taken back, and
        // the date falls to its four hours.
        game.Do("drag Grid/Slot 1 to Inventory/Slot 3");
        Assert.Equal(4, Count(Resources_Biofuels));
        Assert.Equal(4, Hours());

        // Seconds between the stored date and now, turned into hours. Rounding swallows the few
        // seconds that the test itself takes.
        static int Hours() => (int)Math.Round((PlayerPrefsExtend.GetDate(CraftingLayout.GeneratorKey) - GameManager.CurrentDate) / 3600.0);
    }

    [Fact]
    public void Gold_and_five_adverts_a_day_finish_a_craft()
    {
        State.SaveGold(1);
        PlatformServices.Adverts = new WatchedAtOnce();
        // Enough for ten planks, so that it isn't the wood that stops the work at six.
        Give((Resources_Wood, 20));
        var bench = Open(Stand(Furniture_CarpentryTable)).Need<CraftingLayout>();
        game.Lay(Resources_Wood);
        game.Until(() => bench.isCrafting, 1);
        Assert.False(game.Sees("SpeedUp"), "for seconds, no gold is asked");
        bench.SpeedUpButton();
        // Seven adverts are tried, of which five count. With the plank that the gold finished,
        // that makes six. The waits add up to 0.7 seconds, too short for a plank to be finished by
        // itself.
        for (int i = 0; i < 7; i++)
        {
            bench.ReclamaButton();
            game.Wait(.1f);
        }
        Assert.Equal(6u, Made);
        Assert.Equal(0f, State.gold);
        Assert.False(bench.offersVideo);
        // A little more than a day, after which adverts are offered again.
        game.Date.Pass(86402);
        Assert.True(bench.offersVideo);
    }

    [Fact]
    public void A_garden_shows_its_ripe_and_its_growing_plants_before_it_is_opened()
    {
        Give((Resources_CornSeeds, 3));
        Open(Stand(Furniture_Garden));
        game.Lay(Resources_CornSeeds);
        StayAway(125);
        // The bed is looked at without being opened, as its plants must show what happened while
        // he was away.
        var bed = Stand(Furniture_Garden).Need<CraftingEffectGarden>();
        game.Wait(2.5f);
        // Two ripe plants stand first and four sprouts after them; the model tells them apart.
        Assert.Equal([false, false, true, true, true, true],
            bed.itemPositions.Where(plant => plant.Object.IsActive).Select(plant => plant.Model == KitchenModels.Sprout));
    }

    [Fact]
    public void A_greenhouse_shows_a_small_plant_for_each_seed_and_a_large_one_for_each_harvested()
    {
        Give((Resources_CornSeeds, 3));
        var house = new SceneObject("Greenhouse");
        Benches.FitGreenhouse(house);
        var bed = house.Need<CraftingLayoutGarden>();
        bed.OnTriggerUsed(null);
        game.Lay(Resources_CornSeeds);
        bed.SpeedUpButton();
        // One of the three seeds has been finished: its harvest stands as two large plants, the
        // two seeds left as two small ones.
        Assert.Equal([true, true, false, false], bed.yuccas.Where(plant => plant.IsActive).Select(plant => plant.LocalScale == bed.bigYuccaScale));
    }

    [Fact]
    public void A_broken_bench_blinks_and_a_repaired_one_is_lit_and_heard()
    {
        // Captured by the lambda given to the lights, so changing this variable later changes what
        // they see.
        bool isBroken = true;
        var bench = new SceneObject("Mill");
        var lamp = bench.Add<PointLight>();
        var lights = bench.Add<CraftingTableLight>(lights => { lights.lightArray = [lamp]; lights.isBroken = () => isBroken; });
        var works = bench.Add<CraftingBenchController>(works =>
        {
            works.audioSource = bench.Add<SoundSource>();
            works.craftingAudioClip = Audio.Clip("millstones");
            works.mechanismName = works.objectRepairedKey = "Mill 1";
            works.isAutoCrafting = true;
        });
        // The message that something else was repaired must leave this bench silent.
        works.Repaired("Another 1");
        game.Wait(1.5f);
        Assert.Equal(lights.blinkingColor, lamp.Light);
        Assert.False(works.audioSource.IsPlaying);
        // Lights and sound learn of the repair by different ways: the lights ask isBroken, while
        // the sound starts at the message with the bench's own key. Both are needed here.
        isBroken = false;
        works.Repaired("Mill 1");
        game.Wait(1.5f);
        Assert.Equal(lights.repareColor, lamp.Light);
        Assert.True(works.audioSource.IsPlaying);
    }

    /// <summary>
    /// An advert service that is ready at once and reports each advert as watched to its end, so no
    /// test has to wait for one.
    /// </summary>
    private sealed class WatchedAtOnce : IAdverts
    {
        public bool IsReady(Advert kind) => true;
        public Task<bool> Show(Advert kind) => Task.FromResult(true);
    }
}
