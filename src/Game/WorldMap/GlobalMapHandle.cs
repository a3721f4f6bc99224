using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>While that quest is active the hero may not travel, and after a death he wakes in its scene.</summary>
public sealed record MovementRestrictionDueToTheQuest(string QusestID, LocationNameKey LocationKey, SceneName SceneName);

/// <summary>What other fields of the game ask of the map, wherever the hero is.</summary>
public sealed partial class GlobalMapHandle : Component
{
    public const string Template = "Map/Prefabs/GlobalMapHandle";

    private const string CleaningKey = "GlobalMap_DataAboutClearingLocations";

    private static readonly InstanceHolder<GlobalMapHandle> only = new();

    public List<MovementRestrictionDueToTheQuest> MovementRestrictionDueToTheQuestList = [];

    /// <summary>The bounds that an active quest sets to the hero's journeys, if one does.</summary>
    public MovementRestrictionDueToTheQuest? Restriction => QuestJournal.Instance?.ActiveQuests
        .Select(quest => MovementRestrictionDueToTheQuestList.Find(rule => rule.QusestID == quest.Id)).FirstOrDefault(rule => rule != null);

    /// <summary>Made when it is first wanted, and kept for the whole run.</summary>
    public static GlobalMapHandle Instance => only.Value ??=
        Catalogue.Has(Template) ? Catalogue.Make(Template)!.Need<GlobalMapHandle>() : new SceneObject(nameof(GlobalMapHandle)).Add<GlobalMapHandle>();

    public void SetCurrentLocationOnTheMap(LocationNameKey key) => SetCurrentLocationOnTheMap(key.ToString());

    public void SetCurrentLocationOnTheMap(string key) => PlayerPrefsExtend.SetString(GlobalMap.CurrentLocationKey, key);

    public bool CheckIfTheGlobalMapIsTheCurrentLocation() => LocationLoader.Instance?.currentScene == SceneName.MapScene;

    /// <summary>The place lies on Great Lull, and no bridge leads there.</summary>
    public static bool IsCutOff(SceneName scene) => !BridgeManager.IsRepaired
        && BaseMapLocationConfiguration.SettingOf(scene)?.mapLocationConfiguration?.locatedOnAnIsland == Islands.Second;

    /// <returns>True when the hero is free to travel. Otherwise the quest that holds him and its scene are given.</returns>
    public bool CheckRestrictionOfMovementOnTheMapWithQuest(out string questID, out SceneName sceneName)
    {
        var found = Restriction;
        questID = found?.QusestID ?? "";
        sceneName = found?.SceneName ?? SceneName._Unknow;
        return found is null;
    }

    /// <summary>The scene begins anew at the first opening of the map at which none of its quests is active.</summary>
    public void AddSceneForCleaning(string sceneName, string questID)
    {
        var data = GetCleaningLocations();
        var entries = data.locationsList.FindAll(entry => entry.sceneName == sceneName);
        if (entries.Count == 0) data.locationsList.Add(new() { sceneName = sceneName, questIDs = [questID] });
        foreach (var entry in entries.Where(entry => !entry.questIDs.Contains(questID))) entry.questIDs.Add(questID);
        SaveDataAboutClearingLocations(data);
    }

    public void RemoveSceneForCleaning(string sceneName)
    {
        var data = GetCleaningLocations();
        int last = data.locationsList.FindLastIndex(entry => entry.sceneName == sceneName);
        if (last < 0) return;
        data.locationsList.RemoveAt(last);
        SaveDataAboutClearingLocations(data);
    }

    public DataAboutClearingLocations GetCleaningLocations() => GlobalMapSaver.Read<DataAboutClearingLocations>(CleaningKey);

    public void SaveDataAboutClearingLocations(DataAboutClearingLocations data) => GlobalMapSaver.Write(CleaningKey, data);

    internal static bool IsActiveQuest(string questID) => QuestJournal.Instance?.FindQuest(questID) is { State: QuestState.Active };

    protected override void Created() => only.Keep(this);
}
