using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>What the lists of recipes show of a blueprint.</summary>
public static class RecipeBlueprint
{
    /// <summary>Recipes of a bench: those that can be laid out, but none that would use up a fine weapon.</summary>
    public static IEnumerable<CraftingBlueprint> Of(CraftingCategory category) => category.Offered.Where(blueprint =>
        blueprint.resultItem != null && blueprint.blueprintLayouts.Any(layout => layout.enabled)
        && !blueprint.requiredItems.Any(row => row.item.ID is >= 138 and <= 141 or >= 154 and <= 162));

    /// <summary>Fuel is left out, unless it is all there is. In blueprints 250 to 252 it is an ingredient, except in the last row.</summary>
    public static IEnumerable<ItemAmountRow> ShownItems(CraftingBlueprint blueprint)
    {
        var rows = blueprint.requiredItems;
        if (blueprint._ID is >= 250 and <= 252) return rows.Where((row, i) => !row.item.fuel || i + 1 < rows.Length);
        return rows.All(row => row.item.fuel) ? rows.Take(1) : rows.Where(row => !row.item.fuel);
    }
}
