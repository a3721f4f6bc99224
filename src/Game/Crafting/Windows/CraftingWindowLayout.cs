using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The window of all benches with slots. The bench in it does the work; the window tells it which blueprint its grid spells.</summary>
public sealed class CraftingWindowLayout : CraftingWindowLayoutUI
{
    /// <summary>The bench that it shows.</summary>
    public CraftingLayout? bench { get; internal set; }

    public string uniqueName => bench.OrNone()?.uniqueName ?? "";
    public bool generator => bench.OrNone()?.generator == true;

    /// <summary>Stand-ins for what the boxes at home hold of the things that this bench can use.</summary>
    public ItemCollectionBase craftFromBox => field ??= CraftingCollectionSimple.Below(Object, "CraftFromBox", 0, isForResults: true);

    /// <summary>What the category burns, each with the amount of the first layout that asks for it.</summary>
    public IEnumerable<ItemAmountRow> Fuels => currentCategory is not { burnsFuel: true } category ? [] : category.Layouts
        .SelectMany(layout => layout.Required).Where(cell => cell is { Slot: CraftingCategory.FuelSlot, Item.fuel: true })
        .DistinctBy(cell => cell.Item.ID).Select(cell => new ItemAmountRow(cell.Item, cell.Amount));

    public override CraftingBlueprint[] GetBlueprints(CraftingCategory category) => [.. category.Offered];

    /// <summary>Shows in an empty grid what goes where.</summary>
    public void ShowHints(CraftingBlueprint recipe)
    {
        ClearHints();
        if (!mainItemsCollection.isEmpty) return;
        foreach (var (slot, row) in mainItemsCollection.items.Zip(recipe.requiredItems)) slot.wanted = row;
    }

    public void ClearHints()
    {
        foreach (var slot in mainItemsCollection) slot.wanted = null;
    }

    public void RepaintSlots() => OnSlotsChanged();

    public void GetItemsFromBoxes()
    {
        foreach (var old in craftFromBox.Held.ToArray()) old.Object.Destroy();
        craftFromBox.Resize(0, force: true);
        if (!window.isVisible || currentCategory is not { } category) return;
        var usable = category.Layouts.SelectMany(layout => layout.Required).Select(cell => cell.Item.ID).ToHashSet();
        var stacks = InventoryItemUtility.RowsToItems(HomeStock.InBoxes.Where(item => usable.Contains(item.ID)).GroupBy(item => item.ID)
            .Select(kind => new ItemAmountRow(ItemPieces.Definition((int)kind.Key), (uint)kind.Sum(item => item.currentStackSize))), true);
        craftFromBox.Resize((uint)stacks.Length);
        foreach (var (slot, stack) in craftFromBox.items.Zip(stacks)) slot.item = stack;
    }

    /// <summary>Work that went on behind the bench has used up what the boxes held, so that it can't be laid in as well.</summary>
    public void StockTaken()
    {
        GetItemsFromBoxes();
        NotifyRepaint();
    }

    protected override uint GridSize(CraftingCategory category) => category.GridSize;

    protected override void Created()
    {
        base.Created();
        ItemCollectionBase.KeepBehind.Value = (from, _, to) => generator && from == mainItemsCollection && to != from ? 1u : 0;
    }

    protected override void OnSlotsChanged()
    {
        if (bench is not { isInWindow: true, isMovingItems: false } shown) return;
        RepaintLayout();
        shown.SetBlueprint();
        NotifyRepaint();
    }

    protected override void OnWindowShown()
    {
        ClearHints();
        if (currentCategory is { burnsFuel: true } && mainItemsCollection.collectionSize > CraftingCategory.FuelSlot)
            mainItemsCollection[CraftingCategory.FuelSlot].emptyIcon = "fire";
        GetItemsFromBoxes();
        base.OnWindowShown();
    }

    protected override void OnWindowHidden()
    {
        base.OnWindowHidden();
        bench = null;
        GetItemsFromBoxes();
    }
}
