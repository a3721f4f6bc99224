using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Character;

/// <summary>
/// Somebody who is placed in a scene with a sheet, and fights others of his kind: the hero, his enemies and he don't see each other.
/// He walks over the floors, looks, and hears the events of his clips.
/// </summary>
public abstract class BaseCharacterController : Component
{
    private const float TurnSpeed = 10, StoppingDistance = 0.25f, MinimumDeltaDistance = 0.25f, Arrival = 0.5f;

    private static readonly PerRun<List<BaseCharacterController>> active = new(() => []);

    private readonly NavPath moveToTmpPath = new();
    private Vector3 lastDestinationPosition;
    private Routine? destinationReachRoutine;

    public SceneObject? LootObject;

    /// <summary>The layers that block his view.</summary>
    public uint raycastLayers = PhysicsQuery.Visible;

    /// <summary>The walk that he is on has ended. Each listener hears it once, and not at all if he is stopped before.</summary>
    public event Action? OnDestinationReached;

    /// <summary>All who are about.</summary>
    public static IReadOnlyList<BaseCharacterController> ActiveBaseCharatersList => active.Value;

    public abstract Faction GetFaction { get; }
    public bool IsDead { get; protected set; }
    public BaseCharacterController? AttackTarget { get; protected set; }
    public float LinearDistanceToAttackTarget { get; protected set; }
    public int health { get; protected set; }

    protected NavAgent? navAgent { get; private set; }
    protected NavObstacle? navObstacle { get; private set; }
    protected Animator? animator { get; private set; }
    protected RagdollDie? ragdollDie { get; private set; }

    /// <summary>The step of this frame, if he is steered by hand.</summary>
    protected Vector3 movementVector { get; set; }

    /// <returns>What it cost him.</returns>
    public abstract int TakeDamage(int damage, DamageType damageType, BaseCharacterController? source, int hitAccuracy);

    public abstract void Die();

    public virtual bool Move()
    {
        if (movementVector.LengthSquared() < 1e-10f || navAgent is not { IsOnMesh: true }) return false;
        navAgent.Move(movementVector);
        return true;
    }

    /// <returns>False if he is there, on his way there already, or can't get there.</returns>
    public virtual bool MoveTo(Vector3 point)
    {
        if (navAgent == null || Vector3.Distance(Position, point) < StoppingDistance
            || Vector3.Distance(point, lastDestinationPosition) < MinimumDeltaDistance
                || !NavQuery.Find(Position, point, moveToTmpPath)) return false;
        lastDestinationPosition = point;
        ActivateNavAgent();
        navAgent.IsStopped = false;
        navAgent.TakePath(moveToTmpPath);
        movementVector = default;
        destinationReachRoutine?.Stop();
        destinationReachRoutine = StartRoutine(CheckDestinationReach(Arrival));
        return true;
    }

    public void LookAt(Vector3 point) => Object.Yaw = Euler.Yaw(point - Position);

    public virtual void Stop()
    {
        if (navAgent != null)
        {
            navAgent.IsStopped = true;
            navAgent.Velocity = default;
            DeactivateNavAgent();
        }
        destinationReachRoutine?.Stop();
        OnDestinationReached = null;
        movementVector = default;
    }

    protected override void Created()
    {
        navAgent = Object.Get<NavAgent>();
        navObstacle = Object.Get<NavObstacle>();
        animator = Object.Get<Animator>();
        ragdollDie = Object.Get<RagdollDie>();
        navObstacle?.Enabled = false;
        LootObject.OrNone()?.SetActive(false);
    }

    protected override void Started() => active.Value.Add(this);

    protected override void Destroyed() => LeaveTheFight();

    protected void LeaveTheFight() => active.Value.Remove(this);

    /// <summary>While he stands, others walk round him.</summary>
    private void ActivateNavAgent()
    {
        navObstacle?.Enabled = false;
        navAgent?.Enabled = true;
    }

    private void DeactivateNavAgent()
    {
        navAgent?.Enabled = false;
        navObstacle?.Enabled = true;
    }

    private IEnumerator<Wait> CheckDestinationReach(float stoppingDistance)
    {
        while (navAgent is { IsOnMesh: true, HasPath: true } agent && agent.RemainingDistance > stoppingDistance)
        {
            if (agent.NextTurn(0.1f) is { } corner)
                Object.Rotation = Quaternion.Slerp(Object.Rotation, Euler.Of(Euler.Yaw(corner - Position)), MathF.Min(1, GameTime.Delta * TurnSpeed));
            yield return Wait.Frame;
        }
        OnDestinationReached?.Invoke();
        destinationReachRoutine = null;
        Stop();
    }
}
