using Rooms = System.Collections.Generic.Dictionary<string, System.Collections.Generic.List<Tavrel.Game.Building.Cell>>;

namespace Tavrel.Game.Building;

/// <summary>
/// Rooms are worked out from the standing walls whenever they are wanted. Walls that meet at their ends form a branch; what closes into
/// loops, traced along its outside, is a room.
/// </summary>
public sealed partial class BuildingModel
{
    public Rooms CalculateRooms() => CutOffInternalRoomCell(SepareteConnectedRooms(GetRoomBranches()));

    public Rooms GetRoomBranches() => Branches(GetAllConstructions().Where(wall => wall.Durability > 0).Select(wall => wall.CellItem));

    /// <summary>The other walls that meet the wall's northern or eastern end, and those that meet its other end.</summary>
    public static (List<Cell> First, List<Cell> Second) GetPathOptions(Cell cell, List<Cell> rb)
    {
        var ends = Ends(cell);
        return (Meeting(ends.First), Meeting(ends.Second));

        List<Cell> Meeting((int, int) point) =>
            rb.FindAll(other => Ends(other) is var its && its != ends && (its.First == point || its.Second == point));
    }

    public static bool IsContactWithSomeConstruction(Cell cell, List<Cell> roomBranche) =>
        GetPathOptions(cell, roomBranche) is var (first, second) && first.Count + second.Count > 0;

    /// <summary>Branches that the wall connects become one.</summary>
    public static Rooms AddCellToRoomBranchesDict(Rooms roomBranches, Cell cell)
    {
        string[] touched = [.. roomBranches.Where(branch => IsContactWithSomeConstruction(cell, branch.Value)).Select(branch => branch.Key)];
        if (touched.Length == 0) roomBranches[cell.Key] = [cell];
        else roomBranches[touched[0]].Add(cell);
        foreach (string key in touched.Skip(1))
        {
            roomBranches[touched[0]].AddRange(roomBranches[key]);
            roomBranches.Remove(key);
        }
        return roomBranches;
    }

    /// <summary>What is left when all walls with a free end have been dropped, again and again.</summary>
    public static List<Cell> GetCompletedRoomCell(List<Cell> branch)
    {
        List<Cell> left = [.. branch];
        while (true)
        {
            var meeting = left.Select(Ends).Distinct().SelectMany(ends => new[] { ends.First, ends.Second }).CountBy(point => point).ToDictionary();
            if (left.RemoveAll(wall => meeting[Ends(wall).First] < 2 || meeting[Ends(wall).Second] < 2) == 0) return left;
        }
    }

    public static Rooms CutOffExtraCell(Rooms ecRooms) => Reduced(ecRooms, GetCompletedRoomCell);

    /// <summary>Walls without a partner in their row or column: they only link two rooms.</summary>
    public static Rooms GetCellConnectedRooms(Rooms cRooms) => Reduced(cRooms, branch =>
        [.. branch.GroupBy(wall => (wall.IsVertical, wall.IsVertical ? wall.mapJ : wall.mapI)).Where(line => line.Count() == 1)
            .Select(Enumerable.First)]);

    public static Rooms SepareteConnectedRooms(Rooms cRooms)
    {
        while (true)
        {
            cRooms = CutOffExtraCell(cRooms);
            var lone = GetCellConnectedRooms(cRooms).Values.SelectMany(walls => walls).ToHashSet();
            if (lone.Count == 0) return cRooms;
            cRooms = Branches(cRooms.Values.SelectMany(walls => walls).Where(wall => !lone.Contains(wall)));
        }
    }

    /// <summary>The wall on the most easterly line.</summary>
    public static Cell? GetCellInRowMaxI(IEnumerable<Cell> cells) => cells.MaxBy(wall => (wall.mapI, wall.position == Cell.Positions.Right));

    /// <summary>Walks round the outside from the given wall, northwards at first, always taking the turn furthest to the right.</summary>
    public static List<Cell> GetMainRoomBranch(List<Cell> roof, Cell start)
    {
        List<Cell> outline = [start];
        Cell? previous = null;
        for (var current = start; outline.Count <= 2 * roof.Count; outline.Add(current))
        {
            var (first, second) = GetPathOptions(current, roof);
            bool goesBack = first.Count == 0 || previous != null && first.Contains(previous);
            var options = goesBack ? second : first;
            if (options.Count == 0 || options.Contains(start)) break;
            var (to, from) = goesBack ? (Ends(current).Second, Ends(current).First) : Ends(current);
            previous = current;
            current = options.MinBy(next =>
            {
                var far = Ends(next).First == to ? Ends(next).Second : Ends(next).First;
                return (to.X - from.X) * (far.Z - to.Z) - (to.Z - from.Z) * (far.X - to.X); // negative is a turn to the right
            })!;
        }
        return outline;
    }

    /// <summary>The outline of each branch, under the key of the wall that it starts with.</summary>
    public static Rooms CutOffInternalRoomCell(Rooms ciRooms)
    {
        Rooms outlines = [];
        foreach (var branch in ciRooms.Values)
            if (GetCellInRowMaxI(branch.Where(wall => wall.IsVertical)) is { } start) outlines[start.Key] = GetMainRoomBranch(branch, start);
        return outlines;
    }

    /// <summary>Pairs of walls that bracket the inside, row by row and then column by column, each named as a side of an inside cell.</summary>
    public static Rooms ReorganizeRooms(Rooms rRooms)
    {
        return rRooms.ToDictionary(room => room.Key, room => Spans(room.Value, vertical: true).Concat(Spans(room.Value, vertical: false))
            .SelectMany(span => Inside(span.Low, span.High)).ToList());

        static Cell[] Inside(Cell low, Cell high)
        {
            bool isOneCell = low.mapI == high.mapI && low.mapJ == high.mapJ;
            bool isLowOutside = !isOneCell && low.position is Cell.Positions.Right or Cell.Positions.Top;
            bool isHighOutside = !isOneCell && high.position is Cell.Positions.Left or Cell.Positions.Bottom;
            return [isLowOutside ? low.Opposite : low.Clone(), isHighOutside ? high.Opposite : high.Clone()];
        }
    }

    /// <summary>Only the anchor counts, and the walls' own cells are inside.</summary>
    public static bool IsBuildingItemInRoom(BuildingItem bi, List<Cell> room) =>
        Spans(room, vertical: true).Any(span => span.Low.mapJ == bi.cellJ && span.Low.mapI <= bi.cellI && bi.cellI <= span.High.mapI)
        && Spans(room, vertical: false).Any(span => span.Low.mapI == bi.cellI && span.Low.mapJ <= bi.cellJ && bi.cellJ <= span.High.mapJ);

    /// <summary>The walls of each row (or column), in pairs from west to east (or south to north). One without a partner is ignored.</summary>
    internal static IEnumerable<(Cell Low, Cell High)> Spans(List<Cell> room, bool vertical) =>
        from line in room.Where(wall => wall.IsVertical == vertical).GroupBy(wall => vertical ? wall.mapJ : wall.mapI)
        from pair in line.OrderBy(wall => vertical ? wall.mapI : wall.mapJ).Chunk(2)
        where pair.Length == 2
        select (pair[0], pair[1]);

    private static Rooms Branches(IEnumerable<Cell> walls) => walls.Aggregate(new Rooms(), AddCellToRoomBranchesDict);

    private static Rooms Reduced(Rooms rooms, Func<List<Cell>, List<Cell>> reduce) =>
        rooms.Select(room => (room.Key, Walls: reduce(room.Value))).Where(room => room.Walls.Count > 0).ToDictionary();

    /// <summary>The ends of a wall as corners of the grid, where corner (I, J) is the south-western one of cell (I, J).</summary>
    private static ((int X, int Z) First, (int X, int Z) Second) Ends(Cell wall)
    {
        int x = wall.mapI + (wall.position == Cell.Positions.Right ? 1 : 0), z = wall.mapJ + (wall.position == Cell.Positions.Top ? 1 : 0);
        return (wall.IsVertical ? (x, z + 1) : (x + 1, z), (x, z));
    }
}
