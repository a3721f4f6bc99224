using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Characters;

/// <summary>
/// The legs of a character: it walks to a point or is steered, and turns to where it goes.
/// With an obstacle beside its agent, it is walked around while it stands.
/// </summary>
public partial class BaseMovementController : Component
{
    public enum CharacterState { Idle, Moving, Sneaking, Interacting, Attacking, Arriving, Dead }

    private const string SpeedParameter = "MovingSpeedMultiplayer";

    private Vector3 _movementVector;

    /// <summary>The triggers that begin its attacks.</summary>
    public List<string> attackHashes = ["Attack1Trigger", "Attack2Trigger", "Attack3Trigger"];
    public CharacterState State;
    public float MovingSpeed, MovingSpeedMultiplayer = 1;

    /// <summary>In each frame it turns by the frame's time times this, as a share of what is left to turn.</summary>
    public float TurnSpeed = 20;
    public SceneObject? Target;

    /// <summary>To its target, as the crow flies.</summary>
    public float distanceToPlayer;

    public NavAgent navAgent = null!;
    public NavObstacle? navObstacle;
    public Animator animator = null!;

    /// <summary>Where it is steered; zero for nowhere. It turns that way a little each time it is told.</summary>
    public Vector3 movementVector
    {
        get => _movementVector;
        set
        {
            _movementVector = value;
            if (!IsZero(value)) TurnAlong(value, TurnSpeed);
        }
    }

    /// <summary>While it is steered.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>Metres a second, whether it is steered, as the hero is, or led by its agent, as enemies are.</summary>
    public Vector3 ActualVelocity => Velocity != default || navAgent == null ? Velocity : navAgent.Velocity;

    /// <summary>Whether the character is after somebody.</summary>
    public virtual bool IsOnHunt => false;

    protected override void Created()
    {
        State = CharacterState.Idle;
        navAgent = Object.Get<NavAgent>()!;
        navObstacle = Object.Get<NavObstacle>();
        animator = Object.Get<Animator>()!;
        SetObstacle(false);
        UpdateMovingSpeed();
    }

    protected override void Frame()
    {
        // During a talk nobody stays in the middle of a step. He goes on afterwards.
        if (State == CharacterState.Moving && animator != null) animator.SetBool("Moving", !PausesThePlayer.IsAnyOn);
        if (navAgent is not { IsOnMesh: true } || State == CharacterState.Dead) return;
        if (IsZero(movementVector))
        {
            Velocity = default;
            if (IsZero(moveToPosition) && State is not (CharacterState.Interacting or CharacterState.Attacking)) ChangeState(CharacterState.Idle);
            return;
        }

        if (navAgent.HasPath || navAgent.IsPathPending)
        {
            Halt();
            navAgent.ResetPath();
        }
        Velocity = Object.Forward * navAgent.Speed;
        navAgent.Move(Velocity * GameTime.Delta);
        moveToPosition = default;
    }

    public virtual void ChangeState(CharacterState newState)
    {
        if (newState == State) return;
        State = newState;
        if (newState is CharacterState.Sneaking or CharacterState.Interacting or CharacterState.Arriving) return;

        if (newState == CharacterState.Moving) FreeLegs();
        else Stop();
        if (animator != null) animator.SetBool("Moving", newState == CharacterState.Moving);
        if (newState != CharacterState.Dead) return;
        SetObstacle(false);
        Object.Get<ResourceController>()?.Marked(false);
    }

    public virtual void Die() => ChangeState(CharacterState.Dead);

    /// <summary>Steers it by hand.</summary>
    public void Move(Vector3 movementVector)
    {
        if (State == CharacterState.Dead) return;
        FreeLegs();
        this.movementVector = movementVector;
    }

    public void AttackSwitch() => SetObstacle(true);

    /// <summary>Begins one of its first so many attacks.</summary>
    public void Attack(SceneObject? target, int attackCount) =>
        animator.SetTrigger(attackHashes[Chance.Range(0, Math.Min(attackCount, attackHashes.Count))]);

    /// <summary>From now on the character walks at that share of its own speed, and its clips keep step.</summary>
    public void SetPace(float share)
    {
        MovingSpeedMultiplayer = share;
        navAgent.Speed = share * MovingSpeed;
        UpdateMovingSpeed();
    }

    /// <summary>Tells the clips the pace, for whoever has set <see cref="MovingSpeedMultiplayer"/> alone.</summary>
    public void UpdateMovingSpeed()
    {
        if (animator != null) animator.SetFloat(SpeedParameter, MovingSpeedMultiplayer);
    }

    public static bool HasParameter(string name, Animator machine) => machine.HasParameter(name);

    /// <summary>Turns towards a point by this frame's share, staying upright.</summary>
    public void TurnTowards(Vector3 point, float speed) => TurnAlong(point - Position, speed);

    protected static bool IsZero(Vector3 vector) => vector.LengthSquared() < 1e-10f;

    protected void SetObstacle(bool isOn)
    {
        if (navObstacle != null) navObstacle.Enabled = isOn;
    }

    /// <summary>The obstacle off, the agent on.</summary>
    protected void FreeLegs()
    {
        SetObstacle(false);
        if (navAgent != null) navAgent.Enabled = true;
    }

    private void TurnAlong(Vector3 way, float speed)
    {
        if (IsZero(way with { Y = 0 })) return;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Euler.Of(Euler.Yaw(way)), MathF.Min(GameTime.Delta * speed, 1));
    }
}
