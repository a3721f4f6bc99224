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

    /// <summary>The hero is held up when he gets ahead by less than this share of his step.</summary>
    private const float HeldUp = 0.35f;

    /// <summary>There must be so much room ahead of the place that he steps to.</summary>
    private const float WayPast = 0.6f;

    /// <summary>The way to that place may lead round a post. It is taken if it is no longer than the straight way times this.</summary>
    private const float LongestDetour = 1.5f;

    /// <summary>How long he runs against what has no way past, before he stands.</summary>
    private const float UntilHeStands = 0.3f;

    /// <summary>The longest way round, and how far beyond what is in his way it may end.</summary>
    private const float LongestWayRound = 4.5f, FarthestAhead = 3, WayRoundGrain = 0.5f, NearAWayOut = 6;

    /// <summary>Who gets no further than this in so long is caught.</summary>
    private const float OnTheSpot = 0.25f, SecondsOnTheSpot = 0.7f;

    /// <summary>Shares of his step: who slides by the first along a wall gets on by the second.</summary>
    private const float LeastSlide = 0.25f, SlidingSpeed = 0.75f;

    /// <summary>That isn't looked for again sooner.</summary>
    private const float SecondsBetweenSearches = 0.25f;

    private readonly NavPath wayRound = new();
    private readonly List<BuildingDoorController> doors = [];
    private float heldUpFor;
    private double searchedAt = double.NegativeInfinity;

    /// <summary>The last place that he got away from.</summary>
    private (Vector3 Place, Vector3 Ahead, double Since) spot;

    /// <summary>Where he is stepping to, and which way he wants to go on from there. On a way round he doesn't turn back before he is there.</summary>
    private (Vector3 Place, Vector3 Ahead, bool IsWayRound)? sidestep;

    /// <param name="from">Where he stood before this frame's step.</param>
    private void Sidestep(Vector3 from)
    {
        if (IsZero(movementVector) || IsZero(Velocity))
        {
            sidestep = null;
            spot = default;
            return;
        }
        var ahead = Vector3.Normalize(movementVector);
        float step = navAgent.Speed * GameTime.Delta;
        bool isTurning = Vector3.Dot(Object.Forward, ahead) < 0.9f, isHeldUp = Vector3.Dot(Position - from, ahead) < HeldUp * step;
        bool isTrapped = IsOnTheSpot(from, ahead);
        if (sidestep is { } begun && (Vector3.Dot(begun.Ahead, ahead) < 0.9f || isTrapped && !begun.IsWayRound
            || HasCome(begun.Place, begun.IsWayRound, from, ahead))) sidestep = null;
        if (sidestep is null && (isHeldUp || isTrapped) && !isTurning)
            sidestep = (isTrapped ? null : FindSidestep(from, ahead, 0, SmallSidestep) ?? FindDoor(from, ahead)
                ?? FindSidestep(from, ahead, SmallSidestep, LongestSidestep)) ?? FindWayRound(from, ahead);
        if (isTrapped && sidestep is null)
        {
            navAgent.Move(from - Position);
            return;
        }
        if (sidestep is not { } aim || !NavQuery.Find(from, aim.Place, wayRound, navAgent.Areas))
        {
            HurryAlong(from, step);
            return;
        }
        navAgent.Move(from - Position); // the step has only pushed him further into the corner
        navAgent.Move(Euler.Direction(from, NextCorner(from)) * step);
    }

    /// <summary>Along a wall that he meets at an angle he runs, where that angle would leave him a crawl.</summary>
    private void HurryAlong(Vector3 from, float step)
    {
        var slid = Position - from;
        float length = slid.Length();
        if (length > LeastSlide * step && length < SlidingSpeed * step) navAgent.Move(slid * (SlidingSpeed * step / length - 1));
    }

    /// <summary>Nobody runs on the spot.</summary>
    private void StandAtWalls(Vector3 from)
    {
        bool getsOn = State != CharacterState.Moving || !IsSteered || Vector3.Distance(Position, from) > 0.1f * navAgent.Speed * GameTime.Delta;
        heldUpFor = getsOn ? 0 : heldUpFor + GameTime.Delta;
        if (heldUpFor > UntilHeStands) animator.SetBool("Moving", false);
    }

    private Vector3 NextCorner(Vector3 from) => wayRound.Corners.Find(corner => Vector3.Distance(corner.Position, from) > 0.02f).Position;

    /// <summary>He has stepped to and fro in a corner for a while: a small step out of it leads back into it.</summary>
    private bool IsOnTheSpot(Vector3 from, Vector3 ahead)
    {
        if (Vector3.Distance(from, spot.Place) > OnTheSpot || Vector3.Dot(spot.Ahead, ahead) < 0.9f) spot = (from, ahead, GameTime.Now);
        return GameTime.Now - spot.Since > SecondsOnTheSpot;
    }

    private bool HasCome(Vector3 place, bool isWayRound, Vector3 from, Vector3 ahead) =>
        isWayRound ? IsAt(from, place) : IsPast(from, ahead);

    private (Vector3, Vector3, bool)? FindSidestep(Vector3 from, Vector3 ahead, float further, float longest)
    {
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        for (float aside = further + SidestepGrain; aside <= longest; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var place = from + right * (side * aside);
                if (IsPast(place, ahead) && NavQuery.Find(from, place, wayRound, navAgent.Areas) && wayRound.Length <= LongestDetour * aside
                    && IsAt(wayRound.Corners[^1].Position, place)) return (place, ahead, false);
            }
        return null;
    }

    /// <summary>The place before the nearest shut door in the wall that holds him up.</summary>
    private (Vector3, Vector3, bool)? FindDoor(Vector3 from, Vector3 ahead)
    {
        (Vector3, Vector3, bool)? best = null;
        float shortest = LongestSidestep;
        World.FindAll(doors);
        foreach (var door in doors)
        {
            var place = door.Position - ahead * BeforeADoor;
            if (!door.passageWay.IsActive || MathF.Abs(Vector3.Dot(door.Object.Forward, ahead)) < 0.9f || Vector3.Distance(place, from) >= shortest
                || Vector3.Dot(door.Position - from, ahead) is < 0 or > DoorReach || !NavQuery.Find(from, place, wayRound, navAgent.Areas)
                || wayRound.Length >= shortest) continue;
            best = (place, ahead, false);
            shortest = wayRound.Length;
        }
        return best;
    }

    /// <summary>The shortest to anywhere beyond. What is thicker, such as a house, stops him.</summary>
    private (Vector3, Vector3, bool)? FindWayRound(Vector3 from, Vector3 ahead)
    {
        if (GameTime.Now < searchedAt + SecondsBetweenSearches) return null;
        searchedAt = GameTime.Now;
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        (Vector3, Vector3, bool)? best = null;
        float shortest = LongestWayRound;
        for (float beyond = 2 * WayRoundGrain; beyond <= FarthestAhead; beyond += WayRoundGrain)
            for (float aside = -FarthestAhead; aside <= FarthestAhead; aside += WayRoundGrain)
            {
                var place = from + ahead * beyond + right * aside;
                if (Vector3.Distance(from, place) >= shortest || !IsPast(place, ahead) || !NavQuery.Find(from, place, wayRound, navAgent.Areas)
                    || wayRound.Length >= shortest || !IsAt(wayRound.Corners[^1].Position, place)) continue;
                best = (place, ahead, true);
                shortest = wayRound.Length;
            }
        // Nobody who only walks against a rock means to leave.
        return best is var (end, _, _) && World.FindAll<LocationExit>().Exists(exit => Vector3.Distance(exit.Position, end) < NearAWayOut) ? null : best;
    }

    /// <summary>As the map has it: on steps he is higher or lower there.</summary>
    private static bool IsAt(Vector3 spot, Vector3 place) => Vector3.Distance(spot with { Y = place.Y }, place) < SidestepGrain;

    private bool IsPast(Vector3 place, Vector3 ahead) => NavQuery.IsClear(place, place + ahead * WayPast, out _, navAgent.Areas);
}
