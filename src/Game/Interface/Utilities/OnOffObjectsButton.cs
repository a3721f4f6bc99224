namespace Tavrel.Game.Interface;

/// <summary>Hides a list of objects, and shows them again.</summary>
public sealed class OnOffObjectsButton : Component
{
    public bool state = true;
    public List<SceneObject> gameObjectsList = [];

    public void OnOff()
    {
        state = !state;
        foreach (var thing in gameObjectsList) thing.SetActive(state);
    }
}
