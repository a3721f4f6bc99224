namespace Tavrel.Content.Enemies;

/// <summary>
/// One of the experienced, who suspects nothing, turns round when a colleague falls a few steps away, and goes there to look. What he notices then, and
/// from how far, is as ever. Whoever has found nobody goes back to his post.
/// </summary>
internal sealed class LooksRound : Component
{
    private const float Earshot = 8, SecondsAMetre = 0.07f, SecondsToTurn = 0.8f, TurnSpeed = 6, BeforeIt = 1.3f, Detour = 3;

    private readonly NavPath way = new();
    private EnemyMovementController legs = null!;

    /// <summary>The others doze, or have somebody else's orders.</summary>
    private bool IsAtHisPost => legs is { Enabled: true, isHunting: false, NoticesNobody: false, ReturnToSpawnPosition: true, searchMultiplayer: >= 1 }
        && legs.State == BaseMovementController.CharacterState.Idle && Object.Tag == BaseCharacterController.HostileTag;

    public static void AtAFall(Vector3 place)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is { IsDead: false } && one.Object.Get<LooksRound>() is { IsAtHisPost: true } other && other.Hears(place))
                other.StartRoutine(other.Look(place));
    }

    protected override void Started() => legs = Object.Need<EnemyMovementController>();

    /// <summary>Round corners, but not through walls.</summary>
    private bool Hears(Vector3 place) => Vector3.Distance(Position, place) < Earshot
        && NavQuery.Find(Position, place, way, legs.navAgent.Areas) && way.Length < Earshot + Detour;

    private IEnumerator<Wait> Look(Vector3 place)
    {
        yield return Wait.Seconds(Vector3.Distance(Position, place) * SecondsAMetre); // not all at once
        for (float passed = 0; passed < SecondsToTurn && IsAtHisPost; passed += GameTime.Delta)
        {
            legs.TurnTowards(place, TurnSpeed);
            yield return Wait.Frame;
        }
        if (IsAtHisPost) legs.MoveTo(place, BeforeIt);
    }
}
