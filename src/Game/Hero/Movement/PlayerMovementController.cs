using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>The hero's legs: they follow the keys or the stick, as the camera sees the world.</summary>
public sealed partial class PlayerMovementController : BaseMovementController
{
    private const float DeadZone = 0.05f;

    /// <summary>
    /// Nobody lets go of two keys in the same moment. For so long the hero still goes the way of both, and so doesn't turn aside as he stops.
    /// </summary>
    private const float SecondsToLetGoOfBoth = 0.08f;
    private const string JoystickHintKey = "Hint_Joystic";

    private static readonly InstanceHolder<PlayerMovementController> only = new();

    private PlayerMainCharacterController hero = null!;

    public static PlayerMovementController? Instance => only.Value;

    public float SneakingSpeed = 0.5f;
    public bool isSneaking, bHint_Joystic_done;

    /// <summary>The hero's full speed in his present gait.</summary>
    public float navAgentVelocity;

    /// <summary>How far the stick is pushed, from 0.2 to 1.</summary>
    public float animatorZVelocity;

    /// <summary>How fast he is now, as a share of his full speed.</summary>
    public float tmpVelocity = 1;

    /// <summary>The share that he is speeding up or slowing down to.</summary>
    public float targetVelocity;

    /// <summary>The share that he walks at, when he doesn't run.</summary>
    public float currentAnimatorSpeed = 1;

    /// <summary>Which way the player wants him to walk, whether he can or not.</summary>
    public Vector3 Steering { get; private set; }
    public bool IsSteered => !IsZero(Steering);

    /// <summary>The last way that took two keys, and when they were last held.</summary>
    private (Vector2 Stick, double At) slanting = (default, double.NegativeInfinity);

    /// <summary>Which way he is steered from a fuse that he has lit, until he is clear of the blast.</summary>
    private Vector3 runDue;

    /// <summary>A blow or a shot of his has begun and isn't over.</summary>
    public bool IsSwinging => State == CharacterState.Attacking && !hitPerformed;

    public bool IsDead
    {
        get => State == CharacterState.Dead;
        set => ChangeState(value ? CharacterState.Dead : CharacterState.Idle);
    }

    protected override void Created()
    {
        base.Created();
        if (!only.Claim(this))
        {
            Object.Destroy();
            return;
        }
        hero = Object.Need<PlayerMainCharacterController>();
        UpdateSpeed();
        bHint_Joystic_done = PlayerPrefsX.GetBool(JoystickHintKey);
    }

    protected override void Frame()
    {
        if (!PlayerMainCharacterController.IsArriving) UserControls();
        var from = Position;
        base.Frame();
        Sidestep(from);
        StandAtWalls(from);
        FaceTarget();
        StepIntoBlow();
        WaitBeforeDangers();
    }

    /// <summary>When he last stopped walking, in game time.</summary>
    public double StoppedAt { get; private set; } = double.NegativeInfinity;

    /// <summary>When he last stood up from walking low, in game time.</summary>
    public double StoodUpAt { get; private set; } = double.NegativeInfinity;

    public void Sneak()
    {
        isSneaking = !isSneaking;
        if (!isSneaking) StoodUpAt = GameTime.Now;
        UpdateSpeed();
        navAgent.Speed = navAgentVelocity;
        animator.SetFloat("Pace", navAgentVelocity);
        BreakOffInteraction();
        animator.SetBool("Sneaking", isSneaking);
    }

    public void UpdateSpeed()
    {
        navAgentVelocity = (isSneaking ? SneakingSpeed : MovingSpeed) * MovingSpeedMultiplayer;
        if (animator != null) UpdateMovingSpeed();
    }

    public void SetIdle() => ChangeState(CharacterState.Idle);

    public override bool MoveTo(Vector3 moveToPosition, float stoppingDistance)
    {
        animatorZVelocity = tmpVelocity = 1;
        if (State == CharacterState.Moving) KeepPace();
        bool isOnHisWay = base.MoveTo(moveToPosition, stoppingDistance);
        WaitBeforeDangers(); // his first step may already lead into one
        return isOnHisWay;
    }

    public override void ChangeState(CharacterState newState)
    {
        if (newState == State) return;
        if (newState == CharacterState.Idle && State == CharacterState.Moving) StoppedAt = GameTime.Now;
        State = newState;
        navAgent.StandsFirm = newState == CharacterState.Attacking; // a bystander would push him out of reach of his enemy
        switch (newState)
        {
            case CharacterState.Idle:
                navAgent.Enabled = !PlayerMainCharacterController.IsRiding;
                navAgent.Avoidance = Avoidance.Low; // on his way he may have squeezed through others, but he doesn't stay in them
                StandStill();
                animator.SetBool("IsDead", false);
                SwitchAfterInteraction();
                break;
            case CharacterState.Moving:
                LeaveInteraction();
                targetVelocity = currentAnimatorSpeed;
                animator.SetBool("Moving", true);
                KeepPace();
                break;
            case CharacterState.Interacting:
                StandStill();
                break;
            case CharacterState.Attacking:
                LeaveInteraction();
                StandStill();
                break;
            case CharacterState.Arriving:
                navAgent.Enabled = false;
                break;
            case CharacterState.Dead:
                StandStill();
                foreach (string swing in Swings) animator.ResetTrigger(swing);
                hero.LockInteractionTarget = false;
                break;
        }
    }

    private void UserControls()
    {
        EndFinishedAction();
        var (right, ahead) = ReadStick();
        if (!hero.ListensToKeys) Steering = default;
        else if (MathF.Abs(right) > DeadZone || MathF.Abs(ahead) > DeadZone)
        {
            Steering = Vector3.Transform(new Vector3(right, 0, ahead), Euler.Of(CameraController.Instance?.Rotation.Y ?? Camera.Main?.Object.Yaw ?? 0));
            hero.ForgetPointer();
        }
        else Steering = hero.Led;
        RunFromBlast();
        if (!IsSteered)
        {
            if (State != CharacterState.Moving) animatorZVelocity = 0;
            movementVector = default;
            return;
        }

        DismissHint();
        if (hero.AutoFlag) hero.DisableAuto();
        hero.StopWorkingOn();
        if (hero.IsMovingToAttack) hero.StopMovingToEnemy();
        if (hero.IsMovingToInteract) hero.StopMovingToInteractable();
        if (State > CharacterState.Moving) return;

        navAgent.Avoidance = Avoidance.Low;
        movementVector = Turned(Steering);
        animatorZVelocity = hero.Led == default ? Math.Clamp(MathF.Abs(ahead) + MathF.Abs(right), 0.2f, 1) : 1;
        ChangeState(CharacterState.Moving);
        tmpVelocity = float.Lerp(tmpVelocity, targetVelocity, MathF.Min(2 * GameTime.Delta, 1));
        KeepPace();
    }

    private (float Right, float Ahead) ReadStick()
    {
        var stick = new Vector2(Controls.Axis("Horizontal"), Controls.Axis("Vertical"));
        if (stick.X != 0 && stick.Y != 0) slanting = (stick, GameTime.Now);
        else if (stick != default && GameTime.Now - slanting.At < SecondsToLetGoOfBoth && (stick.X == slanting.Stick.X || stick.Y == slanting.Stick.Y))
            stick = slanting.Stick;
        return (stick.X, stick.Y);
    }

    /// <summary>
    /// Whoever is steered away from a fuse that he has just lit goes on that way until he is clear of the blast, as a click would send him, also when the
    /// keys are let go before.
    /// </summary>
    private void RunFromBlast()
    {
        if (!hero.ListensToKeys || State > CharacterState.Interacting || !BlastArea.Holds(Position)) runDue = default;
        else if (IsSteered && (State == CharacterState.Interacting || !IsZero(runDue))) runDue = Steering;
        else if (State != CharacterState.Interacting && !IsZero(runDue))
        {
            if (WayOutOfBlast(runDue) is { } place) MoveTo(place, Reach.PreciseStop);
            runDue = default;
        }
    }

    /// <summary>The first safe ground that nothing stands before, as near to that way as there is.</summary>
    private Vector3? WayOutOfBlast(Vector3 way)
    {
        const float Grain = 0.5f, Farthest = 10, Margin = 0.5f, Turn = 15;
        for (float turn = 0; turn <= 180; turn += Turn)
            for (int side = -1; side <= 1; side += 2)
            {
                var ahead = Euler.Direction(default, Vector3.Transform(way, Euler.Of(side * turn)));
                float far = Grain;
                while (far < Farthest && BlastArea.Holds(Position + ahead * far)) far += Grain;
                if (NavQuery.IsClear(Position, Position + ahead * (far + Margin), out var place, navAgent.Areas, keepsClear: true)) return place;
            }
        return null;
    }

    /// <summary>In every place, until he has walked once.</summary>
    public void OfferHint()
    {
        if (!bHint_Joystic_done && !PlayerPrefsX.GetBool(JoystickHintKey)) Status.Instance?.EnableJoysticHint();
    }

    private void DismissHint()
    {
        if (bHint_Joystic_done) return;
        bHint_Joystic_done = true;
        Status.Instance?.DisableJoysticHint();
    }

    private void KeepPace()
    {
        animator.SetFloat("Velocity Z", animatorZVelocity);
        navAgent.Speed = navAgentVelocity * tmpVelocity * Math.Clamp(animatorZVelocity, 0.3f, 1);
        animator.SetFloat("Pace", navAgent.Speed);
    }

    private void StandStill()
    {
        movementVector = default;
        targetVelocity = 0;
        navAgent.Speed = 0;
        animator.SetBool("Moving", false);
    }

    private void LeaveInteraction()
    {
        BreakOffInteraction();
        hero.LockInteractionTarget = false;
    }

    private void BreakOffInteraction() => hero.interactionObject.OrNone()?.BrakeInteraction();
}
