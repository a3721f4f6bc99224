using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>These places are not renewed until the quest ends or releases them.</summary>
public sealed class BlockClearSaveSceneQuestAction(params SceneName[] scenes) : QuestAction
{
    public override void Execute()
    {
        Log.Detail("Scenes has been blocked");
        MiniQuestsController.AddSceneQuestListToBlockSave(Quest.Id, scenes);
    }
}

public sealed class UnblockClearSaveSceneQuestAction : QuestAction
{
    public override void Execute() => MiniQuestsController.RemoveSceneQuestListFromBlockSave(Quest.Id);
}

/// <summary>The place is laid out anew on the next visit.</summary>
public sealed class ClearSceneSaveQuestAction(SceneName scene) : QuestAction
{
    public override void Execute() => LocationSaver.ClearSave(scene);
}

/// <summary>The map lets these places begin anew once the quest is no longer active.</summary>
public sealed class AddScenesToClearSaveListQuestAction(params string[] sceneNames) : QuestAction
{
    public override void Execute()
    {
        foreach (string scene in sceneNames) GlobalMapHandle.Instance.AddSceneForCleaning(scene, Quest.Id);
    }
}
