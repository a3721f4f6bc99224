namespace Tavrel.Sounds.Kit;

/// <summary>One channel of sound. Every operation gives a new wave, so that a recipe reads from left to right.</summary>
public sealed partial class Wave(float[] samples)
{
    public const int Rate = 44100;

    public float[] Samples => samples;
    public int Length => samples.Length;
    public float Seconds => (float)samples.Length / Rate;
    public float Peak => samples.Length == 0 ? 0 : samples.Max(MathF.Abs);

    public static int Count(float seconds) => Math.Max(1, (int)MathF.Round(seconds * Rate));
    public static Wave Silence(float seconds) => new(new float[Count(seconds)]);

    /// <summary>Both together; the longer one decides the length.</summary>
    public static Wave operator +(Wave a, Wave b)
    {
        var (longer, shorter) = a.Length >= b.Length ? (a, b) : (b, a);
        var sum = (float[])longer.Samples.Clone();
        for (int i = 0; i < shorter.Length; i++) sum[i] += shorter.Samples[i];
        return new(sum);
    }

    public static Wave operator *(Wave wave, float gain) => wave.Map((x, _) => x * gain);

    /// <summary>The same, some seconds later: <c>first + second.After(0.2f)</c>.</summary>
    public Wave After(float seconds)
    {
        int start = (int)(seconds * Rate);
        var later = new float[start + Length];
        samples.CopyTo(later, start);
        return new(later);
    }

    public Wave Cut(float seconds)
    {
        var part = samples.AsSpan(0, Math.Min(Length, Count(seconds))).ToArray();
        return new Wave(part).Fade(0, Math.Min(0.01f, seconds / 4));
    }

    public Wave Shape(Curve volume) => Map((x, t) => x * volume.At(t));

    public Wave Fade(float start, float end) => Map((x, t) =>
        x * (start > 0 ? Math.Min(1, t / start) : 1) * (end > 0 ? Math.Min(1, (Seconds - t) / end) : 1));

    /// <summary>Sets the loudest sample, so that the parts of a recipe can be balanced by plain numbers.</summary>
    public Wave Level(float peak) => this * (peak / Math.Max(1e-6f, Peak));

    /// <summary>Warm saturation, as of an overloaded valve: 1 is gentle, 10 is brutal.</summary>
    public Wave Drive(float amount) => Map((x, _) => MathF.Tanh(x * amount) / MathF.Tanh(amount));

    public Wave Map(Func<float, float, float> change)
    {
        var result = new float[Length];
        for (int i = 0; i < result.Length; i++) result[i] = change(samples[i], (float)i / Rate);
        return new(result);
    }

    /// <summary>The sound together with its echoes in a room.</summary>
    public Wave In(float decay, float level, float bright = 4000)
    {
        var padded = this + Silence(Seconds + decay);
        return padded + Echoes.Of(padded, padded, new(decay, level, bright)).Left;
    }

    /// <summary>Adds another wave in place; the only operation that changes a wave.</summary>
    public void Add(Wave other, float seconds, float gain = 1)
    {
        int start = (int)(seconds * Rate);
        for (int i = Math.Max(0, -start); i < other.Length && start + i < Length; i++)
            samples[start + i] += other.Samples[i] * gain;
    }

    /// <summary>A loop without a seam from something longer: what lies beyond its end is faded over into its beginning.</summary>
    /// <param name="seconds">Length of the loop.</param>
    /// <param name="tone">True if both ends carry the same wave (a hum, an engine): those add up more strongly than noise does.</param>
    public Wave Loop(float seconds, bool tone = false)
    {
        int length = Count(seconds), rest = Math.Min(Length - length, length);
        var ring = samples.AsSpan(0, length).ToArray();
        for (int i = 0; i < rest; i++)
        {
            var (rise, fall) = MathF.SinCos((float)i / rest * MathF.PI / 2);
            if (tone)
            {
                rise = rise * rise;
                fall = fall * fall;
            }
            ring[i] = ring[i] * rise + samples[length + i] * fall;
        }
        return new(ring);
    }

    /// <summary>Changes a finished loop as if it had been running for ever, so that filters leave no seam.</summary>
    public Wave Around(Func<Wave, Wave> change) => new(change(new([.. samples, .. samples])).Samples[Length..(2 * Length)]);
}
