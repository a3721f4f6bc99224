namespace Tavrel.Sounds.Kit;

/// <summary>Sources without a pitch.</summary>
public static class Noise
{
    public static Wave White(float seconds, Dice dice) => Fill(seconds, () => dice.Next() * 2 - 1);

    /// <summary>Equal strength in every octave: the natural start for wind, cloth, breath and earth.</summary>
    public static Wave Pink(float seconds, Dice dice)
    {
        float a = 0, b = 0, c = 0;
        return Fill(seconds, () =>
        {
            float white = dice.Next() * 2 - 1;
            a = 0.99765f * a + white * 0.0990460f;
            b = 0.96300f * b + white * 0.2965164f;
            c = 0.57000f * c + white * 1.0526913f;
            return (a + b + c + white * 0.1848f) * 0.3f;
        });
    }

    /// <summary>Deeper still: rumble.</summary>
    public static Wave Brown(float seconds, Dice dice)
    {
        float level = 0;
        return Fill(seconds, () => (level = level * 0.996f + (dice.Next() * 2 - 1) * 0.06f) * 2);
    }

    /// <summary>Single clicks at random moments, most of them faint: gravel, embers, rust.</summary>
    public static Wave Crackle(float seconds, Curve perSecond, Dice dice)
    {
        int i = 0;
        return Fill(seconds, () =>
        {
            if (dice.Next() * Wave.Rate > perSecond.At((float)i++ / Wave.Rate)) return 0;
            float force = dice.Next();
            return force * force * force * (dice.Chance(0.5f) ? 1 : -1);
        });
    }

    /// <summary>Stick and slip: a train of uneven jerks. Sent through a body it creaks, squeaks or groans.</summary>
    public static Wave Rub(float seconds, Curve jerksPerSecond, float unevenness, Dice dice)
    {
        var samples = new float[Wave.Count(seconds)];
        for (float t = 0.001f; t < seconds; t += Math.Max(0.0004f, (1 + unevenness * dice.Bell()) / jerksPerSecond.At(t)))
            samples[(int)(t * Wave.Rate)] = dice.Between(0.5f, 1);
        return new(samples);
    }

    /// <summary>Many small sounds strewn over time, fewer than 1000 a second. The maker is told the moment of each.</summary>
    public static Wave Strew(float seconds, Curve perSecond, Dice dice, Func<float, Wave> grain)
    {
        const float step = 0.001f;
        var all = Wave.Silence(seconds);
        for (float t = 0; t < seconds; t += step)
            if (dice.Next() < perSecond.At(t) * step)
                all.Add(grain(t), t + dice.Next() * step);
        return all;
    }

    static Wave Fill(float seconds, Func<float> next)
    {
        var samples = new float[Wave.Count(seconds)];
        for (int i = 0; i < samples.Length; i++) samples[i] = next();
        return new(samples);
    }
}
