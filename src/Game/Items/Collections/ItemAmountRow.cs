namespace Kestrin.Holdfast;

/// <summary>So many of an item.</summary>
public record struct ItemAmountRow(InventoryItemBase item, uint amount)
{
    public void SetItem(InventoryItemBase item) => this.item = item;
    public void SetAmount(uint amount) => this.amount = amount;
}
