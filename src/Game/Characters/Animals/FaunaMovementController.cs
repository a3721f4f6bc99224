using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Legs that only know how to get away.</summary>
public sealed class FaunaMovementController : BaseMovementController
{
    /// <summary>Straight away from the hero. Where there is no ground to run to, it stays.</summary>
    public void RunAway()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var far = Position + Euler.Direction(hero.Position, Position) * Chance.Range(5f, 15f);
        if (NavQuery.Nearest(far, 2, out var refuge, NavQuery.Walkable) && MoveTo(refuge, 0.5f))
            Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
    }

    public override void ChangeState(CharacterState newState)
    {
        if (newState == CharacterState.Dead && State != newState) animator.SetTrigger("Dead");
        base.ChangeState(newState);
    }

    protected override void Started() => Stop();
}
