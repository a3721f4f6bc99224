/*
 * Lists the reached chapters as toggles and shows the page of one. Created makes one toggle for
 * each chapter in DiaryController's list, so that list has to be filled by then. OnCurrentChapter
 * sorts and fills the toggles, picks a chapter, and lets CreateNotes show its page, or the empty
 * notice when the id isn't found. The toggles field stays in story order, since SortToggles pairs
 * it with the chapters by position.
 */
namespace Tavrel.Game.Quests;

/// <summary>The diary tab: the chapters reached so far, and the page of the one that is selected.</summary>
public sealed class DiaryWindow : Component
{
    private static readonly InstanceHolder<DiaryWindow> only = new();

    private readonly List<DiaryToggle> toggles = [];

    public ScrollView toggleScroll = null!;
    public DiaryChapterPage chapterPage = null!;
    public SceneObject imageComplited = null!, emptyNotice = null!;

    public static DiaryWindow? Instance => only.Value;

    private static List<DiaryChapter> Chapters => DiaryController.Instance?.diaryChapterList ?? [];

    /// <param name="activeId">Empty: the first active chapter, or else the last that was reached.</param>
    public void OnCurrentChapter(string activeId = "")
    {
        // Toggles get their ids in FillToggle, so this has to run before CreateNotes and the
        // search below compare them.
        SortToggles();
        if (activeId.Length == 0)
            activeId = (Chapters.Find(chapter => chapter.state == DiaryState.Active) ?? Chapters.FindLast(chapter => chapter.IsReached))?.id ?? "";
        CreateNotes(activeId);
        // Sorting has just moved and hidden toggles, so the layout is refreshed before scrolling
        // to one of them.
        toggleScroll.Content.Object.Need<LayoutGroup>().Refresh();
        if (toggles.Find(toggle => toggle.id == activeId) is { } chosen) toggleScroll.Show(chosen.Area);
    }

    /// <summary>Shows the page of a chapter.</summary>
    public void CreateNotes(string id)
    {
        int index = Chapters.FindIndex(chapter => chapter.id == id);
        foreach (var toggle in toggles) toggle.button.IsSelected = toggle.id == id;
        emptyNotice.SetActive(index < 0);
        chapterPage.Object.SetActive(index >= 0);
        imageComplited.SetActive(index >= 0 && Chapters[index].state == DiaryState.Successful);
        if (index >= 0) chapterPage.Show(Chapters[index], index + 1);
    }

    /// <summary>Active chapters stand at the top, the latest first.</summary>
    public void SortToggles()
    {
        // Undoes the moves of the last call. With chapters 2 and 3 of 4 active, the order goes
        // from 1 2 3 4 to 2 1 3 4, then to 3 2 1 4.
        foreach (var (index, toggle) in toggles.Index()) toggle.Object.Order = index;
        foreach (var (toggle, chapter) in toggles.Zip(Chapters))
        {
            toggle.FillToggle(chapter);
            toggle.Object.SetActive(chapter.IsReached);
            if (chapter.state == DiaryState.Active) toggle.Object.Order = 0;
        }
    }

    protected override void Created()
    {
        only.Value = this;
        foreach (var chapter in Chapters)
        {
            var toggle = Catalogue.Make(DiaryToggle.Template, toggleScroll.Content.Object)!.Need<DiaryToggle>();
            toggle.Object.Name = $"Chapter - {toggles.Count + 1}";
            // A click changes the page and the selection; the list is neither sorted nor scrolled.
            toggle.button.Clicked = () => CreateNotes(chapter.id);
            toggles.Add(toggle);
        }
    }

    protected override void SwitchedOn() => OnCurrentChapter();
}

/// <summary>One line of the list of chapters.</summary>
public sealed class DiaryToggle : Component
{
    public const string Template = "UI/Quests/DiaryToggle";

    public Button button = null!;
    public Label chapterName = null!, percentValue = null!;
    public Picture icon = null!;
    public SceneObject iconComplited = null!;

    public string id { get; private set; } = "";

    public void FillToggle(DiaryChapter chapter)
    {
        id = chapter.id;
        chapterName.Term = "Diary/ChapterGoal" + id;
        icon.Image = chapter.icon;
        iconComplited.SetActive(chapter.state == DiaryState.Successful);
        // The helper gives a share, not a percentage: three of four quests done make 0.75, which
        // the P0 format writes as 75 percent.
        percentValue.Text = chapter.state == DiaryState.Active
            ? QuestDataHelper.GetPercentStringFormatforValue(QuestDataHelper.GetComplitedPercentForGoal(id)) : "";
    }
}

public sealed class DiaryInit : JournalTab
{
    public void DiaryActive()
    {
        Tab.IsOn = true;
        // Picks the current chapter again even if the tab was already on.
        DiaryWindow.Instance?.OnCurrentChapter();
    }
}
