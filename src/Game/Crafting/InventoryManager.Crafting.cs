using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>The windows of crafting.</summary>
public sealed partial class InventoryManager
{
    /// <summary>The book, and the table of every desk.</summary>
    public CraftingWindowStandard? craftingStandard => ItemWindows.Get<CraftingWindowStandard>();

    /// <summary>The window of all benches with slots.</summary>
    public CraftingWindowLayout? craftingLayout => ItemWindows.Get<CraftingWindowLayout>();
}
