namespace Tavrel.Content.Npcs;

/// <summary>Whoever turns up where the hero stands does so beside him.</summary>
internal sealed class LeavesRoom : Component
{
    protected override void SwitchedOn()
    {
        if (PlayerMainCharacterController.IsArriving || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        if (Vector3.Distance(hero.Position, Position) < TalkStance.TooNear) Object.Position = TalkStance.PlaceBefore(hero.Position, Position);
    }
}
