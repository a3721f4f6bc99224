namespace Tavrel.Sounds.Kit;

/// <summary>A value that changes with time: a pitch, a volume, a filter's frequency. A plain number is a curve too.</summary>
public readonly struct Curve(Func<float, float> at, bool steady = false)
{
    /// <summary>Never changes, so that filters can compute themselves once.</summary>
    public bool Steady => steady;

    public float At(float seconds) => at(seconds);

    public static implicit operator Curve(float value) => new(_ => value, steady: true);
    public static Curve operator *(Curve a, Curve b) => new(t => a.At(t) * b.At(t), a.Steady && b.Steady);
    public static Curve operator +(Curve a, Curve b) => new(t => a.At(t) + b.At(t), a.Steady && b.Steady);

    /// <summary>Straight from point to point.</summary>
    public static Curve Line(params (float Time, float Value)[] points) => new(t =>
    {
        var (a, b, x) = Between(points, t);
        return a + (b - a) * x;
    });

    /// <summary>From point to point by equal ratios, as the ear hears pitch. Values must be above 0.</summary>
    public static Curve Glide(params (float Time, float Value)[] points) => new(t =>
    {
        var (a, b, x) = Between(points, t);
        return a * MathF.Pow(b / a, x);
    });

    /// <summary>A blow: there at once, gone (by 60 dB) after <paramref name="decay"/> seconds.</summary>
    public static Curve Hit(float decay, float attack = 0.0004f) => new(t =>
        t < attack ? t / attack : MathF.Exp(-6.9f * (t - attack) / decay));

    /// <summary>Rises and falls smoothly, loudest at <paramref name="peak"/> (0 to 1) of its length.</summary>
    public static Curve Swell(float seconds, float peak = 0.5f) => new(t =>
    {
        float x = Math.Clamp(t / seconds, 0, 1);
        x = x < peak ? x / peak * 0.5f : 0.5f + (x - peak) / (1 - peak) * 0.5f;
        return 0.5f - 0.5f * MathF.Cos(MathF.Tau * x);
    });

    /// <summary>Regular up and down around 1.</summary>
    public static Curve Sway(float hertz, float depth, float phase = 0) => new(t =>
        1 + depth * MathF.Sin(MathF.Tau * (hertz * t + phase)));

    /// <summary>Wanders around 1 without ever repeating, like wind or an unsteady hand.</summary>
    public static Curve Drift(float hertz, float depth, Dice dice)
    {
        float a = dice.Next(), b = dice.Next(), c = dice.Next();
        return new(t => 1 + depth * (0.5f * MathF.Sin(MathF.Tau * (hertz * t + a))
            + 0.3f * MathF.Sin(MathF.Tau * (hertz * 1.618f * t + b)) + 0.2f * MathF.Sin(MathF.Tau * (hertz * 2.718f * t + c))));
    }

    static (float A, float B, float X) Between((float Time, float Value)[] points, float t)
    {
        if (t <= points[0].Time) return (points[0].Value, points[0].Value, 0);
        for (int i = 1; i < points.Length; i++)
            if (t < points[i].Time)
                return (points[i - 1].Value, points[i].Value, (t - points[i - 1].Time) / (points[i].Time - points[i - 1].Time));
        return (points[^1].Value, points[^1].Value, 0);
    }
}
