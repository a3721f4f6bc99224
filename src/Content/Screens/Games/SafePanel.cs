/*
 * Builds and paints the window for cracking a safe. Register gives Build to the catalogue; Build
 * makes the popup, lays the door, dial, handle, three lock rows and the button on its panel, and
 * stores the parts that the Safe component works with in that component. After that the picture is
 * pulled, not pushed: each Draw delegate reads the dial's angle or a cell's state at the moment it
 * runs. Painting that needs no such state goes through painter.Baked, and whatever turns or
 * changes is painted separately from it.
 */
namespace Tavrel.Content.Screens;

/// <summary>The window in which a safe is cracked: its door with the dial, and beside it the locks behind that door.</summary>
[ContentModule]
internal static class SafePanel
{
    /// <summary>
    /// Column is where the right side begins, 30 + 540 + 26 = 596, which leaves it 940 - 596 - 30 =
    /// 314 wide. The three rows of 112 with gaps of 12 run from 238 to 598 and the button starts at
    /// 614, so a taller Row needs a taller window.
    /// </summary>
    private const float Width = 940, Height = 700, Margin = 30, Top = 92, Door = 540, Column = Margin + Door + 26, Row = 112, Dial = 408;

    private static readonly SKColor brass = new(0xB4, 0x8A, 0x40), brassLit = new(0xE6, 0xC4, 0x7A), brassDeep = new(0x6A, 0x4A, 0x1C),
        enamel = new(0x34, 0x5C, 0x48), black = new(0x17, 0x18, 0x16);

    private static readonly TextStyle numbers = TextStyle.Strong with { Size = 19 }, maker = TextStyle.Title with { Size = 15 };

    /// <summary>
    /// Each path is laid out around its own 0,0, because Shape moves that point to the wanted place
    /// and turns the path about it. At angle 0 the gap of the wheel and the long end of the bar
    /// point straight up.
    /// </summary>
    private static readonly SKPath pointer = SKPath.ParseSvgPathData("M-15 -17 15 -17 0 16Z"),
        wheel = SKPath.ParseSvgPathData("M11 -34A36 36 0 1 1 -11 -34L-9 -21A23 23 0 1 0 9 -21ZM0 -15A15 15 0 1 1 -0.1 -15Z"),
        bar = SKPath.ParseSvgPathData("M-4 0L-3 -26A7 7 0 1 1 3 -26L4 0Z"), hub = SKPath.ParseSvgPathData("M0 -11A11 11 0 1 1 -0.1 -11Z"),
        bow = SKPath.ParseSvgPathData("M-28 -5A28 28 0 1 1 23 16L31 21 8 30 9 6 16 11A20 20 0 1 0 -20 -3Z");

    public static void Register() => Catalogue.Add(Safe.Template, Build);

    private static SceneObject Build()
    {
        var panel = Popup.Make<Safe>("Safe", "Safe/Title", "lock", Width, Height).Object.Need<Panel>();
        var safe = panel.Object.Need<Safe>();
        var door = panel.Put<CustomGraphic>("Door", door => door.Draw = (painter, box) => painter.Baked("safe door", box, 4, DrawDoor));
        door.Area.At(Margin, Top, Door, Height - Top - Margin);
        var dial = panel.Put<CustomGraphic>("Dial");
        dial.Area.At(Margin + (Door - Dial) / 2, Top + 84, Dial, Dial);
        dial.TakesPointer = true;
        // The order matters: the rotation needs the dial as its face, and the drawing set on the
        // next line reads safe.Dial whenever it runs.
        safe.Dial = dial.Object.Add<DialRotation>(turning => turning.face = dial);
        dial.Draw = (painter, box) => DrawDial(painter, box, safe.Dial.Angle);
        Handle(panel);
        Hint(Key.A, Key.GamepadLeftBumper, Margin + 30);
        Hint(Key.D, Key.GamepadRightBumper, Margin + Door - 30 - 26);

        float width = Width - Column - Margin;
        panel.Put<Label>("Hint", hint => { hint.Term = "Safe/Hint"; hint.Color = Palette.Dust; hint.Wraps = true; hint.Alignment = Side.TopLeft; })
            .Area.At(Column, Top + 2, width, 148);
        for (int i = 0; i < 3; i++) Cell(safe, panel, SKRect.Create(Column, Top + 146 + i * (Row + 12), width, Row));
        safe.Open = panel.Put<Button>("Open", open =>
        {
            open.Term = "Verb/OpenBox";
            open.Kind = ButtonKind.Main;
            open.Action = GameKeys.Interact;
            // It starts unusable and is reached later through safe.Open.
            open.IsUsable = false;
        });
        safe.Open.Area.At(Column, Height - Margin - 56, width, 56);
        return safe.Object;

        // Draws only the picture of a key and attaches no action to it. The device is asked for at
        // each drawing, so the cap follows a change between keyboard and gamepad without a
        // rebuild.
        void Hint(Key key, Key onPad, float left)
        {
            var hint = panel.Put<CustomGraphic>("Turn", hint => hint.Draw = (painter, box) =>
                painter.Key((Controls.UsesGamepad ? onPad : key).Cap(), box.Left, box.Top));
            hint.Area.At(left, Height - Margin - 56, 60, 26);
        }
    }

    /// <summary>A wheel that draws no bolt, but goes round well.</summary>
    private static void Handle(Panel panel)
    {
        const float size = 74;
        var handle = panel.Put<CustomGraphic>("Handle");
        handle.Area.At(Margin + (Door - size) / 2, Top + 84 + Dial + 2, size, size);
        handle.TakesPointer = true;
        var turning = handle.Object.Add<SimpleRotator>(turning => turning.face = handle);
        handle.Draw = (painter, box) =>
        {
            // All three shadows are drawn before the first lit spoke; in a single loop the shadow
            // of a later spoke would fall on an earlier one. Subtracting the angle turns the
            // handle the same way as the dial for a growing angle.
            for (int spoke = 0; spoke < 3; spoke++) Shape(painter, bar, box.MidX + 1, box.MidY + 3, spoke * 120 - turning.Angle, brassDeep);
            for (int spoke = 0; spoke < 3; spoke++) Shape(painter, bar, box.MidX, box.MidY, spoke * 120 - turning.Angle, brass);
            Shape(painter, hub, box.MidX, box.MidY, 0, brassLit);
        };
    }

    /// <summary>
    /// Makes one lock row and adds its cell and its arrow to the safe together, so that Cells and
    /// Arrows keep matching indices. The name is taken from the count before the cell is added,
    /// which gives "Lock 1" for the first. Children are placed relative to the row: 16 + 80 + 16
    /// fills its height of 112. The arrow starts hidden.
    /// </summary>
    private static void Cell(Safe safe, Panel panel, SKRect place)
    {
        var row = panel.Put<Surface>($"Lock {safe.Cells.Count + 1}", row => row.Kind = SurfaceKind.Inset);
        row.Area.At(place.Left, place.Top, place.Width, place.Height);
        var cell = row.Object.Add<CellController_Safe>();
        cell.LockImage = row.Put<CustomGraphic>("Wheel", wheel => wheel.Draw = (painter, box) => DrawLock(painter, box, cell));
        cell.LockImage.Area.At(14, 16, 80, 80);
        cell.NumberText = row.Put<Label>("Number", number => { number.Style = TextStyle.Figure; number.Alignment = Side.Center; });
        cell.NumberText.Area.At(104, 0, 80, place.Height);
        var arrow = row.Put<CustomGraphic>("Way", way => way.Draw = (painter, box) => DrawWay(painter, box, cell.Direction));
        arrow.Area.At(place.Width - 84, 22, 68, 68);
        arrow.Object.SetActive(false);
        safe.Cells.Add(cell);
        safe.Arrows.Add(arrow.Object);
    }

    private static void DrawDoor(SKCanvas c, SKRect box, string _)
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(box.Width * 0.6f, box.Height),
            [enamel.Mix(Palette.Bone, 0.2f), enamel, enamel.Mix(Palette.Ink, 0.45f)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        c.DrawRoundRect(box, 16, 16, paint);
        // A shader would override the plain colours that follow, so it has to be cleared first.
        paint.Shader = null;
        paint.Style = SKPaintStyle.Stroke;
        // Lines are stroked along their middle, so the outer one, 4 wide at an inset of 2, covers
        // 0 to 4 and does not spill over the door's edge.
        foreach (var (inset, width, colour) in new[]
        {
            (2f, 4f, Palette.Ink.Fade(0.7f)), (20, 3, Palette.Ink.Fade(0.45f)), (23, 2, Palette.Bone.Fade(0.16f)), (30, 1.5f, brass.Fade(0.7f)),
        })
        {
            (paint.StrokeWidth, paint.Color) = (width, colour);
            c.DrawRoundRect(SKRect.Inflate(box, -inset, -inset), 14, 14, paint);
        }
        paint.Style = SKPaintStyle.Fill;
        foreach (float y in (float[])[box.Height * 0.2f, box.Height * 0.8f])
        {
            paint.Color = Palette.Ink.Fade(0.6f);
            c.DrawRoundRect(SKRect.Create(-3, y - 36, 15, 76), 5, 5, paint);
            paint.Color = brass;
            c.DrawRoundRect(SKRect.Create(-3, y - 38, 13, 74), 5, 5, paint);
        }

        var plate = SKRect.Create(box.MidX - 136, 36, 272, 30);
        paint.Color = brassDeep;
        c.DrawRoundRect(SKRect.Inflate(plate, 2, 2), 4, 4, paint);
        paint.Color = brass;
        c.DrawRoundRect(plate, 3, 3, paint);
        var words = InterfaceAssets.Shaper.Shape("COMPANY PATTERN 9", maker);
        paint.Color = black;
        words.Draw(c, box.MidX - words.Width / 2, plate.MidY + 6, paint);
    }

    private static void DrawDial(Painter painter, SKRect box, float angle)
    {
        painter.Baked("safe dial", box, 16, DrawDisc);
        DrawScale(painter, box, angle);
        DrawKnob(painter, box, angle);

        // What the numbers are read at.
        Shape(painter, pointer, box.MidX, box.Top, 0, Palette.Health);
    }

    /// <summary>
    /// Paints the parts of the dial that stay still: shadow, brass rim and black face. It is given
    /// no angle, so nothing that turns belongs here. The centre is taken as r, r, which relies on
    /// the area starting at 0,0.
    /// </summary>
    private static void DrawDisc(SKCanvas c, SKRect area, string _)
    {
        float r = area.Width / 2;
        using var paint = new SKPaint { IsAntialias = true };
        paint.Color = Palette.Ink.Fade(0.55f);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        c.DrawCircle(r + 3, r + 8, r - 2, paint);
        paint.MaskFilter = null;
        paint.Shader = SKShader.CreateLinearGradient(new(r * 0.4f, 0), new(r * 1.6f, r * 2), [brassLit, brass, brassDeep], [0, 0.45f, 1],
            SKShaderTileMode.Clamp);
        c.DrawCircle(r, r, r - 2, paint);
        paint.Shader = null;
        paint.Color = black;
        c.DrawCircle(r, r, r - 22, paint);
    }

    /// <summary>Sixty marks, numbered by fives, and the grips. They turn with the dial.</summary>
    private static void DrawScale(Painter painter, SKRect box, float angle)
    {
        var c = painter.Canvas;
        float x = box.MidX, y = box.MidY, r = box.Width / 2;
        c.Save();
        // The canvas turns against the angle, so number n stands under the pointer when the angle
        // is n times RotationStep.
        c.RotateDegrees(-angle, x, y);
        for (int number = 0; number < 60; number++)
        {
            // These ticks reach from 3 to 20 inside the edge, within the brass rim that DrawDisc
            // leaves between 2 and 22.
            painter.Box(SKRect.Create(x - 2, y - r + 3, 4, 17), (number % 2 == 0 ? brassDeep : brassLit).Fade(0.55f), 2);
            bool isFive = number % 5 == 0;
            if (isFive)
            {
                painter.Box(SKRect.Create(x - 1.5f, y - r + 26, 3, 20), Palette.Bone);
                painter.Text($"{number}", x, y - r + 68, numbers, Palette.Bone, Align.Center);
            }
            else painter.Box(SKRect.Create(x - 1, y - r + 26, 2, 12), Palette.Bone.Fade(0.7f));
            // The canvas turns on by one step per number, so the sixty marks close the circle
            // evenly only with a step of 360 / 60 = 6 degrees.
            c.RotateDegrees(DialRotation.RotationStep, x, y);
        }
        for (int grip = 0; grip < 12; grip++)
        {
            // Twelve grips, 30 degrees apart. With a radius of 204 they reach from 102 down to 76
            // from the centre, and the knob, painted later with a radius of about 94, leaves only
            // their outer 8 showing.
            painter.Box(SKRect.Create(x - 9, y - r * 0.5f, 18, 26), brassDeep, 6);
            c.RotateDegrees(30, x, y);
        }
        c.Restore();
    }

    /// <summary>
    /// The knob's body is painted without the angle, so its light stays in place while the black
    /// line over it turns with the dial. Inside the static lambda r is the knob's own radius, not
    /// the dial's.
    /// </summary>
    private static void DrawKnob(Painter painter, SKRect box, float angle)
    {
        var c = painter.Canvas;
        float x = box.MidX, y = box.MidY, r = box.Width / 2;
        painter.Baked("safe knob", SKRect.Create(x - r * 0.46f, y - r * 0.46f, r * 0.92f, r * 0.92f), 14, static (c, area, _) =>
        {
            float r = area.Width / 2;
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateRadialGradient(new(r * 0.7f, r * 0.6f), r * 1.5f, [brassLit, brass, brassDeep], [0, 0.5f, 1],
                SKShaderTileMode.Clamp);
            c.DrawCircle(r, r, r, paint);
            paint.Shader = null;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2;
            for (int ring = 1; ring < 4; ring++)
            {
                paint.Color = (ring % 2 == 0 ? brassLit : brassDeep).Fade(0.5f);
                c.DrawCircle(r, r, r * (1 - ring * 0.17f), paint);
            }
        });
        c.Save();
        c.RotateDegrees(-angle, x, y);
        painter.Box(SKRect.Create(x - 3, y - r * 0.43f, 6, r * 0.3f), black, 3);
        c.Restore();
    }

    /// <summary>A brass wheel with a gap, into which the bar falls when it opens. The nearer the dial is to its number, the brighter the wheel and the deeper the bar.</summary>
    private static void DrawLock(Painter painter, SKRect box, CellController_Safe cell)
    {
        // An open lock has its gap straight up, under the bar. A closed one starts at 140 degrees
        // and turns back by 2.4 for each unit of Tilt: a Tilt of 10 gives 116.
        float x = box.MidX, y = box.MidY, angle = cell.IsOpen ? 0 : 140 - cell.Tilt * 2.4f;
        var metal = cell.IsOpen ? Palette.Good : brass.Mix(brassLit, cell.jiggleAmplitude);
        // The bar starts 12 above the box. Open, it ends 22 below the box's top, past the rim's
        // inner edge at 17 and so inside the gap. Closed, its length runs from 10 at an amplitude
        // of 0 to 22 at 1, and the wheel, painted after it, hides the part that overlaps.
        painter.Box(SKRect.Create(x - 5, box.Top - 12, 10, cell.IsOpen ? 34 : 10 + 12 * cell.jiggleAmplitude), Palette.Dust, 3);
        Shape(painter, wheel, x + 1, y + 3, angle, metal.Mix(Palette.Ink, 0.55f));
        Shape(painter, wheel, x, y, angle, metal);
    }

    /// <summary>A bent arrow the way that the dial has to go.</summary>
    private static void DrawWay(Painter painter, SKRect box, int direction)
    {
        painter.Canvas.Save();
        // The path bends one way only, so a positive direction mirrors it about the middle of the
        // box; zero and negative ones leave it as it is.
        if (direction > 0) painter.Canvas.Scale(-1, 1, box.MidX, box.MidY);
        Shape(painter, bow, box.MidX, box.MidY, 0, Palette.Amber);
        painter.Canvas.Restore();
    }

    /// <summary>
    /// Paints a path with its origin at x, y. The move has to come before the turn, or the path
    /// would swing around the canvas's origin instead of its own. Save and Restore keep both from
    /// reaching later drawing.
    /// </summary>
    private static void Shape(Painter painter, SKPath shape, float x, float y, float angle, SKColor colour)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(x, y);
        painter.Canvas.RotateDegrees(angle);
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        painter.Canvas.DrawPath(shape, paint);
        painter.Canvas.Restore();
    }
}
