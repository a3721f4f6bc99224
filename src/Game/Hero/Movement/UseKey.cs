using Kestrin.General;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// The hero uses what its label names, and works on while it is held. Where a tap can't mean that, he begins once it has been held for a moment.
/// </summary>
internal sealed class UseKey
{
    /// <summary>What has come of a press in this frame.</summary>
    private enum Press { None, Tap, Hold }

    /// <summary>Right after a talk, and to send him off to something, it has to be held for so long.</summary>
    public const float SecondsToHold = 0.4f;

    /// <summary>Whoever lets go as he picks one has had enough.</summary>
    private const float SecondsBetweenPlants = 0.25f;

    /// <summary>The player turns pages, or watches a film. Until he has let it go, it is for nothing else.</summary>
    private bool isForWords;

    /// <summary>When it went down right after a talk.</summary>
    private double? askedInTalk;

    /// <summary>It went down at an empty find or for small talk, which counts only if it is soon let go.</summary>
    private bool isOnlyForATap;

    /// <summary>When it will have been held for long enough to send him off, or to begin what there was nothing of when it went down, as at the end of a fight.</summary>
    private double? leaves;

    /// <summary>There was nothing to use when it went down.</summary>
    private bool isForWhatComes;

    /// <summary>When it will have been held for long enough, after something that he has taken, to be for more; or when he next looks whether there is any.</summary>
    private double? goesOn;

    /// <summary>He has said why he takes no more.</summary>
    private bool hasSaidWhy;

    /// <summary>When it was last up.</summary>
    private double heldSince;

    /// <summary>What the label said when it went down, though it may count later.</summary>
    private InteractionObject? meant;

    /// <summary>The hero has been told to use something, and not yet to stop.</summary>
    private bool isDown;

    /// <summary>It went down while he struck or picked something up, and counts when that has ended.</summary>
    private bool isDue;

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

        isDue &= !hero.IsWantedElsewhere(strikes: isToStrike);
        var press = FollowPress(hero, isOffered);
        if (!hero.HoldsOn) heldSince = GameTime.Now;
        if (GoesOn(hero) && press == Press.None) press = Press.Hold;

        bool isBusy = hero.IsPickingUp || hero.movementController.State == BaseMovementController.CharacterState.Attacking;
        if (isOffered && (press != Press.None || isDue && !isBusy))
        {
            if (press == Press.Tap) meant = hero.Named;
            isDue = isBusy;
            if (press == Press.Tap || hero.KeepsTo(meant)) Begin(hero);
        }
        if (isDown && !(isOffered && hero.HoldsOn)) Release(hero);
        hero.IsHeldOn = hero.HoldsOn && leaves == null && askedInTalk == null && press == Press.None;
    }

    private void Begin(PlayerMainCharacterController hero)
    {
        isDown = true;
        if (Status.Instance is { } hud) hud.OnInteractionButtonDown();
        else hero.Interact();
    }

    private void Release(PlayerMainCharacterController hero)
    {
        isDown = false;
        if (Status.Instance is { } hud) hud.OnInteractionButtonUp();
        else hero.StopInteract();
    }

    /// <summary>A press counts at once, unless it would lead him off or there is nothing to use: then as soon as it has been held for long enough.</summary>
    private Press FollowPress(PlayerMainCharacterController hero, bool isOffered)
    {
        if (CountsAsPressed(hero, IsPressed(hero, isOffered)))
        {
            bool isToHold = hero.WouldLeadHimOff;
            if (isToHold) meant = hero.Named;
            isForWhatComes = hero.HasNothingToUse;
            leaves = isToHold || isForWhatComes ? GameTime.RealNow + SecondsToHold : null;
            return isToHold ? Press.None : Press.Tap;
        }

        if (!hero.HoldsOn) SayThatItHasToBeHeld(hero);
        Status.Instance?.UsePrompt?.ShowHold(leaves is { } end && !isForWhatComes ? 1 - (float)(end - GameTime.RealNow) / SecondsToHold : 0);
        if (leaves == null || GameTime.RealNow < leaves) return Press.None;
        bool isHeldLongEnough = (isForWhatComes ? hero.HasSomethingToTake : !hero.HasNothingToUse) && hero.MayLeadHimOff(meant);
        leaves = isHeldLongEnough ? null : GameTime.RealNow + SecondsToHold;
        return isHeldLongEnough ? Press.Hold : Press.None;
    }

    /// <summary>A tap may still be for the talk that has just ended. Whoever holds the key means what he stands at.</summary>
    private bool IsPressed(PlayerMainCharacterController hero, bool isOffered)
    {
        bool isPressed = Controls.WasPressed(GameKeys.Interact) && !hero.IsSearching; // then it takes what he finds
        if (isPressed && isOffered && (PageTurns.HasJustEnded || hero.IgnoresTaps)) (askedInTalk, isPressed) = (GameTime.RealNow, false);
        if (!hero.HoldsOn) askedInTalk = null;
        else if (GameTime.RealNow - askedInTalk >= SecondsToHold) (askedInTalk, isPressed) = (null, true);
        return isPressed;
    }

    /// <summary>What only a tap is for counts when it is let go. Any other counts as it is.</summary>
    private bool CountsAsPressed(PlayerMainCharacterController hero, bool isPressed)
    {
        if (isPressed && hero.IsAtWhatOnlyATapIsFor)
        {
            isOnlyForATap = true;
            return false;
        }
        if (!isOnlyForATap || hero.HoldsOn) return isPressed;
        isOnlyForATap = false;
        return GameTime.Now - heldSince < SecondsToHold;
    }

    /// <summary>Held on, it is for whatever else there is to take. But first he goes to what the label has named.</summary>
    private bool GoesOn(PlayerMainCharacterController hero)
    {
        if (!hero.HoldsOn) hasSaidWhy = hero.HasGoneOn = hero.HasTakenAll = false;
        if (!hero.HoldsOn || leaves != null && !isForWhatComes || !hero.IsReadyForMore(heldSince, isOnlyForATap))
        {
            goesOn = null;
            return false;
        }
        goesOn ??= GameTime.RealNow + (hero.HasJustPicked && !isOnlyForATap ? SecondsBetweenPlants : SecondsToHold);
        if (GameTime.RealNow < goesOn) return false;
        bool wasOnlyForATap = isOnlyForATap;
        isOnlyForATap = false;
        var next = hero.FindNext();
        hero.HasTakenAll = next == null && leaves == null;
        if (next != null)
        {
            leaves = null;
            meant = next;
            return hero.HasGoneOn = true;
        }
        goesOn = GameTime.RealNow + SecondsToHold;
        if (!hasSaidWhy) hero.SayWhyHeStays(wasOnlyForATap);
        hasSaidWhy = true;
        return false;
    }

    private void SayThatItHasToBeHeld(PlayerMainCharacterController hero)
    {
        if (leaves == null) return;
        leaves = null;
        if (isForWhatComes) return;
        hero.NameWhatHoldingIsFor();
        if (hero.Named != null) AudioManager.AudioPlayOneShot(hero.RefusalSound);
        Status.Instance?.UsePrompt?.Stress();
    }
}
