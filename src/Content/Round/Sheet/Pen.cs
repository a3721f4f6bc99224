namespace Tavrel.Content.Round;

/// <summary>Draws as a hand does: lines that tremble, washes that run out of them and dry darker at their rim.</summary>
/// <param name="letters">For writing. Another thread needs one of its own.</param>
internal sealed class Pen(SKCanvas canvas, Shaper? letters = null)
{
    /// <summary>From line to line, in parts of the size.</summary>
    private const float Spacing = .92f;

    private readonly SKPaint line = new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint wash = new() { IsAntialias = true };
    private uint seed;

    /// <summary>A smooth line through all the points.</summary>
    public static SKPath Curve(IReadOnlyList<Vector2> points, bool closed = false)
    {
        using var path = new SKPathBuilder();
        int count = points.Count;
        path.MoveTo(points[0].X, points[0].Y);
        for (int i = 0; i < (closed ? count : count - 1); i++)
        {
            Vector2 from = At(i), to = At(i + 1), before = from + (to - At(i - 1)) / 6, after = to - (At(i + 2) - from) / 6;
            path.CubicTo(before.X, before.Y, after.X, after.Y, to.X, to.Y);
        }
        if (closed) path.Close();
        return path.Detach();

        Vector2 At(int i) => closed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
    }

    /// <summary>Uses the path up.</summary>
    /// <param name="tremble">How far the hand strays.</param>
    public void Stroke(SKPath path, float width, SKColor color, float tremble = 1.2f, float[]? dashes = null)
    {
        using var shaken = SKPathEffect.CreateDiscrete(9, tremble, ++seed);
        using var round = SKPathEffect.CreateCorner(tremble < 1 ? 2.5f : 7);
        using var drawn = SKPathEffect.CreateCompose(round, shaken);
        using var broken = dashes == null ? null : SKPathEffect.CreateDash(dashes, 0);
        using var both = broken == null ? null : SKPathEffect.CreateCompose(broken, drawn);
        line.PathEffect = both ?? drawn;
        line.StrokeWidth = width;
        line.Color = color;
        using (path) canvas.DrawPath(path, line);
        line.PathEffect = null;
    }

    public void Stroke(string svg, float width, SKColor color, float tremble = .5f) => Stroke(SKPath.ParseSvgPathData(svg), width, color, tremble);

    /// <summary>A short straight stroke, as for grass and hatching.</summary>
    public void Tick(float x, float y, float toX, float toY, float width, SKColor color)
    {
        line.StrokeWidth = width;
        line.Color = color;
        canvas.DrawLine(x, y, toX, toY, line);
    }

    /// <summary>Water colour, in two coats that don't quite meet the line.</summary>
    public void Wash(SKPath path, SKColor color, float strength, float reach = 14)
    {
        using var rim = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        for (int coat = 0; coat < 2; coat++)
        {
            using var shaken = SKPathEffect.CreateDiscrete(46, reach, ++seed);
            using var round = SKPathEffect.CreateCorner(40);
            using var drawn = SKPathEffect.CreateCompose(round, shaken);
            wash.PathEffect = line.PathEffect = drawn;
            wash.MaskFilter = soft;
            wash.Color = color.Fade(strength * .55f);
            canvas.DrawPath(path, wash);
            line.MaskFilter = rim;
            line.StrokeWidth = 4;
            line.Color = color.Mix(Palette.Print, .25f).Fade(strength * .35f);
            canvas.DrawPath(path, line);
        }
        wash.PathEffect = line.PathEffect = null;
        wash.MaskFilter = line.MaskFilter = null;
    }

    public void Fill(SKPath path, SKColor color)
    {
        wash.Color = color;
        canvas.DrawPath(path, wash);
    }

    /// <summary>Aunt Wilma's writing, a little uphill. Lines are parted by "|".</summary>
    public void Write(string text, Vector2 at, float size, SKColor color, float turn = -2, Align align = Align.Center)
    {
        wash.Color = color;
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(turn);
        float y = 0;
        foreach (var line in Lines(text, size))
        {
            line.Draw(canvas, align == Align.Center ? -line.Width / 2 : 0, y, wash);
            y += size * Spacing;
        }
        canvas.Restore();
    }

    /// <summary>What the writing covers, if it stood level.</summary>
    public SKRect Measure(string text, Vector2 at, float size)
    {
        var lines = Lines(text, size);
        float half = lines.Max(static line => line.Width) / 2;
        return new(at.X - half, at.Y - size * .8f, at.X + half, at.Y + size * (.3f + (lines.Length - 1) * Spacing));
    }

    private ShapedText[] Lines(string text, float size) =>
        [.. text.Split('|').Select(line => (letters ?? InterfaceAssets.Shaper).Shape(line, TextStyle.Written with { Size = size }))];
}
