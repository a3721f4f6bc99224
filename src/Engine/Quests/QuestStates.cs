namespace Tavrel.Engine.Quests;

public enum QuestState { WaitingToStart, Active, Successful, Failed, Abandoned, Disabled }

public enum QuestNodeState { Inactive, Active, True }

/// <summary>What a node does to its quest when it becomes true.</summary>
public enum QuestNodeKind { Step, Success, Failure }

/// <summary>The messages that the quest package sends and obeys.</summary>
public static class QuestMessages
{
    /// <summary>Parameter: the quest's id. Values: the node's id (null for the quest itself) and the name of the new state.</summary>
    public const string StateChanged = "Quest State Changed";

    /// <summary>Parameter: the quest's id. Values: the counter's name and its new value.</summary>
    public const string CounterChanged = "Quest Counter Changed";

    /// <summary>Parameter: a counter's name, in any active quest. Value: the new number.</summary>
    public const string SetCounter = "Set Quest Counter";

    /// <summary>Parameter: a counter's name, in any active quest. Value: the number to add.</summary>
    public const string IncrementCounter = "Increment Quest Counter";

    /// <summary>Parameter: the id of a quest that has left its list.</summary>
    public const string Deleted = "Quest Deleted";
}
