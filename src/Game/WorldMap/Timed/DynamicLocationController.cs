using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>Shows the places that come with an event, and hides them when their time is up.</summary>
public sealed partial class DynamicLocationController : Component
{
    /// <summary>Seconds, for a queued place that names no lifetime. Quests name their own in `QuestSchedule`.</summary>
    public const int LocationLifetime = 1800;

    /// <summary>One for each key.</summary>
    public List<DynLocTemplate> DynamicLocations = [];

    public void Init()
    {
        ClearOldRecordsOnce();
        if (!PlayerPrefsExtend.HasKey(MigratedKey)) Migrate();
        var save = DynamicLocationsSave.Load();
        // The hero may have gone there by the other map, or the place may have left this one before he was done there.
        foreach (var place in DynamicLocations)
            if (place.IsNeeded) save.AddLocation(new() { locationName = place.nameKey });
        save.locations.RemoveAll(data => Template(data.locationName)?.ShowUntil(data.deathTime) != true);
        GlobalMapSaver.SaveData(save);
        SpawnEventLocations();
    }

    /// <summary>Moves all that is queued onto the map. An entry for a place that is always there, or has no spot, is dropped.</summary>
    public void SpawnEventLocations()
    {
        var save = DynamicLocationsSave.Load();
        var queue = DynamicLocationsSpawnList.GetLocationsForSpawn();
        DynamicLocationsSpawnList.ClearListOfLocations();
        foreach (var entry in queue.locationsList)
            if (entry.locationName != LocationNameKey.FieldLaboratory) PerformActionsWithLocation(entry, save);
            else World.Find<CargoShipManager>()?.CreateLocation(entry.spawnTime + entry.locationLifetime - GameManager.CurrentDate);
        GlobalMapSaver.SaveData(save);
    }

    /// <summary>Hides what has expired, unless something of the hero's holds it.</summary>
    public void CheckDynamicLocation()
    {
        foreach (var data in DynamicLocationsSave.Load().locations)
        {
            if (data.deathTime >= GameManager.CurrentDate || Template(data.locationName) is not { IsShown: true, IsHeld: false } place) continue;
            MiniQuestsController.Instance?.CheckScenesActivity();
            place.Hide();
        }
    }

    private void PerformActionsWithLocation(SpawnLocationInfo entry, DynamicLocationsSave save)
    {
        long death = entry.spawnTime + entry.locationLifetime;
        if (GameManager.CurrentDate >= death || Template(entry.locationName) is not { } place) return;
        DeleteLocationSave(place);
        place.Show(save.AddLocation(new() { locationName = entry.locationName, deathTime = death, difficulty = entry.difficulty }).deathTime);
    }

    private static void DeleteLocationSave(DynLocTemplate place) =>
        BaseMapLocationConfiguration.ClearRecord(place.Location.GetConfiguration.sceneToLoad);

    private DynLocTemplate? Template(LocationNameKey key) => DynamicLocations.Find(place => place.nameKey == key);
}
