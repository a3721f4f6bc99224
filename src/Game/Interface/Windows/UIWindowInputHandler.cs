namespace Kestrin.General.UI;

/// <summary>A key that opens and closes a window.</summary>
public sealed class UIWindowInputHandler : Component
{
    public Key keyCode;
    public UIWindow? window;

    protected override void Frame()
    {
        if (Controls.IsTyping || !Controls.WasPressed(keyCode)) return;
        Controls.Take(keyCode);
        window.OrNone()?.Toggle();
    }
}
