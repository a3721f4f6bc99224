using Tavrel.Game.Building;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>
/// A tree trunk, a doorpost or a jag in the shore doesn't stop the hero: if there is a way past it a step or three aside, he takes it. A shut door is
/// one, since it opens for him. Out of the corner between two shrubs he goes back a little and round them, if that soon brings him on.
/// </summary>
public sealed partial class PlayerMovementController
{
    private const float LongestSidestep = 2.4f, SidestepGrain = 0.15f;

    /// <summary>Whoever walks against a wall beside a door means the door, unless there is another way past no further aside than this.</summary>
    private const float SmallSidestep = 0.3f;

    /// <summary>So far before a shut door it opens, and so far from the wall beside it he may be.</summary>
    private const float BeforeADoor = 0.5f, DoorReach = 1.2f;

    /// <summary>What is in his way he sees from so far off, and goes past it in one line. Nearer than this he has run against it.</summary>
    private const float Foresight = 1.2f, Touch = 0.15f, WayOutReach = 0.8f;

    /// <summary>The hero is held up when he gets ahead by less than this share of his step.</summary>
    private const float HeldUp = 0.35f;

    /// <summary>There must be so much room ahead of the place that he steps to.</summary>
    private const float WayPast = 0.6f;

    /// <summary>The way to that place may lead round a post. It is taken if it is no longer than the straight way times this.</summary>
    private const float LongestDetour = 1.5f;

    /// <summary>How long he runs against what has no way past, before he stands.</summary>
    private const float UntilHeStands = 0.3f;

    /// <summary>The longest way round, and how far beyond what is in his way it may end.</summary>
    private const float LongestWayRound = 4.5f, FarthestAhead = 3, WayRoundGrain = 0.5f, SoonOut = 6;

    /// <summary>Whoever is caught between two things, such as a car and a bush, and walks on all the same, goes back and round them, if that is no longer.</summary>
    private const float LongestWayOutOfACorner = 9;

    /// <summary>Who gets no further than this in so long is caught.</summary>
    private const float OnTheSpot = 0.25f, SecondsOnTheSpot = 0.7f;

    /// <summary>Along a wall he gets on so many times as fast as its angle would let him, up to this share of his step.</summary>
    private const float Hurry = 3, SlidingSpeed = 0.75f;

    /// <summary>In a second his legs make up for so many times the difference to how fast he gets on.</summary>
    private const float PaceChange = 12;

    /// <summary>That isn't looked for again sooner.</summary>
    private const float SecondsBetweenSearches = 0.25f;

    private readonly NavPath wayRound = new();
    private readonly List<BuildingDoorController> doors = [];
    private readonly List<Collider> volumes = [];
    private float heldUpFor;

    /// <summary>What his legs show.</summary>
    private float pace;
    private double searchedAt = double.NegativeInfinity;

    /// <summary>The last place that he got away from.</summary>
    private (Vector3 Place, Vector3 Ahead, double Since) spot;

    private Aim? sidestep;

    /// <summary>
    /// Where he is stepping to, which way he wants to go on from there, and how much room he has then. On a way round he doesn't turn back before
    /// he is there.
    /// </summary>
    private readonly record struct Aim(Vector3 Place, Vector3 Ahead, float Room, bool IsWayRound = false);

    /// <summary>
    /// His last step, if it led past something or along it. He turns that way, but his feet go on to where he is steered as soon as that is free.
    /// </summary>
    private Vector3 stepAside;

    /// <summary>Which way he turns to get where he is steered.</summary>
    private Vector3 Turned(Vector3 steering) => IsZero(stepAside) ? steering : Vector3.Normalize(stepAside) * steering.Length();

    /// <summary>The way past what he is walking towards, before he runs against it.</summary>
    private Aim? Foresee(Vector3 from, Vector3 ahead)
    {
        if (NavQuery.IsClear(from, from + ahead * Foresight, out var edge, navAgent.Areas) || Vector3.Dot(edge - from, ahead) < Touch) return null;
        if (IsWayOutAt(from + ahead * Foresight)) return null; // what lies behind it isn't in the way of somebody who leaves
        return FindEnd(from, edge, ahead, 0, SmallSidestep) ?? FindDoor(from, ahead) ?? FindEnd(from, edge, ahead, SmallSidestep, LongestSidestep);
    }

    private bool IsWayOutAt(Vector3 place)
    {
        volumes.Clear();
        PhysicsQuery.Overlap(place, WayOutReach, volumes);
        return volumes.Exists(static volume => volume.Object.Get<IPassage>() != null);
    }

    /// <summary>The first place beside the edge of a thing that he can go straight to, and on from there.</summary>
    private Aim? FindEnd(Vector3 from, Vector3 edge, Vector3 ahead, float further, float longest)
    {
        var right = Right(ahead);
        for (float aside = further + SidestepGrain; aside <= longest; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var place = edge + right * (side * aside);
                if (NavQuery.IsClear(from, place, out _, navAgent.Areas, keepsClear: true) && IsPast(place, ahead, WayPast)) return new(place, ahead, WayPast);
            }
        return null;
    }

    /// <param name="from">Where he stood before this frame's step.</param>
    private void Sidestep(Vector3 from)
    {
        if (IsZero(movementVector) || IsZero(Velocity))
        {
            sidestep = null;
            spot = default;
            stepAside = default;
            return;
        }
        var ahead = Vector3.Normalize(Steering);
        float step = navAgent.Speed * GameTime.Delta;
        GetPast(from, ahead, step);
        var gone = Position - from;
        float length = gone.Length();
        stepAside = length > HeldUp * step && Vector3.Dot(gone, ahead) < 0.95f * length ? gone : default;
    }

    private void GetPast(Vector3 from, Vector3 ahead, float step)
    {
        bool isTrapped = IsOnTheSpot(from, ahead);
        if (sidestep is { } begun && (Vector3.Dot(begun.Ahead, ahead) < 0.9f || isTrapped && !begun.IsWayRound
            || HasCome(begun, from))) sidestep = null;
        if (sidestep == null && !IsZero(stepAside))
        {
            navAgent.Move(from - Position);
            navAgent.Move(ahead * step);
        }
        bool isHeldUp = Vector3.Dot(Position - from, ahead) < HeldUp * step;
        if (sidestep is null && !isTrapped) sidestep = Foresee(from, ahead);
        if (sidestep is null && (isHeldUp || isTrapped))
        {
            float slant = Slant(Position - from, ahead);
            float longest = (isTrapped || heldUpFor > UntilHeStands) && IsInACorner(from, ahead) ? LongestWayOutOfACorner : LongestWayRound;
            sidestep = (isTrapped ? null : FindSidestep(from, ahead, slant, 0, SmallSidestep) ?? FindDoor(from, ahead)
                ?? FindSidestep(from, ahead, slant, SmallSidestep, LongestSidestep)) ?? FindWayRound(from, ahead, slant, longest);
        }
        if (isTrapped && sidestep is null)
        {
            navAgent.Move(from - Position);
            return;
        }
        if (sidestep is not { } aim || !NavQuery.Find(from, aim.Place, wayRound, navAgent.Areas))
        {
            HurryAlong(from, ahead, step);
            return;
        }
        navAgent.Move(from - Position); // the step has only pushed him further into the corner
        navAgent.Move(StepAlongWayRound(from, step));
    }

    /// <summary>
    /// Along a wall that he meets at an angle he runs, where that angle would leave him a crawl. But not out of a corner: from there he would slide
    /// back into it, and tremble.
    /// </summary>
    private void HurryAlong(Vector3 from, Vector3 ahead, float step)
    {
        var place = Position;
        float length = Vector3.Distance(from, place), hurried = MathF.Min(Hurry * length, SlidingSpeed * step);
        if (length < 1e-4f || hurried <= length) return;
        navAgent.Move((place - from) * (hurried / length - 1));
        if (Vector3.Dot(Position - place, ahead) < 0) navAgent.Move(place - Position);
    }

    /// <summary>Whoever gets on slowly along a wall walks, and nobody runs on the spot.</summary>
    private void StandAtWalls(Vector3 from)
    {
        if (State != CharacterState.Moving || !IsSteered || GameTime.Delta == 0)
        {
            heldUpFor = 0;
            pace = navAgentVelocity;
            return;
        }
        float speed = Vector3.Distance(Position, from) / GameTime.Delta;
        pace = float.Lerp(pace, MathF.Min(speed, navAgent.Speed), MathF.Min(PaceChange * GameTime.Delta, 1));
        if (pace < 0.95f * navAgent.Speed) animator.SetFloat("Pace", pace);
        heldUpFor = speed > 0.1f * navAgent.Speed ? 0 : heldUpFor + GameTime.Delta;
        if (heldUpFor > UntilHeStands) animator.SetBool("Moving", false);
    }

    private Vector3 StepAlongWayRound(Vector3 from, float step)
    {
        int next = wayRound.Corners.FindIndex(corner => Vector3.Distance(corner.Position, from) > 0.02f);
        if (next < 0) return default;
        var way = wayRound.Corners[next].Position - from;
        return way * MathF.Min(step / way.Length(), 1);
    }

    /// <summary>How much further ahead he gets for each unit that he slides to the right, or to the left if it is negative.</summary>
    private static float Slant(Vector3 slid, Vector3 ahead)
    {
        float aside = Vector3.Dot(slid, Right(ahead));
        return MathF.Abs(aside) < 1e-4f ? 0 : MathF.Max(Vector3.Dot(slid, ahead), 0) / aside;
    }

    private static Vector3 Right(Vector3 ahead) => new(ahead.Z, 0, -ahead.X);

    /// <summary>Whether the hero has stepped to and fro in a corner for a while, so that a small step out of it would lead back into it.</summary>
    private bool IsOnTheSpot(Vector3 from, Vector3 ahead)
    {
        if (Vector3.Distance(from, spot.Place) > OnTheSpot || Vector3.Dot(spot.Ahead, ahead) < 0.9f) spot = (from, ahead, GameTime.Now);
        return GameTime.Now - spot.Since > SecondsOnTheSpot;
    }

    /// <summary>Where he has gone back a little first, there is room ahead that leads only to where he was.</summary>
    private bool HasCome(Aim aim, Vector3 from) =>
        IsAt(from, aim.Place) || !aim.IsWayRound && IsPast(from, aim.Ahead, aim.Room + MathF.Max(Vector3.Dot(aim.Place - from, aim.Ahead), 0));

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
                float room = WayPast + MathF.Max(side * aside * slant, 0);
                if (IsPast(place, ahead, room) && NavQuery.Find(from, place, wayRound, navAgent.Areas) && wayRound.Length <= LongestDetour * aside
                    && IsAt(wayRound.Corners[^1].Position, place)) return new(place, ahead, room);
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
                || Vector3.Dot(door.Position - from, ahead) is < 0 or > DoorReach || !NavQuery.Find(from, place, wayRound, navAgent.Areas)
                || wayRound.Length >= shortest) continue;
            best = new(place, ahead, WayPast);
            shortest = wayRound.Length;
        }
        return best;
    }

    /// <summary>Something stands beside him too. Before a mere wall he may want to stand, and nobody is led out of a room.</summary>
    private bool IsInACorner(Vector3 from, Vector3 ahead)
    {
        var aside = Right(ahead) * WayPast;
        if (NavQuery.IsClear(from, from + aside, out _, navAgent.Areas) && NavQuery.IsClear(from, from - aside, out _, navAgent.Areas)) return false;
        volumes.Clear();
        PhysicsQuery.Overlap(from + Vector3.UnitY * BeforeADoor, Touch, volumes);
        return !volumes.Exists(static volume => volume.Object.Get<IRoofedRoom>() != null);
    }

    /// <summary>The shortest to anywhere beyond. What is thicker, such as a house, stops him.</summary>
    private Aim? FindWayRound(Vector3 from, Vector3 ahead, float slant, float longest)
    {
        if (GameTime.Now < searchedAt + SecondsBetweenSearches) return null;
        searchedAt = GameTime.Now;
        var right = Right(ahead);
        Aim? best = null;
        float shortest = longest;
        for (float beyond = 2 * WayRoundGrain; beyond <= FarthestAhead; beyond += WayRoundGrain)
            for (float aside = -FarthestAhead; aside <= FarthestAhead; aside += WayRoundGrain)
            {
                var place = from + ahead * beyond + right * aside;
                if (beyond < aside * slant + WayRoundGrain || Vector3.Distance(from, place) >= shortest || !IsPast(place, ahead, WayPast)
                    || !NavQuery.Find(from, place, wayRound, navAgent.Areas) || wayRound.Length >= shortest
                    || !IsAt(wayRound.Corners[^1].Position, place)) continue;
                best = new(place, ahead, WayPast, IsWayRound: true);
                shortest = wayRound.Length;
            }
        // Nobody who only walks against a rock means to leave, unless he was on his way out.
        return best is { } end && LeadsOut(end.Place, ahead) && !LeadsOut(from, ahead) ? null : best;
    }

    /// <summary>Whoever walks on that way from there is soon in the mouth of a way out.</summary>
    private static bool LeadsOut(Vector3 place, Vector3 ahead) => World.FindAll<LocationExit>().Exists(exit =>
    {
        if (exit.Object.Get<Collider>() is not { } mouth) return false;
        var half = mouth.Size / 2 + new Vector3(WayRoundGrain);
        for (float far = 0; far <= SoonOut; far += WayRoundGrain)
        {
            var away = Vector3.Abs(exit.Object.ToLocal(place + ahead * far) - mouth.Centre);
            if (away.X < half.X && away.Z < half.Z) return true;
        }
        return false;
    });

    /// <summary>As the map has it: on steps he is higher or lower there.</summary>
    private static bool IsAt(Vector3 spot, Vector3 place) => Vector3.Distance(spot with { Y = place.Y }, place) < SidestepGrain;

    /// <summary>A hole that he would fall into, or a way out, is no way past.</summary>
    private bool IsPast(Vector3 place, Vector3 ahead, float room) =>
        NavQuery.IsClear(place, place + ahead * room, out _, navAgent.Areas, keepsClear: true);
}
