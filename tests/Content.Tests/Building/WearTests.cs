/*
 * Lets the house wear, storms and raiders strike it and the hero mend it, and checks durability,
 * remarks, walkable ways and costs. Most damage is brought about directly through Builder or by
 * setting Durability, with chances forced to an extreme or a fixed seed so that luck doesn't
 * decide. Repairs are then made through the windows where their offers and prices matter, and by
 * direct calls where only the arithmetic does.
 */
using Cell = Tavrel.Game.Building.Cell;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Building.Cell.Positions;

namespace Tavrel.Content.Tests.Building;

public sealed class WearTests : AtHome
{
    /// <summary>
    /// 11.9 hours are just under half a day and cost nothing, 37 hours are 1.54 days and cost 2
    /// points, and 960 hours are 40 days but cost only 10.
    /// </summary>
    [Theory]
    [InlineData(11.9, 0)]
    [InlineData(37, 2)]
    [InlineData(960, 10)]
    public void Days_away_wear_the_house_down(double hours, int days)
    {
        float before = Named(HallBox).Durability;
        // A chance below zero keeps tornado damage out of the figure, leaving only the wear by
        // days.
        Builder.tornadoDamageChance = -1;
        game.Date.Pass(TimeSpan.FromHours(hours));
        Builder.MadeAttakForBuiltItems();
        // No time has passed since the first call, so the second must not charge the same days
        // again.
        Builder.MadeAttakForBuiltItems();
        Assert.Equal(before - days, Named(HallBox).Durability);
    }

    [Fact]
    public void The_hero_remarks_on_what_has_fallen_while_he_was_away()
    {
        Builder.MadeAttakForBuiltItems();
        game.Wait(1);
        var said = Status.Instance!.PassingTalk!.line;
        Assert.DoesNotContain("storm", said.News.Text);
        // With one point left, three days of wear are enough to bring the pieces down.
        foreach (var item in Home.GetAllBuildingItems()) item.Durability = 1;
        game.Date.Pass(TimeSpan.FromDays(3));
        Builder.MadeAttakForBuiltItems();
        // The remark may come some time after the damage, so the text is polled for up to 15
        // seconds instead of being read once.
        game.Until(() => said.News.Text.Contains("storm"), seconds: 15);
    }

    [Fact]
    public void He_says_nothing_of_what_is_mended_by_the_time_he_could_speak()
    {
        foreach (var item in Home.GetAllBuildingItems()) item.Durability = 1;
        game.Date.Pass(TimeSpan.FromDays(3));
        Builder.MadeAttakForBuiltItems();
        Builder.RepairBuildings();
        // One second longer than the test above allows for the remark, so that a late one would be
        // noticed.
        game.Wait(16);
        Assert.DoesNotContain("storm", Status.Instance!.PassingTalk!.line.News.Text);
    }

    [Fact]
    public void What_lies_in_a_ruined_box_still_serves_and_nothing_is_put_there()
    {
        var box = Named(HallBox);
        Fill(BoxOf(box), Resources_CopperBar, 2);
        Playthrough.Give(Resources_CopperBar);
        Assert.True(HomeStock.CanJoinAlike((uint)Resources_CopperBar, except: null));
        box.Durability = 0;
        Builder.ReDrawBuiltItems([box]);
        // 2 bars in the ruined box and 1 in the bag still make 3. Counting goes on, but the box no
        // longer qualifies as a place to add bars to.
        Assert.Equal(3u, HomeStock.Count((uint)Resources_CopperBar));
        Assert.False(HomeStock.CanJoinAlike((uint)Resources_CopperBar, except: null));
        Assert.NotEqual(HallBox, HomeStock.PutAway(InventoryManager.FindItemInventory(Resources_CopperBar)!).uniqueName);
    }

    [Fact]
    public void A_storm_strikes_what_stands_outermost_and_raiders_come_through_the_weakest_wall()
    {
        Builder.ResetBuildingData();
        // The first box stands in the middle with a neighbour on each of its four sides. Only it
        // may come through the storm with its full 600.
        BuildingItem[] cross = [Put("Box", 5, 5), Put("Box", 4, 5), Put("Box", 6, 5), Put("Box", 5, 4), Put("Box", 5, 6)];
        Builder.AttackBuiltItems(width: 28, chance: 100, damage: 10, days: 6);
        Assert.Equal([true, false, false, false, false], cross.Select(box => box.Durability == 600));

        // Closes the middle cell's fourth side from the neighbouring cell, with the weakest wall.
        // The room's keys put the second coordinate first, so this one at 6, 5 reads 5,6_Left.
        var weak = Put("Wall", 6, 5, Left);
        Put("Wall (level 4)", 5, 5, Top);
        Put("Wall (level 4)", 5, 5, Left);
        Put("Wall (level 4)", 5, 5, Bottom);
        Assert.Equal(["5,6_Left", "5,5_Top", "5,5_Left", "5,5_Bottom"], Assert.Single(Home.CalculateRooms()).Value.Select(wall => wall.Key));
        // At chance 0 the raid must not reach the box inside the room. At 100 it must, and the
        // weak wall is down to 0 afterwards.
        Builder.raDamageL1Chances = 0;
        Assert.DoesNotContain(cross[0], Builder.RunRaiderAttack());
        Builder.raDamageL1Chances = 100;
        Assert.Contains(cross[0], Builder.RunRaiderAttack());
        Assert.Equal(0, weak.Durability);
    }

    [Fact]
    public void Any_plan_of_walls_can_be_roofed_and_raided()
    {
        var random = new Random(3);
        for (int plan = 0; plan < 300; plan++)
        {
            Home.ClearCollection();
            for (int n = 0; n < 30; n++)
                if (new Cell(random.Next(2, 7), random.Next(2, 6), (Cell.Positions)random.Next(4)) is var side
                    && !Home.GetAllBuildingItems().Exists(wall => wall.StandsOn(side) || wall.StandsOn(side.Opposite)))
                    Home.AddItemToCollection(new("", Blueprint("Wall"), side, 0, 50));
            int rooms = Builder.DrawRoofs().Count;
            // Raiders must find a target exactly when the walls enclose at least one room; a plan
            // of loose walls has to yield an empty list.
            Assert.Equal(rooms > 0, Builder.TestRaiderAttack().Count > 0);
        }
    }

    [Fact]
    public void A_repair_by_any_percentage_ends_on_it()
    {
        List<BuildingItem> walls = [.. Home.GetAllConstructions().Where(wall => wall.blueprintName != "Wall").Take(3)];
        for (int target = 1; target < 100; target++)
        {
            // Starting from 0 keeps the previous target from carrying over, so each percentage
            // from 1 to 99 is reached on its own.
            walls.ForEach(wall => wall.Durability = 0);
            BuildingAssistant.IncreaseDurablity(walls, 1.5f * target);
            // The raise before this needn't land on the target; this step has to bring the walls'
            // shared percentage exactly to it.
            BuildingAssistant.AlignDurabilityValue(walls, target);
            Assert.Equal(target, BuildingAssistant.GetDurabilityPercent(walls));
        }
    }

    [Fact]
    public void The_repair_that_a_task_asks_for_is_offered_in_place_of_the_bench()
    {
        var bench = LocationSettings.Instance!.Interactables.OfType<BenchObject>().First(static bench => bench.Object.GetInChildren<BuildingController>() != null);
        var repair = WorkInHand.On(bench)!;
        game.Step();
        repair.IsErrand = true;
        Assert.StartsWith("Mend", repair.Prompt);
        game.Use(repair, () => game.Sees("ForResources"));
        game.Press(Key.Escape);
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(bench.Position + Vector3.UnitY / 2));
        game.Press(Key.MouseLeft); // on the bench, as the key
        game.Until(() => game.Sees("ForResources"), 5);
        game.Press(Key.Escape);
        // While the repair object exists, a click on the bench leads to the repairs. Once it is
        // gone, the bench must open its own window again.
        repair.Object.Destroy();
        game.Use(bench, static () => Controls.IsInWindow);
        Assert.False(game.Sees("ForResources"));
    }

    [Fact]
    public void A_broken_wall_lets_all_through_and_comes_back_with_its_level_for_the_last_gold()
    {
        var wall = Home.GetAllConstructions().First(wall => wall.Key == "Wall_4_21_Right");
        // The key names the cell as 4_21 while CellAt takes 21, 4. The two points lie at floor
        // height, 0.9 apart along x, so that the way between them crosses the wall.
        Vector3 before = Builder.WorldPosition(Builder.CellAt(21, 4)!) + new Vector3(0, Builder.floorHeight, 0),
            beyond = before + new Vector3(0.9f, 0, 0);
        Builder.BringDamageBuilding(wall, 500);
        game.Wait(1);
        Assert.True(NavQuery.IsClear(before, beyond, out _));

        // A single piece of gold must buy at least some durability, and that has to be enough for
        // the wall to block the way again.
        GameManager.Instance!.SaveGold(1);
        game.Press(GameKeys.Repair);
        game.Click("ForGold");
        game.Click("Mend");
        game.Wait(0.3f);
        Assert.True(wall.Durability > 0);
        Assert.Equal(0, GameManager.Instance.gold);
        Assert.False(NavQuery.IsClear(before, beyond, out _));

        // Wood lies only in the box, bamboo and rope in the bag, so the full repair to 100 needs
        // both places.
        Fill(BoxOf(Named(HallBox)), Resources_Wood, 20);
        Playthrough.Give(Resources_Bamboo, 20);
        Playthrough.Give(Resources_Rope, 5);
        game.Press(Key.Escape);
        game.Press(GameKeys.Repair);
        game.Press(GameKeys.TakeAll); // the main key fetches, since the bag alone wouldn't do
        Assert.True(game.Sees("Spent/Item " + (int)Resources_Wood), "the question doesn't show what it costs");
        game.Click("Mend");
        Assert.Equal(100, wall.Durability);
    }

    [Fact]
    public void What_is_cleared_away_while_the_repairs_open_is_not_bought_back()
    {
        var wall = Home.GetAllConstructions().First(wall => wall.Key == "Wall_4_21_Right");
        Builder.BringDamageBuilding(wall, 500);
        game.Wait(2);
        game.PutHero(Builder.Drawn(wall)!.buildingItemGO.Position - Vector3.UnitX);
        game.Nearest<BuildingDestroyedController>().ApplyInteraction();
        // The window opens while the clearing is still under way. The wall leaves the collection
        // only afterwards, and the list of repairs must not bring it back for gold.
        game.Press(GameKeys.Repair);
        game.Until(() => !Home.GetAllBuildingItems().Contains(wall), 2);
        game.Click("ForGold");
        game.Click("Mend");
        Assert.Null(Builder.Drawn(wall));
    }

    [Fact]
    public void A_worn_box_offers_its_repair_and_a_ruined_one_gives_back_a_part_of_what_it_held()
    {
        var box = Put("Box", 18, 3);
        var place = Builder.WorldPosition(box.CellItem);
        Fill(BoxOf(box), Resources_Rope, 10);
        // A new box has 600 points: the first blow leaves 200, worn but standing, and the second
        // exceeds what is left.
        Builder.BringDamageBuilding(box, 400);
        game.PutHero(place + new Vector3(0, 0, -1.1f));
        game.Click("RepairThis");
        var repairs = World.Find<RepairBuildingWndController>()!;
        Assert.Same(box, repairs.repairBuildingItems.Single());
        game.Press(Key.Escape);

        Builder.BringDamageBuilding(box, 400);
        game.Wait(1);
        game.Use(game.Nearest<BuildingDestroyedController>(), () => Builder.Drawn(box) == null);
        // What comes back of the 10 ropes is checked as a range: some must be lost and some saved.
        Assert.InRange(Playthrough.Count(Resources_Rope), 2, 8);
    }
}
