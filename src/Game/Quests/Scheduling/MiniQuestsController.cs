using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Quests;

/// <summary>The way to the hero's journal, and the one who starts quests: the story at home, events on the map, errands in a fresh place.</summary>
public sealed partial class MiniQuestsController : Component
{
    public const string flagTrainingNeed = "FlagTrainingNeed", TrainingNeedMessage = "TrainingNeed";
    public const string NeedRequestForTraining = "NeedRequestForTraining", TutorialVersion = "TutorialVersion";

    private const float SecondsToNextTry = 1;

    private static readonly InstanceHolder<MiniQuestsController> only = new();
    private static readonly PerRun<bool> isClearingAsked = new(() => false);

    /// <summary>The picture on "yes" in alerts.</summary>
    public string? greenButtonIcon;

    /// <summary>The picture on "no" in alerts.</summary>
    public string? redButtonIcon;

    public static MiniQuestsController? Instance => only.Value;

    /// <summary>Asks that the location quests end when the map is next entered, as after a death.</summary>
    public static bool clearLocationQuest
    {
        get => isClearingAsked.Value;
        set => isClearingAsked.Value = value;
    }

    public QuestJournal? questJournal => QuestJournal.Instance;
    public QuestDatabase? questDatabase => QuestDatabase.Registered.FirstOrDefault();
    public List<QuestStartOption> mainQuestsList => QuestSchedule.Current.Main;
    public List<Quest> mainCraftsQuestsList => QuestSchedule.Current.Crafts;
    public List<ScenesNameEvent> scenesNameEventList => QuestSchedule.Current.Events;

    private static int HeroLevel => GameManager.Instance?.LVL ?? 0;

    public static bool IsQuestsUIActive() => QuestWindows.IsAnyVisible;

    /// <param name="fixState">A quest that is found waiting is set active.</param>
    public Quest? GetQuestFromJournal(string? questID, bool fixState = false)
    {
        var quest = questJournal?.FindQuest(questID);
        if (!fixState || quest is not { State: QuestState.WaitingToStart }) return quest;
        quest.SetState(QuestState.Active);
        Log.Error($"Quest {questID} was in journal as WaitingToStart");
        return quest;
    }

    public Quest? GetQuestFromJournal(Quest? definition, bool fixState = false) => GetQuestFromJournal(definition?.Id, fixState);

    public Quest? GetActualQuest(string? questID) => GetQuestFromJournal(questID);

    public Quest? GetActualQuest(Quest? definition) => GetQuestFromJournal(definition);

    /// <summary>A quest that the journal doesn't hold is waiting to start.</summary>
    public QuestState GetJournalQuestState(string? questID) => GetQuestFromJournal(questID)?.State ?? QuestState.WaitingToStart;

    /// <summary>Starts the quest, unless the journal holds it in any state.</summary>
    public void AddQuest(Quest? definition) => QuestHelper.AddQuest(questJournal, definition);

    public void AddQuest(string? questID) => AddQuest(QuestDatabase.FindAnywhere(questID));

    public void SetTagToQuest(string questID, string tag, string value) => GetQuestFromJournal(questID)?.SetTag(tag, value);

    public string GetTagToQuest(string questID, string tag) => GetQuestFromJournal(questID)?.GetTag(tag) ?? "";

    public void StartCraftMainQuest(int index) => questJournal?.StartQuest(mainCraftsQuestsList[index]);

    /// <summary>Called for each scene that is played, unless a popup has come first.</summary>
    public void OnSceneLoaded(SceneName scene)
    {
        bool hasStarted = CheckRunQuest(scene);

        // He doesn't call into a place where something is to be done; he tries again on every journey, and at home.
        string place = Scenes.Active.Name;
        bool isBusy = place != nameof(SceneName.Home) && QuestUtilities.HasStepIn(place);
        if (!hasStarted && !isBusy && QuestPace.IsCalm) AlchimistQuestController.Instance?.TimeToStartQuests();
        wasGaveLocationQuest = false;
        if (scene > 0 && HasLocationQuests && Chance.Unit < 0.5f) checkLocationQuest = StartRoutine(CheckStartLocationQuest(hasStarted ? 3 : 0));
        CheckSceneQuestListFromBlockSave();
    }

    /// <returns>Whether a quest was started that others should make way for.</returns>
    public bool CheckRunQuest(SceneName scene)
    {
        CheckScenesActivity();
        if (Scenes.Active.Name == nameof(SceneName.IntermediateScene) || questJournal == null) return false;
        if (EventsReturnStolenController.Instance?.CheckQuestState(scene) == true) return true;
        if (scene == SceneName.MapScene) return CheckRuntEventQuests(scene);
        return scene == SceneName.Home && !IsQuestsUIActive() && StartHomeQuest();
    }

    /// <summary>Nobody new speaks up while a question on the screen waits for its answer: the answer leads to words of its own.</summary>
    public void CheckRunQuest()
    {
        if (OfferController.Instance is { CountActivePopup: > 0 }) CheckRunQuestInvoke(SecondsToNextTry);
        else if (GameManager.Instance is { } game) CheckRunQuest(game.CurrentSceneName);
    }

    public void CheckRunQuestInvoke(float seconds) => After(seconds, CheckRunQuest);

    protected override void Created()
    {
        if (only.Keep(this)) LoadBlockedSaveSeneQuestList();
    }

    protected override void SwitchedOn()
    {
        foreach (var known in scenesNameEventList) known.lastSpawn = ReadPastDate(SpawnKey(known.questID));
    }

    protected override void Started()
    {
        LoadEventState();
        CheckScenesActivity();
        CheckSceneQuestListFromBlockSave();
    }

    private bool Holds(string? questID) => GetQuestFromJournal(questID) != null;

    private bool IsActiveQuest(string? questID) => GetJournalQuestState(questID) == QuestState.Active;
}
