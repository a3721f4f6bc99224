using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>
/// Walking low lasts until its key is pressed again, or somebody comes for the hero: then he may still be bent, but he surprises nobody, and is
/// told of the key if he creeps on. He gets up to use or to strike something; as soon as he has done that, and on his way to it, the key counts as pressed again.
/// </summary>
internal sealed class LowKey
{
    /// <summary>The player wants the hero to walk low, though he may have got up for a moment.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Somebody has come for him while he was low, and he hasn't taken a step since.</summary>
    private bool isFoundOut;

    /// <summary>He has been low while somebody hunted him, and the key hasn't got him up.</summary>
    private bool isStillLow;

    /// <summary>When he got up from that by himself.</summary>
    private double gotUpAt = double.NegativeInfinity;

    /// <summary>What he has been told of the key, until he is up.</summary>
    private string? told;

    public void Press(PlayerMainCharacterController hero)
    {
        const float SecondsToNotice = 1;
        if (!hero.IsSneaking && GameTime.Now - gotUpAt < SecondsToNotice) return; // it was to get him up
        IsOn = !IsOn && !hero.IsSneaking;
        if (IsOn != hero.IsSneaking) hero.Sneak();
        IsOn &= !FightWatch.IsHunted;
        isStillLow = false;
    }

    /// <summary>What he had to get down for is over.</summary>
    public void LetUp(PlayerMainCharacterController hero)
    {
        IsOn = false;
        if (hero.IsSneaking) hero.Sneak();
    }

    /// <summary>Each frame, and right after whatever may have got him up: so he doesn't straighten up in between.</summary>
    /// <param name="isOffered">The player could press it now.</param>
    public void Follow(PlayerMainCharacterController hero, bool isOffered)
    {
        if (isStillLow && !hero.IsSneaking) gotUpAt = GameTime.Now;
        isStillLow = hero.IsSneaking && FightWatch.IsHunted;
        isFoundOut = hero.IsSneaking && (isFoundOut || IsOn && FightWatch.IsHunted);
        if (isFoundOut && hero.movementController.IsSteered) TellHowToGetUp();
        if (told != null && !hero.IsSneaking)
        {
            Status.Instance?.TakeBack(told);
            told = null;
        }
        if (FightWatch.IsHunted || hero is { IsDead: true } or { AutoFlag: true } or { isSitting: true })
        {
            if (!IsOn) return;
            IsOn = false;
            hero.LeftOff = (GameKeys.Sneak, GameTime.Now);
        }
        else if (hero.IsSneaking) IsOn = true;
        else if (IsOn && isOffered && IsFree(hero)) hero.Sneak();
    }

    private void TellHowToGetUp()
    {
        isFoundOut = false;
        told = Translations.Fill(Translations.Format("Hud/StillLow"), ("key", Controls.Actions.Shown(GameKeys.Sneak).Cap()));
        Status.Instance?.AddQuestMessage(told);
    }

    /// <summary>After a blow he stays up until he could strike again: by then it shows whether anybody comes.</summary>
    private static bool IsFree(PlayerMainCharacterController hero) => hero is { HasToWait: false, movementController.State: CharacterState.Idle or CharacterState.Moving }
        && hero.interactionObject.OrNone() is not { isInteracting: true };
}
