namespace Tavrel.Engine.Quests;

/// <summary>A definition, which never runs, or a running copy of one in a <see cref="QuestListContainer"/>.</summary>
public sealed partial class Quest(string id)
{
    private QuestStateInfo?[] states = new QuestStateInfo?[6];
    private Dictionary<string, string> tags = [];
    private bool showInHUD = true;

    public string Id { get; } = id;

    /// <summary>A term, or a text as it stands; likewise <see cref="GroupTerm"/>.</summary>
    public string TitleTerm { get; set; } = "";
    public string Title => FillTags(Translations.Format(TitleTerm));
    public string GroupTerm { get; set; } = "";
    public string Group => Translations.Format(GroupTerm);

    /// <summary>The name of a picture of the interface.</summary>
    public string? Icon { get; set; }
    public string GiverId { get; set; } = "";
    public List<string> Labels { get; } = [];
    public bool IsAbandonable { get; set; }
    public bool IsTrackable { get; set; } = true;

    public bool ShowInHUD
    {
        get => showInHUD;
        set
        {
            showInHUD = value;
            MarkChanged();
        }
    }

    /// <summary>The first one becomes active when the quest does.</summary>
    public List<QuestNode> Nodes { get; private set; } = [];
    public List<QuestCounter> Counters { get; private set; } = [];

    /// <summary>What a <see cref="QuestGiverBase"/> says when he offers it.</summary>
    public List<QuestContent> OfferContents { get; private set; } = [];

    /// <summary>A giver offers it only while this holds, and says <see cref="ConditionsNotMetContents"/> otherwise.</summary>
    public Func<bool>? OfferCondition { get; set; }
    public List<QuestContent> ConditionsNotMetContents { get; private set; } = [];

    /// <summary>The definition that this is a copy of; null in a definition.</summary>
    public Quest? Source { get; private set; }

    public QuestStateInfo this[QuestState state] => states[(int)state] ??= new();

    /// <summary>Every action, condition and content, including those inside others.</summary>
    public IEnumerable<QuestPart> Parts =>
        states.SelectMany(state => state?.Parts ?? []).Concat(Nodes.SelectMany(node => node.Parts))
            .Concat(OfferContents).Concat(ConditionsNotMetContents).SelectMany(WithInner);

    public IReadOnlyDictionary<string, string> Tags => tags;

    public QuestNode? GetNode(string nodeId)
    {
        foreach (var node in Nodes)
            if (node.Id == nodeId) return node;
        return null;
    }

    public QuestCounter? GetCounter(string name)
    {
        foreach (var counter in Counters)
            if (counter.Name == name) return counter;
        return null;
    }

    public bool HasTag(string name) => tags.ContainsKey(name);

    public string GetTag(string name, string otherwise = "") => tags.GetValueOrDefault(name, otherwise);

    /// <summary>A tag whose name is in braces replaces that name in the quest's texts.</summary>
    public void SetTag(string name, string value)
    {
        if (tags.TryGetValue(name, out string? known) && known == value) return;
        tags[name] = value;
        MarkChanged();
    }

    public void DeleteTag(string name)
    {
        if (tags.Remove(name)) MarkChanged();
    }

    /// <summary>Fills in the tags in braces, and "{count:Name}" and "{max:Name}" for each counter.</summary>
    public string FillTags(string text)
    {
        if (!text.Contains('{')) return text;
        foreach (var (name, value) in tags)
            if (name.StartsWith('{')) text = text.Replace(name, value);
        foreach (var counter in Counters)
            text = text.Replace($"{{count:{counter.Name}}}", $"{counter.Value}").Replace($"{{max:{counter.Name}}}", $"{counter.Max}");
        return text;
    }

    /// <summary>The contents for the quest's state, then those of each node for its state.</summary>
    public List<QuestContent> GetContents(QuestContentCategory category)
    {
        List<QuestContent> contents = [.. states[(int)State]?[category] ?? []];
        foreach (var node in Nodes)
            if (node.Current is { } info) contents.AddRange(info[category].Where(IsNew));
        return contents;

        // Steps that ask for the same share a line.
        bool IsNew(QuestContent content) =>
            category == QuestContentCategory.Dialogue || content is not BodyContent line || !contents.Exists(other => other is BodyContent { Term: var term } && term == line.Term);
    }

    /// <summary>A copy that is in no list. It checks no conditions until a list holds it.</summary>
    public Quest Copy()
    {
        var copy = (Quest)MemberwiseClone();
        copy.Source = Source ?? this;
        copy.List = null;
        copy.record = null;
        copy.tags = new(tags);
        copy.states = QuestStateInfo.Copy(states, copy, null);
        copy.Nodes = Nodes.ConvertAll(node => node.CopyFor(copy));
        copy.Counters = Counters.ConvertAll(counter => counter.CopyFor(copy));
        copy.OfferContents = QuestPart.Copy(OfferContents, copy, null);
        copy.ConditionsNotMetContents = QuestPart.Copy(ConditionsNotMetContents, copy, null);
        return copy;
    }

    public override string ToString() => Id;

    private static IEnumerable<QuestPart> WithInner(QuestPart part) => part.Inner.SelectMany(WithInner).Prepend(part);
}
