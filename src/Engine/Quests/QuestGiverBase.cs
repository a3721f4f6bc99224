namespace Tavrel.Engine.Quests;

/// <summary>Somebody who offers quests in the dialogue window.</summary>
public class QuestGiverBase : Component
{
    public const string DialogueStarted = "StartDialogueWithPlayer";

    /// <summary>The ids of his quests, in the order in which he offers them.</summary>
    public List<string> QuestIds = [];

    /// <summary>Offers his first quest that the journal doesn't hold; accepting adds it and sets it active.</summary>
    public void StartDialogue(QuestListContainer journal)
    {
        QuestBus.Send(this, DialogueStarted);
        var open = QuestIds.Where(id => journal.FindQuest(id) == null).Select(QuestDatabase.FindAnywhere).OfType<Quest>().ToList();
        if (open.Find(quest => quest.OfferCondition?.Invoke() != false) is { } offered)
            QuestWindows.Dialogue?.ShowOffer(offered.Copy(), Accept);
        else if (open is [var barred, ..]) QuestWindows.Alert?.ShowAlert(barred.Id, barred.ConditionsNotMetContents);

        void Accept(Quest quest)
        {
            if (journal.FindQuest(quest.Id) == null) journal.AddQuest(quest.Source)?.SetState(QuestState.Active);
        }
    }
}
