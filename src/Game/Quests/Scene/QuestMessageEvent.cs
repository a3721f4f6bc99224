namespace Tavrel.Game.Quests;

/// <summary>Calls something in the scene when a message comes.</summary>
public class QuestMessageEvent : QuestScript
{
    /// <summary>The message that it waits for. Empty: none.</summary>
    public string messageText = "";

    /// <summary>The parameter that the message must have. Empty: any.</summary>
    public string parameterText = "";

    public event Action? onMessage;

    public void RunEvent() => onMessage?.Invoke();

    /// <summary>The parameter is compared when the message comes, so it may be set at any time.</summary>
    protected override void Describe() => On(messageText).Do(() =>
    {
        if (LastMessage!.Matches(messageText, parameterText)) RunEvent();
    });
}

public sealed class QuestMessageEventCave : QuestMessageEvent;
