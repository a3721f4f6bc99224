namespace Tavrel.Engine.Interface;

/// <summary>Everything that shows an amount.</summary>
public sealed partial class Painter
{
    /// <summary>A flat bar. What was lost a moment ago stays behind in a pale tone until it catches up.</summary>
    public void Bar(SKRect box, float part, SKColor color, float lost = 0, int marks = 0)
    {
        if (Hidden(box, 3)) return;
        float corner = MathF.Min(box.Height / 2, 5), inset = box.Height < 10 ? 1 : 2;
        Box(SKRect.Inflate(box, 1.5f, 1.5f), Palette.Ink.Fade(.92f), corner + 1);
        Box(box, Palette.Webbing.Mix(Palette.Pocket, .55f), corner);
        var inner = SKRect.Inflate(box, -inset, -inset);
        if (lost > part) Box(SKRect.Create(inner.Left, inner.Top, inner.Width * lost, inner.Height), Palette.Bone.Fade(.8f), corner - 1);
        if (part > 0)
        {
            var filled = SKRect.Create(inner.Left, inner.Top, MathF.Max(inner.Width * part, 3), inner.Height);
            Box(filled, color.Mix(Palette.Ink, .20f), corner - 1);
            Box(new SKRect(filled.Left, filled.Top, filled.Right, filled.Top + filled.Height * .58f), color, corner - 1);
        }
        for (int i = 1; i < marks; i++)
            Box(SKRect.Create(inner.Left + inner.Width * i / marks - 1, inner.Top, 2, inner.Height), Palette.Ink.Fade(.55f));
    }

    /// <summary>A ring that fills clockwise from the top.</summary>
    public void Ring(float x, float y, float radius, float width, float part, SKColor color)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        if (Hidden(box, width)) return;
        canvas.DrawOval(box, Line(Palette.Ink.Fade(.92f), width + 3));
        canvas.DrawOval(box, Line(Palette.Webbing.Mix(Palette.Pocket, .55f), width));
        if (part <= 0) return;
        var arc = Line(color, width);
        arc.StrokeCap = SKStrokeCap.Round;
        canvas.DrawArc(box, -90, 360 * MathF.Min(part, .9999f), false, arc);
        arc.StrokeCap = SKStrokeCap.Butt;
    }

    /// <summary>A small dial of the HUD: a need with its icon, its ring turning red when it is low.</summary>
    public void Dial(float x, float y, float radius, string icon, float part, SKColor color)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        if (Hidden(box, 10)) return;
        Disc(box);
        Ring(x, y, radius - 8, 7, part, part < .25f ? Palette.Bad : color);
        Glyph(icon, x, y, radius * .78f, part < .25f ? Palette.Bad : color.Mix(Palette.Bone, .35f));
    }

    /// <summary>
    /// The glass of the hero's health: a bottle bottom in a worn steel ring, filled to the part that is left.
    /// What medicine is about to give stands above it, paler.
    /// </summary>
    public void HealthGlobe(float x, float y, float radius, int health, int most, float spoiled = 0, float coming = 0)
    {
        var box = new SKRect(x - radius, y - radius, x + radius, y + radius);
        if (Hidden(box, 14)) return;
        float part = Math.Clamp(health / (float)most, 0, 1);
        var levels = ("globe", MathF.Round(part * 100), MathF.Round(Math.Clamp(spoiled / most, 0, 1) * 100),
            coming > 0 ? MathF.Round(Math.Clamp((health + coming) / most, 0, MathF.Max(0, 1 - spoiled / most)) * 100) : 0);
        Baked(levels, box, 14, static (c, area, look) => DrawGlobe(c, area, look.Item2 / 100, look.Item3 / 100, look.Item4 / 100),
            Backs); // the figures stay
        TextOnWorld(health.ToString(), x, y + 10, TextStyle.Figure, Palette.Bone, Align.Center);
        string limit = $"{Translations.Find("Gauge/Of") ?? "/"} {most - (int)MathF.Round(spoiled)}";
        TextOnWorld(limit, x, y + 34, TextStyle.Key, spoiled > 0 ? Palette.Radiation : Palette.Bone.Fade(.85f), Align.Center);
    }

    private static void DrawDisc(SKCanvas c, SKRect box)
    {
        float radius = box.Width / 2;
        Shadow(c, box, radius, 3, 4, .5f);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Pocket.Fade(.94f) };
        c.DrawOval(box, paint);
        Grain(c, box, radius, Textures.Weave);
        Edge(c, box, radius);
    }

    private static void DrawGlobe(SKCanvas c, SKRect box, float part, float spoiled, float soon)
    {
        float radius = box.Width / 2, x = box.MidX, y = box.MidY, inner = radius - 14;
        var glass = new SKRect(x - inner, y - inner, x + inner, y + inner);
        using var paint = new SKPaint { IsAntialias = true };
        Shadow(c, box, radius, 5, 7, .6f);
        DrawSteelRing(c, box, paint);

        paint.Color = Palette.Ink;
        c.DrawCircle(x, y, inner + 2.5f, paint);
        c.Save();
        using (var round = new SKRoundRect(glass, inner)) c.ClipRoundRect(round, antialias: true);
        paint.Color = Palette.Pocket.Mix(Palette.Health, .12f);
        c.DrawRect(glass, paint);
        paint.Color = Palette.Radiation.Mix(Palette.Ink, .35f);
        c.DrawRect(SKRect.Create(glass.Left, glass.Top, glass.Width, glass.Height * spoiled), paint);
        if (soon > part)
        {
            paint.Color = Palette.Health.Mix(Palette.Bone, .5f);
            c.DrawRect(new(glass.Left, glass.Bottom - glass.Height * soon, glass.Right, glass.Bottom), paint);
        }
        DrawLiquid(c, glass, part, paint);
        DrawReflection(c, glass, paint);
        c.Restore();

        paint.StrokeWidth = 2;
        paint.Color = Palette.Ink;
        c.DrawCircle(x, y, radius, paint);
    }

    /// <summary>With four screws.</summary>
    private static void DrawSteelRing(SKCanvas c, SKRect box, SKPaint paint)
    {
        float radius = box.Width / 2, x = box.MidX, y = box.MidY;
        paint.Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Right, box.Bottom),
            [Palette.Dust, Palette.Webbing.Mix(Palette.Dust, .25f), Palette.Webbing.Mix(Palette.Ink, .55f)], [0, .42f, 1], SKShaderTileMode.Clamp);
        c.DrawCircle(x, y, radius, paint);
        paint.Shader = null;
        Grain(c, box, radius, Textures.Stains);
        for (int i = 0; i < 4; i++)
        {
            float angle = MathF.PI * (.25f + i * .5f), sx = x + MathF.Cos(angle) * (radius - 7), sy = y + MathF.Sin(angle) * (radius - 7);
            paint.Color = Palette.Ink.Fade(.75f);
            c.DrawCircle(sx, sy, 3.6f, paint);
            paint.Color = Palette.Thread;
            c.DrawCircle(sx - .4f, sy - .6f, 2.6f, paint);
        }
    }

    private static void DrawLiquid(SKCanvas c, SKRect glass, float part, SKPaint paint)
    {
        float inner = glass.Width / 2, x = glass.MidX, y = glass.MidY;
        float level = glass.Bottom - glass.Height * part;
        using var wave = new SKPathBuilder();
        wave.MoveTo(glass.Left, level + 2);
        wave.CubicTo(glass.Left + inner * .7f, level - 8, glass.Left + inner * 1.2f, level + 10, glass.Right, level - 1);
        wave.LineTo(glass.Right, glass.Bottom);
        wave.LineTo(glass.Left, glass.Bottom);
        wave.Close();
        using var liquid = wave.Detach();
        paint.Shader = SKShader.CreateRadialGradient(new(x - inner * .3f, y - inner * .2f), inner * 1.7f,
            [Palette.Health.Mix(Palette.Amber, .22f), Palette.Health, Palette.Health.Mix(Palette.Ink, .62f)], [0, .35f, 1], SKShaderTileMode.Clamp);
        c.DrawPath(liquid, paint);
        paint.Shader = null;
        if (part is > .01f and < 1)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2.5f;
            paint.Color = Palette.Health.Mix(Palette.Bone, .55f).Fade(.8f);
            c.DrawPath(liquid, paint);
            paint.Style = SKPaintStyle.Fill;
        }
    }

    /// <summary>A lamp above left, and dark glass towards the rim.</summary>
    private static void DrawReflection(SKCanvas c, SKRect glass, SKPaint paint)
    {
        paint.Shader = SKShader.CreateRadialGradient(new(glass.MidX, glass.MidY), glass.Width / 2,
            [Palette.Clear, Palette.Clear, Palette.Ink.Fade(.62f)], [0, .68f, 1], SKShaderTileMode.Clamp);
        c.DrawRect(glass, paint);
        paint.Shader = null;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeWidth = 6;
        paint.Color = SKColors.White.Fade(.38f);
        c.DrawArc(SKRect.Inflate(glass, -10, -10), 196, 52, false, paint);
        paint.StrokeWidth = 5;
        c.DrawArc(SKRect.Inflate(glass, -10, -10), 258, 5, false, paint);
    }
}
