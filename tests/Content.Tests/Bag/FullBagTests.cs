/*
 * Checks what becomes of a find or box when the bag is full or nearly so: what joins a stack, what
 * is worn at once, what gets the last free place and what is left behind in exchange. A test
 * arranges the bag with Wear and Put, lets FillBag close the places still empty with rope, then
 * shows a box through Find or OpenBox and acts by key, mouse or a direct call such as Box.TakeAll.
 * The order matters, because things placed before FillBag keep their slots. Results are read from
 * the bag, the box, what he wears and the notices in Said.
 */
namespace Tavrel.Content.Tests.Bag;

/// <summary>
/// Put, In and the names on screen count slots from 1, but the Bag indexer counts from 0:
/// Bag[1].item = null empties the place that In(Bag, 2) reads.
/// </summary>
public class FullBagTests : AtTheBag
{
    [Fact]
    public void The_pocket_takes_the_medicine_that_a_full_bag_leaves()
    {
        FillBag();
        var crate = OpenBox(5, (ItemName.Heal_Bandages, 2), (Wood, 3));
        game.Press(Key.R);
        Assert.Equal((ItemName.Heal_Bandages, 2u), In(Window.skillbar, 1));
        Assert.Equal([Wood], crate.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID));
    }

    /// <summary>
    /// Four things lie here, but two places are enough: the fibre joins its stack, 1 + 1 = 2, the
    /// kettle is not worth a place, and batteries and gold bar need one each. So two stacks of rope
    /// go, and the label gives their sum.
    /// </summary>
    [Fact]
    public void In_a_full_bag_one_key_leaves_in_the_find_as_much_as_all_the_rest_needs()
    {
        Wear(Machete);
        Put(1, ItemName.Resources_SweetPotatoFiber); // what he would miss least, but for what lies there
        FillBag();
        var crate = Find((ItemName.Resources_Battery, 20), (ItemName.Resources_GoldBar, 1), (ItemName.Trash_LeakyKettle, 1), (ItemName.Resources_SweetPotatoFiber, 1));
        game.Press(GameKeys.Bag);
        Pause();
        Assert.True(game.Sees($"Leave rope × {2 * ItemManager.database[Rope].maxStackSize}"));
        game.Press(GameKeys.PutAway);
        Assert.Null(World.Find<ItemDialog>());
        Assert.Equal(2u, InventoryManager.GetItemCount(ItemName.Resources_SweetPotatoFiber));
        Assert.Equal([Rope, Rope, ItemName.Trash_LeakyKettle], crate.items.OfType<InventoryItemBase>().Select(static left => (ItemName)left.ID).Order());

        Assert.True(Window.window.isVisible); // whoever has opened his whole bag closes it himself
        Assert.False(Box.HasRoomForSome);

        // Leaving the crate and using it again opens it anew; Until waits for Box.Shown, as the
        // box may not be up at once.
        crate.OnTriggerUnUsed(null);
        Pause();
        crate.OnTriggerUsed(null);
        game.Until(() => Box.Shown == crate, 1);
        Assert.False(Box.CanLeaveLeast); // he has just left it
    }

    [Fact]
    public void Take_all_leaves_what_a_full_bag_has_no_room_for_and_a_full_box_takes_nothing()
    {
        Put(1, Wood, 2);
        FillBag();
        OpenBox(3, (Wood, 3), (ItemName.Resources_Branches, 2), (Axe, 1));
        game.Press(Key.R);
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.Equal((Wood, 5u), In(Bag, 1));
        Assert.Equal([null, (ItemName.Resources_Branches, 2), null], new[] { In(Box, 1), In(Box, 2), In(Box, 3) });
        Assert.Contains("full", Assert.Single(Said));

        // The wood has joined its stack and the axe is in his hand, so three clicks meet two free
        // places in the box. Two stacks of rope go over and the third is refused: a bag of ten
        // ends with 8.
        for (int slot = 2; slot <= 4; slot++) WithShift($"click Inventory/Slot {slot}");
        Assert.Equal(8, Bag.Held.Count());
        Assert.Contains("no room", Said[^1]);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_he_puts_into_a_find_to_make_room_comes_last_of_all(bool isFull)
    {
        // Putting the wood into the find frees slot 1. Bananas are taken first and get that place;
        // the 9 wood follow only if the bag has more places, so they count 0 in the full case.
        Put(1, Wood, 9);
        if (isFull) FillBag();
        Find((Bananas, 1));
        Assert.True(Box.AddItemAndRemove(Bag[0].item!));
        game.Step();
        game.Press(Key.R);
        Assert.Equal((Bananas, 1u), In(Bag, 1));
        Assert.Equal(isFull ? 0u : 9u, InventoryManager.GetItemCount(Wood));
    }

    [Theory, InlineData(GameKeys.PutAway), InlineData(GameKeys.Interact)]
    public void A_find_offers_to_leave_something_beside_taking_what_fits_and_lights_no_button_that_does_nothing(string key)
    {
        Put(1, ItemName.Resources_SweetPotatoFiber);
        FillBag();
        Bag[1].item = null;
        // One place is free for two things. The gold bar can have it, so the offer already speaks
        // of the battery, for which the fibre would have to go.
        var find = Find((ItemName.Resources_GoldBar, 1), (ItemName.Resources_Battery, 1));
        Assert.True(game.Sees("Leave plant fibre, take battery"));
        game.Press(GameKeys.Interact);
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.True(find.ExistItem((int)ItemName.Resources_Battery));
        Assert.True(game.Sees("Leave plant fibre, take battery"));
        // With the gold bar in, taking all would do nothing, and E passes from that button to the
        // one that leaves the fibre. So both keys of the theory now do the same.
        Assert.False(World.Find<BoxPanel>()!.takeAll.IsUsable);
        Assert.Equal(Key.E, World.Find<BoxPanel>()!.leave.ShownKey);
        game.Press(key);
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_Battery));
        Assert.False(Window.window.isVisible);
    }

    /// <summary>
    /// Both finds are three of a kind against the same four bolts, so only the worth of the thing
    /// decides. No place is free in either case, hence no usable button for taking all.
    /// </summary>
    [Theory, InlineData(ItemName.Resources_AnimalBones, 3u, false), InlineData(ItemName.Resources_Battery, 3u, true)]
    public void Only_for_what_is_worth_much_more_is_there_an_offer_to_leave_something(ItemName thing, uint count, bool isOffered)
    {
        Put(1, ItemName.Resources_Bolts, 4);
        FillBag();
        Find((thing, count));
        Assert.Equal(isOffered, game.Sees("Leave bolts × 4, take battery"));
        Assert.False(World.Find<BoxPanel>()!.takeAll.IsUsable);
    }

    /// <param name="hasGoneOn">The key went down at another find.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void A_held_key_takes_what_fits_and_closes_only_finds_to_which_it_has_gone_on(bool hasGoneOn)
    {
        Put(1, Bananas);
        FillBag();
        // The key goes down before the find is there and is held through the wait, so the window
        // meets a held key and not a fresh press.
        Controls.Press(Key.E);
        PlayerMainCharacterController.Instance!.HasGoneOn = hasGoneOn;
        var find = Find((Bananas, 2), (ItemName.Resources_GoldBar, 1));
        game.Wait(1);
        Controls.Release(Key.E);
        Assert.Equal((Bananas, 3u), In(Bag, 1));
        Assert.True(find.ExistItem((int)ItemName.Resources_GoldBar));
        Assert.Equal(!hasGoneOn, Window.window.isVisible);
        if (hasGoneOn) Assert.Equal("Gold bar. Left here: your bag is full.", Assert.Single(Said));
    }

    [Fact]
    public void What_a_learned_plan_lacks_is_taken_before_what_is_dearer()
    {
        // A page or its list of blueprints may be null, hence the fallback to an empty list.
        // Giving the plan its own accessPoints is enough to learn it.
        var plan = ItemManager.database.craftingCategories.SelectMany(static page => page?.blueprints ?? [])
            .First(static plan => plan.resultItem?.ID == (uint)SmallPack && plan.playerLearnedBlueprint);
        GameManager.Instance!.AddBlueprintPoints(plan._ID, plan.accessPoints);
        Put(1, ItemName.Resources_Bolts, 4);
        // FillBag would bring rope, the very thing the plan has to lack, so bandages fill the bag
        // here.
        for (uint slot = 2; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        Find((ItemName.Resources_GoldBar, 1), (Rope, 1));
        Assert.True(game.Sees("Leave bolts × 4, take rope"));
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)Rope));
    }

    [Fact]
    public void Nothing_has_to_stay_for_what_joins_a_stack()
    {
        Put(1, Bananas, 1);
        FillBag();
        Find((Bananas, 1));
        Assert.False(Box.CanLeaveLeast);
        Box.TakeAll();
        Assert.Equal(2u, InventoryManager.GetItemCount(Bananas));
    }

    [Fact]
    public void A_full_bag_still_fills_up_its_stacks()
    {
        // The two stacks lack 2 and 1, so 3 of the 5 wood go in and 2 stay in the box.
        uint most = ItemManager.database[Wood].maxStackSize;
        Put(1, Wood, most - 2);
        Put(2, Wood, most - 1);
        FillBag();
        OpenBox(1, (Wood, 5));
        Box.TakeAll();
        Assert.Equal((Wood, most), In(Bag, 1));
        Assert.Equal((Wood, most), In(Bag, 2));
        Assert.Equal((Wood, 2u), In(Box, 1));
        Assert.Contains("full", Assert.Single(Said));
    }

    /// <summary>
    /// One free place cannot hold backpack, rope and bananas, so the backpack is put on and its
    /// places take the rest. The first TakeAll puts the postbag on him, and FillBag has to come
    /// after it to fill the places of that bag too.
    /// </summary>
    [Fact]
    public void A_larger_bag_is_put_on_when_the_old_one_has_no_room_for_the_rest()
    {
        OpenBox(1, (ItemName.Clothes_Postbag, 1));
        Box.TakeAll();
        FillBag();
        Bag[1].item = null;
        OpenBox(3, (ItemName.Clothes_RegularBackpack, 1), (Rope, 1), (Bananas, 2));
        Box.TakeAll();
        Assert.Equal(ItemName.Clothes_RegularBackpack, Worn(EquipmentName.Bag));
        Assert.Empty(Box.Held);
    }

    [Fact]
    public void A_full_bag_gives_way_to_a_larger_one_out_of_the_box()
    {
        Wear(ItemName.Clothes_Postbag);
        FillBag();
        Find((SmallPack, 1), (MilitaryHelmet, 1), (Bananas, 2));
        // The pack goes on his back although no place is free, and the bag that has grown then
        // takes the old postbag and the bananas. Nothing is refused, so Said stays empty.
        Box.TakeAll();
        Assert.Equal(SmallPack, Worn(EquipmentName.Bag));
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        game.Until(() => Status.Instance!.ItemFeed!.Lines.Any(static line => line.Contains("more places")), 2);
        Assert.NotNull(Bag.Find((uint)ItemName.Clothes_Postbag));
        Assert.NotNull(Bag.Find((uint)Bananas));
        Assert.Empty(Said);
    }

    [Fact]
    public void Nothing_has_to_stay_for_a_weapon_that_he_can_take_in_hand_at_once()
    {
        Wear(Machete);
        FillBag();
        Find((ItemName.Weapons_OfficersSabre, 1));
        Assert.True(game.Sees("Take in hand"));
        Assert.False(Box.CanLeaveLeast);
    }

    /// <summary>
    /// A stack of rope goes before the spare machete. Where the other slots hold bandages, which
    /// are not given up for the wiring, the machete has to go.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_sound_weapon_stays_behind_last(bool isAllHeHas)
    {
        Wear(ItemName.Weapons_AdvancedMachete);
        Put(1, Machete);
        for (uint slot = 2; slot <= Bag.collectionSize; slot++) Put(slot, isAllHeHas ? ItemName.Heal_Bandages : Rope);
        var find = Find((ItemName.Resources_Wiring, 1));
        // IsAskedFor decides what counts as wanted by a task; setting it here makes the wiring
        // wanted without starting a quest.
        Box.IsAskedFor = static item => item == ItemName.Resources_Wiring;
        Window.RoomButton();
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_Wiring));
        Assert.True(find.ExistItem((int)(isAllHeHas ? Machete : Rope)));
    }

    /// <summary>
    /// A sound machete moves into the bag, for which a stack of rope goes into the find. A nearly
    /// broken one is not worth that place, so the rope stays where it is.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_takes_a_better_weapon_in_hand_keeps_the_old_one_unless_it_is_nearly_broken(bool isNearlyBroken)
    {
        Wear(Machete);
        if (isNearlyBroken) WearDown(InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)!);
        FillBag();
        var find = Find((ItemName.Weapons_OfficersSabre, 1));
        game.Press(GameKeys.PutOn);
        Assert.Equal(ItemName.Weapons_OfficersSabre, Worn(EquipmentName.Weapon));
        Assert.Equal(isNearlyBroken, Bag.Find((uint)Machete) == null);
        Assert.Equal(!isNearlyBroken, find.ExistItem((int)Rope));
    }

    /// <summary>
    /// Two bottles are kept while two cans are not, and twelve bottles are too many, so the limit
    /// for bottles lies somewhere between 2 and 12.
    /// </summary>
    [Fact]
    public void Empties_are_no_rubbish_while_he_has_a_few_and_a_bench_fills_them()
    {
        Put(1, ItemName.Trash_EmptyTinCan, 2);
        var bottles = Put(2, ItemName.Trash_EmptyBottle, 2);
        Assert.Equal([Bag[0].item], Box.FirstToBin);
        bottles.currentStackSize = 12;
        Assert.Contains(bottles, Box.FirstToBin);
    }

    [Fact]
    public void The_use_key_takes_all_as_soon_as_there_is_room()
    {
        Wear(Machete);
        FillBag();
        var find = Find((Axe, 1));
        Bag.RemoveItem(Bag[0].item!);
        game.Step();
        game.Press(GameKeys.Interact);
        Assert.True(find.IsEmpty);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void Only_what_the_bag_names_first_stays_behind()
    {
        Wear(Machete);
        Wear(ItemName.Clothes_MilitaryBodyArmor);
        Put(1, ItemName.Clothes_ReinforcedTshirt);
        FillBag();
        var find = Find((ItemName.Resources_GoldBar, 1));
        game.Press(GameKeys.Bag);
        Pause();
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.True(find.ExistItem((int)ItemName.Clothes_ReinforcedTshirt));
    }

    [Fact]
    public void Better_clothes_take_the_last_place()
    {
        const ItemName Slippers = ItemName.Clothes_HospitalSlippers, Sneakers = ItemName.Clothes_Sneakers;
        Wear(Slippers);
        Put(1, ItemName.Resources_Herbs, 6);
        FillBag();
        // One place is left for two things. The sneakers get it before the titan bar, and the
        // herbs keep all 6, since taking all gives nothing up.
        Bag[1].item = null;
        Find((ItemName.Resources_TitanBar, 1), (Sneakers, 1));
        Box.TakeAll();
        Assert.NotNull(Bag.Find((uint)Sneakers)); // they protect no better, but he is quicker in them
        Assert.NotNull(Box.Find((uint)ItemName.Resources_TitanBar));
        Assert.Equal(6u, Bag.Find((uint)ItemName.Resources_Herbs)?.currentStackSize);
    }

    /// <summary>
    /// Each deed ends as a swap: the mask lands in the very box slot the helmet came from, so no
    /// place in the bag is needed.
    /// </summary>
    [Theory]
    [InlineData("double Box/Slot 1")]
    [InlineData("right Box/Slot 1")]
    [InlineData("drag Box/Slot 1 to UI_Item_Head")]
    public void Better_clothes_change_places_with_those_he_wears_when_his_bag_is_full(string deed)
    {
        Wear(Mask);
        FillBag();
        OpenBox(5, (MilitaryHelmet, 1));
        game.Do(deed);
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        Assert.Equal((Mask, 1u), In(Box, 1));
    }

    [Fact]
    public void A_begun_stack_is_filled_up_before_the_rest_takes_a_slot_of_its_own()
    {
        // A stack of rope holds 40: of the 4 found, 1 fills up the 39 and 3 begin a new stack.
        Put(1, ItemName.Resources_Rope, 39);
        Find((ItemName.Resources_Rope, 4));
        game.Press(Key.R);
        Assert.Equal((ItemName.Resources_Rope, 40u), In(Bag, 1));
        Assert.Equal((ItemName.Resources_Rope, 3u), In(Bag, 2));
    }

    [Fact]
    public void A_larger_bag_that_is_found_is_carried_while_the_old_one_has_room()
    {
        OpenBox(1, (ItemName.Clothes_Postbag, 1));
        Box.TakeAll();
        OpenBox(1, (ItemName.Clothes_RegularBackpack, 1));
        Box.TakeAll();
        Assert.Equal(ItemName.Clothes_Postbag, Worn(EquipmentName.Bag));
        Assert.NotNull(InventoryManager.FindItemInventory(ItemName.Clothes_RegularBackpack));
    }

    [Fact]
    public void The_last_place_in_the_bag_goes_to_what_a_task_asks_for()
    {
        // Wood lies first in the box, yet the one free slot goes to the bananas, because
        // IsAskedFor is true for them.
        FillBag();
        Bag[1].item = null;
        OpenBox(3, (Wood, 3), (Bananas, 2));
        Box.IsAskedFor = static item => item == Bananas;
        game.Press(Key.R);
        Assert.Equal((Bananas, 2u), In(Bag, 2));
    }

    [Fact]
    public void What_he_has_taken_by_hand_makes_room_for_nothing_in_that_place_and_a_small_find_names_what_has()
    {
        Put(1, Axe);
        Put(2, Wood);
        FillBag();
        Put(3, Bananas); // which he swaps for cloth
        OpenBox(3, (ItemName.Resources_Cloth, 1));
        game.Do("drag Box/Slot 1 to Inventory/Slot 3");
        Assert.Equal((ItemName.Resources_Cloth, 1u), In(Bag, 3));
        Window.window.Hide();
        game.Step();
        // The notices of the first find are dropped, so that Single below counts only what the
        // exchange says.
        Said.Clear();
        Find((ItemName.Resources_PatrolMap, 1), (ItemName.Resources_GoldBar, 1), (ItemName.Resources_Herbs, 1));
        Box.IsAskedFor = static item => item is ItemName.Resources_PatrolMap or ItemName.Resources_GoldBar;
        // Map and gold bar are asked for, the herbs are not. The places come from elsewhere in the
        // bag, and the cloth he took by hand keeps slot 3.
        Window.RoomButton();
        Assert.Equal((ItemName.Resources_Cloth, 1u), In(Bag, 3));
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.Contains("make room", Assert.Single(Said));
    }

    [Fact]
    public void Food_that_he_can_eat_again_soon_can_be_left_for_a_find_that_is_worth_more()
    {
        // Bandages fill the rest, so only the fish can go. It is not rubbish, as the empty
        // FirstToBin shows, and yet it may be exchanged for gold.
        for (uint slot = 1; slot <= Bag.collectionSize; slot++) Put(slot, slot == 1 ? ItemName.Food_CannedFish : ItemName.Heal_Bandages);
        var find = Find((ItemName.Resources_GoldBar, 1));
        Box.TakeAll();
        Assert.Empty(Box.FirstToBin);
        Pause();
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.True(find.ExistItem((int)ItemName.Food_CannedFish));
    }

    [Fact]
    public void Food_makes_room_for_it_before_what_he_has_gathered_for_a_plan()
    {
        // The point put into the backpack's blueprint gives the cloth a purpose, so the fish has
        // to go instead.
        GameManager.Instance!.AddBlueprintPoints(ItemManager.database.Crafting(BlueprintCategory.Clothes)!.Making((uint)ItemName.Clothes_RegularBackpack)!._ID, 1);
        Put(1, ItemName.Resources_Cloth, 6);
        Put(2, ItemName.Food_CannedFish, 3);
        for (uint slot = 3; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        var find = Find((Wood, 2));
        Box.IsAskedFor = static item => item == Wood;
        Window.RoomButton();
        Assert.True(find.ExistItem((int)ItemName.Food_CannedFish));
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_Cloth));
    }

    [Fact]
    public void To_open_a_parcel_he_leaves_something_in_the_find_that_is_open()
    {
        // ToArray copies the list first, because destroying a box may change the cache while it is
        // walked. Without these boxes the place does not count as home.
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        var parcel = (ItemPouchInventoryItem)Put(1, ItemName.Resources_SmallParcel);
        // With generateItems off the parcel holds just the contents set here. Two things need two
        // places: the single parcel gives up its own slot when opened, and a stack of rope gives
        // the other.
        parcel.generateItems = false;
        parcel.contents = [.. new[] { Axe, Machete }.Select(static name => new ItemAmountRow(ItemManager.database[name], 1))];
        FillBag();
        var crate = Find((Wood, 1));
        game.Press(GameKeys.Bag);
        game.Click("Inventory/Slot 1");
        Pause();
        game.Press(GameKeys.UseItem);
        Assert.Null(World.Find<ItemDialog>());
        Assert.True(crate.ExistItem((int)Rope));
        Assert.NotNull(Bag.Find((uint)Axe));
        string told = World.FindAll<NoticeMessageUI>()[^1].Text; // of one press, in one notice
        Assert.Contains("Rope. Left here", told);
        Assert.Contains("Out of the paper", told);
    }

    [Fact]
    public void What_belongs_to_a_task_makes_room_for_nothing()
    {
        Put(1, ItemName.Resources_CageKey);
        FillBag();
        Find((Bananas, 2));
        Box.IsAskedFor = static item => item == Bananas;
        Window.RoomButton();
        Assert.Equal((ItemName.Resources_CageKey, 1u), In(Bag, 1));
        Assert.NotNull(Bag.Find((uint)Bananas));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_plan_makes_room_only_once_it_has_been_read_and_never_without_a_word(bool isRead)
    {
        const ItemName Plan = ItemName.Resources_BlueprintSteeldoganchor;
        // Using three pieces at once teaches the plan, and the piece that Put then sets into slot
        // 1 is to spare. Unread, the same piece is kept and rope goes instead.
        if (isRead)
        {
            Put(1, Plan, 3);
            Bag[0].item!.Use();
        }
        Put(1, Plan);
        FillBag();
        Find((Bananas, 2));
        Said.Clear();
        Box.IsAskedFor = static item => item == Bananas;
        Window.RoomButton();
        Assert.NotNull(Bag.Find((uint)Bananas));
        Assert.Equal(isRead, Bag.Find((uint)Plan) == null);
        Assert.Equal(isRead, Assert.Single(Said).Contains("Piece of a plan"));
    }

    [Fact]
    public void The_last_place_in_the_bag_goes_to_the_dearest_thing()
    {
        FillBag();
        Bag[1].item = null;
        OpenBox(3, (Wood, 3), (ItemName.Resources_TitanBar, 2));
        Box.TakeAll();
        Assert.Equal((ItemName.Resources_TitanBar, 2u), In(Bag, 2));
    }

    /// <summary>
    /// A sound bone axe is not given up for a helmet no better than his own, and neither is rope.
    /// Once worn down, the axe goes before the rope for a gold bar.
    /// </summary>
    [Fact]
    public void Worn_out_gear_stays_in_a_find_before_materials_and_nothing_makes_way_for_spare_gear()
    {
        Wear(MilitaryHelmet);
        Wear(Axe);
        var old = Put(1, ItemName.Weapons_BoneAx);
        FillBag();
        var find = Find((ItemName.Clothes_FootballHelmet, 1));
        Assert.False(Box.CanLeaveLeast);
        find.OnTriggerUnUsed(null);
        Pause();
        WearDown(old);
        Find((ItemName.Resources_GoldBar, 1));
        Assert.True(game.Sees("Leave bone axe, take gold bar"));
    }

    [Fact]
    public void What_a_full_bag_has_no_room_for_changes_places_at_one_key_with_what_he_would_miss_least()
    {
        FillBag();
        const ItemName Gold = ItemName.Resources_GoldBar;
        var find = Find((Gold, 1));
        Assert.True(game.Sees($"Leave rope × {ItemManager.database[Rope].maxStackSize}, take gold bar"));
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)Gold));
        Assert.True(find.ExistItem((int)Rope));
        Assert.False(Window.window.isVisible);
        find.OnTriggerUsed(null);
        game.Until(() => Box.Shown == find, 1);
        Assert.False(Box.IsForTheTaking);

        // With the gold gone there is a free place, and the key for taking all still fetches the
        // rope: what he has left himself is no longer offered, but he can have it back.
        find.OnTriggerUnUsed(null);
        Pause();
        InventoryManager.RemoveItem((uint)Gold, 1, false);
        find.OnTriggerUsed(null);
        game.Until(() => Box.Shown == find, 1);
        Pause();
        game.Press(Key.R);
        Assert.True(find.IsEmpty);
    }

    /// <summary>
    /// A single piece of wood is little to give up, so its staying shows that a double of the bag
    /// he wears is worth no exchange.
    /// </summary>
    [Fact]
    public void Nothing_makes_way_for_a_second_backpack_like_the_one_on_his_back()
    {
        Wear(ItemName.Clothes_MilitaryBackpack);
        Put(1, Wood, 1);
        FillBag();
        var find = Find((ItemName.Clothes_MilitaryBackpack, 1));
        game.Press(GameKeys.TakeAll);
        Assert.NotNull(Bag.Find((uint)Wood));
        Assert.True(find.ExistItem((int)ItemName.Clothes_MilitaryBackpack));
    }

    /// <summary>
    /// durability counts wear upwards, so four fifths of the maximum means nearly used up: with a
    /// maximum of 100 it becomes 80, leaving 20. The product comes first because 4 / 5 alone is
    /// integer division and gives 0.
    /// </summary>
    private static void WearDown(InventoryItemBase gear) => gear.durability = gear.MaxDurability * 4 / 5;
}
