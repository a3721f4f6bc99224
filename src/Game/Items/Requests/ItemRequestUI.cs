using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>A few slots beside the bag that ask for certain items. What is left in them goes back to the bag when the window closes.</summary>
public abstract class ItemRequestUI : ItemCollectionBase, ICollectionSaver
{
    /// <summary>The window's slots, request or buttons have changed.</summary>
    public event Action? Repainted;

    /// <summary>The slot for an item that the player sends over without naming one.</summary>
    public virtual uint SlotFor(InventoryItemBase item) => 0;

    /// <summary>An empty slot takes one unit, and a stack of the same item is filled up. Otherwise two single items change places.</summary>
    public bool Take(ItemCollectionBase from, uint fromSlot, uint slot) =>
        from.MergeAddTradeSlots(fromSlot, this, slot, need: 1) || from.SwapCardSlots(fromSlot, this, slot);

    public override List<ItemUsability> GetExtraItemUsabilities(List<ItemUsability> usabilities) =>
        [.. usabilities, new("Box", item => InventoryManager.AddItemAndRemove(item))];

    /// <summary>Money takes no slot.</summary>
    public override bool SetItem(uint slot, InventoryItemBase? item) =>
        item is CurrencyInventoryItem { currency: { } currency } money ? AddCurrency(currency, money.amount) : base.SetItem(slot, item);

    void ICollectionSaver.Save(bool anyway) => RequestedItemsKeeper.Store(GetType(), Held);

    protected override void Created()
    {
        base.Created();
        GameManager.CollectionSavers.Add(this);
        Changed += Repaint;
        window.OnShow += Repaint;
        window.OnHide += Close;
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) GiveBack();
    }

    protected virtual void Close() => GiveBack();

    protected void Repaint() => Repainted?.Invoke();

    /// <summary>Takes so many out of a slot for good.</summary>
    protected void UseUp(InventoryItemBase item, uint amount)
    {
        item.currentStackSize -= amount;
        if (item.currentStackSize == 0)
        {
            SetItem(item.index, null);
            item.Object.Destroy();
        }
        Touch();
    }

    /// <summary>What doesn't fit into the bag stays.</summary>
    private void GiveBack()
    {
        foreach (var item in Held.ToArray())
            if (InventoryManager.CanAddItem(item)) InventoryManager.AddItemAndRemove(item);
    }
}

public sealed class ItemRequestRules(ItemRequestUI request) : WindowRules(request)
{
    public override bool Allows(UIDragModel drag)
    {
        if (drag.endItemCollection != request) return base.Allows(drag);
        if (drag is not { startItemCollection: InventoryUI, startItem: { } moved }) return false;
        if (drag.endItem is not { } there) return true;
        bool joins = there.ID == moved.ID && there.currentStackSize < there.maxStackSize;
        bool changesPlaces = there.currentStackSize == 1 && moved.currentStackSize == 1;
        return joins || changesPlaces;
    }

    public override bool Move(UIDragModel drag) =>
        drag.endItemCollection == request ? Allows(drag) && request.Take(drag.startItemCollection, drag.startIndex, drag.endIndex) : base.Move(drag);

    public override bool Receive(InventoryItemBase item) =>
        item.itemCollection is InventoryUI bag && request.Take(bag, item.index, request.SlotFor(item));
}
