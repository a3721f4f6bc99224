namespace Tavrel.Game.Quests;

/// <summary>Operations on any list of quests, and alerts that belong to no quest.</summary>
public static class QuestHelper
{
    /// <summary>The small talk that the hero has heard, the latest last.</summary>
    private static readonly PerRun<List<string>> heard = new(() => []);

    /// <summary>Starts the quest, unless the list holds it in any state.</summary>
    public static void AddQuest(QuestListContainer? journal, Quest? definition)
    {
        if (journal != null && definition != null && journal.FindQuest(definition.Id) == null)
            journal.AddQuest(definition)?.SetState(QuestState.Active);
    }

    public static void RemoveQuest(QuestListContainer? journal, Quest quest) => journal?.DeleteQuest(quest.Id);

    public static Quest? GetQuestFromJounral(QuestListContainer? journal, string questID, QuestState questState) =>
        journal?.Quests.FirstOrDefault(quest => quest.Id == questID && quest.State == questState);

    public static void ShowAllert(IEnumerable<string> terms) =>
        QuestWindows.Alert?.ShowAlert("", [.. terms.Where(term => term.Length > 0).Select(term => new BodyContent(term))]);

    /// <summary>One of somebody's lines. He says all of them before he repeats one, and then the oldest.</summary>
    public static string NextOf(List<string> lines)
    {
        var fresh = lines.FindAll(static line => !heard.Value.Contains(line));
        string next = fresh.Count > 0 ? Chance.Of(fresh) : lines.MinBy(heard.Value.IndexOf)!;
        heard.Value.Remove(next);
        heard.Value.Add(next);
        return next;
    }

    /// <summary>Somebody passes the time with the hero, who has come up to him.</summary>
    public static void MakeSmallTalk(List<string> lines)
    {
        if (lines.Count > 0) QuestAlertUI.Instance?.MakeSmallTalk("", [new BodyContent(NextOf(lines))]);
    }

    public static void ShowAllert(string term)
    {
        if (term.Length > 0) ShowAllert([term]);
    }
}
