namespace Tavrel.Game.Characters;

/// <summary>Keeps its distance, steps aside between its shots, and runs once when it is told to.</summary>
public class EnemyMovementControllerShooting : EnemyMovementController
{
    /// <summary>Times what a way should take. Whoever hasn't got there by then has somebody before him, and shoots.</summary>
    private const float Patience = 1.5f;

    /// <summary>Set once he has reloaded after a miss and nobody has come near him meanwhile: he is open no longer.</summary>
    public const string HasReloaded = "HasReloaded";

    private const float SecondsToReload = 1.4f, Near = 4;

    private BaseCharacterController? prevTargetToHunt;
    private double relocationEnds;

    /// <summary>Seconds of shooting from one place.</summary>
    public float relocationDelay = 3;
    public float relocationTimer;
    public bool onRelocation, CanRunAway;

    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        canSwitchAttack |= characterToHunt != prevTargetToHunt;
        prevTargetToHunt = characterToHunt;
        animator.SetBool(HasReloaded, IsOpen && distanceToHunt > Near && animator.Progress * animator.Length > SecondsToReload);
        EndAttack();
        if (isJumping || navAgent.Link != null)
        {
            MoveToPlayer(0.1f);
            return;
        }

        // A way ends on arrival, but also when the enemy is stopped, which raises no event.
        onRelocation &= State == CharacterState.Moving && GameTime.Now < relocationEnds;
        if (canSwitchAttack && !performingSpecialAttack) ChangePlace();
        if (onRelocation || !Engages()) return;

        FaceWay(characterToHunt);
        if (distanceToPlayer >= CloseAttackRange && IsFree)
        {
            if (!Chase(characterToHunt)) return;
            canSwitchAttack = true;
        }
        else if (!Fight(characterToHunt, distanceToHunt)) return;
        if (State == CharacterState.Attacking) relocationTimer += GameTime.Delta;
        HeroSpotted();
    }

    /// <summary>The moment of a clip in which it lowers its weapon.</summary>
    public void Relax() => AttackCompleted();

    private void ChangePlace()
    {
        if (CanRunAway) Relocate(-Object.Forward * Chance.Range(9f, 12f));
        else if (relocationTimer >= relocationDelay) Relocate(Object.Right * (Chance.Percent(50) ? -Chance.Range(2.5f, 4f) : 1));
    }

    private void Relocate(Vector3 by)
    {
        CanRunAway = false;
        relocationTimer = 0;
        if (!MoveTo(Position + by, 0.3f)) return;
        CloseRangeAttack(false);
        onRelocation = true;
        relocationEnds = GameTime.Now + Patience * MathF.Max(by.Length(), navAgent.RemainingDistance) / navAgent.Speed;
    }
}
