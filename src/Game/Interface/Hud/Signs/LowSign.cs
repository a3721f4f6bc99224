using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// The key for walking low, on a hero who has got up to use or to strike something: he goes on upright, and the player may not have noticed. It is there
/// for the first seconds in which he could walk off.
/// </summary>
public sealed class LowSign() : KeySign(GameKeys.Sneak, "Hud/Sneak")
{
    private const float MostSeconds = 3;

    private double gotUp;
    private float left;

    public void Show(PlayerMainCharacterController hero)
    {
        if (hero.LeftOff is (GameKeys.Sneak, var at) && at != gotUp) (gotUp, left) = (at, MostSeconds);
        if (hero is not { IsDead: false, IsSneaking: false, AutoFlag: false, HuntingEnemiesCount: 0 }) left = 0;
        bool isShown = left > 0 && hero.movementController.State <= BaseMovementController.CharacterState.Moving && !hero.IsOccupied
            && !Controls.IsInWindow;
        if (isShown) left -= GameTime.Delta;
        if (isShown != (Thing != null)) Hang(isShown ? hero.Object : null);
    }
}
