namespace Tavrel.Game.Locations;

/// <summary>A spot, or a square area around it, where things of one group may appear.</summary>
public sealed class SpawnPoint : Component
{
    /// <summary>Half the side of the square; 0 for the spot itself.</summary>
    public float radius;

    /// <summary>How many things may choose it by chance; 0 for a spot that is only used when it is named.</summary>
    public int limitRandomSpawn;

    public DataSpawnPoint CreateData() => new(this);

    public bool IsSimple() => radius == 0;

    /// <summary>Anywhere in the square, which is turned as the point is.</summary>
    public Vector3 GetRandomPoint() =>
        Position + LocationSpawnSettings.RotateVectorY(new(Chance.Range(-radius, radius), 0, Chance.Range(-radius, radius)), Object.Yaw);
}
