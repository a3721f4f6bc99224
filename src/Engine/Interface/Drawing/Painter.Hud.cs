namespace Tavrel.Engine.Interface;

/// <summary>Parts that only the game view uses.</summary>
public sealed partial class Painter
{
    /// <summary>A round action of the HUD with its key below. The ring shows what it uses up, such as the wear of the weapon.</summary>
    public void ActionButton(float x, float y, float radius, string key, string? glyph = null,
        ItemFace? item = null, ControlState state = ControlState.Normal, float ring = 0, SKColor? ringColor = null, float wait = 0)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        if (Hidden(box, 18)) return;
        Baked(("action", state), box, 12, static (c, area, look) =>
        {
            DrawDisc(c, area);
            bool lit = look.state.HasFlag(ControlState.Hover), on = look.state.HasFlag(ControlState.Selected);
            using var paint = new SKPaint { IsAntialias = true };
            float inner = area.Width / 2 - 7;
            SKColor face;
            if (on) face = Palette.AmberDeep;
            else if (lit) face = Palette.Webbing.Mix(Palette.Bone, .1f);
            else face = Palette.Webbing.Mix(Palette.Canvas, .35f);
            paint.Shader = SKShader.CreateRadialGradient(new(area.MidX - inner * .4f, area.MidY - inner * .5f),
                inner * 1.7f, [face.Mix(Palette.Bone, .12f), face, face.Mix(Palette.Ink, .45f)], [0, .4f, 1], SKShaderTileMode.Clamp);
            c.DrawCircle(area.MidX, area.MidY, inner, paint);
            paint.Shader = null;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2;
            paint.Color = on ? Palette.Amber : Palette.Ink;
            c.DrawCircle(area.MidX, area.MidY, inner, paint);
        }, Backs);
        if (ring > 0) Ring(x, y, radius - 4, 5, ring, ringColor ?? Palette.Good);
        float size = radius * (item is null ? .84f : 1.24f);
        var picture = SKRect.Create(x - size / 2, y - size / 2, size, size);
        if (item is not null) ItemIcon(InterfaceAssets.Pictures.InTier(item.Icon, item.Tier), picture);
        if (item?.Amount is { } amount) Outlined(amount, TextStyle.Count, Palette.Bone, x + radius - 6, y + radius - 20);
        if (glyph is not null) Glyph(glyph, picture, state.HasFlag(ControlState.Selected) ? Palette.AmberLit : Palette.Bone);
        if (wait > 0) Wait(x, y, radius - 8, wait);
        Key(key, x - KeyWidth(key) / 2, y + radius - 15);
    }

    /// <summary>What is left of a wait lies as a shadow over the button, and its edge goes round like a hand of a clock.</summary>
    private void Wait(float x, float y, float radius, float part)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        canvas.DrawArc(box, 270 - 360 * part, 360 * part, true, Fill(Palette.Ink.Fade(.66f)));
        var (aside, up) = MathF.SinCos(-MathF.Tau * part);
        canvas.DrawLine(x, y, x + radius * aside, y - radius * up, Line(Palette.AmberLit, 3));
    }

    /// <summary>On the rim of a plate, a small arrow to what that is about.</summary>
    /// <param name="way">Where it points: one unit along x or y, which goes down.</param>
    public void Pointer(float x, float y, SKPoint way, SKColor color)
    {
        Arrow(x, y, way, 10, Palette.Ink.Fade(.9f));
        Arrow(x, y, way, 6, color);
    }

    /// <param name="length">Half as long as wide.</param>
    private void Arrow(float x, float y, SKPoint way, float length, SKColor color)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([new(x + way.Y * length, y + way.X * length), new(x + way.X * length, y + way.Y * length),
            new(x - way.Y * length, y - way.X * length)], true);
        using var arrow = path.Detach();
        canvas.DrawPath(arrow, Fill(color));
    }

    /// <summary>Four corners around whatever the hero aims at.</summary>
    public void TargetCorners(SKRect box, SKColor color)
    {
        Corners(box, Palette.Ink.Fade(.85f), 8);
        Corners(box, color, 4);
    }

    private void Corners(SKRect box, SKColor color, float width)
    {
        const float arm = 14;
        float half = width / 2;
        for (int corner = 0; corner < 4; corner++)
        {
            var (x, dx) = corner % 2 == 0 ? (box.Left, 1) : (box.Right, -1);
            var (y, dy) = corner < 2 ? (box.Top, 1) : (box.Bottom, -1);
            canvas.DrawLine(x - dx * half, y, x + dx * (arm + half), y, Line(color, width));
            canvas.DrawLine(x, y + dy * half, x, y + dy * (arm + half), Line(color, width));
        }
    }

    /// <summary>A brass-rimmed shield for the level.</summary>
    public void LevelMark(float x, float y, float size)
    {
        var box = SKRect.Create(x, y, size, size * 1.12f);
        if (Hidden(box, 6)) return;
        Baked("level", box, 6, static (c, area, _) =>
        {
            float w = area.Width, h = area.Height;
            using var path = new SKPathBuilder();
            path.AddPoly([new(w * .5f, 0), new(w, h * .17f), new(w, h * .68f), new(w * .5f, h), new(0, h * .68f), new(0, h * .17f)], true);
            using var shield = path.Detach();
            using var paint = new SKPaint
            {
                IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.Black.Fade(.5f),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3),
            };
            c.Translate(0, 2);
            c.DrawPath(shield, paint);
            c.Translate(0, -2);
            paint.MaskFilter = null;
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(w, h), [Palette.CanvasLit, Palette.Pocket], SKShaderTileMode.Clamp);
            c.DrawPath(shield, paint);
            paint.Style = SKPaintStyle.Stroke;
            paint.Shader = null;
            paint.StrokeWidth = 6;
            paint.Color = Palette.Ink;
            c.DrawPath(shield, paint);
            paint.StrokeWidth = 3;
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(w, h), [Palette.AmberLit, Palette.AmberDeep], SKShaderTileMode.Clamp);
            c.DrawPath(shield, paint);
        });
    }
}
