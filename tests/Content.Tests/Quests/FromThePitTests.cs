/*
 * Puts the quest straight to the step before the man is healed, restarts in the jungle and sends
 * the healing message. The man must become an enemy only after that, and once.
 */
namespace Tavrel.Content.Tests.Quests;

public class FromThePitTests
{
    [Fact]
    public void The_man_is_nobodys_enemy_until_he_has_got_up_and_then_turns_once()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find("Side_FromThePit")!));
        var quest = QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere("Side_FromThePit"))!;
        quest.SetState(QuestState.Active);
        foreach (var node in quest.Nodes) node.SetState(node.Id == "ToHealAMan" ? QuestNodeState.Active : QuestNodeState.Inactive, false);
        game.Restart("LevelJungleEasy");
        game.SendEnemiesHome();
        var heard = game.Overhear("FromThePit");
        Assert.Equal(0, QuestFoes.Standing);

        // Looked up again, because the restart has come between this and the earlier reference.
        quest = QuestJournal.Instance!.FindQuest("Side_FromThePit")!;
        QuestBus.Send(this, "FromThePit:HealMan");
        Assert.Equal(QuestNodeState.Active, quest.GetNode("Aggresive")!.State);
        new Newcomer(game, isCareful: true).Settle();
        game.Until(() => QuestFoes.Standing > 0, seconds: 30);
        // Another 12 seconds give a second turn time to show itself; there must still be one foe
        // and one such line heard.
        game.Wait(12);
        Assert.Equal(1, QuestFoes.Standing);
        Assert.Single(heard, text => text.Contains("Aggresive"));
    }
}
