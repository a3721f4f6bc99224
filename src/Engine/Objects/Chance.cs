namespace Tavrel.Engine.Objects;

/// <summary>The one source of chance of the game. A test begins it with a seed and knows what will come.</summary>
public static class Chance
{
    private static Random random = new();

    public static void Begin(int seed) => random = new(seed);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Unit => random.Next(0x1000001) / (float)0x1000000;

    /// <summary>A whole number; the upper end is excluded.</summary>
    public static int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A real number; both ends are included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Unit;

    /// <summary>True so many times in a hundred.</summary>
    public static bool Percent(float percent) => Unit * 100 < percent;

    public static T Of<T>(IReadOnlyList<T> list) => list[Range(0, list.Count)];

    public static void Shuffle<T>(IList<T> list)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
