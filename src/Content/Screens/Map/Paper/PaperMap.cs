using static Tavrel.Content.Screens.Relief;

namespace Tavrel.Content.Screens;

/// <summary>Your aunt's map: tinted heights, contour lines, woods, roads, and creases from the pocket.</summary>
internal static class PaperMap
{
    private const float Step = .027f;
    private const string Rivers = "M880 500C800 560 860 640 780 690S800 770 680 760 660 860 590 850 520 870 492 880"
        + "M2120 450C2060 560 2140 640 2050 740S2010 850 1990 900 2040 1050 1990 1180";

    private static readonly SKColor Lowland = SKColor.Parse("#B9A67A"), Upland = SKColor.Parse("#CDBD94"), Wood = SKColor.Parse("#989A66"),
        Water = SKColor.Parse("#7C9A96"), Deep = SKColor.Parse("#57787D"), Shore = SKColor.Parse("#2E474C"), Brown = SKColor.Parse("#6B4E2C"),
        Pine = SKColor.Parse("#4F5A34");

    public static void Draw(SKCanvas c)
    {
        using (var ground = Ground()) c.DrawImage(ground, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
        for (int i = 1; i < 18; i++) Stroke(c, Contour(Sea + i * Step), i % 5 == 0 ? 1.8f : 1, Brown.Fade(i % 5 == 0 ? .50f : .27f));
        for (int i = 0; i < 4; i++) Stroke(c, Contour(Sea - i * .014f), i == 0 ? 2.6f : 1.2f, Shore.Fade(i == 0 ? .85f : .40f - i * .09f));
        Trees(c);
        Stroke(c, SKPath.ParseSvgPathData(Rivers), 7, Shore.Fade(.7f));
        Stroke(c, SKPath.ParseSvgPathData(Rivers), 4.5f, Water);
        Stroke(c, Lines("track"), 2.2f, Brown.Fade(.85f), dashes: [7, 6]);
        Stroke(c, Lines("road"), 7, Brown.Fade(.85f));
        Stroke(c, Lines("road"), 4, Palette.Paper);
        Stroke(c, Lines("ferry"), 2.5f, Shore.Fade(.8f), dashes: [10, 12]);
        Wear(c);
    }

    /// <summary>Curved as journeys along them are.</summary>
    private static SKPath Lines(string kind)
    {
        using var path = new SKPathBuilder();
        foreach (var road in Chart.All(kind))
        {
            var curve = PathSmoother.SmoothPath([.. road.Points.Select(point => new Vector3(point, 0))]);
            path.AddPoly([.. curve.Select(point => new SKPoint(point.X, point.Y))], false);
        }
        return path.Detach();
    }

    /// <summary>Uses the path up.</summary>
    private static void Stroke(SKCanvas c, SKPath path, float width, SKColor color, float[]? dashes = null)
    {
        using var effect = dashes == null ? null : SKPathEffect.CreateDash(dashes, 0);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = width, Color = color };
        paint.PathEffect = effect;
        using (path) c.DrawPath(path, paint);
    }

    /// <summary>Tints and soft hill shade, computed at half size and smoothed on the way up.</summary>
    private static SKImage Ground()
    {
        var pixels = new SKColor[Width / 2 * (Height / 2)];
        Parallel.For(0, Height / 2, py =>
        {
            for (int px = 0; px < Width / 2; px++)
            {
                float x = px * 2, y = py * 2, h = HeightAt(x, y);
                SKColor color;
                if (h < Sea) color = Water.Mix(Deep, Math.Clamp((Sea - h) * 7, 0, 1));
                else
                {
                    color = Lowland.Mix(Upland, Math.Clamp((h - Sea - .1f) * 2.4f, 0, 1));
                    color = color.Mix(Wood, Math.Clamp((WoodAt(x, y) - .5f) * 9, 0, .62f));
                    float light = (h - HeightAt(x + 6, y + 8)) * 9; // faces the upper left
                    color = color.Mix(light > 0 ? SKColors.White : Brown, Math.Clamp(MathF.Abs(light), 0, .34f));
                }
                pixels[py * (Width / 2) + px] = color;
            }
        });
        using var bitmap = new SKBitmap(Width / 2, Height / 2, SKColorType.Rgba8888, SKAlphaType.Opaque) { Pixels = pixels };
        return SKImage.FromBitmap(bitmap);
    }

    private static void Trees(SKCanvas c)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using var dark = SKPath.ParseSvgPathData("M0-9L5 3H-5Z");
        using var lit = SKPath.ParseSvgPathData("M0-9L0 3H-5Z");
        for (int y = 12; y < Height; y += 17)
            for (int x = 8; x < Width; x += 20)
            {
                float tx = x + (TileNoise.Value(x, y, 51) - .5f) * 13, ty = y + (TileNoise.Value(x, y, 52) - .5f) * 11;
                if (WoodAt(tx, ty) < .53f + TileNoise.Value(x, y, 53) * .12f || HeightAt(tx, ty) < Sea + .02f) continue;
                c.Save();
                c.Translate(tx, ty);
                c.Scale(.8f + TileNoise.Value(x, y, 54) * .45f);
                paint.Color = Pine.Mix(Brown, .2f).Fade(.72f);
                c.DrawPath(dark, paint);
                paint.Color = Pine.Mix(Lowland, .5f).Fade(.8f);
                c.DrawPath(lit, paint);
                c.Restore();
            }
    }

    /// <summary>A survey grid, folds, stains, and the ring that a cup has left round Home.</summary>
    private static void Wear(SKCanvas c)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Brown.Fade(.16f) };
        for (int x = 160; x < Width; x += 160) c.DrawRect(SKRect.Create(x, 0, 1, Height), paint);
        for (int y = 80; y < Height; y += 160) c.DrawRect(SKRect.Create(0, y, Width, 1), paint);
        Stroke(c, SKPath.ParseSvgPathData("M1226 890a74 72 0 1 0 14 30"), 7, Brown.Fade(.3f));
        Stroke(c, SKPath.ParseSvgPathData("M1110 970a72 74 0 0 0 124-14"), 3, Brown.Fade(.35f));

        paint.Color = SKColors.Black;
        for (int x = 344; x < Width; x += 480) Cover(new(x - 46, 0, x + 46, Height), Fold(new(x - 46, 0), new(x + 46, 0)));
        Cover(new(0, Height / 2 - 46, Width, Height / 2 + 46), Fold(new(0, Height / 2 - 46), new(0, Height / 2 + 46)));
        var whole = new SKRect(0, 0, Width, Height);
        Cover(whole, Textures.Stains.WithLocalMatrix(SKMatrix.CreateScale(2.3f, 2.3f)));
        Cover(whole, SKShader.CreateRadialGradient(new(Width / 2, Height / 2), Width * .55f, [Palette.Clear, Palette.Print.Fade(.5f)], [.5f, 1],
            SKShaderTileMode.Clamp));

        void Cover(SKRect area, SKShader shader)
        {
            using (paint.Shader = shader) c.DrawRect(area, paint);
        }
    }

    private static SKShader Fold(SKPoint from, SKPoint to) => SKShader.CreateLinearGradient(from, to,
        [Brown.Fade(0), Brown.Fade(.20f), SKColors.White.Fade(.15f), SKColors.White.Fade(0)], [0, .485f, .515f, 1], SKShaderTileMode.Clamp);
}
