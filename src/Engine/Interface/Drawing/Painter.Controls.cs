namespace Tavrel.Engine.Interface;

/// <summary>Everything that can be pressed, switched or pulled.</summary>
public sealed partial class Painter
{
    public const float KeyBelowIcon = Sizes.Key - 8;

    public void Button(SKRect box, string text, ButtonKind kind = ButtonKind.Plain, ControlState state = ControlState.Normal,
        string? key = null, string? icon = null)
    {
        if (Hidden(box, 8)) return;
        Baked(("button", kind, state), box, 8, static (c, area, look) => DrawButton(c, area, look.kind, look.state, Corner.Button));

        var ink = ButtonInk(kind, state);
        float sink = state.HasFlag(ControlState.Pressed) ? 1.5f : -1;
        float taken = (icon is null ? 24 : 56) + (key is null ? 0 : KeyWidth(key) + 6);
        var style = InterfaceAssets.Typesetter.Enlarge(text, TextStyle.Strong, letters, box.Width - taken, box.Height);
        float content = Measure(text, style) + (icon is null ? 0 : 32);
        float x = box.MidX - content / 2 - (key is null ? 0 : KeyWidth(key) / 2 + 3), middle = box.MidY + sink;
        if (icon is not null)
        {
            Glyph(icon, x + 11, middle, 22, ink);
            x += 32;
        }
        x += Text(text, x, Baseline(middle, style), style, ink);
        if (key is not null) Key(key, x + 12, middle - Sizes.Key / 2, dimmed: state.HasFlag(ControlState.Disabled));
    }

    /// <summary>A square button with an icon, its key below and a counter for news.</summary>
    public void IconButton(SKRect box, string icon, string? key = null, int news = 0,
        ControlState state = ControlState.Normal, ButtonKind kind = ButtonKind.Plain, bool isSeen = false)
    {
        Button(box, "", kind, state);
        var (share, aside) = kind == ButtonKind.Quiet ? (.64f, -2) : (.54f, -5); // without a body the icon has all the room
        Glyph(icon, box.MidX, box.MidY - (key is null ? 1 : 3), MathF.Min(box.Width, box.Height) * share, ButtonInk(kind, state));
        if (key is not null) Key(key, box.MidX - KeyWidth(key) / 2, box.Bottom + KeyBelowIcon - Sizes.Key);
        if (news > 0) Badge(box.Right + aside, box.Top + 4, news, isSeen);
    }

    /// <summary>A round metal snap with an icon, for closing and for counting up and down.</summary>
    public void RoundButton(SKRect box, string icon, ControlState state = ControlState.Normal, ButtonKind kind = ButtonKind.Plain)
    {
        if (Hidden(box, 8)) return;
        Baked(("round button", kind, state), box, 8, static (c, area, look) =>
            DrawButton(c, area, look.kind, look.state, MathF.Min(area.Width, area.Height) / 2));
        Glyph(icon, box.MidX, box.MidY + (state.HasFlag(ControlState.Pressed) ? 1 : -1),
            MathF.Min(box.Width, box.Height) * .5f, ButtonInk(kind, state));
    }

    private static SKColor ButtonInk(ButtonKind kind, ControlState state)
    {
        if (state.HasFlag(ControlState.Disabled)) return Palette.Ash.Fade(.75f);
        if (kind == ButtonKind.Main) return Palette.Ink;
        if (state.HasFlag(ControlState.Selected)) return Palette.Amber;
        if (kind == ButtonKind.Quiet && !state.HasFlag(ControlState.Hover)) return Palette.Dust;
        return Palette.Bone;
    }

    private static void DrawButton(SKCanvas c, SKRect box, ButtonKind kind, ControlState state, float corner)
    {
        bool disabled = state.HasFlag(ControlState.Disabled), hover = state.HasFlag(ControlState.Hover),
            pressed = state.HasFlag(ControlState.Pressed);
        if (kind == ButtonKind.Quiet && !hover) return;
        var body = kind switch
        {
            ButtonKind.Main => Palette.Amber,
            ButtonKind.Danger => Palette.Health.Mix(Palette.Ink, .18f),
            _ => Palette.Webbing,
        };
        if (disabled) body = Palette.Canvas.Mix(Palette.Webbing, .25f);
        else if (pressed) body = body.Mix(Palette.Ink, .22f);
        else if (hover) body = body.Mix(Palette.Bone, .16f);

        const float lip = 3; // the visible thickness of the plate; a pressed plate lies flush
        using var paint = new SKPaint { IsAntialias = true };
        if (!disabled) Shadow(c, box, corner, 2, 3, .45f);
        paint.Color = body.Mix(Palette.Ink, .55f);
        c.DrawRoundRect(box, corner, corner, paint);
        var top = pressed ? new SKRect(box.Left, box.Top + lip - 1, box.Right, box.Bottom)
            : new SKRect(box.Left, box.Top, box.Right, box.Bottom - lip);
        paint.Shader = SKShader.CreateLinearGradient(new(0, top.Top), new(0, top.Bottom),
            [body.Mix(Palette.Bone, disabled ? .02f : .14f), body, body.Mix(Palette.Ink, .12f)], [0, .45f, 1], SKShaderTileMode.Clamp);
        c.DrawRoundRect(top, corner, corner, paint);
        paint.Shader = null;
        if (!disabled) Scuff(c, top, corner, 6);

        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 1.5f;
        paint.Shader = SKShader.CreateLinearGradient(new(0, top.Top), new(0, top.Bottom),
            [Palette.Bone.Fade(disabled ? .08f : .42f), Palette.Bone.Fade(.04f)], SKShaderTileMode.Clamp);
        c.DrawRoundRect(SKRect.Inflate(top, -1.6f, -1.6f), corner - 1.5f, corner - 1.5f, paint);
        paint.Shader = null;
        paint.Color = state.HasFlag(ControlState.Selected) ? Palette.Amber : Palette.Ink;
        paint.StrokeWidth = state.HasFlag(ControlState.Selected) ? 2.5f : 1.8f;
        c.DrawRoundRect(box, corner, corner, paint);
    }

    /// <summary>A label of a row of tabs; the chosen one is sewn on with amber.</summary>
    public void Tab(SKRect box, string text, ControlState state = ControlState.Normal, string? icon = null, string? key = null, int news = 0, bool isSeen = false)
    {
        if (Hidden(box, 8)) return;
        bool selected = state.HasFlag(ControlState.Selected);
        if (selected || state.HasFlag(ControlState.Hover))
            Baked(("tab", selected), box, 4, static (c, area, look) =>
            {
                using var paint = new SKPaint { IsAntialias = true };
                var tint = look.selected ? Palette.Amber : Palette.Bone;
                paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, area.Bottom),
                    [tint.Fade(.03f), tint.Fade(look.selected ? .20f : .12f)], SKShaderTileMode.Clamp);
                c.DrawRoundRect(area, Corner.Small, Corner.Small, paint);
                paint.Shader = null;
                paint.Color = tint.Fade(look.selected ? 1 : .5f);
                c.DrawRoundRect(new SKRect(area.Left, area.Bottom - 4, area.Right, area.Bottom), 2, 2, paint);
            });

        SKColor ink;
        if (state.HasFlag(ControlState.Disabled)) ink = Palette.Ash.Fade(.6f);
        else if (selected) ink = Palette.AmberLit;
        else if (state.HasFlag(ControlState.Hover)) ink = Palette.Bone;
        else ink = Palette.Dust;
        float beside = (icon is null ? 0 : 34) + (key is null ? 0 : KeyWidth(key) + 12);
        var style = InterfaceAssets.Typesetter.Enlarge(text, TextStyle.Strong, letters, box.Width - beside - 16, box.Height);
        float content = Measure(text, style) + beside;
        float x = box.MidX - content / 2;
        bool isNumber = key is [>= '0' and <= '9']; // after the words it would read as a count
        if (isNumber) x += Key(key!, x, box.MidY - Sizes.Key / 2) + 12;
        if (icon is not null)
        {
            Glyph(icon, x + 12, box.MidY, 24, ink);
            x += 34;
        }
        x += Text(text, x, Baseline(box.MidY, style), style, ink);
        if (key is not null && !isNumber) Key(key, x + 12, box.MidY - Sizes.Key / 2);
        if (news > 0) Badge(box.Right - 8, box.Top + 10, news, isSeen);
    }

    /// <summary>A row of a list that can be chosen.</summary>
    public void ListRow(SKRect box, ControlState state = ControlState.Normal)
    {
        if (Hidden(box) || (state & (ControlState.Hover | ControlState.Selected)) == 0) return;
        Baked(("row", state), box, 0, static (c, area, look) =>
        {
            bool selected = look.state.HasFlag(ControlState.Selected);
            var tint = selected ? Palette.Amber : Palette.Bone;
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Right, 0),
                [tint.Fade(selected ? .26f : .12f), tint.Fade(.04f)], SKShaderTileMode.Clamp);
            c.DrawRoundRect(area, Corner.Small, Corner.Small, paint);
            paint.Shader = null;
            paint.Color = tint.Fade(selected ? 1 : .5f);
            c.DrawRoundRect(SKRect.Create(0, 0, 4, area.Height), 2, 2, paint);
        });
    }

    /// <summary>A switch; amber means on.</summary>
    public void Toggle(SKRect box, bool on, ControlState state = ControlState.Normal)
    {
        if (Hidden(box, 6)) return;
        Baked(("toggle", on, state), box, 6, static (c, area, look) =>
        {
            bool disabled = look.state.HasFlag(ControlState.Disabled);
            float radius = area.Height / 2;
            Recess(c, area, radius, look.on && !disabled ? Palette.AmberDeep : Palette.Pocket);
            DrawKnob(c, look.on ? area.Right - radius : area.Left + radius, area.MidY, radius - 3, look.state);
        });
    }

    /// <summary>A line with a knob on it; the part is 0 to 1.</summary>
    public void Slider(SKRect box, float part, ControlState state = ControlState.Normal)
    {
        if (Hidden(box, 8)) return;
        float x = box.Left + 12 + (box.Width - 24) * part;
        bool disabled = state.HasFlag(ControlState.Disabled);
        var track = SKRect.Create(box.Left, box.MidY - 5, box.Width, 10);
        Baked("groove", track, 2, static (c, area, _) => Recess(c, area, 5, Palette.Pocket));
        Box(new SKRect(track.Left + 2, track.Top + 2, x, track.Bottom - 2), disabled ? Palette.Ash.Fade(.4f) : Palette.Amber, 3);
        Baked(("knob", state), SKRect.Create(x - 13, box.MidY - 13, 26, 26), 6,
            static (c, area, look) => DrawKnob(c, area.MidX, area.MidY, area.Width / 2 - 1, look.state));
    }

    /// <summary>A brass knob.</summary>
    private static void DrawKnob(SKCanvas c, float x, float y, float radius, ControlState state)
    {
        bool disabled = state.HasFlag(ControlState.Disabled);
        SKColor metal;
        if (disabled) metal = Palette.Ash.Mix(Palette.Canvas, .55f);
        else if (state.HasFlag(ControlState.Hover)) metal = Palette.Bone;
        else metal = Palette.Dust;
        using var paint = new SKPaint { IsAntialias = true };
        Shadow(c, new SKRect(x - radius, y - radius, x + radius, y + radius), radius, 2, 2.5f, .6f);
        paint.Color = Palette.Ink;
        c.DrawCircle(x, y, radius + 1, paint);
        paint.Shader = SKShader.CreateLinearGradient(new(x - radius, y - radius), new(x + radius, y + radius),
            [metal.Mix(SKColors.White, .35f), metal, metal.Mix(Palette.Ink, .45f)], [0, .45f, 1], SKShaderTileMode.Clamp);
        c.DrawCircle(x, y, radius, paint);
        paint.Shader = null;
        paint.Color = metal.Mix(Palette.Ink, .28f);
        c.DrawCircle(x, y, radius * .42f, paint);
    }

    /// <summary>A slim bar at the edge of a list: which part of the whole is in view.</summary>
    public void ScrollBar(SKRect box, float from, float to, ControlState state = ControlState.Normal)
    {
        if (Hidden(box)) return;
        float radius = MathF.Min(box.Width, box.Height) / 2;
        Box(box, Palette.Ink.Fade(.55f), radius);
        var track = SKRect.Inflate(box, -2, -2);
        var thumb = box.Width > box.Height
            ? track with { Left = track.Left + track.Width * from, Right = track.Left + track.Width * to }
            : track with { Top = track.Top + track.Height * from, Bottom = track.Top + track.Height * to };
        Box(thumb, state.HasFlag(ControlState.Hover) ? Palette.Dust : Palette.Thread.Fade(.62f), radius - 2);
    }
}
