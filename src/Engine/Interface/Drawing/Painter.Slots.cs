namespace Tavrel.Engine.Interface;

/// <summary>How a slot answers to a dragged item.</summary>
public enum DropSign { None, Accepts, Refuses }

/// <summary>Slots and the items in them.</summary>
public sealed partial class Painter
{
    private readonly record struct SlotLook(int Tier, ControlState ControlState, DropSign DropSign);

    /// <summary>A pocket with or without an item. The ghost is the outline of what belongs into an empty one.</summary>
    public void Slot(SKRect box, ItemFace? item = null, ControlState state = ControlState.Normal,
        string? ghost = null, string? key = null, DropSign drop = DropSign.None)
    {
        if (Hidden(box, 10)) return;
        Baked(new SlotLook(item?.Tier ?? -1, state, drop), box, 10, static (c, area, look) => DrawSlot(c, area, look), Backs);
        if (item is not null) ItemTile(box, item, state);
        else if (ghost is not null && !(drop == DropSign.Accepts && state.HasFlag(ControlState.Hover)))
            Glyph(ghost, box.MidX, box.MidY, box.Width * .42f, Palette.Thread.Fade(state.HasFlag(ControlState.Disabled) ? .18f : .34f));
        if (key is not null) Key(key, box.Left + 3, box.Top - 9);
    }

    /// <summary>An item without its slot, as when it hangs on the mouse.</summary>
    public void ItemTile(SKRect box, ItemFace item, ControlState state = ControlState.Normal)
    {
        float unit = box.Width / Sizes.Slot;
        var inner = SKRect.Inflate(box, -11 * unit, -11 * unit);
        bool wears = item.Wears || item.Wear < 1;
        if (wears) inner.Offset(0, -4 * unit);
        if (state.HasFlag(ControlState.Pressed)) inner.Offset(0, 1.5f);
        ItemIcon(InterfaceAssets.Pictures.InTier(item.Icon, item.Tier), inner, item.IsMissing ? .35f : 1);

        if (item.Rim is { } rim) Frame(SKRect.Inflate(box, -3 * unit, -3 * unit), rim, 3 * unit, Corner.Slot);
        if (wears) WearBar(SKRect.Create(box.Left + 10 * unit, box.Bottom - 13 * unit, box.Width - 20 * unit, 6 * unit), item.Wear);
        for (int i = 0; i < item.Fittings.Places; i++)
        {
            var point = SKRect.Create(box.Right - 13 * unit, box.Top + (8 + i * 10) * unit, 6 * unit, 6 * unit);
            Box(point, (item.Fittings.Taken >> i & 1) != 0 ? Palette.AmberLit : Palette.Ash.Fade(.55f), 3 * unit);
        }
        if (item.Cooldown > 0) Cooldown(box, item.Cooldown);
        if (item.Repairs > 0)
            Box(SKRect.Create(box.Left + 10 * unit, box.Bottom - 21 * unit, (box.Width - 20 * unit) * item.Repairs, 4 * unit), Palette.Water, 2);
        if (item.Amount != null || item.Count > 1) Outlined(item.Amount ?? Short(item.Count), TextStyle.Count, Palette.Bone, box.Right - 8 * unit, box.Bottom - 9 * unit);
        if (item.Note != null) Outlined(item.Note, TextStyle.Key, Palette.AmberLit, box.Right - 6 * unit, box.Top + 18 * unit);
        if (item.New) Dot(box.Right - 11, box.Top + 11);
        if (item.AskedFor != null) CornerSign(item.AskedFor, Palette.Amber, box.Right - 15 * unit, box.Top + 15 * unit, unit);
        else if (item.ComesFrom != null) CornerSign(item.ComesFrom, Palette.Dust, box.Right - 15 * unit, box.Top + 15 * unit, unit);
        else if (item.IsKnown) CornerSign("check", Palette.Good, box.Right - 15 * unit, box.Top + 15 * unit, unit);
        else if (item.IsBetter) CornerSign("up", Palette.Good, box.Right - 15 * unit, box.Top + 15 * unit, unit);
        if (state.HasFlag(ControlState.Disabled)) Box(SKRect.Inflate(box, -2, -2), Palette.Pocket.Fade(.6f), Corner.Slot);
    }

    /// <summary>Green while sound, amber when it should be mended, red when it is about to break.</summary>
    public void WearBar(SKRect box, float wear)
    {
        Box(SKRect.Inflate(box, 1.5f, 1.5f), Palette.Ink.Fade(.9f), 3);
        var color = wear switch { > .5f => Palette.Good, > .2f => Palette.Amber, _ => Palette.Bad };
        Box(SKRect.Create(box.Left, box.Top, Math.Max(box.Width * wear, 3), box.Height), color, 2);
    }

    public void CornerSign(string icon, SKColor color, float x, float y, float unit)
    {
        canvas.DrawCircle(x, y, 14 * unit, Fill(Palette.Ink));
        canvas.DrawCircle(x, y, 12 * unit, Fill(color));
        Glyph(icon, x, y, 16 * unit, Palette.Ink);
    }

    private static string Short(int count) => count < 10_000 ? count.ToString() : $"{count / 1000}k";

    private void Outlined(string text, TextStyle style, SKColor color, float right, float baseline)
    {
        var shaped = InterfaceAssets.Shaper.Shape(text, style);
        shaped.Draw(canvas, right - shaped.Width, baseline, Line(Palette.Ink.Fade(.9f), 4.5f));
        shaped.Draw(canvas, right - shaped.Width, baseline, Fill(color));
    }

    private void Cooldown(SKRect box, float part)
    {
        canvas.Save();
        using (var shape = new SKRoundRect(SKRect.Inflate(box, -2, -2), Corner.Slot - 1)) canvas.ClipRoundRect(shape, antialias: true);
        var circle = SKRect.Inflate(box, box.Width * .3f, box.Width * .3f);
        canvas.DrawArc(circle, -90, -360 * part, true, Fill(Palette.Ink.Fade(.68f)));
        canvas.Restore();
    }

    private static void DrawSlot(SKCanvas c, SKRect box, SlotLook look)
    {
        bool hover = look.ControlState.HasFlag(ControlState.Hover), selected = look.ControlState.HasFlag(ControlState.Selected);
        SKColor floor;
        if (look.ControlState.HasFlag(ControlState.Disabled)) floor = Palette.Pocket.Fade(.55f);
        else if (hover) floor = Palette.CanvasLit;
        else floor = Palette.Pocket.Mix(Palette.Canvas, .45f);
        if (selected)
        {
            using var glow = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5,
                Color = Palette.Amber.Fade(.55f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3),
            };
            c.DrawRoundRect(box, Corner.Slot, Corner.Slot, glow);
        }
        Recess(c, box, Corner.Slot, floor);
        if (look.Tier >= 0) TierMark(c, box, look.Tier);

        using var frame = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        if (look.DropSign != DropSign.None)
        {
            using var dashes = SKPathEffect.CreateDash([8, 6], 0);
            frame.PathEffect = dashes;
            frame.StrokeWidth = 2.5f;
            frame.Color = look.DropSign == DropSign.Accepts ? Palette.AmberLit : Palette.Bad;
            c.DrawRoundRect(SKRect.Inflate(box, -3.5f, -3.5f), Corner.Slot - 2, Corner.Slot - 2, frame);
        }
        else if (selected || hover)
        {
            frame.StrokeWidth = selected ? 3 : 2;
            frame.Color = selected ? Palette.Amber : Palette.Dust.Fade(.85f);
            c.DrawRoundRect(SKRect.Inflate(box, -1, -1), Corner.Slot, Corner.Slot, frame);
        }
    }

    /// <summary>A tier is told by its colour and, for those who see colours differently, by its number of notches.</summary>
    private static void TierMark(SKCanvas c, SKRect box, int tier)
    {
        var color = Palette.Tier(tier);
        using var paint = new SKPaint { IsAntialias = true };
        if (tier != 1)
        {
            paint.Shader = SKShader.CreateRadialGradient(new(box.MidX, box.Bottom + box.Height * .1f), box.Height * .95f,
                [color.Fade(.50f), color.Fade(.14f), color.Fade(0)], [0, .6f, 1], SKShaderTileMode.Clamp);
            c.DrawRoundRect(SKRect.Inflate(box, -1.5f, -1.5f), Corner.Slot - 1, Corner.Slot - 1, paint);
            paint.Shader = null;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 1.5f;
            paint.Color = color.Fade(.60f);
            c.DrawRoundRect(SKRect.Inflate(box, -1.8f, -1.8f), Corner.Slot - 1, Corner.Slot - 1, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        paint.Color = color;
        float x = box.Left + 7, y = box.Top + 7;
        if (tier == 0)
        {
            using var diamond = SKPath.ParseSvgPathData("M5 0l5 5-5 5-5-5z");
            c.Translate(x, y);
            c.DrawPath(diamond, paint);
            c.Translate(-x, -y);
        }
        else if (tier > 1)
            for (int i = 0; i < tier; i++) c.DrawRoundRect(SKRect.Create(x + i * 5.5f, y, 3.5f, 8), 1, 1, paint);
    }
}
