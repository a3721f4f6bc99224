using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>One wave, for heroes below a level (<see cref="QuestSpawn"/>) or of a tier (<see cref="SimpleWaveSpawn"/>).</summary>
public sealed record WaveSpawnSettings
{
    public int HeroLevel;
    public Tier WaveTier;

    /// <summary>In the order in which they come.</summary>
    public List<WaveEnemySettings> EnemySettings = [];
}

/// <summary>A number of enemies of one template. <c>with { }</c> copies it and shares the list of classes.</summary>
public sealed record WaveEnemySettings
{
    /// <summary>The key of the template.</summary>
    public string Enemy = "";

    /// <summary>The classes are added to the enemy's own. Otherwise they replace them.</summary>
    public bool AddClassificators;
    public List<Classification>? BeingClassificators;
    public int ShowingClassificatorCount;
    public LootGeneratorSettings? LootReplace;
    public int Count;
    public bool showQuestmark;
}

/// <summary>On a spawn point: the search range of whom a full wave places there.</summary>
public sealed class AdditionalInfoForSpawnPoint : Component
{
    public int EnemyAgrRange = 8;
}

/// <summary>A wave whose sizes are drawn each time. Enemies are the keys of templates.</summary>
public sealed class WaveEnemiesData
{
    public sealed record EnemiesData(int minCount, int maxCount, string enemy);
    public sealed record WaveEnemyInfo(int count, string enemy);

    public EnemiesData[] Enemies = [];

    public List<WaveEnemyInfo> GetWaveData() =>
        [.. Enemies.Select(group => new WaveEnemyInfo(Chance.Range(group.minCount, group.maxCount + 1), group.enemy))];
}
