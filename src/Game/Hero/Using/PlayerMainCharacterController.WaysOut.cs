using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>The ways out of the place: signs and arrows send him there from anywhere, and so does the use key from right beside a hatch.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float BesideAHatch = 3;

    /// <summary>What lies so near to a mark is what that marks.</summary>
    private const float OneThing = 1;

    /// <summary>Where a sign or an arrow has sent him while nobody was after him.</summary>
    private Vector3? sentTo;

    /// <summary>Where he was going when somebody noticed him, and when that was.</summary>
    private (Vector3 Place, double At)? brokenOff;

    /// <summary>The hatch, stairs or door to another place at which he stands. Nobody stops on a road to press a key.</summary>
    private SceneObject? WayAtHisFeet => !IsHunted && Status.Instance?.WaySign is { IsActive: true, Thing: { } way } && way.Get<Collider>() is { } mouth
        && !Pointing.IsRoad(mouth) && Vector3.Distance(way.Position, Position) < BesideAHatch ? way : null;

    /// <summary>The use key is for that way, as there is nothing else for it.</summary>
    public bool IsKeyForAWay => CanBeAsked && HasNothingToUse && !IgnoresTaps && WayAtHisFeet != null;

    /// <summary>He goes there from anywhere in the place, and uses what is there.</summary>
    public void GoAllTheWayTo(Vector3 place)
    {
        if (IsDead || !ListensToKeys) return;
        ForgetPointer();
        sentTo = FightWatch.IsHunted ? null : place;
        if (ThingAt(place) is { } thing)
        {
            Uses(thing);
            return;
        }
        LeaveOffAll();
        goal = World.FindAll<Passage>().Find(way => way.IsOpen && Vector3.Distance(way.Position, place) < OneThing) is { } exit ? Within(exit.Object) : place;
        if (goal is { } end) OnSent?.Invoke(end);
    }

    /// <summary>Somebody has noticed him on a long way: he stops there, and the player decides. Whoever presses nothing lets him go on.</summary>
    private void StopsForHunters()
    {
        const float SecondsToDecide = 1;
        if (Controls.FirstPressed != Key.None || Controls.AnyKeyIsHeld) brokenOff = null;
        if (brokenOff is { } way && GameTime.Now - way.At > SecondsToDecide)
        {
            brokenOff = null;
            if (GameTime.Now - way.At > 2 * SecondsToDecide) return; // he has died, listened or been taken elsewhere meanwhile
            GoAllTheWayTo(way.Place);
            sentTo = null;
            return;
        }
        if (AutoFlag || goal == null && State != CharacterState.Moving) sentTo = null;
        if (sentTo is not { } place || !FightWatch.IsHunted) return;
        ForgetPointer();
        LeaveOffAll();
        movementController.Stop();
        brokenOff = (place, GameTime.Now);
    }

    /// <summary>No mark is for a plant that just grows there.</summary>
    private static InteractionObject? ThingAt(Vector3 place)
    {
        var thing = LocationSettings.Instance!.Interactables
            .FindAll(static thing => thing.CanInteract && (!thing.IsGathered || thing.IsSought || thing.IsErrand)).MinBy(thing => Vector3.Distance(thing.Position, place));
        return thing != null && Vector3.Distance(thing.Position, place) < OneThing ? thing : null;
    }

    /// <summary>The player wants him elsewhere.</summary>
    private void LeaveOffAll()
    {
        if (AutoFlag) DisableAuto();
        StopMovingToInteractable();
        StopMovingToEnemy();
        AttackFlag = InteractionFlag = worksOn = false;
        DropsWaitingBlow();
    }
}
