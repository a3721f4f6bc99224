using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Marks the ground around it, or the half before it, and then strikes everybody of the hero's side who still stands there.</summary>
public class SlamAttack : SpecialAttackController
{
    private const float FadeSeconds = 1;

    /// <summary>Whoever is so near the edge of the marked ground has as good as left it.</summary>
    public const float Edge = 0.12f;

    public Prop? AreaVisualizer;
    public ParticleEmitter? SlamEffect;

    /// <summary>Shows what the blow does to all the ground that was marked.</summary>
    public Action? BreaksGround;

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

    /// <summary>Behind its back nobody is hit.</summary>
    public bool IsOnlyAhead;

    /// <summary>How near the hero must be for a slam to begin.</summary>
    public float SlamMaxDistance = 5;

    public override bool CanPerformAttack() => SkillCooldown < SkillCooldownTimer && characterController.DistanceToPlayer <= SlamMaxDistance;

    public override bool Marks(Vector3 place) => isPerforming && characterController.animator.StateTag == "Slam"
        && Vector3.Distance(area.Position with { Y = place.Y }, place)
            < area.Object.Need<Collider>().Radius + Edge + PlayerMainCharacterController.Instance!.navAgent.Radius
        && IsBeforeIt(place);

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
        area.Hurt(SlamDamage, DamageType.Hit, characterController, IsBeforeIt);
        SlamEffect?.Play();
        BreaksGround?.Invoke();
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

    private bool IsBeforeIt(Vector3 place) => !IsOnlyAhead || Vector3.Dot(place - Position, Object.Forward) > Edge;

    protected override void Frame()
    {
        base.Frame();
        if (isPerforming) AreaVisualizer?.Fade = MathF.Max(0, AreaVisualizer.Fade - GameTime.Delta / FadeSeconds);
    }
}
