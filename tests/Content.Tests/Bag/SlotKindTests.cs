/*
 * Tries three kinds of item slot on one tray, a collection with a single place that is separate
 * from the bag. A test prepares the tray, opens the bag and lets Cell put a slot of the wanted
 * kind on the bag screen, where game commands reach it by the name "Cell". The bag must be open
 * first, since the slot is hung into its content.
 */
namespace Tavrel.Content.Tests.Bag;

public sealed class SlotKindTests : AtTheBag
{
    private readonly ItemCollectionBase tray;

    public SlotKindTests() => tray = new SceneObject("RepairKitContainer").Add<ItemCollectionContainer>(slots => slots.initialCollectionSize = 1);

    [Fact]
    public void A_cell_that_asks_for_something_counts_what_is_dragged_into_it()
    {
        Put(1, Rope, 3);
        Open();
        tray[0].wanted = new(ItemManager.database[Rope], 4);
        var cell = Cell<ItemCollectionSlotTrader>();
        game.Click("Cell");
        Assert.Equal((uint)Rope, InfoBox.Instance!.currentItem?.ID);
        Assert.Equal("0/4", cell.face.Item!.Amount);
        Assert.True(cell.face.Item.IsMissing);
        game.Do("drag Inventory/Slot 1 to Cell");
        // The whole stack of 3 goes in. IsMissing is already false although 3 is less than 4: it
        // was true only while nothing had been laid in.
        Assert.Equal("3/4", cell.face.Item!.Amount);
        Assert.False(cell.face.Item.IsMissing);
    }

    [Fact]
    public void A_line_of_finds_goes_when_it_is_taken_and_stays_while_the_bag_is_full()
    {
        tray.AddItem(ItemManager.database[Axe]);
        FillBag();
        Open();
        Cell<ItemCollectionSlotLoot>();
        game.Click("Cell");
        Assert.True(game.Sees("Cell"));
        // Makes room in the first place, which is index 0 here and slot 1 for In.
        Bag.RemoveItem(Bag[0].item!);
        Pause();
        game.Click("Cell");
        Assert.Equal((Axe, 1u), In(Bag, 1));
        Assert.True(tray.isEmpty);
        Assert.False(game.Sees("Cell"));
    }

    [Fact]
    public void A_cell_for_mending_follows_its_item_and_does_not_give_it_away()
    {
        tray.AddItem(ItemManager.database[Axe]);
        Open();
        var cell = Cell<ItemCollectionSlotStatic>();
        // Changed after the cell was made: a quarter of the maximum must show as .25, so the cell
        // has to read its item again.
        tray[0].item!.repair = tray[0].item!.maxRepair / 4;
        game.Do("drag Cell to Inventory/Slot 1");
        Assert.Equal(.25f, cell.face.Item!.Repairs);
        Assert.Equal("1", cell.face.Item.Amount);
        Assert.True(Bag.isEmpty);
    }

    private T Cell<T>() where T : ItemCollectionSlotUI, new()
    {
        var place = World.Find<BagScreen>()!.content.Put<Slot>("Cell").Area.At(20, 200, Sizes.Slot, Sizes.Slot).Object;
        // The tray is handed over during Add, so the cell knows its collection before the step
        // that follows.
        var cell = place.Add<T>(cell => cell.itemCollection = tray);
        game.Step();
        return cell;
    }
}
