namespace Tavrel.Engine.Interface;

/// <summary>
/// Shows a key. Pressed, it waits for another one: Escape keeps the old one, Backspace leaves it empty, and a button of the mouse
/// counts while the pointer is on the field.
/// </summary>
public sealed class KeyField : Control
{
    private Key key;
    private bool isMissed;

    /// <summary>The player has chosen.</summary>
    public Action? Changed { get; set; }

    /// <summary>This field takes the buttons of a gamepad and nothing else; the others take all but those.</summary>
    public bool IsForGamepad { get; set; }

    public Key Key
    {
        get => key;
        set => Show(ref key, value);
    }

    /// <summary>There ought to be a key here.</summary>
    public bool IsMissed
    {
        get => isMissed;
        set => Show(ref isMissed, value);
    }

    private bool Listens
    {
        get => IsSelected;
        set => IsSelected = value;
    }

    protected override void Act()
    {
        Focus();
        Listens = true;
    }

    protected internal override void FocusChanged(bool hasFocus)
    {
        Listens = false;
        base.FocusChanged(hasFocus);
    }

    protected internal override bool KeysPressed()
    {
        if (!Listens) return false;
        var pressed = Controls.FirstPressed;
        if (pressed == Key.None) return true;
        Listens = false;
        if (pressed.IsMouse() && !IsHovered) return false;
        Controls.Take(pressed);
        if (pressed is Key.Escape or Key.GamepadStart || pressed != Key.Backspace && pressed.IsGamepad() != IsForGamepad) return true;
        Key = pressed == Key.Backspace ? Key.None : pressed;
        Changed.Call(this);
        return true;
    }

    protected internal override bool? IsPaper => null;

    protected internal override void Paint(Painter painter, SKRect box)
    {
        painter.Inset(box);
        if (Listens) painter.Frame(box, Palette.Amber, 2, Corner.Slot);
        else if (IsHovered) painter.Frame(box, Palette.Dust, 2, Corner.Slot);
        else if (isMissed) painter.Frame(box, Palette.Bad, 2, Corner.Slot);
        if (Listens) painter.Glyph(IsForGamepad ? "gamepad" : "keyboard", box.MidX, box.MidY, 24, Palette.Amber);
        else if (key != Key.None) painter.Key(key.Cap(), box.MidX - Painter.KeyWidth(key.Cap()) / 2, box.MidY - Sizes.Key / 2);
        else painter.Glyph(IsForGamepad ? "gamepad" : "keyboard", box.MidX, box.MidY, 20, Palette.Ash.Fade(.22f));
    }
}
