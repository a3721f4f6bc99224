/*
 * Steps and tests that a Behaviour runs for its character: first the actions of the current state,
 * then, while AllowStateTransition holds, its decisions. Progress lies in flags on the character
 * and the behaviour. For clips, Initialize raises a flag so that the first Execute can begin one;
 * Execute lowers it and then waits until it is raised again.
 */
namespace AIBehaviour;

/// <summary>One idle clip after another.</summary>
public sealed class StayIdle : Action
{
    public override void Initialize(Behaviour behaviour) => behaviour.CharacterController.IsIdleCompleted = true;

    public override void Execute(Behaviour behaviour)
    {
        var character = behaviour.CharacterController;
        if (!character.IsIdleCompleted) return;
        character.Stop();
        character.StayIdle();
        character.IsIdleCompleted = false;
    }
}

public sealed class SearchForTarget : Action
{
    public override void Execute(Behaviour behaviour) => behaviour.CharacterController.SearchForTarget();
}

public sealed class MoveToTarget : Action
{
    public override void Execute(Behaviour behaviour)
    {
        // The base MoveTo refuses a point within 0.25 of the last destination, so calling it in
        // every step doesn't restart the walk until the target has moved.
        var character = behaviour.CharacterController;
        if (character.AttackTarget.OrNone() is { } target) character.MoveTo(target.Position);
    }
}

/// <summary>Attacks, and holds the state until the clip has ended. Between two attacks there is one frame in which it can change.</summary>
public sealed class AttackTarget : Action
{
    public override void Initialize(Behaviour behaviour) => behaviour.CharacterController.IsAttackCompleted = true;

    public override void Execute(Behaviour behaviour)
    {
        var character = behaviour.CharacterController;
        if (!character.IsAttackCompleted) return;
        // After a clip AllowStateTransition is still false, so this pass only raises it and the
        // decisions run; the next pass attacks if state and target remain.
        if (character.AttackTarget.OrNone() is not { } target || !behaviour.AllowStateTransition)
        {
            behaviour.AllowStateTransition = true;
            return;
        }
        character.Stop();
        character.LookAt(target.Position);
        character.Attack();
        if (character.currentCombatAnimation == null) return; // nothing has begun that could end
        character.IsAttackCompleted = behaviour.AllowStateTransition = false;
    }
}

/// <param name="HealthThreshold">Of what he began with.</param>
public sealed class IsHealthBelowThreshold(float HealthThreshold = 0.25f) : Decision
{
    /// <summary>
    /// From 100 at the start, 0.25 gives a limit of 25: 24 is below it, 25 isn't.
    /// </summary>
    public override bool Decide(Behaviour behaviour) =>
        HealthThreshold * behaviour.CharacterController.CharacterInfo.health > behaviour.CharacterController.health;
}

public sealed class IsTargetInAggressionRange : Decision
{
    /// <summary>
    /// Measures no distance: having a target is enough.
    /// </summary>
    public override bool Decide(Behaviour behaviour) => behaviour.CharacterController.AttackTarget.OrNone() != null;
}

public sealed class IsTargetInCombatRange : Decision
{
    public override bool Decide(Behaviour behaviour) => behaviour.CharacterController.IsTargetAvailableForCombat();
}
