/*
 * Plays through wearing and taking off: clothes, weapons, the pocket and packs that add slots to
 * the bag. Tests dress the hero first, lay candidates into the bag, act by mouse or key, and then
 * read both the worn places and the slots, since a swap must lose nothing on either side. Several
 * also check the hints that guide the player: the comparison card, the sign for better gear, the
 * badge and the lit slots.
 */
namespace Tavrel.Content.Tests.Bag;

public class DressingTests : AtTheBag
{
    [Fact]
    public void Gear_goes_only_where_it_belongs_and_the_card_compares_it_with_what_is_worn()
    {
        Wear(Machete);
        Put(1, Axe);
        Put(2, Wood, 3);
        Open();
        game.Do("move Inventory/Slot 1");
        var card = InfoBox.Instance!.card;
        Assert.Equal("Fire axe,  Tier III", card.Item!.Name);
        Assert.StartsWith("+", Array.Find(card.Facts, fact => fact.Name == "Damage").Change);

        // Both drags must fail: an axe does not go on the head, and the machete cannot trade
        // places with wood, which is no weapon. Only the double click below makes a swap.
        game.Do("drag Inventory/Slot 1 to UI_Item_Head");
        game.Do("drag UI_Item_Weapon to Inventory/Slot 2");
        Assert.Equal([null, Machete], new[] { Worn(EquipmentName.Head), Worn(EquipmentName.Weapon) });

        game.Do("double Inventory/Slot 1");
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.Equal((Machete, 1u), In(Bag, 1));
    }

    [Fact]
    public void A_weapon_is_marked_if_it_does_more_damage_in_a_second_and_a_good_deal_more_if_its_blows_are_lighter()
    {
        Wear(ItemName.Weapons_MinersMaul);
        Put(1, ItemName.Weapons_AnvilHammer);
        Put(2, ItemName.Weapons_OfficersSabre);
        Put(3, ItemName.Weapons_Hatchet);
        Open();
        Assert.True(Face(1).IsBetter);
        Assert.False(Face(2).IsBetter);
        Assert.False(Face(3).IsBetter);

        // Reads the sign from the slot on the screen, so the test covers what the player sees as
        // well as the comparison behind it.
        static ItemFace Face(uint slot) => World.FindAll<ItemCollectionSlotUI>().First(place => place.itemCollection == Bag && place.index == slot - 1).face.Item!;
    }

    [Fact]
    public void A_gun_with_a_handful_of_shots_is_no_better_than_one_for_every_day_and_one_with_ten_says_so()
    {
        Wear(ItemName.Weapons_Revolver);
        var harpoonGun = Put(1, ItemName.Weapons_HarpoonGun);
        // With so few shots left the gun must not count as better than the revolver, whatever its
        // damage.
        harpoonGun.durability = 2;
        Assert.False(InventoryManager.IsBetter(harpoonGun));
        Assert.True(InventoryManager.IsBetter(Put(2, ItemName.Weapons_AK74)));
        var nailGun = Put(3, ItemName.Weapons_NailGun);
        Assert.True(InventoryManager.IsBetter(nailGun));
        Assert.Contains($"→ {InventoryManager.BlowsLeftIn(nailGun)}", InfoBox.AgainstWorn([(EquippableInventoryItem)nailGun]));
    }

    /// <summary>
    /// Four things are at hand but the badge counts 2. One press dresses body and head and leaves
    /// the machete alone, and a second must not exchange the armour for the lesser shirt or the
    /// gown.
    /// </summary>
    [Fact]
    public void One_press_puts_on_all_that_is_better_while_nothing_is_chosen()
    {
        Wear(ItemName.Clothes_HospitalGown);
        Put(1, ItemName.Clothes_MilitaryBodyArmor);
        Put(2, ItemName.Clothes_ReinforcedTshirt);
        Playthrough.Give(MilitaryHelmet);
        Playthrough.Give(Machete);
        Assert.Equal(2, Status.Instance!.BagButton!.Badge);
        Open();
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Clothes_MilitaryBodyArmor, Worn(EquipmentName.Body));
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        Assert.Null(Worn(EquipmentName.Weapon));
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Clothes_MilitaryBodyArmor, Worn(EquipmentName.Body));
    }

    /// <summary>
    /// The same key does two things in turn: first it puts on the helmet, and only when the button
    /// has changed to Take in hand does it change the weapon.
    /// </summary>
    [Fact]
    public void A_weapon_waits_for_a_press_of_its_own()
    {
        Wear(Machete);
        Put(1, MilitaryHelmet);
        Put(2, ItemName.Weapons_TitaniumSword);
        Open();
        Assert.True(game.Sees("Wear"));
        game.Press(GameKeys.Wear);
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
        Assert.Equal(Machete, Worn(EquipmentName.Weapon));
        Assert.True(game.Sees("Take in hand"));
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Weapons_TitaniumSword, Worn(EquipmentName.Weapon));
    }

    [Fact]
    public void After_a_chosen_garment_the_next_press_puts_on_the_rest_and_not_the_old_one()
    {
        Wear(ItemName.Clothes_HospitalGown);
        Put(1, ItemName.Clothes_ReinforcedTshirt);
        Put(2, MilitaryHelmet);
        Open();
        game.Do("click Inventory/Slot 1");
        game.Press(GameKeys.Wear);
        // Nothing is chosen any more, so this press looks for what is better: the helmet, but not
        // the gown that has just come off.
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Clothes_ReinforcedTshirt, Worn(EquipmentName.Body));
        Assert.Equal(MilitaryHelmet, Worn(EquipmentName.Head));
    }

    [Fact]
    public void Only_the_places_that_fit_light_up_while_something_is_carried()
    {
        Put(1, Mask);
        Open();
        game.Press(Key.Right);
        game.Press(Key.Enter);
        // Range(2, 9) is slots 2 to 10, all but the one the mask came from. Both lists are in text
        // order, where Slot 10 comes before Slot 2.
        Assert.Equal([.. Enumerable.Range(2, 9).Select(slot => $"Slot {slot}").Order(), "UI_Item_Head", "UI_Item_Pocket"], Lit());
        game.Press(Key.Enter);
        Assert.Empty(Lit());

        static string[] Lit() => [.. World.FindAll<Slot>().Where(slot => slot.Sign == DropSign.Accepts).Select(slot => slot.Name).Order()];
    }

    /// <summary>
    /// An axe without stats and with no durability at all is refused by either way of putting it
    /// on, with exactly one notice.
    /// </summary>
    [Theory]
    [InlineData("double Inventory/Slot 1")]
    [InlineData("drag Inventory/Slot 1 to UI_Item_Weapon")]
    public void What_stands_no_wear_is_not_put_on(string deed)
    {
        var axe = Put(1, Axe);
        axe.stats = [];
        axe.MaxDurability = 0;
        Open();
        game.Do(deed);
        Assert.Null(Worn(EquipmentName.Weapon));
        Assert.Single(Said);
    }

    /// <summary>
    /// Three ways to swap, each in three rounds: small for large with a full bag, back again while
    /// the added room holds wood, which is refused, and back once the wood is gone.
    /// </summary>
    [Theory]
    [InlineData("drag Inventory/Slot 2 to UI_Item_Bag")]
    [InlineData("drag UI_Item_Bag to Inventory/Slot 2")]
    [InlineData("right Inventory/Slot 2")]
    public void One_bag_takes_the_place_of_another_when_nothing_is_lost_by_it(string swap)
    {
        Wear(SmallPack);
        Put(2, LargePack);
        FillBag();
        Open();
        game.Do(swap);
        Assert.Equal(LargePack, Worn(EquipmentName.Bag));
        uint small = Belongings.BagSize + RoomOf(SmallPack), large = Belongings.BagSize + RoomOf(LargePack);
        Assert.Equal(large, Bag.collectionSize);
        // The swap itself needs no free slot: the small pack takes the place of the large one, so
        // as many slots are filled as before.
        Assert.Equal((int)small, Bag.Held.Count());
        Assert.Equal((SmallPack, 1u), In(Bag, 2));

        // This slot exists only while the large pack is worn, so the smaller one would leave the
        // wood without a place.
        Put(large - 2, Wood);
        Pause();
        game.Do(swap);
        Assert.Equal(LargePack, Worn(EquipmentName.Bag));
        Assert.Equal(large, Bag.collectionSize);
        Assert.Contains($"last {large - small} slots", Assert.Single(Said));

        Bag.RemoveItem((uint)Wood, 1);
        Pause();
        game.Do(swap);
        Assert.Equal(SmallPack, Worn(EquipmentName.Bag));
        Assert.Equal(small, Bag.collectionSize);
        Assert.Equal((int)small, Bag.Held.Count());
    }

    [Theory]
    [InlineData("drag UI_Item_Bag to Inventory/Slot 1")]
    [InlineData("drag UI_Item_Bag to Box/Slot 1")]
    [InlineData("double UI_Item_Bag")]
    [InlineData("right UI_Item_Bag")]
    [InlineData("press X")]
    public void A_worn_bag_stays_on_while_its_slots_hold_something(string deed)
    {
        Wear(SmallPack);
        // The bare bag has 10 slots, so slot 12 belongs to the pack.
        Put(12, Wood);
        OpenBox(5);
        // The key in the last case acts on what is chosen, so the pack is chosen first; the pause
        // keeps this click apart from the deed.
        game.Click("UI_Item_Bag");
        Pause();
        game.Do(deed);
        Assert.Equal(SmallPack, Worn(EquipmentName.Bag));
        Assert.Equal((Wood, 1u), In(Bag, 12));
        Assert.Contains($"last {RoomOf(SmallPack)} slots", Assert.Single(Said));
    }

    [Fact]
    public void A_bag_is_not_put_into_itself()
    {
        Wear(SmallPack);
        Open();
        // Slot 13 is part of the room the pack itself adds and would vanish with it. Slot 10 is
        // the last of the bare bag, so the second drag works and the bag shrinks to 10.
        game.Do("drag UI_Item_Bag to Inventory/Slot 13");
        Assert.Equal(SmallPack, Worn(EquipmentName.Bag));
        game.Do("drag UI_Item_Bag to Inventory/Slot 10");
        Assert.Equal(10u, Bag.collectionSize);
        Assert.Equal((SmallPack, 1u), In(Bag, 10));
        Assert.False(game.Sees("Inventory/Slot 11"));
    }

    [Fact]
    public void A_weapon_in_the_pocket_is_only_drawn_by_the_button()
    {
        Wear(Machete);
        Put(1, Axe);
        Open();
        WithShift("click Inventory/Slot 1");
        // The double click must leave the axe in the pocket; only the button makes axe and machete
        // change places.
        game.Do("double UI_Item_Pocket");
        Assert.Equal(Axe, Worn(EquipmentName.Skillbar));
        game.Click("Take in hand");
        Assert.Equal([Axe, Machete], new[] { Worn(EquipmentName.Weapon), Worn(EquipmentName.Skillbar) });
    }
}
