using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>The legs of a quest NPC: runs to a point, follows the hero, patrols, lies down.</summary>
public sealed class NpcMovementController : Component
{
    private const float ArrivalDistance = 0.5f, PutDownRadius = 3, BehindHero = 1.5f, BehindAFight = 5;

    private readonly NavPath path = new();
    private Routine? patrollingRoutine;
    private bool isLying;

    public Animator? anim;
    public NavAgent navAgent = null!;
    public NavObstacle? navObstacle;

    /// <summary>Shown while he stands, hidden while he runs or follows.</summary>
    public SceneObject? exclamationNote;
    public SceneObject? targetPoint;
    public List<SceneObject> patrolPoints = [];

    /// <summary>The longest pause between two steps of a patrol, in seconds.</summary>
    public float patrolDelay = 5;

    /// <summary>The person's pace on a patrol.</summary>
    public float walkSpeed = 1.4f;

    /// <summary>The person's pace when he runs, or follows somebody.</summary>
    public float runSpeed = 3.8f;

    public MovmentState prevMovmentState { get; private set; }

    public MovmentState CurrMovmentState
    {
        get;
        set
        {
            prevMovmentState = field;
            field = value;
        }
    }

    public void Stop()
    {
        Log.Detail("Stop");
        targetPoint = null;
        CurrMovmentState = MovmentState.Idle;
        if (navAgent is { IsActive: true, IsOnMesh: true }) navAgent.ResetPath();
        navObstacle?.Enabled = navAgent.Avoidance == Avoidance.None; // he runs through everybody, but nobody stands in him
        exclamationNote.OrNone()?.SetActive(true);
    }

    public void RunToPoint(SceneObject target)
    {
        Log.Detail("RunToPoint");
        CurrMovmentState = MovmentState.RunToPoint;
        exclamationNote.OrNone()?.SetActive(false);
        SetDestination(target);
    }

    public void WalkToPoint(SceneObject target) => Log.Detail("WalkToPoint");

    /// <summary>Puts him down there at once.</summary>
    public void MoveToPoint(SceneObject target)
    {
        Log.Detail("MoveToPoint");
        navAgent.Enabled = false;
        if (NavQuery.Nearest(target.Position, PutDownRadius, out var place)) Position = place;
        navAgent.Enabled = true;
        CurrMovmentState = MovmentState.Idle;
    }

    public void FollowForMainCharacter()
    {
        exclamationNote.OrNone()?.SetActive(false);
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        CurrMovmentState = MovmentState.FollowForCharacter;
        SetDestination(hero.Object);
    }

    /// <summary>How far a person stays behind the hero. In a fight it is farther, since he has no part in it.</summary>
    private static float GapToHero => PlayerMainCharacterController.HasHunters ? BehindAFight : BehindHero;

    public void SetDestination(SceneObject target)
    {
        navObstacle?.Enabled = false;
        navAgent.Enabled = true;
        navAgent.Speed = CurrMovmentState == MovmentState.Patrolling ? walkSpeed : runSpeed;
        navAgent.StoppingDistance = CurrMovmentState == MovmentState.FollowForCharacter ? GapToHero : 0;
        targetPoint = target;
        if (navAgent.FindPath(target.Position, path)) navAgent.TakePath(path);
    }

    public void SetLaying(bool state)
    {
        isLying = state;
        navAgent.Enabled = !state;
        anim?.SetBool("isLying", state);
    }

    /// <summary>Appends those of the named objects that the scene has.</summary>
    public void SetPatrolPoints(IEnumerable<string> points) =>
        patrolPoints.AddRange(points.Select(name => World.FindObject(name)).OfType<SceneObject>());

    public void ClearPatrolPointList() => patrolPoints.Clear();

    public void ResetPatrolPoints(IEnumerable<string> points)
    {
        ClearPatrolPointList();
        SetPatrolPoints(points);
    }

    public void Patrolling(float delay)
    {
        CurrMovmentState = MovmentState.Patrolling;
        patrollingRoutine?.Stop();
        patrollingRoutine = StartRoutine(PatrollingRoutine(delay));
    }

    public void ChangeMovementBehaviour(MovmentState mState, string target)
    {
        if (mState == MovmentState.RunToPoint && World.FindObject(target) is { } point) RunToPoint(point);
        else if (mState == MovmentState.FollowForCharacter) FollowForMainCharacter();
        else if (mState == MovmentState.Patrolling) Patrolling(0);
        else Stop();
    }

    protected override void Created()
    {
        anim = Object.Get<Animator>();
        navAgent = Object.Need<NavAgent>();
        navObstacle = Object.Get<NavObstacle>();
    }

    /// <summary>A command that came before his first frame holds.</summary>
    protected override void Started()
    {
        navObstacle?.Enabled = false;
        navAgent.Enabled = !isLying;
        navAgent.TurnsItself = true;
        navAgent.IsStopped = false;
        if (CurrMovmentState == MovmentState.Idle) Stop();
        else if (targetPoint != null) SetDestination(targetPoint);
    }

    protected override void Frame()
    {
        anim?.SetFloat("Speed", navAgent.Velocity.Length());
        if (CurrMovmentState == MovmentState.FollowForCharacter) FollowForMainCharacter();
        if (CurrMovmentState != MovmentState.RunToPoint || targetPoint is not { IsDestroyed: false } reached || !IsAt(reached)) return;

        // Stopped first, so that a quest can answer with his next run.
        Stop();
        QuestBus.Send(this, $"{NpcEvents.MOVEMENT_REACH_POINT}:{Object.Get<Quest_NpcController>()?.npcName}:{reached.Name}");
    }

    private bool IsAt(SceneObject point) => Vector3.Distance(Position, point.Position) <= ArrivalDistance;

    private IEnumerator<Wait> PatrollingRoutine(float delay)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.Seconds(delay);
        for (int index = 0; CurrMovmentState == MovmentState.Patrolling;)
        {
            patrolPoints.RemoveAll(static point => point == null);
            if (patrolPoints.Count == 0)
            {
                Stop();
                break;
            }

            index = (index + 1) % patrolPoints.Count;
            if (Chance.Unit >= 0.5f || IsAt(patrolPoints[index])) SetDestination(patrolPoints[index]);
            yield return Wait.Seconds(Chance.Range(0, patrolDelay));
        }
    }
}
