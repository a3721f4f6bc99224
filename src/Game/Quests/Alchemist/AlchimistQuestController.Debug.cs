/*
 * Forces the alchemist's and medic's quests into states that otherwise take hours or days to
 * reach. It moves the saved times and states, then goes through the same start and complete steps
 * as play does, so that the journal follows.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>The buttons of the developer hub.</summary>
public sealed partial class AlchimistQuestController
{
    public static void Sweptenemy() => World.FindAll<EnemyCharacterController>().ForEach(enemy => enemy.Object.Destroy());

    public static void Set_DoorTrigger_On()
    {
        if (World.Find<AlchemistLabEnter>() is not { } entrance) return;
        entrance.caveEntranceTrigger.OrNone()?.SetActive(true);
        if (entrance.isDoorOpen) entrance.ToggleDoorState();
    }

    public void ForciblyStart_SearchQuest()
    {
        ClearData();
        StartFindAlchemistQuest();
    }

    public void ForciblyStart_SupplyQUest(TypeCharacter who)
    {
        DeleteTheQuest(alchemistSupplyQuest);
        saved.alchemistFindQuestState = FindAlchemistQuestState.Done;
        StartSupplyQuest(who, broadcastAlert: true);
    }

    public void SetQuestItemsInTheBag()
    {
        // The filter runs lazily, so each item is checked for room after the ones before it have
        // gone in.
        foreach (var item in Request.Where(InventoryManager.CanAddItem)) HoldfastUtility.AddItem($"{item.ID}", (int)item.currentStackSize);
    }

    public void Set_15secunds_Left(TypeCharacter who)
    {
        var current = character;
        character = who;
        if (SupplyQuestState != SupplyQuestState.Active) StartSupplyQuest(who, broadcastAlert: true);
        // Leaves 15 seconds of the duration. The journal is rewritten here because CountDown only
        // lowers its counter by a minute or more.
        QuestStartTime = TimeNow - questDuration + 15;
        RenewQuestDataInJournal();
        character = current;
        Save();
    }

    /// <summary>Ends the search and the alchemist's request, as if their time had passed.</summary>
    public void Rewind_2_Hour_Forward()
    {
        CompleteQuest(alchemistFindQuest);
        CompleteQuest(alchemistSupplyQuest);
    }

    public void Rewind_6_Day_Forward()
    {
        // Six days exceed DaysUntilMissed. Completing the search below sets the request to
        // TimeToStart and saves these times with it.
        saved.timeLastVizitAlchemist = TimeNow - 6 * oneDayInSeconds;
        saved.alchemistQuestTimeStarted = TimeNow - questDuration;
        DeleteTheQuest(alchemistSupplyQuest);
        CompleteQuest(alchemistFindQuest);
        RemindOfVisit();
    }
}
