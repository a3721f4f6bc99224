/*
 * Once a frame, living gunmen who are hunting are gathered and paired in list order, and an odd
 * one at the end is let go. Within a pair, whoever is loaded first has his attack flag taken away
 * and is noted in a table with the time; the flag comes back when both are ready, too far apart,
 * or one has waited too long.
 */
namespace Tavrel.Content.Enemies;

/// <summary>
/// Two who stand together stand fast, and shoot together: whoever has loaded waits for the other. Then both load, and
/// that is the hero's turn.
/// </summary>
internal sealed class Drill : Component
{
    private const float Together = 8, MostPatience = 4;

    private readonly Dictionary<EnemyMovementController, double> waiting = [];
    private readonly List<EnemyMovementController> ranks = [];

    /// <summary>After their clips have told that a gun is loaded, and before anybody can use it.</summary>
    protected override void LateFrame()
    {
        ranks.Clear();
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterControllerShooting { IsDead: false, movementController: { isHunting: true } legs }) ranks.Add(legs);
        for (int i = 0; i + 1 < ranks.Count; i += 2) Pair(ranks[i], ranks[i + 1]);
        if (ranks.Count % 2 == 1) Release(ranks[^1]);
    }

    private void Pair(EnemyMovementController one, EnemyMovementController other)
    {
        bool isApart = Vector3.Distance(one.Position, other.Position) > Together;
        if (!isApart)
        {
            StandsFast(one);
            StandsFast(other);
        }
        // Someone held counts as ready though his flag is off, or the pair would never be ready
        // together. Held at 10, he is released when the other loads at 12, or else just after 14.
        bool areReady = IsReady(one) && IsReady(other), isTooLong = IsOutOfPatience(one) || IsOutOfPatience(other);
        if (isApart || areReady || isTooLong)
        {
            Release(one);
            Release(other);
        }
        else if (one.canSwitchAttack && IsLoading(other)) Hold(one);
        else if (other.canSwitchAttack && IsLoading(one)) Hold(other);
    }

    private static void StandsFast(EnemyMovementController one)
    {
        if (one is EnemyMovementControllerShooting gunman) gunman.relocationTimer = 0;
    }

    private bool IsReady(EnemyMovementController one) => one.canSwitchAttack || waiting.ContainsKey(one);

    private bool IsLoading(EnemyMovementController one) => !IsReady(one);

    private bool IsOutOfPatience(EnemyMovementController one) => waiting.TryGetValue(one, out double since) && GameTime.Now - since > MostPatience;

    private void Hold(EnemyMovementController one)
    {
        one.canSwitchAttack = false;
        waiting[one] = GameTime.Now;
    }

    private void Release(EnemyMovementController one)
    {
        // Only a flag that Hold took away is given back, so a gunman who is still loading doesn't
        // become ready by this.
        if (waiting.Remove(one)) one.canSwitchAttack = true;
    }
}
