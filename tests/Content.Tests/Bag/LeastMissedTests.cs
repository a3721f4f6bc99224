/*
 * Sets up what the hero wears and carries, then checks what he would give up first when the bag
 * has no room. Wear, Put and Find build the scene. After that a test either reads
 * Box.FirstToLeave, Box.FirstToBin and Box.LeastMissed directly or presses the keys a player would
 * use and looks at the bag, the boxes and the window. The order matters: gear must be worn before
 * the lists are read, because a thing is judged against what he already has on.
 */
namespace Tavrel.Content.Tests.Bag;

/// <summary>What makes room when the bag is full.</summary>
public class LeastMissedTests : AtTheBag
{
    private const ItemName Hatchet = ItemName.Weapons_Hatchet, Cloth = ItemName.Resources_Cloth, Pistol = ItemName.Weapons_SmugglingPistol;

    /// <summary>He holds a blade, wears a good helmet, and has an axe and a hatchet with him.</summary>
    [Theory]
    [InlineData(ItemName.Trash_EmptyTinCan, Hatchet)]
    [InlineData(Hatchet, Cloth)]
    [InlineData(Hatchet, ItemName.Resources_Branches)]
    [InlineData(ItemName.Clothes_FootballHelmet, Cloth)]
    [InlineData(ItemName.Resources_Branches, Cloth)]
    [InlineData(Cloth, ItemName.Food_CannedFish)]
    [InlineData(Cloth, Pistol)]
    [InlineData(ItemName.Food_CannedFish, Pistol)]
    [InlineData(Cloth, ItemName.Weapons_FlareGun)]
    [InlineData(Cloth, ItemName.Clothes_BootsReinforced)]
    public void Of_two_things_the_one_that_he_would_miss_less_makes_room(ItemName less, ItemName more)
    {
        Wear(ItemName.Weapons_AdvancedMachete);
        Wear(MilitaryHelmet);
        // The thing he would miss more lies in the lower slot, so a choice made by slot order
        // alone would fail here.
        Put(1, more);
        Put(2, less);
        Put(3, Axe);
        Put(4, Hatchet);
        Put(5, ItemName.Weapons_HuntingRifle);
        // Put counts slots from 1, so the loop runs up to and including collectionSize. Bandages
        // take each place that is left, and only then does a find force a choice.
        for (uint slot = 6; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        // Only wood counts as asked for, so the one log found next is worth making room for.
        Box.IsAskedFor = static item => item == Wood;
        Find((Wood, 1));
        // One find needs one place, so exactly one thing may be named.
        Assert.Equal(less, (ItemName)Assert.Single(Box.FirstToLeave).ID);
    }

    [Fact]
    public void No_gun_with_shots_is_left_for_a_trinket()
    {
        // Durability counts wear upwards, so the pistol is slightly used and not spent.
        Put(1, Pistol).durability = 1;
        Put(2, ItemName.Weapons_HuntingRifle);
        for (uint slot = 3; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        Find((ItemName.Resources_GoldBar, 1));
        // The bag is full and a gold bar is waiting, yet neither list may offer a gun or the
        // bandages for it.
        Assert.Empty(Box.FirstToLeave);
        Assert.Empty(Box.FirstToBin);
    }

    [Fact]
    public void All_that_is_no_use_goes_into_the_bin_at_one_press_but_no_material()
    {
        Wear(MilitaryHelmet);
        Put(1, ItemName.Trash_EmptyTinCan);
        Put(2, ItemName.Clothes_FootballHelmet);
        Put(3, ItemName.Resources_Branches);
        Put(4, Cloth);
        FillBag();
        // The order is compared too: the tin can comes before the helmet, which is useless beside
        // the military one. Branches and cloth must be missing from the list because they are
        // materials.
        Assert.Equal([ItemName.Trash_EmptyTinCan, ItemName.Clothes_FootballHelmet], Box.FirstToBin.Select(static own => (ItemName)own.ID));
    }

    /// <summary>
    /// With 1 place free, 4 helmets go to reach five; with 4 free, 1 goes; with 5 free, none. Five
    /// useless helmets lie in the bag, so the limit decides the number and not a lack of things to
    /// throw.
    /// </summary>
    [Theory, InlineData(1, 4), InlineData(4, 1), InlineData(5, 0)]
    public void One_press_makes_no_more_than_five_free_places(int free, int thrownAway)
    {
        Wear(MilitaryHelmet);
        for (uint slot = 1; slot <= Bag.collectionSize - free; slot++) Put(slot, slot <= 5 ? ItemName.Clothes_FootballHelmet : ItemName.Heal_Bandages);
        Assert.Equal(thrownAway, Box.FirstToBin.Count());
    }

    [Fact]
    public void However_much_he_has_at_home_only_one_stack_that_is_worth_something_goes_into_the_bin_at_a_press()
    {
        (ItemName, uint)[] bars = [(ItemName.Resources_CopperBar, 36), (ItemName.Resources_IronBar, 13)];
        // Both bars have 30 at home as well, so either stack in the bag could be spared. Still
        // only one may go at a press, here the 13 iron bars and not the 36 copper ones.
        foreach (var (slot, (bar, count)) in bars.Index())
        {
            BoxTriggerCache.Instance.FindByUniqueName(FixedContainers.StartBoxName)!.AddItem((int)bar, 30);
            Put((uint)slot + 1, bar, count);
        }
        for (uint slot = 3; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        Assert.Equal(ItemName.Resources_IronBar, (ItemName)Assert.Single(Box.FirstToBin).ID);
    }

    /// <summary>
    /// The share is how much of the helmet is used up: 0.9 is nearly worn out. Both cases must give
    /// the same order.
    /// </summary>
    [Theory, InlineData(0.1f), InlineData(0.9f)]
    public void However_worn_the_double_of_fine_gear_goes_after_all_that_is_cheap(float worn)
    {
        Wear(MilitaryHelmet);
        var spare = Put(1, MilitaryHelmet);
        spare.durability = (int)(spare.MaxDurability * worn);
        Put(2, ItemName.Resources_Branches);
        Put(3, Cloth);
        for (uint slot = 4; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        Assert.Equal(ItemName.Resources_Branches, (ItemName)Assert.Single(Box.FirstToBin).ID);
        // LeastMissed runs from what he misses least to what he misses most, so the last entry
        // goes after the branches and the cloth.
        Assert.Equal(spare, Box.LeastMissed.Last());
    }

    [Fact]
    public void Gear_no_better_than_his_own_is_missed_least_even_if_he_has_taken_it_by_hand()
    {
        Wear(MilitaryHelmet);
        Find((ItemName.Clothes_FootballHelmet, 1), (Wood, 1));
        // Taking the helmet out by hand keeps a thing from being put away, but must not protect it
        // from the bin when better gear is worn.
        game.Click("Box/Slot 1");
        game.Press(Key.Escape);
        Pause();
        Put(2, Cloth);
        for (uint slot = 3; slot <= Bag.collectionSize; slot++) Put(slot, ItemName.Heal_Bandages);
        Assert.Equal(ItemName.Clothes_FootballHelmet, (ItemName)Box.FirstToBin.First().ID);
    }

    [Fact]
    public void All_that_would_go_can_be_read_in_the_question()
    {
        // With no box left, nothing can be stored and the key has to ask about throwing things
        // away. The array is a copy, so the loop does not depend on a list that may change as
        // boxes are destroyed.
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        Wear(MilitaryHelmet);
        Wear(ItemName.Clothes_MilitaryBodyArmor);
        Put(1, ItemName.Clothes_FootballHelmet);
        Put(2, ItemName.Clothes_HospitalGown);
        Put(3, ItemName.Trash_LeakyKettle);
        Put(4, ItemName.Resources_Branches);
        Put(5, ItemName.Trash_EmptyTinCan);
        FillBag();
        Open();
        game.Press(GameKeys.PutAway);
        Pause();
        var words = World.Find<ItemDialog>()!.message;
        Assert.Contains("no better than yours", words.Text);
        // The text must fit its area at full length, or the player would agree to lose things he
        // cannot read.
        Assert.InRange(words.PreferredHeight, 0, words.Area.Height);
    }

    [Fact]
    public void At_home_the_key_that_makes_room_for_a_thing_puts_what_he_does_not_need_into_his_boxes()
    {
        MakeRoomForAFind();
        // With boxes at home there is nothing to ask: the window stays shut and the tin can is
        // stored, not destroyed.
        Assert.False(Window.window.isVisible);
        Assert.Contains(HomeStock.InBoxes, static item => item.ID == (uint)ItemName.Trash_EmptyTinCan);
    }

    [Fact]
    public void From_what_has_no_room_the_bag_opens_with_the_question_and_whoever_agrees_is_back_there()
    {
        // Without boxes the same key has to open the bag with the question, and Interact is the
        // answer that agrees.
        foreach (var box in BoxTriggerCache.Instance.GetAll().ToArray()) box.Object.Destroy();
        MakeRoomForAFind();
        game.Press(GameKeys.Interact);
        Pause();
        // Bag[0] is the slot that Put calls 1, where the tin can lay.
        Assert.Null(Bag[0].item);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void Gear_that_he_is_given_waits_beside_him_until_a_full_bag_has_room()
    {
        FillBag();
        HoldfastUtility.AddItem($"{(int)ItemName.Weapons_FlareGun}", 1);
        game.Wait(2);
        Assert.Null(Bag.Find((uint)ItemName.Weapons_FlareGun));
        // The gun may not be sent by mail either; it has to wait until a slot is free.
        Assert.Empty(StoreSaver.Current.mails);
        Bag.RemoveItem(Bag[0].item!);
        game.Until(static () => Bag.Find((uint)ItemName.Weapons_FlareGun) != null, 2);
        // The second wait gives a repeated delivery time to show up, so the count of 1 proves that
        // the gun came only once.
        game.Wait(2);
        Assert.Equal(1u, InventoryManager.GetItemCount(ItemName.Weapons_FlareGun));
    }

    /// <summary>His bag is full, with a tin can in it, and he presses the key that the line about it names.</summary>
    private void MakeRoomForAFind()
    {
        Put(1, ItemName.Trash_EmptyTinCan);
        FillBag();
        Status.Instance!.AddQuestMessage("Bag full. Tab to make room");
        // The controller takes a moment to notice the message. The key must be pressed after that,
        // while it still means making room.
        game.Until(static () => PlayerMainCharacterController.Instance!.IsToldOfAFullBag, 2);
        game.Press(GameKeys.Bag);
        Pause();
    }
}
