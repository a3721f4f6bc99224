using Kestrin.General;

namespace Tavrel.Game.Interface;

/// <summary>Lets the death popup come slowly. Its buttons answer once they can be read, so that no blow of the lost fight lands on one.</summary>
public sealed class DeathPopupHelper : Component
{
    /// <summary>Few steps, since each paints the whole window.</summary>
    private const float Steps = 12;

    /// <summary>The popup waits for this long, so that the hero is seen to fall first.</summary>
    private const float SecondsBefore = .7f;

    private ElementGroup canvasGroup = null!;
    private float come;

    public float speed = 1;

    protected override void Created() => canvasGroup = Object.GetOrAdd<ElementGroup>();

    protected override void SwitchedOn()
    {
        come = -SecondsBefore * speed;
        canvasGroup.Opacity = 0;
        canvasGroup.IsUsable = false;
        InputManager.LimitUIInputTo(Object);
    }

    protected override void SwitchedOff() => InputManager.RemoveUILimitInput(Object);

    protected override void Frame()
    {
        come = MathF.Min(1, come + GameTime.RealDelta * speed);
        canvasGroup.Opacity = MathF.Floor(come * Steps) / Steps;
        canvasGroup.IsUsable = come >= .75f;
    }
}
