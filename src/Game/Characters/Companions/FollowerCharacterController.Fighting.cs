/*
 * Drives a companion who follows the hero: one routine takes a step per frame, which sends him to
 * his refuge, after the hero, towards an enemy or into an attack. Starting an attack clears
 * canSwitchAttack and canMove, and the clip events AttackCompleted and Relax give them back. The
 * blow itself falls in between, when the clip calls Hit or Shoot and Land strikes a living target.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Characters;

/// <summary>Following the hero, and fighting those who hunt him.</summary>
public sealed partial class FollowerCharacterController
{
    private const float EyeHeight = 1.5f;
    private const int IdleVariations = 5;

    /// <summary>
    /// Updated for ranged weapons only, so that a new target cuts the wait for the clip short once
    /// and not in every frame.
    /// </summary>
    private BaseCharacterController? prev_enemy;

    public bool canMove = true;
    public float TurnSpeed = 20;

    public bool IsFollowingMainCharacter { get; private set; }

    public override void StartFollowMainCharacter()
    {
        followMainCharacterRoutine?.Stop();
        if (IsDead) return;
        IsFollowingMainCharacter = true;
        if (Fights && DrawsEnemies) EnableAsTarget();
        followMainCharacterRoutine = StartRoutine(MovingToMainCharacter());
        Save();
    }

    public void StopFollowMainCharacter()
    {
        followMainCharacterRoutine?.Stop();
        if (!IsDead) movementController.ChangeState(CharacterState.Idle);
        DisableAsTarget();
        animator.SetBool(Attacking, false);
        IsFollowingMainCharacter = false;
        _enemy = null;
        canSwitchAttack = canMove = true;
        Save();
    }

    public void FindNewTarget()
    {
        _enemy = NearestHunter();
        if (_enemy == prev_enemy || !weapon.IsRanged) return;
        canSwitchAttack = true;
        prev_enemy = _enemy;
    }

    // ---- Events of his clips ----

    public override void Hit() => Land(DamageType.Hit);

    public override void Shoot() => Land(DamageType.Shoot);

    /// <summary>A gun goes on firing by itself for as long as its target is in sight.</summary>
    public void AttackCompleted()
    {
        if (IsDead) return;
        bool goesOn = LivingTarget is { } target && (!weapon.IsRanged || CanReach(target));
        animator.SetBool(Attacking, goesOn);
        if (!goesOn && movementController.State == CharacterState.Attacking) movementController.ChangeState(CharacterState.Idle);
        // A melee weapon frees his legs here; with a gun canMove stays as it was, so that he holds
        // his ground until Relax.
        canMove |= !weapon.IsRanged;
        canSwitchAttack = true;
    }

    public void Relax()
    {
        weaponController.OrNone()?.OnRelax();
        canSwitchAttack = canMove = true;
    }

    public void IdleCompleted()
    {
        int next = Chance.Range(0, IdleVariations);
        if (movementController.State != CharacterState.Idle || animator.IsInTransition) return;
        animator.SetInt("Idle", next);
        animator.SetTrigger("IdleChangeTrigger");
    }

    protected override void Frame()
    {
        base.Frame();
        if (_enemy != null && movementController.State == CharacterState.Attacking) movementController.TurnTowards(_enemy.Position, TurnSpeed);
    }

    private IEnumerator<Wait> MovingToMainCharacter()
    {
        while (!IsDead && PlayerMainCharacterController.Instance is { } hero)
        {
            navAgent.Avoidance = Avoidance.High;
            KeepUp(hero);
            // A melee swing with both flags down skips the step. A gun keeps stepping, because a
            // new target found there may release canSwitchAttack.
            if (weapon.IsRanged || canSwitchAttack || canMove) Step(hero);
            yield return Wait.Frame;
        }
    }

    private void Step(PlayerMainCharacterController hero)
    {
        if (hero.HuntingEnemiesCount > 0 && Refuge is { } refuge)
        {
            WalkTo(refuge, AtPoint);
            return;
        }
        if (!Fights || hero.HuntingEnemiesCount < 1) _enemy = null;
        else FindNewTarget();

        if (_enemy is not { } target)
        {
            if (canSwitchAttack && canMove) MoveToCharacter();
        }
        else if (!canSwitchAttack || animator.IsInTransition) return;
        else if (CanReach(target))
        {
            // A melee swing may begin while the state is still Attacking, since AttackCompleted
            // leaves it so when the fight goes on.
            movementController.Attack(target.Object, ignoreState: !weapon.IsRanged);
            canSwitchAttack = canMove = false;
        }
        else if (canMove)
        {
            animator.SetBool(Attacking, false);
            WalkTo(target.Position, 1);
        }
    }

    private bool CanReach(BaseCharacterController target)
    {
        float distance = Vector3.Distance(Position, target.Position);
        // The target's radius shortens the way: with a range of 1.5 and a radius of 0.5 he reaches
        // a target at 1.9, as 1.4 is left, but not one at 2.0, because equality is out of reach.
        if (weaponRange <= distance - (target.navAgent.OrNone()?.Radius ?? 0)) return false;
        var way = Euler.Direction(Position, target.Position);
        // A target on the very same spot gives no direction to cast in and counts as reached. What
        // the ray meets beyond the target doesn't block.
        return way == default || !PhysicsQuery.Ray(Position + Vector3.UnitY * EyeHeight, way, weaponRange, out var hit) || hit.Distance > distance;
    }

    private void Land(DamageType type)
    {
        if (IsDead || LivingTarget is not { } target) return;
        // Read before WearWeapon, which may break the weapon and leave him bare hands: the last
        // blow of a weapon that does 20 still does 20, not 5.
        int damage = weaponDamage;
        if (weaponController != null) weaponController.OnHit(true);
        else enemyAudioController?.PlayAtack(true);
        WearWeapon();
        Strike(target, damage, type);
        if (target.IsDead) FindNewTarget();
    }
}
