using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// Rings for the others in earshot: who is at rest begins to hunt, and who is badly hurt takes heart. It is only made while one of them needs it.
/// </summary>
public sealed class CallAttack : SpecialAttackController
{
    private const float BadlyHurt = 0.6f;
    private const int Sparks = 14;

    public float CallRadius = 14;

    /// <summary>The share of their health that the others get back; 0 for a call that only wakes them.</summary>
    public float Heartens;
    public ParticleEmitter? CallEffect;
    public SoundClip? sound;

    public override bool CanPerformAttack()
    {
        if (SkillCooldown >= SkillCooldownTimer) return false;
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
            if (IsWoken(other) || IsHeartened(other)) return true;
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
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (IsHeartened(other)) Hearten(other);
            if (IsWoken(other)) ((EnemyMovementController)other.MovementController).HeroSpotted();
        }
    }

    private void Hearten(BaseCharacterController other)
    {
        int healed = Math.Min((int)(other.StartHealth * Heartens), other.StartHealth - other.Health);
        other.Health += healed;
        FloatingTextController.CreateFloatingText($"+ {healed}", other.Object);
        CallEffect?.Emit(Sparks, other.Position + Vector3.UnitY);
    }

    private bool IsWoken(BaseCharacterController other) =>
        Hears(other) && other.MovementController is EnemyMovementController { isHunting: false, Enabled: true };

    /// <summary>Those who are a fight by themselves don't listen.</summary>
    private bool IsHeartened(BaseCharacterController other) => Heartens > 0 && Hears(other) && !other.IsDead && other.MovementController.IsOnHunt
        && other.Health < other.StartHealth * BadlyHurt && !other.Classifications.Contains(Classification.Miniboss);

    private bool Hears(BaseCharacterController other) =>
        other != null && other != characterController && Vector3.Distance(Position, other.Position) <= CallRadius;
}
