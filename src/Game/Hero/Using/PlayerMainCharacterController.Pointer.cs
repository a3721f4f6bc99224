using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// What a click into the world means: on an enemy, or right beside one, the hero strikes; on a person or a box he goes there and uses it, unless somebody
/// is upon him; anywhere else he walks to that ground.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>Whoever holds the button for longer steers him with it.</summary>
    private const float LongestClick = 0.35f;

    /// <summary>Seconds between two looks at where the held button points.</summary>
    private const float SecondsOfAStep = 0.05f;

    /// <summary>So long before a click the player took aim, and at most so long.</summary>
    private const float SecondsToAim = 0.2f, MostSecondsToAim = 0.45f;

    /// <summary>After a talk or a fight the view draws back, and a click means what the player saw when he took aim.</summary>
    private readonly SeenViews seenViews = new();

    /// <summary>Where a click on the ground sends him as soon as he can walk.</summary>
    private Vector3? goal;

    /// <summary>What a click has named while he sat or ended a blow. He uses it as soon as he is free.</summary>
    private InteractionObject? next;

    /// <summary>What there is to look at where the button went down. Whoever holds it on wants to walk.</summary>
    private InteractionObject? sight;

    /// <summary>A click on the ground has been taken: where it sends him.</summary>
    public event Action<Vector3>? OnSent;

    /// <summary>That click is still held, and he goes on to wherever the pointer is.</summary>
    private bool isLed;
    private double sentAt, ledAt;

    /// <summary>Which way a held button steers him, where no straight way leads to the pointer. He slides along what is between them.</summary>
    public Vector3 Led { get; private set; }

    /// <summary>The last click was for a thing.</summary>
    private bool isUsingByPointer;

    /// <summary>A click has set him to work, and he goes on by himself until it is done, he is struck, or the player wants something else.</summary>
    private bool worksOn;

    /// <returns>Whether the click was for something that he can use, and nobody is in the way of that.</returns>
    public bool UseAtPointer()
    {
        ForgetPointer();
        if (IsDead || Camera.Main is not { } camera) return false;
        var pointing = new Pointing(camera.Ray(Controls.Pointer));
        if (IsPressed) return WalksToPointer(pointing);
        if (State is CharacterState.Interacting or CharacterState.Attacking) return IsForLater(pointing);
        if (State is not (CharacterState.Idle or CharacterState.Moving)) return false;
        if (IsOnAnEnemy(pointing)) return false;
        if (DoesWhatASignSays()) return true;
        if (pointing.Marked() is { } marked)
        {
            GoesAllTheWay(marked);
            return true;
        }

        // While he stands, the view moves by itself. On the run it moves with him, and the player follows things with his hand.
        var seen = State == CharacterState.Idle ? seenViews.Ray(Controls.Pointer, SecondsToAim) : null;
        var aimed = seen is { } ray ? new Pointing(ray) : pointing;
        if ((PointedThing(aimed) ?? PointedThing(pointing)) is { } thing) return thing.IsForARest && WalksToSight(thing, pointing) || Uses(thing);
        if (FollowsAnArrow()) return true; // it may lie over a box
        if (EnemyOutOfReach(pointing) is { } enemy) return GoThroughDoor(enemy, enemy.Position, () => CanBeTarget(enemy), () => StrikeNow(enemy));
        if ((PointedTree(aimed) ?? PointedTree(pointing) ?? SeenEarlier()) is { } other) return Uses(other);
        return WalksToPointer(pointing, seen);
    }

    private bool WalksToSight(InteractionObject thing, Pointing pointing)
    {
        if (thing.IsAtHand || !WalksToPointer(pointing)) return false;
        sight = thing;
        return true;
    }

    /// <summary>He works, sits, or ends his last blow: he goes there, or uses that, once he is done.</summary>
    private bool IsForLater(Pointing pointing)
    {
        if (PointedTree(pointing) is { } tree && tree == iteractedObject) return true;
        next = isSitting || State == CharacterState.Attacking ? PointedThing(pointing) : null;
        return next != null || WalksToPointer(pointing);
    }

    /// <summary>What lay under the pointer when the player may have taken aim.</summary>
    private InteractionObject? SeenEarlier() => !IsForABlow && seenViews.Ray(Controls.Pointer, MostSecondsToAim) is { } earlier
        ? PointedThing(new(earlier)) ?? PointedTree(new(earlier)) : null;

    private bool Uses(InteractionObject best)
    {
        if (best.Object.GetInChildren<WorkInHand>() is { IsErrand: true } repair) best = repair; // as the use key does
        if (!CanInteract(best))
        {
            if (!Pointing.IsWorkedAt(best)) return false;
            Status.Instance?.AddQuestMessage(WordsFor(best, Refusal.NoTool));
            return true;
        }
        if (!best.CheckInventory())
        {
            if (best.IsNear || Reach.ShortestWayTo(best) is not var (beside, _)) Status.Instance?.AddQuestMessage(NoRoomWords);
            else
            {
                LeaveOffAll();
                goal = beside; // its label says there how to make room
                OnSent?.Invoke(beside);
            }
            return true;
        }
        if (!Reach.HasWayTo(best)) return GoThroughDoor(best);
        UseNow(best);
        return true;
    }

    /// <summary>A click would be for somebody to strike, or for something to use.</summary>
    public bool HasSomethingAtPointer
    {
        get
        {
            if (IsDead || Camera.Main is not { } camera) return false;
            var pointing = new Pointing(camera.Ray(Controls.Pointer));
            return IsOnAnEnemy(pointing) || PointedThing(pointing) != null;
        }
    }

    /// <summary>The button is held on something that lies over the ground. He goes where it points until it is let go.</summary>
    public void WalkToPointer()
    {
        if (IsDead || Camera.Main is not { } camera || !WalksToPointer(new(camera.Ray(Controls.Pointer)))) return;
        sentAt = GameTime.Now - LongestClick;
    }

    /// <summary>
    /// Each frame: he sets out for where a click has sent him. While the button is held he goes on to wherever the pointer is, and stops when it is let go.
    /// </summary>
    public void FollowPointer()
    {
        if (IsDead) ForgetPointer();
        StrikeOnByPointer();
        SteerByPointer();
        StopsForEnemies();
        if (State is not (CharacterState.Idle or CharacterState.Moving)) return;
        if (next.OrNone() is { } thing)
        {
            next = null;
            Uses(thing);
        }
        if (goal is not { } place || Led != default) return;
        goal = null;
        wayThroughDoor?.Stop();
        if (GroundAt(place) is { } ground) GoTo(ground);
    }

    private void SteerByPointer()
    {
        if (sight.OrNone() is { } thing && (!Controls.PointerIsHeld || GameTime.Now - sentAt > LongestClick))
        {
            sight = null;
            if (!Controls.PointerIsHeld)
            {
                ForgetPointer();
                Uses(thing);
            }
        }
        if (isLed && !Controls.PointerIsHeld && GameTime.Now - sentAt > LongestClick) StopThere();
        isLed &= Controls.PointerIsHeld;
        isUsingByPointer &= Controls.PointerIsHeld;
        if (!isLed) Led = default;
        else if (GameTime.Now - ledAt > SecondsOfAStep && PointedGround() is { } pointed)
        {
            ledAt = GameTime.Now;
            Led = WayTowards(pointed);
            goal = Led == default ? pointed : null;
        }
    }

    private void StopThere()
    {
        goal = null;
        wayThroughDoor?.Stop();
        movementController.Stop();
    }

    /// <summary>The player steers him by other means. No way goes on by itself, not even one that leads through doors.</summary>
    public void ForgetPointer()
    {
        (isLed, isUsingByPointer, goal, next, sight, Led, toBreak) = (false, false, null, null, null, default, null);
        ForgetWay();
        wayThroughDoor?.Stop();
    }

    private InteractionObject? PointedThing(Pointing pointing) =>
        pointing.Thing(LocationSettings.Instance!.Interactables, Position, onlyNear: IsForABlow);

    private InteractionObject? PointedTree(Pointing pointing) =>
        IsForABlow ? null : pointing.Tree(LocationSettings.Instance!.Interactables, Position);

    /// <returns>Whether the pointer is on the name of what he would use or of a way out.</returns>
    private bool DoesWhatASignSays()
    {
        var hud = Status.Instance;
        if (hud?.UsePrompt is { IsUnderPointer: true })
        {
            UseTarget();
            return true;
        }

        if (hud?.WaySign is not { IsUnderPointer: true, Thing: { } way }) return false;
        GoesAllTheWay(way.Position);
        return true;
    }

    private bool FollowsAnArrow()
    {
        if (World.FindAll<IGoalArrow>().Select(static arrow => arrow.PointedGoal).FirstOrDefault(static goal => goal != null) is not { } place) return false;
        GoesAllTheWay(place);
        return true;
    }

    /// <summary>For a click. A button that is held steers him, as on open ground.</summary>
    private void GoesAllTheWay(Vector3 place)
    {
        GoAllTheWayTo(place);
        if (goal != null) (isLed, sentAt, ledAt) = (true, GameTime.Now, GameTime.Now + LongestClick);
    }

    private void UseNow(InteractionObject thing)
    {
        SettleOn(thing);
        isUsingByPointer = true;
        UseTarget();
    }

    /// <summary>A click does the whole of it, though the key has to be held for a tree.</summary>
    private void UseTarget()
    {
        Interact();
        WasSentByPointer = true;
        worksOn = !AutoFlag && (IsMovingToInteract || InteractionFlag) && interactionObject.OrNone() is { } thing && Pointing.IsWorkedAt(thing);
        if (!worksOn) StopInteract();
    }

    /// <summary>The player steers him, or an enemy has struck: he ends after this swing what a click has set him to.</summary>
    public void StopWorkingOn()
    {
        toBreak = null;
        if (!worksOn || AutoFlag) return;
        worksOn = InteractionFlag = false;
        DelayedDisableInteractFlag = IsMovingToInteract;
    }
}
