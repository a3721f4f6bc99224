/*
 * Checks that the assistant in Side_RecklessExperiments3 lives exactly as long as the timer on
 * screen promises, once the talk that starts it has been clicked away.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class BrieflyTests
{
    [Fact]
    public void The_assistant_lasts_as_long_as_his_clock_says()
    {
        using var game = new Playthrough(nameof(SceneName.Singing_Caves));
        game.SendEnemiesHome();
        new LaunchQuestQuestAction("Side_RecklessExperiments3").Execute();
        QuestBus.Send(null, "Side_RecklessExperiments3:Repaired");
        game.Until(() => QuestAlertUI.Instance!.isShowed, 5);
        while (QuestAlertUI.Instance!.isShowed)
        {
            game.Press(Key.Space);
            game.Wait(1);
        }
        var script = World.Find<QuestRecklessExperiments3Controller>()!;
        var assistant = World.FindTagged(QuestCharacterController.AssistantTag)!.Need<QuestCharacterController>();
        // The clock shows 70 to 75 seconds. After 60 of them 10 to 15 are left, so he still lives,
        // and he must die within the next 30.
        Assert.Matches("01:1[0-5]", script.TimerText!.Text);
        game.Wait(60);
        Assert.True(script.CanvasTimer!.IsActive);
        Assert.False(assistant.IsDead);
        game.Until(() => assistant.IsDead, 30);
        game.Wait(1.5f);
        game.Press(Key.Space); // what is said about it
        game.Wait(1);
        Assert.False(script.CanvasTimer.IsActive);
    }
}
