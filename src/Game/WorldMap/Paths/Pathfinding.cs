namespace GlobalMap;

/// <summary>A node of the grid that journeys follow.</summary>
public sealed class Cell(int id, Vector3 position)
{
    public readonly int cellId = id;
    public readonly Vector3 cellPosition = position;

    /// <summary>Indexes of the cells that can be reached from here.</summary>
    public readonly List<int> neighbors = [];

    /// <summary>Left by the last search.</summary>
    internal Cell? parent;
    internal int gCost, hCost;

    internal int FCost => gCost + hCost;
}

/// <summary>A* search over the map's cells.</summary>
public static class Pathfinding
{
    /// <returns>The positions from the start to the target, both included; empty when there is no way.</returns>
    public static List<Vector3> FindPath(Cell[] cells, int startPos, int targetPos)
    {
        Cell start = cells[startPos], goal = cells[targetPos];
        List<Cell> open = [start];
        HashSet<Cell> closed = [];
        start.gCost = 0;
        while (open.Count > 0)
        {
            var current = open.MinBy(cell => (cell.FCost, cell.hCost))!;
            open.Remove(current);
            closed.Add(current);
            if (current.cellId == goal.cellId) return WalkBack(start, current);
            foreach (var neighbour in current.neighbors.Select(index => cells[index]).Where(cell => !closed.Contains(cell)))
            {
                int cost = current.gCost + Distance(current, neighbour);
                bool isOpen = open.Contains(neighbour);
                if (isOpen && cost >= neighbour.gCost) continue;
                neighbour.gCost = cost;
                neighbour.hCost = Distance(neighbour, goal);
                neighbour.parent = current;
                if (!isOpen) open.Add(neighbour);
            }
        }
        return [];
    }

    /// <summary>10 for each straight unit and 14 for each diagonal one.</summary>
    public static int Distance(Cell a, Cell b)
    {
        int dx = Math.Abs((int)a.cellPosition.X - (int)b.cellPosition.X), dz = Math.Abs((int)a.cellPosition.Z - (int)b.cellPosition.Z);
        return 14 * Math.Min(dx, dz) + 10 * Math.Abs(dx - dz);
    }

    private static List<Vector3> WalkBack(Cell start, Cell end)
    {
        List<Vector3> path = [end.cellPosition];
        for (var cell = end; cell.cellId != start.cellId; cell = cell.parent) path.Add(cell.parent!.cellPosition);
        path.Reverse();
        return path;
    }
}
