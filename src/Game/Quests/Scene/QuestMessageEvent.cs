namespace Tavrel.Game.Quests;

/// <summary>Calls something in the scene when a message comes.</summary>
public class QuestMessageEvent : QuestScript
{
    /// <summary>An empty message is never heard; an empty parameter stands for any.</summary>
    public string messageText = "", parameterText = "";

    public event Action? onMessage;

    public void RunEvent() => onMessage?.Invoke();

    protected override void Describe() => On(messageText, parameterText).Do(RunEvent);
}

public sealed class QuestMessageEventCave : QuestMessageEvent;
