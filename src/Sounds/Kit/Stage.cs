namespace Tavrel.Sounds.Kit;

/// <summary>What a recipe hands over: one channel, or left and right.</summary>
public sealed record Recording(params Wave[] Channels)
{
    public float Seconds => Channels[0].Seconds;
    public static implicit operator Recording(Wave wave) => new(wave);
}

/// <summary>A ring of stereo sound: what is still ringing at the end goes on at the beginning.</summary>
public sealed class Stage(float seconds)
{
    public Wave Left { get; private set; } = Wave.Silence(seconds);
    public Wave Right { get; private set; } = Wave.Silence(seconds);

    /// <param name="wave">One sound, shorter than the ring.</param>
    /// <param name="at">When, in seconds; before 0 or after the end is fine.</param>
    /// <param name="side">-1 left, 1 right.</param>
    /// <param name="gain">How strong.</param>
    public void Add(Wave wave, float at, float side = 0, float gain = 1)
    {
        float[] left = Left.Samples, right = Right.Samples;
        int i = (int)MathF.Round(at * Wave.Rate) % left.Length;
        if (i < 0) i += left.Length;
        float angle = (side + 1) * MathF.PI / 4, l = MathF.Cos(angle) * gain, r = MathF.Sin(angle) * gain;
        foreach (float x in wave.Samples)
        {
            left[i] += x * l;
            right[i] += x * r;
            if (++i == left.Length) i = 0;
        }
    }

    public void Add(Stage other, float gain = 1) => (Left, Right) = (Left + other.Left * gain, Right + other.Right * gain);

    /// <summary>Two steady sounds of the ring's own length, one for each ear.</summary>
    public void Add(Wave left, Wave right, float gain = 1) => (Left, Right) = (Left + left * gain, Right + right * gain);

    public Stage Room(float decay, float level, float bright)
    {
        var (l, r) = Echoes.Of(Left, Right, new(decay, level, bright), ring: true);
        (Left, Right) = (Left + l, Right + r);
        return this;
    }

    public Recording Done() => new(Left, Right);
}
