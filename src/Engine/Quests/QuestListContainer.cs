using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tavrel.Engine.Quests;

/// <summary>Running copies of quests, by default in the order in which they were added: the hero's journal, or a scene's own quests.</summary>
public partial class QuestListContainer : Component
{
    private const string DeletedPrefix = "deleted ";

    private readonly List<Quest> quests = [];
    private readonly Dictionary<string, Quest> firstById = [];

    public IReadOnlyList<Quest> Quests => quests;

    /// <summary>Ids that <see cref="AddQuest"/> refuses.</summary>
    public List<string> DeletedQuestIds { get; } = [];

    /// <summary>Since <see cref="ToRecord"/> or <see cref="Restore"/>.</summary>
    public bool HasChanged { get; internal set; }

    public Quest? FindQuest(string? id) => id == null ? null : firstById.GetValueOrDefault(id);

    /// <summary>Adds a copy, which waits to be set active.</summary>
    /// <returns>The copy; null for no definition, or for an id that was deleted.</returns>
    public virtual Quest? AddQuest(Quest? definition)
    {
        if (definition == null || DeletedQuestIds.Contains(definition.Id)) return null;
        HasChanged = true;
        return Hold(definition.Copy());
    }

    /// <summary>Removes every copy with that id, and remembers the id as deleted.</summary>
    public void DeleteQuest(string id)
    {
        if (!firstById.Remove(id)) return;
        foreach (var quest in quests.FindAll(quest => quest.Id == id)) Release(quest);
        quests.RemoveAll(quest => quest.Id == id);
        if (!DeletedQuestIds.Contains(id)) DeletedQuestIds.Add(id);
        HasChanged = true;
        QuestBus.Send(this, QuestMessages.Deleted, id);
    }

    /// <summary>A line for each quest and for each deleted id.</summary>
    public string ToRecord()
    {
        HasChanged = false;
        return string.Join('\n', quests.Select(quest => quest.ToRecord()).Concat(DeletedQuestIds.Select(id => DeletedPrefix + id)));
    }

    /// <summary>Replaces all quests by the stored ones. No action runs, and they listen only after <see cref="Resume"/>.</summary>
    /// <returns>The lines that could not be read, each with the definition that it names, if any.</returns>
    public List<(string Line, Quest? Definition)> Restore(string record)
    {
        Clear();
        List<(string, Quest?)> unreadable = [];
        foreach (string line in record.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith(DeletedPrefix, StringComparison.Ordinal)) DeletedQuestIds.Add(line[DeletedPrefix.Length..]);
            else if (Read(line) is { } quest) Hold(quest);
            else unreadable.Add((line, QuestDatabase.FindAnywhere(IdInRecord().Match(line).Groups[1].Value)));
        }
        HasChanged = unreadable.Count > 0;
        return unreadable;
    }

    /// <summary>The active nodes of restored quests take up checking.</summary>
    public void Resume()
    {
        foreach (var quest in quests.ToArray())
        {
            quest.Resume();
            quest.CatchUp();
        }
    }

    /// <summary>Where it stands in the list.</summary>
    protected virtual int PlaceFor(Quest quest) => quests.Count;

    protected internal override void Destroyed() => Clear();

    private static Quest? Read(string line)
    {
        try
        {
            using var json = JsonDocument.Parse(line);
            var quest = QuestDatabase.FindAnywhere(json.RootElement.GetProperty("id").GetString())?.Copy();
            quest?.Restore(json.RootElement, line);
            return quest;
        }
        catch (Exception error) when (error is JsonException or FormatException or KeyNotFoundException or InvalidOperationException
            or IndexOutOfRangeException)
        {
            return null;
        }
    }

    private static void Release(Quest quest)
    {
        quest.Suspend();
        quest.List = null;
    }

    [GeneratedRegex("\"id\":\"([^\"]*)\"")]
    private static partial Regex IdInRecord();

    private Quest Hold(Quest quest)
    {
        quest.List = this;
        quests.Insert(PlaceFor(quest), quest);
        firstById.TryAdd(quest.Id, quest);
        return quest;
    }

    private void Clear()
    {
        quests.ForEach(Release);
        quests.Clear();
        firstById.Clear();
        DeletedQuestIds.Clear();
    }
}
