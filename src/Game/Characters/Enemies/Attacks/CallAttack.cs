using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Rings for the others: every enemy in earshot who finds a way comes running. It is only made while one of them is still at rest.</summary>
public sealed class CallAttack : SpecialAttackController
{
    public float CallRadius = 14;
    public ParticleEmitter? CallEffect;
    public SoundClip? sound;

    public override bool CanPerformAttack()
    {
        if (SkillCooldown >= SkillCooldownTimer) return false;
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
            if (Hears(other) != null) return true;
        return false;
    }

    public override void PerformAttack()
    {
        isPerforming = true;
        characterController.animator.SetTrigger("SpecialAttack1Trigger");
    }

    /// <summary>Clip event: the bell sounds.</summary>
    public void CallPerformed()
    {
        if (!isPerforming) return;
        CallEffect?.Play();
        SoundSource.PlayAt(sound, Position);
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers) Hears(other)?.ComeRunning();
    }

    private EnemyMovementController? Hears(BaseCharacterController other) =>
        other is { isPathToPlayerAvailable: true } && other != characterController
            && other.MovementController is EnemyMovementController { isHunting: false, Enabled: true } legs
            && Vector3.Distance(Position, other.Position) <= CallRadius ? legs : null;
}
