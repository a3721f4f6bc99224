using static Tavrel.Content.Screens.Relief;
using static Tavrel.Engine.Interface.Cartography;

namespace Tavrel.Content.Screens;

/// <summary>Your aunt's map: tinted heights, contour lines, woods, roads, and creases from the pocket.</summary>
internal static class PaperMap
{
    private const float Step = .027f;
    private const string Rivers = "M880 500C800 560 860 640 780 690S800 770 680 760 660 860 590 850 520 870 492 880"
        + "M2120 450C2060 560 2140 640 2050 740S2010 850 1990 900 2040 1050 1990 1180";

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
        for (int y = 12; y < Height; y += 17)
            for (int x = 8; x < Width; x += 20)
            {
                float tx = x + (TileNoise.Value(x, y, 51) - .5f) * 13, ty = y + (TileNoise.Value(x, y, 52) - .5f) * 11;
                if (WoodAt(tx, ty) < .53f + TileNoise.Value(x, y, 53) * .12f || HeightAt(tx, ty) < Sea + .02f) continue;
                Tree(c, tx, ty, .8f + TileNoise.Value(x, y, 54) * .45f, paint);
            }
    }

    /// <summary>A survey grid, folds, stains, and the ring that a cup has left, where there is no place that it could seem to mark.</summary>
    private static void Wear(SKCanvas c)
    {
        Grid(c, Width, Height, 160);
        Stroke(c, SKPath.ParseSvgPathData("M616 990a74 72 0 1 0 14 30"), 7, Brown.Fade(.3f));
        Stroke(c, SKPath.ParseSvgPathData("M500 1070a72 74 0 0 0 124-14"), 3, Brown.Fade(.35f));
        Cartography.Wear(c, Width, Height, firstFold: 344, foldStep: 480);
    }
}
