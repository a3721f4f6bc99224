using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Brings a part of a quest's waves back into a revisited place that has been nearly cleared.</summary>
public sealed class AdditionalSpawn : Component, IQuestListener
{
    private const string DefaultNameKey = "AdditionalSpawn_QuestName";

    /// <summary>The share of its first enemies below which the place counts as cleared, and the share of each wave that comes.</summary>
    public float PartOfSpawn = 0.3f;
    public string locationName = "UnicName", BaseSpawnCountKey = "AdditionalSpawn_Count", QuestNameKey = DefaultNameKey;

    private static int Hostiles => LocationSettings.Instance?.EnemyBaseControllers.Count ?? 0;

    public void Heard(QuestMessage message)
    {
        if (message.Value is { } quest) PlayerPrefsExtend.SetString(locationName + QuestNameKey, $"{quest}");
    }

    /// <summary>Among the spawners on its object and below it.</summary>
    public List<SimpleWaveSpawn> FindQuestSpawner(string questName) =>
        questName == "" ? [] : [.. Object.GetAllInChildren<SimpleWaveSpawn>().Where(spawner => spawner.QuestName.Contains(questName))];

    protected override void SwitchedOn() => QuestBus.Listen(this, nameof(AdditionalSpawn), "QuestName");

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started() => StartRoutine(Repopulate());

    private IEnumerator<Wait> Repopulate()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(0.5f));
        if (LocationManager.Instance!.isNew)
        {
            yield return Wait.Seconds(1);
            PlayerPrefsExtend.SetInt(locationName + BaseSpawnCountKey, Hostiles);
        }
        else if (PartOfSpawn * PlayerPrefsExtend.GetInt(locationName + BaseSpawnCountKey) > Hostiles)
            foreach (var spawner in FindQuestSpawner(PlayerPrefsExtend.GetString(locationName + QuestNameKey))) spawner.spawnPartofEnemy(PartOfSpawn);
    }
}
