/*
 * Reads crafting blueprints from the item database by category, and joins the home categories into
 * one list that can be searched by name.
 */
namespace Kestrin.Holdfast;

/// <summary>What can be made.</summary>
public sealed partial class InventoryManager
{
    /// <summary>
    /// The order matters: the joined list follows it, so if two categories share a blueprint name,
    /// the search by name returns the one from the earlier category.
    /// </summary>
    private static readonly BlueprintCategory[] forHome =
        [BlueprintCategory.Building, BlueprintCategory.Furniture, BlueprintCategory.Mechanism, BlueprintCategory.CarpetWeavingMachine,
            BlueprintCategory.HomeFurniture];

    /// <summary>
    /// A category that the database lacks gives an empty list, so callers can loop without a null
    /// check.
    /// </summary>
    public static IReadOnlyList<CraftingBlueprint> GetBlueprints(BlueprintCategory category) =>
        ItemManager.database.Crafting(category)?.blueprints ?? [];
    public static IReadOnlyList<CraftingBlueprint> GetBuildingBlueprints() => GetBlueprints(BlueprintCategory.Building);
    public static CraftingBlueprint[] GetBuildingBlueprints(int level) => [.. GetBuildingBlueprints().Where(blueprint => blueprint.level == level)];
    public static IReadOnlyList<CraftingBlueprint> GetFurnitureBlueprints() => GetBlueprints(BlueprintCategory.Furniture);
    public static IReadOnlyList<CraftingBlueprint> GetMechanismBlueprints() => GetBlueprints(BlueprintCategory.Mechanism);

    /// <summary>All that can stand at home.</summary>
    public static CraftingBlueprint[] GetAllBuildingBlueprints() => [.. forHome.SelectMany(GetBlueprints)];

    /// <summary>
    /// Joins all home categories anew on each call; the name must match exactly, case included, or
    /// the result is null.
    /// </summary>
    public static CraftingBlueprint? GetBuildingBlueprint(string name) => Array.Find(GetAllBuildingBlueprints(), blueprint => blueprint.name == name);
}
