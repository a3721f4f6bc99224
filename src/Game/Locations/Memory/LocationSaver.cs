using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>The record of the place where the hero is. It lives in memory until it is saved.</summary>
public sealed class LocationSaver : IModuleSaver
{
    public string keySavingPP = "";
    public SceneName sceneName;

    /// <summary>The number of the next thing that is made at run time. 0 never names one.</summary>
    public int currentGenId = 1;

    /// <summary>Things of the scene by their numbers. One that was removed keeps an empty entry, so that it is known to be gone.</summary>
    public Dictionary<int, string?> staticObjects = [];

    /// <summary>Things made at run time.</summary>
    public Dictionary<int, string?> dynamicObjects = [];

    /// <summary>Whatever spawners and scripts of the place keep.</summary>
    public Dictionary<string, string?> additionalData = [];
    public DataReturnPoint? dataReturnPoint;

    static LocationSaver() => XMLHelper.Prepare(new DataLocationSaver());

    public static LocationSaver? Create(SettingLocation setting)
    {
        if (GameSaver.locationSaver != null) Log.Error("LocationSaver has already created. It`s must be one");
        string key = setting.GetKeyPP();
        return key.Length == 0 ? null : new LocationSaver { keySavingPP = key, sceneName = setting.nameScene };
    }

    /// <returns>Whether the place was visited before. A record that can't be read counts as none, or nobody could ever go there again.</returns>
    public bool Load()
    {
        TakeOverOldRecord();
        if (StoredRecord.Read(keySavingPP, text => Take(XMLHelper.Deserialize<DataLocationSaver>(text))) != null) return true;
        Take(new());
        return false;
    }

    /// <summary>Lets an object read its entry. When it can't, the whole record is kept as it was found.</summary>
    public bool TryRead(string objectName, Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (Exception error)
        {
            StoredRecord.KeepDamaged(keySavingPP, $"The entry of {objectName} is damaged; the others are read. {error.Message}");
            return false;
        }
    }

    public void Save()
    {
        PlayerPrefsExtend.SetString(keySavingPP, XMLHelper.Serialize(new DataLocationSaver
        {
            currentGenId = currentGenId,
            staticObjects = Data_Dictionary<int, string?>.Create(staticObjects),
            dynamicObjects = Data_Dictionary<int, string?>.Create(dynamicObjects),
            additionalData = Data_Dictionary<string, string?>.Create(additionalData),
            dataReturnPoint = dataReturnPoint,
        }));
        LocationManager.DebugLog("Сохранение локации: " + keySavingPP);
    }

    public int GetNewId() => currentGenId++;

    public void ClearSave() => PlayerPrefsExtend.DeleteKey(keySavingPP);

    public static void ClearSave(SceneName scene)
    {
        if (GlobalSettingsLocations.Instance?.GetSettingLocation(scene) is { } setting) ClearSave(setting);
    }

    /// <summary>Lets a place begin anew, unless the hero's things lie there.</summary>
    public static void ClearSave(SettingLocation setting)
    {
        if (LocationManager.HoldsRemains(setting.nameScene)) return;
        string key = setting.GetKeyPP();
        PlayerPrefsExtend.DeleteKey(key);
        LocationManager.ForgetRest(setting.nameScene);
        LocationManager.DebugLog("Location was cleared: " + key);
    }

    /// <summary>The records of places once had a shorter name.</summary>
    private void TakeOverOldRecord()
    {
        string old = keySavingPP.Replace("LocationSave_", "Location_");
        if (old == keySavingPP || !PlayerPrefsExtend.HasKey(old)) return;
        if (!PlayerPrefsExtend.HasKey(keySavingPP)) PlayerPrefsExtend.SetString(keySavingPP, PlayerPrefsExtend.GetString(old));
        PlayerPrefsExtend.DeleteKey(old);
    }

    private DataLocationSaver Take(DataLocationSaver record)
    {
        currentGenId = Math.Max(1, record.currentGenId);
        staticObjects = Data_Dictionary<int, string?>.Create(record.staticObjects);
        dynamicObjects = Data_Dictionary<int, string?>.Create(record.dynamicObjects);
        additionalData = Data_Dictionary<string, string?>.Create(record.additionalData);
        dataReturnPoint = record.dataReturnPoint;
        return record;
    }
}
