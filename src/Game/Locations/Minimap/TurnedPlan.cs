namespace Tavrel.Game.Locations;

/// <summary>A part of a <see cref="GroundPlan"/>, turned and scaled once, so that showing it is a plain copy of pixels.</summary>
internal sealed class TurnedPlan : IDisposable
{
    private readonly SKImage image;

    /// <param name="part">In metres on the map.</param>
    /// <param name="up">The way that is up on the map.</param>
    /// <param name="pixels">Pixels to a unit of the canvas, and <paramref name="scale"/> units to a metre.</param>
    /// <param name="isPrinted">On paper, as a <see cref="PrintedPlan"/>.</param>
    public TurnedPlan(GroundPlan plan, SKRect part, float up, float scale, float pixels, bool isPrinted)
    {
        Part = part;
        float pixelsToAMetre = scale * pixels;
        using var surface = SKSurface.Create(new SKImageInfo((int)(part.Width * pixelsToAMetre) + 2, (int)(part.Height * pixelsToAMetre) + 2));
        var canvas = surface.Canvas;
        if (isPrinted)
        {
            canvas.Scale(pixels);
            new PrintedPlan(plan, part, up, scale).Draw(canvas);
        }
        else
        {
            canvas.Scale(pixelsToAMetre);
            canvas.Translate(-part.Left, -part.Top);
            canvas.RotateDegrees(-up);
            canvas.Scale(1, -1);
            plan.Draw(canvas);
        }
        image = surface.Snapshot();
    }

    public SKRect Part { get; }

    /// <param name="corner">Where its upper left corner lies.</param>
    public void Draw(SKCanvas canvas, Vector2 corner, SKRoundRect window)
    {
        canvas.Save();
        canvas.ClipRoundRect(window, antialias: true);
        var pixel = canvas.TotalMatrix.MapPoint(corner.X, corner.Y);
        canvas.ResetMatrix();
        canvas.DrawImage(image, MathF.Round(pixel.X), MathF.Round(pixel.Y), SKSamplingOptions.Default);
        canvas.Restore();
    }

    public void Dispose() => image.Dispose();
}
