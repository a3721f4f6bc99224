using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whom the hero would strike, and what he would use: the nearest. An enemy with whom he has begun stays the one until he is dead or left behind, or
/// until the player points or walks at another.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The name and health of an enemy are shown from this distance on, or from the range of the hero's weapon.</summary>
    private const float TargetPanelRange = 7.5f;

    /// <summary>Another has to be so much nearer to draw him away from the enemy with whom he has begun.</summary>
    private const float Loyalty = 1.6f;

    /// <summary>Half the angle within which he walks at somebody, and how near that one is then.</summary>
    private const float HalfOfHisWay = 35, AStepAway = 3;

    /// <summary>The enemy with whom he has begun.</summary>
    private BaseCharacterController? engaged;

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
        nearest = PointedEnemy() ?? Engaged(nearest);

        if (enemyTargetCharacterController.OrNone() is { } last && last != nearest) last.GetResourceController?.Marked(false);
        enemyTargetCharacterController = nearest;
        enemyTarget = nearest?.Object;
        bool isTalking = QuestWindows.IsAnyVisible;
        var marker = nearest?.GetResourceController;
        if (marker?.isActiveMark == isTalking) marker.Marked(!isTalking);

        bool isTold = marker != null && !isTalking && AwayFrom(nearest!) < MathF.Max(TargetPanelRange, currentWeaponRange);
        Status.Instance?.ShowEnemyTargetStat(isTold ? nearest : null);
    }

    private BaseCharacterController? Engaged(BaseCharacterController? nearest)
    {
        bool isLeft = engaged is not { IsDead: false } foe || !CanBeTarget(foe) || nearest != null && GapTo(foe) > GapTo(nearest) + Loyalty;
        if (isLeft) engaged = null;
        else if (movementController.IsSteered && !IsWalkedAt(engaged!))
            engaged = LocationSettings.Instance!.EnemyBaseControllers.Find(IsWalkedAt) ?? engaged;

        // Stepping back from him loosens it, but only for as long as another is at hand.
        return engaged != null && (IsWithinReach(engaged) || !IsWithinReach(nearest!)) ? engaged : nearest;
    }

    private bool IsWithinReach(BaseCharacterController enemy) => GapTo(enemy) < currentWeaponRange;

    private bool IsWalkedAt(BaseCharacterController enemy)
    {
        if (!CanBeTarget(enemy) || GapTo(enemy) > AStepAway) return false;
        var way = Vector3.Normalize(movementController.SteeredWay);
        return Vector3.Dot(way, Euler.Direction(Position, enemy.Position)) > MathF.Cos(HalfOfHisWay * Euler.Degree);
    }

    private bool CanBeTarget(BaseCharacterController enemy) =>
        enemy != null && EnemyTag.Contains(enemy.Object.Tag) && (IsNearOnFoot(enemy) || IsInSights(enemy));

    private bool IsNearOnFoot(BaseCharacterController enemy) =>
        enemy.DistanceToPlayer > 0 && enemy.DistanceToPlayer <= targetSearchRange && enemy.isPathToPlayerAvailable;

    /// <summary>
    /// Whoever hunts the hero over a hedge that he would have to walk round can be shot over it. Only where his weapon reaches: he doesn't set out on
    /// the long way by himself.
    /// </summary>
    private bool IsInSights(BaseCharacterController enemy) => enemy is { IsDead: false, MovementController: { IsOnHunt: true } }
        && GapTo(enemy) < currentWeaponRange && IsWayFreeTo(enemy.Object);

    private float AwayFrom(BaseCharacterController enemy) => IsNearOnFoot(enemy) ? enemy.DistanceToPlayer : Vector3.Distance(Position, enemy.Position);
}
