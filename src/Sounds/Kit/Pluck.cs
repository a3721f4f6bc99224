namespace Tavrel.Sounds.Kit;

/// <summary>A plucked string: one period of its shape runs round and loses a little on each turn.</summary>
public static class Pluck
{
    /// <param name="hertz">Pitch.</param>
    /// <param name="decay">Seconds until the string is still.</param>
    /// <param name="bright">Where the finger's softness cuts off, in hertz.</param>
    /// <param name="spot">0.5 plucks in the middle (hollow), 0.1 near the bridge (thin).</param>
    /// <param name="dull">0.4 is steel, 1 is nylon, 1.3 is gut: how fast the high tones die.</param>
    public static Wave String(float hertz, float decay, float bright, float spot, float dull, Dice dice)
    {
        // Two directions of swing, a hair apart in pitch: the tone breathes instead of standing still.
        float apart = dice.Between(0.0003f, 0.0007f);
        return Swing(hertz, decay, bright, spot, dull, dice) * 0.65f + Swing(hertz * (1 + apart), decay * 0.6f, bright, spot, dull, dice) * 0.35f;
    }

    static Wave Swing(float hertz, float decay, float bright, float spot, float dull, Dice dice)
    {
        float wear = Math.Min(0.85f, dull * 0.28f * MathF.Sqrt(400 / hertz)); // thick strings lose their high tones sooner
        float period = Wave.Rate / hertz - wear / (1 - wear);
        int length = (int)(period - 0.3f);
        float rest = period - length, tune = (1 - rest) / (1 + rest), loss = MathF.Exp(-6.9f / (decay * hertz));

        var line = new float[length];
        line[0] = 1;
        line[Math.Clamp((int)(length * dice.Near(spot, 0.1f)), 1, length - 1)] -= 1;
        for (int i = 0; i < length; i++) line[i] += (dice.Next() - 0.5f) * 0.06f;
        float soft = 1 - MathF.Exp(-MathF.Tau * bright / Wave.Rate), level = 0;
        for (int turn = 0; turn < 3; turn++) // round and round, so that the shape closes without a jump
            for (int i = 0; i < length; i++) line[i] = level += (line[i] - level) * soft;
        float mean = line.Average();
        for (int i = 0; i < length; i++) line[i] -= mean;
        float strength = MathF.Sqrt(line.Sum(x => x * x) / length) * 3;
        for (int i = 0; i < length; i++) line[i] /= strength;

        var result = new float[Wave.Count(decay)];
        float last = 0, input = 0, output = 0;
        for (int i = 0, at = 0; i < result.Length; i++)
        {
            float now = line[at];
            result[i] = now;
            last = now * (1 - wear) + last * wear;
            float worn = last * loss;
            output = tune * (worn - output) + input; // an all-pass adds the missing fraction of a sample
            input = worn;
            line[at] = output;
            if (++at == length) at = 0;
        }
        return new(result);
    }
}
