namespace Tavrel.Engine.Quests;

/// <summary>Definitions of quests. Only those of a registered database can be restored from a stored journal.</summary>
public sealed class QuestDatabase
{
    private readonly List<Quest> quests = [];
    private readonly Dictionary<string, Quest> byId = [];

    /// <summary>In the order in which they are searched.</summary>
    public static List<QuestDatabase> Registered { get; } = [];

    public IReadOnlyList<Quest> Quests => quests;

    public static Quest? FindAnywhere(string? id)
    {
        foreach (var database in Registered)
            if (database.Find(id) is { } found) return found;
        return null;
    }

    public Quest? Find(string? id) => id == null ? null : byId.GetValueOrDefault(id);

    /// <exception cref="ArgumentException">Another quest has that id.</exception>
    public void Add(Quest definition)
    {
        byId.Add(definition.Id, definition);
        quests.Add(definition);
    }
}
