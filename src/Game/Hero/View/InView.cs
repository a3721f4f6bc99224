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
    /// <summary>
    /// So many metres to each side of the hero a fight shows, at whatever place: at its beginning the fewest, and more as soon as somebody would be out of
    /// the picture.
    /// </summary>
    private static readonly float[] widths = [8.6f, 9.2f, 10.6f, 12.1f];

    /// <summary>Seconds for which all have to fit into the next narrower one before the view comes nearer again.</summary>
    private const float UntilNearer = 1.5f;

    /// <summary>Instead of one of them: what the place shows while nobody fights.</summary>
    private const int Own = -1;

    /// <summary>Whoever is under a panel by more metres than this, however wide the view is, is too far away.</summary>
    private const float TooFar = 1.7f;

    /// <summary>
    /// From so many metres the hero creeps up to somebody. From how near his enemies and the goal of a task have to be seen, and what he could use.
    /// </summary>
    private const float WithinAStalk = 13, Near = 11;

    /// <summary>So many enemies count, the nearest ones: with more, each would be small.</summary>
    private const int Most = 3;

    /// <summary>So many metres before somebody is near enough for a blow.</summary>
    private const float SoonInReach = 1;

    /// <summary>From the hero to each of them, and how tall they are; the first matter most.</summary>
    private readonly List<(Vector3 Way, float Height)> wanted = [], clear = [];
    private readonly List<BaseCharacterController> near = [];
    private int width = Own;
    private bool wasWatchful;
    private float room;

    /// <summary>From the hero to where the view looks.</summary>
    public Vector3 Lead { get; private set; }

    /// <summary>How many times as much as usual it shows.</summary>
    public float Breadth { get; private set; } = 1;

    public void Follow(PlayerMainCharacterController hero, CameraController rig)
    {
        FindWanted(hero, rig);
        bool isWatchful = FightWatch.IsWatchful || rig.IsWitnessing || rig.Guide != null;
        if (!isWatchful) width = Own; // whoever only walks past others sees them at one distance
        else if (!wasWatchful && FightWatch.IsOn) width = 0;
        wasWatchful = isWatchful;
        int widest = isWatchful ? widths.Length - 1 : Own, most = Fit(rig, width, widest);
        var lead = Lead;
        for (int wider = width + 1; wider <= widest && most < wanted.Count; wider++)
            if (BreadthOf(rig, wider) > BreadthOf(rig, width) && Fit(rig, wider, widest) is var fitting && fitting > most) (most, width, lead) = (fitting, wider, Lead);
        room = width > 0 && Fit(rig, width - 1, widest) == wanted.Count ? room + GameTime.Delta : 0;
        if (room > UntilNearer) (width, room) = (width - 1, 0);
        (Lead, Breadth) = (lead, BreadthOf(rig, width));
    }

    private static float BreadthOf(CameraController rig, int width) => width == Own ? 1 : widths[width] / rig.OwnOf(1).Across;

    /// <summary>How many of them are seen at that width. The view then looks there.</summary>
    private int Fit(CameraController rig, int wider, int widest)
    {
        float tolerance = wider < widest ? 0 : TooFar;
        var view = new View(rig.OwnOf(BreadthOf(rig, wider)), rig.Rotation.Y, FightWatch.IsOn ? FreePart.InPlay : FreePart.InCalm);
        Lead = HerosPlace.Lead(view.Lens, view.Yaw);
        clear.Clear();
        foreach (var one in wanted)
        {
            var moved = HerosPlace.LeadClearOfPanels(view.Lens, view.Yaw, one.Way, Lead, one.Height, view.Part);
            if (!view.Shows(one, moved, tolerance) || !AreShown(clear, view, moved, tolerance)) continue;
            Lead = moved;
            clear.Add(one);
        }
        return clear.Count;
    }

    private static bool AreShown(List<(Vector3, float)> people, View view, Vector3 lead, float tolerance)
    {
        foreach (var one in people) if (!view.Shows(one, lead, tolerance)) return false;
        return true;
    }

    private readonly record struct View(Lens Lens, float Yaw, FreePart Part)
    {
        public bool Shows((Vector3 Way, float Height) somebody, Vector3 lead, float tolerance) =>
            HerosPlace.Missing(Lens, Yaw, somebody.Way, lead, somebody.Height, Part).Length() <= tolerance;
    }

    private void FindWanted(PlayerMainCharacterController hero, CameraController rig)
    {
        wanted.Clear();
        FindNear(hero);
        for (int i = 0; i < near.Count && i < Most; i++) Want(near[i].Position, HeightOf(near[i]));
        if (hero.IsSneaking && FindWatcher(hero) is { } watcher && !near.Contains(watcher)) Want(watcher.Position, HeightOf(watcher));
        if (rig.Witnessed is { } there) Want(there, Lens.Person);
        if (rig.Guide.OrNone() is { } guide) Want(guide.Position with { Y = hero.Position.Y }, Lens.Person);
        if (hero.Named is { } named && (named.Object.Get<ISpeaker>() != null || IsWithin(PlayerMainCharacterController.AFewSteps, named.Position))) Want(named.Position, Lens.Person);
        if (!FightWatch.IsOn && GoalOfTheArrow() is { } goal && IsWithin(Near, goal)) Want(goal, Lens.Person);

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
