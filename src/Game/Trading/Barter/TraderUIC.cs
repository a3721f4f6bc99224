using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>A deal whose price is laid into a grid, a cell for each thing. Its reward depends on who deals, not on the deal.</summary>
public sealed class TraderUIC : ItemRequestUI
{
    public const int MostCells = 5;

    public TraderUIC() => initialCollectionSize = MostCells;

    /// <summary><see cref="TraderUI.TraderKind"/> or <see cref="TraderUI.QuestKind"/>.</summary>
    public string uniqueName { get; private set; } = "";

    /// <summary>Of the travelling trader's deal: who stands behind the counter.</summary>
    public TypeCharacter Keeper { get; set; } = TypeCharacter.Penny;

    /// <summary>How many cells the deal uses.</summary>
    public int Cells => items.Count(slot => slot.wanted != null);

    public InventoryItemBase Reward =>
        ItemManager.database[uniqueName == TraderUI.QuestKind ? ItemName.Food_CookedMeat : ItemName.Clothes_AssaultPants];

    /// <returns>False for a deal that has no enabled layout: it is not shown.</returns>
    public bool Show(string kind, CraftingBlueprint? deal)
    {
        if (deal?.blueprintLayouts.FirstOrDefault(layout => layout.enabled)?.Required is not { } cells) return false;
        uniqueName = kind;
        foreach (var slot in items) slot.wanted = slot.index < cells.Length ? new(cells[slot.index].Item, cells[slot.index].Amount) : null;
        window.Show();
        return true;
    }

    public override bool CanHold(uint slot, InventoryItemBase item) => base.CanHold(slot, item) && this[slot].wanted?.item.ID == item.ID;

    public uint Lacking(uint slot)
    {
        if (this[slot].wanted is not var (kind, amount)) return 0;
        uint given = this[slot].item is { } there && there.ID == kind.ID ? there.currentStackSize : 0;
        return amount - Math.Min(amount, given);
    }

    public bool CanTrade() => Cells > 0 && items.All(slot => Lacking(slot.index) == 0);

    public void OnCraftButtonClicked()
    {
        if (!CanTrade()) return;
        if (!InventoryManager.CanAddItem(Reward))
        {
            InventoryManager.SayFull(Reward);
            return;
        }
        foreach (var slot in items)
            if (slot.wanted is var (_, amount)) UseUp(slot.item!, amount);
        GameManager.Instance!.SaveTrader(uniqueName, 0);
        InventoryManager.AddItems([Reward]);
        window.Hide();
    }
}

/// <summary>A cell takes as many of its own item as it still lacks.</summary>
public sealed class TraderGridRules(TraderUIC grid) : WindowRules(grid)
{
    public override bool Allows(UIDragModel drag) => drag.endItemCollection == grid
        ? drag.startItem is { } moved && grid.CanHold(drag.endIndex, moved) && grid.Lacking(drag.endIndex) > 0 : base.Allows(drag);

    public override bool Move(UIDragModel drag) =>
        drag.endItemCollection == grid ? Allows(drag) && LayoutRules.Pour(drag, grid.Lacking(drag.endIndex)) > 0 : base.Move(drag);

    public override bool Receive(InventoryItemBase item) =>
        item.itemCollection is InventoryUI bag && grid.Any(slot => Move(new(bag, item.index, grid, slot.index)));
}
