namespace Tavrel.Sounds.Kit;

/// <summary>Sources with a pitch.</summary>
public static class Tone
{
    public static Wave Sine(float seconds, Curve hertz) => Turn(seconds, hertz, (x, _) => MathF.Sin(MathF.Tau * x));
    public static Wave Saw(float seconds, Curve hertz) => Turn(seconds, hertz, (x, step) => 2 * x - 1 - Corner(x, step));

    public static Wave Pulse(float seconds, Curve hertz, float width = 0.5f) => Turn(seconds, hertz, (x, step) =>
        (x < width ? 1 : -1) + Corner(x, step) - Corner((x + 1 - width) % 1, step));

    /// <summary>One sine shakes another: bells and whistles at small cost. The index decides how rough it is.</summary>
    public static Wave Fm(float seconds, Curve hertz, float ratio, Curve index)
    {
        double other = 0;
        return Turn(seconds, hertz, (x, step, t) =>
        {
            other = (other + step * ratio) % 1;
            return MathF.Sin(MathF.Tau * x + index.At(t) * MathF.Sin(MathF.Tau * (float)other));
        });
    }

    /// <summary>Air in water: a short tone that rises as the bubble nears the surface.</summary>
    public static Wave Bubble(float hertz, float rise = 0.6f)
    {
        float decay = 6.9f / (0.043f * hertz + 0.0072f * MathF.Pow(hertz / 3, 1.5f)); // small ones lose their sound to the water sooner
        return Sine(decay, new(t => hertz * (1 + rise * t / decay))).Shape(Hit(decay, 0.002f));
    }

    static Wave Turn(float seconds, Curve hertz, Func<float, float, float> shape) => Turn(seconds, hertz, (x, step, _) => shape(x, step));

    static Wave Turn(float seconds, Curve hertz, Func<float, float, float, float> shape)
    {
        var samples = new float[Wave.Count(seconds)];
        double turn = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float t = (float)i / Wave.Rate, step = hertz.At(t) / Wave.Rate;
            samples[i] = shape((float)turn, step, t);
            turn = (turn + step) % 1;
        }
        return new(samples);
    }

    /// <summary>Rounds the corner of a jump, which would otherwise fold back as harsh false tones.</summary>
    static float Corner(float x, float step)
    {
        if (x < step) { x /= step; return x + x - x * x - 1; }
        if (x > 1 - step) { x = (x - 1) / step; return x * x + x + x + 1; }
        return 0;
    }
}
