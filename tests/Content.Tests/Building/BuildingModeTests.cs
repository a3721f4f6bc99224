/*
 * Plays building mode by keyboard, mouse and gamepad on the plot of the first house: choosing,
 * previewing, paying for, placing, moving and removing pieces, and the rules for where they may
 * stand. Input goes through the game where the control itself matters, while Builder and the
 * AtHome helpers set up or shorten the rest. Home holds the pieces, and Builder holds the mode,
 * the current cell, the selection and the preview. The waits belong to the script, because the
 * view and the preview need time to arrive before they are measured or clicked.
 */
using Cell = Tavrel.Game.Building.Cell;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Building.Cell.Positions;

namespace Tavrel.Content.Tests.Building;

public sealed class BuildingModeTests : AtHome
{
    [Fact]
    public void The_first_house_stands_has_one_room_and_lets_the_hero_in_by_its_door()
    {
        Assert.Equal(FirstHouse, Builder.buildedItemsGO.Count);
        Assert.NotNull(World.FindObject("Box_4,22_Left"));
        var (key, walls) = Assert.Single(Home.CalculateRooms());
        // Keys name j before i, so this is the cell with i 24 and j 4, which CellAt takes as (24,
        // 4).
        Assert.Equal("4,24_Left", key);
        Assert.Equal(16, walls.Count);

        var hall = Builder.WorldPosition(Builder.CellAt(22, 3)!);
        // The straight line into the hall must be barred. If it were open, the walks below would
        // prove nothing about the door.
        Assert.False(NavQuery.IsClear(hall + new Vector3(0, 0, -2), hall, out _));
        game.WalkTo(hall + new Vector3(0, 0, -1.7f));
        game.WalkTo(hall);
        game.WalkTo(Builder.WorldPosition(Builder.CellAt(21, 3)!));
    }

    [Fact]
    public void At_home_no_two_windows_share_a_key_or_a_place()
    {
        var actions = Controls.Actions;
        // A key is paired with the group of its action, so the same key may serve twice as long as
        // the groups differ.
        var keys = actions.Names.SelectMany(action => actions[action].ToArray().Select(key => (actions.GroupOf(action), key)));
        Assert.Distinct(keys);
        string[] openers = [GameKeys.Blueprints, GameKeys.Build, GameKeys.Repair, GameKeys.Season, GameKeys.Store];
        Assert.Distinct(openers.Select(action => World.FindObject(action + "Button")!.Area().AnchoredPosition));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_use_key_takes_new_furniture_in_hand_and_puts_it_up(bool isOnItsTab)
    {
        Playthrough.Give(Furniture_Stakes);
        game.Press(GameKeys.Build);
        game.Wait(0.5f);
        // Either press ends on the furniture tab with nothing in hand yet. The next Interact
        // therefore takes up the Stakes in both cases, and the one after that puts them up.
        if (isOnItsTab) game.Press(Key.Tab);
        else game.Press(GameKeys.Interact); // which turns to it first
        game.Wait(0.2f);
        game.Press(GameKeys.Interact);
        Assert.Equal((uint)Furniture_Stakes, Builder.currentBlueprint!.resultItem!.ID);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        // The Stakes leave the bag only when they are really put up, so a count of 0 is the proof.
        game.Until(() => Playthrough.Count(Furniture_Stakes) == 0, 2);
    }

    [Fact]
    public void The_view_opens_on_the_hero_and_goes_on_to_where_a_task_wants_something_built()
    {
        Quests.TestQuests.StartAt(HomeOfTheFirstDays.Stakes, "PlaceStakes");
        new Newcomer(game, isCareful: true).Settle();
        game.PutHero(new(6, 0, -14));
        game.Press(GameKeys.Build);
        game.Wait(0.2f);
        // Measured early, after 0.2 seconds, while the view is still with the hero. The second
        // check comes 0.6 seconds later, when it has gone on to the place of the task; a longer
        // first wait would miss the first stop.
        Assert.InRange(BuildingCameraController.Instance!.Focus.X, -3, 6); // as near to him as the plot allows
        game.Wait(0.6f);
        Assert.InRange(Vector3.Distance(new(-8, 0, 2), BuildingCameraController.Instance.Focus), 0, 3);
    }

    [Fact]
    public void A_gamepad_reaches_the_repairs()
    {
        game.Press(Key.GamepadDown);
        game.Press(Key.GamepadBack);
        Assert.False(Builder.isBuildingMode);
        // Repair and building exclude each other, so both flags are checked.
        Assert.True(Builder.isRepairMode);
    }

    [Fact]
    public void A_hero_who_builds_walls_around_himself_and_a_bed_on_top_gets_out_again()
    {
        var spot = Builder.WorldPosition(Builder.CellAt(17, 8)!);
        Put("Floor", 17, 8);
        game.PutHero(spot);
        // Put asks no permission, which is what allows walls and a bed on the very cell where the
        // hero stands.
        foreach (var side in Cell.Sides) Put("Wall", 17, 8, side);
        Put("Bed", 17, 8);
        game.Wait(1);
        var hero = PlayerMainCharacterController.Instance!;

        game.Press(GameKeys.Build);
        // The last construction in the list is the wall put up last. Walls and furniture are
        // handled on different tabs, hence the Tab before the Bed is selected.
        Builder.Drawn(Home.GetAllConstructions()[^1])!.Controller.SelectObject();
        game.Press(Key.X);
        game.Press(Key.Tab);
        Builder.Drawn(Named("Bed 178"))!.Controller.SelectObject();
        game.Press(Key.X);
        game.Press(Key.G);
        game.WalkTo(spot + new Vector3(0, 0, -3));
        // The goal lies 3 units away; being more than 2 past the spot already means that he has
        // left the walled cell.
        Assert.True(hero.Position.Z < spot.Z - 2);
    }

    [Fact]
    public void A_mouse_that_lies_still_moves_no_preview()
    {
        Playthrough.Give(Furniture_Stakes);
        // The pointer rests where nothing can be built. If the preview went to it, Refusal would
        // be set, so the null below shows that only a moving pointer counts.
        Controls.MovePointer(InterfaceSystem.Current.WindowSize * new Vector2(0.93f, 0.5f)); // over the river
        game.Wait(0.1f);
        Builder.AutoBuildFurniture(BuildingAssistant.GetFurnitureBlueprint()[0]);
        game.Wait(1);
        Assert.Null(Builder.Refusal);
        Assert.InRange(Camera.Main!.ToView(Builder.preparedBuildingItemGO!.Position).Y, 0.2f, 0.8f);
    }

    [Fact]
    public void What_is_taken_in_hand_is_at_the_pointer_and_the_view_stays_where_it_is()
    {
        Playthrough.Give(Furniture_Stakes);
        var hero = game.HeroObject.Position;
        game.Press(GameKeys.Build);
        game.Wait(0.6f);
        // ToView gives fractions of the picture, with 0.5, 0.5 as its middle. The hero may be off
        // by 0.2 at most.
        Assert.InRange(Vector2.Distance(Camera.Main!.ToView(hero), new(0.5f)), 0, 0.2f);
        game.Press(Key.Tab);
        // Taken after the view has risen and the tab has changed, since the comparison at the end
        // is exact and any later movement would break it.
        var before = Camera.Main!.Position;
        var place = Builder.WorldPosition(Builder.CellAt(24, 2)!);
        // The pointer is laid on the cell before the piece is taken up. The preview must then
        // appear there and not at a place of the builder's own choice.
        Controls.MovePointer(Camera.Main.ToScreen(place));
        game.Wait(0.2f);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.InRange(Vector3.Distance(place, Builder.preparedBuildingItemGO!.Position), 0, 0.2f);
        Assert.Equal(before, Camera.Main.Position);
    }

    /// <summary>
    /// Both cells are permitted, so Refusal stays null either way. Barring the way is only a
    /// warning, and the window's verdict is where the two cases differ.
    /// </summary>
    [Theory]
    [InlineData(17, 8, false)]
    [InlineData(22, 1, true)]
    public void Whoever_is_about_to_bar_a_way_into_the_house_is_told(int i, int j, bool bars)
    {
        Playthrough.Give(Furniture_Stakes);
        Builder.AutoBuildFurniture(BuildingAssistant.GetFurnitureBlueprint()[0]);
        // Sets the cell directly, so the outcome does not depend on the pointer or the view.
        Builder.InitCell(Builder.CellAt(i, j), false, false);
        game.Step();
        Assert.Null(Builder.Refusal);
        Assert.Equal(Translations.Format(bars ? "Building_Popup/WouldBarTheWay" : "Building_Popup/CanStandHere"), World.Find<ConfirmBuildingWndController>()!.verdict.Text);
    }

    [Fact]
    public void Off_the_plot_the_preview_follows_the_pointer_but_is_not_built()
    {
        Playthrough.Give(Furniture_Stakes);
        game.Press(GameKeys.Build);
        game.Press(Key.Tab);
        // The tile bears the name of the blueprint, which is found through the item it results in.
        game.Click("Pieces/" + InventoryManager.GetAllBuildingBlueprints().First(piece => piece.resultItem?.ID == (uint)Furniture_Stakes).name);
        game.Wait(0.5f); // until the view has risen
        Vector3 outside = new(-1.5f, 0, 0.4f), inside = Builder.WorldPosition(Builder.CellAt(24, 2)!);
        Point(outside);
        Assert.InRange(Vector3.Distance(outside, Builder.preparedBuildingItemGO!.Position), 0, 0.2f);
        // The preview is at the pointer, but this press must build nothing: the number of pieces
        // stays that of the first house.
        game.Press(GameKeys.Interact);
        Assert.Equal(FirstHouse, Builder.GetAllBuldingsCount());

        Point(inside);
        Assert.InRange(Vector3.Distance(inside, Builder.preparedBuildingItemGO!.Position), 0, 0.2f);

        void Point(Vector3 place)
        {
            Controls.MovePointer(Camera.Main!.ToScreen(place));
            game.Wait(0.1f);
        }
    }

    [Fact]
    public void Keys_alone_lay_floors_and_a_row_of_walls_paid_from_bag_start_box_and_built_boxes()
    {
        // 13 wood is laid out in three places: 3 in the bag, 4 in the start box and 6 in the hall
        // box. Of those 6 only 1 is left at the end, so a payment that stopped at the bag or the
        // start box would fail here.
        Playthrough.Give(Resources_Wood, 3);
        Playthrough.Give(Resources_Bamboo, 6);
        Fill(BoxTriggerCache.Instance.FindByUniqueName(HomeStock.StartBoxName)!, Resources_Wood, 4);
        Fill(BoxOf(Named(HallBox)), Resources_Wood, 6);
        game.Press(GameKeys.Build);
        // The first press of C brings the floor and the second, further down, the wall.
        game.Press(Key.C);
        Builder.InitCell(Builder.CellAt(18, 7), false, false);
        // Moves the preview from 18, 7 to 18, 8, which is why the first floor is laid there. After
        // each floor the preview goes on to another cell by itself: back to 18, 7 and then to 19,
        // 7.
        game.Press(Key.Up);
        game.Wait(0.3f); // until the view is there
        Assert.InRange(Vector3.Distance(BuildingCameraController.Instance!.Focus, Builder.preparedBuildingItemGO!.Position with { Y = 0 }), 0, 0.1f);
        for (int i = 0; i < 3; i++) game.Press(Key.E);
        Assert.Equal([(18, 8), (18, 7), (19, 7)], Home.GetBuiltFloors()[^3..].Select(floor => (floor.cellI, floor.cellJ)));

        game.Press(Key.C);
        Builder.InitCell(Builder.CellAt(18, 7)!.With(Left), false, false);
        // Four presses but three walls: the row runs up the left side of 18, 7 and 18, 8 and turns
        // along the top. The fourth press builds nothing, and the preview stays on the right side
        // of 18, 8 with 1 wood left.
        for (int i = 0; i < 4; i++) game.Press(Key.E);
        Assert.Equal(["Wall_7_18_Left", "Wall_8_18_Left", "Wall_8_18_Top"], Home.GetAllConstructions()[^3..].Select(wall => wall.Key));
        Assert.Equal(1u, HomeStock.Count((uint)Resources_Wood));
        Assert.Equal(1u, BoxOf(Named(HallBox)).items[0]!.currentStackSize);
        Assert.Equal("8,18_Right", Builder.currentCell!.Key);

        // The first Escape lets go of the wall in hand and the second leaves building mode.
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        var inside = Builder.WorldPosition(Builder.CellAt(18, 7)!);
        Assert.False(Builder.isBuildingMode);
        Assert.False(NavQuery.IsClear(inside, inside - new Vector3(2, 0, 0), out _));
        game.Restart();
        // Three floors and three walls have to survive the restart.
        Assert.Equal(FirstHouse + 6, Builder.buildedItemsGO.Count);
    }

    [Fact]
    public void Whoever_chooses_a_part_that_he_cannot_pay_for_reads_what_is_missing()
    {
        game.Press(GameKeys.Build);
        var wall = World.FindAll<InventoryToggleController>().Find(static tile => tile.blueprint.name == "Wall")!;
        wall.SelectItem(true);
        game.Wait(0.1f);
        string hint = Builder.buildingHint!.hintText.Text;
        Assert.StartsWith(Translations.Format("Building_Popup/ResourcesIsNotEnough"), hint);
        // A new game has none of the parts in the bag, so the hint must name them with the full
        // amounts of the blueprint.
        Assert.All(wall.blueprint.requiredItems, part => Assert.Contains($"{part.item.nameLocalize} × {part.amount}", hint));
    }

    [Fact]
    public void Going_back_lets_go_of_what_is_selected_before_it_leaves()
    {
        game.PutHero(Builder.WorldPosition(Builder.CellAt(22, 3)!));
        game.Press(GameKeys.Build);
        game.Wait(0.6f);
        // Selects a piece where the hero stands. The first Escape then only drops the selection,
        // and the second one ends the mode.
        game.Press(Key.F);
        Assert.NotNull(Builder.currentBuildingItemGameObject);
        game.Press(Key.Escape);
        Assert.Null(Builder.currentBuildingItemGameObject);
        Assert.True(Builder.isBuildingMode);
        game.Press(Key.Escape);
        Assert.False(Builder.isBuildingMode);
    }

    [Fact]
    public void The_preview_follows_the_pointer_says_why_not_and_a_click_builds_or_selects()
    {
        // Enough for one floor. The refused click must cost nothing, or the second click could not
        // pay.
        Playthrough.Give(Resources_Wood, 2);
        game.Press(GameKeys.Build);
        game.Wait(0.6f);
        game.Click("Pieces/Floor");
        game.Wait(0.3f);
        ClickAt(Builder.WorldPosition(Builder.CellAt(23, 2)!));
        Assert.Equal(Translations.Find("Building_Popup/CellWithSomeResourceOrHero"), Builder.Refusal);
        // The count is unchanged after the refused click. The number is written out here, so it
        // has to change along with first-house.tsv.
        Assert.Equal(62, Builder.GetAllBuldingsCount());
        var free = Builder.WorldPosition(Builder.CellAt(26, 4)!);
        ClickAt(free);
        // IsFloorInCell takes j first and i second, the other way round from CellAt(26, 4).
        Assert.True(Home.IsFloorInCell(4, 26));

        // Puts the floor piece away, so that the next click selects what is there and does not try
        // to build.
        game.Press(Key.MouseRight);
        ClickAt(free + new Vector3(0.5f, 0, 0));
        game.Click("Remove");
        Assert.False(Home.IsFloorInCell(4, 26));
    }

    [Fact]
    public void A_gamepad_selects_upgrades_moves_and_turns()
    {
        Playthrough.Give(Resources_WoodPlank, 3);
        Playthrough.Give(Resources_Nails);
        game.Press(Key.GamepadDown);
        game.Wait(0.6f);
        // Nine steps right and nine down drive the cursor into a corner wherever it began. From
        // that fixed point three up and three left lead to i 23, j 4, as the key below confirms.
        for (int step = 0; step < 9; step++) game.Press(Key.GamepadRight);
        for (int step = 0; step < 9; step++) game.Press(Key.GamepadDown);
        foreach (var way in (Key[])[Key.GamepadUp, Key.GamepadUp, Key.GamepadUp, Key.GamepadLeft, Key.GamepadLeft, Key.GamepadLeft]) game.Press(way);
        // Upgrades the floor under the cursor, paid for with the planks and the nails.
        game.Press(Key.GamepadRightTrigger);
        Assert.Equal("Floor (level 2)_4_23_Left", Builder.currentBuildingItemGameObject!.buildingItem.Key);

        game.Press(Key.GamepadY);
        // One step left of 23 is 22, where the hall box stands. A takes it up, Left carries it to
        // 21, X turns it by 90 degrees, the second A puts it down and B leaves the mode.
        game.Press(Key.GamepadLeft);
        foreach (var key in (Key[])[Key.GamepadA, Key.GamepadLeft, Key.GamepadX, Key.GamepadA, Key.GamepadB]) game.Press(key);
        Assert.Equal(21, Named(HallBox).cellI);
        Assert.Equal(90, Named(HallBox).rotateAngle);
        Assert.False(Builder.isBuildingMode);
    }

    /// <summary>
    /// Only the rule is asked and nothing is built, so the cases all judge the untouched first
    /// house. Two of them share the cell 22, 4, where the hall box stands: a second Box is refused
    /// there, but a Wicker rug may lie in it.
    /// </summary>
    [Theory]
    [InlineData("Wall", 24, 4, Top, true)]
    [InlineData("Wall", 23, 4, Right, false)] // stored from the neighbour
    [InlineData("Wall", 18, 4, Top, false)]
    [InlineData("Wall (level 2)", 22, 4, Left, false)] // on a floor of level 1
    [InlineData("Ladder", 24, 6, Left, true)]
    [InlineData("Ladder", 18, 8, Left, false)]
    [InlineData("Box", 22, 4, Left, false)]
    [InlineData("Wicker rug", 22, 4, Left, true)]
    [InlineData("Stakes", 21, 4, Left, false)]
    [InlineData("Mechanism_BathhouseKit", 1, 9, Left, false)]
    [InlineData("Mechanism_BathhouseKit", 22, 6, Left, false)]
    [InlineData("Mechanism_BathhouseKit", 22, 7, Left, true)]
    [InlineData("ATV", 18, 8, Left, false)]
    public void What_may_stand_where(string name, int i, int j, Cell.Positions side, bool may) =>
        Assert.Equal(may, Builder.IsBuildingPermitted(Blueprint(name), Builder.CellAt(i, j)!.With(side), true));

    [Fact]
    public void On_the_plan_of_the_house_no_flame_is_left_of_a_fire()
    {
        Playthrough.Give(Furniture_Bonfire);
        // The emitters are collected before the mode changes and looked at twice. The last check
        // also proves that the list is not empty, without which the first would pass for nothing.
        var flames = Builder.Drawn(game.Build(Furniture_Bonfire))!.buildingItemGO.GetAllInChildren<ParticleEmitter>();
        game.Press(GameKeys.Build);
        Assert.DoesNotContain(flames, flame => flame.Emits);
        game.Click("Done");
        Assert.Contains(flames, flame => flame.Emits);
    }

    [Fact]
    public void Furniture_goes_from_the_bag_to_the_floor_and_back_and_fixed_pieces_free_their_own_hook()
    {
        Playthrough.Give(Furniture_ChristmasWreath, 3);
        var first = game.Build(Furniture_ChristmasWreath);
        // The object the wreath hangs on is its parent; it is kept to tell later whether the same
        // hook is used again.
        var hook = Builder.Drawn(first)!.buildingItemGO.Parent;
        game.Build(Furniture_ChristmasWreath);
        game.Press(GameKeys.Build);
        game.Press(Key.Tab);
        Builder.Drawn(first)!.Controller.SelectObject();
        game.Press(Key.X);
        // Of three wreaths two were hung up and one was taken down again, so 3 - 2 + 1 = 2 are in
        // the bag.
        Assert.Equal(2, Playthrough.Count(Furniture_ChristmasWreath));

        // The wood is there to keep the box in its place: with something inside, X must not take
        // it up.
        Fill(BoxOf(Named(HallBox)), Resources_Wood, 2);
        Builder.Drawn(Named(HallBox))!.Controller.SelectObject();
        game.Press(Key.X);
        Assert.NotNull(Builder.Drawn(Named(HallBox)));
        game.Click("Done");

        game.Press(GameKeys.Bag);
        game.Click("Inventory/Slot 1");
        game.Press(GameKeys.UseItem);
        game.Press(Key.E);
        var again = Home.GetAllBuildingItems()[^1];
        // The second wreath still hangs on its hook, so the new one can only match this key and
        // parent if taking down the first freed exactly that hook.
        Assert.Equal(first.Key, again.Key);
        Assert.Equal(hook, Builder.Drawn(again)!.buildingItemGO.Parent);
    }

    [Fact]
    public void Every_piece_has_a_blueprint_a_model_of_its_own_a_ruin_and_a_hint()
    {
        foreach (var piece in BuildingTable.Pieces.Values.Where(piece => piece.Kind != CraftingBlueprint.ConstructionTypes.FurnitureCompleted))
        {
            var blueprint = Array.Find(InventoryManager.GetAllBuildingBlueprints(), blueprint => blueprint.resultItem?.ID == (uint)piece.Item);
            // Written as True and not as NotNull, so that a failure names the item.
            Assert.True(blueprint != null, $"{piece.Item} has no blueprint.");
            // A hint without a translation would still show its key, which contains
            // "Building_Popup".
            Assert.DoesNotContain("Building_Popup", blueprint.hintLocalize);
            if (HomeModels.Of(piece.Item) is { } model) Assert.NotEmpty(Wreckage.Of(model).Mesh.Corners);
            // The pieces are put on the same cell without asking permission. Here it only matters
            // that each can be drawn and that the game survives a step with them.
            Put(blueprint.name, 5, 5);
        }
        game.Step();
        // The opposite direction: an item whose name begins with one of these words before the
        // first underscore must be in the table. Furniture_Bonfire is checked, Resources_Wood is
        // passed over.
        Assert.All(Enum.GetValues<ItemName>().Where(item => $"{item}".Split('_')[0] is "Furniture" or "HomeFurniture" or "Building"),
            item => Assert.Contains(item, BuildingTable.Pieces.Keys));
    }
}
