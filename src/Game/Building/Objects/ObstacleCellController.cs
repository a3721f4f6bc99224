namespace Tavrel.Game.Building;

/// <summary>A tree, a rock or a fixture at home. Nothing can be built on the cells that it touches until it is gone.</summary>
public sealed class ObstacleCellController : Component
{
    private Cell[] cells = [];

    /// <summary>Half the side of the square that it takes.</summary>
    public float reach = 0.4f;

    protected override void Started()
    {
        if (BuildingAssistant.Instance is not { } builder) return;
        Vector3[] corners = [new(-reach, 0, -reach), new(reach, 0, -reach), new(-reach, 0, reach), new(reach, 0, reach)];
        cells = [.. corners.Select(corner => builder.CellAt(Position + corner)).OfType<Cell>().Distinct()];
        foreach (var cell in cells) cell.isPlacedSomeResource = true;
    }

    protected override void Destroyed()
    {
        if (cells.Length == 0) return;
        var others = World.FindAll<ObstacleCellController>().FindAll(other => !ReferenceEquals(other, this));
        foreach (var cell in cells) cell.isPlacedSomeResource = others.Exists(other => other.cells.Contains(cell));
    }
}
