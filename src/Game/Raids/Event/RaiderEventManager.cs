/*
 * Keeps the saved record of the event and decides when one may begin and when it is over.
 * CanBeStartRaiderEvent is asked first, StartRaiderEvent then writes a fresh record, and later
 * steps change savedData and call Save or TryToFinishCurrentRaidEvent. Whether an event runs is
 * not stored but follows from timeLastStart and timeLastEnd. Created must have loaded the saver
 * before any of this is read.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace RaiderEventSystem;

/// <summary>
/// The raiders' bargain: one faction offers three tasks for the address of the other's store, and wants its share afterwards.
/// One event runs at a time. It moves only when a scene is entered, when the hero talks or answers, and while a watch runs.
/// </summary>
public sealed partial class RaiderEventManager : Component, IQuestListener
{
    /// <summary>
    /// Times are in seconds: 3600 is one hour, 10800 are three.
    /// </summary>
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

    /// <summary>A clock that has gone back behind the event ends it.</summary>
    public bool CanBeStartRaiderEvent()
    {
        if (timeNow < timeLastStart || timeNow < timeLastEnd)
        {
            // Puts the start one second back and lets the finish set the end to now, so IsRunning
            // is false and neither time lies ahead. The cooldown then counts from now, and this
            // call answers false.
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
        // IsRunning needs an end strictly before the start. If the last event ended in this very
        // second, say at 5000, the end becomes 4999.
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

    /// <summary>
    /// A denied offer ends the event alone. Otherwise camp, survivor and robbery place must all be
    /// settled. The last two count as settled if they never began, such as the survivor when the
    /// place was not entered; the camp must be destroyed and the deal with the ally be over.
    /// </summary>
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
        // The old factions and flags are gone from here on, so callers read what they need first.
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

    protected override void Created()
    {
        // A second instance stops here, with no saver loaded and no callback replaced.
        if (!only.Keep(this)) return;
        saver = RaiderEventSaver.Create();
        saver.Load();
        Map.RaidCamp_TimeToDestroy = () => IsRunning ? RaidCamp_TimeToDestroy() : TIME_LIVE_RAID_CAMP_1;
        Map.RobberyLocation_TimeToDestroy = () => IsRunning ? RobberyLocation_TimeToDestroy() : TIME_LIVE_ROBBERY_LOCATION;
        QuestBus.Listen(this, Answer);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    /// <summary>
    /// With AGR as the ally, the key Attack becomes Raiders/AGR/Attack.
    /// </summary>
    private string AllyTerm(string key) => RaiderFactionHelper.Term(savedData.allyFaction, key);
    private void Say(params string[] keys) => QuestUtilities.ShowAllert(Array.ConvertAll(keys, AllyTerm));
    private static void DebugLog(string message) => Log.Detail("$#$ " + message);
}
