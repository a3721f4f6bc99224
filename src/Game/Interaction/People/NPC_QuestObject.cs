using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>Hands out the quests of a line, one after the other. Between them, and without a line, he makes small talk.</summary>
public sealed class NPC_QuestObject : NpcTalk
{
    public string questLineName = "";

    public QuestEssence? currQuestEssence { get; private set; }

    protected override string? TalkID => currQuestEssence?.quest;
    protected override bool MovesCamera => true;

    protected override void Begin()
    {
        var lines = NPC_QuestController.Instance;
        lines?.LaunchIfDue(questLineName);
        currQuestEssence = lines?.GetCurrentQuest(questLineName);
        if (currQuestEssence is null) ShowNoQuestDialogue();
        else lines!.ExecuteQuestEssence(currQuestEssence, npcName, delayBeforeDialogue + 2 * Beat);
    }

    protected override void OnStartInteraction()
    {
        SetUsable(false);
        CloseUp();
    }
}
