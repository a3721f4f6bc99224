using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>A coarse grid over a picture, so that a pass can be run on a few of its tiles only.</summary>
internal sealed class TileMask
{
    public const int Across = 16;

    /// <summary>A bit for each tile of a row.</summary>
    private readonly int[] rows = new int[Across];

    public void Clear() => Array.Clear(rows);

    public void AddAll() => Array.Fill(rows, -1);

    /// <summary>Corners run from (0, 0) to (1, 1).</summary>
    public void Add(Vector2 low, Vector2 high)
    {
        if (high.X < 0 || high.Y < 0 || low.X >= 1 || low.Y >= 1) return;
        for (int row = Index(low.Y); row <= Index(high.Y); row++) rows[row] |= (2 << Index(high.X)) - (1 << Index(low.X));
    }

    public void Add(TileMask other)
    {
        for (int row = 0; row < Across; row++) rows[row] |= other.rows[row];
    }

    /// <summary>Runs the program in use over the marked tiles, or over the others.</summary>
    public void Fill(RenderTarget target, bool marked)
    {
        Rlgl.EnableScissorTest();
        Each(target, marked, static (left, bottom, right, top) =>
        {
            Rlgl.Scissor(left, bottom, right - left, top - bottom);
            RenderTarget.Fill();
        });
        Rlgl.DisableScissorTest();
    }

    /// <param name="action">Gets the left, bottom, right and top of each rectangle of such tiles, in pixels.</param>
    public void Each(RenderTarget target, bool marked, Action<int, int, int, int> action)
    {
        for (int row = 0, next; row < Across; row = next)
        {
            for (next = row + 1; next < Across && rows[next] == rows[row];) next++;
            for (int column = 0; column < Across; column++)
            {
                int first = column;
                while (column < Across && (rows[row] >> column & 1) == 1 == marked) column++;
                if (column == first) continue;
                action(first * target.Width / Across, row * target.Height / Across, column * target.Width / Across, next * target.Height / Across);
            }
        }
    }

    private static int Index(float part) => Math.Clamp((int)(part * Across), 0, Across - 1);
}
