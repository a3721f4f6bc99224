/*
 * Paints a life policy onto a canvas for a TornPicture. DrawPolicy works from back to front:
 * paper, waves and frame first, then the print, and last the red pencil and the seal. Its local
 * functions share one paint, and each sets the style and colour it needs. Most places are fixed
 * numbers, so a line that moves must take its pencil marks with it.
 */
namespace Tavrel.Content.Places;

/// <summary>The life policy of a clerk. He tore it up when he had read it through.</summary>
internal sealed partial class BunkerNine
{
    private const string PolicyNumber = "2306";

    /// <summary>
    /// It is handed the method, not a finished picture. DrawPolicy reads colours that are
    /// initialised after this field, so it has to run once they are set.
    /// </summary>
    public static readonly TornPicture TornPolicy = new("TornPolicy", DrawPolicy);

    private static readonly SKColor policyPaper = new(0xEE, 0xE4, 0xC8), policyInk = new(0x2E, 0x2A, 0x38), guilloche = new(0x7C, 0x94, 0x86);

    private static void DrawPolicy(SKCanvas c)
    {
        float wide = TornPicture.Size.Width, high = TornPicture.Size.Height;
        using var paint = new SKPaint { IsAntialias = true };
        c.Clear(policyPaper);
        Background();
        Frame();

        Words("THE INSURER", wide / 2, 92, new(44, FontWeight.Bold, 0.16f), policyInk);
        Words("insures, subject to clause 9, the life of", wide / 2, 132, new(19, FontWeight.Medium, Slanted: true), policyInk);
        Words("a clerk, Bunker Nine", wide / 2, 176, new(31, FontWeight.SemiBold, Slanted: true), policyInk);
        Words("POLICY No.", wide / 2, 232, new(19, FontWeight.Bold, 0.2f), policyInk);
        Words(PolicyNumber, wide / 2, 316, new(88, FontWeight.Bold, 0.1f), Palette.RedPencil);

        string[] clauses =
        [
            "1.  The Insurer pays when the insured no longer lives.",
            "4.  Whoever comes to work lives.",
            "9.  Whoever stays away from work has broken clause 4. Nothing is paid.",
        ];
        // The clauses come to lie at 386, 420 and 454. They start at a common left edge, so they
        // are not centred.
        foreach (var (line, text) in clauses.Index()) Words(text, 96, 386 + line * 34, new(18, FontWeight.Medium), policyInk, centred: false);
        Words("So when?", 640, 506, new(32, FontWeight.SemiBold, Slanted: true), Palette.RedPencil);
        // Words leaves the paint on fill, so the pencil needs its stroke set again. The oval goes
        // round the number of clause 9, at 454, and the line runs from the oval's right edge, 118
        // + 34 = 152, to the question.
        Stroke(3, Palette.RedPencil);
        c.DrawOval(new SKPoint(118, 448), new SKSize(34, 19), paint);
        c.DrawLine(152, 454, 566, 498, paint);
        Seal(new(150, 512));

        void Stroke(float width, SKColor colour) => (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, width, colour);

        // Fine waves, so that nobody can forge it. Nobody has tried.
        void Background()
        {
            Stroke(1.4f, guilloche.Fade(0.4f));
            for (int wave = 0; wave < 44; wave++)
            {
                // Waves are 14 apart and swing by 15, each half a radian on from the last, so
                // neighbours cross. Wave 10 starts at 140 + sin(5) * 15, about 126.
                float Height(int x) => wave * 14 + MathF.Sin(x * 0.021f + wave * 0.5f) * 15;
                for (int x = 0; x < wide; x += 8) c.DrawLine(x, Height(x), x + 8, Height(x + 8), paint);
            }
        }

        void Frame()
        {
            Stroke(9, guilloche);
            c.DrawRect(SKRect.Create(26, 26, wide - 52, high - 52), paint);
            Stroke(2, policyInk);
            c.DrawRect(SKRect.Create(38, 38, wide - 76, high - 76), paint);
        }

        void Seal(SKPoint middle)
        {
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, Palette.RedPencil.Fade(0.85f));
            c.DrawCircle(middle, 36, paint);
            Stroke(3, policyPaper);
            c.DrawCircle(middle, 27, paint);
        }

        void Words(string text, float x, float y, TextStyle style, SKColor colour, bool centred = true)
        {
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, colour);
            var line = InterfaceAssets.Shaper.Shape(text, style);
            line.Draw(c, centred ? x - line.Width / 2 : x, y, paint);
        }
    }
}
