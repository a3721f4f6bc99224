using NWaves.Transforms;
using NWaves.Windows;

namespace Tavrel.Sounds.Pictures;

/// <summary>What can be said about a sound without ears.</summary>
/// <param name="Peak">In decibels below full scale.</param>
/// <param name="Centre">Middle of the spectrum, in hertz: below 500 dark, above 3000 bright.</param>
/// <param name="Start">Share of the energy in the first 20 ms, in percent: high for a blow.</param>
/// <param name="Seam">Of a loop: the share of its moments that are rougher than the seam, in percent. Below 1 it might be heard.</param>
public sealed record Measure(float Seconds, float Peak, float Loudness, float Centre, float Start, float Seam)
{
    public static Measure Of(Recording recording, bool loops)
    {
        var samples = recording.Channels[0].Samples;
        float energy = samples.Sum(x => x * x), start = samples.Take(Wave.Count(0.02f)).Sum(x => x * x);
        var spectra = Spectra(samples, 2048, 2048);
        double above = 0, all = 1e-12;
        foreach (var spectrum in spectra)
            for (int i = 1; i < spectrum.Length; i++)
            {
                above = above + spectrum[i] * i;
                all = all + spectrum[i];
            }
        return new(recording.Seconds, 20 * MathF.Log10(recording.Channels.Max(c => c.Peak)), Kit.Loudness.Of(recording.Channels, loops),
            (float)(above / all) * Wave.Rate / 2048, 100 * start / energy, loops ? SeamOf(samples) : 0);
    }

    /// <summary>Power spectra, one every <paramref name="step"/> samples. A look shorter than the size shows blows sharply.</summary>
    public static float[][] Spectra(float[] samples, int size, int step, int look = 0)
    {
        if (look == 0) look = size;
        var window = Window.Hann(look);
        var fft = new RealFft(size);
        var block = new float[size];
        var spectra = new float[Math.Max(1, (samples.Length + step - 1) / step)][];
        for (int n = 0; n < spectra.Length; n++)
        {
            Array.Clear(block);
            for (int i = 0, at = n * step - look / 2; i < look; i++, at++)
                if (at >= 0 && at < samples.Length) block[i] = samples[at] * window[i];
            fft.PowerSpectrum(block, spectra[n] = new float[size / 2 + 1], false);
        }
        return spectra;
    }

    /// <summary>
    /// Turns the loop so that its seam lies inside, and asks how many of its own moments jump or change colour
    /// at least as much as the seam does.
    /// </summary>
    static float SeamOf(float[] loop)
    {
        const int block = 2048;
        int blocks = loop.Length / block - 1;
        float[] turned = [.. loop[^(block * 2)..], .. loop[..^(block * 2)]]; // the seam is the middle of block 1 to 2
        var colours = Spectra(turned, block, block);
        var jumps = new float[blocks];
        var changes = new float[blocks];
        for (int n = 1; n < blocks; n++)
        {
            for (int i = n * block - 8; i < n * block + block - 8; i++)
                jumps[n] = Math.Max(jumps[n], MathF.Abs(turned[i - 1] - 2 * turned[i] + turned[i + 1]));
            changes[n] = colours[n].Zip(colours[n + 1], (a, b) => MathF.Abs(MathF.Log(a + 1e-9f) - MathF.Log(b + 1e-9f))).Sum();
        }
        float jump = Enumerable.Range(block * 2 - 4, 8).Max(i => MathF.Abs(turned[i - 1] - 2 * turned[i] + turned[i + 1])),
            change = Math.Max(changes[1], changes[2]);
        return 100f * Math.Min(jumps.Count(j => j >= jump), changes.Count(c => c >= change)) / blocks;
    }
}
