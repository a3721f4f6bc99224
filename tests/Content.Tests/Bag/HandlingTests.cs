/*
 * Plays what the hero does with things he already has: moving, splitting, using, throwing away and
 * making room, by mouse, keyboard and gamepad. These tests fill slots with Put, open the bag where
 * the screen is needed, act through game and read the slots back with In. Others read the lists of
 * Box: LeastMissed for what he could give up, FirstToBin for rubbish and Surplus for what belongs
 * in a box at home. Those lists also depend on what he wears and on the state of quests, so a test
 * may change one of these between two readings.
 */
namespace Tavrel.Content.Tests.Bag;

public class HandlingTests : AtTheBag
{
    [Fact]
    public void What_comes_out_of_the_pocket_joins_its_like_in_the_bag()
    {
        // SetItem counts belt slots from 0, so this is the one In reads as 1. The pistol takes
        // that place, and the bandage it drives out joins the 2 in the bag to make 3 instead of
        // taking the pistol's slot.
        Assert.True(Window.skillbar.SetItem(0, ItemPieces.Of(ItemName.Heal_Bandages, 1)));
        Put(1, ItemName.Heal_Bandages, 2);
        Put(2, ItemName.Weapons_Pistol);
        Open();
        game.Click("Inventory/Slot 2");
        Pause();
        game.Click("Move");
        Assert.Equal((ItemName.Weapons_Pistol, 1u), In(Window.skillbar, 1));
        Assert.Equal((ItemName.Heal_Bandages, 3u), In(Bag, 1));
        Assert.Null(In(Bag, 2));
    }

    [Fact]
    public void Once_a_bandage_has_made_him_well_the_next_press_only_asks()
    {
        // Ten points short is little enough for one bandage to heal. The stack goes 3, 2, 2, 1:
        // the second press only warns, and the third confirms.
        Put(1, ItemName.Heal_Bandages, 3);
        GameManager.Instance!.SaveHP(GameManager.Instance.GetMaxHP() - 10);
        Open();
        game.Click("Inventory/Slot 1");
        Pause();
        game.Press(GameKeys.UseItem);
        game.Wait(1.2f);
        game.Press(GameKeys.UseItem);
        Assert.Equal((ItemName.Heal_Bandages, 2u), In(Bag, 1));
        Assert.Equal("The last one is still at work. Q again adds another after it.", Said[^1]);
        game.Press(GameKeys.UseItem);
        game.Wait(4);
        Assert.Equal((ItemName.Heal_Bandages, 1u), In(Bag, 1));
    }

    [Fact]
    public void What_is_thrown_says_so_and_other_goods_have_no_use_by_themselves()
    {
        Put(1, ItemName.Resources_DevilsBrew).Use();
        Put(2, ItemName.Trash_RatPoison).Use();
        Assert.Equal(["Devil's Brew is for throwing. Go up to the target until you read \"Throw at\".", "No use by itself: Rat poison."], Said);
    }

    /// <summary>
    /// Step by step: 6 joins 4 to make 10 in slot 2; the 10 change places with the axe in slot 3;
    /// with Shift half of them, 5, go to slot 7; the last drag ends on a bare point of the screen,
    /// so the axe stays in slot 2.
    /// </summary>
    [Fact]
    public void A_drag_moves_merges_swaps_or_halves_and_outside_a_slot_does_nothing()
    {
        Put(1, Wood, 6);
        Put(2, Wood, 4);
        Put(3, Axe);
        Open();
        game.Do("drag Inventory/Slot 1 to Inventory/Slot 2");
        game.Do("drag Inventory/Slot 2 to Inventory/Slot 3");
        WithShift("drag Inventory/Slot 3 to Inventory/Slot 7");
        game.Do("drag Inventory/Slot 2 to 20 500");
        Assert.Equal([null, (Axe, 1), (Wood, 5), (Wood, 5)], new[] { In(Bag, 1), In(Bag, 2), In(Bag, 3), In(Bag, 7) });
    }

    /// <summary>
    /// A double click on the Eat button must count once: 5 go down to 4, not 3. Eating raises
    /// hunger, so a high number means that he is well fed.
    /// </summary>
    [Theory]
    [InlineData("double Inventory/Slot 1")]
    [InlineData("right Inventory/Slot 1")]
    [InlineData("double Eat")]
    [InlineData("press E")]
    public void Each_way_of_eating_eats_one(string deed)
    {
        Put(1, Bananas, 5);
        GameManager.Instance!.SaveHunger(10);
        Open();
        game.Click("Inventory/Slot 1");
        Pause();
        game.Do(deed);
        Assert.Equal((Bananas, 4u), In(Bag, 1));
        Assert.True(GameManager.Instance.hunger > 10);
    }

    [Fact]
    public void Splitting_asks_how_many_and_needs_a_free_slot_and_sorting_joins_again()
    {
        // After one step left the dialog gives off 4 of the 10, which land in the first free slot,
        // and 6 stay in slot 4.
        Put(4, Wood, 10);
        Open();
        game.Click("Inventory/Slot 4");
        game.Do("double Inventory/Split");
        Pause();
        game.Press(Key.Left);
        game.Press(Key.Enter);
        Pause();
        Assert.Equal([(Wood, 4), null, (Wood, 6)], new[] { In(Bag, 1), In(Bag, 2), In(Bag, 4) });

        game.Press(GameKeys.Sort);
        Assert.Equal([(Wood, 10), null], new[] { In(Bag, 1), In(Bag, 4) });

        FillBag();
        game.Click("Inventory/Slot 1");
        game.Press(GameKeys.SplitItem);
        Assert.Contains("free slot", Assert.Single(Said));
        Assert.Null(World.Find<ItemDialog>());
    }

    [Fact]
    public void Only_a_yes_throws_away_and_closing_the_bag_withdraws_the_question()
    {
        Put(1, Axe);
        Open();
        Ask();
        // Escape answers only the question, and the window behind it stays open; the bag key
        // closes both. Either way the axe is kept.
        game.Press(Key.Escape);
        Pause();
        Assert.True(Window.window.isVisible);
        Ask();
        game.Press(GameKeys.Bag);
        Pause();
        Assert.Null(World.Find<ItemDialog>());
        Assert.Equal((Axe, 1u), In(Bag, 1));

        Open();
        Ask();
        game.Do("double Throw away");
        Assert.True(Bag.isEmpty);

        // Selects the first slot, asks to drop it and waits for the question, so it needs an open
        // bag with something in slot 1.
        void Ask()
        {
            game.Click("Inventory/Slot 1");
            game.Press(GameKeys.DropItem);
            Pause();
        }
    }

    [Fact]
    public void Before_a_plan_that_he_knows_is_thrown_away_it_is_called_known()
    {
        const ItemName Plan = ItemName.Resources_BlueprintSteeldoganchor;
        // Without boxes he is not at home, so the key asks before throwing away instead of putting
        // things into a box.
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        Put(1, Plan, 3);
        Bag[0].item!.Use();
        Put(1, Plan);
        Open();
        game.Press(GameKeys.PutAway);
        Assert.Contains("(known)", World.Find<ItemDialog>()!.message.Text);
    }

    [Fact]
    public void On_the_way_one_key_asks_about_all_rubbish_and_bins_it()
    {
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        Put(1, ItemName.Trash_LeakyKettle, 2);
        Put(2, ItemName.Resources_Lipstick);
        Put(3, ItemName.Weapons_LetterOpener);
        Put(4, ItemName.Weapons_LetterOpener);
        Open();
        // The first press opens the question, and the other two must not answer it, or a hurried
        // hand would lose things.
        for (int presses = 0; presses < 3; presses++)
        {
            game.Press(GameKeys.PutAway);
            game.Wait(0.6f);
        }
        Assert.Equal(4, Bag.Held.Count()); // only the keys that the question shows answer it
        game.Press(GameKeys.Interact);
        Pause();
        Assert.Equal([ItemName.Resources_Lipstick, ItemName.Weapons_LetterOpener, ItemName.Weapons_LetterOpener], Bag.Held.Select(item => (ItemName)item.ID));
    }

    [Theory]
    [InlineData(Key.Tab, Key.Right, Key.Enter, Key.T, Key.X, Key.Escape)]
    [InlineData(Key.GamepadY, Key.GamepadRight, Key.GamepadA, Key.GamepadX, Key.GamepadLeftTrigger, Key.GamepadB)]
    public void Keys_alone_lift_put_down_use_and_throw_away(Key open, Key right, Key confirm, Key use, Key drop, Key close)
    {
        // The axe is lifted from slot 1 and laid down two to the right, in 3. Using it there puts
        // it in his hand, one more step right reaches the wood in 4, and the drop key with a
        // confirmation empties the bag.
        Put(1, Axe);
        Put(4, Wood);
        game.Press(open);
        if (!open.IsGamepad()) game.Press(right); // the first arrow finds the first slot
        foreach (var key in (Key[])[confirm, right, right, confirm]) game.Press(key);
        Assert.Equal((Axe, 1u), In(Bag, 3));
        foreach (var key in (Key[])[use, right, drop]) game.Press(key);
        game.Wait(0.6f);
        game.Press(confirm);
        Pause();
        game.Press(close);
        Assert.True(Bag.isEmpty);
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.False(game.Sees("Inventory/Slot 1"));
    }

    [Fact]
    public void Closing_the_bag_in_the_middle_of_a_drag_loses_nothing()
    {
        Put(1, Axe);
        Open();
        // The first two keys lift the axe, Right carries it to slot 2 and Escape closes in
        // mid-drag. The flag is static and could outlast the window; were the drag still alive,
        // the later click on slot 2 would lay the axe there.
        foreach (var key in (Key[])[Key.Right, Key.Enter, Key.Right, Key.Escape]) game.Press(key);
        Assert.False(InventoryUIDragUtility.isDraggingItem);
        Open();
        game.Click("Inventory/Slot 2");
        Assert.Equal((Axe, 1u), In(Bag, 1));
    }

    [Fact]
    public void A_parcel_says_how_many_places_the_bag_lacks_for_it()
    {
        // Three things against one free place: 2 are lacking. The stack of two parcels would keep
        // its slot after one is opened, so that slot does not count, and the refused opening uses
        // up none.
        var parcel = (ItemPouchInventoryItem)Put(1, ItemName.Resources_SmallParcel, 2);
        parcel.generateItems = false;
        parcel.contents = [.. new[] { Axe, Machete, Mask }.Select(static name => new ItemAmountRow(ItemManager.database[name], 1))];
        FillBag();
        Bag[1].item = null;
        parcel.Use();
        Assert.EndsWith(": 2.", Said[^1]);
        Assert.Equal(2u, parcel.currentStackSize);
    }

    [Fact]
    public void Each_press_opens_one_more_of_the_parcels_in_a_box()
    {
        // What these parcels hold is not set here, so the test can only say that the bag is no
        // longer empty.
        var box = OpenBox(3, (ItemName.Resources_SmallParcel, 3));
        game.Click("Box/Slot 1");
        Pause();
        for (int i = 0; i < 3; i++) game.Press(GameKeys.UseItem);
        Assert.True(box.IsEmpty);
        Assert.Null(Bag.Find((uint)ItemName.Resources_SmallParcel));
        Assert.NotEmpty(Bag.Held);
    }

    [Fact]
    public void The_notice_of_a_full_bag_goes_as_soon_as_there_is_room()
    {
        FillBag();
        Assert.False(InventoryManager.AddItem(Axe));
        Assert.EndsWith("Tab, then V to make room.", Said[^1]);
        game.Wait(0.5f);
        Assert.NotEmpty(World.FindAll<NoticeMessageUI>());
        // The notice was still up after half a second; emptying slot 4 is what sends it away
        // within the next 0.8.
        Bag[3].item = null;
        game.Wait(0.8f);
        Assert.Empty(World.FindAll<NoticeMessageUI>());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void One_press_makes_room_for_a_parcel_and_opens_it_at_home_at_once_and_elsewhere_after_a_question(bool isAtHome)
    {
        if (!isAtHome) foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        // The two things need two places and the parcel's own slot is one, so a single stack must
        // go: the wood. At home it lands in a box on the first press; elsewhere it is thrown away,
        // and only after a yes.
        var parcel = (ItemPouchInventoryItem)Put(1, ItemName.Resources_SmallParcel);
        parcel.generateItems = false;
        parcel.contents = [.. new[] { Axe, Machete }.Select(static name => new ItemAmountRow(ItemManager.database[name], 1))];
        Put(2, Wood);
        FillBag();
        Open();
        game.Click("Inventory/Slot 1");
        game.Press(GameKeys.UseItem);
        Assert.Contains(Said, static text => text.Contains("full"));
        Assert.Equal(isAtHome, Bag.Find((uint)Wood) == null);
        if (!isAtHome)
        {
            game.Wait(0.6f);
            game.Press(GameKeys.UseItem); // says neither yes nor no to the question
            Assert.NotNull(Bag.Find((uint)Wood));
            game.Press(GameKeys.Interact);
        }
        Assert.NotNull(Bag.Find((uint)Axe));
        Assert.NotNull(Bag.Find((uint)Machete));
        Assert.Contains(Said, static text => text.StartsWith("Out of the paper") && text.Contains("Machete"));
        Assert.Null(Bag.Find((uint)Wood));
        Assert.Equal(isAtHome, HomeStock.InBoxes.Any(static item => item.ID == (uint)Wood));
    }

    [Fact]
    public void In_a_full_bag_without_rubbish_one_key_asks_about_what_is_least_missed()
    {
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        Put(1, Axe);
        Put(2, Wood);
        // Nothing here is rubbish, so the key falls back on what is least missed, and the wood
        // goes before axe and rope. One yes frees one slot.
        FillBag();
        Open();
        Assert.True(game.Sees("Make room"));
        game.Press(GameKeys.PutAway);
        game.Wait(0.6f);
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)Wood));
        game.Press(GameKeys.Interact);
        Assert.Null(Bag.Find((uint)Wood));
        Assert.Equal(1u, Bag.GetEmptySlotsCount());
    }

    [Fact]
    public void A_second_pair_of_the_boots_that_he_wears_is_missed_less_than_bolts()
    {
        Wear(ItemName.Clothes_BootsReinforced);
        Put(1, ItemName.Resources_Bolts, 3);
        Put(2, ItemName.Clothes_BootsReinforced).durability = 10;
        Assert.Equal((uint)ItemName.Clothes_BootsReinforced, Box.LeastMissed.First().ID);
    }

    /// <summary>
    /// The first reading shows that the rope is listed without the quest, so its absence afterwards
    /// is owed to the task.
    /// </summary>
    [Fact]
    public void What_goes_into_something_that_a_task_will_ask_for_is_not_among_what_is_least_missed()
    {
        Put(1, ItemName.Resources_Rope, 5);
        Assert.Contains(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_Rope);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(StakesForEverybody.QuestId));
        Assert.DoesNotContain(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_Rope);
    }

    [Fact]
    public void What_a_running_task_takes_is_not_among_what_is_least_missed_however_much_there_is_at_home()
    {
        // The 30 at home do not make the 3 in his bag superfluous while the task runs.
        BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!.AddItem((int)ItemName.Resources_Cloth, 30);
        Put(1, ItemName.Resources_Cloth, 3);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_02_CraftWaterCollector"));
        Assert.Empty(Box.LeastMissed);
    }

    [Fact]
    public void What_the_hero_keeps_for_somebody_who_will_ask_is_rubbish_only_once_that_is_over()
    {
        // Its name calls it trash, but a quest still to come keeps it off the list. SetState ends
        // that quest without playing it, and only then is the screwdriver rubbish.
        Put(1, ItemName.Trash_Screwdriver);
        Assert.Empty(Box.LeastMissed);
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(AndNeverthelessItExistsController.Id))!.SetState(QuestState.Successful);
        Assert.Single(Box.FirstToBin);
    }

    [Fact]
    public void What_a_task_has_left_with_him_is_rubbish_once_it_is_done()
    {
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_adv_HuntTheHunters_3"));
        Put(1, ItemName.Resources_PatrolMap);
        Assert.Empty(Box.LeastMissed);
        QuestJournal.Instance.FindQuest("Main_adv_HuntTheHunters_3")!.SetState(QuestState.Successful);
        Assert.Single(Box.FirstToBin);
        Open();
        game.Click("Inventory/Slot 1");
        Pause();
        Assert.Contains("task is done", World.Find<BagButtons>()!.text.Text);
    }

    [Theory, InlineData(ItemName.Resources_PolicyRegister), InlineData(ItemName.Resources_DogCollar)]
    public void What_somebody_gave_him_to_keep_is_no_rubbish_and_belongs_into_a_box_at_home(ItemName gift)
    {
        // Both quests are set to done for either gift, so neither can still ask for it. The gift
        // is in Surplus but not in LeastMissed: it may go into a box at home but is not given up
        // on the way.
        foreach (string task in (string[])[TheRegister.QuestId, "Main_adv_LunchTime2"])
            QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(task))!.SetState(QuestState.Successful);
        Put(1, gift);
        Assert.Empty(Box.LeastMissed);
        Assert.Single(Box.Surplus);
    }

    [Fact]
    public void A_sound_helmet_is_offered_once_the_same_one_on_his_head_is_half_worn()
    {
        // Equal and unused, the spare is no better. durability counts wear, so 7/10 of the maximum
        // leaves three tenths, and the sound one wins. After Use the two have changed places, and
        // the old one must not be offered in turn.
        Wear(MilitaryHelmet);
        var spare = Put(1, MilitaryHelmet);
        Assert.False(InventoryManager.IsBetterThanWorn(spare));
        var worn = InventoryManager.GetCurrentEquippableItem(EquipmentName.Head)!;
        worn.durability = worn.MaxDurability * 7 / 10;
        Assert.True(InventoryManager.IsBetterThanWorn(spare));
        spare.Use();
        Assert.False(InventoryManager.IsBetterThanWorn(worn));
    }

    [Fact]
    public void A_lesser_helmet_stays_with_him_once_his_own_is_nearly_broken()
    {
        Wear(MilitaryHelmet);
        Put(1, ItemName.Clothes_FootballHelmet);
        Assert.Single(Box.LeastMissed);
        var worn = InventoryManager.GetCurrentEquippableItem(EquipmentName.Head)!;
        // One short of the maximum is the last point before it is used up, so the lesser helmet is
        // worth keeping as the next one.
        worn.durability = worn.MaxDurability - 1;
        Assert.Empty(Box.LeastMissed);
    }

    [Fact]
    public void Outgrown_clothes_then_spare_food_and_then_his_only_rope_are_least_missed()
    {
        Wear(ItemName.Clothes_AssaultHelmet);
        ItemName[] food = [ItemName.Food_CannedMeat, ItemName.Food_CannedFish, ItemName.Food_PeachJam];
        // Slots start at 1, hence i + 1. Of the three foods only the jam is listed, so what he can
        // eat does not become spare all at once.
        for (uint i = 0; i < food.Length; i++) Put(i + 1, food[i], 5);
        Put(4, MilitaryHelmet);
        Put(5, Rope);
        Assert.Equal([(uint)MilitaryHelmet, (uint)ItemName.Food_PeachJam, (uint)Rope], Box.LeastMissed.Select(static own => own.ID));
    }

    [Fact]
    public void A_task_to_make_something_needs_its_parts_also_from_a_hero_who_has_one()
    {
        // Three finished planks do not satisfy a task that wants something made, so once it runs
        // the hard wood is kept.
        Put(1, ItemName.Resources_HardWood, 6);
        Put(2, ItemName.Resources_HardwoodPlank, 3);
        Assert.Contains(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_HardWood);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Bar_AFlatSurface"));
        Assert.DoesNotContain(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_HardWood);
    }

    /// <summary>
    /// The rope is there so that the list is not simply empty, which shows that the other item was
    /// passed over.
    /// </summary>
    [Theory]
    [InlineData(ItemName.Resources_SmallParcel), InlineData(ItemName.Resources_BrassButton), InlineData(ItemName.Resources_FishBait)]
    public void What_can_be_opened_swapped_or_laid_into_a_net_is_not_among_what_is_least_missed(ItemName item)
    {
        Put(1, item);
        Put(2, Rope);
        Assert.Equal([(uint)Rope], Box.LeastMissed.Select(static own => own.ID));
    }

    [Theory]
    [InlineData(ItemName.Heal_Bandages, true), InlineData(ItemName.Food_Bananas, false), InlineData(Rope, false)]
    public void A_full_bag_needs_no_clearing_for_a_find_if_taking_all_makes_room(ItemName carried, bool isLacking)
    {
        // Full stacks leave nothing to join. Bananas or rope can be exchanged for the axe, so no
        // clearing is needed beforehand; bandages are not given up, so there it is.
        for (uint i = 1; i <= Bag.collectionSize; i++) Put(i, carried, ItemManager.database[carried].maxStackSize);
        Assert.Equal(isLacking, RoomInBag.IsLackedFor(new Objective.Take("Crate", [Axe])));
    }

    [Fact]
    public void Of_what_the_next_bench_takes_only_what_is_more_than_that_is_least_missed()
    {
        // Twelve alone are wanted at the bench. With 30 more, that stack covers the need and the
        // one of 12 is listed whole.
        Put(1, ItemName.Resources_Bamboo, 12);
        Assert.DoesNotContain(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_Bamboo);
        Put(2, ItemName.Resources_Bamboo, 30);
        Assert.Equal(12u, Assert.Single(Box.LeastMissed, static own => own.ID == (uint)ItemName.Resources_Bamboo).currentStackSize);
    }

    [Fact]
    public void On_the_map_hunger_rests_and_only_what_was_left_behind_is_forgotten()
    {
        // Both pieces exist, but only the axe lies in the bag; the wood is in no container, and
        // leaving the scene destroys it.
        var carried = Put(1, Axe);
        var left = ItemPieces.Of(Wood, 1);
        game.Leave("Exit to MapScene", "MapScene");
        // Hunger is read after arriving, and exact equality can be asked because the value must
        // not move at all on the map.
        float hunger = GameManager.Instance!.hunger;
        game.Wait(30);
        Assert.False(carried.IsDestroyed);
        Assert.True(left.IsDestroyed);
        Assert.Equal(hunger, GameManager.Instance.hunger);
    }

    [Fact]
    public void Hunger_and_thirst_grow_in_a_place_and_a_blow_is_told_over_the_open_bag()
    {
        // The pattern is false while there is no GameManager, so the wait goes on instead of
        // failing. That both values reach 99 shows that time alone uses them up.
        game.Until(() => GameManager.Instance is { hunger: 99, water: 99 }, 30);
        Open();
        EventManager.TriggerEvent("PlayerDamageTaken");
        game.Step();
        Assert.True(game.Sees("PlayerDamageTaken"));
        game.Press(Key.Escape);
        Assert.False(game.Sees("PlayerDamageTaken"));
    }
}
