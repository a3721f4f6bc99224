namespace Kestrin.Holdfast;

/// <summary>An item and its amount.</summary>
public record struct ItemAmountRow(InventoryItemBase item, uint amount)
{
    /// <summary>All of that stack.</summary>
    public static ItemAmountRow Whole(InventoryItemBase stack) => new(stack, stack.currentStackSize);

    public void SetItem(InventoryItemBase item) => this.item = item;
    public void SetAmount(uint amount) => this.amount = amount;
}
