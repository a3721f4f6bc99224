using Kestrin.General;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>The hero uses what its label names, and works on while it is held. Where a tap can't mean that, he begins once it has been held for a moment.</summary>
internal sealed class UseKey
{
    /// <summary>Right after a talk, and to send him off to something, it has to be held for so long.</summary>
    private const float SecondsToHold = 0.4f;

    /// <summary>Whoever lets go as he picks one has had enough.</summary>
    private const float SecondsBetweenPlants = 0.25f;

    /// <summary>The hero has been told to use something, and not yet to stop.</summary>
    private bool isDown;

    /// <summary>It went down while he struck or picked something up, and counts when that has ended.</summary>
    private bool isDue;

    /// <summary>It went down at an empty find, which opens if it is soon let go.</summary>
    private bool isForAnEmptyFind;

    /// <summary>When it went down right after a talk.</summary>
    private double? askedInTalk;

    /// <summary>When it will have been held for long enough to send him off, or to begin what there was nothing of when it went down, as at the end of a fight.</summary>
    private double? leaves;

    /// <summary>When it will have been held for long enough, after something that he has taken, to be for the next.</summary>
    private double? goesOn;

    /// <summary>When it was last up.</summary>
    private double heldSince;

    /// <summary>The player turns pages, or watches a film. Until he has let it go, it is for nothing else.</summary>
    private bool isForWords;

    /// <summary>What the label said when it went down, though it may count later.</summary>
    private InteractionObject? meant;

    /// <summary>Each frame.</summary>
    /// <param name="isToStrike">The attack key, if held, calls him away from what he was to use.</param>
    public void Follow(PlayerMainCharacterController hero, bool isOffered, bool isToStrike)
    {
        isForWords = hero.HoldsOn && isForWords || PausesThePlayer.IsAnyOn || CutScene.IsPlaying;
        if (isForWords)
        {
            isDue = false;
            leaves = askedInTalk = goesOn = null;
            if (isDown) Release(hero);
            return;
        }

        bool isBusy = hero.IsPickingUp || hero.movementController.State == BaseMovementController.CharacterState.Attacking;
        isDue &= !hero.IsWantedElsewhere(strikes: isToStrike);
        bool isMeant = IsPressed(hero, isOffered), isHeldLongEnough = false;
        if (isMeant && hero.IsAtAnEmptyFind) (isForAnEmptyFind, isMeant) = (true, false);
        else if (isForAnEmptyFind && !hero.HoldsOn) (isForAnEmptyFind, isMeant) = (false, GameTime.Now - heldSince < SecondsToHold);
        if (isMeant && hero.WouldLeadHimOff) (leaves, isMeant, meant) = (GameTime.RealNow + SecondsToHold, false, hero.Meant);
        else if (isMeant) leaves = hero.HasNothingToUse ? GameTime.RealNow + SecondsToHold : null;
        else if (!hero.HoldsOn) SayThatItHasToBeHeld(hero);
        else if (GameTime.RealNow >= leaves)
        {
            isHeldLongEnough = !hero.HasNothingToUse && hero.MayLeadHimOff(meant);
            leaves = isHeldLongEnough ? null : GameTime.RealNow + SecondsToHold;
        }
        if (!hero.HoldsOn) heldSince = GameTime.Now;
        if (!hero.HoldsOn || leaves != null || hero.FindNext(heldSince) is not { } next) goesOn = null; // first to what the label has named
        else if ((goesOn ??= GameTime.RealNow + (hero.HasJustPicked ? SecondsBetweenPlants : SecondsToHold)) <= GameTime.RealNow) (isHeldLongEnough, meant) = (true, next);

        if (isOffered && (isMeant || isHeldLongEnough || isDue && !isBusy))
        {
            if (isMeant) meant = hero.Meant;
            else hero.KeepTo(meant);
            isDue = isBusy;
            isDown = true;
            if (Status.Instance is { } hud) hud.OnInteractionButtonDown();
            else hero.Interact();
        }
        if (isDown && !(isOffered && hero.HoldsOn)) Release(hero);
    }

    private void Release(PlayerMainCharacterController hero)
    {
        isDown = false;
        if (Status.Instance is { } hud) hud.OnInteractionButtonUp();
        else hero.StopInteract();
    }

    /// <summary>A tap may still be for the talk that has just ended. Whoever holds the key means what he stands at.</summary>
    private bool IsPressed(PlayerMainCharacterController hero, bool isOffered)
    {
        bool isPressed = Controls.WasPressed(GameKeys.Interact) && !hero.IsSearching; // then it takes what he finds
        if (isPressed && isOffered && (PageTurns.TakesTap() || hero.IgnoresTaps)) (askedInTalk, isPressed) = (GameTime.RealNow, false);
        if (!hero.HoldsOn) askedInTalk = null;
        else if (GameTime.RealNow - askedInTalk >= SecondsToHold) (askedInTalk, isPressed) = (null, true);
        return isPressed;
    }

    private void SayThatItHasToBeHeld(PlayerMainCharacterController hero)
    {
        if (leaves == null) return;
        leaves = null;
        hero.NameWhatHoldingIsFor();
        if (hero.Named != null) AudioManager.AudioPlayOneShot(hero.RefusalSound);
        Status.Instance?.UsePrompt?.Stress();
    }
}
