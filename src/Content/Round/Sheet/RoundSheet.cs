using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>
/// The sheet on its table, as far as the camera sees it. It lies there folded while other cores draw it, then it unfolds, which takes its time
/// also when nobody looks on. It dries where the hero arrives.
/// </summary>
internal sealed class RoundSheet : Graphic
{
    /// <summary>Pixels of the finished picture to a unit of the sheet.</summary>
    private const float Resolution = 1.1f;

    /// <summary>How fast dry ground spreads, in units a second.</summary>
    private const float DryingSpeed = 260;

    private const float FoldedSeconds = .5f, UnfoldingSeconds = .95f;
    private const int Columns = 4;

    private static readonly SKColor table = SKColor.Parse("#2B1D15");
    private static readonly SKRect whole = new(-SheetDrawing.HalfWidth, -SheetDrawing.HalfHeight, SheetDrawing.HalfWidth, SheetDrawing.HalfHeight);
    private static readonly TextStyle title = TextStyle.Written with { Size = 92 };
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly SKPath bite = SKPath.ParseSvgPathData(
        "M-20-20H176C170 8 150 4 142 26C130 46 108 30 100 54C92 78 70 66 62 88C56 110 34 100 28 122C20 140 0 132-20 146Z");

    /// <summary>As it is painted now.</summary>
    private readonly List<Point> dry = [];
    private readonly SKPaint brush = new() { IsAntialias = true, StrokeWidth = 7, StrokeJoin = SKStrokeJoin.Round };
    private Task<(SKImage Paper, Damp Damp)>? drawing;
    private (Vector2 Middle, float Scale, float Unfolded) view;
    private float unfolded, seenFolded;
    private bool hasNewSpots = true;

    public CurrentLocation Chart = null!;
    public FogOfWarPE2D Fog = null!;
    public MapEdgesPE Edges = null!;

    /// <summary>What is glued to the sheet and lies on it. It comes when the sheet is open.</summary>
    public ElementGroup OnTop = null!;

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        Fog.Changed += Soak;
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        Fog.Changed -= Soak;
    }

    protected override void Destroyed()
    {
        brush.Dispose();
        drawing?.ContinueWith(static done =>
        {
            done.Result.Paper.Dispose();
            done.Result.Damp.Dispose();
        }, TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    protected override void LateFrame()
    {
        var camera = OpenMap.Instance!.GlobalMapCameraController;
        if (drawing != null && unfolded < 1) OnTop.Opacity = (unfolded - .8f) / .2f;
        if (drawing is { IsFaulted: true } && unfolded < 1)
        {
            Log.Error(drawing.Exception!, "The chart stays blank");
            unfolded = OnTop.Opacity = 1;
        }
        if (drawing is { IsCompletedSuccessfully: true } && hasNewSpots) Dry(drawing.Result.Damp);
        if (unfolded < 1 && drawing is not { IsCompleted: false } && LocationLoader.Instance is not { IsShown: true }) Unfold();
        Chart.IsSpread = unfolded == 1;
        Show(ref view, (camera.ToCanvas(Vector3.Zero), camera.Zoom, unfolded));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        drawing ??= Task.Run(Draw);
        painter.Canvas.DrawColor(table);
        Vector2 half = new Vector2(SheetDrawing.HalfWidth, SheetDrawing.HalfHeight) * view.Scale,
            middle = new(box.MidX + view.Middle.X, box.MidY - view.Middle.Y);
        var sheet = new SKRect(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        if (unfolded < 1)
        {
            if (unfolded == 0)
                Cover(painter, SKRect.Create(sheet.MidX - sheet.Width / Columns / 2, sheet.MidY, sheet.Width / Columns, sheet.Height / 2));
            else Folded(painter, sheet);
            return;
        }
        if (!sheet.Contains(box)) painter.Frame(sheet, Palette.Ink.Fade(.5f), 14, 4);
        Flat(painter.Canvas, sheet);
        Corner(painter.Canvas, sheet);
    }

    private (SKImage Paper, Damp Damp) Draw()
    {
        var paper = SheetDrawing.Draw(Resolution, Edges,
            Pin.All.Where(static pin => !pin.IsPassing).Select(static pin => new Vector2(pin.Point.X, -pin.Point.Y)));
        return (paper, new(paper, Fog));
    }

    private void Flat(SKCanvas canvas, SKRect sheet)
    {
        if (drawing is not { IsCompletedSuccessfully: true })
        {
            brush.Color = Palette.Paper;
            canvas.DrawRect(sheet, brush);
            return;
        }
        canvas.DrawImage(drawing.Result.Paper, sheet, smooth);
        if (Fog.IsActive) drawing.Result.Damp.Draw(canvas, sheet, smooth);
    }

    /// <summary>The back of one of its eight parts.</summary>
    private static void Cover(Painter painter, SKRect part)
    {
        painter.Letter(part);
        painter.Text(Translations.Format("Round_Remarks/Title"), part.MidX, part.Top + 170, title, Sketches.Ink, Align.Center);
        painter.Text(Translations.Format("Round_Remarks/Cover"), part.MidX, part.Top + 226, TextStyle.Written, Sketches.Ink, Align.Center);
    }

    /// <summary>The columns go apart like a bellows, then the upper half is turned up.</summary>
    private void Folded(Painter painter, SKRect sheet)
    {
        const float folded = 1f / Columns;
        float across = folded + (1 - folded) * Eased(unfolded / .62f), up = Eased((unfolded - .45f) / .55f), width = sheet.Width / Columns * across;
        var canvas = painter.Canvas;
        for (int row = 0; row < 2; row++)
            for (int column = 0; column < Columns; column++)
            {
                float left = sheet.MidX + (column - Columns / 2) * width, height = sheet.Height / 2 * (row == 0 ? up : 1);
                var panel = SKRect.Create(left, row == 0 ? sheet.MidY - height : sheet.MidY, width, height);
                if (panel.Height < 1 || painter.Hidden(panel)) continue;
                canvas.Save();
                canvas.ClipRect(panel);
                canvas.Translate(sheet.MidX, sheet.MidY);
                canvas.Scale(across, row == 0 ? up : 1);
                canvas.Translate(-sheet.MidX, -sheet.MidY);
                Flat(canvas, sheet);
                canvas.Restore();
                painter.Box(panel, Palette.Ink.Fade((column % 2 == 0 ? .55f : .15f) * (1 - across) + (row == 0 ? .5f * (1 - up) : 0)));
            }

        static float Eased(float part) => Math.Clamp(part, 0, 1) is var t ? t * t * (3 - 2 * t) : 0;
    }

    /// <summary>What the goat has left of it.</summary>
    private void Corner(SKCanvas canvas, SKRect sheet)
    {
        canvas.Save();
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

    private void Unfold()
    {
        seenFolded += GameTime.RealDelta;
        if (seenFolded < FoldedSeconds) return;
        if (unfolded == 0) ItemSounds.Play("chart-unfolds");
        unfolded = MathF.Min(1, unfolded + GameTime.RealDelta / UnfoldingSeconds);
        if (unfolded == 1) OnTop.Opacity = 1;
    }

    private void Soak() => hasNewSpots = true;

    /// <summary>Lets what is newly dry spread from its middle, if it can be seen.</summary>
    private void Dry(Damp damp)
    {
        var changed = dry.Count == 0 ? whole : SKRect.Empty;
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
            if (at >= 0 && dry[at] == point) continue;
            bool spreads = unfolded == 1 && Fog.Visible.Contains(point);
            float from = at >= 0 ? dry[at].radius : 0,
                radius = spreads ? MathF.Min(point.radius, from + DryingSpeed * GameTime.RealDelta) : point.radius;
            if (at >= 0) Touch(dry[at]);
            else dry.Insert(at = dry.Count, point);
            Touch(dry[at] = point with { radius = radius });
            hasNewSpots |= radius != point.radius;
        }
        damp.Paint(dry, Fog, changed.IsEmpty ? whole : changed);
        Redraw();

        void Touch(Point point)
        {
            float reach = point.radius + Fog.foggyRingSize + Fog.fogWaveIntensity;
            var circle = new SKRect(point.pos.X - reach, -point.pos.Y - reach, point.pos.X + reach, -point.pos.Y + reach);
            changed = changed.IsEmpty ? circle : SKRect.Union(changed, circle);
        }
    }
}
