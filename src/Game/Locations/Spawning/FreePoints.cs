namespace Tavrel.Game.Locations;

/// <summary>A point, and how many more things may choose it.</summary>
public sealed class DataSpawnPoint(SpawnPoint point)
{
    public readonly SpawnPoint spawnPoint = point;
    public readonly float squareWeight = point.radius > 1 ? point.radius * point.radius : 1;
    public int maxRandomCapacity = point.limitRandomSpawn;
}

/// <summary>The points of one group that still have room. The larger its area, the more often a point is chosen.</summary>
internal sealed class FreePoints(SpawnPoint?[] points)
{
    private readonly List<DataSpawnPoint> free = [.. points.Where(point => point is { limitRandomSpawn: > 0 }).Select(point => point!.CreateData())];

    public SpawnPoint? Choose()
    {
        if (free.Count == 0) return null;
        float left = Chance.Range(0, free.Sum(point => point.squareWeight));
        return (free.Find(point => (left -= point.squareWeight) <= 0) ?? free[^1]).spawnPoint;
    }

    public void Use(SpawnPoint point)
    {
        var used = free.First(data => data.spawnPoint == point);
        if (--used.maxRandomCapacity < 1) free.Remove(used);
    }
}
