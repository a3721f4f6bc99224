namespace Tavrel.Engine.Interface;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class Grid : LayoutGroup
{
    private Vector2 cellSize = new(Sizes.Slot), spacing = new(Sizes.SlotGap);
    private int columns, rows;
    private bool keepsPlaces;

    public Vector2 CellSize
    {
        get => cellSize;
        set => Set(ref cellSize, value);
    }

    public Vector2 Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>How many columns there are; 0 for as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set => Set(ref columns, value);
    }

    /// <summary>How many rows there are at most; 0 for as many as it takes.</summary>
    public int Rows
    {
        get => rows;
        set => Set(ref rows, value);
    }

    /// <summary>Whether a few children lie where the first of many would, and not in the middle: for cells that are seen also when they are empty.</summary>
    public bool KeepsPlaces
    {
        get => keepsPlaces;
        set => Set(ref keepsPlaces, value);
    }

    public override (float Least, float Wanted, float Stretch) Measure(int axis, float width)
    {
        GatherMembers();
        if (axis == 1) return Run(CountOf(width).Down, 1);
        int across;
        if (columns > 0) across = columns;
        else if (rows > 0) across = Divide(Members.Count, rows);
        else across = (int)MathF.Ceiling(MathF.Sqrt(Members.Count));
        return Run(across, 0) with { Least = Run(columns > 0 || rows > 0 ? across : 1, 0).Least };
    }

    internal override void Arrange(int axis, Area area)
    {
        GatherMembers();
        var (across, down) = CountOf(area.Given.X);
        int used = axis == 0 ? across : down;
        if (!keepsPlaces) used = Math.Min(used, Members.Count);
        float step = cellSize[axis] + spacing[axis], room = area.Given[axis] - Padding.Both(axis);
        float first = Padding.Before(axis) + (room - used * step + spacing[axis]) * Share(axis);
        for (int i = 0; i < Members.Count; i++)
        {
            int cell = axis == 0 ? i % across : i / across;
            Members[i].GivePlace(axis, first + cell * step, cellSize[axis]);
        }
    }

    private (int Across, int Down) CountOf(float width)
    {
        int count = Math.Max(1, Members.Count);
        if (columns > 0) return (columns, Divide(count, columns));
        if (rows > 0) return (Divide(count, rows), rows);
        int across = Math.Max(1, (int)((width - Padding.Both(0) + spacing.X + .01f) / (cellSize.X + spacing.X)));
        return (across, Divide(count, across));
    }

    private (float Least, float Wanted, float Stretch) Run(int cells, int axis)
    {
        float size = Padding.Both(axis) + cells * cellSize[axis] + Math.Max(0, cells - 1) * spacing[axis];
        return (size, size, 0);
    }

    private static int Divide(int count, int by) => (count + by - 1) / by;
}
