namespace Tavrel.Engine.Interface;

/// <summary>The small signs on and beside controls: keys, counts and dots.</summary>
public sealed partial class Painter
{
    /// <summary>Commas and dashes would be specks on their caps.</summary>
    private static readonly TextStyle punctuation = TextStyle.Key with { Size = TextStyle.Key.Size * 1.7f };

    public static float KeyWidth(string key) =>
        key.StartsWith("mouse") ? Sizes.Key + 2 : MathF.Max(Sizes.Key, MathF.Ceiling(Measure(KeyName(key), TextStyle.Key)) + 14);

    private static string KeyName(string key) => key.StartsWith("pad-") ? key["pad-".Length..] : key;

    /// <summary>
    /// A key cap; returns its width. "mouse-left" and "mouse-right" show a mouse, "pad-A" the round button of a gamepad.
    /// </summary>
    public float Key(string key, float x, float y, bool dimmed = false)
    {
        float corner = key.StartsWith("pad-") ? Sizes.Key / 2 : 5;
        var box = SKRect.Create(x, y, KeyWidth(key), Sizes.Key);
        if (Hidden(box, 4)) return box.Width;
        Baked(("key", dimmed, corner), box, 4, static (c, area, look) =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink };
            c.DrawRoundRect(SKRect.Inflate(area, 1, 1), look.corner + 1, look.corner + 1, paint);
            paint.Color = Palette.Dust.Mix(Palette.Ink, look.dimmed ? .8f : .5f);
            c.DrawRoundRect(area, look.corner, look.corner, paint);
            paint.Color = Palette.Canvas.Mix(Palette.Ink, .35f);
            c.DrawRoundRect(new SKRect(area.Left + 1.5f, area.Top + 1.5f, area.Right - 1.5f, area.Bottom - 4),
                look.corner - 1, look.corner - 1, paint);
        });
        var ink = dimmed ? Palette.Ash.Fade(.6f) : Palette.Bone;
        bool wasOnPaper = IsOnPaper;
        IsOnPaper = false;
        if (key.StartsWith("mouse")) Glyph(key, box.MidX, box.MidY - 1.5f, 20, ink);
        else if (key is [var sign] && char.IsPunctuation(sign) || key is "=" or "`")
        {
            float lift = key is "," or "." ? 5 : 0; // they stand at the foot of their line
            Text(key, box.MidX, Baseline(box.MidY - 1.5f, punctuation) - lift, punctuation, ink, Align.Center);
        }
        else Text(KeyName(key), box.MidX, Baseline(box.MidY - 1.5f, TextStyle.Key), TextStyle.Key, ink, Align.Center);
        IsOnPaper = wasOnPaper;
        return box.Width;
    }

    /// <summary>A key and what it does; returns the width of both.</summary>
    public float Hint(string key, string text, float x, float middle, TextStyle? lettering = null, SKColor? color = null)
    {
        var style = lettering ?? TextStyle.Caption;
        float width = Key(key, x, middle - Sizes.Key / 2) + 9;
        return width + Text(text, x + width, Baseline(middle, style), style, color ?? Palette.Dust);
    }

    // ---- Small signs ----

    /// <summary>A quiet counter: something new waits here, and can wait.</summary>
    /// <param name="isSeen">It is still there, but no longer new.</param>
    public void Badge(float x, float y, int count, bool isSeen = false)
    {
        var text = count > 99 ? "99+" : count.ToString();
        float width = MathF.Max(24, Measure(text, TextStyle.Key) + 13);
        var box = SKRect.Create(x - width / 2, y - 12, width, 24);
        Box(SKRect.Inflate(box, 2, 2), Palette.Ink, 14);
        if (!isSeen) Box(box, Palette.Webbing, 12);
        Text(text, x, Baseline(y, TextStyle.Key), TextStyle.Key, isSeen ? Palette.Ash : Palette.Bone, Align.Center);
    }

    /// <summary>Something in the bag that has not been looked at yet.</summary>
    public void Dot(float x, float y)
    {
        canvas.DrawCircle(x, y, 7, Fill(Palette.Ink));
        canvas.DrawCircle(x, y, 5, Fill(Palette.Amber));
    }
}
