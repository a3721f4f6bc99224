using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>
/// How far the view has moved on in a fight so that the player sees whom the hero fights, and whoever raises a blow or aims at him. It moves only when one of
/// them would be hidden, and not back until the fight is over.
/// </summary>
internal sealed class FightInView
{
    /// <summary>In which the view moves on. Who will be in sight by then is no reason for it.</summary>
    public const float SecondsToMove = 1.1f;

    /// <summary>Whoever is farther out of the picture than this, in metres, needs a wider view.</summary>
    private const float TooFar = 0.4f;

    /// <summary>For so many seconds somebody may be out of the picture before the view widens.</summary>
    private const float Patience = 0.5f;

    private readonly List<Vector3> ways = [];
    private float secondsOut;

    /// <summary>From where the view would look otherwise.</summary>
    public Vector3 Moved { get; private set; }

    /// <summary>They didn't all fit into the picture.</summary>
    public bool IsWide { get; private set; }

    public void End() => (Moved, IsWide) = (default, false);

    /// <param name="lens">That of the fight.</param>
    /// <param name="yaw">Of the camera.</param>
    public void Follow(PlayerMainCharacterController hero, Lens lens, float yaw)
    {
        FindOpponents(hero);
        Vector3 usual = HerosPlace.Lead(lens, yaw), lead = usual + Moved;
        foreach (var way in ways) lead = HerosPlace.Lead(lens, yaw, way, lead);
        bool isAnyoneOut = false;
        foreach (var way in ways) isAnyoneOut |= HerosPlace.Missing(lens, yaw, way, lead).Length() > TooFar;
        secondsOut = isAnyoneOut ? secondsOut + GameTime.Delta : 0;
        IsWide |= FightWatch.IsOn && secondsOut > Patience;
        Moved = lead - usual;
    }

    /// <summary>The last counts most: whom the hero fights.</summary>
    private void FindOpponents(PlayerMainCharacterController hero)
    {
        ways.Clear();
        var target = hero.Opponent.OrNone();
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && enemy != target && enemy.MovementController is EnemyMovementController legs && legs.Threatens(hero))
                ways.Add(enemy.Position - hero.Position);
        if (target == null || !hero.IsUpAgainst(target)) return;
        var way = target.Position - hero.Position;
        if (!hero.IsAttacking && Vector3.Dot(hero.movementController.Velocity, way) < 0) return; // he sees where he runs to
        var closing = hero.movementController.ActualVelocity - (target.MovementController?.ActualVelocity ?? default);
        ways.Add(way * Math.Clamp(1 - Vector3.Dot(closing, way) / MathF.Max(way.LengthSquared(), 1) * SecondsToMove, 0, 1));
    }
}
