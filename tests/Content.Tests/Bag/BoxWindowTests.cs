/*
 * Plays through the window that shows a box beside the bag: taking all, the use key, clicks and
 * drags, money, layout and closing. OpenBox makes a box of the hero's own and Find makes loot, and
 * much of what is checked turns on that difference, since the use key empties a find but takes
 * only certain things from his own box. Deeds go through the playthrough as a player would do
 * them, and the result is read from the slots, the box or the notices.
 */
namespace Tavrel.Content.Tests.Bag;

public class BoxWindowTests : AtTheBag
{
    /// <summary>
    /// Emptying the box takes its tag away, and the next thing put in brings the same tag back.
    /// Marking the box must also reach a prop that hangs beneath it.
    /// </summary>
    [Fact]
    public void An_emptied_box_calls_again_once_something_lies_in_it()
    {
        var box = OpenBox(10, (Rope, 1));
        box.isLoot = true;
        box.Object.Tag = "Resource";
        var mark = box.Object.Add<ResourceController>();
        Box.TakeAll();
        game.Wait(.5f);
        Assert.Equal(SceneObject.Untagged, box.Object.Tag);
        box.AddItem((int)Rope, 1);
        Assert.Equal("Resource", box.Object.Tag);
        var lid = new SceneObject("Lid", box.Object).Add<Prop>();
        mark.Marked(true);
        Assert.True(lid.IsMarked);
    }

    [Fact]
    public void The_first_box_at_home_dresses_the_hero_and_all_is_still_there_after_a_restart()
    {
        var first = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        game.PutHero(first.Position + first.Object.Forward, first.Object);
        game.Wait(.5f);
        game.Press(GameKeys.Interact);
        game.Click("Take all");
        game.Do("hold W 0.3"); // and so the box is shut
        Assert.False(Window.window.isVisible);
        string had = Everything();

        game.Restart();
        Assert.NotNull(Worn(EquipmentName.Head));
        Assert.Equal(had, Everything());

        // Writes worn things and bag in slot order, an empty slot as a bare x, so a thing that
        // only changed its slot would also show as a difference.
        static string Everything() => string.Join(' ', Window.character.Concat(Bag).Select(slot => $"{slot.item}x{slot.item?.currentStackSize}"));
    }

    [Fact]
    public void Whoever_begins_to_build_shuts_what_he_was_looking_into()
    {
        Find((Rope, 1));
        game.Press(GameKeys.Build);
        game.Until(() => BuildingAssistant.Instance!.isBuildingMode, 2);
        game.Until(() => !game.Sees("Box/Slot 1"), 1);
    }

    /// <summary>
    /// The rope dropped on the gold must not trade places with it. Sorting with a box slot chosen
    /// still sorts the bag, so the rope goes from slot 5 to 1 while the gold stays in slot 2.
    /// Dragged to the bag, the gold adds 7 to the purse and takes no slot.
    /// </summary>
    [Fact]
    public void Money_in_a_box_changes_places_with_nothing_and_sorting_is_for_the_bag()
    {
        Put(5, Rope);
        OpenBox(5, (Wood, 1), (ItemName.Resources_Gold, 7));
        float gold = GameManager.Instance!.gold;
        game.Do("drag Inventory/Slot 5 to Box/Slot 2");
        game.Click("Box/Slot 1");
        game.Press(GameKeys.Sort);
        Assert.Equal((Rope, 1u), In(Bag, 1));
        Assert.Equal((ItemName.Resources_Gold, 7u), In(Box, 2));
        game.Do("drag Box/Slot 2 to Inventory/Slot 1");
        Assert.Equal(gold + 7, GameManager.Instance.gold);
        Assert.Equal((Rope, 1u), In(Bag, 1));
        Assert.Null(In(Box, 2));
    }

    [Fact]
    public void An_open_bag_that_is_left_alone_makes_no_garbage()
    {
        Wear(Machete);
        Put(1, Axe);
        // The shut bag gives the measure, since a step of the game may allocate by itself; the
        // open one may not exceed it.
        long shut = Garbage();
        OpenBox(10, (Wood, 3));
        game.Do("move Inventory/Slot 1");
        Assert.InRange(Garbage(), 0, shut);

        // Takes the least of 20 steps, so that a single allocation, such as a list that grows,
        // does not count. The counter covers this thread only.
        long Garbage() => Enumerable.Range(0, 20).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }

    /// <summary>
    /// Of five bananas the use key eats one and the right click sends the other 4 to the crate. The
    /// double click puts the mask on at once, while with Shift the wood goes to the bag, into the
    /// slot the bananas left.
    /// </summary>
    [Fact]
    public void Beside_a_box_right_and_double_clicks_move_what_the_use_key_would_use()
    {
        Put(1, Bananas, 5);
        GameManager.Instance!.SaveHunger(10);
        var crate = OpenBox(5, (Mask, 1), (Wood, 3));
        game.Do("click Inventory/Slot 1");
        // Without this the next click on the slot could count as the second of a double click.
        Pause();
        game.Press(GameKeys.UseItem);
        game.Do("right Inventory/Slot 1");
        game.Do("double Box/Slot 1");
        WithShift("double Box/Slot 2");
        Assert.Equal(Mask, Worn(EquipmentName.Head));
        Assert.Equal((Wood, 3u), In(Bag, 1));
        Assert.Equal([(Bananas, 4u)], crate.items.OfType<InventoryItemBase>().Select(item => ((ItemName)item.ID, item.currentStackSize)));
    }

    [Fact]
    public void What_he_had_in_hand_goes_into_the_bag_when_he_takes_up_something_from_a_box()
    {
        Wear(Machete);
        var crate = OpenBox(5, (Axe, 1));
        game.Do("click Box/Slot 1");
        Pause();
        game.Press(GameKeys.Wear);
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.Equal((Machete, 1u), In(Bag, 1));
        Assert.True(crate.IsEmpty);

        // Now no slot is free, so the axe in hand has to go into the box, to the place the cudgel
        // leaves.
        FillBag();
        OpenBox(5, (ItemName.Weapons_Cudgel, 1));
        Pause();
        game.Do("click Box/Slot 1");
        Pause();
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Weapons_Cudgel, Worn(EquipmentName.Weapon));
        Assert.Equal((Axe, 1u), In(Box, 1));
    }

    /// <summary>
    /// The button shows R for his own box and E for a find. Putting his rope into the find must not
    /// turn it into a box of his own.
    /// </summary>
    [Fact]
    public void Take_all_names_the_use_key_in_a_find_whatever_he_has_put_in_and_another_in_his_own_box()
    {
        Put(1, Rope, 3);
        OpenBox(5, (Wood, 1));
        Assert.Equal(Key.R, TakeAll());
        game.Press(Key.Escape);
        Find((Wood, 1));
        Assert.Equal(Key.E, TakeAll());
        Assert.True(Box.AddItemAndRemove(Bag[0].item!));
        game.Step();
        Assert.Equal(Key.E, TakeAll());

        static Key TakeAll() => World.FindObject("TakeAll")!.Need<Button>().ShownKey;
    }

    /// <summary>
    /// The 2 found bandages join the 3 in the pocket and make 5, and the bag stays empty. Once a
    /// task wants them, the next 2 go to the bag instead.
    /// </summary>
    [Fact]
    public void More_of_the_medicine_in_the_pocket_goes_there_unless_a_task_wants_it()
    {
        Put(1, ItemName.Heal_Bandages, 3);
        Open();
        WithShift("click Inventory/Slot 1");
        game.Press(GameKeys.Bag);
        Find((ItemName.Heal_Bandages, 2));
        game.Press(Key.R);
        Assert.Equal((ItemName.Heal_Bandages, 5u), In(Window.skillbar, 1));
        Assert.True(Bag.isEmpty);

        Box.IsWanted = static item => item == ItemName.Heal_Bandages;
        Find((ItemName.Heal_Bandages, 2));
        game.Press(Key.R);
        Assert.Equal((ItemName.Heal_Bandages, 2u), In(Bag, 1));
    }

    [Fact]
    public void The_use_key_only_closes_his_own_box_however_long_it_was_open()
    {
        var own = OpenBox(5, (Wood, 1));
        game.Wait(2);
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
        Assert.True(own.ExistItem((int)Wood));
    }

    [Fact]
    public void The_other_key_of_taking_all_empties_his_own_box()
    {
        var own = OpenBox(5, (Wood, 1));
        game.Press(Key.R);
        Assert.True(own.IsEmpty);
        Assert.True(Window.window.isVisible);
    }

    [Fact]
    public void Whoever_walks_on_shuts_his_bag()
    {
        Window.Show();
        game.Step();
        var stood = game.HeroObject.Position;
        game.Do("hold W 0.5");
        Assert.False(Window.window.isVisible);
        Assert.NotEqual(stood, game.HeroObject.Position);
    }

    /// <summary>
    /// The first press takes the rope and leaves the window open; with nothing more to fetch, the
    /// second only closes it.
    /// </summary>
    [Fact]
    public void Out_of_a_box_of_his_own_the_use_key_takes_only_what_a_task_has_sent_him_for()
    {
        Box.IsSentFor = static (_, item) => item == Rope;
        var own = OpenBox(5, (Rope, 1), (Wood, 2));
        game.Press(GameKeys.Interact);
        Assert.NotNull(Bag.Find((uint)Rope));
        Assert.True(own.ExistItem((int)Wood));
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
    }

    /// <summary>
    /// Rope brought by others counts as new until the box has been opened once. Looked into, shut
    /// and opened again, it is his own, so the use key leaves it. The wood, put in directly, stays
    /// in both cases.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_use_key_takes_what_others_have_put_into_his_box_and_leaves_his_own_things(bool hasLookedIn)
    {
        var chest = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        // Empties the slots but keeps their number, so that only the wood and the rope are in
        // play.
        Array.Clear(chest.items);
        chest.AddItem((int)Wood, 2);
        HomeStock.Bring(ItemPieces.Of(Rope, 1));
        Open();
        if (hasLookedIn)
        {
            chest.OnTriggerUnUsed(null);
            Open();
        }
        Assert.Equal(!hasLookedIn, game.Sees("Take new"));
        game.Press(GameKeys.Interact);
        Assert.Equal(hasLookedIn, chest.ExistItem((int)Rope));
        Assert.True(chest.ExistItem((int)Wood));

        // Hides the inherited Open, which presses the key of the bag; this one uses the chest
        // itself.
        void Open()
        {
            Pause();
            chest.OnTriggerUsed(null);
            game.Until(() => game.Sees("Box/Slot 1"), 1);
        }
    }

    /// <summary>
    /// With a full bag neither thing fits, so the last notice has to list both, by the names shown
    /// to the player.
    /// </summary>
    [Fact]
    public void All_that_stays_in_the_box_is_named()
    {
        FillBag();
        OpenBox(3, (Wood, 1), (Bananas, 2));
        Box.TakeAll();
        Assert.Contains("Log, Bananas", Said[^1]);
    }

    [Fact]
    public void A_crate_that_only_gives_takes_nothing()
    {
        Put(1, Wood, 5);
        // Set once the box is open, so the rule has to be looked up at the time of each move.
        OpenBox(5, (Rope, 1)).onlyGives = true;
        game.Do("double Inventory/Slot 1");
        game.Do("drag Inventory/Slot 1 to Box/Slot 2");
        Assert.Equal((Wood, 5u), In(Bag, 1));
        Box.TakeAll();
        Assert.Equal((Rope, 1u), In(Bag, 2));
    }

    [Fact]
    public void The_panels_stand_in_the_middle_alone_and_beside_a_box()
    {
        Open();
        Assert.InRange(FromTheMiddle(), -4, 4);
        game.Press(GameKeys.Bag);
        Pause();
        OpenBox(25, (Rope, 1));
        Assert.InRange(FromTheMiddle(), -4, 4);

        // Takes the outermost edges of the active panels: 200 and 1080 on a screen 1280 wide give
        // 640 - 640 = 0. Negative means too far left.
        static float FromTheMiddle()
        {
            var panels = World.Find<BagScreen>()!.panels;
            var screen = panels.Object.Parent!.Area();
            float[] edges = [.. panels.Object.Children.Where(static panel => panel.IsActive).Select(panel => panel.Area().BoxIn(screen)).SelectMany(static box => new[] { box.Left, box.Right })];
            return (edges.Min() + edges.Max()) / 2 - screen.Width / 2;
        }
    }

    /// <summary>
    /// A wide, a squarer and an upright window. Every listed control must be found inside the new
    /// bounds, and a drag afterwards shows that the pointer still meets the slots where they are
    /// drawn.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(700, 1000)]
    public void The_window_may_change_its_shape_while_a_box_is_open(int width, int height)
    {
        OpenBox(35, (Wood, 3));
        InterfaceSystem.Current.Resize(width, height);
        game.Wait(.1f);
        foreach (string control in (string[])["UI_Item_Head", "Inventory/Drop", "Box/Slot 35", "TakeAll", "BagScreen/Close"])
        {
            var at = InterfaceSystem.Current.FindPoint(control);
            Assert.True(at != null, control);
            Assert.InRange(at.Value.X, 1, width - 1);
            Assert.InRange(at.Value.Y, 1, height - 1);
        }
        game.Do("drag Box/Slot 1 to Inventory/Slot 10");
        Assert.Equal((Wood, 3u), In(Bag, 10));
    }

    [Fact]
    public void A_stack_fills_up_its_like_on_a_bench()
    {
        uint most = ItemManager.database[Wood].maxStackSize;
        var bench = new SceneObject("Bench").Add<ItemCollectionContainerCraft>(bench => bench.initialCollectionSize = 1);
        bench.SetItem(0, ItemPieces.Of(Wood, 7));
        Put(1, Wood, most - 2);
        // Slots count from 0 here. The bag's stack lacks 2, so 2 of the 7 move over and 5 stay on
        // the bench.
        Assert.True(bench.SwapOrMerge(0, Bag, 0));
        Assert.Equal([(Wood, 5), (Wood, most)], new[] { In(bench, 1), In(Bag, 1) });
    }
}
