/*
 * Turns a follower's states into movement and animation. ChangeState records the new state and
 * brings the navigation agent, the obstacle and the animator into line with it; Attack and the
 * clip events SetIdle and SetInteracting go through it. SetWeapon stores the weapon type, which
 * decides the swings that Attack draws from and that death clears.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using DoubleIntType = Tavrel.Game.Hero.PlayerMovementController.DoubleIntType;

namespace Tavrel.Game.Characters;

/// <summary>The legs and the swings of a follower. He uses the hero's clips.</summary>
public sealed class FollowerMovementController : BaseMovementController
{
    public const string InstantSwitch = "InstantSwitchTrigger";

    private static readonly string[] firstSwing = ["Attack1Trigger"];

    public DoubleIntType currentWeaponType = new(-1, 0);
    public float currentAnimatorSpeed = 1, navAgentVelocity;
    public bool hitPerformed, aimed;
    public SceneObject? attackTarget;

    public bool IsDead => State == CharacterState.Dead;

    /// <summary>
    /// Looked up anew at each use, so it follows currentWeaponType; a type without an entry falls
    /// back to the single first swing.
    /// </summary>
    private string[] Swings => PlayerMovementController.AvailableAttackAnimations.GetValueOrDefault(currentWeaponType, firstSwing);

    /// <param name="force">Takes the new stance at once.</param>
    public void SetWeapon(int firstType, int secondType, WeaponSubtype subType, bool force)
    {
        currentWeaponType = new(firstType, secondType);
        animator.SetInt("Weapon", firstType);
        animator.SetInt("RightWeapon", secondType);
        animator.SetInt("WeaponSubtype", (int)subType);
        // Without force a switch that is still pending is withdrawn, so that it can't take effect
        // later.
        if (force) animator.SetTrigger(InstantSwitch);
        else animator.ResetTrigger(InstantSwitch);
    }

    /// <param name="ignoreState">Begins a new swing even while he is attacking.</param>
    public void Attack(SceneObject? target, bool ignoreState)
    {
        if (!ignoreState && State == CharacterState.Attacking) return;
        attackTarget = target;
        // Does nothing when one swing follows another, so what each swing needs anew is set below
        // and not in there.
        ChangeState(CharacterState.Attacking);
        hitPerformed = false;
        animator.ResetTrigger(InstantSwitch);
        animator.SetBool("Attacking", true);
        animator.SetTrigger(Chance.Of(Swings));
    }

    public override void ChangeState(CharacterState newState)
    {
        if (newState == State) return;
        State = newState;
        switch (newState)
        {
            // Sneaking and Arriving return early: the animator's flags and the agent's speed stay
            // as the former state left them.
            case CharacterState.Sneaking: return;
            case CharacterState.Arriving:
                navAgent.Enabled = false;
                return;
            case CharacterState.Moving:
                FreeLegs();
                animator.SetFloat("Velocity Z", currentAnimatorSpeed);
                break;
            case CharacterState.Interacting:
                movementVector = default;
                SetObstacle(true);
                break;
            default:
                Stop();
                navAgent.Enabled = false;
                // Idle and Attacking come here too and make him an obstacle while he stands; a
                // dead follower is none.
                SetObstacle(!IsDead);
                break;
        }

        animator.SetBool("Moving", newState == CharacterState.Moving);
        animator.SetBool("IsDead", IsDead);
        // Agent speed is nonzero only for Moving, so a state such as Interacting, which doesn't
        // disable the agent here, still gives it no speed.
        navAgent.Speed = newState == CharacterState.Moving ? navAgentVelocity : 0;
        if (newState == CharacterState.Attacking) PlayerMainCharacterController.Instance?.LockInteractionTarget = false;
        // A swing trigger that no clip has used yet would otherwise still be waiting in the
        // animator after his death.
        if (IsDead) foreach (string swing in Swings) animator.ResetTrigger(swing);
    }

    // ---- Events of his clips ----

    public void SetIdle() => ChangeState(CharacterState.Idle);

    public void SetInteracting()
    {
        ChangeState(CharacterState.Interacting);
        hitPerformed = false;
    }

    public void Aimed() => aimed = true;

    public void Unaimed() => aimed = false;

    protected override void Created()
    {
        base.Created();
        // Worked out once, here; a later change of MovingSpeed doesn't reach the agent through
        // ChangeState unless this is set again.
        navAgentVelocity = MovingSpeed * MovingSpeedMultiplayer;
        if (!PlayerPrefsX.GetBool("Hint_Joystic")) Status.Instance?.EnableJoysticHint();
    }
}
