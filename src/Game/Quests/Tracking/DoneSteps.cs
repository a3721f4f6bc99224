namespace Tavrel.Game.Quests;

/// <summary>
/// What the hero has just done for a task. The task's card shows it with a tick until the player has read it, and longer while somebody is about to say
/// what comes next.
/// </summary>
internal sealed class DoneSteps
{
    private const float SecondsToRead = 2.2f, MostSecondsToWait = 5;

    private readonly HashSet<(string Quest, string Node)> shown = [];
    private readonly Dictionary<string, (string Words, float Read)> done = [];

    private (string Words, double At) last = ("", double.NegativeInfinity);

    /// <summary>What he has done a moment ago, whatever for.</summary>
    public string? JustNow => GameTime.Now - last.At < SecondsToRead ? last.Words : null;

    public string? Of(string quest) => done.TryGetValue(quest, out var step) ? step.Words : null;

    /// <summary>Only what stood on a card gets its tick: what was done ahead of time was never asked for.</summary>
    public void Show(Quest quest)
    {
        foreach (var task in TrackQuestHUDController.GetTasks(quest))
            if (task.Node is { } node) shown.Add((quest.Id, node.Id));
    }

    public void Add(Quest quest, string node)
    {
        if (!shown.Remove((quest.Id, node)) || quest.Nodes.Find(step => step.Id == node) is not { } step) return;
        if (step[QuestNodeState.Active][QuestContentCategory.HUD].OfType<BodyContent>().LastOrDefault() is not { Text: { Length: > 0 } task } line) return;
        if (TrackQuestHUDController.GetTasks(quest).Exists(open => open.Term == line.Term)) return; // there is more of the same to do
        last = (Translations.Fill(Translations.Format("Quest/StepDone"), ("task", task.Split('\n')[0].TrimEnd(':'))), GameTime.Now);
        done[quest.Id] = (last.Words, 0);
    }

    /// <summary>The player has had the cards before his eyes for so long.</summary>
    /// <param name="isSeen">Not those on another page.</param>
    /// <returns>Whether a tick goes.</returns>
    public bool Read(float seconds, Func<string, bool> isSeen)
    {
        if (done.Count == 0) return false;
        int before = done.Count;
        foreach (var (quest, (words, read)) in done.ToList())
        {
            if (!isSeen(quest)) continue;
            bool isNextUntold = QuestAlertUI.Instance?.IsAboutToTellOf(quest) == true;
            if (read + seconds < (isNextUntold ? MostSecondsToWait : SecondsToRead)) done[quest] = (words, read + seconds);
            else done.Remove(quest);
        }
        return done.Count < before;
    }
}
