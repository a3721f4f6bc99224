using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>What holds for a place, whatever happens in it.</summary>
public abstract class SettingLocation
{
    public sealed record TierLocationSpawnSettings(Tier tier, string spawnSettingsResources);

    public SceneName nameScene;

    /// <summary>Nobody below this level may enter; 0 for none.</summary>
    public int minLVL;
    public BaseMapLocationConfiguration? mapLocationConfiguration;

    /// <summary>What grows, stands and walks there: the key of a template for all tiers, or else one for each.</summary>
    public string spawnSettingsResources = "";
    public TierLocationSpawnSettings[] tierLocationSpawnSettings = [];

    public string GetKeyPP() =>
        GlobalSettingsLocations.Instance?.staticKeySaveTemplate.Replace("{0}", GameManager.Scenes.GetValueOrDefault(nameScene, "")) ?? "";

    public LocationSpawnSettings? GetActualSpawnSettings() =>
        Template(spawnSettingsResources) ?? Template(OfTier(GameManager.Instance?.Tier ?? Tier.T0));

    /// <summary>The last one of the hero's own tier; else the next one, if all others lie on the same side of it.</summary>
    private string OfTier(Tier wanted)
    {
        if (Array.FindLast(tierLocationSpawnSettings, one => one.tier == wanted) is { } exact) return exact.spawnSettingsResources;
        var lower = tierLocationSpawnSettings.Where(one => one.tier < wanted).MaxBy(one => one.tier);
        var upper = tierLocationSpawnSettings.Where(one => one.tier > wanted).MinBy(one => one.tier);
        if (lower is null == upper is null) return "";
        LocationManager.DebugLog($"Нужный тир не найден. Взят {(upper is null ? "ниже" : "выше")} {(lower ?? upper)!.tier}");
        return (lower ?? upper)!.spawnSettingsResources;
    }

    private static LocationSpawnSettings? Template(string key) => Catalogue.Template(key)?.Get<LocationSpawnSettings>();
}

/// <summary>Stays as it is left, for ever.</summary>
public sealed class SettingLocationOneGenerate : SettingLocation;

/// <summary>Begins anew when the map says that its time has come.</summary>
public sealed class SettingLocationAfterPastTime : SettingLocation;

/// <summary>Begins anew after each journey over the map, unless a quest is still open there.</summary>
public sealed class SettingLocationAfterMoving : SettingLocation;
