namespace Tavrel.Content.Quests;

/// <summary>Players do things early. Nobody asks for what the hero has already, or gives his name twice.</summary>
internal abstract partial class QuestStory
{
    private readonly List<(string Line, string Other, Func<bool> IsSo)> replies = [];

    /// <summary>In place of a line, another is said if that holds when its words are due. The last that holds has the word.</summary>
    protected void InPlaceOf(string line, string other, Func<bool> isSo)
    {
        Term(other);
        replies.Add((line, other, isSo));
    }

    /// <summary>The hero has by then what these steps have him fetch.</summary>
    protected static Func<bool> Has(params Step[] steps) => () => Array.TrueForAll(steps, static step => ((Objective)step.Node.Objective!).IsHad);

    private static string TagOf(string line) => "InPlaceOf/" + line;

    /// <summary>The journal shows later what was said then, so the quest remembers it.</summary>
    private string? InPlaceOf(string line) =>
        replies.Count > 0 && Running?.GetTag(TagOf(line)) is { Length: > 0 } other && replies.Exists(reply => reply.Other == other) ? Term(other) : null;

    private void Settle()
    {
        foreach (var (line, other, isSo) in replies)
            Definition.GetNode(line[..line.LastIndexOf('/')])![QuestNodeState.True].Actions.Add(new CallQuestAction(quest =>
            {
                if (isSo()) quest.SetTag(TagOf(line), other);
            }));
    }
}
