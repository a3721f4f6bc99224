using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Places that stay as they are after a journey, since a quest is still open there.</summary>
public sealed partial class LocationManager
{
    private const string UnclearedKey = "UnclearedScene";

    public static List<SceneName> LoadUnclearedScenes() => StoredRecord.Read(UnclearedKey, XMLHelper.Deserialize<List<SceneName>>) ?? [];

    public static void SaveUnclearedScenes(List<SceneName> scenes) => PlayerPrefsExtend.SetString(UnclearedKey, XMLHelper.Serialize(scenes));

    public static void SetSceneUnCleared(SceneName scene)
    {
        List<SceneName> scenes = [.. LoadUnclearedScenes().Distinct()];
        if (scenes.Contains(scene)) return;
        scenes.Add(scene);
        SaveUnclearedScenes(scenes);
    }

    public static void SetSceneCleared(SceneName scene)
    {
        var scenes = LoadUnclearedScenes();
        if (scenes.RemoveAll(other => other == scene) > 0) SaveUnclearedScenes(scenes);
    }

    public static void RemoveAllSceneUnCleared() => SaveUnclearedScenes([]);

    public static bool IsSaveOf(SceneName scene) =>
        GlobalSettingsLocations.Instance?.GetSettingLocation(scene) is { } setting && PlayerPrefsExtend.HasKey(setting.GetKeyPP());

    /// <summary>The hero sets off over the map: what renews itself after a journey begins anew.</summary>
    public static void ClearLocationDynamicSave()
    {
        var uncleared = LoadUnclearedScenes();
        foreach (var setting in GlobalSettingsLocations.Instance?.locationsAfterMoving ?? [])
            if (!uncleared.Contains(setting.nameScene)) LocationSaver.ClearSave(setting);
    }
}
