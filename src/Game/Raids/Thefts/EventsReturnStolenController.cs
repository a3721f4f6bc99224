using RaiderEventSystem;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

public enum ReturnStolenState
{
    None, OperationSignalJammer, OperationDistiller, OperationElectricGenerator,

    /// <summary>A robbery is pending.</summary>
    ReturnStolenEvents,

    /// <summary>The hero was robbed and can get his things back.</summary>
    ReturnStolenEventsFirst,

    /// <summary>The hero has missed that; the marauders' coordinates can be bought.</summary>
    ReturnStolenEventsOffer,

    ReturnStolenEventsSecond,
}

/// <summary>
/// Marauders rob the boxes of a hero who has been away from the game for two hours, unless his generator keeps the jammer humming.
/// Three quests at home lead up to that, and an event gives the goods back.
/// </summary>
public sealed class EventsReturnStolenController : Component
{
    public const string LootKey = "EventStolenLootCollection";
    public const string FirstEvent = "Event_CautionFragile", SecondChance = "Event_StolenSecondChance";
    public const int LeastLevel = 18;

    private const string StateKey = "ReturnStolenState", ModuleStartKey = "ReturnStolenTimeStartModule", EventKey = "ReturnStolenEventId",
        SecondEventKey = "ReturnStolenSecondEventId", StartKey = "ReturnStolenEventTimeStart", SecondStartKey = "ReturnStolenSecondEventTimeStart";

    private const int NextDelayStartSec = 604800, DelayStartReturnStolenNotification = 7200, DelayOfSecondEvent = 11200, DaysOfGrace = 3,
        notificationId = 12000, timerDef = 60;

    private static readonly InstanceHolder<EventsReturnStolenController> only = new();

    private Routine? timer;
    private bool hasWarned;

    /// <summary>Ids of quests that stand in the list of events.</summary>
    public string[] EventsList = [FirstEvent], EventsSecondChanceList = [SecondChance];

    public static EventsReturnStolenController? Instance => only.Value;

    public static int MaraudersCoordinatesBought
    {
        get => PlayerPrefsExtend.GetInt("ReturnStolen_BuyCoordinates");
        set => PlayerPrefsExtend.SetInt("ReturnStolen_BuyCoordinates", value);
    }

    /// <summary>Whether the marauders' coordinates are of use: the hero has missed the way back to his things, and has none yet.</summary>
    public static bool CanUseCoordinates => Instance?.state == ReturnStolenState.ReturnStolenEventsOffer && MaraudersCoordinatesBought == 0;

    public static bool isJammerActive => GameManager.CurrentDate < PlayerPrefsExtend.GetDate(CraftingLayout.GeneratorKey);

    public ReturnStolenState state
    {
        get => (ReturnStolenState)PlayerPrefsExtend.GetInt(StateKey);
        private set
        {
            PlayerPrefsExtend.SetInt(StateKey, (int)value);
            Log.Detail("## 01. Change ReturnStolenState " + value);
        }
    }

    private static DateTime Now => TrustedClock.UtcNow;
    private static MiniQuestsController Quests => MiniQuestsController.Instance!;

    private static DateTime RobberyTime
    {
        get => UtilityDateTime.GetDateTimeFromPrefs(StartKey);
        set => UtilityDateTime.SetDateTimeToPrefs(StartKey, value);
    }

    /// <summary>The marauders come as soon as the player has been away from the game for long enough.</summary>
    public bool IsRobberyNear => IsPending && !isJammerActive;

    /// <summary>The hero's things are with the marauders, and he can still fetch them.</summary>
    public bool IsRobbed => state is ReturnStolenState.ReturnStolenEventsFirst or ReturnStolenState.ReturnStolenEventsSecond;

    /// <summary>What the marauders have of his.</summary>
    public List<ItemsLooting> Stolen => StoredRecord.Read(LootKey, LootCollection.Parse)?.stolenItems ?? [];

    /// <summary>Whether the hero has paid for a second chance. He gets it however late he comes.</summary>
    private bool IsPaidFor => state == ReturnStolenState.ReturnStolenEventsOffer && MaraudersCoordinatesBought > 0;

    /// <summary>Whether the marauders come as soon as the hero leaves.</summary>
    private bool IsRobberyDue => IsRobberyNear && RobberyTime < Now && PlayerPrefsExtend.GetString(EventKey).Length > 0;

    private bool IsPending => state == ReturnStolenState.ReturnStolenEvents;

    /// <returns>Whether it has started a quest or an event.</returns>
    public bool CheckQuestState(SceneName scene)
    {
        if (!QuestSchedule.Current.HasMarauders || GameManager.Instance is not { LVL: >= LeastLevel }) return false;
        bool hasStarted = scene == SceneName.MapScene ? CheckOnMap() : scene == SceneName.Home && CheckAtHome();
        if (scene != SceneName.MainMenu && IsPaidFor)
        {
            MaraudersCoordinatesBought = 0;
            RobberyTime = Now; // the week begins anew
            state = ReturnStolenState.ReturnStolenEventsSecond;
            hasStarted |= Spawn(SecondEventKey);
        }
        if (state == ReturnStolenState.None && !isJammerActive && PlayerPrefsExtend.HasKey(ModuleStartKey)
            && UtilityDateTime.GetDateTimeFromPrefs(ModuleStartKey).AddDays(DaysOfGrace) < Now) Threaten();
        return hasStarted;
    }

    /// <summary>Fuel was put in or taken out. A running jammer calls the robbery off.</summary>
    public void CheckGeneratorOn()
    {
        if (!IsPending || !isJammerActive) return;
        timer?.Stop();
        PlayerPrefsExtend.SetString(EventKey, "");
        PlayerPrefsExtend.SetString(SecondEventKey, "");
    }

    /// <summary>Chooses the events and puts the robbery two hours ahead.</summary>
    public void RefreshEventsAndNotification()
    {
        if (!IsPending) return;
        hasWarned = false;
        var first = GetNewEvent(EventsList, null);
        PlayerPrefsExtend.SetString(EventKey, first?.questID ?? "");
        PlayerPrefsExtend.SetString(SecondEventKey, GetNewEvent(EventsSecondChanceList, first?.nameScene)?.questID ?? "");
        RobberyTime = Now.AddSeconds(DelayStartReturnStolenNotification);
        UtilityDateTime.SetDateTimeToPrefs(SecondStartKey, Now.AddSeconds(DelayOfSecondEvent));
    }

    public void NotificationEvent()
    {
        if (IsPending && RobberyTime > Now && PlayerPrefsExtend.GetString(EventKey).Length > 0)
            Reminders.Schedule(notificationId, (RobberyTime - Now).TotalSeconds, "ReturnStolenStartEvent_Message", "ReturnStolenStartEvent_Title");
    }

    /// <returns>False when there was nothing to take.</returns>
    public bool StealItems()
    {
        var boxes = GameManager.Instance!.BuildingDataModel.GetBuiltFurniture()
            .Where(item => item.BuildingInventoryItem is { isBox: true, isSafeBox: false });
        var taken = DropItemsHelper.DropFrom(boxes, DropItemsScheme.eventLooting);
        if (taken.Count == 0)
        {
            Log.Detail("Not enough loot at the home location");
            return false;
        }
        new LootCollection { stolenItems = taken }.Save(LootKey);
        const string Title = "Notification_Messages/ReturnStolenStartEvent_Title";
        OfferController.Instance?.StartRoutine(RaiderStealItemsPopup.OpenInPeace(Title, taken, "Raiders/Advice/Marauders"));
        return true;
    }

    public void ResetFirstPhase()
    {
        PlayerPrefsExtend.DeleteKey(StateKey);
        PlayerPrefsExtend.DeleteKey(ModuleStartKey);
        foreach (string id in ToRobberyLeftPanel.Quests) QuestJournal.Instance?.DeleteQuest(id);
    }

    /// <summary>The next visit to the map robs.</summary>
    public void ResetSecondPhase()
    {
        state = ReturnStolenState.ReturnStolenEvents;
        RefreshEventsAndNotification();
        timer?.Stop();
        RobberyTime = Now.AddDays(-10);
        MaraudersCoordinatesBought = 0;
        foreach (string id in EventsList.Concat(EventsSecondChanceList)) QuestJournal.Instance?.DeleteQuest(id);
    }

    protected override void Created() => only.Claim(this);

    protected override void Paused(bool isPaused)
    {
        if (isPaused) NotificationEvent();
    }

    private bool CheckOnMap()
    {
        bool isRobbed = false;
        if (IsPending && isJammerActive) CheckGeneratorOn();
        else if (IsPending)
        {
            bool hasEvent = PlayerPrefsExtend.GetString(EventKey).Length > 0;
            if (!hasEvent || RobberyTime >= Now) Threaten();
            else if (isRobbed = StealItems())
            {
                state = ReturnStolenState.ReturnStolenEventsFirst;
                Spawn(EventKey);
                RobberyTime = Now;
                timer?.Stop();
            }
            else RobberyTime = Now.AddDays(DaysOfGrace);
        }
        if (state == ReturnStolenState.ReturnStolenEventsFirst && PlayerPrefsExtend.GetString(EventKey) is { Length: > 0 } first
            && Quests.GetJournalQuestState(first) is not (QuestState.Active or QuestState.Successful)
            && PlayerPrefsExtend.HasKey(LootKey))
        {
            OffersCondition.ChargeMaraudersCoordinates++;
            state = ReturnStolenState.ReturnStolenEventsOffer;
        }
        if (RobberyTime.AddSeconds(NextDelayStartSec) < Now && !IsPaidFor) state = ReturnStolenState.ReturnStolenEvents;
        return isRobbed;
    }

    /// <summary>Each of the three quests starts when the one before it is done.</summary>
    private bool CheckAtHome()
    {
        string? next = Array.Find(ToRobberyLeftPanel.Quests, id => Quests.GetJournalQuestState(id) != QuestState.Successful);
        if (next == null && state == ReturnStolenState.None) Threaten();
        Warn();
        if (next == null || Quests.GetJournalQuestState(next) != QuestState.WaitingToStart) return false;
        QuestJournal.Instance!.DeleteQuest(next);
        QuestJournal.Instance.StartQuest(QuestDatabase.FindAnywhere(next));
        if (next == ToRobberyLeftPanel.Quests[0]) UtilityDateTime.SetDateTimeToPrefs(ModuleStartKey, Now);
        else QuestAlertUI.Instance?.TellSoonOf(next);
        return true;
    }

    /// <summary>Once, while he can still do something about it.</summary>
    private void Warn()
    {
        if (hasWarned || !IsRobberyDue) return;
        hasWarned = true;
        Callers.Add(() => QuestAlertUI.Instance?.ShowAlert(Array.Find(ToRobberyLeftPanel.Quests, QuestUtilities.IsQuestActive) ?? "",
                [new BodyContent("Raiders/MaraudersDue")]),
            () => IsRobberyDue && GameManager.Instance is { CurrentSceneName: SceneName.Home });
    }

    /// <summary>The robbery is pending, and stays two hours ahead for as long as the game runs.</summary>
    private void Threaten()
    {
        state = ReturnStolenState.ReturnStolenEvents;
        timer?.Stop();
        timer = StartRoutine(Refreshing());

        IEnumerator<Wait> Refreshing()
        {
            while (true)
            {
                RefreshEventsAndNotification();
                yield return Wait.RealSeconds(timerDef);
            }
        }
    }

    private static bool Spawn(string key)
    {
        if (PlayerPrefsExtend.GetString(key) is not { Length: > 0 } questID) return false;
        Quests.SpawnLocationEvent(questID);
        return true;
    }

    private static ScenesNameEvent? GetNewEvent(string[] ids, SceneName? excluded)
    {
        var eligible = Quests.scenesNameEventList.FindAll(known => ids.Contains(known.questID) && known.nameScene != excluded
            && Quests.GetQuestFromJournal(known.stopAfterQuestID) == null
            && (known.startAfterQuestID.Length == 0 || QuestUtilities.IsQuestSuccessful(known.startAfterQuestID)));
        return eligible.Count > 0 ? Chance.Of(eligible) : null;
    }
}
