using Tavrel.Game.Characters;
using Tavrel.Game.Hazards;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>
/// A key or a click may lead the hero through a trap, where no way leads round it, or to where a blow is about to land. He waits before it until that is over.
/// </summary>
public sealed partial class PlayerMovementController
{
    private const float LooksAhead = 0.6f;

    /// <summary>No trap stays on for longer, unless it never rests. Before that one he gives up.</summary>
    private const float LongestWait = 6;

    private double? waitsSince;

    public bool WaitsBeforeDanger => waitsSince != null;

    private void WaitBeforeDangers()
    {
        bool isLed = State == CharacterState.Moving && !IsSteered && !IsZero(moveToPosition);
        if (isLed && LeadsIntoDanger(WayAhead, LooksAhead))
        {
            waitsSince ??= GameTime.Now;
            navAgent.IsStopped = true;
            navAgent.Velocity = default;
            animator.SetBool("Moving", false);
            if (GameTime.Now - waitsSince > LongestWait) Stop();
        }
        else if (WaitsBeforeDanger)
        {
            waitsSince = null;
            if (isLed) navAgent.IsStopped = false;
        }
    }

    /// <summary>Which way he goes next. He may still face another, as after a step back out of a blow.</summary>
    private Vector3 WayAhead => navAgent.NextTurn(beyond: 0.1f) is { } turn ? Euler.Direction(Position, turn with { Y = Position.Y }) : Object.Forward;

    /// <summary>Whoever stands in it already isn't kept there.</summary>
    private bool LeadsIntoDanger(Vector3 way, float far) => IsDangerAt(Position + way * far) && !IsDangerAt(Position);

    private bool IsDangerAt(Vector3 place) => IHurtsHero.IsArmedAt(place) || !hero.AutoFlag && IsMarked(place);

    /// <summary>A blow is about to land there.</summary>
    internal static bool IsMarked(Vector3 place)
    {
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is EnemyCharacterController { movementController: { } legs } && legs.Marks(place)) return true;
        return false;
    }
}
