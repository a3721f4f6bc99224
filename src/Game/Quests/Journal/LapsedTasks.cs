using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>
/// Tasks whose time has run out. The journal names them for a while, and the player is told once, when he has an eye for it: their cards are gone.
/// </summary>
public static class LapsedTasks
{
    private const string Key = "LapsedTasks";
    private const int MostNamed = 3, HoursNamed = 3;

    /// <summary>The titles of tasks that have lapsed, the latest first. A task that has begun again isn't among them.</summary>
    public static IEnumerable<string> Titles => Read().FindAll(IsNews).ConvertAll(TitleOf);

    /// <summary>What to say of the latest that the player hasn't been told of: its title, and whether it is lost to him.</summary>
    public static string? Untold => Read().Find(IsUntold) is { } task
        ? Translations.Fill(Translations.Format("Quest/Lapsed"), ("task", TitleOf(task)), ("outcome", OutcomeOf(task.quest))) : null;

    /// <summary>What comes of being late. Some tell it in words of their own.</summary>
    public static string OutcomeOf(string quest)
    {
        string own = $"Diary/TimeIsUp/{quest}";
        if (Translations.Find(own, "English") != null) return Translations.Format(own);
        return Translations.Format(MiniQuestsController.Instance?.ComesAgain(quest) == true ? "Diary/ComesAgain" : "Diary/TimeIsUp");
    }

    /// <summary>To be called while it still runs.</summary>
    public static void Add(Quest quest)
    {
        if (quest is not { State: QuestState.Active, Title.Length: > 0 }) return;
        var known = Read();
        known.RemoveAll(task => task.quest == quest.Id);
        known.Insert(0, new() { quest = quest.Id, title = quest.Title, since = GameManager.CurrentDate });
        Write(known.Take(MostNamed));
    }

    /// <summary>Notes that the player has been told of the latest.</summary>
    public static void Tell()
    {
        var known = Read();
        if (known.Find(IsUntold) is { } task) task.isTold = true;
        Write(known);
    }

    private static bool IsUntold(Lapsed task) => !task.isTold && IsNews(task);

    private static bool IsNews(Lapsed task) => GameManager.CurrentDate - task.since < HoursNamed * GameManager.SECONDS_IN_HOUR
        && TitleOf(task).Length > 0 && QuestJournal.Instance?.FindQuest(task.quest) is not { State: not QuestState.WaitingToStart };

    /// <summary>As it stood on its card: once it has ended, nobody knows what its words were filled with.</summary>
    private static string TitleOf(Lapsed task) => task.title is { Length: > 0 } title ? title : QuestDatabase.FindAnywhere(task.quest)?.Title ?? "";

    private static List<Lapsed> Read() => [.. StoredRecord.Read(Key, JsonHelper.FromJson<Lapsed>) ?? []];

    private static void Write(IEnumerable<Lapsed> tasks) => PlayerPrefsExtend.SetString(Key, JsonHelper.ToJson<Lapsed>([.. tasks]));

    private sealed class Lapsed
    {
        public string quest = "", title = "";
        public long since;
        public bool isTold;
    }
}
