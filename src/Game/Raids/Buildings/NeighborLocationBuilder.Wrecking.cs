using Tavrel.Game.Raids;

namespace Neighbor;

/// <summary>Breaks one room open while the hero is away, along a way in from the yard.</summary>
public partial class NeighborLocationBuilder
{
    /// <summary>Rooms behind stronger walls than this are spared.</summary>
    private const int WeakWalls = 2;

    private static readonly (int Row, int Column) entry = (2, 27);

    /// <summary>What stands where: furniture under twice its cell's row and column, a wall halfway between its two cells.</summary>
    private readonly Dictionary<(int, int), string> _grid = [];

    /// <param name="location">What this builder has just built. A house without a room that can be got at stays whole.</param>
    public void DestroyLocation(Location location)
    {
        var rooms = location.Rooms.Where(room => room.MinimumWallLevel <= WeakWalls)
            .Select(room => (room.RoomCells, Ways: WaysInto(room))).Where(room => room.Ways.Count > 0).ToArray();
        if (rooms.Length == 0) return;
        var (cells, ways) = Chance.Of(rooms);
        foreach (var cell in cells) BreakBench(cell.cellJ, cell.cellI);

        var target = ways[Chance.Range(0, ways.Count - 1)];
        List<(int Row, int Column)> byRow = Path(target, rowsFirst: true), byColumn = Path(target, rowsFirst: false);
        var path = Crossed(byRow).Count <= Crossed(byColumn).Count ? byRow : byColumn;
        foreach (var (row, column) in path) BreakBench(row, column);
        foreach (var wall in Crossed(path)) wall.Wreck();
        NavQuery.Refresh();
    }

    /// <summary>The cells of a room at its outer walls, once for each of these.</summary>
    private List<(int Row, int Column)> WaysInto(Room room) =>
    [
        .. from cell in room.RoomCells
           where cell.Blueprint.Length == 0 || _benches.ContainsKey(cell.Blueprint)
           from wall in (string[])[cell.TopWall, cell.LeftWall, cell.RightWall, cell.BottomWall]
           where _walls.GetValueOrDefault(wall) is RaidBuildingObject { RoofObjects.Length: 1 }
           select (cell.cellJ, cell.cellI),
    ];

    /// <summary>The cells on a shortest way that turns once, without the one where it begins.</summary>
    private static List<(int Row, int Column)> Path((int Row, int Column) target, bool rowsFirst)
    {
        List<(int, int)> path = [];
        for (var (row, column) = entry; (row, column) != target;)
        {
            if (row != target.Row && (rowsFirst || column == target.Column)) row += Math.Sign(target.Row - row);
            else column += Math.Sign(target.Column - column);
            path.Add((row, column));
        }
        return path;
    }

    private List<RaidBuildingObject> Crossed(List<(int Row, int Column)> path) =>
        [.. path.Zip(path.Skip(1)).Select(step => WallAt(step.First.Row + step.Second.Row, step.First.Column + step.Second.Column))
            .OfType<RaidBuildingObject>()];

    private RaidBuildingObject? WallAt(int row, int column) =>
        _grid.TryGetValue((row, column), out string? name) ? _walls.GetValueOrDefault(name) as RaidBuildingObject : null;

    private void BreakBench(int row, int column)
    {
        if (_grid.TryGetValue((2 * row, 2 * column), out string? name)) (_benches.GetValueOrDefault(name) as RaidBreakableObject)?.Wreck();
    }
}
