namespace Tavrel.Engine.Quests;

public interface IQuestWindow
{
    bool IsVisible { get; }
}

public interface IQuestAlertWindow : IQuestWindow
{
    /// <param name="questID">Empty for an alert that belongs to no quest.</param>
    void ShowAlert(string questID, List<QuestContent> contents);

    void ShowAlert(string message);
}

public interface IQuestDialogueWindow : IQuestWindow
{
    /// <summary>Shows the quest's <see cref="Quest.OfferContents"/>.</summary>
    void ShowOffer(Quest quest, Action<Quest> accept, Action<Quest>? decline = null);
}

public interface IQuestJournalWindow : IQuestWindow
{
    void Show();
    void Hide();
}

/// <summary>The windows in which quests are shown. Each registers itself; one that is destroyed counts as none.</summary>
public static class QuestWindows
{
    private static readonly PerRun<IQuestAlertWindow?> alert = new(() => null);
    private static readonly PerRun<IQuestDialogueWindow?> dialogue = new(() => null);
    private static readonly PerRun<IQuestJournalWindow?> journal = new(() => null);

    public static IQuestAlertWindow? Alert { get => Living(alert.Value); set => alert.Value = value; }
    public static IQuestDialogueWindow? Dialogue { get => Living(dialogue.Value); set => dialogue.Value = value; }
    public static IQuestJournalWindow? Journal { get => Living(journal.Value); set => journal.Value = value; }

    public static bool IsAnyVisible => Alert is { IsVisible: true } || Dialogue is { IsVisible: true } || Journal is { IsVisible: true };

    /// <summary>Whether a conversation is open, during which the game all but stands still.</summary>
    public static bool IsTalk => Alert is { IsVisible: true } || Dialogue is { IsVisible: true };

    private static T? Living<T>(T? window) where T : class => window is Destroyable { IsDestroyed: true } ? null : window;
}
