namespace Tavrel.Content.Screens;

/// <summary>
/// The HUD lies over ground. Whoever holds the mouse button on it steers the hero there, as on open ground, and clicks nothing: only a short press is a click.
/// </summary>
internal sealed class WalksWhenHeld : Component
{
    private const float LongestClick = 0.3f;

    /// <summary>They work while they are held.</summary>
    public Control[] others = [];

    protected override void Frame()
    {
        var press = InterfaceSystem.Current.Pointer.Left;
        if (press is not { Pressed: { IsDestroyed: false } part, IsDragging: false } || GameTime.RealNow - press.PressTime < LongestClick) return;
        if (PlayerMainCharacterController.Instance is not { ListensToKeys: true } hero || !part.IsWithin(Object)) return;
        if (Array.Exists(others, other => part.IsWithin(other.Object))) return;
        press.Forgo();
        hero.WalkToPointer();
    }
}
