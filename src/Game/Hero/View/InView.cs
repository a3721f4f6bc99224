using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whom and what the player has to see besides the hero. The view rests on him. It moves on by as little as it takes to show them clear of the panels, and
/// where that isn't enough, it becomes wider. Who is too far away even for that changes nothing: he would only come as far as under a panel.
/// </summary>
internal sealed class InView
{
    /// <summary>How many times as much of a place can be seen at once.</summary>
    private const float Widest = 1.16f;
    private const int Steps = 2;

    /// <summary>Seconds for which the view stays wide after the last who needed it: somebody else may come.</summary>
    private const float StaysWide = 4;

    /// <summary>Whoever is farther out of the picture than this, in metres, doesn't fit into it.</summary>
    private const float TooFar = 1.5f;

    /// <summary>
    /// From so many metres the hero creeps up to somebody. From how near his enemies and the goal of a task have to be seen, and what he could use.
    /// </summary>
    private const float WithinAStalk = 13, Near = 11, AFewSteps = 5;

    /// <summary>So many metres before somebody is near enough for a blow.</summary>
    private const float SoonInReach = 1;

    /// <summary>From the hero to each of them, and how tall they are; the first matter most.</summary>
    private readonly List<(Vector3 Way, float Height)> wanted = [], clear = [];
    private readonly List<BaseCharacterController> near = [];
    private double wide = double.NegativeInfinity;

    /// <summary>From the hero to where the view looks.</summary>
    public Vector3 Lead { get; private set; }

    /// <summary>How many times as much as usual it shows.</summary>
    public float Breadth { get; private set; } = 1;

    public void Follow(PlayerMainCharacterController hero, CameraController rig)
    {
        FindWanted(hero, rig);
        var part = FightWatch.IsOn ? FreePart.InPlay : FreePart.InCalm;
        float least = GameTime.RealNow < wide + StaysWide ? Breadth : 1, breadth = least;
        int most = Fit(least);
        var lead = Lead;
        int steps = FightWatch.IsWatchful || rig.IsWitnessing || rig.Guide != null ? Steps : 0; // whoever only walks past others sees them at one distance
        for (int step = 1; step <= steps && most < wanted.Count; step++)
        {
            float wider = 1 + (Widest - 1) * step / Steps;
            if (wider <= least || Fit(wider) is var fitting && fitting <= most) continue;
            (most, breadth, lead) = (fitting, wider, Lead);
        }
        (Lead, Breadth) = (lead, breadth);
        if (breadth > 1 && wanted.Count > 0) wide = GameTime.RealNow;

        int Fit(float wider)
        {
            var (lens, yaw) = (rig.OwnOf(wider), rig.Rotation.Y);
            Lead = HerosPlace.Lead(lens, yaw);
            clear.Clear();
            foreach (var (way, height) in wanted)
            {
                var moved = HerosPlace.LeadClearOfPanels(lens, yaw, way, Lead, height, part);
                if (!IsClear(way, height) || !clear.TrueForAll(other => IsClear(other.Way, other.Height))) continue;
                Lead = moved;
                clear.Add((way, height));

                bool IsClear(Vector3 somebody, float tall) => HerosPlace.Missing(lens, yaw, somebody, moved, tall, part).Length() <= TooFar;
            }
            return clear.Count;
        }
    }

    private void FindWanted(PlayerMainCharacterController hero, CameraController rig)
    {
        wanted.Clear();
        FindNear(hero);
        foreach (var enemy in near) Want(enemy.Position, HeightOf(enemy));
        if (hero.IsSneaking && FindWatcher(hero) is { } watcher && !near.Contains(watcher)) Want(watcher.Position, HeightOf(watcher));
        if (rig.Witnessed is { } there) Want(there, Lens.Person);
        if (rig.Guide.OrNone() is { } guide) Want(guide.Position with { Y = hero.Position.Y }, Lens.Person);
        if (hero.Named is { } named && (named.Object.Get<ISpeaker>() != null || IsWithin(AFewSteps, named.Position))) Want(named.Position, Lens.Person);
        if (GoalOfTheArrow() is { } goal && IsWithin(Near, goal)) Want(goal, Lens.Person);

        void Want(Vector3 place, float height) => wanted.Add((place - hero.Position, height));

        bool IsWithin(float metres, Vector3 place) => Vector3.Distance(place, hero.Position) < metres;
    }

    private static Vector3? GoalOfTheArrow()
    {
        var markers = MapCanvasController.Instance?.AllMarkers ?? [];
        for (int i = 0; i < markers.Count; i++) if (markers[i] is { IsFollowed: true, isActive: true, IsActive: true } goal) return goal.Position;
        return null;
    }

    /// <summary>Whoever can hurt him now, or soon while nobody does yet, the nearest first.</summary>
    private void FindNear(PlayerMainCharacterController hero)
    {
        near.Clear();
        bool isFight = PlayerMainCharacterController.HasHunters;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is { IsDead: false } && enemy.DistanceToPlayer < MathF.Max(Near, ReachOf(enemy)) && (FightWatch.IsHunting(enemy, hero) || !isFight && Watches(enemy, hero)))
                near.Add(enemy);
        near.Sort(static (one, other) => one.DistanceToPlayer.CompareTo(other.DistanceToPlayer));
    }

    /// <summary>How far somebody's blows or shots will reach once he has taken a step.</summary>
    private static float ReachOf(BaseCharacterController enemy) => enemy.MovementController is EnemyMovementController legs ? legs.CloseAttackRange + SoonInReach : 0;

    /// <summary>The nearest who would notice the hero, or whom he sees lie in wait since he walks low. On foot: whoever is behind a wall is far.</summary>
    private static BaseCharacterController? FindWatcher(PlayerMainCharacterController hero)
    {
        var (nearest, within) = ((BaseCharacterController?)null, WithinAStalk);
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && enemy.DistanceToPlayer < within && Watches(enemy, hero)) (nearest, within) = (enemy, enemy.DistanceToPlayer);
        return nearest;
    }

    private static bool Watches(BaseCharacterController enemy, PlayerMainCharacterController hero) =>
        !enemy.IsDead && (FightsOnScreen.IsOnTheLookout(enemy) || enemy.Object.Get<EnemySigns>() is { IsStalked: true });

    private static float HeightOf(BaseCharacterController enemy) =>
        MathF.Max(Lens.Person, (enemy as EnemyCharacterController)?.DetectedIconPoint?.LocalPosition.Y ?? 0);
}
