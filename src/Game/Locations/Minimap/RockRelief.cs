/*
 * Turns the cliff pieces of a plan into a grid of grey values once, in the constructor, and reads
 * rock heights from it afterwards. The pieces are painted from above and blurred, which rounds
 * their corners but smears their steps too; Height restores the steps as it reads. PrintedPlan
 * adds the result to the height of the land.
 */
namespace Tavrel.Game.Locations;

/// <summary>The height of the rock faces of a <see cref="GroundPlan"/>, with the corners of their pieces worn off and their steps kept.</summary>
internal sealed class RockRelief
{
    /// <summary>Points to a metre.</summary>
    private const int Sharpness = 3;

    /// <summary>Grey to a metre of height.</summary>
    private const float Grey = 16;

    /// <summary>How far the corners are worn off, in metres.</summary>
    private const float Wear = .8f;

    private const float Step = 1.15f;

    private readonly int side;
    /// <summary>
    /// Stays empty without cliffs, and Height then gives 0. Otherwise it holds side rows of side
    /// bytes.
    /// </summary>
    private readonly byte[] heights = [];

    public RockRelief(GroundPlan plan)
    {
        if (plan.Cliffs.Count == 0) return;
        side = plan.Land.Size * Sharpness;
        using var rough = new SKBitmap(side, side, SKColorType.Gray8, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(rough))
        {
            canvas.Clear(SKColors.Black);
            canvas.Scale(Sharpness);
            canvas.Translate(plan.Land.Size / 2f, plan.Land.Size / 2f);
            using var paint = new SKPaint();
            // Lowest first, so that where pieces overlap the highest remains. A byte holds at most
            // 255 / 16, just under 16 m, and higher rock is cut to that.
            foreach (var (foot, height) in plan.Cliffs.OrderBy(piece => piece.Height))
            {
                byte grey = (byte)MathF.Min(255, height * Grey);
                paint.Color = new(grey, grey, grey);
                using var builder = new SKPathBuilder();
                builder.AddPoly([.. foot.Select(corner => new SKPoint(corner.X, corner.Y))], true);
                using var shape = builder.Detach();
                canvas.DrawPath(shape, paint);
            }
        }
        using var worn = new SKBitmap(side, side, SKColorType.Gray8, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(worn))
        using (var blur = SKImageFilter.CreateBlur(Wear * Sharpness, Wear * Sharpness))
        using (var paint = new SKPaint { ImageFilter = blur })
            canvas.DrawBitmap(rough, 0, 0, SKSamplingOptions.Default, paint);
        heights = worn.GetPixelSpan().ToArray();
    }

    public float Height(float x, float z)
    {
        if (heights.Length == 0) return 0;
        // The land's origin is the middle of the grid, and the .5 accounts for pixel centres. The
        // last row and column are left out because the blend needs a neighbour.
        float u = x * Sharpness + side / 2f - .5f, v = z * Sharpness + side / 2f - .5f;
        if (u < 0 || v < 0 || u >= side - 1 || v >= side - 1) return 0;
        int at = (int)v * side + (int)u;
        float near = float.Lerp(heights[at], heights[at + 1], u % 1), far = float.Lerp(heights[at + side], heights[at + side + 1], u % 1);
        float steps = float.Lerp(near, far, v % 1) / Grey / Step;
        // Flat up to .35 of a step, a short rise, flat again from .65: 1.7 m is 1.48 steps,
        // becomes 1.43 and gives 1.64 m. What blurs out below about .4 m vanishes.
        float whole = MathF.Floor(steps), edge = Math.Clamp((steps - whole - .35f) / .3f, 0, 1);
        return (whole + edge) * Step;
    }
}
