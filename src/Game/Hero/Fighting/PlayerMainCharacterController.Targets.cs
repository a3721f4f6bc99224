using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Whom the hero would strike, and what he would use: the nearest, unless the mouse points at another or he is busy with one.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The name and health of an enemy are shown from this distance on, or from the range of the hero's weapon.</summary>
    private const float TargetPanelRange = 7.5f;

    /// <summary>Whoever is farther off gets no sign that a shot falls short of him.</summary>
    private const float FarthestMark = 13;

    /// <summary>So long, and so near, he is busy with whom he has struck.</summary>
    private const float SecondsOfADuel = 4, DuelRange = 3.5f;

    /// <summary>Whoever runs up beside an enemy in hand, and comes to stand no nearer than by so many metres, isn't the nearer one.</summary>
    private const float AsNear = 0.5f;

    /// <summary>So many metres further off than he is, somebody calm counts.</summary>
    private const float BehindAHunter = 100;

    private BaseCharacterController? struck, dodged;
    private double struckAt;

    /// <summary>Whoever felt his last blow, as long as it isn't long ago and he is still near.</summary>
    public BaseCharacterController? JustStruck => struck is { IsDestroyed: false, IsDead: false } && GameTime.Now < struckAt + SecondsOfADuel
        && Vector3.Distance(Position, struck.Position) < DuelRange ? struck : null;

    /// <summary>
    /// Whom he is busy with, even while another is nearer: whoever lies open to him, or else felt his last blow. Before the first one it is whom he would
    /// strike.
    /// </summary>
    public BaseCharacterController? Opponent => Opened ?? JustStruck ?? enemyTargetCharacterController;

    /// <summary>Whose blow has just missed him, until that one stands again. The others leave him that turn.</summary>
    public BaseCharacterController? Opened =>
        dodged is { IsDestroyed: false, IsDead: false } && IsOpen(dodged) && Vector3.Distance(Position, dodged.Position) < DuelRange ? dodged : null;

    /// <summary>A blow that was meant for him has missed. Of two who lie open he goes on with whom he has begun with.</summary>
    public void HasDodged(BaseCharacterController foe)
    {
        if (Opened is not { } first || first != JustStruck) dodged = foe;
    }

    /// <summary>Whoever hunts him, and his target, but no animal that he only passes by.</summary>
    public bool IsUpAgainst(BaseCharacterController other) => !other.IsDead && (other.MovementController is EnemyMovementController { IsOnHunt: true }
        || other == enemyTargetCharacterController && (IsAttacking || other is not FaunaCharacterController));

    public void FindClosestTargets()
    {
        if (!IsInPlace) return;

        // The last swing still goes to the enemy that it was meant for.
        if (movementController.State != BaseMovementController.CharacterState.Attacking || AttackFlag || QuestWindows.IsAnyVisible)
            Search("Attack", static hero => hero.FindEnemyTarget());
        Search("Interaction", static hero => hero.FindInteractionTarget());
    }

    /// <summary>
    /// A failure in one search must not stop the other: with one broken thing in a place the hero can still fight, and with one broken enemy he can
    /// still use a door.
    /// </summary>
    private void Search(string purpose, Action<PlayerMainCharacterController> find)
    {
        try
        {
            find(this);
        }
        catch (Exception error)
        {
            ExceptionExtention.ShowException($"{purpose} on {GameManager.Instance?.CurrentLocation} cause", error);
        }
    }

    private void FindEnemyTarget()
    {
        BaseCharacterController? nearest = null;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (CanBeTarget(enemy) && (nearest is null || AwayFrom(enemy) < AwayFrom(nearest))) nearest = enemy;
        var last = enemyTargetCharacterController.OrNone();
        nearest = IsBlowFor(last, nearest) ? last : PointedEnemy() ?? StillMeant(nearest) ?? nearest;

        if (last != null && last != nearest) last.GetResourceController?.Marked(false);
        enemyTargetCharacterController = nearest;
        enemyTarget = nearest?.Object;
        bool isTalking = QuestWindows.IsAnyVisible;
        var marker = nearest?.GetResourceController;
        marker?.Marked(!isTalking);
        marker?.IsOverlooked = Foe == null; // a press would spare him

        bool liesInWait = marker is { Enabled: false } && nearest!.Health >= nearest.StartHealth;
        bool isTold = marker != null && !isTalking && !liesInWait && AwayFrom(nearest!) < MathF.Max(TargetPanelRange, currentWeaponRange);
        Status.Instance?.ShowEnemyTargetStat(isTold ? nearest : CameraController.Instance?.Met.OrNone()?.Get<BaseCharacterController>());
        if (Shoots && !isTalking && !AutoFlag) ShowReach();
        else Status.Instance?.EnemyPanel?.ShowReach(null, 1);
    }

    /// <summary>The player sees before a shot how much of it will reach his enemy, or that whoever stands there is too far off.</summary>
    private void ShowReach()
    {
        var meant = Foe;
        float strength = meant != null ? equipped.ShareAt(GapTo(meant)) : 0;
        if (meant == null && FoeAfar() is { GetResourceController: null or { Enabled: true } } afar // and nobody who lies in wait
            && AwayFrom(afar) < FarthestMark && WhyNot(afar) == TooFarToShoot) meant = afar;
        Status.Instance?.EnemyPanel?.ShowReach(meant, strength);
    }

    /// <summary>
    /// A blow or shot that has begun is for whom the brackets marked then, unless that one gets out of reach, and so is one for which he is still on his way
    /// though the key has been released: until another is twice as near.
    /// </summary>
    private bool IsBlowFor(BaseCharacterController? marked, BaseCharacterController? nearest) => !AutoFlag && marked is { IsDead: false } && CanBeTarget(marked)
        && (movementController.IsBlowOnItsWay && Reaches(marked) || DelayedDisableAttackFlag && marked == owed.Foe) && !IsTwiceAsNear(nearest, marked);

    /// <summary>
    /// His target stays so while he lies open, until another is twice as near or lies open himself. So does whoever has felt his last blow or shot, while he
    /// is about as near as the nearest, or nearer to his end.
    /// </summary>
    private BaseCharacterController? StillMeant(BaseCharacterController? nearest)
    {
        if (AutoFlag || nearest == null || IsOpen(nearest)) return null;
        if (Opened is { } open && open == enemyTargetCharacterController && CanBeTarget(open) && !IsTwiceAsNear(nearest, open)) return open;
        return struck.OrNone() is { IsDead: false } last && GameTime.Now < struckAt + SecondsOfADuel && AwayFrom(last) < MathF.Max(DuelRange, currentWeaponRange)
            && CanBeTarget(last) && !IsTwiceAsNear(nearest, last)
            && (AwayFrom(last) < AwayFrom(nearest) + AsNear || last.Health < nearest.Health || IsOpen(last)) ? last : null;
    }

    private bool IsTwiceAsNear(BaseCharacterController? one, BaseCharacterController other) => one != null && AwayFrom(one) * 2 <= AwayFrom(other);

    /// <summary>
    /// While he has no target: at whom the player may have meant to shoot, the nearest in view, and first of all whoever is after the hero. Nobody can
    /// aim at one who is under the ground, but that is where he looks.
    /// </summary>
    private BaseCharacterController? FoeAfar()
    {
        if (AutoFlag || LocationSettings.Instance is not { } place || Camera.Main is not { } camera) return null;
        BaseCharacterController? best = null;
        float least = float.MaxValue;
        foreach (var enemy in place.EnemyBaseControllers)
        {
            if (enemy is null or FaunaCharacterController or { IsDead: true }) continue;
            if (!EnemyTag.Contains(enemy.Object.Tag) && enemy.Object.Tag != FromBelowAttack.Below) continue;
            if (camera.ToView(enemy.Position + Vector3.UnitY) is not { X: > 0 and < 1, Y: > 0 and < 1 }) continue;
            float away = Vector3.Distance(Position, enemy.Position);
            bool isCalm = !enemy.MovementController.IsOnHunt;
            if (isCalm) away += BehindAHunter;
            if (away >= least || isGuidedByPointer && !IsThatWay(enemy, Object.Forward)) continue;
            if (isCalm && !PhysicsQuery.IsClear(camera.Object.Position, enemy.Position + Vector3.UnitY)) continue;
            (best, least) = (enemy, away);
        }
        return best;
    }

    private static bool IsOpen(BaseCharacterController enemy) => enemy.MovementController is EnemyMovementController { IsOpen: true };

    private bool CanBeTarget(BaseCharacterController enemy) =>
        enemy != null && EnemyTag.Contains(enemy.Object.Tag) && (IsNearOnFoot(enemy) || IsInSights(enemy));

    private bool IsNearOnFoot(BaseCharacterController enemy) =>
        enemy.DistanceToPlayer > 0 && enemy.DistanceToPlayer <= targetSearchRange && enemy.isPathToPlayerAvailable;

    /// <summary>
    /// Whoever hunts the hero over a hedge that he would have to walk round can be shot over it. Only where his weapon reaches: he doesn't set out on
    /// the long way by himself.
    /// </summary>
    private bool IsInSights(BaseCharacterController enemy) => enemy is { IsDead: false, MovementController: { IsOnHunt: true } }
        && Reaches(enemy) && IsWayFreeTo(enemy.Object);

    private float AwayFrom(BaseCharacterController enemy) => IsNearOnFoot(enemy) ? enemy.DistanceToPlayer : Vector3.Distance(Position, enemy.Position);
}
