using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Generates a quest's enemies, boxes and resources, by the scene and by the hero's tier.</summary>
public sealed class SpawnerQuestObjects : Component
{
    public sealed record TierLocationSpawnSettings(Tier Tier, LocationSpawnSettings locationSpawnSettings);

    /// <param name="spawnSettings">The first serves the tiers that have none of their own.</param>
    public sealed record SpawnQuestSettings(SceneName nameScene, List<TierLocationSpawnSettings> spawnSettings);

    public bool spawnOnAwake;
    public float delay;
    public List<SpawnQuestSettings> spawnQuestSettings = [];

    public void SpawnObjects()
    {
        if (spawnQuestSettings.Find(entry => entry.nameScene == GameManager.GetActiveSceneName())?.spawnSettings is not [var first, ..] tiers) return;
        var chosen = tiers.Find(entry => entry.Tier == GameManager.Instance?.Tier) ?? first;
        LocationManager.Instance?.GenerateDynamicObjects(chosen.locationSpawnSettings);
    }

    protected override void Created()
    {
        if (spawnOnAwake) StartRoutine(SpawnSoon());
    }

    /// <summary>A scene's objects are created before it is the active one and its record is open.</summary>
    private IEnumerator<Wait> SpawnSoon()
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        while (LocationManager.Instance is { isInitializationCompleted: false }) yield return Wait.Frame;
        SpawnObjects();
    }
}

/// <summary>Keeps sending runners across a scene, from its start points to its finish points.</summary>
public sealed class QuestObjectPool : Component
{
    /// <summary>The key of a template with a <see cref="QuestHippoController"/>.</summary>
    public string objectToPool = "";
    public SceneObject? objectPoolContainer;
    public int amountToPool;
    public List<SceneObject> startPoints = [], finishPoints = [];

    public List<SceneObject> pooledObjects { get; } = [];

    public SceneObject SpawnPoolObject() => Catalogue.Template(objectToPool)!.Copy(objectPoolContainer, runner =>
    {
        runner.SetActive(false);
        runner.Need<QuestHippoController>().destinations = finishPoints;
    });

    public SceneObject? GetPooledObject() => pooledObjects.Find(runner => runner != null && !runner.IsActiveSelf);

    protected override void Started()
    {
        for (int i = 0; i < amountToPool; i++) pooledObjects.Add(SpawnPoolObject());
        StartRoutine(Release());
    }

    private IEnumerator<Wait> Release()
    {
        while (true)
        {
            if (GetPooledObject() is { } runner)
            {
                var start = Chance.Of(startPoints);
                runner.Position = start.Position;
                runner.Rotation = start.Rotation;
                runner.SetActive(true);
            }
            yield return Wait.Seconds(Chance.Range(0.5f, 1.5f));
        }
    }
}
