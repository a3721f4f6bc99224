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

    /// <summary>From so many metres on somebody is a giant, and for a fight with him the view widens twice.</summary>
    private const float Giant = 3;

    /// <summary>From the hero to each of them, and how tall they are.</summary>
    private readonly List<(Vector3 Way, float Height)> opponents = [];
    private float secondsOut;

    /// <summary>From where the view would look otherwise.</summary>
    public Vector3 Moved { get; private set; }

    /// <summary>How often the view has widened, since they didn't all fit into the picture.</summary>
    public int Widened { get; private set; }

    public void End() => (Moved, Widened) = (default, 0);

    /// <param name="lens">That of the fight.</param>
    /// <param name="yaw">Of the camera.</param>
    public void Follow(PlayerMainCharacterController hero, Lens lens, float yaw)
    {
        FindOpponents(hero);
        Vector3 usual = HerosPlace.Lead(lens, yaw), lead = usual + Moved;
        foreach (var (way, height) in opponents) lead = HerosPlace.Lead(lens, yaw, way, lead, height);
        Moved = lead - usual;
        bool isAnyoneOut = false;
        foreach (var (way, height) in opponents)
            isAnyoneOut |= Widened < (height > Giant ? 2 : 1) && HerosPlace.Missing(lens, yaw, way, lead, height).Length() > TooFar;
        secondsOut = isAnyoneOut ? secondsOut + GameTime.Delta : 0;
        if (!FightWatch.IsOn || secondsOut <= Patience) return;
        Widened++;
        secondsOut = 0;
    }

    /// <summary>The last counts most: whom the hero fights, or else the nearest who hunts him, who may be out of his reach.</summary>
    private void FindOpponents(PlayerMainCharacterController hero)
    {
        opponents.Clear();
        var target = hero.Opponent.OrNone() ?? NearestHunter(hero);
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && enemy != target && enemy.MovementController is EnemyMovementController legs && legs.Threatens(hero))
                opponents.Add((enemy.Position - hero.Position, HeightOf(enemy)));
        if (target == null || !hero.IsUpAgainst(target)) return;
        var way = target.Position - hero.Position;
        if (!hero.IsAttacking && Vector3.Dot(hero.movementController.Velocity, way) < 0) return; // he sees where he runs to
        var closing = hero.movementController.ActualVelocity - (target.MovementController?.ActualVelocity ?? default);
        way *= Math.Clamp(1 - Vector3.Dot(closing, way) / MathF.Max(way.LengthSquared(), 1) * SecondsToMove, 0, 1);
        opponents.Add((way, HeightOf(target)));
    }

    private static BaseCharacterController? NearestHunter(PlayerMainCharacterController hero)
    {
        BaseCharacterController? nearest = null;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && FightWatch.IsHunting(enemy, hero) && !(nearest?.DistanceToPlayer <= enemy.DistanceToPlayer)) nearest = enemy;
        return nearest;
    }

    private static float HeightOf(BaseCharacterController enemy) =>
        MathF.Max(Lens.Person, (enemy as EnemyCharacterController)?.DetectedIconPoint?.LocalPosition.Y ?? 0);
}
