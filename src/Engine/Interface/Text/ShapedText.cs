namespace Tavrel.Engine.Interface;

/// <summary>One line of text, shaped once and drawn many times in any colour. The origin is the start of the baseline.</summary>
public sealed record ShapedText(SKTextBlob? Glyphs, SKPath? Outline, float Width)
{
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        if (Glyphs is not null) canvas.DrawText(Glyphs, x, y, paint);
        if (Outline is null) return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.DrawPath(Outline, paint);
        canvas.Restore();
    }
}
