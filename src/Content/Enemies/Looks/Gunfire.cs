namespace Tavrel.Content.Enemies;

/// <summary>
/// Draws the line of an enemy's shot, and lets his weapon be heard: when he takes aim, when he misses, and when it is loaded again.
/// It changes no outcome.
/// </summary>
internal sealed class Gunfire : Component
{
    private const float Chest = 1.25f;

    private static readonly SoundClip cocks = Audio.Clip("lock-cocks")!, shuts = Audio.Clip("lock-shuts")!;

    private EnemyCharacterController Shooter => Object.Need<EnemyCharacterController>();

    private WeaponController? Weapon =>
        Shooter is SurvivorCharacterController bot ? bot.weaponGO.OrNone()?.Get<WeaponController>() : Shooter.weaponController;

    // Events of his clips.

    private void BlowBegun()
    {
        if (Weapon is { Impact.Tracers: > 0 }) SoundSource.PlayAt(cocks, Position);
    }

    private void AttackCompleted()
    {
        if (Weapon is { Impact.Tracers: > 0 }) SoundSource.PlayAt(shuts, Position);
    }

    private void Shoot()
    {
        if (Shooter.movementController!.characterToHunt.OrNone() is { } victim) Trace(victim.Position);
    }

    private void AttackWide()
    {
        Weapon?.OnHit(false);
        Shooter.SayDodged();
        NavQuery.IsClear(Position, Position + Object.Forward * Shooter.movementController!.distanceToHunt, out var end);
        Trace(end);
    }

    private void Trace(Vector3 ground)
    {
        if (Weapon is { } gun) Shots.Show(gun, Position, ground + Vector3.UnitY * Chest);
    }
}
