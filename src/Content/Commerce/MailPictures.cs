/*
 * Paints the rack, the parcels and the postmark with Skia, each through Painter.Baked, whose
 * callback gets the canvas, the area to fill and, as look, the tuple given as first argument.
 * Rectangles in that tuple are measured from the area's top left corner, so each callback shifts
 * them by it before drawing. Later shapes cover earlier ones, so the order of calls within a
 * callback makes the picture, and a postmark has to be drawn after its parcel.
 */
namespace Tavrel.Content.Commerce;

/// <summary>The inside of the letterbox at the door: red enamel round a rack, and what lies in it as parcels under stamps.</summary>
internal static class MailPictures
{
    private const float Rim = 12, Ledge = 7, Stripe = 7;

    private static readonly SKColor enamel = SKColor.Parse("#B23A2B"), lit = SKColor.Parse("#E0674F"), shaded = SKColor.Parse("#74231C"),
        steel = SKColor.Parse("#24261F"), blue = SKColor.Parse("#3F6C8C");

    /// <param name="holes">The place of the first, in the rack.</param>
    public static void DrawRack(Painter painter, SKRect rack, SKRect holes, Vector2 apart, int columns, int rows) =>
        painter.Baked(("letter rack", holes, apart), rack, 8, (canvas, area, look) =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            Fill(area, shaded, 14);
            // Ends 4 short of the bottom, so that the darker box beneath shows as a lower edge.
            Fill(new(area.Left, area.Top, area.Right, area.Bottom - 4), enamel, 14);
            Fill(new(area.Left + 6, area.Top + 2, area.Right - 6, area.Top + 5), lit, 2);
            // Reaches 3 further out than the steel drawn next, which leaves a dark ring of that
            // width round it.
            Fill(SKRect.Inflate(area, -Rim + 3, -Rim + 3), shaded, 7);
            Fill(SKRect.Inflate(area, -Rim, -Rim), steel, 5);
            // Four screws: an even i is on the left, an odd one on the right, and the first two
            // are at the top. The light disc sits higher than the dark one, which shows beneath it
            // as a shadow.
            for (int i = 0; i < 4; i++)
            {
                float x = i % 2 == 0 ? area.Left + 7 : area.Right - 7, y = i < 2 ? area.Top + 8 : area.Bottom - 10;
                Fill(SKRect.Create(x - 3, y - 2, 6, 6), shaded, 3);
                Fill(SKRect.Create(x - 3, y - 3, 6, 5), lit, 3);
            }
            for (int i = 0; i < columns * rows; i++)
            {
                // SKRect is a struct, so Offset moves this copy and each hole starts again from
                // the first one. Holes go row by row: with 3 columns, i = 4 is column 1 of row 1.
                var hole = look.holes;
                hole.Offset(area.Left + i % columns * look.apart.X, area.Top + i / columns * look.apart.Y);
                SKColor[] deeper = [Palette.Ink, steel.Mix(Palette.Webbing, .25f)];
                using (paint.Shader = SKShader.CreateLinearGradient(new(0, hole.Top), new(0, hole.Bottom), deeper, SKShaderTileMode.Clamp))
                    canvas.DrawRoundRect(hole, 4, 4, paint);
                // A shader takes precedence over the paint's colour, so without this the Fill
                // calls below would not show their plain colours.
                paint.Shader = null;
                Fill(new(hole.Left, hole.Bottom - Ledge, hole.Right, hole.Bottom), Palette.Webbing.Mix(steel, .3f), 2);
                Fill(new(hole.Left, hole.Bottom - Ledge, hole.Right, hole.Bottom - Ledge + 2), Palette.Webbing, 1);
                // 18 high and starting 9 above the ledge, so its middle lies on the ledge's upper
                // edge and it hangs 2 below the hole.
                var card = SKRect.Create(hole.MidX - 26, hole.Bottom - Ledge - 9, 52, 18); // a name could stand on it
                Fill(card, Palette.Thread.Mix(Palette.Ink, .35f), 3);
                Fill(SKRect.Inflate(card, -3, -3), Palette.Paper.Mix(Palette.Ink, .35f), 1);
            }

            void Fill(SKRect box, SKColor color, float corner)
            {
                paint.Color = color;
                canvas.DrawRoundRect(box, corner, corner, paint);
            }
        });

    /// <summary>Airmail, with room for the thing itself on its stamp.</summary>
    public static void DrawParcel(Painter painter, SKRect box, SKRect stamp)
    {
        painter.Letter(box);
        painter.Baked(("parcel", stamp), box, 0, static (canvas, area, look) =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            canvas.Save();
            // The slanted stripes begin left of the box and run past its right side; the clip
            // trims them to its rounded corners. Restore lifts it before the stamp is drawn.
            canvas.ClipRoundRect(new(area, 3), antialias: true);
            foreach (float top in (ReadOnlySpan<float>)[area.Top, area.Bottom - Stripe])
                for (int i = 0; i * 26 < area.Width + 26; i++)
                {
                    // Each stripe is 13 wide and leans 7 to the right at its top, one every 26, so
                    // gaps are as wide as stripes. At 100 wide, i runs from 0 to 4 and the last
                    // starts at 96.
                    float x = area.Left + i * 26 - 8;
                    using var outline = new SKPathBuilder();
                    outline.AddPoly([new(x + Stripe, top), new(x + Stripe + 13, top), new(x + 13, top + Stripe), new(x, top + Stripe)]);
                    using var stripe = outline.Detach();
                    paint.Color = (i % 2 == 0 ? Palette.RedPencil : blue).Fade(.85f);
                    canvas.DrawPath(stripe, paint);
                }
            canvas.Restore();

            var edge = look.stamp;
            edge.Offset(area.Left, area.Top);
            const float Tooth = 4, Apart = 9.5f;
            paint.Color = Palette.Bone;
            canvas.DrawRect(edge, paint);
            // Dots of the stamp's own colour sit centred on its edges, so their outer halves stick
            // out as teeth. One offset serves all four edges, starting half a gap from the corner.
            for (float at = Apart / 2; at < edge.Width; at += Apart)
            {
                canvas.DrawCircle(edge.Left + at, edge.Top, Tooth / 2 + .6f, paint);
                canvas.DrawCircle(edge.Left + at, edge.Bottom, Tooth / 2 + .6f, paint);
                canvas.DrawCircle(edge.Left, edge.Top + at, Tooth / 2 + .6f, paint);
                canvas.DrawCircle(edge.Right, edge.Top + at, Tooth / 2 + .6f, paint);
            }
            paint.Color = blue.Mix(Palette.Bone, .35f);
            canvas.DrawRect(SKRect.Inflate(edge, -5, -5), paint);
        });
    }

    /// <summary>Over the corner of the stamp: it has been through the post office, and took its time.</summary>
    public static void DrawPostmark(Painter painter, SKRect box) => painter.Baked("postmark", box, 2, static (canvas, area, _) =>
    {
        using var ink = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Palette.Print.Fade(.5f) };
        // The stroke is 2 wide and spreads 1 to either side of its line, so the radius gives up 1
        // to stay within the height.
        float radius = area.Height / 2 - 1;
        canvas.DrawCircle(area.Left + radius + 1, area.MidY, radius, ink);
        canvas.DrawCircle(area.Left + radius + 1, area.MidY, radius * .62f, ink);
        for (int line = 0; line < 4; line++)
        {
            using var strokes = new SKPathBuilder();
            float y = area.Top + area.Height * (.2f + line * .2f), x = area.Left + 2 * radius + 3;
            strokes.MoveTo(x, y);
            // Only whole waves of 16 are drawn, and only while they end before the right side. In
            // an area of 100 by 40 the radius is 19 and x starts at 41, so three waves fit and end
            // at 89.
            for (; x + 16 < area.Right; x += 16)
            {
                strokes.QuadTo(x + 4, y - 5, x + 8, y);
                strokes.QuadTo(x + 12, y + 5, x + 16, y);
            }
            using var wave = strokes.Detach();
            canvas.DrawPath(wave, ink);
        }
    });
}
