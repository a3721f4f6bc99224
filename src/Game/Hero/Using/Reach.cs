using Tavrel.Game.Building;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Hero;

/// <summary>What the hero can get at, and where he would stand to use it.</summary>
internal sealed class Reach(PlayerMainCharacterController hero)
{
    /// <summary>He counts as standing at a stand point when he is this near to it.</summary>
    public const float StandPointSlack = 0.2f;

    /// <summary>After a walk he may be so much farther off, and begins all the same.</summary>
    public const float ArrivalSlack = 0.3f;

    /// <summary>How near to a stand point he tries to stop.</summary>
    public const float PreciseStop = 0.05f;

    /// <summary>A stand point farther than this from the navigation mesh is never chosen.</summary>
    private const float StandPointOnMesh = 0.05f;

    private const float OverFurniture = 1.6f;

    /// <summary>How far below a floor the ground beside it lies, and how far from the edge of that floor the middle of what stands there.</summary>
    private const float LeastDrop = 0.5f, MostDrop = 1.3f, BesideAFloor = 1.45f;

    /// <summary>Nobody who is so near to the edge of a trap stands in it.</summary>
    private const float BesideATrap = 0.1f;

    /// <summary>Whether a way leads to a thing is not asked again sooner than this.</summary>
    private const float SecondsAWayIsTrusted = 0.3f;

    /// <summary>What stands behind a wall is offered if the way round that is at most so many times as long as the straight one.</summary>
    private const float LongestWayRound = 2, LongestToGather = 1.3f;

    private readonly NavPath way = new();
    private readonly List<Collider> rooms = [];
    private readonly Dictionary<InteractionObject, KnownWay> knownWays = [];
    private double knownWaysEnd;

    /// <summary>The middle of a thing that he reaches without another step is at most so far away.</summary>
    public static float To(InteractionObject thing) => thing.MaximumInteractionDistance + ArrivalSlack;

    public bool IsInPlaceFor(InteractionObject thing, float slack)
    {
        if (thing.InteractionPosition.Length > 0) return StandPointOf(thing, slack) != null;
        float distance = Vector3.Distance(hero.Position, thing.GetObjectPoint.Position);
        return distance >= thing.MinimumInteractionDistance - slack && distance <= thing.MaximumInteractionDistance + slack || ReachesDownTo(thing, hero.Position, slack);
    }

    /// <summary>What he has built on the ground right beside a floor of his house, he also uses from the edge of that floor.</summary>
    private static bool ReachesDownTo(InteractionObject thing, Vector3 from, float slack)
    {
        var line = from - thing.GetObjectPoint.Position;
        return line.Y is > LeastDrop and < MostDrop && (line with { Y = 0 }).Length() <= BesideAFloor + slack && IsBuilt(thing);
    }

    private static bool IsBuilt(InteractionObject thing) => thing.Object.GetInParent<BuildingController>() != null;

    /// <summary>Being near is not enough: the hero reaches over furniture, but not through a wall or a shut door.</summary>
    public bool IsWalledOff(InteractionObject thing) => IsWalledOff(thing, hero.Position) || IsToGoInTo(thing);

    /// <summary>Nobody talks to people from the steps of their house.</summary>
    private bool IsToGoInTo(InteractionObject thing)
    {
        const float AStepUp = 0.3f;
        float floor = thing.GetObjectPoint.Position.Y;
        return thing is NPC_InteractionObject { InteractionPosition.Length: 0 } && MathF.Abs(hero.Position.Y - floor) > AStepUp
            && Leads(thing.GetObjectPoint.Position, thing.MaximumInteractionDistance, out var beside) && MathF.Abs(beside.Y - floor) < AStepUp;
    }

    private static bool IsWalledOff(InteractionObject thing, Vector3 from)
    {
        var line = (thing.GetObjectPoint.Position - from) with { Y = 0 };
        return thing.InteractionPosition.Length == 0 && line.Length() > PreciseStop
            && PhysicsQuery.Ray(from + Vector3.UnitY * OverFurniture, Vector3.Normalize(line), line.Length(), out var hit)
            && !hit.Object.IsWithin(thing.Object) && !thing.Object.IsWithin(hit.Object);
    }

    /// <summary>He can begin where he stands. Out of a trap he first steps aside.</summary>
    public bool IsReadyFor(InteractionObject thing, float slack) => IsInPlaceFor(thing, slack) && !IsWalledOff(thing) && !IsInATrap;

    /// <summary>The stand point at which he is.</summary>
    public InteractionPoint? StandPointOf(InteractionObject thing, float slack) => Array.Find(thing.InteractionPosition,
        point => ((point.InteractionPosition.Position - hero.Position) with { Y = 0 }).Length() <= StandPointSlack + slack);

    public bool HasWayTo(InteractionObject thing) => KnownWayTo(thing).Leads;

    /// <summary>A way leads there, or would if a door of the house were open. Only what is wanted is looked for behind doors, and in auto mode anything.</summary>
    public bool CanGetTo(InteractionObject thing) => KnownWayTo(thing) is { Leads: true } or { IsBehindADoor: true };

    /// <summary>A way leads there, and neither all round a house nor under a roof that hides it.</summary>
    public bool HasFairWayTo(InteractionObject thing) => KnownWayTo(thing) is { Leads: true, IsRoundabout: false, IsHidden: false };

    /// <summary>As fair a way, but to something that a roof hides.</summary>
    public bool HasFairWayUnderARoof(InteractionObject thing) => KnownWayTo(thing) is { Leads: true, IsRoundabout: false, IsHidden: true };

    /// <summary>How much longer the way there is than the straight one.</summary>
    public float DetourTo(InteractionObject thing) => KnownWayTo(thing).Detour;

    /// <summary>How he would walk there. It stands until the next question.</summary>
    public NavPath PathTo(InteractionObject thing)
    {
        if (WayTo(thing) is var (end, _)) NavQuery.Find(hero.Position, end, way, hero.navAgent.Areas);
        else way.Clear();
        return way;
    }

    /// <summary>Where he would stand to use it. None when he can't get there.</summary>
    public (Vector3 Destination, float StoppingDistance)? WayTo(InteractionObject thing)
    {
        var beside = WayBeside(thing);
        if (EdgeAbove(thing) is not { } edge) return beside;
        float length = beside is var (place, _) && NavQuery.Find(hero.Position, place, way, hero.navAgent.Areas) ? way.Length : float.MaxValue;
        if (NavQuery.Find(hero.Position, edge, way, hero.navAgent.Areas) && way.Length < length - ThingsAround.AStep) return (edge, PreciseStop);
        if (beside is var (end, _)) NavQuery.Find(hero.Position, end, way, hero.navAgent.Areas);
        return beside;
    }

    private (Vector3 Destination, float StoppingDistance)? WayBeside(InteractionObject thing)
    {
        if (thing.InteractionPosition.Length > 0) return WayToStandPoint(thing);
        var middle = thing.GetObjectPoint.Position;
        float least = thing.MinimumInteractionDistance;
        float most = thing.MaximumInteractionDistance;
        float distance = Vector3.Distance(hero.Position, middle);
        var outwards = distance > 1e-5f ? (hero.Position - middle) / distance : -hero.Object.Forward;
        if (IsTrapBefore(middle, out var edge) && Vector3.Distance(edge, middle) <= most) return (edge, PreciseStop); // he need not go in
        if (distance < least) return Leads(middle + outwards * (least + most) / 2, (most - least) / 2, out var back) ? (back, PreciseStop) : null;
        // Beside it may lie ground to which no way leads, such as between some sacks and a fence.
        if (!Leads(middle + outwards * 0.1f, most + 0.1f, out var near)
            && !Leads(middle + outwards * (least + most) / 2, (most - least) / 2, out near)) return null;
        if (IsWalledOff(thing)) return IsWalledOff(thing, near) && HasAnOpenSide(thing, (least + most + ArrivalSlack) / 2, out var open) ? open : (near, PreciseStop);
        return (near, MathF.Max(PreciseStop, MathF.Min(most - Vector3.Distance(near, middle) - 0.1f, most - 0.2f)));
    }

    /// <summary>As he sets out. What stands in water or between two ways he uses from the side where he is sooner.</summary>
    public (Vector3 Destination, float StoppingDistance)? ShortestWayTo(InteractionObject thing)
    {
        var nearest = WayTo(thing);
        if (nearest is not var (place, _) || thing.InteractionPosition.Length > 0 || !NavQuery.Find(hero.Position, place, way, hero.navAgent.Areas)) return nearest;
        float length = way.Length;
        bool isRoundabout = length > LongestWayRound * Vector3.Distance(hero.Position, place);
        return isRoundabout && HasAnOpenSide(thing, thing.MaximumInteractionDistance - ArrivalSlack, out var open) && open != null && way.Length < length / LongestWayRound
            ? open : nearest;
    }

    /// <summary>The edge of a floor beside it from which he reaches down to it. He may still have to get there.</summary>
    public Vector3? EdgeAbove(InteractionObject thing)
    {
        if (thing.InteractionPosition.Length > 0 || !IsBuilt(thing)) return null;
        Vector3? edge = null;
        var above = thing.GetObjectPoint.Position + Vector3.UnitY * (LeastDrop + MostDrop) / 2;
        for (int side = 0; side < 360; side += 90)
            if (NavQuery.Nearest(above + Vector3.Transform(Vector3.UnitZ, Euler.Of(side)) * BesideAFloor, ArrivalSlack, out var place, hero.navAgent.Areas, keepsClear: true)
                && ReachesDownTo(thing, place, 0) && !IsWalledOff(thing, place)
                && (edge is not { } other || Vector3.Distance(place, hero.Position) < Vector3.Distance(other, hero.Position))) edge = place;
        return edge;
    }

    /// <summary>There is ground beside it from which no wall lies between, though a locked door may bar the way there.</summary>
    /// <param name="apart">So far from its middle.</param>
    /// <param name="open">The nearest such place, as he walks; none if no way leads there.</param>
    private bool HasAnOpenSide(InteractionObject thing, float apart, out (Vector3, float)? open)
    {
        const int Sides = 8;
        bool isOpen = false;
        float shortest = float.MaxValue;
        open = null;
        for (int side = 0; side < Sides; side++)
        {
            var beside = thing.GetObjectPoint.Position + Vector3.Transform(Vector3.UnitZ * apart, Euler.Of(side * 360 / Sides));
            if (!NavQuery.Nearest(beside, ArrivalSlack, out var place, hero.navAgent.Areas, keepsClear: true) || IsWalledOff(thing, place)) continue;
            isOpen = true;
            if (!NavQuery.Find(hero.Position, place, way, hero.navAgent.Areas) || way.Length >= shortest) continue;
            (open, shortest) = ((place, PreciseStop), way.Length);
        }
        if (open is var (end, _)) NavQuery.Find(hero.Position, end, way, hero.navAgent.Areas);
        return isOpen;
    }

    private (Vector3, float)? WayToStandPoint(InteractionObject thing)
    {
        (Vector3, float)? best = null;
        float shortest = float.MaxValue;
        foreach (var point in thing.InteractionPosition)
            if (Leads(point.InteractionPosition.Position, StandPointOnMesh, out var place) && way.Length < shortest)
            {
                best = (place, PreciseStop);
                shortest = way.Length;
            }
        return best;
    }

    /// <summary>The straight way leads through nothing but a trap that his ways keep clear of.</summary>
    /// <param name="edge">Where he would stand before it.</param>
    public bool IsTrapBefore(Vector3 place, out Vector3 edge) => !NavQuery.IsClear(hero.Position, place, out edge, hero.navAgent.Areas, keepsClear: true)
        && NavQuery.IsClear(hero.Position, place, out _, hero.navAgent.Areas | NavQuery.Harmful, keepsClear: true);

    /// <summary>He stands in a trap, whether it rests or not. That is no place to use anything that he reaches from beside it.</summary>
    private bool IsInATrap => !NavQuery.Nearest(hero.Position, BesideATrap, out _, hero.navAgent.Areas, keepsClear: true)
        && NavQuery.Nearest(hero.Position, BesideATrap, out _, hero.navAgent.Areas | NavQuery.Harmful, keepsClear: true);

    /// <summary>What lies in a trap, such as whoever has fallen into it, he reaches from beside it if he can.</summary>
    private bool Leads(Vector3 point, float radius, out Vector3 place) =>
        Leads(point, radius, out place, keepsClear: true) || Leads(point, radius, out place, keepsClear: false);

    private bool Leads(Vector3 point, float radius, out Vector3 place, bool keepsClear) =>
        NavQuery.Nearest(point, radius, out place, hero.navAgent.Areas, keepsClear) && NavQuery.Find(hero.Position, place, way, hero.navAgent.Areas);

    private KnownWay KnownWayTo(InteractionObject thing)
    {
        if (GameTime.Now >= knownWaysEnd)
        {
            knownWays.Clear();
            knownWaysEnd = GameTime.Now + SecondsAWayIsTrusted;
        }

        if (!knownWays.TryGetValue(thing, out var known))
        {
            known.Leads = WayTo(thing) is var (end, before) && (thing.IsAtHand || !BlastArea.Holds(end + Vector3.Normalize(hero.Position - end) * before));
            float longest = thing.IsGathered ? LongestToGather : LongestWayRound; // from indoors, nobody means the plant behind the wall
            known.IsRoundabout = known.Leads && way.Length > longest * (thing.DistanceToPlayer + 1) && IsWalledOff(thing);
            if (known.Leads && !(thing.IsAtHand && !IsWalledOff(thing))) known.Detour = DetourBy(PathTo(thing), thing);
            known.IsHidden = known.Leads && IRoofedRoom.Hides(thing.GetObjectPoint.Position, rooms);
            known.IsBehindADoor = !known.Leads && (thing.IsErrand || thing.HasNews || hero.AutoFlag)
                && PointerHandler.IsBehindADoor(hero.Position, thing.GetObjectPoint.Position, way);
            if (known.IsBehindADoor) known.Detour = DetourBy(way, thing);
            knownWays[thing] = known;
        }
        return known;
    }

    private static float DetourBy(NavPath way, InteractionObject thing)
    {
        if (way.Corners.Count == 0) return 0;
        var rest = (thing.Position - way.Corners[^1].Position) with { Y = 0 };
        return MathF.Max(0, way.Length + rest.Length() - thing.DistanceToPlayer);
    }

    private record struct KnownWay(bool Leads, bool IsRoundabout, bool IsHidden, bool IsBehindADoor, float Detour);
}
