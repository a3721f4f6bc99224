namespace Tavrel.Engine.Interface;

/// <summary>Things on paper: drafting sheets for what is still a plan, and the map.</summary>
public sealed partial class Painter
{
    /// <summary>A small sheet of the book; one that is still locked is a bare pocket.</summary>
    public void Draft(SKRect box, bool open, ControlState state = ControlState.Normal)
    {
        if (Hidden(box, 8)) return;
        Baked(("draft", open, state), box, 8, static (c, area, look) =>
        {
            if (look.open) Sheet(c, area, 16, look.state.HasFlag(ControlState.Hover) ? .12f : 0);
            else Recess(c, area, Corner.Small, Palette.Pocket.Fade(.62f));
            bool isChosen = look.state.HasFlag(ControlState.Selected);
            if (!isChosen && !look.state.HasFlag(ControlState.Hover)) return;
            using var frame = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = isChosen ? 3 : 1.5f, Color = isChosen ? Palette.Amber : Palette.Dust.Fade(.5f),
            };
            c.DrawRoundRect(SKRect.Inflate(area, 1, 1), Corner.Small, Corner.Small, frame);
        });
    }

    /// <summary>A large sheet, taped to the page at its corners.</summary>
    public void DraftingSheet(SKRect box)
    {
        if (Hidden(box, 16)) return;
        Baked("sheet", box, 16, static (c, area, _) =>
        {
            Sheet(c, area, 20, 0);
            Tape(c, area.Left + 8, area.Top + 8, -42);
            Tape(c, area.Right - 8, area.Top + 8, 44);
            Tape(c, area.Left + 8, area.Bottom - 8, 40);
            Tape(c, area.Right - 8, area.Bottom - 8, -45);
        });
    }

    /// <summary>Writing paper that has been folded in three.</summary>
    public void Letter(SKRect box) => WritingPaper(box, folds: 2);

    /// <summary>A slip of writing paper, too small to be folded.</summary>
    public void Slip(SKRect box) => WritingPaper(box, folds: 0);

    private void WritingPaper(SKRect box, int folds)
    {
        if (Hidden(box, 12)) return;
        Baked(("letter", folds), box, 12, static (c, area, look) =>
        {
            Shadow(c, area, 2, 3, 4, .55f);
            Writing(c, area);
            using var paint = new SKPaint { Color = Palette.Print.Fade(.07f) };
            for (int fold = 1; fold <= look.folds; fold++) c.DrawRect(SKRect.Create(0, area.Height * fold / (look.folds + 1), area.Width, 2), paint);
        });
    }

    private static void Writing(SKCanvas c, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Width, area.Height),
            [Palette.Paper.Mix(Palette.Bone, .55f), Palette.Paper, Palette.Paper.Mix(Palette.Thread, .35f)], [0, .6f, 1], SKShaderTileMode.Clamp);
        c.DrawRoundRect(area, 3, 3, paint);
        Grain(c, area, 3, Textures.Stains);
    }

    /// <summary>The right-hand page of an open book.</summary>
    public void Page(SKRect box)
    {
        if (Hidden(box, 12)) return;
        Baked("page", box, 12, static (c, area, _) =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            Shadow(c, area, 2, 6, 5, .6f);
            for (int leaf = 3; leaf > 0; leaf--)
            {
                paint.Color = Palette.Paper.Mix(Palette.Print, .12f + leaf * .1f);
                c.DrawRoundRect(SKRect.Create(area.Left, area.Top, area.Width + leaf * 3, area.Height + leaf * 3), 3, 3, paint);
            }
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Width, 0),
                [Palette.Paper.Mix(Palette.Print, .28f), Palette.Paper, Palette.Paper.Mix(Palette.Bone, .3f), Palette.Paper], [0, .05f, .4f, 1],
                SKShaderTileMode.Clamp);
            c.DrawRoundRect(area, 3, 3, paint);
            paint.Shader = null;
            Grain(c, area, 3, Textures.Stains);
        });
    }

    /// <summary>A tab that lies flush with its page while that is open.</summary>
    public void IndexTab(SKRect box, string text, string? icon, ControlState state)
    {
        bool isOpen = state.HasFlag(ControlState.Selected);
        if (!isOpen) box.Left += state.HasFlag(ControlState.Hover) ? 8 : 16;
        if (Hidden(box, 6)) return;
        Baked(("index", isOpen), box, 6, static (c, area, look) =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = look.isOpen ? Palette.Paper : Palette.Paper.Mix(Palette.Webbing, .38f) };
            Shadow(c, area, 7, 2, 2, .5f);
            c.ClipRect(SKRect.Create(area.Left - 6, area.Top - 6, area.Width + 6, area.Height + 12));
            c.DrawRoundRect(SKRect.Create(area.Left, area.Top, area.Width + 8, area.Height), 7, 7, paint);
            Grain(c, area, 7, Textures.Stains);
        });
        var ink = isOpen ? Palette.RedPencil : Palette.Print;
        if (icon != null) Glyph(icon, box.Left + 26, box.MidY, 22, ink);
        Text(text, new SKRect(box.Left + (icon == null ? 14 : 48), box.Top, box.Right - 6, box.Bottom), TextStyle.Strong, ink);
    }

    private static void Sheet(SKCanvas c, SKRect box, float cell, float light)
    {
        Shadow(c, box, 2, 2, 3, .5f);
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(box.Width, box.Height),
            [Palette.Sheet.Mix(Palette.Chalk, .10f + light), Palette.Sheet.Mix(Palette.Chalk, light), Palette.Sheet.Mix(Palette.Ink, .30f - light)],
            [0, .5f, 1], SKShaderTileMode.Clamp);
        c.DrawRoundRect(box, 3, 3, paint);
        paint.Shader = null;
        paint.IsAntialias = false;
        for (int i = 1; i * cell < box.Width; i++)
        {
            paint.Color = Palette.Chalk.Fade(i % 4 == 0 ? .17f : .07f);
            c.DrawRect(SKRect.Create(MathF.Round(i * cell), 0, 1, box.Height), paint);
        }
        for (int i = 1; i * cell < box.Height; i++)
        {
            paint.Color = Palette.Chalk.Fade(i % 4 == 0 ? .17f : .07f);
            c.DrawRect(SKRect.Create(0, MathF.Round(i * cell), box.Width, 1), paint);
        }
        Grain(c, box, 3, Textures.Stains);
        Scuff(c, box, 2, 5);
    }

    private static void Tape(SKCanvas c, float x, float y, float angle)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(angle);
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = SKColors.Black.Fade(.35f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.5f),
        };
        c.DrawRect(new SKRect(-26, -9, 26, 12), paint);
        paint.MaskFilter = null;
        paint.Color = Palette.Thread.Mix(Palette.Bone, .35f).Fade(.92f);
        c.DrawRect(new SKRect(-26, -10, 26, 10), paint);
        Grain(c, new SKRect(-26, -10, 26, 10), 0, Textures.Stains, Textures.Weave);
        c.Restore();
    }

    // ---- The paper map ----

    /// <summary>A disc on the map, with a sign.</summary>
    public void MapPin(float x, float y, float radius, string icon, SKColor face, SKColor ink, bool chosen)
    {
        MapDisc(x, y, radius, face, chosen);
        Glyph(icon, x, y, radius * .95f, ink);
    }

    public void MapDisc(float x, float y, float radius, SKColor face, bool chosen)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        if (Hidden(box, 14)) return;
        Baked(("pin", face, chosen), box, 14, static (c, area, look) =>
        {
            float r = area.Width / 2;
            Shadow(c, area, r, 4, 4, .6f);
            using var paint = new SKPaint { IsAntialias = true };
            if (look.chosen)
            {
                paint.Color = Palette.Amber;
                c.DrawCircle(r, r, r + 5, paint);
            }
            paint.Color = Palette.Ink;
            c.DrawCircle(r, r, r + 1, paint);
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Right, area.Bottom),
                [look.face.Mix(Palette.Bone, .28f), look.face, look.face.Mix(Palette.Ink, .35f)], [0, .45f, 1], SKShaderTileMode.Clamp);
            c.DrawCircle(r, r, r - 1.5f, paint);
            paint.Shader = null;
            paint.Color = Palette.Ink.Fade(.32f);
            c.DrawCircle(r, r, r - 6, paint);
            paint.Color = look.face.Mix(Palette.Ink, .12f);
            c.DrawCircle(r, r, r - 7.5f, paint);
        });
    }

    /// <summary>A name printed on paper: dark ink with a pale halo.</summary>
    public void Printed(string text, float x, float baseline, TextStyle style, float rim = .3f)
    {
        var shaped = InterfaceAssets.Shaper.Shape(text, style);
        float left = x - shaped.Width / 2;
        var box = new SKRect(left, baseline - style.Size, left + shaped.Width, baseline + style.Size / 2);
        if (Hidden(box, 4)) return;
        Lines?.Add(box);
        shaped.Draw(canvas, left, baseline, Line(Palette.Paper.Fade(.85f), style.Size * rim));
        shaped.Draw(canvas, left, baseline, Fill(Palette.Print));
    }
}
