namespace Tavrel.Content.Screens;

/// <summary>
/// The HUD lies over ground. Whoever holds the mouse button on it steers the hero there, as on open ground. A press that soon ends is a click all the same,
/// however slow the finger, and a longer one clicks nothing.
/// </summary>
internal sealed class WalksWhenHeld : Component
{
    private const float Walks = 0.3f, LongestClick = 1;

    private bool isWalking;

    /// <summary>They work while they are held.</summary>
    public Control[] others = [];

    protected override void Frame()
    {
        var press = InterfaceSystem.Current.Pointer.Left;
        double held = GameTime.RealNow - press.PressTime;
        if (press is not { Pressed: { IsDestroyed: false } part, IsDragging: false } || held < Walks)
        {
            isWalking = false;
            return;
        }
        if (PlayerMainCharacterController.Instance is not { ListensToKeys: true } hero || !part.IsWithin(Object)) return;
        if (Array.Exists(others, other => part.IsWithin(other.Object))) return;
        if (!isWalking) hero.WalkToPointer();
        isWalking = true;
        if (held >= LongestClick) press.Forgo();
    }
}
