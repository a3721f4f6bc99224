namespace Tavrel.Content.Tests.Quests;

/// <summary>Small quests of a test's own.</summary>
internal static class TestQuests
{
    public static QuestJournal Journal => QuestJournal.Instance!;
    public static MiniQuestsController Controller => MiniQuestsController.Instance!;

    /// <summary>One step, "Step", which without conditions waits for the message of the quest's id.</summary>
    public static Quest Define(string id, params QuestCondition[] conditions)
    {
        var quest = new Quest(id);
        quest.Nodes.Add(new("Step") { Next = { "Success" } });
        quest.Nodes[0].Conditions.AddRange(conditions.Length > 0 ? conditions : [new MessageQuestCondition(id)]);
        quest.Nodes.Add(new("Success", QuestNodeKind.Success));

        // In front of the game's own, so that it may stand in for one of them.
        QuestDatabase.Registered.Insert(0, new());
        QuestDatabase.Registered[0].Add(quest);
        return quest;
    }

    /// <summary>Runs these as the actions of an active quest.</summary>
    public static Quest Run(params QuestAction[] actions)
    {
        var quest = Define($"Test{Journal.Quests.Count}");
        quest[QuestState.Active].Actions.AddRange(actions);
        return Journal.StartQuest(quest)!;
    }

    public static Quest Watch(QuestCondition condition) => Journal.StartQuest(Define($"Test{Journal.Quests.Count}", condition))!;

    /// <summary>One of the game's own, as if all before that step were done.</summary>
    public static Quest StartAt(string id, string node)
    {
        var quest = Journal.StartQuest(QuestBook.Find(id)!.Definition)!;
        foreach (var earlier in quest.Nodes.TakeWhile(step => step.Id != node)) earlier.SetState(QuestNodeState.True, informListeners: false);
        quest.GetNode(node)!.SetState(QuestNodeState.Active, informListeners: false);
        return quest;
    }

    /// <summary>One of the game's own, whether or not it has begun.</summary>
    public static void Finish(string id, bool informListeners = true) =>
        (Journal.FindQuest(id) ?? Journal.AddQuest(QuestDatabase.FindAnywhere(id)))!.SetState(QuestState.Successful, informListeners);

    public static string Active => string.Join(' ', Journal.ActiveQuests);
}
