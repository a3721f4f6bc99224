using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>Windows cover the place, so over any of them the player is told of those who come before they strike, and that the hero is hurt.</summary>
public sealed class HurtWarning : Component
{
    private static UIWindow? Hurt => InventoryManager.instance?.playerDamageTaken;
    private static UIWindow? Comes => InventoryManager.instance?.pursuerComes;
    private static bool IsCovered => InterfaceSystem.Current.Focus.TopWindow != null && !PausesThePlayer.IsAnyOn;

    protected override void SwitchedOn() => PlayerMainCharacterController.OnDamageTaken += Show;

    protected override void SwitchedOff() => PlayerMainCharacterController.OnDamageTaken -= Show;

    protected override void LateFrame()
    {
        if (InterfaceSystem.Current.Focus.TopWindow == null && Hurt is { isVisible: true } warning) warning.Hide();
        bool isDue = PlayerMainCharacterController.Instance is { IsPressed: true } && IsCovered && Hurt is not { isVisible: true };
        if (Comes is not { } coming || coming.isVisible == isDue) return;
        if (isDue) coming.Show();
        else coming.Hide();
    }

    private static void Show()
    {
        if (InterfaceSystem.Current.Focus.TopWindow == null) return;
        Comes?.Hide();
        Hurt?.Show();
    }
}
