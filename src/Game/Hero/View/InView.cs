using System.Runtime.InteropServices;
using Tavrel.Game.Characters;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// What there is to see besides the hero: in a fight, whoever he fights or can strike him soon; a blast, or somebody who comes; whom he follows for a task, and
/// whom he creeps up to. The view looks at the middle of it all.
/// What the use key names, the goal of a task, and whoever near him hunts him or would notice him are kept clear of the panels.
/// Who is too far away for that doesn't move the view: he would only come as far as under a panel.
/// </summary>
internal sealed class InView
{
    /// <summary>In which the view gets there. It counts with where people will be by then.</summary>
    public const float SecondsToMove = 1;

    /// <summary>Whoever is farther out of the picture than this, in metres, doesn't fit into it.</summary>
    private const float TooFar = 0.4f;

    /// <summary>Whoever would still be so many metres out of the free part of it, however the view moves, doesn't move it.</summary>
    private const float OutOfReach = 2.5f;

    /// <summary>How tall a blast is, in metres.</summary>
    private const float Blast = 3.5f;

    /// <summary>So many metres from the hero a hunter counts before he raises a blow, and so many before he is near enough for one.</summary>
    private const float Close = 6, SoonInReach = 1;

    /// <summary>
    /// From so many metres the hero creeps up to somebody. From how near his enemies, the goal of a task and what he could use are behind no panel: farther off,
    /// few would be in the picture with him.
    /// </summary>
    private const float WithinAStalk = 13, Near = 11, AFewSteps = 5;

    /// <summary>Seconds in which a run becomes a flight, and metres a second up to which it is none.</summary>
    private const float SecondsOfFlight = 0.8f, AStepAside = 2.2f;

    /// <summary>From the hero to each of them, and how tall they are.</summary>
    private readonly List<(Vector3 Way, float Height)> others = [], hunters = [], clear = [], far = [];
    private readonly List<BaseCharacterController> near = [];

    /// <summary>How fast and where to the hero has been running. Of steps aside in a fight little is left.</summary>
    private Vector3 flight;

    /// <summary>From the hero to where the view looks; none while nobody is to be seen.</summary>
    public Vector3? Lead { get; private set; }

    /// <param name="rig">With the lens through which it will look once that has changed.</param>
    public void Follow(PlayerMainCharacterController hero, CameraController rig, bool isFight)
    {
        flight = Vector3.Lerp(flight, hero.movementController.Velocity, MathF.Min(1, GameTime.Delta / SecondsOfFlight));
        others.Clear();
        hunters.Clear();
        far.Clear();
        var watcher = FindWatcher(hero);
        if (isFight) FindOpponents(hero, rig);
        else if (hero.IsSneaking && watcher != null) others.Add((watcher.Position - hero.Position, HeightOf(watcher)));
        if (rig.Witnessed is { } there) others.Add((there - hero.Position, rig.Met == null ? Blast : Lens.Person));
        if (rig.Guide.OrNone() is { } guide) others.Add(((guide.Position - hero.Position) with { Y = 0 }, Lens.Person));
        Lead = isFight || others.Count > 0 ? HerosPlace.LeadToMiddle(rig.Coming, rig.Rotation.Y, CollectionsMarshal.AsSpan(others)) : null;

        var part = isFight ? FreePart.InPlay : FreePart.InCalm;
        clear.Clear();
        FindNear(hero);
        foreach (var enemy in near) ClearOfPanels(enemy.Position, HeightOf(enemy));
        if (hero.Named is { } named && (named.Object.Get<ISpeaker>() != null || IsWithin(AFewSteps, named.Position))) ClearOfPanels(named.Position, Lens.Person);
        if (GoalOfTheArrow() is { } goal && IsWithin(Near, goal)) ClearOfPanels(goal, Lens.Person);

        bool IsWithin(float metres, Vector3 place) => Vector3.Distance(place, hero.Position) < metres;

        // The view moves on, by as little as it takes, so that none lies over what is there. Whatever it looks at already stays in the picture, and clear.
        void ClearOfPanels(Vector3 place, float height)
        {
            var (lens, yaw, way) = (rig.Coming, rig.Rotation.Y, place - hero.Position);
            var lead = Lead ?? HerosPlace.Lead(lens, yaw);
            if (HerosPlace.Missing(lens, yaw, way, lead, height, part) != default)
            {
                lead = HerosPlace.LeadClearOfPanels(lens, yaw, way, lead, height, part);
                if (HerosPlace.Missing(lens, yaw, way, lead, height, part).Length() > OutOfReach) return;
                foreach (var other in others) if (HerosPlace.Missing(lens, yaw, other.Way, lead, other.Height).Length() > TooFar) return;
                foreach (var other in clear) if (HerosPlace.Missing(lens, yaw, other.Way, lead, other.Height, part).Length() > TooFar) return;
                Lead = lead;
            }
            clear.Add((way, height));
        }
    }

    private static Vector3? GoalOfTheArrow()
    {
        var markers = MapCanvasController.Instance?.AllMarkers ?? [];
        for (int i = 0; i < markers.Count; i++) if (markers[i] is { IsFollowed: true, isActive: true, IsActive: true } goal) return goal.Position;
        return null;
    }

    /// <summary>How many metres whoever he fights or can strike him soon would be outside of the picture of that lens.</summary>
    public float Outside(Lens lens, float yaw) => MathF.Max(Outside(others, lens, yaw), Outside(far, lens, yaw));

    /// <summary>Whether the hero and all who hunt him would be in the picture of that lens.</summary>
    public bool FitsAll(Lens lens, float yaw) => hunters.Count > 0 && Outside(hunters, lens, yaw) == 0 && Outside(others, lens, yaw) == 0;

    private static float Outside(List<(Vector3 Way, float Height)> people, Lens lens, float yaw)
    {
        var lead = HerosPlace.LeadToMiddle(lens, yaw, CollectionsMarshal.AsSpan(people));
        float farthest = 0;
        foreach (var (way, height) in people) farthest = MathF.Max(farthest, HerosPlace.Missing(lens, yaw, way, lead, height).Length());
        return farthest;
    }

    /// <summary>
    /// Whom the hero fights, or else the nearest who hunts him, and all who can strike him soon. Who has raised a blow is seen where he stands, however soon
    /// the two would meet, and however fast the hero runs from him.
    /// </summary>
    private void FindOpponents(PlayerMainCharacterController hero, CameraController rig)
    {
        var target = hero.Opponent.OrNone() ?? NearestHunter(hero);
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (enemy == null) continue;
            bool isHunting = FightWatch.IsHunting(enemy, hero);
            if (isHunting) hunters.Add((enemy.Position - hero.Position, HeightOf(enemy)));
            if (enemy.MovementController is EnemyMovementController legs && legs.Threatens(hero)
                || enemy != target && isHunting && Vector3.Distance(enemy.Position, hero.Position) < MathF.Max(Close, ReachOf(enemy)))
                others.Add((enemy.Position - hero.Position, HeightOf(enemy)));
        }
        if (target == null || !hero.IsUpAgainst(target)) return;
        var way = target.Position - hero.Position;
        if (flight.Length() > AStepAside && Vector3.Dot(flight, way) < 0)
        {
            others.Add((flight, Lens.Person)); // he sees where he runs to
            if (way.Length() > Close) return;
        }
        var closing = hero.movementController.ActualVelocity - (target.MovementController?.ActualVelocity ?? default);
        way *= Math.Clamp(1 - Vector3.Dot(closing, way) / MathF.Max(way.LengthSquared(), 1) * SecondsToMove, 0, 1);
        bool isFar = way.Length() > MathF.Max(Close, ReachOf(target)) && !CanShow(rig.Coming, rig.Rotation.Y, way, HeightOf(target));
        (isFar ? far : others).Add((way, HeightOf(target)));
    }

    /// <summary>Whether the view can show somebody there with the hero, instead of only leaving him under a panel.</summary>
    private static bool CanShow(Lens lens, float yaw, Vector3 way, float height) =>
        HerosPlace.Missing(lens, yaw, way, HerosPlace.LeadToMiddle(lens, yaw, (way, height)), height).Length() <= OutOfReach;

    /// <summary>Whoever can hurt him now or soon, the nearest first.</summary>
    private void FindNear(PlayerMainCharacterController hero)
    {
        near.Clear();
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is { IsDead: false } && enemy.DistanceToPlayer < MathF.Max(Near, ReachOf(enemy)) && (FightWatch.IsHunting(enemy, hero) || Watches(enemy, hero)))
                near.Add(enemy);
        near.Sort(static (one, other) => one.DistanceToPlayer.CompareTo(other.DistanceToPlayer));
    }

    /// <summary>How far somebody's blows or shots will reach once he has taken a step.</summary>
    private static float ReachOf(BaseCharacterController enemy) => enemy.MovementController is EnemyMovementController legs ? legs.CloseAttackRange + SoonInReach : 0;

    private static BaseCharacterController? NearestHunter(PlayerMainCharacterController hero) => Nearest(hero, float.PositiveInfinity, FightWatch.IsHunting);

    /// <summary>The nearest who would notice the hero, or whom he sees lie in wait since he walks low.</summary>
    private static BaseCharacterController? FindWatcher(PlayerMainCharacterController hero) => Nearest(hero, WithinAStalk, Watches);

    private static bool Watches(BaseCharacterController enemy, PlayerMainCharacterController hero) =>
        !enemy.IsDead && (FightsOnScreen.IsOnTheLookout(enemy) || enemy.Object.Get<EnemySigns>() is { IsStalked: true });

    /// <summary>On foot: whoever is behind a wall is far.</summary>
    private static BaseCharacterController? Nearest(PlayerMainCharacterController hero, float within, Func<BaseCharacterController, PlayerMainCharacterController, bool> counts)
    {
        BaseCharacterController? nearest = null;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && enemy.DistanceToPlayer < within && counts(enemy, hero)) (nearest, within) = (enemy, enemy.DistanceToPlayer);
        return nearest;
    }

    private static float HeightOf(BaseCharacterController enemy) =>
        MathF.Max(Lens.Person, (enemy as EnemyCharacterController)?.DetectedIconPoint?.LocalPosition.Y ?? 0);
}
