using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Quests;

public class TheManInTheCageTests
{
    private const string Id = "Main_adv_HuntTheHunters_I", Fight = "KillTheWaveOfKadavrs";

    private static EnemyCharacterController[] Comers =>
        [.. World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == Id && !enemy.IsDead)];

    [Fact]
    public void Once_one_has_fallen_two_more_come_from_the_rear_and_nobody_comes_in_place_of_the_dead()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        var quest = QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere(Id))!;
        quest.SetState(QuestState.Active);
        foreach (var node in quest.Nodes.TakeWhile(node => node.Id != Fight)) node.SetState(QuestNodeState.True, informListeners: false);
        quest.GetNode(Fight)!.SetState(QuestNodeState.Active);
        game.Restart("LevelJungleEasy");
        game.Until(() => Comers.Length > 0);
        game.Wait(1);
        var first = Comers;
        Assert.Equal(3, first.Length);

        first[0].Die();
        game.Wait(0.8f);
        first[1].Die(); // the quest hears of it only after the others have been called
        game.Until(() => Comers.Length > 1);
        game.Wait(3);
        Assert.Equal(3, Comers.Length);
    }
}
