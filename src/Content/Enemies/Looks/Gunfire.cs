namespace Tavrel.Content.Enemies;

/// <summary>
/// Draws the line of an enemy's shot, and lets his weapon be heard: when he takes aim, when he misses, and when it is loaded again.
/// It changes no outcome.
/// </summary>
internal sealed class Gunfire : Component
{
    private const float Step = 0.45f, Chest = 1.25f;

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
        NavQuery.IsClear(Position, Position + Object.Forward * Shooter.movementController!.distanceToHunt + Object.Right, out var end);
        Trace(end);
    }

    private void Trace(Vector3 ground)
    {
        if (Weapon is not { Impact.Tracers: > 0, Tip: { } muzzle } gun) return;
        gun.Object.GetInParent<BoneAttachment>()?.Settle();
        Vector3 from = muzzle.Position, to = ground + Vector3.UnitY * Chest, way = Vector3.Normalize(to - from);
        for (float along = 0; along < Vector3.Distance(from, to) - 1; along += Step) ParticleQueue.Emit(gun.Impact.Trail, from + way * along, 1,
            way * 6);
    }
}
