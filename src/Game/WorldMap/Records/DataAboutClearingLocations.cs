namespace GlobalMap;

/// <summary>A scene whose record is kept while one of these quests is active.</summary>
public sealed class ClearingLocationData
{
    public string sceneName = "";
    public List<string> questIDs = [];
}

public sealed class DataAboutClearingLocations : IGlobalMapSavingObject
{
    public List<ClearingLocationData> locationsList = [];

    public bool IsWhole => locationsList?.TrueForAll(entry => entry is { sceneName: not null, questIDs: not null }) == true;
}
