using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>The journal window with its three tabs: tasks, diary and notes. It outlives the scenes.</summary>
public sealed class QuestJournalUI : Component, IQuestJournalWindow
{
    public SceneObject window = null!;
    public Toggle taskTab = null!;
    public DiaryInit diaryTab = null!;
    public NoteInit noteTab = null!;
    public QuestTasksTab tasks = null!;
    public Label coinsText = null!;

    public static QuestJournalUI? Instance => QuestWindows.Journal as QuestJournalUI;

    public bool IsVisible => window.IsActiveSelf;

    public void Show()
    {
        if (IsVisible) return;
        RefreshGold();
        window.SetActive(true);
    }

    public void Hide() => window.SetActive(false);

    /// <summary>Opens the tasks, with that quest selected.</summary>
    public void ShowQuest(Quest? quest)
    {
        tasks.SetFirstSelectedQuest(quest);
        bool isDrawn = tasks.IsActive;
        taskTab.IsOn = true;
        Show();
        if (isDrawn) tasks.Repaint();
    }

    public void ShowDiary(string chapter)
    {
        Show();
        diaryTab.DiaryActive();
        DiaryWindow.Instance?.OnCurrentChapter(chapter);
    }

    /// <summary>Opens the note that was found last.</summary>
    public void ShowNote()
    {
        Show();
        noteTab.NoteActive();
    }

    public void RefreshGold() => coinsText.Text = $"{GameManager.Instance?.gold ?? 0:0}";

    protected override void Created() => QuestWindows.Journal = this;
}

/// <summary>Beside a tab of the journal: shows its page while it is on.</summary>
public class JournalTab : Component
{
    public SceneObject window = null!;

    protected Toggle Tab => Object.Need<Toggle>();

    protected override void Created()
    {
        Tab.Changed += window.SetActive;
        window.SetActive(Tab.IsOn);
    }
}

public sealed class OpenShopFromQuestJournal : Component
{
    public void OpenStore()
    {
        GameManager.Instance?.OpenStore("", "coins");
        QuestWindows.Journal?.Hide();
    }
}
