using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>The country round Home as Aunt Wilma has drawn it: ink, water colours and a red pencil, on a sheet that has been in the bag.</summary>
internal sealed partial class SheetDrawing
{
    /// <summary>Half of the sheet, in its own units.</summary>
    public const float HalfWidth = 2000, HalfHeight = 1100;

    private static readonly SKColor ink = Sketches.Ink, sea = Sketches.Sea, paper = SKColor.Parse("#EADCB6"), brown = SKColor.Parse("#6B431C");
    private static readonly SKRect whole = new(-HalfWidth, -HalfHeight, HalfWidth, HalfHeight);

    private readonly Pen pen;
    private readonly SKCanvas canvas;
    private readonly (string Kind, Vector2[] Points)[] lines =
        [.. Table.Read(ContentFolder.Of("Round/Sheet/lines.tsv")).Select(row => (row["kind"], Chart.Points(row["points"])))];

    /// <summary>Where nothing grows, since something is written or glued there.</summary>
    private readonly List<SKRect> taken = [];

    private SheetDrawing(SKCanvas canvas)
    {
        this.canvas = canvas;
        pen = new(canvas, new(new())); // it may be drawn while the interface goes on
    }

    /// <summary>The finished picture. All cores take part, each with a strip of it.</summary>
    /// <param name="resolution">Pixels to a unit.</param>
    /// <param name="stamps">The points where the places are glued on.</param>
    public static SKImage Draw(float resolution, MapEdgesPE edges, IEnumerable<Vector2> stamps)
    {
        const int strips = 16;
        using var recorder = new SKPictureRecorder();
        Record(recorder.BeginRecording(whole), edges, stamps);
        using var strokes = recorder.EndRecording();
        using var picture = new SKBitmap(new SKImageInfo((int)(whole.Width * resolution), (int)(whole.Height * resolution))
            .WithAlphaType(SKAlphaType.Opaque));
        int height = (picture.Height + strips - 1) / strips;
        Parallel.For(0, strips, strip =>
        {
            int top = strip * height;
            using var surface = SKSurface.Create(picture.Info.WithSize(picture.Width, Math.Min(height, picture.Height - top)),
                picture.GetPixels() + top * picture.RowBytes, picture.RowBytes);
            surface.Canvas.Translate(0, -top);
            surface.Canvas.Scale(resolution);
            surface.Canvas.Translate(HalfWidth, HalfHeight);
            surface.Canvas.DrawPicture(strokes);
        });
        picture.SetImmutable();
        return SKImage.FromBitmap(picture);
    }

    private static void Record(SKCanvas canvas, MapEdgesPE edges, IEnumerable<Vector2> stamps)
    {
        var drawing = new SheetDrawing(canvas);
        drawing.taken.AddRange(stamps.Select(at => new SKRect(at.X - 92, at.Y - 100, at.X + 92, at.Y + 136)));
        drawing.taken.AddRange(drawing.Written());
        drawing.Country();
        drawing.Notes();
        drawing.Wear(edges);
    }

    private IEnumerable<Vector2[]> All(string kind) => lines.Where(line => line.Kind == kind).Select(line => line.Points);

    private bool IsTaken(SKRect box) => taken.Exists(box.IntersectsWith);

    /// <summary>Folds from the bag, and edges that have seen weather.</summary>
    private void Wear(MapEdgesPE edges)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 1; i < 4; i++)
            Fold(-HalfWidth + i * HalfWidth / 2, -HalfHeight, i * HalfWidth / 2 - HalfWidth, HalfHeight, 40, 0, i == 2 ? .16f : .22f);
        Fold(-HalfWidth, 0, HalfWidth, 0, 0, 40, .16f);
        Cover(SKShader.CreateRadialGradient(default, HalfWidth * 1.16f, [edges.edgeColor.Fade(0), edges.edgeColor.Fade(.5f)], [edges.threshold, 1],
            SKShaderTileMode.Clamp), whole);

        void Fold(float x, float y, float toX, float toY, float halfX, float halfY, float depth) => Cover(
            SKShader.CreateLinearGradient(new(x - halfX, y - halfY), new(x + halfX, y + halfY),
                [brown.Fade(0), brown.Fade(depth), SKColors.White.Fade(.28f), SKColors.White.Fade(0)], [0, .485f, .515f, 1], SKShaderTileMode.Clamp),
            new(x - halfX, y - halfY, toX + halfX, toY + halfY));

        void Cover(SKShader shader, SKRect area)
        {
            using (paint.Shader = shader) canvas.DrawRect(area, paint);
        }
    }
}
