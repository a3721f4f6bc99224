/*
 * Checks the hints that tell the hero where a wanted item is to be found: the description of a
 * task, the card, the marks and the arrow. The tests share one Playthrough per instance, and xUnit
 * makes a new instance for each test, so stock and quests don't carry over. A test usually fills
 * or empties the boxes at home, puts a quest at a step with TestQuests.StartAt and reads the text.
 * Boxes are changed directly through their item arrays, so what has to be known away from home
 * must be saved before the journey.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

/// <summary>A task that asks for something says where that is found.</summary>
public sealed class WhereaboutsTests : IDisposable
{
    /// <summary>
    /// The level is stored before the game starts, so that it already holds when the first scene
    /// loads.
    /// </summary>
    private readonly Playthrough game = new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Bar_ASilverSpoon", "Item", "(safe)")]
    [InlineData("Bar_ARibbonOfRope", "Item", "(in the blueprints)")]
    [InlineData("Side_NotSoup", "Cornbread", "(bonfire)")]
    [InlineData("LocationQuest_UnwelcomeGuests", "Ore", "0/4")]
    [InlineData("Main_adv_HuntTheHunters_I", "HelpToTheCaptive", "(satchel, Wet Valley)")]
    [InlineData("Event_BiogelForTony", "Return", "0/1")] // only its quest has that
    public void What_he_lacks_has_its_place_behind_the_count(string quest, string node, string end)
    {
        // Anything left in a box would be named before the place, so the boxes are emptied first.
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        // Only the last line of the description is compared, since that is where the lacking item
        // stands.
        Assert.EndsWith(end, TrackQuestHUDController.GetDescription(TestQuests.StartAt(quest, node)).Split('\n')[^1]);
    }

    [Fact]
    public void Whoever_carries_the_parts_is_sent_nowhere()
    {
        foreach (var box in HomeStock.Boxes) box.AddItem((int)Resources_SweetPotatoFiber, 6);
        var quest = TestQuests.StartAt("Bar_ARibbonOfRope", "Item");
        Assert.EndsWith("(make it: plant fibre in your boxes)", TrackQuestHUDController.GetDescription(quest));
        // The boxes still hold their fibre, so this shows that what he carries is named before
        // what is stored.
        Playthrough.Give(Resources_SweetPotatoFiber, 6);
        Assert.EndsWith("(make it: you carry plant fibre)", TrackQuestHUDController.GetDescription(quest));
    }

    [Fact]
    public void No_place_is_named_to_which_no_bridge_leads_yet()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var quest = TestQuests.StartAt("Bar_FromTheSeam", "Item");
        Assert.DoesNotContain("Shift End", TrackQuestHUDController.GetDescription(quest));
        // The same quest is described again without a reload, so the bridge has to be looked up at
        // each call.
        PlayerPrefsExtend.SetInt("Bridge1Repaired", 1);
        Assert.EndsWith("(Shift End)", TrackQuestHUDController.GetDescription(quest));
    }

    [Fact]
    public void His_own_boxes_come_first()
    {
        // Boxes that share a title are left out, because their names get an addition that would
        // spoil the exact match below.
        var boxes = HomeStock.Boxes.GroupBy(static box => box.Title).Where(static alike => alike.Count() == 1)
            .Select(static alike => alike.First()).ToArray();
        boxes[0].AddItem((int)Resources_SilverSpoon, 2);
        var quest = TestQuests.StartAt("Bar_ASilverSpoon", "Item");
        Assert.EndsWith($"(2 in “{boxes[0].TitleInWords}”)", TrackQuestHUDController.GetDescription(quest));
        // With the spoons spread over two boxes the hint gives the sum, 2 + 2 = 4, and names
        // neither box.
        boxes[1].AddItem((int)Resources_SilverSpoon, 2);
        Assert.EndsWith("(4 in your boxes)", TrackQuestHUDController.GetDescription(quest));
    }

    [Fact]
    public void A_box_that_has_its_name_in_common_with_another_is_told_by_what_stands_beside_it()
    {
        var twins = HomeStock.Boxes.GroupBy(static box => box.TitleInWords).First(static alike => alike.Count() > 1);
        twins.First().AddItem((int)Resources_SilverSpoon, 2);
        var quest = TestQuests.StartAt("Bar_ASilverSpoon", "Item");
        Assert.Contains($"(2 in “{twins.Key} by the ", TrackQuestHUDController.GetDescription(quest));
        foreach (var box in twins)
        {
            // The name ends with the thing beside the box. That thing is looked up among what is
            // built, and of the boxes sharing the name this one must stand nearest to it;
            // otherwise the hint would send him to the wrong box.
            string name = HomeStock.NameOf(box);
            var thing = BuildingAssistant.Instance!.buildedItemsGO.Find(built =>
                name.EndsWith(" " + built.buildingItem.BuildingInventoryItem.resultItem?.nameLocalize, StringComparison.OrdinalIgnoreCase))!;
            var nearest = twins.MinBy(other => Vector3.Distance(other.Position, thing.buildingItemGO.Position));
            Assert.True(nearest == box, $"{name} is not the nearest to it");
        }
    }

    [Fact]
    public void On_the_map_the_chest_that_he_found_at_home_counts_too()
    {
        var chest = BoxTriggerCache.Instance.FindByUniqueName(HomeStock.StartBoxName)!;
        chest.AddItem((int)Resources_SilverSpoon, 2);
        // On the map the scene of Home is gone and only saved contents can be read, so the chest
        // is saved before he leaves.
        chest.saveableObject!.Save();
        uint onTheMap = 0;
        // The count is taken in the callback, while he is on the map. It starts at 0, so the test
        // also fails if the callback is never run.
        game.Travel("Prop Wood", "LevelJungleEasy", () => onTheMap = HomeStock.Stored((uint)Resources_SilverSpoon));
        Assert.Equal(2u, onTheMap);
    }

    [Fact]
    public void What_his_bench_has_made_since_he_left_is_told_beside_what_he_has()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var bench = World.FindAll<CraftingLayout>().Find(static bench => bench.craftingCategory.Making((uint)Resources_WoodPlank) != null)!;
        var quest = TestQuests.StartAt("Main_05_CraftSewingTable", "Planks");
        Playthrough.Give(Resources_Wood, 20);
        game.Use(bench.Object.GetInChildren<InteractionObject>()!, () => bench.isInWindow);
        game.Wait(0.5f);
        // One press sets the bench to work and Escape leaves the window; the bench must go on
        // crafting without him.
        game.Press(GameKeys.Interact);
        game.Press(Key.Escape);
        Assert.True(bench.isCrafting);
        // This one plank is the 1 in 1/8. Those that the bench finishes while the 3600 pass are
        // told apart from it and not added.
        Playthrough.Give(Resources_WoodPlank);
        game.Travel("Prop Wood", "LevelJungleEasy", () => game.Date.Pass(3600));
        Assert.Matches(@"1/8  \(\d+ more done at the carpentry table\)", TrackQuestHUDController.GetDescription(quest));
    }

    [Fact]
    public void Mark_and_use_key_go_to_the_bench_on_which_the_planks_lie_done()
    {
        static bool Saws(CraftingLayout bench) => bench.craftingCategory.Making((uint)Resources_WoodPlank) != null;
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var empty = World.FindAll<CraftingLayout>().Find(Saws)!;
        var second = new SceneObject("Second table") { Position = empty.Position + 4 * Vector3.UnitX };
        // The table is kept inactive until it has its parts, its name and its saved state, so that
        // its scripts start with all of them in place.
        second.SetActive(false);
        Benches.Of(Furniture_CarpentryTable).Fit(second);
        second.Get<ICraftingStation>()!.uniqueName = second.Name;
        second.Need<ObjectSaverLoader>().LoadBuiltObject(second.Name);
        second.SetActive(true);
        var full = second.Need<CraftingLayout>();
        // He stands 1.5 from the empty table and 5.5 from the second one. Nearness alone would
        // keep the mark on the empty table, so the later change must come from the planks.
        game.PutHero(empty.Position - 1.5f * Vector3.UnitX);
        TestQuests.StartAt("Main_05_CraftSewingTable", "Planks");
        new Newcomer(game, isCareful: true).Settle();
        game.Until(() => empty.Object.GetInChildren<InteractionObject>()!.IsErrand, 5);
        full.craftingRewardItemsCollection!.Receive([ItemPieces.Of(Resources_WoodPlank, 8)]);
        game.Until(() => full.Object.GetInChildren<InteractionObject>()!.IsErrand, 5);
        Assert.False(empty.Object.GetInChildren<InteractionObject>()!.IsErrand);
        Assert.True(QuestMarks.AreOver(full.Position));
    }

    [Fact]
    public void The_use_key_prefers_the_box_in_which_something_for_the_task_lies_until_it_is_taken_out()
    {
        var sink = BoxTriggerCache.Instance.FindByUniqueName("Kitchen Sink Loft 1617793560198")!;
        Array.Clear(sink.items);
        sink.AddItem((int)Food_CannedMeat, 1);
        TestQuests.StartAt("Main_YourDefenseSecond", "ComeToRick");
        new Newcomer(game, isCareful: true).Settle();
        var use = sink.Object.GetInChildren<InteractionObject>()!;
        game.Until(() => use.IsErrand, 5);
        Array.Clear(sink.items);
        // Clearing the array tells nobody, so the message is sent by hand to have the errand
        // judged again.
        QuestBus.Send(null, "SaveInventory");
        game.Until(() => !use.IsErrand, 5);
    }

    [Fact]
    public void What_he_fetches_at_home_counts_when_he_has_put_it_away()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var quest = TestQuests.StartAt("Main_02_CraftWaterCollector", "Cloth");
        // Nothing is given to the hero himself, so the 2 of 3 can only come from the box.
        HomeStock.Boxes.First().AddItem((int)Resources_Cloth, 2);
        Assert.Contains("2/3", TrackQuestHUDController.GetDescription(quest));
    }

    [Fact]
    public void The_book_knows_on_the_road_what_waits_at_home()
    {
        var box = BoxTriggerCache.Instance.FindByUniqueName(HomeStock.StartBoxName)!;
        box.AddItem((int)Resources_SilverSpoon, 2);
        box.saveableObject!.Save();
        // At home the spoons are within reach and this count is 0. On the road it becomes 2, while
        // Count, which leaves out what is out of reach, gives 0.
        Assert.Equal(0u, HomeStock.OutOfReach((uint)Resources_SilverSpoon));
        game.Travel("Prop Wood", "LevelJungleEasy");
        Assert.Equal(2u, HomeStock.OutOfReach((uint)Resources_SilverSpoon));
        Assert.Equal(0u, HomeStock.Count((uint)Resources_SilverSpoon));
    }

    [Fact]
    public void What_is_to_be_done_three_times_stands_on_the_card_once()
    {
        var quest = TestQuests.StartAt(LunchBreak.QuestId, "Plate10");
        // Three plates are now active at once. They ask for the same thing, so the card shows one
        // line and lists no others.
        foreach (string plate in (string[])["Plate11", "Plate12"]) quest.GetNode(plate)!.SetState(QuestNodeState.Active, informListeners: false);
        Assert.StartsWith("Serve", TrackQuestHUDController.GetDescription(quest));
        Assert.Equal("", TrackQuestPanel.OthersOf(quest));
    }

    [Fact]
    public void Of_errands_in_several_places_the_card_shows_the_one_that_can_be_done_here()
    {
        var quest = QuestJournal.Instance!.StartQuest(QuestBook.Find("Optional_ATVRepair")!.Definition)!;
        game.Wait(0.5f);
        Assert.Equal("Crooked Ridge, The Steps, Wet Valley", TrackQuestPanel.PlaceOf(quest));
        // Three errands are open, one for each place named above: one is shown and two are left
        // over.
        Assert.Contains("2 more", TrackQuestPanel.OthersOf(quest));
        game.Travel("The Steps", "LevelRocksEasy");
        Assert.StartsWith("Fetch the wheels", TrackQuestHUDController.GetDescription(quest));
        Assert.Equal("The Steps", TrackQuestPanel.PlaceOf(quest));
    }

    [Fact]
    public void The_arrow_leads_to_what_he_has_left_at_home_and_then_to_who_asks_for_it()
    {
        var box = BoxTriggerCache.Instance.FindByUniqueName(HomeStock.StartBoxName)!;
        // Emptied before the two items go in, so that this box is the only one with something for
        // the task.
        foreach (var other in HomeStock.Boxes) Array.Clear(other.items);
        box.AddItem((int)Food_WaterBottle, 1);
        box.AddItem((int)Heal_Sanitizer, 1);
        box.saveableObject!.Save();
        var task = (Objective.Use)TestQuests.StartAt("Main_adv_HuntTheHunters_I", "HelpToTheCaptive").GetNode("HelpToTheCaptive")!.Objective!;
        Assert.Equal(box.Position, task.BoxToOpen);
        game.Travel("Prop Wood", "LevelJungleEasy");
        Assert.True(task.IsLeftAtHome);
        Assert.Equal(SceneName.Home, task.NextPlace);
        // Each item is given in the full amount asked for. Nothing is lacking then, and the stock
        // at home no longer sends him back.
        foreach (var set in task.Items) Playthrough.Give(set.item, set.amount);
        Assert.False(task.IsLeftAtHome);
        Assert.False(task.HasToWait);
    }
}
