using Tavrel.Game.Core;

namespace GlobalMap;

public sealed class SpawnLocationInfo
{
    public DifficultyLevels difficulty;
    public LocationNameKey locationName;
    public long spawnTime;

    /// <summary>Seconds from <see cref="spawnTime"/>.</summary>
    public int locationLifetime;
}

public sealed class SpawnLocationsList : IGlobalMapSavingObject
{
    public List<SpawnLocationInfo> locationsList = [];

    public bool IsWhole => locationsList?.Contains(null!) == false;
}

/// <summary>The stored queue of timed places that wait to appear. Anybody may add to it in any scene; the map empties it.</summary>
public static class DynamicLocationsSpawnList
{
    private const string Key = "GlobalMap_SpawnLocationsList";

    /// <summary>Adds a place that stays for half an hour.</summary>
    public static void AddLocationToList(LocationNameKey locationName, long spawnTime, DifficultyLevels difficulty) => Add(new()
    {
        locationName = locationName, spawnTime = spawnTime, difficulty = difficulty, locationLifetime = DynamicLocationController.LocationLifetime,
    });

    public static void AddLocationToList(LocationNameKey locationName, long spawnTime, int lifetime) =>
        Add(new() { locationName = locationName, spawnTime = spawnTime, locationLifetime = lifetime });

    public static SpawnLocationsList GetLocationsForSpawn() => GlobalMapSaver.Read<SpawnLocationsList>(Key);

    public static void ClearListOfLocations() => PlayerPrefsExtend.DeleteKey(Key);

    private static void Add(SpawnLocationInfo entry)
    {
        var queue = GetLocationsForSpawn();
        queue.locationsList.Add(entry);
        GlobalMapSaver.Write(Key, queue);
    }
}
