namespace Tavrel.Engine.Interface;

/// <summary>
/// Keeps finished pictures of decorations: a panel with its weave, seam and shadow costs milliseconds to draw once
/// and almost nothing to copy afterwards. The oldest are dropped when they fill the allotted memory.
/// </summary>
public sealed class DecorationCache
{
    private const long MemoryLimit = 128 << 20;

    private sealed class Baked
    {
        public required Action Bake, TakeOffShelf;
        public required bool IsKept;
        public SKImage? Image;
        public long LastUse;

        public long Bytes => Image?.Info.BytesSize ?? 0;
    }

    /// <summary>For each kind of look a dictionary of its own, so that a look is compared as it is and never boxed.</summary>
    private readonly Dictionary<Type, object> shelves = [];
    private readonly List<Baked> pictures = [], ordered = [];
    private readonly SKPaint faded = new();
    private long memory, clock;

    /// <summary>While it is set, new pictures are kept through <see cref="DropOldest"/>.</summary>
    public bool KeepsNewPictures { get; set; }

    /// <summary>
    /// Draws <paramref name="look"/> into the area, which is snapped to whole pixels. The look is both the drawing's
    /// parameters and its name in the cache, so it must hold everything that the drawing depends on.
    /// </summary>
    /// <param name="scale">Pixels to a reference pixel. What is enlarged or turned beyond that for a moment uses the same picture.</param>
    /// <param name="bleed">How far shadows and glows reach beyond the area.</param>
    /// <param name="opacity">Belongs to this copy alone, so that what fades is not drawn anew for every step.</param>
    public void Draw<T>(SKCanvas canvas, float scale, T look, SKRect area, float bleed, float opacity,
        Action<SKCanvas, SKRect, T> draw) where T : notnull
    {
        int width = (int)MathF.Round(area.Width * scale), height = (int)MathF.Round(area.Height * scale);
        int margin = (int)MathF.Ceiling(bleed * scale);
        if (width <= 0 || height <= 0) return;

        if (!shelves.TryGetValue(typeof(T), out var found)) shelves[typeof(T)] = found = new Dictionary<(T, int, int, float), Baked>();
        var shelf = (Dictionary<(T, int, int, float), Baked>)found;
        if (!shelf.TryGetValue((look, width, height, scale), out var baked)) baked = Order(shelf, (look, width, height, scale), margin, draw);
        baked.LastUse = ++clock;
        if (baked.Image is not { } image) return;

        var matrix = canvas.TotalMatrix;
        faded.Color = SKColors.Black.Fade(opacity);
        faded.IsAntialias = matrix.SkewX != 0; // the edges of what lies askew
        if (matrix.ScaleX == scale && matrix.ScaleY == scale && matrix.SkewX == 0)
        {
            var corner = matrix.MapPoint(area.Left, area.Top);
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(image, MathF.Round(corner.X) - margin, MathF.Round(corner.Y) - margin, SKSamplingOptions.Default, faded);
            canvas.Restore();
        }
        else
        {
            float edge = margin / scale;
            var whole = SKRect.Create(area.Left - edge, area.Top - edge, image.Width / scale, image.Height / scale);
            canvas.DrawImage(image, whole, new SKSamplingOptions(SKFilterMode.Linear), faded);
        }
    }

    /// <summary>
    /// Makes the pictures that were missing since the last call, on all cores: that is what lets a window open without a hitch.
    /// </summary>
    /// <returns>Whether there were any, so that what lacks them has to be drawn once more.</returns>
    public bool Finish()
    {
        if (ordered.Count == 0) return false;
        _ = Textures.Weave; // the workers would wait for each other
        Parallel.ForEach(ordered, static picture => picture.Bake());
        foreach (var picture in ordered) memory += picture.Bytes;
        pictures.AddRange(ordered);
        ordered.Clear();
        return true;
    }

    /// <summary>Makes room if there is little left. Not while something is drawn, which may need any of them.</summary>
    public void Trim()
    {
        if (memory >= MemoryLimit) Drop(MemoryLimit * 2 / 3, keptToo: true);
    }

    /// <summary>Drops the pictures that were used longest ago, until the rest take no more bytes than this.</summary>
    public void DropOldest(long bytes) => Drop(bytes, keptToo: false);

    private void Drop(long bytes, bool keptToo)
    {
        pictures.Sort(static (one, other) => one.LastUse.CompareTo(other.LastUse));
        long left = 0;
        foreach (var picture in pictures)
            if (keptToo || !picture.IsKept) left += picture.Bytes;
        pictures.RemoveAll(picture =>
        {
            if (left <= bytes || picture.IsKept && !keptToo) return false;
            left -= picture.Bytes;
            memory -= picture.Bytes;
            picture.TakeOffShelf();
            picture.Image?.Dispose();
            return true;
        });
    }

    private Baked Order<T>(Dictionary<(T, int, int, float), Baked> shelf, (T Look, int Width, int Height, float Scale) key, int margin,
        Action<SKCanvas, SKRect, T> draw)
    {
        var (look, width, height, scale) = key;
        Baked picture = null!;
        picture = new() { Bake = Bake, TakeOffShelf = () => shelf.Remove(key), IsKept = KeepsNewPictures };
        shelf[key] = picture;
        ordered.Add(picture);
        return picture;

        void Bake()
        {
            using var surface = SKSurface.Create(new SKImageInfo(width + 2 * margin, height + 2 * margin));
            surface.Canvas.Translate(margin, margin);
            surface.Canvas.Scale(scale);
            try
            {
                draw(surface.Canvas, new SKRect(0, 0, width / scale, height / scale), look);
            }
            catch (Exception error)
            {
                Log.Error(error, $"Drawing {look}");
            }
            picture.Image = surface.Snapshot();
        }
    }
}
