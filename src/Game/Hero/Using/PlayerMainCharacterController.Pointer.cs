using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// What a click into the world means: on an enemy, or right beside one, the hero strikes; on the ground he walks there, also out of a
/// fight, through doors, or as near to it as he can get; on a lid or stairs he goes down; on a person or a box he goes there and uses it, unless somebody
/// is upon him.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const float AtHisFeet = 0.6f, HalfOfTheWay = 55, MostSecondsToADoor = 8, SecondsToOpenADoor = 1, AsideOfAWay = 3,
        SecondsOfAStep = 0.05f, SecondsBetweenLooks = 0.1f;

    /// <summary>So long a click on a door, or behind a fence, may last. Whoever holds the button for longer steers, and isn't led through or round it.</summary>
    private const float SecondsToLetGo = 0.2f;

    /// <summary>Whoever holds the button for longer steers him with it.</summary>
    private const float LongestClick = 0.35f;

    /// <summary>Only a click sends him by a way that is more than so many times as long as the straight one.</summary>
    private const float LongestWayRound = 2;

    /// <summary>So far from where he has pointed he still goes, when nobody can stand there: on water, a wall or a roof.</summary>
    private const float AsideOfWater = 25;

    /// <summary>Whoever points so close to where one can stand means that ground.</summary>
    private const float OnTheGround = 0.25f;

    /// <summary>No floor that he can get to is higher above him, or lower below him; and how closely they are looked for.</summary>
    private const float FloorsApart = 2.4f, GrainOfFloors = 0.1f;

    /// <summary>So long before a click the player took aim, and at most so long.</summary>
    private const float SecondsToAim = 0.2f, MostSecondsToAim = 0.45f;

    /// <summary>After a talk or a fight the view draws back, and a click means what the player saw when he took aim.</summary>
    private readonly SeenViews seenViews = new();
    private readonly NavPath wayToDoor = new();
    private Routine? wayThroughDoor;

    /// <summary>Where a click on the ground sends him as soon as he can walk.</summary>
    private Vector3? goal;

    /// <summary>What a click has named while he sat. He uses it as soon as he is up.</summary>
    private InteractionObject? next;

    /// <summary>A click on the ground has been taken: where it sends him.</summary>
    public event Action<Vector3>? OnSent;

    /// <summary>That click is still held, and he goes on to wherever the pointer is.</summary>
    private bool isLed;
    private double sentAt, ledAt;

    /// <summary>The last click was for a thing.</summary>
    private bool isUsingByPointer;

    /// <summary>Which way a held button steers him, where only a long way round leads to the pointer. He slides along what is between them.</summary>
    public Vector3 Led { get; private set; }

    /// <summary>The attack was begun with the mouse, so the pointer chooses whom it is for, as long as it lasts.</summary>
    private bool isGuidedByPointer;

    /// <summary>A click has led him to an enemy, and is still held.</summary>
    private bool strikesOn;

    /// <summary>A click has set him to work, and he goes on by himself until it is done, he is struck, or the player wants something else.</summary>
    private bool worksOn;

    /// <summary>Whoever hunts him, and his target, but no animal that he only passes by.</summary>
    public bool IsUpAgainst(BaseCharacterController other) => !other.IsDead && (other.MovementController is EnemyMovementController { IsOnHunt: true }
        || other == enemyTargetCharacterController && (IsAttacking || other is not FaunaCharacterController));

    /// <summary>Which way the player wants him to go, by key or click, though he may still be in the middle of a blow. None if he may stay.</summary>
    public Vector3 Heading
    {
        get
        {
            if (movementController.IsSteered) return movementController.Steering;
            return goal is { } place ? Euler.Direction(Position, place) : default;
        }
    }

    public bool IsAttacking => AttackFlag || IsMovingToAttack || State == CharacterState.Attacking;

    /// <returns>Whether the click was for something that he can use, and nobody is in the way of that.</returns>
    public bool UseAtPointer()
    {
        ForgetPointer();
        if (IsDead || Camera.Main is not { } camera) return false;
        var pointing = new Pointing(camera.Ray(Controls.Pointer));
        if (IsPressed || State == CharacterState.Attacking) return WalksToPointer(pointing);
        if (State == CharacterState.Interacting)
        {
            if (PointedTree(pointing) is { } tree && tree == iteractedObject) return true;
            next = isSitting ? PointedThing(pointing) : null;
            return next != null || WalksToPointer(pointing); // afterwards
        }
        if (State is not (CharacterState.Idle or CharacterState.Moving)) return false;
        if (LocationSettings.Instance!.EnemyBaseControllers.Exists(enemy => CanBeTarget(enemy) && pointing.IsOn(enemy))) return false;
        if (DoesWhatASignSays()) return true;
        if (pointing.Marked() is { } marked) return GoesToMarked(marked, camera);
        // While he stands, the view moves by itself. On the run it moves with him, and the player follows things with his hand.
        var aimed = State == CharacterState.Idle && seenViews.Ray(Controls.Pointer, SecondsToAim) is { } seen ? new Pointing(seen) : pointing;
        var best = PointedThing(aimed) ?? PointedThing(pointing);
        wayThroughDoor?.Stop();
        if (best == null && EnemyOutOfReach(pointing) is { } enemy) return GoThroughDoor(enemy, enemy.Position, () => CanBeTarget(enemy), () => StrikeNow(enemy));
        best ??= PointedTree(aimed) ?? PointedTree(pointing);
        if (best == null && !IsForABlow && seenViews.Ray(Controls.Pointer, MostSecondsToAim) is { } earlier)
            best = PointedThing(new(earlier)) ?? PointedTree(new(earlier));
        if (best == null) return WalksToPointer(pointing, State == CharacterState.Idle ? seenViews.Ray(Controls.Pointer, SecondsToAim) : null);
        return Uses(best);
    }

    /// <summary>He uses what a sign hangs over, or goes there.</summary>
    private bool GoesToMarked(Vector3 place, Camera camera)
    {
        const float OneThing = 1;
        wayThroughDoor?.Stop();
        var thing = LocationSettings.Instance!.Interactables.FindAll(static thing => thing.CanInteract).MinBy(thing => Vector3.Distance(thing.Position, place));
        if (thing != null && Vector3.Distance(thing.Position, place) < OneThing) return Uses(thing);
        var ray = (camera.Position, Vector3.Normalize(place - camera.Position));
        return WalksToPointer(new(ray), ray);
    }

    private bool Uses(InteractionObject best)
    {
        if (!CanInteract(best))
        {
            if (!Pointing.IsWorkedAt(best)) return false;
            Status.Instance?.AddQuestMessage(WordsFor(best, Refusal.NoTool));
            return true;
        }
        if (!best.CheckInventory()) return false;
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
            return LocationSettings.Instance!.EnemyBaseControllers.Exists(enemy => CanBeTarget(enemy) && pointing.IsOn(enemy)) || PointedThing(pointing) != null;
        }
    }

    /// <summary>The button is held on something that lies over the ground.</summary>
    /// <returns>Whether he goes where it points.</returns>
    public bool WalkToPointer() => !IsDead && Camera.Main is { } camera && WalksToPointer(new(camera.Ray(Controls.Pointer)));

    /// <summary>A click that finds nothing to do is no blow either, unless it is for somebody or in a fight.</summary>
    public bool HasNobodyToStrikeAtPointer => HuntingEnemiesCount == 0 && !LocationSettings.Instance!.EnemyBaseControllers
        .Exists(enemy => enemy is { IsDead: false } && EnemyTag.Contains(enemy.Object.Tag) && PointsAt(enemy));

    public bool PointsAt(BaseCharacterController foe) => Camera.Main is { } camera && IsMeant(foe, new(camera.Ray(Controls.Pointer)));

    /// <summary>Whoever points right beside somebody, and at nothing else, means him.</summary>
    private static bool IsMeant(BaseCharacterController foe, Pointing pointing) => pointing.IsOn(foe, beside: RadiusOf(foe));

    /// <summary>With somebody to strike, no click is for a tree.</summary>
    private bool IsForABlow => LocationSettings.Instance!.EnemyBaseControllers.Exists(CanBeTarget);

    /// <summary>
    /// Each frame: he sets out for where a click has sent him. While the button is held he goes on to wherever the pointer is, and stops when it is let go.
    /// </summary>
    public void FollowPointer()
    {
        if (IsDead) ForgetPointer();
        if (strikesOn && (!Controls.PointerIsHeld || Foe == null))
        {
            strikesOn = false;
            StopAttack();
        }
        else if (strikesOn && State == CharacterState.Idle) Attack(true, true);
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

    private void StopThere()
    {
        goal = null;
        wayThroughDoor?.Stop();
        movementController.Stop();
    }

    /// <summary>The player steers him by other means.</summary>
    public void ForgetPointer() => (isLed, isUsingByPointer, goal, next, Led) = (false, false, null, null, default);

    /// <summary>The straight one, if any other is much longer.</summary>
    private Vector3 WayTowards(Vector3 place) =>
        GroundAt(place) is { } ground && HasWayTo(ground) && IsWayRound(ground) ? Euler.Direction(Position, ground) : default;

    /// <summary>The way just found is much longer than the straight one.</summary>
    private bool IsWayRound(Vector3 ground)
    {
        float beyond = wayToDoor.Corners.Count == 0 ? 0 : Vector3.Distance(wayToDoor.Corners[^1].Position, ground); // a shut door
        return wayToDoor.Length + beyond > LongestWayRound * (Vector3.Distance(Position, ground) + 1);
    }

    /// <summary>Through the doors on the way, or as near as he can get.</summary>
    private void GoTo(Vector3 ground)
    {
        if (HasWayTo(ground)) movementController.MoveTo(ground, Reach.PreciseStop);
        else GoThroughDoor(this, ground, () => HasWayTo(ground), () => movementController.MoveTo(ground, Reach.PreciseStop));
    }

    /// <returns>Whether the click was on ground that he can get to, and neither on himself nor for an enemy.</returns>
    /// <param name="aimed">Through where he has pointed, if the view has moved since.</param>
    private bool WalksToPointer(Pointing pointing, (Vector3 From, Vector3 Way)? aimed = null)
    {
        var door = (aimed is { } ray ? new(ray) : pointing).Door(Position);
        if (pointing.IsOn(this, beside: door == null ? 0 : -DoorBesideHim)) return false;
        if ((door != null ? Within(door) : PointedGround(aimed)) is not { } place || GroundAt(place) is not { } ground) return false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (CanBeTarget(enemy) && IsMeant(enemy, pointing)) return false;
        if (AutoFlag) DisableAuto();
        StopMovingToInteractable();
        StopMovingToEnemy();
        AttackFlag = InteractionFlag = worksOn = false;
        Led = door == null ? WayTowards(place) : default;
        sentAt = GameTime.Now;
        (isLed, ledAt, goal) = (true, GameTime.Now + (door == null && Led == default ? 0 : SecondsToLetGo), place);
        OnSent?.Invoke(ground);
        return true;
    }

    /// <summary>
    /// The ground that he has pointed at, which may be a way out. Beyond the line of a road out, that road. Where else nobody can stand, the nearest
    /// beside it, which is no way out, since he didn't ask to leave.
    /// </summary>
    private Vector3? GroundAt(Vector3 place)
    {
        if (NavQuery.Nearest(place, OnTheGround, out var ground, navAgent.Areas)) return ground;
        if (RoadTowards(place) is { } road && Within(road) is { } mouth) return mouth;
        return NavQuery.Nearest(place, AsideOfWater, out ground, navAgent.Areas, keepsClear: true) ? ground : null;
    }

    /// <summary>The road out that lies across the straight line to there.</summary>
    private SceneObject? RoadTowards(Vector3 place)
    {
        const float Grain = 0.5f;
        var ahead = Euler.Direction(Position, place);
        float far = MathF.Min(Vector3.Distance(Position, place), Pointing.InSight);
        foreach (var road in World.FindAll<IPassage>())
        {
            if (!road.IsOpen || road.Object.Get<Collider>() is not { } mouth || !Pointing.IsRoad(mouth)) continue;
            for (float along = 0; along < far; along += Grain)
            {
                var inside = Vector3.Abs(road.Object.ToLocal(Position + ahead * along) - mouth.Centre) - mouth.Size / 2;
                if (MathF.Max(inside.X, inside.Z) < 0) return road.Object;
            }
        }
        return null;
    }

    private bool IsThatWay(BaseCharacterController enemy, Vector3 way) =>
        Vector3.Dot(way, Euler.Direction(Position, enemy.Position)) >= MathF.Cos(HalfOfTheWay * Euler.Degree);

    private InteractionObject? PointedThing(Pointing pointing) =>
        pointing.Thing(LocationSettings.Instance!.Interactables, Position, resourcesSearchRange, onlyNear: IsForABlow);

    private InteractionObject? PointedTree(Pointing pointing) =>
        IsForABlow ? null : pointing.Tree(LocationSettings.Instance!.Interactables, Position, resourcesSearchRange);

    /// <returns>Whether the pointer is on the name of what he would use, or of a way out.</returns>
    private bool DoesWhatASignSays()
    {
        var hud = Status.Instance;
        if (hud?.UsePrompt is { IsUnderPointer: true })
        {
            UseTarget();
            return true;
        }

        if (hud?.WaySign is not { IsUnderPointer: true, Thing: { } way }) return false;
        goal = Within(way);
        return true;
    }

    /// <summary>Where he stands in the mouth of a way out.</summary>
    private Vector3? Within(SceneObject way) => NavQuery.Nearest(way.Position, AsideOfAWay, out var place, navAgent.Areas) ? place : null;

    private void StrikeNow(BaseCharacterController enemy)
    {
        enemyTargetCharacterController = enemy;
        enemyTarget = enemy.Object;
        isGuidedByPointer = strikesOn = Controls.PointerIsHeld;
        Attack(true, true);
        if (!strikesOn) StopAttack();
    }

    private void UseNow(InteractionObject thing)
    {
        Choose(thing);
        Prompt((thing, Refusal.None));
        namedBefore = null; // he means what he has pointed at, whatever the label has said
        isUsingByPointer = true;
        UseTarget();
    }

    /// <summary>A click does the whole of it, though the key has to be held for a tree.</summary>
    private void UseTarget()
    {
        Interact();
        worksOn = !AutoFlag && (IsMovingToInteract || InteractionFlag) && interactionObject.OrNone() is { } thing && Pointing.IsWorkedAt(thing);
        if (!worksOn) StopInteract();
    }

    /// <summary>The player steers him, or an enemy has struck: he ends after this swing what a click has set him to.</summary>
    public void StopWorkingOn()
    {
        if (!worksOn || AutoFlag) return;
        worksOn = InteractionFlag = false;
        DelayedDisableInteractFlag = IsMovingToInteract;
    }

    /// <summary>An attack begins.</summary>
    /// <param name="isGuided">With the mouse. Any other key means the nearest enemy.</param>
    public void BeginToAim(bool isGuided)
    {
        isGuidedByPointer = isGuided;
        ForgetPointer();
        if (!isGuided || IsDead || State is not (CharacterState.Idle or CharacterState.Moving)) return;
        AttackFlag = true;
        FindClosestTargets();
        if (enemyTarget != null || PointedPlace() is not { } place || Vector3.Distance(place, Position) < AtHisFeet) return;
        Object.Yaw = Euler.Yaw(place - Position);
    }

    /// <summary>Whoever stands under the pointer, or else the first on the way to it.</summary>
    private BaseCharacterController? PointedEnemy()
    {
        if (!isGuidedByPointer || AutoFlag) return null;
        if (!IsAttacking)
        {
            isGuidedByPointer = false;
            return null;
        }

        if (Camera.Main is not { } camera || PointedPlace() is not { } place) return null;
        var pointing = new Pointing(camera.Ray(Controls.Pointer));
        var way = Euler.Direction(Position, place);
        BaseCharacterController? best = null;
        float least = float.MaxValue;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (!CanBeTarget(enemy)) continue;
            bool isUnderPointer = pointing.IsOn(enemy);
            if (!isUnderPointer && (enemy is FaunaCharacterController || !IsThatWay(enemy, way))) continue;
            float away = isUnderPointer ? -1 : AwayFrom(enemy);
            if (away < least) (best, least) = (enemy, away);
        }
        return best;
    }

    /// <summary>Whoever points at a cupboard means the floor before it, and not the ground behind the wall at which it stands.</summary>
    private Vector3? PointedGround((Vector3 From, Vector3 Way)? aimed = null)
    {
        if (FirstGround(aimed) is not { } ground) return null;
        PointerHandler.FindWay(Position, ground, wayToDoor);
        return IsWayRound(ground) ? FootOfWhatIsSeen(aimed) ?? ground : ground;
    }

    /// <summary>The ground on the hero's side of the thing.</summary>
    private Vector3? FootOfWhatIsSeen((Vector3 From, Vector3 Way)? aimed)
    {
        const float Step = 0.25f, Deepest = 2, LeastHeight = 0.1f;
        if ((aimed ?? Camera.Main?.Ray(Controls.Pointer)) is not { } ray || new Pointing(ray).SeenPlace() is not { } seen) return null;
        if (seen.Y - Position.Y is < LeastHeight or > FloorsApart) return null;
        var foot = seen with { Y = Position.Y };
        var way = Euler.Direction(foot, Position);
        for (float before = 0; before < Deepest; before += Step)
            if (NavQuery.Nearest(foot + way * before, Step, out var place, navAgent.Areas) && HasWayTo(place) && !IsWayRound(place)) return place;
        return null;
    }

    /// <summary>The first ground that he could stand on, which may be a platform above him or the yard below him. If there is none, any on his level.</summary>
    private Vector3? FirstGround((Vector3 From, Vector3 Way)? aimed)
    {
        for (float above = FloorsApart; above > -FloorsApart; above -= GrainOfFloors)
            if (PointedPlace(aimed, above) is { } place && NavQuery.Nearest(place, GrainOfFloors, out var ground, navAgent.Areas)) return ground;
        return PointedPlace(aimed);
    }

    /// <summary>On the level that he stands on.</summary>
    /// <param name="above">Or on one that is so much higher.</param>
    private Vector3? PointedPlace((Vector3 From, Vector3 Way)? aimed = null, float above = 0)
    {
        if ((aimed ?? Camera.Main?.Ray(Controls.Pointer)) is not var (from, way)) return null;
        return way.Y < -0.01f ? from + way * ((Position.Y + above - from.Y) / way.Y) : null;
    }
}
