/*
 * Carries at most one timed place from the older map's keys into the list that
 * DynamicLocationsSave keeps. Init calls ClearOldRecordsOnce, then Migrate while MigratedKey is
 * absent, and loads the list only afterwards, so a carried place is shown with the others.
 * OldLocation is asked first, and OldEvent only when that yields nothing.
 */
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Takes over, once, the one timed place that the older map kept.</summary>
public sealed partial class DynamicLocationController
{
    private const string MigratedKey = "IsOldGlobalMapSaveLoaded", OldLocationKey = "DynamicLocation", OldEventKey = "LocationsEvents";

    /// <summary>The older map's record.</summary>
    public sealed class LocationData
    {
        public string Name = "";
        public long TimeOfDeath;
    }

    private static void ClearOldRecordsOnce()
    {
        if (PlayerPrefsExtend.HasKey("OnceClearLocationSave")) return;
        BaseMapLocationConfiguration.ClearRecord(SceneName.Event_FallPoint);
        BaseMapLocationConfiguration.ClearRecord(SceneName.Small_Cave_4_T1_CopyToQuest);
        PlayerPrefsExtend.SetInt("OnceClearLocationSave", 1);
    }

    /// <summary>
    /// Starts from an empty list and overwrites the stored one, so a second run would lose the
    /// places saved since. MigratedKey prevents that.
    /// </summary>
    private void Migrate()
    {
        var save = new DynamicLocationsSave();
        if ((OldLocation() ?? OldEvent()) is { } kept) save.AddLocation(kept);
        GlobalMapSaver.SaveData(save);
        PlayerPrefsExtend.DeleteKey(OldLocationKey);
        PlayerPrefsExtend.DeleteKey(OldEventKey);
        PlayerPrefsExtend.SetInt(MigratedKey, 1);
    }

    /// <summary>
    /// An expired place is still carried over while the hero is there or on his way.
    /// </summary>
    private DynamicLocationData? OldLocation() =>
        StoredRecord.Read(OldLocationKey, XMLHelper.Deserialize<LocationData>) is { } old && Template(old.Name) is { } place
        && (old.TimeOfDeath > GameManager.CurrentDate || place.HasHero)
            ? new() { locationName = place.nameKey, deathTime = old.TimeOfDeath } : null;

    private DynamicLocationData? OldEvent()
    {
        if (Template(PlayerPrefsExtend.GetString(OldEventKey)) is not { } place) return null;
        // The scene's record is cleared even when the event proves too old to keep.
        DeleteLocationSave(place);
        var spawned = StoredRecord.Read($"MiniQuests{place.Location.GetConfiguration.sceneToLoad}Spawn",
            text => Tuple.Create(UtilityDateTime.FromText(text)));
        // Without a spawn date the count starts at year 1 and fails the limit below. A place
        // spawned 600 seconds ago gets 1800 - 600 = 1200 more; at 1800, or with a date in the
        // future, nothing is kept.
        double elapsed = (TrustedClock.UtcNow - (spawned?.Item1 ?? DateTime.MinValue)).TotalSeconds;
        return elapsed is > 0 and < LocationLifetime
            ? new() { locationName = place.nameKey, deathTime = GameManager.CurrentDate + LocationLifetime - (int)elapsed } : null;
    }

    private DynLocTemplate? Template(string name) => DynamicLocations.Find(place => place.nameKey.ToString() == name);
}
