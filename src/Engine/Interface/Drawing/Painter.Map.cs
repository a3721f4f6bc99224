namespace Tavrel.Engine.Interface;

/// <summary>The small map: its dial and the signs on it. Angles are in degrees, clockwise.</summary>
public sealed partial class Painter
{
    public void Disc(SKRect box)
    {
        if (!Hidden(box, 10)) Baked("disc", box, 10, static (c, area, _) => DrawDisc(c, area));
    }

    public void MapDot(float x, float y, float size, SKColor color)
    {
        canvas.DrawCircle(x, y, size / 2 + 1.5f, Fill(Palette.Ink.Fade(.85f)));
        canvas.DrawCircle(x, y, size / 2, Fill(color));
    }

    /// <summary>A dot with a point towards where it is heading.</summary>
    public void MapDot(float x, float y, float size, SKColor color, float angle)
    {
        float half = size / 2;
        canvas.Save();
        canvas.RotateDegrees(angle + 45, x, y);
        canvas.DrawRect(x - half - 1.5f, y - half - 1.5f, half + 1.5f, half + 1.5f, Fill(Palette.Ink.Fade(.85f)));
        MapDot(x, y, size, color);
        canvas.DrawRect(x - half, y - half, half, half, Fill(color));
        canvas.Restore();
    }

    /// <summary>An interface icon on a dark spot, or a dark one on a spot of its colour.</summary>
    public void MapSign(string icon, float x, float y, float size, SKColor color, bool isLit = false)
    {
        canvas.DrawCircle(x, y, size / 2 + 2, Fill(Palette.Ink.Fade(.85f)));
        if (isLit) canvas.DrawCircle(x, y, size / 2, Fill(color));
        Glyph(icon, x, y, size * (isLit ? .7f : .8f), isLit ? Palette.Ink : color);
    }

    /// <summary>A figure or two in place of a sign.</summary>
    public void MapFigure(string figure, float x, float y, float size, SKColor color)
    {
        canvas.DrawCircle(x, y, size / 2 + 2, Fill(Palette.Ink.Fade(.85f)));
        Text(figure, x, Baseline(y, TextStyle.Count), TextStyle.Count, color, Align.Center);
    }

    public void MapBar(float x, float y, float length, float width, float angle, SKColor color)
    {
        canvas.Save();
        canvas.RotateDegrees(angle, x, y);
        Box(SKRect.Create(x - length / 2, y - width / 2, length, width), color, 1);
        canvas.Restore();
    }

    /// <summary>Where somebody stands and which way he looks.</summary>
    public void MapArrow(float x, float y, float size, float angle, SKColor? color = null)
    {
        canvas.Save();
        canvas.RotateDegrees(angle, x, y);
        Baked(("arrow", color ?? Palette.Bone), SKRect.Create(x - size / 2, y - size / 2, size, size), 3, static (c, area, look) =>
        {
            float w = area.Width, h = area.Height;
            using var path = new SKPathBuilder();
            path.AddPoly([new(w * .5f, 0), new(w * .86f, h * .9f), new(w * .5f, h * .68f), new(w * .14f, h * .9f)], true);
            using var arrow = path.Detach();
            Outlined(c, arrow, 4, Palette.Ink, look.Item2);
        });
        canvas.Restore();
    }

    /// <summary>A slim arrow that lies on the ground, as the camera sees it from above.</summary>
    /// <param name="angle">As it is seen in the picture.</param>
    public void GroundArrow(float x, float y, float size, float angle, SKColor color)
    {
        const float Foreshortened = 0.72f;
        var (sine, cosine) = MathF.SinCos(angle * Euler.Degree);
        canvas.Save();
        canvas.Scale(1, Foreshortened, x, y);
        canvas.RotateDegrees(MathF.Atan2(sine, cosine / Foreshortened) / Euler.Degree, x, y);
        Baked(("ground arrow", color), SKRect.Create(x - size / 2, y - size / 2, size, size), 3, static (c, area, look) =>
        {
            float w = area.Width, h = area.Height;
            using var path = new SKPathBuilder();
            path.AddPoly([new(w * .5f, h * .08f), new(w * .84f, h * .86f), new(w * .5f, h * .6f), new(w * .16f, h * .86f)], true);
            using var arrow = path.Detach();
            Outlined(c, arrow, 2.5f, Palette.Ink.Fade(.7f), look.Item2);
        });
        canvas.Restore();
    }

    private static void Outlined(SKCanvas canvas, SKPath path, float width, SKColor edge, SKColor inside)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = width, Color = edge };
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Color = inside;
        canvas.DrawPath(path, paint);
    }
}
