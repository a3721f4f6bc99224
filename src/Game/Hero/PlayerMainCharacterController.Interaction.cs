using Tavrel.Game.Interaction;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>The use key: the hero walks up to his target, begins, and goes on for as long as the key is held.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The hero counts as standing at a stand point when he is this near to it.</summary>
    private const float StandPointSlack = 0.2f;

    /// <summary>After a walk he may be so much farther off, and begins all the same.</summary>
    private const float ArrivalSlack = 0.3f;

    /// <summary>How near to a stand point he tries to stop.</summary>
    private const float PreciseStop = 0.05f;

    private const float OverFurniture = 1.6f;

    /// <summary>The hero walks on until he is this far inside the thing's reach.</summary>
    private const float WithinReach = 0.1f;

    /// <summary>If the thing has moved this far meanwhile, he follows it.</summary>
    private const float ThingHasMoved = 0.5f;

    /// <summary>A stand point farther than this from the navigation mesh is never chosen.</summary>
    private const float StandPointOnMesh = 0.05f;

    /// <summary>If the hero gets no nearer for so many seconds, he uses the thing from where he is, or gives up.</summary>
    private const float MostSecondsHeldUp = 0.8f;

    /// <summary>Before that he squeezes past whoever stands in his way.</summary>
    private const float SecondsUntilHeSqueezes = 0.25f;

    private readonly NavPath wayToThing = new();

    /// <summary>Where the thing was when the hero set out.</summary>
    private Vector3 thingWasAt;

    /// <summary>The least that was left of his way so far.</summary>
    private float leastLeft;

    /// <summary>When he last came nearer than before.</summary>
    private double gainedAt;

    /// <summary>What he used last, or is using.</summary>
    public InteractionObject? interactionObject;

    /// <summary>He is going through a box or a body for the first time.</summary>
    public bool IsSearching => interactionObject.OrNone() is ContainerObject { isInteracting: true };

    /// <summary>He uses something, or is on his way to it.</summary>
    public bool IsOccupied => IsMovingToInteract || State == CharacterState.Interacting && !isSitting;

    /// <summary>Swings follow each other while it is set.</summary>
    public bool InteractionFlag;

    /// <summary>The key was let go on the way: he acts once when he is there.</summary>
    public bool DelayedDisableInteractFlag;
    public bool IsMovingToInteract;

    /// <summary>The use key went down.</summary>
    public void Interact()
    {
        if (IsArriving || forcedOut || IsDead || NpcTalk.IsAnswerDue) return;
        if (State == CharacterState.Interacting)
        {
            // A press during a swing asks for the next one, as holding does.
            if (isSitting) GetUp();
            else if (iteractedObject is { RequiresTool: true } && animator.GetBool(Working)) InteractionFlag = true;
            return;
        }

        if (NamedJustBefore() is { } named) Choose(named);
        else if (SaysWhyNot()) return;
        if (interactionTarget.OrNone()?.Get<InteractionObject>() is not { } thing)
        {
            InteractionFlag = false;
            EmptyBodies.Tell(this, isAsked: true);
            return;
        }

        // On the run he isn't turned round for something that nobody has named.
        if (!AutoFlag && State == CharacterState.Moving && !IsMovingToInteract && thing.IsBehindHero && thing != prompted.Thing) return;

        StopSneaking();
        if (State == CharacterState.Attacking)
        {
            AttackFlag = false;
            return;
        }

        if (!thing.CanInteract || thing == interactionObject && animator.StateTag == SearchingTag) return;
        bool isOnHisWay = IsMovingToInteract && thing == interactionObject;
        if (thing != interactionObject) interactionObject.OrNone()?.BrakeInteraction();
        interactionObject = thing;
        DelayedDisableInteractFlag = false;
        if (IsInPlaceFor(thing, 0) && !IsWalledOff(thing)) BeginAction(thing);
        else if (!isOnHisWay) WalkTo(thing);
    }

    /// <summary>The use key came up.</summary>
    public void StopInteract()
    {
        DelayedDisableInteractFlag = IsMovingToInteract;
        if (AutoFlag) DisableAuto();
        else InteractionFlag = false;
    }

    public void StopMovingToInteractable() => IsMovingToInteract = false;

    public void SetInteractionFlag(bool value) => InteractionFlag = value;

    // ---- Getting there ----

    private bool IsInPlaceFor(InteractionObject thing, float slack)
    {
        if (thing.InteractionPosition.Length > 0) return StandPointOf(thing, slack) != null;
        float distance = Vector3.Distance(Position, thing.GetObjectPoint.Position);
        return distance >= thing.MinimumInteractionDistance - slack && distance <= thing.MaximumInteractionDistance + slack;
    }

    /// <summary>Being near is not enough: the hero reaches over furniture, but not through a wall or a shut door.</summary>
    private bool IsWalledOff(InteractionObject thing)
    {
        var way = (thing.GetObjectPoint.Position - Position) with { Y = 0 };
        return thing.InteractionPosition.Length == 0 && way.Length() > PreciseStop
            && PhysicsQuery.Ray(Position + Vector3.UnitY * OverFurniture, Vector3.Normalize(way), way.Length(), out var hit)
            && !hit.Object.IsWithin(thing.Object) && !thing.Object.IsWithin(hit.Object);
    }

    private InteractionPoint? StandPointOf(InteractionObject thing, float slack) =>
        Array.Find(thing.InteractionPosition, point => LevelDistance(point.InteractionPosition.Position) <= StandPointSlack + slack);

    private float LevelDistance(Vector3 place) => ((place - Position) with { Y = 0 }).Length();

    private void WalkTo(InteractionObject thing)
    {
        InteractionFlag = false;
        if (WayTo(thing) is not var (destination, stoppingDistance)) return;
        IsMovingToInteract = true;
        thingWasAt = thing.GetObjectPoint.Position;
        leastLeft = float.MaxValue;
        gainedAt = GameTime.Now;
        if (!AutoFlag)
        {
            Choose(thing);
            Prompt((thing, Refusal.None));
        }
        movementController.OnDestinationReached -= ArriveAtThing;
        if (movementController.MoveTo(destination, stoppingDistance)) movementController.OnDestinationReached += ArriveAtThing;
        else ArriveAtThing();
    }

    /// <summary>
    /// Somebody may already stand where the hero wants to go, such as the person he wants to talk to. So he begins as soon as he can reach the
    /// thing, follows one that walks away, and never runs on the spot.
    /// </summary>
    private void WatchWayToThing()
    {
        if (!IsMovingToInteract || State != CharacterState.Moving || interactionObject.OrNone() is not { } thing) return;
        if (thing.InteractionPosition.Length == 0 && IsInPlaceFor(thing, -WithinReach) && !IsWalledOff(thing))
        {
            ArriveAtThing();
            return;
        }

        if (Vector3.Distance(thing.GetObjectPoint.Position, thingWasAt) > ThingHasMoved)
        {
            WalkTo(thing);
            return;
        }

        float left = navAgent.RemainingDistance;
        if (left < leastLeft - PreciseStop)
        {
            leastLeft = left;
            gainedAt = GameTime.Now;
        }
        else if (GameTime.Now - gainedAt > MostSecondsHeldUp)
        {
            ArriveAtThing();
            if (State == CharacterState.Moving) movementController.Stop();
        }
        else if (GameTime.Now - gainedAt > SecondsUntilHeSqueezes) navAgent.Avoidance = Avoidance.None;
    }

    private void ArriveAtThing()
    {
        movementController.OnDestinationReached -= ArriveAtThing;
        navAgent.Avoidance = Avoidance.Low;
        if (!IsMovingToInteract) return;
        if (interactionObject.OrNone() is { CanInteract: true } thing && IsInPlaceFor(thing, ArrivalSlack)) BeginAction(thing);
        IsMovingToInteract = false;
    }

    /// <summary>Where he would stand to use it. None when he can't get there.</summary>
    private (Vector3 Destination, float StoppingDistance)? WayTo(InteractionObject thing)
    {
        if (thing.InteractionPosition.Length > 0) return WayToStandPoint(thing);
        var middle = thing.GetObjectPoint.Position;
        float least = thing.MinimumInteractionDistance;
        float most = thing.MaximumInteractionDistance;
        float distance = Vector3.Distance(Position, middle);
        var outwards = distance > 1e-5f ? (Position - middle) / distance : -Object.Forward;
        if (distance < least) return Reaches(middle + outwards * (least + most) / 2, (most - least) / 2, out var back) ? (back, PreciseStop) : null;
        if (!Reaches(middle + outwards * 0.1f, most + 0.1f, out var near)) return null;
        if (IsWalledOff(thing)) return (near, PreciseStop);
        return (near, MathF.Max(PreciseStop, MathF.Min(most - Vector3.Distance(near, middle) - 0.1f, most - 0.2f)));
    }

    private (Vector3, float)? WayToStandPoint(InteractionObject thing)
    {
        (Vector3, float)? best = null;
        float shortest = float.MaxValue;
        foreach (var point in thing.InteractionPosition)
            if (Reaches(point.InteractionPosition.Position, StandPointOnMesh, out var place) && wayToThing.Length < shortest)
            {
                best = (place, PreciseStop);
                shortest = wayToThing.Length;
            }
        return best;
    }

    private bool Reaches(Vector3 point, float radius, out Vector3 place) =>
        NavQuery.Nearest(point, radius, out place, navAgent.Areas) && NavQuery.Find(Position, place, wayToThing, navAgent.Areas)
        && wayToThing.Status == NavPathStatus.Complete;
}
