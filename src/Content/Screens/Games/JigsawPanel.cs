/*
 * Cuts a picture into twelve pieces with torn edges and builds the window in which they are put
 * together. TornPicture paints the whole and works out the outlines on first use, then keeps both.
 * JigsawPanel.Register puts Build in the catalogue; Build lays out the table, the shuffled pieces
 * and a hidden button, and DrawPiece shows the part of the whole that lies within a piece's
 * outline. Random numbers come from fixed seeds throughout, so neighbouring edges fit and the
 * window looks the same each time.
 */
namespace Tavrel.Content.Screens;

/// <summary>A picture that was torn up.</summary>
/// <param name="name">Followed by "/Title" it is the term of its window's title.</param>
/// <param name="draw">The whole of it, over <see cref="Size"/>.</param>
internal sealed class TornPicture(string name, Action<SKCanvas> draw)
{
    /// <summary>
    /// Four by three pieces of 200 make a sheet of 800 by 600. JigsawPanel.places needs a place for
    /// each piece, so more columns or rows call for more places.
    /// </summary>
    public const int Columns = 4, Rows = 3, Piece = 200;

    public static readonly SKSizeI Size = new(Columns * Piece, Rows * Piece);

    /// <summary>
    /// Guards both fields below. The draw action runs while it is held, so it must not wait for
    /// another thread that wants Whole or Shapes.
    /// </summary>
    private readonly Lock painting = new();
    private SKImage? whole;
    private SKPath[]? shapes;

    public string Name => name;

    /// <summary>Painted once, by whoever needs it first.</summary>
    public SKImage Whole
    {
        get
        {
            lock (painting) return whole ??= Paint();
        }
    }

    /// <summary>The outline of each piece, from its own upper left corner.</summary>
    public SKPath[] Shapes
    {
        get
        {
            lock (painting) return shapes ??= [.. Enumerable.Range(0, Columns * Rows).Select(Torn)];
        }
    }

    private SKImage Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size.Width, Size.Height));
        draw(surface.Canvas);
        // The snapshot stays valid after the surface is disposed of.
        return surface.Snapshot();
    }

    private static SKPath Torn(int number)
    {
        int column = number % Columns, row = number / Columns;
        // Goes round clockwise. Tear is called from left to right or from top to bottom for both
        // neighbours, so that they get the same points; the bottom and left edges are then
        // reversed to keep the rim in one line.
        List<Vector2> rim =
        [
            .. Tear(new(column, row), new(column + 1, row)), .. Tear(new(column + 1, row), new(column + 1, row + 1)),
            .. Tear(new(column, row + 1), new(column + 1, row + 1)).Reverse(), .. Tear(new(column, row), new(column, row + 1)).Reverse(),
        ];
        return SKPath.ParseSvgPathData("M" + string.Join("L", rim.Select(point =>
            $"{point.X - column * Piece:0.0} {point.Y - row * Piece:0.0}")) + "Z");
    }

    /// <summary>From one corner to the next, the same for both sides of the tear. The edge of the paper is straight.</summary>
    private static IEnumerable<Vector2> Tear(Vector2 from, Vector2 to)
    {
        const int bites = 16;
        bool isAcross = from.Y == to.Y;
        bool isEdge = isAcross ? from.Y is 0 or Rows : from.X is 0 or Columns;
        Vector2 start = Corner(from), end = Corner(to), aside = isAcross ? Vector2.UnitY : Vector2.UnitX;
        // The seed depends only on where the tear starts and which way it runs. The bottom of
        // piece 1 and the top of piece 5 both start at (1, 1) and run across: 31 + 57 + 7 = 95 for
        // each, so they get the same numbers as long as these are drawn in the same order.
        var random = new Random((int)(from.X * 31 + from.Y * 57 + (isAcross ? 7 : 0)));
        float bow = random.Between(-14, 14), phase = random.Between(0, 6);
        for (int i = 0; i <= bites; i++)
        {
            float part = i / (float)bites, depth = MathF.Sin(part * MathF.PI);
            // Both ends stay exactly on their corners, or the tears that meet there would leave
            // gaps. Between them the edge strays at most 14 + 7 + 3.5 = 24.5 from the straight
            // line.
            float off = isEdge || i is 0 or bites ? 0 : bow * depth + 7 * depth * MathF.Sin(phase + part * 9) + random.Between(-3.5f, 3.5f);
            yield return Vector2.Lerp(start, end, part) + aside * off;
        }

        static Vector2 Corner(Vector2 at)
        {
            // Seeded by the corner alone, so all tears that meet there agree on it. On the border
            // the shift across it is dropped: corner (4, 1) stays at X = 800, while its Y lies
            // between 182 and 218.
            var random = new Random((int)(at.X * 13 + at.Y * 101));
            Vector2 shift = new(random.Between(-18, 18), random.Between(-18, 18));
            if (at.X is 0 or Columns) shift.X = 0;
            if (at.Y is 0 or Rows) shift.Y = 0;
            return at * Piece + shift;
        }
    }
}

/// <summary>The window in which a torn picture is put together: a table, the sheet that is missing, and the pieces around it.</summary>
internal static class JigsawPanel
{
    /// <summary>
    /// The table comes to 1240 by 780: 1300 less two margins, and 902 less the top and one margin.
    /// </summary>
    private const float Width = 1300, Height = 902, Margin = 30, Top = 92, Table = Width - 2 * Margin, Depth = Height - Top - Margin, Near = 116;

    /// <summary>The middle of the sheet from that of the table.</summary>
    private static readonly Vector2 sheet = new(-188, 58);

    /// <summary>
    /// Middles of the pieces, from the middle of the table with Y upwards. The first eight lie to
    /// the right of the sheet, the last four along the bottom.
    /// </summary>
    private static readonly Vector2[] places =
    [
        new(326, 298), new(506, 284), new(316, 126), new(512, 112), new(330, -46), new(498, -60), new(318, -220), new(508, -232),
        new(-508, -306), new(-326, -310), new(-146, -304), new(36, -312),
    ];

    /// <summary>Makes the window known, unless it is.</summary>
    public static void Register(TornPicture picture)
    {
        string key = PuzzlesGameplay.Template + picture.Name;
        // The first picture of a name stays: another with the same name is passed over.
        if (!Catalogue.Has(key)) Catalogue.Add(key, () => Build(picture));
    }

    private static SceneObject Build(TornPicture picture)
    {
        var panel = Popup.Make<PuzzlesGameplay>("Puzzle", picture.Name + "/Title", "map", Width, Height).Object.Need<Panel>();
        var puzzle = panel.Object.Need<PuzzlesGameplay>();
        puzzle.time = 0.4f;
        var table = panel.Put<CustomGraphic>("Table", table => table.Draw = (painter, box) => painter.Baked("puzzle table", box, 2, DrawTable));
        table.Area.At(Margin, Top, Table, Depth);
        puzzle.holder = table.Object.Add<ElementGroup>(board => board.Opacity = 0);

        int[] order = [.. Enumerable.Range(0, TornPicture.Columns * TornPicture.Rows)];
        new Random(5).Shuffle(order);
        // Goes by place, so the order in actions is the shuffled one; which piece it is can be
        // told from its Number.
        foreach (var (place, number) in order.Index()) puzzle.actions.Add(Piece(table, picture, number, places[place]));
        puzzle.CloseButton = panel.Put<Button>("Done", done =>
        {
            done.Term = picture.Name + "/Done";
            done.Kind = ButtonKind.Main;
            done.Action = GameKeys.Interact;
            done.Clicked = puzzle.HideWindow;
        });
        // Centred on the sheet: 30 + 620 - 188 - 150 = 312, and half its width further on is 462,
        // the sheet's middle. It lies over the pieces that start along the bottom, so it begins
        // switched off.
        puzzle.CloseButton.Area.At(Margin + Table / 2 + sheet.X - 150, Height - Margin - 86, 300, 56);
        puzzle.CloseButton.Object.SetActive(false);
        return puzzle.Object;
    }

    private static PuzzlesPieceDragAndDrop Piece(CustomGraphic table, TornPicture picture, int number, Vector2 place)
    {
        var face = table.Put<PuzzlePieceFace>($"Piece {number + 1}");
        face.Area.Place(Side.Center, place.X, place.Y, TornPicture.Piece, TornPicture.Piece);
        // Reads face.Piece when it draws, which is set only by the return below; nothing may draw
        // the face before that.
        face.Draw = (painter, box, _) => DrawPiece(painter, box, picture, number, face);
        // Columns run from -1.5 to 1.5 and rows from 1 down to -1, as Y points upwards. Piece 0
        // gets (-1.5, 1), so its target is (-188 - 300, 58 + 200) = (-488, 258).
        Vector2 fromMiddle = new(number % TornPicture.Columns - (TornPicture.Columns - 1) / 2f,
            (TornPicture.Rows - 1) / 2f - number / TornPicture.Columns);
        return face.Piece = face.Object.Add<PuzzlesPieceDragAndDrop>(piece =>
        {
            piece.face = face;
            piece.Number = number;
            piece.feedbackMode = Gameplay.FeedbackMode.Vibration;
            piece.targetPosition = sheet + fromMiddle * TornPicture.Piece;
            piece.targetBox = new(Near);
        });
    }

    private static void DrawPiece(Painter painter, SKRect box, TornPicture picture, int number, PuzzlePieceFace face)
    {
        // The tuple is both the key of the baked picture and all that the static painter gets to
        // see. Whatever else is to change the look has to go into it, or an old picture would be
        // shown.
        painter.Baked((picture, number, face.HasFocus, face.Piece.gameplayStatus == Gameplay.Status.Complete), box, 40, static (c, _, look) =>
        {
            var (picture, number, hasFocus, isPlaced) = look;
            var shape = picture.Shapes[number];
            using var paint = new SKPaint { IsAntialias = true };
            if (!isPlaced)
            {
                paint.Color = SKColors.Black.Fade(0.5f);
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
                c.Save();
                c.Translate(3, 7);
                c.DrawPath(shape, paint);
                c.Restore();
                paint.MaskFilter = null;
            }
            c.Save();
            c.ClipPath(shape, antialias: true);
            paint.Color = SKColors.Black;
            // Moves the whole so that this piece's cell starts at the origin, where its outline
            // does. The minus binds before the remainder, which keeps the sign: for piece 6, -6 %
            // 4 = -2 gives -400, and -(6 / 4) gives -200.
            c.DrawImage(picture.Whole, -number % TornPicture.Columns * TornPicture.Piece, -(number / TornPicture.Columns) * TornPicture.Piece,
                new SKSamplingOptions(SKFilterMode.Linear), paint);
            paint.Style = SKPaintStyle.Stroke;
            // The clip is still on, so only the inner half of this stroke shows: 3.5 of the 7 on a
            // loose piece. The ring of the focus comes after Restore and keeps its full width.
            paint.StrokeWidth = isPlaced ? 1.5f : 7;
            paint.Color = isPlaced ? Palette.Print.Fade(0.22f) : Palette.Bone.Fade(0.75f); // the torn fibre
            c.DrawPath(shape, paint);
            c.Restore();
            if (!hasFocus) return;
            paint.StrokeWidth = 5;
            paint.Color = Palette.Amber;
            c.DrawPath(shape, paint);
        });
    }

    /// <summary>Oak boards, and a clean patch where the sheet lay.</summary>
    private static void DrawTable(SKCanvas c, SKRect box, string _)
    {
        SKColor wood = new(0x5E, 0x43, 0x2C);
        using var paint = new SKPaint { IsAntialias = true, Color = wood };
        c.ClipRoundRect(new SKRoundRect(box, 8), antialias: true);
        c.DrawRect(box, paint);
        var random = new Random(3);
        // A depth of 780 makes six boards. They are laid from 0, so the box is expected to start
        // there.
        for (float y = 0; y < box.Height; y += 130)
        {
            paint.Color = wood.Mix(random.Next(2) == 0 ? Palette.Ink : Palette.Thread, random.Between(0.04f, 0.16f));
            c.DrawRect(SKRect.Create(0, y, box.Width, 130), paint);
            for (int grain = 0; grain < 14; grain++)
            {
                paint.Color = Palette.Ink.Fade(random.Between(0.04f, 0.13f));
                c.DrawRoundRect(SKRect.Create(random.Between(-200, box.Width), y + random.Between(4, 124), random.Between(160, 700),
                    random.Between(1, 3)), 1, 1, paint);
            }
            paint.Color = Palette.Ink.Fade(0.5f);
            c.DrawRect(SKRect.Create(0, y, box.Width, 2.5f), paint);
        }
        float width = TornPicture.Size.Width, height = TornPicture.Size.Height;
        // Y is subtracted because sheet counts upwards and the canvas downwards. On the table of
        // 1240 by 780 the patch starts at (32, 32), just where the targets of the pieces put the
        // sheet.
        var patch = SKRect.Create(box.MidX + sheet.X - width / 2, box.MidY - sheet.Y - height / 2, width, height);
        paint.Color = Palette.Bone.Fade(0.13f);
        c.DrawRect(patch, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 2;
        paint.Color = Palette.Bone.Fade(0.3f);
        paint.PathEffect = SKPathEffect.CreateDash([10, 8], 0);
        c.DrawRect(patch, paint);
    }
}
