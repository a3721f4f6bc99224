namespace Tavrel.Game.Locations;

/// <summary>The open record, for whoever keeps something in it. Without one nothing is kept.</summary>
public sealed partial class LocationManager
{
    public static int GetNewId()
    {
        if (Record is { } record) return record.GetNewId();
        if (Instance != null) Log.Error("Error generate id"); // a place that is tried out alone has no memory at all
        return 0;
    }

    public static bool HasStateObjectDynamic(int id) => Record?.dynamicObjects.ContainsKey(id) == true;
    public static string? GetStateObjectDynamic(int id) => Record?.dynamicObjects.GetValueOrDefault(id);
    public static void ClearObjectDynamic(int id) => Record?.dynamicObjects.Remove(id);

    public static void SetStateObjectDynamic(int id, string data)
    {
        if (Record is { } record) record.dynamicObjects[id] = data;
    }

    public static bool HasStateObjectStatic(int id) => Record?.staticObjects.ContainsKey(id) == true;
    public static string? GetStateObjectStatic(int id) => Record?.staticObjects.GetValueOrDefault(id);

    public static void SetStateObjectStatic(int id, string? data)
    {
        if (Record is { } record) record.staticObjects[id] = data;
    }

    /// <summary>An empty entry stays, so that the thing is known to be gone.</summary>
    public static void ClearObjectStatic(int id) => SetStateObjectStatic(id, null);

    public static bool HasAdditionalData(string key) => Record?.additionalData.ContainsKey(key) == true;
    public static string? GetAdditionalData(string key) => Record?.additionalData.GetValueOrDefault(key);

    public static void SetAdditionalData(string key, string data)
    {
        if (Record is { } record) record.additionalData[key] = data;
    }
}
