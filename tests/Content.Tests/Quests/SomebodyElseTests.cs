/*
 * Plays the side quest of the stranger by the pond from two points: his offer, at three levels of
 * the hero, and the step where he takes an item from the inventory. Each test places the hero 0.8
 * away from him, presses E and waits for the outcome with a time limit.
 */
namespace Tavrel.Content.Tests.Quests;

public class SomebodyElseTests
{
    [Theory, InlineData(3, "Hurt"), InlineData(4, "Hurt"), InlineData(5, "Idle_Hero_01")]
    public void The_stranger_offers_his_quest_to_who_can_do_it_and_is_on_his_feet_after_it(int level, string state)
    {
        const string id = "Side_1_SomeoneElse";
        // Level 5 doubles as the finished case: at 3 no quest may start, at 4 it must, and at 5 it
        // is already done and must not start again.
        bool isDone = level == 5;
        using var game = new Playthrough(story: true, prepare: () =>
        {
            Outfitter.WriteProgress(QuestBook.Find(id)!);
            PlayerPrefsExtend.SetFloat("LVL", level);
        });
        // The quest is ended before the restart, so the scene loads with it done: he stands idle
        // and the bitten one is there.
        if (isDone) QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(id))!.SetState(QuestState.Successful, informListeners: false);
        game.Restart("LevelJungleEasy");
        game.SendEnemiesHome();
        var stranger = World.FindObject("Stranger by the pond")!;
        Assert.Equal(state, stranger.Need<Animator>().StateName);
        Assert.Equal(isDone, World.FindObject("TheBittenOne") != null);

        var player = new Newcomer(game, isCareful: true);
        player.Settle(); // the place is empty, which ends a task
        game.PutHero(stranger.Position + new Vector3(0, 0, 0.8f), stranger);
        game.Wait(0.5f);
        game.Press(Key.E);
        game.Until(() => QuestWindows.IsAnyVisible, seconds: 5);
        player.Settle();
        Assert.Equal(level == 4, QuestUtilities.IsQuestActive(id));
    }

    [Fact]
    public void Only_what_the_stranger_asks_for_comes_out_of_the_pocket()
    {
        using var game = new Playthrough("LevelJungleEasy", story: true);
        game.SendEnemiesHome();
        var quest = QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere("Side_1_SomeoneElse"))!;
        quest.SetState(QuestState.Active);
        quest.GetNode("Else")!.SetState(QuestNodeState.Inactive);
        // With "Else" inactive and "Splint" active, the talk can only be about the items.
        var step = quest.GetNode("Splint")!;
        step.SetState(QuestNodeState.Active);
        Give(ItemName.Resources_Bamboo);
        InventoryManager.SetCurrentSkillbarItem(Give(ItemName.Heal_Bandages, 5));
        new Newcomer(game, isCareful: true).Settle();
        Assert.DoesNotContain("0/", TrackQuestHUDController.GetDescription(quest));

        var stranger = World.FindObject("Stranger by the pond")!;
        game.PutHero(stranger.Position + new Vector3(0, 0, 0.8f), stranger);
        game.Wait(0.5f);
        game.Press(Key.E);
        game.Until(() => step.State == QuestNodeState.True, seconds: 5);
        // One of the five bandages goes, and the inventory stack and the pocket button must agree
        // on the four left.
        Assert.Equal(4u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
        Assert.Equal(4, Status.Instance!.PocketButton!.Item!.Count);
    }
}
