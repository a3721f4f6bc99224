namespace Tavrel.Game.Characters;

/// <summary>Walking to a point, and from point to point.</summary>
public partial class BaseMovementController
{
    private const float PatrolStoppingDistance = 0.5f;

    /// <summary>An agent comes to rest this much short of where it was told to.</summary>
    private const float Slack = 0.02f;

    private readonly NavPath tmpPath = new();
    private Routine? remainingDistanceRoutine;

    /// <summary>All listeners are dropped by <see cref="Stop"/>.</summary>
    public event Action OnDestinationReached = delegate { };

    /// <summary>Where it is walking to; zero for nowhere.</summary>
    public Vector3 moveToPosition;
    public float stoppingDistance;

    public List<Vector3> patrolPoints = [];
    public int patrolMoveToPoint;

    /// <summary>For companions: follows somebody.</summary>
    public virtual void ContinuesMoveTo(SceneObject followObject) { }

    public virtual void StopContinuesMoveTo() { }

    /// <returns>False when there is nowhere to stand within half a unit.</returns>
    public virtual bool TeleportTo(Vector3 teleportToPosition)
    {
        if (!NavQuery.Nearest(teleportToPosition, 0.5f, out var place, navAgent.Areas)) return false;
        bool wasWalking = navAgent.Enabled;
        navAgent.Enabled = false;
        Position = place;
        navAgent.Enabled = wasWalking;
        return true;
    }

    /// <returns>Whether it is on its way. Not when it is there already, or no way leads there.</returns>
    public virtual bool MoveTo(Vector3 moveToPosition, float stoppingDistance)
    {
        if (State == CharacterState.Dead || Vector3.Distance(Position, moveToPosition) < stoppingDistance) return false;
        bool isSamePoint = !IsZero(this.moveToPosition) && Vector3.Distance(moveToPosition, this.moveToPosition) < 0.01f;
        if (State == CharacterState.Moving && isSamePoint && navAgent.PathStatus == NavPathStatus.Complete) return true;

        ChangeState(CharacterState.Moving);
        FreeLegs();
        if (navAgent.FindPath(moveToPosition, tmpPath))
        {
            WalkPath(tmpPath, moveToPosition, stoppingDistance);
            return true;
        }

        if (Log.MinimumLevel == LogLevel.Detail)
            Log.Detail($"{Name} finds no way to {moveToPosition}: on the mesh {navAgent.IsOnMesh}, path {tmpPath.Status}");
        this.moveToPosition = default;
        Halt();
        ChangeState(CharacterState.Idle);
        return false;
    }

    public virtual void StartPatrol(List<Vector3> patrollingPoints, int startPoint = 0)
    {
        patrolPoints = [.. patrollingPoints];
        patrolMoveToPoint = startPoint < patrolPoints.Count ? Math.Max(startPoint, 0) : 0;
        OnDestinationReached -= ContinuePatrolling;
        if (patrolPoints.Count > 0 && MoveTo(patrolPoints[patrolMoveToPoint], PatrolStoppingDistance)) OnDestinationReached += ContinuePatrolling;
    }

    public void ContinuePatrolling()
    {
        if (patrolPoints.Count == 0) return;
        patrolMoveToPoint = (patrolMoveToPoint + 1) % patrolPoints.Count;
        if (!MoveTo(patrolPoints[patrolMoveToPoint], PatrolStoppingDistance)) Stop();
    }

    public virtual void Stop()
    {
        if (navAgent == null) return;
        Halt();
        if (navObstacle != null)
        {
            navAgent.Enabled = false;
            navObstacle.Enabled = true;
        }
        OnDestinationReached = delegate { };
        movementVector = moveToPosition = default;
    }

    private bool IsOnItsWay()
    {
        if (!navAgent.IsOnMesh) return false;
        return navAgent.IsPathPending || navAgent.RemainingDistance > stoppingDistance + Slack && !WouldOvershoot();
    }

    /// <summary>Faces the way until it ends, whichever path the agent has by then. Never arrives inside the call that set out.</summary>
    public IEnumerator<Wait> CheckRemainingDistance()
    {
        do
        {
            if (navAgent.NextTurn(0.1f) is { } corner) TurnTowards(corner, TurnSpeed);
            yield return Wait.Frame;
        }
        while (IsOnItsWay());

        remainingDistanceRoutine = null;
        movementVector = moveToPosition = default;
        Halt();
        OnDestinationReached();
    }

    /// <summary>
    /// Sets out on a path that is already found, and raises <see cref="OnDestinationReached"/> at its end. The state is the caller's.
    /// </summary>
    protected void WalkPath(NavPath path, Vector3 goal, float stoppingDistance)
    {
        FreeLegs();
        movementVector = default;
        navAgent.StoppingDistance = this.stoppingDistance = stoppingDistance;
        navAgent.IsStopped = false;

        // The origin is a point like any other, though zero stands for none.
        moveToPosition = IsZero(goal) ? new(0, 1e-3f, 0) : goal;
        navAgent.TakePath(path);
        if (remainingDistanceRoutine is not { IsRunning: true }) remainingDistanceRoutine = StartRoutine(CheckRemainingDistance());
    }

    /// <summary>Stops the agent and the arrival check; the arrival's listeners stay.</summary>
    protected void Halt()
    {
        remainingDistanceRoutine?.Stop();
        remainingDistanceRoutine = null;
        navAgent.IsStopped = true;
        navAgent.Velocity = default;
    }

    private bool WouldOvershoot() => navAgent.Velocity.Length() * GameTime.Delta > MathF.Max(stoppingDistance, navAgent.RemainingDistance);
}
