namespace Tavrel.Game.Hero;

/// <summary>
/// A tree trunk, a doorpost or a jag in the shore doesn't stop the hero: if there is a way past it a step or three aside, he takes it. A shut door is
/// one, since it opens for him. Out of the corner between two shrubs he goes back a little and round them, if that soon brings him on.
/// </summary>
public sealed partial class PlayerMovementController
{
    /// <summary>The hero is held up when he gets ahead by less than this share of his step.</summary>
    private const float HeldUp = 0.35f;

    /// <summary>How long he runs against what has no way past, before he stands.</summary>
    private const float UntilHeStands = 0.3f;

    /// <summary>Who gets no further than this in so long is caught.</summary>
    private const float OnTheSpot = 0.25f, SecondsOnTheSpot = 0.7f;

    /// <summary>Along a wall he gets on so many times as fast as its angle would let him, up to this share of his step.</summary>
    private const float Hurry = 3, SlidingSpeed = 0.75f;

    /// <summary>In a second his legs make up for so many times the difference to how fast he gets on.</summary>
    private const float PaceChange = 12;

    private WaysPast Ways => field ??= new(navAgent);

    private readonly NavPath wayRound = new();
    private float heldUpFor;

    /// <summary>What his legs show.</summary>
    private float pace;

    /// <summary>The last place that he got away from.</summary>
    private (Vector3 Place, Vector3 Ahead, double Since) spot;

    private WaysPast.Aim? sidestep;

    /// <summary>In a second he turns by so many times the angle between where he goes and where he has to go to get past something.</summary>
    private const float Bend = 18;

    /// <summary>Which way he was steered last, and which way he turned for that.</summary>
    private (Vector3 Ahead, Vector3 Way) last;

    /// <summary>
    /// His last step, if it led past something or along it. He turns that way, but his feet go on to where he is steered as soon as that is free.
    /// </summary>
    private Vector3 stepAside;

    /// <summary>Which way he turns to get where he is steered.</summary>
    private Vector3 Turned(Vector3 steering) => IsZero(stepAside) ? steering : Vector3.Normalize(stepAside) * steering.Length();

    /// <param name="from">Where he stood before this frame's step.</param>
    private void Sidestep(Vector3 from)
    {
        if (IsZero(movementVector) || IsZero(Velocity))
        {
            sidestep = null;
            spot = default;
            stepAside = default;
            last = default;
            return;
        }
        var ahead = Vector3.Normalize(Steering);
        float step = navAgent.Speed * GameTime.Delta;
        GetPast(from, ahead, step);
        GoRound(from, ahead, step);
        stepAside = Vector3.Dot(last.Way, ahead) < 0.95f ? last.Way : default;
    }

    /// <summary>Past a thing he goes in a curve, and where there is no room for one he turns while he slides along it. The player's own turns are sharp.</summary>
    private void GoRound(Vector3 from, Vector3 ahead, float step)
    {
        const float Slight = 0.99f;
        var gone = (Position - from) with { Y = 0 };
        float length = gone.Length();
        bool getsOn = length > HeldUp * step;
        var way = getsOn ? gone / length : ahead;
        if (last.Way != default && Vector3.Dot(last.Ahead, ahead) > Slight && Vector3.Dot(last.Way, way) < Slight)
        {
            float turn = Euler.Between(Euler.Yaw(last.Way), Euler.Yaw(way)) * MathF.Min(Bend * GameTime.Delta, 1);
            way = Vector3.Transform(last.Way, Euler.Of(turn));
            if (getsOn && NavQuery.IsClear(from, from + way * length, out _, navAgent.Areas, keepsClear: true)) navAgent.Move(from + way * length - Position);
        }
        last = (ahead, way);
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
        sidestep ??= FindWayPast(from, ahead, isHeldUp, isTrapped);
        if (sidestep is { } aim && NavQuery.Find(from, aim.Place, wayRound, navAgent.Areas))
        {
            navAgent.Move(from - Position); // the step has only pushed him further into the corner
            navAgent.Move(StepAlongWayRound(from, step));
        }
        else if (isTrapped && sidestep == null) navAgent.Move(from - Position);
        else HurryAlong(from, ahead, step);
    }

    private WaysPast.Aim? FindWayPast(Vector3 from, Vector3 ahead, bool isHeldUp, bool isTrapped)
    {
        if (!isTrapped && Ways.Foresee(from, ahead) is { } seen) return seen;
        if (!isHeldUp && !isTrapped) return null;
        float slant = Slant(Position - from, ahead);
        if (!isTrapped && Ways.FindBeside(from, ahead, slant) is { } near) return near;
        return Ways.FindRound(from, ahead, slant, keepsOn: isTrapped || heldUpFor > UntilHeStands);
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
        float aside = Vector3.Dot(slid, WaysPast.Right(ahead));
        return MathF.Abs(aside) < 1e-4f ? 0 : MathF.Max(Vector3.Dot(slid, ahead), 0) / aside;
    }

    /// <summary>Whether the hero has stepped to and fro in a corner for a while, so that a small step out of it would lead back into it.</summary>
    private bool IsOnTheSpot(Vector3 from, Vector3 ahead)
    {
        if (Vector3.Distance(from, spot.Place) > OnTheSpot || Vector3.Dot(spot.Ahead, ahead) < 0.9f) spot = (from, ahead, GameTime.Now);
        return GameTime.Now - spot.Since > SecondsOnTheSpot;
    }

    /// <summary>Where he has gone back a little first, there is room ahead that leads only to where he was.</summary>
    private bool HasCome(WaysPast.Aim aim, Vector3 from) =>
        WaysPast.IsAt(from, aim.Place) || !aim.IsWayRound && Ways.IsPast(from, aim.Ahead, aim.Room + MathF.Max(Vector3.Dot(aim.Place - from, aim.Ahead), 0));
}
