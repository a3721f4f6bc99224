using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Hazards;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What the hero does standing: which swing comes next, and what he faces meanwhile.</summary>
public sealed partial class PlayerMovementController
{
    /// <summary>How a weapon is held and swung. First types 6 and 8 shoot.</summary>
    public readonly record struct DoubleIntType(int FirstType, int SecondType);

    private const string InstantSwitch = "InstantSwitchTrigger";

    /// <summary>Fires for as long as its clip runs, so it needs no trigger for each shot.</summary>
    private const int AutomaticGun = 8;

    private static readonly string[] firstSwing = Triggers(1);

    public static readonly IReadOnlyDictionary<DoubleIntType, string[]> AvailableAttackAnimations = new Dictionary<DoubleIntType, string[]>
    {
        [new(-1, 0)] = Triggers(1, 2, 3, 4),
        [new(-1, 1)] = Triggers(1, 2, 3, 4),
        [new(8, 0)] = Triggers(1),
        [new(5, 9)] = Triggers(1, 2),
        [new(6, 0)] = Triggers(1),
        [new(5, 3)] = Triggers(1, 2),
        [new(5, 2)] = Triggers(1, 2),
        [new(7, 9)] = Triggers(1, 2, 3),
        [new(7, 11)] = Triggers(3, 4),
        [new(7, 13)] = Triggers(1, 2, 3),
        [new(7, 2)] = Triggers(4),
    };

    public DoubleIntType currentWeaponType = new(-1, 0);

    /// <summary>The swing or the use of a thing has come to its end.</summary>
    public bool hitPerformed;

    /// <summary>How many swings have begun: whoever waits for the next one can tell it from the last.</summary>
    public int SwingsBegun { get; private set; }

    /// <summary>The last swing that has landed or met nobody.</summary>
    private int swingDone;

    /// <summary>So far and so fast a blow carries him on, and so well within reach it brings whom it is for.</summary>
    private const float LongestStride = 1.2f, StrideSpeed = 3.5f, WellInReach = 0.1f;

    /// <summary>How far the present one has carried him, and how far off whom it is for was as it began.</summary>
    private (int Swing, float Length, float Gap) stride;

    /// <summary>Whether a blow or shot of the hero has begun and is still to land.</summary>
    public bool IsBlowOnItsWay => IsSwinging && swingDone != SwingsBegun;

    public bool isInteractionEnded, shouldInstaSwitch = true;

    /// <summary>Whom he faces while he attacks.</summary>
    public SceneObject? lookAtTargerGO;
    public BaseMovementController? lookAtTargerMC;

    /// <summary>The thing that he uses.</summary>
    public SceneObject? interactionTarget;

    /// <summary>What he faces meanwhile, if that is something else.</summary>
    public SceneObject? interactionLookAt;

    public bool disableLookAt;

    private string[] Swings => AvailableAttackAnimations.GetValueOrDefault(currentWeaponType, firstSwing);

    /// <param name="force">Takes the new stance at once, and goes on with a running attack.</param>
    public void SetWeapon(int firstType, int secondType, WeaponSubtype subType, bool force)
    {
        currentWeaponType = new(firstType, secondType);
        animator.SetInt("Weapon", firstType);
        animator.SetInt("RightWeapon", secondType);
        animator.SetInt("WeaponSubtype", (int)subType);
        if (!force || PlayerMainCharacterController.IsArriving)
        {
            animator.ResetTrigger(InstantSwitch);
            return;
        }
        animator.SetTrigger(InstantSwitch);
        if (hero.AttackFlag && !IsDead) Attack(hero.enemyTarget, ignoreState: true);
    }

    /// <param name="target">None for a swing at the air.</param>
    public void Attack(SceneObject? target, bool ignoreState)
    {
        if (!ignoreState && State == CharacterState.Attacking) return;
        lookAtTargerGO = target;
        if (target != null) lookAtTargerMC = target.Get<BaseMovementController>();
        ChangeState(CharacterState.Attacking);
        hitPerformed = false;
        animator.SetBool("Attacking", true);
        animator.SetTrigger(Chance.Of(Swings));
        SwingsBegun++;
    }

    /// <summary>While he attacks.</summary>
    public void Face(BaseCharacterController foe) => (lookAtTargerGO, lookAtTargerMC) = (foe.Object, foe.MovementController);

    /// <summary>The end of a swing's clip: he stops, goes after his enemy, or swings again.</summary>
    public void AttackCompleted()
    {
        if (State is CharacterState.Interacting or CharacterState.Dead || hero.DrawBetweenBlows()) return;
        var target = lookAtTargerGO = hero.enemyTarget.OrNone();
        bool isInReach = target != null && Vector3.Distance(Position, target.Position) <= hero.currentWeaponRange && hero.IsWayFreeTo(target);
        lookAtTargerMC = isInReach ? target!.Get<BaseMovementController>() : null;

        if (hero.AutoFlag && lookAtTargerMC is null or { State: CharacterState.Dead }) hero.AttackFlag = false;
        if (!hero.AttackFlag)
        {
            hitPerformed = true;
            animator.SetBool("Attacking", false);
        }
        else if (target != null && !isInReach)
        {
            animator.SetBool("Attacking", false);
            SetIdle();
            hero.Attack(true, true);
        }
        else
        {
            SwingsBegun++;
            if (currentWeaponType.FirstType != AutomaticGun) animator.SetTrigger(Chance.Of(Swings));
        }
    }

    /// <param name="interactionAnimationHash">The trigger of the clip.</param>
    /// <param name="shouldLock">The hero stays until the clip says that he is done.</param>
    public void Interact(SceneObject? target, string? interactionAnimationHash, bool shouldLock, SceneObject? lookAt, bool disableLookAt)
    {
        if (State == CharacterState.Interacting) return;
        this.disableLookAt = disableLookAt;
        ChangeState(CharacterState.Interacting);
        hitPerformed = !shouldLock;
        if (!shouldLock) shouldInstaSwitch = false;
        if (target == null) return;

        interactionTarget = target;
        interactionLookAt = lookAt;
        if (Vector3.Distance(Position, target.Position) > 0.1f) Object.Yaw = Euler.Yaw((lookAt.OrNone() ?? target).Position - Position);
        animator.SetTrigger(string.IsNullOrEmpty(interactionAnimationHash) ? firstSwing[0] : interactionAnimationHash);
    }

    public void SetInteracting()
    {
        ChangeState(CharacterState.Interacting);
        hitPerformed = false;
        interactionTarget = null;
    }

    // Events of his clips.
    private void Hit() => swingDone = SwingsBegun;
    private void Shoot() => swingDone = SwingsBegun;

    private static string[] Triggers(params int[] numbers) => Array.ConvertAll(numbers, number => $"Attack{number}Trigger");

    private void EndFinishedAction()
    {
        hitPerformed |= State == CharacterState.Interacting && IsSteered && BlastArea.Holds(Position); // nobody gets up slowly beside a lit fuse
        bool endsInteraction = State == CharacterState.Interacting && !hero.InteractionFlag;
        bool endsAttack = State == CharacterState.Attacking && !hero.AttackFlag;
        if (!hitPerformed || !endsInteraction && !endsAttack) return;
        isInteractionEnded = endsInteraction;
        SetIdle();
        hitPerformed = false;
    }

    private void SwitchAfterInteraction()
    {
        if (!isInteractionEnded) return;
        if (shouldInstaSwitch) animator.SetTrigger(InstantSwitch);
        shouldInstaSwitch = true;
        isInteractionEnded = false;
    }

    /// <summary>
    /// Whoever gets away while a blow is on its way to him, on his feet or in a stumble, is struck all the same: it goes with a step. To whoever stands it
    /// brings the hero no nearer.
    /// </summary>
    private void StepIntoBlow()
    {
        if (lookAtTargerMC.OrNone() is not { State: not CharacterState.Dead } legs || legs.Object.Get<BaseCharacterController>() is not { } foe
            || !hero.IsAboutToStrike(foe)) return;
        float gap = hero.GapTo(foe), range = hero.currentWeaponRange;
        if (stride.Swing != SwingsBegun) stride = (SwingsBegun, 0, gap);
        var way = Euler.Direction(Position, foe.Position with { Y = Position.Y });
        float lost = gap - (legs.State == CharacterState.Moving ? range - WellInReach : Math.Clamp(stride.Gap, range - WellInReach, range));
        float step = MathF.Min(lost, MathF.Min(StrideSpeed * GameTime.Delta, LongestStride - stride.Length));
        if (step <= 0 || Vector3.Dot(Steering, way) < 0 || IHurtsHero.IsArmedAt(Position + way * LooksAhead) || LeadsIntoDanger(way, step)
            || hero.IsWayOutAt(Position + way * step)) return;
        stride.Length += step;
        navAgent.Move(way * step);
    }

    private void FaceTarget()
    {
        if (State == CharacterState.Attacking && lookAtTargerGO != null && lookAtTargerMC.OrNone() is { State: not CharacterState.Dead })
            TurnTowards(lookAtTargerGO.Position, TurnSpeed);
        else if (State == CharacterState.Interacting && interactionTarget != null && !disableLookAt)
            TurnTowards((interactionLookAt.OrNone() ?? interactionTarget).Position, 2 * TurnSpeed);
        else if (State == CharacterState.Idle && !QuestWindows.IsAnyVisible && hero.Opponent is { MovementController.IsOnHunt: true } hunter)
            TurnTowards(hunter.Position, TurnSpeed); // nobody stands with his back to whoever is after him
    }
}
