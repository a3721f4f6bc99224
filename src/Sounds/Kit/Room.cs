namespace Tavrel.Sounds.Kit;

/// <summary>What a place answers.</summary>
/// <param name="Decay">Seconds until it is silent.</param>
/// <param name="Level">How loud the answer is.</param>
/// <param name="Bright">What the walls give back, in hertz: 1500 for cloth and earth, 6000 for tiles.</param>
public readonly record struct Walls(float Decay, float Level, float Bright)
{
    public static Walls Outside => new(0.45f, 0.05f, 2200);
    public static Walls Cave => new(2.8f, 0.28f, 3000);
}

/// <summary>A small reverberation: eight echoes of different length that keep feeding each other.</summary>
public sealed class Room
{
    static readonly int[] lengths = [1117, 1327, 1559, 1787, 2011, 2269, 2521, 2803];

    readonly float[][] lines = Array.ConvertAll(lengths, n => new float[n]);
    readonly float[] heard = new float[8], dull = new float[8], loss = new float[8];
    readonly int[] at = new int[8];
    float soft, level;

    public Room(Walls walls) => Enter(walls);

    public void Enter(Walls walls)
    {
        for (int k = 0; k < 8; k++) loss[k] = MathF.Pow(10, -3f * lengths[k] / (walls.Decay * Wave.Rate));
        soft = 1 - MathF.Exp(-MathF.Tau * walls.Bright / Wave.Rate);
        level = walls.Level / 2;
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
            lines[k][at[k]] = heard[k] - sum + (k % 2 == 0 ? left : right);
            if (++at[k] == lengths[k]) at[k] = 0;
        }
        return ((heard[0] - heard[2] + heard[4] - heard[6]) * level, (heard[1] - heard[3] + heard[5] - heard[7]) * level);
    }

    /// <summary>The answer alone. In a loop (<paramref name="ring"/>) the room is still full of the end when it begins.</summary>
    public static (Wave Left, Wave Right) Echoes(Wave left, Wave right, Walls walls, bool ring = false)
    {
        var room = new Room(walls);
        float[] a = new float[left.Length], b = new float[left.Length];
        for (int turn = ring ? 0 : 1; turn < 2; turn++)
            for (int i = 0; i < a.Length; i++) (a[i], b[i]) = room.Answer(left.Samples[i], right.Samples[i]);
        return (new(a), new(b));
    }
}
