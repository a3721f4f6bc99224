/*
 * Checks how collections of items add, remove, sort, swap and trade, on the small database that
 * Begin sets up for each test. Text writes a collection slot by slot, with "-" for an empty one,
 * so a single comparison shows both amounts and places. Wood stacks to 10 here, but a slot can
 * hold more, and several tests turn on what happens to such a stack. SetItem puts a piece into a
 * chosen slot, while AddItem looks for a place by its own rules.
 */
using static Tavrel.Game.Tests.Items.SmallDatabase;

namespace Tavrel.Game.Tests.Items;

public sealed class CollectionTests
{
    public CollectionTests() => Begin();

    /// <summary>
    /// In the first row 8 + 5 is more than 10, so the five stay together in a new slot. In the last
    /// row two of the 25 fill the stack up and the other 23 share one slot.
    /// </summary>
    [Theory]
    [InlineData(8, 5, 2, "Wood 8, Wood 5")]   // a stack within its size looks for a slot of its own
    [InlineData(8, 2, 2, "Wood 10, -")]
    [InlineData(8, 25, 2, "Wood 10, Wood 23")] // more than a stack fills up what is there
    public void Stacks_meet_by_their_rules(uint there, uint incoming, uint slots, string result)
    {
        var bag = Collection(slots);
        bag.AddItem(Piece(Wood, there));
        Assert.True(bag.AddItem(Piece(Wood, incoming)));
        Assert.Equal(result, bag.Text());
    }

    [Fact]
    public void What_found_room_before_the_bag_was_full_is_not_given_twice()
    {
        var told = new List<InventoryNoticeMessage>();
        InventoryNoticeMessage.Shown += told.Add;
        var bag = Collection(1);
        bag.AddItem(Piece(Wood, 8));
        var logs = Piece(Wood, 25);
        // False does not mean that nothing moved: two logs went from 8 to 10, and the piece itself
        // keeps the 23 that found no room.
        Assert.False(bag.AddItem(logs));
        Assert.Equal("Wood 10", bag.Text());
        Assert.Equal(23u, logs.currentStackSize);
        Assert.Equal([InventoryManager.langDatabase.collectionFull], told);
    }

    [Fact]
    public void Room_counts_stacks_and_may_promise_more_than_one_slot_holds()
    {
        var bag = Collection(2);
        bag.AddItem(Piece(Wood, 8));
        bag.AddItem(Piece(Wood, 8));
        // Each stack lacks 2, which makes 4 in all. Three pieces pass the count, but AddItem wants
        // one slot for them and neither has room for 3.
        Assert.Equal(4u, bag.CanAddItemCount(Piece(Wood)));
        Assert.True(bag.CanAddItem(Piece(Wood, 3)));
        Assert.False(bag.AddItem(Piece(Wood, 3)));
    }

    [Fact]
    public void What_is_paid_for_arrives_also_when_the_room_lies_in_begun_stacks()
    {
        var bag = Collection(3);
        foreach (var piece in new[] { Piece(Wood, 8), Piece(Wood, 8), Piece(Beans, 1) }) bag.AddItem(piece);
        // Paying the beans frees one slot, which the axe needs. The wood is therefore shared out,
        // two to the first stack and one to the second.
        Assert.True(bag.RemoveItemsThenAdd([Piece(Wood, 3), Piece(Axe)], new ItemAmountRow(Piece(Beans), 1)));
        Assert.Equal("Wood 10, Wood 9, Axe 1", bag.Text());
    }

    /// <summary>
    /// Splitting 23 by tens would take three slots. With two slots the wood has to stay whole
    /// beside the beans, and with three it gets two slots, so the rest of 13 stays above the stack
    /// size. A box that takes no items is left as it was.
    /// </summary>
    [Theory]
    [InlineData(2, true, "Beans 1, Wood 23")]
    [InlineData(3, true, "Beans 1, Wood 13, Wood 10")]
    [InlineData(3, false, "Wood 23, Beans 1, -")]
    public void Sorting_loses_nothing_that_could_not_be_put_back(uint slots, bool takesItems, string result)
    {
        var box = Collection(slots);
        box.AddItem(Piece(Wood, 23));
        box.AddItem(Piece(Beans));
        box.canPutItemsInCollection = takesItems;
        box.SortCollection();
        Assert.Equal(result, box.Text());
    }

    [Fact]
    public void The_smallest_stacks_go_first()
    {
        var bag = Collection(3);
        uint gone = 0;
        bag.OnRemovedItem += (_, _, _, amount) => gone += amount;
        // SetItem keeps the three stacks apart, where AddItem could join them.
        foreach (uint amount in (uint[])[5, 10, 3]) bag.SetItem((uint)bag.FindFirstEmptySlot(), Piece(Wood, amount));
        // The stack of 3 goes whole, then 4 of the 5, which leaves 1; the full stack is not
        // touched.
        Assert.Equal(7u, bag.RemoveItem(Wood, 7));
        Assert.Equal("Wood 1, Wood 10, -", bag.Text());
        // The event told only of the stack that vanished, not of the 4 taken from another.
        Assert.Equal(3u, gone);
        // The answer is what was really removed, 1 + 10, and not the 50 asked for.
        Assert.Equal(11u, bag.RemoveItem(Wood, 50));
    }

    [Fact]
    public void Weight_and_size_set_limits()
    {
        var rack = Collection(6, made => { made.restrictByWeight = true; made.restrictMaxWeight = 7; made.colsCount = 3; });
        // The weight sets this limit, as six empty slots would hold far more.
        Assert.Equal(3u, rack.CanAddItemCount(Piece(Wood)));
        // With three columns the slots lie as 0 1 2 over 3 4 5, and the chest at 0 reaches to 1
        // and 4.
        Assert.True(rack.SetItem(0, Piece(Chest)));
        Assert.False(rack.CanSetItem(1, Piece(Axe)));  // the chest reaches there
        Assert.False(rack.CanSetItem(4, Piece(Axe)));
        Assert.True(rack.CanSetItem(5, Piece(Axe)));
        // Slot 2 is in the last column, so the chest would stick out.
        Assert.False(rack.CanSetItem(2, Piece(Chest)));
        // Two fewer slots would take 4 away from under the chest; one fewer takes only 5, which is
        // free.
        Assert.False(rack.CanRemoveSlots(2));
        Assert.True(rack.CanRemoveSlots(1));
    }

    [Fact]
    public void Slots_swap_merge_and_split_between_collections()
    {
        var bag = Collection(2);
        var box = Collection(2);
        bag.SetItem(0, Piece(Wood, 6));
        box.SetItem(0, Piece(Wood, 3));
        box.SetItem(1, Piece(Axe));
        // The same item on both sides merges, 6 + 3 = 9; further down, wood and axe are different
        // and swap.
        Assert.True(bag.SwapOrMerge(0, box, 0));
        Assert.Equal("-, - | Wood 9, Axe 1", $"{bag.Text()} | {box.Text()}");
        Assert.True(box.UnstackSlot(0, bag, 1, 4));
        Assert.True(bag.SwapOrMerge(1, box, 1));
        Assert.Equal("-, Axe 1 | Wood 5, Wood 4", $"{bag.Text()} | {box.Text()}");
        // A moved item has to know its new collection.
        Assert.Equal(bag, bag[1].item!.itemCollection);
        // Sets how many pieces stay in the slot they come from: of the 4 only 3 move, which gives
        // 5 + 3 = 8 and leaves 1.
        ItemCollectionBase.KeepBehind.Value = (_, _, _) => 1;
        Assert.True(box.MergeSlots(1, box, 0));
        Assert.Equal("Wood 8, Wood 1", box.Text());
    }

    [Fact]
    public void An_exchange_happens_whole_or_not_at_all()
    {
        var bag = Collection(1);
        bag.AddItem(Piece(Wood, 5));
        // Paying 4 of 5 leaves one wood in the only slot and no room for the axe, so the payment
        // is not taken either.
        Assert.False(bag.RemoveItemsThenAdd([Piece(Axe)], new ItemAmountRow(Piece(Wood), 4)));
        Assert.Equal("Wood 5", bag.Text());
        Assert.True(bag.RemoveItemsThenAdd([Piece(Axe)], new ItemAmountRow(Piece(Wood), 5)));
        Assert.Equal("Axe 1", bag.Text());
    }

    [Fact]
    public void Sorting_fills_stacks_and_keeps_each_wear()
    {
        var bag = Collection(6);
        foreach (var item in (InventoryItemBase[])[Piece(Axe, 1, 10), Piece(Wood, 7), Piece(Axe, 1, 50), Piece(Wood, 7), Piece(Axe, 1, 30)])
            bag.SetItem((uint)bag.FindFirstEmptySlot(), item);
        bag.SortCollection();
        // The wood is joined, 7 + 7 = 10 + 4, while the axes stay apart and come with the highest
        // durability first.
        Assert.Equal("Axe 1, Axe 1, Axe 1, Wood 10, Wood 4, -", bag.Text());
        Assert.Equal([50, 30, 10], bag.FindAll(Axe).Select(axe => axe.durability));
    }
}
