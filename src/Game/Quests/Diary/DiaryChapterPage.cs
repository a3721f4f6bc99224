/*
 * Fills a diary page from one chapter. Show empties what the last chapter left, then builds a row
 * of points, one for each sorted quest or a fixed pair for a chapter with no last quest, and sets
 * the gauge last. Points and the talk beside them meet in Choose, which runs on a click or while
 * the row is built, so a later choice replaces an earlier one.
 */
namespace Tavrel.Game.Quests;

/// <summary>One chapter: what the hero wrote, a point for each quest, and what was said in the quest whose point is chosen.</summary>
public sealed class DiaryChapterPage : Component
{
    /// <summary>
    /// In the order of the row, so that an index into the sorted quests also finds the point.
    /// Emptied together with the panel's children.
    /// </summary>
    private readonly List<QuestPointController> points = [];

    public Label chapterNumber = null!, chapterGoal = null!, description = null!, percentGoalComplited = null!;
    public Picture icon = null!, bonusImage = null!;
    public Gauge slider = null!;
    public SceneObject questPointPanel = null!;
    public QuestContentList talk = null!;

    /// <summary>What has to happen before a quest with that id begins.</summary>
    public Func<string, string?>? WhyLocked;

    /// <summary>Done, then active, then waiting. Quests in other states are left out.</summary>
    public static List<Quest> SortQuestPoint(List<Quest> questsList) =>
        [.. new[] { QuestState.Successful, QuestState.Active, QuestState.WaitingToStart }
            .SelectMany(state => questsList.Where(quest => quest.State == state)).Distinct()];

    /// <param name="number">Its position in the story, from 1.</param>
    public void Show(DiaryChapter chapter, int number)
    {
        chapterNumber.Term = "Diary/ChapterNumber";
        chapterNumber.SetValue("number", number);
        chapterGoal.SetValue("goalText", Translations.Format("Diary/ChapterGoal" + chapter.id));
        description.Term = "Diary/Chapter" + chapter.id;
        icon.Image = chapter.icon;
        points.Clear();
        questPointPanel.DestroyChildren();
        talk.Clear();
        bonusImage.Object.SetActive(false);

        bool isOpenEnded = chapter.lastQuest == QuestID.None;
        if (isOpenEnded)
        {
            // The quest known so far stands halfway, and a point without a quest at the end. That
            // one is never chosen by itself, as a null quest has no active state.
            AddPoint(QuestDataHelper.GetQuest(chapter.firstQuest), chapter.state, 0.5f);
            AddPoint(null, chapter.state, 1);
        }
        else SetQuestPoints(chapter.state, QuestDataHelper.GetUnitedQuestListForGoal(chapter.id, toUnite: true));
        // A finished chapter reads as full whatever the helper counts, but an open-ended one
        // always takes the helper's value.
        SetSliderValue(chapter.state == DiaryState.Successful && !isOpenEnded ? 1 : QuestDataHelper.GetComplitedPercentForGoal(chapter.id));
    }

    private void SetSliderValue(float value)
    {
        slider.Value = value;
        percentGoalComplited.Text = QuestDataHelper.GetPercentStringFormatforValue(value);
    }

    private void SetQuestPoints(DiaryState goalState, List<Quest> questsList)
    {
        var sorted = SortQuestPoint(questsList);
        if (sorted.Count == 0) return;
        int done = sorted.Count(quest => quest.State == QuestState.Successful);
        bonusImage.Object.SetActive(sorted.Exists(quest => QuestDataHelper.IsQuestWithBonus(quest.Id)));
        bonusImage.Color = done == sorted.Count ? Palette.Ash : Palette.Amber;
        // With four quests the points get 0.25, 0.5, 0.75 and 1.
        foreach (var (index, quest) in sorted.Index()) AddPoint(quest, goalState, (index + 1f) / sorted.Count);

        if (done == sorted.Count || goalState == DiaryState.Successful) Choose(points[^1]);
        else if (done > 0 && !sorted.Exists(quest => quest.State == QuestState.Active)) Choose(points[done]);
    }

    private void AddPoint(Quest? quest, DiaryState goalState, float percent)
    {
        var point = Catalogue.Make(QuestPointController.Template, questPointPanel)!.Need<QuestPointController>();
        point.Object.Name = $"Point {points.Count + 1}";
        point.FillPoint(quest, goalState, percent);
        point.toggle.Clicked = () => Choose(point);
        // Before the choice below, since Choose switches only points in this list.
        points.Add(point);
        if (quest?.State == QuestState.Active) Choose(point);
    }

    private void Choose(QuestPointController chosen)
    {
        foreach (var point in points) point.SwitchToggle(point == chosen);
        talk.Clear();
        if (QuestJournal.Instance?.FindQuest(chosen.QuestId) is { } quest) talk.AddTalk(quest);
        else if (WhyLocked?.Invoke(chosen.QuestId) is { } reason) talk.AddBody(reason);
    }
}
