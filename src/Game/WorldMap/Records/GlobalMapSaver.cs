using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>A record of the map that is stored as JSON.</summary>
public interface IGlobalMapSavingObject
{
    /// <summary>False when a list or an entry is missing, as after damage.</summary>
    bool IsWhole { get; }
}

/// <summary>Reads and writes the map's JSON records. One that is absent or damaged reads as an empty one.</summary>
public static class GlobalMapSaver
{
    /// <summary>Reads the record that is stored under the name of its type.</summary>
    public static T GetSave<T>() where T : class, IGlobalMapSavingObject, new() => Read<T>(typeof(T).Name);

    public static void SaveData<T>(T data) where T : IGlobalMapSavingObject => Write(typeof(T).Name, data);

    internal static T Read<T>(string key) where T : class, IGlobalMapSavingObject, new() => StoredRecord.Read(key, text =>
        JsonHelper.ReadRecord<T>(text) is { IsWhole: true } record ? record : throw new InvalidDataException("A part is missing.")) ?? new();

    internal static void Write<T>(string key, T data) => PlayerPrefsExtend.SetString(key, JsonHelper.WriteRecord(data));
}
