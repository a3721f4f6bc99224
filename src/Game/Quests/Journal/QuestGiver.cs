namespace Tavrel.Game.Quests;

/// <summary>Offers his quests to the hero.</summary>
public class QuestGiver : QuestGiverBase
{
    public void StartDialogueWithPlayer()
    {
        if (QuestJournal.Instance is { } journal) StartDialogue(journal);
    }
}
