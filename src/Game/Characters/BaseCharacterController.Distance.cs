using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>
/// How far it is to the hero on foot. A character near him measures at once; one far away asks for a path, and is answered when there is time.
/// </summary>
public abstract partial class BaseCharacterController
{
    /// <summary>The distance while no way leads to the hero, or none has been measured yet.</summary>
    public const float Unreachable = float.MaxValue;

    private const float Close = 5, Near = 10, Far = 20;

    /// <summary>For one that stands inside its own walls: ways are measured from here.</summary>
    public SceneObject? ProxyNavigationObject;
    public float DistanceToPlayer = Unreachable;

    /// <summary>Looks for the long ways.</summary>
    private readonly PathRequest pathAgent = new();
    private bool awaitsPath;

    public NavPath PathToPlayer { get; } = new();

    public virtual bool isPathToPlayerAvailable => PathToPlayer.Status == NavPathStatus.Complete;

    private uint Areas => navAgent != null ? navAgent.Areas : NavQuery.Everywhere;

    /// <summary>For characters that walk. Runs until death.</summary>
    public virtual IEnumerator<Wait> CalculateDistanceToPlayer()
    {
        ForgetPath();
        bool isHunter = MovementController is EnemyMovementController;
        while (!IsDead)
        {
            var wait = Wait.Seconds(0.25f);
            if (PlayerMainCharacterController.Instance is { } hero)
            {
                bool isIdleHunter = isHunter && MovementController is { IsOnHunt: false, State: BaseMovementController.CharacterState.Idle };
                bool isInNobodysWay = isIdleHunter || Object.Tag == FromBelowAttack.Below;
                if (navAgent != null) navAgent.Avoidance = isInNobodysWay ? Avoidance.None : Avoidance.Low;
                if (isHunter) wait = MeasureAsHunter(hero.Position);
                else MeasureNow(Position, hero.Position);
            }
            yield return wait;
        }
    }

    /// <summary>For characters that stay in one place. Runs until death.</summary>
    public virtual IEnumerator<Wait> StationaryCalculateDistanceToPlayer()
    {
        ForgetPath();
        if (navAgent != null) navAgent.Avoidance = Avoidance.None;
        var origin = NavQuery.Nearest(Position, 1, out var footing, Areas) ? footing : ProxyNavigationObject.OrNone()?.Position ?? Position;
        while (!IsDead)
        {
            bool isNear = MovementController is not { distanceToPlayer: >= Near };
            if (PlayerMainCharacterController.Instance is { } hero)
            {
                if (isNear) MeasureNow(origin, hero.Position);
                else MeasureSoon(origin, hero.Position);
            }
            if (isNear) yield return Wait.Frame;
            else yield return Wait.Seconds(DistanceToPlayer > 25 ? 0.75f : 0.25f);
        }
    }

    public static float GetPathLengths(NavPath path) => path.Corners.Count < 2 ? Unreachable : path.Length;

    private Wait MeasureAsHunter(Vector3 hero)
    {
        float straight = Vector3.Distance(Position, hero);
        bool isOnHunt = MovementController.IsOnHunt;

        // A search that finds no way costs most of all. So it is only repeated at once when the hero is within arm's length.
        if (straight < Close || straight < Near && isPathToPlayerAvailable) MeasureNow(Position, hero);
        else MeasureSoon(Position, hero);

        if (!isPathToPlayerAvailable && navAgent is { Link: not null }) DistanceToPlayer = straight;
        if (straight > Far && !isOnHunt) return Wait.Seconds(straight / 25);
        if (straight < Near) return Wait.Frame;
        return Wait.Seconds(0.1f);
    }

    private void MeasureNow(Vector3 from, Vector3 hero)
    {
        pathAgent.Cancel();
        awaitsPath = false;
        NavQuery.Find(from, hero, PathToPlayer, Areas);
        ReadPath();
    }

    /// <summary>Takes the answer to the last question, and asks the next.</summary>
    private void MeasureSoon(Vector3 from, Vector3 hero)
    {
        if (awaitsPath && !pathAgent.IsPending)
        {
            PathToPlayer.CopyFrom(pathAgent.Path);
            ReadPath();
        }
        pathAgent.Ask(from, hero, Areas);
        awaitsPath = true;
    }

    private void ReadPath() => DistanceToPlayer = PathToPlayer.Status == NavPathStatus.Complete ? GetPathLengths(PathToPlayer) : Unreachable;

    private void ForgetPath()
    {
        PathToPlayer.Clear();
        DistanceToPlayer = Unreachable;
        awaitsPath = false;
    }
}
