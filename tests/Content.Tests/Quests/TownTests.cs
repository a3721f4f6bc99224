using Tavrel.Content.Tests.FirstHour;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Agata's three quests, and whom they lead to.</summary>
public class TownTests
{
    /// <param name="aside">Metres to his left, on which the hero comes up from behind.</param>
    [Theory]
    [InlineData(1.8f, SentryCharacterController.Unheard)]
    [InlineData(-1.8f, SentryCharacterController.Beaten)]
    public void Rick_is_deaf_on_his_left(float aside, string way)
    {
        using var game = new Playthrough(GameManager.Scenes[TheTower.Id], prepare: () => PlayerPrefsExtend.SetFloat("LVL", 32));
        new LaunchQuestQuestAction(ThePromise.QuestId).Execute();
        var quest = QuestJournal.Instance!.FindQuest(ThePromise.QuestId)!;
        foreach (string node in (string[])["Start", "Location", "Runway"]) quest.GetNode(node)!.SetState(QuestNodeState.True);
        game.Until(() => World.Find<SentryCharacterController>() != null);
        var rick = World.Find<SentryCharacterController>()!;
        new Newcomer(game, isCareful: true).Settle();
        PlayerMainCharacterController.Instance!.movementController.Sneak();

        game.PutHero(rick.Position - rick.Object.Forward + Vector3.Cross(rick.Object.Forward, Vector3.UnitY) * aside);
        game.Wait(1);
        bool isHeard = way == SentryCharacterController.Beaten;
        Assert.Equal(isHeard, rick.movementController!.isHunting);
        rick.TakeDamage(isHeard ? 1000 : 1, DamageType.Hit, isPlayerHit: true);
        game.Until(() => CutScene.IsPlaying);
        Assert.Equal(way, quest.GetTag("Way"));
        game.Until(() => quest.GetNode("Cap")!.State == QuestNodeState.Active);
    }
}
