using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>
/// The damp as a picture over the sheet: under it the ink has run and the colours have gone dull; where it ends, it has left a line.
/// Only the parts that are said to have changed are painted anew.
/// </summary>
internal sealed class Damp : IDisposable
{
    /// <summary>Pixels to a unit of the sheet. What is blurred needs few.</summary>
    private const float Resolution = .5f;

    /// <summary>Of <see cref="Textures.Stains"/>.</summary>
    private const float TileSize = 512;

    private const int Width = (int)(2 * SheetDrawing.HalfWidth * Resolution), Height = (int)(2 * SheetDrawing.HalfHeight * Resolution);

    private readonly SKBitmap washedOut = new(Width, Height), result = new(Width, Height);
    private readonly SKPixmap source, target;
    private readonly byte[] strays = new byte[Width * Height];
    private SKImage? picture;

    /// <param name="sheet">The finished drawing.</param>
    public Damp(SKImage sheet, FogOfWarPE2D look)
    {
        source = washedOut.PeekPixels();
        target = result.PeekPixels();
        using (var canvas = new SKCanvas(washedOut))
        {
            using var run = SKImageFilter.CreateBlur(3.2f, 4.2f, SKShaderTileMode.Clamp);
            using var dull = SKColorFilter.CreateColorMatrix(Dull(look.fogTint));
            using var paint = new SKPaint { ImageFilter = run, ColorFilter = dull };
            canvas.DrawImage(sheet, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest), paint);
            paint.ImageFilter = null;
            paint.ColorFilter = null;
            var blotches = SKMatrix.CreateScale(Width / look.cloudTilingX / TileSize, Height / look.cloudTilingY / TileSize);
            using (paint.Shader = Textures.Stains.WithLocalMatrix(blotches)) canvas.DrawRect(0, 0, Width, Height, paint);
        }
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
                strays[y * Width + x] = (byte)(255 * (TileNoise.Smooth(x, y, 64, 2048, 71) * .55f + TileNoise.Smooth(x, y, 24, 2040, 72) * .3f
                    + TileNoise.Smooth(x, y, 8, 2048, 73) * .15f));
        });
    }

    public void Dispose()
    {
        picture?.Dispose();
        source.Dispose();
        target.Dispose();
        washedOut.Dispose();
        result.Dispose();
    }

    public void Draw(SKCanvas canvas, SKRect sheet, SKSamplingOptions sampling) =>
        canvas.DrawImage(picture ??= SKImage.FromPixels(target), sheet, sampling);

    /// <param name="changed">In units of the sheet, from Home to the right and down.</param>
    public void Paint(IReadOnlyList<Point> dry, FogOfWarPE2D look, SKRect changed)
    {
        int left = Pixel(changed.Left, Width), right = Pixel(changed.Right, Width), top = Pixel(changed.Top, Height),
            bottom = Pixel(changed.Bottom, Height);
        float ring = look.foggyRingSize * Resolution, stray = look.fogWaveIntensity * Resolution;
        var edge = look.edgeColor;
        Parallel.For(top, bottom, y =>
        {
            var from = source.GetPixelSpan<uint>()[(y * Width)..];
            var to = target.GetPixelSpan<uint>()[(y * Width)..];
            for (int x = left; x < right; x++)
            {
                float inside = float.MinValue; // how far from the rim, in pixels
                foreach (var point in dry)
                {
                    float dx = x - Width / 2 - point.pos.X * Resolution, dy = y - Height / 2 + point.pos.Y * Resolution;
                    inside = MathF.Max(inside, point.radius * Resolution - MathF.Sqrt(dx * dx + dy * dy));
                }
                inside += (strays[y * Width + x] / 127.5f - 1) * stray;
                float wet = Math.Clamp(.5f - inside / ring, 0, 1), line = 1 - Math.Clamp(MathF.Abs(inside - ring * .35f) / (ring * .22f), 0, 1);
                to[x] = Blend(from[x], wet * look.cloudAlpha, edge, line * line * look.edgeOpacity * (inside < ring * .35f ? 1 : .8f));
            }
        });
        picture?.Dispose();
        picture = null;

        static int Pixel(float at, int size) => Math.Clamp((int)(at * Resolution) + size / 2, 0, size);
    }

    /// <summary>The washed out paper, and over it the line that dirt has left.</summary>
    private static uint Blend(uint paper, float wet, SKColor edge, float line)
    {
        uint Channel(int shift, byte color) => (uint)((paper >> shift & 255) * wet * (1 - line) + color * line + .5f) << shift;
        float alpha = wet + line - wet * line;
        return Channel(SKImageInfo.PlatformColorRedShift, edge.Red) | Channel(SKImageInfo.PlatformColorGreenShift, edge.Green)
            | Channel(SKImageInfo.PlatformColorBlueShift, edge.Blue) | (uint)(alpha * 255 + .5f) << SKImageInfo.PlatformColorAlphaShift;
    }

    /// <summary>Half of the colour goes, and the tint darkens what is left.</summary>
    private static float[] Dull(SKColor tint)
    {
        const float keeps = .6f, red = .3f * (1 - keeps), green = .59f * (1 - keeps), blue = .11f * (1 - keeps);
        float r = tint.Red / 255f, g = tint.Green / 255f, b = tint.Blue / 255f;
        return
        [
            (red + keeps) * r, green * r, blue * r, 0, 0,
            red * g, (green + keeps) * g, blue * g, 0, 0,
            red * b, green * b, (blue + keeps) * b, 0, 0,
            0, 0, 0, 1, 0,
        ];
    }
}
