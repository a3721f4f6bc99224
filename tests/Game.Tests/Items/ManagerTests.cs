/*
 * Checks how InventoryManager shares items out among the registered bags and the bank. Bags are
 * registered with a priority, the bank separately, and the manager then chooses where things go or
 * come from. Registration lives in static state, so the constructor begins a new world before each
 * test.
 */
namespace Tavrel.Game.Tests.Items;

public sealed class ManagerTests
{
    public ManagerTests() => SmallDatabase.Begin();

    [Fact]
    public void Things_go_to_the_bag_with_the_highest_priority_that_holds_them()
    {
        var first = Bag(1, 5);
        var second = Bag(2, 5);
        var better = Bag(1, 7);
        InventoryManager.AddItem(SmallDatabase.Piece(SmallDatabase.Axe));
        InventoryManager.AddItem(SmallDatabase.Piece(SmallDatabase.Axe));
        InventoryManager.AddItem(SmallDatabase.Piece(SmallDatabase.Wood, 20));
        // The first axe takes the one slot of priority 7. The second finds it full and goes to the
        // earlier of the two bags with priority 5. The 20 wood then fill both slots of the other,
        // ten in each.
        Assert.Equal("Axe 1 | Wood 10, Wood 10 | Axe 1", $"{first.Text()} | {second.Text()} | {better.Text()}");
    }

    [Fact]
    public void What_was_placed_of_too_much_is_not_given_twice()
    {
        var bag = Bag(3, 5);
        bag.SetItem(0, SmallDatabase.Piece(SmallDatabase.Wood, 8));
        bag.SetItem(1, SmallDatabase.Piece(SmallDatabase.Wood, 8));
        var logs = SmallDatabase.Piece(SmallDatabase.Wood, 14);
        Assert.False(InventoryManager.AddItem(logs));
        // Ten of the 14 go to the empty slot and the piece itself is reduced to 4, so a caller who
        // tries again after false does not hand out the ten twice. A database definition must keep
        // its own count.
        Assert.Equal("Wood 8, Wood 8, Wood 10", bag.Text());
        Assert.Equal(4u, logs.currentStackSize);
        var definition = ItemManager.database.items[SmallDatabase.Axe];
        Assert.False(InventoryManager.AddItem(definition));
        Assert.Equal(1u, definition.currentStackSize);

        // An exchange spreads what it gives over several stacks.
        Assert.True(InventoryManager.RemoveItemsThenAdd([logs], []));
        Assert.Equal("Wood 10, Wood 10, Wood 10", bag.Text());
    }

    [Fact]
    public void The_bank_is_emptied_first_and_only_when_asked()
    {
        var bag = Bag(2, 5);
        var bank = SmallDatabase.Collection(1);
        InventoryManager.AddBankCollection(bank);
        bag.AddItem(SmallDatabase.Piece(SmallDatabase.Wood, 10));
        bank.AddItem(SmallDatabase.Piece(SmallDatabase.Wood, 4));
        Assert.Equal(10u, InventoryManager.GetItemCount(SmallDatabase.Wood));
        Assert.Equal(14u, InventoryManager.GetItemCount(SmallDatabase.Wood, true));
        // The bank gives its 4 first and the bag the other 3, leaving 7.
        Assert.Equal(7u, InventoryManager.RemoveItem(SmallDatabase.Wood, 7, checkBank: true));
        Assert.Equal("Wood 7, - | -", $"{bag.Text()} | {bank.Text()}");
    }

    private static ItemCollectionBase Bag(uint size, int priority)
    {
        var bag = SmallDatabase.Collection(size);
        InventoryManager.AddInventoryCollection(bag, priority);
        return bag;
    }
}
