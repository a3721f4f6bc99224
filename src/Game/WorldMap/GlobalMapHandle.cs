using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace GlobalMap;

/// <summary>What other fields of the game ask of the map, wherever the hero is.</summary>
public sealed class GlobalMapHandle : Singleton<GlobalMapHandle>
{
    public void SetCurrentLocationOnTheMap(LocationNameKey key) => SetCurrentLocationOnTheMap(key.ToString());

    public void SetCurrentLocationOnTheMap(string key) => PlayerPrefsExtend.SetString("CurrentLocation", key);

    /// <summary>Takes the hero to a place. Going back into the one that he has just left is no journey, so nothing begins anew.</summary>
    public void SetOut(StaticMapLocationConfiguration place)
    {
        if (LocationLoader.Instance is { IsWorked: true }) return;
        if (PlayerPrefsExtend.GetString("CurrentLocation") != place.nameKey.ToString()) LocationManager.ClearLocationDynamicSave();
        SetCurrentLocationOnTheMap(place.nameKey);
        GameManager.Instance?.LoadScene(GameManager.Scenes[place.sceneToLoad]);
    }

    public bool CheckIfTheGlobalMapIsTheCurrentLocation() => LocationLoader.Instance?.currentScene == SceneName.MapScene;
}
