/*
 * Reads pieces.tsv into one Piece for each item and carries its values over to the crafting
 * blueprints. BuildingTable.Describe goes through the categories built at home, finds the piece by
 * the result item and lets it fill in its blueprint; the same Pieces table serves the code that
 * builds the scene objects.
 */
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Content.Building;

/// <summary>A line of pieces.tsv: how an item stands at home.</summary>
internal sealed class Piece(TableRow row)
{
    public ItemName Item { get; } = row.Word<ItemName>("item");
    public ConstructionTypes Kind { get; } = row.Word<ConstructionTypes>("kind");
    public Traits Traits { get; } = new(row, "traits");
    /// <summary>
    /// Counts from 1, also when the trait is missing; model arrays are indexed with Level - 1.
    /// </summary>
    public int Level => Traits.Whole("level", 1);
    public string Chain => Traits.Text("chain");

    /// <summary>Width, height and depth of what is in the way, and is pointed at.</summary>
    public Vector3 Size { get; } = new([.. row["size"].Split(' ').Select(part => float.Parse(part, CultureInfo.InvariantCulture))]);

    public void Describe(CraftingBlueprint blueprint, bool hasNextLevel)
    {
        // The base column holds either a number, meaning a floor of that level, or the name of a
        // construction type. "2" asks for a floor of level 2; a name leaves floorLevel at 0.
        bool needsFloor = int.TryParse(row["base"], out int floorLevel);
        blueprint.storedName = row["name"] is "" ? null : row["name"];
        blueprint.constructionType = Kind;
        blueprint.needConstructionType = needsFloor ? ConstructionTypes.Floor : row.Word<ConstructionTypes>("base");
        blueprint.needConstructionLevel = floorLevel;
        blueprint.row = blueprint.col = Traits.Whole("cells", 1);
        blueprint.isRotate = Kind is not (ConstructionTypes.Floor or ConstructionTypes.Construction or ConstructionTypes.FurnitureFixed);
        blueprint.maxCount = Traits.Whole("most");
        blueprint.level = Level;
        // Pieces of a chain share its name, by which their levels belong together; a piece without
        // a chain stands under its own item name.
        blueprint.improveName = Chain is "" ? Item.ToString() : Chain;
        blueprint.isCanImproved = hasNextLevel;
        blueprint.assembledName = Traits.Text("kit");
        blueprint.isCanAssembled = blueprint.assembledName != "";
        blueprint.isBox = Traits.Whole("box") > 0;
        blueprint.isSafeBox = Traits.Has("safe");
        blueprint.isDefenceFurn = Traits.Has("defence");
        // The trait says the opposite of the field: what "lasts" can't be ruined, and its solids
        // don't get the Destructible tag in BuiltTemplates.Make.
        blueprint.isCanBeRuined = !Traits.Has("lasts");
        blueprint.maxDurability = row.Real("durability");
    }
}

/// <summary>Tells the blueprints what their results are once they stand at home.</summary>
internal static class BuildingTable
{
    private static readonly BlueprintCategory[] forHome =
    [
        BlueprintCategory.Building, BlueprintCategory.Furniture, BlueprintCategory.Mechanism, BlueprintCategory.CarpetWeavingMachine,
        BlueprintCategory.HomeFurniture,
    ];

    /// <summary>
    /// Read once, when the class is first used. Two rows with the same item make ToDictionary
    /// throw.
    /// </summary>
    public static readonly Dictionary<ItemName, Piece> Pieces = Table.ReadAll("pieces.tsv").Select(row => new Piece(row))
        .ToDictionary(piece => piece.Item);

    /// <summary>
    /// Changes the blueprints in place and returns the same array. Missing categories, and results
    /// without a row, are passed over. A piece can be improved if its chain holds a piece exactly
    /// one level higher: Door 1 needs a Door 2.
    /// </summary>
    public static CraftingCategory?[] Describe(CraftingCategory?[] categories)
    {
        foreach (var blueprint in forHome.SelectMany(category => categories[(int)category]?.blueprints ?? []))
            if (blueprint.resultItem is { } item && Pieces.TryGetValue((ItemName)item.ID, out var piece))
                piece.Describe(blueprint, piece.Chain != "" && Pieces.Values.Any(next => next.Chain == piece.Chain && next.Level == piece.Level + 1));
        return categories;
    }
}
