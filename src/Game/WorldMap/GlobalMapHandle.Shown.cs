using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>What the printed map shows for a while, also when it isn't open.</summary>
public sealed partial class GlobalMapHandle
{
    /// <summary>Whether a timed place with that scene is there, or waits to appear.</summary>
    public static bool IsOnPrintedMap(SceneName scene) => scene switch
    {
        SceneName.LarsonShop => IsShown(RaiderCampManager.CampKeys),
        SceneName.TipOffFromRaiders => IsShown(TipOffLocationManager.TipOffKeys),
        _ => BaseMapLocationConfiguration.SettingOf(scene)?.mapLocationConfiguration?.nameKey is { } key && key != LocationNameKey.None
            && (DynamicLocationsSpawnList.GetLocationsForSpawn().locationsList.Exists(entry => entry.locationName == key)
                || DynamicLocationsSave.Load().locations.Exists(place => place.locationName == key && place.deathTime > GameManager.CurrentDate)),
    };

    private static bool IsShown(FactionLocationManager.StoredKeys keys) =>
        PlayerPrefsExtend.GetInt(keys.NeedShow) == 1 || PlayerPrefsExtend.GetDate(keys.DeathTime) > GameManager.CurrentDate;
}
