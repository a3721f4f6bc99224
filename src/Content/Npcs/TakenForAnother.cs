namespace Tavrel.Content.Npcs;

/// <summary>Whoever hunts the hero loses him when he stands here, and nobody else looks at him.</summary>
internal sealed class TakenForAnother : Component
{
    public static void Begin()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        hero.IsTakenForAnother = true;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is EnemyCharacterController { IsDead: false,
                movementController: EnemyMovementController { isHunting: true } legs }) legs.LoseSight();
    }

    public static void End()
    {
        if (PlayerMainCharacterController.Instance is { } hero) hero.IsTakenForAnother = false;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) Begin();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) End();
    }

    protected override void SwitchedOff() => End();
}
