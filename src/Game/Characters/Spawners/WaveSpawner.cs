using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Places a quest's wave at its message, and answers "<see cref="QuestName"/>:WaveEnd" when the wave is beaten.</summary>
public abstract class WaveSpawner : Component, IQuestListener
{
    public const string WaveEnd = "WaveEnd";

    private enum Progress { None, Placing, Placed }

    private PlayerMainCharacterController? hero;
    private Routine? afterEnemysLoad;
    private bool hasBegun;

    public string QuestName = "", QuestMessage = "";
    public bool generateLoot, hunting = true;

    /// <summary>The player has seen them stand at their points all along, so none climbs out of the ground.</summary>
    public bool areInSight;
    public SceneObject? EnemyContainer;

    /// <summary>At least one.</summary>
    public List<WaveSpawnSettings> WaveSpawnSettings = [];
    public List<SceneObject> SpawnPoints = [];

    /// <summary>Seconds between two placements.</summary>
    public float SpawnStep = 0.3f;
    public int spawnedCount;
    public List<EnemyCharacterController> questEnemy = [];

    /// <summary>Stored, so that a wave that the hero has left is taken up at his return.</summary>
    private Progress Stored
    {
        get => (Progress)PlayerPrefsExtend.GetInt(ProgressKey);
        set
        {
            if (value == Progress.None) PlayerPrefsExtend.DeleteKey(ProgressKey);
            else PlayerPrefsExtend.SetInt(ProgressKey, (int)value);
        }
    }

    private string ProgressKey => $"WaveUnderWay_{Object.Scene.Name}_{QuestName}_{QuestMessage}";

    public void Heard(QuestMessage message) => StartWave();

    public void StartWave()
    {
        afterEnemysLoad?.Stop();
        hasBegun = true;
        Stored = Progress.Placing;
        Begin(LevelBaseSpawn(WaveSpawnSettings));
    }

    /// <summary>The entry for the hero as he is now.</summary>
    public abstract WaveSpawnSettings LevelBaseSpawn(List<WaveSpawnSettings> list);

    public abstract void OnDeadWaveEnemy(BaseCharacterController? character);

    public void OnPlayerReanimation()
    {
        foreach (var enemy in questEnemy)
            if (hunting && enemy != null && enemy.QuestName == QuestName) enemy.movementController?.HeroSpotted();
    }

    /// <summary>Waits in steps of so many seconds, one at least, until the place is generated or restored.</summary>
    public static IEnumerator<Wait> UntilPlaceIsReady(float step)
    {
        do yield return Wait.Seconds(step);
        while (LocationManager.Instance is not { isInitializationCompleted: true });
    }

    /// <summary>Seconds between two looks at whether the place is ready.</summary>
    protected abstract float ReadinessStep { get; }

    protected abstract void Begin(WaveSpawnSettings wave);

    /// <summary>Adds or removes <see cref="OnPlayerReanimation"/> at the hero's event.</summary>
    protected abstract void WatchRevival(PlayerMainCharacterController hero, bool watches);

    protected virtual void SetOnHero(EnemyCharacterController enemy)
    {
        if (hunting) enemy.movementController?.HeroSpotted();
    }

    /// <returns>None when there is no floor within reach of the point.</returns>
    protected SceneObject? Place(WaveEnemySettings group, SceneObject point, float reach)
    {
        if (!NavQuery.Nearest(point.Position, reach, out var place) || Catalogue.Template(group.Enemy) is not { } template) return null;
        return areInSight ? template.Copy(place, point.Rotation, EnemyContainer) : ComesIn.PutAt(template, place, point.Rotation, EnemyContainer);
    }

    /// <summary>Makes it an enemy of this quest, whose death counts.</summary>
    protected void Enlist(EnemyCharacterController enemy)
    {
        SetOnHero(enemy);
        enemy.OnDeath -= OnDeadWaveEnemy;
        enemy.OnDeath += OnDeadWaveEnemy;
        enemy.QuestEnemy = true;
        enemy.QuestName = QuestName;
    }

    protected void MarkPlaced()
    {
        if (Stored == Progress.Placing) Stored = Progress.Placed;
    }

    protected void SendWaveEnd()
    {
        Stored = Progress.None;
        QuestBus.Send(this, QuestName, WaveEnd);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessage);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        hero = PlayerMainCharacterController.Instance;
        if (hero != null) WatchRevival(hero, true);
        if (WaveSpawnSettings.Count > 0) this.Preload(LevelBaseSpawn(WaveSpawnSettings).EnemySettings.Select(group => group.Enemy));
        if (!hasBegun) afterEnemysLoad = StartRoutine(Reattach());
    }

    protected override void Destroyed()
    {
        if (hero != null) WatchRevival(hero, false);
    }

    private IEnumerator<Wait> Reattach()
    {
        yield return Wait.For(UntilPlaceIsReady(ReadinessStep));
        bool isNew = LocationManager.Instance!.isNew;
        if (!isNew)
            questEnemy.AddRange(LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>()
                .Where(enemy => enemy.QuestEnemy && enemy.QuestName == QuestName));
        spawnedCount = questEnemy.Count;
        questEnemy.ForEach(Enlist);
        if (spawnedCount > 0 || Stored == Progress.None) yield break;

        // Nobody is left of a wave whose end was never told. If its quest still waits for it, the wave is told as beaten, or comes again.
        afterEnemysLoad = null;
        if (!QuestBus.IsAwaited(QuestName, WaveEnd)) Stored = Progress.None;
        else if (!isNew && Stored == Progress.Placed) SendWaveEnd();
        else StartWave();
    }
}
