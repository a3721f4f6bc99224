namespace Tavrel.Engine.Interface;

/// <summary>
/// The transparent picture that lies over the world. It is told what has changed, redraws only that, and reports
/// which pixels have to go to the graphics card. Their bytes are blue, green, red, alpha, with alpha multiplied in.
/// </summary>
public sealed class Overlay : IDisposable
{
    private readonly SKSurface surface;
    private readonly SKPixmap pixels;
    private List<SKRectI> stale = [], drawn = [];

    public int Width { get; }
    public int Height { get; }

    public Overlay(int width, int height)
    {
        Width = width;
        Height = height;
        surface = SKSurface.Create(new SKImageInfo(width, height)); // the platform's own byte order is many times faster than any other
        pixels = surface.PeekPixels();
        InvalidateAll();
    }

    public void InvalidateAll()
    {
        stale.Clear();
        stale.Add(new SKRectI(0, 0, Width, Height));
    }

    /// <summary>Marks an area in window pixels from the upper left corner.</summary>
    public void Invalidate(SKRect area)
    {
        if (area.IsEmpty) return;
        var mark = SKRectI.Ceiling(area, outwards: true);
        mark.Intersect(new SKRectI(0, 0, Width, Height));
        if (mark.Width <= 0 || mark.Height <= 0) return; // what only touches the edge has a place and no size

        // Areas that touch become one, so that nothing is drawn twice.
        for (int i = stale.Count - 1; i >= 0; i--)
            if (stale[i].IntersectsWithInclusive(mark))
            {
                if (stale[i].Contains(mark)) return;
                mark.Union(stale[i]);
                stale.RemoveAt(i);
                i = stale.Count; // the larger area may touch one that was passed already
            }
        stale.Add(mark);
    }

    /// <summary>
    /// Redraws what was marked and returns it, in window pixels. The screen is drawn whole; what lies outside costs next to nothing.
    /// </summary>
    public IReadOnlyList<SKRectI> Redraw(Action<SKCanvas> screen)
    {
        InterfaceAssets.Decorations.Trim();
        (stale, drawn) = (drawn, stale);
        stale.Clear();
        foreach (var area in drawn)
        {
            var canvas = surface.Canvas;
            canvas.Save();
            canvas.ClipRect(area);
            do
            {
                canvas.Clear();
                screen(canvas);
            } while (InterfaceAssets.Decorations.Finish());
            canvas.Restore();
        }
        return drawn;
    }

    /// <summary>Where the pixels of a row begin.</summary>
    public unsafe ReadOnlySpan<byte> Row(int x, int y, int count) => new((byte*)pixels.GetPixels(x, y), count * 4);

    public SKImage Snapshot() => surface.Snapshot();

    public void Dispose()
    {
        pixels.Dispose();
        surface.Dispose();
    }
}
