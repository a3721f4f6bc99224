/*
 * Reduces a window size to a small height-to-width ratio, from which one of three Ratio values is
 * chosen.
 */
namespace Tavrel.Game.Core;

/// <summary>Height to width in the smallest whole numbers, near enough: 1920 x 1080 is 9 to 16.</summary>
public readonly record struct ScreenShape(float Height, int Width)
{
    private const float TwiceAsWide = 1.97f;

    public float WidthOverHeight => Width / Height;

    public Ratio Ratio
    {
        get
        {
            if (this is { Height: 3, Width: 4 }) return Ratio._4x3;
            if (WidthOverHeight > TwiceAsWide) return Ratio._2n;
            return Ratio._16x9;
        }
    }

    public static ScreenShape Of(int width, int height)
    {
        if (width <= 0 || height <= 0) return new(9, 16);
        float shape = (float)height / width;
        for (int n = 1; ; n++)
        {
            float rounded = MathF.Round(shape * n, 2);
            // Rounding to two decimals lets near fits pass: 1366 x 768 gives 0.5622, and 16 times
            // that is 8.9956, taken as 9. A height rounded to 0 would match too early, so it is
            // refused.
            if (rounded > 0 && rounded == MathF.Round(shape * n)) return new(rounded, n);
        }
    }
}
