namespace Tavrel.Engine.Interface;

/// <summary>Surfaces: what everything else lies on.</summary>
public sealed partial class Painter
{
    /// <summary>A window of waxed canvas with a sewn edge.</summary>
    public void Panel(SKRect box)
    {
        if (Hidden(box, 40)) return;
        Baked("panel", box, 40, static (c, area, _) =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            Shadow(c, area, Corner.Panel, 10, 13, .62f);

            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Width * .3f, area.Height),
                [Palette.Canvas.Mix(Palette.CanvasLit, .55f), Palette.Canvas, Palette.Canvas.Mix(Palette.Pocket, .45f)],
                [0, .35f, 1], SKShaderTileMode.Clamp);
            c.DrawRoundRect(area, Corner.Panel, Corner.Panel, paint);
            Grain(c, area, Corner.Panel, Textures.Weave, Textures.Stains);
            Scuff(c, area, Corner.Panel, 5);

            Edge(c, area, Corner.Panel);
            Seam(c, SKRect.Inflate(area, -8, -8), Corner.Panel - 5);
        });
    }

    public const float BleedOfShade = 26;

    /// <summary>A small dark plate for things that lie on the game picture: lets a little of it through.</summary>
    public void Plate(SKRect box, float opacity = .82f, float corner = Corner.Button)
    {
        if (Hidden(box, 12)) return;
        Baked(("plate", opacity, corner), box, 12, static (c, area, look) =>
        {
            Shadow(c, area, look.corner, 3, 4, .4f);
            using var hole = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Clear };
            c.DrawRoundRect(area, look.corner, look.corner, hole);
            using var paint = new SKPaint { IsAntialias = true, Color = Palette.Pocket.Mix(Palette.Canvas, .5f).Fade(look.opacity) };
            c.DrawRoundRect(area, look.corner, look.corner, paint);
            Grain(c, area, look.corner, Textures.Stains);
            Edge(c, area, look.corner);
        });
    }

    /// <summary>Behind words that lie on the game picture. It has no edge, so nobody takes it for a panel.</summary>
    public void BehindWords(SKRect box)
    {
        if (!Hidden(box, BleedOfShade)) Baked("behind words", box, BleedOfShade, static (c, area, _) => Shadow(c, area, 16, 0, 9, .42f));
    }

    /// <summary>A recess in a panel for lists, grids and figures; on paper, a field to fill in.</summary>
    public void Inset(SKRect box, float corner = Corner.Button)
    {
        if (Hidden(box)) return;
        if (IsOnPaper)
        {
            Box(box, Palette.Bone.Fade(.5f), corner);
            Frame(SKRect.Inflate(box, -1, -1), Palette.Print.Fade(.4f), 1.5f, corner);
        }
        else Baked(("inset", corner), box, 2, static (c, area, look) => Recess(c, area, look.corner, Palette.Pocket.Fade(.72f)));
    }

    /// <summary>The webbing strap that carries a window's title; it wraps around the panel's edges.</summary>
    /// <param name="keptFree">So much of the strap's right end is not for the title, whose letters shrink if they must.</param>
    public void TitleStrap(SKRect panel, string title, string? icon = null, float keptFree = 0)
    {
        var strap = SKRect.Create(panel.Left - 6, panel.Top + 16, panel.Width + 12, Sizes.Strap);
        Strap(strap);
        float x = strap.Left + 66;
        if (icon is not null)
        {
            Glyph(icon, x + 14, strap.MidY, 28, Palette.Amber);
            x += 42;
        }
        var style = TextStyle.Title;
        float room = panel.Right - keptFree - x;
        while (style.Size > TextStyle.Strong.Size && Measure(title, style) > room) style = style with { Size = style.Size - 1 };
        if (Measure(title, style) > room)
        {
            var lines = InterfaceAssets.Typesetter.Set(title, style with { Size = TextStyle.Caption.Size }, room, 2);
            Paragraph(lines, SKRect.Create(x, strap.MidY - lines.Height / 2, room, lines.Height), Palette.Bone);
            return;
        }
        Text(title, x, Baseline(strap.MidY, style) + 1, style, Palette.Ink.Fade(.7f));
        Text(title, x, Baseline(strap.MidY, style) - 1, style, Palette.Bone);
    }

    /// <summary>A band of webbing, sewn down at both ends.</summary>
    public void Strap(SKRect box)
    {
        if (Hidden(box, 14)) return;
        Baked("strap", box, 14, static (c, area, _) =>
        {
            Shadow(c, area, 3, 4, 4, .6f);
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, area.Height),
                [Palette.Webbing.Mix(Palette.Bone, .10f), Palette.Webbing, Palette.Webbing.Mix(Palette.Ink, .28f)],
                [0, .3f, 1], SKShaderTileMode.Clamp);
            c.DrawRoundRect(area, 3, 3, paint);
            Grain(c, area, 3, Textures.Ribs, Textures.Stains);
            Scuff(c, area, 3, 5);
            Edge(c, area, 3);
            BoxStitch(c, SKRect.Create(area.Left + 14, area.Top + 10, area.Height - 20, area.Height - 20));
            BoxStitch(c, SKRect.Create(area.Right - 14 - (area.Height - 20), area.Top + 10, area.Height - 20, area.Height - 20));
        });
    }

    /// <summary>A lamp on the wall of a recess, behind a person or a thing on show.</summary>
    public void Spot(SKRect box)
    {
        if (Hidden(box)) return;
        Baked("spot", box, 0, static (c, area, _) =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateRadialGradient(new(area.MidX - area.Width * .12f, area.Height * .34f), area.Height * .62f,
                [Palette.Thread.Fade(.40f), Palette.Thread.Fade(.12f), Palette.Clear], [0, .5f, 1], SKShaderTileMode.Clamp);
            c.DrawRoundRect(SKRect.Inflate(area, -2, -2), Corner.Button, Corner.Button, paint);
            paint.Shader = SKShader.CreateRadialGradient(new(area.MidX, area.Bottom - 22), area.Width * .42f,
                [SKColors.Black.Fade(.6f), Palette.Clear], SKShaderTileMode.Clamp);
            c.DrawOval(area.MidX, area.Bottom - 20, area.Width * .42f, 16, paint);
        });
    }

    /// <summary>Darkens the foot of the picture while people talk; they themselves stay in their light.</summary>
    public void Dusk(SKRect box)
    {
        if (Hidden(box)) return;
        Baked("dusk", box, 0, static (c, area, _) =>
        {
            using var paint = new SKPaint();
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, area.Height),
                [Palette.Clear, Palette.Ink.Fade(.5f), Palette.Ink.Fade(.9f)], [.56f, .8f, 1], SKShaderTileMode.Clamp);
            c.DrawRect(area, paint);
        });
    }

    /// <summary>The night round what a lamp shows of a close picture. Without it, all of that would be as bright as by day.</summary>
    public void Night(SKRect box)
    {
        if (Hidden(box)) return;
        Baked("night", box, 0, static (c, area, _) =>
        {
            SKColor night = new(2, 7, 22);
            using var paint = new SKPaint();
            paint.Shader = SKShader.CreateRadialGradient(default, 1, [night.Fade(.28f), night.Fade(.46f), night.Fade(.84f)], [.35f, .65f, 1],
                SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(area.Width * .6f, area.Height * .6f, area.MidX, area.Height * .44f));
            c.DrawRect(area, paint);
        });
    }

    public void Shade(SKRect box)
    {
        if (Hidden(box)) return;
        Baked("shade", box, 0, static (c, area, _) =>
        {
            using var paint = new SKPaint();
            paint.Shader = SKShader.CreateRadialGradient(default, 1, [Palette.Ink.Fade(.8f), Palette.Ink.Fade(.68f), Palette.Ink.Fade(.26f), Palette.Clear], [0, .45f, .76f, 1],
                SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(area.Width / 2, area.Height * .54f, area.MidX, area.Height * .54f));
            c.DrawRect(area, paint);
        });
    }

    // ---- Parts of surfaces, drawn into baked pictures ----

    private static void Shadow(SKCanvas c, SKRect box, float corner, float drop, float blur, float opacity)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = SKColors.Black.Fade(opacity), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur),
        };
        c.DrawRoundRect(SKRect.Create(box.Left, box.Top + drop, box.Width, box.Height), corner, corner, paint);
    }

    /// <summary>Lays textures over a shape, one texel to one screen pixel at every scale.</summary>
    private static void Grain(SKCanvas c, SKRect box, float corner, params ReadOnlySpan<SKShader> textures)
    {
        float pixel = 1 / c.TotalMatrix.ScaleX;
        foreach (var texture in textures)
        {
            using var scaled = texture.WithLocalMatrix(SKMatrix.CreateScale(pixel, pixel));
            using var paint = new SKPaint { IsAntialias = true, Shader = scaled };
            c.DrawRoundRect(box, corner, corner, paint);
        }
    }

    /// <summary>Chips along the rim, where hands and doorposts have rubbed.</summary>
    private static void Scuff(SKCanvas c, SKRect box, float corner, float width)
    {
        float pixel = 1 / c.TotalMatrix.ScaleX;
        using var scaled = Textures.Scuffs.WithLocalMatrix(SKMatrix.CreateScale(pixel, pixel));
        using var paint = new SKPaint { IsAntialias = true, Shader = scaled, Style = SKPaintStyle.Stroke, StrokeWidth = width };
        c.DrawRoundRect(SKRect.Inflate(box, -width / 2, -width / 2), corner, corner, paint);
    }

    /// <summary>Dark outline with a worn, lit rim inside it: light comes from above left.</summary>
    private static void Edge(SKCanvas c, SKRect box, float corner)
    {
        using var lit = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.5f,
            Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Left + box.Height * .4f, box.Bottom),
                [Palette.Bone.Fade(.30f), Palette.Bone.Fade(.07f), Palette.Bone.Fade(.03f)], [0, .3f, 1], SKShaderTileMode.Clamp),
        };
        c.DrawRoundRect(SKRect.Inflate(box, -2.2f, -2.2f), corner - 2, corner - 2, lit);
        using var dark = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Palette.Ink };
        c.DrawRoundRect(SKRect.Inflate(box, -.5f, -.5f), corner, corner, dark);
    }

    private static void Recess(SKCanvas c, SKRect box, float corner, SKColor floor)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = floor };
        c.DrawRoundRect(box, corner, corner, paint);
        c.Save();
        using (var shape = new SKRoundRect(box, corner)) c.ClipRoundRect(shape, antialias: true);
        using var shade = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 8,
            Color = SKColors.Black.Fade(.55f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3.5f),
        };
        c.DrawRoundRect(new SKRect(box.Left - 3, box.Top - 1, box.Right + 3, box.Bottom + 8), corner, corner, shade);
        c.Restore();
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.6f, Color = Palette.Ink.Fade(.85f) };
        c.DrawRoundRect(box, corner, corner, rim);

        // The lower lip catches the light
        rim.Shader = SKShader.CreateLinearGradient(new(0, box.Bottom - 9), new(0, box.Bottom),
            [Palette.Bone.Fade(0), Palette.Bone.Fade(.20f)], SKShaderTileMode.Clamp);
        c.DrawRoundRect(SKRect.Inflate(box, .6f, .9f), corner + 1, corner + 1, rim);
    }

    /// <summary>A running stitch: every thread casts a small shadow into the cloth.</summary>
    private static void Seam(SKCanvas c, SKRect box, float corner)
    {
        using var dashes = SKPathEffect.CreateDash([9, 6], 0);
        using var thread = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.8f, StrokeCap = SKStrokeCap.Round, PathEffect = dashes,
        };
        thread.Color = Palette.Ink.Fade(.75f);
        c.DrawRoundRect(SKRect.Create(box.Left, box.Top + 1.5f, box.Width, box.Height), corner, corner, thread);
        thread.Color = Palette.Thread.Fade(.55f);
        c.DrawRoundRect(box, corner, corner, thread);
    }

    /// <summary>The crossed box that fastens webbing.</summary>
    private static void BoxStitch(SKCanvas c, SKRect box)
    {
        using var path = new SKPathBuilder();
        path.AddRect(box);
        path.MoveTo(box.Left, box.Top);
        path.LineTo(box.Right, box.Bottom);
        path.MoveTo(box.Right, box.Top);
        path.LineTo(box.Left, box.Bottom);
        using var lines = path.Detach();
        using var dashes = SKPathEffect.CreateDash([5, 3.4f], 0);
        using var thread = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.7f, StrokeCap = SKStrokeCap.Round, PathEffect = dashes,
        };
        c.Translate(0, 1.4f);
        thread.Color = Palette.Ink.Fade(.8f);
        c.DrawPath(lines, thread);
        c.Translate(0, -1.4f);
        thread.Color = Palette.Thread.Fade(.85f);
        c.DrawPath(lines, thread);
    }
}
