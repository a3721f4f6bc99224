/*
 * Leads the hero to the hidden lab and handles his coming and going at its door. The search goes
 * from StartFindAlchemistQuest to AtAlchemistDoor, which ends it through CompleteQuest; hearing
 * the entrance message only gives a hint. Loading the lab's scene sets toSpawnNearAlchemistDoor,
 * LocationSettings reads it to place the hero at the passage, and the door clears it.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The search for the alchemist, and the door of his lab.</summary>
public sealed partial class AlchimistQuestController : IQuestListener
{
    public const string CaveEntranceMessage = "SiningCaveEntrance";

    private const string FindQuestName = "Alchemist_FindQuest";

    public void StartFindAlchemistQuest()
    {
        // No request can fall due while the supply state is None; CompleteFindQuest lifts it to
        // TimeToStart.
        saved.alchemistFindQuestState = FindAlchemistQuestState.Active;
        saved.alchemistSupplyQuestState = SupplyQuestState.None;
        Save();
        Callers.Add(() => ShowAllert(["Alchemist/Find_Alchemist_0", "Alchemist/Find_Alchemist_1"], replace: false),
            () => saved.alchemistFindQuestState == FindAlchemistQuestState.Active);
        if (AddedQuestHowProcedure(alchemistFindQuest) is { } quest)
        {
            SetPictures(quest, alchemstFlask, alchemstEnter);
            quest.SetState(QuestState.Active);
        }
        GameAnaliticsManager.Instance?.BrannocQuestStart(FindQuestName);
    }

    public void AtAlchemistDoor(AlchemistLabEnter entrance)
    {
        // A hero placed at the passage sets off the door by arriving. The flag is used up here, so
        // the wall stays shut that once and opens when he next enters the volume.
        if (saved.toSpawnNearAlchemistDoor)
        {
            saved.toSpawnNearAlchemistDoor = false;
            Save();
            return;
        }

        if (saved.alchemistFindQuestState == FindAlchemistQuestState.Active) CompleteQuest(alchemistFindQuest);
        entrance.ToggleDoorState();
    }

    public void Heard(QuestMessage message)
    {
        if (saved.alchemistFindQuestState == FindAlchemistQuestState.Active) QuestHelper.ShowAllert("Alchemist/Find_Entrance");
        World.Find<AlchemistLabEnter>()?.caveEntranceTrigger.OrNone()?.SetActive(false);
    }

    /// <summary>If the hero was last in the lab, he arrives at its door.</summary>
    public void LocationSettings(LocationSettings settings)
    {
        // The flag is only read here, since AtAlchemistDoor still needs it.
        if (settings.sceneName != SceneName.Singing_Caves || !saved.toSpawnNearAlchemistDoor) return;
        if (World.Find<AlchemistLabEnter>(inactiveToo: true)?.intoAlchemistSceneExit.Object is not { } passage) return;
        settings.PlayerSpawnPosition = passage.Child("PointExit");
        settings.PlayerSpawnLookAt = passage.Child("LookAt");
    }

    public void ClearGreeting()
    {
        alchemistGreetingShown = alchemistStoryShown = false;
        saved.toSpawnNearAlchemistDoor = true;
        Save();
    }

    private void LocationLoaderNextSceneLoaded(Scene scene)
    {
        if (scene.Name == GameManager.Scenes[SceneName.Alchimist]) ClearGreeting();
    }

    private void CompleteFindQuest()
    {
        // TimeToStart lets TimeToStartQuests bring the first request without a wait. CompleteQuest
        // saves both states afterwards.
        saved.alchemistFindQuestState = FindAlchemistQuestState.Done;
        saved.alchemistSupplyQuestState = SupplyQuestState.TimeToStart;
        GameAnaliticsManager.Instance?.BrannocQuestFinish(FindQuestName, "Successful");
        QuestHelper.ShowAllert("Alchemist/Entance_Found");
    }
}
