namespace Tavrel.Content.Screens;

/// <summary>
/// Of a part of the HUD that can be clicked, and lies over ground: whoever holds the mouse button on it steers the hero there, as on open ground, and
/// clicks nothing.
/// </summary>
internal sealed class WalksWhenHeld : Component, IPressTarget
{
    private const float LongestClick = 0.25f;

    private PointerEvent? press;

    /// <summary>The last press was for the ground.</summary>
    public bool HasWalked { get; private set; }

    public void PointerPressed(PointerEvent pointer) => (press, HasWalked) = (pointer, false);
    public void PointerReleased(PointerEvent pointer) => press = null;

    protected override void Frame()
    {
        if (press is not { IsDragging: false, Button: Key.MouseLeft } held || GameTime.RealNow - held.PressTime < LongestClick) return;
        press = null;
        HasWalked = PlayerMainCharacterController.Instance is { ListensToKeys: true } hero && hero.WalkToPointer();
    }
}
