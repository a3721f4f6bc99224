namespace Tavrel.Content.Quests;

/// <summary>
/// One quest, written as its story: how it starts, its steps in order, its reward. Nodes, conditions, counters and the lines of journal
/// and HUD follow from that. README.md in the folder above tells how to write one.
/// </summary>
internal abstract partial class QuestStory(string id)
{
    public const string SuccessNode = "Success";

    private readonly List<QuestNode> failures = [];
    private readonly Dictionary<string, Func<Quest, string>> suffixes = [];

    /// <summary>The word under which a step's objective stands, where it shares it with others.</summary>
    private readonly Dictionary<string, string> commonWords = [];

    /// <summary>The steps of which the hero takes one by his answer.</summary>
    private readonly List<List<QuestNode>> choices = [];

    /// <summary>The nodes that the next step follows, and whether it waits for all of them.</summary>
    private List<QuestNode> tails = [];
    private bool tailsJoin, isWritten;

    public string Id => id;
    public Quest Definition { get; } = new(id);

    /// <summary>All that it puts into places.</summary>
    public List<Staged> Things { get; } = [];

    /// <summary>Where its things stand and its steps lead.</summary>
    public IEnumerable<Spot> Spots => Things.Where(thing => thing is not QuestResident).Select(thing => thing.Spot)
        .Concat(Definition.Nodes.Select(node => (node.Objective as Objective)?.Destination).OfType<Spot>());

    /// <summary>The places in which it plays.</summary>
    public SceneName[] PlaysIn => [.. Spots.Select(spot => spot.Scene).OfType<SceneName>().Distinct()];

    /// <summary>The terms that it shows, for the content check.</summary>
    public HashSet<string> Terms { get; } = [];

    /// <summary>The journal's copy.</summary>
    public Quest? Running => QuestJournal.Instance?.FindQuest(id);

    /// <summary>Where the next steps and spots are; null for anywhere.</summary>
    protected SceneName? Here { get; private set; }

    /// <param name="message">"Message", "Message:Parameter" or "Message:Parameter:Value".</param>
    public static MessageQuestCondition On(string message)
    {
        var parts = QuestMessage.Parse(null, message);
        return new(parts.Name, parts.Parameter, parts.Value?.ToString());
    }

    public QuestStory Written()
    {
        if (isWritten) return this;
        isWritten = true;
        Definition.TitleTerm = Term("Title");
        Definition[QuestState.Active].Journal.Add(new BodyContent(Term("Summary")));
        foreach (var end in (QuestState[])[QuestState.Failed, QuestState.Abandoned])
            Definition[end].Journal.AddRange([new BodyContent(Term("Summary")), new BodyContent("Quest/" + end)]);
        Say(Append("Start")[QuestNodeState.True], "Start");
        Write();

        var success = Append(SuccessNode, QuestNodeKind.Success);
        Say(success[QuestNodeState.True], SuccessNode);
        ShowReward(success);
        if (failures.Count > 0) Say(Definition[QuestState.Failed], "Failure");
        Definition.Nodes.AddRange(failures);
        foreach (var node in Definition.Nodes.Where(node => node.Objective != null)) ShowObjective(node);
        foreach (var choice in choices) ShowChoice(choice);
        return this;
    }

    /// <summary>Where words stand that it has in common with others, or null.</summary>
    protected virtual string? SharedWords => null;

    /// <summary>A quest that the player can do before this one or after it. Once it is done, After/key/1 is said in place of key/1.</summary>
    protected virtual string? MayFollow => null;

    /// <summary>The term of one of its words, which must exist.</summary>
    public string Term(string key)
    {
        string term = Find(key) ?? $"Quest/{id}/{key}";
        Terms.Add(term);
        return term;
    }

    public string? TermIfAny(string key) => Find(key) == null ? null : Term(key);

    /// <summary>The lines key/1, key/2 and so on, as far as there are any.</summary>
    public List<QuestContent> Lines(string key)
    {
        List<QuestContent> lines = [];
        while (Find($"{key}/{lines.Count + 1}") != null)
            lines.Add(Line($"{key}/{lines.Count + 1}"));
        return lines;
    }

    public void Suffix(QuestNode node, Func<Quest, string> suffix) =>
        suffixes[node.Id] = suffixes.GetValueOrDefault(node.Id) is { } before ? quest => before(quest) + suffix(quest) : suffix;

    /// <summary>The node that is active beside that one, and fails the quest with any of its conditions.</summary>
    public QuestNode FailureOf(QuestNode step)
    {
        string failureId = step.Id + ".Failure";
        if (failures.Find(known => known.Id == failureId) is { } found) return found;
        failures.Add(new(failureId, QuestNodeKind.Failure) { NeedsAny = true });
        step[QuestNodeState.Active].Actions.Add(new SetNodeStateQuestAction(failureId, QuestNodeState.Active));
        step[QuestNodeState.Inactive].Actions.Add(new SetNodeStateQuestAction(failureId, QuestNodeState.Inactive));
        step.Excludes.Add(failureId);
        return failures[^1];
    }

    public override string ToString() => id;

    /// <summary>Tells the story.</summary>
    protected abstract void Write();

    /// <summary>The steps and spots that follow are in this place.</summary>
    protected void In(SceneName scene) => Here = scene;

    protected void Anywhere() => Here = null;

    protected Spot At(float x, float z, float turn = 180) => new(Here) { Ground = new(x, z), Turn = turn };

    /// <summary>Where the scene's object of that name stands.</summary>
    protected Spot At(string point) => new(Here) { Point = point };

    /// <summary>Drawn by chance, about so many metres from the hero.</summary>
    protected Spot Around(float distance = 16) => new(Here) { Distance = distance };

    /// <summary>A step of any other kind: it is done when all the conditions are true.</summary>
    protected Step Step(string nodeId, Objective objective, params QuestCondition[] conditions)
    {
        var node = Append(nodeId);
        node.Objective = objective;
        node.Place = Here is { } scene ? GameManager.Scenes[scene] : null;
        node.Conditions.AddRange(conditions);
        Say(node[QuestNodeState.True], nodeId);
        return new(this, node);
    }

    /// <summary>Several lines of steps at once, in any order. The story goes on when all are done.</summary>
    protected void Together(params Action[] lines)
    {
        Branch(lines);
        tailsJoin = true;
    }

    /// <summary>The same several times, in any order. One objective tells of all, with how many are done.</summary>
    /// <param name="words">Its key; the steps have none of their own.</param>
    protected void Together(string words, params Action[] steps)
    {
        var alike = Branch(steps);
        tailsJoin = true;
        foreach (var step in alike)
        {
            commonWords[step.Id] = words;
            Suffix(step, quest => $"  {alike.Count(other => quest.GetNode(other.Id)!.State == QuestNodeState.True)}/{alike.Count}");
        }
    }

    /// <summary>Several lines of steps. Finishing the first step of one ends the others.</summary>
    protected void Either(params Action[] lines)
    {
        var firsts = Branch(lines);
        foreach (var first in firsts) first.Excludes.AddRange(firsts.Where(other => other != first).Select(other => other.Id));
        choices.Add(firsts);
    }

    protected virtual BodyContent Line(string key)
    {
        if (MayFollow is not { } other || TermIfAny("After/" + key) is not { } second) return new(Term(key)) { Instead = () => InPlaceOf(key), Said = () => Settle(key) };
        return new(Term(key)) { Instead = () => new JournalQuest(other).Successful.Holds ? second : null };
    }

    /// <returns>The term of that word: its own, or else the shared one.</returns>
    private string? Find(string key)
    {
        string own = $"Quest/{id}/{key}", shared = $"Quest/{SharedWords}/{key}";
        if (Translations.Find(own, "English") != null) return own;
        return SharedWords != null && Translations.Find(shared, "English") != null ? shared : null;
    }

    private List<QuestNode> Branch(Action[] lines)
    {
        if (tailsJoin) Append(tails[0].Id + ".Joined");
        var fork = tails;
        List<QuestNode> firsts = [], ends = [];
        foreach (var line in lines)
        {
            int first = Definition.Nodes.Count;
            tails = fork;
            line();
            if (tailsJoin || tails.Count > 1) Append(tails[0].Id + ".Joined");
            firsts.Add(Definition.Nodes[first]);
            ends.AddRange(tails);
        }
        tails = ends;
        return firsts;
    }

    private QuestNode Append(string nodeId, QuestNodeKind kind = QuestNodeKind.Step)
    {
        if (Definition.GetNode(nodeId) != null) throw new InvalidOperationException($"{id} has two steps called {nodeId}.");
        var node = new QuestNode(nodeId, kind) { WaitsForAll = tailsJoin };
        foreach (var tail in tails) tail.Next.Add(nodeId);
        Definition.Nodes.Add(node);
        tails = [node];
        tailsJoin = false;
        return node;
    }

    private void Say(QuestStateInfo state, string key)
    {
        if (Lines(key) is not { Count: > 0 } lines) return;
        state.Actions.Add(new AlertQuestAction(lines));
        state.Dialogue.AddRange(lines);
    }

    /// <summary>The journal puts an "or" between. Two answers are no two errands: the HUD doesn't give away what can be said.</summary>
    private void ShowChoice(List<QuestNode> choice)
    {
        if (AreAnswers(choice)) choice[0][QuestNodeState.Active].HUD.Add(new BodyContent(Find("Choose") == null ? "Quest/Choose" : Term("Choose")));
        foreach (var other in choice.Skip(1)) other[QuestNodeState.Active].Journal.Insert(0, new BodyContent("Quest/Or"));
    }

    private static bool AreAnswers(List<QuestNode> choice) => choice.TrueForAll(static step => step.Objective is Objective.Answer);

    private void ShowObjective(QuestNode node)
    {
        var line = new BodyContent(Term(commonWords.GetValueOrDefault(node.Id, node.Id))) { Suffix = suffixes.GetValueOrDefault(node.Id) };
        node[QuestNodeState.Active].Journal.Add(line);
        if (!choices.Exists(choice => choice.Contains(node) && AreAnswers(choice))) node[QuestNodeState.Active].HUD.Add(line);
    }
}
