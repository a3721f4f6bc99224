using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The attack key on a thing that is there to be broken, while the hero would strike it.</summary>
public sealed class StrikeSign() : KeySign(GameKeys.Attack, "Fight/Smash")
{
    public void Show(BaseCharacterController? target)
    {
        bool isToBreak = target is BreakableController { isBroken: false } and not GunController && !Controls.IsInWindow;
        if (isToBreak || Thing != null) Hang(isToBreak ? target!.Object : null);
    }
}
