namespace Tavrel.Game.Quests;

/// <summary>Beside a conversation: the quest that it is about, what is to be done now, and what that is worth.</summary>
public sealed class QuestCard : Component
{
    public Panel panel = null!;
    public Label QuestNameText = null!;
    public QuestContentList contents = null!;

    /// <param name="quest">None hides the card.</param>
    /// <param name="isTold">Whether somebody has told of the steps. Until then a new quest only shows what it is worth, and one under way its title.</param>
    public void Show(Quest? quest, bool isNew = false, bool isTold = true)
    {
        Object.SetActive(quest is { Title.Length: > 0 });
        if (quest == null) return;
        panel.Term = (QuestUtilities.IsOfStory(quest), isNew) switch
        {
            _ when quest.State == QuestState.Successful => "Journal/Done",
            (true, true) => "Journal/NewMainTask",
            (true, false) => "Journal/MainTask",
            (false, true) => "Journal/NewTask",
            (false, false) => "Journal/Task",
        };
        panel.Icon = QuestUtilities.IconOf(quest);
        QuestNameText.Text = quest.Title;
        contents.Clear();
        if (quest.State == QuestState.Successful) return; // the HUD says that it is done, and what it has brought

        var steps = quest.State == QuestState.WaitingToStart
            ? quest[QuestState.Active].Journal // on offer: what it is about
            : quest.GetContents(QuestContentCategory.HUD);
        QuestUtilities.UpdateTagItemInventoryFromContents(quest, steps);
        var journal = quest.GetContents(QuestContentCategory.Journal);
        if (isTold) contents.Add(steps);
        if (isTold && quest.State == QuestState.Active) contents.AddPlace(quest);
        if (!isTold && !isNew && quest.State == QuestState.Active) return;
        contents.Add(journal.Where((part, at) => IsPicture(part) || part is HeadingContent && IsPicture(journal.ElementAtOrDefault(at + 1))));
    }

    private static bool IsPicture(QuestContent? content) => content is IconContent and not ButtonContent;
}
