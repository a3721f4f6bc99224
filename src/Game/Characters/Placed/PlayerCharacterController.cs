/*
 * Turns two input axes into a step relative to the camera, for the one instance that is kept.
 * Frame sets the animator's pace and movementVector, which the base Move hands to the NavAgent.
 * While controls are blocked or he is dead, Frame reads no input.
 */
using Tavrel.Game.Core;

namespace Character;

/// <summary>One who goes where the player steers. There is one at most, and he outlives the scenes.</summary>
public sealed class PlayerCharacterController : BaseCharacterController
{
    private const float LeastTilt = 0.05f, LeastPace = 0.2f, Fall = 200;

    private static readonly InstanceHolder<PlayerCharacterController> only = new();

    private bool isControlsBlocked;

    /// <summary>Metres a second with the stick all the way over.</summary>
    public float currentVelocity = 3;

    public static PlayerCharacterController? Instance => only.Value;

    public override Faction GetFaction => Faction.Player;

    public void BlockUserControls() => isControlsBlocked = true;
    public void EnableUserControls() => isControlsBlocked = false;

    public override int TakeDamage(int damage, DamageType damageType, BaseCharacterController? source, int hitAccuracy) => 0;

    public override void Die()
    {
        IsDead = true;
        ragdollDie?.EnableRagdoll(Fall, 0, 0, 0);
    }

    protected override void Created()
    {
        // An instance that isn't kept never looks up its navAgent, so Move returns false for it.
        if (only.Keep(this)) base.Created();
    }

    protected override void Frame()
    {
        if (isControlsBlocked || IsDead) return;
        float right = Controls.Axis("Horizontal"), ahead = Controls.Axis("Vertical");
        movementVector = default;
        // Tilts are added: 0.5 and 0.25 give 0.75, or 2.25 metres a second at a velocity of 3. A
        // full diagonal is capped at 1.
        float pace = MathF.Abs(right) <= LeastTilt && MathF.Abs(ahead) <= LeastTilt
            ? 0 : Math.Clamp(MathF.Abs(right) + MathF.Abs(ahead), LeastPace, 1);
        animator?.SetFloat("ForwardVelocity", pace);
        if (pace == 0 || Camera.Main is not { } camera) return;
        // The camera's right stays level when it tilts up or down, so its yaw less 90 degrees
        // gives a steady heading.
        var way = Vector3.Transform(new(right, 0, ahead), Euler.Of(Euler.Yaw(camera.Object.Right) - 90));
        movementVector = Vector3.Normalize(way) * (pace * currentVelocity * GameTime.Delta);
        LookAt(Position + way);
        Move();
    }
}
