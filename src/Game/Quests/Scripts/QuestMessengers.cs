using Tavrel.Game.Characters;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

public sealed class SimpleGetMessageQuestHelper : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Wait(0.1f).Send("LastDialogue_Activated");
}

/// <summary>Stands beside a character.</summary>
public class SendMessageOnDeath : Component
{
    public List<string> messages = [];

    protected override void Created() => Object.Need<BaseCharacterController>().OnDeath += _ => messages.ForEach(text => QuestBus.Send(this, text));
}

/// <summary>Stands beside a spy.</summary>
public sealed class HeadsAndTailsQuestHelper : SendMessageOnDeath
{
    public HeadsAndTailsQuestHelper() => sendMessageOnDeath = "KilledSpy:AGR:1";

    public string sendMessageOnDeath { get => messages[0]; set => messages = [value]; }
}

/// <summary>The hero thinks one of these when he walks in.</summary>
public sealed class ShowBalloonMessagesOnTrigger : QuestScript
{
    public List<string> messages = [];

    protected override void Describe() => OnHeroEnter.Do(() =>
    {
        if (messages.Count > 0 && Chance.Of(messages) is { Length: > 0 } term) Status.Instance?.AddQuestMessage(term);
        else Log.Error("Localize is empty");
    });
}

/// <summary>The hero's thoughts on his way through the Tower. The name of the bubble says which.</summary>
public sealed class SimpleBubble : QuestScript
{
    private static readonly string[] names = ["FirstTriggerBubble", "SecondTriggerBubble", "ThirdTriggerBubble", "FourthTriggerBubble"];

    public SceneObject? bubble;

    protected override void Describe()
    {
        if (Array.IndexOf(names, bubble?.Name) is >= 0 and var index) OnHeroEnter.Say($"Quest_Popup/Main/StationGuidge/bubble_{index + 1:00}");
    }
}
