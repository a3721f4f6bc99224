/*
 * Marks the hero as taken for another while he is inside this volume. On entry, living enemies who
 * are hunting lose sight of him; leaving the volume, or switching it off, clears the mark.
 */
namespace Tavrel.Content.Npcs;

/// <summary>Whoever hunts the hero loses him when he stands here, and nobody else looks at him.</summary>
internal sealed class TakenForAnother : Component
{
    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag || PlayerMainCharacterController.Instance is not { } hero) return;
        hero.IsTakenForAnother = true;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is EnemyCharacterController { IsDead: false,
                movementController: EnemyMovementController { isHunting: true } legs }) legs.LoseSight();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) Leave();
    }

    /// <summary>
    /// The hero may still be inside at that moment, so the mark is cleared here too.
    /// </summary>
    protected override void SwitchedOff() => Leave();

    private static void Leave()
    {
        if (PlayerMainCharacterController.Instance is { } hero) hero.IsTakenForAnother = false;
    }
}
