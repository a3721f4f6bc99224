using Cell = Tavrel.Game.Building.Cell;

namespace Tavrel.Content.Tests.Playing;

/// <summary>The higher a desk, the better the floor that it needs under it.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Two floors, and steps.</summary>
    private const int WoodForTerrace = 6;

    /// <summary>What the floor under the desk has to become before it can be upgraded to this one, and what that takes.</summary>
    public static IEnumerable<(CraftingBlueprint Floor, ItemAmountRow[] Cost)> FloorsFor(Bench upgraded)
    {
        var model = State.BuildingDataModel;
        var lower = Bill.Below(upgraded)!;
        int level = UpgradeDialog.NextLevel((int)lower.Item)!.needConstructionLevel;
        for (var floor = FloorUnder(lower)?.BuildingInventoryItem; floor?.level < level;)
        {
            if (model.GetNextLevelBuildingBleprint(floor) is not { } next) yield break;
            yield return (next, BuildingModel.UpgradeCost(floor, next));
            floor = next;
        }
    }

    private static BuildingItem? FloorUnder(Bench desk) =>
        State.BuildingDataModel.GetBuiltFurniture().Find(built => built.BuildingInventoryItem.resultItem!.ID == (uint)desk.Item) is { } standing
            ? State.BuildingDataModel.GetBuiltFloors().Find(floor => (floor.cellI, floor.cellJ) == (standing.cellI, standing.cellJ)) : null;

    private void LayFloors(Bench upgraded)
    {
        foreach (var (floor, _) in FloorsFor(upgraded).ToArray())
        {
            var under = FloorUnder(Bill.Below(upgraded)!);
            Diary.Note($"lays {floor.resultItem!.nameLocalize}");
            game.Improve(Builder.buildedItemsGO.Find(built => built.buildingItem == under)!);
        }
    }

    /// <summary>Beside a floor to which steps lead. If none has room, he begins a new terrace with steps of its own.</summary>
    private Cell? LayFloorFor(IEnumerable<Cell> yard)
    {
        var model = Builder.BuildingDataModel;
        var floor = Blueprint(ItemName.Building_BambooFloor);
        if (!HomeStock.Has(floor.requiredItems)) return null;
        var spot = Beside(model.GetBuiltFloors().Select(built => built.CellItem).Where(model.IsFloorConntectedWithLadder));
        if (spot == null && yard.FirstOrDefault(cell => cell.mapJ > 2 && Fits(floor, cell) && Fits(floor, South(cell))
            && LeavesStepsOpen(cell, South(cell)) && FromRoad(cell, South(cell)).Contains(Of(South(South(cell))))) is { } landing)
        {
            game.Build(ItemName.Building_BambooFloor, landing);
            game.Build(ItemName.Building_BambooLadder, South(landing));
            spot = Beside([landing]);
        }
        if (spot != null) game.Build(ItemName.Building_BambooFloor, spot);
        return spot;

        static Cell South(Cell cell) => Builder.CellAt(cell.mapI, cell.mapJ - 1)!;

        Cell? Beside(IEnumerable<Cell> landings) => landings.SelectMany(landing => Cell.Sides.Select(landing.With))
            .Where(side => !model.GetAllConstructions().Exists(wall => wall.StandsOn(side) || wall.StandsOn(side.Opposite)))
            .Select(side => Builder.CellAt(side.Opposite.mapI, side.Opposite.mapJ))
            .FirstOrDefault(cell => cell != null && Fits(floor, cell) && LeavesStepsOpen(cell));
    }

    /// <summary>Whether he can still get to all steps once something stands on those cells.</summary>
    private static bool LeavesStepsOpen(params Cell[] taken)
    {
        return Reached(taken) == Reached([]);

        static int Reached(Cell[] taken) => FromRoad(taken).Count(at => Builder.BuildingDataModel.IsAtFootOfLadder(new(at.I, at.J)));
    }

    /// <summary>The bare ground to which one can walk from the road, once something stands on those cells too.</summary>
    private static HashSet<(int I, int J)> FromRoad(params Cell[] taken)
    {
        var bare = Builder.grid.Where(cell => !Builder.BuildingDataModel.Covering(cell.mapI, cell.mapJ).Any()).Select(Of).Except(taken.Select(Of)).ToHashSet();
        HashSet<(int I, int J)> reached = [];
        Queue<(int I, int J)> next = new(bare.Where(at => at.J == 1));
        while (next.TryDequeue(out var at))
            if (bare.Contains(at) && reached.Add(at))
                foreach (var side in Cell.Sides) next.Enqueue(Of(new Cell(at.I, at.J, side).Opposite));
        return reached;
    }

    private static (int I, int J) Of(Cell cell) => (cell.mapI, cell.mapJ);

    private static bool Fits(CraftingBlueprint what, Cell cell) => Builder.IsBuildingPermitted(what, cell, true)
        && IsOpenTo(Builder.WorldPosition(cell))
        && !Builder.IsBuildingOnCellWithSomeResouce(what, cell) && Vector3.Distance(Builder.WorldPosition(cell), Hero.Position) > 2;

    private static CraftingBlueprint Blueprint(ItemName item) =>
        InventoryManager.GetAllBuildingBlueprints().First(one => one.resultItem?.ID == (uint)item);
}
