namespace Tavrel.Content.Screens;

/// <summary>The lie of the land, in the measures of the <see cref="PaperMap"/>: Little Lull, Great Lull, and the Rift between them.</summary>
internal static class Relief
{
    public const int Width = 3120, Height = 1440;

    /// <summary>The height of the water.</summary>
    public const float Sea = .34f;

    private const int Cell = 8, Period = 3840;

    private static readonly Lazy<float[,]> heights = new(Survey);

    public static float HeightAt(float x, float y)
    {
        float hills = Noise(240, 32) * .5f + Noise(120, 33) * .3f + Noise(60, 34) * .14f + Noise(30, 35) * .06f;
        float land = MathF.Max(Dome(1010, 715, 590, 450), Dome(2090, 680, 620, 540)) - MathF.Max(0, Dome(1290, 1075, 150, 120)) * .55f;
        float rift = MathF.Max(0, 1 - MathF.Abs(x - 1530 - 34 * MathF.Sin(y * .011f)) / 60);
        return Sea - .13f + land * .3f + hills * (.2f + MathF.Max(0, land) * .25f) - rift * .2f;

        float Noise(int cell, int seed) => TileNoise.Smooth(x, y, cell, Period, seed);
        float Dome(float cx, float cy, float a, float b) => 1 - (x - cx) * (x - cx) / (a * a) - (y - cy) * (y - cy) / (b * b);
    }

    /// <summary>Above a half, trees grow. They are thickest around Prop Wood and Wet Valley.</summary>
    public static float WoodAt(float x, float y) =>
        TileNoise.Smooth(x, y, 240, Period, 41) * .5f + TileNoise.Smooth(x, y, 120, Period, 42) * .4f
        + MathF.Max(0, 1 - SKPoint.Distance(new(x, y), new(830, 840)) / 280) * .5f;

    /// <summary>The line of one height, cell by cell: it crosses each side where the height lies between the corners.</summary>
    public static SKPath Contour(float level)
    {
        using var path = new SKPathBuilder();
        Span<SKPoint> hits = stackalloc SKPoint[4];
        for (int y = 0; y < Height; y += Cell)
            for (int x = 0; x < Width; x += Cell)
            {
                float a = Above(x, y), b = Above(x + Cell, y), d = Above(x + Cell, y + Cell), e = Above(x, y + Cell);
                int n = 0;
                if (a > 0 != b > 0) hits[n++] = new(x + Cell * a / (a - b), y);
                if (b > 0 != d > 0) hits[n++] = new(x + Cell, y + Cell * b / (b - d));
                if (d > 0 != e > 0) hits[n++] = new(x + Cell * e / (e - d), y + Cell);
                if (e > 0 != a > 0) hits[n++] = new(x, y + Cell * a / (a - e));
                for (int i = 0; i + 1 < n; i += 2)
                {
                    path.MoveTo(hits[i]);
                    path.LineTo(hits[i + 1]);
                }
            }
        return path.Detach();

        float Above(int x, int y) => heights.Value[x / Cell, y / Cell] - level;
    }

    private static float[,] Survey()
    {
        var grid = new float[Width / Cell + 2, Height / Cell + 2];
        for (int i = 0; i < grid.GetLength(0); i++)
            for (int j = 0; j < grid.GetLength(1); j++) grid[i, j] = HeightAt(i * Cell, j * Cell);
        return grid;
    }
}
