/*
 * Judges from the stored records whether a blueprint may stand on a cell, and whether a floor
 * there still carries or serves something. IsCanBuildingOnPlace sends walls (the Construction
 * kind) through their own checks, because a wall occupies an edge between two cells, and tests
 * other kinds by footprint. The answers come from AnchoredAt, which finds a record at its anchor
 * only, or from Covering, which finds it on each cell it fills. Both read an index that
 * SaveCollection drops, so a record edited in place is judged by its old anchor until that call. A
 * thing being moved has to be lifted first, or it collides with itself.
 */
using Kestrin.Holdfast;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>What may be built where.</summary>
public sealed partial class BuildingModel
{
    /// <summary>In cells, either way.</summary>
    public const int LargestFootprint = 3;

    // ---- Floors and ladders ----

    public bool IsFloorExistInCell(int j, int i) => AnchoredAt(i, j).Exists(item => item.Kind == ConstructionTypes.Floor);
    /// <summary>
    /// Takes the row first, the reverse of AnchoredAt(i, j); both are ints, so the compiler won't
    /// notice a swap.
    /// </summary>
    public bool IsFloorInCell(int j, int i) => IsFloorExistInCell(j, i);

    /// <summary>
    /// Asks Covering because a large piece may rest on this floor while its anchor is on another
    /// cell.
    /// </summary>
    public bool IsFloorUnderFurniture(Cell cell) => Covering(cell.mapI, cell.mapJ)
        .Any(item => item.Kind is ConstructionTypes.Furniture or ConstructionTypes.FloorCovering or ConstructionTypes.FurnitureCompleted);

    public bool IsConstructionOnFloor(Cell cell) => AnchoredAt(cell.mapI, cell.mapJ).Exists(item => item.Kind == ConstructionTypes.Construction);
    public bool IsFloorNearConstruction(Cell cell) => GetCountFloorNearLadder(cell) > 0;
    public int GetCountFloorNearLadder(Cell cell) => Neighbours(cell).Count(near => IsFloorExistInCell(near.mapJ, near.mapI));

    /// <summary>
    /// A ladder at an odd angle has no top, the pattern then fails on null, and the answer is
    /// false.
    /// </summary>
    public bool IsLadderConnectedWithFloors(Cell cell, float angle) => LadderTop(cell, angle) is var (i, j) && IsFloorExistInCell(j, i);

    /// <summary>
    /// Compares coordinates only; whether a floor exists in that cell is not asked.
    /// </summary>
    public bool IsLadderConnectedWithFloorItem(Cell fcell, Cell lCell, float angle) => LadderTop(lCell, angle) == (fcell.mapI, fcell.mapJ);

    public bool IsFloorConntectedWithLadder(Cell cell) => HasLadderBeside(cell, _ => cell);

    /// <summary>Whoever wants to go up there begins on that cell.</summary>
    public bool IsAtFootOfLadder(Cell cell) => HasLadderBeside(cell, ladder => new(2 * ladder.mapI - cell.mapI, 2 * ladder.mapJ - cell.mapJ));

    /// <summary>
    /// The top function names the cell that a neighbouring ladder must lead to. For the foot it is
    /// the cell mirrored across the ladder: from (4, 5) with a ladder on (5, 5) that is (6, 5),
    /// which an angle of 90 reaches.
    /// </summary>
    private bool HasLadderBeside(Cell cell, Func<Cell, Cell> top) => Neighbours(cell).Any(near => AnchoredAt(near.mapI, near.mapJ)
        .Exists(item => item.Kind == ConstructionTypes.Ladder && IsLadderConnectedWithFloorItem(top(near), near, item.rotateAngle)));

    /// <summary>Something stands on that floor or leads onto it, so it has to stay.</summary>
    public bool IsFloorInUse(Cell cell) => IsFloorUnderFurniture(cell) || IsConstructionOnFloor(cell) || IsFloorConntectedWithLadder(cell);

    // ---- Placing ----

    public bool IsCanBuildingOnPlace(CraftingBlueprint blueprint, Cell cell) => blueprint.constructionType == ConstructionTypes.Construction
        ? IsCanBuildConstructionOnCell(blueprint, cell)
        : IsEnoughNecessaryConstructions(blueprint, cell) && !IsCrossConstruction(blueprint, cell)
            && IsCanBuildFurnitureOnCellWithConstruction(blueprint, cell);

    /// <summary>
    /// Compares a count of records with the area, so a 2 by 3 piece needs six matching anchors
    /// inside its footprint.
    /// </summary>
    public bool IsEnoughNecessaryConstructions(CraftingBlueprint blueprint, Cell cell) => AnchoredIn(blueprint, cell).Count(item =>
        item.Kind == blueprint.needConstructionType && item.BuildingInventoryItem.level >= blueprint.needConstructionLevel)
        >= blueprint.row * blueprint.col;

    public bool IsCanBuildConstructionOnCell(CraftingBlueprint blueprint, Cell cell) =>
        IsEnoughNecessaryConstructions(blueprint, cell) && !IsSideTaken(blueprint, cell) && !IsExistConstructionPositionOnNearCell(blueprint, cell)
        && IsCanBuildConstructionOnCellWithFurniture(blueprint, cell);

    /// <summary>
    /// One edge has two names, one from each adjoining cell, so a wall may be recorded under
    /// either.
    /// </summary>
    public bool IsExistConstructionPositionOnNearCell(CraftingBlueprint blueprint, Cell cell) => IsSideTaken(blueprint, cell.Opposite);

    /// <summary>False when the wall would cut a piece of furniture in two.</summary>
    public bool IsCanBuildConstructionOnCellWithFurniture(CraftingBlueprint blueprint, Cell cell) => !Covering(cell.mapI, cell.mapJ).Any(item =>
        item.Kind is ConstructionTypes.Furniture or ConstructionTypes.FurnitureCompleted
        && item.BuildingInventoryItem.needConstructionType == blueprint.needConstructionType
        && item.Covers(cell.Opposite.mapI, cell.Opposite.mapJ));

    /// <summary>False when a wall that stands would cut the new footprint in two.</summary>
    public bool IsCanBuildFurnitureOnCellWithConstruction(CraftingBlueprint blueprint, Cell cell) => !AnchoredIn(blueprint, cell).Any(item =>
        item.Kind == ConstructionTypes.Construction && item.CellItem.Opposite is var beyond
        && Footprint(blueprint, cell).Contains((beyond.mapI, beyond.mapJ)));

    /// <summary>
    /// Goes through Covering, so it also catches a piece that reaches into the footprint from an
    /// anchor outside it.
    /// </summary>
    public bool IsCrossConstruction(CraftingBlueprint blueprint, Cell cell) =>
        Footprint(blueprint, cell).Any(at => Covering(at.I, at.J).Any(item => MayNotOverlap(blueprint, item.BuildingInventoryItem)));

    public bool IsCanBuildingOnGround(CraftingBlueprint blueprint, Cell cell) => !AnchoredIn(blueprint, cell).Any();

    /// <summary>
    /// Bare ground passes too, since All is true for an empty sequence.
    /// </summary>
    public bool IsCanBuildingOnGroundOrFloor(CraftingBlueprint blueprint, Cell cell) => AnchoredIn(blueprint, cell)
        .All(item => item.Kind is ConstructionTypes.Construction or ConstructionTypes.Floor or ConstructionTypes.FloorCovering);

    /// <summary>
    /// The anchor is the highest corner, so the ranges run down from it: 2 rows and 3 columns at I
    /// 5, J 7 give I 3 to 5 and J 6 to 7. This must agree with BuildingItem.Covers.
    /// </summary>
    public static IEnumerable<(int I, int J)> Footprint(CraftingBlueprint blueprint, Cell anchor) =>
        from j in Enumerable.Range(anchor.mapJ - blueprint.row + 1, blueprint.row)
        from i in Enumerable.Range(anchor.mapI - blueprint.col + 1, blueprint.col)
        select (i, j);

    /// <summary>
    /// Yields a record once at most, as it has a single anchor; the counting in
    /// IsEnoughNecessaryConstructions relies on that.
    /// </summary>
    private IEnumerable<BuildingItem> AnchoredIn(CraftingBlueprint blueprint, Cell anchor) =>
        Footprint(blueprint, anchor).SelectMany(at => AnchoredAt(at.I, at.J));

    /// <summary>
    /// The position matters because walls on different sides of a cell share its anchor.
    /// </summary>
    private bool IsSideTaken(CraftingBlueprint blueprint, Cell side) =>
        AnchoredAt(side.mapI, side.mapJ).Exists(item => item.Kind == blueprint.constructionType && item.position == side.position);

    /// <summary>
    /// Two of a kind never overlap. Beyond that, a floor or ladder is refused where something built
    /// needs the same base, and furniture or a vehicle where another such piece stands. Other
    /// kinds, such as a floor covering, mind only their own kind.
    /// </summary>
    private static bool MayNotOverlap(CraftingBlueprint wanted, CraftingBlueprint built) =>
        built.constructionType == wanted.constructionType || wanted.constructionType switch
        {
            ConstructionTypes.Floor or ConstructionTypes.Ladder => built.needConstructionType == wanted.needConstructionType,
            ConstructionTypes.Furniture or ConstructionTypes.Vehicle =>
                built.constructionType is ConstructionTypes.Furniture or ConstructionTypes.Vehicle or ConstructionTypes.FurnitureCompleted,
            _ => false,
        };

    /// <summary>
    /// Opposite steps across the named side, so each result also carries the side that faces back.
    /// </summary>
    private static IEnumerable<Cell> Neighbours(Cell cell) => Cell.Sides.Select(side => cell.With(side).Opposite);

    /// <summary>The cell that a ladder leads to; none unless it is turned by a right angle.</summary>
    private static (int I, int J)? LadderTop(Cell ladder, float angle) => angle switch
    {
        0 or 360 => (ladder.mapI, ladder.mapJ + 1),
        90 => (ladder.mapI + 1, ladder.mapJ),
        180 => (ladder.mapI, ladder.mapJ - 1),
        270 => (ladder.mapI - 1, ladder.mapJ),
        _ => null,
    };
}
