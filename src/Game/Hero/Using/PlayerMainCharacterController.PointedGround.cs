using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Hero;

/// <summary>
/// A click on the ground sends him there, also out of a fight, through doors, or as near to it as he can get. On a lid or stairs he goes down.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>How far from the middle of a way out he may stand in its mouth.</summary>
    private const float AsideOfAWay = 3;

    /// <summary>So long a click on a door, or behind a fence, may last. Whoever holds the button for longer steers, and isn't led through or round it.</summary>
    private const float SecondsToLetGo = 0.2f;

    /// <summary>A way that is more than so many times as long as the straight one leads round something.</summary>
    private const float LongestWayRound = 2;

    /// <summary>A held button leads him round what is small, and stairs lead up. Only a click sends him farther than this from the straight line.</summary>
    private const float FarthestAside = 1.5f, Upstairs = 0.5f;

    /// <summary>So far from where he has pointed he still goes, when nobody can stand there: on water, a wall or a roof.</summary>
    private const float AsideOfWater = 25;

    /// <summary>Whoever points so close to where one can stand means that ground.</summary>
    private const float OnTheGround = 0.25f;

    /// <summary>No floor that he can get to is higher above him, or lower below him; and how closely they are looked for.</summary>
    private const float FloorsApart = 2.4f, GrainOfFloors = 0.1f;

    /// <summary>Which way the player wants him to go, by key or click, though he may still be in the middle of a blow. None if he may stay.</summary>
    public Vector3 Heading
    {
        get
        {
            if (movementController.IsSteered) return movementController.Steering;
            return goal is { } place ? Euler.Direction(Position, place) : default;
        }
    }

    /// <summary>The straight one, if any other leads round a fence or the like.</summary>
    private Vector3 WayTowards(Vector3 place)
    {
        if (GroundAt(place) is not { } ground || !HasWayTo(ground)) return default;
        bool isRound = MathF.Abs(ground.Y - Position.Y) > Upstairs ? IsWayRound(ground) : LeadsAside(ground);
        return isRound ? Euler.Direction(Position, ground) : default;
    }

    /// <summary>The way just found leaves the straight line, because of something solid: round a trap he is led.</summary>
    private bool LeadsAside(Vector3 ground)
    {
        if (NavQuery.IsClear(Position, ground, out _, navAgent.Areas)) return false;
        var ahead = Euler.Direction(Position, ground);
        float length = Vector3.Distance(Position, ground);
        return wayToDoor.Corners.Exists(corner =>
            Vector3.Distance(corner.Position, Position + ahead * Math.Clamp(Vector3.Dot(corner.Position - Position, ahead), 0, length)) > FarthestAside);
    }

    /// <summary>The way just found is much longer than the straight one.</summary>
    private bool IsWayRound(Vector3 ground)
    {
        float beyond = wayToDoor.Corners.Count == 0 ? 0 : Vector3.Distance(wayToDoor.Corners[^1].Position, ground); // a shut door
        return wayToDoor.Length + beyond > LongestWayRound * (Vector3.Distance(Position, ground) + 1);
    }

    /// <summary>Through the doors on the way, or as near as he can get.</summary>
    private void GoTo(Vector3 ground)
    {
        if (HasWayTo(ground)) movementController.MoveTo(ground, Reach.PreciseStop);
        else GoThroughDoor(this, ground, () => HasWayTo(ground), () => movementController.MoveTo(ground, Reach.PreciseStop));
    }

    /// <returns>Whether the click was on ground that he can get to, and neither on himself nor for an enemy.</returns>
    /// <param name="aimed">Through where he has pointed, if the view has moved since.</param>
    private bool WalksToPointer(Pointing pointing, (Vector3 From, Vector3 Way)? aimed = null)
    {
        var door = (aimed is { } ray ? new(ray) : pointing).Door(Position);
        if (pointing.IsOn(this, beside: door == null ? 0 : -DoorBesideHim)) return false;
        if ((door != null ? Within(door) : FloorUnderWhatIsSeen(aimed) ?? PointedGround(aimed)) is not { } place || GroundAt(place) is not { } ground) return false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (CanBeTarget(enemy) && IsMeant(enemy, pointing)) return false;
        if (door == null && IsTowardsAHunter(place)) return false;
        LeaveOffAll();
        Led = door == null ? WayTowards(place) : default;
        sentAt = GameTime.Now;
        (isLed, ledAt, goal) = (true, GameTime.Now + (door == null && Led == default ? 0 : SecondsToLetGo), place);
        OnSent?.Invoke(ground);
        return true;
    }

    /// <summary>
    /// The ground that he has pointed at, which may be a way out. Beyond the line of a road out, that road. Where else nobody can stand, the nearest
    /// beside it, which is no way out, since he didn't ask to leave.
    /// </summary>
    private Vector3? GroundAt(Vector3 place)
    {
        if (NavQuery.Nearest(place, OnTheGround, out var ground, navAgent.Areas)) return ground;
        if (RoadTowards(place) is { } road && Within(road) is { } mouth) return mouth;
        return NavQuery.Nearest(place, AsideOfWater, out ground, navAgent.Areas, keepsClear: true) ? ground : null;
    }

    /// <summary>The road out that lies across the straight line to there.</summary>
    private SceneObject? RoadTowards(Vector3 place)
    {
        const float Grain = 0.5f;
        var ahead = Euler.Direction(Position, place);
        float far = MathF.Min(Vector3.Distance(Position, place), Pointing.InSight);
        foreach (var road in World.FindAll<Passage>())
        {
            if (!road.IsOpen || road.Object.Get<Collider>() is not { } mouth || !Pointing.IsRoad(mouth)) continue;
            for (float along = 0; along < far; along += Grain)
            {
                var outside = mouth.Outside(Position + ahead * along);
                if (MathF.Max(outside.X, outside.Z) < 0) return road.Object;
            }
        }
        return null;
    }

    /// <summary>Where he stands in the mouth of a way out.</summary>
    private Vector3? Within(SceneObject way) => NavQuery.Nearest(way.Position, AsideOfAWay, out var place, navAgent.Areas) ? place : null;

    /// <summary>Whoever points at a cupboard means the floor before it, and not the ground behind the wall at which it stands.</summary>
    private Vector3? PointedGround((Vector3 From, Vector3 Way)? aimed = null)
    {
        if (FirstGround(aimed) is not { } ground) return null;
        PointerHandler.FindWay(Position, ground, wayToDoor);
        return IsWayRound(ground) ? FootOfWhatIsSeen(aimed) ?? ground : ground;
    }

    /// <summary>Whoever points from the garden at a bed in the house means the floor beside it, and not the ground behind the house.</summary>
    private Vector3? FloorUnderWhatIsSeen((Vector3 From, Vector3 Way)? aimed)
    {
        const float Beside = 2.5f, Near = 0.3f, Step = 0.5f;
        const int Ways = 8;
        if (FirstGround(aimed) is not { } ground || (aimed ?? Camera.Main?.Ray(Controls.Pointer)) is not { } ray || new Pointing(ray).SeenPlace() is not { } seen) return null;
        for (float height = seen.Y; height > ground.Y + Step; height -= Step)
        {
            if (!NavQuery.Nearest(seen with { Y = height }, Beside, out _, navAgent.Areas)) continue; // most of a tree
            for (float away = 0; away < Beside; away += Step)
                for (int way = 0; way < Ways; way++)
                {
                    var place = (seen with { Y = height }) + away * Vector3.Transform(Vector3.UnitZ, Euler.Of(360 * way / Ways));
                    if (NavQuery.Nearest(place, Near, out var floor, navAgent.Areas)) return floor;
                }
        }
        return null;
    }

    /// <summary>The ground on the hero's side of the thing.</summary>
    private Vector3? FootOfWhatIsSeen((Vector3 From, Vector3 Way)? aimed)
    {
        const float Step = 0.25f, Deepest = 2, LeastHeight = 0.1f;
        if ((aimed ?? Camera.Main?.Ray(Controls.Pointer)) is not { } ray || new Pointing(ray).SeenPlace() is not { } seen) return null;
        if (seen.Y - Position.Y is < LeastHeight or > FloorsApart) return null;
        var foot = seen with { Y = Position.Y };
        var way = Euler.Direction(foot, Position);
        for (float before = 0; before < Deepest; before += Step)
            if (NavQuery.Nearest(foot + way * before, Step, out var place, navAgent.Areas) && HasWayTo(place) && !IsWayRound(place)) return place;
        return null;
    }

    /// <summary>The first ground that he could stand on, which may be a platform above him or the yard below him. If there is none, any on his level.</summary>
    private Vector3? FirstGround((Vector3 From, Vector3 Way)? aimed)
    {
        for (float above = FloorsApart; above > -FloorsApart; above -= GrainOfFloors)
            if (PointedPlace(aimed, above) is { } place && NavQuery.Nearest(place, GrainOfFloors, out var ground, navAgent.Areas)) return ground;
        return PointedPlace(aimed);
    }

    /// <summary>On the level that he stands on.</summary>
    /// <param name="above">Or on one that is so much higher.</param>
    private Vector3? PointedPlace((Vector3 From, Vector3 Way)? aimed = null, float above = 0)
    {
        if ((aimed ?? Camera.Main?.Ray(Controls.Pointer)) is not var (from, way)) return null;
        return way.Y < -0.01f ? from + way * ((Position.Y + above - from.Y) / way.Y) : null;
    }
}
