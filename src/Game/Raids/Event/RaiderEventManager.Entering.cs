/*
 * Advances the raider event when the hero comes home, opens the map, or enters the camp or the
 * robbery place, and when he talks to the raider. The entry methods read savedData and do the
 * steps that are due; on the map, what is not due yet is left to routines that stop with the
 * scene. The map does the most: it finishes an event that is over, then handles the robbery place,
 * the survivor's revenge, the camp and the raiders' theft in that order. Raiders_SpeakWith picks
 * one reply from the same record.
 */
using Kestrin.General;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Raids;
using Tavrel.Inventory;

namespace RaiderEventSystem;

/// <summary>What moves the event on: entering one of its four scenes, and talking to the raider.</summary>
public sealed partial class RaiderEventManager
{
    /// <returns>Whether an event has started or a theft is shown.</returns>
    public bool DoActionsOnEnterAtHome()
    {
        if (CanBeStartRaiderEvent())
        {
            StartRaiderEvent();
            return true;
        }
        if (!IsRunning) return false;
        if (savedData.offerStatus == RaiderOfferStatus.offered) CreateOfferAlert();
        // A pending attack goes before a theft, so Raiders_StealBy is left for a visit on which no
        // attack is awaited.
        if (Raiders_NeedAttackAtHomeAfterAWhile()) WatchForAttack();
        else if (Raiders_GetStealStatus() == StealStatus.needToSteal) Raiders_StealBy();
        if (savedData is { wasThereRaidersSteal: true, wereShownItemsStolenByRaiders: false }) CaptiveQuestContoller.Instance?.RunCaptiveQuest();
        // The single | runs both calls even when the first returns true, so the survivor's theft
        // gets its turn as well.
        return Raiders_TryShowStolenItems() | Survivor_TryShowStolenItems();
    }

    /// <summary>Runs the map's step once its windows and popups have closed.</summary>
    public void CheckOnGlobalMap()
    {
        if (IsRunning) StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            // Waits at least one frame, then until the map is ready and no window or popup is open
            // or pending. Leaving the map ends the loop too, hence the second scene check.
            do yield return Wait.Frame;
            while (IsIn(SceneName.MapScene) && (GlobalMap.GlobalMap.Instance is not { IsInit: true } || QuestWindows.IsAnyVisible
                || OfferController.Instance is { CountActivePopup: > 0 } or { HasPendingPopup: true }));
            if (IsIn(SceneName.MapScene)) DoActionsOnEnterOnGlobalMap();
        }
    }

    /// <returns>Whether it has told the player something. A removal may finish the event; the later steps then find a fresh record.</returns>
    public bool DoActionsOnEnterOnGlobalMap()
    {
        if (!IsRunning) return false;
        if (NeedFinishCurrentRaiderEvent())
        {
            FinishCurrentRaiderEvent();
            return false;
        }
        // Comes before the robbery place is looked at: if this talk sets wereCoordinatesTaken, a
        // place not yet created has the status needCreate below and appears in the same pass.
        if (!Quests.AreActiveQuests() && savedData is { questStatus: RaiderQuestStatus.inProccesing, wasDealWithRaidersFinished: false })
            Raiders_SpeakWith();
        if (RobberyLocation_GetStatus() == LocationStatus.needCreate) RobberyLocation_CreateOnGlobalMap();
        else WatchRobberyLocation();

        bool hasTold = Survivor_NeedStartRevenge();
        if (hasTold) Survivor_StartRevenge();
        Watch(SceneName.MapScene, waits: () => Survivor_GetStealStatus() == StealStatus.needToStealAfterAWhile,
            isDue: () => Survivor_GetStealStatus() == StealStatus.needToSteal, Survivor_StealItems);

        switch (RaidCamp_GetStatus())
        {
            case LocationStatus.needDestroy: hasTold = RaidCamp_DestroyOnGlobalMap(); break;
            case LocationStatus.needDestroyAfterAWhile: WatchCamp(); break;
            case LocationStatus.needCreate:
                RaidCamp_CreateOnGlobalMap();
                hasTold = true;
                break;
        }
        if (Raiders_GetStealStatus() == StealStatus.needToSteal) Raiders_StealBy();
        if (savedData.questStatus == RaiderQuestStatus.inProccesing) savedData.showingGiveQuestItemPopup = true;
        return hasTold;
    }

    public void DoActionsOnEnterRaiderCamp()
    {
        // Only the first visit stamps the time and plays the sound; 0 means not yet entered.
        if (!IsRunning || savedData.timeFirstEnteredAtRaidCamp != 0) return;
        savedData.timeFirstEnteredAtRaidCamp = timeNow;
        Save();
        AudioManager.AudioPlayOneShot(new AudioClipInfo { audioClip = Catalogue.Find<SoundClip>("Audio/Raiders/Boom") });
    }

    public void DoActionsOnEnterRobberyLocation()
    {
        if (IsRunning && savedData.timeCreatedRobberyLocation != 0) RobberyLocation_EnterOn();
    }

    public void Raiders_SpeakWith()
    {
        // The first matching branch wins, so the order matters: the share window opens only when
        // no quest is active, no coordinates are due, the robbery place was entered and the deal
        // is still open.
        if (savedData is { wereCoordinatesTaken: false, questStatus: RaiderQuestStatus.doNotTake }) Raiders_GiveQuests();
        else if (Quests.IsActiveQuest_FindAndBring()) Raiders_CreateGiveQuestItemPopup();
        else if (Quests.AreActiveQuests()) Say("Quest/CompleteAndComeBack");
        else if (Raiders_NeedGiveCoordinates()) Raiders_GiveCoordinats();
        else if (!savedData.wasEnteringOnRobberyLocation) Say("GoodLuckMessage");
        else if (savedData.wasDealWithRaidersFinished) Say("ThatIsAll");
        else ItemWindows.Get<RaiderShareLootUI>()?.window.Show();
    }
}
