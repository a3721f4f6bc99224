namespace GlobalMap;

public sealed class DynamicLocationData
{
    public long deathTime;
    public DifficultyLevels difficulty;
    public LocationNameKey locationName;
}

/// <summary>The timed places that are on the map, and when each ends.</summary>
public sealed class DynamicLocationsSave : IGlobalMapSavingObject
{
    public List<DynamicLocationData> locations = [];

    public bool IsWhole => locations?.Contains(null!) == false;

    /// <summary>A place keeps one record, with the later of its ends.</summary>
    /// <returns>That record.</returns>
    public DynamicLocationData AddLocation(DynamicLocationData data)
    {
        var known = locations.Find(other => other.locationName == data.locationName);
        if (known == null) locations.Add(known = data);
        known.deathTime = Math.Max(known.deathTime, data.deathTime);
        return known;
    }

    public bool RemoveLocation(LocationNameKey key) => locations.RemoveAll(data => data.locationName == key) > 0;

    /// <summary>The stored record, with doubles merged.</summary>
    public static DynamicLocationsSave Load()
    {
        var merged = new DynamicLocationsSave();
        foreach (var data in GlobalMapSaver.GetSave<DynamicLocationsSave>().locations) merged.AddLocation(data);
        return merged;
    }
}
