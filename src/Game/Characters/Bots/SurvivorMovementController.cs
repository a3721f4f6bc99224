/*
 * Drives a survivor's chase and his chain of attacks. Think measures the distance to the hero and
 * hands it to HauntPlayer, which walks closer, stands idle, or faces the hero and starts an
 * attack. While the attacking flag is set, he neither walks nor starts another; the clip's
 * AttackCompleted then chains the next attack or clears the flag. The range comes from the weapon
 * that the character controller has drawn.
 */
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Hunts the hero at any distance for as long as both live, and attacks when he is in range and in sight.</summary>
public class SurvivorMovementController : EnemyMovementController
{
    private const float Leeway = 0.25f, StopShort = 0.3f;

    protected SurvivorCharacterController survivorController = null!;

    public PlayerMovementController.DoubleIntType currentWeaponType = new(-1, 0);

    /// <summary>An attack is under way.</summary>
    public bool attacking;

    /// <summary>The gun is raised.</summary>
    public bool aimed;

    /// <summary>The hero lives, and is in range and in sight for the next attack.</summary>
    public bool CanGoOn => PlayerMainCharacterController.Instance is { IsDead: false } hero && IsInRange(hero) && Sees(hero);

    protected float Range => survivorController.currentWeaponRange;

    /// <summary>
    /// The leeway lets an attack go on when the hero steps back a little: with a range of 1 it
    /// holds up to 1.25.
    /// </summary>
    public bool IsInRange(BaseCharacterController hero) => Vector3.Distance(Position, hero.Position) <= Range + Leeway;

    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        FaceWay(characterToHunt);
        if (distanceToHunt > Range && IsFree)
        {
            // This is false while an attack is under way, and then the hunt is not begun either.
            if (!MoveToPlayer(StopShort)) return;
        }
        else if (distanceToHunt > Range || !Sees(characterToHunt))
        {
            if (!attacking) ChangeState(CharacterState.Idle);
            return;
        }
        else Face(characterToHunt);
        if (!isHunting) BeginHunt();
    }

    public virtual void PerformAttack()
    {
        BeginAttack();
        animator.SetBool("Attacking", true);
        // With the gun raised, the Attacking flag alone drives the clip; otherwise a swing is
        // drawn from those for this weapon type, or the first hash is used if the type has none.
        if (!aimed)
            animator.SetTrigger(PlayerMovementController.AvailableAttackAnimations.TryGetValue(currentWeaponType, out var attackVariations)
                ? Chance.Of(attackVariations) : attackHashes[0]);
    }

    public override bool MoveTo(Vector3 moveToPosition, float stoppingDistance) => !attacking && base.MoveTo(moveToPosition, stoppingDistance);

    public override bool MoveToPlayer(float stoppingDistance) => !attacking && base.MoveToPlayer(stoppingDistance);

    public override void ChangeState(CharacterState newState)
    {
        if (newState == State || State == CharacterState.Dead) return;
        attacking = newState == CharacterState.Attacking;
        base.ChangeState(newState);
    }

    // ---- Events of his clips ----

    public override void AttackCompleted()
    {
        if (State == CharacterState.Dead) return;
        if (CanGoOn)
        {
            PerformAttack();
            return;
        }
        // The state stays Attacking here; the next Think moves him on or attacks again.
        aimed = attacking = false;
        animator.SetBool("Attacking", false);
        animator.SetBool("AttackPrepare", false);
    }

    public void Aim() => animator.SetBool("AttackPrepare", aimed = true);

    public void Relax()
    {
        // Without a raised gun nothing is cleared, so a blow with another weapon is not cut short.
        if (!aimed) return;
        attacking = aimed = false;
        animator.SetBool("AttackPrepare", false);
    }

    protected override void Created()
    {
        base.Created();
        survivorController = Object.Need<SurvivorCharacterController>();
    }

    protected override void Think(PlayerMainCharacterController hero)
    {
        if (hero.IsDead) StandDown();
        else if (!PlayerMainCharacterController.IsArriving)
        {
            characterToHunt = hero;
            distanceToPlayer = distanceToHunt = Vector3.Distance(Position, hero.Position);
            HauntPlayer(hero, distanceToPlayer);
            if (attacking) animator.SetBool("Dodged", distanceToPlayer > Range + Lunge || !Sees(hero));
        }
    }

    /// <summary>The hero is dead.</summary>
    protected virtual void StandDown()
    {
        isHunting = false;
        // A running attack may finish; a later Think comes back here and sends him home.
        if (attacking) return;
        if (State == CharacterState.Attacking) ChangeState(CharacterState.Idle);
        GoHome();
    }

    protected void BeginAttack()
    {
        ChangeState(CharacterState.Attacking);
        // Needed although ChangeState sets it too: when the state is already Attacking,
        // ChangeState returns early, and after AttackCompleted the flag would stay off.
        attacking = true;
    }

    protected void Face(BaseCharacterController hero)
    {
        Object.Yaw = Euler.Yaw(hero.Position - Position);
        if (!attacking) PerformAttack();
    }
}
