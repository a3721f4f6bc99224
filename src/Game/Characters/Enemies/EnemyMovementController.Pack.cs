using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// Hunting together: near the hero each enemy takes a place of its own around him. If no place within reach is free, it waits in the rows behind.
/// </summary>
public partial class EnemyMovementController
{
    private const float ClosesInFrom = 5, SecondsBetweenLooks = 0.25f, WellInReach = 0.25f, AtTheHero = 0.1f, OutOfReach = 1.1f, Ahead = 0.95f;

    /// <summary>What is free between two of them, so that one can be told from the other, and how fast they step apart.</summary>
    private const float OwnRoom = 1.3f, StepsApart = 2.5f;

    /// <summary>How fast they make room for the hero.</summary>
    private const float StepsAside = 1.2f;

    /// <summary>A blow of the hero's throws it aside for so many seconds, and so fast, if it stood in his line of sight.</summary>
    private const float SecondsThrown = 0.3f, ThrownAside = 3;

    /// <summary>What is free between two who have stopped anywhere else.</summary>
    private const float Skin = 0.1f;

    /// <summary>Where less than this share of its way is free, it stays.</summary>
    private const float LeastStep = 0.2f;

    /// <summary>
    /// As the player sees it, one skin stands so far beside the middle of the hero, and neither before nor behind him: there each would hide half of the other.
    /// </summary>
    private const float BesideTheHero = 0.9f;

    /// <summary>
    /// So many metres before him it would hide all of him, and getting out of there counts so many times as much as room between comrades.
    /// </summary>
    private const float HidesHimWithin = 2, OutOfTheView = 2.5f;

    /// <summary>For each metre that the hero has come too near, an enemy gives way by so much more a second.</summary>
    private const float Shove = 4;

    /// <summary>What it keeps between its skin and the middle of the hero, so that one sees who strikes whom.</summary>
    private const float RoomForTheHero = 1.15f;

    /// <summary>What it keeps between itself and the middle of a hero who has fallen.</summary>
    private const float RoomForTheFallen = 1.9f;

    /// <summary>How far and how fast a miss carries it on.</summary>
    private const float LongestStagger = 1.5f, StaggerSpeed = 4.5f;

    /// <summary>Between its skin and the head, hips or feet of a body on the ground, of those that lie so near.</summary>
    private const float RoomForTheDead = 0.7f, LiesNear = 1.5f;

    /// <summary>How much further from the hero than his opponent the others stand.</summary>
    private const float RoomForTwo = 0.35f;

    /// <summary>
    /// While another's blow comes first, it stands so much further off than it can strike. When its own turn has come, it steps up to the hero as it
    /// raises the blow, and so the player sees who is next.
    /// </summary>
    private const float StepBack = 0.85f, StepsUp = 3;

    /// <summary>Whoever gets on by less than this in so many seconds stands and waits, or he would run on the spot.</summary>
    private const float GetsOn = 0.15f, SecondsToGetOn = 0.5f, SecondsOfAWait = 1.5f;

    private readonly NavPath wayToPlace = new();
    private double nextLook, nextProof, waitsUntil;
    private Vector3 stood;
    private double thrownUntil;
    private bool hasPlace, isInFront, stepsUp;

    private static SurroundSlots? Ring => PlayerMainCharacterController.Instance?.Object.Get<SurroundSlots>();

    /// <summary>Starting again takes more room than stopping, or the rows would never be still.</summary>
    private bool WaitsHisTurn =>
        !isInFront && Vector3.Distance(Position, wayToPlace.Corners[^1].Position) < (State == CharacterState.Idle ? 1.3f : 0.4f);

    /// <summary>It gives way to a blow, unless its own goes where the sign of that lies.</summary>
    private bool IsThrown => GameTime.Now < thrownUntil && animator.StateTag is not ("WindUp" or "Slam");

    /// <summary>The hero has struck it.</summary>
    public void Reel() => thrownUntil = GameTime.Now + SecondsThrown;

    /// <returns>False when no way leads to the hero. One who waits for his turn counts as hunting.</returns>
    private bool CloseIn()
    {
        if (Jumps() || !characterController.isPathToPlayerAvailable) return MoveToPlayer(AtTheHero);
        FindPlace();
        if (IsHeldUp() || hasPlace && WaitsHisTurn) ChangeState(CharacterState.Idle);
        else if (IsWorthTaking(hasPlace ? wayToPlace : characterController.PathToPlayer))
            return hasPlace ? Run(wayToPlace, AtTheHero) : MoveToPlayer(AtTheHero);
        return true;
    }

    /// <summary>
    /// Comrades who stand before the hero bar its way. Its agent goes on walking and is pushed back by those in front, so only its place tells.
    /// </summary>
    private bool IsHeldUp()
    {
        if (State != CharacterState.Moving || distanceToPlayer > ClosesInFrom) (stood, nextProof) = (Position, GameTime.Now + SecondsToGetOn);
        else if (GameTime.Now >= nextProof)
        {
            if (Vector3.Distance(Position, stood) < GetsOn) waitsUntil = GameTime.Now + SecondsOfAWait;
            (stood, nextProof) = (Position, GameTime.Now + SecondsToGetOn);
        }
        return GameTime.Now < waitsUntil && distanceToPlayer < ClosesInFrom;
    }

    /// <summary>
    /// Between two paths of the same length it would change its mind again and again. So it keeps its path until another one is clearly better.
    /// </summary>
    private bool IsWorthTaking(NavPath path)
    {
        if (State != CharacterState.Moving || !navAgent.HasPath || navAgent.IsStopped) return true;
        float left = navAgent.RemainingDistance;
        return Vector3.Distance(path.Corners[^1].Position, navAgent.Destination) > left / 10 || path.Length < left - 2;
    }

    /// <summary>
    /// Who walks keeps clear of others, but two can come to stand in one place, as when they climb out of the ground there, and strike at the hero at
    /// once. They step out of each other, and give ground to a hero who comes too near. Whoever he strikes at presses on, and the others
    /// leave those two some room: so he stays the nearest, whom a held key strikes. Whoever is on his way walks round the hero, not through him.
    /// Nobody makes room in the middle of a blow of his, or while it marks the ground around it.
    /// </summary>
    private void StepAside()
    {
        if (distanceToPlayer > SeenWithin || animator.StateTag == "Slam" || LocationSettings.Instance is not { } place) return;
        var hero = PlayerMainCharacterController.Instance!;
        if (hero.IsAboutToStrike(characterController) || IsThrownOffACompanion(hero)) return;
        if (navObstacle is not { Enabled: true })
        {
            if (State != CharacterState.Moving || animator.StateTag.Length > 0) return;
            StepApart(hero.Position, place);
            GiveGroundTo(hero.Position, MathF.Min(navAgent.Radius + RoomForTheHero, CloseAttackRange - WellInReach));
            return;
        }
        if (!IsRooted || IsThrown) StepApart(hero.Position, place);
        if (distanceToPlayer > ClosesInFrom) return;
        if (TakesTurns(hero)) return;
        float reach = CloseAttackRange - WellInReach, nearest = MathF.Min(navObstacle.Radius + RoomForTheHero, reach);
        if (CloseAttackRange < ClosesInFrom / 2 && hero.Opponent.OrNone() is { } opponent)
        {
            if (opponent != characterController)
                nearest = Math.Clamp(Vector3.Distance(hero.Position, opponent.Position) + RoomForTwo, nearest, CloseAttackRange - AtTheHero);
            else if (!hero.movementController.IsSteered && State == CharacterState.Attacking && !IsCommitted
                && distanceToPlayer > nearest + AtTheHero) Step(hero.Position - Position);
        }
        GiveGroundTo(hero.Position, nearest);
    }

    /// <summary>A blow of the hero's drives it away from his companion and towards him. Then he is the nearer one, for whom it goes.</summary>
    private bool IsThrownOffACompanion(PlayerMainCharacterController hero)
    {
        if (!IsThrown || characterToHunt is not { } ally || ally == hero) return false;
        var way = (hero.Position - ally.Position) with { Y = 0 };
        if (way.LengthSquared() < 1e-4f) return false;
        Step(way, ThrownAside);
        return true;
    }

    /// <summary>
    /// Two who were put on one spot, or have come to a stop on it, part until they don't touch, also far from the hero. Whoever has his post there has it
    /// where he comes to stand.
    /// </summary>
    private void StepOutOfOthers()
    {
        if (distanceToPlayer > SeenWithin || isJumping || IsRooted || navObstacle is not { Enabled: true } body || LocationSettings.Instance is not { } place) return;
        Vector3 push = default, side = Vector3.UnitX;
        foreach (var other in place.EnemyBaseControllers)
        {
            if (other == characterController) side = -side; // of two on the very same spot each takes his own
            else if (other is { IsDead: false, navAgent: not null, navObstacle: { Enabled: true } theirs })
            {
                var way = body.WayFrom(theirs);
                float missing = body.Radius + theirs.Radius + Skin - way.Length();
                if (missing > 0) push += (way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : side) * missing;
            }
        }
        if (push.Length() < Skin / 2) return;
        bool isAtHisPost = !isHunting && Vector3.Distance(Position, characterController.StartPosition) <= AtHisPost;
        Step(push, MathF.Min(push.Length() * Shove, StepsAside));
        if (isAtHisPost) characterController.StartPosition = Position;
    }

    /// <returns>False for whoever stands where he fights.</returns>
    private bool TakesTurns(PlayerMainCharacterController hero)
    {
        if (Shoots || characterToHunt != hero) return false;
        if (IsPoised)
        {
            stepsUp = distanceToPlayer > CloseAttackRange;
            if (hero.Opponent == characterController) return false;
            GiveGroundTo(hero.Position, CloseAttackRange + StepBack - AtTheHero);
            return true;
        }
        stepsUp &= animator.StateTag == "WindUp" && !IsCommitted && distanceToPlayer > CloseAttackRange - WellInReach;
        if (stepsUp && PastOthers(Euler.Direction(Position, hero.Position)) is var way && way.Length() > LeastStep) Step(way, StepsUp);
        return stepsUp;
    }

    /// <returns>What is left of a way when it goes round whoever it would lead into.</returns>
    private Vector3 PastOthers(Vector3 way)
    {
        var body = BodyOf(characterController);
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (other == characterController || other is not { IsDead: false, navAgent: not null }) continue;
            var theirs = BodyOf(other);
            var apart = body.WayFrom(theirs);
            float gap = apart.Length() - body.Radius - theirs.Radius;
            if (gap < Skin && apart != default && Vector3.Dot(way, apart = Vector3.Normalize(apart)) is < 0 and var into) way -= apart * into;
        }
        return way;
    }

    /// <summary>
    /// Nobody stands on the hero whom they have killed, or in each other beside him. Whoever has his post there goes back to it, and makes only as much
    /// room as that leaves him.
    /// </summary>
    private void StandBack(PlayerMainCharacterController hero)
    {
        if (Vector3.Distance(Position, hero.Position) > ClosesInFrom || LocationSettings.Instance is not { } place || IsRooted || isJumping) return;
        Vector3 fallen = hero.Resting, post = characterController.StartPosition;
        float fromPost = Vector3.Distance(Position, post);
        bool isPostThere = shouldReturnToStart && (fromPost < 2 * AtHisPost || Vector3.Distance(fallen with { Y = post.Y }, post) < RoomForTheFallen);
        if (isPostThere && fromPost > AtHisPost - AtTheHero) return;
        if (navObstacle is { Enabled: true }) StepApart(fallen, place);
        GiveGroundTo(fallen, RoomForTheFallen);
    }

    /// <summary>
    /// A blow into the air carries on whom the hero is busy with, up to where he can be struck again. Otherwise each step back would leave him behind
    /// and bring the hero a fresh enemy.
    /// </summary>
    public void Overreach()
    {
        if (CloseAttackRange < FarthestBlow && PlayerMainCharacterController.Instance is { } hero && hero.Opponent == characterController)
            StartRoutine(StaggerOn(hero));
    }

    private IEnumerator<Wait> StaggerOn(PlayerMainCharacterController hero)
    {
        for (float way = 0; way < LongestStagger && State == CharacterState.Attacking; way += StaggerSpeed * GameTime.Delta)
        {
            float ahead = Vector3.Dot(hero.Position - Position, Object.Forward);
            if (ahead <= 0 || distanceToPlayer <= navAgent.Radius + RoomForTheHero + AtTheHero) yield break;
            if (PastOthers(Object.Forward) is var on && on.Length() > LeastStep) Step(on, StaggerSpeed);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Away from its comrades, off the dead and out of the player's view of the hero, but no further from whom it hunts: so they stand round him or his
    /// companion, and not behind each other.
    /// </summary>
    private void StepApart(Vector3 hero, LocationSettings place)
    {
        var body = BodyOf(characterController);
        var hunted = characterToHunt is PlayerMainCharacterController or null ? hero : characterToHunt.Position;
        Vector3 push = default, inwards = Vector3.Distance(Position, hunted) > ClosesInFrom ? Object.Forward : Euler.Direction(Position, hunted);
        var ring = Ring;
        foreach (var other in place.EnemyBaseControllers)
            if (other != characterController && other is { IsDead: false, navAgent: not null } && BodyOf(other) is var theirs)
                push += Missing(AsSeen(body.WayFrom(theirs)), body.Radius + theirs.Radius + OwnRoom);
        if (body is NavObstacle)
            foreach (var fallen in place.Fallen)
                if (fallen != null && Vector3.Distance(fallen.Middle, Position) < LiesNear && fallen.NearestTo(Position) is var limb)
                    push += Missing((Position - limb) with { Y = 0 }, body.Radius + RoomForTheDead);
        if (distanceToPlayer < ClosesInFrom && (!IsCommitted || IsThrown) && ring is { KeptFree: var view })
        {
            Vector3 across = new(view.Y, 0, -view.X), toThePlayer = new(view.X, 0, view.Y);
            push += Missing(across * Vector3.Dot(Position - hero, across), body.Radius + BesideTheHero)
                * (Vector3.Dot(Position - hero, toThePlayer) is > 0 and < HidesHimWithin ? OutOfTheView : 1);
        }
        if (push.Length() is > 0.01f and var missing) Step(push, MathF.Min(missing * Shove, IsThrown ? ThrownAside : StepsApart));

        Vector3 AsSeen(Vector3 way) => ring?.AsSeen(new(way.X, way.Z)) is { } seen ? new(seen.X, 0, seen.Y) : way;

        Vector3 Missing(Vector3 way, float room)
        {
            float missing = room - way.Length();
            if (missing <= 0) return default;
            way -= inwards * Vector3.Dot(way, inwards);
            return (way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : Object.Right) * missing;
        }
    }

    /// <summary>Whoever stands is an obstacle.</summary>
    private static CrowdMember BodyOf(BaseCharacterController one) => one.navObstacle is { Enabled: true } standing ? standing : one.navAgent;

    /// <summary>The nearer the hero has come the faster, so that he shoves whom he runs into and never stands in him.</summary>
    private void GiveGroundTo(Vector3 hero, float room)
    {
        var way = (Position - hero) with { Y = 0 };
        float missing = room - way.Length();
        if (missing > 0) Step(way.LengthSquared() > 1e-4f ? way : Object.Right, StepsAside + missing * Shove);
    }

    private void Step(Vector3 way, float speed = StepsAside)
    {
        way = Vector3.Normalize(way with { Y = 0 });
        if (navAgent.Enabled)
        {
            navAgent.Move(way * (speed * GameTime.Delta));
            return;
        }
        way *= speed * GameTime.Delta;
        if (navObstacle is { Enabled: true } body) way = body.Past(way);
        NavQuery.IsClear(Position, Position + way, out var end, navAgent.Areas);
        Object.Position = end;
    }

    /// <summary>An enemy needs no place from afar, or when it fights from a distance.</summary>
    private void FindPlace()
    {
        bool isNear = characterController.DistanceToPlayer <= ClosesInFrom && CloseAttackRange < ClosesInFrom / 2;
        hasPlace &= isNear;
        if (!isNear || GameTime.Now < nextLook || Ring is not { } ring) return;
        nextLook = GameTime.Now + SecondsBetweenLooks;
        float reach = CloseAttackRange - WellInReach;
        if (State == CharacterState.Attacking)
        {
            hasPlace = false;
            ring.Hold(navAgent, reach);
            return;
        }
        var place = ring.PlaceFor(navAgent, reach);
        isInFront = Vector3.Distance(place, ring.Position) <= CloseAttackRange;

        // An enemy with room and a free way follows the hero himself, since he may not stay where he is. One alone has no other to pass.
        bool isAhead = ring.HasOneHunter
            || isInFront && Vector3.Dot(Euler.Direction(ring.Position, place), Euler.Direction(ring.Position, Position)) > Ahead;

        // Past his comrades it goes out of reach of the hero, or it would stop beside them as soon as it could strike. What lies behind a
        // fence or a bed is nowhere to go: the nearest place to it may be on the wrong side.
        if (isInFront && !isAhead)
        {
            var way = Euler.Direction(ring.Position, place);
            NavQuery.IsClear(place, ring.Position + way * (CloseAttackRange + OutOfReach), out place, navAgent.Areas);
        }
        hasPlace = !isAhead && NavQuery.Find(Position, place, wayToPlace, navAgent.Areas);
    }
}
