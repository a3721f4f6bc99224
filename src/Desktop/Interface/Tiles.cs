namespace Tavrel.Desktop.Interface;

/// <summary>Knows in which squares of the window the interface shows anything. Most are empty, and needn't be laid over the world.</summary>
internal sealed class Tiles(Overlay overlay)
{
    public const int Size = 32;

    private readonly bool[,] isUsed = new bool[(overlay.Height + Size - 1) / Size, (overlay.Width + Size - 1) / Size];

    public int Rows => isUsed.GetLength(0);
    public int Columns => isUsed.GetLength(1);

    public bool this[int row, int column] => isUsed[row, column];

    /// <summary>That area was painted anew.</summary>
    public void Look(SKRectI area)
    {
        for (int row = area.Top / Size; row <= (area.Bottom - 1) / Size; row++)
            for (int column = area.Left / Size; column <= (area.Right - 1) / Size; column++)
                isUsed[row, column] = ShowsAnything(column * Size, row * Size);
    }

    private bool ShowsAnything(int left, int top)
    {
        for (int y = top; y < Math.Min(top + Size, overlay.Height); y++)
            if (overlay.Row(left, y, Math.Min(Size, overlay.Width - left)).ContainsAnyExcept((byte)0)) return true;
        return false;
    }
}
