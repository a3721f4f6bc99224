using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Those who are after the hero, as far as the view has to make room for them.</summary>
internal sealed class Hunters
{
    /// <summary>
    /// Metres from the hero within which the view makes room for a hunter, and within which it makes all the room. Between them he counts for less and
    /// less, unless he strikes.
    /// </summary>
    private const float Near = 8.5f, Close = 6.5f;

    /// <summary>Metres that are seen round a body, and over its head, where its warnings and numbers stand.</summary>
    private const float Around = 0.5f, Sign = 0.6f;

    /// <summary>Whether there is one of them now.</summary>
    public bool AreThere { get; private set; }

    /// <summary>The hero walks away from them all.</summary>
    public bool AreBehind { get; private set; }

    /// <param name="view">Gets all of them, and the ground on which they will strike.</param>
    public void Look(PlayerMainCharacterController hero, FightView view)
    {
        AreThere = false;
        var walk = hero.movementController.Velocity;
        AreBehind = false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            var way = (enemy.Position - hero.Position) with { Y = 0 };
            float away = way.Length();
            if (away > Near || !enemy.isPathToPlayerAvailable && away > legs.CloseAttackRange) continue; // he is behind a wall
            AreBehind = Vector3.Dot(walk, way) < 0 && (AreBehind || !AreThere);
            AreThere = true;
            float height = enemy is EnemyCharacterController { DetectedIconPoint: { } crown } ? crown.LocalPosition.Y : 0;
            float weight = legs.LandsIn < float.PositiveInfinity ? 1 : MathF.Min(1, (Near - away) / (Near - Close));
            view.Add(way * weight, enemy.navAgent.Radius + Around, MathF.Max(height, Lens.Person) + Sign);
            foreach (var attack in legs.SpecialAttacksList)
            {
                if (attack is RushAttack { End: { } end }) view.Add((end - hero.Position) with { Y = 0 }, FightView.Body, Lens.Person);
                else if (attack is SlamAttack { AreaVisualizer: { IsActive: true, Object.LocalScale.X: var radius } }) view.Add(way, radius, height: 0);
            }
        }
    }
}
