using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Those who are after the hero, as far as the view has to know: whether there is a fight, and what of it is to be seen.</summary>
internal sealed class Hunters
{
    /// <summary>Metres from the hero within which a hunter makes a fight and is seen, and from which nobody is. Between them he counts for less and less.</summary>
    private const float Near = 8.5f, Far = 12;

    /// <summary>Metres that are seen round a body, and over its head, where its warnings and numbers stand.</summary>
    private const float Around = 0.5f, Sign = 0.6f;

    /// <summary>Seconds after which a fight without hunters is over.</summary>
    private const float AfterTheLast = 2;

    private double lastSeen = double.NegativeInfinity;

    /// <summary>Whether there is one of them now.</summary>
    public bool AreThere { get; private set; }

    public bool IsFight => GameTime.Now - lastSeen < AfterTheLast;

    /// <summary>After a talk or a film, a fight begins anew.</summary>
    public void Forget() => lastSeen = double.NegativeInfinity;

    /// <param name="view">Gets all of them, and the ground on which they will strike.</param>
    public void Look(PlayerMainCharacterController hero, FightView view)
    {
        AreThere = false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            var way = (enemy.Position - hero.Position) with { Y = 0 };
            float away = way.Length();
            if (away > Far || !enemy.isPathToPlayerAvailable && away > legs.CloseAttackRange) continue; // he is behind a wall
            AreThere |= away < Near;
            float height = enemy is EnemyCharacterController { DetectedIconPoint: { } crown } ? crown.LocalPosition.Y : 0;
            view.Add(way * MathF.Min(1, (Far - away) / (Far - Near)), enemy.navAgent.Radius + Around, MathF.Max(height, Lens.Person) + Sign);
            foreach (var attack in legs.SpecialAttacksList)
            {
                if (attack is RushAttack { End: { } end }) view.Add((end - hero.Position) with { Y = 0 });
                else if (attack is SlamAttack { AreaVisualizer: { IsActive: true, Object.LocalScale.X: var radius } }) view.Add(way, radius, height: 0);
            }
        }
        if (AreThere) lastSeen = GameTime.Now;
    }
}
