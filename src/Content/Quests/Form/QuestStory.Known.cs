namespace Tavrel.Content.Quests;

/// <summary>Players do things early. Nobody asks for what the hero has already, or gives his name twice.</summary>
internal abstract partial class QuestStory
{
    private readonly List<(string Line, string Other, Func<bool> IsSo)> replies = [];

    /// <summary>In place of a line, another is said if that holds by then: he may hear it long after it was due. The last that holds has the word.</summary>
    protected void InPlaceOf(string line, string other, Func<bool> isSo)
    {
        Term(other);
        replies.Add((line, other, isSo));
    }

    /// <summary>The hero has by then what these steps have him fetch. At home it may lie in his boxes.</summary>
    protected static Func<bool> Has(params Step[] steps) => () => Array.TrueForAll(steps, static step =>
        step.Node.Objective is Objective.Search search ? QuestItems.Serve(search.Sought, withHome: Scenes.Active.Name == nameof(SceneName.Home))
            : ((Objective)step.Node.Objective!).IsHad);

    private static string TagOf(string line) => "InPlaceOf/" + line;

    private string? InPlaceOf(string line)
    {
        if (!replies.Exists(reply => reply.Line == line) || Running is not { } quest) return null;
        string said = quest.GetTag(TagOf(line));
        string now = said.Length > 0 ? said : Reply(line);
        return now != line && replies.Exists(reply => reply.Other == now) ? Term(now) : null;
    }

    private string Reply(string line) => replies.FindLast(reply => reply.Line == line && reply.IsSo()).Other ?? line;

    /// <summary>The journal shows later what was said then, so the quest remembers it.</summary>
    private void Settle(string line)
    {
        if (replies.Exists(reply => reply.Line == line)) Running?.SetTag(TagOf(line), Reply(line));
    }
}
