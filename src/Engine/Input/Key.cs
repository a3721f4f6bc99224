namespace Tavrel.Engine.Input;

/// <summary>Everything that can be pressed: keys by their place on a keyboard with English letters, mouse buttons, buttons of a gamepad.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Space, Enter, Escape, Tab, Backspace, Insert, Delete, Home, End, PageUp, PageDown,
    Left, Right, Up, Down,
    Shift, Control, Alt, RightShift, RightControl, RightAlt, CapsLock,
    Minus, Equal, Comma, Period, Slash, Backslash, Semicolon, Apostrophe, Grave, LeftBracket, RightBracket,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, PadAdd, PadSubtract, PadMultiply, PadDivide, PadDecimal, PadEnter,
    MouseLeft, MouseRight, MouseMiddle,
    GamepadA, GamepadB, GamepadX, GamepadY, GamepadLeftBumper, GamepadRightBumper, GamepadLeftTrigger, GamepadRightTrigger,
    GamepadUp, GamepadDown, GamepadLeft, GamepadRight, GamepadStart, GamepadBack, GamepadLeftStick, GamepadRightStick,
}

public static class KeyNames
{
    private static readonly string[] Caps = Enum.GetValues<Key>().Select(Name).ToArray();

    public static bool IsMouse(this Key key) => key is >= Key.MouseLeft and <= Key.MouseMiddle;
    public static bool IsGamepad(this Key key) => key >= Key.GamepadA;

    /// <summary>What stands on the key: "E", "Esc". "mouse-left" and "pad-A" are drawn as pictures of these.</summary>
    public static string Cap(this Key key) => Caps[(int)key];

    private static string Name(Key key) => key switch
    {
        Key.None => "",
        >= Key.Digit0 and <= Key.Digit9 => ((int)key - (int)Key.Digit0).ToString(),
        >= Key.Pad0 and <= Key.Pad9 => "Num " + ((int)key - (int)Key.Pad0),
        Key.Escape => "Esc", Key.Control => "Ctrl", Key.PageUp => "Page ↑", Key.PageDown => "Page ↓", Key.Delete => "Del", Key.CapsLock => "Caps",
        Key.Left => "←", Key.Right => "→", Key.Up => "↑", Key.Down => "↓",
        Key.RightShift => "Right Shift", Key.RightControl => "Right Ctrl", Key.RightAlt => "Right Alt",
        Key.Minus => "-", Key.Equal => "=", Key.Comma => ",", Key.Period => ".", Key.Slash => "/", Key.Backslash => "\\",
        Key.Semicolon => ";", Key.Apostrophe => "'", Key.Grave => "`", Key.LeftBracket => "[", Key.RightBracket => "]",
        Key.PadAdd => "Num +", Key.PadSubtract => "Num -", Key.PadMultiply => "Num *", Key.PadDivide =>
            "Num /", Key.PadDecimal => "Num .", Key.PadEnter => "Num Enter",
        Key.MouseLeft => "mouse-left", Key.MouseRight => "mouse-right", Key.MouseMiddle => "mouse-middle",
        Key.GamepadLeftBumper => "pad-LB", Key.GamepadRightBumper => "pad-RB", Key.GamepadLeftTrigger =>
            "pad-LT", Key.GamepadRightTrigger => "pad-RT",
        Key.GamepadUp => "pad-↑", Key.GamepadDown => "pad-↓", Key.GamepadLeft => "pad-←", Key.GamepadRight => "pad-→",
        Key.GamepadLeftStick => "pad-L", Key.GamepadRightStick => "pad-R",
        >= Key.GamepadA => "pad-" + key.ToString()["Gamepad".Length..],
        _ => key.ToString(),
    };
}
