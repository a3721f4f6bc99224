using NWaves.Filters.BiQuad;

namespace Tavrel.Sounds.Kit;

/// <summary>Loudness as people hear it (ITU-R BS.1770, in LUFS), and the way to a wanted one.</summary>
public static class Loudness
{
    const float ceiling = 0.89f; // 1 dB below full scale, since playing at another rate can overshoot

    /// <summary>The loudest 0.15 seconds, which is what the ear needs to judge a blow; of a loop, the average.</summary>
    public static float Of(IReadOnlyList<Wave> channels, bool average)
    {
        int window = average ? channels[0].Length : Wave.Count(0.15f);
        var energy = new double[channels[0].Length + 1];
        foreach (var channel in channels)
        {
            var (shelf, high) = Ear();
            for (int i = 0; i < channel.Length; i++)
            {
                float x = high.Process(shelf.Process(channel.Samples[i]));
                energy[i + 1] += x * x;
            }
        }
        for (int i = 1; i < energy.Length; i++) energy[i] += energy[i - 1];
        double most = energy[Math.Min(window, energy.Length - 1)];
        for (int i = window; i < energy.Length; i += 441) most = Math.Max(most, energy[i] - energy[i - window]);
        return (float)(-0.691 + 10 * Math.Log10(most / window * (channels.Count == 1 ? 2 : 1) + 1e-12)); // one channel comes out of both speakers
    }

    /// <summary>Brings a recording to a loudness. Peaks that would clip are held down for a few milliseconds.</summary>
    public static Wave[] Bring(Wave[] channels, float target, bool loops)
    {
        for (int turn = 0; turn < 3; turn++)
        {
            float gain = MathF.Pow(10, (target - Of(channels, loops)) / 20);
            var louder = Array.ConvertAll(channels, c => c * gain);
            channels = Hold(louder, loops);
            if (channels == louder) break; // nothing was held down, so the gain was right
        }
        return channels;
    }

    static Wave[] Hold(Wave[] channels, bool loops)
    {
        const int ahead = 48;
        const float recover = 1f / 2600;
        int length = channels[0].Length;
        var gains = new float[length];
        bool needed = false;
        for (int i = 0; i < length; i++)
        {
            float peak = channels.Max(c => MathF.Abs(c.Samples[i]));
            gains[i] = peak > ceiling ? ceiling / peak : 1;
            needed |= peak > ceiling;
        }
        if (!needed) return channels;
        // The gain sinks before the peak arrives and recovers after it; in a loop both run over the seam.
        for (int turn = 0; turn < (loops ? 2 : 1); turn++)
        {
            float beside = loops ? gains[^1] : 1;
            for (int i = 0; i < length; i++) beside = gains[i] = Math.Min(gains[i], beside + recover);
            beside = loops ? gains[0] : 1;
            for (int i = length - 1; i >= 0; i--) beside = gains[i] = Math.Min(gains[i], beside + 1f / ahead);
        }
        return Array.ConvertAll(channels, c => new Wave([.. c.Samples.Select((x, i) => x * gains[i])]));
    }

    /// <summary>The head lifts treble, the ear ignores rumble.</summary>
    static (BiQuadFilter Shelf, BiQuadFilter High) Ear()
    {
        double k = Math.Tan(Math.PI * 1681.974 / Wave.Rate), q = 0.70717524, top = Math.Pow(10, 3.99984 / 20), middle = Math.Pow(top, 0.49966677);
        double scale = 1 + k / q + k * k; // the filter class expects that the first divisor is 1
        var shelf = new BiQuadFilter((top + middle * k / q + k * k) / scale, 2 * (k * k - top) / scale, (top - middle * k / q + k * k) / scale,
            1, 2 * (k * k - 1) / scale, (1 - k / q + k * k) / scale);
        k = Math.Tan(Math.PI * 38.13547 / Wave.Rate);
        q = 0.50032704;
        scale = 1 + k / q + k * k;
        return (shelf, new BiQuadFilter(1, -2, 1, 1, 2 * (k * k - 1) / scale, (1 - k / q + k * k) / scale));
    }
}
