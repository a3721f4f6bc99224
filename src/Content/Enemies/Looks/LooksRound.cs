namespace Tavrel.Content.Enemies;

/// <summary>
/// One of the experienced, who suspects nothing, turns round when a colleague falls a few steps away, and looks there for a while. What he notices then, and
/// from how far, is as ever.
/// </summary>
internal sealed class LooksRound : Component
{
    private const float Earshot = 8, SecondsAMetre = 0.07f, SecondsToLook = 5, SecondsToTurn = 0.8f, TurnSpeed = 6, Detour = 3;

    private readonly NavPath way = new();
    private EnemyMovementController legs = null!;
    private Routine? look;
    private Vector3 ahead;

    /// <summary>The others doze, or have somebody else's orders.</summary>
    private bool IsAtHisPost => legs is { Enabled: true, isHunting: false, NoticesNobody: false, ReturnToSpawnPosition: true, searchMultiplayer: >= 1 }
        && legs.State == BaseMovementController.CharacterState.Idle && Object.Tag == BaseCharacterController.HostileTag;

    public static void AtAFall(Vector3 place)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is { IsDead: false } && one.Object.Get<LooksRound>() is { IsAtHisPost: true } other && other.Hears(place)) other.TurnTo(place);
    }

    protected override void Started() => legs = Object.Need<EnemyMovementController>();

    /// <summary>Round corners, but not through walls.</summary>
    private bool Hears(Vector3 place) => Vector3.Distance(Position, place) < Earshot
        && NavQuery.Find(Position, place, way, legs.navAgent.Areas) && way.Length < Earshot + Detour;

    private void TurnTo(Vector3 place)
    {
        if (look is not { IsRunning: true }) ahead = Object.Forward;
        look?.Stop();
        look = StartRoutine(Look(place));
    }

    private IEnumerator<Wait> Look(Vector3 place)
    {
        yield return Wait.Seconds(Vector3.Distance(Position, place) * SecondsAMetre); // not all at once
        for (float passed = 0; passed < SecondsToLook + SecondsToTurn && IsAtHisPost; passed += GameTime.Delta)
        {
            legs.TurnTowards(passed < SecondsToLook ? place : Position + ahead, TurnSpeed);
            yield return Wait.Frame;
        }
    }
}
