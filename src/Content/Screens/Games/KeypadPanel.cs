namespace Tavrel.Content.Screens;

/// <summary>The window of a keypad: a note that somebody has taped to it, a small lit display and the keys.</summary>
[ContentModule]
internal static class KeypadPanel
{
    private const float Width = 432, Margin = 30, Between = 12, KeyWidth = 116, KeyHeight = 62, NoteHeight = 84, DisplayHeight = 76;

    private static readonly SKColor glass = new(0xA8, 0xB9, 0x8C), right = new(0x1C, 0x5A, 0x24), wrong = new(0x9C, 0x1E, 0x14);

    public static void Register() => Catalogue.Add(CodeLock.Template, Build);

    private static SceneObject Build()
    {
        var panel = Popup.Make<CodeLock>("Keypad", "CodeLock/Title", "lock", Width, 676).Object.Need<Panel>();
        var keypad = panel.Object.Need<CodeLock>();
        (keypad.successColor, keypad.errorColor, keypad.defaultColor) = (right, wrong, Palette.Ink);

        float top = 94;
        var paper = panel.Put<Surface>("Note", note => note.Kind = SurfaceKind.Letter);
        paper.Area.At(Margin, top, Width - 2 * Margin, NoteHeight);
        keypad.note = paper.Put<Label>("Words", words =>
        {
            words.Color = Palette.Print;
            words.Wraps = true;
            words.Alignment = Side.Center;
            words.Smallest = 15;
        });
        keypad.note.Area.Fill(16, 8, 16, 8);

        top += NoteHeight + 16;
        var display = panel.Put<CustomGraphic>("Display", display => display.Draw = Lit);
        display.Area.At(Margin, top, Width - 2 * Margin, DisplayHeight);
        keypad._InputField = display.Put<Label>("Code", code => { code.Style = TextStyle.Heading; code.Alignment = Side.Center; });
        keypad._InputField.Area.Fill(12, 0, 12, 0);

        top += DisplayHeight + 18;
        int[] places = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 9, 11, 12, 13];
        foreach (var (number, place) in places.Index())
        {
            var key = panel.Put<Button>(number switch { < 9 => $"Digit {number + 1}", 9 => "Digit 0", 10 => "_", 11 => "#", 12 => "Back", _ => "Confirm" });
            bool isLast = number == 13;
            key.Area.At(Margin + place % 3 * (KeyWidth + Between), top + place / 3 * (KeyHeight + Between), isLast ? 2 * KeyWidth + Between : KeyWidth,
                KeyHeight);
            keypad.allButtons.Add(key);
        }
        keypad.allButtons[12].PadKey = Key.GamepadX;
        keypad.allButtons[13].Kind = ButtonKind.Main;
        keypad.allButtons[13].Key = Key.Enter;
        keypad.allButtons[13].PadKey = Key.GamepadY;
        return keypad.Object;
    }

    /// <summary>Liquid crystal behind scratched glass.</summary>
    private static void Lit(Painter painter, SKRect box)
    {
        painter.Inset(box);
        var lit = SKRect.Inflate(box, -5, -5);
        painter.Box(lit, glass.Mix(Palette.Ink, 0.12f), 5);
        painter.Box(SKRect.Create(lit.Left, lit.Top, lit.Width, lit.Height * 0.45f), glass, 5);
        painter.Box(SKRect.Create(lit.Left, lit.Top, lit.Width, 4), Palette.Ink.Fade(0.28f), 3);
        for (float line = lit.Top + 4; line < lit.Bottom; line += 4) painter.Box(SKRect.Create(lit.Left, line, lit.Width, 1), Palette.Ink.Fade(0.05f));
    }
}
