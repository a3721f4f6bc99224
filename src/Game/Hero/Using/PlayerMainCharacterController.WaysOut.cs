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

    /// <summary>Where a sign or an arrow has sent him, and whether he goes there though somebody is after him.</summary>
    private (Vector3 Place, bool PassesBy)? sentTo;

    /// <summary>When he last stopped before somebody who suspects nothing. Whoever sends him on means it.</summary>
    private double shownAt = double.NegativeInfinity;

    /// <summary>Where he was being sent until just now, and when that was.</summary>
    private (Vector3 Place, double At)? lastSent;

    /// <summary>The hatch, stairs or door to another place at which he stands. Nobody stops on a road to press a key.</summary>
    private SceneObject? WayAtHisFeet => !IsHunted && Status.Instance?.WaySign is { IsActive: true, Thing: { } way } && way.Get<Collider>() is { } mouth
        && !Pointing.IsRoad(mouth) && Vector3.Distance(way.Position, Position) < BesideAHatch ? way : null;

    /// <summary>The use key is for that way, as there is nothing else for it.</summary>
    public bool IsKeyForAWay => CanBeAsked && HasNothingToUse && !IgnoresTaps && WayAtHisFeet != null;

    /// <summary>He goes there from anywhere in the place, and uses what is there. With nobody near, he gets up for a long way.</summary>
    public void GoAllTheWayTo(Vector3 place)
    {
        const float ALongWay = 12;
        if (IsDead || !ListensToKeys) return;
        ForgetPointer();
        if (IsSneaking && Vector3.Distance(Position, place) > ALongWay && Watchers.IsNobodyNear) Status.Instance?.LetUp();
        sentTo = (place, FightWatch.IsHunted);
        if (LockBefore(place) is { } closed)
        {
            Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Lock/Closed"), ("key", closed.KeyWords)));
            LeaveOffAll();
            goal = closed.Position;
            return;
        }
        if (ThingAt(place) is { } thing)
        {
            Uses(thing);
            return;
        }
        LeaveOffAll();
        goal = Passage.Of(place) is { } exit ? Within(exit.Object) : BesideBodies(place);
        if (goal is { } end) OnSent?.Invoke(end);
    }

    /// <summary>The lock that he has to open first: from behind its door a way leads there, and from here none does.</summary>
    private InteractionObject? LockBefore(Vector3 place)
    {
        const float Behind = 1, Snap = 0.5f, ArmsLength = 2, HalfAThing = 0.6f, OverFurniture = 1.5f;
        if (LeadsThere(Position)) return null;
        foreach (var thing in LocationSettings.Instance!.Interactables)
        {
            if (thing is not { CanInteract: true, IsActive: true, KeyWords.Length: > 0 } || thing.Object.GetInParent<DoorObject>() is not { IsOpen: false } door
                || !Reach.HasWayTo(thing)) continue;
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
                if (NavQuery.Nearest(door.Position + side * Behind * door.Object.Forward, Snap, out var beside, navAgent.Areas) && LeadsThere(beside)) return thing;
        }
        return null;

        // What stands at a wall is near to those on its other side too.
        bool LeadsThere(Vector3 from)
        {
            NavQuery.Find(from, place, wayToDoor, navAgent.Areas);
            if (wayToDoor.Corners.Count == 0) return false;
            var end = wayToDoor.Corners[^1].Position;
            float away = Vector3.Distance(end, place);
            return away < ArmsLength
                && (away < HalfAThing || !PhysicsQuery.Ray(end + Vector3.UnitY * OverFurniture, Euler.Direction(end, place), away - HalfAThing, out _));
        }
    }

    /// <summary>The nearest ground on which he stands in nobody, such as those who kneel round what is marked.</summary>
    private Vector3 BesideBodies(Vector3 place)
    {
        const float Room = 0.9f, Farthest = 3, Grain = 0.5f, Snap = 0.3f;
        const int Ways = 8;
        var bodies = World.FindAll<Creature>().FindAll(body => !body.Object.IsWithin(Object) && Vector3.Distance(body.Position, place) < Farthest + Room);
        if (bodies.Count == 0) return place;
        for (float away = 0; away <= Farthest; away += Grain)
            for (int way = 0; way < Ways; way++)
                if (NavQuery.Nearest(place + away * Vector3.Transform(Vector3.UnitZ, Euler.Of(360 * way / Ways)), Snap, out var free, navAgent.Areas, keepsClear: true)
                    && !bodies.Exists(body => Vector3.Distance(body.Position, free) < Room)) return free;
        return place;
    }

    /// <summary>Somebody has noticed him on a long way, or is about to: he stops there, and the player decides.</summary>
    private void StopsForEnemies()
    {
        const float SecondsToPass = 10;
        if (AutoFlag) ForgetWay();
        NoteWhoComesBetween();
        if (goal == null && State != CharacterState.Moving) sentTo = null;
        if (sentTo is not { } order) return;
        if (!FightWatch.IsHunted)
        {
            sentTo = order with { PassesBy = false };
            if (GameTime.Now < shownAt + SecondsToPass || Watchers.Ahead(order.Place) is not { } watcher) return;
            shownAt = GameTime.Now;
            Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Fight/Ahead"), ("name", watcher.KindName)));
            CameraController.Instance?.Meet(watcher.Object); // he may stand under a panel
        }
        else if (order.PassesBy) return;
        ForgetPointer();
        LeaveOffAll();
        movementController.Stop();
    }

    /// <summary>
    /// Whoever lay in wait may have thrown him down, or the player has taken over, before anybody is known to hunt him: his way was broken off all the same.
    /// </summary>
    private void NoteWhoComesBetween()
    {
        const float JustNow = 1.5f, AsGoodAsThere = 3;
        if (sentTo is { PassesBy: false } order) lastSent = (order.Place, GameTime.Now);
        if (lastSent is not { } way || !FightWatch.IsHunted && GameTime.Now <= way.At + JustNow) return;
        lastSent = null;
        if (FightWatch.IsHunted && Vector3.Distance(Position, way.Place) > AsGoodAsThere) Status.Instance?.AddQuestMessage("Fight/Hunted");
    }

    /// <summary>The player steers him by other means, he has died, is in another place or acts by himself. No way is taken up again later.</summary>
    private void ForgetWay() => sentTo = null;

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
