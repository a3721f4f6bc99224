namespace Tavrel.Sounds.Kit;

/// <summary>Chance that can be repeated: the same name and take always give the same sound.</summary>
public sealed class Dice
{
    ulong state;

    public Dice(string name, int take = 0)
    {
        state = 14695981039346656037;
        foreach (char c in name) state = (state ^ c) * 1099511628211; // string.GetHashCode changes from run to run
        state = (state ^ (uint)(take + 1)) * 1099511628211 | 1;
        for (int i = 0; i < 4; i++) Next();
    }

    /// <summary>From 0 up to, not including, 1.</summary>
    public float Next()
    {
        state ^= state >> 12;
        state ^= state << 25;
        state ^= state >> 27;
        return (state * 2685821657736338717 >> 40) * (1f / (1 << 24));
    }

    public float Between(float low, float high) => low + (high - low) * Next();

    /// <summary>A value that differs a little from take to take.</summary>
    public float Near(float value, float spread = 0.06f) => value * Between(1 - spread, 1 + spread);

    /// <summary>Mostly near 0, seldom beyond ±2.</summary>
    public float Bell() => (Next() + Next() + Next() + Next() - 2) * 1.73f;

    public bool Chance(float likelihood) => Next() < likelihood;

    public T Of<T>(params ReadOnlySpan<T> choices) => choices[(int)(Next() * choices.Length)];
}
