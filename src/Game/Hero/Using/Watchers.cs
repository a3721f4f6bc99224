using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Who suspects nothing yet, and would see the hero where he is about to go.</summary>
internal sealed class Watchers(PlayerMainCharacterController hero)
{
    /// <summary>Who needs more blows than this to kill the hero does him no harm.</summary>
    private const int BlowsOfABeetle = 20;

    /// <summary>A held key goes on to nothing that lies so near to somebody who is alive.</summary>
    private const float BesideAnEnemy = 5;

    private readonly NavPath wayAhead = new();

    /// <summary>Who or what the player can be told about. Whoever lies in wait isn't given away, unless a task has said that he lies there.</summary>
    public Component? KnownOf(InteractionObject thing)
    {
        var watcher = Of(thing);
        return watcher is EnemyCharacterController enemy && !IsKnown(enemy) ? null : watcher;
    }

    private static bool IsKnown(EnemyCharacterController enemy) =>
        enemy.movementController is { Enabled: true } legs && (legs.BreaksOutWithin == 0 || enemy.QuestName.Length > 0);

    /// <summary>Somebody strong who suspects nothing, and would notice the hero there.</summary>
    public BaseCharacterController? StrongOf(InteractionObject thing)
    {
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
            if (one is EnemyCharacterController enemy && hero.IsBestLeftAlone(enemy) && Watches(enemy, thing, thing.Position)) return enemy;
        return null;
    }

    /// <summary>
    /// Who or what would see the hero there, or on the way there. A step or two lead him nowhere, so for those only cameras count, unless he
    /// walks low: he gets up there. Nobody minds a beetle.
    /// </summary>
    public Component? Of(InteractionObject thing)
    {
        if (thing.IsAtHand) return null;
        var way = hero.Reach.PathTo(thing);
        if (!thing.IsNear || hero.IsSneaking)
            foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
                if (one is EnemyCharacterController enemy && !IsHarmless(enemy) && Watches(enemy, thing, way.NearestTo(enemy.Position))) return enemy;
        return WatchedGround.On(way, hero.Position);
    }

    /// <summary>Somebody in the picture who suspects nothing, and would soon notice the hero on his way there, unless he walks low.</summary>
    public EnemyCharacterController? Ahead(Vector3 goal)
    {
        const float ToStopIn = 2;
        if (hero.IsSneaking || Camera.Main is not { } camera) return null;
        bool isWayFound = false;
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (one is not EnemyCharacterController { IsDead: false, CanWait: false, movementController: { } legs } enemy || !legs.IsNearToNoticing(hero, ToStopIn)
                || !IsKnown(enemy) || IsHarmless(enemy) || camera.ToView(enemy.Position + Vector3.UnitY) is not { X: > 0 and < 1, Y: > 0 and < 1 }) continue;
            if (!isWayFound && !NavQuery.Find(hero.Position, goal, wayAhead, hero.navAgent.Areas)) return null;
            isWayFound = true;
            if (WouldComeUpTo(enemy, legs, wayAhead.NearestTo(enemy.Position))) return enemy;
        }
        return null;
    }

    /// <summary>Whoever he knows of is so far away that it doesn't matter whether he walks low.</summary>
    public bool IsNobodyNear
    {
        get
        {
            const float Near = 15;
            foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
                if (one is EnemyCharacterController { IsDead: false } enemy && Vector3.Distance(enemy.Position, hero.Position) < Near && IsKnown(enemy)) return false;
            return true;
        }
    }

    private bool IsHarmless(EnemyCharacterController enemy) =>
        enemy is { BlowDamage: > 0 and var damage, BlowKind: var kind } && hero.BlowsToDie(damage, kind) > BlowsOfABeetle;

    /// <summary>The ground of a camera that lies before a thing, and not round it.</summary>
    public WatchedGround? GroundBefore(InteractionObject thing) =>
        !thing.IsAtHand && WatchedGround.On(hero.Reach.PathTo(thing), hero.Position) is { } ground && !ground.Holds(thing.Position) ? ground : null;

    /// <param name="nearest">Where the hero would come nearest to him.</param>
    private bool Watches(EnemyCharacterController enemy, InteractionObject thing, Vector3 nearest)
    {
        if (enemy is not { IsDead: false, CanWait: false, movementController: { } legs }) return false;
        if (Vector3.Distance(enemy.Position, thing.Position) < BesideAnEnemy || legs.WouldNotice(hero, thing.Position)) return true;
        return WouldComeUpTo(enemy, legs, nearest);
    }

    private bool WouldComeUpTo(EnemyCharacterController enemy, EnemyMovementController legs, Vector3 nearest) =>
        Vector3.Distance(enemy.Position, nearest) < enemy.DistanceToPlayer - ThingsAround.AStep && legs.WouldNotice(hero, nearest);
}
