using GlobalMap;
using Kestrin.Holdfast;
using RaiderEventSystem;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Fills the tags by which quest texts name live item counts, and answers small questions about quests.</summary>
public static class QuestUtilities
{
    public const string MainIcon = "star", EventIcon = "hourglass", SideIcon = "flag", NoticeIcon = "calendar";

    public static bool IsOfStory(Quest quest) => quest.Labels.Contains("Main");

    /// <summary>The icon of the quest's group. Its card on the HUD and its marks have the same, so that each task leads to its own.</summary>
    public static string IconOf(Quest quest)
    {
        if (IsOfStory(quest)) return MainIcon;
        if (quest.Labels.Contains("Callboard")) return NoticeIcon;
        return quest.Labels.Contains("Event") || quest.Labels.Contains("Adventurer") ? EventIcon : SideIcon;
    }

    public static bool IsQuestActive(string questID) => QuestJournal.Instance?.FindQuest(questID)?.State == QuestState.Active;

    public static bool IsQuestSuccessful(string questID) => QuestJournal.Instance?.FindQuest(questID)?.State == QuestState.Successful;

    /// <summary>An alert of no quest, whose answers send messages.</summary>
    public static void ShowAllert(string[] messagesKeys, AlertButtonData[]? alertButtonDatas = null) => QuestWindows.Alert?.ShowAlert("",
    [
        .. messagesKeys.Select(term => new BodyContent(term)),
        .. (alertButtonDatas ?? []).Select(data => new ButtonContent(data.caption, data.icon, new MessageQuestAction(data.message, data.parametr))),
    ]);

    public static void UpdateTagItemInventoryFromContents(string questID, IEnumerable<QuestContent> contents)
    {
        if (QuestJournal.Instance?.FindQuest(questID) is { } quest) UpdateTagItemInventoryFromContents(quest, contents);
    }

    public static void UpdateTagItemInventoryFromContents(Quest _quest, IEnumerable<QuestContent> contents)
    {
        foreach (var body in contents.OfType<BodyContent>()) UpdateTagItemInventory(_quest, body.RawText);
    }

    public static void UpdateTagItemInventory(Quest _quest, string _message)
    {
        if (_message.Length == 0) return;
        UpdateTagItemQuest(_quest, _message, "{InventoryItemCount_", "}", flagAddItemFromHome: false);
        UpdateTagItemQuest(_quest, _message, "{InventoryItemHomeCount_", "}", flagAddItemFromHome: true);
        if (_quest.GetTag("itemID") is { Length: > 0 } id) _quest.SetTag("{item}", Translations.Find("Items_Name/Item_" + id) ?? " ");
        string location = _quest.GetTag("location");
        if (Enum.TryParse(location, out SceneName scene) && scene != SceneName._Unknow && GameManager.Scenes.ContainsKey(scene))
            _quest.SetTag("{location}", Translations.Find(GameManager.GetSceneNameLocalizationKey(scene)) ?? location);
    }

    /// <summary>A tag that is not closed, or names no item, stays in the text as it is.</summary>
    public static void UpdateTagItemQuest(Quest _quest, string _message, string substring, string substringEnd, bool flagAddItemFromHome)
    {
        for (int start = Find(substring, 0); start >= 0; start = Find(substring, start + substring.Length))
        {
            int name = start + substring.Length, end = Find(substringEnd, name);
            if (end >= 0 && Enum.TryParse(_message[name..end], out ItemName item) && item >= 0)
                _quest.SetTag(_message[start..(end + substringEnd.Length)], GetItemCount((int)item, flagAddItemFromHome).ToString());
        }

        int Find(string part, int from) => _message.IndexOf(part, from, StringComparison.Ordinal);
    }

    public static uint GetItemCount(int itemID, bool flagAddItemFromHome) => QuestItems.Count(itemID, flagAddItemFromHome);

    /// <summary>An active step of some quest is to be done in that scene.</summary>
    public static bool HasStepIn(string scene) =>
        QuestJournal.Instance?.ActiveQuests.Any(quest => HasStepIn(quest, scene)) == true;

    public static bool HasStepIn(Quest quest, string scene) =>
        quest.Nodes.Exists(node => node.State == QuestNodeState.Active && node.Place == scene);

    /// <summary>The hero has done something there for a quest that has more for him to do there.</summary>
    public static bool LeadsBackTo(Quest quest, string scene) =>
        quest.Nodes.Exists(node => node.State == QuestNodeState.True && node.Place == scene)
        && quest.Nodes.Exists(node => node.State != QuestNodeState.True && node.Place == scene);

    /// <summary>The hero is in the middle of a main task with somebody who counts on him.</summary>
    public static bool IsAwaitedInStory => QuestJournal.Instance?.ActiveQuests.Any(static quest =>
        IsOfStory(quest) && quest.Nodes.Exists(static node => node is { State: QuestNodeState.Active, Objective: ILeadsOn { IsAwaited: true } })) == true;

    /// <summary>The hero has done something for it.</summary>
    public static bool HasBegun(Quest quest) =>
        quest.Nodes.Exists(static node => node is { State: QuestNodeState.True, Kind: QuestNodeKind.Step } && (node.Place ?? node.Objective) != null);

    /// <summary>An active step of it is to be done in this place, or in one whose entrance lies here.</summary>
    public static bool HasStepHere(Quest quest) =>
        quest.Nodes.Exists(static node => node is { State: QuestNodeState.Active, Place: { } place } && BelongsHere(place));

    /// <summary>Whether all open steps of the quest lie across the bridge.</summary>
    public static bool IsOnTheOtherIsland(Quest quest) => IslandOf(Scenes.Active.Name) is { } here && OpenSteps(quest) is { Count: > 0 } steps
        && steps.TrueForAll(step => step.Place is { } place && IslandOf(place) is { } there && there != here);

    private static Islands? IslandOf(string scene) =>
        BaseMapLocationConfiguration.SettingOf(GameManager.ConvertToSceneName(scene))?.mapLocationConfiguration?.locatedOnAnIsland;

    /// <summary>Whether a scene is the open one, or lies below it.</summary>
    public static bool BelongsHere(string scene) => scene == Scenes.Active.Name
        || World.FindAll<LocationTransition>().Exists(way => way.moveToLocation is { } below && GameManager.Scenes[below.sceneToLoad] == scene);

    /// <summary>What is to be done now. A node that only says something, or waits for others, is no step.</summary>
    public static List<QuestNode> OpenSteps(Quest quest) =>
        quest.Nodes.FindAll(node => node is { State: QuestNodeState.Active, Kind: QuestNodeKind.Step } && (node.Place ?? node.Objective) != null);

    /// <summary>The ids of the steps that are to be done now.</summary>
    public static string ActiveSteps(Quest quest) =>
        string.Join(' ', quest.Nodes.Where(node => node.State == QuestNodeState.Active).Select(node => node.Id));

    /// <summary>Something can be done for it in this place.</summary>
    public static bool IsForHere(QuestNode step) => step.Place == null || BelongsHere(step.Place)
        || step.Objective is ILeadsOn { NextPlace: { } next } && GameManager.Scenes.GetValueOrDefault(next) == Scenes.Active.Name;

    /// <summary>Of several, those that can be done in this place; all, if none can.</summary>
    public static List<QuestNode> NextSteps(Quest quest)
    {
        var open = OpenSteps(quest);
        var here = open.FindAll(IsForHere);
        return here.Count > 0 ? here : open;
    }

    /// <summary>The places in which the quest's active steps are done; none for anywhere.</summary>
    public static string? GetPlaceName(Quest quest) => GetPlaceNames(OpenSteps(quest));

    /// <summary>Where the first of the steps leads that aren't bound to a place.</summary>
    public static string? GetPlaceAhead(List<QuestNode> steps)
    {
        foreach (var step in steps) if (step.Objective is ILeadsOn { NextPlace: { } next }) return NameAndWay(GameManager.Scenes[next]);
        return null;
    }

    public static string? GetPlaceNames(List<QuestNode> steps)
    {
        if (steps.Exists(static step => step.Place == null)) return null;
        string names = string.Join(", ", steps.Select(static step => NameAndWay(step.Place!)).OfType<string>().Distinct());
        return names.Length > 0 ? names : null;
    }

    /// <summary>Whoever is elsewhere also hears of the place on the map through which it is reached, or near which it has turned up.</summary>
    public static string? NameAndWay(string scene)
    {
        string? name = GetPlaceName(scene);
        var place = BaseMapLocationConfiguration.SettingOf(GameManager.ConvertToSceneName(scene))?.mapLocationConfiguration;
        if (name != null && place?.neighbour is { } neighbour && !BelongsHere(scene))
            return Translations.Fill(Translations.Format("Quest/Near"), ("place", name), ("other", neighbour.Title));
        var onTheMap = place;
        while (onTheMap is { nameKey: LocationNameKey.None, reachedThrough: { } outer }) onTheMap = outer;
        if (name == null || onTheMap == place || BelongsHere(scene) || BelongsHere(GameManager.Scenes[onTheMap!.sceneToLoad])
            || World.FindAll<LocationExit>().Exists(way => way.SceneNameTo == scene)) return name;
        return Translations.Fill(Translations.Format("Quest/Via"), ("place", name), ("way", onTheMap.Title));
    }

    public static string? GetPlaceName(string scene) => GetPlaceTerm(scene) is { } term ? Translations.Find(term) : null;

    /// <summary>The scene's own name, or that of its entry on the map.</summary>
    public static string? GetPlaceTerm(string scene)
    {
        if (OpenMap.IsMap(scene)) return "Destinations_Name/GlobalMap";
        string own = "Destinations_Name/" + scene;
        if (Translations.Find(own) != null) return own;
        return BaseMapLocationConfiguration.SettingOf(GameManager.ConvertToSceneName(scene))?.mapLocationConfiguration?.NameTerm;
    }
}
