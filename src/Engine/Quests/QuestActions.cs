namespace Tavrel.Engine.Quests;

/// <param name="text">"Message", "Message:Parameter" or "Message:Parameter:Value".</param>
public sealed class MessageQuestAction(string text) : QuestAction
{
    public MessageQuestAction(string message, string parameter) : this($"{message}:{parameter}") { }

    public string Text => text;

    public override void Execute() => QuestBus.Send(this, text);
}

public sealed class AlertQuestAction(params IEnumerable<QuestContent> contents) : QuestAction
{
    public List<QuestContent> Contents { get; private set; } = [.. contents];

    public override IEnumerable<QuestPart> Inner => Contents;

    public override void Execute() => QuestWindows.Alert?.ShowAlert(Quest?.Id ?? "", Contents);

    protected override void Copied() => Contents = CopyOf(Contents);
}

/// <param name="adds">Adds the number instead of setting it.</param>
public sealed class SetCounterQuestAction(string counter, QuestNumber number, bool adds = false) : QuestAction
{
    public override void Execute()
    {
        if (Quest.GetCounter(counter) is { } found) found.Value = (adds ? found.Value : 0) + number.ValueFor(Quest);
    }
}

/// <param name="questId">Another quest of the same list, or null for the owning one.</param>
public sealed class SetNodeStateQuestAction(string nodeId, QuestNodeState state, string? questId = null) : QuestAction
{
    public override void Execute() => (questId == null ? Quest : Quest.List?.FindQuest(questId))?.GetNode(nodeId)?.SetState(state);
}

/// <summary>Switches the scene's object of that name on or off.</summary>
public sealed class SetActiveQuestAction(string objectName, bool isOn) : QuestAction
{
    public override void Execute() => World.FindObject(objectName, inactiveToo: true)?.SetActive(isOn);
}

/// <summary>Calls any operation, with the running copy of the quest.</summary>
public sealed class CallQuestAction(Action<Quest> call) : QuestAction
{
    public override void Execute() => call(Quest);
}
