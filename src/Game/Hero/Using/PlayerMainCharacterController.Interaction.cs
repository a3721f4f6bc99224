using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>The use key: the hero walks up to his target, begins, and goes on for as long as the key is held.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The hero walks on until he is this far inside the thing's reach.</summary>
    private const float WithinReach = 0.1f;

    /// <summary>If the thing has moved this far meanwhile, he follows it.</summary>
    private const float ThingHasMoved = 0.5f;

    /// <summary>If the hero gets no nearer for so many seconds, though he squeezes, he uses the thing from where he is, or gives up.</summary>
    private const float MostSecondsHeldUp = 1.5f;

    /// <summary>Before that he squeezes past whoever stands in his way.</summary>
    private const float SecondsUntilHeSqueezes = 0.25f;

    internal Reach Reach => field ??= new(this);

    /// <summary>Where the thing was when the hero set out.</summary>
    private Vector3 thingWasAt;

    /// <summary>Where his present way leads, and the least that was left of it so far.</summary>
    private Vector3 wayLeadsTo;
    private float leastLeft;

    /// <summary>When he last came nearer than before.</summary>
    private double gainedAt;

    /// <summary>What he used last, or is using.</summary>
    public InteractionObject? interactionObject;

    /// <summary>He is going through a box or a body for the first time.</summary>
    public bool IsSearching => interactionObject.OrNone() is ContainerObject { isInteracting: true };

    /// <summary>He searches a box or a body, or is on his way to one.</summary>
    public bool IsAboutToFind => IsSearching || IsMovingToInteract && interactionObject.OrNone() is ContainerObject;

    /// <summary>He looks for finds or looks at one, or the key with which he went through the last is still held. What can wait doesn't come between.</summary>
    public bool IsLooting => IsAboutToFind || InventoryWindow.Instance is { window.isVisible: true, ShowsFind: true }
        || interactionObject.OrNone() is ContainerObject && HoldsOn;

    /// <summary>The use key is held, or the mouse button that has sent him to a thing.</summary>
    public bool HoldsOn => Controls.IsHeld(GameKeys.Interact) || isUsingByPointer && Controls.PointerIsHeld;

    /// <summary>What he uses, or has used last, was clicked on.</summary>
    public bool WasSentByPointer { get; private set; }

    /// <summary>He uses something, or is on his way to it.</summary>
    public bool IsOccupied => IsMovingToInteract || State == CharacterState.Interacting && !isSitting;

    /// <summary>The use key does something now. While it doesn't, no label says that it would: a film or an answer is about to begin, or he lies.</summary>
    public bool CanBeAsked => !IsArriving && !forcedOut && !IsDead && !NpcTalk.IsAnswerDue && !CutScene.IsAhead;

    /// <summary>Swings follow each other while it is set.</summary>
    public bool InteractionFlag;

    /// <summary>The key was let go on the way: he acts once when he is there.</summary>
    public bool DelayedDisableInteractFlag;
    public bool IsMovingToInteract;

    /// <summary>The use key went down.</summary>
    public void Interact()
    {
        if (!CanBeAsked) return;
        worksOn = WasSentByPointer = false;
        toBreak = null;
        afterABlow?.Stop();
        if (State == CharacterState.Interacting)
        {
            // A press during a swing asks for the next one, as holding does.
            if (isSitting) GetUp();
            else if (iteractedObject is { RequiresTool: true } && animator.GetBool(Working)) InteractionFlag = true;
            return;
        }

        if (SaysWhyNot()) return;
        if (interactionTarget.OrNone()?.Get<InteractionObject>() is not { } thing)
        {
            InteractionFlag = false;
            if (WayAtHisFeet is { } way) GoAllTheWayTo(way.Position);
            else EmptyBodies.Tell();
            return;
        }

        if (StaysUnseen(thing)) return;
        if (!thing.LeavesHimLow) StopSneaking();
        if (IsMovingToAttack) StopMovingToEnemy();
        if (State == CharacterState.Attacking)
        {
            AttackFlag = false;
            DropsWaitingBlow();
            return;
        }

        if (!thing.CanInteract || thing == interactionObject && thing.isInteracting) return;
        bool isOnHisWay = IsMovingToInteract && thing == interactionObject;
        if (thing != interactionObject) interactionObject.OrNone()?.BrakeInteraction();
        interactionObject = thing;
        DelayedDisableInteractFlag = false;
        wayThroughDoor?.Stop();
        if (Reach.IsReadyFor(thing, 0)) BeginAction(thing);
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

    private void WalkTo(InteractionObject thing)
    {
        InteractionFlag = false;
        if (Reach.ShortestWayTo(thing) is not var (destination, stoppingDistance))
        {
            if (GoThroughDoor(thing)) IsMovingToInteract = false;
            return;
        }
        IsMovingToInteract = true;
        thingWasAt = thing.GetObjectPoint.Position;
        leastLeft = float.MaxValue;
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
    /// Somebody may already stand where the hero wants to go, such as the person he wants to talk to, or on the stairs there. So he begins as soon as he can
    /// reach the thing, follows one that walks away, squeezes past whoever is in his way, and never runs on the spot.
    /// </summary>
    private void WatchWay()
    {
        if (State != CharacterState.Moving || movementController.IsSteered || IsMovingToAttack) return;
        var thing = IsMovingToInteract ? interactionObject.OrNone() : null;
        if (thing is { InteractionPosition.Length: 0 } && Reach.IsReadyFor(thing, -WithinReach))
        {
            ArriveAtThing();
            return;
        }

        if (thing != null && Vector3.Distance(thing.GetObjectPoint.Position, thingWasAt) > ThingHasMoved)
        {
            WalkTo(thing);
            return;
        }

        float left = navAgent.RemainingDistance;
        if (left < leastLeft - Reach.PreciseStop || movementController.WaitsBeforeDanger || navAgent.Destination != wayLeadsTo)
        {
            (wayLeadsTo, leastLeft) = (navAgent.Destination, left);
            gainedAt = GameTime.Now;
        }
        else if (thing != null && GameTime.Now - gainedAt > MostSecondsHeldUp)
        {
            ArriveAtThing(ThingsAround.AStep); // whoever stands in his way doesn't keep him from it
            if (State == CharacterState.Moving) movementController.Stop();
        }
        else if (GameTime.Now - gainedAt > SecondsUntilHeSqueezes) navAgent.Avoidance = Avoidance.None;
    }

    private void ArriveAtThing() => ArriveAtThing(Reach.ArrivalSlack);

    /// <param name="slack">He may be so much farther off than he would have to be.</param>
    private void ArriveAtThing(float slack)
    {
        movementController.OnDestinationReached -= ArriveAtThing;
        navAgent.Avoidance = Avoidance.Low;
        if (!IsMovingToInteract) return;
        if (interactionObject.OrNone() is { CanInteract: true } moved && !Reach.IsInPlaceFor(moved, slack)
            && Vector3.Distance(moved.GetObjectPoint.Position, thingWasAt) > Reach.PreciseStop)
        {
            WalkTo(moved); // a body still slides when it has fallen
            return;
        }
        if (interactionObject.OrNone() is { CanInteract: true } thing && Reach.IsInPlaceFor(thing, slack))
        {
            if (!thing.LeavesHimLow) StopSneaking(); // he may have come low
            BeginAction(thing);
        }
        IsMovingToInteract = false;
    }
}
