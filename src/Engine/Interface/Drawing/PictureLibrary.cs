using System.Collections.Concurrent;

namespace Tavrel.Engine.Interface;

/// <summary>
/// Every picture of the interface by its key. Item icons are drawn flat; what makes them one family is added here for
/// all alike: a dark rim, a lamp from above left, and a trace of wear. Interface icons ("ui-...") are white and take any colour.
/// </summary>
public sealed class PictureLibrary
{
    private readonly List<IPictureSource> sources = [];
    private readonly ConcurrentDictionary<string, SKPicture?> pictures = new();
    private readonly ConcurrentDictionary<(string Key, int Tier), string> tiers = new();

    /// <summary>Adds a source. Those added later are asked first.</summary>
    public void Add(IPictureSource source)
    {
        lock (sources) sources.Insert(0, source);
        if (pictures.IsEmpty) return;
        var offered = source.Keys.ToHashSet();
        foreach (var (key, picture) in pictures)
            if (picture is null || offered.Contains(key.Split('#')[0]) || offered.Contains("ui-" + key)) pictures.TryRemove(key, out _);
        tiers.Clear();
    }

    /// <summary>Adds one picture, such as a photo that came over the network.</summary>
    public void Add(string key, SKImage image) => pictures[key] = PictureFolder.Record(image);

    public bool Has(string key) => Find(key) is not null;

    /// <summary>The key of the drawing in the material of a tier, or the key itself when all tiers look alike.</summary>
    public string InTier(string key, int tier)
    {
        if (tiers.TryGetValue((key, tier), out var known)) return known;
        var own = $"{key}#{tier}";
        return tiers[(key, tier)] = tier > 0 && !ReferenceEquals(Find(own), Find(key)) ? own : key;
    }

    public IEnumerable<string> Keys
    {
        get
        {
            lock (sources) return sources.SelectMany(source => source.Keys).Distinct().ToArray();
        }
    }

    /// <summary>Reads all pictures ahead of their first use, which takes a fraction of a millisecond each, on all cores.</summary>
    public void Prepare() => Parallel.ForEach(Keys, key => Find(key));

    /// <summary>Width divided by height.</summary>
    public float Shape(string key) => Find(key) is { } picture && picture.CullRect.Height > 0 ? picture.CullRect.Width / picture.CullRect.Height : 1;

    private SKPicture? Find(string key)
    {
        if (pictures.TryGetValue(key, out var known)) return known;
        IPictureSource[] all;
        lock (sources) all = [.. sources];
        var picture = Load(key) ?? (key.LastIndexOf('#') is > 0 and var mark ? Find(key[..mark]) : Load("ui-" + key));
        if (picture is null && all.Length > 0) Log.Warn($"There is no picture called '{key}'.");
        return pictures[key] = picture;

        SKPicture? Load(string wanted) => all.Select(source => source.Load(wanted)).FirstOrDefault(found => found is not null);
    }

    /// <summary>The plain picture, stretched to the area; a crossed frame where there is none.</summary>
    public void DrawFlat(SKCanvas canvas, string key, SKRect area)
    {
        if (Find(key) is not { } picture)
        {
            using var mark = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = area.Width / 16, Color = Palette.Thread };
            var frame = SKRect.Inflate(area, -area.Width / 6, -area.Height / 6);
            canvas.DrawRect(frame, mark);
            canvas.DrawLine(frame.Left, frame.Top, frame.Right, frame.Bottom, mark);
            canvas.DrawLine(frame.Right, frame.Top, frame.Left, frame.Bottom, mark);
            return;
        }
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / picture.CullRect.Width, area.Height / picture.CullRect.Height);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    /// <summary>The picture with a dark rim and a soft shadow, to stand out from any ground. In little light its upper edge gleams.</summary>
    public void DrawCutOut(SKCanvas canvas, string key, SKRect area, float rim, SKColor light)
    {
        const float Dim = 0.86f, Dark = 0.74f, Strongest = 0.85f;
        using var flat = Rasterise(canvas, key, area, finer: 2);
        DrawRim(canvas, flat, area, rim);
        float gleam = Math.Clamp((Dim - light.Green / 255f) / (Dim - Dark), 0, 1);
        if (gleam > 0)
        {
            // Round the outline as it is on the whole: each tuft of hair would be a dash of light.
            SKColor bone = Palette.Bone;
            using var whole = SKImageFilter.CreateBlur(rim * .6f, rim * .6f);
            using var pale = SKColorFilter.CreateColorMatrix(
                [0, 0, 0, 0, bone.Red / 255f, 0, 0, 0, 0, bone.Green / 255f, 0, 0, 0, 0, bone.Blue / 255f, 0, 0, 0, 2.6f, -.8f]);
            using var edge = new SKPaint { ImageFilter = SKImageFilter.CreateColorFilter(pale, whole) };
            using var share = new SKPaint { Color = SKColors.White.WithAlpha((byte)(gleam * Strongest * 255)) };
            var behind = area;
            behind.Offset(rim * .6f, -rim * .6f);
            canvas.SaveLayer(share);
            canvas.DrawImage(flat, behind, new SKSamplingOptions(SKFilterMode.Linear), edge);
            canvas.Restore();
        }
        using var lit = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(light, SKBlendMode.Modulate) };
        canvas.DrawImage(flat, area, new SKSamplingOptions(SKFilterMode.Linear), lit);
    }

    public void DrawItem(SKCanvas canvas, string key, SKRect area)
    {
        float unit = area.Width / 64;
        using var flat = Rasterise(canvas, key, area);
        DrawRim(canvas, flat, area, MathF.Min(1.5f * unit, 2.6f));

        canvas.SaveLayer();
        canvas.DrawImage(flat, area, SKSamplingOptions.Default);
        using var lamp = new SKPaint
        {
            BlendMode = SKBlendMode.SrcATop,
            Shader = SKShader.CreateLinearGradient(
                new(area.Left + 8 * unit, area.Top + 4 * unit), new(area.Right - 8 * unit, area.Bottom - 4 * unit),
                [new(255, 238, 196, 52), new(255, 238, 196, 0), new(14, 10, 22, 0), new(14, 10, 22, 92)], [0, .4f, .52f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(area, lamp);
        using var wear = new SKPaint { BlendMode = SKBlendMode.SrcATop, Shader = Textures.Stains };
        canvas.DrawRect(area, wear);
        canvas.Restore();
    }

    /// <summary>A white picture in a colour of its own; its paler parts stay paler.</summary>
    public void DrawTinted(SKCanvas canvas, string key, SKRect area, SKColor color) =>
        DrawThrough(canvas, key, area, SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate));

    /// <summary>In shades of one colour, for things that are not known yet: a chest and a gun rack have the same outline.</summary>
    public void DrawSilhouette(SKCanvas canvas, string key, SKRect area, SKColor color) =>
        DrawThrough(canvas, key, area, SKColorFilter.CreateColorMatrix([.. Shades(color.Red), .. Shades(color.Green), .. Shades(color.Blue), 0, 0, 0, 1, 0]));

    /// <summary>What a colour channel takes from red, green, blue and alpha, and what it has in the darkest parts.</summary>
    private static float[] Shades(byte channel)
    {
        const float Darkest = .3f, Range = 1.1f;
        float full = channel / 255f;
        return [full * Range * .3f, full * Range * .59f, full * Range * .11f, 0, full * Darkest];
    }

    private void DrawThrough(SKCanvas canvas, string key, SKRect area, SKColorFilter filter)
    {
        using var tint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(tint);
        DrawFlat(canvas, key, area);
        canvas.Restore();
    }

    /// <summary>Twelve dark copies around the shape: rounder than the library's own dilation, and far faster.</summary>
    private static void DrawRim(SKCanvas canvas, SKImage flat, SKRect area, float width)
    {
        using var ink = SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(Palette.Ink.Fade(.92f), SKBlendMode.SrcIn));
        using var shadow = SKImageFilter.CreateDropShadow(0, width * 1.6f, width * 1.2f, width * 1.2f, Palette.Ink.Fade(.6f), ink);
        using var under = new SKPaint { ImageFilter = shadow };
        canvas.SaveLayer(under);
        for (int i = 0; i < 12; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / 12);
            var copy = area;
            copy.Offset(x * width, y * width);
            canvas.DrawImage(flat, copy, new SKSamplingOptions(SKFilterMode.Linear));
        }
        canvas.Restore();
    }

    /// <summary>The picture in the pixels of the canvas, for drawing it several times.</summary>
    /// <param name="finer">In pixels of so many times that: a photo made much smaller in one step gets jagged edges.</param>
    private SKImage Rasterise(SKCanvas canvas, string key, SKRect area, int finer = 1)
    {
        float scale = canvas.TotalMatrix.ScaleX * finer;
        var size = new SKImageInfo(Math.Max(1, (int)MathF.Round(area.Width * scale)), Math.Max(1, (int)MathF.Round(area.Height * scale)));
        using var surface = SKSurface.Create(size);
        DrawFlat(surface.Canvas, key, size.Rect);
        return surface.Snapshot();
    }
}
