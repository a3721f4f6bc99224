/*
 * Checks how the bag and the window beside it act on each other: whose rules decide about a move,
 * which windows stand together, and what becomes of gear and of a worn bag. The constructor
 * registers a two-slot shop whose rules refuse moves and lays an Axe in it; xUnit runs it again
 * for each test case. The tests then drag, double-click or call the collections directly and
 * compare what the bag, the shop and the hero hold.
 */
namespace Tavrel.Content.Tests.Bag;

public sealed class SidePanelTests : AtTheBag
{
    private readonly ItemCollectionContainer shop;

    public SidePanelTests()
    {
        // The registration has to come before Get asks for the window. The size is set before the
        // slots are laid out, and the returned rules are what the bag must obey while the shop is
        // open.
        SidePanels.Register<ItemCollectionContainer>("Shop", "Bag/Title", "store", SidePanels.Narrow, (wares, panel) =>
        {
            wares.initialCollectionSize = 2;
            SidePanels.Slots(panel, "Wares", wares, 2, 1, Gap.Inside, SidePanels.Top);
            return new NothingMoves(wares);
        });
        shop = ItemWindows.Get<ItemCollectionContainer>()!;
        shop.AddItem(ItemManager.database[Axe]);
    }

    /// <summary>
    /// Moves out of the shop, into it and onto the weapon place, by drag and by double click. They
    /// share one expected end: the Axe stays in the shop and the Rope in the bag.
    /// </summary>
    [Theory]
    [InlineData("drag Shop/Slot 1 to Inventory/Slot 2")]
    [InlineData("drag Shop/Slot 1 to UI_Item_Weapon")]
    [InlineData("drag Inventory/Slot 1 to Shop/Slot 2")]
    [InlineData("double Shop/Slot 1")]
    [InlineData("double Inventory/Slot 1")]
    public void The_open_window_decides(string deed)
    {
        Put(1, Rope);
        shop.window.Show();
        game.Until(() => game.Sees("Shop/Slot 1"), 1);
        game.Do(deed);
        Assert.Equal([Axe], shop.Held.Select(item => (ItemName)item.ID));
        Assert.Equal([Rope], Bag.Held.Select(item => (ItemName)item.ID));
    }

    [Fact]
    public void One_window_stands_beside_the_bag_and_all_close_together()
    {
        var box = OpenBox(5);
        shop.window.Show();
        game.Step();
        Assert.False(box.window!.isVisible);
        Assert.False(game.Sees("Box/Slot 1"));
        Assert.True(game.Sees("Shop/Slot 1"));

        // The radio is a bare window that did not come from SidePanels, so this shows that
        // HideInventoryWindows reaches such windows too.
        ItemWindows.Register(() => new SceneObject("Radio").Add<UIWindow>());
        var radio = ItemWindows.Get<UIWindow>()!;
        radio.Show();
        GameManager.HideInventoryWindows();
        Assert.False(radio.isVisible);
        Assert.False(shop.window.isVisible);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void Gear_dragged_out_of_a_box_is_put_on_while_its_place_is_free()
    {
        OpenBox(5, (Axe, 1), (Machete, 1));
        // Both drags aim at slot 3. The Axe goes to the free weapon place instead, which leaves
        // the slot empty for the Machete, whose place is now taken.
        game.Do("drag Box/Slot 1 to Inventory/Slot 3");
        game.Do("drag Box/Slot 2 to Inventory/Slot 3");
        Assert.Equal(Axe, Worn(EquipmentName.Weapon));
        Assert.Equal((Machete, 1u), In(Bag, 3));
    }

    [Fact]
    public void A_card_that_somebody_else_shows_stays()
    {
        Open();
        // The card is put up by a direct call and not by a click on a slot, so the open bag has no
        // item of its own to show and must leave it alone.
        InfoBox.Instance!.HandleInfoBox2(ItemManager.database[Axe]);
        Pause();
        Assert.Equal((uint)Axe, InfoBox.Instance.currentItem?.ID);
    }

    [Fact]
    public void A_worn_bag_stays_while_its_slots_are_in_use_and_its_copy_is_not_worn()
    {
        Wear(SmallPack);
        var pack = InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag)!;
        Assert.False(((EquippableInventoryItem)ItemPieces.Of(pack, 1)).isEquipped);
        // The Rope lies in a slot that only the worn pack provides. That blocks taking the pack
        // off; once the Rope is gone the same move succeeds and the bag shrinks to
        // Belongings.BagSize.
        Put(15, Rope);
        Assert.False(Window.character.MoveItem(pack, pack.index, shop, 1));
        Bag.RemoveItem((uint)Rope, 1);
        Assert.True(Window.character.MoveItem(pack, pack.index, shop, 1));
        Assert.Equal(Belongings.BagSize, Bag.collectionSize);
    }

    [Fact]
    public void An_opened_parcel_is_reported_as_used()
    {
        int used = 0;
        Bag.OnUsedItem += (_, _, _, _) => used++;
        Assert.Equal(1, Put(1, ItemName.Resources_GiftBox).Use());
        Assert.Equal(1, used);
    }

    /// <summary>
    /// Refuses dragging, receiving and releasing alike, so that neither a drag nor a double click
    /// finds a way round.
    /// </summary>
    private sealed class NothingMoves(ItemCollectionBase wares) : WindowRules(wares)
    {
        public override bool Allows(UIDragModel drag) => false;
        public override bool Receive(InventoryItemBase item) => false;
        public override bool Release(InventoryItemBase item) => false;
    }
}
