/*
 * Puts the remarks, small drawings, legend, scale and stains on the sheet. Written works first and
 * only tells which rectangles these will cover, so that the country leaves them free; Notes draws
 * them after the country is done. Both go by the same table and anchors, so whatever is moved or
 * enlarged in one has to be followed in the other.
 */
namespace Tavrel.Content.Round;

/// <summary>What is written on the sheet, drawn beside it, and spilt on it.</summary>
internal sealed partial class SheetDrawing
{
    private const float LegendSize = 42;

    /// <summary>
    /// Where the first line of the legend and the foot of the scale bar stand. Written reserves its
    /// rectangles from the same points.
    /// </summary>
    private static readonly Vector2 legend = new(620, 872), scaleBar = new(1450, 980);

    public static TableRow[] Remarks { get; } = [.. Table.Read(ContentFolder.Of("Round/Sheet/remarks.tsv"))];

    private static string Words(string term) => Translations.Format("Round_Remarks/" + term);

    private static Vector2 At(TableRow row) => new(row.Whole("x"), row.Whole("y"));

    /// <summary>Whether what is written there fits onto the sheet.</summary>
    public static bool Holds(TableRow remark)
    {
        // Measuring needs a Pen but no picture. Without letters of its own this Pen uses the
        // interface's Shaper, so this isn't for another thread.
        using var canvas = new SKNoDrawCanvas(1, 1);
        return whole.Contains(new Pen(canvas).Measure(Words(remark["term"]), At(remark), remark.Real("size")));
    }

    private IEnumerable<SKRect> Written()
    {
        foreach (var row in Remarks)
        {
            // Measured as if level; the margin gives some room for the turn.
            if (row["term"].Length > 0) yield return SKRect.Inflate(pen.Measure(Words(row["term"]), At(row), row.Real("size")), 14, 10);
            if (row["drawing"].Length == 0) continue;
            // The scale is negative for a mirrored drawing, hence the absolute value: -1.5
            // reserves a square of 138.
            float half = 46 * MathF.Abs(row.Real("scale"));
            yield return SKRect.Create(row.Whole("atX") - half, row.Whole("atY") - half, 2 * half, 2 * half);
        }
        yield return SKRect.Create(legend.X - 20, legend.Y - 50, 760, 230);
        yield return SKRect.Create(scaleBar.X - 20, scaleBar.Y - 60, 460, 130);
        // The blot with its drops, then the ring of the cup. Their places are fixed in Accidents.
        yield return new(-1100, 550, -920, 670);
        yield return new(930, 440, 1110, 600);
    }

    private void Notes()
    {
        // The stains come first, so that the writing stays readable over them.
        Accidents();
        Legend();
        foreach (var row in Remarks)
        {
            if (row["drawing"] is { Length: > 0 } drawing) Sketch(drawing, row.Whole("atX"), row.Whole("atY"), row.Real("scale"));
            if (row["term"].Length > 0) pen.Write(Words(row["term"]), At(row), row.Real("size"), ink, row.Real("turn"));
        }
    }

    private void Sketch(string name, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // Only x takes the sign: -1.2 mirrors a drawing left to right and leaves it upright.
        canvas.Scale(scale, MathF.Abs(scale));
        Sketches.Draw(pen, name);
        canvas.Restore();
    }

    /// <summary>A blot, and the ring of a cup.</summary>
    private void Accidents()
    {
        Blot("M-1058 600C-1040 570-1000 574-984 596C-962 606-964 640-990 646C-1008 664-1046 660-1056 640C-1076 630-1076 608-1058 600Z");
        foreach (var (x, y, size) in new[] { (-940, 590, 7), (-926, 612, 4), (-1090, 590, 5), (-1000, 560, 4) })
            Blot($"M{x - size} {y}a{size} {size} 0 1 0 {2 * size} 0a{size} {size} 0 1 0 {-2 * size} 0");
        pen.Stroke("M1104 520a74 72 0 1 1-14-42", 9, brown.Fade(.30f), 1);
        pen.Stroke("M1098 500a70 70 0 1 0 2 38", 3, brown.Fade(.42f), 1);

        void Blot(string svg)
        {
            using var shape = SKPath.ParseSvgPathData(svg);
            pen.Fill(shape, ink.Fade(.92f));
        }
    }

    private void Legend()
    {
        const float step = 66, left = 110;
        canvas.Save();
        canvas.Translate(legend.X + 40, legend.Y - 14);
        canvas.Scale(.52f);
        Stamp.Draw(canvas, "home", 3);
        canvas.Restore();
        Line("LegendStamp", 0);
        using (var stain = SKPath.ParseSvgPathData($"M{legend.X} {legend.Y + step - 8}c8-30 66-30 74-4c6 24-30 30-44 24c-20 6-34-4-30-20Z"))
            pen.Wash(stain, SKColor.Parse("#4E5A5A"), .9f, 4);
        Line("LegendDamp", 1);
        // The same dashes, width and red as the round in the country, so that the sample matches
        // it.
        pen.Stroke(SKPath.ParseSvgPathData($"M{legend.X} {legend.Y + 2 * step - 12}h80"), 6, Sketches.Red, 1.2f, [20, 17]);
        Line("LegendRound", 2);

        const int length = 340;
        pen.Stroke($"M{scaleBar.X} {scaleBar.Y - 18}v18h{length}v-18M{scaleBar.X + length / 2} {scaleBar.Y - 12}v12", 3.4f, ink, 1);
        pen.Write(Words("Scale"), scaleBar + new Vector2(length / 2, 46), LegendSize, ink, -1);
        Sketch("thermos", scaleBar.X + length + 45, scaleBar.Y - 16, 1);

        // Hides the method of the same name that draws streams and tracks. Lines count from 0,
        // each 66 below the last.
        void Line(string term, int line) => pen.Write(Words(term), legend + new Vector2(left, line * step), LegendSize, ink, -1, Align.Left);
    }
}
