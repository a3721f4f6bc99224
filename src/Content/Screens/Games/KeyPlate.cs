namespace Tavrel.Content.Screens;

/// <summary>What all windows with number keys are made of: a note that somebody has left, a small lit display, and keys in threes.</summary>
internal static class KeyPlate
{
    public const float Width = 432;

    private const float Margin = 30, Between = 12, KeyWidth = 116, KeyHeight = 62, NoteTop = 94, NoteHeight = 84,
        DisplayTop = NoteTop + NoteHeight + 16,
        DisplayHeight = 76, KeysTop = DisplayTop + DisplayHeight + 18;

    public static readonly SKColor Right = new(0x1C, 0x5A, 0x24), Wrong = new(0x9C, 0x1E, 0x14);

    private static readonly SKColor glass = new(0xA8, 0xB9, 0x8C);

    /// <summary>Of a window with so many rows of keys.</summary>
    public static float Height(int rows) => KeysTop + rows * (KeyHeight + Between) - Between + Margin;

    public static Label Note(Panel panel)
    {
        var paper = panel.Put<Surface>("Note", note => note.Kind = SurfaceKind.Letter);
        paper.Area.At(Margin, NoteTop, Width - 2 * Margin, NoteHeight);
        var words = paper.Put<Label>("Words", words =>
        {
            words.Color = Palette.Print;
            words.Wraps = true;
            words.Alignment = Side.Center;
            words.Smallest = 15;
        });
        words.Area.Fill(16, 8, 16, 8);
        return words;
    }

    public static Label Display(Panel panel)
    {
        var display = panel.Put<CustomGraphic>("Display", display => display.Draw = Lit);
        display.Area.At(Margin, DisplayTop, Width - 2 * Margin, DisplayHeight);
        var code = display.Put<Label>("Code", code => { code.Style = TextStyle.Heading; code.Color = Palette.Ink; code.Alignment = Side.Center; });
        code.Area.Fill(12, 0, 12, 0);
        return code;
    }

    /// <param name="place">Counted from the upper left; one that is wider takes the places to its right.</param>
    public static Button Key(Panel panel, string name, int place, int wide = 1)
    {
        var key = panel.Put<Button>(name);
        key.Area.At(Margin + place % 3 * (KeyWidth + Between), KeysTop + place / 3 * (KeyHeight + Between), wide * (KeyWidth + Between) - Between,
            KeyHeight);
        return key;
    }

    /// <summary>Liquid crystal behind scratched glass.</summary>
    private static void Lit(Painter painter, SKRect box)
    {
        painter.Inset(box);
        var lit = SKRect.Inflate(box, -5, -5);
        painter.Box(lit, glass.Mix(Palette.Ink, 0.12f), 5);
        painter.Box(SKRect.Create(lit.Left, lit.Top, lit.Width, lit.Height * 0.45f), glass, 5);
        painter.Box(SKRect.Create(lit.Left, lit.Top, lit.Width, 4), Palette.Ink.Fade(0.28f), 3);
        for (float line = lit.Top + 4; line < lit.Bottom; line += 4)
            painter.Box(SKRect.Create(lit.Left, line, lit.Width, 1), Palette.Ink.Fade(0.05f));
    }
}
