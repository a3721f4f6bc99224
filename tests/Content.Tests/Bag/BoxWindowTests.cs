namespace Tavrel.Content.Tests.Bag;

public class BoxWindowTests : AtTheBag
{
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
    public void The_pocket_takes_the_medicine_that_a_full_bag_leaves()
    {
        FillBag();
        var crate = OpenBox(5, (ItemName.Heal_Bandages, 2), (Wood, 3));
        game.Press(Key.R);
        Assert.Equal((ItemName.Heal_Bandages, 2u), In(Window.skillbar, 1));
        Assert.Equal([Wood], crate.items.OfType<InventoryItemBase>().Select(item => (ItemName)item.ID));
    }

    [Fact]
    public void In_a_full_bag_one_key_leaves_in_the_find_as_much_as_all_the_rest_needs()
    {
        Wear(Machete);
        Put(1, ItemName.Resources_SweetPotatoFiber); // what he would miss least, but for what lies there
        FillBag();
        var crate = Find((Axe, 1), (ItemName.Resources_GoldBar, 1), (ItemName.Trash_LeakyKettle, 1), (ItemName.Resources_SweetPotatoFiber, 1));
        Assert.True(game.Sees("Leave 2 things"));
        game.Press(GameKeys.Bag);
        Pause();
        game.Press(GameKeys.PutAway);
        Assert.Null(World.Find<ItemDialog>());
        Assert.Equal(2u, InventoryManager.GetItemCount(ItemName.Resources_SweetPotatoFiber));
        Assert.Equal([Rope, Rope, ItemName.Trash_LeakyKettle], crate.items.OfType<InventoryItemBase>().Select(static left => (ItemName)left.ID).Order());

        crate.OnTriggerUnUsed(null);
        Pause();
        crate.OnTriggerUsed(null);
        game.Until(() => Box.Shown == crate, 1);
        Assert.False(Box.CanLeaveLeast); // he has just left it
    }

    [Fact]
    public void An_open_bag_that_is_left_alone_makes_no_garbage()
    {
        Wear(Machete);
        Put(1, Axe);
        long shut = Garbage();
        OpenBox(10, (Wood, 3));
        game.Do("move Inventory/Slot 1");
        Assert.InRange(Garbage(), 0, shut);

        long Garbage() => Enumerable.Range(0, 20).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }

    [Fact]
    public void Beside_a_box_a_double_click_moves_and_a_right_click_uses()
    {
        Put(1, Bananas, 5);
        GameManager.Instance!.SaveHunger(10);
        var crate = OpenBox(5, (Mask, 1), (Wood, 3));
        game.Do("right Inventory/Slot 1");
        game.Do("double Inventory/Slot 1");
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
        game.Do("right Box/Slot 1");
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.Equal((Machete, 1u), In(Bag, 1));
        Assert.True(crate.IsEmpty);

        FillBag();
        OpenBox(5, (ItemName.Weapons_Cudgel, 1));
        Pause();
        game.Do("right Box/Slot 1");
        Assert.Equal(ItemName.Weapons_Cudgel, Worn(EquipmentName.Weapon));
        Assert.Equal((Axe, 1u), In(Box, 1));
    }

    [Fact]
    public void Take_all_names_the_key_that_opened_a_find_and_another_where_that_closes_his_own_box()
    {
        OpenBox(5, (Wood, 1));
        Assert.Equal(Key.R, TakeAll());
        game.Press(Key.Escape);
        Find((Wood, 1));
        Assert.Equal(Key.E, TakeAll());

        static Key TakeAll() => World.FindObject("TakeAll")!.Need<Button>().ShownKey;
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

        for (int slot = 2; slot <= 4; slot++) WithShift($"click Inventory/Slot {slot}");
        Assert.Equal(8, Bag.Held.Count());
        Assert.Contains("no room", Said[^1]);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_he_puts_into_a_find_to_make_room_comes_last_of_all(bool isFull)
    {
        Put(1, Wood, 9);
        if (isFull) FillBag();
        Find((Bananas, 1));
        Assert.True(Box.AddItemAndRemove(Bag[0].item!));
        game.Press(Key.R);
        Assert.Equal((Bananas, 1u), In(Bag, 1));
        Assert.Equal(isFull ? 0u : 9u, InventoryManager.GetItemCount(Wood));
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
        Box.TakeAll();
        Assert.Equal(SmallPack, Worn(EquipmentName.Bag));
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        game.Until(() => Status.Instance!.ItemFeed!.Lines.Any(static line => line.Contains("more places")), 2);
        Assert.NotNull(Bag.Find((uint)ItemName.Clothes_Postbag));
        Assert.NotNull(Bag.Find((uint)Bananas));
        Assert.Empty(Said);
    }

    [Fact]
    public void In_a_full_bag_rubbish_makes_room_for_better_clothes_and_whatever_is_dear()
    {
        Wear(Mask);
        Put(1, ItemName.Trash_LeakyKettle);
        Put(2, ItemName.Resources_SweetPotatoFiber);
        FillBag();
        var find = Find((MilitaryHelmet, 1), (ItemName.Resources_GoldBar, 1));
        game.Press(Key.R);
        Assert.Equal(Mask, Worn(EquipmentName.Head));
        Assert.NotNull(Bag.Find((uint)MilitaryHelmet));
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.False(Window.window.isVisible);
        Assert.Equal([ItemName.Resources_SweetPotatoFiber, ItemName.Trash_LeakyKettle],
            find.items.OfType<InventoryItemBase>().Select(static left => (ItemName)left.ID).Order());
        string told = Assert.Single(Said);
        foreach (var item in (ItemName[])[ItemName.Resources_SweetPotatoFiber, ItemName.Trash_LeakyKettle, ItemName.Resources_GoldBar])
            Assert.Contains(ItemManager.database[item]!.nameLocalize, told, StringComparison.OrdinalIgnoreCase);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void After_a_refusal_the_use_key_takes_all_again_once_there_is_room(bool isOnAStack)
    {
        Wear(Machete);
        FillBag();
        var find = Find((isOnAStack ? Rope : Axe, 1));
        game.Press(GameKeys.Interact);
        Assert.False(find.IsEmpty);
        if (isOnAStack) Bag[1].item!.currentStackSize--;
        else Bag.RemoveItem(Bag[0].item!);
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
        Put(1, ItemName.Clothes_MilitaryBodyArmor);
        FillBag();
        var find = Find((Axe, 1));
        game.Press(Key.R);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)Axe));
        Assert.True(find.ExistItem((int)ItemName.Clothes_MilitaryBodyArmor));
    }

    [Fact]
    public void Better_clothes_take_the_last_place()
    {
        const ItemName Slippers = ItemName.Clothes_HospitalSlippers, Sneakers = ItemName.Clothes_Sneakers;
        Wear(Slippers);
        Put(1, ItemName.Resources_Herbs, 6);
        FillBag();
        Bag[1].item = null;
        Find((ItemName.Resources_TitanBar, 1), (Sneakers, 1));
        Box.TakeAll();
        Assert.NotNull(Bag.Find((uint)Sneakers)); // they protect no better, but he is quicker in them
        Assert.NotNull(Box.Find((uint)ItemName.Resources_TitanBar));
        Assert.Equal(6u, Bag.Find((uint)ItemName.Resources_Herbs)?.currentStackSize);
    }

    [Theory]
    [InlineData("double Box/Slot 1")]
    [InlineData("right Box/Slot 1")]
    [InlineData("drag Box/Slot 1 to UI_Item_Head")]
    public void Better_clothes_change_places_with_those_he_wears_when_his_bag_is_full(string deed)
    {
        Wear(Mask);
        FillBag();
        OpenBox(5, (MilitaryHelmet, 1));
        game.Press(Key.R);
        Assert.Contains("worn", Assert.Single(Said));
        game.Do(deed);
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        Assert.Equal((Mask, 1u), In(Box, 1));
    }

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
    public void A_begun_stack_is_filled_up_before_the_rest_takes_a_slot_of_its_own()
    {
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
        FillBag();
        Bag[1].item = null;
        OpenBox(3, (Wood, 3), (Bananas, 2));
        Box.IsAskedFor = static item => item == Bananas;
        game.Press(Key.R);
        Assert.Equal((Bananas, 2u), In(Bag, 2));
    }

    [Fact]
    public void In_a_full_bag_something_cheap_makes_room_for_what_a_task_asks_for()
    {
        Put(1, Axe);
        Put(2, Wood);
        FillBag();
        OpenBox(3, (Bananas, 2));
        Box.IsAskedFor = static item => item == Bananas;
        Box.TakeAll();
        Assert.Equal((Bananas, 2u), In(Bag, 2));
        Assert.Equal((Wood, 1u), In(Box, 1));
        Assert.Contains("make room", Assert.Single(Said));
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
        Said.Clear();
        Find((ItemName.Resources_PatrolMap, 1), (ItemName.Resources_GoldBar, 1), (ItemName.Resources_Herbs, 1));
        Box.IsAskedFor = static item => item is ItemName.Resources_PatrolMap or ItemName.Resources_GoldBar;
        Box.TakeAll();
        Assert.Equal((ItemName.Resources_Cloth, 1u), In(Bag, 3));
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_GoldBar));
        Assert.Contains("make room", Assert.Single(Said));
    }

    [Fact]
    public void One_notice_names_what_a_full_bag_has_no_room_for_and_what_has_made_room()
    {
        Put(1, Axe);
        Put(2, Wood);
        FillBag();
        OpenBox(3, (Bananas, 2), (ItemName.Resources_Herbs, 1));
        Box.IsAskedFor = static item => item == Bananas;
        Box.TakeAll();
        Assert.Equal("Herbs, Log. Left here: your bag is full.", Assert.Single(Said));
    }

    [Fact]
    public void What_he_has_just_taken_for_a_task_makes_no_room_for_the_rest()
    {
        Put(1, Axe);
        Put(2, Wood);
        FillBag();
        OpenBox(3, (ItemName.Resources_PatrolMap, 1), (ItemName.Resources_GoldBar, 1));
        Box.IsAskedFor = static item => item == ItemName.Resources_PatrolMap && InventoryManager.GetItemCount(item) == 0;
        Box.IsDoneWith = static item => item == ItemName.Resources_PatrolMap && InventoryManager.GetItemCount(item) > 0;
        Box.TakeAll();
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_PatrolMap));
    }

    [Fact]
    public void Food_that_he_can_eat_again_soon_can_be_left_for_a_find_that_is_worth_more()
    {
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
        GameManager.Instance!.AddBlueprintPoints(ItemManager.database.Crafting(BlueprintCategory.Clothes)!.Making((uint)ItemName.Clothes_RegularBackpack)!._ID, 1);
        Put(1, ItemName.Resources_Cloth, 6);
        Put(2, ItemName.Food_CannedFish, 3);
        for (uint slot = 3; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        OpenBox(3, (Wood, 2));
        Box.IsAskedFor = static item => item == Wood;
        Box.TakeAll();
        Assert.Equal((ItemName.Food_CannedFish, 3u), In(Box, 1));
        Assert.NotNull(Bag.Find((uint)ItemName.Resources_Cloth));
    }

    [Fact]
    public void To_open_a_parcel_he_leaves_something_in_the_find_that_is_open()
    {
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        var parcel = (ItemPouchInventoryItem)Put(1, ItemName.Resources_SmallParcel);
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
    }

    [Fact]
    public void What_belongs_to_a_task_makes_room_for_nothing()
    {
        Put(1, ItemName.Resources_CageKey);
        FillBag();
        OpenBox(3, (Bananas, 2));
        Box.IsAskedFor = static item => item == Bananas;
        Box.TakeAll();
        Assert.Equal((ItemName.Resources_CageKey, 1u), In(Bag, 1));
        Assert.Equal((Bananas, 2u), In(Bag, 2));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_plan_makes_room_only_once_it_has_been_read_and_never_without_a_word(bool isRead)
    {
        const ItemName Plan = ItemName.Resources_BlueprintSteeldoganchor;
        if (isRead)
        {
            Put(1, Plan, 3);
            Bag[0].item!.Use();
        }
        Put(1, Plan);
        FillBag();
        OpenBox(3, (Bananas, 2));
        Said.Clear();
        Box.IsAskedFor = static item => item == Bananas;
        Box.TakeAll();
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

    [Fact]
    public void One_key_puts_away_what_is_of_no_use_on_the_way_like_to_like()
    {
        var first = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        first.AddItem((int)Wood, 2);
        Put(1, Wood, 5);
        Put(2, Rope, 3);
        Put(3, Bananas, 2);
        Put(4, Axe);
        Put(5, Axe); // the spare
        var crate = OpenBox(5);
        game.Press(GameKeys.PutAway);
        Assert.Equal([Bananas, Axe], Bag.Held.Select(item => (ItemName)item.ID));
        Assert.True(crate.ExistItem((int)Axe));
        Assert.Equal(7u, first.items.Single(item => item?.ID == (uint)Wood)!.currentStackSize);
    }

    [Fact]
    public void Of_his_gear_the_best_for_each_use_stays_with_him_at_home()
    {
        const ItemName Sword = ItemName.Weapons_HomemadeSword, Rifle = ItemName.Weapons_HuntingRifle;
        Wear(Sword);
        Wear(MilitaryHelmet);
        ItemName[] spare = [Machete, ItemName.Weapons_Cudgel, ItemName.Weapons_BoneAx, ItemName.Weapons_Pistol, ItemName.Clothes_FootballHelmet];
        ItemName[] best = [ItemName.Weapons_Shovel, Axe, ItemName.Weapons_IronPickaxe, Rifle]; // the shovel hits harder than the sword
        foreach (var (i, item) in spare.Concat(best).Index()) Put((uint)i + 1, item);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal(best, Bag.Held.Select(static item => (ItemName)item.ID));
        foreach (var item in spare) Assert.True(HomeStock.Stored((uint)item) > 0, $"{item}");
    }

    [Fact]
    public void A_hatchet_stays_with_a_better_blade_only_until_there_is_an_axe()
    {
        const ItemName Hatchet = ItemName.Weapons_Hatchet;
        Wear(ItemName.Weapons_AdvancedMachete);
        Put(1, Hatchet);
        Assert.DoesNotContain(Box.Surplus, static own => own.ID == (uint)Hatchet);
        Put(2, Axe);
        Assert.Contains(Box.Surplus, static own => own.ID == (uint)Hatchet);
    }

    [Fact]
    public void Spare_gear_stays_in_a_find_before_materials_and_nothing_makes_way_for_it()
    {
        Wear(MilitaryHelmet);
        Wear(Axe);
        Put(1, ItemName.Weapons_BoneAx);
        FillBag();
        var find = Find((ItemName.Clothes_FootballHelmet, 1));
        Assert.False(Box.CanLeaveLeast);
        find.OnTriggerUnUsed(null);
        Pause();
        Find((Wood, 1));
        Assert.True(game.Sees("Leave bone axe"));
    }

    [Fact]
    public void What_he_has_taken_out_of_a_box_by_itself_is_not_put_away_until_he_puts_it_back()
    {
        var own = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        Array.Clear(own.items);
        own.AddItem((int)Rope, 2);
        Put(1, Wood, 5);
        own.OnTriggerUsed(null);
        game.Until(() => game.Sees("Box/Slot 1"), 1);
        game.Do("double Box/Slot 1");
        game.Press(GameKeys.PutAway);
        Assert.Equal([Rope], Bag.Held.Select(item => (ItemName)item.ID));

        Box.GiveAll();
        Put(1, Rope);
        Box.PutAway();
        Assert.Empty(Bag.Held);
    }

    [Fact]
    public void What_the_open_box_has_no_room_for_goes_into_another_and_what_stays_is_named()
    {
        Put(1, Rope, 3);
        OpenBox(1, (Wood, 1));
        game.Press(GameKeys.PutAway);
        Assert.Empty(Bag.Held);
        Assert.Equal(3u, HomeStock.Stored((uint)Rope));

        foreach (var box in HomeStock.Boxes)
            while (box.items.Count(static item => item != null) < box.BoxSize) box.AddItem((int)ItemName.Resources_Paint, 20);
        Put(1, ItemName.Resources_Nails);
        Box.PutAway();
        Assert.Single(Bag.Held);
        Assert.Contains("Nails", Said[^1]);
    }

    [Fact]
    public void What_has_no_like_at_home_goes_to_the_box_with_its_sort()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        BoxTrigger[] boxes = [.. HomeStock.Boxes.Take(2)];
        boxes[0].AddItem((int)Wood, 2);
        boxes[1].AddItem((int)Mask, 1);
        Put(1, ItemName.Clothes_Cowboyhat);
        Put(2, Rope, 3);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.True(boxes[0].ExistItem((int)Rope));
        Assert.NotNull(Bag.Find((uint)ItemName.Clothes_Cowboyhat)); // better than what he wears
        Assert.True(Bag.Find((uint)ItemName.Clothes_Cowboyhat)!.Use() >= 0);
        Pause();
        Put(1, ItemName.Clothes_Cowboyhat);
        Pause();
        game.Press(GameKeys.PutAway);
        Assert.True(boxes[1].ExistItem((int)ItemName.Clothes_Cowboyhat));
    }

    [Fact]
    public void Weapons_are_put_into_a_box_and_not_into_the_sink()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var sink = HomeStock.Boxes.First();
        sink.Object.Add<FurnitureStatAffector>()._stat = ItemManager.database.Hero.statWater;
        sink.AddItem((int)Machete, 1);
        Put(1, Axe);
        Put(2, Axe); // the spare
        Box.Stow();
        Assert.False(sink.ExistItem((int)Axe));
        Assert.Contains(HomeStock.InBoxes, static item => item.ID == (uint)Axe);
    }

    [Fact]
    public void What_is_put_away_before_a_wardrobe_goes_to_the_box_with_its_sort_while_that_has_room()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        var shed = HomeStock.Boxes.First();
        shed.AddItem((int)Wood, 2);
        Put(1, Rope, 3);
        var wardrobe = OpenBox(10, (Mask, 1));
        game.Press(GameKeys.PutAway);
        Assert.True(shed.ExistItem((int)Rope));

        foreach (var box in HomeStock.Boxes)
            while (box.items.Count(static item => item != null) < box.BoxSize) box.AddItem((int)ItemName.Resources_Paint, 20);
        Put(1, ItemName.Resources_Nails);
        Box.PutAway();
        Assert.True(wardrobe.ExistItem((int)ItemName.Resources_Nails));
    }

    [Fact]
    public void At_home_the_same_key_empties_the_bag_without_an_open_box()
    {
        var first = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        first.AddItem((int)Wood, 2);
        Put(1, Wood, 5);
        Put(2, Bananas, 2);
        Put(3, Rope, 3);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal([Bananas], Bag.Held.Select(item => (ItemName)item.ID));
        Assert.Equal(7u, first.items.Single(item => item?.ID == (uint)Wood)!.currentStackSize);
        Assert.Equal(3u, HomeStock.Stored((uint)Rope));
    }

    [Fact]
    public void The_use_key_closes_a_box_that_it_has_opened_and_takes_a_small_find()
    {
        Put(1, Rope, 3);
        var own = OpenBox(5, (Wood, 1));
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
        Assert.Equal([Rope], Bag.Held.Select(item => (ItemName)item.ID));
        Assert.True(own.ExistItem((int)Wood));

        Find((Wood, 3));
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
        Assert.Equal([Rope, Wood], Bag.Held.Select(item => (ItemName)item.ID));
    }

    [Fact]
    public void The_use_key_empties_a_large_find_and_closes_it_once_there_is_room_for_no_more()
    {
        (ItemName, uint)[] things = [(Wood, 3), (Rope, 1), (Bananas, 1), (Axe, 1), (Mask, 1), (ItemName.Heal_Bandages, 1)];
        Find(things);
        Assert.True(game.Sees("Inventory/Slot 1"));
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
        Assert.Contains(Wood, Bag.Held.Select(item => (ItemName)item.ID));

        FillBag();
        Find(things);
        game.Press(GameKeys.Interact);
        Assert.True(Window.window.isVisible);
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void A_small_find_stands_alone_until_it_is_taken_or_the_rest_of_the_bag_is_wanted()
    {
        Find((Wood, 3), (Rope, 1));
        Assert.False(game.Sees("Inventory/Slot 1"));
        game.Press(Key.R);
        Assert.False(Window.window.isVisible);
        Assert.Equal([Wood, Rope], Bag.Held.Select(item => (ItemName)item.ID).Order());

        Find((Bananas, 1), (Axe, 1), (Mask, 1));
        Assert.True(game.Sees("Box/Slot 3"));
        game.Press(GameKeys.Bag);
        Assert.True(game.Sees("Inventory/Slot 1"));
        game.Press(GameKeys.Bag);
        Assert.False(Window.window.isVisible);
    }

    [Theory, InlineData(Wood), InlineData(Axe)]
    public void What_stays_of_a_small_find_lies_there_until_he_walks_on(ItemName thing)
    {
        Wear(Machete);
        FillBag();
        var find = Find((thing, 1));
        Assert.False(game.Sees("Inventory/Slot 1"));
        game.Press(Key.R);
        Assert.False(game.Sees("Inventory/Slot 1"));
        Assert.Contains("full", World.Find<BoxPanel>()!.names.Text, StringComparison.OrdinalIgnoreCase);
        Assert.Empty(Said);
        Assert.True(Window.window.isVisible);
        game.Do("hold W 0.3");
        Assert.False(Window.window.isVisible);
        Assert.True(find.ExistItem((int)thing));
    }

    [Fact]
    public void What_a_full_bag_has_no_room_for_changes_places_at_one_key_with_what_he_would_miss_least()
    {
        FillBag();
        var find = Find((Wood, 1));
        Assert.True(game.Sees("Leave rope"));
        game.Press(Key.R);
        Assert.False(game.Sees("Inventory/Slot 1"));
        Assert.True(game.Sees("Leave rope"));
        game.Press(GameKeys.PutAway);
        Assert.NotNull(Bag.Find((uint)Wood));
        Assert.True(find.ExistItem((int)Rope));
        Assert.False(Window.window.isVisible);
    }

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

    /// <summary>His belt stays in sight, with the key on it.</summary>
    [Fact]
    public void Over_a_find_the_pockets_key_heals_and_another_wears_what_is_better()
    {
        Wear(Mask);
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(ItemName.Heal_Bandages, 2));
        GameManager.Instance!.SaveHP(60);
        Find((MilitaryHelmet, 1), (Wood, 1));
        game.Press(GameKeys.Pocket);
        Assert.Equal(1u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
        Assert.Equal(Mask, Worn(EquipmentName.Head));
        Assert.True(Window.window.isVisible);
        game.Press(GameKeys.Wear);
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Better_clothes_in_a_small_find_are_put_on_at_one_key(bool isFull)
    {
        Wear(Mask);
        if (isFull) FillBag();
        var find = Find((MilitaryHelmet, 1), (Wood, 1));
        game.Press(GameKeys.Wear);
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        Assert.Equal(isFull, find.ExistItem((int)Mask));
        Assert.True(find.ExistItem((int)Wood));
        Assert.False(game.Sees("Wear"));
    }

    [Fact]
    public void A_stronger_weapon_is_taken_in_hand_at_one_key_out_of_a_find_and_out_of_the_bag()
    {
        Wear(ItemName.Weapons_Shovel);
        Find((ItemName.Weapons_HomemadeSword, 1), (Wood, 1));
        Assert.True(game.Sees("Take in hand"));
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Weapons_HomemadeSword, Worn(EquipmentName.Weapon));
        Assert.False(game.Sees("Take in hand"));

        Window.window.Hide();
        Pause();
        Put(5, ItemName.Weapons_TitaniumSword);
        Open();
        Pause();
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Weapons_TitaniumSword, Worn(EquipmentName.Weapon));
    }

    [Fact]
    public void Whoever_walks_on_leaves_a_small_find_where_it_is()
    {
        var find = Find((Wood, 3));
        var stood = game.HeroObject.Position;
        game.Do("hold W 0.5");
        Assert.False(Window.window.isVisible);
        Assert.NotEqual(stood, game.HeroObject.Position);
        Assert.True(find.ExistItem((int)Wood));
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

    [Fact]
    public void The_use_key_takes_what_a_task_has_sent_him_for_out_of_a_box_of_his_own()
    {
        Box.IsSentTo = static box => box.ExistItem((int)Rope);
        var own = OpenBox(5, (Rope, 1), (Wood, 2));
        game.Press(GameKeys.Interact);
        Assert.True(own.IsEmpty);
        game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void The_use_key_still_takes_a_find_into_which_he_has_put_something_to_make_room()
    {
        FillBag();
        var find = Find((Wood, 1));
        Box.AddItemAndRemove(Bag[0].item!);
        game.Press(GameKeys.Interact);
        Assert.False(find.ExistItem((int)Wood));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_use_key_takes_what_others_have_put_into_his_box_and_leaves_his_own_things(bool hasLookedIn)
    {
        var chest = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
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
        if (!hasLookedIn) game.Press(GameKeys.Interact);
        Assert.False(Window.window.isVisible);
        Assert.True(chest.ExistItem((int)Wood));

        void Open()
        {
            Pause();
            chest.OnTriggerUsed(null);
            game.Until(() => game.Sees("Box/Slot 1"), 1);
        }
    }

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
        OpenBox(5, (Rope, 1)).onlyGives = true;
        game.Do("double Inventory/Slot 1");
        game.Do("drag Inventory/Slot 1 to Box/Slot 2");
        Assert.Equal((Wood, 5u), In(Bag, 1));
        Box.TakeAll();
        Assert.Equal((Rope, 1u), In(Bag, 2));
    }

    [Fact]
    public void Beside_a_crate_that_only_gives_things_are_put_away_into_his_own_boxes()
    {
        Put(1, Wood, 5);
        OpenBox(5, (Rope, 1)).onlyGives = true;
        game.Press(GameKeys.PutAway);
        Assert.Null(In(Bag, 1));
        Assert.Equal(5, HomeStock.InBoxes.Where(static item => item.ID == (uint)Wood).Sum(static item => item.currentStackSize));
        Assert.Null(Box.Find((uint)Wood));
    }

    [Fact]
    public void Of_much_food_only_three_kinds_stay_with_him_when_he_puts_things_away()
    {
        ItemName[] food = [ItemName.Food_RawMeat, ItemName.Food_WaterBottle, ItemName.Food_CannedMeat, ItemName.Food_CannedFish, Bananas, ItemName.Food_Berries, ItemName.Food_SodaBottle];
        foreach (var (slot, kind) in food.Index()) Put((uint)slot + 1, kind, (uint)(10 - slot));
        OpenBox(10);
        game.Press(GameKeys.PutAway);
        Assert.Equal(food[1..4], Bag.Held.Select(static item => (ItemName)item.ID));
        Assert.Equal(4, Box.Held.Count());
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

        static float FromTheMiddle()
        {
            var panels = World.Find<BagScreen>()!.panels;
            var screen = panels.Object.Parent!.Area();
            float[] edges = [.. panels.Object.Children.Where(static panel => panel.IsActive).Select(panel => panel.Area().BoxIn(screen)).SelectMany(static box => new[] { box.Left, box.Right })];
            return (edges.Min() + edges.Max()) / 2 - screen.Width / 2;
        }
    }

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
        Assert.True(bench.SwapOrMerge(0, Bag, 0));
        Assert.Equal([(Wood, 5), (Wood, most)], new[] { In(bench, 1), In(Bag, 1) });
    }
}
