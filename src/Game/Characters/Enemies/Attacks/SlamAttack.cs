using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Marks the ground around it, and then strikes everybody of the hero's side who still stands there.</summary>
public class SlamAttack : SpecialAttackController
{
    private const float FadeSeconds = 1;

    public Prop? AreaVisualizer;
    public ParticleEmitter? SlamEffect;

    /// <summary>Shown from the blow to the end of the clip.</summary>
    public SceneObject? SlamEffectObject;

    /// <summary>The volume in which it hurts.</summary>
    public CharacterVolume area = null!;
    public int SlamDamage, SpecialAttackNum = 1;

    /// <summary>Called as its wind-up begins.</summary>
    /// <returns>Whether the player has been told of such an attack for the first time.</returns>
    public Func<bool> Announce = static () => false;

    protected bool IsExplained { get; private set; }

    public override int Damage => SlamDamage;

    private string Trigger => $"SpecialAttack{SpecialAttackNum}Trigger";

    /// <summary>How near the hero must be for a slam to begin.</summary>
    public float SlamMaxDistance = 5;

    public override bool CanPerformAttack() => SkillCooldown < SkillCooldownTimer && characterController.DistanceToPlayer <= SlamMaxDistance;

    public override bool Marks(Vector3 place) => isPerforming && characterController.animator.StateTag == "Slam"
        && Vector3.Distance(Position, place) < area.Object.Need<Collider>().Radius + PlayerMainCharacterController.Instance!.navAgent.Radius;

    /// <summary>It isn't ready for so many seconds more.</summary>
    public virtual void HoldBack(float seconds) => SkillCooldownTimer = MathF.Min(SkillCooldownTimer, SkillCooldown - seconds);

    public override void PerformAttack()
    {
        isPerforming = true;
        IsExplained = Announce();
        AreaVisualizer?.Object.SetActive(true);
        AreaVisualizer?.Fade = 1;
        if (SpecialAttackNum is 1 or 2) characterController.animator.SetTrigger(Trigger);
    }

    /// <summary>The moment of its clip in which the ground shakes.</summary>
    public virtual void SlamPerformed()
    {
        if (!isPerforming) return;
        area.Hurt(SlamDamage, DamageType.Hit, characterController);
        SlamEffect?.Play();
        SlamEffectObject?.SetActive(true);
        AreaVisualizer?.Object.SetActive(false);
        characterController.enemyAudioController?.PlayAtack(true);
    }

    public override void SpecialCompleted()
    {
        base.SpecialCompleted();
        SlamEffectObject?.SetActive(false);
    }

    public override void CancelAttack()
    {
        base.CancelAttack();
        characterController.animator.ResetTrigger(Trigger); // or it would still begin, and nothing would end it
        SlamEffectObject?.SetActive(false);
        AreaVisualizer?.Object.SetActive(false);
    }

    protected override void Frame()
    {
        base.Frame();
        if (isPerforming) AreaVisualizer?.Fade = MathF.Max(0, AreaVisualizer.Fade - GameTime.Delta / FadeSeconds);
    }
}
