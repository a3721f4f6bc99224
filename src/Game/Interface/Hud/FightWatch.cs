using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>
/// Whether the HUD shows a fight or calm. A fight begins with the first enemy near the hero who has noticed him and can get at him, or has come for
/// what he defends, or with the hero's own shot. It is over some seconds after the last one has fallen or is far, so that nothing turns back and forth meanwhile.
/// </summary>
public sealed class FightWatch : Component
{
    private const float Near = 14, SecondsUntilCalm = 4.5f, SecondsAfterCreeping = 2.5f;

    private static readonly InstanceHolder<FightWatch> only = new();

    private bool isHunted;
    private double calmFrom = double.NegativeInfinity, crept = double.NegativeInfinity;

    public static bool IsOn => SecondsOfCalm < 0;

    /// <summary>For how long the last fight has been over; less than nothing during one.</summary>
    public static double SecondsOfCalm => only.Value is { } watch ? GameTime.Now - watch.calmFrom : double.PositiveInfinity;

    /// <summary>Whether the player has eyes for enemies alone: in a fight, and while the hero creeps up to somebody.</summary>
    public static bool IsWatchful => IsOn || only.Value is { } watch && GameTime.Now < watch.crept + SecondsAfterCreeping;

    /// <summary>Such an enemy is there right now.</summary>
    public static bool IsHunted => only.Value is { isHunted: true };

    protected override void Created() => only.Value = this;

    protected override void Frame()
    {
        isHunted = false;
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || !PlayerMainCharacterController.IsInPlace) return;
        if (hero.IsSneaking && IsCreepingUp(hero)) crept = GameTime.Now;
        if (hero.IsShooting) calmFrom = GameTime.Now + SecondsUntilCalm;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null) continue;
            isHunted = IsHunting(enemy, hero);
            if (isHunted || IsAfterHisCargo(enemy, hero)) calmFrom = GameTime.Now + SecondsUntilCalm;
            if (isHunted) return;
        }
    }

    /// <summary>It has come for what he defends, and will turn to him.</summary>
    private static bool IsAfterHisCargo(BaseCharacterController enemy, PlayerMainCharacterController hero) =>
        enemy is { IsDead: false, MovementController: AdditionalRefWaveEnemiesController } && Vector3.Distance(enemy.Position, hero.Position) <= Near;

    private static bool IsCreepingUp(PlayerMainCharacterController hero)
    {
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (FightsOnScreen.IsOnTheLookout(enemy) && enemy.isPathToPlayerAvailable && Vector3.Distance(enemy.Position, hero.Position) <= Near) return true;
        return false;
    }

    /// <summary>Whether an enemy near the hero has noticed him, and no wall is between them.</summary>
    public static bool IsHunting(BaseCharacterController enemy, PlayerMainCharacterController hero)
    {
        if (enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) return false;
        float away = Vector3.Distance(enemy.Position, hero.Position);
        return away <= Near && (enemy.isPathToPlayerAvailable || away <= legs.CloseAttackRange);
    }
}
