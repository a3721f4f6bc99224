/*
 * Checks that returning to the bridge starts Side_TollBook only when Main_adv_Crossing is done and
 * Bridge1Repaired is 0; both are set before the restart that loads the bridge, so they are in
 * place when it opens.
 */
namespace Tavrel.Content.Tests.Quests;

public class BridgeSideQuestTests
{
    [Theory, InlineData(false, 0, false), InlineData(true, 0, true), InlineData(true, 1, false)]
    public void The_complaints_desk_opens_for_whoever_comes_back_while_the_bridge_is_down(bool hasMeasured, int mended, bool opens)
    {
        using var game = new Playthrough(prepare: () => PlayerPrefsExtend.SetInt("Bridge1Repaired", mended));
        if (hasMeasured) TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere("Main_adv_Crossing")!)!.SetState(QuestState.Successful);
        game.Restart("Final_boss_fight_on_the_bridge");
        game.SendEnemiesHome();
        game.Wait(5);
        Assert.Equal(opens, QuestUtilities.IsQuestActive("Side_TollBook"));
    }
}
