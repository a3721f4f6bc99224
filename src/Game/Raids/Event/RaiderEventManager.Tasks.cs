/*
 * Takes the bargain from accepted tasks to a settled share. Raiders_GiveQuests hands out the
 * tasks, Raiders_GiveCoordinats closes them and restarts the main quest's timer, and either answer
 * about the share ends in CompleteDealsWithRaiders. Each of these steps writes savedData and saves
 * it before it touches quests or sends messages.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace RaiderEventSystem;

/// <summary>The three tasks, the address that they earn, and the share that is owed for it.</summary>
public sealed partial class RaiderEventManager
{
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

    /// <summary>
    /// AreActiveQuests is true while even one task is active, so all three must be over. The other
    /// two tests keep the answer false while the status is doNotTake and once the address has been
    /// given.
    /// </summary>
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

    /// <summary>
    /// The bring task must still be in the journal, since its item and count are read from there.
    /// </summary>
    public void Raiders_CreateGiveQuestItemPopup() =>
        GiveQuestItemsPopup.Open([Quests.GetItemPack_FindAndBring()], () => QuestBus.Send(this, "BringItemForRaiders"));

    public void Raiders_ShareWith(int karma)
    {
        DebugLog("Поделился с рейдерами");
        // Zero counts as revenge over in NeedFinishCurrentRaiderEvent, so the finished deal is
        // enough to settle this side.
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

    /// <summary>
    /// Leaves the event running: the camp, the survivor and the robbery place may still be
    /// unsettled.
    /// </summary>
    private void CompleteDealsWithRaiders(bool isGood)
    {
        savedData.wasDealWithRaidersFinished = true;
        Save();
        QuestBus.Send(this, "RaiderMain:ShareWithRaiders");
        Quests.DeleteMainQuest();
        Quests.DeleteRaidQuests();
        Say("ShareFinishedOut/" + (isGood ? "yes" : "no"));
    }
}
