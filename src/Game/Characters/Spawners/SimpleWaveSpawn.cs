using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Characters;

/// <summary>A wave chosen by the hero's tier. It comes one by one, and is beaten when a share of it is dead.</summary>
public sealed class SimpleWaveSpawn : WaveSpawner
{
    public const string DetectionIcon = "DetectionIcon";
    private const float FloorWithin = 3, IconStays = 0.5f;

    private int countofDeadEnemy;
    private bool startSendMessage;

    /// <summary>Percent of its health that each enemy lacks.</summary>
    public int RemovePartOfHealth;

    /// <summary>The share that has to die.</summary>
    public float HowManyKill = 1;

    /// <summary>Seconds from then to the message.</summary>
    public float WaveEliminationMessageDelay = 3;

    /// <summary>Enemies are still being placed.</summary>
    public bool spawnStart { get; private set; }

    protected override float ReadinessStep => 0.5f;

    public override WaveSpawnSettings LevelBaseSpawn(List<WaveSpawnSettings> list) =>
        list.Find(wave => wave.WaveTier == GameManager.Instance?.Tier) ?? list[0];

    /// <summary>Places a share of the wave as ordinary enemies.</summary>
    public void spawnPartofEnemy(float percentage) =>
        StartRoutine(SpawnPartWithStep(LevelBaseSpawn(WaveSpawnSettings), percentage < 0 ? 0.1f : MathF.Min(percentage, 1)));

    /// <summary>Fills the pockets of a wave that was placed without loot.</summary>
    public void GenerateLoot()
    {
        foreach (var group in LevelBaseSpawn(WaveSpawnSettings).EnemySettings)
        foreach (var enemy in questEnemy)
            if (enemy != null && Catalogue.Template(group.Enemy) is { } template && enemy.Object.Name.Contains(template.Name))
                enemy.RollLoot(group.LootReplace);
    }

    public override void OnDeadWaveEnemy(BaseCharacterController? character)
    {
        if (character is EnemyCharacterController enemy)
        {
            if (enemy.DetectedIconPoint.OrNone() is { } icon) After(IconStays, () => icon.OrNone()?.Destroy());
            if (enemy.QuestName == QuestName) countofDeadEnemy++;
        }
        if (countofDeadEnemy >= MathF.Round(HowManyKill * spawnedCount) && !spawnStart && !startSendMessage) StartRoutine(SendLater());
    }

    /// <summary>Takes out of the list the classes that the character has already.</summary>
    public static List<Classification> ClearDoubles(List<Classification> list, BaseCharacterController? character)
    {
        foreach (var kind in character?.Classifications ?? []) list.Remove(kind);
        return list;
    }

    protected override void Begin(WaveSpawnSettings wave) => StartRoutine(SpawnWithStep(wave));

    protected override void WatchRevival(PlayerMainCharacterController hero, bool watches)
    {
        if (watches) hero.OnReanimateCompleted += OnPlayerReanimation;
        else hero.OnReanimateCompleted -= OnPlayerReanimation;
    }

    /// <summary>A wave finds an invisible hero too, and a sign over each of them says so.</summary>
    protected override void SetOnHero(EnemyCharacterController enemy)
    {
        if (hunting && PlayerMainCharacterController.IsInvisibleGenomActive && enemy.DetectedIconPoint.OrNone() is { } point)
            Catalogue.Template(DetectionIcon)?.Copy(point);
        base.SetOnHero(enemy);
    }

    private IEnumerator<Wait> SpawnWithStep(WaveSpawnSettings wave)
    {
        spawnedCount = countofDeadEnemy = 0;
        yield return Wait.For(PlaceInSteps(wave, group => group.Count, JoinWave));
        MarkPlaced();

        // If all are dead already, or none could be placed, no further death will end the wave. So it ends here.
        if (countofDeadEnemy >= spawnedCount) OnDeadWaveEnemy(null);
    }

    private IEnumerator<Wait> SpawnPartWithStep(WaveSpawnSettings wave, float share)
    {
        yield return Wait.For(PlaceInSteps(wave, group => Math.Min((int)MathF.Round(share * group.Count), group.Count), (enemy, group, _) =>
        {
            SetOnHero(enemy);
            if (group.BeingClassificators != null) Classify(enemy, group);
        }));
    }

    /// <summary>No point is used twice before all have been used.</summary>
    private IEnumerator<Wait> PlaceInSteps(WaveSpawnSettings wave, Func<WaveEnemySettings, int> count,
        Action<EnemyCharacterController, WaveEnemySettings, SceneObject> prepare)
    {
        spawnStart = true;
        List<SceneObject> free = [];
        yield return Wait.Seconds(SpawnStep);
        foreach (var group in wave.EnemySettings)
            for (int i = 0; i < count(group) && SpawnPoints.Count > 0; i++)
            {
                yield return Wait.Seconds(SpawnStep);
                if (free.Count == 0) free.AddRange(SpawnPoints);
                var point = Chance.Of(free);
                free.Remove(point);
                if (Place(group, point, FloorWithin)?.Get<EnemyCharacterController>() is not { } enemy) continue;

                // All is set before the enemy's start, which writes its record.
                prepare(enemy, group, point);
                if (generateLoot) enemy.RollLoot(group.LootReplace);
            }
        spawnStart = false;
    }

    private void JoinWave(EnemyCharacterController enemy, WaveEnemySettings group, SceneObject point)
    {
        spawnedCount++;
        Enlist(enemy);
        if (group.BeingClassificators is { Count: > 0 }) Classify(enemy, group);
        if (point.Get<AdditionalInfoForSpawnPoint>() is { } info) enemy.movementController?.SearchRange = info.EnemyAgrRange;
        if (group.showQuestmark) enemy.LootContainer?.Get<ContainerObject>()?.ItsQuestLoot = true;
        if (RemovePartOfHealth > 0) enemy.SetHealth(enemy.StartHealth - enemy.StartHealth * RemovePartOfHealth / 100);
        questEnemy.Add(enemy);
    }

    private static void Classify(EnemyCharacterController enemy, WaveEnemySettings group)
    {
        List<Classification> given = [.. group.BeingClassificators!];
        enemy.ShowingClassificationsCount = group.ShowingClassificatorCount;
        enemy.Classifications = group.AddClassificators ? [.. enemy.Classifications, .. ClearDoubles(given, enemy)] : given;
    }

    private IEnumerator<Wait> SendLater()
    {
        startSendMessage = true;
        yield return Wait.Seconds(WaveEliminationMessageDelay);
        startSendMessage = false;
        SendWaveEnd();
    }
}
