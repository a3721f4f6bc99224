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
        game.SendEnemiesHome();
        var gun = World.FindObject("Starter's gun")!.Need<PickUpObject>();
        Assert.False(gun.CanInteract);

        game.PutHero(new(30.7f, 0, -13.4f));
        game.Until(() => QuestUtilities.IsQuestActive("Side_UnderSiege"), seconds: 1);
        foreach (var (parameter, isFree) in ((string, bool)[])[("GetTheWeapon", true), ("Anything", false)])
        {
            QuestBus.Send(null, "Side_UnderSiege:" + parameter);
            Assert.Equal(isFree, gun.CanInteract);
        }
    }

    private static Quest Start(string id) => Journal.StartQuest(QuestDatabase.FindAnywhere(id)!)!;
}
