using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Legs that only know how to get away.</summary>
public sealed class FaunaMovementController : BaseMovementController
{
    /// <summary>What is free between the middles of two who have fled the same way.</summary>
    private const float Apart = 1.6f;

    /// <summary>It comes to rest so far from anybody who isn't an animal, or it would stand between him and whoever creeps up to him.</summary>
    private const float AwayFromPeople = 4;

    private const int Tries = 8;

    /// <summary>Straight away from the hero, and to where no other stands. Where there is no ground to run to, it stays.</summary>
    public void RunAway()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        for (int left = Tries; left > 0; left--)
        {
            var far = Position + Euler.Direction(hero.Position, Position) * Chance.Range(5f, 15f);
            if (!NavQuery.Nearest(far, 2, out var refuge, NavQuery.Walkable)) return;
            if (left > 1 && IsTaken(refuge)) continue;
            if (MoveTo(refuge, 0.5f)) Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
            return;
        }
    }

    private bool IsTaken(Vector3 refuge)
    {
        foreach (var other in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (other is { IsDead: false, navAgent: { } legs } && other.Object != Object
                && Vector3.Distance(refuge, legs.HasPath ? legs.Destination : other.Position) < (other is FaunaCharacterController ? Apart : AwayFromPeople)) return true;
        return false;
    }

    public override void ChangeState(CharacterState newState)
    {
        if (newState == CharacterState.Dead && State != newState) animator.SetTrigger("Dead");
        base.ChangeState(newState);
    }

    protected override void Started() => Stop();
}
