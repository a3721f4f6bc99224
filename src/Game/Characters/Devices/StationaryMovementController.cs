using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>The state of a character that never moves, and its straight distance to the hero.</summary>
public class StationaryMovementController : BaseMovementController
{
    /// <summary>Whether it fires at the hero, or will in a moment.</summary>
    public bool IsFighting;

    public override bool IsOnHunt => IsFighting;

    public override void ChangeState(CharacterState newState) => State = newState;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { } hero) distanceToPlayer = Vector3.Distance(Position, hero.Position);
    }
}
