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
        if (isLed && IsDangerAt(Position + Object.Forward * LooksAhead) && !IsDangerAt(Position))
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

    private bool IsDangerAt(Vector3 place) => IHurtsHero.IsArmedAt(place) || !hero.AutoFlag && IsMarked(place);

    /// <summary>A blow is about to land there.</summary>
    internal static bool IsMarked(Vector3 place)
    {
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy is EnemyCharacterController { movementController: { } legs } && legs.Marks(place)) return true;
        return false;
    }
}
