using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>A coarse grid over a picture, so that a pass can be run on a few of its tiles only.</summary>
internal sealed class TileMask
{
    private const int Across = 16;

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
    public void Fill(RenderTarget target, bool marked) => Each(target, marked, static () => RenderTarget.Fill());

    /// <summary>Does it once for each rectangle of such tiles, with all else masked off.</summary>
    public void Each(RenderTarget target, bool marked, Action draw)
    {
        Rlgl.EnableScissorTest();
        for (int row = 0, next; row < Across; row = next)
        {
            for (next = row + 1; next < Across && rows[next] == rows[row];) next++;
            for (int column = 0; column < Across; column++)
            {
                int first = column;
                while (column < Across && (rows[row] >> column & 1) == 1 == marked) column++;
                if (column == first) continue;
                int left = first * target.Width / Across, bottom = row * target.Height / Across;
                Rlgl.Scissor(left, bottom, column * target.Width / Across - left, next * target.Height / Across - bottom);
                draw();
            }
        }
        Rlgl.DisableScissorTest();
    }

    private static int Index(float part) => Math.Clamp((int)(part * Across), 0, Across - 1);
}
