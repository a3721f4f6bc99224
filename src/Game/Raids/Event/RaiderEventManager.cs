using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace RaiderEventSystem;

/// <summary>
/// The raiders' bargain: one faction offers three tasks for the address of the other's store, and wants its share afterwards.
/// One event runs at a time. It moves only when a scene is entered, when the hero talks or answers, and while a watch runs.
/// </summary>
public sealed partial class RaiderEventManager : Component, IQuestListener
{
    public const int TIME_COOLDOWN_AFTER_RAID = 7200, TIME_LIVE_RAID_CAMP_1 = 10800, TIME_LIVE_RAID_CAMP_2 = 10820,
        TIME_LIVE_ROBBERY_LOCATION = 10800, TIME_TO_RAID_REVENGE = 3600, TIME_TO_SURVIVOR_REVENGE = 3600, PRICE_FOR_SURVIVOUR = 200;

    private const string Answer = "RaiderEventMsg", Accept = "AcceptRaidsOffer", Denial = "DenialRaidsOffer";

    private static readonly InstanceHolder<RaiderEventManager> only = new();

    private RaiderEventSaver saver = null!;

    public int minLvlForStart = 8;

    public static RaiderEventManager? Instance => only.Value;

    public RaiderEventData savedData { get => saver.savedData.data; private set => saver.savedData.data = value; }
    public long timeLastStart { get => saver.savedData.timeLastStart; private set => saver.savedData.timeLastStart = value; }
    public long timeLastEnd { get => saver.savedData.timeLastEnd; private set => saver.savedData.timeLastEnd = value; }
    public bool IsRunning => timeLastEnd < timeLastStart;

    private static long timeNow => GameManager.CurrentDate;
    private RaiderQuestGiverController Quests => Object.Need<RaiderQuestGiverController>();

    public RaidFactions GetAllyFaction() => savedData.allyFaction;
    public string? GetAllyFactionIcon() => RaiderFactionHelper.GetIcon(savedData.allyFaction);

    public void Save() => saver.Save();

    // ---- Start and end ----

    /// <summary>A clock that has gone back behind the event ends it.</summary>
    public bool CanBeStartRaiderEvent()
    {
        if (timeNow < timeLastStart || timeNow < timeLastEnd)
        {
            timeLastStart = timeNow - 1;
            FinishCurrentRaiderEvent();
        }
        return QuestSchedule.Current.HasRaiders && GameManager.Instance?.LVL >= minLvlForStart
            && !IsRunning && timeLastEnd <= timeNow - TIME_COOLDOWN_AFTER_RAID;
    }

    public void StartRaiderEvent()
    {
        DebugLog("### Рейд был начат");
        timeLastStart = timeNow;
        timeLastEnd = Math.Min(timeLastEnd, timeNow - 1);
        bool isSmuggler = Chance.Range(0f, 100f) <= 50;
        savedData = new()
        {
            allyFaction = isSmuggler ? RaidFactions.Smuggler : RaidFactions.AGR,
            enemyFaction = isSmuggler ? RaidFactions.AGR : RaidFactions.Smuggler,
            offerStatus = RaiderOfferStatus.offered,
        };
        CreateOfferAlert();
        Save();
    }

    public bool NeedFinishCurrentRaiderEvent()
    {
        var data = savedData;
        bool isRevengeOver = data.timeStartRaidersRevenge == 0 || data.wereShownItemsStolenByRaiders;
        bool isDealOver = data.questStatus == RaiderQuestStatus.doNotTake || data.wasDealWithRaidersFinished && isRevengeOver;
        bool isCampSettled = data.wasRaidsCampDestroyed && isDealOver;
        bool isSurvivorSettled = !data.wasEnteringOnRobberyLocation || data.wasPayedToSurvivor
            || data.timeStartSurvivorRevenge != 0 && data.wereShownItemsStolenBySurvivor;
        bool isRobberySettled = !data.wereCoordinatesTaken || data.wasRobberyLocationDestroyed;
        bool isAllSettled = isCampSettled && isSurvivorSettled && isRobberySettled;
        return IsRunning && (data.offerStatus == RaiderOfferStatus.denial || isAllSettled);
    }

    public void FinishCurrentRaiderEvent()
    {
        DebugLog("Рейд ивент завершен");
        savedData = new();
        timeLastEnd = timeNow;
        Save();
        Quests.DeleteMainQuest();
        Quests.DeleteRaidQuests();
    }

    /// <summary>Saves either way.</summary>
    public void TryToFinishCurrentRaidEvent()
    {
        if (NeedFinishCurrentRaiderEvent()) FinishCurrentRaiderEvent();
        else Save();
    }

    // ---- The offer ----

    public void CreateOfferAlert() => QuestUtilities.ShowAllert([AllyTerm("Offer/01_in")],
        [new("DefaultPattern/NotInteresting_Button", "cross", Answer, Denial),
            new("DefaultPattern/Interesting_Button", "check", Answer, Accept)]);

    public void Heard(QuestMessage message)
    {
        if (message.Parameter == Accept) Raiders_CreateWarning_1();
        else if (message.Parameter == Denial) Raiders_DenialOffer();
    }

    public void Raiders_CreateWarning_1() => RaiderNoticePopup.Open(RaiderNoticePopup.Warning, savedData.allyFaction,
        RaiderFactionHelper.GetChiefNameKey(savedData.allyFaction), AllyTerm("Warning"))?.Asks(() =>
        {
            Raiders_AcceptOffer();
            return true;
        }, Raiders_DenialOffer);

    public void Raiders_AcceptOffer()
    {
        DebugLog("Рейд был принят");
        savedData.offerStatus = RaiderOfferStatus.accepted;
        Save();
        Say("Offer/02_in", "Offer/03_in");
        Quests.DeleteMainQuest();
        Quests.GiveMainQuest();
        Quests.DeleteRaidQuests();
    }

    public void Raiders_DenialOffer()
    {
        DebugLog("Рейд был отклонен");
        FinishCurrentRaiderEvent();
    }

    // ---- Tasks, the address and the share ----

    public void Raiders_GiveQuests()
    {
        DebugLog("Взяли квесты");
        savedData.questStatus = RaiderQuestStatus.inProccesing;
        Save();
        Quests.DeleteRaidQuests();
        Quests.GiveQuest_Killing();
        Quests.GiveQuest_CraftItem();
        Quests.GiveQuest_FindAndBringItem();
        QuestBus.Send(this, "StartRaidQuestHow:" + savedData.allyFaction);
        QuestBus.Send(this, "RaiderMain:GiveQuest");
        Say($"AboutRaidAgainst/{RaiderFactionHelper.GetPrefix(savedData.enemyFaction)}/01_in", "Quest/GiveMessage", "Quest/CompleteAndComeBack");
        After(0.5f, () => QuestJournalUI.Instance?.ShowWhenFree(journal =>
            journal.ShowQuest(QuestJournal.Instance?.FindQuest(RaiderQuestGiverController.Killing))));
    }

    public bool Raiders_NeedGiveCoordinates() =>
        !savedData.wereCoordinatesTaken && savedData.questStatus != RaiderQuestStatus.doNotTake && !Quests.AreActiveQuests();

    public void Raiders_GiveCoordinats()
    {
        DebugLog("Дали координаты");
        savedData.wereCoordinatesTaken = true;
        savedData.questStatus = RaiderQuestStatus.complete;
        Save();
        OffersCondition.ChargeEnterTheRaiderPath++;
        Quests.DeleteRaidQuests();
        QuestBus.Send(this, "RaiderMain:GiveCoordinates");
        Quests.SetTimerForMainQuest(TIME_LIVE_ROBBERY_LOCATION);
        Say("GiveCoordinates/01", "GiveCoordinates/02");
    }

    public void Raiders_BuyCoordinates()
    {
        DebugLog("Купили координаты");
        Raiders_GiveCoordinats();
    }

    public void Raiders_CreateGiveQuestItemPopup() =>
        GiveQuestItemsPopup.Open([Quests.GetItemPack_FindAndBring()], () => QuestBus.Send(this, "BringItemForRaiders"));

    public void Raiders_ShareWith(int karma)
    {
        DebugLog("Поделился с рейдерами");
        savedData.timeStartRaidersRevenge = 0;
        CompleteDealsWithRaiders(isGood: true);
    }

    public void Raiders_DoNotShareWith()
    {
        DebugLog("Не поделился/мало поделился с рейдерами. Будут грабить");
        savedData.needStartRaidersRevenge = true;
        CompleteDealsWithRaiders(isGood: false);
        if (IsIn(SceneName.Home)) WatchForAttack();
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        saver = RaiderEventSaver.Create();
        saver.Load();
        Map.RaidCamp_TimeToDestroy = () => IsRunning ? RaidCamp_TimeToDestroy() : TIME_LIVE_RAID_CAMP_1;
        Map.RobberyLocation_TimeToDestroy = () => IsRunning ? RobberyLocation_TimeToDestroy() : TIME_LIVE_ROBBERY_LOCATION;
        QuestBus.Listen(this, Answer);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private void CompleteDealsWithRaiders(bool isGood)
    {
        savedData.wasDealWithRaidersFinished = true;
        Save();
        QuestBus.Send(this, "RaiderMain:ShareWithRaiders");
        Quests.DeleteMainQuest();
        Quests.DeleteRaidQuests();
        Say("ShareFinishedOut/" + (isGood ? "yes" : "no"));
    }

    private string AllyTerm(string key) => RaiderFactionHelper.Term(savedData.allyFaction, key);
    private void Say(params string[] keys) => QuestUtilities.ShowAllert(Array.ConvertAll(keys, AllyTerm));
    private static void DebugLog(string message) => Log.Detail("$#$ " + message);
}
