using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>The state of a character that never moves, and its straight distance to the hero.</summary>
public class StationaryMovementController : BaseMovementController
{
    public override void ChangeState(CharacterState newState) => State = newState;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { } hero) distanceToPlayer = Vector3.Distance(Position, hero.Position);
    }
}
