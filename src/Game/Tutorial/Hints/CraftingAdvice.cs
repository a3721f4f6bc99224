/*
 * Turns the live state of the crafting book, the home stock and building mode into the controls to
 * point at next. Crafting goes through the steps of making an item and returns at the first that
 * applies. Placing does the same for setting a piece up, and hands over to Crafting when no
 * furniture blueprint yields the item. TurnBookTo instead sets what the book works towards.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>The next control on the way to making an item or setting it up, judged by what is open and chosen.</summary>
public static class CraftingAdvice
{
    private static CraftingWindowStandard? OpenBook => InventoryManager.instance?.craftingStandard is { window.isVisible: true } book ? book : null;

    public static IEnumerable<Advice> Crafting(ItemName item)
    {
        // Room is judged before all else: without it, an open book is to be closed, and a shut one
        // gets no hint.
        if (!HasRoomFor(item)) return OpenBook != null ? [new("Close", "Tutorial/Hint_Full", IsNews: true)] : [];
        if (InventoryManager.instance?.craftingStandard is { progressContainer.isCrafting: true }) return []; // also while the book is shut
        if (OpenBook is not { } book) return [new(GameKeys.Blueprints + "Button", "Tutorial/Hint_Book")];
        if (book.shownBlueprint is { } blueprint && blueprint.resultItem?.ID == (uint)item)
        {
            if (!HomeStock.Has(blueprint.requiredItems)) return [new("Details/Learn", "Tutorial/Hint_Learn"), Missing(blueprint)];
            return [new("Details/Learn", "Tutorial/Hint_Learn"),
                book.IsFewerThanWanted ? new("Stepper/More", "Tutorial/Hint_More") : new("Details/Craft", "Tutorial/Hint_Craft")];
        }

        // Some page must make the item: if none does, Find gives null and reading the page's name
        // below throws.
        var page = Array.Find(book.craftingCategories, page => page.Making((uint)item) != null)!;
        return [new($"Blueprints/{item}", "Tutorial/Hint_Blueprint"), new("Pages/" + page.name, "Tutorial/Hint_Page")];
    }

    /// <summary>The book of blueprints opens at this item next, and its hints lead to making so many at once.</summary>
    public static void TurnBookTo(ItemName item, int count)
    {
        // A plan is found only through an existing inventory and book, so setting wanted below
        // needs no null check.
        if (PlanOf(item) is not { } plan) return;
        GameManager.Instance!.selectCraftBlueprint = plan._ID;
        InventoryManager.instance!.craftingStandard!.wanted = (plan, count);
    }

    /// <summary>Whether the hero could make it out of the book now.</summary>
    public static bool HasPartsFor(ItemName item) => PlanOf(item) is { } plan && HomeStock.Has(plan.requiredItems);

    private static CraftingBlueprint? PlanOf(ItemName item) => InventoryManager.instance?.craftingStandard?.PlanOf((uint)item);

    /// <summary>
    /// With no inventory or book the call yields null, which is not false, so room is assumed.
    /// </summary>
    public static bool HasRoomFor(ItemName item) => InventoryManager.instance?.craftingStandard?.HasRoomToMake(item) != false;

    /// <summary>Not every box at home belongs to the stock that he makes things from.</summary>
    private static Advice Missing(CraftingBlueprint blueprint)
    {
        // One piece of a part still short is enough. With 5 needed and 3 in stock, a single one in
        // an outside box counts, even though 4 would not do.
        bool liesAround = BoxTriggerCache.Instance.GetAll().Except(HomeStock.Boxes).SelectMany(static box => box.items).Any(piece => piece != null
            && Array.Exists(blueprint.requiredItems, part => part.item.ID == piece.ID && HomeStock.Count(piece.ID) < part.amount));
        return liesAround ? new("Close", "Tutorial/Hint_Outside", IsNews: true) : new("Details/WhereFrom", "Tutorial/Hint_Missing", IsNews: true);
    }

    public static IEnumerable<Advice> Placing(ItemName item)
    {
        // Building mode has to be left before Crafting's hints take over.
        if (BuildingAssistant.GetFurnitureBlueprint().Find(piece => piece.resultItem?.ID == (uint)item) is not { } blueprint)
            return BuildingAssistant.Instance is { isBuildingMode: true } ? [new("Done", "Tutorial/Hint_Done")] : Crafting(item);
        if (OpenBook != null) return [new("Close", "Tutorial/Hint_Close")];
        // Slot names count from 1, so index 0 is "Inventory/Slot 1". A piece that isn't found
        // leads on to the building hints.
        if (InventoryWindow.Instance is { window.isVisible: true } && InventoryManager.Find((uint)item) is { } piece)
            return [InventoryWindow.Instance.selected?.item == piece ? new("Use", "Tutorial/Hint_Piece") : new($"Inventory/Slot {piece.index + 1}", "Tutorial/Hint_Choose")];
        if (BuildingAssistant.Instance is not { isBuildingMode: true } builder) return [new(GameKeys.Build + "Button", "Tutorial/Hint_Build")];
        if (builder.currentBlueprint == blueprint && World.Find<ConfirmBuildingWndController>() is { } confirm)
            return [new(confirm.confirmBtn.Name, "Tutorial/Hint_Place")];
        return [new("Pieces/" + blueprint.name, "Tutorial/Hint_Piece"), new("Pieces/Furniture", "Tutorial/Hint_Furniture")];
    }
}
