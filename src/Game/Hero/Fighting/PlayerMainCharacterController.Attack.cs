using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>From the key to the swing: the hero strikes where he stands, or first walks into reach.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float EyeHeight = 1.5f, NearATool = 4, SecondsBetweenAdvice = 20;

    /// <summary>From so near, whoever creeps up to somebody gets at him before he could turn.</summary>
    private const float LastSteps = 3;

    /// <summary>So far a foe may get from one frame to the next.</summary>
    private const float StepOfAFoe = 0.2f;

    private static readonly string[] swingTriggers = [.. PlayerMovementController.AvailableAttackAnimations.Values.SelectMany(set => set).Distinct()];

    /// <summary>The attack key is held, or auto mode attacks.</summary>
    public bool AttackFlag;

    /// <summary>The key was released while the hero was still walking up to his enemy: he strikes once when he is there.</summary>
    public bool DelayedDisableAttackFlag;
    public bool IsMovingToAttack;

    /// <summary>Whom that blow is for, the shortest way that was left to that one so far, and when.</summary>
    private (BaseCharacterController? Foe, float Way, double At) owed;

    /// <summary>He lets his enemy come, or a blow pass, and strikes as soon as that one is in reach.</summary>
    public bool AwaitsAnEnemy => IsMovingToAttack && (State == CharacterState.Idle || movementController.WaitsBeforeDanger);

    /// <summary>An enemy has just fallen, and until then no press is for somebody calm, unless the pointer is on that one.</summary>
    internal double OnGuardUntil { get; set; }

    private readonly List<Collider> around = [];
    private double toldOfToolUntil;

    /// <summary>The gun is raised.</summary>
    private bool attackPrepare;

    private CharacterState State => movementController.State;

    public bool IsAttacking => AttackFlag || IsMovingToAttack || State == CharacterState.Attacking;

    /// <summary>The enemy that the hero would strike.</summary>
    private BaseCharacterController? Foe => enemyTarget != null && enemyTargetCharacterController.OrNone() is { IsDead: false } foe
        && (foe.MovementController.IsOnHunt || AutoFlag || !IsSpared(foe)) ? foe : null;

    /// <summary>
    /// He runs to nobody calm, and strikes no animal, right after a fight, unless the pointer is on that one, nor while somebody nearer, who hunts him, is
    /// under the ground. He strikes where he stands.
    /// </summary>
    private bool IsSpared(BaseCharacterController calm) => (calm.CanWait || !Reaches(calm))
        && (GameTime.Now < OnGuardUntil && !PointsAt(calm) || IsHunterBelowBefore(calm));

    private bool IsHunterBelowBefore(BaseCharacterController foe)
    {
        if (LocationSettings.Instance is not { } place) return false;
        foreach (var enemy in place.EnemyBaseControllers)
            if (enemy is { IsDead: false, MovementController.IsOnHunt: true, Object.Tag: FromBelowAttack.Below } && AwayFrom(enemy) < AwayFrom(foe)) return true;
        return false;
    }

    /// <summary>After a blow or shot it takes him a while until the next, and he may walk meanwhile.</summary>
    public bool HasToWait { get; set; }

    /// <summary>He is steered towards whom he would strike, or past him.</summary>
    public bool RunsAtAnEnemy => Foe is { } foe && IsSteeredTo(foe.Position);

    /// <summary>He comes past somebody whom a held key is for. A gun reaches him whichever way the hero runs.</summary>
    public bool RunsUpToAnEnemy => !HasToWait && State == CharacterState.Moving && movementController.IsSteered && (Shoots || RunsAtAnEnemy) && MayStrikeNow;

    /// <summary>Between two blows, shots or strokes of work for which a key is held, the player would rather have him walk.</summary>
    public bool WalksBetweenStrokes
    {
        get
        {
            if (!movementController.IsSteered) return false;
            if (State == CharacterState.Interacting) return !(interactionObject.OrNone() is { } thing && IsSteeredTo(thing.Position));
            return Shoots || !RunsAtAnEnemy || !MayStrikeNow;
        }
    }

    /// <summary>His enemy is in reach, and he isn't on his way out of a blow.</summary>
    private bool MayStrikeNow => Foe is { } foe && Reaches(foe) && !StepsOutOfABlow && IsWayFreeTo(foe.Object);

    private bool Shoots => currentWeaponType == UIWeaponDurabilityController.WeaponType.Range;

    public bool IsShooting => Shoots && State == CharacterState.Attacking;

    /// <summary>Within 60 degrees. Any other way leads him past it, or away.</summary>
    private bool IsSteeredTo(Vector3 place) => Vector3.Dot(movementController.Steering, Euler.Direction(Position, place)) > 0.5f;

    /// <summary>He is to leave ground where a blow will land. Whoever still goes so straight towards an enemy doesn't get away from him.</summary>
    public bool StepsOutOfABlow
    {
        get
        {
            const float Towards = 0.85f; // beside an attacker is a way out too
            var way = Heading;
            if (way == default || LocationSettings.Instance is not { } place) return false;
            way = Vector3.Normalize(way);
            foreach (var one in place.EnemyBaseControllers)
                if (one is EnemyCharacterController { movementController: { } foe } && foe.Threatens(this)
                    && Vector3.Dot(way, Euler.Direction(Position, one.Position)) < Towards) return true;
            return false;
        }
    }

    public void Attack(bool AttackFlag, bool disableAuto)
    {
        if (State == CharacterState.Attacking && movementController.hitPerformed) movementController.SetIdle(); // the last swing has just ended
        if (IsArriving || State is CharacterState.Attacking or CharacterState.Dead)
        {
            if (State == CharacterState.Attacking && !AutoFlag) this.AttackFlag = AttackFlag;
            return;
        }
        if (IsMovingToInteract) StopMovingToInteractable();
        if (AutoFlag && disableAuto) DisableAuto();
        if (State == CharacterState.Interacting)
        {
            InteractionFlag = false;
            return;
        }

        if (!AutoFlag) this.AttackFlag = AttackFlag;
        else StopSneaking();
        ShowWeapon(true);
        if (Foe is not { } foe)
        {
            SwingAt(null);
            if (FoeAfar() is { } afar && (Shoots || afar.MovementController.IsOnHunt)) movementController.Face(afar);
            SayWhatTheToolNeeds();
        }
        else if (Reaches(foe) && IsWayFreeTo(foe.Object))
        {
            navAgent.Avoidance = Avoidance.Low;
            this.AttackFlag = true;
            SwingAt(foe.Object);
        }
        else CloseIn(foe);
    }

    public void StopAttack()
    {
        DelayedDisableAttackFlag = IsMovingToAttack;
        if (IsMovingToAttack) owed = (Foe, float.MaxValue, GameTime.Now);
        else AttackFlag = false;
    }

    /// <summary>
    /// With the key released he still gets to whom it was for, or to whoever comes between, and strikes once. If that one has gone, or gets away from him, it is over.
    /// </summary>
    private bool IsWorthTheWay(BaseCharacterController foe)
    {
        const float GetsOn = 0.1f, SecondsInVain = 1;
        if (!DelayedDisableAttackFlag) return true;
        if (foe != owed.Foe)
        {
            if (owed.Foe.OrNone() is not { IsDead: false } meant || !CanBeTarget(meant)) return Reaches(foe);
            owed = (foe, float.MaxValue, GameTime.Now);
        }
        float way = navAgent.HasPath ? navAgent.RemainingDistance : AwayFrom(foe);
        bool waitsForHim = AwaitsAnEnemy && (movementController.WaitsBeforeDanger || GapTo(foe) <= DuelRange);
        if (waitsForHim || way < owed.Way - GetsOn) owed = (foe, way, GameTime.Now);
        return GameTime.Now < owed.At + SecondsInVain;
    }

    /// <summary>He ends a swing before its clip does.</summary>
    public void LeaveOff()
    {
        StopMovingToEnemy();
        AttackFlag = InteractionFlag = false;
        ResetAttackTriggers();
    }

    /// <summary>A blow or shot for which his weapon isn't ready yet gives way to whatever else the player asks for.</summary>
    /// <returns>Whether there was one.</returns>
    internal bool DropsWaitingBlow()
    {
        if (!HasToWait || !movementController.IsBlowOnItsWay) return false;
        LeaveOff();
        movementController.AttackCompleted();
        return true;
    }

    public void Sneak()
    {
        if (!IsArriving) movementController.Sneak();
    }

    public void Aim()
    {
        WeaponInHand?.OnAim();
        animator.SetBool("AttackPrepare", attackPrepare = true);
    }

    public void Relax()
    {
        WeaponInHand?.OnRelax();
        animator.SetBool("AttackPrepare", attackPrepare = false);
    }

    public void ResetAttackTriggers()
    {
        foreach (string trigger in swingTriggers) animator.ResetTrigger(trigger);
    }

    /// <summary>Whoever shoots at the air beside a tree wants to fell it.</summary>
    private void SayWhatTheToolNeeds()
    {
        if (AutoFlag || IsPressed || FightWatch.IsWatchful || GameTime.Now < toldOfToolUntil
            || interactionTarget.OrNone()?.Get<InteractionObject>() is not { RequiresTool: true } thing || thing.DistanceToPlayer > NearATool) return;
        toldOfToolUntil = GameTime.Now + SecondsBetweenAdvice;
        Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Refusal/NoEnemy"), ("key", Controls.Actions.Shown(GameKeys.Interact).Cap())));
    }

    private void SwingAt(SceneObject? target)
    {
        movementController.Stop();
        movementController.Attack(target, false);
        IsMovingToAttack = false;
    }

    /// <summary>He goes there, unless he had better wait. A way that he has begun he goes on with. In auto mode it is asked again in the next frame anyway.</summary>
    private void CloseIn(BaseCharacterController foe)
    {
        if (!AutoFlag && !(IsMovingToAttack && State == CharacterState.Moving) && LetsCome(foe))
        {
            movementController.Stop();
            movementController.TurnTowards(foe.Position, movementController.TurnSpeed);
            IsMovingToAttack = true;
            return;
        }
        var near = foe.Position + 0.1f * Euler.Direction(foe.Position, Position);
        bool isOnHisWay = !IsWayOutAt(foe.Position) && NavQuery.Nearest(near, 1.2f, out var place, navAgent.Areas)
            && movementController.MoveTo(place, StopBefore(foe, place));
        if (isOnHisWay) navAgent.Avoidance = Avoidance.None;
        if (AutoFlag) AttackFlag = IsMovingToAttack = DelayedDisableAttackFlag = false;
        else if (isOnHisWay) IsMovingToAttack = true;
        else
        {
            Object.Yaw = Euler.Yaw(foe.Position - Position);
            SwingAt(null);
        }
    }

    /// <summary>
    /// Whoever comes through a trap, or has raised something beyond it: the hero stays behind it rather than leave it by the way round.
    /// </summary>
    private bool LetsCome(BaseCharacterController foe) => foe.MovementController is EnemyMovementController { isHunting: true } legs
        && (legs.IsOnItsWayTo(this) || float.IsFinite(legs.LandsIn)) && Reach.IsTrapBefore(foe.Position, out _);

    /// <summary>What is rooted stands in a hole of the ground that can be walked on, so the place to stop at lies some way before it.</summary>
    private float StopBefore(BaseCharacterController foe, Vector3 place)
    {
        if (!IsWayFreeTo(foe.Object)) return 0.5f; // near is not enough with a wall between
        float stop = Math.Clamp(currentWeaponRange - 0.1f, 0.5f, 2), toItsSkin = Vector3.Distance(place, foe.Position) - RadiusOf(foe);
        return MathF.Max(0.1f, MathF.Min(stop, currentWeaponRange - 0.2f - toItsSkin));
    }

    /// <summary>Neither his way to an enemy nor a blow takes him there.</summary>
    internal bool IsWayOutAt(Vector3 place) => Passage.IsAt(place, 0.5f, around);

    /// <summary>A blow of his is on its way to somebody whom it could reach when it began.</summary>
    public bool IsAboutToStrike(BaseCharacterController foe) => !Shoots && movementController.IsBlowOnItsWay
        && movementController.lookAtTargerGO == foe.Object && GapTo(foe) < currentWeaponRange + StepOfAFoe;

    /// <summary>He has crept up to him, and takes the last steps or strikes.</summary>
    public bool IsUpon(BaseCharacterController foe) => IsSneaking && (IsMovingToAttack && Foe == foe && GapTo(foe) < LastSteps || IsAboutToStrike(foe));

    /// <summary>From the hero's middle to the enemy's skin.</summary>
    public float GapTo(BaseCharacterController foe) => Vector3.Distance(Position, foe.Position) - RadiusOf(foe);

    /// <summary>With his weapon, from where he stands, unless something is between them.</summary>
    internal bool Reaches(BaseCharacterController foe) => GapTo(foe) < currentWeaponRange;

    private static float RadiusOf(BaseCharacterController foe) => foe.navAgent.OrNone()?.Radius ?? foe.navObstacle.OrNone()?.Radius ?? 0;

    internal bool IsWayFreeTo(SceneObject foe) =>
        !PhysicsQuery.Ray(Position + Vector3.UnitY * EyeHeight, Euler.Direction(Position, foe.Position), Vector3.Distance(Position, foe.Position),
            out var hit, PhysicsQuery.AllLayers) || hit.Object.IsWithin(foe);

    /// <returns>Whether he was sneaking.</returns>
    private bool StopSneaking()
    {
        if (!movementController.isSneaking) return false;
        movementController.Sneak();
        return true;
    }
}
