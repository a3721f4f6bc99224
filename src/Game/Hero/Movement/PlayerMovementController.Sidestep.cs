namespace Tavrel.Game.Hero;

/// <summary>
/// A tree trunk, a doorpost or a jag in the shore doesn't stop the hero: if there is a way past it a step or three aside, he takes it.
/// </summary>
public sealed partial class PlayerMovementController
{
    private const float LongestSidestep = 2.4f, SidestepGrain = 0.15f;

    /// <summary>The hero is held up when he gets ahead by less than this share of his step.</summary>
    private const float HeldUp = 0.35f;

    /// <summary>There must be so much room ahead of the place that he steps to.</summary>
    private const float WayPast = 0.6f;

    /// <summary>The way to that place may lead round a post. It is taken if it is no longer than the straight way times this.</summary>
    private const float LongestDetour = 1.5f;

    /// <summary>How long he runs against what has no way past, before he stands.</summary>
    private const float UntilHeStands = 0.3f;

    private readonly NavPath wayRound = new();
    private float heldUpFor;

    /// <summary>Where he is stepping to, and which way he wants to go on from there.</summary>
    private (Vector3 Place, Vector3 Ahead)? sidestep;

    /// <param name="from">Where he stood before this frame's step.</param>
    private void Sidestep(Vector3 from)
    {
        if (IsZero(movementVector) || IsZero(Velocity))
        {
            sidestep = null;
            return;
        }
        var ahead = Vector3.Normalize(movementVector);
        float step = navAgent.Speed * GameTime.Delta;
        bool isTurning = Vector3.Dot(Object.Forward, ahead) < 0.9f, isHeldUp = Vector3.Dot(Position - from, ahead) < HeldUp * step;
        if (sidestep is { } begun && (Vector3.Dot(begun.Ahead, ahead) < 0.9f || IsPast(from, ahead))) sidestep = null;
        if (sidestep is null && isHeldUp && !isTurning) sidestep = FindSidestep(from, ahead);
        if (sidestep is not { } aim || !NavQuery.Find(from, aim.Place, wayRound, navAgent.Areas)) return;
        navAgent.Move(from - Position); // the step has only pushed him further into the corner
        navAgent.Move(Euler.Direction(from, NextCorner(from)) * step);
    }

    /// <summary>Nobody runs on the spot.</summary>
    private void StandAtWalls(Vector3 from)
    {
        bool getsOn = State != CharacterState.Moving || !IsSteered || Vector3.Distance(Position, from) > 0.1f * navAgent.Speed * GameTime.Delta;
        heldUpFor = getsOn ? 0 : heldUpFor + GameTime.Delta;
        if (heldUpFor > UntilHeStands) animator.SetBool("Moving", false);
    }

    private Vector3 NextCorner(Vector3 from) => wayRound.Corners.Find(corner => Vector3.Distance(corner.Position, from) > 0.02f).Position;

    private (Vector3, Vector3)? FindSidestep(Vector3 from, Vector3 ahead)
    {
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        for (float aside = SidestepGrain; aside <= LongestSidestep; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var place = from + right * (side * aside);
                if (IsPast(place, ahead) && NavQuery.Find(from, place, wayRound, navAgent.Areas) && wayRound.Length <= LongestDetour * aside
                    && Vector3.Distance(wayRound.Corners[^1].Position, place) < SidestepGrain) return (place, ahead);
            }
        return null;
    }

    private bool IsPast(Vector3 place, Vector3 ahead) => NavQuery.IsClear(place, place + ahead * WayPast, out _, navAgent.Areas);
}
