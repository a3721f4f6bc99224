/*
 * Shows the chart under the map camera and lets its damp dry. Started has a worker run Draw, which
 * makes the sheet and the Damp over it; until that is done, Flat shows blank paper. LateFrame
 * polls the task, has Dry bring the list of dry spots closer to those of Fog, and updates the view
 * that Paint reads. Soak only raises hasNewSpots, so a change in Fog waits for the next LateFrame
 * that finds the drawing done.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>
/// The sheet on its table, as far as the camera sees it. Other cores draw it behind the loading screen. It dries where the hero arrives.
/// </summary>
internal sealed class RoundSheet : Graphic
{
    /// <summary>Pixels of the finished picture to a unit of the sheet.</summary>
    private const float Resolution = 1.1f;

    /// <summary>How fast dry ground spreads, in units a second.</summary>
    private const float DryingSpeed = 260;

    private static readonly SKColor table = SKColor.Parse("#2B1D15");
    private static readonly SKRect whole = new(-SheetDrawing.HalfWidth, -SheetDrawing.HalfHeight, SheetDrawing.HalfWidth, SheetDrawing.HalfHeight);

    /// <summary>Kept for the whole run: nobody waits for it twice.</summary>
    private static SKImage? paper;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    /// <summary>
    /// In units of the sheet from its top left corner, where Corner moves the origin. It starts at
    /// -20 so that its outer edges fall outside the sheet and are clipped away.
    /// </summary>
    private static readonly SKPath bite = SKPath.ParseSvgPathData(
        "M-20-20H176C170 8 150 4 142 26C130 46 108 30 100 54C92 78 70 66 62 88C56 110 34 100 28 122C20 140 0 132-20 146Z");

    /// <summary>As it is painted now.</summary>
    private readonly List<Point> dry = [];
    /// <summary>
    /// Shared by Flat and Corner. Flat counts on the Fill style, so Corner has to set it back after
    /// its stroke.
    /// </summary>
    private readonly SKPaint brush = new() { IsAntialias = true, StrokeWidth = 7, StrokeJoin = SKStrokeJoin.Round };
    private Task<Damp>? drawing;
    /// <summary>
    /// Paint doesn't read IsDrawn; it is there so that the value changes when the drawing is done.
    /// </summary>
    private (Vector2 Middle, float Scale, bool IsDrawn) view;
    /// <summary>
    /// Starts raised, so the first Dry needs no event.
    /// </summary>
    private bool hasNewSpots = true;

    public CurrentLocation Chart = null!;
    public FogOfWarPE2D Fog = null!;
    public MapEdgesPE Edges = null!;

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        Fog.Changed += Soak;
    }

    protected override void Started() => InterfaceSystem.Current.Prewarm(_ => drawing ??= Task.Run(Draw)); // without a screen, nobody draws it

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        Fog.Changed -= Soak;
    }

    protected override void Destroyed()
    {
        brush.Dispose();
        // The worker may still be drawing, so the Damp is disposed of once it exists. A failed
        // task has no result to dispose of, and the paper stays for the next round.
        drawing?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    protected override void LateFrame()
    {
        var camera = OpenMap.Instance!.GlobalMapCameraController;
        if (drawing is { IsCompletedSuccessfully: true } && hasNewSpots) Dry(drawing.Result);
        // A failed drawing counts as completed and a missing one doesn't hold this up, so the
        // chart is spread in either case.
        if (!Chart.IsSpread && drawing is not { IsCompleted: false } && LocationLoader.Instance is not { IsShown: true }) Spread();
        Show(ref view, (camera.ToCanvas(Vector3.Zero), camera.Zoom, drawing is { IsCompletedSuccessfully: true }));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Canvas.DrawColor(table);
        // The camera's y points up and the canvas's down, hence the minus. At a scale of .5 the
        // sheet is 2000 wide and 1100 high.
        Vector2 half = new Vector2(SheetDrawing.HalfWidth, SheetDrawing.HalfHeight) * view.Scale,
            middle = new(box.MidX + view.Middle.X, box.MidY - view.Middle.Y);
        var sheet = new SKRect(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        if (!sheet.Contains(box)) painter.Frame(sheet, Palette.Ink.Fade(.5f), 14, 4);
        Flat(painter.Canvas, sheet);
        Corner(painter.Canvas, sheet);
    }

    private Damp Draw()
    {
        // Pins count y upwards and the sheet downwards, so y is negated.
        paper ??= SheetDrawing.Draw(Resolution, Edges, Pin.All.Where(static pin => !pin.IsPassing).Select(static pin => new Vector2(pin.Point.X, -pin.Point.Y)));
        return new(paper, Fog);
    }

    private void Flat(SKCanvas canvas, SKRect sheet)
    {
        if (drawing is not { IsCompletedSuccessfully: true })
        {
            brush.Color = Palette.Paper;
            canvas.DrawRect(sheet, brush);
            return;
        }
        canvas.DrawImage(paper, sheet, smooth);
        if (Fog.IsActive) drawing.Result.Draw(canvas, sheet, smooth);
    }

    /// <summary>What the goat has left of it.</summary>
    private void Corner(SKCanvas canvas, SKRect sheet)
    {
        canvas.Save();
        // One pixel more on each side, so that the softened edge of the sheet is covered too.
        canvas.ClipRect(SKRect.Inflate(sheet, 1, 1));
        canvas.Translate(sheet.Left, sheet.Top);
        canvas.Scale(view.Scale);
        if (!canvas.QuickReject(bite.Bounds))
        {
            brush.Style = SKPaintStyle.Stroke;
            brush.Color = Palette.Bone;
            canvas.DrawPath(bite, brush);
            brush.Style = SKPaintStyle.Fill;
            brush.Color = table;
            canvas.DrawPath(bite, brush);
        }
        canvas.Restore();
    }

    private void Spread()
    {
        Chart.IsSpread = true;
        if (drawing is { IsFaulted: true }) Log.Error(drawing.Exception!, "The chart stays blank");
        else ItemSounds.Play("chart-unfolds");
    }

    private void Soak() => hasNewSpots = true;

    /// <summary>Lets what is newly dry spread from its middle, if it can be seen.</summary>
    private void Dry(Damp damp)
    {
        bool isFirst = dry.Count == 0; // what was dry when the chart was opened is dry at once
        var changed = isFirst ? whole : SKRect.Empty;
        // Lowered before the loops, because a spot that is still growing raises it again and so
        // brings Dry back in the next frame.
        hasNewSpots = false;
        for (int i = dry.Count - 1; i >= 0; i--)
        {
            if (Fog.Points.Any(point => point.name == dry[i].name)) continue;
            Touch(dry[i]);
            dry.RemoveAt(i);
        }
        foreach (var point in Fog.Points)
        {
            int at = dry.FindIndex(known => known.name == point.name);
            // A growing spot differs from its goal in radius alone, which is enough to get past
            // this.
            if (at >= 0 && dry[at] == point) continue;
            bool spreads = !isFirst && Fog.Visible.Contains(point);
            // At 260 units a second a frame of .02 s adds 5.2, so a spot of radius 200 takes about
            // .77 s. One that shrinks, or is out of sight, gets its goal at once.
            float from = at >= 0 ? dry[at].radius : 0,
                radius = spreads ? MathF.Min(point.radius, from + DryingSpeed * GameTime.RealDelta) : point.radius;
            // The old circle is painted anew as well as the new one, since the spot may have
            // moved.
            if (at >= 0) Touch(dry[at]);
            else dry.Insert(at = dry.Count, point);
            Touch(dry[at] = point with { radius = radius });
            hasNewSpots |= radius != point.radius;
        }
        // Without any difference in the spots, the look itself may have changed, and that concerns
        // the whole sheet.
        damp.Paint(dry, Fog, changed.IsEmpty ? whole : changed);
        Redraw();

        void Touch(Point point)
        {
            // Damp lets the rim reach half a ring plus the wave beyond the radius; this leaves
            // half a ring to spare.
            float reach = point.radius + Fog.foggyRingSize + Fog.fogWaveIntensity;
            var circle = new SKRect(point.pos.X - reach, -point.pos.Y - reach, point.pos.X + reach, -point.pos.Y + reach);
            // A union with the empty rectangle would drag in the point 0, 0.
            changed = changed.IsEmpty ? circle : SKRect.Union(changed, circle);
        }
    }
}
