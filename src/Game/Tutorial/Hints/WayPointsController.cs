using Tavrel.Game.Hero;

namespace Tavrel.Game.Tutorial;

/// <summary>Shows a path of goal points with the scene's pointer, and can lay one along the way that the hero would walk.</summary>
public sealed class WayPointsController : Component
{
    private const float PointRadius = 1;

    public PointerHandler pointer = null!;
    public float minDistanceBetweenPoints = 1.5f;
    public SceneObject? testTarget;

    public GoalToPoint[] points { get; private set; } = [];

    public static GoalToPoint MakePoint(string name, Vector3 place, SceneObject? parent = null)
    {
        var point = new SceneObject(name, parent) { Position = place };
        var volume = point.Add<Collider>();
        volume.IsVolume = true;
        volume.Form = ColliderShape.Sphere(PointRadius);
        return point.Add<GoalToPoint>();
    }

    /// <summary>Unlike <see cref="PointerHandler.SetpointerOnPath"/>, it doesn't tie the points to the pointer.</summary>
    public void ShowPointerToTarget(GoalToPoint[] path)
    {
        foreach (var point in path) point.Object.SetActive(true);
        pointer.ToSwitchPointer(path.FirstOrDefault()?.Object);
    }

    public void SetPath()
    {
        if (TutorialManager.Instance is { lootBox: { } box } && testTarget == box) StartRoutine(ResetObject("Door_2,22_Bottom"));
    }

    /// <summary>Switches the object of that name off, and on again a frame later.</summary>
    public static IEnumerator<Wait> ResetObject(string name)
    {
        if (World.FindObject(name) is not { } thing) yield break;
        while (thing.IsActive)
        {
            thing.SetActive(false);
            yield return Wait.EndOfFrame;
        }
        yield return Wait.Frame;
        thing.OrNone()?.SetActive(true);
    }

    public void CreatePath(SceneObject goal)
    {
        Object.Child("Corners_" + goal.Name)?.Destroy();
        var currentWay = new SceneObject("Corners_" + goal.Name, Object);
        var way = new NavPath();
        NavQuery.Find(PlayerMainCharacterController.Instance!.Position, goal.Position, way);
        if (way.Corners.Count < 2) throw new InvalidOperationException($"path to {goal.Name} have only 1 point");

        var corners = way.Corners.ConvertAll(corner => corner.Position);
        var kept = corners.Where((corner, i) => i == corners.Count - 1 || Vector3.Distance(corner, corners[i + 1]) > minDistanceBetweenPoints);
        points = [.. kept.Index().Skip(1).Select(corner => MakePoint($"{corner.Index}", corner.Item, currentWay))];
    }
}
