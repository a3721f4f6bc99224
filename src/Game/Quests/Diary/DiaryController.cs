/*
 * Turns quest state changes into chapter states and stores them. Created loads the saved states,
 * then listens to QuestBus; Heard passes each message to CheckDiary, which finds the quest's
 * chapter and its place there and calls ChapterActivate, ChapterSuccessful or SetState. They share
 * diaryChapterList, which has to be filled before Created, because Load only matches chapters
 * already in it. DiaryWindow and QuestDataHelper read the same list through Instance.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

public enum DiaryState { WaitingToStart, Active, Successful, Failed, Abandoned, Disabled }

/// <param name="lastQuest">None for a chapter of one quest.</param>
public sealed record DiaryChapter(string id, QuestID firstQuest, QuestID lastQuest, string icon)
{
    /// <summary>
    /// Counts in the record's equality and hash, so a chapter's hash changes with its state.
    /// </summary>
    public DiaryState state { get; set; }

    public bool IsReached => state is DiaryState.Active or DiaryState.Successful;
}

/// <summary>Keeps the state of each chapter in step with its quests, and opens the diary when a chapter begins.</summary>
public sealed class DiaryController : Component, IQuestListener
{
    public const string DiarySaveConst = "DiarySave";

    private const string BridgeChapter = "04";

    private static readonly InstanceHolder<DiaryController> only = new();

    /// <summary>In the order of the story.</summary>
    public List<DiaryChapter> diaryChapterList = [];

    public static DiaryController? Instance => only.Value;

    public DiaryState GetState(string id) => Find(id)?.state ?? DiaryState.Disabled;

    public void SetState(string id, DiaryState state)
    {
        Find(id)?.state = state;
        Save();
    }

    public void ChapterActivate(string id)
    {
        // && binds before ||, so the bridge flag holds back chapter 04 alone. A chapter already
        // Active or Successful isn't announced again.
        if (Find(id) is { IsReached: true } || id == BridgeChapter && PlayerPrefsExtend.GetInt("Bridge1Repaired") == 1) return;
        SetState(id, DiaryState.Active);
        QuestJournalUI.Instance?.ShowAtOnce(journal => journal.ShowDiary(id), () => Status.Instance?.ItemFeed?.Add(
            new(Translations.Fill(Translations.Format("Diary/NewChapter"), ("chapter", Translations.Format("Diary/ChapterGoal" + id))), Icon: "ui-journal")));
    }

    public void ChapterSuccessful(string id)
    {
        SetState(id, DiaryState.Successful);
        QuestJournalUI.Instance?.ShowWhenFree(journal => StartRoutine(Announce(id, journal)));
    }

    public void CheckDiary(string questID)
    {
        if (Scenes.Active.Name == nameof(SceneName.MainMenu) || QuestJournal.Instance is not { BeforeOnDestroy: false } journal) return;
        if (QuestDataHelper.GetGoalForQuest(questID) is not { Length: > 0 } goal) return;
        string first = QuestDataHelper.GetQuestIDForGoal(goal, PositionOfElements.First);
        string last = QuestDataHelper.GetQuestIDForGoal(goal, PositionOfElements.Last);
        bool isLastDone = QuestUtilities.IsQuestSuccessful(last);
        var state = GetState(goal);

        // A waiting chapter whose one quest is in the journal and already done passes this check
        // and the next: it opens the diary, then becomes Successful. In the other order
        // ChapterActivate would return early, without ShowDiary.
        if (questID == first && journal.FindQuest(questID) != null) ChapterActivate(goal);
        if (questID == last && isLastDone && state != DiaryState.Successful) ChapterSuccessful(goal);
        // A middle quest makes the chapter Active without opening the diary, but not once the last
        // quest is done, so a late message can't reopen a finished chapter.
        if (questID != first && questID != last && state != DiaryState.Active && !isLastDone) SetState(goal, DiaryState.Active);
    }

    public void Load()
    {
        // A null entry finds no chapter, and then saved!.state isn't evaluated. Chapters missing
        // from the record keep their state.
        foreach (var saved in StoredRecord.Read(DiarySaveConst, JsonHelper.ReadRecord<DiaryChapterListObject>)?.DiaryChapterSaveDataList ?? [])
            Find(saved?.id)?.state = saved!.state;
    }

    public void Save() => PlayerPrefsExtend.SetString(DiarySaveConst, JsonHelper.WriteRecord(new DiaryChapterListObject
    {
        DiaryChapterSaveDataList = diaryChapterList.ConvertAll(chapter => new DiaryChapterSaveData { id = chapter.id, state = chapter.state }),
    }));

    void IQuestListener.Heard(QuestMessage message) => CheckDiary(message.Parameter);

    protected override void Created()
    {
        only.Value = this;
        // Has to come before Listen: a message handled earlier could save the starting states over
        // the stored ones.
        Load();
        QuestBus.Listen(this, QuestMessages.StateChanged);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private static IEnumerator<Wait> Announce(string id, QuestJournalUI journal)
    {
        yield return Wait.Until(() => !journal.IsVisible && !DiaryPopUp.HasToWait);
        Catalogue.Make(DiaryPopUp.Template)?.Need<DiaryPopUp>()
            .SetField("Diary/ChapterGoal" + id, "Diary/ChapterCompleted", Translations.IsRightToLeft);
    }

    private DiaryChapter? Find(string? id) => diaryChapterList.Find(chapter => chapter.id == id);

    /// <summary>
    /// Quests and icon aren't stored; they come from diaryChapterList.
    /// </summary>
    private sealed class DiaryChapterSaveData
    {
        public string id = "";
        public DiaryState state;
    }

    private sealed class DiaryChapterListObject
    {
        public List<DiaryChapterSaveData> DiaryChapterSaveDataList = [];
    }
}
