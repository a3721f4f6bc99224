/*
 * Holds the terms that a quest story asks for against the texts that Translations finds. Faults
 * goes through the nodes and people first, then through the terms, and yields each fault with its
 * term. Check turns these into places in the text files, or into one fault at the story's class if
 * none of its terms has a text.
 */
using System.Text.RegularExpressions;

namespace Tavrel.Content.Check;

/// <summary>Each quest has all its texts and no stray one, within the lengths that the windows hold, and each line names its speaker.</summary>
internal static partial class QuestWords
{
    private const int TitleLength = 28, ObjectiveLength = 60, TalkLength = 240;

    /// <summary>To be called when every place has been built once: only then do a quest's things ask for some of its terms.</summary>
    public static IEnumerable<Fault> Check(QuestStory story)
    {
        (string Term, string Text)[] faults = [.. Faults(story)];
        // The faults are already in an array here, so the calls of Lines that Faults makes come
        // before this reading of Terms.
        if (story.Terms.Any(term => Translations.Find(term) != null)) return faults.Select(fault => Fault.InTexts(fault.Term, fault.Text));
        var type = story.GetType();
        return [Fault.In(type, $"it has no words: {type.Name}.English.tsv is missing beside it, with the section [Quest/{story.Id}/]")];
    }

    private static IEnumerable<(string Term, string Text)> Faults(QuestStory story)
    {
        string prefix = $"Quest/{story.Id}/";
        foreach (var node in story.Definition.Nodes)
        {
            if (node.Objective is Objective.Use { Thing: QuestPerson } && story.Lines(node.Id).Count == 0)
                yield return (prefix + node.Id, $"nothing is said in {node.Id}: {node.Id}/1");
            // Compared only if one kind of item is sought and the text holds exactly one number.
            // For an amount of 5, "Bring 3" is a fault, but "Bring 3 of 10" is not looked at.
            if (node.Objective is Objective { Sought: [{ amount: > 1 } only] } && Number().Matches(Translations.Find(prefix + node.Id) ?? "") is [{ Value: var count }] && count != $"{only.amount}")
                yield return (prefix + node.Id, $"{node.Id} asks for {only.amount}, and its words for {count}");
            // The result is dropped: the call only asks for the waiting lines, and having none is
            // no fault here.
            if (node.Objective is Objective.Use) story.Lines(node.Id + "/Wait");
            if (node.Objective is Objective.Answer answer && story.Lines(answer.Thing.Name + "/Ask").Count == 0)
                yield return (prefix + answer.Thing.Name, $"{answer.Thing.Name} has no question: {answer.Thing.Name}/Ask/1");
        }
        foreach (var person in story.Things.OfType<QuestPerson>())
            if (story.Lines(person.Name + "/Idle").Count == 0)
                yield return (prefix + person.Name, $"{person.Name} has nothing to say between steps: {person.Name}/Idle/1");

        foreach (string stray in Translations.TermsWith(prefix).Except(story.Terms)) yield return (stray, $"nothing shows {stray}");
        foreach (string term in story.Terms)
        {
            // What follows the story's id: "Quest/Mill/Ask/1" gives "Ask/1".
            string key = term[(term.IndexOf('/', "Quest/".Length) + 1)..];
            if (Translations.Find(term) is not { } text)
            {
                yield return (term, $"{term} has no text");
                continue;
            }

            // "Ask/1" is a spoken line; "Step2" has no slash and is held to the length of an
            // objective.
            bool isLine = char.IsDigit(key[^1]) && key.Contains('/');
            int most;
            if (key == "Title") most = TitleLength;
            else if (isLine || key is "Summary" or "Notice") most = TalkLength;
            else most = ObjectiveLength;
            // Markers such as <Hero> don't count towards the length.
            if (Marker().Replace(text, "").Length > most) yield return (term, $"{term} is longer than {most} characters");
            if (text.Contains('!')) yield return (term, $"{term} has an exclamation mark");
            // One marker that is a name in TypeCharacter is enough, and its case must match.
            if (isLine && !Marker().Matches(text).Any(marker => Enum.IsDefined(typeof(TypeCharacter), marker.Groups[1].Value)))
                yield return (term, $"{term} names no speaker, such as <Hero>");
        }
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    [GeneratedRegex(@"<(\w+)>")]
    private static partial Regex Marker();
}
