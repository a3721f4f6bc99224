/*
 * Keeps, for each place, the ids of the quests that hold it, and stores the whole map as XML after
 * a change. A hold marks the place as uncleared, and removing its last id marks it cleared.
 * Setting off over the map renews the holds of places with a keptFor above zero, and a separate
 * check drops those of quests that are no longer active. Load before changing anything, since each
 * save overwrites the whole stored map.
 */
using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Places that are not renewed while a quest needs them as they are.</summary>
public sealed partial class MiniQuestsController
{
    private const string BlockedKey = "BlockedSaveSeneQuestList";
    private const string StoredRoot = "Data_DictionaryOfSceneNameListOfString", OlderRoot = "Data_DictionaryOfSceneNameArrayOfString";

    private static readonly PerRun<Dictionary<SceneName, List<string>>> blocked = new(() => []);

    /// <summary>The ids of the quests that hold each place.</summary>
    public static Dictionary<SceneName, List<string>> BlockedSaveSeneQuestList => blocked.Value;

    public static void AddSceneQuestListToBlockSave(string questID, IEnumerable<SceneName> scenes)
    {
        foreach (var scene in scenes)
        {
            if (!blocked.Value.TryGetValue(scene, out var ids)) blocked.Value[scene] = ids = [];
            // An id stands only once in a list, so a single Remove is enough later.
            if (!ids.Contains(questID)) ids.Add(questID);
            LocationManager.SetSceneUnCleared(scene);
        }
        SaveBlockedSaveSeneQuestList();
    }

    public static void RemoveSceneQuestListFromBlockSave(string questID)
    {
        // Copied first, because the loop takes entries out of the map.
        var held = blocked.Value.Where(pair => pair.Value.Contains(questID)).ToList();
        foreach (var (scene, ids) in held)
        {
            ids.Remove(questID);
            // With A and B holding a place, removing A changes only the list; removing B then
            // clears the place.
            if (ids.Count > 0) continue;
            blocked.Value.Remove(scene);
            LocationManager.SetSceneCleared(scene);
        }
        if (held.Count > 0) SaveBlockedSaveSeneQuestList();
    }

    /// <summary>
    /// The hero sets off over the map. What begins anew with each journey, but waits for tasks, is held from now on by those that lead back there.
    /// </summary>
    public void HoldPlacesOfTasks()
    {
        List<StaticMapLocationConfiguration> places = [.. (GlobalSettingsLocations.Instance?.locationsAfterMoving ?? [])
            .Select(static setting => setting.mapLocationConfiguration).OfType<StaticMapLocationConfiguration>().Where(static place => place.keptFor > 0)];
        List<string> before = [.. places.SelectMany(static place => blocked.Value.GetValueOrDefault(place.sceneToLoad) ?? []).Distinct()];
        // Old holds go first, so that a task that no longer leads back to a place doesn't keep it.
        foreach (string id in before) RemoveSceneQuestListFromBlockSave(id);
        foreach (var place in places)
        {
            List<Quest> tasks = [.. place.TasksBack.Where(task => !EndsOnTheMap(task))];
            if (!place.StaysFor(tasks)) continue;
            foreach (var task in tasks) AddSceneQuestListToBlockSave(task.Id, [place.sceneToLoad]);
        }
    }

    /// <summary>Releases the places of quests that are no longer active.</summary>
    public void CheckSceneQuestListFromBlockSave()
    {
        // With no holds at all, leftover uncleared marks are dropped together.
        if (blocked.Value.Count == 0 && LocationManager.LoadUnclearedScenes().Count > 0) LocationManager.RemoveAllSceneUnCleared();
        foreach (string id in blocked.Value.Values.SelectMany(ids => ids).Distinct().ToList())
            if (!IsActiveQuest(id)) RemoveSceneQuestListFromBlockSave(id);
    }

    /// <summary>
    /// Data stored under the older root name is renamed before it is read; a null result becomes an
    /// empty map.
    /// </summary>
    public static void LoadBlockedSaveSeneQuestList() => blocked.Value = StoredRecord.Read(BlockedKey, text =>
        Data_Dictionary<SceneName, List<string>>.Create(
            XMLHelper.Deserialize<Data_Dictionary<SceneName, List<string>>>(text.Replace(OlderRoot, StoredRoot)))) ?? [];

    public static void SaveBlockedSaveSeneQuestList() => PlayerPrefsExtend.SetString(
        BlockedKey, XMLHelper.Serialize(Data_Dictionary<SceneName, List<string>>.Create(blocked.Value)).Replace(OlderRoot, StoredRoot));
}
