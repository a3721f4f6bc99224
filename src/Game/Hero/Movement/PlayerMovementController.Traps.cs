using Tavrel.Game.Hazards;

namespace Tavrel.Game.Hero;

/// <summary>A key or a click may lead the hero through a trap, where no way leads round it. He waits before it until it rests.</summary>
public sealed partial class PlayerMovementController
{
    private const float LooksAhead = 0.6f, Girth = 0.3f, KneeHeight = 0.5f;

    /// <summary>No trap stays on for longer, unless it never rests. Before that one he gives up.</summary>
    private const float LongestWait = 6;

    private readonly List<Collider> ahead = [];
    private double? waitsSince;

    public bool WaitsBeforeTrap => waitsSince != null;

    private void WaitBeforeTraps()
    {
        bool isLed = State == CharacterState.Moving && !IsSteered && !IsZero(moveToPosition);
        if (isLed && IsArmedTrapAt(Position + Object.Forward * LooksAhead) && !IsArmedTrapAt(Position))
        {
            waitsSince ??= GameTime.Now;
            navAgent.IsStopped = true;
            navAgent.Velocity = default;
            animator.SetBool("Moving", false);
            if (GameTime.Now - waitsSince > LongestWait) Stop();
        }
        else if (WaitsBeforeTrap)
        {
            waitsSince = null;
            if (isLed) navAgent.IsStopped = false;
        }
    }

    private bool IsArmedTrapAt(Vector3 place)
    {
        ahead.Clear();
        PhysicsQuery.Overlap(place + Vector3.UnitY * KneeHeight, Girth, ahead);
        foreach (var volume in ahead)
            if (volume.Object.Get<IHurtsHero>() is { IsArmed: true }) return true;
        return false;
    }
}
