using Tavrel.Game.Core;
using Tavrel.Game.Hazards;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>The Volunteer: sturdy while he is on his feet, and open for as long as he has missed, has turned, or sits and listens.</summary>
public sealed class VolunteerController : EnemyCharacterController
{
    /// <summary>How long a letter from home seats him.</summary>
    public const float SecondsOfListening = 5;

    private const string Open = "Open";

    /// <summary>Percent of a blow that does nothing while he is on his feet.</summary>
    public int Composure = 60;

    public bool IsOpen => animator.StateTag == Open;

    protected override int HeldBack => IsOpen ? 0 : Composure;

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        Armor = HeldBack;
        return base.TakeDamage(damage, tDamage, playSound, isPlayerHit, headshotChance);
    }

    /// <summary>Lets the Volunteer sit down until the letter is over, whatever he was about to do.</summary>
    public void Listen()
    {
        if (IsDead || movementController is not { } legs) return;
        foreach (var special in legs.SpecialAttacksList) special.SpecialCompleted(); // and it isn't ready again for a while
        animator.ResetTrigger("SpecialAttack1Trigger");
        legs.ChangeState(BaseMovementController.CharacterState.Attacking);
        legs.canSwitchAttack = false;
        animator.SetTrigger("Sit");
    }

    /// <summary>Whoever stands in his way.</summary>
    /// <returns>Whether somebody did.</returns>
    public bool Tramples(float within)
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || Vector3.Distance(Position, hero.Position) > within) return false;
        enemyAudioController?.PlaySpecialAtack(true);
        Wound(hero, HitDamage * 3 / 2, DamageType.Hit);
        return true;
    }
}

/// <summary>
/// The Volunteer takes eleven steps in a straight line, whatever stands there, and turns. Whoever has watched him knows where the last one ends.
/// </summary>
public sealed class ElevenSteps : SpecialAttackController, IRunsALane
{
    public const int Steps = 11;
    public const float StepLength = 0.95f, Reach = 1.1f;

    private const float SecondsAStep = 0.15f;

    private Routine? run;

    public SoundClip? sound;
    public ParticleEmitter? dust;

    public float Length => Steps * StepLength + Reach;

    public float ToRun { get; private set; }

    /// <summary>Not for somebody whom eleven steps don't reach.</summary>
    public override bool CanPerformAttack() => SkillCooldown < SkillCooldownTimer && characterController.DistanceToPlayer < Steps * StepLength
        && characterController.animator.StateTag is "Idle" or "";

    public override bool Marks(Vector3 place) =>
        isPerforming && characterController.animator.StateTag is "Slam" or "Special" && IsOnLane(place, Length, Reach);

    public override void PerformAttack()
    {
        isPerforming = true;
        characterController.animator.SetTrigger("SpecialAttack1Trigger");
    }

    /// <summary>Clip event: he has counted.</summary>
    public void StepsBegun()
    {
        if (isPerforming) run = StartRoutine(Run());
    }

    public override void SpecialCompleted()
    {
        Halt();
        base.SpecialCompleted();
    }

    public override void CancelAttack()
    {
        Halt();
        base.CancelAttack();
    }

    private void Halt()
    {
        run?.Stop();
        ToRun = 0;
    }

    private IEnumerator<Wait> Run()
    {
        var boss = (VolunteerController)characterController;
        var way = Object.Forward;
        bool hasHit = false;
        Object.Get<NavObstacle>()?.Enabled = false;
        boss.navAgent.Enabled = true;
        for (int step = 0; step < Steps; step++)
        {
            SoundSource.PlayAt(sound, Position);
            dust?.Play();
            ToRun = Length - step * StepLength;
            for (float passed = 0; passed < SecondsAStep; passed += GameTime.Delta)
            {
                // At a wall he marks time until the eleventh, and so he does at the beams, behind which the hero couldn't get at him.
                if (!IHurtsHero.IsArmedAt(Position + way * Reach)) boss.navAgent.Move(way * (StepLength / SecondsAStep * GameTime.Delta));
                hasHit = hasHit || boss.Tramples(Reach);
                yield return Wait.Frame;
            }
        }
        ToRun = 0;
        boss.animator.SetTrigger("Turned");
        Object.Yaw += 180;
    }
}
