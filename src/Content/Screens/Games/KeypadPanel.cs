/*
 * Registers and builds the window of a CodeLock: its note, its display and fourteen keys, handed
 * over in the order in which the lock numbers them.
 */
namespace Tavrel.Content.Screens;

/// <summary>The window of a keypad.</summary>
[ContentModule]
internal static class KeypadPanel
{
    /// <summary>In the order of their numbers, with their places.</summary>
    private static readonly (string Name, int Place)[] keys =
        [.. Enumerable.Range(1, 9).Select(digit => ($"Digit {digit}", digit - 1)), ("Digit 0", 10), ("_", 9), ("#", 11), ("Back", 12),
            ("Confirm", 13)];

    public static void Register() => Catalogue.Add(CodeLock.Template, Build);

    private static SceneObject Build()
    {
        var panel = Popup.Make<CodeLock>("Keypad", "CodeLock/Title", "lock", KeyPlate.Width, KeyPlate.Height(rows: 5)).Object.Need<Panel>();
        var keypad = panel.Object.Need<CodeLock>();
        (keypad.successColor, keypad.errorColor, keypad.defaultColor) = (KeyPlate.Right, KeyPlate.Wrong, Palette.Ink);
        keypad.note = KeyPlate.Note(panel);
        keypad._InputField = KeyPlate.Display(panel);
        // Confirm is two wide from place 13, so with Back at 12 it fills the fifth row.
        foreach (var (name, place) in keys) keypad.allButtons.Add(KeyPlate.Key(panel, name, place, wide: place == 13 ? 2 : 1));
        // Counted from the end of keys, this is Back and the next is Confirm; a key added after
        // them would take over their buttons and look.
        keypad.allButtons[^2].PadKey = Key.GamepadX;
        keypad.allButtons[^1].Kind = ButtonKind.Main;
        keypad.allButtons[^1].Key = Key.Enter;
        keypad.allButtons[^1].PadKey = Key.GamepadY;
        return keypad.Object;
    }
}
