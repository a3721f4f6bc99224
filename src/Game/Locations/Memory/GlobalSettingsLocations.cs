using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>
/// All places that are remembered, in three kinds: those that stay, those that renew themselves after some time, and after each journey.
/// </summary>
public sealed class GlobalSettingsLocations
{
    private static readonly PerRun<GlobalSettingsLocations?> instance = new(() => null);

    /// <summary>The key of a place's record; "{0}" becomes the name of its scene.</summary>
    public string staticKeySaveTemplate = "";
    public SettingLocationOneGenerate[] locationsOnceGenerate = [];
    public SettingLocationAfterPastTime[] locationsAfterPastTime = [];
    public SettingLocationAfterMoving[] locationsAfterMoving = [];

    public static GlobalSettingsLocations? Instance
    {
        get
        {
            if (instance.Value == null) Init();
            return instance.Value;
        }
        set => instance.Value = value;
    }

    public static void Init() => instance.Value ??= Catalogue.Find<GlobalSettingsLocations>("GlobalSettingsLocations");

    public SettingLocation? GetSettingLocation(SceneName scene)
    {
        var found = Find(locationsOnceGenerate, scene) ?? Find(locationsAfterMoving, scene) ?? Find(locationsAfterPastTime, scene);
        if (found == null) Log.Error($"Didn`t find settings for {scene} in GlobalSettingsLocation");
        return found;
    }

    public TypeScene GetTypeSceneName(SceneName scene)
    {
        if (Find(locationsOnceGenerate, scene) != null) return TypeScene.onceGenerate;
        if (Find(locationsAfterPastTime, scene) != null) return TypeScene.afterPastTime;
        if (Find(locationsAfterMoving, scene) != null) return TypeScene.afterMoving;
        return TypeScene._unknow;
    }

    private static SettingLocation? Find(SettingLocation[] list, SceneName scene) => Array.Find(list, setting => setting.nameScene == scene);
}
