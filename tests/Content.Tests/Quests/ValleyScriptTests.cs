/*
 * Checks how the scripts of one valley scene answer to quest states that are forced through the
 * journal instead of being played. A test starts the game in the valley, sets quests or nodes with
 * Start and SetState, and restarts so that the scene is built again from the journal. Only then
 * does it look for objects, counters or offered quests.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>What the played quests of Wet Valley don't show of their scripts.</summary>
public class ValleyScriptTests
{
    private const string Valley = nameof(SceneName.LevelJungleMedium);

    [Fact]
    public void The_starters_gun_goes_off_at_whoever_comes_near_and_is_there_to_take_only_at_the_end()
    {
        using var game = new Playthrough(Valley);
        Assert.Null(World.FindObject("Starter's gun"));
        Start("Main_HuneTheHunters_4_new").SetState(QuestState.Successful);
        game.Restart();
        // With the enemies gone, nothing but the hero's own approach is left to bring on the siege
        // below.
        game.SendEnemiesHome();
        var gun = World.FindObject("Starter's gun")!.Need<PickUpObject>();
        Assert.False(gun.CanInteract);

        game.PutHero(new(30.7f, 0, -13.4f));
        game.Until(() => QuestUtilities.IsQuestActive("Side_UnderSiege"), seconds: 1);
        // The order matters: the first message frees the gun, and the second shows that any other
        // one locks it again.
        foreach (var (parameter, isFree) in ((string, bool)[])[("GetTheWeapon", true), ("Anything", false)])
        {
            QuestBus.Send(null, "Side_UnderSiege:" + parameter);
            Assert.Equal(isFree, gun.CanInteract);
        }
    }

    [Fact]
    public void Corners_of_the_map_that_were_found_stay_away_after_a_restart()
    {
        using var game = new Playthrough(Valley);
        Start("Main_adv_HuntTheHunters_1").SetState(QuestState.Successful);
        var quest = Start("Side_ConventionalSign");
        foreach (string node in (string[])["FindHead", "FindDetail2"]) quest.GetNode(node)!.SetState(QuestNodeState.True);
        game.Restart();
        // Only FindDetail2 belongs to a corner, so the second is missing while the first and third
        // still lie there. FindHead is true as well but isn't counted, hence 1 below and not 2.
        Assert.Equal([true, false, true], Enumerable.Range(1, 3).Select(corner => World.FindObject($"Corner {corner} of the map") != null));
        Assert.Equal(1, Journal.FindQuest("Side_ConventionalSign")!.GetCounter("CountFound")!.Value);
    }

    [Fact]
    public void The_study_is_offered_in_the_valley_alone_and_its_cabinet_goes_with_it()
    {
        using var game = new Playthrough(Valley);
        Assert.Equal("LocationQuest_8_ForTheScience", Assert.Single(Controller.locationQuestsCompletedConditionForStart).Id);
        var quest = Start("LocationQuest_8_ForTheScience");
        foreach (var node in quest.Nodes.Where(node => node.Kind == QuestNodeKind.Step))
            node.SetState(node.Id == "Fee" ? QuestNodeState.Active : QuestNodeState.Inactive, false);
        // The running quest has to come first, because the second round deletes it from the
        // journal.
        foreach (bool isRunning in (bool[])[true, false])
        {
            if (!isRunning) Journal.DeleteQuest(quest.Id);
            game.Restart();
            game.Wait(0.5f);
            Assert.Equal(isRunning ? 1 : 0, World.FindAll<ForTheScienstQuestHelper>().Count());
        }

        GameManager.Instance!.LoadScene("Home");
        game.Arrive("Home");
        Assert.Empty(Controller.locationQuestsCompletedConditionForStart);
    }

    private static Quest Start(string id) => Journal.StartQuest(QuestDatabase.FindAnywhere(id)!)!;
}
