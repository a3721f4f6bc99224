/*
 * Runs a fighter by a behaviour drawn at random from his CharacterSheet, which Frame executes
 * until he dies. SearchForTarget picks AttackTarget and measures LinearDistanceToAttackTarget, and
 * the checks of reach and the choice of an attack rely on both. Attack only picks a clip and
 * starts it; the damage comes later, when an event of the clip calls Land through
 * AttackAnimationHit or AttackAnimationShoot. A blow against him goes through TakeDamage, where
 * dodge and armour are applied, and may end in Die.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Character;

/// <summary>One who decides by himself: he runs a <see cref="AIBehaviour.Behaviour"/> of his sheet, whose actions and decisions ask him to
/// act.</summary>
public sealed class AICharacterController : BaseCharacterController, ISelectable
{
    private const float VisualsDisablingDistance = 30;
    private const int Accuracy = 100, LeastDamage = 1, MostDamage = 999, Fall = 200;

    private static readonly Vector3 notificationHeightAdjustment = new(0, 2, 0), raycastHeightAdjustment = Vector3.UnitY;

    private int armor, dodge;
    private AIBehaviour.Behaviour? activeBehaviour;
    private DismemberEnemyController? dismemberController;

    public CharacterSheet CharacterInfo = null!;
    public SceneObject? ObjectMarker, RenderParent;
    public ParticleEmitter? BloodEffect;

    /// <summary>Set by the ends of his clips.</summary>
    public bool IsAttackCompleted { get; set; }
    public bool IsIdleCompleted { get; set; }

    public float AggressionRange { get; private set; }
    public CombatAnimation? currentCombatAnimation { get; private set; }
    public override Faction GetFaction => CharacterInfo.characterFaction;

    public bool Selected
    {
        set => ObjectMarker.OrNone()?.SetActive(value);
    }

    /// <summary>The nearest whom he hates. One whom he doesn't see counts as twice as far away.</summary>
    public void SearchForTarget()
    {
        // Cleared first, so that he ends without a target if nobody in range is hostile.
        AttackTarget = null;
        float least = float.MaxValue;
        for (int i = 0; i < ActiveBaseCharatersList.Count; i++)
        {
            var other = ActiveBaseCharatersList[i];
            float distance = Vector3.Distance(Position, other.Position);
            if (distance > AggressionRange || !CharacterInfo.IsFactionHostile(other.GetFaction)) continue;
            // Doubling changes the ranking but not the range check above. A hidden enemy at 4
            // scores 8: he loses to a visible one at 7 but wins against one at 9. Volumes block
            // sight here, though not in IsTargetAvailableForCombat.
            float score = Sees(other, distance, volumesToo: true) ? distance : 2 * distance;
            if (score >= least) continue;
            least = score;
            AttackTarget = other;
        }
        // This is the true distance, not the score. It is 0 without a target, so a reader must
        // check AttackTarget too.
        LinearDistanceToAttackTarget = AttackTarget == null ? 0 : Vector3.Distance(Position, AttackTarget.Position);
    }

    public bool IsTargetAvailableForCombat()
    {
        // Starting below zero keeps someone without attacks from reaching anything, even at
        // distance 0.
        float reach = -1;
        foreach (var attack in CharacterInfo.AttacksList) reach = MathF.Max(reach, attack.Info.Range);
        return AttackTarget.OrNone() is { } target && LinearDistanceToAttackTarget <= reach && Sees(target, LinearDistanceToAttackTarget);
    }

    public override bool MoveTo(Vector3 point)
    {
        // The walking clip starts only if the base class accepts the move, so a refused one leaves
        // the animation as it was.
        if (!base.MoveTo(point)) return false;
        Animate(CharacterInfo.GetMovementAnimation(), "Moving", "MovePattern", "SpecificMove");
        return true;
    }

    public void StayIdle() => Animate(CharacterInfo.GetIdleAnimation(), "Idling", "IdlePattern", "SpecificIdle");

    /// <summary>Begins one of the attacks that reach so far. Without any, <see cref="currentCombatAnimation"/> is none.</summary>
    public void Attack()
    {
        // The draw is limited to attacks that reach the target: with ranges 2 and 15 and a target
        // at 6, only the second can come up. The list isn't empty here, because the check before
        // it has compared the longest range with the same distance.
        currentCombatAnimation = !IsTargetAvailableForCombat() ? null : CharacterSheet.GetRandomAnimatioByWeight(
            CharacterInfo.AttacksList.FindAll(attack => attack.Info.Range >= LinearDistanceToAttackTarget));
        if (currentCombatAnimation is not { } attack || animator == null) return;
        animator.SetBool("Idling", false);
        animator.SetBool("Moving", false);
        animator.SetBool("Attacking", true);
        animator.SetInt("AttackPattern", attack.Info.AnimationPattern);
        animator.SetInt("SpecificAttack", attack.Info.SpecificAnimationIndex);
        animator.SetFloat("AttackSpeedMultiplayer", attack.AttackSpeed);
        // The trigger comes last, so that pattern, index and speed are already set when the
        // animator reacts to it.
        animator.SetTrigger("AttackTrigger");
    }

    // ---- Events of his clips ----

    public void IdleAnimationCompleted() => IsIdleCompleted = true;
    /// <summary>
    /// The flag stays true until something outside this class sets it back, and the same goes for
    /// IsIdleCompleted.
    /// </summary>
    public void AttackAnimationCompleted() => IsAttackCompleted = true;
    public void AttackAnimationHit() => Land(DamageType.Hit);
    public void AttackAnimationShoot() => Land(DamageType.Shoot);

    /// <summary>
    /// Returns the damage dealt, or 0 for a miss. Types other than Hit and Shoot skip the dodge
    /// roll, the armour and the limits.
    /// </summary>
    public override int TakeDamage(int damage, DamageType damageType, BaseCharacterController? source, int hitAccuracy)
    {
        if (damageType is DamageType.Hit or DamageType.Shoot)
        {
            // The roll runs from 0 to 99. With accuracy 100 and dodge 20 the threshold is 80, so
            // 81 to 99 miss, which is 19 in 100.
            if (Chance.Range(0, 100) > hitAccuracy - dodge)
            {
                Tell(Translations.Format("CombatNotice/Miss"), NotificationType.Text);
                return 0;
            }
            BloodEffect.OrNone()?.Play();
            // Armour is subtracted as points, not as a percentage: 12 against armour 5 leaves 7,
            // and against armour 20 it leaves 1.
            damage = Math.Clamp(damage - armor, LeastDamage, MostDamage);
        }
        health -= damage;
        // Health may fall below zero. The check of IsDead keeps further blows to the body from
        // running Die again.
        if (health <= 0 && !IsDead) Die();
        Tell($"-{damage}", NotificationType.Damage);
        return damage;
    }

    public override void Die()
    {
        IsDead = true;
        LeaveTheFight();
        Stop();
        // Frame skips a missing behaviour, so from here on he decides nothing more.
        activeBehaviour = null;
        dismemberController?.DismemberPartsActiveOnDie();
        if (ragdollDie != null) ragdollDie.EnableRagdoll(Fall, 0, 0, 0);
        else animator?.SetTrigger("DieTrigger");
    }

    protected override void Created()
    {
        base.Created();
        dismemberController = Object.Get<DismemberEnemyController>();
        Selected = false;
    }

    protected override void Started()
    {
        base.Started();
        (health, armor, dodge, AggressionRange) = (CharacterInfo.health, CharacterInfo.armor, CharacterInfo.dodge, CharacterInfo.aggressionRange);
        // Without a variant he has no behaviour and doesn't act by himself, but he can still be
        // hit and die.
        if (CharacterInfo.BehaviourVariant.Count == 0) return;
        activeBehaviour = new(Chance.Of(CharacterInfo.BehaviourVariant));
        activeBehaviour.Initialize(this);
    }

    protected override void Frame()
    {
        activeBehaviour?.ExecuteBehaviour();
        // Only the visuals are switched off beyond this distance from the camera; the behaviour
        // above runs on.
        if (RenderParent != null && Camera.Main is { } camera)
            RenderParent.SetActive(Vector3.Distance(Position, camera.Position) <= VisualsDisablingDistance);
    }

    private void Land(DamageType kind)
    {
        // Attack and target are read at the moment of the event, so if the target has changed
        // during the clip, the new one takes the blow.
        if (currentCombatAnimation is { } attack) AttackTarget.OrNone()?.TakeDamage(attack.Damage, kind, this, Accuracy);
    }

    /// <summary>
    /// The ray runs one unit above the line between the two positions, and any hit within the
    /// distance means not seen. The layers must therefore leave out the characters' own colliders,
    /// or a target would hide himself.
    /// </summary>
    private bool Sees(BaseCharacterController other, float distance, bool volumesToo = false) => !PhysicsQuery.Ray(Position + raycastHeightAdjustment,
        Euler.Direction(Position, other.Position), distance, out _, raycastLayers, volumesToo);

    private void Tell(string text, NotificationType kind) =>
        WorldSpaceNotifications.ShowNotification(text, Position + notificationHeightAdjustment, kind);

    private void Animate(GeneralAnimation? picked, string flag, string pattern, string specific)
    {
        if (picked == null || animator == null) return;
        // One flag goes on and the other off in the same pass, so idling and moving don't hold
        // together.
        foreach (string other in (ReadOnlySpan<string>)["Idling", "Moving"]) animator.SetBool(other, other == flag);
        animator.SetInt(pattern, picked.Info.AnimationPattern);
        animator.SetInt(specific, picked.Info.SpecificAnimationIndex);
    }
}
