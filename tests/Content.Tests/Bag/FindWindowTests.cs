/*
 * Plays the window that opens over a find, by key, click and walking, and checks when it shows the
 * bag beside the find, what it hands over and when it closes. A test dresses the hero and fills
 * his bag first and only then calls Find, since what the window offers depends on what he wears
 * and has room for. After the input it reads Window, Bag and Worn, and the returned find for what
 * stayed behind.
 */
namespace Tavrel.Content.Tests.Bag;

public class FindWindowTests : AtTheBag
{
    /// <summary>
    /// The same six things are met with an empty bag, where one press takes them and closes, and
    /// with a full one, where only the second press closes. Six are enough for the bag to show at
    /// once; the three in the next test are not.
    /// </summary>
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
        // Order sorts by enum value, so the check does not depend on which slot each thing went
        // to.
        Assert.Equal([Wood, Rope], Bag.Held.Select(item => (ItemName)item.ID).Order());

        Find((Bananas, 1), (Axe, 1), (Mask, 1));
        Assert.True(game.Sees("Box/Slot 3"));
        game.Press(GameKeys.Bag);
        Assert.True(game.Sees("Inventory/Slot 1"));
        game.Press(GameKeys.Bag);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void One_click_takes_one_thing_out_of_a_small_find_which_closes_with_the_last()
    {
        var find = Find((Wood, 3), (Rope, 1));
        game.Click("Box/Slot 2");
        Assert.Equal([Rope], Bag.Held.Select(item => (ItemName)item.ID));
        Assert.True(find.ExistItem((int)Wood));
        Pause();
        game.Click("Box/Slot 1");
        Assert.True(find.IsEmpty);
        Assert.False(Window.window.isVisible);
    }

    [Theory, InlineData(Wood), InlineData(Axe)]
    public void What_stays_of_a_small_find_lies_there_until_he_walks_on(ItemName thing)
    {
        // With no weapon in hand he would take up the axe even with a full bag, and nothing would
        // stay in the find.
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

    /// <summary>His belt stays in sight, with the key on it.</summary>
    [Fact]
    public void Over_a_find_the_pockets_key_heals_and_another_wears_what_is_better()
    {
        Wear(Mask);
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(ItemName.Heal_Bandages, 2));
        // Below full health a bandage has something to heal; the stack of two going down to one
        // shows that the key reached the belt.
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
        // The mask he takes off goes into the bag if it has room and into the find if not, so
        // isFull is itself the expected answer.
        Assert.Equal(isFull, find.ExistItem((int)Mask));
        Assert.True(find.ExistItem((int)Wood));
        Assert.False(game.Sees("Wear"));
    }

    [Fact]
    public void A_stronger_weapon_is_taken_in_hand_at_one_key_out_of_a_find_and_out_of_the_bag()
    {
        Wear(ItemName.Weapons_Machete);
        Find((ItemName.Weapons_HomemadeSword, 1), (Wood, 1));
        Assert.True(game.Sees("Take in hand"));
        game.Press(GameKeys.Wear);
        Assert.Equal(ItemName.Weapons_HomemadeSword, Worn(EquipmentName.Weapon));
        Assert.False(game.Sees("Take in hand"));

        // The find is closed first, so that the next press is answered by the bag alone.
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
    public void The_use_key_still_takes_a_find_into_which_he_has_put_something_to_make_room()
    {
        FillBag();
        var find = Find((Wood, 1));
        // Moving one thing out of the full bag into the find leaves one place free, which is
        // enough for the wood.
        Box.AddItemAndRemove(Bag[0].item!);
        game.Step();
        game.Press(GameKeys.Interact);
        Assert.False(find.ExistItem((int)Wood));
    }
}
