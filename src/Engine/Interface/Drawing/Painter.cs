namespace Tavrel.Engine.Interface;

public enum Align { Left, Center, Right }

/// <summary>
/// Draws the interface in reference pixels from the upper left corner: 1080 lines, however large the window is.
/// It keeps nothing between redraws but the caches in <see cref="InterfaceAssets"/>.
/// </summary>
public sealed partial class Painter
{
    private SKCanvas canvas = null!;

    public SKCanvas Canvas => canvas;

    /// <summary>Window pixels to a reference pixel.</summary>
    public float Scale { get; private set; } = 1;

    public SKRect Screen { get; private set; }

    /// <inheritdoc cref="InterfaceSystem.Letters"/>
    private float letters = 1;

    /// <inheritdoc cref="ElementGroup.Backs"/>
    internal float Backs { get; set; } = 1;

    /// <summary>What is drawn lies on paper, so words and signs are ink.</summary>
    internal bool IsOnPaper { get; set; }

    private SKColor Inked(SKColor color) => IsOnPaper ? color.AsInk() : color;

    /// <summary>Takes the place of each line of text that is drawn.</summary>
    internal List<SKRect>? Lines { get; set; }

    /// <summary>Begins to draw on a canvas whose matrix already has the scale.</summary>
    public Painter On(SKCanvas target, float scale, float width, float height, float letters = 1)
    {
        this.letters = letters;
        canvas = target;
        Scale = scale;
        Screen = new SKRect(0, 0, width, height);
        return this;
    }

    /// <summary>
    /// Draws something costly once and copies it from then on. The look names it, so it must hold everything that the
    /// drawing depends on; the bleed is how far shadows and glows reach beyond the area.
    /// </summary>
    public void Baked<T>(T look, SKRect area, float bleed, Action<SKCanvas, SKRect, T> draw, float opacity = 1) where T : notnull =>
        InterfaceAssets.Decorations.Draw(canvas, Scale, look, area, bleed, opacity, draw);

    /// <summary>True if nothing in the area will be seen, as when only one slot is redrawn.</summary>
    public bool Hidden(SKRect area, float bleed = 0) => canvas.QuickReject(SKRect.Inflate(area, bleed, bleed));

    /// <summary>What follows is drawn as one thing that is partly gone, until the canvas is restored.</summary>
    /// <param name="reach">All that it may cover, in window pixels, each of which takes time.</param>
    public void Begin(float opacity, SKRect reach)
    {
        var matrix = canvas.TotalMatrix;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(SKRectI.Ceiling(reach, outwards: true));
        canvas.SetMatrix(matrix);
        canvas.SaveLayer(Fill(SKColors.Black.Fade(opacity)));
    }

    /// <summary>The same for a plate that a face draws itself below what it shows. It is only partly gone while its group is seen through.</summary>
    public void BeginPlate(SKRect box)
    {
        if (Backs < 1) Begin(Backs, canvas.TotalMatrix.MapRect(box));
    }

    /// <summary>Lets what was drawn since <see cref="Begin"/> fade towards the upper and the lower edge of the box.</summary>
    public void FadeEnds(SKRect box, bool above, bool below)
    {
        const float Height = 40;
        if (above) Fade(box.Top);
        if (below) Fade(box.Bottom);

        void Fade(float edge)
        {
            float inwards = edge == box.Top ? 1 : -1;
            using var shader = SKShader.CreateLinearGradient(new(0, edge + inwards * Height / 4), new(0, edge + inwards * Height),
                [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
            canvas.DrawRect(box, paint);
        }
    }

    private SKPaint Fill(SKColor color)
    {
        InterfaceAssets.Paint.Style = SKPaintStyle.Fill;
        InterfaceAssets.Paint.Color = color;
        return InterfaceAssets.Paint;
    }

    private SKPaint Line(SKColor color, float width)
    {
        InterfaceAssets.Paint.Style = SKPaintStyle.Stroke;
        InterfaceAssets.Paint.StrokeWidth = width;
        InterfaceAssets.Paint.Color = color;
        return InterfaceAssets.Paint;
    }

    public void Box(SKRect box, SKColor color, float corner = 0) => canvas.DrawRoundRect(box, corner, corner, Fill(color));

    public void Frame(SKRect box, SKColor color, float width, float corner = 0) => canvas.DrawRoundRect(box, corner, corner, Line(color, width));

    public void Rule(float x, float y, float width) => Box(SKRect.Create(x, y, width, 2), IsOnPaper ? Palette.Print.Fade(.2f) : Palette.Thread.Fade(.22f));

    // ---- Text ----

    /// <summary>One line from a point on its baseline; returns its width.</summary>
    public float Text(string text, float x, float baseline, TextStyle style, SKColor color, Align align = Align.Left)
    {
        var shaped = InterfaceAssets.Shaper.Shape(text, style);
        float left = x - Shift(shaped.Width, align);
        var box = new SKRect(left, baseline - style.Size, left + shaped.Width, baseline + style.Size / 2);
        if (Hidden(box)) return shaped.Width;
        Lines?.Add(box);
        color = Inked(color);
        if (style.Stencil) Stencil(shaped, box, style.Size, color);
        else shaped.Draw(canvas, left, baseline, Fill(color));
        return shaped.Width;
    }

    /// <summary>Stencilled letters are outlines, which are slow to fill, so the finished line is kept as a picture.</summary>
    private void Stencil(ShapedText text, SKRect box, float size, SKColor color) =>
        Baked((text, size, Full(color)), box, 1, static (c, _, look) =>
        {
            using var fill = new SKPaint { IsAntialias = true, Color = look.Item3 };
            look.text.Draw(c, 0, look.size, fill);
        }, color.Alpha / 255f);

    private static SKColor Full(SKColor color) => color.WithAlpha(255);

    /// <summary>One line in the middle of a box: enlarged if the player wishes and there is room, and shortened if it is too long.</summary>
    public float Text(string text, SKRect box, TextStyle style, SKColor color, Align align = Align.Left)
    {
        style = InterfaceAssets.Typesetter.Enlarge(text, style, letters, box.Width, box.Height);
        float x = align switch { Align.Left => box.Left, Align.Center => box.MidX, _ => box.Right };
        return Text(InterfaceAssets.Typesetter.Fit(text, style, box.Width), x, Baseline(box.MidY, style), style, color, align);
    }

    /// <summary>The style for a line that is placed by hand and has so much room: enlarged if the player wishes.</summary>
    public TextStyle Enlarge(string text, TextStyle style, float width) =>
        InterfaceAssets.Typesetter.Enlarge(text, style, letters, width, float.MaxValue);

    /// <summary>One line that lies directly on the game picture, with a dark rim to stay readable on snow and at night.</summary>
    public float TextOnWorld(string text, float x, float baseline, TextStyle style, SKColor color, Align align = Align.Left, float rim = .2f)
    {
        var shaped = InterfaceAssets.Shaper.Shape(text, style);
        float left = x - Shift(shaped.Width, align);
        var box = new SKRect(left, baseline - style.Size, left + shaped.Width, baseline + style.Size / 2);
        if (Hidden(box, 4)) return shaped.Width;
        Lines?.Add(box);
        shaped.Draw(canvas, left, baseline + 1, Line(Palette.Ink.Fade(.62f), style.Size * rim));
        shaped.Draw(canvas, left, baseline, Fill(color));
        return shaped.Width;
    }

    /// <summary>Wrapped text with <see cref="Markup"/>; returns its height.</summary>
    public float Paragraph(string markup, float x, float top, float width, TextStyle style, SKColor color,
        Align align = Align.Left, int maxLines = int.MaxValue)
    {
        var text = InterfaceAssets.Typesetter.Set(markup, style, width, maxLines);
        Paragraph(text, SKRect.Create(x, top, width, text.Height), color, align);
        return text.Height;
    }

    /// <summary>Text that is set already, from the top of the box.</summary>
    public void Paragraph(Paragraph text, SKRect box, SKColor color, Align align = Align.Left, float rim = 0)
    {
        if (Hidden(SKRect.Create(box.Left, box.Top, box.Width, text.Height), rim)) return;
        if (Lines != null)
            foreach (var line in text.Lines)
                Lines.Add(SKRect.Create(box.Left + Shift(box.Width, align) - Shift(line.Width, align), box.Top + line.Top, line.Width, line.Height));
        if (rim > 0) Pieces(text, box, align, Palette.Ink.Fade(.62f * color.Alpha / 255), rim, own: false);
        Pieces(text, box, align, color, 0, own: true);
    }

    private void Pieces(Paragraph text, SKRect box, Align align, SKColor color, float rim, bool own)
    {
        foreach (var piece in text.Pieces)
        {
            var line = text.Lines[piece.Line];
            float left = box.Left + Shift(box.Width, align) - Shift(line.Width, align) + piece.X;
            float baseline = Baseline(box.Top + line.Top + line.Height / 2, line.Size);
            var ink = own && piece.Color is { } inked ? inked.Fade(color.Alpha / 255f) : color;
            if (rim == 0) ink = Inked(ink);
            if (piece.Text.Outline is null) piece.Text.Draw(canvas, left, baseline + (rim > 0 ? 1 : 0), rim > 0 ? Line(ink, rim) : Fill(ink));
            else if (rim == 0)
                Stencil(piece.Text, new SKRect(left, baseline - line.Size, left + piece.Text.Width, baseline + line.Size / 2), line.Size, ink);
        }
    }

    public static float Measure(string text, TextStyle style) => InterfaceAssets.Shaper.Shape(text, style).Width;

    /// <summary>Where the baseline lies if capitals are to stand in the middle at a height.</summary>
    public static float Baseline(float middle, TextStyle style) => Baseline(middle, style.Size);

    private static float Baseline(float middle, float size) => MathF.Round(middle + size * .364f);

    private static float Shift(float width, Align align) => align switch { Align.Left => 0, Align.Center => width / 2, _ => width };

    // ---- Pictures ----

    /// <summary>A white interface icon in any colour.</summary>
    public void Glyph(string name, SKRect box, SKColor color)
    {
        color = Inked(color);
        if (!Hidden(box)) Baked((name, Full(color), "glyph"), box, 0, static (c, area, look) =>
            InterfaceAssets.Pictures.DrawTinted(c, "ui-" + look.name, area, look.Item2), color.Alpha / 255f);
    }

    public void Glyph(string name, float middleX, float middleY, float size, SKColor color) =>
        Glyph(name, SKRect.Create(middleX - size / 2, middleY - size / 2, size, size), color);

    /// <summary>A white picture in any colour.</summary>
    public void Tinted(string key, SKRect box, SKColor color)
    {
        color = Inked(color);
        if (!Hidden(box)) Baked((key, Full(color), "tinted"), box, 0, static (c, area, look) =>
            InterfaceAssets.Pictures.DrawTinted(c, look.key, area, look.Item2), color.Alpha / 255f);
    }

    /// <summary>A coloured item icon with its rim and shadow.</summary>
    public void ItemIcon(string key, SKRect box, float opacity = 1)
    {
        if (!Hidden(box, 6)) Baked((key, "item"), box, 8, static (c, area, look) => InterfaceAssets.Pictures.DrawItem(c, look.key, area), opacity);
    }

    /// <summary>Only the outline of an item, for things that are not known yet.</summary>
    public void Silhouette(string key, SKRect box, SKColor color)
    {
        if (!Hidden(box)) Baked((key, Full(color), "silhouette"), box, 0, static (c, area, look) =>
            InterfaceAssets.Pictures.DrawSilhouette(c, look.key, area, look.Item2), color.Alpha / 255f);
    }

    /// <summary>The plain picture, which fills the box.</summary>
    public void Picture(string key, SKRect box, float opacity = 1)
    {
        if (!Hidden(box)) Baked((key, "plain"), box, 0, static (c, area, look) => InterfaceAssets.Pictures.DrawFlat(c, look.key, area), opacity);
    }

    /// <summary>A person, cut out against whatever is behind.</summary>
    public void Person(string key, SKRect box, SKColor light)
    {
        if (!Hidden(box, 8)) Baked((key, Full(light), "person"), box, 8, static (c, area, look) =>
            InterfaceAssets.Pictures.DrawCutOut(c, look.key, area, 2, look.Item2), light.Alpha / 255f);
    }
}
