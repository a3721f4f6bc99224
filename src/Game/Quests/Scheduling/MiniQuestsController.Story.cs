using GlobalMap;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>The story starts one quest at a time at home: the first days, then the main quests, then those about crafting.</summary>
public sealed partial class MiniQuestsController
{
    public const string ConstMiniQuestsSpawnFirstEvent = "MiniQuestsSpawnFirstEvent";

    private const string FallPoint = "New_Main_08_FallPoint", RepairCarpentry = "NewMain_RepairCarpentry";
    private const string OldSteelBrackets = "Main_adv_OperationSteelBrackets", SteelBrackets = "Main_adv_OperationSteelBrackets_v2";
    private const string SteelBracketsFlag = "QuestSteelBrackets_v2";
    private const string OldWorkbench = "Carpentry Workbench 1575639518537";
    private const string TonysLine = "TonyPickaxeLineQuests";
    private const int SecondsOfShip = 7200;
    private const float RepairedDurability = 162;

    /// <summary>With this the story goes on as soon as the hero comes home.</summary>
    public Quest? WaitingAtHome => PlayerPrefsX.GetBool("isHomeLocationFirstExit", true) ? null : NextDue(mainQuestsList)?.quest;

    public bool WaitsAtHome => WaitingAtHome != null;

    /// <summary>Whether the story goes on at home, and the hero is elsewhere.</summary>
    public bool SendsHome => Scenes.Active.Name != nameof(SceneName.Home) && questJournal is { StoryTask: null } && WaitsAtHome;

    /// <summary>No main quest is active, and none starts when he comes home.</summary>
    public bool IsBetweenMainQuests => questJournal is { StoryTask: null } && !PlayerPrefsX.GetBool("isHomeLocationFirstExit", true)
        && NextDue(mainQuestsList) == null;

    /// <summary>Starts the first main quest that is due, unless one before it is active. A failed one counts as absent.</summary>
    public bool ChoiseQuest(List<QuestStartOption> options)
    {
        if (NextDue(options) is not { } next) return false;
        questJournal?.DeleteQuest(next.quest.Id);
        return questJournal?.StartQuest(next.quest) != null;
    }

    /// <summary>Starts the first that the journal doesn't hold, unless any is active.</summary>
    public bool ChoiseQuest(List<Quest> definitions) =>
        !definitions.Exists(quest => IsActiveQuest(quest.Id)) && questJournal?.StartQuest(definitions.Find(quest => !Holds(quest.Id))) != null;

    /// <summary>A crafting quest whose goal already stands at home is done without being played.</summary>
    public void CheckCompletedCraftQuests()
    {
        foreach (var quest in mainCraftsQuestsList)
        {
            bool isBuilt = quest.Counters.SelectMany(counter => counter.Messages).Any(message =>
                message.Message == "Craft" && Enum.TryParse(message.Parameter, out ItemName item) && QuestBuildings.CountByResult(item) > 0);
            if (isBuilt && !Holds(quest.Id)) AddAsDone(quest);
        }
    }

    public void CheckRepairCarpentry()
    {
        if (QuestSchedule.Current.StartingNew.Find(option => option.quest.Id == RepairCarpentry) is not { } entry || Holds(RepairCarpentry)) return;
        if (QuestBuildings.DurabilityOf(OldWorkbench) is null or >= RepairedDurability) AddAsDone(entry.quest);
    }

    /// <summary>A hero who has reached the second island, by bridge or by boat, gets its first quest.</summary>
    public bool FixBadSignal() =>
        !Holds("BadSignal") && (PlayerPrefsExtend.GetInt("Bridge1Repaired") == 1 || PlayerPrefsExtend.GetString("CurrentLocation") == "SmugglersCove")
        && questJournal?.StartQuest(QuestDatabase.FindAnywhere("BadSignal")) != null;

    /// <summary>Replaces the quest's first version by its second, once.</summary>
    public bool FixQuestSteelBrackets()
    {
        if (PlayerPrefsX.GetBool(SteelBracketsFlag) || Holds(SteelBrackets) || !IsActiveQuest(OldSteelBrackets)) return false;
        GetQuestFromJournal(OldSteelBrackets)!.SetState(QuestState.Successful);
        if (questJournal!.AddQuest(QuestDatabase.FindAnywhere(SteelBrackets)) is not { } copy) return false;
        if (copy.GetCounter("fix") is { } counter) counter.Value = 1;
        copy.SetState(QuestState.Active);
        PlayerPrefsX.SetBool(SteelBracketsFlag, true);
        return true;
    }

    /// <summary>On the map: Tony's next quest starts when it is due, and the ship is called while he needs it.</summary>
    public bool CheckTonyPickaceQuest(SceneName scene)
    {
        if (scene != SceneName.MapScene || NPC_QuestController.Instance is not { } lines) return false;
        if (lines.GetNpcQuestDatabase(TonysLine) == null || lines.GetLastQuest(TonysLine).Length == 0) return false;
        CallTheShip();
        if (lines.GetCurrentQuest(TonysLine) != null) return false;
        if (lines.GetQuestLaunchDate(TonysLine) > TrustedClock.UtcNow || lines.LaunchQuestEssance(TonysLine) is not { } next) return false;
        QuestBus.Send(this, "ShowStartDialogue:" + next.quest);
        return true;
    }

    /// <summary>
    /// For Tony's swap, and for any quest with a step aboard. Also called whenever the map opens, since a popup or another quest's start
    /// skips the check above.
    /// </summary>
    public void CallTheShip()
    {
        if (!IsActiveQuest(TonyPickaxeController.SwapQuest) && !QuestUtilities.HasStepIn(nameof(SceneName.Cargo_Ship))
            && !QuestUtilities.HasStepIn(nameof(SceneName.Cargo_Ship_Inside))) return;
        DynamicLocationsSpawnList.AddLocationToList(LocationNameKey.FieldLaboratory, GameManager.CurrentDate, SecondsOfShip);
    }

    private QuestStartOption? NextDue(List<QuestStartOption> options)
    {
        foreach (var option in options)
        {
            if (IsActiveQuest(option.quest.Id)) return null;
            if (GetQuestFromJournal(option.quest.Id) is not { State: not QuestState.Failed } && IsDue(option)) return option;
        }
        return null;
    }

    private bool StartHomeQuest()
    {
        bool isNewTutorial = PlayerPrefsX.GetBool("NewTutorial");
        var starting = StartingQuests(isNewTutorial);
        if (starting.Exists(quest => IsActiveQuest(quest.Id))) return false;

        bool hasWaterCollector = Holds("Main_02_CraftWaterCollector");
        var next = starting.Find(quest => !Holds(quest.Id) && !(hasWaterCollector && quest.Id == "Main_RepairWeapon"));
        if (next == null && isNewTutorial && !PlayerPrefsX.GetBool(ConstMiniQuestsSpawnFirstEvent) && QuestDatabase.FindAnywhere(FallPoint) != null)
        {
            PlayerPrefsX.SetBool(ConstMiniQuestsSpawnFirstEvent, true);
            SpawnLocationEvent(FallPoint);
            return false;
        }
        if (IsActiveQuest(FallPoint)) return false;
        if (next != null)
        {
            Log.Detail("Start quest " + next.Id);
            return questJournal!.StartQuest(next) != null;
        }

        if (PlayerPrefsX.GetBool("isHomeLocationFirstExit", true) || ChoiseQuest(mainQuestsList) || !Holds("Main_adv_HuntTheHunters_I")) return false;
        CheckCompletedCraftQuests();
        ChoiseQuest(mainCraftsQuestsList);
        return false;
    }

    private List<Quest> StartingQuests(bool isNewTutorial)
    {
        int version = PlayerPrefsExtend.GetInt(TutorialVersion);
        var options = QuestSchedule.Current.StartingNewHome;
        if (version != 4 && !PlayerPrefsX.GetBool("FlagTutorialHome"))
        {
            options = isNewTutorial ? QuestSchedule.Current.StartingNew : QuestSchedule.Current.Starting;
            if (isNewTutorial) CheckRepairCarpentry();
            Log.Detail(isNewTutorial ? "New Tutorial!" : "Old Tutorial!");
        }
        bool wantsTraining = PlayerPrefsX.GetBool(flagTrainingNeed, true);
        return [.. options.Where(option => option.version == version && (wantsTraining || !option.trainingOnly)).Select(option => option.quest)];
    }

    private bool IsDue(QuestStartOption option)
    {
        if (Holds(option.stopAfterQuest) || option.quest.Id == "BadSignal1Isle" && Holds("BadSignal")) return false;
        if (option.startAfterQuest != null && GetJournalQuestState(option.startAfterQuest) != QuestState.Successful) return false;
        return HeroLevel >= option.heroLVL;
    }

    private void AddAsDone(Quest definition) => questJournal?.AddQuest(definition)?.SetState(QuestState.Successful);
}
