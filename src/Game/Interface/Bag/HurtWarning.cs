using Kestrin.Holdfast;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>Shows the bag's warning when the hero is hurt behind any window, until all are closed.</summary>
public sealed class HurtWarning : Component
{
    protected override void SwitchedOn() => PlayerMainCharacterController.OnDamageTaken += Show;

    protected override void SwitchedOff() => PlayerMainCharacterController.OnDamageTaken -= Show;

    protected override void LateFrame()
    {
        if (InventoryManager.instance?.playerDamageTaken is { isVisible: true } warning && InterfaceSystem.Current.Focus.TopWindow == null) warning.Hide();
    }

    private static void Show()
    {
        if (InterfaceSystem.Current.Focus.TopWindow != null) InventoryManager.instance?.playerDamageTaken?.Show();
    }
}
