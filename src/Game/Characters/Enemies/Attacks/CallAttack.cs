using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// Rings for the others: every enemy in earshot who finds a way comes running. It is only made while one of them is still at rest. Whoever shoots the
/// ringer hears the bell fall, and so do they.
/// </summary>
public sealed class CallAttack : SpecialAttackController
{
    /// <summary>Until a bell has fallen to the ground.</summary>
    private const float SecondsOfAFall = 0.7f;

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
        if (isPerforming) Ring();
    }

    protected override void Created()
    {
        base.Created();
        characterController.OnDeath += _ =>
        {
            if (Object.Get<RagdollDie>() is { felledBy: DamageType.Shoot }) StartRoutine(DropTheBell());
        };
    }

    private IEnumerator<Wait> DropTheBell()
    {
        yield return Wait.Seconds(SecondsOfAFall);
        Ring();
    }

    private void Ring()
    {
        CallEffect?.Play();
        SoundSource.PlayAt(sound, Position);
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers) Hears(other)?.ComeRunning();
    }

    private EnemyMovementController? Hears(BaseCharacterController other) =>
        other is { isPathToPlayerAvailable: true } && other != characterController
            && other.MovementController is EnemyMovementController { isHunting: false, Enabled: true } legs
            && Vector3.Distance(Position, other.Position) <= CallRadius ? legs : null;
}
