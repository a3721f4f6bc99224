using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Interface;

/// <summary>
/// The key of auto mode on a hero whom a blow has thrown out of it, or whom it is getting killed: the player may be looking elsewhere. The first comes as
/// soon as he can go on, and calls until he does anything or nobody is after him.
/// </summary>
public sealed class AutoSign() : KeySign(GameKeys.Auto, Again)
{
    private const string Again = "Fight/AutoAgain", Stop = "Fight/AutoStop";
    private const float SecondsBetweenCalls = 2.5f, LittleHealth = 0.4f;

    private double thrownOut, nextCall;
    private bool isDue;

    public void Show(PlayerMainCharacterController hero)
    {
        if (hero.forcedOut && hero.LeftOff is (GameKeys.Auto, var at) && at != thrownOut) (thrownOut, isDue) = (at, true);
        var state = hero.movementController.State;
        isDue &= hero is { IsDead: false, HuntingEnemiesCount: > 0 } && state is CharacterState.Interacting or CharacterState.Idle;
        bool isFailing = hero is { AutoFlag: true, IsDead: false, HuntingEnemiesCount: > 0 } && hero.Health < LittleHealth * GameManager.Instance!.GetMaxHP();
        bool isShown = isFailing || isDue && state == CharacterState.Idle;
        WordsTerm = isFailing ? Stop : Again;
        if (isShown != (Thing != null)) Hang(isShown ? hero.Object : null);
        if (!isShown || GameTime.Now < nextCall) return;
        nextCall = GameTime.Now + SecondsBetweenCalls;
        ItemSounds.Play("warning");
    }
}
