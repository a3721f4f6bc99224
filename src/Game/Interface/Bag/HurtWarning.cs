using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>
/// Windows cover the place, so over any of them the player is told of those who come before they strike, and that the hero is hurt. A blow turns the window to
/// glass, until he reaches for it again or nobody is after him any more. Each further one is heard as well: whoever waits for his work has looked away.
/// </summary>
public sealed class HurtWarning : Component
{
    private const float LeastSecondsOfSight = 1.2f, Glass = 0.03f;

    private double struckAt = double.NegativeInfinity;
    private Vector2 pointer;
    private ElementGroup? glass;

    private static UIWindow? Hurt => InventoryManager.instance?.playerDamageTaken;
    private static UIWindow? Comes => InventoryManager.instance?.pursuerComes;
    private static bool IsCovered => InterfaceSystem.Current.Focus.TopWindow != null && !PausesThePlayer.IsAnyOn;

    protected override void SwitchedOn() => PlayerMainCharacterController.OnDamageTaken += Show;

    protected override void SwitchedOff()
    {
        PlayerMainCharacterController.OnDamageTaken -= Show;
        TurnToGlass(null);
    }

    protected override void LateFrame()
    {
        LookThrough();
        if (InterfaceSystem.Current.Focus.TopWindow == null && Hurt is { isVisible: true } warning) warning.Hide();
        bool isDue = PlayerMainCharacterController.Instance is { IsPressed: true } && IsCovered && Hurt is not { isVisible: true };
        if (Comes is not { } coming || coming.isVisible == isDue) return;
        if (isDue) coming.Show();
        else coming.Hide();
    }

    /// <summary>Nothing is to be seen of hunger or bad air.</summary>
    private void LookThrough()
    {
        bool isReaching = Controls.Pointer != pointer || Controls.AnyHit;
        pointer = Controls.Pointer;
        bool isSeen = PlayerMainCharacterController.Instance is { LastWoundFrom: not null } hero
            && (GameTime.RealNow - struckAt < LeastSecondsOfSight || glass != null && hero.IsPressed && !isReaching);
        var covering = isSeen && InterfaceSystem.Current.Focus.TopWindow is { } top && top.Get<ClosesWithEscape>() is not { SharesKeys: true }
            ? top.GetOrAdd<ElementGroup>() : null;
        TurnToGlass(covering);
    }

    private void TurnToGlass(ElementGroup? window)
    {
        if (ReferenceEquals(glass, window)) return;
        glass.OrNone()?.Opacity = 1;
        glass = window;
        glass?.Opacity = Glass;
    }

    private void Show()
    {
        if (InterfaceSystem.Current.Focus.TopWindow == null) return;
        struckAt = GameTime.RealNow;
        Comes?.Hide();
        if (Hurt is { isVisible: true } warning && PlayerMainCharacterController.Instance is { LastWoundFrom: not null }) AudioManager.AudioPlayOneShot(warning.showAudioClip);
        Hurt?.Show();
    }
}
