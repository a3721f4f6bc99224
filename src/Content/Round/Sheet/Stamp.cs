/*
 * Paints the map's marks as vectors around the canvas's origin, so a caller must first move that
 * origin to the middle of the mark. A stamp is built from below: shadow, perforated paper,
 * coloured ground, then the clipped sketch. A slip follows the same order, with ruled lines and a
 * tape on top. The postmark and the red ring are separate layers to be drawn over a stamp, and
 * each method gives the canvas back with its transform restored.
 */
namespace Tavrel.Content.Round;

/// <summary>What marks a place on the sheet: a postage stamp with one of her drawings, whose colour tells the danger, or a slip of paper.</summary>
internal static class Stamp
{
    public const float Width = 104, Height = 118;

    /// <summary>
    /// Half the distance between two holes. The width of 104 is eight full steps of 13, which keeps
    /// the row even at both corners; a new width should be a multiple of 13 too.
    /// </summary>
    private const float Tooth = 6.5f;

    private static readonly SKColor[] grounds =
        [SKColor.Parse("#E8C98B"), SKColor.Parse("#B9C98E"), SKColor.Parse("#9FC0BE"), SKColor.Parse("#D9A27A"), SKColor.Parse("#C58B8B")];

    /// <summary>On a canvas whose origin is its middle.</summary>
    /// <param name="danger">0 to 6. The worst share a colour.</param>
    public static void Draw(SKCanvas canvas, string drawing, int danger)
    {
        var pen = new Pen(canvas);
        var box = new SKRect(-Width / 2, -Height / 2, Width / 2, Height / 2);
        using (var shape = Perforated(box))
        {
            Shadow(canvas, shape);
            pen.Fill(shape, SKColor.Parse("#F7EFDC"));
        }
        var picture = SKRect.Inflate(box, -9, -9);
        // Path data needs a decimal point whatever the player's culture, hence Invariant. The
        // ground runs from (-43, -50) to (43, 50), leaving 9 of paper all round.
        using (var ground = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{picture.Left} {picture.Top}H{picture.Right}V{picture.Bottom}H{picture.Left}Z")))
            pen.Fill(ground, grounds[Math.Min(danger, grounds.Length - 1)]);
        canvas.Save();
        // Clipped before the shift and the scaling, so the clip is the ground's full size and not
        // .84 of it.
        canvas.ClipRect(picture);
        canvas.Translate(0, 4);
        canvas.Scale(.84f);
        Sketches.Draw(pen, drawing);
        canvas.Restore();
    }

    /// <summary>Torn from the pad beside the radio, and held by a strip of tape: a place that will soon be gone.</summary>
    public static void DrawSlip(SKCanvas canvas, string drawing)
    {
        var pen = new Pen(canvas);
        canvas.Save();
        canvas.RotateDegrees(-4);
        using (var slip = SKPath.ParseSvgPathData("M-54-50H54V48L45 54L36 47L27 55L18 48L8 55L-1 48L-11 54L-20 47L-30 55L-38 48L-47 54L-54 47Z"))
        {
            Shadow(canvas, slip);
            pen.Fill(slip, SKColor.Parse("#F3E6A9"));
        }
        for (int line = 0; line < 4; line++) pen.Tick(-50, -24 + line * 21, 50, -24 + line * 21, 1.2f, Sketches.Sea.Fade(.55f));
        // A second save within the tilted one: the shift and scale end with the sketch, while the
        // tape after it is still tilted with the slip but drawn at full size.
        canvas.Save();
        canvas.Translate(0, 3);
        canvas.Scale(.9f);
        Sketches.Draw(pen, drawing);
        canvas.Restore();
        using (var tape = SKPath.ParseSvgPathData("M-24-60L22-62L24-42L-22-40Z")) pen.Fill(tape, Palette.Thread.Mix(Palette.Bone, .5f).Fade(.8f));
        canvas.Restore();
    }

    /// <summary>Over a stamp: somebody has been there.</summary>
    public static void DrawPostmark(SKCanvas canvas)
    {
        var pen = new Pen(canvas);
        var black = Palette.Print.Fade(.72f);
        canvas.Save();
        canvas.Translate(26, 30);
        canvas.RotateDegrees(-14);
        // Each ring is two half circles, because an SVG arc that ends where it began draws
        // nothing.
        pen.Stroke("M-27 0a27 27 0 1 0 54 0a27 27 0 1 0-54 0", 2.6f, black, .4f);
        pen.Stroke("M-19 0a19 19 0 1 0 38 0a19 19 0 1 0-38 0M-12-4H12M-12 4H12", 1.8f, black, .4f);
        for (int line = 0; line < 4; line++) pen.Stroke($"M-31 {-13 + line * 8}q-8-6-16 0q-8 6-16 0q-8-6-16 0", 2.2f, black, .4f);
        canvas.Restore();
    }

    /// <summary>Twice round with the red pencil, and the hero's bag beside it.</summary>
    public static void DrawHere(SKCanvas canvas)
    {
        var pen = new Pen(canvas);
        // The ring leaves the stamp's box: it passes x = -73, where the stamp ends at -52.
        // Whatever it is drawn on needs a margin for that.
        pen.Stroke("M-10-74C52-82 76-40 72 6C68 52 34 68-12 67C-60 66-80 28-73-18C-68-58-34-80 20-75C60-70 80-30 75 18C70 50 46 66 6 70", 5, Sketches.Red.Fade(.9f), 1);
        canvas.Save();
        canvas.Translate(-72, 34);
        canvas.Scale(.72f);
        Sketches.Draw(pen, "bag");
        canvas.Restore();
    }

    /// <summary>
    /// Must be called before the shape is filled, or it would darken the paper itself. The shift
    /// follows the canvas's current axes, so a slip's shadow tilts with it.
    /// </summary>
    private static void Shadow(SKCanvas canvas, SKPath shape)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black.Fade(.42f), MaskFilter = blur };
        canvas.Save();
        canvas.Translate(1.5f, 3);
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }

    /// <summary>
    /// Holes are centred on the edges, so only their inner halves bite into the paper. They start
    /// half a step in, at x = -45.5 for a stamp, which leaves the corners whole. The caller owns
    /// the returned path and disposes of it.
    /// </summary>
    private static SKPath Perforated(SKRect box)
    {
        using var path = new SKPathBuilder();
        path.AddRect(box);
        using var whole = path.Detach();
        using var holes = new SKPathBuilder();
        for (float x = box.Left + Tooth; x < box.Right; x += 2 * Tooth)
        {
            holes.AddCircle(x, box.Top, Tooth * .55f);
            holes.AddCircle(x, box.Bottom, Tooth * .55f);
        }
        for (float y = box.Top + Tooth; y < box.Bottom; y += 2 * Tooth)
        {
            holes.AddCircle(box.Left, y, Tooth * .55f);
            holes.AddCircle(box.Right, y, Tooth * .55f);
        }
        using var cut = holes.Detach();
        return whole.Op(cut, SKPathOp.Difference);
    }
}
