/*
 * Paints the torn map of Old Station from the same lawn, paths and open regions that shape the
 * place itself. DrawPlan lays down a half-size colour wash, then has Groundsman draw trees, lawn,
 * buildings and pencil notes over it, each step covering what came before. Positions are world
 * units and pass through At, while radii, stroke widths and shadow shifts are pixels. One paint
 * object serves the whole drawing, so whatever style, width or colour a helper sets stays set
 * until something else changes it.
 */
namespace Tavrel.Content.Places;

/// <summary>The groundsman's plan of Old Station. Somebody tore it up who didn't want to share.</summary>
internal sealed partial class OldStation
{
    /// <summary>
    /// Pixels of the sheet to one world unit: the office block, 28 units wide on the plan, comes
    /// out at 240.8 pixels.
    /// </summary>
    private const float Scale = 8.6f;

    /// <summary>
    /// Build leaves a round gap in the paving about this same point, written there as plain
    /// numbers, so the two have to move together.
    /// </summary>
    public static readonly Vector2 Hatch = new(21.4f, -27);

    private static readonly SKColor paper = new(0xEC, 0xE0, 0xC0), ink = new(0x3A, 0x32, 0x28), red = Palette.RedPencil, wood = new(0x7D, 0x9A, 0x78),
        grass = new(0xC6, 0xCF, 0x9C), green = new(0x97, 0xBE, 0x78), gravel = new(0xD2, 0xC9, 0xB8), wall = new(0xB9, 0x86, 0x62),
        tiles = new(0xE2, 0xC3, 0x9A);

    private static readonly TextStyle hand = new(17, FontWeight.SemiBold, Slanted: true), small = new(14, FontWeight.SemiBold, Slanted: true),
        heading = new(30, FontWeight.Bold, 0.05f, Slanted: true);

    /// <summary>
    /// The method is handed over, not a finished picture. DrawPlan reads lawn, paths and open,
    /// static fields from a different part of this partial class, and C# promises no order between
    /// such parts, so they must be set before it is called.
    /// </summary>
    public static readonly TornPicture TornPlan = new("TornPlan", DrawPlan);

    private static void DrawPlan(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // The wash covers the whole sheet and so has to come first. Linear filtering smooths it as
        // it is stretched to twice its size.
        using (var washes = Washes())
            canvas.DrawImage(washes, SKRect.Create(TornPicture.Size.Width, TornPicture.Size.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        var pen = new Groundsman(canvas, paint);
        pen.DrawTrees();
        pen.DrawLawn();
        pen.DrawBuildings();
        pen.DrawChairs();
        pen.MarkGuests();
        pen.MarkHatch();
        pen.WriteTitle();
        pen.SetDownCup();
    }

    /// <summary>
    /// The origin lands in the middle of the sheet, and z is subtracted because canvas y grows
    /// downwards, which puts north at the top. The point (10, 10) falls 86 pixels right of the
    /// middle and 86 above it.
    /// </summary>
    private static SKPoint At(float x, float z) => new(TornPicture.Size.Width / 2f + x * Scale, TornPicture.Size.Height / 2f - z * Scale);

    /// <summary>Watercolour at half the size: it pools along its edges.</summary>
    private static SKImage Washes()
    {
        int width = TornPicture.Size.Width / 2, height = TornPicture.Size.Height / 2;
        using var bitmap = new SKBitmap(width, height);
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            // At turned round, with the half-size pixel doubled first. A new centre or direction
            // in At has to be repeated here, or the wash slips out from under the drawing.
            float east = (x * 2 - TornPicture.Size.Width / 2f) / Scale, north = (TornPicture.Size.Height / 2f - y * 2) / Scale;
            float blot = Region.Noise(east, north, 7, 3), rim;
            SKColor colour;
            // Distance is negative inside a region. The order of the tests matters: open takes in
            // the lawn and the paths as well, so if it were asked first they would come out as
            // plain grass.
            if (lawn.Distance(east, north) is < 0 and var inLawn)
            {
                rim = inLawn;
                // Stripes two units wide. A remainder keeps its sign in C#, so the 40 is added to
                // stay above zero across the lawn: east -10 gives 15, remainder 1 and a mix of
                // 0.4, while east -8 gives 16 and pure green.
                colour = green.Mix(grass, MathF.Floor((east + 40) / 2) % 2 * 0.4f);
            }
            else if (paths.Distance(east, north) is < 0 and var onPath) (rim, colour) = (onPath, gravel);
            else if (open.Distance(east, north) is < 0 and var inOpen) (rim, colour) = (inOpen, grass);
            else (rim, colour) = (-open.Distance(east, north), wood.Mix(grass, 0.25f));
            // rim is zero on an edge and negative away from it, so the ink is 0.2 on the edge
            // itself, 0.1 a quarter of a unit off, and gone from half a unit on.
            colour = colour.Mix(paper, 0.12f + blot * 0.35f).Mix(ink, 0.2f * MathF.Max(0, 1 + rim * 2));
            bitmap.SetPixel(x, y, colour);
        }
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Whoever drew the plan, and in which order.</summary>
    private sealed class Groundsman(SKCanvas c, SKPaint paint)
    {
        /// <summary>Each with its shadow, as one draws them who has clipped them all.</summary>
        public void DrawTrees()
        {
            // The fixed seed grows the same wood at each drawing. A rejected spot uses up fewer
            // numbers than an accepted one, so a change to open also rearranges the trees that
            // come after it.
            var random = new Random(14);
            for (int i = 0; i < 900; i++)
            {
                Vector2 at = new(random.Between(-46, 46), random.Between(-35, 35));
                // 900 counts the tries, not the trees. The margin of 1.6 units is 13.8 pixels, and
                // the largest shadow, with radius 10.5 and a shift of 2.9, reaches 13.4, so it
                // stays off the open ground.
                if (open.Distance(at) < 1.6f) continue;
                float size = random.Between(5, 9);
                Dot(at, size + 1.5f, ink.Fade(0.35f), new(1.5f, 2.5f));
                Dot(at, size, wood.Mix(random.Next(3) == 0 ? green : ink, random.Between(0, 0.28f)), default);
            }
        }

        /// <summary>With its stripes and its eye.</summary>
        public void DrawLawn()
        {
            Stroke(2, ink.Fade(0.8f));
            // Spoke(6) falls on Spoke(0) again, which closes the six-sided outline.
            for (int i = 0; i < 6; i++) Line(Spoke(i), Spoke(i + 1));
            // The lashes and the oval keep the two-pixel stroke set above; only the colour
            // changes.
            paint.Color = ink;
            for (int lash = -4; lash <= 4; lash++)
                Line(new(2 + lash * 0.8f, -0.2f - MathF.Abs(lash) * 0.1f), new(2 + lash * 1.05f, 1 - MathF.Abs(lash) * 0.16f));
            c.DrawOval(At(2, -1.6f), new SKSize(34, 15), paint);
            Dot(new(2, -1.6f), 12, new(0x4C, 0x8C, 0x94), default);
            Dot(new(2, -1.6f), 5, ink, default);
            Dot(new(-2, 4.4f), 21, ink.Fade(0.5f), new(2, 4));
            Dot(new(-2, 4.4f), 20, Palette.Bone, default);
            // Dot leaves the paint on fill, so without this the rings would be solid discs.
            Stroke(2, ink);
            for (int ring = 1; ring < 4; ring++) c.DrawCircle(At(-2, 4.4f), ring * 6.5f, paint);
        }

        public void DrawBuildings()
        {
            Building(-14, 32, 28, 12);
            // The inner walls take their width and colour from what Building leaves in the paint,
            // so they have to follow it before anything else resets them.
            Line(new(-4, 32), new(-4, 20));
            Line(new(2, 32), new(2, 20));
            Line(new(-14, 26), new(-4, 26));
            Line(new(2, 26), new(14, 26));
            Building(-32, 5, 6, 6);
            Building(29, 4, 7, 4);
            Building(19.6f, 6.4f, 3, 3);
            Building(25.4f, 23, 4, 4);
            Words("Archive", -13, 28.2f, small);
            Words("We listen", 3, 28.2f, small);
            Words("Tea", -10.6f, 22.2f, small);
            Words("Store", 5, 22.2f, small);
            Words("Power", -32.4f, -3.4f, small);
            Words("Tower", 24, 16.4f, small);
            Words("Yard", 29, -3, small);
            Words("Lawn. It looks back.", -9, -14.8f, hand);
        }

        public void DrawChairs()
        {
            // Two rows of five with an aisle after the third seat: x runs -4.4, -3.1, -1.8, then
            // 1.9 and 3.2. Lawn sets out the real chairs by the same sum, so change both.
            for (int i = 0; i < 10; i++) Dot(new(-4.4f + i % 5 * 1.3f + (i % 5 > 2 ? 2.4f : 0), -6.4f - i / 5 * 1.5f), 3.5f, ink, default);
        }

        /// <summary>The strikers came later, and in pencil.</summary>
        public void MarkGuests()
        {
            Stroke(2.5f, red);
            foreach (var (x, z) in new[] { (-27f, -18f), (-24.4f, -19.4f) })
            {
                Line(new(x - 1.4f, z - 1), new(x, z + 1.2f));
                Line(new(x, z + 1.2f), new(x + 1.4f, z - 1));
            }
            Words("6 guests", -31, -23, hand, red);
        }

        /// <summary>What the sheet is about, and the way there.</summary>
        public void MarkHatch()
        {
            // Stroke does not touch the path effect. It has to be cleared after the route, or the
            // cross, the ring and the later strokes would be dashed too.
            paint.PathEffect = SKPathEffect.CreateDash([7, 8], 0);
            Stroke(3, red);
            Vector2[] way = [new(-1, 19), new(12.6f, 11), new(14, -9), new(9, -19), Hatch + new Vector2(-2, 1.6f)];
            for (int i = 1; i < way.Length; i++) Line(way[i - 1], way[i]);
            paint.PathEffect = null;
            Stroke(5, red);
            Line(Hatch + new Vector2(-1.4f, -1.4f), Hatch + new Vector2(1.4f, 1.4f));
            Line(Hatch + new Vector2(-1.4f, 1.4f), Hatch + new Vector2(1.4f, -1.4f));
            Stroke(2.5f, red);
            c.DrawOval(At(Hatch.X, Hatch.Y), new SKSize(27, 23), paint);
            Words("Under the grass.", 25.6f, -25.4f, hand, red);
            Words("That's why.", 25.6f, -28, hand, red);
        }

        public void WriteTitle()
        {
            Words("OLD STATION", -44, 30.4f, heading);
            Words("Grounds, as observed", -43.6f, 27.8f, hand);
            Stroke(2, ink);
            Line(new(40, 24), new(40, 31));
            Line(new(40, 31), new(39, 29));
            Line(new(40, 31), new(41, 29));
            Words("N", 39.1f, 32, hand);
        }

        public void SetDownCup()
        {
            // These radii are pixels, and the stain is see-through and drawn last, so it lies over
            // everything else on the sheet.
            Stroke(5, new SKColor(0x8A, 0x5A, 0x2C).Fade(0.3f));
            c.DrawCircle(At(-20, -8), 46, paint);
            Stroke(2, new SKColor(0x8A, 0x5A, 0x2C).Fade(0.35f));
            c.DrawCircle(At(-20.2f, -8.2f), 49, paint);
        }

        private void Stroke(float width, SKColor colour) => (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, width, colour);

        private void Line(Vector2 from, Vector2 to) => c.DrawLine(At(from.X, from.Y), At(to.X, to.Y), paint);

        private void Dot(Vector2 at, float radius, SKColor colour, Vector2 shift)
        {
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, colour);
            var middle = At(at.X, at.Y);
            c.DrawCircle(middle.X + shift.X, middle.Y + shift.Y, radius, paint);
        }

        /// <summary>
        /// Takes the north-west corner in world units, which is the top left of the box on the
        /// sheet. The shadow goes first so that the floor hides all but its lower right edge.
        /// </summary>
        private void Building(float west, float north, float wide, float deep)
        {
            var corner = At(west, north);
            var box = SKRect.Create(corner.X, corner.Y, wide * Scale, deep * Scale);
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, ink.Fade(0.3f));
            c.DrawRect(SKRect.Create(box.Left + 4, box.Top + 6, box.Width, box.Height), paint);
            paint.Color = tiles;
            c.DrawRect(box, paint);
            Stroke(4, wall);
            c.DrawRect(box, paint);
            Stroke(2, ink.Fade(0.7f));
        }

        private void Words(string text, float x, float z, TextStyle style, SKColor? colour = null)
        {
            (paint.Style, paint.Color) = (SKPaintStyle.Fill, colour ?? ink);
            var at = At(x, z);
            InterfaceAssets.Shaper.Shape(text, style).Draw(c, at.X, at.Y, paint);
        }

        /// <summary>
        /// SinCos gives the sine first, so angles run clockwise from north: corner 0, at 30
        /// degrees, is (5.5, 9.5), and corner 1, at 90, is (11, 0).
        /// </summary>
        private static Vector2 Spoke(int i)
        {
            var (x, z) = MathF.SinCos((i * 60 + 30) * MathF.PI / 180);
            return new Vector2(x, z) * 11;
        }
    }
}
