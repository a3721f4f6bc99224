/*
 * Draws a sheet of tiles, one for each sound, and saves it as a PNG. Draw works out the grid, lets
 * Tile render the pictures in parallel, then sets them with name and length on one bitmap from a
 * single thread. Tile reads the first channel only and scales both waveform and spectrogram to
 * that sound's own strongest value, so tiles cannot be compared for loudness.
 */
using SkiaSharp;

namespace Tavrel.Sounds.Pictures;

/// <summary>Sounds as pictures: the waveform above, below it the spectrogram from 40 Hz to 18 kHz, an octave in equal steps.</summary>
static class Overview
{
    static readonly SKColor ink = SKColor.Parse("#100F0A"), canvas = SKColor.Parse("#2C2A1F"),
        bone = SKColor.Parse("#F4EDDB"), dust = SKColor.Parse("#C7BEA6");
    /// <summary>
    /// From quiet to loud. Tile scales by the length of this array and blends entry n with n + 1,
    /// so there must be at least two.
    /// </summary>
    static readonly SKColor[] heat = [.. new[] { "#14130D", "#2F3327", "#55603F", "#A9661B", "#F2A63B", "#FFE9B0" }.Select(SKColor.Parse)];

    /// <summary>One tile for each sound; long ones are squeezed.</summary>
    public static void Draw(string file, IReadOnlyList<(string Name, Recording Recording)> sounds, int columns, int width, int height)
    {
        const int gap = 6, label = 17;
        // Rounds up: 14 sounds in 13 columns give (14 + 12) / 13 = 2 rows.
        int rows = (sounds.Count + columns - 1) / columns;
        using var bitmap = new SKBitmap(columns * (width + gap) + gap, rows * (height + gap) + gap, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(bitmap)) canvas.Clear(Overview.canvas);

        var tiles = new SKBitmap[sounds.Count];
        // Each turn writes only its own element, so no lock is needed; the shared canvas is drawn
        // on after the loop has ended.
        Parallel.For(0, sounds.Count, i => tiles[i] = Tile(sounds[i].Recording, width, height - label));
        using (var canvas = new SKCanvas(bitmap))
        using (var font = new SKFont(SKTypeface.Default, 12))
        using (var name = new SKPaint { Color = bone, IsAntialias = true })
        using (var length = new SKPaint { Color = dust, IsAntialias = true })
            for (int i = 0; i < tiles.Length; i++)
            {
                float x = gap + i % columns * (width + gap), y = gap + i / columns * (height + gap);
                canvas.DrawBitmap(tiles[i], x, y + label, SKSamplingOptions.Default);
                canvas.DrawText(sounds[i].Name, x + 1, y + 12, SKTextAlign.Left, font, name);
                canvas.DrawText($"{sounds[i].Recording.Seconds:0.0#} s", x + width - 1, y + 12, SKTextAlign.Right, font, length);
                tiles[i].Dispose();
            }
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    static SKBitmap Tile(Recording recording, int width, int height)
    {
        const int size = 2048;
        var samples = recording.Channels[0].Samples;
        int top = height / 3;
        var pixels = new SKColor[width * height];
        Array.Fill(pixels, ink);

        float peak = recording.Channels[0].Peak;
        for (int x = 0; x < width; x++)
        {
            // The product is taken as long because samples times columns can pass the range of
            // int. A sound with fewer samples than columns still gets one sample a column.
            int from = (int)((long)samples.Length * x / width), to = Math.Max(from + 1, (int)((long)samples.Length * (x + 1) / width));
            float low = 0, high = 0;
            for (int i = from; i < Math.Min(to, samples.Length); i++)
            {
                low = Math.Min(low, samples[i]);
                high = Math.Max(high, samples[i]);
            }
            // With top = 34, a sample at peak lands on row 0, silence on row 17 and minus peak on
            // row 34, which the loop below cuts to 33.
            int up = (int)(top / 2f * (1 - high / peak)), down = (int)(top / 2f * (1 - low / peak));
            for (int y = up; y <= Math.Min(down, top - 1); y++) pixels[y * width + x] = dust;
        }

        // The step is just above samples per column, so there are never more spectra than columns.
        // 12000 samples at width 156 give step 77, 156 spectra and a look of 500.
        var spectra = Measure.Spectra(samples, size, Math.Max(32, samples.Length / width + 1), Math.Clamp(samples.Length / 24, 256, size));
        float strongest = spectra.Max(s => s.Max());
        for (int x = 0; x < width; x++)
        {
            var spectrum = spectra[Math.Min(spectra.Length - 1, x * spectra.Length / width)];
            for (int y = 0; y < height - top; y++)
            {
                // Row 0 is the highest pitch. 40 * 450 = 18000, and next is the pitch one row
                // further up.
                float hertz = 40 * MathF.Pow(450, 1 - (y + 0.5f) / (height - top)), next = hertz * MathF.Pow(450, 1f / (height - top));
                // Low rows are narrower than one bin, so b is at least a + 1 and neighbouring rows
                // may show the same bin.
                int a = (int)(hertz * size / Wave.Rate), b = Math.Max(a + 1, (int)(next * size / Wave.Rate));
                float power = 0;
                for (int i = a; i < b; i++) power = Math.Max(power, spectrum[i]);
                // Spans 72 dB: 36 dB below the strongest gives 0.5 * 5 = 2.5, halfway between
                // heat[2] and heat[3]. The cap of 0.999 keeps the index + 1 inside the array, and
                // 1e-12 keeps the logarithm finite at zero power.
                float level = Math.Clamp(1 + 10 * MathF.Log10(power / strongest + 1e-12f) / 72, 0, 0.999f) * (heat.Length - 1);
                pixels[(top + y) * width + x] = Mix(heat[(int)level], heat[(int)level + 1], level - (int)level);
            }
        }
        return new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque) { Pixels = pixels };
    }

    static SKColor Mix(SKColor a, SKColor b, float x) =>
        new((byte)(a.Red + (b.Red - a.Red) * x), (byte)(a.Green + (b.Green - a.Green) * x), (byte)(a.Blue + (b.Blue - a.Blue) * x));
}
