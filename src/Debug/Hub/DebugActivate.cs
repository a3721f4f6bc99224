namespace Tavrel.Debug;

/// <summary>The way in without a keyboard: every tenth click into the screen's upper left corner opens or closes the hub, and sets a purse.</summary>
public sealed class DebugActivate : Component
{
    private const int Presses = 10;
    private const float Corner = 20;
    private int clickCount;

    public void Activate()
    {
        if (++clickCount < Presses) return;
        clickCount = 0;
        DebugUIController.OpenWnd(DebugUIController.Instance!.Hub.Object);
        GameManager.Instance?.reanimator = 10;
        GameManager.Instance?.SaveGold(25000);
    }

    protected override void Frame()
    {
        if (Controls.PointerWasPressed && Controls.Pointer is { X: < Corner, Y: < Corner }) Activate();
    }
}
