using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Those who are after the hero, as far as the view has to know: whether there is a fight, and what of it is to be seen.</summary>
internal sealed class Hunters
{
    /// <summary>
    /// Metres from the hero within which a hunter makes a fight, and within which the view makes all the room for him. Between them he counts for less and
    /// less, unless he strikes.
    /// </summary>
    private const float Near = 8.5f, Close = 5;

    /// <summary>Metres that are seen round a body, and over its head, where its warnings and numbers stand.</summary>
    private const float Around = 0.5f, Sign = 0.6f;

    /// <summary>Seconds after which a fight without hunters is over, and after which one with a single hunter is a duel.</summary>
    private const float AfterTheLast = 2, UntilADuel = 3;

    /// <summary>When there last was a hunter, and when there last were several. The second is never over in a fight with one who marks ground.</summary>
    private double lastSeen = double.NegativeInfinity, lastLarge = double.NegativeInfinity;

    /// <summary>Whether there is one of them now.</summary>
    public bool AreThere { get; private set; }

    public bool IsFight => GameTime.Now - lastSeen < AfterTheLast;

    /// <summary>Whether the fight needs room: there are several, or one who marks ground for his blows.</summary>
    public bool IsLarge => GameTime.Now - lastLarge < UntilADuel;

    /// <summary>After a talk or a film, a fight begins anew.</summary>
    public void Forget() => lastSeen = lastLarge = double.NegativeInfinity;

    /// <param name="view">Gets all of them, and the ground on which they will strike.</param>
    public void Look(PlayerMainCharacterController hero, FightView view)
    {
        int near = 0;
        if (!IsFight) Forget();
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            var way = (enemy.Position - hero.Position) with { Y = 0 };
            float away = way.Length();
            if (away > Near || !enemy.isPathToPlayerAvailable && away > legs.CloseAttackRange) continue; // he is behind a wall
            near++;
            float height = enemy is EnemyCharacterController { DetectedIconPoint: { } crown } ? crown.LocalPosition.Y : 0;
            float weight = legs.LandsIn < float.PositiveInfinity ? 1 : MathF.Min(1, (Near - away) / (Near - Close));
            view.Add(way * weight, enemy.navAgent.Radius + Around, MathF.Max(height, Lens.Person) + Sign);
            foreach (var attack in legs.SpecialAttacksList)
            {
                if (attack is SlamAttack) lastLarge = double.PositiveInfinity; // before his first mark: the lens takes its time
                if (attack is RushAttack { End: { } end }) view.Add((end - hero.Position) with { Y = 0 }, FightView.Body, Lens.Person);
                else if (attack is SlamAttack { AreaVisualizer: { IsActive: true, Object.LocalScale.X: var radius } }) view.Add(way, radius, height: 0);
            }
        }
        AreThere = near > 0;
        if (AreThere) lastSeen = GameTime.Now;
        if (near > 1) lastLarge = Math.Max(lastLarge, GameTime.Now);
    }
}
