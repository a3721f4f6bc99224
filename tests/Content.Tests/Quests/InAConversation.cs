/*
 * Gives tests about spoken lines one running game each, shortcuts to the alert window and the
 * passing line, and helpers that build a quest called Errand whose steps speak. The helpers only
 * start the quest and send its messages; a test then reads what was said through the properties,
 * and Dispose ends the game.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>What people say, and how: in a talk, or in passing.</summary>
public abstract class InAConversation : IDisposable
{
    private protected readonly Playthrough game = Gathering.Clearing.With();

    private protected static QuestAlertUI Alerts => QuestAlertUI.Instance!;
    private protected static PassingLine Passing => Status.Instance!.PassingTalk!.line;
    /// <summary>
    /// Empty while the view is closed, so words left over in a closed view do not count as said.
    /// </summary>
    private protected static string Said => Alerts.view.IsOpen ? $"{Alerts.view.nameText.Text}: {Alerts.view.messageText.Text}" : "";

    public void Dispose() => game.Dispose();

    private protected void FinishErrand(params string[] words)
    {
        var errand = Define("Errand");
        errand[QuestState.Successful].Actions.Add(new AlertQuestAction([.. words.Select(static line => new BodyContent(line))]));
        Journal.StartQuest(errand);
        QuestBus.Send(null, "Errand");
        Status.Instance!.AddExpInfo(20);
    }

    /// <summary>
    /// Both messages go out between the two presses of the bag key, so both lines have to cope with
    /// the open bag.
    /// </summary>
    private protected void DoTwoStepsWithABagOpen(string ofTheFirst, string ofTheNext, bool isAnswered = false)
    {
        StartTwoSteps(ofTheFirst, new BodyContent(ofTheNext));
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestBus.Send(null, "Errand");
        game.Wait(3);
        if (isAnswered) Alerts.Attention.ExpectAnswer(fromNow: true);
        QuestBus.Send(null, "Next");
        game.Press(GameKeys.Bag);
    }

    /// <summary>
    /// The nodes run Errand, Next, Last, Success. Nothing here sends "Last", so the quest is still
    /// active after both lines.
    /// </summary>
    private protected void StartTwoSteps(string ofTheFirst, params QuestContent[] ofTheNext)
    {
        var errand = Define("Errand");
        errand.Nodes[0][QuestNodeState.True].Actions.Add(new AlertQuestAction(new BodyContent(ofTheFirst)));
        errand.Nodes[0].Next[0] = "Next";
        errand.Nodes.Add(new("Next") { Next = { "Last" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Next"));
        errand.Nodes[^1][QuestNodeState.True].Actions.Add(new AlertQuestAction(ofTheNext));
        errand.Nodes.Add(new("Last") { Next = { "Success" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Last"));
        Journal.StartQuest(errand);
    }
}
