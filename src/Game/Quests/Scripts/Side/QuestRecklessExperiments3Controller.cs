/*
 * Displays the seconds held in the quest's counter and kills the assistant once the quest has
 * passed its timer node. The start and each change of a quest's state call CheckTimer, which keeps
 * a single display routine going while that node is current. The routine only reads the counter;
 * it doesn't lower it.
 */
using Tavrel.Game.Characters;

namespace Tavrel.Game.Quests;

/// <summary>Shows how long Dr Powderpill's assistant has left, and sees to it that he keeps to that.</summary>
public sealed class QuestRecklessExperiments3Controller : QuestScript
{
    /// <summary>The node, and the counter that holds its seconds.</summary>
    private const string Timer = "Timer";

    public string QuestID = "";
    public SceneObject? CanvasTimer;
    public Label? TimerText;

    private Routine? countdown;

    public void CanvasTimerVisible(bool isVisible) => CanvasTimer.OrNone()?.SetActive(isVisible);

    public void CheckTimer()
    {
        // State changes can come while the display runs, and a second routine would write to the
        // same label.
        if (countdown is not { IsRunning: true }) countdown = StartRoutine(CountDown());
    }

    public void CheckDeadAssistant()
    {
        if ((Journal(QuestID).Active & Journal(QuestID).Past(Timer)).Holds)
            World.FindTagged(QuestCharacterController.AssistantTag)?.Get<QuestCharacterController>()?.Die();
    }

    protected override void Describe()
    {
        AtStart.Do(CheckTimer);
        On(QuestMessages.StateChanged).Do(CheckTimer).Do(CheckDeadAssistant);
    }

    private IEnumerator<Wait> CountDown()
    {
        for (var isRunning = Journal(QuestID).At(Timer); isRunning.Holds;)
        {
            int seconds = Journal(QuestID).Copy!.GetCounter(Timer)!.Value;
            // Minutes wrap at the hour: 125 seconds give 02:05, and 3600 give 00:00.
            TimerText.OrNone()?.Text = $"{seconds / 60 % 60:D2}:{seconds % 60:D2}";
            CanvasTimerVisible(true);
            yield return Wait.Seconds(0.5f);
        }
        CanvasTimerVisible(false);
    }
}
