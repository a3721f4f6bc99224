using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// A press is for what the label names. Held on, it is for more to take.
/// </summary>
internal sealed class UseKey
{
    /// <summary>What has come of a press in this frame.</summary>
    private enum Press { None, Tap, Hold }

    /// <summary>Right after a talk, and to go on to something else, it has to be held for so long.</summary>
    public const float SecondsToHold = 0.4f;

    /// <summary>Whoever lets go as he picks one has had enough.</summary>
    private const float SecondsBetweenPlants = 0.25f;

    /// <summary>The player turns pages, or watches a film. Until he has let it go, it is for nothing else.</summary>
    private bool isForWords;

    /// <summary>When it went down right after a talk.</summary>
    private double? askedInTalk;

    /// <summary>It went down at an empty find or for small talk, which counts only if it is soon let go.</summary>
    private bool isOnlyForATap;

    /// <summary>There was nothing to use when it went down, as at the end of a fight. From then on, it is for what there is to take by now.</summary>
    private double? waitsUntil;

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
            waitsUntil = askedInTalk = goesOn = null;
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

    /// <summary>
    /// A press counts at once. If there is nothing to use, it waits for something to take; and held on, it leads him away even from enemies and lit fuses.
    /// </summary>
    private Press FollowPress(PlayerMainCharacterController hero, bool isOffered)
    {
        if (CountsAsPressed(hero, IsPressed(hero, isOffered)))
        {
            waitsUntil = hero.HasNothingToUse ? GameTime.RealNow + SecondsToHold : null;
            return Press.Tap;
        }

        if (!hero.HoldsOn) waitsUntil = null;
        hero.Insists &= waitsUntil != null;
        if (waitsUntil == null || GameTime.RealNow < waitsUntil && !hero.Insists) return Press.None;
        bool hasCome = hero.HasSomethingToTake || hero.Insists && !hero.HasNothingToUse;
        if (!hasCome && !hero.Insists) waitsUntil = GameTime.RealNow + SecondsToHold;
        hero.Insists = !hasCome && (hero.IsHunted || hero.HasToRun); // from the next look round on
        if (hasCome) waitsUntil = null;
        return hasCome ? Press.Hold : Press.None;
    }

    /// <summary>A tap may still be for the talk that has just ended. Whoever holds the key means what he stands at.</summary>
    private bool IsPressed(PlayerMainCharacterController hero, bool isOffered)
    {
        bool isPressed = Controls.WasPressed(GameKeys.Interact) && !hero.IsSearching; // then it takes what he finds
        if (isPressed && isOffered && hero.IgnoresTaps) (askedInTalk, isPressed) = (GameTime.RealNow, false);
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
        if (!hero.HoldsOn || !hero.IsReadyForMore(heldSince, isOnlyForATap))
        {
            goesOn = null;
            return false;
        }
        goesOn ??= GameTime.RealNow + (hero.HasJustPicked && !isOnlyForATap ? SecondsBetweenPlants : SecondsToHold);
        if (GameTime.RealNow < goesOn) return false;
        bool wasOnlyForATap = isOnlyForATap;
        isOnlyForATap = false;
        var next = hero.FindNext();
        hero.HasTakenAll = next == null && waitsUntil == null;
        if (next != null)
        {
            waitsUntil = null;
            meant = next;
            return hero.HasGoneOn = true;
        }
        goesOn = GameTime.RealNow + SecondsToHold;
        if (!hasSaidWhy) hero.SayWhyHeStays(wasOnlyForATap);
        hasSaidWhy = true;
        return false;
    }
}
