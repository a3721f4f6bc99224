/*
 * Fills the bag, presses the key that puts things away, and checks where each thing ends up: in
 * the open box, in a box at home, or still with the hero. Tests arrange the boxes, the worn gear
 * and the bag first, since the choice depends on all three. They then press PutAway at an opened
 * box or after the Bag key, or call Box.Stow or Box.PutAway directly. Results are read from
 * Bag.Held, HomeStock and the box itself, and the last entry of Said holds what the player was
 * told.
 */
namespace Tavrel.Content.Tests.Bag;

/// <summary>
/// Two rules help in reading the tests: Put counts slots from 1 while Bag[n] counts from 0, and
/// durability grows with wear, so a higher number means a worse thing.
/// </summary>
public class PuttingAwayTests : AtTheBag
{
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
        // The 5 logs join the 2 already at home although another crate is open. Single also
        // demands that they form one stack of 7.
        Assert.Equal(7u, first.items.Single(item => item?.ID == (uint)Wood)!.currentStackSize);
    }

    [Fact]
    public void Of_his_gear_the_best_for_each_use_stays_with_him_at_home()
    {
        const ItemName Sword = ItemName.Weapons_HomemadeSword, Rifle = ItemName.Weapons_HuntingRifle;
        Wear(Sword);
        Wear(MilitaryHelmet);
        ItemName[] spare = [Machete, ItemName.Weapons_Cudgel, ItemName.Weapons_BoneAx, ItemName.Weapons_HomemadeRifle, ItemName.Clothes_FootballHelmet];
        ItemName[] best = [ItemName.Weapons_Shovel, Axe, ItemName.Weapons_IronPickaxe, Rifle]; // the shovel hits harder than the sword
        // The spare things get the lower slots, so keeping the first of each kind that comes along
        // would fail.
        foreach (var (i, item) in spare.Concat(best).Index()) Put((uint)i + 1, item);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal(best, Bag.Held.Select(static item => (ItemName)item.ID));
        foreach (var item in spare) Assert.True(HomeStock.Stored((uint)item) > 0, $"{item}");
    }

    /// <summary>
    /// The spare boots are six tenths gone. They stay when his own are nine tenths gone, and go
    /// into a box when his are only two tenths gone.
    /// </summary>
    [Theory, InlineData(9, true), InlineData(2, false)]
    public void Boots_less_worn_than_his_stay_with_him_once_his_are_wearing_out(int tenthsGone, bool stay)
    {
        const ItemName Boots = ItemName.Clothes_BootsReinforced;
        Wear(Boots);
        var worn = InventoryManager.GetCurrentEquippableItem(EquipmentName.Boots)!;
        // The multiplication has to come first: tenthsGone / 10 in whole numbers would be 0.
        worn.durability = worn.MaxDurability * tenthsGone / 10;
        var spare = Put(1, Boots);
        spare.durability = spare.MaxDurability * 6 / 10;
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal(stay, Bag.Find((uint)Boots) != null);
    }

    [Fact]
    public void Neither_a_slow_gun_nor_better_armour_takes_the_place_of_what_he_needs_as_well()
    {
        Wear(Machete);
        Wear(MilitaryHelmet);
        ItemName[] kept = [ItemName.Weapons_HomemadeRifle, ItemName.Weapons_SmugglingPistol, ItemName.Weapons_FlareGun, ItemName.Clothes_GasMask];
        foreach (var (i, item) in kept.Index()) Put((uint)i + 1, item);
        Put(5, ItemName.Clothes_GasMask); // the spare
        // Both masks have the same ID, so it is the single entry that counts: one mask can be
        // spared and one is kept, though he wears a better-armoured helmet.
        Assert.Equal([In(Bag, 5)!.Value.Item1], Box.LeastMissed.Select(static own => (ItemName)own.ID));
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal(kept, Bag.Held.Select(static item => (ItemName)item.ID));
    }

    [Fact]
    public void A_hatchet_stays_with_a_better_blade_only_until_there_is_an_axe()
    {
        const ItemName Hatchet = ItemName.Weapons_Hatchet;
        Wear(ItemName.Weapons_AdvancedMachete);
        Put(1, Hatchet);
        // The machete is the better weapon but does not replace the hatchet; only the axe does.
        // Surplus is read again after the axe arrives, with the hatchet left where it was.
        Assert.DoesNotContain(Box.Surplus, static own => own.ID == (uint)Hatchet);
        Put(2, Axe);
        Assert.Contains(Box.Surplus, static own => own.ID == (uint)Hatchet);
    }

    [Fact]
    public void What_he_has_taken_out_of_a_box_by_itself_is_not_put_away_until_he_puts_it_back()
    {
        var own = BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!;
        // The box is emptied first so that the rope lies in slot 1, which the double click takes
        // from.
        Array.Clear(own.items);
        own.AddItem((int)Rope, 2);
        Put(1, Wood, 5);
        own.OnTriggerUsed(null);
        game.Until(() => game.Sees("Box/Slot 1"), 1);
        game.Do("double Box/Slot 1");
        game.Press(GameKeys.PutAway);
        // The wood goes and the rope stays, because he has just taken it out himself.
        Assert.Equal([Rope], Bag.Held.Select(item => (ItemName)item.ID));

        // Giving the rope back ends that exception, so the next rope is put away like anything
        // else.
        Box.GiveAll();
        Put(1, Rope);
        Box.PutAway();
        Assert.Empty(Bag.Held);
    }

    [Fact]
    public void What_the_open_box_has_no_room_for_goes_into_another_and_what_stays_is_named()
    {
        Put(1, Rope, 3);
        // The box has one place and wood is in it, so the rope must go to a box at home.
        OpenBox(1, (Wood, 1));
        game.Press(GameKeys.PutAway);
        Assert.Empty(Bag.Held);
        Assert.Equal(3u, HomeStock.Stored((uint)Rope));

        // Each box gets stacks of 20 paint until no slot is empty. The loop ends only if each call
        // fills a new slot, so the number has to be a full stack.
        foreach (var box in HomeStock.Boxes)
            while (box.items.Count(static item => item != null) < box.BoxSize) box.AddItem((int)ItemName.Resources_Paint, 20);
        Put(1, ItemName.Resources_Nails);
        Box.PutAway();
        Assert.Single(Bag.Held);
        Assert.Contains("Nails", Said[^1]);
    }

    [Fact]
    public void Nothing_that_has_gone_into_any_box_is_named_as_left_over()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        HomeStock.Boxes.First().AddItem((int)Wood, 2);
        Wear(Machete);
        Put(1, Wood, 5);
        Put(2, Axe);
        Put(3, Axe); // the spare
        Put(4, Axe); // and another
        Put(5, Rope, 3);
        // The open box has a single place for two spare axes, wood and rope, so the things must be
        // spread over several boxes.
        OpenBox(1);
        game.Press(GameKeys.PutAway);
        Assert.Equal([Axe], Bag.Held.Select(static item => (ItemName)item.ID));
        // The logs may lie at home or in the open box, which HomeStock does not count, so both are
        // added: 2 + 5 = 7.
        Assert.Equal(7u, HomeStock.Stored((uint)Wood) + (uint)Box.Held.Where(static item => item.ID == (uint)Wood).Sum(static item => item.currentStackSize));
        Assert.DoesNotContain("No room left", Said[^1]);
    }

    [Fact]
    public void In_a_full_home_he_is_told_how_he_can_make_another_box()
    {
        foreach (var box in HomeStock.Boxes)
            while (box.items.Count(static item => item != null) < box.BoxSize) box.AddItem((int)ItemName.Resources_Paint, 20);
        Put(1, Wood, 9);
        // A new box needs a place in the bag when it is made. With the bag full as well, the
        // advice must begin with throwing something away; 9/4 means nine logs held and four
        // needed.
        FillBag();
        Box.Stow();
        Assert.Contains("Throw one thing away, then make another box (B): log 9/4", Said[^1]);
        // This frees a slot other than the one with the logs, so only the first half of the advice
        // falls away.
        Bag.RemoveItem(Bag[4].item!);
        game.Step();
        Box.Stow();
        Assert.Contains("Make another box (B): log 9/4", Said[^1]);
        game.Craft(ItemName.Furniture_Box);
        Assert.NotNull(Bag.Find((uint)ItemName.Furniture_Box));
        // Once the box is in the bag, the advice moves on from making it to putting it up.
        Box.Stow();
        Assert.Contains("Put up the box", Said[^1]);
    }

    [Fact]
    public void What_has_no_like_at_home_goes_to_the_box_with_its_sort()
    {
        foreach (var box in HomeStock.Boxes) Array.Clear(box.items);
        BoxTrigger[] boxes = [.. HomeStock.Boxes.Take(2)];
        // Wood marks the first box as the place for materials, and the mask marks the second as
        // the place for clothes.
        boxes[0].AddItem((int)Wood, 2);
        boxes[1].AddItem((int)Mask, 1);
        Put(1, ItemName.Clothes_Cowboyhat);
        Put(2, Rope, 3);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.True(boxes[0].ExistItem((int)Rope));
        Assert.NotNull(Bag.Find((uint)ItemName.Clothes_Cowboyhat)); // better than what he wears
        // Use puts the hat on, so this check also changes the scene: the next hat is no longer
        // better than what he wears and can be put away.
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
        // Water makes the first box a sink. The machete inside would draw the axe there by its
        // sort, so the test shows that being a sink outweighs that.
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
        // The open wardrobe has room, but it holds clothes; the rope belongs with the wood in the
        // shed.
        Assert.True(shed.ExistItem((int)Rope));

        foreach (var box in HomeStock.Boxes)
            while (box.items.Count(static item => item != null) < box.BoxSize) box.AddItem((int)ItemName.Resources_Paint, 20);
        // The opened wardrobe is not among HomeStock.Boxes and so was not filled with paint. It is
        // the only place left, and its sort no longer matters.
        Put(1, ItemName.Resources_Nails);
        Box.PutAway();
        Assert.True(wardrobe.ExistItem((int)ItemName.Resources_Nails));
    }

    [Fact]
    public void Whoever_is_sent_to_a_buyer_keeps_the_five_spare_things_that_sell_best()
    {
        Wear(ItemName.Weapons_AdvancedMachete);
        for (uint slot = 1; slot <= 6; slot++) Put(slot, Machete);
        // Half its durability is used up, which makes this machete the worst of six. It lies in
        // the middle, so dropping the first or the last would not pass.
        Bag[3].item!.durability = Bag[3].item!.MaxDurability / 2;
        // The object itself is remembered, because all six share one ID and only the reference
        // tells them apart.
        var worst = Bag[3].item!;
        // The old answer is kept and put back at the end, so that the changed one holds for this
        // test only.
        var asked = Box.HasHimSell;
        Box.HasHimSell = static () => true;
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.PutAway);
        Assert.Equal(5, Bag.Held.Count());
        Assert.DoesNotContain(worst, Bag.Held);
        Box.HasHimSell = asked;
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
        // Food stays with him; the wood and the rope find their boxes though none was opened.
        Assert.Equal([Bananas], Bag.Held.Select(item => (ItemName)item.ID));
        Assert.Equal(7u, first.items.Single(item => item?.ID == (uint)Wood)!.currentStackSize);
        Assert.Equal(3u, HomeStock.Stored((uint)Rope));
    }

    [Fact]
    public void Beside_a_crate_that_only_gives_things_are_put_away_into_his_own_boxes()
    {
        Put(1, Wood, 5);
        // The crate has free places, so only this flag keeps the wood out of it.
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
        // The stacks shrink from 10 raw meat to 4 soda bottles, so each kind has its own count.
        foreach (var (slot, kind) in food.Index()) Put((uint)slot + 1, kind, (uint)(10 - slot));
        OpenBox(10);
        game.Press(GameKeys.PutAway);
        // The range leaves out its end: water, canned meat and canned fish stay. Raw meat goes
        // despite being the largest stack, and with it the last three kinds, which makes four in
        // the box.
        Assert.Equal(food[1..4], Bag.Held.Select(static item => (ItemName)item.ID));
        Assert.Equal(4, Box.Held.Count());
    }
}
