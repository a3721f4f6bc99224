using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>On a screen that covers the world: shows the bag's warning when the hero is hurt behind it.</summary>
public sealed class HurtWarning : Component
{
    private const string Hurt = "PlayerDamageTaken";

    protected override void SwitchedOn() => EventManager.StartListening(Hurt, Show);

    protected override void SwitchedOff()
    {
        EventManager.StopListening(Hurt, Show);
        InventoryManager.instance?.playerDamageTaken?.Hide();
    }

    private void Show() => InventoryManager.instance?.playerDamageTaken?.Show();
}
