using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>A wave chosen by the hero's level. Its end is told at once when the last of it dies; here the count is of the living.</summary>
public sealed class QuestSpawn : WaveSpawner
{
    private const float InstantFloorWithin = 1, FloorWithin = 3;

    /// <summary>All at once instead of one by one.</summary>
    public bool InstaSpawn;

    protected override float ReadinessStep => 1;

    public override WaveSpawnSettings LevelBaseSpawn(List<WaveSpawnSettings> list) =>
        list.Find(wave => wave.HeroLevel > GameManager.Instance?.LVL) ?? list[^1];

    public override void OnDeadWaveEnemy(BaseCharacterController? character)
    {
        if (--spawnedCount <= 0) SendWaveEnd();
    }

    protected override void Begin(WaveSpawnSettings wave) => StartRoutine(Spawn(wave));

    protected override void WatchRevival(PlayerMainCharacterController hero, bool watches)
    {
        if (watches) hero.OnReanimate += OnPlayerReanimation;
        else hero.OnReanimate -= OnPlayerReanimation;
    }

    private IEnumerator<Wait> Spawn(WaveSpawnSettings wave)
    {
        if (!InstaSpawn) yield return Wait.For(UntilPlaceIsReady(ReadinessStep));
        spawnedCount = 0;
        bool hasPlacedAny = false;
        foreach (var group in wave.EnemySettings)
            for (int i = 0; i < group.Count && SpawnPoints.Count > 0; i++)
            {
                if (Place(group, Chance.Of(SpawnPoints), InstaSpawn ? InstantFloorWithin : FloorWithin) is { } made)
                    foreach (var enemy in made.GetAllInChildren<EnemyCharacterController>())
                    {
                        if (InstaSpawn && enemy.Object != made) continue;
                        hasPlacedAny = true;
                        spawnedCount++;
                        Enlist(enemy);
                        if (generateLoot) enemy.RollLoot(InstaSpawn ? null : group.LootReplace);
                    }
                if (!InstaSpawn) yield return Wait.Seconds(SpawnStep);
            }
        MarkPlaced();
        if (hasPlacedAny) yield break;

        // The quest that sent the message may begin to wait for the end only after sending it.
        yield return Wait.Frame;
        OnDeadWaveEnemy(null);
    }
}
