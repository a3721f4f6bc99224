using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// Rings for the others: every enemy in earshot who finds a way comes running, and some bells put heart into those who already fight. It is only made
/// while somebody has use for it.
/// </summary>
public sealed class CallAttack : SpecialAttackController
{
    public float CallRadius = 14;

    /// <summary>The share of their full health that those who fight get back.</summary>
    public float Heals;

    public ParticleEmitter? CallEffect;

    /// <summary>Flies from the bell to each whom it heals, and rises from him.</summary>
    public ParticleStyle? Comfort;

    public SoundClip? sound;

    /// <summary>Tells the player, once, what to do about it.</summary>
    public Action? Announce;

    /// <summary>It is raised, and somebody will get his health back when it sounds.</summary>
    public bool IsAboutToHeal { get; private set; }

    public override bool CanPerformAttack()
    {
        if (SkillCooldown >= SkillCooldownTimer) return false;
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
            if (Hears(other) != null || Needs(other) != null) return true;
        return false;
    }

    public override void PerformAttack()
    {
        isPerforming = true;
        IsAboutToHeal = LocationSettings.Instance!.EnemyBaseControllers.Exists(other => Needs(other) != null);
        if (IsAboutToHeal) Announce?.Invoke();
        characterController.animator.SetTrigger("SpecialAttack1Trigger");
    }

    public override void CancelAttack()
    {
        base.CancelAttack();
        IsAboutToHeal = false;
    }

    /// <summary>The end of its clip, or of one in which it drops the bell.</summary>
    public override void SpecialCompleted()
    {
        IsAboutToHeal = false;
        base.SpecialCompleted();
    }

    /// <summary>Clip event: a blow has made it drop the bell.</summary>
    public void Silenced() => IsAboutToHeal = false;

    /// <summary>Clip event: the bell sounds.</summary>
    public void CallPerformed()
    {
        if (!isPerforming) return;
        IsAboutToHeal = false;
        CallEffect?.Play();
        SoundSource.PlayAt(sound, Position);
        foreach (var other in LocationSettings.Instance!.EnemyBaseControllers)
        {
            Hears(other)?.ComeRunning();
            if (Needs(other) is not { } hurt) continue;
            hurt.Recover((int)(Heals * hurt.StartHealth));
            ShowWhomItHeals(hurt);
        }
    }

    private void ShowWhomItHeals(EnemyCharacterController hurt)
    {
        const float Chest = 1.2f, Arch = 0.8f, Between = 0.25f;
        if (Comfort is not { } sparks) return;
        var way = hurt.Position - Position;
        int count = (int)(way.Length() / Between);
        for (int i = 0; i < count; i++)
        {
            float share = (float)i / count;
            ParticleQueue.Emit(sparks, Position + way * share + Vector3.UnitY * (Chest + Arch * MathF.Sin(share * MathF.PI)), 1, way * 0.3f);
        }
        ParticleQueue.Emit(sparks, hurt.Position + Vector3.UnitY * Chest, 16, Vector3.UnitY);
    }

    /// <summary>One of those who fight beside it, if he has lost as much health as he would get back.</summary>
    private EnemyCharacterController? Needs(BaseCharacterController other) =>
        Heals > 0 && other != characterController && other is EnemyCharacterController { IsDead: false, movementController.isHunting: true } one
            && one.Health <= (1 - Heals) * one.StartHealth && Vector3.Distance(Position, one.Position) <= CallRadius ? one : null;

    private EnemyMovementController? Hears(BaseCharacterController other) =>
        other is { isPathToPlayerAvailable: true } && other != characterController
            && other.MovementController is EnemyMovementController { isHunting: false, Enabled: true } legs
            && Vector3.Distance(Position, other.Position) <= CallRadius ? legs : null;
}
