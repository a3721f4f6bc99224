namespace Tavrel.Game.Building;

/// <summary>One drawn cell of the grid.</summary>
public sealed class CellController : Component
{
    public Cell cell = null!;

    /// <summary>The cell with the side that is nearest to a point of the world. On a diagonal: left or right before top or bottom.</summary>
    public Cell GetCell(Vector3 point)
    {
        float x = (point.X - Position.X) / cell.deltaX, z = (point.Z - Position.Z) / cell.deltaZ;
        bool isOutside = MathF.Max(MathF.Abs(x), MathF.Abs(z)) > 1.001f;
        if (isOutside) return cell.With(Cell.Positions.Right);
        if (MathF.Abs(x) >= MathF.Abs(z)) return cell.With(x <= 0 ? Cell.Positions.Left : Cell.Positions.Right);
        return cell.With(z > 0 ? Cell.Positions.Top : Cell.Positions.Bottom);
    }

    public void SelectObject(Vector3 point, bool isAutoSelect, bool isFirstTimeAutoSelectCell) =>
        BuildingAssistant.Instance?.InitCell(GetCell(point), isAutoSelect, isFirstTimeAutoSelectCell);
}
