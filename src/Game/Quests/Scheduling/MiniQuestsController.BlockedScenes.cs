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
            if (!ids.Contains(questID)) ids.Add(questID);
            LocationManager.SetSceneUnCleared(scene);
        }
        SaveBlockedSaveSeneQuestList();
    }

    public static void RemoveSceneQuestListFromBlockSave(string questID)
    {
        var held = blocked.Value.Where(pair => pair.Value.Contains(questID)).ToList();
        foreach (var (scene, ids) in held)
        {
            ids.Remove(questID);
            if (ids.Count > 0) continue;
            blocked.Value.Remove(scene);
            LocationManager.SetSceneCleared(scene);
        }
        if (held.Count > 0) SaveBlockedSaveSeneQuestList();
    }

    /// <summary>Releases the places of quests that are no longer active.</summary>
    public void CheckSceneQuestListFromBlockSave()
    {
        if (blocked.Value.Count == 0 && LocationManager.LoadUnclearedScenes().Count > 0) LocationManager.RemoveAllSceneUnCleared();
        foreach (string id in blocked.Value.Values.SelectMany(ids => ids).Distinct().ToList())
            if (!IsActiveQuest(id)) RemoveSceneQuestListFromBlockSave(id);
    }

    public static void LoadBlockedSaveSeneQuestList() => blocked.Value = StoredRecord.Read(BlockedKey, text =>
        Data_Dictionary<SceneName, List<string>>.Create(
            XMLHelper.Deserialize<Data_Dictionary<SceneName, List<string>>>(text.Replace(OlderRoot, StoredRoot)))) ?? [];

    public static void SaveBlockedSaveSeneQuestList() => PlayerPrefsExtend.SetString(
        BlockedKey, XMLHelper.Serialize(Data_Dictionary<SceneName, List<string>>.Create(blocked.Value)).Replace(OlderRoot, StoredRoot));
}
