namespace Tavrel.Engine.Sound;

/// <summary>What the walls of a place answer.</summary>
/// <param name="Decay">Seconds until it is silent.</param>
/// <param name="Level">How loud the answer is.</param>
/// <param name="Bright">What comes back, in hertz: 1500 from cloth and earth, 6000 from tiles.</param>
public readonly record struct Echo(float Decay, float Level, float Bright)
{
    public static Echo Cave => new(2.8f, 0.28f, 3000);
}

/// <summary>A small reverberation: eight echoes of different length that keep feeding each other.</summary>
public sealed class Reverb
{
    private const int Rate = 44100;

    /// <summary>Added to what comes in: numbers that fade towards zero for ever would slow the processor down.</summary>
    private const float Whisper = 1e-15f;

    private static readonly int[] lengths = [1117, 1327, 1559, 1787, 2011, 2269, 2521, 2803];

    private readonly float[][] lines = Array.ConvertAll(lengths, n => new float[n]);
    private readonly float[] heard = new float[8], dull = new float[8], loss = new float[8];
    private readonly int[] at = new int[8];
    private float soft, level;

    public Reverb(Echo echo = default) => Enter(echo);

    /// <summary>Another place, in which nothing sounds yet.</summary>
    public void Enter(Echo echo)
    {
        for (int k = 0; k < 8; k++)
        {
            Array.Clear(lines[k]);
            dull[k] = 0;
            loss[k] = echo.Decay > 0 ? MathF.Pow(10, -3f * lengths[k] / (echo.Decay * Rate)) : 0;
        }
        soft = 1 - MathF.Exp(-MathF.Tau * echo.Bright / Rate);
        level = echo.Level / 2;
    }

    /// <summary>One moment in, the answer out.</summary>
    public (float Left, float Right) Answer(float left, float right)
    {
        float sum = 0;
        for (int k = 0; k < 8; k++)
        {
            dull[k] += (lines[k][at[k]] - dull[k]) * soft;
            sum += heard[k] = dull[k] * loss[k];
        }
        sum *= 0.25f;
        for (int k = 0; k < 8; k++)
        {
            lines[k][at[k]] = heard[k] - sum + (k % 2 == 0 ? left : right) + Whisper;
            if (++at[k] == lengths[k]) at[k] = 0;
        }
        return ((heard[0] - heard[2] + heard[4] - heard[6]) * level, (heard[1] - heard[3] + heard[5] - heard[7]) * level);
    }
}
