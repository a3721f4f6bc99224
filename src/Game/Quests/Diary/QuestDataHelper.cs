using System.Globalization;

namespace Tavrel.Game.Quests;

/// <summary>Gathers quests by goal, which is a chapter of the diary, and tells how much of a goal is done.</summary>
public static class QuestDataHelper
{
    private const string FirstGoal = "01", CraftGoal = "11", PickaxeGoal = "12", StolenGoal = "13", PickaxeLine = "TonyPickaxeLineQuests";

    /// <summary>The goal of each quest, built on first use.</summary>
    private static readonly PerRun<Dictionary<string, string>?> goalOfQuest = new(() => null);

    public static List<Quest> MainQuestsList => QuestSchedule.Current.Main.ConvertAll(option => option.quest);
    public static IReadOnlyList<Quest> JournalQuestsList => QuestJournal.Instance?.Quests ?? [];
    public static List<Quest> MainCraftQuestsList => [.. QuestSchedule.Current.Crafts];
    public static List<Quest> EventsReturnStolenQuestsList => Definitions(ToRobberyLeftPanel.Quests);
    public static List<Quest> TonyPickaxeQuestsList =>
        Definitions([.. NPC_QuestController.questDatabases.SelectMany(line => line.questList).Select(essence => essence.quest)]);

    /// <returns>None and -1 when the list doesn't hold it.</returns>
    public static (Quest? Quest, int Index) GetQuestAndIndex(List<Quest> list, string questID) =>
        list.FindIndex(quest => quest.Id == questID) is >= 0 and var index ? (list[index], index) : (null, -1);

    /// <summary>The journal's copy, or else the definition.</summary>
    public static Quest? GetQuest(QuestID questID) => QuestJournal.Instance?.FindQuest($"{questID}") ?? QuestDatabase.FindAnywhere($"{questID}");

    /// <returns>None when either is missing, or the last stands before the first.</returns>
    public static List<Quest>? GetRangeQuests(List<Quest> list, string firstID, string lastID)
    {
        int first = GetQuestAndIndex(list, firstID).Index, last = GetQuestAndIndex(list, lastID).Index;
        return first >= 0 && last >= first ? list[first..(last + 1)] : null;
    }

    public static List<Quest> GetCloneQuestListForGoal(string goalID) => goalID switch
    {
        FirstGoal => Definitions(nameof(QuestID.New_Main_CacheOfTheDeadSergeant), nameof(QuestID.New_Main_08_FallPoint)),
        CraftGoal => MainCraftQuestsList,
        PickaxeGoal => TonyPickaxeQuestsList,
        StolenGoal => EventsReturnStolenQuestsList,
        _ => [.. QuestSchedule.Current.Main.Where(option => option.chapterDiaryID == goalID).Select(option => option.quest)],
    };

    /// <param name="toUnite">The journal's copies come first, in its order, and stand in for their definitions.</param>
    public static List<Quest> GetUnitedQuestListForGoal(string goalID, bool toUnite)
    {
        if (toUnite && goalID == PickaxeGoal) return SetStateForTonyPikaxQuests();
        var definitions = GetCloneQuestListForGoal(goalID);
        if (!toUnite) return definitions;
        var copies = JournalQuestsList.Where(copy => definitions.Exists(definition => definition.Id == copy.Id));
        return [.. copies.Concat(definitions).DistinctBy(quest => quest.Id)];
    }

    /// <summary>Throw-away copies in the states that the line has reached; no action of theirs runs.</summary>
    public static List<Quest> SetStateForTonyPikaxQuests()
    {
        var lines = NPC_QuestController.Instance;
        int last = lines?.GetNpcQuestDatabase(PickaxeLine) is { } line ? lines.GetLastQuestID(line) : -1;
        var copies = TonyPickaxeQuestsList.ConvertAll(quest => quest.Copy());
        foreach (var (index, copy) in copies.Index())
        {
            if (QuestUtilities.IsQuestActive(copy.Id)) copy.SetState(QuestState.Active);
            else copy.SetState(index > last ? QuestState.WaitingToStart : QuestState.Successful);
        }
        return copies;
    }

    public static bool IsQuestWithBonus(string questID) =>
        QuestSchedule.Current.Main.Exists(option => option.superBonus && option.quest.Id == questID);

    public static string GetQuestIDForGoal(string goalID, PositionOfElements position) => (GetCloneQuestListForGoal(goalID), position) switch
    {
        ([var first, ..], PositionOfElements.First) => first.Id,
        ([.., var last], PositionOfElements.Last) => last.Id,
        _ => "",
    };

    /// <returns>Empty for a quest of no chapter.</returns>
    public static string GetGoalForQuest(string questID)
    {
        if (goalOfQuest.Value is not { } known)
        {
            known = goalOfQuest.Value = [];
            foreach (var chapter in DiaryController.Instance?.diaryChapterList ?? [])
                if (chapter.firstQuest != QuestID.None && chapter.lastQuest != QuestID.None)
                    foreach (var quest in GetCloneQuestListForGoal(chapter.id)) known.TryAdd(quest.Id, chapter.id);
        }
        return known.GetValueOrDefault(questID, "");
    }

    /// <summary>The diary tells of that one itself.</summary>
    public static bool EndsChapter(string questID) =>
        GetGoalForQuest(questID) is { Length: > 0 } goal && GetQuestIDForGoal(goal, PositionOfElements.Last) == questID;

    public static DiaryChapter? GetDataForDiaryChapter(string id) => DiaryController.Instance?.diaryChapterList.Find(chapter => chapter.id == id);

    /// <returns>From 0 to 1, or -1 for a goal without a chapter. A chapter without a last quest is half done at most.</returns>
    public static float GetComplitedPercentForGoal(string goalID)
    {
        if (GetDataForDiaryChapter(goalID) is not { firstQuest: not QuestID.None } chapter) return -1;
        if (chapter.lastQuest == QuestID.None) return QuestUtilities.IsQuestSuccessful($"{chapter.firstQuest}") ? 0.5f : 0;
        var quests = GetUnitedQuestListForGoal(goalID, toUnite: true);
        return quests.Count == 0 ? 0 : quests.Count(quest => quest.State == QuestState.Successful) / (float)quests.Count;
    }

    public static string GetPercentStringFormatforValue(float value) => string.Format(CultureInfo.CurrentCulture, "{0:P0}", value);

    private static List<Quest> Definitions(params string[] ids) => [.. ids.Select(QuestDatabase.FindAnywhere).OfType<Quest>()];
}
