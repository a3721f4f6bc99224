namespace Tavrel.Game.Core;

/// <summary>Who appears at a spot, how many of them, and how far around it.</summary>
public sealed class SpawnSettings
{
    public SceneObject? Object;
    public string path = "";
    public int enemyCountMin;
    public int enemyCountMax;
    public float radius;
    public string Type = "";
    public SceneObject? parent;
    public float coeffScale;
    public bool randomRotate;
    public float SearchRange = 8;
}

public sealed class SpawnSettingsDifficulty
{
    public DifficultyType difficulty;
    public SpawnSettings[] spawnSettingsArray = [];
    public SceneObject? PointSpawnHero;
}
