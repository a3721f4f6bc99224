using Kestrin.General;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>A popup that keeps the hero's hands busy: he stands still while it is open, and it closes when he dies.</summary>
public abstract class HeroPopup : BasePopup
{
    protected override void SwitchedOn() => InputManager.LimitPlayerInputTo(Object);

    protected override void SwitchedOff() => InputManager.RemovePlayerLimitInput(Object);

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: true }) OnClose();
    }
}
