namespace GlobalMap;

/// <summary>What other fields of the game ask of the map, wherever the hero is.</summary>
public sealed class GlobalMapHandle : Singleton<GlobalMapHandle>
{
    public void SetCurrentLocationOnTheMap(LocationNameKey key) => SetCurrentLocationOnTheMap(key.ToString());

    public void SetCurrentLocationOnTheMap(string key) => PlayerPrefsExtend.SetString("CurrentLocation", key);

    public bool CheckIfTheGlobalMapIsTheCurrentLocation() => LocationLoader.Instance?.currentScene == SceneName.MapScene;
}
