/*
 * Offers the catalogue's scenes as buttons and leaves to the subclasses what a press does. The
 * base window filters and sorts the names and routes a press to Choose: one subclass loads the
 * scene, the other asks for confirmation and then clears the stored record of the place.
 */
namespace Tavrel.Debug;

/// <summary>A list of all scenes but those of the start.</summary>
public abstract class SceneListWindow : DebugListWindow
{
    public List<string> exceptScenes = ["Init", "Plugins", "MainMenu", "IntermediateScene", "Resources", "Intro"];

    protected override string Prefix => "scene__";

    /// <summary>
    /// Except compares names by exact case and also drops repeated ones, while the sort ignores
    /// case.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() =>
        Catalogue.SceneNames.Except(exceptScenes).Order(StringComparer.OrdinalIgnoreCase).Select(name => new DebugEntry(name, () => Choose(name)));

    protected abstract void Choose(string sceneName);
}

/// <summary>Loads any scene.</summary>
public sealed class DebugSceneContoller : SceneListWindow
{
    public override string Title => "Load scene";

    public void GoToScene(string SceneNameTo)
    {
        // The loader pattern fails while IsWorked is true as well as when there is no loader, so a
        // second load does not start over a running one.
        if (GameManager.Instance is not { } game || LocationLoader.Instance is not { IsWorked: false } loader)
        {
            DebugLogError("A scene is still loading.");
            return;
        }
        // The destination is stored and set on the game before the load begins, so that code
        // running during the load already finds the new name.
        PlayerPrefsExtend.SetString("NameNextScene", SceneNameTo);
        game.CurrentLocation = SceneNameTo;
        loader.LoadSceneByName(SceneNameTo);
    }

    protected override void Choose(string sceneName) => GoToScene(sceneName);
}

/// <summary>Deletes the record of a place, so that it is generated anew at the next visit.</summary>
public sealed class DebugClearSceneSaveContoller : SceneListWindow
{
    public override string Title => "Clear scene";

    public void ClearSceneSave(string sName)
    {
        // When nothing matches, FirstOrDefault gives a default pair whose Value is null. That test
        // stands first in the condition, so the default key does not reach GetTypeSceneName.
        var scene = GameManager.Scenes.FirstOrDefault(known => known.Value == sName);
        if (scene.Value == null || GlobalSettingsLocations.Instance!.GetTypeSceneName(scene.Key) == TypeScene._unknow)
        {
            DebugLogError($"{sName} keeps no record.");
            return;
        }
        if (LocationManager.HoldsRemains(scene.Key))
        {
            DebugLogError($"{sName} keeps the hero's things until he has fetched them.");
            return;
        }
        LocationSaver.ClearSave(scene.Key);
        Report("SaveLocation " + sName + " has been cleaned");
    }

    protected override void Choose(string sceneName) => Confirm($"Clear {sceneName}", () => ClearSceneSave(sceneName));
}
