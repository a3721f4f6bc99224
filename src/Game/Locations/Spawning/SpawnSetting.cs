namespace Tavrel.Game.Locations;

/// <summary>What is made, how often, and where.</summary>
public class SpawnSetting
{
    /// <summary>The key of its template.</summary>
    public string template = "";

    /// <summary>Always there, instead of a point chosen by chance.</summary>
    public SpawnPoint? centerPoint;
    public int minCount = 1, maxCount = 1;

    /// <summary>Whether each thing is turned by chance; otherwise it is turned as its point is.</summary>
    public bool randomRotation = true;
}

public sealed class EnemySpawnSetting : SpawnSetting
{
    /// <summary>Heroes below this level don't meet it; 0 for all.</summary>
    public int minLVL;

    /// <summary>How far it notices the hero; 0 keeps its own.</summary>
    public float searchRange;

    /// <summary>The key of the loot table that it carries, instead of its own.</summary>
    public string lootGenerator = "";
}

public sealed class BoxSpawnSetting : SpawnSetting
{
    /// <summary>The key of the loot table that fills it, instead of its own.</summary>
    public string lootGenerator = "";
}
