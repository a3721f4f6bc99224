using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>Marks the ground around it, and then strikes everybody of the hero's side who still stands there.</summary>
public sealed class SlamAttack : SpecialAttackController
{
    private const float FadeSeconds = 1;

    public Prop? AreaVisualizer;
    public ParticleEmitter? SlamEffect;
    public int SlamDamage, SpecialAttackNum = 1;

    /// <summary>From how far it begins, and how far it hurts.</summary>
    public float SlamMaxDistance = 5, SlamRadius = 2.5f;

    public override bool CanPerformAttack() => SkillCooldown < SkillCooldownTimer && characterController.DistanceToPlayer <= SlamMaxDistance;

    public override void PerformAttack()
    {
        isPerforming = true;
        AreaVisualizer?.Object.SetActive(true);
        AreaVisualizer?.Fade = 1;
        characterController.animator.SetTrigger(SpecialAttackNum == 2 ? "SpecialAttack2Trigger" : "SpecialAttack1Trigger");
    }

    /// <summary>The moment of its clip in which the ground shakes.</summary>
    public void SlamPerformed()
    {
        if (!isPerforming) return;
        foreach (var victim in Blast.Around(Position, SlamRadius, "Player")) victim.TakeDamage(SlamDamage, DamageType.Hit);
        SlamEffect?.Play();
        AreaVisualizer?.Object.SetActive(false);
        characterController.enemyAudioController?.PlayAtack(true);
    }

    public override void CancelAttack()
    {
        base.CancelAttack();
        AreaVisualizer?.Object.SetActive(false);
    }

    protected override void Frame()
    {
        base.Frame();
        if (isPerforming) AreaVisualizer?.Fade = MathF.Max(0, AreaVisualizer.Fade - GameTime.Delta / FadeSeconds);
    }
}
