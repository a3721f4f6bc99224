/*
 * Lists items for debugging, with one tab per category plus All. Tab picks the branch in Items,
 * Entries turns what it yields into buttons, and a press calls AddItem maxStackSize times.
 */
namespace Tavrel.Debug;

/// <summary>Every item by category; a press gives a full stack.</summary>
public sealed class DebugInventoryController : DebugListWindow
{
    private const string All = "All";

    public override string Title => "Items";
    protected override IEnumerable<string> Tabs => [.. Enum.GetNames<ItemNameCategory>(), All];

    public static void AddInventoryInPocket(InventoryItemBase item, int count)
    {
        for (int i = 0; i < count; i++) InventoryManager.AddItem((ItemName)item.ID);
    }

    protected override IEnumerable<DebugEntry> Entries() => Items().Select(item =>
        new DebugEntry(item.name, () => AddInventoryInPocket(item, (int)item.maxStackSize), $"{item.name} #{item.ID}", item.icon));

    /// <summary>
    /// Furniture has its own branch, which lists the first result of each blueprint. An item
    /// without a category equals none of the IDs, so the last branch leaves it out; All still has
    /// it.
    /// </summary>
    private IEnumerable<InventoryItemBase> Items() => Tab switch
    {
        All => ItemManager.database.items,
        nameof(ItemNameCategory.Furniture) => InventoryManager.GetFurnitureBlueprints().Select(blueprint => blueprint.resultItems[0].item),
        _ => ItemManager.database.items.Where(item => item.category?.ID == (uint)Enum.Parse<ItemNameCategory>(Tab)).OrderBy(item => item.name),
    };
}
