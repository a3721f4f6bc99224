/*
 * Judges whether a blueprint may stand on a cell, finds another cell when it may not, and words
 * the reason for a refusal. IsBuildingPermitted is the central test, and the searches and
 * WhyNotHere rely on it. SeekOtherCell chooses the search by kind of piece: walls try other edges
 * or continue a row, other pieces look through rings of cells around the spot. The searches read
 * the shared currentBlueprint, which must be set before GetNearestCell, GetAvailableCells or
 * SeekOtherCell is called. Their results go to InitCell, which moves the preview.
 */
using Kestrin.Holdfast;
using static Kestrin.Holdfast.CraftingBlueprint;
using static Tavrel.Game.Building.Cell.Positions;

namespace Tavrel.Game.Building;

/// <summary>Where the current blueprint may stand, and the search for such a place.</summary>
public sealed partial class BuildingAssistant
{
    /// <summary>
    /// With isTakeMaxCount false the limit on the count is ignored, so a search can still find a
    /// place for a piece that has reached it.
    /// </summary>
    public bool IsBuildingPermitted(CraftingBlueprint blueprint, Cell cell, bool isTakeMaxCount)
    {
        if (isTakeMaxCount && IsAtLimit(blueprint)) return false;
        // Comes before the tests of grid and resources, so a fixed piece is subject to the limit
        // alone.
        if (blueprint.constructionType == ConstructionTypes.FurnitureFixed) return true;
        if (!IsBuildingOnGrid(blueprint, cell) || IsBuildingOnCellWithSomeResouce(blueprint, cell)) return false;
        var model = BuildingDataModel;
        // Ground is tested before GroundOrFloor and the general case, because an upgraded floor in
        // Update mode needs a floor by its blueprint but must be judged as standing on ground. A
        // ladder also needs a floor nearby.
        if (StandsOnGround(blueprint))
            return model.IsCanBuildingOnGround(blueprint, cell) && !model.IsCrossConstruction(blueprint, cell)
                && (blueprint.constructionType != ConstructionTypes.Ladder || model.IsFloorNearConstruction(cell));
        return blueprint.needConstructionType == ConstructionTypes.GroundOrFloor
            ? model.IsCanBuildingOnGroundOrFloor(blueprint, cell) && !model.IsCrossConstruction(blueprint, cell)
            : model.IsCanBuildingOnPlace(blueprint, cell);
    }

    /// <summary>
    /// Furniture before a door or at the top of steps would shut the house, or the hero in a room, and so would anything at their foot.
    /// The player may put it there, but it isn't suggested.
    /// </summary>
    public bool BarsWay(CraftingBlueprint blueprint, Cell cell)
    {
        // A floor is barred only at the foot of a ladder; furniture also at its top and beside a
        // door on any side of a cell it covers.
        bool isFurniture = blueprint.constructionType != ConstructionTypes.FurnitureFixed && blueprint.IsFurnitureLike;
        if (!isFurniture && blueprint.constructionType != ConstructionTypes.Floor) return false;
        var footprint = BuildingModel.Footprint(blueprint, cell).Select(at => new Cell(at.I, at.J)).ToList();
        return footprint.Exists(BuildingDataModel.IsAtFootOfLadder)
            || isFurniture && footprint.Exists(at => BuildingDataModel.IsFloorConntectedWithLadder(at) || Cell.Sides.Select(at.With).Any(IsDoor));
    }

    /// <summary>
    /// Compares with the low edges: a piece with col 2 and row 1 needs mapI of at least 2 and mapJ
    /// of at least 1.
    /// </summary>
    public static bool IsBuildingOnGrid(CraftingBlueprint blueprint, Cell cell) => cell.mapI >= blueprint.col && cell.mapJ >= blueprint.row;

    public bool IsBuildingOnCellWithSomeResouce(CraftingBlueprint blueprint, Cell cell) =>
        BuildingModel.Footprint(blueprint, cell).Any(at => CellAt(at.I, at.J) is { isPlacedSomeResource: true } or { isPlacedHero: true });

    /// <summary>The nearest cell on which the current blueprint may stand; for a floor, one that touches the floors already built.</summary>
    public Cell? GetNearestCell(Cell cell)
    {
        // Note the order: the row, mapJ, goes before the column here and in several methods below.
        var free = GetAvailableCells(cell.mapJ, cell.mapI);
        // A floor first tries the four neighbours. Otherwise the first listed cell at most one
        // step away wins, even over a closer one later in the list; failing that, the nearest by
        // steps. Null when nothing is free.
        return (currentBlueprint!.constructionType == ConstructionTypes.Floor ? GetNearestFloorCell(free, cell) : null)
            ?? free.Where(other => Distance(other) <= 1).Take(1).Concat(free.OrderBy(Distance)).FirstOrDefault();

        // Counts steps along rows and columns: from (5, 5) to (6, 7) is 1 + 2 = 3.
        int Distance(Cell other) => Math.Abs(other.mapI - cell.mapI) + Math.Abs(other.mapJ - cell.mapJ);
    }

    /// <summary>The permitted cells of the first ring around (i, j) that has any.</summary>
    public List<Cell> GetAvailableCells(int j, int i)
    {
        var blueprint = currentBlueprint!;
        // A coarse filter by what is anchored on each cell; it narrows the bounding box, and the
        // exact test follows for the cells on the rings.
        return FindAvailableCells(grid.FindAll(cell => IsCandidate(BuildingDataModel.AnchoredAt(cell.mapI, cell.mapJ))), j, i, 1);

        // The arms are tried in order, so the two ground cases decide before the kind is looked
        // at. Furniture needs a base of the right kind and at least the right level, with no other
        // furniture anchored there.
        bool IsCandidate(List<BuildingItem> there) => blueprint.constructionType switch
        {
            _ when blueprint.needConstructionType == ConstructionTypes.Ground => there.Count == 0,
            _ when blueprint.needConstructionType == ConstructionTypes.GroundOrFloor => true,
            ConstructionTypes.Furniture or ConstructionTypes.Vehicle or ConstructionTypes.FurnitureCompleted =>
                there.Exists(item => item.Kind == blueprint.needConstructionType
                    && item.BuildingInventoryItem.level >= blueprint.needConstructionLevel)
                && !there.Exists(item => item.Kind is ConstructionTypes.Furniture or ConstructionTypes.FurnitureCompleted),
            ConstructionTypes.Construction => there.Exists(item => item.Kind == ConstructionTypes.Floor),
            _ => true,
        };
    }

    /// <summary>Rings are clipped to the candidates' bounding box. The limit on a blueprint's count is left to the preview.</summary>
    public List<Cell> FindAvailableCells(List<Cell> correctedGrid, int j, int i, int delta)
    {
        // Min and Max below throw on an empty list.
        if (correctedGrid.Count == 0) return [];
        var blueprint = currentBlueprint!;
        var box = (West: correctedGrid.Min(cell => cell.mapI), East: correctedGrid.Max(cell => cell.mapI),
            South: correctedGrid.Min(cell => cell.mapJ), North: correctedGrid.Max(cell => cell.mapJ));
        // Ends because each edge of the square reaches the box as delta grows. A start outside the
        // box first gives squares with West beyond East, or South beyond North, which match no
        // cell.
        for (; ; delta++)
        {
            // From (5, 5) with delta 1 in a box of 0 to 9, the square is 4 to 6 and only its eight
            // border cells are tested, not (5, 5) itself. At column 0 the west edge is clipped to
            // 0, so the start lies on the border and is tested too.
            var square = (West: Math.Max(i - delta, box.West), East: Math.Min(i + delta, box.East),
                South: Math.Max(j - delta, box.South), North: Math.Min(j + delta, box.North));
            List<Cell> found =
            [
                .. correctedGrid
                    .Where(cell => cell.mapI >= square.West && cell.mapI <= square.East && cell.mapJ >= square.South && cell.mapJ <= square.North)
                    .Where(cell => cell.mapI == square.West || cell.mapI == square.East || cell.mapJ == square.South || cell.mapJ == square.North)
                    .Select(Permitted)
                    .OfType<Cell>(),
            ];
            // Once the square equals the box there is nothing further out, so an empty list means
            // no place at all.
            if (found.Count > 0 || square == box) return found;
        }

        Cell? Permitted(Cell cell)
        {
            // A wall needs a side as well as a cell, so the cell returned carries the first side
            // that is free. That path does count the limit.
            if (blueprint.constructionType == ConstructionTypes.Construction) return GetCorrectionCellCurrentContruction(cell);
            return IsBuildingPermitted(blueprint, cell, false) && !BarsWay(blueprint, cell) ? cell : null;
        }
    }

    /// <summary>Of the cell's four neighbours in the list, the one that continues the floors already built.</summary>
    public Cell? GetNearestFloorCell(List<Cell> nearestCells, Cell cell)
    {
        // A neighbour is null when it isn't in the list of free cells, often because something is
        // built there.
        Cell? north = Near(0, 1), south = Near(0, -1), west = Near(-1, 0), east = Near(1, 0);
        // A missing neighbour hints at where the floors are, and the diagonals tell which free
        // neighbour touches them. With (5, 5), a floor to the north and another at (4, 6), west is
        // chosen: (4, 5) lies right below (4, 6). The arms with three free neighbours must stay
        // above those with wildcards, which would otherwise catch some of them. Null comes out
        // only when none of the four is free.
        return (north, south, west, east) switch
        {
            ({ }, { }, { }, { }) => south,

            (null, { }, { }, { }) when Floor(-1, 1) => west,
            (null, { }, { }, { }) when Floor(1, 1) => east,
            (null, { }, { }, { }) => Floor(-1, 0) || Floor(1, 0) ? south : east,

            ({ }, null, { }, { }) when Floor(-1, -1) => west,
            ({ }, null, { }, { }) when Floor(1, -1) => east,
            ({ }, null, { }, { }) => Floor(-1, 0) || Floor(1, 0) ? north : west,

            ({ }, { }, { }, null) when Floor(1, 1) => north,
            ({ }, { }, { }, null) when Floor(1, -1) => south,
            ({ }, { }, { }, null) => Floor(0, 1) || Floor(0, -1) ? west : south,

            ({ }, { }, null, { }) when Floor(-1, 1) => north,
            ({ }, { }, null, { }) when Floor(-1, -1) => south,
            ({ }, { }, null, { }) => Floor(0, 1) || Floor(0, -1) ? east : north,

            ({ }, { }, null, null) => Floor(-1, -1) || Floor(1, -1) ? south : north,
            (null, null, { }, { }) => Floor(-1, -1) || Floor(-1, 1) ? west : east,
            ({ }, null, _, _) => Floor(1, 1) || Floor(-1, 1) ? north : west ?? east ?? north,
            (null, { }, _, _) => Floor(1, -1) || Floor(-1, -1) ? south : west ?? east ?? south,
            _ => west ?? east,
        };

        Cell? Near(int right, int up) => nearestCells.Find(other => other.mapI == cell.mapI + right && other.mapJ == cell.mapJ + up);
        bool Floor(int right, int up) => BuildingDataModel.IsFloorInCell(cell.mapJ + up, cell.mapI + right);
    }

    /// <summary>The same edge, seen as a side of the neighbouring cell, if the wall may stand there.</summary>
    public Cell? CheckCorrectionCell(Cell cell) => GetAvaliableConstructionCell(cell.Opposite.mapJ, cell.Opposite.mapI, cell.Opposite.position);

    /// <summary>The first side of the cell on which the wall may stand.</summary>
    public Cell? GetCorrectionCellCurrentContruction(Cell cell) => FirstFreeSide(cell, Cell.Sides);

    /// <summary>
    /// Null without a blueprint, for a cell that isn't on the grid, or when the wall is refused
    /// there. The limit on the count is included.
    /// </summary>
    public Cell? GetAvaliableConstructionCell(int j, int i, Cell.Positions side) =>
        currentBlueprint != null && CellAt(i, j)?.With(side) is { } cell && IsBuildingPermitted(currentBlueprint, cell, true) ? cell : null;

    /// <summary>The next wall continues the row; at the row's end it turns the corner, away from the floor.</summary>
    public void InitAutoConstructionCell(Cell cell)
    {
        // A vertical wall goes on upwards and a horizontal one to the right, so "ahead" is the top
        // or the right side of the cell.
        var (right, up) = cell.IsVertical ? (0, 1) : (1, 0);
        var (ahead, behind) = cell.IsVertical ? (Top, Bottom) : (Right, Left);
        Cell.Positions[] corners;
        // No floor in the next cell ahead means that the row ends there, so the corner at that end
        // is tried first. With floor both ahead and behind, the row has no end here and no corner
        // is offered.
        if (!BuildingDataModel.IsFloorInCell(cell.mapJ + up, cell.mapI + right)) corners = [ahead, behind];
        else if (!BuildingDataModel.IsFloorInCell(cell.mapJ - up, cell.mapI - right)) corners = [behind, ahead];
        else corners = [];
        // A horizontal wall at (4, 5) tries the same side of (5, 5), then of (3, 5), then the
        // corners, then any free side of its own cell, and at last the nearest cell.
        InitCell(GetAvaliableConstructionCell(cell.mapJ + up, cell.mapI + right, cell.position)
            ?? GetAvaliableConstructionCell(cell.mapJ - up, cell.mapI - right, cell.position)
            ?? FirstFreeSide(cell, corners) ?? GetCorrectionCellCurrentContruction(cell) ?? GetNearestCell(cell), false, false);
    }

    /// <returns>False when the preview stays on the refused cell.</returns>
    private bool SeekOtherCell(Cell cell, bool isAutomatic, bool isFirst)
    {
        var kind = currentBlueprint!.constructionType;
        if (kind == ConstructionTypes.FurnitureFixed) return false;
        // Only a wall after the first has a row to continue; the first one, like a floor, goes to
        // the nearest cell.
        if (isAutomatic && kind == ConstructionTypes.Construction && !isFirst) InitAutoConstructionCell(cell);
        else if (isAutomatic && kind is ConstructionTypes.Floor or ConstructionTypes.Construction) InitCell(GetNearestCell(cell), false, false);
        else if (OtherCell() is { } other) InitCell(other, false, false);
        else return false;
        return true;

        Cell? OtherCell()
        {
            // A wall refused on one side of an edge may be allowed when the same edge belongs to
            // the neighbouring cell.
            if (kind == ConstructionTypes.Construction) return CheckCorrectionCell(cell);
            // When the player chose the cell by hand, the preview isn't moved away and stays there
            // as refused.
            return isAutomatic ? GetNearestCell(cell) : null;
        }
    }

    /// <summary>
    /// The order of the sides is the order of preference. An empty array gives null, so the caller
    /// goes on to its next choice.
    /// </summary>
    private Cell? FirstFreeSide(Cell cell, Cell.Positions[] sides) =>
        sides.Select(side => GetAvaliableConstructionCell(cell.mapJ, cell.mapI, side)).FirstOrDefault(free => free != null);

    /// <summary>
    /// With maxCount 2, the third piece is refused.
    /// </summary>
    private bool IsAtLimit(CraftingBlueprint blueprint) =>
        blueprint.isLimitedCount && BuildingDataModel.GetCountBuildedBlueprint(blueprint) >= blueprint.maxCount;

    /// <summary>An upgraded floor needs a floor to be made from, but is moved onto bare ground.</summary>
    private bool StandsOnGround(CraftingBlueprint blueprint) => blueprint.needConstructionType == ConstructionTypes.Ground
        || currentBuildingMode == BuildingModes.Update
            && blueprint is { constructionType: ConstructionTypes.Floor, needConstructionType: ConstructionTypes.Floor };

    /// <summary>
    /// Null when nothing is being placed or the place is good. The tests run from the specific to
    /// the general, and the first that fits gives the text.
    /// </summary>
    private string? WhyNotHere()
    {
        if (currentBlueprint is not { } blueprint || currentCell is not { } cell) return null;
        if (isOffGrid) return Translations.Format("Building_Popup/OutsideThePlot");
        bool isLadder = blueprint.constructionType == ConstructionTypes.Ladder;
        // A permitted ladder can still lack a connection to the floors in its present rotation,
        // and then a message is due all the same.
        if (IsBuildingPermitted(blueprint, cell, true))
            return isLadder && !BuildingDataModel.IsLadderConnectedWithFloors(cell, currRotationPrepareBuilding) ? NearFloor : null;
        if (IsAtLimit(blueprint)) return Translations.Fill(Translations.Format("Building_Popup/LimitReached"), ("maxCount", blueprint.maxCount));
        if (IsBuildingOnCellWithSomeResouce(blueprint, cell)) return Translations.Format("Building_Popup/CellWithSomeResourceOrHero");
        // If the floor it needs is there and the piece is refused nevertheless, the place must be
        // occupied. Walls are left out of the crossing test beside it and get their blueprint's
        // hint instead, unless this first condition holds.
        bool hasBase = blueprint.needConstructionType == ConstructionTypes.Floor && BuildingDataModel.IsEnoughNecessaryConstructions(blueprint, cell);
        if (hasBase || BuildingDataModel.IsCrossConstruction(blueprint, cell) && blueprint.constructionType != ConstructionTypes.Construction)
            return Translations.Format("Building_Popup/PlaceIsTaken");
        if (isLadder) return NearFloor;
        return blueprint.hintLocalize;
    }

    private static string NearFloor => Translations.Format("Building_Popup/PlaceNearTheFloor");
}
