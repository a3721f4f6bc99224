/*
 * Draws a path of map points as one run of dashes. Setting Points finds the corners of their box,
 * and LateFrame fits the rectangle to it at the camera's zoom. Paint relies on that stored zoom to
 * place the points and cuts each stretch into dashes.
 */
namespace GlobalMap;

/// <summary>A dashed line over the map, whose dashes creep towards its end. Its rectangle is as small as the line allows.</summary>
public sealed class MapLine : Graphic
{
    /// <summary>How many dashes the line creeps in a second.</summary>
    private const float LineSpeed = .63f;

    /// <summary>How often a second it is drawn anew for that.</summary>
    private const float StepsPerSecond = 12;

    private const float Period = 24, Dash = 13, Thickness = 6;

    private readonly SKPaint pen = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = Thickness };
    private Vector3 low, high;
    private float zoom;
    private int step;

    public SKColor Color = Palette.RedPencil;
    public bool Creeps = true;

    public MapLine() => TakesPointer = false;

    public Vector3[] Points
    {
        get;
        set
        {
            field = value;
            // Starts from the first point, as starting from zero would stretch the box to the
            // map's origin.
            low = value.Aggregate(value.FirstOrDefault(), Vector3.Min);
            high = value.Aggregate(low, Vector3.Max);
            Redraw();
        }
    } = [];

    protected override float Bleed => Thickness;

    protected override void Destroyed() => pen.Dispose();

    protected override void LateFrame()
    {
        if (Points.Length == 0 || OpenMap.Instance?.GlobalMapCameraController is not { } camera) return;
        zoom = camera.Zoom;
        var size = camera.ToCanvas(high) - camera.ToCanvas(low);
        Area.SizeDelta = new(MathF.Ceiling(size.X), MathF.Ceiling(size.Y));
        Area.AnchoredPosition = camera.ToCanvas((low + high) / 2);
        if (Creeps) Show(ref step, (int)(GameTime.RealNow * StepsPerSecond));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        pen.Color = Color;
        // Falls as step grows, which moves the dashes forward: at step 12 it is 24 - 0.63 * 24 =
        // 8.88, so the second dash starts at 15.12.
        float phase = Period - step / StepsPerSecond * LineSpeed % 1 * Period;
        for (int i = 1; i < Points.Length; i++)
        {
            Vector2 from = OnCanvas(Points[i - 1], box), to = OnCanvas(Points[i], box);
            float length = Vector2.Distance(from, to);
            for (float start = -(phase % Period); start < length; start += Period)
            {
                float begin = MathF.Max(0, start), end = MathF.Min(length, start + Dash);
                // Skips a dash that ends before this stretch, and also a stretch of length 0,
                // before the divisions by length.
                if (end <= begin) continue;
                Vector2 a = Vector2.Lerp(from, to, begin / length), b = Vector2.Lerp(from, to, end / length);
                painter.Canvas.DrawLine(a.X, a.Y, b.X, b.Y, pen);
            }
            // Carries the pattern round the corner: after 30 units from phase 24, 54 % 24 = 6, so
            // 7 units of the dash remain.
            phase += length;
        }
    }

    private Vector2 OnCanvas(Vector3 point, SKRect box) => new(box.Left + (point.X - low.X) * zoom, box.Bottom - (point.Z - low.Z) * zoom);
}
