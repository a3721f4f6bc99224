using Tavrel.Game.Building;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Looks for a way past what stands before the hero: a step aside, through a shut door, or round it.</summary>
internal sealed class WaysPast(NavAgent agent)
{
    private const float LongestSidestep = 2.4f, SidestepGrain = 0.15f;

    /// <summary>Whoever walks against a wall beside a door means the door, unless there is another way past no further aside than this.</summary>
    private const float SmallSidestep = 0.3f;

    /// <summary>So far before a shut door it opens, and so far from the wall beside it he may be.</summary>
    private const float BeforeADoor = 0.5f, DoorReach = 1.2f;

    /// <summary>What is in his way he sees from so far off, and goes past it in one line. Nearer than this he has run against it.</summary>
    private const float Foresight = 1.2f, Touch = 0.15f, WayOutReach = 0.8f;

    /// <summary>There must be so much room ahead of the place that he steps to.</summary>
    private const float RoomAhead = 0.6f;

    /// <summary>The way to that place may lead round a post. It is taken if it is no longer than the straight way times this.</summary>
    private const float LongestDetour = 1.5f;

    /// <summary>The longest way round, and how far beyond what is in his way it may end.</summary>
    private const float LongestWayRound = 4.5f, FarthestAhead = 3, WayRoundGrain = 0.5f, SoonOut = 6;

    /// <summary>Whoever walks on all the same goes round a cottage too, or back out of the corner between a car and a bush, if that is no longer.</summary>
    private const float LongestWayRoundALargeThing = 9, HalfALargeThing = 5;

    /// <summary>That isn't looked for again sooner.</summary>
    private const float SecondsBetweenSearches = 0.25f;

    private readonly NavPath way = new();
    private readonly List<BuildingDoorController> doors = [];
    private readonly List<Collider> volumes = [];
    private double searchedAt = double.NegativeInfinity;

    /// <summary>
    /// Where he is stepping to, which way he wants to go on from there, and how much room he has then. On a way round he doesn't turn back before
    /// he is there.
    /// </summary>
    public readonly record struct Aim(Vector3 Place, Vector3 Ahead, float Room, bool IsWayRound = false);

    /// <summary>The way past what he is walking towards, before he runs against it.</summary>
    public Aim? Foresee(Vector3 from, Vector3 ahead)
    {
        if (NavQuery.IsClear(from, from + ahead * Foresight, out var edge, agent.Areas) || Vector3.Dot(edge - from, ahead) < Touch) return null;
        if (Passage.IsAt(from + ahead * Foresight, WayOutReach, volumes)) return null; // what lies behind it isn't in the way of somebody who leaves
        return FindEnd(from, edge, ahead, 0, SmallSidestep) ?? FindDoor(from, ahead) ?? FindEnd(from, edge, ahead, SmallSidestep, LongestSidestep);
    }

    /// <summary>The first place beside the edge of a thing that he can go straight to, and on from there.</summary>
    private Aim? FindEnd(Vector3 from, Vector3 edge, Vector3 ahead, float further, float longest)
    {
        var right = Right(ahead);
        for (float aside = further + SidestepGrain; aside <= longest; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var place = edge + right * (side * aside);
                if (NavQuery.IsClear(from, place, out _, agent.Areas, keepsClear: true) && IsPast(place, ahead, RoomAhead)) return new(place, ahead, RoomAhead);
            }
        return null;
    }

    /// <summary>A step aside, or the door there. A large one comes only after that.</summary>
    public Aim? FindBeside(Vector3 from, Vector3 ahead, float slant) => FindSidestep(from, ahead, slant, 0, SmallSidestep) ?? FindDoor(from, ahead)
        ?? FindSidestep(from, ahead, slant, SmallSidestep, LongestSidestep);

    /// <param name="slant">
    /// Along a slanting wall he has the more room ahead the further he goes aside, and yet is no nearer to its end. There he had better slide.
    /// </param>
    private Aim? FindSidestep(Vector3 from, Vector3 ahead, float slant, float further, float longest)
    {
        var right = Right(ahead);
        for (float aside = further + SidestepGrain; aside <= longest; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var place = from + right * (side * aside);
                float room = RoomAhead + MathF.Max(side * aside * slant, 0);
                if (IsPast(place, ahead, room) && NavQuery.Find(from, place, way, agent.Areas) && way.Length <= LongestDetour * aside
                    && IsAt(way.Corners[^1].Position, place)) return new(place, ahead, room);
            }
        return null;
    }

    /// <summary>The place before the nearest shut door in the wall that holds him up.</summary>
    private Aim? FindDoor(Vector3 from, Vector3 ahead)
    {
        Aim? best = null;
        float shortest = LongestSidestep;
        World.FindAll(doors);
        foreach (var door in doors)
        {
            var place = door.Position - ahead * BeforeADoor;
            if (!door.passageWay.IsActive || MathF.Abs(Vector3.Dot(door.Object.Forward, ahead)) < 0.9f || Vector3.Distance(place, from) >= shortest
                || Vector3.Dot(door.Position - from, ahead) is < 0 or > DoorReach || !NavQuery.Find(from, place, way, agent.Areas)
                || way.Length >= shortest) continue;
            best = new(place, ahead, RoomAhead);
            shortest = way.Length;
        }
        return best;
    }

    /// <summary>Whose roof somebody has over him there, if any.</summary>
    private IRoofedRoom? RoomAt(Vector3 place)
    {
        volumes.Clear();
        PhysicsQuery.Overlap(place + Vector3.UnitY * BeforeADoor, Touch, volumes);
        return volumes.Select(static volume => volume.Object.Get<IRoofedRoom>()).FirstOrDefault(static room => room != null);
    }

    /// <summary>Whether the way that was found last passes a door, as out of his own house.</summary>
    private bool LeadsThroughADoor()
    {
        World.FindAll(doors);
        return doors.Exists(door => way.Corners.Zip(way.Corners.Skip(1)).Any(leg =>
        {
            Vector3 along = leg.Second.Position - leg.First.Position, apart = door.Position - leg.First.Position;
            float share = Math.Clamp(Vector3.Dot(apart, along) / MathF.Max(along.LengthSquared(), 1e-6f), 0, 1);
            return Vector3.Distance(leg.First.Position + along * share, door.Position) < DoorReach / 2;
        }));
    }

    /// <summary>The shortest to anywhere beyond. What is larger stops him, and a wall leads nobody far into a room or out of it.</summary>
    public Aim? FindRound(Vector3 from, Vector3 ahead, float slant, bool keepsOn)
    {
        if (GameTime.Now < searchedAt + SecondsBetweenSearches) return null;
        searchedAt = GameTime.Now;
        var right = Right(ahead);
        Aim? best = null;
        float shortest = keepsOn ? LongestWayRoundALargeThing : LongestWayRound;
        float farthest = keepsOn ? HalfALargeThing : FarthestAhead;
        var room = RoomAt(from - ahead * RoomAhead); // right at a wall he would count as being on both sides of it
        for (float beyond = 2 * WayRoundGrain; beyond <= FarthestAhead; beyond += WayRoundGrain)
            for (float aside = -farthest; aside <= farthest; aside += WayRoundGrain)
            {
                var place = from + ahead * beyond + right * aside;
                if (beyond < aside * slant + WayRoundGrain || Vector3.Distance(from, place) >= shortest || !IsPast(place, ahead, RoomAhead)
                    || !NavQuery.Find(from, place, way, agent.Areas) || way.Length >= shortest
                    || !IsAt(way.Corners[^1].Position, place) || way.Length > LongestWayRound && (LeadsThroughADoor() || RoomAt(place + ahead * RoomAhead) != room)) continue;
                best = new(place, ahead, RoomAhead, IsWayRound: true);
                shortest = way.Length;
            }
        // Nobody who only walks against a rock means to leave, unless he was on his way out.
        return best is { } end && LeadsOut(end.Place, ahead) && !LeadsOut(from, ahead) ? null : best;
    }

    /// <summary>Whoever walks on that way from there is soon in the mouth of a way out.</summary>
    private static bool LeadsOut(Vector3 place, Vector3 ahead) => World.FindAll<LocationExit>().Exists(exit =>
    {
        if (exit.Object.Get<Collider>() is not { } mouth) return false;
        for (float far = 0; far <= SoonOut; far += WayRoundGrain)
        {
            var outside = mouth.Outside(place + ahead * far);
            if (MathF.Max(outside.X, outside.Z) < WayRoundGrain) return true;
        }
        return false;
    });

    public static Vector3 Right(Vector3 ahead) => new(ahead.Z, 0, -ahead.X);

    /// <summary>As the map has it: on steps he is higher or lower there.</summary>
    public static bool IsAt(Vector3 spot, Vector3 place) => Vector3.Distance(spot with { Y = place.Y }, place) < SidestepGrain;

    /// <summary>A hole that he would fall into, or a way out, is no way past.</summary>
    public bool IsPast(Vector3 place, Vector3 ahead, float room) =>
        NavQuery.IsClear(place, place + ahead * room, out _, agent.Areas, keepsClear: true);
}
