/*
 * Listens to quest messages and, depending on the name, stores a value, starts or checks quests,
 * or releases held places; Heard is the one entry for them. Scene loads and the end of all enemies
 * go the other way, out as "Location" and "KilledAll" messages on the same bus. Listening lasts
 * only while the component is switched on. The end of all enemies is told after a delay, with
 * killedAll marking the notice as pending.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Turns the messages of quests into stored flags, and tells quests which scene was loaded and when its enemies are all dead.</summary>
public sealed class LocationEventGiverControl : Component, IQuestListener
{
    private static readonly InstanceHolder<LocationEventGiverControl> only = new();

    /// <summary>
    /// A message needs both an entry here and a case in Heard: without the entry the bus isn't
    /// asked for it.
    /// </summary>
    private static readonly string[] heard =
    [
        QuestMessages.StateChanged, QuestGiverBase.DialogueStarted, "LocationsEvents", "QuestEnemyDead", "EnemyDead", "BadSignal",
        MiniQuestsController.TrainingNeedMessage, "BlockScene", "UnblockScene", "RepairBridgeMessage",
    ];

    /// <summary>
    /// From the parameter of "BadSignal" to the stored key: "CheckMineEnd" sets
    /// "FlagRadarRepairedAbandoned_mine". Other parameters set nothing.
    /// </summary>
    private static readonly Dictionary<string, string> radarFlags = new()
    {
        ["RadarRepaired"] = "FlagRadarRepaired",
        ["CheckPlateauEnd"] = "FlagRadarRepairedSecond_Isle_Behind_the_bridge",
        ["CheckMiningVillageEnd"] = "FlagRadarRepairedAbandonedMinersVillage",
        ["CheckMineEnd"] = "FlagRadarRepairedAbandoned_mine",
        ["CheckCaveEnd"] = "FlagRadarRepairedNameless_cave",
    };

    /// <summary>
    /// Set from the last death until the notice is sent; while it is set, further death messages
    /// start no second one.
    /// </summary>
    private DelayedCall? killedAll;

    public static LocationEventGiverControl? Instance => only.Value;

    public void Heard(QuestMessage message)
    {
        switch (message.Name)
        {
            case QuestMessages.StateChanged:
                // Value is the node's id, null when the quest itself changed; a missing second
                // value gives a null state, which no branch of QuestChanged accepts.
                QuestChanged(message.Parameter, message.Value as string, message.Values.ElementAtOrDefault(1) as string);
                break;
            case QuestGiverBase.DialogueStarted:
                After(5, CheckQuests);
                break;
            case "LocationsEvents":
                SpawnLocationEvent(message.Parameter);
                break;
            case "BadSignal" when radarFlags.TryGetValue(message.Parameter, out string? flag):
                PlayerPrefsX.SetBool(flag, true);
                break;
            // TryParse also takes numbers, even ones that name no scene; IsDefined turns those
            // away.
            case "BlockScene" when Enum.TryParse(message.Parameter, out SceneName scene) && Enum.IsDefined(scene):
                BlockScene(scene.ToString(), scene.ToString());
                break;
            case "UnblockScene":
                BlockScene("", nameof(SceneName.MapScene));
                break;
            case MiniQuestsController.TrainingNeedMessage:
                // Anything but exactly "YES" counts as a refusal.
                ChooseTraining(message.Parameter == "YES");
                break;
            case "EnemyDead" or "QuestEnemyDead":
                // One death is told in several messages, but the end of all is told once.
                if (killedAll == null && LocationSettings.Instance is { EnemiesLeft: 0 } cleared)
                {
                    var place = GameManager.ConvertToSceneName(cleared.Object.Scene.Name); // the hero may be on his way to the next
                    killedAll = After(1, () => SendKilledAll(place));
                }
                break;
            case "RepairBridgeMessage":
                MiniQuestsController.Instance?.AddQuest("Main_RepairBridge");
                break;
        }
    }

    public void SpawnLocationEvent(string sceneName) => PlayerPrefsExtend.SetString("LocationsEvents", sceneName);

    public void CheckQuests() => MiniQuestsController.Instance?.CheckRunQuest();

    public void SendKilledAll(SceneName place)
    {
        // Cleared before sending, so that a place emptied later can be told of again.
        killedAll = null;
        QuestBus.Send(this, $"KilledAll:{place}");
    }

    protected override void Created() => only.Value = this;

    protected override void SwitchedOn()
    {
        foreach (string message in heard) QuestBus.Listen(this, message);
        Scenes.SceneLoaded += TellLocation;
        LocationLoader.IntermediateScreenShown += HearOfTheLast;
    }

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        // Both events are static and would go on calling their handlers after the component is
        // switched off.
        Scenes.SceneLoaded -= TellLocation;
        LocationLoader.IntermediateScreenShown -= HearOfTheLast;
    }

    /// <summary>Whoever fell as the hero left is told of while the place is still there, since it may have been the last.</summary>
    private static void HearOfTheLast()
    {
        foreach (var enemy in World.FindAll<EnemyCharacterController>()) enemy.TellDeath();
    }

    private static void BlockScene(string blocked, string next)
    {
        PlayerPrefsExtend.SetString("BlockedSceneName", blocked);
        PlayerPrefsExtend.SetString("NameNextScene", next);
    }

    private static void ChooseTraining(bool isWanted)
    {
        PlayerPrefsX.SetBool(MiniQuestsController.flagTrainingNeed, isWanted);
        // A refusal sets both tutorial flags to true; a wish for training leaves them as they are.
        if (!isWanted)
        {
            PlayerPrefsX.SetBool("NewTutorialOffsetRick", true);
            PlayerPrefsX.SetBool("NewTutorial", true);
        }
        MiniQuestsController.Instance?.CheckRunQuestInvoke(2);
    }

    private static void QuestChanged(string questID, string? node, string? state)
    {
        // In these two scenes changes are ignored, so nothing is reported and no place is
        // released.
        if (Scenes.Active.Name is nameof(SceneName.Init) or nameof(SceneName.MainMenu)) return;
        if (node == "Success" && state == nameof(QuestNodeState.Active))
        {
            Log.Detail("##Quest Success " + questID);
            PlayerPrefsX.SetBool("flagShowFirstQuest", false);
        }
        // From here on only changes of the whole quest count: a node can be "Active" too, and must
        // not pass for a quest that begins.
        if (node != null) return;
        if (state == nameof(QuestState.Active))
        {
            QuestPace.Began();
            GameAnaliticsManager.Instance?.BrannocQuestStart(questID);
        }
        if (state is nameof(QuestState.Successful) or nameof(QuestState.Failed))
            GameAnaliticsManager.Instance?.BrannocQuestFinish(questID, state);
        // Going back to waiting frees the places too, but isn't reported as a finish.
        if (state is nameof(QuestState.Successful) or nameof(QuestState.Failed) or nameof(QuestState.WaitingToStart))
            MiniQuestsController.RemoveSceneQuestListFromBlockSave(questID);
    }

    private void TellLocation(Scene scene) => QuestBus.Send(this, "Location:" + scene.Name);
}
